#include "game/QMR.h"
#include "online/facebookUtil/network/SocialNetwork.h"
#include "tests/online/server/Asking.h"

static constexpr const char* ksSave = R"([{"Rooms": [{"RoomID": 1}]}])";

TEST_F(SignedIn, SendsAllAtOnceOrOneForEachDelay)
{
	const auto sentByTick = [&] {
		Forget();
		for (int i = 0; i < 3; ++i)
			Add(kiGetNeighbours, "[]");
		std::vector<size_t> aSent;
		for (int i = 0; i < 5; ++i) {
			Server().Tick(0.25);
			aSent.push_back(Sent("getNeighbours"));
		}
		return aSent;
	};
	EXPECT_THAT(sentByTick(), ElementsAre(3, 3, 3, 3, 3));
	GameConfig::SERVER_CALL_DELAY = 0.5;
	EXPECT_THAT(sentByTick(), ElementsAre(1, 1, 2, 2, 3));
}

TEST_F(SignedIn, RepliesFindTheirRequestsInAnyOrderAndOnlyOnce)
{
	Play("service swap CC_P_Edit\nservice repeat CC_Pet_U");
	const int iPerson = Add(kiRequestEditPerson, R"([{"PersonID": 1}])"),
			  iPets = Add(kiRequestUpdatePets, "[[]]");
	Pass(1);
	EXPECT_THAT(m_aData, ElementsAre(iPets, iPerson));
	EXPECT_FALSE(Server().HasPendingRequests());
}

TEST_F(SignedIn, WhatIsNotRetriedFailsAtAnErrorOrAfterNinetySeconds)
{
	for (const auto& [sRule, iResult] : {std::pair("refuse", kiRequestFailure),
										 {"drop", kiConnectionFailure},
										 {"garble", kiConnectionFailure}})
	{
		SCOPED_TRACE(sRule);
		Play(std::string("service ") + sRule + " getNeighbours");
		Ask(kiGetNeighbours, "[]");
		Pass(89, 0.5);
		EXPECT_EQ(Server().HasPendingRequests(), iResult == kiConnectionFailure);
		Pass(2, 0.5);
		EXPECT_THAT(m_aResults, ElementsAre(iResult));
		EXPECT_THAT(m_aData, IsEmpty());
		EXPECT_EQ(Sent("getNeighbours"), 1u);
	}
}

TEST_F(SignedIn, ASaveGoesAgainUntilItIsAnswered)
{
	ServiceTap::Spoil("refuse saveGameData_3\nlose saveGameData_3 2\ndrop saveGameData_3");
	GameConfig::SAVE_RETRY_TIME = 40;
	const int iSave = Ask(kiRequestSaveGameData, ksSave);
	Pass(39, 0.5);
	EXPECT_EQ(Sent("saveGameData_3"), 1u);
	EXPECT_EQ(Sent("addGSLog"), 0u);
	Play("expect last saveGameData_3/CC_SaveObj/saveLog none");
	Pass(3, 0.5);
	EXPECT_EQ(Sent("saveGameData_3"), 2u);
	EXPECT_EQ(Sent("addGSLog"), 4u);
	Play("expect last saveGameData_3/CC_SaveObj/saveLog true");
	Pass(200, 0.5);
	EXPECT_EQ(Sent("saveGameData_3"), 5u);
	EXPECT_THAT(m_aData, ElementsAre(iSave));
	Play("expect saved room 1\nexpect last addGSLog/description \"V0.1271 - request success _w\"");
}

TEST_F(SignedIn, WithoutARetryTimeASaveWaitsHalfAMinute)
{
	Play("service flag save_retry_time null\nservice drop saveGameData_3 always");
	Ask(kiGetGameFlags, "[]");
	EXPECT_EQ(GameConfig::SAVE_RETRY_TIME, 0);
	Ask(kiRequestSaveGameData, ksSave);
	Pass(29);
	EXPECT_EQ(Sent("saveGameData_3"), 1u);
	Pass(2);
	EXPECT_EQ(Sent("saveGameData_3"), 2u);
}

TEST_F(SignedIn, ALateReplyToTheFirstAskingBringsTheHouseOnce)
{
	int iHouses = 0;
	Server().SetHouseDataLoadedCallback([&](const Value&) { ++iHouses; });
	Play("service delay CC_GHD 1 70000\nservice delay CC_GHD 1 20000");
	Ask(kiRequestGetHouse, R"(["DESKTOP_tester"])");
	Pass(59, 0.5);
	EXPECT_EQ(Sent("CC_GHD"), 1u);
	Pass(13, 0.5);
	EXPECT_EQ(Sent("CC_GHD"), 2u);
	EXPECT_EQ(iHouses, 1);
	Pass(20, 0.5);
	EXPECT_EQ(iHouses, 1);
}

TEST_F(SignedIn, WhileTheServiceIsAwayRequestsWaitAndThenGoOnAsTheSamePlayer)
{
	Play("service down");
	Ask(kiRequestEditPerson, R"([{"PersonID": 1}])");
	Pass(200, 0.5);
	EXPECT_EQ(Sent("*"), 0u);
	// Even the first greeting may be lost.
	Play("service up\nservice lose introduce");
	Pass(11, 0.25);
	EXPECT_THAT(m_aResults, ElementsAre(kiRequestSuccess));
	Play("expect saved person 1");
}

TEST_F(SignedIn, AVisitorWithoutAJournalMayAskLittle)
{
	QMR::m_bVisitingMode = true;
	const int iFirst = Add(kiRequestUpdatePets, "[[]]");
	GameConfig::USE_LOCAL_SAVING = false;
	EXPECT_EQ(Add(kiRequestUpdatePets, "[[]]"), -1);
	EXPECT_EQ(Add(kiRequestSaveGameData, ksSave), iFirst + 1);
	Pass(1);
	QMR::m_bVisitingMode = false;
	EXPECT_EQ(m_aResults.size(), 2u);
}

TEST_F(SignedIn, NobodyHearsOfWhatIsDroppedKilledOrSignedOut)
{
	for (const int iCode : std::initializer_list<int>{kiRequestJewelTransaction, 16, -3})
		Add(iCode, "[]");
	Add(kiGetNeighbours, "[]");
	Server().Tick(0);
	EXPECT_EQ(Sent("*"), 1u);
	Server().KillRequest(kiGetNeighbours);
	EXPECT_FALSE(Server().HasPendingRequests());

	Add(kiGetNeighbours, "[]");
	Server().logOut();
	Pass(1);
	EXPECT_THAT(m_aResults, IsEmpty());
	EXPECT_EQ(Server().GetUserID(), "");
	EXPECT_EQ(Server().GetDatabaseUserID(), -1);
}

TEST_F(SignedIn, WhoeverHearsOfARequestMaySignOutAndAskAnew)
{
	for (const char* sRule : {"service mend", "service drop getNeighbours 2"}) {
		Play(sRule);
		Forget();
		Server().AddRequest(kiGetNeighbours, {}, [this](int) {
			Server().Initialise();
			Add(kiRequestAddLog, R"(["again"])");
		});
		Add(kiGetNeighbours, "[]");
		Pass(92, 0.5);
		EXPECT_THAT(m_aResults, ElementsAre(kiRequestSuccess));
		EXPECT_THAT(m_aData, IsEmpty());
	}
}

TEST_F(SignedIn, LogsSayWhichBuildAndDeviceWhenAsked)
{
	GameConfig::DEVICE_OS_NUMBER = "9";
	SocialNetwork::Instance()->KeepLogin({.sToken = "s3cret"});
	Server().AddGSLog("a", "12");
	Server().AddGSLog("a", "12", {.bAddDay = true, .bWithVersion = true});
	Server().AddGSLog("a", "12", {.bWithVersion = true, .bWithDevice = false});
	Server().AddGSLog("a", "12", {.bWithSystem = true});
	Server().AddGSLog("a", "token s3cret, s3cret");
	Server().AddLog("text", ServerManager::kiLogTypeError, true);
	Pass(1);
	std::vector<std::string> aTexts;
	for (const Value& log : ServiceTap::Sent("addGSLog"))
		aTexts.push_back(TextOf(log, "description") + "/" + TextOf(log, "addDay"));
	EXPECT_THAT(aTexts, ElementsAre("12/0", "V0.1271 - 12 _w/1", "V0.1271 - 12/0", "12 : OS - 9/0",
									"token ***, ***/0"));
	Play("expect last CC_AL/CC_description \"V0.1271 - text\"");
}
