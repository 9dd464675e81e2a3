#pragma once

#include "engine/sprite/Sprite.h"

class HudContextMenu;
class HudManager;
class SpriteContainer;

struct ShowBrowserOptions
{
	double dx = 0, dy = 0;
	bool bBounceIn = false;
	double fWidth = 0, fHeight = 0;
};

// The side of the HUD that holds the windows which don't queue: shops and inventories, full-screen menus, the
// doors' menus, the panel at the end of an upgrade and the welcome back. None of them changes the game's
// state, but dialogs and controls wait behind all except the context menus (screens/WhatIsOpen.h).
class HudWindows
{
public:
	// Centred, and then moved by (dx, dy); a size of 0 is the browser's own. Refused while a dialog is
	// active.
	void ShowBrowser(SpriteContainer* pBrowser, const ShowBrowserOptions& options = {});
	void RemoveBrowser(SpriteContainer* pBrowser, bool bFadeOut = false);
	bool ContainsBrowsers() const;
	bool ContainsBrowser(const SpriteContainer* pBrowser) const;

	void ShowMenu(Sprite* pMenu);
	void RemoveMenu(Sprite* pMenu);

	void ShowContextMenu(HudContextMenu* pMenu, double x, double y);
	void RemoveContextMenu(HudContextMenu* pMenu);
	void RemoveAllContextMenus();

	// Ignored while another panel is held.
	void ShowUpgradeCompleteDialog(SpriteContainer* pPanel);
	void RemoveUpgradeCompleteDialog() { TakeOff(m_UpgradeCompleteDialog); }
	bool IsShowingUpgradeCompleteDialog() const { return IsOnHud(m_UpgradeCompleteDialog); }

	void ShowWelcomeBackDialogue(SpriteContainer* pDialogue);
	void RemoveWelcomeBackDialogue() { TakeOff(m_WelcomeBackDialogue); }
	// One of the last two.
	bool PanelShowing() const { return IsOnHud(m_UpgradeCompleteDialog) || IsOnHud(m_WelcomeBackDialogue); }

protected:
	explicit HudWindows(HudManager& hud);
	~HudWindows();

	void RemoveAllWindows();
	void TickWindows();

private:
	bool IsOnHud(const SpriteContainer* pWindow) const;
	void TakeOff(Ref<SpriteContainer>& slot);
	void DropBrowser(const Weak<SpriteContainer>& browser);
	void RemoveAllBrowsers();

	HudManager& m_Hud;
	Ref<Sprite> m_pDarkness; // behind the browsers, once there has been one
	std::vector<Ref<SpriteContainer>> m_AssetBrowsers;
	std::vector<Weak<HudContextMenu>> m_ContextMenus;
	Ref<SpriteContainer> m_UpgradeCompleteDialog, m_WelcomeBackDialogue;
};
