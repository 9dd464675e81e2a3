/*
 * Tests what players send each other: gift links, inbox entries, invitations and wall posts, and
 * the choice between two saved games at login. The scripts drive the menus, the test calls the
 * inbox, gift and friend objects directly where no menu is needed, and the service is told to
 * refuse, delay or lose certain calls. Most expectations are about something happening exactly
 * once, even after a failure or a restart. The long tests build on their own earlier steps, so
 * coins, items and achievement counts carry over from one section to the next.
 */
#include "data/config/GameConfig.h"
#include "data/player/inventory/Inventory.h"
#include "debug/ServiceTap.h"
#include "engine/utility/LocalStorage.h"
#include "game/play/GameMain.h"
#include "goals/achievements/AchievementManager.h"
#include "online/facebookUtil/FacebookAPI.h"
#include "online/facebookUtil/FacebookAppRequests.h"
#include "online/facebookUtil/FacebookFriendList.h"
#include "online/facebookUtil/FacebookFriends.h"
#include "online/facebookUtil/FacebookRequestHistory.h"
#include "online/facebookUtil/GiftCipher.h"
#include "online/facebookUtil/GiftHandler.h"
#include "online/facebookUtil/LinkSettings.h"
#include "online/facebookUtil/network/SocialNetwork.h"
#include "platform/base/Members.h"
#include "platform/picture/Pixels.h"
#include "screens/dialogs/FacebookShareRoomDialog.h"
#include "screens/hud/HudManager.h"
#include "screens/menu/house/HouseLevelUp.h"
#include "service/Store.h"
#include "tests/RunningGame.h"

namespace {
constexpr const char* ksSymbols = "abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789_.-";

class Social : public InstalledGame
{
protected:
	static FacebookAppRequests& Inbox() { return *FacebookAppRequests::Instance(); }
	// Has the form of an entry from the service, with the ID as text inside $oid. The gender
	// alternates with the parity of the ID, so a list of letters contains both.
	static Value Letter(int iID, int iKind, int iFlags = 0)
	{
		return {{"_id", {{"$oid", std::to_string(iID)}}},
				{"from_UserID", "uid_Harold"},
				{"type", iKind},
				{"flags", iFlags},
				{"name", "Harold"},
				{"gender", iID % 2}};
	}
	// Uses the game's own key and alphabet, so that the link can be read and a refusal is due to
	// its payload alone.
	static std::string LinkWith(const std::string& sPayload)
	{
		const LinkSettings& settings = *LinkSettings::Instance();
		return FacebookAPI::GetGiftURL(
			GiftCipher(settings.m_sGiftKey, settings.m_sGiftAlphabet).Encipher(sPayload));
	}
	// As a friend's game does before it posts the link.
	void Offer(const std::string& sSender, int iGift)
	{
		// Goes straight into the database file of the test's service. A link whose sender and gift
		// number have no row here is refused, as gift 9 of sender 77 shows below.
		service::Store(m_sStorage + "/houses.db")
			.Run("INSERT INTO gifts (sender, gift, remaining) VALUES (?, ?, 0)", sSender,
				 std::to_string(iGift));
	}
	// Closing the dialog is part of the reading, because a gift queued behind it can only show
	// afterwards.
	void ReadGift(const std::string& sText)
	{
		Play("wait for \"" + sText + "\" 20\nwait 0.4\ntouch \"OK\"\nwait 0.4");
	}
	void OpenInbox()
	{
		RunMenu("Facebook Notifications");
		Play("wait 0.4");
	}
	// The login name has to be set before the button is touched. Returns only when the game is
	// being played.
	void StartAs(const std::string& sSocialID)
	{
		Play("social_login " + sSocialID +
			 "\nwait until state first_login\nwait 0.1\ntouch FACEBOOK_LOGIN\n"
			 "wait until state playing");
	}
};
} // namespace

TEST(GiftCipherTest, OnlyAWholeKeyOfOurOwnIsRead)
{
	const GiftCipher cipher("ours", ksSymbols);
	// 4294967294 lies above the range of a signed 32-bit number, and the payload has to come back
	// unchanged all the same.
	const std::string sPayload = "100000000000001,4294967294,coins,10000,0", sKey = cipher.Encipher(sPayload);
	EXPECT_EQ(sKey.size(), 274u);
	// The same payload gives a different key each time, so keys cannot be compared with each
	// other, only deciphered.
	EXPECT_NE(sKey, cipher.Encipher(sPayload));
	EXPECT_EQ(cipher.Decipher(sKey), sPayload);
	// Whatever follows a whole key is ignored, since further parameters may come after it in a
	// link.
	EXPECT_EQ(cipher.Decipher(sKey + "&from=wall"), sPayload);
	// The alphabet is the same here, so it is the differing key alone that makes the reading fail.
	EXPECT_FALSE(GiftCipher("theirs", ksSymbols).Decipher(sKey));
	// Covers each shortened form, from the empty text to one symbol less than the whole key.
	for (size_t i = 0; i < sKey.size(); ++i)
		EXPECT_FALSE(cipher.Decipher(sKey.substr(0, i))) << "cut at " << i;
	for (size_t i = 130; i < sKey.size(); ++i) {
		std::string sChanged = sKey;
		// The replacement depends on the symbol found there, so that the key really differs at
		// this place.
		sChanged[i] = sKey[i] == 'a' ? 'b' : 'a';
		EXPECT_FALSE(cipher.Decipher(sChanged)) << "changed at " << i;
	}
}

TEST_F(Social, AGiftLinkPaysOnce)
{
	Play("host android\nrun parts/at_home.play\ncoins 0\njewels 0");
	const std::string sProblem = "Sorry, there appears to be a problem with this gift.";
	// The link names 2147483647 coins, yet 100 are paid below: the amount in a link is not paid
	// out as it stands.
	const std::string sLink = LinkWith("77,1,coins,2147483647,0");
	Offer("77", 1);
	// The link is opened first and the game reloaded afterwards, so that it is dealt with in the
	// course of a start.
	auto StartBy = [&](const std::string& s) {
		Play("open_link \"" + s + "\"\nenter_state reload_game\nwait 0.1\nwait until state playing");
	};
	// A claim that is refused or gets no answer must not use the gift up. The same link pays
	// afterwards.
	for (const char* sTrouble : {"service refuse CC_CG", "service drop CC_CG"}) {
		Play(sTrouble);
		StartBy(sLink);
		ReadGift(sProblem);
	}
	Play("coins 0");
	StartBy(sLink);
	ReadGift("You have been awarded 100 coins.");
	Play("expect coins 100");

	// The payload would be in order; only the last symbol of the key is changed, which is enough
	// to make it unreadable.
	std::string sForged = LinkWith("77,2,coins,100,0");
	sForged.back() = sForged.back() == 'a' ? 'b' : 'a';
	GiftHandler::Instance()->FollowLink(LinkWith("77,3,JeWeLs,100,0"));
	EXPECT_FALSE(GiftHandler::Instance()->GiftAwarded());
	// Each link has one thing wrong: already used, damaged, too few fields, no matching offer, a
	// negative amount, an unsuitable quest item or the player as sender. None may change the 100
	// coins.
	for (const auto& [sRefused, sText] : std::initializer_list<std::pair<std::string, std::string>>{
			 {sLink, "Sorry, it appears you've already accepted this gift."},
			 {sForged, sProblem},
			 {LinkWith("77,4,coins"), sProblem},
			 {LinkWith("77,9,xp,100,0"), sProblem}, // not from 77
			 {LinkWith("77,5,coins,-100,0"), sProblem},
			 {LinkWith("77,6,questitem_10000,1,1"), sProblem},
			 {LinkWith("77,7,questitem_2,1,1"), sProblem}, // nobody has asked for it
			 {LinkWith(FacebookAPI::Instance()->GetUserID() + ",8,coins,100,0"),
			  "Sorry, you cannot accept your own gifts."}})
	{
		GiftHandler::Instance()->FollowLink(sRefused);
		ReadGift(sText);
	}
	Play("expect coins 100");
	Play("expect sent ClaimGiftLink 1");

	// Two gifts at a time don't get in each other's way.
	Play("jewels 0\nservice delay CC_CG 1 1000");
	// The delay holds this gift back for a second, so the login gift added after it shows first.
	// Both still arrive: 50 and 20 make 70, starting from 0.
	GiftHandler::Instance()->AddNotificationGift("2:20:9");
	Play("wait 0.1");
	GiftHandler::Instance()->AddFacebookLoginGift();
	Play("wait 2");
	ReadGift("You have been awarded 50 Jewels.");
	ReadGift("You have been awarded 20 Jewels.");
	Play("expect jewels 70");

	// Whoever is taking a photo gets theirs afterwards.
	Play("touch control_arrow_up\nwait 0.4\ntouch control_camera\nwait 1");
	GiftHandler::Instance()->AddFacebookLoginGift();
	Play("wait 1\nexpect no \"Gift Awarded!\"\ntouch cameraExit");
	ReadGift("You have been awarded 50 Jewels.");
}

TEST_F(Social, AComeBackGiftOfAWrongClockIsRefusedThoughTheGameEndsBeforeItsCheck)
{
	Play("run parts/at_home.play");
	// The restart follows at once, before the check can finish, so the next start has to settle
	// the matter. The jewels stay at 50 instead of rising to 70.
	GiftHandler::Instance()->AddNotificationGift("2:20:9", 1);
	RestartToPlay();
	Play("wait 5\nexpect no \"Gift Awarded!\"\nexpect jewels 50");
}

TEST_F(Social, TheInboxDoesWhatEachEntrySays)
{
	Play("run parts/at_home.play\ncoins 0\nservice refuse CC_GSD always"); // it knows none of these letters
	// Ordinary letters are mixed with flags such as 10000, -1 and -5 and with kind 99, so that an
	// odd entry has the chance to disturb its neighbours in the list.
	const Value letters = {Letter(1, 12, 99), Letter(2, 1),			Letter(3, 2, 1),   Letter(4, 3, 2),
						   Letter(5, 4),	  Letter(6, 5, 3),		Letter(7, 7, 0),   Letter(8, 7, 2000),
						   Letter(9, 6),	  Letter(10, 3, 10000), Letter(11, 5, -1), Letter(12, 13),
						   Letter(13, 99),	  Letter(14, 7, -5)};
	// The list closes with an unknown class and a bare number that is no object at all. Neither
	// may keep the entries before them from being read.
	const Value messages = Value::parse(R"({"messageList": [
		{"messageId": "20", "extCode": "FriendRequestMessage",
		 "data": {"senderId": "player_99", "friendRequestId": "5", "message": "Gone wants to be your neighbour!"}},
		{"messageId": "21", "extCode": "FriendRequestAcceptedMessage", "data": {"message": "Bo is now your neighbour!"}},
		{"messageId": "22", "@class": ".ScriptMessage", "data": {"alert": "The fair is in town."}},
		{"messageId": "23", "@class": ".SocialRankChangedMessage", "them": {"userName": "Bo", "Score": 6}, "you": {"Score": 5}},
		{"messageId": "24", "@class": ".SocialRankChangedMessage", "them": {"Score": 5}, "you": {"Score": 5}},
		{"messageId": "25", "@class": ".Unknown"}, 7]})");
	// The messages are handed over twice, as by a repeated fetch, and must not be listed twice.
	auto Deliver = [&] {
		Inbox().AddNotificationsFromServerData(letters);
		Inbox().AddChallengesFromServerData(messages);
		Inbox().AddChallengesFromServerData(messages);
	};
	Deliver();
	OpenInbox();
	Play(R"(expect "12 Notifications"
		picture social_inbox
		drag 450 520 to 450 150 0.3
		wait 1.5
		picture social_inbox_end
		drag 450 150 to 450 560 0.2
		wait 1.5
		touch "OPEN"
		wait 0.4
		expect "FROM: Harold"
		expect "This message cannot be read in your version of the game."
		touch "REPLY"
		wait 0.4
		touch "I love your house!"
		wait 0.4
		touch "SEND"
		wait 0.4
		expect last CC_NO_A/CC_ListOfNotifications/0/to_UserID uid_Harold)");
	OpenInbox();
	// Quest item n is kept under 190000 + n. Letter 4 with flag 2 gives 190002 and letter 6 with
	// flag 3 gives 190003, while flag 10000 in letter 10 would end up at 200000, which has to stay
	// empty.
	Play(R"(touch "ACCEPT ALL"
		wait 4
		expect inbox 0
		expect coins 110
		expect item 190001 0
		expect item 190002 1
		expect item 190003 1
		expect item 200000 0
		expect sent acceptFriendRequest 1
		expect last deleteMessages/messageList 3
		expect last CC_NO_A/CC_ListOfNotifications/type=3/flags 1
		expect last CC_NO_A/CC_ListOfNotifications/type=4/to_UserID uid_Harold)");
	// The same entries come once more, as they would from a service that has not deleted them.
	// Having been dealt with, they must not return to the inbox.
	Deliver();
	EXPECT_EQ(Inbox().GetNumRequests(), 0);

	// What is deleted while a deletion is on its way goes with the next.
	Inbox().DeleteRequest("30", 4);
	Inbox().DeleteRequestsFromServer();
	Inbox().DeleteRequest("31", 4);
	Play("wait 0.2");
	Inbox().DeleteRequestsFromServer();
	Play("wait 0.2");
	// The second deletion carries 31 alone, so 30, which went with the first, is not sent again.
	EXPECT_EQ(ServiceTap::Sent("CC_NO_D").back()["CC_NotificationID"],
			  Value::parse(R"([{"NotificationID": "31"}])"));
}

TEST_F(Social, AGiftTakenWhileTheServiceHearsNothingPaysOnce)
{
	Play("run parts/at_home.play\nask_for_item Harold 2\nwait until inbox 1\nservice lose CC_NO_D always");
	OpenInbox();
	// The item is taken, but its deletion gets lost on the way, so the service still has the
	// letter at the next start.
	Play("touch \"ACCEPT\"\nwait 1\nservice mend\nservice forget");
	RestartToPlay();
	// The game itself has to remember that the letter was taken: the inbox stays empty and the
	// item is not given twice. The deletion is sent again, and after it has arrived the next start
	// adds no further one, so the count stays at 1.
	Play("expect inbox 0\nexpect item 190002 1\nwait until sent CC_NO_D 1\nwait 1");
	RestartToPlay();
	Play("wait 1\nexpect inbox 0\nexpect sent CC_NO_D 1");
}

TEST_F(Social, WhatIsSentToANeighbourOffLineGoesAfterTheNextStart)
{
	Play("run parts/at_home.play\nservice offline\nwait 1");
	Inbox().AddNotification(FacebookAppRequests::kiNotificationItemRecieved, "uid_Harold", 1);
	// Nothing can leave while the service is offline. The list has to outlast the restart, after
	// which it is sent without another call from here.
	Inbox().SendNotificationList();
	Play("wait 1\nexpect sent CC_NO_A 0\nservice online");
	RestartToPlay();
	Play("expect last CC_NO_A/CC_ListOfNotifications/0/to_UserID uid_Harold");
}

TEST_F(Social, FriendsInviteEachOtherAndReadEachOthersPosts)
{
	Play("guidance off\nunpacked\nstart");
	// Player 22 plays first, so that 11 later finds a friend who has the game. At the end 22 comes
	// back to read what 11 has sent.
	StartAs("22");
	Play("log_out");
	// A profile that doesn't come gives the buttons back.
	Play(R"(social_login 11
		wait until state first_login
		wait 0.1
		service refuse askSocialNetwork
		touch FACEBOOK_LOGIN
		wait for "Facebook Error" 2
		wait 0.4
		touch "OK"
		wait 0.4)");
	StartAs("11");
	Play("run parts/moved_in.play");

	// Builds a new list on each call, so that a changed neighbour or clock shows at once. Counted
	// are the rows that match the search and are not filtered out; "pLAy" finds "Player 22"
	// whatever the case of its letters.
	auto Offered = [] {
		FacebookFriendList list;
		list.PopulateFromFacebookFriends(FacebookUserRequests::kiFriendRequest, {});
		list.Filter(FacebookFriendList::FILTER_TYPE_NO_NEIGHBOURS);
		list.FilterSearchTerm("pLAy");
		return std::ranges::count_if(list.GetRows(),
									 [](auto& row) { return row.bSearchFound && !row.bFilteredOut; });
	};
	EXPECT_EQ(Offered(), 1);
	Play(R"(add_neighbours
		wait 0.4
		touch "PLAYING FRIENDS"
		wait 0.4
		picture social_invite
		expect no "Harold"
		touch "Player 22"
		touch "Priya"
		touch "DONE"
		wait 0.4
		touch "SEND"
		wait 0.4)");
	EXPECT_TRUE(FacebookFriends::Instance()->IsNeighbour("uid_Priya")) << "residents say yes at once";
	// An invited friend is left out for a while and offered again 18 hours later, which is
	// 64800000 on a clock that counts milliseconds.
	EXPECT_EQ(Offered(), 0);
	const double fNow = Clock::Now();
	Clock::SetNow(fNow + 18 * 3600 * 1000);
	EXPECT_EQ(Offered(), 1);
	// The clock goes back, so that the later steps do not run 18 hours ahead.
	Clock::SetNow(fNow);

	std::vector<bool> aPosted;
	// Called once for the photo and once for the quest item, so two entries are expected at the
	// end. The level shared in between does not use it.
	auto note = [&](bool bPosted) { aPosted.push_back(bPosted); };
	FacebookAPI::Instance()->PostPhoto("Us", *New<Pixels>(8, 8), note, "screenshot");
	Play("share_level\nwait 0.4\npicture social_share\ntouch \"POST\"\nwait 0.4");
	FacebookAPI::Instance()->PostUsersWallQuestItem("Pliers", {FacebookGiftReward::kiRewardQuestItem + 2, 1},
													1, "", note);
	Play("wait 0.4\ntouch \"POST\"\nwait 0.4\nlog_out");
	EXPECT_EQ(aPosted, std::vector({true, true}));

	// Emptied before the players change, so that what is found below has come for 22.
	Inbox().Clear();
	StartAs("22");
	Play(R"(run parts/moved_in.play
		coins 0
		wait 1)");
	OpenInbox();
	// Taken before the request is accepted, as residents may be among the neighbours already and
	// only the difference of one matters.
	const int iNeighbours = FacebookFriends::Instance()->neighbourCount();
	Play(R"(expect "Player 11 wants to be your neighbour! Would you like to accept?"
		touch "ACCEPT"
		wait 0.4
		touch "WALL"
		wait 0.4
		picture social_wall
		touch "Gift and Receive One")");
	EXPECT_EQ(FacebookFriends::Instance()->neighbourCount(), iNeighbours + 1);
	ReadGift("You have been awarded 1 Pliers.");
	// The Pliers are quest item 2 and so lie under 190002. Taking them also sends one back to 11,
	// the sender of the post.
	Play("expect item 190002 1\nexpect last CC_NO_A/CC_ListOfNotifications/type=5/to_UserID 11");
	OpenInbox();
	Play("touch \"WALL\"\nwait 0.4\ntouch \"NEXT\"\nwait 0.4\ntouch \"Get Coins\"");
	ReadGift("You have been awarded 100 coins.");
	Play("expect coins 100");

	// A new room and a good turn are shared too.
	HudManager::Instance()->QueueDialog(New<FacebookShareRoomDialog>(
		[] {}, "Congratulations on unlocking the Kitchen! Would you like to share it?", "KITCHEN_00",
		"Kitchen", ""));
	Play(R"(wait 0.5
		picture social_share_room
		touch "YES"
		wait for "Player has unlocked the Kitchen in Quillmere." 1
		wait 0.4
		touch "POST"
		wait 0.4)");
	// The visit is set by hand instead of being made, so that the menu has someone to share with.
	// The post must then go to this ID.
	GameMain::Instance()->SetNeighbourVisitID("uid_Harold");
	GameMain::Instance()->m_NeighbourIsFacebookPlayer = true;
	RunMenu("Share Neighbour");
	Play(R"(wait 0.5
		expect "SHARE YOUR REWARDS WITH Harold"
		achievements on
		touch "SHARE"
		expect achieved SharingSoul 16
		wait 0.4
		touch "POST"
		wait 0.4
		expect last askSocialNetwork/details/to uid_Harold
		expect coins 130)");

	// So are the player's new level and the house's new title.
	Play(R"(level 5
		level_ups full
		xp 1200
		wait for "YOU'VE REACHED" 5
		level_ups quiet
		wait 2
		touch "SHARE"
		wait 0.4
		touch "POST"
		wait 0.4
		expect achieved SharingSoul 20)");
	// The achievement goes on counting from the earlier shares: 16, then 20, now 28. Leaving out
	// or adding a share above changes the numbers expected after it.
	RunMenu<HouseLevelUp>();
	Play(R"(wait 1
		touch "SHARE XP"
		expect achieved SharingSoul 28)");
}

TEST_F(Social, OfTwoGamesThePlayerKeepsOne)
{
	Play("guidance off\nunpacked\nstart");
	// Two games are prepared that can be told apart later: that of account 11 at level 3, and that
	// of the device at level 1 with 321 coins.
	StartAs("11");
	Play(R"(run parts/moved_in.play
		level 3
		wait 8
		log_out
		wait until state first_login
		wait 0.1
		touch NO_THANKS
		wait until state playing
		run parts/moved_in.play
		coins 321)");
	// Kept for the comparison below, since leaving the choice without an answer must bring the
	// device's own ID back.
	const std::string sDevice = FacebookAPI::Instance()->GetUserID();
	// Goes as far as the question which game to keep and leaves the answer to the caller.
	auto LogIn = [&] {
		RunMenu("Login Offer");
		Play("social_login 11\nwait 0.4\ntouch \"LOG IN\"\nwait for \"SELECT ACCOUNT\" 2\nwait 0.4");
	};
	// The question after the social account's game goes unanswered: the offer can still be left.
	RunMenu("Login Offer");
	Play(R"(social_login 11
		service drop CC_GPDQ
		wait 0.4
		touch "LOG IN"
		wait 1
		expect no "LOG IN"
		wait for "LOG IN" 6
		touch CloseButton
		wait 0.4)");
	EXPECT_FALSE(GameConfig::USE_FACEBOOK);
	LogIn();
	Play("picture social_choice\nexpect \"LEVEL 3\"\ntouch CloseButton\nwait 0.4");
	EXPECT_FALSE(GameConfig::USE_FACEBOOK);
	EXPECT_EQ(FacebookAPI::Instance()->GetUserID(), sDevice);

	LogIn();
	// Keeping the device's game needs a confirmation. NO leads back to the choice with nothing
	// sent; YES sends the request, which is refused here, so that RETRY appears.
	Play(R"(touch "MOBILE DEVICE"
		wait for "NO" 3
		wait 1
		touch "NO"
		wait 1
		expect sent CC_OFA 0
		service refuse CC_OFA
		touch "MOBILE DEVICE"
		wait for "YES" 3
		wait 1
		touch "YES"
		wait for "RETRY" 3
		wait 0.4)");
	// The login has not succeeded yet, so its gift must not be due. It comes after the retry.
	EXPECT_FALSE(LocalStorage::Instance()->HasItem(GiftHandler::ksLoginGiftDue));
	Play("touch \"RETRY\"");
	ReadGift("You have been awarded 50 Jewels.");
	// 321 coins at level 1 belong to the device's game; the other one would show level 3.
	Play("expect coins 321\nexpect level 1");
	EXPECT_TRUE(GameConfig::USE_FACEBOOK);

	// The other way round, with a new house on the device.
	Play("log_out\nwait until state first_login\nwait 0.1\ntouch NO_THANKS\nwait until state playing\n"
		 "run parts/moved_in.play\nachievements on");
	// Gives the new house on the device some progress of its own, by which it can be recognised
	// after the choice.
	AchievementManager::Instance()->ReportAction(AchievementManager::ACTION_CAUGHT_MOUSE);
	Play("expect achieved MouseTrap 1");
	LogIn();
	// The account's game still has the 321 coins it took over from the device before. MouseTrap
	// falls from 1 to 0, because progress of the house given up must not pass into the one that is
	// kept.
	Play("touch \"FACEBOOK\"\nwait 0.5\nwait until state playing\nexpect sent CC_OMA 1\nexpect coins 321\n"
		 "expect achieved MouseTrap 0");
}
