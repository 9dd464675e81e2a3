#pragma once

#include "platform/base/ValueFwd.h"
#include "screens/shop/Purchase.h"

class ShopWindow;

// A second home being bought. There are only so many of each, so the service has to agree first; the question
// stays up until it has, or has refused, or has kept silent for too long.
class SecondHomeSale : public Object
{
public:
	SecondHomeSale(ShopWindow& shop, int iHome, const ShopPrice& price);

	void Ask();

private:
	~SecondHomeSale() override;

	Purchase PurchaseOf(int iHome, const ShopPrice& price) const;
	void Order();
	void purchaseSecondHomeCallback(const Value& reply);
	void End();

	Ref<ShopWindow> m_pShop;
	Weak<Sprite> m_pQuestion; // which keeps the sale alive; none once it has ended
	int m_iHome;
	ShopPrice m_Price;
};
