#pragma once

#include "online/facebookUtil/FacebookGiftReward.h"

class Pixels;

// The side of the FacebookAPI that posts: stories with a gift link, calls for a quest's items, and photos.
class FacebookWall
{
public:
	static constexpr int kiFBMessagePlayerLevelUp = 0, kiFBMessageHouseLevelUp = 1,
						 kiFBMessageHouseVisited = 2, kiFBMessageFriendVisit = 3,
						 kiFBMessageFriendHouseLevelUp = 4, kiFBMessageUnlockRoom = 5;
	using PostCallback = std::function<void(bool bPosted)>;

	struct FriendStory
	{
		std::string sTo = {}, sName = {}, sCaption = {}, sDescription = {}, sPicture = {};
	};

	// Nothing for a player who is not on the social network.
	void PostUsersWall(int iKind, const FacebookGiftReward& reward, const std::string& sRoomName = "",
					   const std::string& sPicture = "");
	void PostFriendsWall(int iKind, const std::optional<FacebookGiftReward>& reward,
						 const FriendStory& story);
	// So many friends can take one each, and for each the player gets one too.
	void PostUsersWallQuestItem(const std::string& sItemName, const FacebookGiftReward& reward, int iWanted,
								const std::string& sIconName, PostCallback onPosted);
	// The share kind is for the log: "screenshot", "Family Member", "Room".
	void PostPhoto(const std::string& sCaption, const Pixels& photo, PostCallback onPosted,
				   const std::string& sShareKind);

	static std::string GetGiftURL(const std::string& sGiftKey);

	void SetPublishPermission(bool bAllowed) { m_bPublishPermission = bAllowed; }
	bool HasPublishPermission() const { return m_bPublishPermission; }

private:
	bool m_bPublishPermission = false;
};
