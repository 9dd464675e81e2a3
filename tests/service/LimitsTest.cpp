/*
 * Floods the service from one client and checks that its store and its working time stay bounded
 * while the others lose nothing. The fixture signs in three players and makes them neighbours
 * straight in the store, so that letters get through without invitations. Most tests send more
 * than a limit allows, then read the counts through a second connection to the same file or look
 * at another player's house. The two tests of Lines need no store: they drive the queue of
 * connections directly and check who is dropped and who is served first.
 */
#include <ctime>
#include <thread>

#include "service/Lines.h"
#include "tests/service/Client.h"

// What one client can take from a service that it shares with others.
class LimitsTest : public testing::Test
{
protected:
	void SetUp() override
	{
		for (Client* pClient : {&m_Anna, &m_Ben, &m_Pest})
			pClient->SignIn();
		// The join yields both (a, b) and (b, a), so the tie holds in both directions; OR IGNORE
		// passes over ties that are already there.
		service::Store(m_Store.File())
			.Run("INSERT OR IGNORE INTO neighbours SELECT a.id, b.id FROM accounts a, accounts b "
				 "WHERE a.id <> b.id");
	}
	void WriteToAnna(Client& sender, int iLetters)
	{
		Value letters;
		for (int i = 0; i < iLetters; ++i)
			letters.push_back({{"to_UserID", m_Anna.m_sUser}, {"type", 2}, {"flags", i}});
		sender.Do("CC_NO_A", {{"CC_ListOfNotifications", letters}});
	}

	// What the service has to work for an answer, however busy the machine is.
	static double ProcessorSeconds(const std::function<void()>& ask)
	{
		// std::clock counts the processor time of this whole process, so other programs don't
		// lengthen the measure.
		const std::clock_t start = std::clock();
		ask();
		return double(std::clock() - start) / CLOCKS_PER_SEC;
	}

	TemporaryStore m_Store;
	Street m_Street{m_Store.File()};
	Client m_Anna{m_Street, "DESKTOP_anna"}, m_Ben{m_Street, "DESKTOP_ben"}, m_Pest{m_Street, "DESKTOP_pest"};
};

TEST_F(LimitsTest, AFloodOfLettersWashesAwayOnlyItsOwn)
{
	// Ben writes before and after the flood. Of 3 + 250 + 1 = 254 letters 200 stay, and as his 4
	// must be among them, the 54 that go are the pest's own.
	WriteToAnna(m_Ben, 3);
	WriteToAnna(m_Pest, 250);
	WriteToAnna(m_Ben, 1);
	const Value letters = m_Anna.House()["notifications_new"];
	const auto isBens = [&](const Value& letter) { return letter["from_UserID"] == m_Ben.m_sUser; };
	EXPECT_EQ(letters.size(), 200u);
	EXPECT_EQ(std::count_if(letters.begin(), letters.end(), isBens), 4);
}

TEST_F(LimitsTest, AStoreFromBeforeLettersHadSendersKeepsItsMail)
{
	WriteToAnna(m_Ben, 1);
	{
		// Takes the store back to an older layout. Triggers and indexes go first, because SQLite
		// refuses to drop a column that one of them still uses. The block closes this connection
		// before the store is opened anew.
		service::Store store(m_Store.File());
		store.Run("ALTER TABLE mail DROP COLUMN sender");
		store.Run("ALTER TABLE homes DROP COLUMN sold");
		for (const char* sSql :
			 {"DROP TRIGGER fewJewels", "DROP TRIGGER fewGifts", "DROP TRIGGER fewGiftsTaken",
			  "DROP TRIGGER fewGuests", "DROP INDEX jewelsInOrder", "DROP INDEX giftsInOrder",
			  "DROP INDEX giftsTakenInOrder", "DROP INDEX guests", "ALTER TABLE jewels DROP COLUMN entry",
			  "ALTER TABLE gifts DROP COLUMN owner", "ALTER TABLE gifts DROP COLUMN entry",
			  "ALTER TABLE giftsTaken DROP COLUMN entry", "ALTER TABLE tokens DROP COLUMN guest"})
			store.Run(sSql);
		store.Run("PRAGMA user_version = 1");
	}
	// Opening the store brings the layout up to date. The letter from before and the one written
	// now make 2.
	Street reopened(m_Store.File());
	WriteToAnna(m_Ben, 1);
	EXPECT_EQ(m_Anna.House()["notifications_new"].size(), 2u);
}

TEST_F(LimitsTest, TheLogIsLimitedInBytes)
{
	Client stranger(m_Street, "DESKTOP_stranger");
	service::Store store(m_Store.File());
	// Adds one entry of the given size and returns the length of all descriptions together.
	const auto log = [&](size_t uBytes) {
		stranger.Ask("addAdLog", {{"params", {{"logName", "ad"}, {"adId", std::string(uBytes, 'x')}}}});
		return store.Number("SELECT sum(length(description)) FROM log");
	};
	EXPECT_LE(log(1 << 20), 20000);
	// A single entry is cut to 20000 at most, so 900 of them would come to 18,000,000, more than
	// the 16 << 20 = 16,777,216 that the whole log may hold.
	for (int i = 0; i < 900; ++i)
		stranger.Ask("CC_AL", {{"CC_description", std::string(20000, 'x')}});
	EXPECT_NEAR(log(1), 16 << 20, 200000);
}

TEST_F(LimitsTest, ALevelBeyondAllCountingDoesNotTurnRound)
{
	// Keepsakes go to members of the family as the level rises, so somebody has to live here
	// first. A count that ran past INT64_MAX and became negative would bring none.
	m_Pest.Do("CC_AP", {{"CC_PersonRecord", {{"PersonID", 3}, {"PersonFlags", 1}}},
						{"CC_NewRelationShipRecords", Value::array()}});
	m_Pest.Do("CC_CPD", {{"CC_PlayerRecord", {{"CurrentLevel", INT64_MAX}}}});
	EXPECT_FALSE(m_Pest.House()["memento"].empty());
}

TEST_F(LimitsTest, ManyPeopleLeaveALargeFamilyAtOnce)
{
	Value ties, leaving;
	// Person 3000 is tied to the persons 0 to 2999 in turn. When 0 to 1499 leave, they take 6 *
	// 1500 ties from the six full rounds and 1500 from the last 2000, so 20000 - 10500 = 9500
	// remain.
	for (int i = 0; i < 20000; ++i)
		ties.push_back({{"RelationshipID", i}, {"Person1ID", i % 3000}, {"Person2ID", 3000}});
	m_Pest.Do("CC_ImportFamily", {{"CC_PersonRecords", Value::array()},
								  {"CC_ListOfRooms", Value::array()},
								  {"CC_NewRelationShipRecords", ties}});
	for (int i = 0; i < 1500; ++i)
		leaving.push_back(i);
	// Holding each tie against each person who leaves would take 30 million comparisons, which the
	// time limit is there to notice.
	EXPECT_LT(ProcessorSeconds([&] { m_Pest.Do("CC_P_Delete", {{"CC_PersonRecords", leaving}}); }), 2);
	EXPECT_EQ(m_Pest.House()["relationships"].size(), 9500u);
}

TEST_F(LimitsTest, NeitherARecordNorAHouseGrowsForEver)
{
	// Tells whether the save was accepted. A new member is added to what the room already has, so
	// a, b and c bring room 1 to about 21000 characters and d would make it 28000.
	const auto save = [&](int iRoom, const std::string& sMember) {
		const Value room = {{"RoomID", iRoom}, {sMember, std::string(7000, 'x')}};
		return m_Pest.Send("saveGameData_rooms", {{"saveData", {{"data", {room}}}}}).contains("scriptData");
	};
	EXPECT_TRUE(save(1, "a"));
	EXPECT_TRUE(save(1, "b"));
	EXPECT_TRUE(save(1, "c"));
	EXPECT_FALSE(save(1, "d"));
	int iRooms = 2;
	while (iRooms < 1000 && save(iRooms, "a"))
		++iRooms;
	// Some 443 rooms of about 7100 bytes fill 3 MiB. The tolerance covers room 1, which is three
	// times as large.
	EXPECT_NEAR(iRooms * 7100, 3 << 20, 20000);
	// What is there can still be changed.
	EXPECT_TRUE(save(2, "a"));
}

TEST_F(LimitsTest, CrumbsCostNoMoreThanTheirSize)
{
	// Four characters make one more list, so 4 MB of text hold a million of them: small to send,
	// but far larger once parsed.
	std::string sCrumbs = "1";
	while (sCrumbs.size() < 4'000'000)
		sCrumbs += ",[1]";
	const std::string sMessage = R"({"event":"introduce","attributes":{"run":[)" + sCrumbs + "]}}";
	EXPECT_THAT((*m_Street).Handle(*m_Pest.m_pSession, sMessage, kiMorning), testing::HasSubstr("too many"));

	int iPiece = 0;
	const auto saveMore = [&] {
		Value save;
		for (int i = 0; i < 10000; ++i)
			save["NewFurniture"].push_back({{"FurnitureID", iPiece++}});
		return m_Pest.Send("saveGameData_3", {{"CC_SaveObj", save}}).contains("scriptData");
	};
	EXPECT_TRUE(saveMore());
	// The count includes the batch that was refused, so to stay below 50,000 the fourth batch of
	// 10,000 at the latest must be turned down.
	while (iPiece < 100'000 && saveMore()) {
	}
	EXPECT_LT(iPiece, 50'000);
}

TEST_F(LimitsTest, WhatIsKeptBesideTheHouseIsLimitedToo)
{
	constexpr int kiMessages = 1200;
	const std::string sLong(900, 'x');
	const auto gift = [&](int i) { return Value{{"GiftUserID", m_Pest.m_sUser}, {"GiftID", i}}; };
	// One row for each table that could grow: how to count it, the most it may hold and how to add
	// one entry.
	const struct
	{
		const char* m_sCount;
		int m_iMost;
		std::function<void(int i)> m_Add;
	} aFloods[] = {
		{"SELECT count(*) FROM jewels", 1000,
		 [&](int i) {
			 const Value record = {{"amount", 1}, {"unique_id", i}, {"description", sLong}};
			 m_Pest.Do("saveGameData_3", {{"CC_SaveObj", {{"PremiumRewards_v1", {record}}}}});
		 }},
		{"SELECT count(*) FROM answered", 1010,
		 [&](int i) {
			 // The request numbers fall, so the oldest answer has the highest number and age can't
			 // be mistaken for number.
			 m_Pest.Ask("CC_U_NI",
						{{"CC_RequestID", 1'000'000 - i},
						 {"CC_InteractionRecord", {{"UserID1", m_Pest.m_sUser}, {"UserID2", ""}}}});
		 }},
		{"SELECT count(*) FROM gifts", 1000,
		 [&](int i) {
			 Value offer = gift(i);
			 offer["Expires"] = 1;
			 m_Pest.Do("ClaimGiftLink", {{"CC_GiftRecord", offer}});
		 }},
		{"SELECT count(*) FROM giftsTaken", 1000,
		 [&](int i) {
			 m_Pest.Do("ClaimGiftLink", {{"CC_GiftRecord", gift(i)}});
		 }},
		{"SELECT count(*) FROM runs", 1010,
		 [&](int i) {
			 // Gives each new run a time of its own.
			 ++m_Street.m_iNow;
			 Client stranger(m_Street, "DESKTOP_" + std::to_string(i));
			 stranger.Ask("authenticateDevice", {{"deviceId", stranger.m_sDevice}});
		 }},
		{"SELECT count(*) FROM tokens", 10'000,
		 [&](int i) {
			 m_Pest.Ask("askSocialNetwork", {{"CC_FacebookID", std::to_string(i)},
											 {"accessToken", "x"},
											 {"operation", "profile"},
											 {"details", {{"name", "Guest"}}}});
		 }},
	};
	// PremiumCurrency is read from the player's record at the end, so there has to be one.
	m_Pest.Do("CC_CPD", {{"CC_PlayerRecord", {{"Coins", 5}}}});
	service::Store store(m_Store.File());
	// Starts the table of tokens at its limit of 10,000 without sending as many messages; the
	// flood then adds 1200 more.
	store.Run("WITH RECURSIVE n(i) AS (SELECT 1 UNION ALL SELECT i + 1 FROM n WHERE i < 10000) "
			  "INSERT INTO tokens (id, hash, guest) SELECT 'guest ' || i, '', i FROM n");
	for (const auto& flood : aFloods) {
		(*m_Street).Together([&] {
			for (int i = 0; i < kiMessages; ++i)
				flood.m_Add(i);
		});
		EXPECT_LE(store.Number(flood.m_sCount), flood.m_iMost) << flood.m_sCount;
	}
	// Limits on tokens don't take the members themselves away, and the jewels of entries that were
	// dropped still count: 1200 in the balance, though at most 1000 rows are left.
	EXPECT_EQ(store.Number("SELECT count(*) FROM members"), kiMessages);
	EXPECT_EQ(m_Pest.House()["player"][0]["PremiumCurrency"], kiMessages) << "all jewels count";

	// An answer that echoes what was asked isn't kept at any length.
	Value parts = Value::object();
	// The name of an unknown part comes back in LeftOut, so a long name makes a long answer.
	parts[std::string(3000, 'x')] = 1;
	EXPECT_THAT(m_Pest.Refused("saveGameData_3", {{"CC_RequestID", 2'000'000}, {"CC_SaveObj", parts}}),
				testing::HasSubstr("too long"));
}

TEST_F(LimitsTest, AResidentsInvitationWaitsHoweverManyPlayersTheyInvite)
{
	Client late(m_Street, "DESKTOP_late");
	late.SignIn();
	late.Do("CC_NO_A", {{"CC_ListOfNotifications", {{{"to_UserID", "uid_Amara"}, {"type", 1}}}}});
	const Value letters = late.House()["challenges"]["messageList"];
	ASSERT_EQ(letters.size(), 1);
	// Adds 1101 invitations, to the receivers 1000 to 2100, from a sender who is already in the
	// table. The one that was read above must still be good afterwards.
	service::Store(m_Store.File())
		.Run("WITH RECURSIVE n(i) AS (SELECT 1000 UNION ALL SELECT i + 1 FROM n WHERE i < 2100) "
			 "INSERT INTO invitations (sender, receiver) SELECT (SELECT max(sender) FROM invitations), i "
			 "FROM n");
	EXPECT_TRUE(late.Do("acceptFriendRequest", {{"friendRequestId", letters[0]["data"]["friendRequestId"]},
												{"messageId", letters[0]["messageId"]}})
					.contains("friend"));
}

TEST(Lines, WhoHasHungUpMakesRoomFirst)
{
	service::Session stranger, player{.m_sRun = "a run", .m_iAccount = 1};
	service::Lines lines{{.m_uLines = 2}};
	int iSocket = 0;
	// Any pointer that isn't null passes for an open connection here; null stands for one that has
	// hung up. The signed-in player has to go before the stranger who is still there.
	lines.Open(reinterpret_cast<lws*>(&iSocket), &stranger);
	service::Line& gone = lines.Open(nullptr, &player);
	EXPECT_EQ(lines.InTheWay(), &gone);
}

TEST(Lines, WhoHasAskedForMuchWaitsOnEveryLine)
{
	service::Session pest{.m_iAccount = 1}, anna{.m_iAccount = 2};
	service::Lines lines{{}};
	// Opens another line for the same session and puts one whole message on it.
	const auto ask = [&](service::Session& session) {
		service::Line& line = lines.Open(nullptr, &session);
		lines.Hear(line, "?", 1);
		lines.MessageEnds(line);
		return &line;
	};
	service::Line* pFirst = ask(pest);
	ask(pest);
	EXPECT_EQ(lines.Next(), pFirst);
	lines.TakeMessage(*pFirst);
	// The second of work is charged to the account and not to the line, so forgetting the line
	// doesn't clear it. Anna is served next, although the pest's messages came earlier.
	lines.HasWorked(*pFirst, std::chrono::seconds(1));
	lines.Forget(*pFirst);
	ask(pest);
	service::Line* pAnna = ask(anna);
	EXPECT_EQ(lines.Next(), pAnna);
	lines.TakeMessage(*pAnna);
	// She is about to ask again.
	EXPECT_EQ(lines.Next(), nullptr);
	EXPECT_TRUE(lines.SomebodyWaits());
	// The pest is only put off, not shut out: after a short wait its turn comes.
	std::this_thread::sleep_for(std::chrono::milliseconds(50));
	EXPECT_NE(lines.Next(), nullptr);
}

TEST_F(LimitsTest, MadeUpPlayersPushNobodyOut)
{
	constexpr int kiMadeUp = 510;
	// The device's name serves as the access token, so each player has a different one.
	const auto join = [](Client& client, const std::string& sID) {
		client.Ask("connectSocialNetwork",
				   {{"accessToken", client.m_sDevice}, {"scriptData", {{"FacebookID", sID}}}});
		client.Take(client.Ask("LoginFacebookV2", {{"Params", {{"FacebookID", sID}}}}));
	};
	const auto ask = [](Client& client, const std::string& sID, const char* sOperation,
						const Value& details) {
		return client.Ask("askSocialNetwork", {{"CC_FacebookID", sID},
											   {"accessToken", client.m_sDevice},
											   {"operation", sOperation},
											   {"details", details}})["data"];
	};
	const auto invite = [&](Client& client, const std::string& sID) {
		client.Ask("createChallenge",
				   {{"challengeShortCode", "friendRequest"}, {"usersToChallenge", {m_Anna.m_sUser}}});
		ask(client, sID, "profile", {{"name", client.m_sDevice}});
		ask(client, sID, "sendRequest", {{"to", {"9001"}}, {"message", "Hello!"}, {"data", ""}});
	};
	// Looks for the id with its quotes, so that it isn't found inside a longer one.
	const auto has = [](const std::string& sList, const std::string& sID) {
		return sList.find('"' + sID + '"') != std::string::npos;
	};
	// Both what she finds in her inbox and who she finds among her friends.
	const auto annaSees = [&](Client& client, const std::string& sID) {
		const std::string sRequests = ask(m_Anna, "9001", "requests", Value::object()).dump();
		const std::string sFriends = ask(m_Anna, "9001", "friends", Value::object()).dump();
		const std::string sInbox = m_Anna.House()["challenges"].dump();
		return has(sRequests, sID) && has(sFriends, sID) && has(sInbox, client.m_sUser);
	};

	// Anna joins before anybody sends a request to 9001. Ben is the first to ask and late the
	// last, with 510 made-up players between them, so a limit that drops either the oldest or the
	// newest would lose one of the two.
	join(m_Anna, "9001");
	ask(m_Anna, "9001", "profile", {{"name", "Anna"}});
	join(m_Ben, "9002");
	invite(m_Ben, "9002");
	for (int i = 0; i < kiMadeUp; ++i) {
		const std::string sID = std::to_string(1000 + i);
		Client madeUp(m_Street, "DESKTOP_" + sID);
		join(madeUp, sID);
		invite(madeUp, sID);
	}
	EXPECT_TRUE(annaSees(m_Ben, "9002"));
	Client late(m_Street, "DESKTOP_late");
	join(late, "9003");
	invite(late, "9003");
	EXPECT_TRUE(annaSees(late, "9003"));
}
