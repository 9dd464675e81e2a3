/*
 * Shows the price of an outfit as two lines, jewels above coins, each an icon beside an amount
 * that Show() rewrites. Both read 0 until the first bill comes.
 */
#include "world/family/avatar/BillBox.h"

#include "engine/sprite/RoundedBox.h"
#include "engine/sprite/SSSprite.h"
#include "screens/dialogs/DialogBase.h"
#include "screens/hud/HudManager.h"
#include "world/family/avatar/OutfitChange.h"

static constexpr double kfBillIconX = 100, kfBillAmountX = 134;

BillBox::BillBox(double fWidth)
{
	addChild(New<RoundedBox>(fWidth, kfHeight, 14, 0xFFFAEE, 3, DialogBase::kuiTextColour));
	addChild(DialogBase::CreateCardText("COST:", 22, {8, 20, 88, 34}));
	m_pJewels = AddLine("jewel40Percent", 6, fWidth);
	m_pCoins = AddLine("Coin40Percent", 37, fWidth);
}

Ref<TextObject> BillBox::AddLine(const char* pIcon, double y, double fWidth)
{
	Ref<Sprite> icon = New<SSSprite>("hud", pIcon);
	// Brings the picture to a height of 28 whatever its own size, so that both icons match.
	icon->setScale(28 / icon->height());
	icon->setPosition(kfBillIconX, y);
	addChild(icon);
	Ref<TextObject> amount =
		DialogBase::CreateCardText("0", 22, {0, 0, fWidth - kfBillAmountX, 32}, "left", 12);
	amount->setPosition(kfBillAmountX, y);
	addChild(amount);
	return amount;
}

void BillBox::Show(const OutfitBill& bill)
{
	m_pJewels->SetText(std::to_string(bill.iJewels));
	m_pCoins->SetText(std::to_string(bill.iCoins));
}

void BillBox::ShowPaid(const OutfitBill& bill)
{
	HudManager* pHud = HudManager::Instance();
	for (auto [pLine, iAmount] : {std::pair(m_pCoins.get(), bill.iCoins), {m_pJewels.get(), bill.iJewels}})
		if (iAmount > 0) {
			// The pop-up belongs to the HUD and not to this box, so a point in the line is first
			// turned into HUD coordinates.
			display::Point place = pLine->matrixTo(pHud).apply(20, 14);
			pHud->PopText("-" + std::to_string(iAmount), place.x, place.y);
		}
}
