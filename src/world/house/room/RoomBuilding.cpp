/*
 * Takes a room from bare door to usable room and keeps the clock of that work. StartBuild pays and
 * has CallBuilders start the countdown, UpdateBuilding runs it down, FinishBuild leaves the room
 * locked and UnlockRoom opens it. m_iBuildState says where the room stands, with the flags beside
 * it for other code to ask. When a saved room is loaded, SetupBuilt has to come before
 * SetupBuilding, which reads m_bBuilt, and ProgressBuilding comes last to take off the time away.
 */
#include "world/house/room/RoomBuilding.h"

#include "data/config/GameConfig.h"
#include "data/player/PlayerStats.h"
#include "data/tables/GameStats.h"
#include "engine/asset/AssetManager.h"
#include "engine/audio/SoundManager.h"
#include "game/play/InPlay.h"
#include "goals/tutorial/Tutorial.h"
#include "online/analytics/AnalyticsManager.h"
#include "online/server/LocalPushManager.h"
#include "screens/dialogs/FacebookShareRoomDialog.h"
#include "screens/hud/HudManager.h"
#include "screens/hud/widgets/ProgressBar.h"
#include "screens/menu/PopupManager.h"
#include "screens/shop/Purchase.h"
#include "world/family/Person.h"
#include "world/house/House.h"
#include "world/house/door/Door.h"
#include "world/house/room/RoomFlags.h"

// Each room has its own notice number, so FinishBuild can cancel just the notice that
// ScheduleReadyNotice set.
static int NoticeOf(const Room& room)
{
	return LocalPushManager::NOTIFICATION_NEW_ROOM_READY + room.GetRoomID();
}

void RoomBuilding::InitBuildState()
{
	// Rooms that are neither family rooms nor corridors start unbuilt and closed to builders until
	// CheckConstructible allows them.
	m_bCanConstruct = m_Room.IsFamilyRoom();
	m_bBuilt = m_Room.IsCorridor();
	m_iBuildState = m_bBuilt ? kiBuildStateComplete : kiBuildStateNotBuilt;
}

void RoomBuilding::CheckConstructible(int iLevel)
{
	const int iType = m_Room.GetRoomType();
	if (iType != Room::kiRoomTypeFunctionalRoom && iType != Room::kiRoomTypeFriendRoom &&
		iType != Room::kiRoomTypeCaveRoom)
		return;
	// An unlock level of -1 shuts the room whatever the player's level. A level that is merely too
	// low changes nothing, so a permission once given is not taken back here.
	if (GetUnlockLevel() == -1)
		m_bCanConstruct = false;
	else if (!m_bBuilt && iLevel >= GetUnlockLevel())
		m_bCanConstruct = true;
}

RoomStats RoomBuilding::GetConstruction() const
{
	if (m_Room.IsFamilyRoom())
		return GameStats::Instance()->GetConstruction(m_Room.GetRoomID());
	// The room's own time is kept in hours, and ToTime brings it to the unit of the countdown.
	return {.m_fConstructionTime = GameStats::ToTime(m_fConstructionTime),
			.m_iConstructionPrice = m_iBuildCost,
			.m_iSkipFee = m_iSkipCost};
}

int RoomBuilding::GetCurrentConstructCost() const { return GetConstruction().m_iConstructionPrice; }
double RoomBuilding::GetCurrentConstructTime() const { return GetConstruction().m_fConstructionTime; }
int RoomBuilding::GetCurrentConstructSkipFee() const { return GetConstruction().m_iSkipFee; }

// ---- From bare door to usable room

bool RoomBuilding::StartBuild()
{
	// The builders are called as the delivery of the purchase, so the countdown doesn't start
	// unless the purchase delivers.
	return Purchase{.price = ShopPrice::Coins(GetCurrentConstructCost()),
					.sReason = "Construct Room",
					.bLogCoins = true,
					.deliver = Bind(&m_Room, &RoomBuilding::CallBuilders)}
		.Complete();
}

bool RoomBuilding::CallBuilders()
{
	// The time left must be set first, because the notice below is scheduled by it.
	m_fConstructionTimeRemaining = GetCurrentConstructTime();
	m_iBuildState = kiBuildStateBuilding;
	m_bBuilding = true;
	StampWorkBegun();
	ScheduleReadyNotice(static_cast<int>(m_fConstructionTimeRemaining));
	SoundManager::PlaySound("Construct.mp3");
	return true;
}

void RoomBuilding::ScheduleReadyNotice(int iSeconds) const
{
	if (m_Room.GetRoomType() == Room::kiRoomTypeCaveRoom)
		return;
	const Person* pOwner = m_Room.GetOwner();
	// A room without an owner goes by its stored name here, since its shown name may still be
	// empty before it is built.
	const std::string sTitle = (pOwner ? "Room" : m_Room.GetStoredRoomName()) + " Ready";
	const std::string sRoom =
		pOwner ? pOwner->GetPossesiveName() + " room" : "The " + m_Room.GetStoredRoomName();
	LocalPushManager::Instance()->ScheduleNotification(
		NoticeOf(m_Room), iSeconds, sTitle, sRoom + " has been completed! It's ready to unlock now!");
}

int RoomBuilding::CalcBuildSkipCost() const
{
	// Both divisions round down. With 5.5 hours left, 19800 / 3600 gives 5 and 5 / 2 gives 2, so
	// the price is 2 + 2 = 4 times the multiplier, if the cap allows the 2. The cap limits only
	// the part that grows with the hours.
	const int iHours = static_cast<int>(m_fConstructionTimeRemaining / 3600);
	return (2 + std::min(iHours / 2, GameConfig::GetJewelPrice("family_room_skip_cap"))) *
		   GameConfig::JEWEL_MULTIPLIER;
}

bool RoomBuilding::CanSkipBuild(int iCost) const
{
	return PlayerStats::Instance()->EnoughPremiumCurrency(iCost);
}

bool RoomBuilding::SkipBuild(int iCost)
{
	// The countdown may have run out while the player was deciding, and then there is nothing left
	// to pay for.
	if (m_iBuildState != kiBuildStateBuilding)
		return false;
	if (Tutorial::Instance()->Running())
		return SkipBuildInTutorial(iCost);
	const std::string& sName =
		m_Room.GetRoomName().empty() ? m_Room.GetStoredRoomName() : m_Room.GetRoomName();
	// FinishBuild is told not to save, because the purchase goes out with a save of its own.
	return Purchase{.price = ShopPrice::Jewels(iCost),
					.sReason = "Skip Room Build: " + sName,
					.deliver = [this] { return FinishBuild(false), true; }}
		.Complete();
}

// No save goes out there that a Purchase could travel with, so the jewels go at once.
bool RoomBuilding::SkipBuildInTutorial(int iCost)
{
	// Without a Purchase the balance has to be checked here, before the room is finished.
	if (!CanSkipBuild(iCost))
		return false;
	FinishBuild(false);
	PlayerStats::Instance()->UsePremiumCurrency(iCost, "Skip Room Build (Tutorial)", {.bImmediate = true});
	return true;
}

void RoomBuilding::FinishBuild(bool bSave)
{
	// Countdown and jewels both lead here. m_bBuilt is left alone, so the room doesn't count as
	// built until UnlockRoom.
	m_iBuildState = kiBuildStateLocked;
	m_bBuilding = false;
	m_bFinished = true;
	// After a skip the notice would otherwise still turn up at the time first planned.
	LocalPushManager::Instance()->cancelNotification(NoticeOf(m_Room));
	if (bSave)
		PerformSave();
	if (m_Room.IsFamilyRoom())
		RedrawDoorsInView();
}

// The scaffold comes off the door, if the player is looking at it.
void RoomBuilding::RedrawDoorsInView()
{
	// The doors to redraw belong to the room on view, and only matter if one of them leads here.
	Room* pShown = TheHouse().GetCurrentRoom();
	if (!pShown || !m_Room.GetDoorToRoom(pShown))
		return;
	pShown->ChangeDoorTexture();
	pShown->RedrawAllInteriorDoors(true);
}

bool RoomBuilding::UnlockRoom()
{
	m_iBuildState = kiBuildStateComplete;
	// m_bRoomJustUnlocked stays set until ShareRoomUnlockEvent uses it up. SetBuilt leaves it
	// alone, so a room built that way brings no offer to share.
	m_bBuilt = m_bRoomJustUnlocked = true;
	m_bBuilding = m_bFinished = false;
	m_Room.SetupPersitantRoomNames();
	SaveGame();
	m_Room.RedrawAllInteriorDoors();
	SoundManager::PlaySound("UnlockRoom.mp3");
	return true;
}

void RoomBuilding::SetBuilt()
{
	m_iBuildState = kiBuildStateComplete;
	m_bBuilt = true;
	m_bBuilding = false;
	// The rooms behind each door are redrawn too, because their doors lead back to this room and
	// show its state.
	for (Door* pDoor : m_Room.GetAllDoors()) {
		pDoor->Draw();
		for (const Room* pBehind : pDoor->GetConnectedRooms())
			for (Door* pOther : pBehind->GetAllDoors())
				pOther->Draw();
	}
	SaveGame();
}

void RoomBuilding::SetUnBuilt()
{
	m_iBuildState = kiBuildStateNotBuilt;
	m_bBuilt = false;
}

// ---- The passing of time

void RoomBuilding::StampWorkBegun()
{
	m_uiBuildTimeStamp = PlayerStats::Instance()->GetEstimatedServerTime();
	m_bSaveTimeStamp = true;
}

std::optional<uint32_t> RoomBuilding::TakeBuildTimeStamp()
{
	// Both exchanges clear what they read, so a stamp is handed out once. One that SetupBuilding
	// loaded doesn't set the flag and is not handed out again.
	if (!std::exchange(m_bSaveTimeStamp, false))
		return {};
	return std::exchange(m_uiBuildTimeStamp, 0);
}

void RoomBuilding::UpdateBuilding(double fSeconds)
{
	if (m_iBuildState == kiBuildStateBuilding) {
		// The clamp makes the test for 0 exact: 0.5 seconds left and a frame of 0.8 give 0, not
		// -0.3. FinishBuild then changes the state, so it isn't reached again on the next frame.
		m_fConstructionTimeRemaining = std::max(m_fConstructionTimeRemaining - fSeconds, 0.0);
		if (m_fConstructionTimeRemaining == 0)
			FinishBuild();
	}
	if (m_Room.m_pProgressBar)
		m_Room.m_pProgressBar->Update(fSeconds);
}

void RoomBuilding::SetupBuilt(uint32_t uiFlags3)
{
	const RoomBuildFlags flags = RoomBuildFlags::Unpack(uiFlags3);
	if (flags.bBuilt) {
		m_bBuilt = true;
		m_Room.SetupPersitantRoomNames();
	}
	m_bFinished |= flags.bFinished;
	// Built wins over finished. With neither flag the state stays as InitBuildState left it.
	if (flags.bBuilt || flags.bFinished)
		m_iBuildState = m_bBuilt ? kiBuildStateComplete : kiBuildStateLocked;
	// The initial size is a lower limit, because the saved level of the widest built-in rooms
	// doesn't fit its bits and reads as 0.
	m_Room.SetUpgradeLevel(std::max(flags.iUpgradeLevel, m_iInitialSize));
	if (m_Room.m_iUpgradeLevel != 0)
		m_Room.ResizeRoom();
}

void RoomBuilding::SetupBuilding(uint32_t uiFlags3, uint32_t uiBuildTimeStamp)
{
	const uint32_t uiWork = RoomBuildFlags::Unpack(uiFlags3).uiWork;
	if (uiWork == 0)
		return;
	m_uiBuildTimeStamp = uiBuildTimeStamp;
	// Work on a room that is already built can only be an upgrade, whose countdown belongs to the
	// progress bar. Without a time stamp, uiWork holds the seconds left and replaces the full
	// time.
	if (m_bBuilt) {
		m_Room.StartUpgradeCountdown();
		if (uiBuildTimeStamp == 0)
			m_Room.m_pProgressBar->RestoreTimer(uiWork);
		return;
	}
	// With a stamp the full time is set, and ProgressBuilding takes off what has passed: 7200
	// seconds, begun 3000 before sign-in, leave 4200.
	m_fConstructionTimeRemaining = uiBuildTimeStamp == 0 ? uiWork : GetCurrentConstructTime();
	m_iBuildState = kiBuildStateBuilding;
	m_bBuilding = true;
}

void RoomBuilding::ProgressBuilding()
{
	if (m_uiBuildTimeStamp == 0)
		return;
	// A stamp may lie ahead, when the device's clock ran fast before it was saved.
	const double fSignIn = PlayerStats::Instance()->GetTimeStampAsSeconds();
	// The stamp isn't cleared here, so a second call would take off the same time again.
	UpdateBuilding(std::max(fSignIn - m_uiBuildTimeStamp, 0.0));
}

// ---- Telling friends

void RoomBuilding::ShareRoomUnlockEvent()
{
	// The order matters: the unlock mark is used up only in a room that may be shared, and then
	// the offer comes once.
	if (CanShareRoomUnlock() && std::exchange(m_bRoomJustUnlocked, false))
		PopupManager::Instance()->RequestPopup(
			PopupManager::POPUP_TYPE_SHARE_POPUP,
			Bind(&m_Room, &RoomBuilding::ShowFunctionalRoomUnlockShareDialog),
			{.bPriority = true, .fDelay = 0.5});
}

void RoomBuilding::ShowFunctionalRoomUnlockShareDialog()
{
	const std::string& sName = m_Room.GetRoomName();
	const std::string& sPicture = GetFunctionalRoomShareImage();
	auto dialog = New<FacebookShareRoomDialog>(
		Bind(&m_Room, &RoomBuilding::EndFunctionalRoomUnlockShare),
		"Congratulations on unlocking the " + sName + "! Would you like to share it?", sPicture, sName,
		AssetManager::Instance()->GetServerPath() + "bitmaps/room/backgrounds/" + sPicture + ".jpg");
	HudManager::Instance()->QueueDialog(dialog);
}

void RoomBuilding::EndFunctionalRoomUnlockShare()
{
	// The popup asked for in ShareRoomUnlockEvent is dismissed only now, when the dialog reports
	// back, and not when it is queued.
	PopupManager::Instance()->DismissPopup(PopupManager::POPUP_TYPE_SHARE_POPUP);
}
