/*
 * Describes a card with a text and the room's thumbnail; YES posts to the player's wall and then
 * calls onAnswered, NO calls it directly.
 */
#include "screens/dialogs/FacebookShareRoomDialog.h"

#include "online/facebookUtil/FacebookAPI.h"

FacebookShareRoomDialog::FacebookShareRoomDialog(std::function<void()> onAnswered, const std::string& sText,
												 const std::string& sThumbName, const std::string& sRoomName,
												 const std::string& sPostIcon)
{
	using namespace dialog;
	// Captures copies, since the click comes long after the constructor's references have ended.
	auto share = [=] {
		FacebookAPI::Instance()->PostUsersWall(FacebookAPI::kiFBMessageUnlockRoom,
											   {FacebookGiftReward::kiRewardCoins, 100}, sRoomName,
											   sPostIcon);
		onAnswered();
	};
	Describe({
		.width = 800,
		.rows = {Text(sText, 30), PictureFile("room/backgrounds/thumbs/" + sThumbName + ".jpg", 280, 175)},
		.wayOut = {Button{"YES", share}, Button{"NO", onAnswered}},
	});
}
