/*
 * Announces the next house level with the value that was reached, and offers to share it or to
 * watch a video. The texts come from GameStats as it stands before the level rises. The cross and
 * Share both end in Exit, which closes the menu and starts the house's animation, while the video
 * button only greys itself and launches the video.
 */
#include "screens/menu/house/HouseLevelUp.h"

#include "data/config/GameConfig.h"
#include "data/tables/GameStats.h"
#include "engine/audio/SoundManager.h"
#include "engine/sprite/SSSprite.h"
#include "game/play/GameMain.h"
#include "game/play/InPlay.h"
#include "goals/achievements/AchievementManager.h"
#include "online/facebookUtil/FacebookAPI.h"
#include "online/facebookUtil/FacebookGiftReward.h"
#include "world/house/House.h"

#include <numbers>

void HouseLevelUp::Create()
{
	const GameStats* pStats = GameStats::Instance();
	AddFrame({.sTitle = "HOUSE VALUE IMPROVEMENT",
			  .fWidth = 610,
			  .fHeight = 482,
			  .onCross = Bind(this, &HouseLevelUp::Exit)});
	AddText(pStats->GetNextHouseLevelName(), 44, {40, 56, 530, 66});
	AddText("You've reached a house value of: \n" + std::to_string(pStats->GetCurrentHouseValueGoal()), 28,
			{40, 128, 530, 90});
	AddStar({125, 310}, 1, 0);
	AddStar({485, 310}, 1, 0);
	AddStar({185, 390}, 0.5, -20);
	AddStar({425, 390}, 0.5, 20);
	Put(New<SSSprite>("hud", "houseIconLarge"), 218, 230);
	AddOffers();
	SoundManager::PlaySound("HouseLevelUpV02.mp3");
}

void HouseLevelUp::AddStar(const Vec2F& vMiddle, double fScale, double fDegrees)
{
	Sprite* pStar = Put(New<SSSprite>("hud", "LEVEL_BIG"), vMiddle.x, vMiddle.y);
	// Shifts the image by half its size, so that the star scales and turns about its middle. This
	// must come before setScale, as width() follows the scale: an image 100 wide would report 50
	// at a scale of 0.5 and be shifted by 25 instead of 50.
	pStar->GetImage()->setPosition(-pStar->width() / 2, -pStar->height() / 2);
	pStar->setScale(fScale);
	// The rotation is in radians: 20 degrees become about 0.349.
	pStar->setRotation(fDegrees * std::numbers::pi / 180);
}

void HouseLevelUp::AddOffers()
{
	std::vector<MenuButton> aButtons;
	if (GameConfig::USE_FACEBOOK)
		aButtons.push_back({.sLabel = "SHARE XP", .action = Bind(this, &HouseLevelUp::Share), .fWidth = 180});
	const bool bVideo = GameMain::Instance()->ShowVideoButton();
	if (bVideo)
		aButtons.push_back({"WATCH\nVIDEO", Bind(this, &HouseLevelUp::PlayVideo)});
	const std::vector<UITextButton*> aPlates = AddButtons(aButtons);
	// The video's button is pushed last, so it is at the back with or without the share button
	// before it.
	m_pVideoButton = bVideo ? aPlates.back() : nullptr;
}

void HouseLevelUp::PlayVideo()
{
	// Only the video button leads here, so the pointer was set by AddOffers.
	m_pVideoButton->SetIsGreyed(true);
	GameMain::Instance()->LaunchVideo();
}

// The post names the title that comes next, so it goes out before that is conferred.
void HouseLevelUp::Share()
{
	constexpr int kiExperienceForFriends = 100;
	FacebookAPI::Instance()->PostUsersWall(
		FacebookAPI::kiFBMessageHouseLevelUp,
		FacebookGiftReward(FacebookGiftReward::kiRewardExperience, kiExperienceForFriends));
	AchievementManager::Instance()->ReportShared("houseLevelUp");
	Exit();
}

void HouseLevelUp::Exit()
{
	Close();
	TheHouse().StartHouseLevelUpAnim();
}
