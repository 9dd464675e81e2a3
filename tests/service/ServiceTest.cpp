/*
 * Holds the service to the rules of a street of houses: what is saved comes back, repeats count
 * once, nobody acts for somebody else and bad input changes nothing. The fixture signs Anna and
 * Ben in and names their houses; the tests then send events and mostly read the outcome back
 * through House(), since a reply alone wouldn't prove that anything was stored. Repeats and
 * restarts are played by connecting again or by further clients with the same device name. Tests
 * without the fixture begin with missing or damaged tables and stores.
 */
#include "tests/service/Client.h"

using testing::HasSubstr;

class ServiceTest : public testing::Test
{
protected:
	// The order matters: the street opens the store's file and the clients talk to the street, so
	// they are built in this order and destroyed in reverse.
	TemporaryStore m_Store;
	Street m_Street{m_Store.File()};
	Client m_Anna{m_Street, "DESKTOP_anna"}, m_Ben{m_Street, "DESKTOP_ben"};

	void SetUp() override
	{
		// With the usual tables the service has nothing to report. GoesOnWithoutItsTables shows
		// that missing ones do bring reports.
		ASSERT_THAT(m_Street.m_Reports, testing::IsEmpty());
		m_Anna.SignIn();
		m_Ben.SignIn();
		m_Anna.Do("setUniqueHouseName", {{"CC_HouseName", "ROSE COTTAGE"}});
		m_Ben.Do("setUniqueHouseName", {{"CC_HouseName", "THE OLD MILL"}});
	}
	void MakeNeighbours()
	{
		// Finds the house although the name is written in other letters than the capitals it was
		// saved with.
		const Value found = m_Anna.Ask("findPlayer", {{"CC_HouseName", "The Old Mill"}});
		m_Anna.Ask("createChallenge", {{"challengeShortCode", "friendRequest"},
									   {"usersToChallenge", {found["sparkPlayerId"]}},
									   {"endTime", "2099-12-31T12:00Z"}});
		const Value letter = m_Ben.House()["challenges"]["messageList"][0];
		EXPECT_EQ(letter["extCode"], "FriendRequestMessage");
		// Accepting takes both numbers from the letter, that of the request and that of the
		// message which carried it.
		const Value accepted =
			m_Ben.Do("acceptFriendRequest", {{"friendRequestId", letter["data"]["friendRequestId"]},
											 {"messageId", letter["messageId"]}});
		EXPECT_EQ(accepted["friend"]["UserID"], m_Anna.m_sUser);
		EXPECT_EQ(accepted["friend"]["name"], "ROSE COTTAGE");
		// Declining what has been accepted must not undo it: the tests that call this go on as
		// neighbours.
		m_Ben.Ask("declineFriendRequest", {{"friendRequestId", letter["data"]["friendRequestId"]},
										   {"messageId", letter["messageId"]}});
	}
};

TEST_F(ServiceTest, AHouseComesBackAsItWasSaved)
{
	// Signing in alone doesn't make a player's record; the first CC_CPD does.
	EXPECT_TRUE(m_Anna.House()["player"].empty());
	m_Anna.Do("CC_CPD", {{"CC_PlayerRecord", {{"Coins", 500}, {"CurrentLevel", 0}, {"PremiumCurrency", 0}}}});
	// These two rooms come back before the rooms 8 and 9 that arrive with their persons below,
	// which is why room 8 is looked for at index 2.
	m_Anna.Do("CC_AR", {{"CC_ListOfRooms",
						 {{{"RoomID", 1}, {"DustNumber", 7}, {"UserID", m_Anna.m_sUser}},
						  {{"RoomID", 1000}, {"DustNumber", 1}}}}});
	m_Anna.Do("CC_AP",
			  {{"CC_PersonRecord", {{"PersonID", 1}, {"RoomID", 8}, {"Forename", "Anna"}, {"Gender", 1}}},
			   {"CC_RoomRecord", {{"RoomID", 8}, {"BankMoney", 70}, {"DustNumber", 2}}},
			   {"CC_NewRelationShipRecords", Value::array()}});
	m_Anna.Do("CC_AP",
			  {{"CC_PersonRecord", {{"PersonID", 2}, {"RoomID", 9}, {"Forename", "Jo\u00eb"}}},
			   {"CC_RoomRecord", {{"RoomID", 9}}},
			   {"CC_NewRelationShipRecords", {{{"RelationshipID", 1}, {"Person1ID", 1}, {"Person2ID", 2}}}}});
	// One save with many parts, whose order in the message doesn't decide. Room 8 had BankMoney 70
	// and DustNumber 2. The reset makes them 0 and 4, then the room's own record sets BankMoney to
	// 12, though the message names the resets last.
	m_Anna.Do("saveGameData_3",
			  {{"CC_LoginID", m_Anna.m_User["LoginID"]},
			   {"CC_SaveObj",
				{{"PlayerStats", {{"Coins", 420}, {"PremiumCurrency", 99999}}},
				 {"Rooms", {{{"RoomID", 8}, {"OwnerPersonID", 1}, {"BankMoney", 12}}}},
				 {"NewFurniture",
				  {{{"FurnitureID", 5}, {"RoomID", 8}, {"Flags", 1}}, {{"FurnitureID", 6}, {"Flags", 1}}}},
				 {"UpdatedFurniture", {{{"FurnitureID", 5}, {"Flags", 4294967295u}}}},
				 {"Plots", {{{"PlotIndex", 3}, {"CropFlags", 129}}}},
				 {"Inventory",
				  {{{"ItemIndex", 20005}, {"Flags", 1}, {"OwnerID", 0}},
				   {{"ItemIndex", 20005}, {"Flags", 2}, {"OwnerID", 255}}}},
				 {"Unlocks", {{{"ItemIndex", 10012}}}},
				 {"QuestData", {{{"QuestID", 4}, {"QuestPage", 0}, {"TaskID", 1}, {"TaskComplete", 0}}}},
				 {"QuestProgress", {{{"QuestID", 4}, {"QuestPage", 0}, {"TaskID", 1}, {"TaskComplete", 1}}}},
				 {"FunctionalObjects", {{{"type", 6}, {"state", 2}}}},
				 {"ResetBanks", true},
				 {"SetRubbish", 4},
				 {"AllFurnitureTimestamp", 77}}}});
	m_Anna.Do("CC_Pet_U", {{"CC_ListOfPets", {{{"pet_index", 1}, {"name", "Biscuit"}}}}});
	m_Anna.Do("CC_Ach_Update",
			  {{"CC_ListOfAchievements", {{{"type", "AchievementDefTenPeople"}, {"state", 1}}}}});
	m_Anna.Do("CC_FB_A", {{"CC_Record", {{"UserID", m_Anna.m_sUser}, {"facebook_id", "44"}}}});

	const Value house = m_Anna.House();
	EXPECT_EQ(house["unique_house_name"], "ROSE COTTAGE");
	// Jewels come from their transactions, never from the record that the client sends.
	EXPECT_EQ(house["player"],
			  Parsed(R"([{"Coins":420,"CurrentLevel":0,"PremiumCurrency":0,"LastSession":1748851200000}])"));
	// The whole house was emptied and dirtied before the single room changed.
	EXPECT_EQ(house["room"][2], Parsed(R"({"RoomID":8,"BankMoney":12,"DustNumber":4,"OwnerPersonID":1})"));
	EXPECT_EQ(house["person"][1]["Forename"], "Jo\u00eb");
	EXPECT_EQ(house["relationships"].size(), 1);
	// Piece 5 is new and updated in the same save. The update is merged into the record, so RoomID
	// 8 stays, and a word with all 32 bits set comes back as a positive number.
	EXPECT_EQ(house["furniture"][0], Parsed(R"({"FurnitureID":5,"RoomID":8,"Flags":4294967295})"));
	// Both records have ItemIndex 20005 and differ in OwnerID, 0 and 255, so the owner is part of
	// what tells items apart.
	EXPECT_EQ(house["inventory"].size(), 2);
	// The progress names the same quest, page and task as the data, so it changes TaskComplete
	// from 0 to 1 and adds no second record.
	EXPECT_EQ(house["quest_data"], Parsed(R"([{"QuestID":4,"QuestPage":0,"TaskID":1,"TaskComplete":1}])"));
	for (const char* sKind : {"garden", "unlocks", "functional_objects", "pets", "achievements", "friends"})
		EXPECT_EQ(house[sKind].size(), 1) << sKind;
	EXPECT_TRUE(m_Ben.House()["room"].empty());

	m_Anna.Do("CC_F_Delete", {{"CC_FurnitureID", 5}});
	// What an edited person's record leaves out, the player has blanked.
	Value person = {{"PersonID", 1}, {"RoomID", 8}, {"Forename", "Annie"}, {"DOD", "Mon Jan 1 1990"}};
	m_Anna.Do("CC_P_Edit", {{"CC_PersonRecord", person}});
	person.erase("DOD");
	m_Anna.Do("CC_P_Edit", {{"CC_PersonRecord", person}});
	// Person 2 takes the tie to person 1 and room 9 along, so 3 of the 4 rooms are left below.
	m_Anna.Do("CC_P_Delete", {{"CC_PersonRecords", {2}}});
	// A player's record that exists already isn't begun again: the Coins stay at 420.
	m_Anna.Do("CC_CPD", {{"CC_PlayerRecord", {{"Coins", 500}}}});
	const Value later = m_Anna.House();
	EXPECT_EQ(later["furniture"].size(), 1);
	EXPECT_EQ(later["person"], Value::array({person}));
	EXPECT_EQ(later["relationships"].size(), 0);
	EXPECT_EQ(later["room"].size(), 3);
	EXPECT_EQ(later["player"][0]["Coins"], 420);
}

TEST_F(ServiceTest, ASaveInPartsGivesTheSameHouse)
{
	// These events name the player under "attributes" and carry the records under "saveData",
	// where saveGameData_3 has a single CC_SaveObj.
	const Value own = {{"UserID", m_Anna.m_sUser}, {"LoginID", m_Anna.m_User["LoginID"]}};
	const auto save = [&](const char* sEvent, const Value& data) {
		m_Anna.Ask(sEvent, {{"attributes", own}, {"saveData", data}});
	};
	// The rows run in order. Piece 1 is made by the first and changed by the fourth, and as the
	// whole list is compared, a second copy in place of a change would be noticed.
	const struct
	{
		const char *m_sEvent, *m_sList, *m_sRecord;
	} aParts[] = {
		{"saveGameData_new_furniture", "furniture", R"({"FurnitureID":1,"Flags":1})"},
		{"saveGameData_rooms", "room", R"({"RoomID":3,"DustNumber":1})"},
		{"saveGameData_func_obj", "functional_objects", R"({"type":2,"state":0})"},
		{"saveGameData_furniture", "furniture", R"({"FurnitureID":1,"Flags":2})"},
		{"saveGameData_plots", "garden", R"({"PlotIndex":1000,"CropFlags":64})"},
		{"saveGameData_inventory", "inventory", R"({"ItemIndex":7,"Flags":3,"OwnerID":0})"},
		{"saveGameData_unlocks", "unlocks", R"({"ItemIndex":1000001})"},
		{"saveGameData_quests", "quest_data", R"({"QuestID":1,"QuestPage":0,"TaskID":0})"},
	};
	// The stats are saved first and checked last, so none of the parts in between may disturb
	// them.
	save("saveGameData_stats", {{"PlayerStats", {{"Coins", 9}}}});
	for (const auto& part : aParts) {
		save(part.m_sEvent, {{"data", {Parsed(part.m_sRecord)}}});
		EXPECT_EQ(m_Anna.House()[part.m_sList], Value::array({Parsed(part.m_sRecord)})) << part.m_sEvent;
	}
	EXPECT_EQ(m_Anna.House()["player"][0]["Coins"], 9);
}

TEST_F(ServiceTest, ASaveWithAnUnknownPartLosesOnlyThat)
{
	const Value reply = m_Anna.Do(
		"saveGameData_3", {{"CC_SaveObj", {{"PlayerStats", {{"Coins", 9}}}, {"Moons", Value::array({1})}}}});
	// Unlike the malformed parts in BadInputIsRefusedWholeAndByName, a part with an unknown name
	// doesn't undo the rest: the Coins are stored and the reply tells what was left out.
	EXPECT_EQ(reply["LeftOut"], Value::array({"Moons"}));
	EXPECT_EQ(m_Anna.House()["player"][0]["Coins"], 9);
}

TEST_F(ServiceTest, JewelsCountOnceHoweverOftenTheyAreSent)
{
	m_Anna.Do("CC_CPD", {{"CC_PlayerRecord", {{"Coins", 1}}}});
	const auto jewels = [&] { return m_Anna.House()["player"][0]["PremiumCurrency"].get<int>(); };

	Value change = {{"CC_RequestID", 70},
					{"CC_old_jewels", 0},
					{"CC_jewel_delta", 100},
					{"CC_description", "New Player Jewels"}};
	m_Anna.Ask("CC_UJ", change);
	// The repeat comes over a new connection, so the request must be known by its number 70 and
	// not by the connection it came on.
	m_Anna.Connect();
	m_Anna.Ask("CC_UJ", change);
	EXPECT_EQ(jewels(), 100);
	// A new number makes this a new request. Taking 101 from 100 would leave less than nothing, so
	// it is answered with an Error and the 100 stay.
	change["CC_RequestID"] = 71;
	change["CC_jewel_delta"] = -101;
	EXPECT_TRUE(m_Anna.Ask("CC_UJ", change).contains("Error"));
	EXPECT_EQ(jewels(), 100);

	// The two transactions follow on each other: 100 - 30 = 70, then 70 + 5 = 75. Together they
	// are sent four times below, in saves and under events of their own, and still have to come to
	// 75.
	const Value spent = {
		{"amount", -30}, {"initial_balance", 100}, {"description", "A hat"}, {"unique_id", 0}};
	const Value won = {
		{"amount", 5}, {"initial_balance", 70}, {"description", "Daily Reward Jewels"}, {"unique_id", 1}};
	const Value save = {{"CC_SaveObj", {{"PremiumPurchases_v3", {spent}}, {"PremiumRewards_v1", {won}}}}};
	// The answer was lost, then the game was started anew and sent its journal.
	m_Anna.Do("saveGameData_3", save);
	m_Anna.Do("saveGameData_3", save);
	// Another run of the game on the same device. Its requests are new to the service, so the
	// transactions have to be recognised by themselves.
	Client again(m_Street, "DESKTOP_anna", "another run of the game");
	again.SignIn();
	again.Do("saveGameData_3", save);
	again.Ask("saveGameData_premium_purchases_v4", {{"saveData", {{"data", {spent}}}}});
	again.Ask("saveGameData_premium_reward_v1", {{"saveData", {{"data", {won}}}}});
	EXPECT_EQ(again.House()["player"][0]["PremiumCurrency"], 75);
	// The game numbers its next transaction after the highest.
	EXPECT_EQ(again.House()["jewel_transactions"][0]["transactionID"], 1);
}

TEST_F(ServiceTest, JewelsMayBeSpentWhileTheirSaveIsStillOnItsWay)
{
	m_Anna.Do("CC_CPD", {{"CC_PlayerRecord", {{"Coins", 1}}}});
	// The service has heard of no jewels yet, but the game says that it holds 50, and spending 40
	// of those is accepted. Once the reward of 50 arrives, -40 + 50 leaves 10.
	EXPECT_FALSE(m_Anna.Do("CC_UJ", {{"CC_old_jewels", 50}, {"CC_jewel_delta", -40}}).contains("Error"));
	m_Anna.Do("saveGameData_3",
			  {{"CC_SaveObj", {{"PremiumRewards_v1", {{{"amount", 50}, {"unique_id", 0}}}}}}});
	EXPECT_EQ(m_Anna.House()["player"][0]["PremiumCurrency"], 10);
}

TEST_F(ServiceTest, ALateRepeatOfAnOldSaveDoesNotBringBackTheOldHouse)
{
	// Request 1 comes again after request 2 has been answered. It is known by its number and not
	// carried out a second time, so the Coins stay at 2.
	const Value old = {{"CC_RequestID", 1}, {"CC_SaveObj", {{"PlayerStats", {{"Coins", 1}}}}}};
	m_Anna.Ask("saveGameData_3", old);
	m_Anna.Ask("saveGameData_3", {{"CC_RequestID", 2}, {"CC_SaveObj", {{"PlayerStats", {{"Coins", 2}}}}}});
	m_Anna.Ask("saveGameData_3", old);
	EXPECT_EQ(m_Anna.House()["player"][0]["Coins"], 2);
}

TEST_F(ServiceTest, NobodyGetsIntoAnotherHouse)
{
	Client thief(m_Street, "DESKTOP_thief");
	const Value save = {{"PlayerStats", {{"Coins", 0}}}};
	// What is tried before signing in. m_sWhy is a piece of the refusal, so the test also shows
	// which check stopped the attempt.
	const struct
	{
		const char* m_sEvent;
		Value m_Attributes;
		const char* m_sWhy;
	} aBefore[] = {
		{"CC_GHD", {{"CC_FacebookID", "DESKTOP_anna"}}, "signed in"},
		{"saveGameData_3", {{"CC_UserID", m_Anna.m_sUser}, {"CC_SaveObj", save}}, "signed in"},
		{"CC_CDIA", {{"CC_DeviceUDID", "DESKTOP_anna"}}, "not the device"},
		{"LoginUDIDV2", {{"Params", {{"DeviceUDID", "DESKTOP_anna"}}}}, "not the device"},
		{"LoginFacebookV2", {{"Params", {{"FacebookID", "DESKTOP_anna"}}}}, "not the account"},
		{"deleteAccount", Value::object(), "signed in"},
	};
	for (const auto& attempt : aBefore)
		EXPECT_THAT(thief.Refused(attempt.m_sEvent, attempt.m_Attributes), HasSubstr(attempt.m_sWhy))
			<< attempt.m_sEvent;

	// From here on the thief has an account of his own, so being signed in is no longer what stops
	// him: the events below have to notice that the id they name isn't his.
	thief.SignIn();
	const std::string& sAnna = m_Anna.m_sUser;
	const struct
	{
		const char* m_sEvent;
		Value m_Attributes;
	} aSignedIn[] = {
		{"CC_GHD", {{"CC_FacebookID", sAnna}}},
		{"getNeighbourHouseData", {{"CC_NeighbourID", sAnna}}},
		{"saveGameData_3", {{"CC_UserID", sAnna}, {"CC_SaveObj", save}}},
		{"saveGameData_stats", {{"attributes", {{"UserID", sAnna}, {"LoginID", 1}}}, {"saveData", save}}},
		{"CC_F_Delete", {{"CC_UserID", sAnna}, {"CC_FurnitureID", 1}}},
		{"CC_U_NI",
		 {{"CC_InteractionRecord",
		   {{"UserID1", sAnna}, {"UserID2", "x"}, {"num_interactions", 0}, {"interaction_time", 0}}}}},
		{"CC_FB_A", {{"CC_Record", {{"UserID", sAnna}, {"facebook_id", "1"}}}}},
		{"CC_GSD", {{"CC_FacebookID", sAnna}}},
		{"CC_OMA", {{"CC_DeviceUDID", "DESKTOP_anna"}}},
	};
	// Here any refusal will do; the wording isn't compared.
	for (const auto& attempt : aSignedIn)
		thief.Refused(attempt.m_sEvent, attempt.m_Attributes);
	// Notifications reach neighbours only.
	thief.Do("CC_NO_A", {{"CC_ListOfNotifications", {{{"to_UserID", sAnna}, {"type", 1}}}}});
	// The event itself goes through, but the letter isn't delivered.
	EXPECT_TRUE(m_Anna.House()["notifications_new"].empty());
	// What others learn of a player never opens the house.
	EXPECT_THAT(thief.Ask("findPlayer", {{"CC_HouseName", "ROSE COTTAGE"}}).dump(),
				testing::Not(HasSubstr("DESKTOP")));
}

TEST_F(ServiceTest, TheRunThatSignedInLastMaySave)
{
	// Keeps Anna's LoginID from before the phone signs in to the same account and so replaces it.
	const Value save = {{"CC_LoginID", m_Anna.m_User["LoginID"]},
						{"CC_SaveObj", {{"PlayerStats", {{"Coins", 1}}}}}};
	Client phone(m_Street, "DESKTOP_anna", "the same device again");
	phone.SignIn();
	// The older run is told in a reply, not by an error, and what it sent isn't stored: the phone
	// finds neither player nor person below.
	EXPECT_EQ(m_Anna.Ask("saveGameData_3", save)["LoginInvalid"], true);
	EXPECT_EQ(m_Anna.Do("CC_P_Edit", {{"CC_PersonRecord", {{"PersonID", 1}}}})["LoginInvalid"], true);
	EXPECT_TRUE(phone.House()["player"].empty());
	EXPECT_TRUE(phone.House()["person"].empty());
	// Signing in once more under the same run changes nothing: replies may cross on the way.
	const Value login = phone.m_User["LoginID"];
	phone.SignIn();
	EXPECT_EQ(phone.m_User["LoginID"], login);
	// The LoginID from the first sign-in is still good after the second, so a save sent between
	// the two replies isn't lost.
	phone.Do("saveGameData_3", {{"CC_LoginID", login}, {"CC_SaveObj", {{"PlayerStats", {{"Coins", 3}}}}}});
	EXPECT_EQ(phone.House()["player"][0]["Coins"], 3);
}

TEST_F(ServiceTest, BadInputIsRefusedWholeAndByName)
{
	// Most of the bad saves below carry Coins 9 beside the faulty part. Finding 5 at the end
	// proves that nothing was stored of a save that was refused.
	m_Anna.Do("saveGameData_3", {{"CC_SaveObj", {{"PlayerStats", {{"Coins", 5}}}}}});
	// Too long for one record in a single save; LimitsTest shows that 7000 characters still pass.
	const std::string sLong(9000, 'x');
	const struct
	{
		// m_sWhat has to appear in the refusal, so that it names the member or the kind of record
		// at fault.
		const char* m_sEvent;
		Value m_Attributes;
		const char* m_sWhat;
	} aBad[] = {
		{"saveGameData_3", Value::object(), "saveData"},
		{"saveGameData_3", {{"CC_SaveObj", 7}}, "CC_SaveObj"},
		{"saveGameData_3", {{"CC_SaveObj", {{"PlayerStats", {{"Coins", 9}}}, {"Rooms", "many"}}}}, "Rooms"},
		{"saveGameData_3",
		 {{"CC_SaveObj", {{"PlayerStats", {{"Coins", 9}}}, {"Rooms", {{{"DustNumber", 1}}}}}}},
		 "RoomID"},
		{"saveGameData_3",
		 {{"CC_SaveObj", {{"PlayerStats", {{"Coins", 9}}}, {"Rooms", {{{"RoomID", 1}, {"x", sLong}}}}}}},
		 "room"},
		{"saveGameData_3", {{"CC_SaveObj", {{"PlayerStats", {{"Coins", 9}}}, {"Rooms", {7}}}}}, "room"},
		{"saveGameData_3",
		 {{"CC_SaveObj", {{"PlayerStats", {{"Coins", 9}}}, {"PremiumPurchases_v3", {{{"amount", "all"}}}}}}},
		 "amount"},
		{"saveGameData_rooms", {{"saveData", {{"data", 1}}}}, "data"},
		{"CC_P_Delete", {{"CC_PersonRecords", {{{"a", 1}}}}}, "PersonID"},
		{"CC_UJ", {{"CC_jewel_delta", 1e300}}, "CC_jewel_delta"},
		{"CC_UJ", {{"CC_jewel_delta", INT64_MAX}}, "CC_jewel_delta"},
		{"CC_AP", {{"CC_PersonRecord", nullptr}}, "CC_PersonRecord"},
		{"CC_NO_A", {{"CC_ListOfNotifications", {1, 2}}}, "to_UserID"},
		{"purchaseSecondHome", {{"homeIndex", -1}}, "homeIndex"},
		{"setUniqueHouseName", {{"CC_HouseName", "THE OLD\nMILL"}}, "one line"},
		{"noSuchEvent", Value::object(), "noSuchEvent"},
	};
	for (const auto& bad : aBad)
		EXPECT_THAT(m_Anna.Refused(bad.m_sEvent, bad.m_Attributes), HasSubstr(bad.m_sWhat)) << bad.m_sEvent;

	// Raw messages that Client wouldn't send: nothing at all, one cut short, a list in place of an
	// object, 100000 nested brackets, a byte that isn't UTF-8, 5 MiB of blanks, an event that
	// isn't a word and one without attributes. The reply must still be readable and hold an error.
	for (const std::string& sMessage :
		 {std::string(), std::string("{\"requestId\":"), std::string("[]"), std::string(100000, '['),
		  std::string("{\"requestId\":\"\xff\"}"), std::string(5 << 20, ' '),
		  std::string("{\"requestId\":\"a\",\"event\":{}}"),
		  std::string("{\"requestId\":\"a\",\"event\":\"CC_GHD\"}")})
		EXPECT_TRUE(Parsed((*m_Street).Handle(*m_Anna.m_pSession, sMessage, kiMorning)).contains("error"));

	EXPECT_EQ(m_Anna.House()["player"][0]["Coins"], 5);
	EXPECT_TRUE(m_Anna.House()["room"].empty());
}

TEST_F(ServiceTest, NeighboursVisitAndWriteToEachOther)
{
	// Both the visit and the letters below are for neighbours only.
	MakeNeighbours();
	m_Ben.Do("CC_CPD", {{"CC_PlayerRecord", {{"CurrentLevel", 6}, {"Coins", 60}}}});
	m_Ben.Do("CC_AP", {{"CC_PersonRecord", {{"PersonID", 1}, {"Forename", "Ben"}, {"Gender", 0}}},
					   {"CC_NewRelationShipRecords", Value::array()}});
	m_Ben.Do("saveGameData_3",
			 {{"CC_SaveObj", {{"Inventory", {{{"ItemIndex", 1}, {"OwnerID", 0}, {"Flags", 9}}}}}}});
	m_Anna.Do("CC_AP", {{"CC_PersonRecord", {{"PersonID", 1}, {"Forename", "Anna"}}},
						{"CC_NewRelationShipRecords", Value::array()}});
	m_Anna.Do("CC_CPD", {{"CC_PlayerRecord", {{"Coins", 10}}}});

	// The visitor may be named only as oneself; NobodyGetsIntoAnotherHouse sends the same event
	// with another's id as UserID1 and is refused.
	m_Anna.Do("CC_U_NI", {{"CC_InteractionRecord",
						   {{"UserID1", m_Anna.m_sUser},
							{"UserID2", m_Ben.m_sUser},
							{"num_interactions", 2},
							{"interaction_time", 5.0}}}});
	// The reply holds parts of both houses. "person" and "neighbour_player" belong to Ben, the
	// host, while "user_person" and "player" belong to Anna, the visitor; the Coins, 60 and 10,
	// tell them apart. "inventory" is the visitor's as well, so it is empty, and Ben's one item is
	// in "inventory_neighbour".
	const Value visit = m_Anna.Ask("getNeighbourHouseData", {{"CC_NeighbourID", m_Ben.m_sUser}})["houseData"];
	EXPECT_EQ(visit["unique_house_name"], "THE OLD MILL");
	EXPECT_EQ(visit["person"][0]["Forename"], "Ben");
	EXPECT_EQ(visit["user_person"][0]["Forename"], "Anna");
	EXPECT_EQ(visit["player"][0]["Coins"], 10);
	EXPECT_EQ(visit["neighbour_player"][0]["Coins"], 60);
	EXPECT_TRUE(visit["inventory"].empty());
	EXPECT_EQ(visit["inventory_neighbour"].size(), 1);
	// The record comes back without the two ids, and the time 5.0 as the whole number 5.
	EXPECT_EQ(visit["interactions"], Parsed(R"([{"num_interactions":2,"interaction_time":5}])"));

	// The sender's id and name are made up here. The service puts Anna's own in their place and
	// leaves the flags as they were sent.
	m_Anna.Do("CC_NO_A", {{"CC_ListOfNotifications",
						   {{{"to_UserID", m_Ben.m_sUser},
							 {"from_UserID", "somebody"},
							 {"name", "The Queen"},
							 {"type", 2},
							 {"flags", 57}}}}});
	const Value letter = m_Ben.House()["notifications_new"][0];
	EXPECT_EQ(letter["from_UserID"], m_Anna.m_sUser);
	EXPECT_EQ(letter["name"], "ROSE COTTAGE");
	EXPECT_EQ(letter["flags"], 57);
	// A letter is deleted by the id nested under "_id" and "$oid", which the request carries as
	// NotificationID.
	m_Ben.Ask("CC_NO_D", {{"CC_NotificationID", {{{"NotificationID", letter["_id"]["$oid"]}}}}});
	EXPECT_TRUE(m_Ben.House()["notifications_new"].empty());

	// Ben's acceptance has left this message for Anna; it stays until it is deleted by its
	// messageId.
	const Value messages = m_Anna.House()["challenges"]["messageList"];
	ASSERT_EQ(messages.size(), 1);
	EXPECT_EQ(messages[0]["extCode"], "FriendRequestAcceptedMessage");
	m_Anna.Ask("deleteMessages", {{"messageList", {{{"messageId", messages[0]["messageId"]}}}}});
	EXPECT_TRUE(m_Anna.House()["challenges"]["messageList"].empty());
	EXPECT_EQ(
		m_Anna.Ask("CC_NE_G", {{"CC_ListOfNeighbours", {m_Ben.m_sUser}}})["neighbours"][0]["CurrentLevel"],
		6);
	// Ben and the two residents who are neighbours from the start make 3.
	EXPECT_EQ(m_Anna.Ask("CC_GSD", {{"CC_FacebookID", m_Anna.m_sUser}})["neighboursID1"].size(), 3);

	// Either side can end it, and it ends for both: Ben deletes the friend, and Anna can't visit
	// any more.
	m_Ben.Do("deleteFriend", {{"friendId", m_Anna.m_sUser}});
	m_Anna.Refused("getNeighbourHouseData", {{"CC_NeighbourID", m_Ben.m_sUser}});
}

TEST_F(ServiceTest, TheStreetIsNeverEmpty)
{
	// Anna has invited nobody here, yet two residents of the street are already her neighbours.
	const Value neighbours = m_Anna.Ask("getNeighbours", Value::object())["neighbours"];
	ASSERT_EQ(neighbours.size(), 2);
	// All seven residents can be visited, not only the two who are neighbours, and their houses
	// must be furnished and consistent.
	for (const std::string sID :
		 {"uid_Harold", "uid_Amara", "uid_Mateo", "uid_Wen", "uid_Ingrid", "uid_Priya", "uid_Nessa"})
	{
		const Value house = m_Anna.Ask("getNeighbourHouseData", {{"CC_NeighbourID", sID}})["houseData"];
		EXPECT_GE(house["person"].size(), 3) << sID;
		EXPECT_GE(house["room"].size(), 10) << sID;
		EXPECT_GE(house["furniture"].size(), 20) << sID;
		// A piece stands in a room of the house, a person lives in one.
		for (const char* sKind : {"furniture", "person"})
			for (const Value& record : house[sKind])
				EXPECT_TRUE(
					std::any_of(house["room"].begin(), house["room"].end(),
								[&](const Value& room) { return room["RoomID"] == record["RoomID"]; }))
					<< sID << record;
		EXPECT_EQ(house["person"][0]["PersonFlags"].get<uint32_t>() & 1, 1);
	}
	// The words are packed as the game reads them: the salon lamp in her hall.
	const Value nessa = m_Anna.Ask("getNeighbourHouseData", {{"CC_NeighbourID", "uid_Nessa"}})["houseData"];
	const Value& lamp = nessa["furniture"][0];
	// Several numbers share one word: 11 in the lowest bits, 2 from bit 20 and 5 from bit 26 make
	// 11 + 2097152 + 335544320 = 337641483. Flags2 holds 12 from bit 21 and 3 from bit 29.
	EXPECT_EQ(lamp["Flags"], 11u | 2u << 20 | 5u << 26);
	EXPECT_EQ(lamp["Flags2"], 12u << 21 | 3u << 29);
	EXPECT_EQ(nessa["functional_objects"][6]["type"], 6);

	// Who asks the people of the street for something gets it.
	m_Anna.Do("CC_NO_A", {{"CC_ListOfNotifications",
						   {{{"to_UserID", neighbours[0]["UserID"]}, {"type", 2}, {"flags", 12}}}}});
	// The request of type 2 is answered at once by a letter of type 3 with the same flags, 12,
	// from the resident who was asked.
	const Value gift = m_Anna.House()["notifications_new"][0];
	EXPECT_EQ(gift["type"], 3);
	EXPECT_EQ(gift["flags"], 12);
	EXPECT_EQ(gift["from_UserID"], neighbours[0]["UserID"]);

	// A good turn is returned, and gets round: each brings one invitation, and none comes twice.
	const Value helped = {{"to_UserID", "uid_Harold"}, {"type", 1}};
	// The same good turn is sent twice in one event. The two invitations come from two different
	// residents, Mateo and Wen, and not twice from one.
	m_Anna.Do("CC_NO_A", {{"CC_ListOfNotifications", Value::array({helped, helped})}});
	const Value house = m_Anna.House();
	EXPECT_EQ(house["notifications_new"][1]["type"], 1);
	const Value& invitations = house["challenges"]["messageList"];
	ASSERT_EQ(invitations.size(), 2);
	EXPECT_EQ(invitations[0]["data"]["message"], "Mateo wants to be your neighbour!");
	EXPECT_EQ(invitations[1]["data"]["message"], "Wen wants to be your neighbour!");
}

TEST_F(ServiceTest, AHouseMovesBetweenDeviceAndSocialNetwork)
{
	const Value levelFive = {{"CC_PlayerRecord", {{"CurrentLevel", 5}}}};
	m_Anna.Do("CC_CPD", levelFive);
	const Value anna = {{"accessToken", "anna's token"}, {"scriptData", {{"FacebookID", "100200"}}}};
	const Value move = {{"CC_FacebookID", "100200"}, {"CC_DeviceUDID", "DESKTOP_anna"}};

	// The social account has no house yet, so there is no player to show.
	EXPECT_TRUE(m_Anna.Ask("CC_GPDQ", {{"CC_FacebookID", "100200"}})["player"].empty());
	// The same move is refused before the account is connected and accepted afterwards. It keeps
	// the UserID, so the house stays the same one and only the way to it changes: the device's
	// name no longer leads anywhere.
	EXPECT_THAT(m_Anna.Refused("CC_SwitchToFacebook", move), HasSubstr("NOTAUTHENTICATED"));
	m_Anna.Ask("connectSocialNetwork", anna);
	EXPECT_EQ(m_Anna.Do("CC_SwitchToFacebook", move)["UserID"], m_Anna.m_sUser);
	EXPECT_EQ(m_Anna.Ask("CC_CDIA", {{"CC_DeviceUDID", "DESKTOP_anna"}})["UserExists"], false);

	// On another device, by the token alone; a made-up token opens nothing.
	Client tablet(m_Street, "DESKTOP_tablet");
	// The first token that came with 100200 was remembered. Another one is refused, and so is none
	// at all, each with its own word.
	EXPECT_THAT(tablet.Refused("connectSocialNetwork",
							   {{"accessToken", "x"}, {"scriptData", {{"FacebookID", "100200"}}}}),
				HasSubstr("NOTAUTHENTICATED"));
	EXPECT_THAT(tablet.Refused("connectSocialNetwork", {{"scriptData", {{"FacebookID", "100200"}}}}),
				HasSubstr("REQUIRED"));
	EXPECT_EQ(tablet.Ask("connectSocialNetwork", anna)["UnderMaintenance"], false);
	// Signing in by the social account alone opens the house from the device, with its level 5,
	// and the platform is noted as the source.
	tablet.Take(tablet.Ask("LoginFacebookV2", {{"Params", {{"FacebookID", "100200"}, {"platform", "ios"}}}}));
	EXPECT_EQ(tablet.House()["player"][0]["CurrentLevel"], 5);
	EXPECT_EQ(tablet.m_User["source"], "ios");

	// Ben's social account has a house, too; he keeps the one on his device.
	m_Ben.Do("CC_CPD", {{"CC_PlayerRecord", {{"CurrentLevel", 8}}}});
	Client old(m_Street, "DESKTOP_old");
	const Value ben = {{"accessToken", "ben's token"}, {"scriptData", {{"FacebookID", "300"}}}};
	old.Ask("connectSocialNetwork", ben);
	old.Take(old.Ask("LoginFacebookV2", {{"Params", {{"FacebookID", "300"}}}}));
	old.Do("CC_CPD", {{"CC_PlayerRecord", {{"CurrentLevel", 1}}}});
	// Carries the token, too, since Ben hasn't connected the account before and has to show that
	// it is his.
	const Value choice = {
		{"CC_FacebookID", "300"}, {"CC_DeviceUDID", "DESKTOP_ben"}, {"accessToken", "ben's token"}};
	// Shows the house of the social account, level 1, beside which Ben has his own of level 8. A
	// plain switch is refused because it would put one in the other's place; CC_OFA is the choice
	// that does so.
	EXPECT_EQ(m_Ben.Ask("CC_GPDQ", choice)["player"][0]["CurrentLevel"], 1);
	EXPECT_THAT(m_Ben.Refused("CC_SwitchToFacebook", choice), HasSubstr("has a house"));
	EXPECT_EQ(m_Ben.Do("CC_OFA", choice)["id"], m_Ben.m_User["id"]);
	// The connection is renewed and the old device signs in with the same social account, which
	// now leads to Ben's house of level 8.
	old.Connect();
	old.Take(old.Ask("LoginFacebookV2", {{"Params", {{"FacebookID", "300"}}}}));
	EXPECT_EQ(old.House()["player"][0]["CurrentLevel"], 8);

	// Keeping the social house deletes the device's; deleting an account leaves nothing.
	Client carl(m_Street, "Mob_carl");
	carl.SignIn();
	carl.Do("CC_CPD", levelFive);
	Client phone(m_Street, "DESKTOP_phone");
	// Authenticates without signing in, so that the phone has no house of its own when CC_SMA
	// moves Carl's there.
	phone.Ask("authenticateDevice", {{"deviceId", "DESKTOP_phone"}});
	phone.Do("CC_SMA", {{"CC_DeviceUDID", "DESKTOP_phone"}, {"CC_MobileID", "Mob_carl"}});
	phone.SignIn();
	EXPECT_EQ(phone.House()["player"][0]["CurrentLevel"], 5);
	// Deletes the house on the device. The sign-in that follows begins a new one, which the next
	// lines fill and delete with the account.
	phone.Do("CC_OMA", {{"CC_DeviceUDID", "DESKTOP_phone"}});
	EXPECT_EQ(phone.Ask("CC_CDIA", {{"CC_DeviceUDID", "DESKTOP_phone"}})["UserExists"], false);
	phone.SignIn();
	phone.Do("CC_CPD", levelFive);
	phone.Do("deleteAccount", Value::object());
	phone.SignIn();
	EXPECT_TRUE(phone.House()["player"].empty());
}

TEST_F(ServiceTest, SignInTellsWhatTheGameWantsToKnow)
{
	// Each of these four events changes one member of the user's record, and the answer to CC_CDIA
	// has to show them all.
	m_Anna.Ask("sendDeviceDetails",
			   {{"CC_UserID", m_Anna.m_sUser}, {"CC_params", {{"DeviceUDID", "DESKTOP_anna"}}}});
	// Greater than a signed 32 bit number can hold, so it must be kept and returned as unsigned.
	m_Anna.Do("CC_UGI", {{"CC_GiftID", 4294967294u}});
	m_Anna.Do("CC_SFS", {{"CC_SID", "canvas"}});
	m_Anna.Ask("convertNeighbours", {{"CC_FacebookID", "DESKTOP_anna"}});
	const Value reply = m_Anna.Ask("CC_CDIA", {{"CC_DeviceUDID", "DESKTOP_anna"}});
	EXPECT_EQ(reply["UserExists"], true);
	EXPECT_EQ(reply["DisplayName"], "ROSE COTTAGE");
	EXPECT_EQ(reply["timestamp"], kiMorning);
	const Value& user = reply["user"][0];
	EXPECT_EQ(user["lastDeviceID"], "DESKTOP_anna");
	EXPECT_EQ(user["LastGiftID"], 4294967294u);
	EXPECT_EQ(user["facebook_sid"], "canvas");
	EXPECT_EQ(user["friends_converted"], true);

	// The name is taken in whatever case it is written. That isn't an error but a reply with
	// false, and Ben keeps the name he had.
	EXPECT_EQ(m_Ben.Do("setUniqueHouseName", {{"CC_HouseName", "Rose Cottage"}})["HouseNameSaved"], false);
	EXPECT_EQ(m_Ben.House()["unique_house_name"], "THE OLD MILL");

	// The same with letters beyond ASCII: ë and Ë have to count as one letter, both when a name is
	// saved and when it is looked for.
	m_Anna.Do("setUniqueHouseName", {{"CC_HouseName", "Zoë's House"}});
	EXPECT_EQ(m_Ben.Do("setUniqueHouseName", {{"CC_HouseName", "ZOË'S HOUSE"}})["HouseNameSaved"], false);
	EXPECT_EQ(m_Ben.Ask("findPlayer", {{"CC_HouseName", "ZOË'S HOUSE"}})["UserFound"], true);
}

TEST_F(ServiceTest, TheFlagsCarryEveryTable)
{
	const Value flags = m_Anna.Ask("CC_GetGameFlags", {{"version", 0}, {"device", 3}});
	EXPECT_EQ(flags["game_flags"]["save_retry_time"], 30);
	EXPECT_GT(flags["jewel_prices"]["Early Unlock"], 0);
	EXPECT_EQ(flags["second_home"][0]["numleft"], 10000);
	// The index that the reply gives for a reward has to be its place in the list.
	for (size_t i = 0; i < flags["daily_rewards"].size(); ++i)
		EXPECT_EQ(flags["daily_rewards"][i]["index"], i);
	const Value& challenge = flags["challenges"][0];
	EXPECT_GT(challenge["items"].size(), challenge["tasks"].size());

	// The Coins are there so that Anna can pay for the home.
	m_Anna.Do("CC_CPD", {{"CC_PlayerRecord", {{"Coins", 50000}}}});
	const Value home = m_Anna.Do("purchaseSecondHome", {{"homeIndex", 0}})["homeRecord"];
	EXPECT_EQ(home["index"], 0);
	EXPECT_EQ(home["cost"], flags["second_home"][0]["cost"]);
	// Three purchases and one that counts: Anna's second is a repeat and Ben can't pay, so numleft
	// goes from 10000 to 9999. Ben still gets the same record in reply.
	m_Anna.Do("purchaseSecondHome", {{"homeIndex", 0}});
	// Ben's purse is empty as far as anybody knows: he takes none from those who can pay.
	EXPECT_EQ(m_Ben.Do("purchaseSecondHome", {{"homeIndex", 0}})["homeRecord"], home);
	EXPECT_EQ(m_Anna.Ask("CC_GetGameFlags", Value::object())["second_home"][0]["numleft"], 9999);
	EXPECT_THAT(m_Anna.Refused("getDownloadURL", {{"downloadCode", "binary"}}), HasSubstr("nothing"));
}

TEST_F(ServiceTest, OffersAndGiftsAreTakenOnce)
{
	// An unknown code is answered and not refused.
	EXPECT_EQ(m_Anna.Do("redeemOffer", {{"offerCode", "NOPE"}})["NoOffer"], true);
	// With a fixed request number the offer can be sent again as a repeat and brings the first
	// answer. Without it the next redeemOffer is a new request and finds the code used.
	const Value offer = {{"CC_RequestID", 500}, {"offerCode", "WELCOME"}, {"platformMobile", 1}};
	EXPECT_EQ(m_Anna.Ask("redeemOffer", offer)["offer"]["award"], "jewels");
	// The same request again gets the same answer; the player who tries again doesn't.
	EXPECT_EQ(m_Anna.Ask("redeemOffer", offer)["offer"]["award"], "jewels");
	EXPECT_EQ(m_Anna.Do("redeemOffer", {{"offerCode", "WELCOME"}})["AlreadyRedeemed"], true);

	// The number needs all 32 bits, and Anna hasn't offered the gift yet, so it can be asked about
	// but not taken.
	const Value gift = {{"CC_GiftRecord", {{"GiftUserID", m_Anna.m_sUser}, {"GiftID", 4000000000u}}}};
	EXPECT_EQ(m_Ben.Do("CC_Claim", gift)["gift_state"], "gift does not exist");
	for (const char* sEvent : {"CC_CG", "ClaimGiftLink"})
		EXPECT_THAT(m_Ben.Refused(sEvent, gift), HasSubstr("never on offer"));
	Value offered = gift;
	// With Expires the record becomes an offer. Only the player named in GiftUserID may make it,
	// so Ben is refused and Anna isn't.
	offered["CC_GiftRecord"]["Expires"] = 1;
	m_Ben.Refused("ClaimGiftLink", offered);
	m_Anna.Do("ClaimGiftLink", offered);
	// CC_CG lists the gift for Ben only after he has taken it: empty here, filled after his claim.
	EXPECT_TRUE(m_Ben.Do("CC_CG", gift)["gifts"].empty());
	EXPECT_EQ(m_Ben.Do("CC_Claim", gift)["gift_state"], "gift available");
	m_Ben.Do("ClaimGiftLink", gift);
	EXPECT_FALSE(m_Ben.Do("CC_CG", gift)["gifts"].empty());
	EXPECT_THAT(m_Ben.Refused("ClaimGiftLink", gift), HasSubstr("before"));
	Client late(m_Street, "DESKTOP_late");
	late.SignIn();
	// One gift is for one player, so it is gone for whoever comes after Ben.
	EXPECT_EQ(late.Do("CC_Claim", gift)["gift_state"], "gift not available");
	// Ben isn't Anna's neighbour, but his thanks for the gift reach her, once.
	for (int i = 0; i < 2; ++i)
		m_Ben.Do("CC_NO_A",
				 {{"CC_ListOfNotifications", {{{"to_UserID", m_Anna.m_sUser}, {"type", 5}, {"flags", 3}}}}});
	// Two letters of thanks were sent, and one has arrived.
	EXPECT_EQ(m_Anna.House()["notifications_new"].size(), 1);
}

// The game was ended between a question and its answer, and asks again as another run.
TEST_F(ServiceTest, WhatTheLastRunDidNotHearIsAnsweredAgainAndCountsOnce)
{
	MakeNeighbours();
	const Value code = {{"offerCode", "WELCOME"}};
	// "sending" is the letter's own mark. It stays the same when another run sends the letter
	// again, so the service can tell that Ben has it already.
	const Value request = {{"CC_ListOfNotifications",
							{{{"to_UserID", m_Ben.m_sUser}, {"type", 2}, {"flags", 1}, {"sending", "7-1"}}}}};
	m_Anna.Do("redeemOffer", code);
	m_Anna.Do("CC_NO_A", request);

	Client second(m_Street, "DESKTOP_anna", "the second run of anna");
	second.SignIn();
	// A new run hears the full answer once, as the first may have been lost, and then
	// AlreadyRedeemed. Signing in again opens the same chance, for as long as no save shows that
	// the jewels arrived.
	for (int i = 0; i < 2; ++i) {
		EXPECT_EQ(second.Do("redeemOffer", code)["offer"]["amount"], 20);
		EXPECT_EQ(second.Do("redeemOffer", code)["AlreadyRedeemed"], true);
		second.SignIn(); // without an end of the game
	}
	second.Do("redeemOffer", code);
	second.Do("CC_NO_A", request);
	EXPECT_EQ(m_Ben.House()["notifications_new"].size(), 1);
	// The transaction with which the game books the 20 jewels. Once it has been saved, the answer
	// was plainly heard, so the third run is told AlreadyRedeemed at its first try.
	const Value paid = {{"unique_id", 1},
						{"amount", 20},
						{"initial_balance", 0},
						{"description", "Redeemed 20 jewels from offer code: WELCOME"}};
	second.Do("saveGameData_3", {{"CC_SaveObj", {{"PremiumRewards_v1", Value::array({paid})}}}});

	Client third(m_Street, "DESKTOP_anna", "the third run of anna");
	third.SignIn();
	EXPECT_EQ(third.Do("redeemOffer", code)["AlreadyRedeemed"], true);
}

TEST_F(ServiceTest, TheBestAtTheTelescopeWinsAtTheEndOfTheWeek)
{
	MakeNeighbours();
	m_Anna.Do("CC_CPD", {{"CC_PlayerRecord", {{"Coins", 1}}}});
	m_Ben.Do("scoreTelescope", {{"Score", 50}});
	m_Anna.Do("scoreTelescope", {{"Score", 60}});
	// A lower score after a better one changes nothing: the 60 is what counts.
	m_Anna.Do("scoreTelescope", {{"Score", 20}});
	const Value board = m_Anna.Ask("getLeaderboardSocial", {{"leaderboardShortCode", "telescopeLeaderboard"},
															{"numScores", 5},
															{"CC_UserID", m_Anna.m_User["sparkPlayerId"]}});
	const Value& entries = board["leaderboardData"]["data"];
	// Five were asked for, but there are only Anna, Ben and the two residents. The rank counts
	// from 1, so the entry at index 3 has rank 4.
	ASSERT_EQ(entries.size(), 4);
	EXPECT_EQ(entries[0]["userId"], m_Anna.m_User["sparkPlayerId"]);
	EXPECT_EQ(entries[0]["Score"], 60);
	EXPECT_EQ(entries[1]["userName"], "THE OLD MILL");
	EXPECT_EQ(entries[3]["rank"], 4);
	// Ben, whose 50 was beaten, finds a message with Anna's 60.
	EXPECT_EQ(m_Ben.House()["challenges"]["messageList"][0]["them"]["Score"], 60);

	EXPECT_EQ(m_Anna.House()["player"][0]["PremiumCurrency"], 0);
	// Moves the service's clock past the end of the week. The prize of 18 jewels is there at the
	// next look at the house, and looking once more doesn't pay it again.
	m_Street.m_iNow += 7 * kiDay;
	EXPECT_EQ(m_Anna.House()["player"][0]["PremiumCurrency"], 18);
	EXPECT_EQ(m_Anna.House()["player"][0]["PremiumCurrency"], 18);
	EXPECT_EQ(m_Anna.House()["challenges"]["messageList"].back()["@class"], ".ScriptMessage");
}

TEST_F(ServiceTest, TheFamilyOfAGrowingHouseGetsKeepsakes)
{
	// Person 3 is added after person 2 but gets the first keepsake, so the order of adding isn't
	// what decides.
	for (const Value& person :
		 {Value{{"PersonID", 2}, {"PersonFlags", 4}}, Value{{"PersonID", 3}, {"PersonFlags", 1}}})
		m_Anna.Do("CC_AP", {{"CC_PersonRecord", person}, {"CC_NewRelationShipRecords", Value::array()}});
	m_Anna.Do("CC_CPD", {{"CC_PlayerRecord", {{"CurrentLevel", 5}}}});
	const Value keepsakes = m_Anna.House()["memento"];
	ASSERT_EQ(keepsakes.size(), 2);
	EXPECT_EQ(keepsakes[0]["owner_id"], 3);
	EXPECT_EQ(keepsakes[1]["owner_id"], 2);
	// The update names a keepsake by its id and changes the description; the other one is then
	// deleted, so a single one with the new words is left.
	m_Anna.Do("CC_MM_U", {{"CC_ListOfItems", {{{"id", 1}, {"description", "Rain all day"}}}}});
	m_Anna.Do("CC_MM_Del", {{"CC_MementoID", 2}});
	ASSERT_EQ(m_Anna.House()["memento"].size(), 1);
	EXPECT_EQ(m_Anna.House()["memento"][0]["description"], "Rain all day");
}

TEST_F(ServiceTest, ANeighbourFromTheSocialNetworkWasReallyAsked)
{
	m_Anna.Ask("connectSocialNetwork", {{"accessToken", "a"}, {"scriptData", {{"FacebookID", "1"}}}});
	m_Anna.Do("CC_SwitchToFacebook", {{"CC_FacebookID", "1"}, {"CC_DeviceUDID", "DESKTOP_anna"}});
	m_Ben.Ask("connectSocialNetwork", {{"accessToken", "b"}, {"scriptData", {{"FacebookID", "2"}}}});
	// Ben says that he accepts an invitation from member 1. As Anna hasn't reported one, he gets
	// no friend, and she gets a request from him in its place.
	const Value accept = {
		{"CC_NeighbourRecord", {{"UserID1", "2"}, {"UserID2", "1"}, {"notificationID", "77"}}}};
	EXPECT_FALSE(m_Ben.Do("addFbNeighbour", accept).contains("friend"));
	EXPECT_EQ(m_Anna.House()["challenges"]["messageList"][0]["extCode"], "FriendRequestMessage");
	// Anna's game now reports that she did ask member 2, and the very same record from Ben makes
	// them neighbours.
	m_Anna.Do("CC_UFR",
			  {{"CC_FacebookID", "1"},
			   {"CC_ListOfRequests", {{{"UserID2", "2"}, {"request_type", 0}, {"request_time", 5.0}}}}});
	const Value reply = m_Ben.Do("addFbNeighbour", accept);
	EXPECT_EQ(reply["notificationID"], "77");
	EXPECT_EQ(reply["friend"]["FacebookID"], "1");
}

TEST_F(ServiceTest, ANameLeadsToItsHouseWithoutATokenInThePlayersOwnGameAlone)
{
	// The name is always the same, so two members who ask with it are asking for one name.
	const auto asked = [](const char* sMember, const char* sToken, const char* sOperation) {
		return Value{{"CC_FacebookID", sMember},
					 {"accessToken", sToken},
					 {"operation", sOperation},
					 {"details", {{"name", "Zoë"}}}};
	};
	m_Anna.Ask("askSocialNetwork", asked("1", "anna's token", "profile"));
	// On a shared street a name that somebody has is only reported as taken, and Ben keeps his own
	// id, 2.
	Value found = m_Ben.Ask("askSocialNetwork", asked("2", "a new token", "find"));
	EXPECT_EQ(found["taken"], true);
	EXPECT_EQ(found["id"], "2");

	(*m_Street).BelongToThePlayer();
	// After BelongToThePlayer the same question leads to the member who bears the name, so the
	// answer is Anna's id, 1, and not taken.
	found = m_Ben.Ask("askSocialNetwork", asked("2", "a new token", "find"));
	EXPECT_EQ(found["taken"], false);
	EXPECT_EQ(found["id"], "1");
	// Coming as member 1 with a new token is accepted here and replaces the old token, so Anna's
	// is refused in the next line.
	m_Ben.Ask("askSocialNetwork", asked("1", "a new token", "friends"));
	EXPECT_THAT(m_Anna.Refused("askSocialNetwork", asked("1", "anna's token", "friends")),
				HasSubstr("NOTAUTHENTICATED"));

	// Who leaves without ever having had a house is nobody's neighbour.
	const auto invitable = [&] {
		return m_Ben.Ask("askSocialNetwork", asked("2", "a new token", "invitableFriends"))["data"].size();
	};
	// Member 1 is the only one to invite besides Ben himself, and is gone from the list after
	// leaving.
	EXPECT_EQ(invitable(), 1u);
	m_Ben.Ask("askSocialNetwork", asked("1", "a new token", "leave"));
	EXPECT_EQ(invitable(), 0u);
}

TEST_F(ServiceTest, AMemberHasOneNameForAllNeighbours)
{
	// The token comes with the switch itself, so there is no separate connectSocialNetwork before
	// it.
	m_Anna.Do("CC_SwitchToFacebook",
			  {{"CC_DeviceUDID", m_Anna.m_sDevice}, {"CC_FacebookID", "1"}, {"accessToken", "hers"}});
	m_Anna.Ask("askSocialNetwork", {{"CC_FacebookID", "1"},
									{"accessToken", "hers"},
									{"operation", "profile"},
									{"details", {{"name", "Anna Reed"}}}});
	m_Anna.Ask("createChallenge",
			   {{"challengeShortCode", "friendRequest"}, {"usersToChallenge", {m_Ben.m_sUser}}});
	const Value letter = m_Ben.House()["challenges"]["messageList"][0];
	// Anna's house is called ROSE COTTAGE, but the name from her profile goes before it, in the
	// letter as well as in the friend's record below.
	EXPECT_EQ(letter["data"]["message"], "Anna Reed wants to be your neighbour!");
	const Value accepted =
		m_Ben.Do("acceptFriendRequest", {{"friendRequestId", letter["data"]["friendRequestId"]},
										 {"messageId", letter["messageId"]}});
	EXPECT_EQ(accepted["friend"]["name"], "Anna Reed");
}

TEST_F(ServiceTest, SavesThatReachTheDiskTogetherStandAndFallAlone)
{
	// Piece 1 comes before the one in question, so each save has something that could be left
	// behind if the second piece fails.
	const auto save = [](Client& client, const Value& piece) {
		const Value pieces = Value::array({{{"FurnitureID", 1}}, piece});
		return client.Send("saveGameData_3", {{"CC_SaveObj", {{"NewFurniture", pieces}}}})
			.contains("scriptData");
	};
	// Ben's second piece is a word and not a record, so his save is refused, and his piece 1 has
	// to go with it. Anna's save in the same transaction stands, and Together returns true.
	EXPECT_TRUE((*m_Street).Together([&] {
		EXPECT_FALSE(save(m_Ben, "no piece"));
		EXPECT_TRUE(save(m_Anna, {{"FurnitureID", 2}}));
	}));
	EXPECT_EQ(m_Anna.House()["furniture"].size(), 2);
	EXPECT_TRUE(m_Ben.House()["furniture"].empty());

	// A disk that fails one of them.
	service::Store(m_Store.File())
		.Run("CREATE TRIGGER fault BEFORE INSERT ON records WHEN NEW.key = '13' BEGIN "
			 "SELECT raise(ROLLBACK, 'no more'); END");
	// The trigger ends the whole transaction at piece 13, so Anna's piece 3, already accepted, is
	// undone as well. Together has to leave the function at once, before the line that reports a
	// failure, and return false so that the caller knows.
	EXPECT_FALSE((*m_Street).Together([&] {
		save(m_Anna, {{"FurnitureID", 3}});
		save(m_Ben, {{"FurnitureID", 13}});
		ADD_FAILURE() << "goes on without a transaction";
	}));
	EXPECT_EQ(m_Anna.House()["furniture"].size(), 2);
	// Alone, Ben's piece still fails on the trigger, while Anna's can be saved when it is sent
	// again.
	EXPECT_FALSE(save(m_Ben, {{"FurnitureID", 13}}));
	EXPECT_TRUE(save(m_Anna, {{"FurnitureID", 3}}));
}

TEST_F(ServiceTest, LogsAreWrittenBeforeAndAfterSignIn)
{
	Client stranger(m_Street, "DESKTOP_stranger");
	// One of the two never signs in, and both write the same three entries.
	for (Client* pClient : {&stranger, &m_Anna}) {
		pClient->Do("CC_AL", {{"CC_description", "FB Login Error"}});
		pClient->Do("addGSLog", {{"logName", "save_error"},
								 {"description", std::string(200000, 'x')},
								 {"addDay", 0},
								 {"logType", 0}});
		pClient->Ask("addAdLog", {{"params", {{"logName", "promo_click"}, {"adId", 1}}}});
	}
	service::Store store(m_Store.File());
	// Reads the log through a second connection. By id, the stranger's three entries come first
	// and Anna's three after them; an account of 0 means that nobody was signed in.
	auto lines = store.Ask("SELECT account, name, description FROM log ORDER BY id");
	for (const bool bSignedIn : {false, true})
		for (const auto& [sName, sText] : {std::pair<std::string, std::string>{"", "FB Login Error"},
										   {"save_error", std::string(20000, 'x')},
										   {"promo_click", R"({"logName":"promo_click","adId":1})"}})
		{
			// Stops the test when there is no further row, before the columns are read. The long
			// description is expected cut from 200000 to 20000 characters, and an ad's entry is
			// the text of its params.
			ASSERT_TRUE(lines.Next()) << sName;
			EXPECT_EQ(lines.Number(0) != 0, bSignedIn) << sName;
			EXPECT_EQ(lines.Text(1), sName);
			EXPECT_EQ(lines.Text(2), sText);
		}
	EXPECT_FALSE(lines.Next());
}

TEST(Service, GoesOnWithoutItsTables)
{
	TemporaryStore store;
	Street street(store.File(), "/nowhere");
	// Missing tables are reported but don't keep the service from starting.
	EXPECT_GE(street.m_Reports.size(), 7);
	Client anna(street, "DESKTOP_anna");
	anna.SignIn();
	EXPECT_TRUE(anna.House()["room"].empty());
	// Without its table the list of rewards must still be a list, so that the game can walk
	// through it.
	EXPECT_TRUE(anna.Ask("CC_GetGameFlags", Value::object())["daily_rewards"].is_array());
}

TEST(Service, AbsurdTablesKeepNobodyFromTheirHouse)
{
	namespace fs = std::filesystem;
	TemporaryStore store;
	const fs::path tables = fs::path(store.File()).parent_path() / "tables";
	// Starts from the real tables and then replaces four of them, so that what goes wrong comes
	// from these alone.
	fs::copy(SOURCE_TREE "/content/tables/Service", tables, fs::copy_options::recursive);
	// The texts are valid JSON with impossible values: numbers that no integer can hold, a word
	// where a number belongs and a field of bits far outside its word.
	for (const auto& [sTable, sText] : {
			 std::pair{"Flags.json", R"({"maintenance": 1e300, "game_flags": {"call_delay": 1e300}})"},
			 {"SecondHomes.json", R"([{"cost": 5, "totalAvailable": "many"}])"},
			 {"Keepsakes.json", R"([{"level": 9e18, "item_id": 0, "item_category": 0}])"},
			 {"Words.json", R"({"RoomFlags": {"level": [2147483647, 40]}})"},
		 })
		std::ofstream(tables / sTable) << sText;
	Street street(store.File(), tables);
	Client anna(street, "DESKTOP_anna");
	anna.SignIn();
	anna.Do("CC_AP", {{"CC_PersonRecord", {{"PersonID", 3}}}, {"CC_NewRelationShipRecords", Value::array()}});
	EXPECT_EQ(anna.House()["person"].size(), 1);
	// The home with "many" in place of a number is left out, so the list is empty and the other
	// flags still arrive.
	EXPECT_TRUE(anna.Ask("CC_GetGameFlags", Value::object())["second_home"].empty());
}

TEST(Service, SaysWhyAStoreCanNotBeUsed)
{
	TemporaryStore store;
	// Long enough for SQLite to read a file header from it, which this text isn't, so the
	// constructor has to throw.
	std::ofstream(store.File())
		<< "This is a letter to grandma, not a database of houses, but it is long enough to be one."
		<< std::string(2000, '.');
	EXPECT_THROW(Street street(store.File()), service::StoreError);
	// Here the directory doesn't exist, so the file can't even be created; that has to be the same
	// kind of error.
	EXPECT_THROW(Street street("/nowhere/houses.db"), service::StoreError);
}
