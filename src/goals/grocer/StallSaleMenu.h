#pragma once

#include "screens/menu/kit/TileBrowserMenu.h"

class ConsumableSettings;
class HudAssetBrowserTile;

// The market stall: each tap on a good puts one on the counter, and SELL turns what lies there into coins.
class StallSaleMenu : public TileBrowserMenu
{
public:
	static constexpr const char* ksName = "Stall Menu";
	StallSaleMenu() : TileBrowserMenu(ksName) {}

	// By inventory id, since the game started.
	int GetNumItemsSoldOfType(int32_t iItem) const;

	void Create() override;

private:
	struct Good
	{
		const ConsumableSettings* pRow = nullptr;
		int iPrice = 0, iHeld = 0, iOnCounter = 0;
		Weak<HudAssetBrowserTile> pTile{};
		Weak<TextObject> pNameLine{};
	};

	void ListGoods();
	Ref<HudAssetBrowserTile> MakeTile(int iGood);
	static void ShowCount(const Good& good);
	void AddTill();
	void AddEmptyNote();
	void PutOnCounter(int iGood);
	int32_t GetTotal() const;
	void Sell();

	std::vector<Good> m_aGoods;
	Weak<TextObject> m_sellAmountText;
	Weak<UITextButton> m_OKButton, m_CancelButton;
};
