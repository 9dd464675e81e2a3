/*
 * Pays the player for helping at a neighbour's house and shows a card that says so. Create settles
 * the amounts first, since both the reward bar and Pay read them from the members, and it pays
 * before the player has touched anything. Show then brings in the ghost and Exit sends it away.
 * Share posts to the neighbour's wall and leaves through the same Exit as the cross.
 */
#include "screens/menu/social/ShareNeighbour.h"

#include "data/config/DebugSettings.h"
#include "data/config/GameConfig.h"
#include "data/player/PlayerStats.h"
#include "data/player/inventory/Inventory.h"
#include "engine/audio/SoundManager.h"
#include "game/play/GameMain.h"
#include "goals/achievements/AchievementManager.h"
#include "goals/level/RewardBar.h"
#include "online/analytics/AnalyticsManager.h"
#include "online/facebookUtil/FacebookAPI.h"
#include "online/facebookUtil/FacebookFriends.h"
#include "screens/ghost/Ghost.h"
#include "screens/hud/HudManager.h"
#include "world/functionalObject/wishes/WishManager.h"

void ShareNeighbour::Create()
{
	const GameMain* pGame = GameMain::Instance();
	const bool bShowcase = pGame->neighbourVisitID() == GameConfig::SHOWCASE_NEIGHBOUR_ID;
	// Sharing needs a real neighbour who plays through Facebook, with Facebook in use here too.
	// Otherwise the card has no SHARE button and words the reward as a gift.
	const bool bCanShare = !bShowcase && GameConfig::USE_FACEBOOK && pGame->m_NeighbourIsFacebookPlayer;
	const std::string sName = FacebookFriends::Instance()->GetFriendForeName(pGame->neighbourVisitID());
	// The ticket depends on the ghost's message about the slot machine box having been shown.
	// Until then the reward is coins alone.
	m_bGiveTickets = Ghost::Instance()->MessageShown(Ghost::kiMessageSlotMachineBox);
	// Grows by 5 with each level: a stored level of 0 gives 30 coins, and 9 gives 75.
	m_iCoins = 25 + 5 * (PlayerStats::Instance()->GetLevel() + 1);

	AddFrame({.sTitle = "THANKS FOR VISITING!",
			  .fWidth = 714,
			  .fHeight = 420,
			  .onCross = Bind(this, &ShareNeighbour::Exit)});
	AddText(bShowcase	? "Nessa has given you a gift for helping her out!"
			: bCanShare ? "SHARE YOUR REWARDS WITH " + sName
						: sName + " has given you a gift for helping them out!",
			26, {110, 74, 494, 80});
	AddRewards();
	if (bCanShare)
		AddButtons({{"SHARE", Bind(this, &ShareNeighbour::Share)}});
	Pay();
}

void ShareNeighbour::AddRewards()
{
	RewardBar* pBar = Put(New<RewardBar>(int32_t(m_fFrameWidth)), 0, 165);
	if (m_bGiveTickets)
		pBar->AddReward(RewardBar::REWARD_TYPE_TICKET, 1);
	pBar->AddReward(RewardBar::REWARD_TYPE_COINS, m_iCoins);
}

void ShareNeighbour::Show()
{
	BaseMenu::Show();
	Ghost::Instance()->ShowGhost(x() - 215, 200, {.iEmotion = Ghost::kiEmotionSmile});
}

void ShareNeighbour::Share()
{
	using Reward = FacebookGiftReward;
	const std::string& sForename = DebugSettings::Instance()->m_FacebookForename;
	// The gift in the post is separate from the player's own reward. It is one token if the player
	// got a ticket, and otherwise 100 coins, whatever m_iCoins says.
	FacebookAPI::Instance()->PostFriendsWall(FacebookAPI::kiFBMessageFriendVisit,
											 m_bGiveTickets ? Reward(Reward::kiRewardTokens, 1)
															: Reward(Reward::kiRewardCoins, 100),
											 {.sTo = GameMain::Instance()->neighbourVisitID(),
											  .sName = sForename + " visited your Quillmere",
											  .sCaption = sForename + " helped tidy up your house",
											  .sDescription = "What a good neighbour!",
											  .sPicture = "LevelUpPosts/Level.png"});
	AnalyticsManager::Instance()->TrackSocial("Cleaned Friends House");
	AchievementManager::Instance()->ReportShared("neighbourHelp");
	Exit();
}

void ShareNeighbour::Exit()
{
	// A call on a card that is no longer open stops here, so the callback and the sound are not
	// repeated.
	if (!IsOpen())
		return;
	Ghost::Instance()->HideGhost();
	m_pExitClickCallback();
	SoundManager::PlaySound("ScoreCoinIncrease.mp3");
	HudManager::Instance()->ShowButtons();
	BaseMenu::Exit();
}

// As it is announced: the game may end before the player closes the card.
void ShareNeighbour::Pay()
{
	PlayerStats::Instance()->AddCoins(m_iCoins);
	if (m_bGiveTickets) {
		Inventory::Instance()->AddItem(InventoryItem::kiItemSpinnerToken, 1);
		WishManager::Instance()->UpdateWishProgress(Wish::REWARD_TRIGGER_HELP_NEIGHBOURS, 1);
	}
	GameMain* pGame = GameMain::Instance();
	// Saves twice: at once below, with the reward already added, and again 1.2 seconds later. The
	// delayed call is bound to the game and not to this card, which may be gone by then.
	Timer::After(1.2, Bind(pGame, &GameSaving::SaveGame));
	pGame->PerformSave({.bEvenIfDisabled = true, .bWhileVisiting = true});
}
