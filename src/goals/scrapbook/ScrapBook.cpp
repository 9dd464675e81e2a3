/*
 * Opens and closes the achievements album over the room. Show builds darkness, book and title as
 * one screen and hands it to the HUD; the album keeps only weak pointers, so whether it is open is
 * read from the screen itself. Hide takes the screen away and, if ShowForAchievement had asked for
 * it, ends the achievement popup as well.
 */
#include "goals/scrapbook/ScrapBook.h"

#include "engine/widgets/UISpriteButton.h"
#include "game/QMR.h"
#include "goals/scrapbook/ScrapbookPageAchievements.h"
#include "goals/tutorial/Tutorial.h"
#include "screens/WhatIsOpen.h"
#include "screens/dialogs/Darkness.h"
#include "screens/hud/HudManager.h"
#include "screens/hud/widgets/HudMenuTitle.h"
#include "screens/menu/PopupManager.h"

// A screen that has been taken off its parent counts as closed, even if something still keeps it
// alive.
bool ScrapBook::Visible() const { return m_pScreen && m_pScreen->parent(); }

void ScrapBook::Show()
{
	constexpr int kiTitleWidth = 300;
	HudManager* pHud = HudManager::Instance();
	if (Tutorial::Instance()->Running() || !MayNow(Want::Control))
		return;
	Ref<Sprite> screen = New<Sprite>(), book = MakeBook(),
				title = New<HudMenuTitle>("ACHIEVEMENTS", kiTitleWidth);
	screen->addChild(New<Darkness>());
	screen->addChild(book);
	screen->addChild(title);
	screen->AddTouchEvent(); // none is for the room
	title->setPosition((QMR::kiScreenWidth - kiTitleWidth) / 2, 14);
	book->fadeIn(1, 0.1);
	pHud->HideButtons();
	pHud->addChild(screen);
	m_pScreen = screen.get();
	m_bShowingForAchievement = false;
}

Ref<Sprite> ScrapBook::MakeBook()
{
	Ref<Sprite> book = New<Sprite>(), cover = New<Sprite>();
	book->setPosition((QMR::kiScreenWidth - BACKGROUND_WIDTH) / 2,
					  (QMR::kiScreenHeight - BACKGROUND_HEIGHT) / 2);
	cover->LoadSprite("scrapbook/book.png");
	book->addChild(cover);

	auto pages = New<ScrapbookPageAchievements>();
	book->addChild(pages);
	m_pPages = pages.get();

	auto cross = New<UISpriteButton>(Bind(this, &ScrapBook::Hide), "hud", "CloseButton",
									 UISpriteButtonOptions{.bShadow = false});
	cross->setPosition(BACKGROUND_WIDTH - 40, -24);
	book->addChild(cross);
	return book;
}

void ScrapBook::Hide()
{
	// The pointer is cleared first, so a second Hide finds no screen and leaves the HUD's buttons
	// as they are.
	if (Ref<Sprite> screen = std::exchange(m_pScreen, nullptr).Lock()) {
		screen->dispose();
		HudManager::Instance()->ShowButtons();
	}
	if (std::exchange(m_bShowingForAchievement, false))
		PopupManager::Instance()->DismissPopup(PopupManager::POPUP_TYPE_ACHIEVEMENT);
}

void ScrapBook::ShowForAchievement(int iPosition)
{
	Show();
	// Set before the choice below, since Hide dismisses the popup only when it finds this flag.
	m_bShowingForAchievement = true;
	// A book that cannot open must not keep the other popups waiting.
	Visible() ? m_pPages->SetPageAchievementVisible(iPosition) : Hide();
}
