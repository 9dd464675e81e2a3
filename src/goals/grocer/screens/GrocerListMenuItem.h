#pragma once

#include "engine/widgets/TouchButton.h"

class GrocersListItem;
struct OrderDescription;

// One row of an order list: the good, its points, and either a tick or the two ways to earn one.
class GrocerListMenuItem : public Sprite
{
public:
	GrocerListMenuItem(const OrderDescription& list, const GrocersListItem& item, ClickCallback onSell,
					   ClickCallback onSkip);

	void setEnabled(bool bEnabled);

private:
	void AddGood(const OrderDescription& list, const GrocersListItem& item);
	void AddText(const std::string& sText, int iSize, const display::Rectangle& box, const char* pAlign);

	Weak<TouchButton> m_pSellButton, m_pSkipButton;
	bool m_bCanSell;
};
