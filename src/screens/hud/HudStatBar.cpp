/*
 * Builds the counters, writes their numbers and moves them aside when a room's bank has to fit in.
 * Four counters are permanent children of m_pTopHudBar, in the order of Place; the bank's counter
 * stands outside that bar and joins the HUD only while ShowBankOf has a room. The setters write at
 * once, unless the counters are held or not yet built, whereas the bank's money is compared on
 * every tick and written when it differs. The tap handlers first ask MayNow whether the player may
 * act at all.
 */
#include "screens/hud/HudStatBar.h"

#include "data/config/GameConfig.h"
#include "data/player/PlayerStats.h"
#include "data/tables/GameStats.h"
#include "engine/utility/Rect.h"
#include "engine/widgets/UIButton.h"
#include "game/play/InPlay.h"
#include "goals/tutorial/Tutorial.h"
#include "online/ad/CrossPromotionalManager.h"
#include "online/server/ConnectionManager.h"
#include "platform/motion/Tween.h"
#include "screens/WhatIsOpen.h"
#include "screens/hud/HudManager.h"
#include "screens/hud/widgets/PromotionButton.h"
#include "screens/shop/FunctionalRoomShop.h"
#include "world/house/House.h"
#include "world/house/room/Room.h"
#include "world/object/PiggyBank.h"

using Counter = HudValueIndiciator;

// The counters' places, from the left.
enum Place
{
	// These double as child indices in m_pTopHudBar, which SlideCounters relies on. The bank is
	// not among its children, and so comes last.
	kiCoins,
	kiLevel,
	kiEnergy,
	kiJewels,
	kiBank,
};
static constexpr double kfCounterY = 5, kfOfferY = 60;

// On a screen 1024 wide the four stand at 140, 340, 540 and 740 without the bank; with it the five
// stand at 30, 230, 430, 630 and 830.
static double CounterX(int iPlace, bool bWithBank)
{
	if (!bWithBank)
		return GameConfig::SCREEN_W / 2 - 372 + 200 * iPlace;
	if (GameConfig::SCREEN_W >= 1024)
		return 30 + std::max(0, GameConfig::SCREEN_W - 1136) / 2 + 200 * iPlace;
	// Shoulder to shoulder, those with a plus being wider; what is left of the screen is shared out.
	constexpr int kaPacked[] = {0, 175, 320, 495, 640}, kiRowWidth = 825;
	// At a width of 960, 135 is left over, which is 27 more for each place: 0, 202, 374, 576 and
	// 748. That leaves 27 free at the right end, too.
	return kaPacked[iPlace] + (GameConfig::SCREEN_W - kiRowWidth) * iPlace / (kiBank + 1);
}

static Ref<Counter> NewMeter(const char* pIcon, double fIconWidth, double fIconHeight,
							 int iButton = Counter::BUTTON_TYPE_NONE, Sprite::TouchCallback onTap = {},
							 bool bLargeHitArea = false)
{
	Ref<Counter> meter = New<Counter>(Counter::TYPE_NUMBER_AND_METER, pIcon, fIconWidth, fIconHeight, iButton,
									  std::move(onTap), bLargeHitArea);
	meter->SetTextFont(15);
	meter->SetTextHeight(50);
	meter->BringLinesCloser();
	meter->ModifyTextY(6);
	meter->SetMeterValue(0);
	return meter;
}

static PiggyBank* BankOf(const Room* pRoom) { return pRoom ? pRoom->m_pBank.get() : nullptr; }
static PiggyBank* CurrentBank() { return BankOf(HudManager::CurrentRoom()); }

HudStatBar::HudStatBar(HudManager& hud) : m_Hud(hud) {}
HudStatBar::~HudStatBar() = default;

void HudStatBar::CreateStatBar()
{
	Sprite::TouchCallback shop = Bind(&m_Hud, &HudStatBar::CoinClickCallback);
	m_pHudCoins = New<Counter>(Counter::TYPE_NUMBER, "stats/Coin", 42, 45, Counter::BUTTON_TYPE_PLUS, shop);
	m_pHudCoins->SetTextWidth(152);
	m_pHudLevel = NewMeter("stats/LevelStar", 56, 56);
	m_pHudLevel->AddAdditionalText("1", 27 - Counter::TEXT_WIDTH / 2, 11);
	m_pHudEnergy = NewMeter("stats/Energy", 41, 42, Counter::BUTTON_TYPE_PLUS, shop);
	m_pHudCurrency = New<Counter>(Counter::TYPE_NUMBER, "stats/Money", 48, 42);
	m_pHudCurrency->AddWobbleTimer(true);
	m_pHudBank = NewMeter("stats/PIGGY_BRONZE", 50, 45, Counter::BUTTON_TYPE_NONE,
						  Bind(&m_Hud, &HudStatBar::BankClicked), true);
	m_pHudBank->GetIconSprite()->setName("bank");
	// Made at its final place but transparent and without a parent; ShowBankOf adds it and fades
	// it in.
	m_pHudBank->setPosition(CounterX(kiBank, true), kfCounterY);
	m_pHudBank->setAlpha(0);

	m_pTopHudBar = New<Sprite>();
	for (Counter* pCounter : {m_pHudCoins, m_pHudLevel, m_pHudEnergy, m_pHudCurrency}) {
		// The number of children is read before the counter is added, so the coins get place 0 and
		// the jewels place 3.
		pCounter->setPosition(CounterX(m_pTopHudBar->numChildren(), false), kfCounterY);
		m_pTopHudBar->addChild(pCounter);
	}
	m_Hud.addChild(m_pTopHudBar);
}

void HudStatBar::CreateOfferButton()
{
	if (CrossPromotionalManager::Instance()->IsActive())
		m_Hud.addChild(New<PromotionButton>())->setPosition(m_pHudCurrency->x() - 76, kfOfferY);
	if (!GameConfig::TAPJOY_ENABLED)
		return;
	const char* pImage = "hud/FREE_JEWELS.png";
	m_OfferButton = New<UIButton>(Bind(&m_Hud, &HudStatBar::EarnJewels), pImage, pImage, pImage);
	// Stands under the jewel counter, and from then on slides along with it.
	m_OfferButton->setPosition(m_pHudCurrency->x(), kfOfferY);
	m_Hud.addChild(m_OfferButton);
}

void HudStatBar::TickStatBar()
{
	// Worked out anew on each tick, so a ShowTopInfo during the tutorial shows the button only
	// until the next one.
	if (m_OfferButton)
		m_OfferButton->setVisible(m_pTopHudBar->visible() && !m_bPurchasingDisabled &&
								  !Tutorial::Instance()->Running());
	const bool bHeld = HudControls::AreHeldByEditor();
	m_pHudCoins->GreyButton(bHeld);
	m_pHudEnergy->GreyButton(bHeld);
	UpdateBankValue();
}

// ---- The numbers

std::string HudStatBar::MeterText(int iValue, int iFull)
{
	return std::to_string(iValue) + " of\n" + std::to_string(iFull);
}

void HudStatBar::SetupStats()
{
	const PlayerStats& player = *PlayerStats::Instance();
	SetHudCoins(player.GetNumCoins());
	SetHudEnergy(player.m_iEnergy, player.m_iMaxEnergy);
	SetHudLevel(player.m_iLevel, player.m_iXP, GameStats::GetNextLevelXP(player.m_iLevel));
	SetHudJewels(player.GetPremiumCurrency());
}

void HudStatBar::SetHudCoins(int iCoins)
{
	// A number that arrives during a hold is dropped, not stored. The counter keeps its old text
	// until something writes to it after the hold.
	if (!m_pHudCoins || m_bCountersHeld)
		return;
	// From seven digits on, the text gets smaller and shifts a little to fit: 999999 is still
	// written at 22, 1000000 at 18.
	bool bMillions = iCoins >= 1'000'000;
	m_pHudCoins->SetTextFont(bMillions ? 18 : 22);
	m_pHudCoins->SetTextX(bMillions ? 94 : 96);
	m_pHudCoins->SetTextY(bMillions ? 26 : 24);
	m_pHudCoins->SetTextValue(std::to_string(iCoins));
}

void HudStatBar::SetHudJewels(int iJewels)
{
	if (m_pHudCurrency && !m_bCountersHeld)
		m_pHudCurrency->SetTextValue(std::to_string(iJewels));
}

void HudStatBar::SetHudLevel(int iLevel, int iXP, int iNextLevelXP)
{
	if (!m_pHudLevel || m_bCountersHeld)
		return;
	iXP = std::min(iXP, iNextLevelXP); // what is over counts once the level has been celebrated
	// With 130 of 100 points at level 4 the text is "100 of" over "100", the meter is full and the
	// star shows 5. The lower limit of 1 avoids a division by zero.
	m_pHudLevel->SetMeterValue(double(iXP) / std::max(1, iNextLevelXP));
	m_pHudLevel->SetTextValue(MeterText(iXP, iNextLevelXP));
	m_pHudLevel->SetAdditionalTextValue(std::to_string(iLevel + 1), 0);
}

void HudStatBar::SetHudEnergy(int iEnergy, int iCap)
{
	// 12 of 30 fills the meter to 0.4. Energy above the cap is not cut off here, and gives a
	// fraction over 1.
	SetEnergyMeter(MeterText(iEnergy, iCap), double(iEnergy) / std::max(1, iCap));
}

void HudStatBar::SetEnergyMeter(const std::string& sText, double fFraction)
{
	if (!m_pHudEnergy || m_bCountersHeld)
		return;
	m_pHudEnergy->SetMeterValue(fFraction);
	m_pHudEnergy->SetTextValue(sText);
}

// ---- The rent bank

void HudStatBar::ShowBankOf(Room* pRoom)
{
	if (!m_pHudBank)
		return;
	activeRoom = pRoom;
	// The exchange stores the new state and returns the old one. Only when no bank was shown and
	// none is wanted is there nothing to do; going from one family room to another runs through
	// the rest.
	if (!std::exchange(m_bBankShown, pRoom != nullptr) && !pRoom)
		return;
	SlideCounters(m_bBankShown);
	// A fade-out still under way would end in RemoveBankMeter, and take off the counter that is
	// being shown again.
	Tween::Kill(m_pHudBank);
	if (!pRoom) {
		Tween::To(m_pHudBank, 0.2)
			->alpha(0)
			->delay(0.1)
			->onComplete(Bind(&m_Hud, &HudStatBar::RemoveBankMeter));
		return;
	}
	// No bank holds -1 coins, so the next update writes the text even if the new room's bank has
	// just as much money as the last one's.
	m_iPrevBankMoney = -1;
	UpdateBankValue();
	UpdateBankIcon();
	if (PiggyBank* pBank = BankOf(pRoom))
		pBank->SetSprite(m_pHudBank->GetIconSprite());
	if (!m_pHudBank->parent())
		m_Hud.addChildAt(m_pHudBank, m_Hud.getChildIndex(m_pTopHudBar) + 1);
	// The delay gives the other counters time to start moving away before the bank appears.
	Tween::To(m_pHudBank, 0.2)->alpha(1)->delay(0.2);
}

// One after the other: the foremost first.
void HudStatBar::SlideCounters(bool bMakeWay)
{
	auto slide = [&](display::Node* pNode, int iPlace) {
		Tween::Kill(pNode);
		// Making way goes to the left, so the coins start first, at 0, and the jewels at 0.15.
		// Closing up goes to the right, so the jewels start first, at 0.2, and the coins at 0.35.
		// Neighbours thus keep clear of each other.
		double fDelay = bMakeWay ? 0.05 * iPlace : 0.35 - 0.05 * iPlace;
		Tween::To(pNode, 0.2)->x(CounterX(iPlace, bMakeWay))->delay(fDelay);
	};
	for (int iPlace = kiCoins; iPlace <= kiJewels; ++iPlace)
		slide(m_pTopHudBar->getChildAt(iPlace), iPlace);
	if (m_OfferButton)
		slide(m_OfferButton, kiJewels);
}

void HudStatBar::RemoveBankMeter() { m_Hud.removeChild(m_pHudBank); }

void HudStatBar::UpdateBankValue()
{
	PiggyBank* pBank = BankOf(activeRoom);
	// Called on every tick, so the text is rebuilt only when the money has changed. A change of
	// the cap alone is not noticed here.
	if (!pBank || pBank->GetMoney() == m_iPrevBankMoney)
		return;
	int iMoney = m_iPrevBankMoney = pBank->GetMoney(), iCap = pBank->GetMoneyCap();
	m_pHudBank->SetMeterValue(iCap > 0 ? double(iMoney) / iCap : 0);
	m_pHudBank->SetTextValue(MeterText(iMoney, iCap));
}

void HudStatBar::UpdateBankIcon()
{
	if (!m_pHudBank)
		return;
	PiggyBank* pBank = BankOf(activeRoom);
	int iSize = pBank ? pBank->GetBankSize() : PiggyBank::BANK_SIZE_SMALL;
	m_pHudBank->SetBankIcon(iSize == PiggyBank::BANK_SIZE_LARGE	   ? "PIGGY_GOLD"
							: iSize == PiggyBank::BANK_SIZE_MEDIUM ? "PIGGY_SILVER"
																   : "PIGGY_BRONZE");
	// A room without a bank shows the bronze pig, faintly.
	m_pHudBank->SetBankAlpha(pBank ? 1 : 0.2);
}

// ---- Showing and hiding

void HudStatBar::SetStatIndicatorButtonsVisible(bool bVisible)
{
	if (!m_pTopHudBar)
		return;
	// While purchasing is disabled, a request to show the buttons hides them instead.
	bVisible &= !m_bPurchasingDisabled;
	m_pHudCoins->SetButtonVisible(bVisible);
	m_pHudEnergy->SetButtonVisible(bVisible);
	PiggyBank* pBank = CurrentBank();
	// The bank's plus needs a bank in the current room that is still below the largest size, and
	// the counter has to be on the HUD.
	if (m_pHudBank->parent())
		m_pHudBank->SetButtonVisible(bVisible && pBank && pBank->GetBankSize() < PiggyBank::BANK_SIZE_LARGE);
}

void HudStatBar::SetTopInfoVisible(bool bVisible)
{
	for (Sprite* pPart : std::initializer_list<Sprite*>{m_pTopHudBar, m_pHudBank, m_OfferButton})
		if (pPart)
			pPart->setVisible(bVisible);
}

bool HudStatBar::CollidesWithOfferButton(const Rect& rect) const
{
	if (!m_OfferButton)
		return false;
	// The two must share more than an edge: a stretch from 10 with length 20 meets a button that
	// starts at 29, but not one that starts at 30.
	auto overlap = [](double fStart, double fLength, double fButtonStart, double fButtonLength) {
		return fStart + 1 <= fButtonStart + fButtonLength && fStart + fLength - 1 >= fButtonStart;
	};
	return overlap(rect.x, rect.x2, m_OfferButton->x(), m_OfferButton->width()) &&
		   overlap(rect.y, rect.y2, m_OfferButton->y(), m_OfferButton->height());
}

// ---- Taps

// A hit clicks the button, too.
bool HudStatBar::TouchOfferButton(const display::Point& point)
{
	return m_OfferButton && m_OfferButton->visible() && m_OfferButton->hitTestPoint(point.x, point.y);
}

void HudStatBar::CoinClickCallback(display::TouchEvent& event)
{
	// A tap refused here is not stopped, and so stays open to other listeners.
	if (!MayNow(Want::Control) || m_bPurchasingDisabled || Tutorial::Instance()->Running())
		return;
	event.stopImmediatePropagation();
	m_Hud.HideButtons();
	FunctionalRoomShop::Instance()->Show("Energy");
}

void HudStatBar::BankClicked(display::TouchEvent& event)
{
	if (!MayNow(Want::Control))
		return;
	event.stopImmediatePropagation();
	// The bank can be emptied only once its counter has faded in completely. A tap before that is
	// swallowed without effect.
	if (PiggyBank* pBank = CurrentBank(); pBank && m_pHudBank->alpha() == 1) {
		pBank->CollectMoney();
		// Shows the new amount at once, without waiting for the next tick.
		UpdateBankValue();
	}
}

void HudStatBar::EarnJewels()
{
	// The connection is asked last, only when the tutorial and MayNow leave the way free; if it
	// returns true, the menu stays closed.
	if (!Tutorial::Instance()->Running() && MayNow(Want::Control) &&
		!ConnectionManager::Instance()->PremiumCurrencyInteraction())
		RunMenu("Free Jewels Menu");
}
