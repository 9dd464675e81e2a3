/*
 * Puts shops, menus and panels on the HUD and takes them off again. Browsers, context menus and
 * the two panels are remembered in members, so that RemoveAllWindows can clear them; a full-screen
 * menu is merely added, and whoever opens it must pass it to RemoveMenu. What is held by a Ref
 * leaves through TakeOff. TickWindows moves the darkness one step on each call, towards dark while
 * ContainsBrowsers finds a browser on the HUD and towards clear otherwise.
 */
#include "screens/hud/HudWindows.h"

#include "engine/audio/SoundManager.h"
#include "engine/sprite/SpriteContainer.h"
#include "game/QMR.h"
#include "platform/display/Stage.h"
#include "screens/WhatIsOpen.h"
#include "screens/dialogs/Darkness.h"
#include "screens/hud/HudContextMenu.h"
#include "screens/hud/HudManager.h"
#include "screens/hud/TweenManager.h"

static void PlayOpening() { SoundManager::PlaySound("PopUpOpen.mp3", 0.15); }
// A window opens under the finger, and the second half of a double tap would buy what lies there.
static void AwaitRest() { display::Stage::Instance()->dropTapsUntilRest(); }
static void PlayClosing() { SoundManager::PlaySound("PopUpClose.mp3", 0.15); }

HudWindows::HudWindows(HudManager& hud) : m_Hud(hud) {}
HudWindows::~HudWindows() = default;

void HudWindows::ShowBrowser(SpriteContainer* pBrowser, const ShowBrowserOptions& options)
{
	if (!MayNow(Want::Browser))
		return;
	PlayOpening();
	AwaitRest();
	Sprite* pWindow = pBrowser->getSprite();
	m_Hud.addChild(pWindow);
	// One that was shown before has kept the pivot of its bounce, and perhaps has faded.
	pWindow->setPivotX(0), pWindow->setPivotY(0);
	pWindow->setAlpha(1);
	pWindow->setPosition(
		std::round((QMR::kiScreenWidth - (options.fWidth ? options.fWidth : pWindow->width())) / 2 +
				   options.dx),
		std::round((QMR::kiScreenHeight - (options.fHeight ? options.fHeight : pWindow->height())) / 2 +
				   options.dy));
	if (options.bBounceIn)
		TweenManager::Instance()->AnimateObject(pWindow, 3, HudItemAnimator::kiAnimTypeBounceIn);
	// A browser that is shown again while it is still listed keeps its single entry.
	if (!ContainsBrowser(pBrowser))
		m_AssetBrowsers.push_back(pBrowser);
}

void HudWindows::RemoveBrowser(SpriteContainer* pBrowser, bool bFadeOut)
{
	if (!ContainsBrowser(pBrowser))
		return;
	PlayClosing();
	if (!bFadeOut)
		return DropBrowser(pBrowser);
	// The browser stays listed until the fade ends, so ContainsBrowsers stays true and the
	// darkness waits for it.
	TweenManager::Instance()->AnimateObject(pBrowser->getSprite(), 1, HudItemAnimator::kiAnimTypeFadeOut,
											Bind(&m_Hud, &HudWindows::DropBrowser, Weak(pBrowser)));
}

void HudWindows::DropBrowser(const Weak<SpriteContainer>& browser)
{
	// Holds the browser while its entry goes, as the list may have had the last Ref; if it is
	// already gone, TakeOff does nothing.
	Ref<SpriteContainer> held = browser.Lock();
	std::erase(m_AssetBrowsers, held);
	TakeOff(held);
}

bool HudWindows::ContainsBrowsers() const
{
	// Asks the HUD as well as the list, whereas ContainsBrowser asks the list alone.
	return std::ranges::any_of(m_AssetBrowsers,
							   [this](SpriteContainer* pBrowser) { return IsOnHud(pBrowser); });
}

bool HudWindows::ContainsBrowser(const SpriteContainer* pBrowser) const
{
	return std::find(m_AssetBrowsers.begin(), m_AssetBrowsers.end(), pBrowser) != m_AssetBrowsers.end();
}

void HudWindows::RemoveAllBrowsers()
{
	for (Ref<SpriteContainer>& browser : std::exchange(m_AssetBrowsers, {}))
		TakeOff(browser);
}

void HudWindows::ShowMenu(Sprite* pMenu)
{
	PlayOpening();
	AwaitRest();
	m_Hud.addChild(pMenu);
}

void HudWindows::RemoveMenu(Sprite* pMenu)
{
	PlayClosing();
	m_Hud.removeChild(pMenu);
}

void HudWindows::ShowContextMenu(HudContextMenu* pMenu, double x, double y)
{
	AwaitRest();
	m_Hud.addChild(pMenu);
	pMenu->setPosition(x, y);
	pMenu->Show();
	// Entries whose menu has died go too, and a menu shown again moves to the end instead of being
	// listed twice.
	std::erase_if(m_ContextMenus, [&](HudContextMenu* pListed) { return !pListed || pListed == pMenu; });
	m_ContextMenus.push_back(pMenu);
}

void HudWindows::RemoveContextMenu(HudContextMenu* pMenu)
{
	std::erase(m_ContextMenus, pMenu);
	pMenu->Hide(true);
}

void HudWindows::RemoveAllContextMenus()
{
	// Hiding may lead to a menu's Close, which can call RemoveContextMenu and erase from
	// m_ContextMenus, so the loop runs over a list moved out of it.
	for (HudContextMenu* pMenu : std::exchange(m_ContextMenus, {}))
		if (pMenu)
			pMenu->Hide(true);
}

void HudWindows::ShowUpgradeCompleteDialog(SpriteContainer* pPanel)
{
	if (m_UpgradeCompleteDialog)
		return;
	m_UpgradeCompleteDialog = pPanel;
	m_Hud.addChild(pPanel->getSprite());
}

void HudWindows::ShowWelcomeBackDialogue(SpriteContainer* pDialogue)
{
	Ref<SpriteContainer> replaced = std::exchange(m_WelcomeBackDialogue, pDialogue);
	TakeOff(replaced);
	m_Hud.addChild(pDialogue->getSprite());
}

// The house goes dark behind a shop as behind a menu, but not the counters, which a buyer looks at.
void HudWindows::TickWindows()
{
	// Five calls take the darkness from clear to full.
	constexpr double kfStep = Darkness::kfAlpha / 5; // a frame
	const bool bDark = ContainsBrowsers();
	if (!m_pDarkness) {
		if (!bDark)
			return;
		// Made for the first browser and then kept, at alpha 0 when there is none. It takes no
		// touches, and index 0 puts it behind the rest of the HUD.
		m_pDarkness = New<Darkness>();
		m_pDarkness->setAlpha(0);
		m_pDarkness->setTouchable(false);
		m_Hud.addChildAt(m_pDarkness, 0);
	}
	const double fAlpha =
		std::clamp(m_pDarkness->alpha() + (bDark ? kfStep : -kfStep), 0.0, Darkness::kfAlpha);
	if (fAlpha != m_pDarkness->alpha())
		m_pDarkness->setAlpha(fAlpha);
}

void HudWindows::RemoveAllWindows()
{
	RemoveAllBrowsers();
	RemoveAllContextMenus();
	RemoveWelcomeBackDialogue();
	RemoveUpgradeCompleteDialog();
}

bool HudWindows::IsOnHud(const SpriteContainer* pWindow) const
{
	return pWindow && m_Hud.contains(pWindow->getSprite());
}

void HudWindows::TakeOff(Ref<SpriteContainer>& slot)
{
	// The slot is emptied before the window leaves, so code run by the removal finds it free; an
	// empty slot is left alone.
	if (Ref<SpriteContainer> window = std::exchange(slot, nullptr))
		m_Hud.removeChild(window->getSprite());
}
