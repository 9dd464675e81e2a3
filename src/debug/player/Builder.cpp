/*
 * Takes rooms through building, unlocking, extending and upgrading by walking to them and pressing
 * what a player would press. Open moves a room one step further, either from unbuilt to begun or
 * from finished to entered, so a new room takes more than one call. It calls Extend where the
 * orchard has to grow first, and leaves the caves to OpenCaves. Obstacles are thrown as a
 * Hindrance, and OpenRooms runs each room through Plan::Try and notes the outcome in the diary.
 */
#include "debug/player/Builder.h"

#include "data/tables/GameStats.h"
#include "debug/player/Attention.h"
#include "debug/player/Decorator.h"
#include "debug/player/Diary.h"
#include "debug/player/Hand.h"
#include "debug/player/Plan.h"
#include "game/QMR.h"
#include "game/play/InPlay.h"
#include "screens/ghost/Ghost.h"
#include "screens/hud/HudManager.h"
#include "world/functionalObject/FunctionalObjectManager.h"
#include "world/functionalObject/blasting/Mound.h"
#include "world/functionalObject/producers/Press.h"
#include "world/garden/BushWobble.h"
#include "world/house/House.h"
#include "world/house/door/Door.h"
#include "world/house/room/Room.h"
#include "world/house/special/grounds/BeeRoom.h"
#include "world/house/special/grounds/CavesRoom.h"
#include "world/house/special/grounds/Garden.h"
#include "world/house/special/grounds/GrowingRoom.h"
#include "world/house/special/grounds/Orchard.h"
#include "world/house/special/grounds/PressingRoom.h"

#include <algorithm>

bool Builder::IsARoomToOpen(const Room& room)
{
	constexpr int kaOthers[] = {House::kiRoomTemplateID, House::m_iSecondHomeID,
								House::m_iSecondHomeExteriorID};
	return !room.IsCorridor() && !std::ranges::count(kaOthers, int(room.GetRoomID()));
}

void Builder::OpenRooms()
{
	// Goes through a copy of the list, which stays valid even if opening a room changes the
	// house's own.
	for (Room* pRoom : std::vector(TheHouse().GetRooms()))
		if (IsARoomToOpen(*pRoom) && !pRoom->IsBuilt())
			m_Plan.m_Diary.NoteObstacle(pRoom->IsFamilyRoom() ? pRoom->GetRoomName()
															  : pRoom->GetStoredRoomName(),
										Plan::Try([&] { Open(*pRoom); }));
}

Door& Builder::DoorTo(Room& room)
{
	// Takes the first door that joins the room to a built one, since the player has to stand on
	// its near side. Without one it throws, so callers always get a real door.
	for (Room* pFrom : TheHouse().GetRooms())
		for (Door* pDoor : pFrom->GetAllDoors())
			if (pFrom->IsBuilt() && std::ranges::count(pDoor->GetConnectedRooms(), &room, &Weak<Room>::get) &&
				// The bee garden counts as built, but lies behind the workshop.
				pFrom->GetRoomID() != House::m_iBeeRoomID)
				return *pDoor;
	throw Hindrance{"no door leads there"};
}

void Builder::Open(Room& room)
{
	if (room.GetRoomID() == House::m_iCavesRoomID)
		return OpenCaves();
	// The refusals come before any walk or payment, so a room that can't be opened costs nothing.
	if (room.m_iBuildState == Room::kiBuildStateBuilding)
		throw Hindrance{"the builders are at work"};
	if (!room.m_bCanConstruct)
		throw Hindrance{"it is locked until level " + std::to_string(room.GetUnlockLevel())};
	// The farm needs the larger orchard first. Extend returns at once if that is done.
	if (room.GetRoomID() == House::m_iFarmRoomID)
		Extend(*TheHouse().GetOrchard());
	Door& door = DoorTo(room);
	// The state is asked here for the coins and again after the walk for the building itself, so
	// that nobody sets out without the money.
	if (room.m_iBuildState == Room::kiBuildStateNotBuilt)
		m_Plan.NeedCoins(room.GetCurrentConstructCost());
	Attention::GoTo(*door.GetRoom());
	if (room.m_iBuildState == Room::kiBuildStateNotBuilt) {
		if (room.StartBuild())
			door.AddBuildCover(true);
		return;
	}
	// Only a room that is neither unbuilt nor under construction gets this far, so the builders
	// have finished.
	room.UnlockRoom();
	door.ShowUnlocked();
	Attention::Settle();
	if (room.GetRoomID() != House::m_iFriendsRoomID) // its door only lists the friends
		Attention::GoTo(room);
	if (room.GetRoomID() == House::m_iPressingRoomID)
		Attention::GoTo(*TheHouse().GetBeeRoom());
}

void Builder::OpenCaves()
{
	constexpr int kiHatchCoins = 250000;
	House& house = TheHouse();
	Orchard& orchard = *house.GetOrchard();
	if (!house.GetPressRoom()->IsBuilt())
		throw Hindrance{"there is no use for metal before the workshop"};
	Extend(orchard);
	Mound& mound = *FunctionalObjectManager::Instance()->GetMound();
	// At level 0 a call only gets the mound upgraded and ends there. The hatch is left to a later
	// call, which finds a higher level.
	if (mound.GetUpgradeLevel() == 0) {
		Attention::GoTo(orchard);
		mound.MouseClick({});
		return Hand::Press("YES");
	}
	Door& hatch = DoorTo(*house.GetCavesRoom());
	m_Plan.NeedCoins(kiHatchCoins);
	Attention::GoTo(orchard);
	hatch.DoorInstanceClicked();
	Hand::Press("YES");
	// The press only sets things going; the room counts as built some time later.
	Hand::WaitUntil([&] { return house.GetCavesRoom()->IsBuilt(); }, "the hatch to be blown open");
}

void Builder::Extend(Room& room)
{
	// The cast isn't checked, so the room has to be one of the growing rooms that the header
	// names.
	if (static_cast<GrowingRoom&>(room).IsExtended())
		return;
	m_Plan.NeedCoins(&room == TheHouse().GetGarden() ? Garden::UNLOCK_EXTENSION_AMOUNT
													 : Orchard::UNLOCK_EXTENSION_AMOUNT);
	Attention::GoTo(room);
	room.SetRoomOffsetX(-room.GetRoomWidth(), true);
	// Found after the scrolling, which changes where the bush stands on the screen.
	const display::Point bush = Hand::MiddleOf(*Hand::FindAll<BushWobble>(room).at(0));
	// A bush beyond the right edge is tapped 40 short of that edge instead, where the tap still
	// lands on the screen.
	Hand::TapAt({std::min(bush.x, QMR::kiScreenWidth - 40.0), bush.y});
	// The two waits run once, as the start of the loop, and give the ghost time to appear. Then OK
	// is pressed for as long as it talks.
	for (Hand::Wait(), Hand::Wait(); Ghost::Instance()->Active();)
		Hand::Press("OK");
	Hand::Press("YES");
	Attention::Settle();
}

void Builder::Upgrade(Room& room)
{
	constexpr int kiLevelOfUpgrades = 7;
	Plan::NeedLevel(kiLevelOfUpgrades, "a larger room");
	if (room.m_bUpgrading)
		throw Hindrance{"the room is being upgraded"};
	// Done before the price is checked, so that the coins spent on wallpaper and flooring are
	// already gone when NeedCoins looks.
	Decorator(m_Plan).CoverBareSurfaces(room);
	m_Plan.NeedCoins(room.GetUpgradeCost(room.m_iUpgradeLevel));
	Attention::GoTo(room);
	Hand::Press("UPGRADE");
	Hand::Press("YES");
}

void Builder::EnlargeBank(Room& room)
{
	Attention::GoTo(room);
	Plan::NeedJewels(HudManager::Instance()->GetBankUpgradeCost());
	Hand::Tap("bank_upgrade");
	Hand::Press("YES");
}
