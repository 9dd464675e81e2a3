/*
 * Runs a dialog in which one press of PLAY draws a prize, spins the window and pays out when it
 * stops. Play fixes the result in m_iRewardType before the window moves, and Frame, as the frame
 * listener, moves it on and calls EndSpin once it rests. EndSpin and Pay look the stored kind up
 * in PrizeOf, which also chose the pictures, so what is shown, told and paid agree. Exit serves
 * both the OK and the close button, and neither is visible while the window spins.
 */
#include "goals/minigames/spinner/RewardSpinner.h"

#include "data/config/GameConfig.h"
#include "data/player/inventory/Inventory.h"
#include "engine/audio/SoundManager.h"
#include "engine/sprite/Grid9Sprite.h"
#include "engine/sprite/SSSprite.h"
#include "engine/widgets/TextObject.h"
#include "engine/widgets/UISpriteButton.h"
#include "game/QMR.h"
#include "game/play/InPlay.h"
#include "goals/achievements/AchievementManager.h"
#include "goals/minigames/spinner/PrizeWindow.h"
#include "platform/base/Clock.h"
#include "platform/base/Value.h"
#include "screens/dialogs/Darkness.h"
#include "screens/ghost/Ghost.h"
#include "screens/hud/HudManager.h"
#include "world/collectable/CollectableManager.h"

struct RewardSpinner::Prize
{
	enum Kind
	{
		Coins,
		Experience,
		Energy,
		Jewels,
	} eKind;
	int iAmount;
	const char *pWord, *pStat, *pPicture;
};

RewardSpinner::Prize RewardSpinner::PrizeOf(int iKind) const
{
	// Rows are found by position, so a kind is an index from 0 to 3 and the order here must match
	// the kinds that PrizeWindow draws.
	const Prize kaPrizes[] = {
		{Prize::Coins, 100, "coins", "coins", "Minigames/COIN_BIG"},
		{Prize::Experience, 50, "XP", "experience", "Minigames/LEVEL_BIG"},
		{Prize::Energy, 5, "energy", "energy", "Minigames/ENERGY_BIG"},
		{Prize::Jewels, GameConfig::JEWEL_MULTIPLIER, "jewels", "jewels", "Minigames/JEWEL_BIG"},
	};
	// Here the kind says how many portions are won: kind 0 gives one JEWEL_MULTIPLIER and kind 3
	// gives four.
	if (m_Options.iGameMode == GAME_MODE_JEWELS)
		return {Prize::Jewels, (iKind + 1) * GameConfig::JEWEL_MULTIPLIER, "jewels", "jewels", "stats/Money"};
	return kaPrizes[iKind];
}

RewardSpinner::RewardSpinner(const SpinnerOptions& options) : m_Options(options)
{
	Create("", (QMR::kiScreenWidth - BOX_WIDTH) / 2, (QMR::kiScreenHeight - BOX_HEIGHT) / 2, BOX_WIDTH,
		   BOX_HEIGHT, CreateCard(BOX_WIDTH, BOX_HEIGHT));
	addChildAt(New<Darkness>(this), 0);

	// Handed over in the order of their kinds, so that a picture's index is also the index that
	// PrizeOf takes.
	std::vector<Ref<Sprite>> aPictures;
	for (int iKind = 0; iKind < PrizeWindow::kiNumKinds; ++iKind)
		aPictures.push_back(MakePicture(iKind));
	m_pWindow = New<PrizeWindow>(aPictures);
	m_pWindow->setPosition(BOX_WIDTH / 2, 318);
	addChild(m_pWindow);

	addChild(New<TextObject>(
		"SPIN TO WIN!", 0, 14,
		TextOptions{
			.iSize = 80, .iWidth = BOX_WIDTH, .iHeight = 110, .uiColour = 0xF6B93B, .bDropShadow = true}));
	const std::string sThanks = options.bShared ? "Thanks for sharing! " : "";
	m_pText = CreateCardText(options.sText.empty() ? sThanks + "You’ve earned an extra gift!" : options.sText,
							 32, {50, 116, BOX_WIDTH - 100, 94}, "center", 20);
	addChild(m_pText);
	AddControls();
	addFrameListener(Bind(this, &RewardSpinner::Frame));
}

RewardSpinner::~RewardSpinner() = default;

// Where only jewels are to be won, there is one in the picture for every ten.
Ref<Sprite> RewardSpinner::MakePicture(int iKind) const
{
	const std::vector<Vec2F> kaHeaps[] = {
		{{0, 0}},
		{{-28, 0}, {28, 0}},
		{{0, -28}, {-28, 28}, {28, 28}},
		{{-28, -28}, {28, -28}, {-28, 28}, {28, 28}},
	};
	const bool bHeap = m_Options.iGameMode == GAME_MODE_JEWELS;
	auto picture = New<Sprite>();
	for (const Vec2F& vMiddle : kaHeaps[bHeap ? iKind : 0]) {
		auto image = New<SSSprite>("hud", PrizeOf(iKind).pPicture);
		image->setScale(1.25);
		// The offsets are for the middles of the images, hence the step back by half the size.
		image->setPosition(vMiddle.x - image->width() / 2, vMiddle.y - image->height() / 2);
		picture->addChild(image);
	}
	return picture;
}

void RewardSpinner::AddControls()
{
	auto plate = [this](const char* pLabel, const char* pColour, ClickCallback onClick) {
		auto button = New<UITextButton>(onClick, pColour, pLabel);
		// PLAY and OK share one spot, so only one of them may be visible at a time.
		button->setPosition((BOX_WIDTH - button->width()) / 2, BOX_HEIGHT - 38);
		addChild(button);
		return button;
	};
	m_pPlay = plate("PLAY", UITextButton::kiButtonColourGreen, Bind(this, &RewardSpinner::Play)).get();
	m_pOK = plate("OK", UITextButton::kiButtonColourYellow, Bind(this, &RewardSpinner::Exit)).get();
	m_pOK->setVisible(false);
	m_pClose = New<UISpriteButton>(Bind(this, &RewardSpinner::Exit), "hud", "CloseButton",
								   UISpriteButtonOptions{.bShadow = false})
				   .get();
	m_pClose->setPosition(BOX_WIDTH - 44, -20);
	m_pClose->setVisible(!m_Options.bForceJewelWin);
	addChild(m_pClose);
}

// By the real clock, whatever the pace of the game.
void RewardSpinner::Frame()
{
	if (!m_OldTime && !Ghost::Instance()->GhostShowing())
		Ghost::Instance()->ShowGhost(x() - 70, 260, {.iEmotion = Ghost::kiEmotionSmile});
	const double fNow = Clock::Running();
	// The exchange stores the new time and yields the old one. In the first frame there is none,
	// so the step is zero; later 5000 followed by 5016 gives 0.016.
	m_pWindow->Update((fNow - std::exchange(m_OldTime, fNow).value_or(fNow)) / 1000);
	// The window is also at rest before PLAY, so the flag is what tells a finished spin from one
	// not begun.
	if (m_bIsPlaying && !m_pWindow->IsSpinning())
		EndSpin();
}

void RewardSpinner::Play()
{
	m_bIsPlaying = true;
	m_pText->SetText("Good Luck!");
	m_pPlay->setVisible(false);
	m_pClose->setVisible(false);
	std::vector<int> aKinds = PrizeWindow::DrawSpin(m_Options.bForceJewelWin);
	// The first kind drawn is the prize. It has to be read before the vector is moved into the
	// window.
	m_iRewardType = aKinds.front();
	m_pWindow->Spin(std::move(aKinds));
	SoundManager::PlaySound("Spin.mp3");
}

// What the spin costs and what it brings go into one save, though the player may never close the dialog.
void RewardSpinner::EndSpin()
{
	// Cleared first, or the next frame would pay again.
	m_bIsPlaying = false;
	if (m_Options.bUsesTokens)
		Inventory::Instance()->UseItem(InventoryItem::kiItemSpinnerToken, kiTokensPerSpin);
	if (m_Options.onWon)
		m_Options.onWon();
	Pay();
	SaveGame();

	const Prize prize = PrizeOf(m_iRewardType);
	m_pText->SetText("Congratulations! You have won " + std::to_string(prize.iAmount) + " extra " +
					 prize.pWord + "!");
	m_pOK->setVisible(true);
	m_pClose->setVisible(true);
	SoundManager::PlaySound("SpinWinV02.mp3");
}

void RewardSpinner::Pay()
{
	const Prize prize = PrizeOf(m_iRewardType);
	const double fX = QMR::kiScreenWidth / 2, fY = QMR::kiScreenHeight / 2;
	CollectableManager* pPickups = CollectableManager::Instance();
	switch (prize.eKind) {
	case Prize::Coins:
		pPickups->SpawnCoins(fX, fY, prize.iAmount);
		break;
	case Prize::Experience:
		pPickups->SpawnXP(fX, fY, prize.iAmount);
		break;
	case Prize::Energy:
		pPickups->SpawnEnergy(fX, fY, prize.iAmount, {.bPastCap = true});
		break;
	case Prize::Jewels:
		pPickups->SpawnPremiumCurrency(fX, fY, prize.iAmount);
	}
	// Spins paid for with tokens and those for jewels only are not reported.
	if (m_Options.iGameMode == GAME_MODE_ALL_REWARDS && !m_Options.bUsesTokens)
		AchievementManager::Instance()->ReportAction(
			AchievementManager::ACTION_STAT_CHANGED,
			{{"statType", prize.pStat}, {"amountChanged", prize.iAmount}, {"source", "spinner"}});
}

void RewardSpinner::Exit()
{
	Ghost::Instance()->HideGhost();
	HudManager::Instance()->RemoveDialog();
	// The member is emptied before the call, so a second Exit finds nothing to call.
	if (auto onClosed = std::exchange(m_Options.onClosed, nullptr))
		onClosed();
}
