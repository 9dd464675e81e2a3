/*
 * Lets a play act in the social parts of the game: log in or out, write to, ask or visit a
 * neighbour, share a level, add neighbours and name the house. Verbs that concern one neighbour
 * find the user id by name through NeighbourNamed, which throws when nobody fits. Wrong word
 * counts mostly come back as false.
 */
#include "debug/PlayVerbs.h"
#include "game/play/GameMain.h"
#include "game/play/InPlay.h"
#include "online/facebookUtil/FacebookAPI.h"
#include "online/facebookUtil/FacebookAppRequests.h"
#include "online/facebookUtil/FacebookFriends.h"
#include "online/facebookUtil/network/SocialNetwork.h"
#include "platform/base/Members.h"
#include "platform/script/Script.h"
#include "screens/menu/social/AddFriendsMenu.h"
#include "screens/menu/social/MessageMenu.h"
#include "world/house/House.h"

static bool SetSocialLogin(const Script::Words& words)
{
	constexpr double kfFarOff = 1e15;
	if (words.size() != 2)
		return false;
	// One word makes up the whole login, so the same word gives the same one each time:
	// "social_login 7" yields "7", "token of 7" and "Player 7".
	const std::string& sWho = words[1];
	if (sWho == "none")
		SocialNetwork::Instance()->LogOut();
	else
		SocialNetwork::Instance()->KeepLogin({sWho, "token of " + sWho, "Player " + sWho, kfFarOff});
	return true;
}

// The user id of the neighbour whom the second word names.
static std::string NeighbourNamed(const Script::Words& words)
{
	// Without a second word nobody matches, and the throw below answers that case too. Of two
	// neighbours with one name the first is taken.
	for (const Value& neighbour : ListOf(FacebookFriends::Instance()->GetNeighbourData()))
		if (words.size() > 1 && TextOf(neighbour, "name") == words[1])
			return TextOf(neighbour, "UserID");
	throw ScriptError{"there is no such neighbour"};
}

static bool WriteToNeighbour(const Script::Words& words)
{
	// The menu runs only when the word count is right, but before the name is looked up: an
	// unknown neighbour throws with the menu already opened.
	auto* pMenu = words.size() == 2 ? RunMenu<MessageMenu>() : nullptr;
	if (pMenu)
		pMenu->SetupUser(NeighbourNamed(words), words[1]);
	return pMenu;
}

static bool AskNeighbourForItem(const Script::Words& words)
{
	if (words.size() != 3)
		return false;
	FacebookAppRequests* pInbox = FacebookAppRequests::Instance();
	// The item is given by number here, not by name; atoi makes 0 of a word that does not begin
	// with one.
	pInbox->AddNotification(FacebookAppRequests::kiNotificationItemRequest, NeighbourNamed(words),
							std::atoi(words[2].c_str()));
	pInbox->SendNotificationList();
	return true;
}

static bool ShareLevel(const Script::Words&)
{
	// The reward is a fixed 100 coins, whatever level the player has.
	FacebookAPI::Instance()->PostUsersWall(FacebookAPI::kiFBMessagePlayerLevelUp,
										   {FacebookGiftReward::kiRewardCoins, 100});
	return true;
}

void AddSocialVerbs()
{
	Script::AddVerb("social_login", SetSocialLogin);
	Script::AddVerb("write_to", WriteToNeighbour);
	Script::AddVerb("ask_for_item", AskNeighbourForItem);
	Script::AddVerb("call_on", [](const Script::Words& words) {
		// The comma drops what VisitNeighbour returns, so this verb fails only by a throw.
		return GameMain::Instance()->VisitNeighbour(NeighbourNamed(words), false), true;
	});
	Script::AddVerb("share_level", ShareLevel);
	Script::AddVerb("add_neighbours",
					[](const Script::Words&) { return RunMenu<AddFriendsMenu>() != nullptr; });
	Script::AddVerb("register_house", [](const Script::Words& words) {
		// A name may have several words, which are joined again with single blanks:
		// "register_house Old Mill" gives "Old Mill".
		std::string sName;
		for (const std::string& sWord : words | std::views::drop(1))
			sName += (sName.empty() ? "" : " ") + sWord;
		TheHouse().SetHouseName(sName, /*bSave=*/true);
		return !sName.empty();
	});
	Script::AddValue("inbox",
					 [] { return std::to_string(FacebookAppRequests::Instance()->GetNumRequests()); });
}
