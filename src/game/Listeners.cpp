/*
 * Connects the player's data to the rest of the game, so that the data can raise signals without
 * knowing who acts on them. Signals get listeners, which return nothing; the PlayerQuestions are
 * single functions that hand back an answer. ListenToData sets up all of it in four groups, plus
 * the quest tables, and does so once.
 */
#include "game/Listeners.h"

#include "data/config/GameConfig.h"
#include "data/player/PlayerSignals.h"
#include "data/player/PlayerStats.h"
#include "data/tables/GameStats.h"
#include "game/play/GameMain.h"
#include "game/play/InPlay.h"
#include "goals/achievements/AchievementManager.h"
#include "goals/grocer/ChallengeManager.h"
#include "goals/minigames/caves/CrystalCaves.h"
#include "goals/quest/QuestManager.h"
#include "goals/tutorial/Tutorial.h"
#include "online/analytics/AnalyticsManager.h"
#include "online/facebookUtil/FacebookAppRequests.h"
#include "online/server/JewelTransactionManager.h"
#include "online/server/PlayerReports.h"
#include "screens/ghost/Refusals.h"
#include "screens/hud/HudManager.h"
#include "screens/menu/PopupManager.h"
#include "screens/menu/jewels/PremiumWaiting.h"
#include "world/collectable/CollectableManager.h"
#include "world/furniture/FurnitureManager.h"
#include "world/house/House.h"
#include "world/object/RubbishManager.h"

using Player = PlayerSignals;

// Whoever exists once is looked up when the signal comes: many are made anew with every house.
template <class Once, class Side, class... Args> static auto Tell(void (Side::*pOperation)(Args...))
{
	// Captures just the method pointer and calls Instance() at each signal, since a manager
	// captured here could be gone by then. Side is deduced apart from Once, so a method that Once
	// inherits from a base class fits too. The arguments come from the method, so they must suit
	// the signal.
	return [=](Args... args) { (Once::Instance()->*pOperation)(args...); };
}

static void ListenToPurse()
{
	Player::CoinsChanged.Listen(Tell<HudManager>(&HudManager::SetHudCoins));
	Player::JewelsChanged.Listen(Tell<HudManager>(&HudManager::SetHudJewels));
	Player::CoinsMissing.Listen(Refusals::CoinsMissing);
	Player::JewelsMissing.Listen(Refusals::JewelsMissing);
	Player::FortuneSpent.Listen(PlayerReports::FortuneSpent);
	Player::CoinsUsed.Listen(PlayerReports::CoinsUsed);
	// Answers 0 while no house is loaded, so the question may be asked at any time.
	PlayerQuestions::HouseValue = [] { return LoadedHouse() ? TheHouse().GetHouseValue() : 0; };

	Player::JewelsQueued.Listen(Tell<JewelTransactionManager>(&JewelTransactionManager::AddTransaction));
	Player::JewelChangeWaits.Listen([] { RunMenu<PremiumWaiting>(); });
	Player::JewelChangesSettled.Listen(PremiumWaiting::EndWait);
	Player::JewelChangeFailed.Listen(Tell<GameMain>(&GameMain::BeginSaveFailureDialog));
	PlayerQuestions::SendJewelChange = PlayerReports::SendJewelChange;
}

static void ListenToEnergyAndLevel()
{
	Player::EnergyChanged.Listen(Tell<HudManager>(&HudManager::SetHudEnergy));
	Player::EnergyMissing.Listen(Refusals::EnergyMissing);
	PlayerQuestions::IsTutorialRunning = [] { return Tutorial::Instance()->Running(); };

	Player::LevelChanged.Listen(Tell<HudManager>(&HudManager::SetHudLevel));
	Player::LevelGained.Listen(Tell<GameMain>(&GameMain::RequestLevelUp));
	// A lambda, since ReportAction needs a constant that the signal doesn't carry; Tell passes on
	// only the signal's own arguments.
	Player::LevelGained.Listen(
		[] { AchievementManager::Instance()->ReportAction(AchievementManager::ACTION_LEVEL_UP); });
	PlayerQuestions::IsCelebrationDue = [] {
		return PopupManager::Instance()->IsRequested(PopupManager::POPUP_TYPE_LEVEL_UP);
	};
}

static void ListenToRecord()
{
	Player::SaveWanted.Listen(SaveGame);
	Player::SaveWantedNow.Listen(PerformSave);
	Player::RecordRead.Listen(Tell<ChallengeManager>(&ChallengeManager::ReadOrderTimes));
	// This writer and the quests' below get the record by reference, so both work on the same one.
	Player::RecordWritten.Listen(
		[](Value& record) { ChallengeManager::Instance()->WriteOrderTimes(record); });
	Player::RecordWritten.Listen([](Value& record) { Quests().GetServerData(record); });

	Player::SignedIn.Listen(Tell<FurnitureManager>(&FurnitureManager::ForgetSales));
	Player::AccountChanged.Listen(CollectableManager::Destroy);
	Player::AccountChanged.Listen(Tell<CrystalCaves>(&CrystalCaves::LockAllRooms));
	// The tutorial's state is read when a house has loaded. If the tutorial ends later, this
	// listener enables the rubbish only with the next HouseLoaded.
	Player::HouseLoaded.Listen([] {
		if (PlayerStats::Instance()->m_iTutorialState >= Tutorial::kiTutorialStateFinished)
			RubbishManager::Instance()->Enable();
	});
	Player::HouseLoaded.Listen(Tell<HudManager>(&HudManager::SetupStats));

	Player::ClockFoundWrong.Listen(PlayerReports::ClockFoundWrong);
	Player::GiftTimeRefused.Listen(PlayerReports::GiftTimeRefused);
}

static void NotifyNeighbour()
{
	// The showcase neighbour gets no notifications; any other gets both, the second with 0 as its
	// argument.
	if (GameMain::Instance()->neighbourVisitID() == GameConfig::SHOWCASE_NEIGHBOUR_ID)
		return;
	FacebookAppRequests* pRequests = FacebookAppRequests::Instance();
	pRequests->SendNotification(FacebookAppRequests::kiNotificatoinHouseVisit);
	pRequests->SendNotification(FacebookAppRequests::kiNotificationHouseVisitCount, 0);
}

static void ListenToHouse()
{
	// Rent can fall due with no house loaded; then nothing is deposited here.
	Player::RentDue.Listen([](double fSeconds, bool bHouseSitter) {
		if (House* pHouse = LoadedHouse())
			pHouse->DepositAllBanks(fSeconds, bHouseSitter);
	});

	Player::VisitEnergyMissing.Listen(Refusals::VisitEnergyMissing);
	Player::VisitEnergyChanged.Listen(PlayerReports::SaveVisitEnergy);
	// The signal brings what is left and the last use, but not whose house it is, so the
	// neighbour's id is looked up as it arrives.
	Player::VisitEnergyChanged.Listen([](int32_t iLeft, double fLastUse) {
		HudManager::Instance()->GetFriendsBar()->UpdateInteractions(GameMain::Instance()->neighbourVisitID(),
																	iLeft, fLastUse);
	});
	// Three separate listeners: when NotifyNeighbour returns early for the showcase house, the
	// event is still tracked and the menu still opens.
	Player::VisitEnergyUsedUp.Listen(NotifyNeighbour);
	Player::VisitEnergyUsedUp.Listen(
		[] { AnalyticsManager::Instance()->TrackEvent("Cleaned Friends House"); });
	Player::VisitEnergyUsedUp.Listen([] { RunMenu("Share Neighbour"); });
}

void ListenToData()
{
	static bool s_bListening = false;
	// exchange sets the flag and returns its old value, so the first call goes on and later ones
	// leave. A second round would double the listeners, and one LevelGained would then request two
	// level-ups.
	if (std::exchange(s_bListening, true))
		return;
	ListenToPurse();
	ListenToEnergyAndLevel();
	ListenToRecord();
	ListenToHouse();
	// Quests() is called when the tables have been read, not when the listener is set up.
	GameStats::QuestTablesRead.Listen([](const Xml& quests, const Xml& pages, const Xml& tasks) {
		Quests().StoreXML(quests, pages, tasks);
	});
}
