/*
 * Shows the caves one chamber at a time through a single room object: CrystalCaves knows the
 * current chamber, and doors, tint, decor and finds are built from it. SetupBeforeDisplay makes
 * the doors and the tint, spriteSheetLoaded the decor and FurnishAtHome the finds; ExitAfterFade
 * takes decor, finds and tint away again. The mining machine is kept across chambers and updated
 * by UpdateLoop wherever the player is, but each setup puts it on a layer only in chamber 0.
 */
#include "world/house/special/grounds/CavesRoom.h"

#include "data/config/GameConfig.h"
#include "data/player/PlayerStats.h"
#include "data/player/inventory/Inventory.h"
#include "data/tables/GameStats.h"
#include "engine/sprite/ColouredPoly.h"
#include "engine/sprite/SSSprite.h"
#include "game/QMR.h"
#include "game/play/InPlay.h"
#include "goals/minigames/caves/CrystalCaves.h"
#include "screens/ghost/Ghost.h"
#include "screens/hud/HudManager.h"
#include "world/character/Character.h"
#include "world/house/House.h"
#include "world/house/door/Door.h"
#include "world/house/special/grounds/Orchard.h"
#include "world/object/mining/MetalMiningObject.h"
#include "world/object/mining/MiningMachine.h"
#include "world/object/mining/TreasureChest.h"

// Tells the chambers apart, and leaves people and finds their own colours.
static constexpr double kfTintOpacity = 0.18;

static CaveRoomProperties& ShownChamber() { return *CrystalCaves::Instance()->GetCurrentRoom(); }

CavesRoom::CavesRoom(uint32_t uiID, const std::string& sName, int iType) : SpecialRoom(uiID, sName, iType)
{
	m_iRoomCharacterMinY = 460; // nobody walks through the rocks and crystals at the wall
}
CavesRoom::~CavesRoom() = default;

// ---- The mining machine

void CavesRoom::AddMiningMachine(double fSeconds)
{
	RemoveMiningMachine();
	m_pMiningMachine = New<MiningMachine>(800, 335, fSeconds);
	AddGameObject(m_pMiningMachine, kiRoomLayerCharRear);
	DepthSortPeopleInLayer(kiRoomLayerCharRear);
}

void CavesRoom::RemoveMiningMachine()
{
	// The local reference keeps the machine alive through Exit and the removal, while the member
	// is already null for whatever asks in between.
	if (Ref<MiningMachine> machine = std::exchange(m_pMiningMachine, nullptr)) {
		machine->Exit(); // the shop stays open during a run
		RemoveGameObject(machine);
	}
}

void CavesRoom::PostLoadInit()
{
	CrystalCaves::Instance()->ForgetWhereabouts();
	const int iRow = MiningMachine::GetOwnedRow();
	const auto& aServices = GameStats::Instance()->m_CaveServiceStats;
	if (iRow < 0 || iRow >= std::ssize(aServices))
		return;
	// Rows above 0 have no end time, so the machine is made with 0 seconds and switched to
	// infinite at once. Row 0 is a service that runs out.
	if (iRow > 0) {
		AddMiningMachine(0);
		return m_pMiningMachine->EnableInfiniteDuration();
	}
	// The duration is in minutes. Bought at 1000 with a duration of 30, the service ends at 1000 +
	// 1800 = 2800, so at server time 2500 there are 300 seconds left.
	const double fLeft = MiningMachine::GetPurchaseTime() + aServices[0].duration() * 60.0 -
						 PlayerStats::Instance()->GetEstimatedServerTime();
	// A service that has run out is ended only outside visiting mode; on a visit the machine is
	// just not put up.
	if (fLeft > 0)
		AddMiningMachine(fLeft);
	else if (!QMR::m_bVisitingMode)
		MiningMachine::EndService();
}

void CavesRoom::UpdateLoop(double fSeconds)
{
	SpecialRoom::UpdateLoop(fSeconds);
	if (m_pMiningMachine)
		m_pMiningMachine->UpdateLite(fSeconds);
}

bool CavesRoom::MouseUpHandler(const classic::Event& event)
{
	if (IsSearchOn() || !m_pMiningMachine || !m_pMiningMachine->isCleaningInProgress())
		return SpecialRoom::MouseUpHandler(event);
	// The base handler is skipped while the cleaning is in progress, so the press is cleared here;
	// otherwise the room would go on taking the finger as down.
	m_bMouseDown = m_bTouchDown = false;
	return true;
}

// ---- One chamber after another

bool CavesRoom::SetRoomOffsetXDelay(double fOffset, bool)
{
	// Only stored, without its fraction (120.9 becomes 120), until EnterBeforeFade applies it. The
	// second argument has no effect here.
	m_fChangeOffsetAfterFadeX = int(fOffset);
	return true;
}

void CavesRoom::SetupBeforeDisplay()
{
	// The same room object serves the next chamber, so the doors of the last one have to go before
	// new ones are added.
	RemoveDoors();
	ResizeRoom();
	CrystalCaves::Instance()->SetInCaves(true);
	for (const CaveRoomDoor& door : ShownChamber().GetDoors()) // the machine counts on their order
		AddCaveDoor(door);
	if (m_pMiningMachine) {
		// The machine comes off its layer in any case and goes back only in chamber 0. In the
		// others m_pMiningMachine alone keeps hold of it, so its time goes on running.
		RemoveGameObject(m_pMiningMachine, false);
		if (ShownChamber().GetRoomID() == 0)
			AddGameObject(m_pMiningMachine, kiRoomLayerCharRear);
	}
	auto tint = New<ColouredPoly>(0, 0, GameConfig::SCREEN_W, GameConfig::SCREEN_H,
								  ShownChamber().GetRoomColour(), kfTintOpacity);
	// The tint covers the whole screen and would otherwise catch the clicks meant for the room.
	tint->setTouchable(false);
	HudManager::Instance()->AddObjectBelowFriendsBar(tint);
	m_colourOverlay = tint.get();
}

void CavesRoom::AddCaveDoor(const CaveRoomDoor& door)
{
	auto add = [&](int iWall, Room* pBehind, const char* pTexture, int iOffsetY) {
		AddDoor(Door::kiDoorTypeLevel, iWall, pBehind, -1,
				{.iWallPos = door.GetXPosition(), .sTexture = pTexture, .iOffsetY = iOffsetY});
	};
	// The order of the tests matters: a ladder is drawn as one whatever its lock says, and a side
	// door is told apart before the rear ones. Only the ladder leads to another room; behind every
	// other door is this same room, set up for the next chamber.
	if (door.IsLadder())
		add(kiWallRear, TheHouse().GetOrchard(), "shared/LADDER", -100);
	else if (door.IsOnSideWall())
		add(door.GetWallPosition() == CaveRoomDoor::kiDoorSideLeft ? kiWallLeft : kiWallRight, this,
			door.Locked() ? "shared/CAVE_DOOR_CLOSED_SIDE" : "shared/CAVE_SIDE_DOOR", 70);
	else if (door.Locked())
		add(kiWallRear, this, "shared/CAVE_DOOR_CLOSED", -20);
	else
		add(kiWallRear, this, "shared/CAVE_FRONT_DOOR", -30);
}

void CavesRoom::EnterBeforeFade()
{
	// The stored offset is not reset, so an entry without a new call to SetRoomOffsetXDelay uses
	// the last one again.
	SetRoomOffsetX(m_fChangeOffsetAfterFadeX, true);
	// Between two chambers the player was hidden.
	if (Character* pPlayer = GetPlayerCharacter())
		pPlayer->SetVisible(true);
	SpecialRoom::EnterBeforeFade();
}

void CavesRoom::spriteSheetLoaded()
{
	// A sheet that loads again while the chamber stands would otherwise add the decor twice. The
	// finds go too, and only FurnishAtHome brings them back.
	ClearChamber();
	AddDecor();
	if (m_pMiningMachine)
		m_pMiningMachine->refreshSprite();
	DepthSortPeopleInLayer(kiRoomLayerCharRear);
	SpecialRoom::spriteSheetLoaded();
}

void CavesRoom::FurnishAtHome()
{
	AddFinds();
	DepthSortPeopleInLayer(kiRoomLayerCharRear);
}

// What is at the wall goes behind all that is on its layer already.
void CavesRoom::AddDecor()
{
	// Counting up keeps the wall pieces in the order of their list; inserting each one at 0 would
	// reverse them.
	int iAtWall = 0;
	for (const CaveRoomDetail& detail : ShownChamber().GetDetails()) {
		Ref<SSSprite> sprite = detail.GenerateSprite();
		m_backgroundDetail.push_back(sprite.get());
		if (detail.GetLayer() == CaveRoomDetail::Front)
			AddToRoomLayer(sprite, kiRoomLayerFore);
		else
			GetLayer(kiRoomLayerCharRear)->addChildAt(sprite, iAtWall++);
	}
}

void CavesRoom::AddFinds()
{
	// Added to the chamber's own x: a chest at 200 stands at 350 in the room.
	constexpr int kiFirstColumnX = 150;
	CaveRoomProperties& chamber = ShownChamber();
	if (CrystalCaves::Instance()->RoomHasChest())
		m_aFinds.push_back(
			New<TreasureChest>(kiFirstColumnX + chamber.GetChestX(), 350, chamber.GetRoomID()).get());
	if (CrystalCaves::Instance()->RoomHasMetal())
		m_aFinds.push_back(
			New<MetalMiningObject>(kiFirstColumnX + chamber.GetMetalX(), 400, chamber.GetRoomID()).get());
	for (GameObject* pFind : m_aFinds)
		AddGameObject(pFind, kiRoomLayerCharRear);
}

void CavesRoom::Enter()
{
	// During a search the ghost stays silent and the buttons are not hidden.
	if (IsSearchOn())
		return SpecialRoom::Enter();
	TellOnce(Ghost::kiMessageCaveEntrance);
	SpecialRoom::Enter();
	HudManager::Instance()->HideAllButShopButtons();
}

void CavesRoom::ClearChamber()
{
	// Decor was put straight on a layer and is disposed of directly; finds were added as game
	// objects and must leave through RemoveGameObject. Both lists are emptied first, so clearing
	// twice does no harm.
	for (Sprite* pDetail : std::exchange(m_backgroundDetail, {}))
		pDetail->dispose();
	for (GameObject* pFind : std::exchange(m_aFinds, {}))
		RemoveGameObject(pFind);
}

// The sheet stays: most ways out of a chamber lead into another.
void CavesRoom::ExitAfterFade()
{
	ClearChamber();
	if (Ref<Sprite> tint = m_colourOverlay.Lock())
		tint->dispose();
	// On the way to another chamber the player still counts as in the caves; only an exit that
	// leads elsewhere ends that.
	if (CrystalCaves* pCaves = CrystalCaves::Instance(); !pCaves->IsBetweenRooms())
		pCaves->SetInCaves(false, {.bKeepPosition = true});
}
