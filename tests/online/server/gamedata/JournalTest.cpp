/*
 * Tests the journal that carries changes to the service: a change becomes a numbered file, goes up
 * in order, and is deleted once it is dealt with. The fixture starts with the game's own saving
 * switched off, so that the files on the disk are those a test has written. Tests write letters,
 * let time pass with scripted commands, then compare what the service was sent, which files are
 * left and the two stored counters. In between they put a missing network, a slow or full disk,
 * damaged files, refusals and late replies.
 */
#include <gmock/gmock.h>

#include <future>
#include <set>

#include "data/config/GameConfig.h"
#include "engine/utility/LocalStorage.h"
#include "game/play/GameMain.h"
#include "online/server/gamedata/ServerDataObject.h"
#include "platform/base/Jobs.h"
#include "platform/device/SecureStore.h"
#include "platform/serial/SavedValue.h"
#include "tests/SavedGame.h"

using testing::ElementsAre;
using testing::IsEmpty;

// The changes here are friends who move in: each is one file and one event, told apart by a letter.
class Journal : public SavedGame
{
protected:
	void SetUp() override
	{
		SavedGame::SetUp();
		GameMain::Instance()->m_bDisableSaving = true;
		Data().UploadAllSavedData([] {});
		Jobs::Pump(true);
	}
	// Written, but not sent before the next frame.
	static void Write(const std::string& sLetters)
	{
		// Tests look at the files as soon as this returns, so the disk jobs must be through by
		// then.
		for (char cLetter : sLetters)
			Data().AddFriendID({cLetter});
		Jobs::Pump(true);
	}
	// Joins the letters in the order of the requests, so one string shows order, loss and
	// repetition: a file sent twice would give "aab" instead of "ab".
	static std::string Sent()
	{
		std::string sLetters;
		for (const Value& attributes : ServiceTap::Sent("CC_FB_A"))
			sLetters += TextOf(attributes["CC_Record"], "facebook_id");
		return sLetters;
	}
	static std::string File(int iNumber)
	{
		return Files::Storage("save_data_" + std::to_string(iNumber) + ".bin");
	}
	// Waits for pending disk jobs first. Callers compare with ElementsAre, so they also depend on
	// the names being listed in order.
	static std::vector<std::string> OnDisk()
	{
		Jobs::Pump(true);
		std::vector<std::string> aNames;
		for (const Files::Entry& entry : Files::List(Files::StorageFolder()))
			if (entry.sName.starts_with("save_data_"))
				aNames.push_back(entry.sName);
		return aNames;
	}
	// After three files written offline this is 0 and 3: the second number is the one the next
	// file gets. An upload at sign-in that empties the journal sets both back to 0.
	static std::pair<int, int> Counters()
	{
		return {LocalStorage::Instance()->GetInt("LastSaveItem"),
				LocalStorage::Instance()->GetInt("LastSaveID")};
	}
	// Returns false if there is nothing to send; the callback has then already run. Requests sent
	// earlier are forgotten, so Sent() tells of this upload alone.
	bool UploadAsAtSignIn()
	{
		m_iFinished = 0;
		ServiceTap::ForgetSent();
		return Data().UploadAllSavedData([this] { ++m_iFinished; });
	}
	int m_iFinished = 0;
};

TEST_F(Journal, WaitsForTheNetworkAndThenGoesUpInOrder)
{
	Play("service offline\nwait 0.5");
	Write("abc");
	Play("wait 2");
	EXPECT_EQ(Sent(), "");
	EXPECT_THAT(OnDisk(), ElementsAre("save_data_0.bin", "save_data_1.bin", "save_data_2.bin"));
	EXPECT_EQ(Counters(), std::pair(0, 3));

	Play("service online\nwait until saved friends 3\nwait 0.5");
	EXPECT_EQ(Sent(), "abc");
	EXPECT_THAT(OnDisk(), IsEmpty());
	// While the game is played the numbers run on after files 0 to 2 are gone; they do not start
	// again at 0.
	Write("d");
	EXPECT_THAT(OnDisk(), ElementsAre("save_data_3.bin"));
}

TEST_F(Journal, WhatIsBoughtAndItsPriceLieInOneFile)
{
	GameMain::Instance()->m_bDisableSaving = false;
	Play("service offline\nwait 8");
	// With saving switched on the game writes files of its own while offline, so the test compares
	// with this number.
	const size_t uBefore = OnDisk().size();
	Data().UpdatePets({{{"pet_index", 1}, {"name", "Rex"}}});
	Play("coins 123");
	// OnDisk waits for the disk, so an unchanged number means that no file has even been queued.
	// Pet and price wait a moment for each other.
	EXPECT_EQ(OnDisk().size(), uBefore) << "a game that is killed here has neither";
	Play("wait 0.1");
	EXPECT_EQ(OnDisk().size(), uBefore + 1);
	Play("service online\nwait until saved pets 1\nwait until saved player/0/Coins 123");
}

TEST_F(Journal, GoesUpAtSignInBeforeTheHouseIsFetched)
{
	GameMain::Instance()->m_bDisableSaving = false;
	Play("service offline\nwait 0.5\nrelative mother Sue\nwork build Tom\nwait 1");
	const int iCoins = Player().GetNumCoins();
	// The service still knows two people. The restart shows three only if the files go up before
	// the house is read.
	Play("expect saved person 2\nservice online");
	RestartToPlay();
	Play("expect people 3\nexpect built Tom building");
	EXPECT_EQ(Player().GetNumCoins(), iCoins);
}

TEST_F(Journal, WhatAnOlderVersionHasNotSentGoesUpAtSignIn)
{
	// It names neither a service nor who had played last.
	ServerDataObject object(ServerDataObject::SERVER_OBJECT_FRIEND_ID, "x");
	object.m_UserID = ServerManager::Instance()->GetDatabaseUserID();
	object.m_Service = true;
	// Written past the journal, whose counters are not told of it; the sign-in has to find the
	// file all the same.
	Files::WriteNow(File(0), object.Pack());
	// Nor does a house name that the service had no time to answer.
	LocalStorage::Instance()->SetString("HouseNameAsked_" + ServerManager::Instance()->GetSparkPlayerID(),
										"ROSEBANK");
	RestartToPlay();
	EXPECT_EQ(Sent(), "x");
	Play("wait until saved unique_house_name ROSEBANK\nexpect house name \"ROSEBANK\"");
}

TEST_F(Journal, ProgressRunsFromNothingToAll)
{
	EXPECT_FALSE(UploadAsAtSignIn());
	EXPECT_EQ(m_iFinished, 1);
	EXPECT_EQ(Data().UpdateUpload(), 1) << "of an empty journal";

	Write("abcd");
	ASSERT_TRUE(UploadAsAtSignIn());
	std::set<double> aSeen;
	for (int i = 0; i < 60; ++i) {
		aSeen.insert(Data().UpdateUpload());
		Loop::Advance(1.0 / 60);
	}
	// Four files make steps of a quarter, which a double holds exactly, so the values can be
	// compared without a tolerance.
	EXPECT_THAT(aSeen, ElementsAre(0, 0.25, 0.5, 0.75, 1));
	EXPECT_EQ(m_iFinished, 1);
	EXPECT_EQ(Counters(), std::pair(0, 0));
}

TEST_F(Journal, AFileIsNotSentBeforeASlowDiskHasWrittenIt)
{
	std::promise<void> disk;
	// Blocks the ordered queue, so the write queued behind it cannot start until the promise is
	// kept.
	Jobs::RunInOrder([free = disk.get_future().share()] { free.wait(); }, nullptr);
	Data().AddFriendID("a");
	// Frames are stepped by hand and Pump is called without true: waiting here for the blocked job
	// would never end, as this thread is the one that frees it.
	for (int iFrame = 0; iFrame < 20; ++iFrame) {
		Data().Update(1.0 / 60);
		Jobs::Pump();
		ServerManager::Instance()->Tick(1.0 / 60);
	}
	EXPECT_TRUE(Data().HasSaveData());
	disk.set_value();
	Play("wait 1\nexpect saved friends 1");
	EXPECT_EQ(Sent(), "a");
}

TEST_F(Journal, AFileIsCountedBeforeItIsOnTheDiskAndNeitherIsWaitedFor)
{
	auto stall = [](std::promise<void>& disk) {
		Jobs::RunInOrder([free = disk.get_future().share()] { free.wait(); }, nullptr);
	};
	const auto sStoreBefore = Files::Read(Files::Storage("store.bin"));
	std::promise<void> beforeFirst, firstIsWritten, beforeSecond;
	stall(beforeFirst);
	Data().AddFriendID("a");
	// Runs after the first file's jobs and before the second stall, which fixes the moment between
	// the two files.
	Jobs::RunInOrder([&] { firstIsWritten.set_value(); }, nullptr);
	stall(beforeSecond);
	Data().AddFriendID("b");
	EXPECT_TRUE(Files::Read(Files::Storage("store.bin")) == sStoreBefore);

	// What a game that is killed between the two files finds at its next start.
	beforeFirst.set_value();
	firstIsWritten.get_future().wait();
	// Drops the store held in memory, so that the counters come from the disk. A count below 1
	// would overlook file 0, which is already there.
	SecureStore::Destroy();
	EXPECT_TRUE(Files::Exists(File(0)));
	EXPECT_GE(Counters().second, 1);
	beforeSecond.set_value();
	Jobs::Pump(true);
}

TEST_F(Journal, AFullDiskLosesNothingWhileTheGameRuns)
{
	Files::FailWritesAfter(10);
	Write("ab");
	Files::FailWritesAfter(-1);
	EXPECT_THAT(OnDisk(), IsEmpty());
	Play("wait 1");
	EXPECT_EQ(Sent(), "ab");
}

TEST_F(Journal, ABadFileInTheMiddleNeverHoldsUpTheSignIn)
{
	auto stamped = [](int iType, double fOtherUser = 0) {
		ServerDataObject object(iType, "x");
		object.m_UserID = ServerManager::Instance()->GetDatabaseUserID() + fOtherUser;
		object.m_Service = true;
		return object.Pack();
	};
	const std::string sGood = stamped(ServerDataObject::SERVER_OBJECT_FRIEND_ID);
	std::string sGarbled = sGood;
	sGarbled[sGarbled.size() / 2] ^= 0x55;
	// In sSent, "ac" means that the file alone was skipped, "a" that what follows it was dropped
	// too. Without sBytes there is no file at all, which differs from an empty one.
	const struct
	{
		const char* sCase;
		std::optional<std::string> sBytes;
		const char *sSent, *sLogged;
	} aCases[] = {
		{"whole", sGood, "axc", ""},
		{"missing", {}, "ac", ""},
		{"of an unknown type", stamped(99), "ac", ""},
		{"short of data", stamped(ServerDataObject::SERVER_OBJECT_ADD_PERSON), "ac", ""},
		{"empty", "", "a", "FATAL BIN ERROR"},
		{"cut", sGood.substr(0, sGood.size() - 3), "a", "FATAL BIN ERROR"},
		{"garbled", sGarbled, "a", "FATAL BIN ERROR"},
		{"something else", PackValue({1, 2, 3}), "a", "FATAL BIN read ERROR"},
		{"somebody else's", stamped(ServerDataObject::SERVER_OBJECT_FRIEND_ID, 1), "a", ""},
	};
	for (const auto& bad : aCases) {
		SCOPED_TRACE(bad.sCase);
		// The case before has left the counters at 0, so b lies in file 1 and can be replaced
		// there.
		Write("abc");
		Files::Delete(File(1));
		if (bad.sBytes)
			Files::WriteNow(File(1), *bad.sBytes);
		ASSERT_TRUE(UploadAsAtSignIn());
		Play("wait 0.6");
		EXPECT_EQ(Sent(), bad.sSent);
		EXPECT_EQ(m_iFinished, 1);
		EXPECT_THAT(OnDisk(), IsEmpty());
		EXPECT_EQ(Counters(), std::pair(0, 0));
		std::string sFatal;
		for (const Value& line : ServiceTap::Sent("addGSLog"))
			if (std::string sText = TextOf(line, "description"); sText.find("FATAL") != sText.npos)
				sFatal += sText.substr(0, sText.rfind(" _")).substr(sText.find("FATAL"));
		EXPECT_EQ(sFatal, bad.sLogged);
	}
}

TEST_F(Journal, ARefusedChangeWaitsBeforeItIsSentAgain)
{
	for (const bool bAtSignIn : {false, true}) {
		SCOPED_TRACE(bAtSignIn);
		Play("service forget\nservice refuse CC_Ach_Update always");
		Data().SaveAchievements(Value::array());
		Write("a");
		if (bAtSignIn)
			UploadAsAtSignIn();
		// Sent at once and again about 30 seconds later, which makes two. The letter behind it has
		// to wait until the change in front has passed.
		Play("wait 31\nexpect sent CC_Ach_Update 2");
		EXPECT_EQ(Sent(), "");
		Play("service mend\nwait 30\nexpect sent CC_Ach_Update 3");
		EXPECT_EQ(Sent(), "a");
	}
	EXPECT_EQ(m_iFinished, 1);
}

TEST_F(Journal, AFileOnItsWayIsNotSentTwiceWhenTheHouseIsReloaded)
{
	Play("service delay CC_FB_A 1 2000");
	Write("ab");
	Play("wait 0.5");
	// UploadAsAtSignIn would forget the requests made so far, and a second "a" could not be told
	// from the first.
	Data().UploadAllSavedData([this] { ++m_iFinished; });
	Play("wait 2");
	EXPECT_EQ(Sent(), "ab");
	EXPECT_EQ(m_iFinished, 1);
}

TEST_F(Journal, ALateReplyToADiscardedJournalDeletesNoNewFile)
{
	Play("service delay CC_FB_A 1 1000\nservice lose CC_MM_Del");
	Write("a");
	Play("wait 0.5");
	Data().Reset();
	// After the reset this change takes number 0 again, the number of the file whose reply is
	// still on its way.
	Data().DeleteMemento(1);
	Play("wait 2");
	EXPECT_THAT(OnDisk(), ElementsAre("save_data_0.bin"));
}

TEST_F(Journal, IsGivenUpAfterTooManySignInsOrWhenTheServiceSaysSo)
{
	GameConfig::MAX_OFFLINE_SAVE_ATTEMPTS = 3;
	Write("a");
	for (int iSignIn = 1; iSignIn <= 4; ++iSignIn) {
		// Stands for the end of a game: the count of attempts has to outlive the manager.
		GameDataManager::Destroy();
		EXPECT_EQ(UploadAsAtSignIn(), iSignIn <= 3);
	}
	EXPECT_EQ(m_iFinished, 1);
	EXPECT_TRUE(TraceLog::Contains("Failed 3 Times, Deleting data"));
	EXPECT_THAT(OnDisk(), IsEmpty());

	Write("b");
	GameConfig::KILL_SAVE_DATA = true;
	EXPECT_FALSE(UploadAsAtSignIn());
	Play("wait 0.5");
	EXPECT_EQ(Sent(), "");
	EXPECT_THAT(OnDisk(), IsEmpty());
	EXPECT_FALSE(GameConfig::KILL_SAVE_DATA);
}

TEST_F(Journal, AChangeThatIsAlwaysRefusedCanBeSkippedAtSignInAndTheRestIsKept)
{
	for (const std::string sEvent : {"CC_MM_Del", "CC_Ach_Update"}) {
		SCOPED_TRACE(sEvent);
		GameMain::Instance()->m_bDisableSaving = true;
		Play("service forget\nservice refuse " + sEvent + " always");
		sEvent == "CC_MM_Del" ? Data().DeleteMemento(1) : Data().SaveAchievements(Value::array());
		Write("a");
		// RETRY meets the same refusal, so "a" still waits; SKIP drops just the refused change.
		Play("restart\nwait for \"SAVE ERROR\" 5\npicture notice_save_refused\ntouch \"RETRY\"\nwait 1");
		EXPECT_EQ(Sent(), "");
		Play("touch \"SKIP\"\nwait until state playing\nservice mend");
		EXPECT_EQ(Sent(), "a");
	}
}

TEST_F(Journal, GoesWithTheRestartAfterASessionError)
{
	Play("service lose CC_FB_A");
	Write("ab");
	GameMain::Instance()->BeginSessionInvalidDialog();
	Play("wait 1");
	Data().Update(0);
	Play("wait 1\nexpect sent CC_FB_A 1\ntouch \"RESTART\"\nwait 0.1\nwait until state playing");
	// The one "a" dates from before the error. Had the journal survived the restart, more letters
	// would follow.
	EXPECT_EQ(Sent(), "a");
}
