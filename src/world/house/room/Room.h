#pragma once

#include "engine/sprite/Sprite.h"
#include "world/house/door/RoomCorridors.h"
#include "world/house/door/RoomDoors.h"
#include "world/house/room/RoomBabyGame.h"
#include "world/house/room/RoomBank.h"
#include "world/house/room/RoomBuilding.h"
#include "world/house/room/RoomConstants.h"
#include "world/house/room/RoomInput.h"
#include "world/house/room/RoomNames.h"
#include "world/house/room/RoomRecord.h"
#include "world/house/room/RoomUpgrade.h"
#include "world/house/room/contents/RoomFurniture.h"
#include "world/house/room/contents/RoomObjects.h"
#include "world/house/room/contents/RoomObstructions.h"
#include "world/house/room/contents/RoomOccupants.h"
#include "world/house/room/contents/RoomRubbish.h"
#include "world/house/room/look/RoomDecor.h"
#include "world/house/room/look/RoomDisplay.h"
#include "world/house/room/look/RoomScroll.h"
#include "world/house/special/RoomStates.h"

// One room of the house. A family member's room is a plain Room; the built-in ones derive from it. Each of
// its jobs is a side of its own; what is left here is who the room is, and the order in which its sides hear
// of entering, leaving and the passing of time.
class Room : public Sprite,
			 public RoomConstants,
			 public RoomNames,
			 public RoomCorridors,
			 public RoomDisplay,
			 public RoomDecor,
			 public RoomObjects,
			 public RoomOccupants,
			 public RoomBabyGame,
			 public RoomFurniture,
			 public RoomRubbish,
			 public RoomObstructions,
			 public RoomScroll,
			 public RoomInput,
			 public RoomDoors,
			 public RoomBuilding,
			 public RoomUpgrade,
			 public RoomBank,
			 public RoomRecord
{
public:
	// The flag words are the saved decor of a family room that is being restored.
	Room(uint32_t uiRoomID, std::string sName, int iRoomType, uint32_t uiCachedRoomFlags1 = kuiNoRoomFlags,
		 uint32_t uiCachedRoomFlags2 = kuiNoRoomFlags);

	uint32_t GetRoomID() const { return m_uiRoomID; }
	int GetRoomType() const { return m_iRoomType; }
	int roomType() const { return m_iRoomType; }
	bool IsFamilyRoom() const { return m_iRoomType == kiRoomTypeFamilyRoom; }
	bool IsCorridor() const
	{
		return m_iRoomType >= kiRoomTypeChildCorridor && m_iRoomType <= kiRoomTypePartnerCorridor;
	}

	// They override what the room's constructor has set.
	void SetStates(const RoomStates& states);
	void SetSpriteSheet(const std::string& sName) { m_roomSpriteSheet = sName; }
	bool CanAIEnter() const { return m_aiCanEnter; }

	// The whole house has been loaded.
	virtual void PostLoadInit() {}
	// For every room, every frame.
	virtual void UpdateLoop(double fSeconds);
	// For the current room, unless the view is changing rooms.
	virtual void Update(double fSeconds);

	// A change of rooms, in its order. The first two go to the room that is left, on either side of the
	// fade to black; the last comes when the new room has faded in.
	virtual void Exit();
	virtual void ExitAfterFade();
	virtual void SetupBeforeDisplay() {}
	virtual void EnterBeforeFade();
	virtual void spriteSheetLoaded();
	virtual void Enter();
	bool IsExiting() const { return m_bExiting; }

	// After the last two, but only in the player's own house: what is put there for them, and what they are
	// told and given to do. On a visit neither comes.
	virtual void FurnishAtHome() {}
	virtual void EnterAtHome() {}

	// The house is torn down.
	void Destroy();

protected:
	~Room() override;

private:
	friend class RoomNames; // opens the bank of a room that gets its owner
	void TellOfBank();
	void ReportSheetLoaded();

	uint32_t m_uiRoomID;
	int m_iRoomType;
	std::string m_roomSpriteSheet;
	bool m_aiCanEnter = true, m_bExiting = false;
};
