/*
 * Celebrates a new level, offers the extras that the level allows and pays the rewards on closing.
 * Create fixes the amounts and builds the buttons; Show lets the ghost speak first if he has news
 * and then reveals the box. Sharing and spinning each note that they are done, and whichever comes
 * second leads to the exit. The ways out go through ExitInterstitial, which may show an ad, to
 * Exit, which pays. AddRewards and PayRewards must stay in step, since one promises what the other
 * gives.
 */
#include "goals/level/LevelUpBox.h"

#include "data/config/GameConfig.h"
#include "data/player/PlayerStats.h"
#include "data/player/inventory/Inventory.h"
#include "engine/audio/SoundManager.h"
#include "game/play/GameMain.h"
#include "game/play/InPlay.h"
#include "game/play/PlayerPrompts.h"
#include "goals/achievements/AchievementManager.h"
#include "goals/level/RewardBar.h"
#include "goals/minigames/spinner/RewardSpinner.h"
#include "online/ad/AdManager.h"
#include "online/facebookUtil/FacebookAPI.h"
#include "online/facebookUtil/FacebookGiftReward.h"
#include "platform/base/Value.h"
#include "screens/ghost/Ghost.h"
#include "screens/hud/HudManager.h"
#include "screens/menu/PopupManager.h"
#include "world/collectable/CollectableManager.h"

static constexpr int32_t kiLevelUpCoins = 200, kiLevelUpJewels = GameConfig::JEWEL_MULTIPLIER,
						 kiCoinsForFriends = 100;
// The spinner takes the place of the jewels.
static constexpr int kiLevelOfSpinner = 5, kiLevelOfVideos = 6;

void LevelUpBox::Create()
{
	// Cleared here so that nothing carries over if the box is created again for another level.
	m_bDidShare = m_bShowedVideo = m_bGhostAlertShown = false;
	// Taken once, so that the energy shown and the energy paid are the same. A negative amount
	// becomes 0 and is neither shown nor paid.
	m_iEnergy = std::max(PlayerStats::Instance()->GetRefillEnergy(), 0);

	AddFrame(
		{.fWidth = BOX_WIDTH, .fHeight = BOX_HEIGHT, .onCross = Bind(this, &LevelUpBox::ExitInterstitial)});
	addChild(New<TextObject>("LEVEL UP!", 20, 16,
							 TextOptions{.iSize = 110,
										 .iWidth = BOX_WIDTH - 40,
										 .iHeight = 150,
										 .uiColour = RewardBar::kuiGold,
										 .bShrinkToFit = true,
										 .bDropShadow = true}));
	AddText("YOU'VE REACHED LEVEL " + std::to_string(m_iLevel) + "!", 32, {60, 172, BOX_WIDTH - 120, 52});
	AddRewards();
	AddLevelButtons();
}

void LevelUpBox::AddRewards()
{
	RewardBar* pBar = Put(New<RewardBar>(BOX_WIDTH), 0, 240);
	pBar->AddReward(RewardBar::REWARD_TYPE_COINS, kiLevelUpCoins);
	if (m_iEnergy > 0)
		pBar->AddReward(RewardBar::REWARD_TYPE_ENERGY, m_iEnergy);
	// At level 4 the bar still has the jewels; from level 5 on they are left out and the spinner
	// button appears.
	if (m_iLevel < kiLevelOfSpinner)
		pBar->AddReward(RewardBar::REWARD_TYPE_JEWEL, kiLevelUpJewels);
}

void LevelUpBox::AddLevelButtons()
{
	const MenuButton ok{UITextButton::kiButtonTypeOK, Bind(this, &LevelUpBox::ExitInterstitial),
						UITextButton::kiButtonColourYellow};
	if (m_iLevel < kiLevelOfSpinner) {
		AddButtons({ok});
		return;
	}
	std::vector<MenuButton> aButtons{
		{UITextButton::kiButtonTypePlayWin, Bind(this, &LevelUpBox::Play)},
		GameConfig::USE_FACEBOOK
			? MenuButton{UITextButton::kiButtonTypeShareCoins, Bind(this, &LevelUpBox::Share)}
			: ok};
	// The video is offered from level 6, and only in builds without interstitial ads and when one
	// is available now.
	const bool bVideo = m_iLevel >= kiLevelOfVideos && !GameConfig::INTERSTITIAL_ENABLED &&
						GameMain::Instance()->VideoAvailable();
	if (bVideo)
		aButtons.push_back({UITextButton::kiButtonTypeVideo, Bind(this, &LevelUpBox::PlayVideo)});

	const std::vector<UITextButton*> aPlates = AddButtons(aButtons);
	// The plates are taken by position, so they must match the order in which aButtons was filled:
	// play, then share or OK, then the video.
	m_pSpinButton = aPlates[0];
	// The inventory holds the level whose spin was last won. If it is this one, the wheel stays
	// shut when the box comes up again.
	m_pSpinButton->SetIsGreyed(Inventory::Instance()->GetNumItem(InventoryItem::kiLevelWheelSpun) ==
							   m_iLevel);
	(m_pShareButton = aPlates[1])->AddIcon("hud", "Coin40Percent");
	if (bVideo)
		(m_pVideoButton = aPlates[2])->AddIcon("hud", "jewel40Percent");
}

void LevelUpBox::Show()
{
	// The box hides while he talks. When he is dismissed, OnGhostShareAlertClose calls Show again,
	// which asks anew for any further news.
	if (GhostHasNews())
		return SetOnView(false);
	m_bShowing = true;
	SetOnView(true);
	SoundManager::PlaySound("LevelUpV02.mp3");
}

// He explains a new button before the player sees it.
bool LevelUpBox::GhostHasNews()
{
	const auto onHeard = Bind(this, &LevelUpBox::OnGhostShareAlertClose);
	// The flag is set when he is dismissed; without it, Show would bring up the same words again
	// and again.
	if (m_iLevel == kiLevelOfSpinner && !m_bGhostAlertShown) {
		Ghost::Instance()->ShowText("You can now share rewards with friends when you level up!",
									{.onDismissed = onHeard, .iEmotion = Ghost::kiEmotionBeaming});
		return true;
	}
	// The message has to answer false once it has been heard, or the box would never come into
	// view.
	return !GameConfig::INTERSTITIAL_ENABLED && m_iLevel >= kiLevelOfVideos &&
		   GameMain::Instance()->ShowGhostVideoMessage(onHeard);
}

void LevelUpBox::OnGhostShareAlertClose()
{
	m_bGhostAlertShown = true;
	Show();
}

void LevelUpBox::SetOnView(bool bOnView)
{
	setVisible(bOnView);
	// The ghost's place is derived from the box's own position.
	if (bOnView)
		Ghost::Instance()->ShowGhost(x() - 215, y() + 40, {.iEmotion = Ghost::kiEmotionSmile});
	else
		Ghost::Instance()->HideGhost();
}

// ---- The buttons. When both the wheel and the friends have had their turn, the box closes by itself.

void LevelUpBox::Share()
{
	FacebookAPI::Instance()->PostUsersWall(
		FacebookAPI::kiFBMessagePlayerLevelUp,
		FacebookGiftReward(FacebookGiftReward::kiRewardCoins, kiCoinsForFriends));
	AchievementManager::Instance()->ReportShared("levelUp");
	m_bDidShare = true;
	m_pShareButton->SetIsGreyed(true);
	// A greyed wheel means that its turn is over, whether it was used just now or before the box
	// came up again.
	if (m_pSpinButton->isGreyed())
		ExitInterstitial();
}

void LevelUpBox::Play()
{
	// The box may come up once more if the game ends before it is closed.
	const auto noteSpin = [iLevel = m_iLevel] {
		// Runs on the win and not on closing the spinner. The level is captured by value, so the
		// note doesn't depend on the box.
		Inventory::Instance()->SetItem(InventoryItem::kiLevelWheelSpun, iLevel);
	};
	auto spinner = New<RewardSpinner>(SpinnerOptions{.bShared = m_bDidShare,
													 .iGameMode = RewardSpinner::GAME_MODE_ALL_REWARDS,
													 .onWon = noteSpin,
													 .onClosed = Bind(this, &LevelUpBox::ReturnFromPlay),
													 .bUsesTokens = false});
	// Without a share the box steps aside and returns after the spin, so that the player can still
	// share.
	if (!m_bDidShare)
		SetOnView(false);
	HudManager::Instance()->QueueDialog(spinner, {.bAtFront = true, .bShowNow = true});
	m_pSpinButton->SetIsGreyed(true);
}

void LevelUpBox::ReturnFromPlay()
{
	// After a share nothing is left to do, so the box leaves; otherwise it comes back into view.
	if (IsOpen())
		m_bDidShare ? ExitInterstitial() : SetOnView(true);
}

void LevelUpBox::PlayVideo()
{
	// Whoever has watched a video is spared the ad in ExitInterstitial.
	m_bShowedVideo = true;
	m_pVideoButton->SetIsGreyed(true);
	GameMain::Instance()->LaunchVideo();
}

// ---- Closing

void LevelUpBox::ExitInterstitial()
{
	if (m_bShowedVideo)
		Exit();
	else
		AdManager::Instance()->showAd(Bind(this, &LevelUpBox::Exit));
}

void LevelUpBox::Exit()
{
	// Exit can be reached by several ways, and also from the ad's callback. This check keeps the
	// rewards from being paid twice, as Close follows the payment.
	if (!IsOpen())
		return;
	Ghost::Instance()->HideGhost();
	PayRewards();
	Close();
	PopupManager::Instance()->DismissPopup(PopupManager::POPUP_TYPE_LEVEL_UP);
	GameMain::Instance()->LevelUpDismissed();
	// The rating prompt waits until no further level-up is due.
	if (!PlayerStats::Instance()->CheckLevelUp())
		PlayerPrompts::Instance()->ShowRateApp();
}

void LevelUpBox::PayRewards() const
{
	CollectableManager* pPickups = CollectableManager::Instance();
	pPickups->SpawnCoins(300, 500, kiLevelUpCoins);
	// Uses the amount fixed in Create, not the player's refill energy at this moment.
	if (m_iEnergy > 0)
		pPickups->SpawnEnergy(500, 450, m_iEnergy, {.bPastCap = true});
	if (m_iLevel < kiLevelOfSpinner)
		pPickups->SpawnPremiumCurrency(600, 450, kiLevelUpJewels);
}
