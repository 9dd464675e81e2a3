/*
 * Plays an evening of requests against the service and checks which names go out, what comes back
 * and, where a row says so, what is saved. The game's table of requests and the service's table of
 * events are also held against each other in both directions, so that a name changed on one side
 * shows up. Requests that merely keep records are drawn from those tables and checked in one loop.
 * Several that don't fit the evening have tests of their own, some of them before a player has
 * signed in.
 */
#include <set>

#include "data/config/DebugSettings.h"
#include "online/facebookUtil/network/SocialNetwork.h"
#include "online/server/WireTable.h"
#include "service/events/Events.h"
#include "tests/online/server/Asking.h"

namespace {
// What a request's data callback gets.
enum Hears
{
	Nothing,
	ItsID,
	Reply,
};

// One row of the evening. The last two members have defaults, so a row may end after m_sSent when
// nobody hears anything and nothing more is looked at.
struct Exchange
{
	int m_iCode;
	// The caller's values as a JSON array in text, in the order the request takes them. A list
	// among them gives double brackets: [[1]] is one value, a list that holds 1.
	const char* m_sValues;
	// The event, then its attributes in their order. S, R and W stand for the usual heads.
	const char* m_sSent;
	Hears m_eHears = Nothing;
	// A member of the reply, or else a line of a play that holds afterwards.
	const char* m_sShown = "";
};

// One evening of a player who tries everything, in an order that makes sense to the service.
// The seven residents have the first accounts, so the player is uid_8.
// clang-format off
const Exchange kaEvening[] = {
	{kiRequestCheckForDeviceIDAccount, R"(["DESKTOP_tester"])", "CC_CDIA R CC_DeviceUDID"},
	{kiRequestSignInDUID, R"([{"DeviceUDID": "DESKTOP_tester"}])", "LoginUDIDV2 R Params", Reply},
	{kiGetGameFlags, "[]", "CC_GetGameFlags R version device"},
	{kiSendDeviceID, R"([{"DeviceUDID": "DESKTOP_tester"}])", "sendDeviceDetails CC_UserID CC_params", Reply},
	{kiSaveFacebookSID, R"(["sid"])", "CC_SFS S CC_SID"},
	{kiRequestGetHouse, R"(["DESKTOP_tester"])", "CC_GHD S CC_FacebookID"},
	{kiRequestSetHouseName, R"(["ROSE"])", "setUniqueHouseName S CC_HouseName", Reply, "HouseNameSaved"},
	{kiRequestAddAllRooms, R"([[{"RoomID": 1}, {"RoomID": 2}]])", "CC_AR S CC_ListOfRooms", Nothing, "expect saved room/1/UserID uid_8"},
	{kiRequestAddPerson, R"([{"PersonID": 1}, {"RoomID": 8}, [{"RelationshipID": 1}]])", "CC_AP S CC_PersonRecord CC_RoomRecord CC_NewRelationShipRecords", ItsID, "expect saved room 3"},
	{kiRequestEditPerson, R"([{"PersonID": 1, "Forename": "Ada"}])", "CC_P_Edit S CC_PersonRecord", ItsID, "expect saved person/0/Forename Ada"},
	{kiRequestAddRelationship, R"([{"RelationshipID": 2}])", "CC_R_Add S CC_RelationShipRecord", ItsID, "expect saved relationships 2"},
	{kiRequestEditRelationship, R"([{"RelationshipID": 2, "Type": 1}])", "CC_R_Edit S CC_RelationShipRecord", Nothing, "expect saved relationships/1/Type 1"},
	{kiRequestDeletePeople, "[[1]]", "CC_P_Delete S CC_PersonRecords", ItsID, "expect saved person 0"},
	{kiRequestAddPerson, R"([{"PersonID": 2, "PersonFlags": 1}, null, []])", "CC_AP S CC_PersonRecord CC_RoomRecord CC_NewRelationShipRecords", ItsID, "expect saved person 1"},
	{kiRequestImportFamily, R"([[{"PersonID": 3}, {"PersonID": 4}], [{"RelationshipID": 3}], [{"RoomID": 9}]])", "CC_ImportFamily S CC_PersonRecords CC_NewRelationShipRecords CC_ListOfRooms", ItsID, "expect saved person 3"},
	{kiRequestSaveFurnitureObject, R"([[{"FurnitureID": 5}]])", "CC_AFL S CC_FurnitureRecords", ItsID, "expect saved furniture/0/UserID uid_8"},
	{kiRequestDeleteFurnitureObject, "[5]", "CC_F_Delete S CC_FurnitureID", ItsID, "expect saved furniture 0"},
	{kiRequestUpdatePets, R"([[{"pet_index": 1}]])", "CC_Pet_U S CC_ListOfPets", ItsID, "expect saved pets 1"},
	{kiRequestUpdateAchievements, R"([[{"type": 3}]])", "CC_Ach_Update S CC_ListOfAchievements", ItsID, "expect saved achievements 1"},
	{kiRequestUpdateMemento, R"([[{"id": 7}]])", "CC_MM_U S CC_ListOfItems", ItsID, "expect saved memento 1"},
	{kiRequestDeleteMemento, "[7]", "CC_MM_Del S CC_MementoID", ItsID, "expect saved memento 0"},
	{kiRequestAddFriendID, R"(["1234"])", "CC_FB_A R CC_Record", ItsID, "expect saved friends/0/facebook_id 1234"},

	{kiRequestSaveGameData, R"([{"NewFurniture": [{"FurnitureID": 6}]}])", "saveGameData_3 W CC_SaveObj", ItsID, "expect saved furniture/0/UserID uid_8"},
	{kiRequestSaveGameDataPlayerStats, R"([{"PlayerStats": {"CurrentLevel": 3}}])", "saveGameData_stats attributes saveData", ItsID, "expect saved player/0/CurrentLevel 3"},
	{kiRequestSaveGameDataNewFurniture, R"([{"data": [{"FurnitureID": 8}]}])", "saveGameData_new_furniture attributes saveData", ItsID, "expect saved furniture 2"},
	{kiRequestSaveGameDataUpdatedFurniture, R"([{"data": [{"FurnitureID": 8, "x": 2}]}])", "saveGameData_furniture attributes saveData", ItsID, "expect saved furniture/1/x 2"},
	{kiRequestSaveGameDataRooms, R"([{"data": [{"RoomID": 2, "BankMoney": 9}]}])", "saveGameData_rooms attributes saveData", ItsID, "expect saved room/RoomID=2/BankMoney 9"},
	{kiRequestSaveGameDataFunctionalObj, R"([{"data": [{"type": 1}]}])", "saveGameData_func_obj attributes saveData", ItsID, "expect saved functional_objects 1"},
	{kiRequestSaveGameDataPlots, R"([{"data": [{"PlotIndex": 0}]}])", "saveGameData_plots attributes saveData", ItsID, "expect saved garden 1"},
	{kiRequestSaveGameDataInventory, R"([{"data": [{"ItemIndex": 1, "OwnerID": 0}]}])", "saveGameData_inventory attributes saveData", ItsID, "expect saved inventory 1"},
	{kiRequestSaveGameDataUnlocks, R"([{"data": [{"ItemIndex": 1}]}])", "saveGameData_unlocks attributes saveData", ItsID, "expect saved unlocks 1"},
	{kiRequestSaveGameDataQuests, R"([{"data": [{"QuestID": 1, "QuestPage": 0, "TaskID": 0}]}])", "saveGameData_quests attributes saveData", ItsID, "expect saved quest_data 1"},
	{kiRequestSaveGameDataPremiumReward_v1, R"([{"data": [{"unique_id": 1, "amount": 100}]}])", "saveGameData_premium_reward_v1 attributes saveData", ItsID, "expect saved player/0/PremiumCurrency 100"},
	{kiRequestSaveGameDataPremiumPurchases, R"([{"data": [{"unique_id": 2, "amount": -1}]}])", "saveGameData_premium_purchases attributes saveData", ItsID, "expect saved player/0/PremiumCurrency 99"},
	{kiRequestSaveGameDataPremiumPurchases_v2, R"([{"data": [{"unique_id": 3, "amount": -2}]}])", "saveGameData_premium_purchases_v2 attributes saveData", ItsID, "expect saved player/0/PremiumCurrency 97"},
	{kiRequestSaveGameDataPremiumPurchases_v3, R"([{"data": [{"unique_id": 4, "amount": -3}]}])", "saveGameData_premium_purchases_v4 attributes saveData", ItsID, "expect saved player/0/PremiumCurrency 94"},

	{kiRequestUpdateJewels, R"([94, -4, "Skip"])", "CC_UJ S CC_old_jewels CC_jewel_delta CC_description", Nothing, "expect saved player/0/PremiumCurrency 90"},
	{kiRequestUpdateJewelsWithCallback, R"([90, -91, "Skip"])", "CC_UJ S CC_old_jewels CC_jewel_delta CC_description", Reply, "Error"},
	{kiRequestUpdateGiftID, "[3]", "CC_UGI S CC_GiftID"},
	{kiRequestCheckGift, R"([{"GiftUserID": "DESKTOP_tester", "GiftID": 1}])", "CC_CG S CC_GiftRecord", Reply, "gifts"},
	{kiRequestClaimGift, R"([{"GiftUserID": "DESKTOP_tester", "GiftID": 1}])", "CC_Claim S CC_GiftRecord", Reply, "gift_state"},
	{kiRequestSaveGift, R"([{"GiftUserID": "DESKTOP_tester", "GiftID": 1}])", "ClaimGiftLink S CC_GiftRecord"},
	{kiRequestAcceptGift, R"([{"GiftUserID": "DESKTOP_tester", "GiftID": 2}])", "ClaimGiftLink S CC_GiftRecord", ItsID},
	{kiRequestSocialNetwork, R"(["555", "a token", "friends", {}])", "askSocialNetwork CC_FacebookID accessToken operation details", Reply, "data"},
	{kiRedeemOffer, R"(["WELCOME"])", "redeemOffer S offerCode platformMobile", Reply, "offer"},
	{kiPurchaseSecondHome, "[0]", "purchaseSecondHome S homeIndex", Reply, "homeRecord"},

	{kiConvertNeighbours, R"(["DESKTOP_tester"])", "convertNeighbours R CC_FacebookID", Reply},
	{kiGetNeighbours, "[]", "getNeighbours R", Reply, "neighbours"},
	{kiRequestGetNeighbourStats, R"([["uid_Amara"]])", "CC_NE_G R CC_ListOfNeighbours"},
	{kiRequestGetSocialData, R"(["DESKTOP_tester"])", "CC_GSD R CC_FacebookID", Reply},
	{kiFindPlayer, R"(["TEAPOT COTTAGE"])", "findPlayer S CC_HouseName", Reply, "sparkPlayerId"},
	{kiRequestGetNeighbourHouse, R"(["DESKTOP_tester", "uid_Harold"])", "getNeighbourHouseData S CC_NeighbourID"},
	{kiRequestUpdateNeighbourInteractions, R"([{"UserID1": "uid_8", "UserID2": "uid_Harold", "num_interactions": 4, "interaction_time": 9}])", "CC_U_NI R CC_InteractionRecord"},
	{kiRequestAddNotification, R"([[{"to_UserID": "uid_Harold", "type": 1}]])", "CC_NO_A R CC_ListOfNotifications", ItsID},
	{kiRequestDeleteNotification, R"([[{"NotificationID": "1"}]])", "CC_NO_D R CC_NotificationID"},
	{kiRequestDeleteMessages, R"([[{"messageId": "1"}]])", "deleteMessages R messageList", Reply},
	{kiRequestAddNeighbour, R"([{"UserID1": "DESKTOP_tester", "UserID2": "77", "notificationID": "5"}])", "addFbNeighbour R CC_NeighbourRecord", Reply, "notificationID"},
	{kiAcceptFriendRequest, R"(["1", "1"])", "acceptFriendRequest R friendRequestId messageId", Reply, "friendRequestId"},
	{kiDeclineFriendRequest, R"(["1", "1"])", "declineFriendRequest R friendRequestId messageId"},
	{kiRequestUpdateRequests, R"(["DESKTOP_tester", [{"UserID2": "77", "request_type": 0}]])", "CC_UFR S CC_FacebookID CC_ListOfRequests", Nothing, "expect saved fb_requests 1"},
	{kiPostLeaderboardScore, "[12]", "scoreTelescope R Score", Reply},
	{kiGetLeaderboardSocial, R"(["telescope", 10])", "getLeaderboardSocial R leaderboardShortCode numScores CC_UserID competitionName", Reply, "leaderboardData"},
	{kiRequestDeleteNeighbour, R"(["uid_Harold"])", "deleteFriend R friendId"},

	{kiRequestAddLog, R"(["Hello", 49])", "CC_AL S CC_description"},
	{kiRequestAddGSLog, R"(["level_up", "12", 0, 0])", "addGSLog S logName description addDay logType"},
	{kiRequestLogAd, R"([{"logName": "promo_click"}])", "addAdLog params"},

	{kiRequestSwitchToDeviceID, R"(["DESKTOP_tester", "DESKTOP_tester"])", "CC_SMA R CC_DeviceUDID CC_MobileID"},
	{kiRequestGetPlayerDataQuery, R"(["555"])", "CC_GPDQ R CC_FacebookID", Reply, "player"},
	{kiRequestSwitchToFB, R"(["555", "DESKTOP_tester"])", "CC_SwitchToFacebook R CC_FacebookID CC_DeviceUDID accessToken"},
	{kiRequestSwitchMobileAccount, R"(["555", "DESKTOP_tester"])", "CC_OFA R CC_FacebookID CC_DeviceUDID accessToken"},
	{kiRequestKillMobileAccount, R"(["DESKTOP_tester"])", "CC_OMA R CC_DeviceUDID"},
	{kiRequestSignInFB, R"([{"FacebookID": "555"}])", "LoginFacebookV2 R Params", Reply, "expect saved unique_house_name ROSE"},
	{kiRequestDeleteAllRecords_DEBUG, "[]", "deleteAccount S", Reply, "expect saved player 0"},
};
// clang-format on

// Their replies take another road, or need a table or a loaded house. Other tests have them.
const std::set<int> kaElsewhere = {kiRequestSignInMOB, kiRequestCheckDeviceID,	 kiRequestAuthenticateFB,
								   kiAddPlayer,		   kiRequestDownloadableURL, kiRequestCreatePlayerData};

// Spells a message as kaEvening does, so that one comparison finds a wrong name, a missing one or
// a wrong order. CC_UserID, CC_RequestID and CC_HouseName under setUniqueHouseName give
// "setUniqueHouseName S CC_HouseName".
std::string Names(const std::string& sEvent, const Value& attributes)
{
	std::string sNames = sEvent;
	for (auto member = attributes.begin(); member != attributes.end(); ++member)
		sNames += " " + member.key();
	// A head counts only directly behind the event and its space, at sEvent.size() + 1. CC_UserID
	// followed by CC_params is none of the three, so the row for sendDeviceDetails spells it out.
	// The first pair names its type because the loop can't deduce one from bare braces.
	for (const auto& [sHead, sLetter] : {std::pair("CC_UserID CC_LoginID CC_RequestID", "W"),
										 {"CC_UserID CC_RequestID", "S"},
										 {"CC_RequestID", "R"}})
		if (sNames.find(sHead) == sEvent.size() + 1)
			sNames.replace(sEvent.size() + 1, strlen(sHead), sLetter);
	return sNames;
}

// What the service does with a request; null for one that isn't sent, or that it doesn't know.
const service::Event* EventOf(const WireRow& row)
{
	return row.m_sEvent ? service::FindEvent(row.m_sEvent) : nullptr;
}

// Compares the function with which the service answers. The evening may pass over these requests,
// because WhateverIsKeptComesBackWithTheHouse tries each of them. False if there is no event.
bool OnlyKeepsRecords(const WireRow& row)
{
	const service::Event* pEvent = EventOf(row);
	return pEvent && pEvent->m_pAnswer == service::KeepRecords;
}

// Of the caller's values the one that goes under this name; -1 for none.
int PlaceOf(const WireRow& row, std::string_view sAttribute)
{
	// The names end at the first null or, if the array is full, at its end. The index counts the
	// caller's values without the head, so it fits the array that is given to Ask.
	for (int i = 0; i < std::ssize(row.m_aAttributes) && row.m_aAttributes[i]; ++i)
		if (sAttribute == row.m_aAttributes[i])
			return i;
	return -1;
}

// Both places get the same user, 555, which is also the FacebookID in the rows that switch
// accounts and sign in.
void LogInToSocialNetwork(const std::string& sToken)
{
	SocialNetwork::Instance()->KeepLogin({"555", sToken});
	DebugSettings::Instance()->m_FacebookUserID = "555";
}
} // namespace

// Rows build on what earlier ones left with the service, so none can be moved or dropped without a
// look at those that follow. PremiumCurrency shows it: from 100 it goes by -1, -2, -3 and -4 to
// 99, 97, 94 and 90. The next row asks for -91, one more than there is, and its reply has an
// Error. Deleting all records has to stay last.
TEST_F(SignedIn, TheServiceUnderstandsEveryRequest)
{
	LogInToSocialNetwork("a token");
	Ask(kiRequestAuthenticateFB, "[]");
	std::set<int> aTried = kaElsewhere;
	for (const Exchange& exchange : kaEvening) {
		const std::string sSent = exchange.m_sSent, sEvent = sSent.substr(0, sSent.find(' '));
		SCOPED_TRACE(sEvent);
		aTried.insert(exchange.m_iCode);
		const int iRequest = Ask(exchange.m_iCode, exchange.m_sValues);

		// CC_AP, CC_UJ and ClaimGiftLink come twice in the table, so this count, like m_aResults
		// and m_aData below, has to cover the latest Ask alone. It ends the test on failure
		// because the next line reads the first message.
		ASSERT_EQ(Sent(sEvent), 1u);
		EXPECT_EQ(Names(sEvent, ServiceTap::Sent(sEvent)[0]), sSent);
		ASSERT_THAT(m_aResults, ElementsAre(kiRequestSuccess));
		ASSERT_EQ(m_aData.size(), exchange.m_eHears == Nothing ? 0u : 1u);
		// Holds both ways: ItsID must hear exactly the number that Ask returned, and a Reply must
		// be something else. For Nothing the list is empty, which differs from that number too.
		EXPECT_EQ(m_aData == std::vector<Value>{iRequest}, exchange.m_eHears == ItsID);
		// A line of play is judged by Play. Anything else is a member to be found in the reply, so
		// a row that names one must hear something: m_aData[0] is read for it.
		if (std::string_view(exchange.m_sShown).starts_with("expect"))
			Play(exchange.m_sShown);
		else
			EXPECT_TRUE(!*exchange.m_sShown || Has(m_aData[0], exchange.m_sShown));
	}
	// A new request that is sent fails here until it has a row above, is listed in kaElsewhere or
	// has KeepRecords for its answer.
	for (const WireRow& row : WireRow::All())
		EXPECT_TRUE(!row.m_sEvent || aTried.contains(row.m_iCode) || OnlyKeepsRecords(row))
			<< "Nobody tries " << row.m_sEvent << ". Give it a row in kaEvening.";
}

// They know each other only by the names in their messages.
TEST(Wire, GameAndServiceHaveARowForEachOthersEvents)
{
	// Let through by hand: the second loop accepts an event of this name even if no row of the
	// game's requests sends it.
	std::set<std::string_view> aSent = {"introduce"};
	for (const WireRow& row : WireRow::All()) {
		if (!row.m_sEvent)
			continue;
		aSent.insert(row.m_sEvent);
		const service::Event* pEvent = EventOf(row);
		ASSERT_TRUE(pEvent) << "The service doesn't know " << row.m_sEvent
							<< ". Give it a row in src/service/events/Events.cpp.";
		// Again exempts an event from needing a number. For the others only the Number bit of
		// m_uHead matters, whatever else the head has.
		EXPECT_TRUE(pEvent->m_Repeat == service::Event::Again || row.m_uHead & WireRow::Number)
			<< row.m_sEvent
			<< " is to count once, and goes without a number by which the service could tell. "
			<< "Send it with S, R or W in Requests.inc.";
		// An event whose kind has no name isn't asked for its records. For the others 0 is a good
		// place, the first value; only -1 means that the name is missing.
		EXPECT_TRUE(!pEvent->m_Kind.m_sName || PlaceOf(row, pEvent->m_sRecords) >= 0)
			<< "The service looks for " << pEvent->m_sRecords << " in " << row.m_sEvent
			<< ", and the game sends no such thing. Spell it alike in Requests.inc and Events.cpp.";
	}
	for (const service::Event& event : service::AllEvents())
		EXPECT_TRUE(aSent.contains(event.m_sName)) << "The game never sends " << event.m_sName
												   << ". Give it a row in src/online/server/Requests.inc.";
}

// Each request gets a record marked with its own event's name, which is then looked for in the
// house document. A new request of this sort is covered as soon as both tables have it.
TEST_F(SignedIn, WhateverIsKeptComesBackWithTheHouse)
{
	for (const WireRow& row : WireRow::All()) {
		if (!OnlyKeepsRecords(row))
			continue;
		const service::Event& event = *EventOf(row);
		Value record = {{"kept by", row.m_sEvent}};
		for (const char* sMember : event.m_Kind.m_aKey)
			if (sMember)
				record[sMember] = 1;
		Value values = Value::array();
		// Assigning past the end of a JSON array fills the gap with nulls. If the records are the
		// second value, the result is [null, [record]].
		values[PlaceOf(row, event.m_sRecords)] = Value::array({record});
		Ask(row.m_iCode, values.dump());
		const Value house = ServiceTap::SavedHouse();
		EXPECT_THAT(Member(house, event.m_Kind.m_sName).dump(), testing::HasSubstr(row.m_sEvent))
			<< "What the service keeps under " << event.m_Kind.m_sName << " does not come back: "
			<< "the house document has something else of that name.";
	}
}

// kiAddPlayer ends without telling its caller, so it can't be a row of kaEvening, where each row
// needs one success.
TEST_F(SignedIn, AnInvitationIsSentAndNobodyHearsOfIt)
{
	Ask(kiFindPlayer, R"(["NESSA'S NEST"])");
	// The argument is built before Ask begins, so m_aData still holds the answer to kiFindPlayer.
	Ask(kiAddPlayer, Value::array({m_aData.at(0)["sparkPlayerId"]}).dump());
	EXPECT_THAT(m_aResults, IsEmpty());
	// Without this, the empty results could also mean that the request is still waiting.
	EXPECT_FALSE(Server().HasPendingRequests());
	Ask(kiGetNeighbours, "[]");
	EXPECT_THAT(m_aData.at(0).dump(), testing::HasSubstr("uid_Nessa"));
}

TEST_F(Asking, TellsWhereADownloadIs)
{
	ASSERT_TRUE(
		TestHost::ReplaceInstalled("Service/Flags.json", R"({"downloads": {"binary": {"size": 12}}})"));
	// Stays null if the callback is never called, and then the comparison below fails.
	Value reply;
	Server().DownloadFile("binary", [&](const Value& data) { reply = data; });
	Pass(0.125);
	EXPECT_EQ(reply["downloadable"]["size"], 12);
}

// The answers come through a callback of their own, so m_aResults stays empty. Without an account
// it is false; when the service refuses authenticateDevice the question stays open and it is true;
// after signing in it is true because there is a player.
TEST_F(Asking, ADeviceHasAPlayerOnceOneSignedInOrWhenNobodyCanTell)
{
	std::vector<bool> aHasPlayer;
	Server().SetCheckDeviceIDCallback([&](bool bHas) { aHasPlayer.push_back(bHas); });
	Ask(kiRequestCheckDeviceID, R"(["DESKTOP_tester", "test"])");
	Play("service refuse authenticateDevice");
	Ask(kiRequestCheckDeviceID, R"(["DESKTOP_tester", "test"])");
	SignIn();
	Ask(kiRequestCheckDeviceID, R"(["DESKTOP_tester", "test"])");
	EXPECT_THAT(aHasPlayer, ElementsAre(false, true, true));
	EXPECT_THAT(m_aResults, IsEmpty());
}

TEST_F(Asking, ARefusedTokenIsRenewedOnceAndTheCallerStillHears)
{
	LogInToSocialNetwork("");
	Pass(0.125);
	Add(kiRequestAuthenticateFB, "[]");
	// Sends the request with the first token, before the next login replaces it. Had the new token
	// come earlier, one connectSocialNetwork would do and nothing would be renewed.
	Server().Tick(0);
	LogInToSocialNetwork("a new token");
	Pass(0.25);
	EXPECT_EQ(Sent("connectSocialNetwork"), 2u);
	ASSERT_EQ(m_aData.size(), 1u);
	EXPECT_EQ(m_aData[0]["UnderMaintenance"], false);

	// The social id has no account yet: signing in makes it.
	Ask(kiRequestSignInFB, R"([{"FacebookID": "555"}])");
	EXPECT_TRUE(Server().loggedIn());
}

TEST_F(SignedIn, ANameThatIsNoTextDoesNotCostTheSave)
{
	// Goes round Ask, which takes its values as JSON text: the byte FF is not valid UTF-8, and a
	// parser would refuse it.
	Server().AddRequest(kiRequestEditPerson, {Value{{"PersonID", 1}, {"Forename", "A\xFF\"da"}}});
	Pass(0.125);
	// Only the bad byte is replaced, by U+FFFD. The letters and the quotation mark survive.
	EXPECT_EQ(ServiceTap::SavedHouse()["person"][0]["Forename"], "A\uFFFD\"da");
}
