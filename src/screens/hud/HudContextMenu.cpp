/*
 * Runs the fading of a small panel from a frame listener. Show and Hide only set the state, and
 * Update moves the alpha until the panel is fully visible or hidden. The panel starts hidden at
 * alpha 0, so it needs a Show after it is built.
 */
#include "screens/hud/HudContextMenu.h"

#include "engine/graphics/TextField.h"
#include "engine/sprite/RoundedBox.h"
#include "engine/sprite/SSSprite.h"
#include "engine/widgets/TextLook.h"
#include "game/play/InPlay.h"
#include "goals/quest/QuestManager.h"
#include "platform/display/Stage.h"
#include "screens/WhatIsOpen.h"
#include "screens/hud/HudManager.h"

HudContextMenu::HudContextMenu(const std::string& sTitle, double fWidth, double fHeight)
	: m_background(New<RoundedBox>(fWidth, fHeight, 10, TextLook::kuiColour, 3, TextLook::kuiOutline)),
	  exitButton(New<SSSprite>("hud", "CloseButton"))
{
	AddTouchEvent(Bind(this, &HudContextMenu::MenuMouseUp), Bind(this, &HudContextMenu::MenuMouseDown));
	addChild(m_background);

	Ref<TextField> title = HudManager::CreateTextField(sTitle, fWidth, kiTitleHeight,
													   HudManager::Format(20, TextLook::kuiOutline));
	title->setY(2);
	addChild(title);

	exitButton->setName("CloseButton");
	exitButton->setScale(0.5);
	exitButton->setPosition(fWidth - exitButton->width() / 2, -exitButton->height() / 3);
	exitButton->AddTouchEvent(Bind(this, &HudContextMenu::ExitClick));
	addChild(exitButton);

	setAlpha(0);
	addFrameListener(Bind(this, &HudContextMenu::Update));
}

void HudContextMenu::Update()
{
	// Or it would look out from behind a question.
	setVisible(MayNow(Quests().isRandomQuestActive() ? Want::DoorMenuInSearch : Want::DoorMenu));
	if (state != STATE_FADING_IN && state != STATE_FADING_OUT)
		return;
	// Rounded, so that five steps are the whole way.
	double fAlpha = std::round((alpha() + (state == STATE_FADING_IN ? FADE_RATE : -FADE_RATE)) * 1000) / 1000;
	// A Hide at 0.6 fades on from there in three frames. At 0 the sum is -0.2, which is clamped
	// and ends the fade at once.
	setAlpha(std::clamp(fAlpha, 0.0, 1.0));
	if (fAlpha >= 1)
		state = STATE_VISIBLE;
	else if (fAlpha <= 0) {
		// Set before Close, which may dispose of the menu.
		state = STATE_HIDDEN;
		if (closeOnFadeout)
			Close();
	}
}

void HudContextMenu::Hide(bool bClose)
{
	state = STATE_FADING_OUT;
	closeOnFadeout = bClose;
	display::Stage::Instance()->dropSecondTap();
}

void HudContextMenu::ExitClick(display::TouchEvent& event)
{
	// Keeps the tap from the handlers of the menu around the button.
	event.stopImmediatePropagation();
	Hide(true);
}
