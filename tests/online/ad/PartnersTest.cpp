/*
 * Checks how the game deals with services around it: device notifications, cross promotion, an
 * offer wall, currency changes, analytics and push registration. Small local classes replace the
 * offer service and the tracker and record or time their answers, while a socket on this machine
 * answers the push registration. Several tests change shared settings or the clock before they
 * call the code that reads them, so the order of their steps matters.
 */
#include <arpa/inet.h>
#include <unistd.h>

#include <thread>

#include "data/config/GameConfig.h"
#include "data/player/PlayerStats.h"
#include "game/play/GameMain.h"
#include "online/ad/CrossPromotionalManager.h"
#include "online/ad/PartnerSettings.h"
#include "online/ad/TapJoyHandler.h"
#include "online/analytics/AnalyticsManager.h"
#include "online/server/LocalPushManager.h"
#include "online/server/PushNotificationManager.h"
#include "platform/base/Date.h"
#include "platform/base/Jobs.h"
#include "platform/base/Members.h"
#include "platform/device/Mixer.h"
#include "platform/device/Notifier.h"
#include "screens/menu/jewels/TrialPayConfirmation.h"
#include "tests/RunningGame.h"
#include "world/house/House.h"

using Partners = RunningGame;
using PartnersAtRest = InstalledGame;

TEST_F(Partners, NotificationsFollowJobsAndAbsencesAndSpareTheNight)
{
	Notifier& device = *Notifier::Instance();
	LocalPushManager& push = *LocalPushManager::Instance();
	EXPECT_FALSE(device.Pending(4)) << "a desktop schedules nothing";
	GameConfig::LOCAL_PUSH_ENABLED = true;
	push.Init();

	// A room's notification is filed under 100 plus its room ID, and skipping the work has to take
	// it away again.
	const int iKitchen = 100 + TheHouse().GetKitchen()->GetRoomID();
	Play("coins 5000\nwork build kitchen");
	ASSERT_TRUE(device.Pending(iKitchen));
	EXPECT_EQ(device.Pending(iKitchen)->sTitle, "Kitchen Ready");
	Play("work skip kitchen\nwait 0.5");
	EXPECT_FALSE(device.Pending(iKitchen));

	// Months count from 0, so this is noon on 31 January, and Date(2027, 1, 1) is 1 February.
	Clock::SetNow(Date(2027, 0, 31, 12).time());
	// From 22:00 until 8:00 a notification is put off to the morning. One second before 22:00
	// stays as it is, 22:00 itself moves to 8:00 on the next day, here across the end of the
	// month, and 7:59:30 becomes 8:00:30.
	for (const auto& [due, fired] : {std::pair{Date(2027, 0, 31, 21, 59, 59), Date(2027, 0, 31, 21, 59, 59)},
									 {Date(2027, 0, 31, 22), Date(2027, 1, 1, 8)},
									 {Date(2027, 1, 1, 7, 59, 30), Date(2027, 1, 1, 8, 0, 30)}})
	{
		// The delay is given in seconds but the clock runs in milliseconds: 21:59:59 is 35999
		// seconds after noon. The fire time is in seconds too, hence the factor of 1000 below.
		push.ScheduleNotification(6, int((due.time() - Clock::Now()) / 1000), "Meal Ready", "");
		EXPECT_EQ(device.Pending(6)->fFireTime * 1000, fired.time());
	}

	// Schedules the absence messages anew and reads the gift from the payload of number 3, or
	// gives an empty text when that one is not pending.
	auto NextGift = [&] {
		push.ScheduleChurnMessage(false);
		return device.Pending(3) ? TextOf(Value::parse(device.Pending(3)->sPayload), "gift") : "";
	};
	GameConfig::CHURN_JEWELS = 0;
	EXPECT_EQ(NextGift(), "");
	EXPECT_TRUE(device.Pending(4) && device.Pending(5));
	GameConfig::CHURN_JEWELS = 20;
	// A gift stays the same through repeated scheduling until its own notification is opened. An
	// unreadable payload must not use it up.
	const std::string sGift = NextGift();
	ASSERT_TRUE(sGift.starts_with("2:20:"));
	device.m_OnOpened("{rubbish");
	EXPECT_EQ(NextGift(), sGift);
	device.m_OnOpened(device.Pending(3)->sPayload);
	EXPECT_NE(NextGift(), sGift);
}

TEST_F(Partners, ATaskIsOwedUntilItIsPaidAndPaidOnce)
{
	CrossPromotionalManager& promotion = *CrossPromotionalManager::Instance();
	int iClosed = 0;
	Play("run parts/opt_out.play");
	// The callback belongs to this showing alone. Closing the screen that the promotion command
	// opens must not run it again, so the count stays at 1.
	promotion.ShowInterstitialAd([&] { iClosed++; });
	Play("wait 0.5\ntouch CloseButton\nwait 0.5\npromotion\nwait 0.5\ntouch CloseButton\nwait 0.5");
	EXPECT_EQ(iClosed, 1);
	EXPECT_FALSE(GameMain::Instance()->MenuShowing());

	// While the partner stays silent, awarding leaves the 100 jewels alone. After an answer the
	// task pays 8, and the same task offered once more is no longer a reward.
	Play("jewels 100\npartner_tasks 9 1 5,6,7,8 silent");
	promotion.AwardPondTask();
	Play("expect jewels 100\npartner_tasks 9 1 5,6,7,8");
	ASSERT_TRUE(promotion.CheckRewards());
	promotion.AwardPondTask();
	Play("expect jewels 108\nexpect trace \"claimed 9\"\npartner_tasks 9 1 5,6,7,8");
	EXPECT_FALSE(promotion.CheckRewards()) << "though the service has lost the claim";
}

TEST_F(Partners, ALateCreditIsAskedForAgainAndTheSoundComesBack)
{
	// Answers each call from within the call itself, without any waiting. Balance questions find 0
	// three times and 30 at the fourth, which imitates a credit that arrives late.
	struct SlowService : OfferService
	{
		// The listener is stored before it is called, so that a callback which turns to the
		// service again already finds it.
		void Connect(const std::string&, Listener given) override { (listener = given).onConnected(); }
		void SetConsent(const std::string& sGiven) override { sConsent = sGiven; }
		void AskBalance() override { listener.onBalance(++iAsked == 4 ? 30 : 0); }
		void Spend(int) override { listener.onSpent(); }
		Listener listener;
		std::string sConsent;
		int iAsked = 0;
	};
	const Ref<SlowService> service = New<SlowService>();
	TapJoyHandler& offers = *TapJoyHandler::Instance();
	PartnerSettings::Instance()->m_sOfferKey = "key";
	offers.SetService(service);
	offers.init();
	offers.SetupGDPR();
	EXPECT_EQ(service->sConsent, "0") << "who has not opted in";

	offers.ShowOfferWall();
	EXPECT_EQ(Mixer::Instance()->GetOverallVolume(), 0);
	service->listener.onContent(OfferService::ksWall, false);
	EXPECT_EQ(Mixer::Instance()->GetOverallVolume(), 1);

	Play("jewels 100");
	// The expected credit makes the handler ask until it finds something: nothing after 14
	// seconds, 30 jewels by 22. The count of 4 includes any question asked during the setup and
	// shows that the asking stops after the payment.
	service->listener.onCreditExpected();
	Play("wait 14\nexpect jewels 100\nwait 8\nexpect jewels 130");
	EXPECT_EQ(service->iAsked, 4);

	Play("run parts/opt_out.play");
	// One jewel is the case in which the text needs the singular.
	RunMenu<TrialPayConfirmation>()->SetJewels(1);
	Play("wait 0.5\npicture earned_jewels\nexpect \"You've just earned 1 jewel!\"\ntouch \"Play "
		 "Quillmere\"\nwait 0.5");
	EXPECT_FALSE(GameMain::Instance()->MenuShowing());
}

TEST_F(Partners, ASecondImmediateChangeWaitsBehindItsScreen)
{
	// The delayed answer keeps the first change under way. After 0.3 seconds only the 5 has been
	// added, making 105; the 7 follows once the screen is free, making 112.
	Play("jewels 100\nwait 2\nservice delay CC_UJ 1 1500");
	PlayerStats::Instance()->AddPremiumCurrency(5, "first", {.bImmediate = true});
	PlayerStats::Instance()->AddPremiumCurrency(7, "second", {.bImmediate = true});
	Play("wait 0.3\nexpect \"Syncing...\"\nexpect jewels 105\nwait until jewels 112\nexpect no "
		 "\"Syncing...\"");
}

TEST_F(PartnersAtRest, AnalyticsReportOnlyWithATrackingID)
{
	struct Recorder : Tracker
	{
		bool Start(const Setup&) override { return true; }
		void SendEvent(const std::string& sCategory, const std::string& sLabel) override
		{
			sSent += sCategory + ":" + sLabel + " ";
		}
		void SendScreenView(const std::string& sScreen) override { sSent += sScreen; }
		std::string sSent;
	};
	const bool bDesktop = std::exchange(GameConfig::IS_DESKTOP, false);
	// Each report reloads the manager, so that it starts with the tracking ID set at that moment,
	// and uses a new recorder, so that nothing from the previous report is left.
	auto Report = [] {
		Ref<Recorder> recorder = New<Recorder>();
		AnalyticsManager* p = AnalyticsManager::Reload();
		p->Initialise(recorder);
		p->TrackEvent("Gift Clothing");
		p->TrackSocial("Photo");
		p->TrackScreen("Avatar Editor");
		return recorder->sSent;
	};
	EXPECT_EQ(Report(), "");
	PartnerSettings::Instance()->m_sTrackingID = "id";
	EXPECT_EQ(Report(), "Events:Gift Clothing Facebook:Photo Avatar Editor");
	// The setting is shared with other tests. A failed EXPECT does not leave the test, so this
	// line is reached even then.
	GameConfig::IS_DESKTOP = bDesktop;
}

TEST_F(PartnersAtRest, APushTokenIsRegisteredOnlyWhereAnAddressIsSet)
{
	PushNotificationManager::Instance()->Init();
	Notifier::Instance()->m_OnToken("token");
	Jobs::Pump(true);
	EXPECT_FALSE(TraceLog::Contains("Register()"));

	const int iSocket = socket(AF_INET, SOCK_STREAM, 0);
	// The port stays 0, which lets the system choose a free one; getsockname() reads it back for
	// the address below.
	sockaddr_in address{};
	address.sin_family = AF_INET;
	address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
	socklen_t iSize = sizeof address;
	// On Linux this limit holds for accept() too. If no request comes, the thread gives up after
	// 120 seconds and join() can return.
	const timeval patience{120, 0};
	setsockopt(iSocket, SOL_SOCKET, SO_RCVTIMEO, &patience, sizeof patience);
	ASSERT_EQ(bind(iSocket, reinterpret_cast<sockaddr*>(&address), iSize), 0);
	// Listening begins before the token is handed over, so a connection is queued even if the
	// thread has not reached accept() yet.
	listen(iSocket, 1);
	getsockname(iSocket, reinterpret_cast<sockaddr*>(&address), &iSize);
	// The thread writes into this buffer, so it may be read only after join().
	std::string sRequest(2000, '\0');
	std::thread server([&] {
		const int iClient = accept(iSocket, nullptr, nullptr);
		const std::string_view sAnswer = "HTTP/1.1 201 Created\r\nContent-Length: 0\r\n\r\n";
		recv(iClient, sRequest.data(), sRequest.size(), 0);
		// Without MSG_NOSIGNAL, a connection already closed at the other end would raise SIGPIPE
		// and end the whole test program.
		send(iClient, sAnswer.data(), sAnswer.size(), MSG_NOSIGNAL);
		close(iClient);
	});
	PartnerSettings& settings = *PartnerSettings::Instance();
	settings.m_sPushAddress = "http://127.0.0.1:" + std::to_string(ntohs(address.sin_port));
	settings.m_sPushKey = "key";
	settings.m_sPushSecret = "secret";
	// The slash has to arrive as %2F, otherwise the token would be split into two parts of the
	// path.
	Notifier::Instance()->m_OnToken("a/b");
	Jobs::Pump(true);
	server.join();
	close(iSocket);
	EXPECT_TRUE(sRequest.starts_with("PUT /api/device_tokens/a%2Fb ")) << sRequest;
	EXPECT_NE(sRequest.find("Basic a2V5OnNlY3JldA=="), std::string::npos);
	EXPECT_TRUE(TraceLog::Contains("status 201"));
}
