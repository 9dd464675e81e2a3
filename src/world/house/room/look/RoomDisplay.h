#pragma once

#include "engine/sprite/Sprite.h"
#include "world/house/room/RoomConstants.h"

class Room;

// The five layers of a room, and how all that is in the room gets onto them and off again. Only one room is
// on display at a time.
class RoomDisplay
{
public:
	void SetIsDisplayed(bool bDisplayed);
	bool IsDisplayed() const { return m_bIsDisplayed; }
	bool GetIsVisible() const { return m_bIsDisplayed; }
	// Builds the display of a displayed room anew: after a change of its doors or its width.
	void redraw();

	// None for a number that is no layer.
	Sprite* GetLayer(int iLayer) const;
	// The room keeps no account of it.
	void AddToRoomLayer(display::Node* pObject, int iLayer);
	// The layer of whoever stands there.
	static int GetPersonRoomLayer(const Vec2F& vPosition);
	// A debugging aid.
	void ToggleRoomLayers();

protected:
	explicit RoomDisplay(Room& room);
	~RoomDisplay();

	// For what stands in front of the doors.
	virtual void DrawAfterDoors() {}

private:
	void AddToDisplay();
	void RemoveFromDisplay();
	void ShowDoors();
	void HideDoors();

	Room& m_Room;
	std::array<Ref<Sprite>, RoomConstants::kiNumRoomLayers> m_RoomLayers;
	bool m_bIsDisplayed = false;
};
