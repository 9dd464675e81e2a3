/*
 * Checks the bar of neighbours at the bottom of the screen, the menu in which friends are picked
 * for requests, gifts and messages, and the sharing of a photo. Neighbours and earlier requests
 * are put in by hand, as if they had come from the server. The tests then tap through the screens
 * and look at what is shown and at the fields of the last message sent. A recurring rule is that
 * impatient tapping leads to one question, not to several.
 */
#include "data/player/inventory/Inventory.h"
#include "engine/effects/EffectsManager.h"
#include "game/play/GameMain.h"
#include "goals/achievements/AchievementManager.h"
#include "online/facebookUtil/FacebookFriends.h"
#include "online/facebookUtil/FacebookRequestHistory.h"
#include "platform/base/Clock.h"
#include "platform/display/Stage.h"
#include "platform/script/ShownTexts.h"
#include "screens/dialogs/FacebookSharePhotoDialog.h"
#include "screens/menu/social/FriendsGridMenu.h"
#include "tests/HudFixture.h"
#include "world/character/Character.h"
#include "world/family/Person.h"

using Friends = HudFixture;

TEST_F(Friends, TheBarShowsItselfScrollsAndCountsTheHoursUntilMoreHelp)
{
	Value neighbours = Value::array();
	// Eight neighbours, A to H, are more than the bar can show: it begins with F as the last one
	// visible, and at its other end D is the first.
	for (char c = 'A'; c <= 'H'; ++c)
		neighbours.push_back({{"UserID", std::string("id") + c}, {"name", std::string("Mr ") + c}});
	FacebookFriends::Instance()->AddNeighbourObject(neighbours);
	Hud().SetupFriendsBar();
	Hud().GetFriendsBar()->ExtendForNewPlayers();
	Play(R"(wait 0.1
		expect "Mr F"
		expect no "Mr G"
		expect no thing friends_bar_left_arrow
		touch friends_bar_5_arrow
		wait 0.1
		expect "Mr D"
		expect no "Mr C"
		expect "Nessa"
		expect no thing friends_bar_right_arrow)");
	// The bar stands at its far end. When one leaves, C has to move in, or a gap would remain.
	FacebookFriends::Instance()->RemoveNeighbour("idH");
	Play("expect \"Mr C\"\ntouch control_arrow_up\nwait 0.3\ntouch control_arrow_up\nwait 0.3");
	EXPECT_EQ(Inventory::Instance()->GetNumItem(InventoryItem::kiShownFriendsBar), 1);

	constexpr double kfHour = 3'600'000;
	GameMain::Instance()->SetNeighbourVisitID("uid_Harold");
	Hud().EnableSecondHomeMode(true, true);
	Player().SetNumNeightbourInteractions(0);
	// The last help lies 9000 hours in the future, as after a change of the clock. It is treated
	// as just given, so the wait is 18 hours and not thousands.
	Player().SetLastNeighbourInteractionTime(Clock::Now() + 9000 * kfHour);
	Play("wait 0.1\npicture friends_countdown\nexpect \"Help again in: 17:59\"");
	// Nineteen hours are more than the eighteen to wait, so the countdown goes and the five
	// interactions are given back.
	Player().SetLastNeighbourInteractionTime(Clock::Now() - 19 * kfHour);
	Play("wait 1\nexpect no \"Help again in:\"\nexpect last CC_U_NI/CC_InteractionRecord/num_interactions 5");

	// Behind the ghost the question waits, and is still asked once.
	Ghost::Instance()->ShowText("One moment.");
	// Three taps while the ghost is talking leave one question in the queue. After NO it must not
	// come up again.
	Play(R"(wait 1
		touch BACKHOME_BUTTON
		touch BACKHOME_BUTTON
		touch BACKHOME_BUTTON
		wait 1
		touch "OK"
		wait 2)");
	Play("touch \"NO\"\nwait 1\nexpect no \"Do you want to return home?\"");
}

TEST_F(Friends, ATileAsksOnceAndFiveNeighboursMakeThePlayerPopular)
{
	// The question is only queued by the first tap, and comes on the screen with the next frame.
	Play("touch control_arrow_up\nwait 0.3");
	// The place is noted beforehand, so that all three taps can go to the stage without a frame
	// between them.
	const display::Rectangle tile = FindText(ShownTexts(), "Nessa")->Where;
	for (int i = 0; i < 3; ++i)
		for (const auto ePhase : {display::Phase::Began, display::Phase::Ended})
			display::Stage::Instance()->touch(0, ePhase, tile.x + 30, tile.y + 50);
	// A nap's glow lies over the answers, and lets the finger through.
	EffectsManager::Instance()->AddFlashEffect("interaction", Vec2F(346, 0), &PlayScreen(), "interactions");
	Play("wait 0.5\ntouch \"NO\"\nwait 1\nexpect no \"Do you want to visit Nessa?\"");

	// They are counted when a house is loaded.
	Value neighbours = Value::array();
	for (char c = 'A'; c <= 'E'; ++c)
		neighbours.push_back({{"UserID", std::string("id") + c}, {"name", std::string("Mr ") + c}});
	Play("achievements on\nwait 8\nrun parts/next_start.play\nexpect achieved Popularity 2");
	FacebookFriends::Instance()->AddNeighbourObject(neighbours);
	// Called by hand in place of loading a house; the neighbours added above would not be counted
	// otherwise.
	AchievementManager::Instance()->PostLoadInit();
	Play("wait for \"Fill 5 'Friends Bar' slots!\" 8");
}

TEST_F(Friends, ThoseWhoWereAskedForAnItemAreNotOfferedAgain)
{
	// When Harold was last asked, the clock ran ahead.
	FacebookRequestHistory::Instance()->InitFromServerData(
		Value::array({{{"UserID2", "uid_Harold"},
					   {"request_type", FacebookUserRequests::kiItemRequest},
					   {"request_time", Clock::Now() + 1e10}}}));
	// A request time that lies ahead must not shut Harold out, so he is still offered here.
	RunMenu<FriendsGridMenu>()->SetItemRequestMode("Pliers", 2);
	// "All" marks both and the tap on Amara takes her out again. One notification is left, and
	// Harold is the one who has now been asked.
	Play(R"(wait 0.5
		expect "ASK FOR PLIERS"
		touch "All"
		wait 0.3
		touch "Amara"
		picture friends_ask
		touch "DONE"
		wait 1
		expect last CC_NO_A/CC_ListOfNotifications 1
		expect last CC_NO_A/CC_ListOfNotifications/0/flags 2)");
	RunMenu<FriendsGridMenu>()->SetItemRequestMode("Pliers", 2);
	// DONE without a choice sends nothing: the number of messages stays at 1.
	Play("wait 0.5\nexpect \"Amara\"\nexpect no \"Harold\"\ntouch \"DONE\"\nwait 1\nexpect sent CC_NO_A 1");

	// Gifts are not bound by earlier requests, so Harold can be tapped here although he was left
	// out of the last menu.
	RunMenu<FriendsGridMenu>()->SetupForItemGift("Gift: Vase", 3, [&](bool) { Note("sent")(); });
	Play("wait 0.5\ntouch \"Amara\"\ntouch \"Harold\"\ntouch \"Harold\"\ntouch \"DONE\"\nwait 1");
	Play("expect last CC_NO_A/CC_ListOfNotifications/0/flags 3");
	EXPECT_EQ(Called(), "sent;");

	// Only Amara is left to ask. Once she has been, the menu has nobody to offer and says so.
	RunMenu<FriendsGridMenu>()->SetItemRequestMode("Pliers", 2);
	Play("wait 0.5\ntouch \"All\"\ntouch \"DONE\"\nwait 1");
	RunMenu<FriendsGridMenu>()->SetItemRequestMode("Pliers", 2);
	Play("wait 0.5\nexpect \"You have asked all your neighbours.\"\ntouch \"DONE\"\nwait 1");

	// Twelve fill a page.
	for (char c = 'A'; c <= 'K'; ++c)
		FacebookFriends::Instance()->AddNewNeighbourObject(
			{{"UserID", std::string("id") + c}, {"name", std::string("Neighbourly Mr ") + c}});
	// Eleven new neighbours and the two from before make thirteen, so Mr K is alone on the second
	// page. Messages, too, are open to those already asked for an item.
	RunMenu<FriendsGridMenu>()->SetupForMessage();
	Play(R"(wait 0.5
		picture friends_full_page
		expect no "Mr K"
		touch next_1
		wait 0.5
		touch "Mr K"
		touch "DONE"
		wait 0.5
		touch "I love your house!"
		wait 0.5
		expect "TO: Neighbourly Mr K")");
}

TEST_F(Friends, APhotoThatWasNotPostedIsNoSuccess)
{
	// The first callback is for a photo that was posted, the second for leaving the dialog, and
	// the second has to remove it from the queue.
	Hud().QueueDialog(New<FacebookSharePhotoDialog>(
		Note("shared"), Note("left", [] { Hud().RemoveDialog(); }), "Share Ada?",
		OwnersBody()->GetFullBodyShot({.bWithBackground = true})));
	// The service is told to refuse before SHARE is touched. The error is shown, and after its OK
	// only "left" may be in the log.
	Play(R"(wait 0.5
		touch "YES"
		wait 0.5
		touch "<Enter your text here>"
		type "Look!"
		expect no "<Enter your text here>"
		picture share_photo
		service refuse askSocialNetwork
		touch "SHARE"
		wait for "There was a problem connecting to Facebook." 3
		wait 0.5
		touch "OK"
		wait 0.1)");
	EXPECT_EQ(Called(), "left;");
	EXPECT_TRUE(PlayerIsFree());
}
