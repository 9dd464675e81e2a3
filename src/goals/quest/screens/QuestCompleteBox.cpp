/*
 * Shows the box for a finished page and pays its reward when the box is closed. ShowBox stores the
 * page, the party item and the callback, builds the card from them and hands it to the HUD above a
 * separate darkness. Exit takes both down, pays, and then runs the callback before it leads on to
 * the next screen. The card doubles as the flag for whether the box is showing, so both ShowBox
 * and Exit test it first.
 */
#include "goals/quest/screens/QuestCompleteBox.h"

#include "engine/audio/SoundManager.h"
#include "game/play/GameMain.h"
#include "game/play/InPlay.h"
#include "game/play/PlayerPrompts.h"
#include "goals/level/RewardBar.h"
#include "goals/quest/QuestManager.h"
#include "goals/quest/screens/QuestCard.h"
#include "screens/ghost/Ghost.h"
#include "screens/hud/HudManager.h"
#include "screens/menu/PopupManager.h"
#include "world/collectable/CollectableManager.h"

// Gives the item's place in the row, counted from 0, so kiQuestParty1 gives 0 and kiQuestParty1 +
// 2 gives 2. A party quest that is not done yet has no item, and its page is treated like one of
// an ordinary quest.
static std::optional<int> PartyItemWonBy(uint32_t uiQuest)
{
	if (uiQuest < QuestGroup::kiQuestParty1 || uiQuest > QuestGroup::kiQuestParty9 || !IsQuestDone(uiQuest))
		return {};
	return int(uiQuest - QuestGroup::kiQuestParty1);
}

QuestCompleteBox::QuestCompleteBox() = default;
QuestCompleteBox::~QuestCompleteBox() = default;

void QuestCompleteBox::ShowBox(QuestData* pPage, int iIconType, int iOwnerID, std::function<void()> onClosed)
{
	if (IsShowing())
		return;
	questData = pPage;
	// This has to be known before BuildCard, which leaves out the reward bar when there is an
	// item.
	m_PartyItem = PartyItemWonBy(pPage->m_iQuestID);
	m_CloseCallback = std::move(onClosed);
	BuildCard();

	const bool bGhost = iIconType == QuestIcon::kiIconTypeGhost;
	if (!bGhost && m_pCard->AddPortrait(iOwnerID, -122, 150) && m_PartyItem)
		m_pCard->Put(New<Sprite>(), 261, 236)->LoadSprite(GameMain::GetChecklistItemNameLarge(*m_PartyItem));

	// The darkness goes onto the HUD first, so that the card, queued at the front, lies above it.
	HudManager* pHud = HudManager::Instance();
	pHud->addChild(m_blackRectangle = QuestCard::CreateDarkness());
	pHud->QueueDialog(m_pCard, {.bAtFront = true, .bShowNow = true, .bBounceIn = true});
	if (bGhost)
		m_pCard->ShowGhost(Ghost::kiEmotionBeaming, 107);
	SaveGame();
	SoundManager::PlaySound("QuestCompleteV02.mp3");
}

void QuestCompleteBox::BuildCard()
{
	m_pCard = New<QuestCard>(BOX_HEIGHT);
	m_pCard->Add(New<TextObject>("QUEST COMPLETE!", 20, 30,
								 TextOptions{.iSize = 60,
											 .iWidth = BOX_WIDTH - 40,
											 .iHeight = 90,
											 .uiColour = RewardBar::kuiGold,
											 .bShrinkToFit = true,
											 .bDropShadow = true}));
	m_pCard->AddSpeech(questData->m_sQuestCompleteText, 60, 120);
	if (!m_PartyItem)
		AddRewards();
	AddButtons();
}

void QuestCompleteBox::AddRewards()
{
	// This only displays the amounts; PayReward hands them out, also for a party item, where no
	// bar is shown.
	const QuestReward& reward = questData->questReward();
	RewardBar* pBar = m_pCard->Put(New<RewardBar>(BOX_WIDTH), 0, 240);
	pBar->AddReward(RewardBar::REWARD_TYPE_COINS, reward.coinAmount);
	pBar->AddReward(RewardBar::REWARD_TYPE_XP, reward.xpAmount);
	pBar->AddReward(RewardBar::REWARD_TYPE_ENERGY, reward.energyAmount);
	if (reward.jewelAmount > 0)
		pBar->AddReward(RewardBar::REWARD_TYPE_JEWEL, reward.jewelAmount);
}

void QuestCompleteBox::AddButtons()
{
	constexpr double kfY = 440, kfMiddle = BOX_WIDTH / 2, kfGap = 20;
	auto ok = New<UITextButton>(Bind(this, &QuestCompleteBox::Exit), UITextButton::kiButtonColourYellow,
								UITextButton::kiButtonTypeOK);
	const bool bVideo = GameMain::Instance()->ShowVideoButton();
	// With an OK button 150 wide, it stands alone at 357 - 75 = 282. Beside a video button it
	// moves to 357 - 160 = 197 and ends at 347, which leaves the gap of 20 before 367.
	m_pCard->Put(ok, std::round(kfMiddle - (bVideo ? ok->width() + kfGap / 2 : ok->width() / 2)), kfY);
	if (bVideo)
		m_pVideoButton = m_pCard->Put(New<UITextButton>(Bind(this, &QuestCompleteBox::PlayVideo),
														UITextButton::kiButtonColourGreen,
														UITextButton::kiButtonTypeVideo),
									  kfMiddle + kfGap / 2, kfY);
}

void QuestCompleteBox::PlayVideo()
{
	m_pVideoButton->SetIsGreyed(true);
	GameMain::Instance()->LaunchVideo();
}

void QuestCompleteBox::Exit()
{
	if (!IsShowing())
		return;
	// Emptying m_pCard first makes IsShowing false at once, so a second Exit during the closing
	// returns early and cannot pay twice. The local reference keeps the card alive until it has
	// been withdrawn and disposed of.
	const Ref<QuestCard> card = std::exchange(m_pCard, nullptr);
	Ghost::Instance()->HideGhost();
	PayReward();
	std::exchange(m_blackRectangle, nullptr)->dispose();
	HudManager::Instance()->WithdrawDialog(card);
	card->dispose();
	if (std::function<void()> onClosed = std::exchange(m_CloseCallback, {}))
		onClosed();

	if (m_PartyItem) {
		PopupManager::Instance()->DismissPopup(PopupManager::POPUP_TYPE_QUEST_COMPLETE);
		GameMain::Instance()->ShowChecklist(*m_PartyItem);
	} else {
		Quests().ShowQuestCompleteDetails();
		PlayerPrompts::Instance()->ShowRateApp();
	}
}

void QuestCompleteBox::PayReward() const
{
	const QuestReward& reward = questData->questReward();
	CollectableManager* pPickups = CollectableManager::Instance();
	if (reward.coinAmount > 0)
		pPickups->SpawnCoins(300, 500, reward.coinAmount);
	if (reward.xpAmount > 0)
		pPickups->SpawnXP(400, 450, reward.xpAmount);
	if (reward.energyAmount > 0)
		pPickups->SpawnEnergy(500, 450, reward.energyAmount, {.bPastCap = true});
	if (reward.jewelAmount > 0)
		pPickups->SpawnPremiumCurrency(600, 450, reward.jewelAmount);
	// The page is marked as paid even if all its amounts are zero.
	Quests().SetPagePaid(*questData);
}
