/*
 * Gives menus their common frame, buttons, way out and speech. AddFrame comes first, because it
 * places the menu and stores the size from which AddButtons works out its row. Close runs the
 * menu's own exit callback, then gives the game back to the player if no other menu is showing.
 * Say and Ask put their lines in a queue, from which SpeakWhenFree takes one whenever the ghost is
 * silent.
 */
#include "screens/menu/BaseMenu.h"

#include "engine/audio/SoundManager.h"
#include "engine/sprite/Grid9Sprite.h"
#include "engine/widgets/HeaderBar.h"
#include "engine/widgets/UISpriteButton.h"
#include "game/QMR.h"
#include "game/play/GameMain.h"
#include "game/play/InPlay.h"
#include "screens/dialogs/Darkness.h"
#include "screens/dialogs/DialogBase.h"
#include "screens/ghost/Ghost.h"
#include "screens/hud/HudManager.h"
#include "screens/hud/TweenManager.h"

static constexpr double kfMenuSoundVolume = 0.15;

BaseMenu::BaseMenu(std::string sName) : m_sMenuName(std::move(sName)) {}

BaseMenu::~BaseMenu() = default;

void BaseMenu::Show()
{
	// The flag lets repeated calls pass without a second sound; Exit does the same.
	if (!std::exchange(m_bShowing, true))
		SoundManager::PlaySound("PopUpOpen.mp3", kfMenuSoundVolume);
}

void BaseMenu::Exit()
{
	if (std::exchange(m_bShowing, false))
		SoundManager::PlaySound("PopUpClose.mp3", kfMenuSoundVolume);
}

void BaseMenu::Destroy()
{
	// Lines still waiting are dropped, so the ghost does not speak for a menu that is gone.
	m_aUnspoken.clear();
	dispose();
}

void BaseMenu::Close()
{
	// The callback may let go of the last other reference to this menu, or replace itself; the
	// held reference and the copied callback outlive that.
	Ref<BaseMenu> held = this;
	if (Action leave = m_pExitClickCallback)
		leave();
	BaseMenu::Exit();
	// This is asked after the callback, which may have changed what is showing. While a menu
	// remains, the character stays locked.
	if (GameMain::Instance()->MenuShowing()) // back to the one beneath
		return;
	LockCharacter(false);
	if (HouseOwner()) // or there is nobody yet to use them
		HudManager::Instance()->ShowButtons();
}

void BaseMenu::Animate()
{
	TweenManager::Instance()->AnimateObject(this, 3, HudItemAnimator::kiAnimTypeBounceIn);
}

// ---- The kit

void BaseMenu::AddFrame(const MenuFrame& frame)
{
	m_fFrameWidth = frame.fWidth;
	m_fFrameHeight = frame.fHeight;
	setPosition(std::round((QMR::kiScreenWidth - frame.fWidth) / 2),
				std::round((QMR::kiScreenHeight - frame.fHeight) / 2));
	// Both this and the darkness go in at index 0, so the one added later, the darkness, ends up
	// beneath the card.
	addChildAt(DialogBase::CreateCard(frame.fWidth, frame.fHeight), 0);
	AddBlackBackground();
	if (!frame.sTitle.empty())
		m_pHeader =
			Put(New<HeaderBar>(frame.fWidth, frame.sTitle, std::min(481.0, frame.fWidth - 120)), 0, 0);
	// The cross stands 44 in from the frame's right edge, at 456 for a width of 500, or further
	// left where the screen ends sooner. That limit uses x(), so the menu must have its position
	// by now.
	if (frame.bCross)
		m_pExitButton =
			Put(New<UISpriteButton>(OnClick(frame.onCross ? frame.onCross : Bind(this, &BaseMenu::Close)),
									"hud", "CloseButton", UISpriteButtonOptions{.bShadow = false}),
				std::min(frame.fWidth - 44, QMR::kiScreenWidth - x() - 64), -20); // never off a narrow screen
}

void BaseMenu::AddBlackBackground()
{
	// A second call replaces the darkness; two would lie on top of each other and look darker.
	if (m_blackRectangle)
		m_blackRectangle->dispose();
	Ref<Sprite> backdrop = New<Darkness>(this);
	addChildAt(backdrop, 0);
	m_blackRectangle = backdrop.get();
}

void BaseMenu::ShowDarkness(bool bShow)
{
	if (m_blackRectangle)
		m_blackRectangle->setVisible(bShow);
}

UITextButton* BaseMenu::AddButton(const MenuButton& button, double x, double y)
{
	bool bTwoLines = button.sLabel.find('\n') != std::string::npos;
	return Put(
		New<UITextButton>(OnClick(button.action), button.pColour, button.sLabel,
						  UITextButtonOptions{.iFontSize = bTwoLines ? 20 : 26, .fWidth = button.fWidth}),
		x, y);
}

std::vector<UITextButton*> BaseMenu::AddButtons(const std::vector<MenuButton>& aButtons)
{
	constexpr double kfGap = 24, kfAboveEdge = 38;
	// Starting at minus one gap leaves gaps just between the buttons. Two of 150 take 324; in a
	// frame of 600 they start at 138 and 312.
	double fAll = -kfGap;
	for (const MenuButton& button : aButtons)
		fAll += button.fWidth + kfGap;
	double fLeft = std::round((m_fFrameWidth - fAll) / 2);
	std::vector<UITextButton*> aPlates;
	for (const MenuButton& button : aButtons) {
		aPlates.push_back(AddButton(button, fLeft, m_fFrameHeight - kfAboveEdge));
		fLeft += button.fWidth + kfGap;
	}
	return aPlates;
}

TextObject* BaseMenu::AddText(const std::string& sText, int iSize, const display::Rectangle& box,
							  const std::string& sAlign)
{
	Ref<TextObject> text = DialogBase::CreateCardText(sText, iSize, box, sAlign, std::min(iSize, 12));
	addChild(text);
	return text;
}

// ---- The ghost

void BaseMenu::Say(std::string sText, Action onDismissed)
{
	m_aUnspoken.push_back([sText = std::move(sText), onDismissed = std::move(onDismissed)] {
		Ghost::Instance()->ShowText(sText, {.onDismissed = onDismissed});
	});
	SpeakWhenFree();
}

void BaseMenu::Ask(std::string sQuestion, Action onYes, Action onNo)
{
	Ghost::AnswerCallback onAnswer = Bind(this, &BaseMenu::Answered, std::move(onYes), std::move(onNo));
	m_aUnspoken.push_back([sQuestion = std::move(sQuestion), onAnswer] {
		Ghost::Instance()->ShowQuestion(sQuestion, onAnswer);
	});
	SpeakWhenFree();
}

void BaseMenu::Answered(Action onYes, Action onNo, int iAnswer)
{
	// The question goes first, so that the action finds the ghost free to speak again. Any answer
	// but yes counts as no, and an empty action is passed over.
	Ghost::Instance()->Dismiss();
	if (const Action& action = iAnswer == Ghost::kiArg_Yes ? onYes : onNo)
		action();
}

void BaseMenu::SpeakWhenFree()
{
	if (m_aUnspoken.empty() || Ghost::Instance()->Active())
		return;
	// The line leaves the queue before it is spoken, since speaking may add lines or clear the
	// queue.
	Action speak = std::move(m_aUnspoken.front());
	m_aUnspoken.pop_front();
	speak();
}
