/*
 * Runs the ghost's speech from first word to last. The Show methods gather their options into a
 * Speech and hand it to Say, which refuses it while another is active and otherwise stores the
 * pages, holds play if the text is modal and creates the dialog. Answers come back through
 * OnCompleted, which turns the page or calls Close, unless the speech brought its own answer
 * callback. Tips take a detour through the popup queue and arrive in TriggerMessage. The lone
 * figure in m_pGhost is separate from any speech.
 */
#include "screens/ghost/Ghost.h"

#include "data/player/inventory/Inventory.h"
#include "game/play/GameMain.h"
#include "game/play/InPlay.h"
#include "goals/quest/QuestManager.h"
#include "screens/ghost/GhostCharacter.h"
#include "screens/ghost/GhostSpeech.h"
#include "screens/ghost/GhostTips.h"
#include "screens/hud/HudManager.h"
#include "screens/menu/PopupManager.h"
#include "world/house/House.h"

// Where the bubble of somebody of the family stands.
static constexpr int kiPersonBubbleX = -70, kiPersonBubbleY = -80;
static constexpr int kiBelowCounters = 38;

Ghost::Ghost() : GhostStates(*this) {}
Ghost::~Ghost() = default;

// ---- Speaking

GhostDialog* Ghost::Say(Speech speech)
{
	// A modal text without words would have no button to end it with.
	if (Active() || speech.aPages.empty() || (speech.bModal && speech.aPages[0].m_Text.empty()))
		return nullptr;
	// Stored before the dialog is made, because its first page is read from the member and not
	// from the emptied speech.
	m_aPopUpStrings = std::move(speech.aPages);
	m_iCurrentPage = 0;
	m_pDismissCallback = std::move(speech.onDismissed);
	m_bDontChangeGameState = speech.bKeepGameState;
	// Only a new speech clears this mark, which is what limits Dismiss to one effect for each
	// text.
	m_bDismissed = false;
	m_fTimeDelay = speech.fDelay;
	speech.staging.bDarkens = speech.bModal && !speech.bStandsClear;
	// Close undoes both steps, so a modal text has to end there for play to go on.
	if (speech.bModal) {
		GameMain::Instance()->HoldPlay(GameMain::kiDialogGhost);
		if (House* pHouse = LoadedHouse())
			pHouse->SetCurrentRoomIsActive(false);
	}
	// An answer callback takes the place of OnCompleted. Its dialog then neither turns a page nor
	// closes by itself when a button is pressed.
	m_Dialog =
		New<GhostDialog>(speech.onAnswer ? std::move(speech.onAnswer) : Bind(this, &Ghost::OnCompleted),
						 m_aPopUpStrings[0].m_Text, m_aPopUpStrings[0].m_iEmotion, speech.staging);
	if (speech.bModal)
		m_Dialog->SetButtonModeOK();
	// A delayed text exists from now on and already counts as active; it is merely hidden until
	// Tick has run the delay down.
	m_Dialog->setVisible(m_fTimeDelay == 0);
	PlayScreen().addChild(m_Dialog);
	return m_Dialog;
}

void Ghost::ShowText(const std::string& sText, GhostTextOptions options)
{
	GhostDialog* pDialog = Say({.aPages = {{sText, options.iEmotion}},
								.bModal = options.bModal,
								.staging = {.iBubbleX = options.iBubbleX,
											.iBubbleY = options.iBubbleY,
											.bMirrored = options.bMirrored,
											.bEntrance = options.bEntrance,
											.bOutro = options.bOutro},
								.fDelay = options.fDelay,
								.onDismissed = std::move(options.onDismissed),
								.bKeepGameState = options.bKeepGameState,
								.bStandsClear = options.bStandsClear});
	if (pDialog && options.bLetsTouchesThrough)
		pDialog->setTouchable(false);
}

void Ghost::ShowTextWithIntro(const std::string& sText) { ShowTextMultiPage({sText}); }

void Ghost::ShowTextMultiPage(const std::vector<std::string>& aPages, const GhostPagesOptions& options)
{
	Speech speech{.bModal = options.bModal,
				  .staging = {.iBubbleX = options.iBubbleX,
							  .iBubbleY = options.iBubbleY,
							  .bMirrored = options.bMirrored,
							  .bEntrance = options.bEntrance,
							  .bOutro = options.bOutro},
				  .fDelay = options.fDelay};
	// All pages smile, and no dismiss callback is passed on. Who needs one calls
	// SetDismissCallback afterwards, as TriggerMessage does.
	for (const std::string& sPage : aPages)
		speech.aPages.push_back({sPage, kiEmotionSmile});
	Say(std::move(speech));
}

void Ghost::ShowIntroText(const std::vector<GhostText>& aLines)
{
	// Say gives OK only to modal texts, so this one has to ask for its button itself.
	if (GhostDialog* pDialog =
			Say({.aPages = aLines, .bModal = false, .staging = {.bEntrance = true}, .bKeepGameState = true}))
		pDialog->SetButtonModeOK();
}

void Ghost::ShowQuestion(const std::string& sText, AnswerCallback onAnswer,
						 const GhostQuestionOptions& options)
{
	if (GhostDialog* pDialog =
			Say({.aPages = {{sText, options.iEmotion}},
				 .staging = {.bMirrored = options.bMirrored, .bEntrance = true, .bOutro = true},
				 .onAnswer = std::move(onAnswer)}))
		options.bBuyMode ? pDialog->SetButtonModeBuyCancel() : pDialog->SetButtonModeYesNo();
}

void Ghost::ShowTermsDialog(const std::string& sText, GhostTextOptions options)
{
	AskConsent(Consent::Terms, sText, std::move(options));
}

void Ghost::ShowOptInDialog(const std::string& sText, GhostTextOptions options)
{
	AskConsent(Consent::Adverts, sText, std::move(options));
}

void Ghost::AskConsent(Consent eConsent, const std::string& sText, GhostTextOptions options)
{
	// Without this test ShowText would drop the new text, and the consent buttons below would land
	// on whatever he is saying already.
	if (Active())
		return;
	ShowText(sText, std::move(options));
	if (!m_Dialog)
		return;
	// Any delay is cancelled: zero stops Tick from counting, and the dialog is shown by hand.
	m_fTimeDelay = 0;
	m_Dialog->setVisible(true);
	eConsent == Consent::Terms ? m_Dialog->SetButtonModeTerms() : m_Dialog->SetButtonModeOptIn();
}

void Ghost::ShowTextPerson(const std::string& sText, int iPersonID, const GhostPersonOptions& options)
{
	int iColour =
		options.bWhiteBubble ? GhostDialog::kiGhostBubbleColorWhite : GhostDialog::kiGhostBubbleColorBlue;
	GhostDialog* pDialog =
		Say({.aPages = {{sText, kiEmotionSmile}},
			 .bModal = !options.bRandomQuestIntro,
			 .staging = {.iBubbleX = kiPersonBubbleX,
						 .iBubbleY = kiPersonBubbleY + GhostDialog::kiSmallBubbleDrop,
						 .iBubbleColour = iColour},
			 .onAnswer = options.bRandomQuestIntro ? Bind(this, &Ghost::OnCancelQuest) : AnswerCallback()});
	if (!pDialog)
		return;
	// Set only once Say has accepted the text, or a refused introduction would leave the rooms
	// deaf to taps.
	m_bRandomTaskIntroShowing = options.bRandomQuestIntro;
	// The cancel mode shows OK as well as CANCEL; the other one shows OK alone.
	options.bRandomQuestIntro && !options.bWithOK ? pDialog->SetButtonModeCancel()
												  : pDialog->SetButtonModeOK();
	// Must follow the choice of buttons, since SetButtonModeCancel sets a height for CANCEL that
	// the small bubble then replaces.
	pDialog->SetSmallBubble();
	pDialog->SetPerson(iPersonID, options.bWhiteBubble);
}

void Ghost::ShowTextIllPerson(const std::string& sText, int iPersonID, bool bWellAgain)
{
	GhostDialog* pDialog = Say({.aPages = {{sText, kiEmotionSmile}},
								.bModal = false,
								.staging = {kiPersonBubbleX, kiPersonBubbleY + kiBelowCounters}});
	if (!pDialog)
		return;
	// OK comes first and SERVE is added to it, because the serve mode leaves the other buttons as
	// they are.
	pDialog->SetButtonModeOK();
	if (!bWellAgain)
		pDialog->SetButtonModeServe();
	pDialog->SetPerson(iPersonID, bWellAgain);
}

void Ghost::SetDismissCallback(Action onDismissed)
{
	// With no text the callback is dropped, so it can't stick to the next one by mistake.
	if (m_Dialog)
		m_pDismissCallback = std::move(onDismissed);
}

void Ghost::SetButler(int iKind)
{
	if (m_Dialog)
		m_Dialog->SetButler(iKind);
}

void Ghost::ChallengeImage(const std::string& sPath)
{
	if (m_Dialog)
		m_Dialog->SetChallengeImage(sPath);
}

// ---- Ending

void Ghost::Dismiss()
{
	// Marked first: a text that the dismiss callback begins has not been dismissed.
	if (std::exchange(m_bDismissed, true))
		return;
	OnCompleted();
	PopupManager::Instance()->DismissPopup(PopupManager::POPUP_TYPE_GHOST_MESSAGE);
}

void Ghost::OnCompleted(int)
{
	// With three pages the first two calls show pages 1 and 2, and the third makes the index 3 and
	// closes. Without a text the list is empty and this goes straight to Close.
	if (++m_iCurrentPage >= m_aPopUpStrings.size())
		return Close();
	m_Dialog->UpdateText(m_aPopUpStrings[m_iCurrentPage].m_Text, m_aPopUpStrings[m_iCurrentPage].m_iEmotion);
	ApplyPageRule(m_iCurrentPage);
}

void Ghost::OnCancelQuest(int iAnswer)
{
	// CANCEL closes the text before the quest is ended. Any other answer only hides OK, so the
	// introduction stays up with its CANCEL while the player searches.
	if (iAnswer == kiArg_Cancel) {
		OnCompleted();
		Quests().EndRandomQuest(true);
	} else if (m_Dialog)
		m_Dialog->SetButtonOKVisible(false);
	LockCharacter(false);
	m_bRandomTaskIntroShowing = false;
}

void Ghost::Close()
{
	if (!m_bDontChangeGameState)
		GameMain::Instance()->ResumePlay();
	if (House* pHouse = LoadedHouse())
		pHouse->SetCurrentRoomIsActive(true);
	if (m_Dialog)
		m_Dialog->Exit();
	// Last of all, as it may begin the next text.
	Action onDismissed = std::move(m_pDismissCallback);
	// The callback is taken out first because DropText clears it. It runs only after m_Dialog is
	// empty, or Say would refuse a text that it begins.
	DropText();
	if (onDismissed)
		onDismissed();
}

void Ghost::DropText()
{
	// Emptied before disposal, so Active is already false while the dialog is being taken down.
	if (Ref<GhostDialog> dialog = std::exchange(m_Dialog, nullptr))
		dialog->dispose();
	m_aPopUpStrings.clear();
	m_pDismissCallback = nullptr;
	m_fTimeDelay = 0;
	m_bDontChangeGameState = m_bRandomTaskIntroShowing = false;
	m_iState = kiStateNone;
}

void Ghost::Reset()
{
	// This forgets the dismiss callback without calling it, unlike Close.
	DropText();
	if (Ref<GhostCharacter> figure = std::exchange(m_pGhost, nullptr))
		figure->dispose();
}

// ---- Tips

bool Ghost::ShowMessage(int iIndex, GhostMessageOptions options)
{
	if (MessageShown(iIndex) ||
		!PopupManager::Instance()->RequestPopup(PopupManager::POPUP_TYPE_GHOST_MESSAGE,
												Bind(this, &Ghost::TriggerMessage, iIndex),
												{.onEnd = std::move(options.onEnded),
												 .bPriority = options.bShowOverMenus,
												 .fDelay = options.fDelay,
												 .bIgnoreMenus = options.bShowOverMenus}))
		return false;
	// Otherwise nothing is stored here, and the tip counts as unseen until somebody calls
	// SaveMessage.
	if (options.bRememberNow)
		SaveMessage(iIndex);
	return true;
}

// When he is saying something else the tip is lost, and its popup ends with that text.
void Ghost::TriggerMessage(int iIndex, Action onDismissed)
{
	using enum GhostTip::Manner;
	if (const GhostTip* pTip = GhostTip::Find(iIndex); pTip && !Active()) {
		if (pTip->eManner == Surprised)
			ShowText(pTip->aPages[0], {.iEmotion = kiEmotionSurprise});
		else
			ShowTextMultiPage(pTip->aPages, {.bOutro = pTip->eManner == InMist});
		if (pTip->eManner == Chef)
			m_Dialog->SetChef();
		if (pTip->eManner == Craftsman)
			m_Dialog->SetCraftsman();
	}
	// If no text shows, because the tip is unknown or was refused, the callback runs at once
	// instead of waiting for an end that would not come.
	if (Active())
		SetDismissCallback(std::move(onDismissed));
	else if (onDismissed)
		onDismissed();
}

bool Ghost::MessageShown(int iIndex) const
{
	return Inventory::Instance()->HasItem(InventoryItem::kiMessageOffset + iIndex);
}

void Ghost::SaveMessage(int iIndex)
{
	if (!MessageShown(iIndex))
		Inventory::Instance()->AddItem(InventoryItem::kiMessageOffset + iIndex, 1);
}

// ---- The figure alone

void Ghost::ShowGhost(double x, double y, const GhostFigureOptions& options)
{
	// A figure that is there already keeps its place and its options; x, y and options count only
	// for a new one.
	if (!m_pGhost) {
		m_pGhost = New<GhostCharacter>(options);
		constexpr double kfLeftmost = -70; // on a narrow screen he leans over the panel instead of leaving it
		m_pGhost->setPosition(std::max(x, kfLeftmost), y);
	}
	HudManager::Instance()->addChild(m_pGhost);
}

void Ghost::HideGhost()
{
	if (Ref<GhostCharacter> figure = std::exchange(m_pGhost, nullptr)) {
		figure->Exit();
		figure->dispose();
	}
}

// ---- Every frame

void Ghost::Update(double fSeconds)
{
	if (m_pGhost)
		m_pGhost->Update(fSeconds);
	if (m_Dialog)
		m_Dialog->Update(fSeconds);
}

void Ghost::Tick(double fSeconds)
{
	// Zero means no delay is running. A delay of 0.5 at 0.2 a frame goes to 0.3, 0.1 and -0.1, and
	// the third frame shows the text.
	if (m_fTimeDelay == 0 || (m_fTimeDelay -= fSeconds) > 0)
		return;
	m_fTimeDelay = 0;
	m_Dialog->setVisible(true);
}
