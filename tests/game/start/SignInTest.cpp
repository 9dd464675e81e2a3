/*
 * Follows a player from the choice at the first start to a house, and back again when a step of
 * the sign-in is refused, lost, late or cut short. The tests arrange the service's answers before
 * the step that asks for them, press a button or restart, and then check the state reached, the
 * messages sent and what is in LocalStorage. That order matters, since an answer arranged too late
 * would miss its request. The last tests restart or reload while the game is loading or waiting
 * for an answer.
 */
#include "data/config/GameConfig.h"
#include "engine/utility/LocalStorage.h"
#include "game/QMR.h"
#include "game/start/SignInRecords.h"
#include "online/facebookUtil/FacebookAPI.h"
#include "online/server/ServerManager.h"
#include "platform/base/Value.h"
#include "tests/RunningGame.h"

class SignInTest : public InstalledGame
{
protected:
	// Leaves every test at the choice between the two buttons, with the assets unpacked and no
	// account yet.
	void SetUp() override { Play("host android\nunpacked\nstart\nwait until state first_login"); }
	void LogInWithFriends() { Play("touch FACEBOOK_LOGIN"); }
	void NoThanks() { Play("touch NO_THANKS"); }
	static LocalStorage* Storage() { return LocalStorage::Instance(); }
};

TEST_F(SignInTest, TheButtonsReturnWhenNothingComesOfASignUp)
{
	// Three tries in a row: a refusal brings the buttons back at once, a lost request only between
	// 10 and 15 seconds later, and the third goes through.
	Play("service answer LoginUDIDV2 {\"UserExists\":false}");
	NoThanks();
	Play("wait 0.1\nexpect state first_login\nservice lose LoginUDIDV2");
	NoThanks();
	Play("wait 10\nexpect no thing NO_THANKS\nwait 5\nexpect thing FACEBOOK_LOGIN");
	NoThanks();
	Play("wait until state playing");
	EXPECT_EQ(Storage()->GetString("Device_UDID"), GameConfig::DEVICE_UID);
	EXPECT_FALSE(ServerManager::Instance()->HasPendingRequests());
}

TEST_F(SignInTest, ASignUpThatIsAnsweredLateDoesNotTakeOverAnotherHouse)
{
	Play("service delay LoginUDIDV2 1 25000");
	NoThanks();
	// Sixteen seconds are enough for the buttons to return, but the first answer is still on its
	// way. By the end of the last wait, 16 + 15 = 31 seconds on, it has arrived and must change
	// neither the user nor the coins.
	Play("wait 16\nsocial_login 1234");
	LogInWithFriends();
	Play("wait until state playing\nrun parts/family.play\ncoins 77");
	const std::string sUser = ServerManager::Instance()->GetUserID();
	Play("wait 15\nexpect coins 77\nexpect play != stopped");
	EXPECT_EQ(ServerManager::Instance()->GetUserID(), sUser);
}

// The step that follows the welcome, CC_CDIA, must not be sent after an error. Only the retry
// leads on to play.
TEST_F(SignInTest, AnErrorInPlaceOfTheDevicesWelcomeStopsTheSignIn)
{
	NoThanks();
	Play(R"(wait until state playing
		service forget
		service refuse authenticateDevice
		restart
		wait for "RETRY"
		expect sent CC_CDIA 0
		touch "RETRY"
		wait until state playing)");
}

TEST_F(SignInTest, ADeviceThatTheServiceTurnsAwayIsAskedAgain)
{
	NoThanks();
	Play(R"(wait until state playing
		service answer CC_CDIA {"UserExists":false}
		service answer LoginUDIDV2 {"UserExists":false}
		restart
		wait until state first_login)");
	// Both requests were answered with no such user, so the mark of an account has to be gone
	// along with the return to the choice.
	EXPECT_FALSE(Storage()->HasItem("HasAccount"));
	NoThanks();
	Play("wait until state playing\nexpect sent CC_CPD 1");
}

TEST_F(SignInTest, ASocialUserWithoutAnAccountIsAskedAgain)
{
	Play("social_login 1234\nservice answer LoginFacebookV2 {\"UserExists\":false}");
	LogInWithFriends();
	Play("wait until sent LoginFacebookV2 1\nwait until state first_login");
	// The social ID is kept as both UserID and FacebookID, and the fields that nobody has filled
	// in stay blank.
	EXPECT_EQ(SignInRecords::SocialRegistration(), Value::parse(R"({"pass_hash": "", "HouseName": "",
		"UserID": "1234", "email": "", "FacebookID": "1234"})"));
	EXPECT_FALSE(ServerManager::Instance()->HasPendingRequests());
	NoThanks();
	Play("wait until state playing");
	// Playing on without friends must also switch off the social login that was tried before.
	EXPECT_FALSE(GameConfig::USE_FACEBOOK);
}

TEST_F(SignInTest, ALoginThatIsGoneLeadsBackToTheChoice)
{
	Play("social_login 1234");
	LogInWithFriends();
	// The social login is taken away before the restart, so the sign-in cannot finish, and
	// cancelling must offer the choice again.
	Play(R"(wait until state playing
		social_login none
		restart
		wait for "CANCEL"
		touch "CANCEL"
		wait until state first_login)");
	// The service has not heard of this device since the start.
	NoThanks();
	Play("wait until state playing\nexpect sent CC_CPD 2");
}

TEST_F(SignInTest, EverySecondLoadThatFailsIsReported)
{
	Play("social_login 1234");
	LogInWithFriends();
	// Each pass checks the count while loading, then makes that load a failed one by restarting.
	// The counts 0, 1, 1, 2 show that the first and third failures are reported, each during the
	// next load.
	for (int iReports : {0, 1, 1, 2}) {
		Play("wait until state loading\nwait 0.1\nexpect sent CC_AL " + std::to_string(iReports));
		Play("restart");
	}
	Play("wait until state playing");
	EXPECT_EQ(GameConfig::GetFailedLoadDetails(), "Android OS v9,Phone, last state - -1,-1");
}

TEST_F(SignInTest, AnOlderMobileAccountMovesToTheDevice)
{
	NoThanks();
	Play("wait until state playing");
	Play("wait 10");
	// The account is tied to the current ID while the stored device ID becomes another one, so the
	// next start has something to move.
	Storage()->SetString("Mobile_UserID", GameConfig::DEVICE_UID);
	Storage()->SetString("Stored_DeviceID", "UDID_new");
	Play(R"(service forget
		run parts/next_start.play
		expect last CC_SMA/CC_DeviceUDID UDID_new
		expect last LoginFacebookV2/Params/platform Facebook
		expect sent CC_CDIA 0
		expect sent CC_CPD 0)");
	// Once the account has moved, the old key must not remain.
	EXPECT_FALSE(Storage()->HasItem("Mobile_UserID"));
}

TEST_F(SignInTest, MaintenanceEndsTheSignIn)
{
	NoThanks();
	Play(R"(wait until state playing
		service forget
		service patch authenticateDevice {"UnderMaintenance":true}
		restart
		wait 5
		expect state connecting
		expect sent CC_CDIA 0)");
}

TEST_F(SignInTest, ARestartInTheMiddleOfTheFirstLoadStillLoadsEverything)
{
	NoThanks();
	Play("wait until state loading\nwait 0.05\nenter_state reload_game\nwait until state connecting");
	// Makes sure that the reload really interrupted the first load, as the check of the coins and
	// sheets would otherwise prove little.
	EXPECT_LT(Storage()->GetInt("LoadState"), 4);
	Play("wait until state playing\nexpect coins > 0\nexpect no trace \"no sheet\"");
}

TEST_F(SignInTest, AReloadWaitsThreeSecondsAtMostForWhatWasSent)
{
	NoThanks();
	// With nothing left unanswered the reload goes ahead almost at once.
	Play("wait until state playing\nwait 1\nenter_state reload_house\nwait 0.02\nexpect state connecting");
	Play("wait until state playing\nservice lose CC_AL always");
	// This log entry never gets its answer, so the reload has to wait for it: still playing after
	// 2.9 seconds, connecting by 3.1.
	ServerManager::Instance()->AddLog("never answered", 0);
	Play("enter_state reload_house\nwait 2.9\nexpect state playing\nwait 0.2\nexpect state connecting");
}
