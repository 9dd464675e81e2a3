/*
 * Builds stories for the wall and hands them to the social network's share dialog. A story with a
 * gift draws a new gift id while its link is made, and that id is then put on offer with the
 * service, so these two steps must keep their order. Stories about the player or a friend open the
 * dialog without waiting for the service, while a call for a quest's items waits until the offer
 * has succeeded.
 */
#include "online/facebookUtil/FacebookWall.h"

#include "data/config/DebugSettings.h"
#include "data/config/GameConfig.h"
#include "data/player/PlayerStats.h"
#include "data/tables/GameStats.h"
#include "online/analytics/AnalyticsManager.h"
#include "online/facebookUtil/FacebookAPI.h"
#include "online/facebookUtil/GiftHandler.h"
#include "online/facebookUtil/LinkSettings.h"
#include "online/facebookUtil/network/SocialNetwork.h"
#include "online/server/ServerManager.h"
#include "platform/base/Value.h"

namespace {
const std::string& OwnForename() { return DebugSettings::Instance()->m_FacebookForename; }

std::string LinkTo(const FacebookGiftReward& reward, int iAvailable)
{
	// Making the key draws a new gift id, which GiftHandler keeps as its last one. The type, the
	// amount and the number available travel inside the key.
	return FacebookWall::GetGiftURL(GiftHandler::Instance()->GenerateGiftURLKey(
		reward.rewardTypeString(), reward.rewardAmount(), iAvailable));
}

// The service hands out what was put on offer, and nothing else.
void OfferLastGift(int iAvailable, ServerManager::ResultCallback onOffered = {})
{
	// The id is read from GiftHandler at this moment, so no other key may be made between the link
	// and this call, or the offer would name a different gift.
	const Value offer = {{"GiftUserID", FacebookAPI::Instance()->GetUserID()},
						 {"GiftID", GiftHandler::Instance()->GetLastGiftID()},
						 {"Expires", iAvailable}};
	ServerManager::Instance()->AddRequest(ServerManager::kiRequestSaveGift,
										  ServerManager::Parameters(1, offer), std::move(onOffered));
}

std::string LinkToOffer(const FacebookGiftReward& reward)
{
	// The link comes first, because it sets the id that the offer names. No callback is passed, so
	// the link is returned whatever the service answers.
	std::string sLink = LinkTo(reward, 0);
	OfferLastGift(0);
	return sLink;
}

struct News
{
	std::string sText, sEvent;
};

std::optional<News> NewsOf(int iKind, const std::string& sGift, const std::string& sRoomName)
{
	switch (iKind) {
	case FacebookWall::kiFBMessageUnlockRoom:
		return News{" has unlocked the " + sRoomName + " in Quillmere.", "Unlock room"};
	case FacebookWall::kiFBMessagePlayerLevelUp:
		// The story names the level after the stored one: when GetLevel() gives 4, it says level
		// 5.
		return News{" has reached level " + std::to_string(PlayerStats::Instance()->GetLevel() + 1) +
						" in Quillmere and would like to share some " + sGift + " with you!",
					"Player Level up"};
	case FacebookWall::kiFBMessageHouseLevelUp:
		return News{"’s Quillmere status is now: " + GameStats::Instance()->GetNextHouseLevelName() + "!",
					"House Level up"};
	// The kinds about friends have no story here, and PostUsersWall posts nothing for them.
	default:
		return {};
	}
}
} // namespace

std::string FacebookWall::GetGiftURL(const std::string& sGiftKey)
{
	return LinkSettings::Instance()->AppPage() + "?GiftID=" + sGiftKey;
}

void FacebookWall::PostUsersWall(int iKind, const FacebookGiftReward& reward, const std::string& sRoomName,
								 const std::string& sPicture)
{
	const std::string sGift = reward.rewardTypeString();
	const std::optional<News> news = NewsOf(iKind, sGift, sRoomName);
	// This has to come before the link is built, since building it puts a gift on offer. It also
	// guards the link's text below, where substr(1) would throw on an empty word; "coins" becomes
	// "Get Coins" there.
	if (!GameConfig::USE_FACEBOOK || !news || sGift.empty())
		return;
	AnalyticsManager::Instance()->TrackSocial(news->sEvent);
	SocialNetwork::Instance()->ShowShareDialog({
		.sTitle = OwnForename() + news->sText + " Have you made your family yet?",
		.sSubtitle = OwnForename() + " is playing now and would like to share some " + sGift + " with you!",
		.sLink = LinkToOffer(reward),
		.sLinkText = std::string("Get ") + char(std::toupper(sGift[0])) + sGift.substr(1),
		.sPicture =
			sPicture.empty() ? LinkSettings::Instance()->StoryPicture("LevelUpPosts/Level.png") : sPicture,
	});
	ServerManager::Instance()->AddGSLog("analytics_wall_post", std::to_string(iKind));
}

void FacebookWall::PostFriendsWall(int iKind, const std::optional<FacebookGiftReward>& reward,
								   const FriendStory& story)
{
	// Without a reward the link leads to the plain app page, and no gift id is drawn or offered.
	SocialNetwork::Instance()->ShowShareDialog({
		.sTitle = story.sName,
		.sSubtitle = story.sCaption,
		.sLink = reward ? LinkToOffer(*reward) : LinkSettings::Instance()->AppPage(),
		.sLinkText = reward ? reward->GetRewardLinkString() : "Play Quillmere",
		.sPicture = LinkSettings::Instance()->StoryPicture(story.sPicture),
		.sTo = story.sTo,
	});
	ServerManager::Instance()->AddGSLog("analytics_friend_wall_post",
										story.sTo + ":" + std::to_string(iKind));
}

void FacebookWall::PostUsersWallQuestItem(const std::string& sItemName, const FacebookGiftReward& reward,
										  int iWanted, const std::string& sIconName, PostCallback onPosted)
{
	// The link is made together with the story, before OfferLastGift reads its id. The same
	// iWanted goes into the key, the title and the offer, so the three agree.
	const SocialNetwork::Story story{
		.sTitle = OwnForename() + " needs to acquire " + std::to_string(iWanted) + " " + sItemName,
		.sSubtitle = " ",
		.sLink = LinkTo(reward, iWanted),
		.sLinkText = "Gift and Receive One",
		.sPicture = LinkSettings::Instance()->StoryPicture("QuestIcons/" + sIconName),
	};
	// A link to a gift that the service doesn't know would only disappoint.
	auto postWhenKnown = [story, onPosted](int iResult) {
		// onPosted is handed on to the dialog, so it is not called when the offer fails.
		if (iResult != ServerManager::kiRequestSuccess)
			return;
		if (GameConfig::USE_FACEBOOK)
			SocialNetwork::Instance()->ShowShareDialog(story, onPosted);
		AnalyticsManager::Instance()->TrackSocial("Quest Wall Post");
	};
	// The callback holds its own copies of the story and of onPosted, because the answer can
	// arrive after this method has returned.
	OfferLastGift(iWanted, postWhenKnown);
	// Logged as soon as the offer is sent, whereas TrackSocial above waits for its success.
	ServerManager::Instance()->AddGSLog("analytics_quest_wall_post", sItemName);
}

void FacebookWall::PostPhoto(const std::string& sCaption, const Pixels& photo, PostCallback onPosted,
							 const std::string& sShareKind)
{
	SocialNetwork::Instance()->PostPhoto(sCaption, photo, std::move(onPosted));
	// Written without waiting for the outcome of the post, which is reported to onPosted alone.
	ServerManager::Instance()->AddGSLog("analytics_share_photo", sShareKind + ":" + sCaption);
}
