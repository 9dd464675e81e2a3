/*
 * Builds the menu that leads to new neighbours and sends the player on from it. Each of the three
 * handlers closes the menu before anything else opens. Inviting and picking friends go through
 * CloseForSocialNetwork, which runs the login offer instead when USE_FACEBOOK is off; the house
 * name search needs no such login.
 */
#include "screens/menu/social/AddFriendsMenu.h"

#include "data/config/GameConfig.h"
#include "engine/sprite/Grid9Sprite.h"
#include "game/play/InPlay.h"
#include "online/facebookUtil/LinkSettings.h"
#include "online/facebookUtil/network/SocialNetwork.h"
#include "online/server/ServerManager.h"
#include "screens/menu/social/FindPlayerMenu.h"
#include "screens/menu/social/FriendsGridMenu.h"
#include "screens/menu/social/LoginOffer.h"
#include "screens/menu/social/SocialPicture.h"

void AddFriendsMenu::Create()
{
	constexpr double kfPlate = 190;
	AddFrame({.sTitle = "ADD NEIGHBOURS", .fHeight = 300});
	const char* const aPictures[] = {"shareLarge", "ADD_FRIEND_2", "houseIcon"};
	const std::vector<UITextButton*> aButtons = AddButtons({
		{.sLabel = "INVITE\nFRIENDS",
		 .action = Bind(this, &AddFriendsMenu::InviteTouched),
		 .fWidth = kfPlate},
		{.sLabel = "PLAYING\nFRIENDS", .action = Bind(this, &AddFriendsMenu::FBTouched), .fWidth = kfPlate},
		{.sLabel = "SEARCH\nHOUSE NAME",
		 .action = Bind(this, &AddFriendsMenu::HouseTouched),
		 .fWidth = kfPlate},
	});
	// Half of 140 is 70 and half of 84 is 42, so surround and picture share the button's middle.
	// For a button at x 100 the middle is 195, the surround starts at 125 and the picture at 153.
	for (size_t i = 0; i < aButtons.size(); ++i) {
		const double fMiddle = aButtons[i]->x() + kfPlate / 2;
		Put(New<Grid9Sprite>("hud", "buttonSurround", 140, 140), fMiddle - 70, 93);
		Put(New<SocialPicture>("hud", aPictures[i], 84), fMiddle - 42, 121);
	}
}

// False when the player must log in first, and is asked to.
bool AddFriendsMenu::CloseForSocialNetwork()
{
	Close();
	if (!GameConfig::USE_FACEBOOK)
		RunMenu<LoginOffer>();
	return GameConfig::USE_FACEBOOK;
}

void AddFriendsMenu::InviteTouched()
{
	if (!CloseForSocialNetwork())
		return;
	// The answer comes through the callback, and an invitation is logged only when it was really
	// posted.
	SocialNetwork::Instance()->ShowAppInviteDialog(LinkSettings::Instance()->AppPage(), [](bool bPosted) {
		Trace(bPosted ? "Successfully posted to AppInvite dialog:" : "The AppInvite Dialog was canceled.");
		if (bPosted)
			ServerManager::Instance()->AddGSLog("analytics_invite_players", "");
	});
}

void AddFriendsMenu::FBTouched()
{
	if (CloseForSocialNetwork())
		if (auto* pGrid = RunMenu<FriendsGridMenu>())
			pGrid->SetupForAddNeighbour();
}

void AddFriendsMenu::HouseTouched()
{
	Close();
	RunMenu<FindPlayerMenu>();
}
