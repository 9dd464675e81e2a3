#pragma once

#include "screens/menu/BaseMenu.h"

class ConsumableSettings;
class HudAssetBrowser;
class HudAssetBrowserTile;

// All that the player holds and a horse would eat. It opens over the horse's card, and goes back to it.
class HorseFeedMenu : public BaseMenu
{
public:
	static constexpr const char* ksName = "Horse Feed Menu";
	HorseFeedMenu();

	// It comes when the player has agreed to a food, and this menu has closed.
	void SetFeedCallback(std::function<void(const ConsumableSettings&)> onFed)
	{
		m_completeCB = std::move(onFed);
	}

	void Create() override;
	void Destroy() override;

protected:
	~HorseFeedMenu() override;

private:
	void ListFoods();
	Ref<HudAssetBrowserTile> MakeTile(int iFood);
	void UseItem(int iFood);
	void CompleteFeedCallback(int iFood);

	Ref<HudAssetBrowser> m_pConsumablesBrowser;
	std::vector<const ConsumableSettings*> m_Consumables;
	std::function<void(const ConsumableSettings&)> m_completeCB;
};
