/*
 * Makes, places and takes away the HUD's temporary buttons, keeping each in a member that is null
 * or empty while there is none. The buttons for placing and for the caves are built anew each time
 * they are shown and disposed of when hidden. Those of the photo room are built once into a sprite
 * of their own, which is then put on the HUD or taken off as a whole, and a stage decides how many
 * of them are greyed.
 */
#include "screens/hud/HudModeButtons.h"

#include "data/config/GameConfig.h"
#include "engine/widgets/UIButton.h"
#include "engine/widgets/UITextButton.h"
#include "game/QMR.h"
#include "game/play/InPlay.h"
#include "goals/minigames/caves/CrystalCaves.h"
#include "goals/tutorial/Tutorial.h"
#include "screens/WhatIsOpen.h"
#include "screens/hud/HudManager.h"
#include "world/house/House.h"

static Ref<TouchButton> NewPhotoButton(const std::string& sName, std::function<void()> action)
{
	const std::string sImage = "PhotoRoom/" + sName;
	Ref<TouchButton> button =
		New<UIButton>(OnClick(std::move(action)), sImage, sImage, sImage, UIButtonOptions{.bStrip = false});
	button->setName(sName);
	return button;
}

HudModeButtons::HudModeButtons(HudManager& hud) : m_Hud(hud) {}
HudModeButtons::~HudModeButtons() = default;

// The member is emptied before the button is disposed of, so whatever dispose sets off already
// finds it null. The local reference keeps the button alive until that is done. An empty member is
// left as it is.
void HudModeButtons::Remove(Ref<TouchButton>& button)
{
	if (Ref<TouchButton> gone = std::exchange(button, nullptr))
		gone->dispose();
}

// ---- Placing furniture

Ref<TouchButton> HudModeButtons::AddPlacingButton(std::function<void()> action, const char* sColour,
												  const char* sLabel, int iPlace)
{
	Ref<TouchButton> button = New<UITextButton>(OnClick(std::move(action)), sColour, sLabel);
	// Places count from the right with gaps of 10. With a button 100 wide, place 0 starts 120 from
	// the right edge of the screen and place 1 starts 230 from it.
	button->setPosition(QMR::kiScreenWidth - 10 - (iPlace + 1) * (button->width() + 10),
						QMR::kiScreenHeight - button->height() - 5);
	m_Hud.addChild(button);
	return button;
}

void HudModeButtons::ShowConfirmButton(std::function<void()> action)
{
	// Removes a button left from an earlier call. It also lets the friends bar go, so
	// HoldDown(true) has to come last.
	HideConfirmButton();
	m_ConfirmButton = AddPlacingButton(std::move(action), UITextButton::kiButtonColourYellow, "CONFIRM", 1);
	m_Hud.GetFriendsBar()->HoldDown(true);
}

void HudModeButtons::HideConfirmButton()
{
	Remove(m_ConfirmButton);
	m_Hud.GetFriendsBar()->HoldDown(false);
}

void HudModeButtons::ShowCancelButton(std::function<void()> action)
{
	// Comes before the check for the tutorial, so an old button goes even when no new one may take
	// its place.
	HideCancelButton();
	if (!Tutorial::Instance()->Running())
		m_CancelButton = AddPlacingButton(std::move(action), UITextButton::kiButtonColourRed, "CANCEL", 0);
}

void HudModeButtons::EnableConfirmButton(bool bEnabled)
{
	if (m_ConfirmButton)
		m_ConfirmButton->SetIsGreyed(!bEnabled);
}

// ---- The caves

void HudModeButtons::AddHomeButton()
{
	RemoveExitCaveButton();
	// Shares its picture with the photo room's cancel button, and so needs a name of its own
	// afterwards.
	m_ExitCaveButton = NewPhotoButton("CANCEL", Bind(&m_Hud, &HudModeButtons::ExitCavesClicked));
	m_ExitCaveButton->setName("ExitCaves");
	m_ExitCaveButton->setScale(0.7); // as large as the shop's beside it
	const bool bTall =
		GameConfig::SCREEN_H >= QMR::kiStageHeight; // then in place of the friends bar's buttons
	m_ExitCaveButton->setPosition(QMR::kiScreenWidth - (bTall ? 16 : 102) - m_ExitCaveButton->width(),
								  GameConfig::SCREEN_H - m_ExitCaveButton->height() - (bTall ? 16 : 0));
	m_Hud.addChild(m_ExitCaveButton);
}

void HudModeButtons::ExitCavesClicked()
{
	// Between two chambers the house would refuse the way up.
	if (MayNow(Want::Control) && !TheHouse().IsTransitioningRooms())
		CrystalCaves::Instance()->SetInCaves(false);
}

// ---- The photo room

void HudModeButtons::CreatePhotoRoomButtons(const PhotoRoomActions& actions)
{
	if (m_PhotoButtons)
		m_PhotoButtons->dispose();
	// SetPhotoButtonsStage greys by position in this list, so the order counts: the first two are
	// those that can be used before anyone is invited.
	m_aPhotoButtons = {
		NewPhotoButton("INVITE", actions.invite), NewPhotoButton("CHANGE_BG", actions.changeBackdrop),
		NewPhotoButton("POSITION", actions.lineUp), NewPhotoButton("PHOTO_ICON", actions.takePhoto),
		NewPhotoButton("CANCEL", actions.cancel)};
	m_PhotoButtons = New<Sprite>();
	for (int i = 0; TouchButton * pButton : m_aPhotoButtons) {
		// At a height of 1024 they form a row at y 914, with x at 100, 210, 320, 430 and 540.
		// Otherwise they form a column at the right edge, with y at 56, 155, 254, 353 and 452.
		if (GameConfig::SCREEN_H == 1024)
			pButton->setPosition(100 + 110 * i++, GameConfig::SCREEN_H - 110);
		else
			// Between the counters and, on a narrow screen, the last of the marks on the floor.
			pButton->setPosition(QMR::kiScreenWidth - pButton->width() - 2, 56 + 99 * i++);
		m_PhotoButtons->addChild(pButton);
	}
}

void HudModeButtons::ShowPhotoRoomButtons(bool bShow)
{
	// While CarryBaby(false) returns true the buttons are neither shown nor hidden.
	if (!m_PhotoButtons || CarryBaby(false))
		return;
	if (!bShow)
		return m_PhotoButtons->removeFromParent();
	m_Hud.AddObjectBelowFriendsBar(m_PhotoButtons);
	m_PhotoButtons->fadeIn(0.2, 0);
}

void HudModeButtons::SetPhotoButtonsStage(int iStage)
{
	constexpr size_t kaUsable[] = {2, 5, 0}; // the first so many
	// Stage 0 leaves INVITE and CHANGE_BG usable, stage 1 all five, stage 2 none. A stage outside
	// the table changes nothing; a negative one becomes a huge size_t and fails the same test.
	for (size_t i = 0; size_t(iStage) < std::size(kaUsable) && i < m_aPhotoButtons.size(); ++i)
		m_aPhotoButtons[i]->SetIsGreyed(i >= kaUsable[iStage]);
}
