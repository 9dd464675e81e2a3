#pragma once

#include "screens/hud/widgets/HudValueIndiciator.h"

class HudManager;
class Rect;
class Room;
class UIButton;

// The side of the HUD that is the row of counters at the top: coins, level, energy and jewels, and in a
// family room its rent bank.
class HudStatBar
{
public:
	// Writes all four counters from the player's state.
	void SetupStats();
	void SetHudCoins(int iCoins);
	void SetHudJewels(int iJewels);
	// The level is counted from 0, and shown from 1.
	void SetHudLevel(int iLevel, int iXP, int iNextLevelXP);
	void SetHudEnergy(int iEnergy, int iCap);
	void SetEnergyMeter(const std::string& sText, double fFraction);
	// Meanwhile all four keep the numbers that they show.
	void HoldCounters(bool bHold) { m_bCountersHeld = bHold; }
	// "12 of" and "30" below it, as the meters have it.
	static std::string MeterText(int iValue, int iFull);

	void UpdateBankValue();
	void UpdateBankIcon();
	void RemoveBankMeter();

	// The little plus buttons, which the editor and some games hide while they run.
	void SetStatIndicatorButtonsVisible(bool bVisible);
	void HideTopInfo() { SetTopInfoVisible(false); }
	void ShowTopInfo() { SetTopInfoVisible(true); }
	void DisableHUD(bool bDisable) { SetTopInfoVisible(!bDisable); }
	// Away from home nothing is built, bought or offered.
	void DisablePurchasing(bool bDisable) { m_bPurchasingDisabled = bDisable; }
	bool PurchasingDisabled() const { return m_bPurchasingDisabled; }
	// The rectangle holds a width and a height as its third and fourth value.
	bool CollidesWithOfferButton(const Rect& rect) const;

	// Shows the room's bank beside the other counters, which make way; none: they close up again.
	void ShowBankOf(Room* pRoom);

	// None before the HUD is initialised. Rewards fly to them.
	Ref<HudValueIndiciator> m_pHudCoins, m_pHudLevel, m_pHudEnergy, m_pHudCurrency, m_pHudBank;
	Ref<UIButton> m_OfferButton; // only with the offer wall

protected:
	explicit HudStatBar(HudManager& hud);
	~HudStatBar();

	void CreateStatBar();
	void CreateOfferButton();
	void TickStatBar();
	bool TouchOfferButton(const display::Point& point);

private:
	void SetTopInfoVisible(bool bVisible);
	void SlideCounters(bool bMakeWay);
	void CoinClickCallback(display::TouchEvent& event); // the energy counter's too: one shop sells both
	void BankClicked(display::TouchEvent& event);
	void EarnJewels();

	HudManager& m_Hud;
	Ref<Sprite> m_pTopHudBar;
	Weak<Room> activeRoom; // whose bank shows
	int m_iPrevBankMoney = -1;
	bool m_bPurchasingDisabled = false, m_bBankShown = false, m_bCountersHeld = false;
};
