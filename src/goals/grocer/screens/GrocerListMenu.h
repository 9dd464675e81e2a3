#pragma once

#include "goals/grocer/screens/ClientMenu.h"

class GrocerListMenuItem;
class GrocerListThermometer;
class GrocersList;

// An order list as the player sees it: what is wanted and until when, and how near the next reward is.
class GrocerListMenu : public ClientMenu
{
public:
	static constexpr const char* ksName = "Grocers List";
	GrocerListMenu() : ClientMenu(ksName) {}

	// Once, when it has opened.
	void Setup(GrocersList& list);
	// A new order was drawn.
	void Refresh();
	// The thermometer rises by the points just earned, and perhaps to a reward. Nothing answers meanwhile.
	void beginPointsCeremony(int iPoints);

	void Update(double fSeconds) override;

private:
	void AddBonusLine();
	void ShowOnlyGood();
	void SetEnabled(bool bEnabled);
	void SellClicked(int iPosition);
	void HandOver(int iPosition, double fOrder);
	void SkipClicked(int iPosition);
	void pointsCeremonyEnded();
	void RewardsClicked();

	Weak<GrocersList> m_pList;
	std::vector<Weak<GrocerListMenuItem>> m_aRows;
	Weak<GrocerListThermometer> m_pThermometer;
	Weak<UITextButton> m_pRewardsButton;
	bool m_bEnabled = true;
};
