#pragma once

#include "screens/menu/BaseMenu.h"

class HudAssetBrowser;
struct BrowserOptions;

// A menu that is nothing but a tile browser. The browser goes when the menu does, whoever closes it.
class TileBrowserMenu : public BaseMenu
{
public:
	explicit TileBrowserMenu(std::string sName);

	// Behind a dialog the browser would not show, and nothing else could close the menu.
	bool CanOpen() const override;
	void Show() override;
	void Destroy() override;

protected:
	~TileBrowserMenu() override;

	Ref<HudAssetBrowser> m_pBrowser; // made by Create
};
