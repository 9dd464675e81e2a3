/*
 * Checks what is on offer in the hall: the rent collector, the cleaning robot, the sitter, the
 * radio, the ghost's notices and the mystery box. Each test starts at home with no coins and no
 * litter, so that sums and counts can be compared exactly. Several tests cut a service short by a
 * visit or a restart, move the clock, or write values that no regular hire would leave, and then
 * check that nothing is paid twice and that odd records count as no service.
 */
#include "data/config/GameConfig.h"
#include "data/player/PlayerStats.h"
#include "data/player/inventory/Inventory.h"
#include "engine/audio/HouseMusic.h"
#include "engine/audio/SoundManager.h"
#include "game/play/GameMain.h"
#include "goals/mementoes/MementoManager.h"
#include "goals/minigames/hall/Radio.h"
#include "platform/device/Mixer.h"
#include "screens/ghost/Ghost.h"
#include "screens/menu/PopupManager.h"
#include "tests/RunningGame.h"
#include "world/character/Character.h"
#include "world/family/FamilyManager.h"
#include "world/functionalObject/FunctionalObjectManager.h"
#include "world/functionalObject/collectors/HallCollector.h"
#include "world/house/House.h"
#include "world/house/special/indoors/Hall.h"
#include "world/object/RubbishManager.h"
#include "world/services/HouseCleaner.h"

namespace {
class HallServices : public InstalledGame
{
protected:
	void SetUp() override
	{
		Play("run parts/at_home.play\ngoto hall\ncoins 0");
		RubbishManager::Instance()->CollectAllRubbish();
	}

	static Hall& TheHall() { return *TheHouse().GetEntranceHall(); }
	static HallCollector& Machine()
	{
		// Looked up anew at each call, so a test can go on using it after a restart or a visit
		// without holding on to an object from before.
		return static_cast<HallCollector&>(*FunctionalObjectManager::Instance()->GetFunctionalObject(
			FunctionalObjectManager::kiFunctionalObjectRentCollector));
	}
	void VisitAndReturn()
	{
		// Waits for the reloading first, or the playing state of the house being left would pass
		// for the new one. The pickups must be gone too, since coins still lying about aren't
		// counted yet.
		for (std::string sGo : {"visit uid_Harold", "go_home"})
			Play(sGo + "\nwait until state reloading\nwait until state playing\nwait until pickups 0");
	}
};

TEST_F(HallServices, APayOutThatIsCutShortIsPaidWholeAndOnce)
{
	Machine().Activate(2);
	Machine().StartCollection({.iCoins = 80000});
	Play("wait 2");
	VisitAndReturn();
	Play("expect coins 80000\nexpect owner free\ngoto hall");

	Play("rent Ada 10000\ntouch 756 255\nwait 0.5\ntouch \"CONFIRM\"\nwait 0.5");
	// The save falls half a second after the collection is confirmed. The restart must show 80000
	// + 10000 coins and an empty bank, neither losing the rent nor leaving it to be fetched again.
	GameMain::Instance()->SaveAndUploadData();
	Play("wait 1\nexpect owner free");
	RestartToPlay();
	Play("expect coins 90000\nexpect bank Ada 0");
}

// As at the housewarming.
TEST_F(HallServices, TheRadioTakesThePlaceOfTheHousesMusicAndFollowsTheSettings)
{
	// A day back, so that the radio's own waiting time doesn't get in the way.
	PlayerStats::Instance()->m_lastRadioTime = Date(Date().time() - Date::kfDay);
	Play("level 7\ngoto livingroom\ngoto hall\nwait 1");
	Radio& radio = *TheHall().GetRadio();
	radio.Loop();
	EXPECT_FALSE(SoundManager::IsGameAmbiencePlaying());
	Mixer::Instance()->Record();
	const auto loudest = [&](const char* sWait) {
		// Throws away what was recorded earlier, so that only the sound of sWait is measured. The
		// result keeps its sign, and sWait must let some time pass, because the maximum of an
		// empty recording is undefined.
		Mixer::Instance()->TakeRecording();
		Play(sWait);
		return std::ranges::max(Mixer::Instance()->TakeRecording(), {}, [](float f) { return std::abs(f); });
	};
	EXPECT_GT(std::abs(loudest("wait 2")), 0.1);
	// The radio goes by the volume of the effects, so muting those must bring complete silence.
	SoundManager::SetSFXVolume(0);
	Play("goto livingroom\ngoto hall\nwait 1");
	EXPECT_EQ(loudest("wait 2"), 0);
	// A ball that ends meanwhile doesn't bring it back, nor does the radio's end during a ball.
	HouseMusic::GiveWayTo(this);
	HouseMusic::ComeBackAfter(this);
	EXPECT_FALSE(SoundManager::IsGameAmbiencePlaying());
	HouseMusic::GiveWayTo(this);
	// The ball still holds the music back when the radio stops. Only when both have let go may it
	// play again.
	radio.Stop();
	EXPECT_FALSE(SoundManager::IsGameAmbiencePlaying());
	HouseMusic::ComeBackAfter(this);
	EXPECT_TRUE(SoundManager::IsGameAmbiencePlaying());
}

TEST_F(HallServices, HiresRunOutWhileThePlayerIsAwayAndOddRecordsMeanNone)
{
	Machine().Activate(1);
	PlayerStats::Instance()->HireCleaner(0);
	Play("wait 8");
	// With the waits of 8 seconds on either side, 3606 seconds go by before the restart, just over
	// an hour.
	Clock::Step(3590 * 1000);
	PlayerStats::Instance()->HireCleaner(9);
	Play("item 1200000012 9\nwait 8"); // the house sitter's kind
	RestartToPlay();
	EXPECT_EQ(TheHall().GetHouseCleaner(), nullptr);

	Play("goto hall\ntouch 756 255\nwait for \"Your Rent Collector has expired\" 2\nwait 1\ntouch "
		 "\"NO\"\nwait 1");
	EXPECT_EQ(Machine().GetVersion(), 0);
	// 9 is no version of the collector, so it must not pass for an active one.
	Machine().SetState(9);
	EXPECT_FALSE(Machine().IsActive());

	TheHall().AddHouseCleaner(0);
	Play("touch HouseCleaner\nwait for \"Your house cleaner time has expired\" 2\nwait 1\ntouch "
		 "\"YES\"\nwait for \"Quick Cleaner\" 2");
}

TEST_F(HallServices, ANeighboursOddRecordsMeanNoneToo)
{
	const auto now = PlayerStats::Instance()->GetEstimatedServerTime();
	Value items = Value::array(), objects = Value::array();
	// Values far out of range on purpose: 99 for each item, and 9 for the state of each object and
	// of the cleaner.
	for (int32_t iKind : {InventoryItem::kiHouseSitterService, InventoryItem::kiMiningService,
						  InventoryItem::kiGarageServiceIndex, InventoryItem::kiStableHorseSlotIndex})
		items.push_back({{"ItemIndex", iKind}, {"Flags", 99}});
	for (int iType : {FunctionalObjectManager::kiFunctionalObjectXPCollector,
					  FunctionalObjectManager::kiFunctionalObjectRentCollector})
		objects.push_back({{"type", iType}, {"state", 9}, {"timestamp", now}});
	const Value house = {
		{"neighbour_player", Value::array({{{"CleanerState", 9}, {"CleanerTimeStamp", now}}})},
		{"inventory_neighbour", items},
		{"functional_objects", objects}};
	// Patched before the visit, because the neighbour's house is asked for when the visit starts.
	Play("service patch getNeighbourHouseData " + Value{{"houseData", house}}.dump());
	Play("visit uid_Harold\nwait until state reloading\nwait until state playing\nwait 2\ngoto hall\nwait 1");
	// Proves that the patched data has arrived; without it, the missing things below would show
	// nothing.
	ASSERT_EQ(Inventory::Instance()->GetNumNeighbourItem(InventoryItem::kiMiningService), 99);
	EXPECT_EQ(TheHall().GetHouseCleaner(), nullptr);
	EXPECT_FALSE(Machine().IsActive());
	Play(R"(open garden orchard garage stables
		goto garage
		expect no thing Car
		goto stables
		hatch
		open caves
		goto caves
		wait 1
		expect no thing MiningMachine)");
}

TEST_F(HallServices, TheRobotPaysByThePieceAndNothingForAHouseCleanedMeanwhile)
{
	TheHall().AddHouseCleaner(600);
	Play("litter hall 1\nlitter livingroom 6");
	TheHall().GetHouseCleaner()->StartCleanHouse();
	// Seven pieces at 5 coins each make 35.
	Play("wait until owner free\nwait until pickups 0\nexpect coins 35\nexpect rubbish livingroom 0\nlitter "
		 "livingroom 1");

	TheHall().GetHouseCleaner()->StartCleanHouse();
	// The litter vanishes after the robot has set out. It must say so, let the player go and leave
	// the coins at 35.
	RubbishManager::Instance()->CollectAllRubbish();
	Play("wait for \"already sparkling clean\"\nwait 1\ntouch \"OK\"\nwait 1\ndoor livingroom\nexpect room "
		 "livingroom\nexpect coins 35");
}

TEST_F(HallServices, TheSitterGathersRentAndCleansInOneErrand)
{
	Machine().Activate(2);
	FunctionalObjectManager::AddSitterService(0);
	// The sitter takes over the collector's work, so hiring one switches the machine off.
	EXPECT_FALSE(Machine().IsActive());
	Play("rent Ada 700\nlitter livingroom 3\nwait 1");
	const Vec2F vSitter =
		FamilyManager::Instance()->GetPersonByID(ServiceStaff::NPC_BELLBOY)->GetCharacter()->GetPosition();
	// The sitter's x is turned from the hall's coordinates into the stage's, and the tap goes 60
	// above the standing point to hit the body.
	Play("touch " + std::to_string(int(TheHall().localToGlobal(vSitter.x, 0).x)) + " " +
		 std::to_string(int(vSitter.y - 60)));
	// The dialog offers 700 of rent, but the bank is set to 200 after the confirmation. The errand
	// pays what it finds on the way, 200 + 30 for the litter, which makes 230.
	Play(R"(wait 0.5
		picture sitter_dialog
		expect "This service will end in 6 days"
		expect "700 coins to collect from 1 guests."
		expect "15 experience and 30 coins to collect from cleaning the house."
		touch "CONFIRM"
		expect owner held
		rent Ada 200 # as if some had been fetched by hand meanwhile
		wait until owner free
		wait until pickups 0
		expect coins 230
		expect bank Ada 0
		expect rubbish livingroom 0)");
}

TEST_F(HallServices, TheGhostSaysOneThingAtEachEntryAndTheCabinetOpens)
{
	Play("relative father Tom\nopen Tom\nlevel 10\ntips_seen 10 11 25 26\nwait 8");
	RestartToPlay();
	Play("wait 2");
	// Everybody but the owner falls ill, and a second home is nearly gone as well. Still only one
	// notice may come at each entry, and by the third entry there is nothing left to say.
	for (Person* pPerson : FamilyManager::Instance()->GetAllPeople())
		if (!pPerson->GetIsHouseOwner())
			pPerson->GetCharacter()->SetIsIll(true);
	GameConfig::SecondHomes[0]["numleft"] = 1;
	Play("level_ups full");
	for (const std::string sText : {"Tom Smith is not feeling well", "'Gull Cottage' second home has almost"})
		Play("goto hall\nwait for \"" + sText + "\" 3\nwait 1.5\ntouch \"OK\"\nwait 1.5\ngoto livingroom");
	Play("goto hall\nwait 2\nexpect play free");

	ASSERT_FALSE(MementoManager::Instance()->GetMementoList().empty());
	// Cleared so that no litter lies in the way of the tap on the cabinet.
	RubbishManager::Instance()->CollectAllRubbish();
	Play("touch 810 150\nwait 1\nexpect thing CloseButton");
}

TEST_F(HallServices, APartyEndsTheRadiosPlayAndAVisitEndsTheParty)
{
	Play("level 7\ngoto livingroom");
	// Both dates lie 30 days ahead, as after a clock that was set back. Entering the hall must
	// pull them in, or the radio and the gift would be out of reach for a month.
	const Date ahead(Clock::Now() + 30 * Date::kfDay);
	PlayerStats::Instance()->m_lastRadioTime = PlayerStats::Instance()->m_GiftCountdownDate = ahead;
	Play("goto hall");
	EXPECT_LE(PlayerStats::Instance()->m_GiftCountdownDate, Date());
	// An hour later the radio answers again, which shows that its date was pulled in too.
	Clock::SetNow(Clock::Now() + Date::kfHour + 1);
	Play("touch Radio");
	for (int iHit = 0; iHit < 3; ++iHit)
		Play("needle red\ntouch 600 500");
	ASSERT_EQ(TheHall().GetRadio()->GetState(), Radio::STATE_PLAYING);

	TheHall().StartParty();
	Play("wait 1\ndoor livingroom\nexpect room livingroom");
	VisitAndReturn();
	EXPECT_EQ(TheHall().GetParty(), nullptr);
	// The party ended with the visit and must not go on holding popups back.
	ShowPopup("Popups are back");
	Play("wait for \"Popups are back\" 5");
}

TEST_F(HallServices, TheMysteryBoxOpensOnItsDayAndTakesItsCardAlong)
{
	auto ComeBack = [this] {
		PlayerStats::Instance()->m_bDogUnlocked = false;
		// Just past seven days, so the box is ready at the next entry. Locking the dog again lets
		// the same steps run twice in one test.
		PlayerStats::Instance()->m_GiftCountdownDate = Date(Clock::Now() - 7 * Date::kfDay - 1);
		Play("goto livingroom\ngoto hall\nwait 0.5\npicture box_ready\ntouch MysteryBox\nwait 1\npicture "
			 "box_opening");
		EXPECT_TRUE(PlayerStats::Instance()->m_bDogUnlocked);
	};
	ComeBack();
	// The first time the player walks out before the card appears. It must not follow into the
	// living room, and the opened box must not be standing there again.
	Play("goto livingroom\nwait 4\nexpect no \"little guy\"\ngoto hall\nexpect no thing MysteryBox");
	ComeBack();
	Play("wait for \"Look at this little guy!\" 5\nwait 1\npicture box_card\ntouch \"OK\"\nexpect no "
		 "\"little guy\"\nexpect play free");
}
} // namespace
