/*
 * Decides what a tap on a door leads to, from the state and type of the first room behind it:
 * walking through, the door's menu, the friends' menu, or a question from the ghost. Questions,
 * purchases and explosions finish later through callbacks bound to the door. The orchard's hatch
 * goes from TNTAnswered through the mound to OpenCaveEntrance, which completes the purchase and so
 * reaches BlowHatch. A locked cave chamber takes the shorter way from BlastChamberDoor to
 * UnlockChamber.
 */
#include "world/house/door/DoorTap.h"

#include "data/config/GameConfig.h"
#include "data/player/PlayerStats.h"
#include "data/player/inventory/Inventory.h"
#include "game/QMR.h"
#include "game/play/InPlay.h"
#include "goals/grocer/ChallengeManager.h"
#include "goals/minigames/caves/CrystalCaves.h"
#include "goals/quest/QuestManager.h"
#include "goals/tutorial/Tutorial.h"
#include "online/analytics/AnalyticsManager.h"
#include "screens/ghost/Ghost.h"
#include "screens/hud/HudManager.h"
#include "screens/hud/doors/HudDoorContextMenu.h"
#include "screens/menu/family/FamilyMenu.h"
#include "screens/shop/Purchase.h"
#include "world/functionalObject/FunctionalObjectManager.h"
#include "world/functionalObject/blasting/Mound.h"
#include "world/furniture/CardboardBox.h"
#include "world/house/House.h"
#include "world/house/door/Door.h"

namespace {
// The ghost's question in CaveDoorClicked spells this amount out as text, so the two must be
// changed together.
constexpr int kiHatchCoins = 250000;
// Both the ghost's offer and the purchase call this, so the price named is the price asked. A
// multiplier of 2 gives 40 jewels.
int EarlyUnlockJewels() { return 20 * GameConfig::JEWEL_MULTIPLIER; }

bool IsComplete(const Room* pRoom) { return pRoom && pRoom->m_iBuildState == Room::kiBuildStateComplete; }
bool OnRandomQuest() { return Quests().isRandomQuestActive(); }

// What a neighbour has not finished is not the visitor's to build, unlock or pay for, and nobody builds on an
// odd job.
std::vector<Weak<Room>> RoomsBehind(const Door& door)
{
	// This works on a copy, so filtering leaves the door's own list as it is. An empty result
	// makes DoorInstanceClicked ignore the tap.
	std::vector<Weak<Room>> aRooms = door.GetConnectedRooms();
	if (QMR::m_bVisitingMode || OnRandomQuest())
		std::erase_if(aRooms, [](const Room* pRoom) { return !pRoom || !pRoom->IsBuilt(); });
	return aRooms;
}

// What every answer to the ghost begins with.
bool ReturnToPlayWith(int iAnswer)
{
	// The game resumes and the ghost goes away whatever the answer was. Callers therefore test
	// this first in their conditions; behind another test it could be skipped and leave the ghost
	// standing.
	ReturnToPlay();
	Ghost::Instance()->Dismiss();
	return iAnswer == Ghost::kiArg_Yes;
}

// A room that is opened early comes with what its quest would have brought.
void GiveWhatComesWith(Room* pRoom)
{
	QuestManager& quests = Quests();
	// Rooms that are not listed come with nothing extra.
	switch (pRoom->GetRoomID()) {
	case House::m_iBathroomID:
		quests.SetQuestComplete(QuestGroup::kiQuestBathroom);
		New<CardboardBox>(17, 3, CardboardBox::kiContentsToilet, pRoom);
		break;
	case House::m_iUtilityRoomID:
		quests.SetQuestComplete(QuestGroup::kiQuestUtility);
		New<CardboardBox>(12, 1, CardboardBox::kiContentsWashingMachine, pRoom);
		New<CardboardBox>(18, 1, CardboardBox::kiContentsWashingBasket, pRoom);
		break;
	case House::m_iGardenID:
		quests.SetQuestComplete(QuestGroup::kiQuestGarden);
		break;
	case House::m_iOrchardID:
		quests.SetQuestComplete(QuestGroup::kiQuestOrchard);
		ChallengeManager::Instance()->GenerateList(ChallengeManager::CHALLENGE_GROCER);
		break;
	}
}

const char* MenuTitle(const Door* pDoor)
{
	const Room& room = *pDoor->GetRoom();
	// This is the room in which the door stands, not the one it leads to.
	if (room.GetRoomType() == Room::kiRoomTypeFunctionalRoom)
		return "New Room";
	const std::pair<const Door*, const char*> kaTitles[] = {{room.GetSiblingsDoor(), "Siblings"},
															{room.GetChildrenDoor(), "Children"},
															{room.GetMothersDoor(), "Mothers"},
															{room.GetFathersDoor(), "Fathers"},
															{room.GetPartnersDoor(), "Partners"}};
	// The first match wins, so a door that serves both siblings and children is titled "Siblings".
	for (auto [pRelationDoor, sTitle] : kaTitles)
		if (pRelationDoor == pDoor)
			return sTitle;
	return "People";
}

// Beside the door, and all of it on the screen.
Vec2F MenuPosition(const Door& door, double fWidth, double fHeight)
{
	constexpr double kfCloseButtonOverhang = 16, kfBelowRequest = 240;
	// The door's x is relative to its room, so the room's own x is added to get a place on the
	// screen.
	Vec2F v(door.x() + door.GetRoom()->x(), door.y());
	switch (door.GetDoorWall()) {
	case Room::kiWallLeft:
		v.y += 100;
		break;
	case Room::kiWallRight:
		// The menu's right edge ends up 100 to the right of the door's x: a menu 300 wide starts
		// 200 to the left of it.
		v.x += 100 - fWidth;
		break;
	case Room::kiWallFront:
		// The menu's foot lies 20 above the foot of what the door shows.
		v.AddEquals({50, door.GetShownArea().height - fHeight - 20});
		break;
	}
	if (OnRandomQuest()) // the request stays at the top of the screen
		v.y = std::max(v.y, kfBelowRequest);
	// The menu is kept on the screen sideways, with 16 left over for the close button. The outer
	// max lets the left edge win if the menu is too wide to fit.
	return {std::max(0.0, std::min(v.x, QMR::kiScreenWidth - fWidth - kfCloseButtonOverhang)), v.y};
}
} // namespace

DoorTap::DoorTap(Door& door) : m_Door(door) {}

DoorTap::~DoorTap() = default;

bool DoorTap::IsInside(double x, double y) const
{
	// The point comes in the room's coordinates, while the click area is in the door's own, so the
	// door's position is taken off first.
	return m_Door.GetClickArea().contains(x - m_Door.x(), y - m_Door.y());
}

bool DoorTap::TestInput(double x, double y)
{
	if (!IsInside(x, y))
		return false;
	DoorInstanceClicked();
	return true;
}

void DoorTap::DoorInstanceClicked()
{
	Room* pBehind = m_Door.GetConnectingRoom();
	// A tap is also ignored while someone is already leaving the room, so a second exit cannot
	// start on top of the first.
	if (m_bLocked || !pBehind || m_Door.GetRoom()->IsExiting())
		return;
	if (RoomsBehind(m_Door).empty())
		return;
	// The room behind is neither open, nor under construction, nor ready to be built. While the
	// tutorial runs there is no explanation, and the tap carries on to the switch below.
	if (!pBehind->m_bCanConstruct && !pBehind->m_bBuilt && !pBehind->m_bBuilding) {
		if (CarryBaby(false) || OnRandomQuest())
			return;
		if (!Tutorial::Instance()->Running())
			return ExplainShutDoor();
	}
	switch (pBehind->GetRoomType()) {
	case Room::kiRoomTypeFriendRoom:
		return NeedsMenu() ? ShowDoorMenu() : FriendsDoorClicked();
	case Room::kiRoomTypeCaveRoom:
		return CaveDoorClicked();
	case Room::kiRoomTypeFamilyRoom:
		// A family room is entered directly when it is complete and the sole room behind the door;
		// otherwise the menu opens.
		if (NeedsMenu())
			return ShowDoorMenu();
		break;
	default:
		// An unfinished room that may be built gets the menu, except on a random quest, where the
		// tap does nothing. Any other room of these types is passed on to DoorClicked.
		if (!IsComplete(pBehind) && pBehind->m_bCanConstruct)
			return OnRandomQuest() ? void() : ShowDoorMenu();
	}
	m_Door.GetRoom()->DoorClicked(&m_Door);
}

bool DoorTap::NeedsMenu() const
{
	// With several rooms the player has to choose one, even if all of them are complete.
	return m_Door.GetConnectedRooms().size() > 1 || !IsComplete(m_Door.GetConnectingRoom());
}

void DoorTap::ShowDoorMenu()
{
	HudManager* pHud = HudManager::Instance();
	// A second tap while the menu is open does nothing. Since doorMenu is a weak reference, it
	// does not keep a closed menu alive.
	if (doorMenu && pHud->contains(doorMenu))
		return;
	// This strong reference keeps the new menu alive until the HUD has taken it, which doorMenu
	// alone would not do.
	Ref<HudDoorContextMenu> pMenu =
		New<HudDoorContextMenu>(MenuTitle(&m_Door), &m_Door, RoomsBehind(m_Door),
								Bind(m_Door.GetRoom(), &RoomDoors::ConnectedRoomClicked));
	doorMenu = pMenu;
	Vec2F vPosition = MenuPosition(m_Door, pMenu->GetWidth(), pMenu->GetHeight());
	pHud->ShowContextMenu(pMenu, vPosition.x, vPosition.y);
}

void DoorTap::FriendsDoorClicked()
{
	// When the ghost has something to say about this door, its message takes the place of the menu
	// for this tap.
	if (CarryBaby(false) ||
		Ghost::Instance()->ShowMessage(Ghost::kiMessageFriendsDoor, {.bRememberNow = true}))
		return;
	if (auto* pMenu = dynamic_cast<FamilyMenu*>(RunMenu("Family Menu")))
		pMenu->SetFriendMenuOnly();
}

void DoorTap::ExplainShutDoor()
{
	const Room& room = *m_Door.GetConnectingRoom();
	std::string sLevel = std::to_string(room.GetUnlockLevel());
	Ghost* pGhost = Ghost::Instance();
	// The level -1 has to be caught first, as the texts below would print it as a number.
	if (room.GetUnlockLevel() == -1)
		pGhost->ShowText("Coming Soon!");
	else if (room.GetRoomID() == House::m_iHubRoomID)
		pGhost->ShowText("I think I remember this leading to the West Wing of the house. There’s plenty to "
						 "do around the place just now, why not come back at level " +
						 sLevel + "?");
	else if (!room.CanUnlockEarly())
		pGhost->ShowText(
			"This door looks familiar. I think I’ll remember where it leads to by the time you reach level " +
			sLevel + "..");
	else
		pGhost->ShowQuestion(
			"This door was nailed shut years ago. I wonder what's behind it? We'll find out at level " +
				sLevel + "! Or you can unlock the door right now for " + std::to_string(EarlyUnlockJewels()) +
				" jewels?",
			Bind(&m_Door, &DoorTap::EarlyUnlockAnswered));
}

void DoorTap::EarlyUnlockAnswered(int iAnswer)
{
	const Room* pRoom = m_Door.GetConnectingRoom();
	// The room is looked up again, because time has passed since the question was asked. A "yes"
	// leads to a second question, from the purchase, and UnlockEarly runs as its delivery.
	if (ReturnToPlayWith(iAnswer) && pRoom)
		Purchase{.sQuestion = "Are you sure you wish to unlock this room now?",
				 .price = ShopPrice::Jewels(EarlyUnlockJewels()),
				 .sReason = "Early Skip Functional Room: " + pRoom->GetStoredRoomName(),
				 .deliver = Bind(&m_Door, &DoorTap::UnlockEarly)}
			.Ask();
}

bool DoorTap::UnlockEarly()
{
	Room* pRoom = m_Door.GetConnectingRoom();
	if (!pRoom || pRoom->m_bBuilt) // an earlier question has opened it
		return false;
	// The room must be unlocked before ShowUnlocked, whose Draw reads the room's state; in the
	// other order the boards would be drawn again.
	pRoom->UnlockRoom();
	m_Door.ShowUnlocked();
	GiveWhatComesWith(pRoom);
	return true;
}

void DoorTap::CaveDoorClicked()
{
	CrystalCaves* pCaves = CrystalCaves::Instance();
	// An incomplete room behind means the hatch itself is still shut. Once it is open, a tap leads
	// through unless the player is inside the caves at a locked chamber; that door is blasted, or
	// does nothing when visiting a neighbour.
	if (!IsComplete(m_Door.GetConnectingRoom())) {
		// While the dynamite burns the question is not asked again, so the hatch cannot be set up
		// for blasting twice.
		if (!m_bTNTActive)
			Ghost::Instance()->ShowQuestion("You'll need a lot of TNT to blow that heavy old hatch open. Do "
											"you want to buy some TNT? It'll cost 250,000 Coins.",
											Bind(&m_Door, &DoorTap::TNTAnswered));
	} else if (!pCaves->PlayerInCaves() || !pCaves->IsRoomLocked(&m_Door))
		m_Door.GetRoom()->DoorClicked(&m_Door);
	else if (!QMR::m_bVisitingMode)
		BlastChamberDoor();
}

void DoorTap::TNTAnswered(int iAnswer)
{
	// This merely tests whether the coins are there. The purchase is completed in
	// OpenCaveEntrance, once the dynamite has gone off.
	if (!ReturnToPlayWith(iAnswer) || !HatchPurchase().Affordable())
		return;
	m_bTNTActive = true;
	FunctionalObjectManager::Instance()->GetMound()->SetupTNT(&m_Door);
}

void DoorTap::OpenCaveEntrance()
{
	// The flag is cleared before the purchase completes, so if the hatch stays shut a later tap
	// can ask again.
	m_bTNTActive = false;
	HatchPurchase().Complete();
}

Purchase DoorTap::HatchPurchase()
{
	// The purchase is made afresh on each call, so the early test and the later completion use the
	// same price and delivery.
	return {.price = ShopPrice::Coins(kiHatchCoins),
			.sReason = "unlock mine",
			.bLogCoins = true,
			.deliver = Bind(&m_Door, &DoorTap::BlowHatch)};
}

bool DoorTap::BlowHatch()
{
	// The room is unlocked first so that the doors are redrawn in their new state, and the
	// explosion then plays over the open hatch.
	m_Door.GetConnectingRoom()->UnlockRoom();
	m_Door.GetRoom()->RedrawAllInteriorDoors(true);
	m_Door.BlowCaveEntrance();
	CrystalCaves::Instance()->GenerateRewardForRoom(0);
	AnalyticsManager::Instance()->TrackEvent("Open Crystal Caves");
	return true;
}

void DoorTap::BlastChamberDoor()
{
	display::Rectangle area = m_Door.GetShownArea();
	// The dynamite lies on the floor in front of the door.
	Vec2F vSpot =
		m_Door.GetLook().m_DoorTextureNamePreConstruction == "shared/CAVE_DOOR_CLOSED"
			? Vec2F(area.width / 2, area.height)
			: Vec2F(m_Door.GetDoorWall() == Room::kiWallLeft ? area.width : -area.width, area.height - 100);
	// The spot is turned from the door's space into the room's by adding the door's position. For
	// an area of 71 by 455, a left door gives (71, 355), a right one (-71, 355), and a closed rear
	// door its middle at the foot. The TNT is not used up here but in UnlockChamber.
	FunctionalObjectManager::Instance()->InteractTNT(Bind(&m_Door, &DoorTap::UnlockChamber),
													 m_Door.x() + vSpot.x, m_Door.y() + vSpot.y, &m_Door);
}

bool DoorTap::UnlockChamber()
{
	// This runs as the callback of the blast, and one TNT leaves the inventory along with the
	// opening of the chamber.
	CrystalCaves::Instance()->UnlockRoom(&m_Door);
	Inventory::Instance()->UseItem(InventoryItem::kiItemTNT, 1);
	return true;
}
