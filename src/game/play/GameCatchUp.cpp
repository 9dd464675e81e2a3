#include "game/play/GameCatchUp.h"

#include "data/config/DebugSettings.h"
#include "data/config/GameConfig.h"
#include "data/player/PlayerStats.h"
#include "data/player/inventory/Inventory.h"
#include "game/QMR.h"
#include "game/play/GameMain.h"
#include "goals/quest/QuestManager.h"
#include "platform/base/Clock.h"
#include "platform/base/Members.h"
#include "screens/hud/HudManager.h"
#include "world/family/FamilyManager.h"
#include "world/functionalObject/FunctionalObjectManager.h"
#include "world/house/House.h"
#include "world/object/RubbishManager.h"
#include "world/pets/PetManager.h"

// In seconds.
static constexpr int64_t kiCatchUpStep = 300, kiLongestAbsence = 24 * 3600;
// Every step is lived through, so a time that is decades off would freeze the loading screen.
static constexpr int64_t kiLongestSitting = 366 * kiLongestAbsence;

bool GameCatchUp::InitPlayerStatsFromServerData(const Value& document)
{
	PlayerStats* pPlayer = PlayerStats::Instance();
	m_Game.AddEarlyLog("Inside Player Stats");
	if (ListOf(document, "player").empty()) {
		m_Game.AddEarlyLog("Player length is 0, Resetting data!");
		pPlayer->ResetData();
		pPlayer->SaveEnergyTime();
		pPlayer->NewGame();
		return false;
	}
	m_Game.AddEarlyLog("Setting up player data");
	m_Game.GetQuestManager()->InitFromServerData(document);
	pPlayer->InitFromServerData(document);
	// Before the house, whose banks may refund jewels: a number that was used before would not count.
	GameConfig::Instance()->SetJewelTransactions(Member(document, "jewel_transactions"));
	return true;
}

// Nobody looks after the showcase house, so its appliances are freshly stocked for every visitor.
static void StockShowcase(Value& objects)
{
	constexpr int kiIdle = 0, kiStocked = 3;
	constexpr struct
	{
		int iItem, iState;
	} kaStock[] = {{4, kiStocked}, {1, kiIdle},	   {0, kiIdle},	  {6, kiStocked},
				   {0, kiStocked}, {4, kiStocked}, {4, kiStocked}};

	for (size_t i = 0; i < std::min(std::size(kaStock), ListOf(objects).size()); ++i)
		if (objects[i].is_object())
			objects[i].update({{"contains_item", kaStock[i].iItem},
							   {"state", kaStock[i].iState},
							   {"timestamp", PlayerStats::Instance()->GetTimeStampAsSeconds()}});
}

bool GameCatchUp::InitFromServerData(const Value& document)
{
	std::span<const Value> players = ListOf(document, "player");
	if (players.empty())
		return true;

	Value objects = Member(document, "functional_objects");
	if (m_Game.IsVisiting(GameConfig::SHOWCASE_NEIGHBOUR_ID))
		StockShowcase(objects);
	bool bCurrentObjectRecords = FunctionalObjectManager::Instance()->InitFromNewServerData(objects);
	if (!bCurrentObjectRecords)
		FunctionalObjectManager::Instance()->InitFromServerData(document);

	RubbishManager::Instance()->InitFromServerData(document);
	FamilyManager::Instance()->EnableFamilyStats();
	ProgressFromLastSession(bCurrentObjectRecords);
	if (Has(document, "quest_data"))
		InitQuestManagerFromData(Member(document, "quest_data"));
	return true;
}

void GameCatchUp::InitQuestManagerFromData(const Value& questData)
{
	if (!DebugSettings::DISABLE_QUESTS)
		m_Game.GetQuestManager()->InitQuestsFromServerData(questData);
}

void GameCatchUp::FollowFamilySize()
{
	if (!QMR::m_bVisitingMode) // or the family is the neighbour's
		PlayerStats::Instance()->FollowFamilySize(FamilyManager::Instance()->GetTotalNumPeople());
}

// Begins a house sitter's account of the time that the player was away. False if nobody stood in.
static bool BeginSittersAccount()
{
	const PlayerStats* pPlayer = PlayerStats::Instance();
	const int32_t iDay = pPlayer->GetDayOfPlay(), iLastDay = pPlayer->m_lastDailyRewardDay;
	if (QMR::m_bVisitingMode || iDay < 0 || iDay <= iLastDay ||
		!Inventory::Instance()->HasItem(InventoryItem::kiHouseSitterService))
		return false;
	FunctionalObjectManager::Instance()->CalcButlerDaysActive(iDay - iLastDay);
	return true;
}

void GameCatchUp::ProgressFromLastSession(bool bCurrentObjectRecords)
{
	PlayerStats* pPlayer = PlayerStats::Instance();
	FollowFamilySize();
	pPlayer->RestoreEnergyTimer();
	pPlayer->ProgressEnergy();
	pPlayer->ProgressTimers();
	m_Game.GetHouse()->ProgressBuilding();

	ProgressRent(bCurrentObjectRecords, BeginSittersAccount());
	m_Game.SaveGame();
}

// The rent depends on the family's needs and those on the appliances' stock, so all three go in step.
void GameCatchUp::ProgressRent(bool bWithObjects, bool bHouseSitter)
{
	PlayerStats* pPlayer = PlayerStats::Instance();
	FunctionalObjectManager* pObjects = FunctionalObjectManager::Instance();
	int64_t iStart = pPlayer->GetBankDepositTime();
	pPlayer->SetStartBankTime(iStart * Date::kfSecond);
	if (iStart == 0)
		return;

	const int64_t iAway = pPlayer->GetTimeStampAsSeconds() - iStart;
	int64_t iAbsence = std::min(iAway, bHouseSitter ? kiLongestSitting : kiLongestAbsence);
	if (bWithObjects)
		pObjects->ProgressTo(iStart, iAway - iAbsence);
	for (; iAbsence > 0; iAbsence -= kiCatchUpStep) {
		double fStep = std::min(iAbsence, kiCatchUpStep);
		FamilyManager::Instance()->Progress(0);
		pPlayer->ProgressBank(fStep, bHouseSitter);
		if (bWithObjects)
			pObjects->ProgressTime(fStep);
	}
	pPlayer->FinishBankCatchUp();
	if (bHouseSitter)
		pObjects->KeepMissedRent();
}

void GameCatchUp::PassTime(double fSeconds)
{
	if (fSeconds > GameMain::kfLongestFrame)
		return PassAbsence(fSeconds);
	PlayerStats::Instance()->Update(fSeconds);
	FunctionalObjectManager::Instance()->Update(fSeconds);
}

// The first frame after the background carries all the time that the player was away. It passes as with the
// game closed: the rent in step with the appliances' stock, and a house sitter accounts for it.
void GameCatchUp::PassAbsence(double fSeconds)
{
	PlayerStats* pPlayer = PlayerStats::Instance();
	FunctionalObjectManager* pObjects = FunctionalObjectManager::Instance();
	pPlayer->UpdateCountdowns(fSeconds);
	const bool bHouseSitter = BeginSittersAccount();
	const double fPeriodBegun = PlayerStats::BANK_DEPOSIT_TIME - pPlayer->m_fBankDepositTimer;
	pPlayer->SetStartBankTime((pPlayer->GetEstimatedServerTime() - fSeconds - fPeriodBegun) * Date::kfSecond);
	for (; fSeconds > 0; fSeconds -= kiCatchUpStep) {
		const double fStep = std::min<double>(fSeconds, kiCatchUpStep);
		pPlayer->UpdateBankTimer(fStep, bHouseSitter);
		pObjects->Update(fStep);
	}
	pPlayer->FinishBankCatchUp();
	if (bHouseSitter)
		pObjects->KeepMissedRent();
}

void GameCatchUp::PostLoadInit()
{
	HudManager::Instance()->SetupFriendsBar();
	FamilyManager::Instance()->PostLoadInit();
	m_Game.GetHouse()->PostLoadInit();
}
