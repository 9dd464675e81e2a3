#include "data/player/PlayerStats.h"
#include "online/facebookUtil/network/SocialNetwork.h"
#include "online/server/ConnectionManager.h"
#include "online/server/ServiceSettings.h"
#include "service/Service.h"
#include "tests/online/server/Asking.h"

// What the player sees of a service, or a network, that lets the game down.
namespace {
class Failure : public RunningGame
{
protected:
	static ServerManager& Server() { return *ServerManager::Instance(); }
};
} // namespace

TEST_F(Failure, AReplyWithoutTheUserOrTheHouseIsAskedForAgainAndNothingIsSavedOverIt)
{
	Play("coins 4321\nwait 8");
	for (const char* sRule : {
			 R"(answer CC_CDIA {"UserExists":true})",
			 R"(answer CC_CDIA {"UserExists":true,"user":[{"UserID":{}}]})",
			 R"(answer CC_GHD {})",
			 R"(answer CC_GHD {"houseData":{"player":7}})",
		 })
	{
		SCOPED_TRACE(sRule);
		Play(std::string("service forget\nservice ") + sRule + "\nrestart\nwait for \"Connection Error\" 5");
		Play("picture service_reply_unusable");
		Play("touch \"RETRY\"\nwait until state playing\nexpect coins 4321\nexpect sent CC_CPD 0");
	}
}

TEST_F(Failure, WithoutTheJournalTheCallerWaitsWhileThePlayerTriesAgain)
{
	GameConfig::USE_LOCAL_SAVING = false;
	std::vector<int> aResults;
	for (int i = 0; i < 2; ++i)
		Server().AddRequest(kiGetNeighbours, {}, [&](int iResult) { aResults.push_back(iResult); });
	Play("service refuse getNeighbours 3\nwait for \"Connection Lost\" 1\ntouch \"RETRY\"\nwait 0.5");
	EXPECT_THAT(aResults, ElementsAre(kiRequestSuccess));
	EXPECT_TRUE(Server().HasPendingRequests());
	Play("touch \"RETRY\"\nwait 0.5\nexpect no \"Connection Lost\"");
	EXPECT_THAT(aResults, ElementsAre(kiRequestSuccess, kiRequestSuccess));
}

TEST_F(Failure, ATokenThatStaysBadIsNotAskedAboutForEver)
{
	SocialNetwork::Instance()->KeepLogin({.sUserID = "555"});
	Server().AddRequest(kiRequestAuthenticateFB, {});
	Play("wait 2\nexpect sent connectSocialNetwork 2\nexpect \"RETRY\"");
}

TEST_F(Failure, AShortDropShowsNothingAndALongOneRefusesWhatNeedsTheNetwork)
{
	Play("run parts/moved_in.play");
	ConnectionManager& connection = *ConnectionManager::Instance();
	Play("service offline\nwait 0.5\nservice online\nwait 2\nexpect no \"Connection Lost\"");
	// Only the last of two changes is looked into.
	Play("service offline\nservice online\nwait 0.02");
	EXPECT_FALSE(connection.FriendInteraction());

	Play("service offline\nwait 0.5");
	EXPECT_TRUE(connection.FacebookInteraction(false));
	Play("wait for \"Connection Lost\" 1\nexpect no \"Sorry\"\nservice online\nwait 0.1");
	Play("expect no \"Connection Lost\"\nservice offline\nwait 0.1");
	EXPECT_TRUE(connection.FriendInteraction());
	Play("wait for \"Sorry, you must be connected on-line to interact with friends\" 10");
}

TEST_F(SignedIn, AReplyThatComesWhileTheSessionIsInvalidIsNotBelieved)
{
	Add(kiRequestUpdatePets, "[[]]");
	Server().Tick(0);
	Server().SetSessionValidity(false);
	Pass(0.5);
	Server().SetSessionValidity(true);
	EXPECT_THAT(m_aResults, IsEmpty());
	Pass(31, 0.25);
	EXPECT_THAT(m_aResults, ElementsAre(kiRequestSuccess));
}

TEST_F(Failure, ASignInElsewhereStopsThisGamesSaving)
{
	// The same device under another run of the game, as the service sees a second device.
	Play("coins 700\nwait 8");
	service::Service other(ServiceSettings::LocalStore(), INSTALL_TREE "/Service", Trace, Clock::Now());
	service::Session& session = *other.Connect();
	const Value attributes = {{"run", "the run of another device"},
							  {"deviceId", GameConfig::DEVICE_UID},
							  {"CC_DeviceUDID", GameConfig::DEVICE_UID}};
	for (const char* sEvent : {"introduce", "authenticateDevice", "CC_CDIA"})
		other.Handle(session, Value{{"requestId", "1"}, {"event", sEvent}, {"attributes", attributes}}.dump(),
					 0);

	Play("coins 800\nwait for \"SESSION ERROR\"\nwait 2\nexpect no \"Connection Lost\"");
	EXPECT_FALSE(Server().SessionValid());
	Play("touch \"RESTART\"\nwait until state loading\nwait until state playing\nexpect coins 700");
	Play("coins 900\nwait 8\nexpect saved player/0/Coins 900");
}

TEST_F(Asking, TheServicesClockIsTakenUnlessItIsNonsense)
{
	const int32_t iNow = Clock::Now() / 1000;
	for (const auto& [sTime, iTaken] :
		 {std::pair("1700000000000", 1700000000), {"null", iNow}, {"1e300", iNow}, {"-5", iNow}})
	{
		Play(std::string("service patch LoginUDIDV2 {\"timestamp\":") + sTime + "}");
		SignIn();
		EXPECT_NEAR(PlayerStats::Instance()->GetTimeStampAsSeconds(), iTaken, 2) << sTime;
	}
}

TEST_F(InstalledGame, AStoreThatCannotBeOpenedIsToldOfAndTriedAgain)
{
	std::filesystem::create_directory(ServiceSettings::LocalStore());
	Play("unpacked\nstart\nwait for \"cannot be used\" 5\npicture notice_store_unusable");
	Play("touch \"RETRY\"\nwait 1\nexpect \"cannot be used\"");
	std::filesystem::remove(ServiceSettings::LocalStore());
	Play("touch \"RETRY\"\nwait until state first_login");
}

TEST_F(Failure, NobodyWaitsForEverForAHouse)
{
	Play("coins 4321\nwait 8");
	// Once the service is back the game goes on by itself. What it refuses is up to the player.
	for (const auto& [sTrouble, sCure] : {std::pair<std::string, std::string>("down", "up"),
										  {"refuse CC_GHD always", "mend\nwait 1\ntouch \"RETRY\""},
										  {"lose CC_GHD always", "mend\nwait 1\ntouch \"RETRY\""}})
	{
		SCOPED_TRACE(sTrouble);
		Play("service " + sTrouble + "\nrestart\nwait for \"Connection Error\" 125\nservice " + sCure);
		Play("wait until state playing\nexpect coins 4321");
	}
}

TEST_F(Failure, AVisitThatFailsLeavesTheWayHome)
{
	Play("run parts/moved_in.play\ncoins 4321\nvisit uid_Nobody");
	Play("wait for \"Unable to visit\" 5\npicture notice_visit_failed\ntouch \"RETRY\"\nwait 9");
	Play("expect no \"answering the door\"");
	Play("touch \"GO HOME\"\nwait until state playing\nwait 40\nexpect sent getNeighbourHouseData 2");
	Play("expect visiting nobody\nexpect coins 4321\ncoins 5\nwait 8\nexpect saved player/0/Coins 5");
}

TEST_F(Failure, ARetryWithoutANetworkIsMadeWhenTheNetworkIsBack)
{
	GameConfig::USE_LOCAL_SAVING = false;
	Server().AddRequest(kiGetNeighbours, {});
	Play("service forget\nservice refuse getNeighbours\nwait for \"RETRY\" 1\nwait 1");
	Play("service offline\nwait 0.1\ntouch \"RETRY\"\nservice online\nwait 2\nexpect sent getNeighbours 2");
}

TEST_F(Failure, AStartWithoutANetworkWaitsForItAndKeepsWhatWasPlayedOffLine)
{
	Play("coins 700\nwait 8\nservice offline\nwait 0.5\ncoins 4321\nwait 8\nservice down\nrestart");
	Play("wait for \"when a connection is available\"\nwait 30");
	// The service gets its time to answer from when the network is back.
	Play("service online\nservice down\nwait 3\nexpect no \"RETRY\"\nservice up");
	Play("wait until state playing\nexpect coins 4321\nexpect sent CC_CPD 1");
}
