/*
 * Sells washes and shows the machine running, while the wash itself lies in the basket. The
 * basket's state decides whether the drum turns and whether a tap opens the shop, and
 * AddConsumable passes the chosen row on to it. The basket therefore has to exist before this
 * object is updated or tapped.
 */
#include "world/functionalObject/appliances/WashingMachine.h"

#include "engine/audio/SoundManager.h"
#include "engine/skeletal/SkeletalSprite.h"
#include "world/functionalObject/FunctionalObjectManager.h"
#include "world/functionalObject/stock/StockBrowser.h"

static WashingBasket& Basket() { return *FunctionalObjectManager::Instance()->m_pWashingBasket; }

WashingMachine::WashingMachine(int x, int y, int iType) : Appliance(x, y, "WashingMachine", iType, "Utility")
{
	OfferUpgrades({.pStatName = "WashingMachine",
				   .aModels = {{{10, "CleenEzee"}, {12, "FreshEX 3K"}}},
				   .vButtons = m_vPosition.Add({75, 0}),
				   .vCrate = m_vPosition.Add({75, 215})});
}

void WashingMachine::SetupAnimation()
{
	const Figure aModels[] = {
		{"WashingMachine", "utilityroom", "WashingMachine/"},
		{"WashingMachine", "utilityroom", "WashingMachine/", {}, {{"BASE", "BASE_02"}}},
		{"WashingMachineSpace", "utilityroom", "WashingMachine_Space/", {0, 20}},
	};
	ShowFigure(aModels[m_iUpgradeState]);
	m_pFlashSprite->SetAnimation("STILL_FRAME");
}

// A wash that lasts for ever fills the basket but doesn't count as use.
bool WashingMachine::IsInUse() const { return Basket().Full() && !Basket().IsForeverMode(); }
double WashingMachine::GetTimeInUse() const { return Basket().GetConsumableTimeRemaining(); }

void WashingMachine::Update(double fSeconds)
{
	Appliance::Update(fSeconds);
	if (!m_bVisible || !m_pFlashSprite)
		return;
	// Switches only when figure and basket disagree, as setting it each frame could keep it from
	// playing on. A hop over an empty basket is left alone too, since both sides are then false.
	if (Basket().Full() != m_pFlashSprite->IsAnimation("RUNNING"))
		m_pFlashSprite->SetAnimation(Basket().Full() ? "RUNNING" : "STILL_FRAME");
	m_pFlashSprite->Update(fSeconds);
}

void WashingMachine::MouseClick(const Vec2F&)
{
	if (!AnswersTap())
		return;
	if (Basket().Full())
		return Refuse("Please wait until the washing machine has finished before putting another wash on.");
	Bounce();
	OpenShop({.sTitle = "Washing Machine"});
}

bool WashingMachine::AddConsumable(int iRow, int, Table)
{
	// If the basket refuses, neither state nor sound follows.
	if (!Basket().AddConsumable(iRow))
		return false;
	Basket().SetState(kiStateStocked);
	Basket().SetDirty();
	SoundManager::PlaySound("ItemStocked.mp3");
	SoundManager::PlaySound("WashingMachine.mp3");
	return true;
}
