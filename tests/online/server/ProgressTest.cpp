#include <sys/resource.h>

#include <csignal>

#include "game/play/GameMain.h"
#include "online/server/ServiceSettings.h"
#include "service/Service.h"
#include "tests/SavedGame.h"

// Whatever happens to the disk or the service, what the player has done is kept, or the player is told.
class KeptProgress : public SavedGame
{
protected:
	void PlayOffLine()
	{
		Play("coins 700\nwait 8\nservice offline\nwait for \"PLAYING\"\ntouch \"PLAYING\"\n"
			 "relative mother Sue\ncoins 4321\nwait 8");
	}
	void ExpectAllOfIt() { Play("wait until state playing\nexpect coins 4321\nexpect people 3"); }
	void EndGame()
	{
		Loop::EndGame();
		Play("service online");
	}
	static std::string Houses() { return ServiceSettings::LocalStore(); }
};

// While it lives no file of this process takes another byte.
struct FullDisk
{
	FullDisk()
	{
		std::signal(SIGXFSZ, SIG_IGN);
		getrlimit(RLIMIT_FSIZE, &before);
		const rlimit none{0, before.rlim_max};
		setrlimit(RLIMIT_FSIZE, &none);
	}
	~FullDisk() { setrlimit(RLIMIT_FSIZE, &before); }
	rlimit before{};
};

TEST_F(KeptProgress, TheSaveErrorsRestartKeepsTheJournal)
{
	PlayOffLine();
	GameMain::Instance()->BeginSaveFailureDialog();
	Play("service online\nwait 1\ntouch \"RESTART\"\nwait until state connecting");
	ExpectAllOfIt();
}

TEST_F(KeptProgress, AFullDiskIsToldOfAndPlayGoesOnWhenThereIsRoom)
{
	for (const bool bOffLine : {false, true}) {
		SCOPED_TRACE(bOffLine);
		if (bOffLine)
			Play("service offline\nwait for \"PLAYING\"\ntouch \"PLAYING\"");
		const std::string sCoins = bOffLine ? "coins 22" : "coins 11";
		{
			FullDisk disk;
			Play(sCoins + "\nwait for \"no space left\" 12\nwait 5\nexpect play stopped");
		}
		Play("picture notice_disk_full\nwait until play free\nwait 1\nexpect no \"no space left\"");
		EndGame();
		Play("start\nwait until state playing\nexpect " + sCoins);
	}
}

TEST_F(KeptProgress, TheJournalOutlivesItsCounters)
{
	PlayOffLine();
	EndGame();
	Play("delete stored store.key\nstart");
	ExpectAllOfIt();
}

TEST_F(KeptProgress, ARunThatTheServiceHasForgottenSignsInAgain)
{
	PlayOffLine();
	Clock::Step(31 * 24 * 3600 * 1000.0);
	const service::Service restarted(Houses(), INSTALL_TREE "/Service", Trace, Clock::Now());
	Play("service online\nwait until state connecting\nwait until state playing\nexpect people 3\n"
		 "expect saved player/0/Coins 4321");
}

TEST_F(KeptProgress, AStoreThatCannotBeUsedIsNamedLeftAloneAndTakenWhenItIsMended)
{
	PlayOffLine();
	EndGame();
	const std::string sSound = *Files::Read(Houses());
	std::string sTorn = sSound, sReadOnly = sSound;
	std::fill(sTorn.end() - 8192, sTorn.end(), 'x');
	sReadOnly[18] = 3; // the header's way to say so; permissions don't bind everybody who runs tests
	const struct
	{
		std::optional<std::string> sBytes;
		std::string sCause;
	} aCases[] = {{std::string(5000, 'x'), "damaged"},
				  {sTorn, "damaged"},
				  {"", "damaged"},
				  {sReadOnly, "read-only"},
				  {{}, "missing"}};
	for (const auto& [sBytes, sCause] : aCases) {
		SCOPED_TRACE(sCause);
		EndGame();
		for (const char* sEnding : {"", "-wal", "-shm"})
			Files::Delete(Houses() + sEnding);
		if (sBytes)
			Files::WriteNow(Houses(), *sBytes);
		Play("start\nwait for \"is " + sCause + "\" 5\npicture notice_store_" + sCause +
			 "\ntouch \"RETRY\"\nwait 16\nexpect no \"Unable to connect\"\nexpect \"is " + sCause + "\"");
		EXPECT_TRUE(Files::Read(Houses()) == sBytes);
	}
	Files::WriteNow(Houses(), sSound);
	Play("touch \"RETRY\"");
	ExpectAllOfIt();
}

TEST_F(KeptProgress, AFullDiskAtTheStartIsNamed)
{
	EndGame();
	{
		FullDisk disk;
		Play("start\nwait for \"no space left\" 5");
	}
	Play("touch \"RETRY\"\nwait until state playing\nexpect people 2");
}

TEST_F(KeptProgress, ANewHouseLeavesTheDamagedOneAndItsJournalAside)
{
	PlayOffLine();
	EndGame();
	Play("damage stored houses.db\nstart\nwait for \"is damaged\" 5\ntouch \"NEW HOUSE\"\n"
		 "wait until state playing\nexpect people 0\nexpect coins != 4321");
	EXPECT_EQ(Files::Read(Files::Storage("lost_house_1/houses.db")), "not what it should be");
	EXPECT_GT(Files::List(Files::Storage("lost_house_1")).size(), 1u);
}

TEST_F(KeptProgress, AJournalIsNotAppliedToAHouseThatIsNew)
{
	PlayOffLine();
	EndGame();
	// Nothing is left that tells of the old house but the journal.
	Play("delete stored houses.db\ndelete stored store.bin\nrun parts/new_player.play\n"
		 "expect people 0\nexpect coins != 4321");
	EXPECT_FALSE(Files::List(Files::Storage("lost_house_1")).empty());
}
