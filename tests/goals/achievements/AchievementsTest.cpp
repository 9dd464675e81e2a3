/*
 * Checks how achievements become ready to unlock, through reported actions, through scans of the
 * house and through catching up after a load, and how their progress is saved. Tests bring an
 * achievement close to its goal, act on it by script or by a direct call, and look it up again by
 * name. The managers are singletons shared with the running game, so both ways act on the same
 * state. The last test covers the popup that an achievement brings up.
 */
#include "tests/RunningGame.h"

#include "data/config/GameConfig.h"
#include "goals/achievements/AchievementDefBase.h"
#include "goals/achievements/AchievementManager.h"
#include "goals/scrapbook/ScrapBook.h"
#include "platform/base/Value.h"
#include "screens/ghost/Ghost.h"
#include "screens/menu/PopupManager.h"
#include "world/functionalObject/FunctionalObject.h"
#include "world/functionalObject/FunctionalObjectManager.h"

class Achievements : public InstalledGame
{
protected:
	using A = AchievementManager;
	using Def = AchievementDefBase;

	void SetUp() override { Play("run parts/at_home.play\nachievements on"); }

	// Finds a definition by its type without the common prefix. It throws for an unknown name, so
	// a misspelt one fails with that name in the message.
	static Def& Named(const std::string& sName)
	{
		for (int i = 0; i < A::Instance()->GetAchievementCount(); ++i)
			if (Def* pDef = A::Instance()->GetAchievementDef(i); pDef->GetType() == "AchievementDef" + sName)
				return *pDef;
		throw std::runtime_error("no achievement " + sName);
	}
	static void Restore(const std::string& sName, int iState, int iProgress)
	{
		// The entry of an unknown type comes first on purpose: it must be passed over without
		// losing the one behind it.
		A::Instance()->InitFromServerData(
			Value::array({{{"type", "Unknown"}},
						  {{"type", "AchievementDef" + sName}, {"state", iState}, {"progress", iProgress}}}));
	}
};

TEST_F(Achievements, TheLastStepCountsAndOneThatOnlyLooksLikeItDoesNot)
{
	const struct
	{
		const char* pName;
		// A plain count for some achievements and a set of bits for others. GreenFingers starts at
		// (1 << 23) - 2, which has bits 1 to 22 set and lacks only bit 0, the one that crop 0
		// fills. SharingSoul's 0b11101 lacks bit 1.
		int iProgress;
		uint32_t uiAction;
		// The first report resembles the second but must leave the achievement locked. The second
		// must complete it from the same starting progress.
		const char *pInVain, *pCounts;
	} kaCases[] = {
		{"HangTen", 9, A::ACTION_ROOM_ALTERED, R"({"description": "flooring"})",
		 R"({"description": "wallpaper"})"},
		{"InteriorDesigner", 49, A::ACTION_ROOM_ALTERED, "null", R"({"description": "Paintings"})"},
		{"GenerousSoul", 0, A::ACTION_SHARED, R"({"shareType": "camera"})", R"({"shareType": "avatar"})"},
		{"SharingSoul", 0b11101, A::ACTION_SHARED, R"({"shareType": "levelUp"})",
		 R"({"shareType": "camera"})"},
		{"DancingShoes", 0b011, A::ACTION_DANCED, R"({"danceObject": "Kettle"})",
		 R"({"danceObject": "Fireplace"})"},
		{"GreenFingers", (1 << 23) - 2, A::ACTION_CROP_GROWN, R"({"cropID": 32})", R"({"cropID": 0})"},
		{"KeenHomebuilder", 6, A::ACTION_LOGGED_IN, R"({"consecutiveDays": 1})", R"({"consecutiveDays": 7})"},
		{"HighRoller", 480, A::ACTION_STAT_CHANGED,
		 R"({"statType": "coins", "source": "rent", "amountChanged": 40})",
		 R"({"statType": "coins", "source": "spinner", "amountChanged": 50})"},
		{"ShiningBright", 0, A::ACTION_STAT_CHANGED,
		 R"({"statType": "jewels", "source": "spinner", "amountChanged": -1})",
		 R"({"statType": "jewels", "source": "spinner", "amountChanged": 1})"},
		{"PremiumPlayer", 49, A::ACTION_FURNITURE_INTERACTION, R"({"description": "Beds", "premiumCost": 5})",
		 R"({"description": "Clocks", "premiumCost": 5})"},
	};
	for (const auto& c : kaCases) {
		SCOPED_TRACE(c.pName);
		Restore(c.pName, 3, c.iProgress); // no such state: it reads as locked
		A::Instance()->ReportAction(c.uiAction, Value::parse(c.pInVain));
		EXPECT_EQ(Named(c.pName).GetState(), Def::STATE_LOCKED);
		A::Instance()->ReportAction(c.uiAction, Value::parse(c.pCounts));
		EXPECT_EQ(Named(c.pName).GetState(), Def::STATE_READY_TO_UNLOCK);
	}

	// Four of five bits are set, so the progress reads 4 / 5 = 0.8. The first upgrade of the
	// player must leave it there, and the second fills bit 0.
	Restore("FutureHome", Def::STATE_LOCKED, 0b11110);
	FunctionalObject* pTV = FunctionalObjectManager::Instance()->GetFunctionalObjectFromID("DVDPlayer");
	pTV->Upgrade(1);
	EXPECT_EQ(Named("FutureHome").progressPercentage(), 0.8);
	pTV->Upgrade(2);
	EXPECT_EQ(Named("FutureHome").GetState(), Def::STATE_READY_TO_UNLOCK);

	// Tom is the father and Sue the grandmother, which is not enough. Eve, as Sue's mother, adds
	// the great-grandmother that completes it.
	Play("relative father Tom\nrelative mother Sue of Tom");
	A::Instance()->ReportAction(A::ACTION_ADDED_PERSON);
	EXPECT_EQ(Named("GreatAndGrand").GetState(), Def::STATE_LOCKED);
	Play("relative mother Eve of Sue");
	A::Instance()->ReportAction(A::ACTION_ADDED_PERSON);
	EXPECT_EQ(Named("GreatAndGrand").GetState(), Def::STATE_READY_TO_UNLOCK);
	// The first person of the house and three relatives make four.
	EXPECT_EQ(Named("TenPeople").progress, 4u);
}

TEST_F(Achievements, WhatTheHouseShowsIsReadFromIt)
{
	const auto isReady = [](const char* pName) {
		return Named(pName).GetState() == Def::STATE_READY_TO_UNLOCK;
	};
	// Calls Update directly, so that the house is scanned at this very point of the test and not
	// whenever the script's time brings it about.
	const auto scan = [] { A::Instance()->Update(5); };
	// Nine sisters and Ada make the ten people that are expected after the load below.
	const std::vector<std::string> aSisters = {"Bea", "Cat", "Dot", "Eve", "Fay", "Gia", "Hel", "Ivy", "Joy"};
	for (const std::string& sName : aSisters)
		Play("relative sister " + sName + "\nopen " + sName + "\ndecorate " + sName + " 3 2");

	// Each goal is left one step short. Bea's birthday is a day too late for the 19th century, and
	// Ada's alone does not suffice. Four rooms are resized, and Fay's will be the fifth.
	Play("born Ada 1850 1 1\nborn Bea 1900 1 1\nresize Bea 1\nresize Cat 2\nresize Dot 1\nresize Eve 1");
	// Quests 50 to 68 are nineteen. Quest 69 below is the twentieth.
	for (int i = 0; i < 19; ++i)
		Play("quest done " + std::to_string(50 + i));
	scan();
	for (const char* pName : {"19thCenturyCitizen", "ComfortZone", "20Quests"})
		EXPECT_FALSE(isReady(pName)) << pName;
	Play("born Bea 1899 12 31\nresize Fay 1\nquest done 69");
	scan();
	for (const char* pName : {"19thCenturyCitizen", "ComfortZone", "20Quests"})
		EXPECT_TRUE(isReady(pName)) << pName;

	// A load catches up with what was never reported. Ten papered rooms are counted, but it takes more.
	Play("decorate Ada 3 2\nfurnish Ada Paintings 0 3 2\nfurnish Ada Sofas 0 6 5");
	// Bit 1 is missing here and is never reported, so only the catching up in PostLoadInit can
	// fill it.
	Restore("DancingShoes", Def::STATE_LOCKED, 0b101);
	A::Instance()->PostLoadInit();
	EXPECT_TRUE(isReady("TenPeople"));
	EXPECT_TRUE(isReady("DancingShoes")) << "the party's quests are done";
	EXPECT_FALSE(isReady("HangTen"));
	for (auto [pName, uiCount] :
		 {std::pair{"HangTen", 10u}, {"13thFloor", 10u}, {"PatronArts", 1u}, {"InteriorDesigner", 2u}})
		EXPECT_EQ(Named(pName).progress, uiCount) << pName;
	// The eleventh papered room takes HangTen past the ten that were counted but did not suffice.
	Play("relative sister Kay\nopen Kay\ndecorate Kay 3 2");
	A::Instance()->PostLoadInit();
	EXPECT_TRUE(isReady("HangTen"));
}

TEST_F(Achievements, AnUnlockIsSentAgainAlsoWithoutTheJournal)
{
	// Without local saving, the lost update can only reach the service by being sent again, and
	// the retry time of 3 seconds keeps the wait short.
	GameConfig::USE_LOCAL_SAVING = false;
	GameConfig::SAVE_RETRY_TIME = 3;
	Play("service lose CC_Ach_Update\ncoins 50000\nwait for \"One For The Scrapbook!\" 8\n"
		 "wait until saved achievements/type=AchievementDefMoneybags/state 2");
}

TEST_F(Achievements, CleaningAndPlayTimeAreSavedOnlyNowAndThen)
{
	const std::string sSaved = "saved achievements/type=AchievementDefCleanAsAWhistle/progress ";
	const auto clean = [](int iPieces) {
		while (iPieces-- > 0)
			A::Instance()->ReportAction(A::ACTION_CLEANED_DIRT, Value{{"cleanedRubbish", true}});
	};
	// Seven pieces are cleaned but 5 is what gets saved at first. The remaining two follow only
	// after the clock has moved on.
	clean(7);
	Play("wait 6\nexpect " + sSaved + "5");
	// Just one achievement has been saved so far, so the play time is not among them yet.
	Play("expect saved achievements 1");
	// The same 60000 must then show up in Dedication's progress, which is saved along with the
	// last two pieces.
	Clock::Step(60000);
	Play("wait 6\nexpect " + sSaved + "7");
	Play("expect saved achievements/type=AchievementDefDedication/progress >= 60000");
}

TEST_F(Achievements, AScrapbookThatCannotOpenHoldsUpNoOtherPopup)
{
	Play("coins 50000\nwait for \"One For The Scrapbook!\" 8");
	// The ghost's text occupies the screen, so the scrapbook asked for next cannot open.
	Ghost::Instance()->ShowText("In the way");
	ScrapBook::Instance()->ShowForAchievement(0);
	EXPECT_FALSE(ScrapBook::Instance()->Visible());
	// The request is granted only if the scrapbook that failed to open has not kept the popup's
	// place for itself.
	EXPECT_TRUE(PopupManager::Instance()->RequestPopup(PopupManager::POPUP_TYPE_ACHIEVEMENT, {}));
}
