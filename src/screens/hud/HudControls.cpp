/*
 * Builds the HUD's buttons and decides when they show, fade, slide or go grey. Three states are
 * kept apart: Fade changes alpha, SetVisible the visible flag, Grey the greyed look, and a button
 * brought back in one may still be held in another. The public methods set these states on events,
 * while TickControls puts right each frame whatever depends on quests, mail, the ghost or the
 * editor. TickControls and PaleWhatIsHeld use the buttons without null checks, so
 * CreateFourFunctionButton and AddWarningIcon must have run before the first tick.
 */
#include "screens/hud/HudControls.h"

#include "data/config/DebugSettings.h"
#include "data/config/GameConfig.h"
#include "data/player/inventory/Inventory.h"
#include "engine/widgets/TextObject.h"
#include "engine/widgets/UIButton.h"
#include "game/play/InPlay.h"
#include "goals/minigames/Camera.h"
#include "goals/minigames/caves/CrystalCaves.h"
#include "goals/quest/QuestManager.h"
#include "goals/scrapbook/ScrapBook.h"
#include "goals/tutorial/Tutorial.h"
#include "online/facebookUtil/FacebookAppRequests.h"
#include "platform/motion/Tween.h"
#include "screens/WhatIsOpen.h"
#include "screens/hud/HudManager.h"
#include "screens/hud/widgets/HudBottomBackground.h"
#include "screens/shop/CaveRoomShop.h"
#include "screens/shop/FunctionalRoomShop.h"
#include "world/house/House.h"
#include "world/house/room/Room.h"
#include "world/house/special/grounds/GrowingRoom.h"
#include "world/house/special/party/PartyRoom.h"

static constexpr ControlButtonOptions kControlInRow{.bTallHitArea = true};

static constexpr double kfFadeSeconds = 0.2;

static bool InTutorial() { return Tutorial::Instance()->Running(); }

using Buttons = std::initializer_list<ControlButton*>;

static void Grey(Buttons buttons, bool bGreyed)
{
	// A button that is not built yet is null and is skipped, so callers need not check before they
	// grey.
	for (ControlButton* pButton : buttons)
		if (pButton)
			pButton->SetIsGreyed(bGreyed);
}

static void SetVisible(Buttons buttons, bool bVisible)
{
	for (ControlButton* pButton : buttons)
		if (pButton)
			pButton->setVisible(bVisible);
}

// Leftwards from the first one's place.
static void LineUp(Buttons buttons, Sprite* pHolder, double x, double y)
{
	// The first button stands at x, the second one kiSpacing to its left, the third two. Unlike
	// Grey and SetVisible this takes no null: every button must be built before it is lined up.
	for (ControlButton* pButton : buttons) {
		pButton->setPosition(x, y);
		pHolder->addChild(pButton);
		x -= ControlButton::kiSpacing;
	}
}

static double FootOfScreen() { return QMR::kiScreenHeight - ControlButton::kiSize - 2; }

// Only the alpha moves. A row that HideButtonContainer made invisible therefore needs setVisible
// as well, which is why ShowButtons does both.
static void Fade(Sprite* pSprite, bool bIn) { Tween::To(pSprite, kfFadeSeconds)->alpha(bIn ? 1 : 0); }

HudControls::HudControls(HudManager& hud) : m_Hud(hud) {}

HudControls::~HudControls()
{
	if (hudBackground2)
		hudBackground2->removeFromParent(); // it lies on the game, not on the HUD
}

// ---- Building

void HudControls::CreateBackgrounds()
{
	hudBackground = New<HudBottomBackground>();
	// Built here but put on no parent: HideForOddJob lays it on the play screen and takes it off
	// again.
	hudBackground2 = New<HudBottomBackground>();
	m_Hud.addChild(hudBackground);
}

// The two actions go to their buttons as they are, without Gated, so RunIfFree does not stand in
// front of them; the same holds for the build button's click.
void HudControls::CreateFourFunctionButton(std::function<void()> familyAction,
										   std::function<void()> houseAction)
{
	m_BuildButton = New<ControlButton>(Bind(&m_Hud, &HudBuildBar::BuildButtonClick), "control_edit_room",
									   ControlButtonOptions{.bTallHitArea = true, .bHighlight = true});
	m_ShopButton = New<ControlButton>(Gated(&HudControls::ShopClickCallback), "control_shop", kControlInRow);
	m_CharacterButton = New<ControlButton>(std::move(familyAction), "control_family", kControlInRow);
	m_HouseButton = New<ControlButton>(std::move(houseAction), "control_house", kControlInRow);
	m_HouseButton->CreateWarningOverlay();
	m_QuestButton = New<ControlButton>(Gated(&HudControls::OpenQuestMenu), "control_quest", kControlInRow);
	// The flag lives in the inventory, not in the button, so a quest announced before the button
	// existed still makes it pulse. SetNewQuest sets it and OpenQuestMenu clears it.
	if (Inventory::Instance()->HasItem(InventoryItem::kiNewQuest))
		m_QuestButton->StartPulse();

	// On a screen 960 wide the row starts at x 959, which leaves the build button, at 0 within the
	// row, beyond the right edge. SlideRow brings it in by moving the whole row left by one button
	// size.
	BUTTON_CONTAINER_X = QMR::kiScreenWidth - 1;
	m_ButtonContainer = New<Sprite>();
	m_ButtonContainer->setPosition(BUTTON_CONTAINER_X, FootOfScreen());
	LineUp({m_BuildButton, m_ShopButton, m_CharacterButton, m_HouseButton, m_QuestButton}, m_ButtonContainer,
		   0, 0);
	m_Hud.addChild(m_ButtonContainer);
	CreateFriendsBarButtons();
}

void HudControls::CreateFriendsBarButtons()
{
	m_OptionsButton = New<ControlButton>(Gated(&HudControls::ControlsPressed), "control_options");
	m_ScrapbookButton = New<ControlButton>(Gated(&HudControls::ToggleScrapbook), "control_achievement");
	m_CameraButton = New<ControlButton>(Gated(&HudControls::CameraClickCallback), "control_camera");
	m_MailButton = New<ControlButton>(Gated(&HudControls::OpenMail), "control_mail");
	// Grey only until the first tick: m_iNumFacebookRequests starts at -1, so even a count of 0
	// passes as a change in UpdateMailCounter, which then sets both greying and text.
	m_MailButton->SetIsGreyed(true);
	m_MailText = New<TextObject>("", 20, 30, TextOptions{.iSize = 25, .iWidth = 56, .iHeight = 36});
	m_MailText->GetTextField()->setFilters({Filter::Glow(0xB3263A, 1, 7, 7, 14)}); // pale on a pale button
	m_MailButton->addChild(m_MailText);
	LineUp({m_OptionsButton, m_ScrapbookButton, m_CameraButton, m_MailButton}, m_Hud.GetFriendsBar(),
		   QMR::kiScreenWidth - ControlButton::kiSize - 2, 32);
}

void HudControls::RemoveFriendsBarButtons()
{
	// The buttons are only detached. The members still hold them, so TickControls can go on
	// greying them and setting the mail count.
	for (ControlButton* pButton : {m_OptionsButton, m_ScrapbookButton, m_CameraButton, m_MailButton})
		pButton->removeFromParent();
}

void HudControls::AddWarningIcon()
{
	const char* pImage = "hud/NO_SIGNAL.png";
	// A touch on the sign does the same as a touch on the friends bar's own arrow, and it has one
	// picture for all its states.
	m_WarningButton = New<UIButton>(Bind(m_Hud.GetFriendsBar(), &HudFriendsBar::OnExtendTouch), pImage,
									pImage, pImage, UIButtonOptions{.sGreyed = pImage});
	m_WarningButton->setVisible(false);
	m_Hud.addChild(m_WarningButton);
}

// ---- Every frame

void HudControls::TickControls()
{
	// The check of m_bRowHidden keeps HideButtons, and the end of the editor that comes with it,
	// from being repeated on every frame away from home.
	if (QMR::AwayFromHome()) {
		if (!m_bRowHidden)
			HideButtons();
		// In one's own second home there is nothing on the bar.
		m_Hud.GetFriendsBar()->HideExtendButton(QMR::m_bSecondHomeMode && QMR::m_bVisitingOwnHome);
	} else if (House* pHouse = LoadedHouse(); pHouse && !InTutorial())
		m_HouseButton->activateWarning(pHouse->NeedsStocked());
	UpdateMailCounter();
	// UpdateQuestIcon has to stay on the left of the "or": it also changes the sprite, and on the
	// right it would be skipped while a dialog is open. The quest button is greyed here because
	// PaleWhatIsHeld leaves it out.
	m_QuestButton->SetIsGreyed(!UpdateQuestIcon() ||
							   IsOpen(Over::Dialog | Over::GhostsWord | Over::RoomEditor));
	PaleWhatIsHeld();
	m_WarningButton->setY(m_Hud.GetFriendsBar()->y() - 160); // over the bar's arrow, which may have risen
}

void HudControls::UpdateMailCounter()
{
	const int iShown = InTutorial() ? 0 : FacebookAppRequests::Instance()->GetNumRequests();
	// Stores the new count and compares it with the old in one step: 3 after 3 returns, 5 after 3
	// goes on and rewrites the text.
	if (std::exchange(m_iNumFacebookRequests, iShown) == iShown)
		return;
	m_MailButton->SetIsGreyed(InTutorial());
	m_MailText->SetText(iShown == 0 ? "" : std::to_string(iShown));
}

bool HudControls::UpdateQuestIcon()
{
	bool bAny = !Quests().GetActiveQuests().empty();
	m_QuestButton->ChangeSprite(bAny ? "control_quest_active" : "control_quest");
	return bAny;
}

// ---- The row comes and goes

void HudControls::ShowButtons()
{
	if (!m_ButtonContainer || CarryBaby(false) || QMR::AwayFromHome() || Quests().isRandomQuestActive() ||
		PartyRoom::IsPlayerAtParty())
		return;
	// In the caves the row comes back with the shop button alone, and nothing below applies.
	if (CrystalCaves::Instance()->PlayerInCaves())
		return HideAllButShopButtons(false);
	Room* pRoom = HudManager::CurrentRoom();
	SlideRow(pRoom && pRoom->CanPlaceFurniture());
	m_ShopButton->SetIsGreyed(false);
	// Undoes HideButtonContainer, as FadeRow below undoes HideButtons. The house and family
	// buttons are not touched: after HideAllButShopButtons they wait for ShowAllButShopButtons.
	m_ButtonContainer->setVisible(true);
	m_Hud.GetFriendsBar()->HideExtendButton(false);
	FadeRow(true);

	m_QuestButton->setVisible(Tutorial::Instance()->ShowsQuestButton());
	UpdateQuestIcon();
	if (!InTutorial() && DebugSettings::Instance()->m_bEnableHouseValue)
		Fade(m_Hud.GetHouseValueButton(), true);
	if (Camera::Instance()->IsActive())
		Camera::Instance()->Hide(false);
}

void HudControls::HideButtons(bool bEndEditor)
{
	// These two calls come before the early return, so the editor's buttons and the bar's arrow
	// follow the latest call even when the row has already faded.
	m_Hud.HideBuildButtons(bEndEditor);
	// In the tutorial it is the only way to the options, and so out of a house that was begun by mistake.
	m_Hud.GetFriendsBar()->HideExtendButton(!InTutorial() || QMR::AwayFromHome());
	if (m_bRowHidden)
		return;
	FadeRow(false);
	Fade(m_Hud.GetHouseValueButton(), false);
}

void HudControls::HideAllButShopButtons(bool bEndEditor)
{
	// Hides everything first, for the editor and the house value go with it, and then fades the
	// row in again. By then the family buttons are invisible and the build button has slid off the
	// screen, which leaves the shop.
	HideButtons(bEndEditor);
	SetFamilyButtonsVisible(false);
	if (m_ButtonContainer)
		SlideRow(false);
	FadeRow(true);
}

void HudControls::HideButtonContainer()
{
	if (!m_ButtonContainer)
		return;
	m_ButtonContainer->setVisible(false);
	SlideRow(false);
}

void HudControls::FadeRow(bool bIn)
{
	if (!m_ButtonContainer)
		return;
	// Set when the fade begins, not when it ends, so a second HideButtons during the fade does not
	// start another.
	m_bRowHidden = !bIn;
	Fade(m_ButtonContainer, bIn);
	if (TouchButton* pExit = m_Hud.GetExitCaveButton())
		Fade(pExit, bIn);
}

// Where nothing can be built its button waits beyond the edge of the screen. In garden and orchard the player
// tends what lies at the foot of the screen, so there the row stands under the counters.
void HudControls::SlideRow(bool bWithBuildButton)
{
	// With an offer button 70 high the row would stand at 132, without one at 62. The callers have
	// checked m_ButtonContainer; nothing here does.
	const double fUnderCounters = 62 + (m_Hud.m_OfferButton ? m_Hud.m_OfferButton->height() : 0);
	// Without a current room the cast gives null, and the row stays at the foot of the screen.
	const bool bFootIsTended = dynamic_cast<GrowingRoom*>(HudManager::CurrentRoom());
	m_BuildButton->SetIsGreyed(!bWithBuildButton);
	Tween::To(m_ButtonContainer, kfFadeSeconds)
		->x(BUTTON_CONTAINER_X - (bWithBuildButton ? ControlButton::kiSize : 0))
		->y(bFootIsTended ? fUnderCounters : FootOfScreen());
}

void HudControls::SetFamilyButtonsVisible(bool bVisible)
{
	SetVisible({m_HouseButton, m_QuestButton, m_CharacterButton}, bVisible);
}

void HudControls::ShowQuestBrowserButton() { SetVisible({m_QuestButton}, true); }

void HudControls::SetNewQuest()
{
	Inventory::Instance()->SetItem(InventoryItem::kiNewQuest, 1);
	if (m_QuestButton)
		m_QuestButton->StartPulse();
}

void HudControls::HideForCeremony(bool bHide)
{
	m_Hud.setVisible(!bHide);
	// The band is a child of the play screen, so it stays in view although the HUD around it has
	// just been hidden.
	HideForOddJob(bHide);
}

void HudControls::HideForOddJob(bool bCover)
{
	if (bCover)
		PlayScreen().addChild(hudBackground2);
	else
		PlayScreen().removeChild(hudBackground2);
}

// On a tall screen the friends bar is in view, and says so itself.
void HudControls::ShowOfflineWarning(bool bOffline)
{
	if (!m_WarningButton)
		return;
	m_Hud.GetFriendsBar()->hideNeighbours(bOffline);
	bool bShow = bOffline && GameConfig::SCREEN_H < QMR::kiStageHeight;
	m_WarningButton->setVisible(bShow);
	bShow ? m_WarningButton->StartPulsing() : m_WarningButton->StopPulsing();
}

// ---- Greying. The options button never is.

void HudControls::GreyAllButBuildAndQuest(bool bGreyed)
{
	// Build and quest are left out because their callers treat them differently: EnableAllButtons
	// wakes the build button only under a condition, and DisableAllButQuestButton spares the quest
	// button.
	Grey({m_CharacterButton, m_CameraButton, m_HouseButton, m_ScrapbookButton, m_ShopButton, m_MailButton},
		 bGreyed);
}

void HudControls::DisableAllButQuestButton()
{
	GreyAllButBuildAndQuest(true);
	Grey({m_BuildButton}, true);
}

void HudControls::DisableAllButtons()
{
	DisableAllButQuestButton();
	Grey({m_QuestButton}, true);
}

void HudControls::EnableAllButtons()
{
	GreyAllButBuildAndQuest(false);
	Grey({m_QuestButton}, false);
	// Where no furniture can be placed the build button is not greyed here, but keeps whatever
	// state it had.
	if (Room* pRoom = HudManager::CurrentRoom(); pRoom && pRoom->CanPlaceFurniture())
		Grey({m_BuildButton}, false);
}

// The tutorial greys them itself.
bool HudControls::AreHeldByEditor() { return IsOpen(Over::RoomEditor) && !InTutorial(); }

// Every frame, for whatever closes meanwhile brings buttons back. Those that were grey before stay so.
void HudControls::PaleWhatIsHeld()
{
	// The build button is the way out of the editor.
	const bool bSpeaking = IsOpen(Over::GhostsWord), bEditing = AreHeldByEditor();
	auto isHeld = [&](const ControlButton* p) { return bSpeaking || (bEditing && p != m_BuildButton); };
	// First lets go of what is no longer held, then greys what newly is. If the ghost speaks while
	// the editor is open, the build button is paled too; when he ends, it alone is released, for
	// the editor still holds the others.
	std::erase_if(m_aPaledButtons, [&](ControlButton* pButton) {
		if (isHeld(pButton))
			return false;
		Grey({pButton}, false);
		return true;
	});
	for (ControlButton* pButton : {m_CharacterButton, m_CameraButton, m_HouseButton, m_ScrapbookButton,
								   m_ShopButton, m_MailButton, m_BuildButton})
		if (isHeld(pButton) && !pButton->IsGreyed()) {
			pButton->SetIsGreyed(true);
			// Only buttons greyed on the line above are noted, so the release wakes none that had
			// been grey for another reason.
			m_aPaledButtons.emplace_back(pButton);
		}
}

void HudControls::HideCameraButton() { Grey({m_CameraButton}, true); }
void HudControls::ShowCameraButton() { Grey({m_CameraButton}, false); }

void HudControls::HideFriendsBarButtons(bool bHide)
{
	SetVisible({m_MailButton, m_OptionsButton, m_ScrapbookButton, m_CameraButton},
			   !bHide && !QMR::AwayFromHome());
}

// ---- What the buttons do

std::function<void()> HudControls::Gated(void (HudControls::*pAction)())
{
	// What is bound is the check and not its result: MayNow is asked at each click, and a click
	// that comes at the wrong time is dropped, not kept for later.
	return Bind(&m_Hud, &HudControls::RunIfFree, pAction);
}

void HudControls::RunIfFree(void (HudControls::*pAction)())
{
	if (MayNow(Want::Control))
		(this->*pAction)();
}

void HudControls::ShopClickCallback()
{
	// Returns before HideButtons, or the row would vanish with no shop opening in its place.
	if (m_Hud.PurchasingDisabled())
		return;
	HideButtons();
	if (CrystalCaves::Instance()->PlayerInCaves())
		CaveRoomShop::Instance()->Show("Cave");
	else
		FunctionalRoomShop::Instance()->Show();
}

void HudControls::OpenQuestMenu()
{
	// Cleared before the look at the active quests, so the click counts as having looked even when
	// there is nothing to list.
	Inventory::Instance()->SetItem(InventoryItem::kiNewQuest, 0);
	if (Quests().GetActiveQuests().empty())
		return;
	Quests().RefreshTasks();
	RunMenu("Quest Menu");
}

void HudControls::ControlsPressed() { RunMenu("Options Menu"); }
void HudControls::ToggleScrapbook() { ScrapBook::Instance()->ToggleVisible(); }
void HudControls::CameraClickCallback() { Camera::Instance()->Show(); }

void HudControls::OpenMail()
{
	if (!InTutorial())
		RunMenu("Facebook Notifications");
}
