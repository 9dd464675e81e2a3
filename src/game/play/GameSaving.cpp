/*
 * Gathers what has changed in the stores into one Value and passes it to GameDataManager, by timer
 * or on request. PerformSave is the way through for game saves: it refuses while one is in flight,
 * checks CanSave, pays out rewards, gathers and sends. The id it gets back marks the save in
 * flight until SaveGameComplete or ForgetSaveInFlight clears it. First records of a new player and
 * of rooms bypass all this and go straight to ServerManager.
 */
#include "game/play/GameSaving.h"

#include "data/config/DebugSettings.h"
#include "data/config/GameConfig.h"
#include "data/player/PlayerStats.h"
#include "data/player/UnlockManager.h"
#include "data/player/inventory/Inventory.h"
#include "game/QMR.h"
#include "game/play/GameMain.h"
#include "goals/quest/QuestManager.h"
#include "online/server/ServerManager.h"
#include "online/server/gamedata/GameDataManager.h"
#include "platform/base/Clock.h"
#include "platform/base/Value.h"
#include "world/collectable/CollectableManager.h"
#include "world/functionalObject/FunctionalObjectManager.h"
#include "world/furniture/FurnitureManager.h"
#include "world/furniture/FurnitureObject.h"
#include "world/house/House.h"
#include "world/house/special/grounds/Garden.h"
#include "world/house/special/grounds/Orchard.h"
#include "world/services/RewardStream.h"

static constexpr double kfAutosaveTime = 7;

void GameSaving::InitialiseSaving()
{
	m_bDisableSaving = m_bSaveAllRoomMoney = false;
	m_SaveTimer = m_iSaveAllRubbishFlags = m_iSaveAllFurnitureTS = 0;
}

// ---- When

void GameSaving::UpdateSaveToServer(double fSeconds)
{
	// Takes the debug speed-up out again, so that both timers count real seconds: at a multiplier
	// of 4, a step of 0.2 counts as 0.05.
	fSeconds /= DebugSettings::Instance()->m_fTimeMultiplier;
	// Capped for each frame, so that one long pause can't use up the timeout of a save in flight.
	// The autosave timer below has no cap and may well come due after such a pause.
	m_SaveGameTimer += std::min(fSeconds, GameMain::kfLongestFrame);
	m_SaveTimer += fSeconds;
	// While rewards are unpaid the timer runs on past its limit, so the save comes with the first
	// update after they are paid.
	if (m_SaveTimer <= kfAutosaveTime || RewardStream::IsAnyUnpaid())
		return;
	// Must come before SaveGame, which sets the timer far above the limit to make the next update
	// try again. Reset afterwards, that request would be lost.
	m_SaveTimer = 0;
	if (m_bDisableSaving)
		return GameDataManager::Instance()->WriteDeed();
	if (DebugSettings::Instance()->m_bDisableSaving)
		SaveGame(); // as soon as the switch is off again
	else
		PerformSave({.bWhileVisiting = true}); // what the player has earned there, and no more
}

void GameSaving::SaveAndUploadData()
{
	PerformSave({.bWhileVisiting = true});
	ServerManager::Instance()->Tick(1);
}

void GameSaving::SaveForNextSignIn()
{
	if (!ServerManager::Instance()->loggedIn())
		return;
	// From here on IsSaveInFlight says no, so the PerformSave below isn't held back by a save
	// whose answer won't be waited for.
	GameConfig::USE_LOCAL_SAVING = true;
	// The stores have already handed out these changes and won't do so again, so the unanswered
	// save is written first and the newer changes after it.
	if (const auto pUnanswered = std::exchange(m_StoredSaveObject, nullptr))
		GameDataManager::Instance()->UpdateSaveData(std::move(*pUnanswered), true);
	PerformSave({.bWhileVisiting = true});
}

void GameSaving::SaveBeforeLeaving(std::function<void()> leave)
{
	if (IsSaveInFlight()) {
		// SaveGameComplete calls this function again, which then finds nothing in flight, makes
		// the last save and leaves.
		m_OnSaved = Bind(&m_Game, &GameSaving::SaveBeforeLeaving, std::move(leave));
		return;
	}
	// Not in the tutorial: it goes on from its last checkpoint, and so must the house.
	PerformSave({.bWhileVisiting = true});
	// Runs whether or not there was anything to save, and doesn't wait for the answer to the save
	// just sent.
	leave();
}

bool GameSaving::CanSave(const SaveOptions& options) const
{
	// The garden is required because GatherHouse uses it without asking; the orchard may be
	// missing.
	return (options.bEvenIfDisabled || !m_bDisableSaving) &&
		   (options.bWhileVisiting || !QMR::m_bVisitingMode) && m_Game.m_bGameLoaded &&
		   PlayerStats::Instance()->IsServerDataObjectReady() && m_Game.GetHouse()->GetGarden() &&
		   !DebugSettings::Instance()->m_bDisableSaving;
}

void GameSaving::PerformSave(const SaveOptions& options)
{
	if (IsSaveInFlight())
		return CheckSaveTimeOut();
	if (!CanSave(options))
		return GameDataManager::Instance()->WriteDeed();

	// What was done for these rewards is saved now, so they count now: the game may never run again.
	RewardStream::FlushAll();
	CollectableManager::Instance()->PayAll();
	Value save = GatherChanges();
	// After the gathering, so that sold pieces are still there while the furniture's changes are
	// read.
	FurnitureManager::Instance()->DeleteSoldFurniture();
	if (!save.empty()) {
		PlayerStats::Instance()->StoreServerDataObject();
		// Copied before the save is moved away. The copy serves the timeout log and
		// SaveForNextSignIn; with local saving no answer is awaited, so none is kept.
		m_StoredSaveObject = GameConfig::USE_LOCAL_SAVING ? nullptr : std::make_shared<Value>(save);
		m_SaveGameTimer = 0;
		m_saveRequestID =
			GameDataManager::Instance()->UpdateSaveData(std::move(save), options.bWhileVisiting);
	}
	GameDataManager::Instance()->WriteDeed();
}

// ---- The save in flight

bool GameSaving::IsSaveInFlight() const
{
	return m_saveRequestID != kiNoRequest && !GameConfig::USE_LOCAL_SAVING;
}

void GameSaving::SaveGameComplete(int iRequest)
{
	// A late answer to some other save must not end the wait for the present one.
	if (iRequest != m_saveRequestID)
		return;
	// Taken out first, since ForgetSaveInFlight clears it, and called last, since
	// SaveBeforeLeaving would otherwise find the save still in flight and wait again.
	std::function<void()> onSaved = m_OnSaved;
	ForgetSaveInFlight();
	if (onSaved)
		onSaved();
}

void GameSaving::ForgetSaveInFlight()
{
	m_saveRequestID = kiNoRequest;
	m_StoredSaveObject = nullptr;
	m_OnSaved = nullptr;
}

void GameSaving::CheckSaveTimeOut()
{
	// A timeout of 0 or less switches the check off. The flag is exchanged last, so it is set only
	// once the time has really run out, and later calls stop here.
	if (GameConfig::SAVE_TIMEOUT <= 0 || m_SaveGameTimer <= GameConfig::SAVE_TIMEOUT ||
		std::exchange(m_saveErrorLogged, true))
		return;
	// Invalid UTF-8 is replaced, as dump would otherwise throw on it.
	std::string sSave = m_StoredSaveObject->dump(-1, ' ', false, Value::error_handler_t::replace);
	for (const std::string& sText : {std::string("Save Error: Timeout"), sSave})
		ServerManager::Instance()->AddGSLog("save_error", sText, {.bWithVersion = true});
	m_Game.BeginSaveFailureDialog();
}

// ---- What

// A save has no key for what has not changed.
static void Put(Value& save, const char* sKey, Value changes)
{
	if (!changes.empty())
		save[sKey] = std::move(changes);
}

// Every store hands out each change once, so what is gathered must be sent.
Value GameSaving::GatherChanges()
{
	PlayerStats* pPlayer = PlayerStats::Instance();
	Value save = Value::object();
	if (QMR::m_bVisitingMode) {
		Put(save, "PlayerStats", pPlayer->GetAsServerDataObjectVisitingMode());
		Put(save, "Inventory", Inventory::Instance()->GetItemArray());
		Put(save, "QuestProgress", m_Game.GetQuestManager()->TakeDoneByVisit());
	} else {
		Put(save, "PlayerStats", pPlayer->GetAsServerDataObject());
		GatherHouse(save);
	}
	Put(save, "PremiumPurchases_v3", pPlayer->GetPremiumPurchasesAsArray());
	Put(save, "PremiumRewards_v1", pPlayer->GetPremiumRewardsAsArray());
	return save;
}

// What a save says of the whole house in one word goes into every record, also where it isn't true: into a
// room that nobody has built yet, a piece that no collector took from. Those have to say so themselves.
static void ContradictInOwnRecords(const House& house, int32_t iRubbish, int32_t iFurnitureTS)
{
	auto HasCountdown = [](const FurnitureObject& piece) {
		return piece.m_Settings.IsPremium() || piece.GetCategory() == "Fireplaces";
	};
	for (Room* pRoom : house.GetRooms()) {
		if (iRubbish && pRoom->CanSpawnRubbish())
			pRoom->StoreSavedValue("DustNumber", iRubbish);
		// A piece with a countdown of its own and a different timestamp is marked dirty, so that
		// its own record goes along with the common time.
		for (FurnitureObject* pPiece : pRoom->GetFurniture())
			if (iFurnitureTS && HasCountdown(*pPiece) && pPiece->GetTimeStamp() != iFurnitureTS)
				pPiece->SetDirty();
	}
}

void GameSaving::GatherHouse(Value& save)
{
	House* pHouse = m_Game.GetHouse();
	// Has to come before the lists are fetched, as pieces marked dirty here are meant for them,
	// and before the house-wide values are reset below.
	ContradictInOwnRecords(*pHouse, m_iSaveAllRubbishFlags, m_iSaveAllFurnitureTS);
	Put(save, "Rooms", pHouse->GetAllRoomsAsServerList());
	Put(save, "FunctionalObjects", FunctionalObjectManager::Instance()->GetServerData());
	Put(save, "NewFurniture", FurnitureManager::Instance()->GetAllNewFurniture());
	Put(save, "UpdatedFurniture", FurnitureManager::Instance()->GetUpdatedFurniture());
	Put(save, "QuestData", m_Game.GetQuestManager()->SaveAllQuestProgress());

	Value plots = Value::array();
	pHouse->GetGarden()->AddPlotsToArray(plots);
	if (Orchard* pOrchard = pHouse->GetOrchard())
		pOrchard->AddPlotsToArray(plots);
	Put(save, "Plots", std::move(plots));

	Put(save, "Inventory", Inventory::Instance()->GetItemArray());
	Put(save, "Unlocks", UnlockManager::Instance()->GetItemArray());
	Put(save, "QuestProgress", m_Game.GetQuestManager()->GetQuestProgressList());

	// Each of these house-wide values is read and reset in one step, so it goes with one save and
	// not with the next.
	if (std::exchange(m_bSaveAllRoomMoney, false))
		save["ResetBanks"] = true;
	if (int32_t iRubbish = std::exchange(m_iSaveAllRubbishFlags, 0))
		save["SetRubbish"] = iRubbish;
	if (int32_t iTime = std::exchange(m_iSaveAllFurnitureTS, 0))
		save["AllFurnitureTimestamp"] = iTime;
}

void GameSaving::SaveAllRoomMoney() { m_bSaveAllRoomMoney = true; }

void GameSaving::SaveAllRubbishFlags(int iPiecesPerRoom)
{
	// Even 0 pieces must be sent: it becomes 1, while a plain 0 would be taken for "nothing to
	// say" when the save is gathered. 3 pieces become 4.
	m_iSaveAllRubbishFlags = iPiecesPerRoom + 1; // as a room's record has it, where 0 is "not known"
}

void GameSaving::SaveAllFurnitureTS()
{
	m_iSaveAllFurnitureTS = PlayerStats::Instance()->GetEstimatedServerTime();
}

// ---- First records

static void Send(int iCode, Value parameter, const std::string& sWhat)
{
	ServerManager::Parameters parameters;
	parameters.push_back(std::move(parameter));
	// The text is captured by value because the answer may come after this function has returned.
	ServerManager::Instance()->AddRequest(iCode, std::move(parameters), [sWhat](int iResult) {
		ServerManager::Instance()->ShowResult(sWhat, iResult);
	});
}

void GameSaving::SavePlayerDataToServer(bool bSend)
{
	if (!bSend || DebugSettings::Instance()->m_bDisableSaving)
		return;
	PlayerStats* pPlayer = PlayerStats::Instance();
	Value record = pPlayer->GetAsServerDataObject();
	if (record.empty())
		return;
	pPlayer->StoreServerDataObject();
	record["LastSession"] = static_cast<int64_t>(Clock::Now());
	record["PremiumCurrency"] = 0; // the first jewels come as a change of their own
	Send(ServerManager::kiRequestCreatePlayerData, std::move(record), "Set Player Data");
	pPlayer->SetupInitialPremiumCurrency();
}

void GameSaving::SaveHouseRoomsToServer()
{
	Send(ServerManager::kiRequestAddAllRooms, m_Game.GetHouse()->GetAllRoomsAsServerList(), "Add all rooms");
}

void GameSaving::SaveGardenToServer()
{
	// Uses the same request as the whole house, with the garden's list alone.
	Send(ServerManager::kiRequestAddAllRooms, m_Game.GetHouse()->GetGardenAsServerList(), "Add all rooms");
}
