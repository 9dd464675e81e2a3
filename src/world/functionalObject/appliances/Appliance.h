#pragma once

#include "world/functionalObject/FunctionalObject.h"

// A working object that meets one of the family's four needs for as long as what was bought for it lasts.
class Appliance : public FunctionalObject
{
public:
	// For the tutorial: taps open nothing until further notice; the next browser cannot be left.
	void DisableMenu(bool bDisabled) { m_bMenuDisabled = bDisabled; }
	void DisableExitButton() { m_bExitDisabled = true; }

	bool CanOpen() const override { return !m_bMenuDisabled && FunctionalObject::CanOpen(); }
	void Restore() override;

protected:
	Appliance(int x, int y, std::string sID, int iType, const std::string& sTable);

	// Shows its table, two large tiles to a page.
	void OpenShop(StockBrowserOptions options);
	// Its figure hops once.
	void Bounce();
	void StockedForEver() override;

private:
	bool m_bMenuDisabled = false, m_bExitDisabled = false;
};
