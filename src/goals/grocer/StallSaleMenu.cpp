/*
 * Lets the player sell goods from the inventory for coins. Create lists what is held and has a
 * sell value, and builds one tile per good plus the till, or a note if there is nothing. A tap
 * only raises a count in m_aGoods; the inventory stays untouched until Sell, which takes the
 * goods, reports each sale to the ChallengeManager and pays the total. Tiles refer to goods by
 * their position in m_aGoods, so the list must be filled before the tiles are made and keep its
 * order while they are in use.
 */
#include "goals/grocer/StallSaleMenu.h"

#include "data/player/PlayerStats.h"
#include "data/player/inventory/Inventory.h"
#include "data/tables/GameStats.h"
#include "engine/audio/SoundManager.h"
#include "engine/sprite/RoundedBox.h"
#include "engine/sprite/SSSprite.h"
#include "engine/utility/MathsHelper.h"
#include "engine/widgets/TextObject.h"
#include "goals/grocer/ChallengeManager.h"
#include "platform/base/Number.h"
#include "screens/dialogs/DialogBase.h"
#include "screens/shop/browser/HudAssetBrowser.h"
#include "screens/shop/browser/HudAssetBrowserTileFoodStall.h"
#include "world/house/House.h"

int StallSaleMenu::GetNumItemsSoldOfType(int32_t iItem) const
{
	return ChallengeManager::Instance()->GetNumSoldAtStall(iItem);
}

void StallSaleMenu::Create()
{
	m_pBrowser = New<HudAssetBrowser>(
		BrowserOptions{.sTitle = "Stall", .fContentHeight = 389, .onClose = Bind(this, &BaseMenu::Close)});
	m_pBrowser->SetAllTabProperties(3, 2, 130, 180);
	ListGoods();
	m_pBrowser->AddAssetsByPage(int(m_aGoods.size()), Bind(this, &StallSaleMenu::MakeTile));
	m_pBrowser->SetPagingEnabled(!m_aGoods.empty());
	m_aGoods.empty() ? AddEmptyNote() : AddTill();
}

void StallSaleMenu::ListGoods()
{
	m_aGoods.clear();
	// Goods from the "Oven" category are priced by their worth as a meal, the others by the plain
	// sell value. That value must be above zero in either case, or the good isn't listed. The row
	// is kept by pointer, so the tables must stay in place while the menu uses it.
	for (ConsumableCategory& table : GameStats::Instance()->GetAllConsumableCategories())
		for (const ConsumableSettings& row : table.GetSettings())
			if (const int iHeld = Inventory::Instance()->GetNumItem(row.m_iInventoryIndex);
				iHeld > 0 && row.m_iSellValue > 0)
				m_aGoods.push_back(
					{.pRow = &row,
					 .iPrice = table.GetName() == "Oven" ? row.GetWorthAsMeal() : row.m_iSellValue,
					 .iHeld = iHeld});
}

Ref<HudAssetBrowserTile> StallSaleMenu::MakeTile(int iGood)
{
	Good& good = m_aGoods[iGood];
	Ref<HudAssetBrowserTile> tile =
		New<HudAssetBrowserTileFoodStall>(130, 180, iGood, Bind(this, &StallSaleMenu::PutOnCounter));
	tile->Init();
	// Both pointers must be set before ShowCount, which writes through them.
	good.pTile = tile.get();
	good.pNameLine = tile->AddText(good.pRow->m_NameString, 14, 0, 6, {.iHeight = 40});
	tile->AddThumb(good.pRow->m_ImagePath + good.pRow->m_ImageString, 7.5, 44);
	tile->AddText("Sells For: " + std::to_string(good.iPrice), 14, 0, 150);
	ShowCount(good);
	return tile;
}

void StallSaleMenu::ShowCount(const Good& good)
{
	// Shows what is left to put down: with 5 held and 2 on the counter the name ends in "(3)". At
	// 5 of 5 the tile stops answering.
	good.pNameLine->SetText(good.pRow->m_NameString + " (" + std::to_string(good.iHeld - good.iOnCounter) +
							")");
	if (good.iOnCounter == good.iHeld)
		good.pTile->Deactivate();
}

void StallSaleMenu::AddTill()
{
	constexpr int kiMiddle = 590;
	Sprite* pWindow = m_pBrowser->getSprite();
	Ref<Sprite> till = New<SSSprite>("exterior", "total_sales");
	till->setPosition(kiMiddle - till->width() / 2, 84);
	pWindow->addChild(till);

	pWindow->addChild(New<RoundedBox>(200, 46, 12, 0x3A2E39, 3, TextLook::kuiOutline))
		->setPosition(kiMiddle - 100, 245);
	// The text is 220 wide and starts at 480, the box is 200 wide and starts at 490, so both are
	// centred on 590.
	auto total =
		New<TextObject>("0", kiMiddle - 110, 244,
						TextOptions{.iSize = 32, .iWidth = 220, .iHeight = 50, .uiColour = 0xEEEEEE});
	pWindow->addChild(total);
	m_sellAmountText = total.get();

	// Both buttons start greyed, since the counter is empty; the first good put down wakes them.
	// The window keeps the button, and the caller gets a plain pointer to it.
	auto add = [&](const char* pLabel, const char* pColour, ClickCallback onClick, double fY) {
		auto button = New<UITextButton>(std::move(onClick), pColour, pLabel);
		button->setPosition(kiMiddle - button->GetWidth() / 2, fY);
		button->SetIsGreyed(true);
		pWindow->addChild(button);
		return button.get();
	};
	m_OKButton = add("SELL", UITextButton::kiButtonColourGreen, Bind(this, &StallSaleMenu::Sell), 300);
	m_CancelButton = add("CANCEL", UITextButton::kiButtonColourRed, Bind(this, &BaseMenu::Close), 380);
}

void StallSaleMenu::AddEmptyNote()
{
	m_pBrowser->getSprite()->addChild(DialogBase::CreateCardText(
		"Your stall is empty. You can grow crops in your garden and they can be sold here.", 28,
		{150, 190, 450, 200}));
}

void StallSaleMenu::PutOnCounter(int iGood)
{
	Good& good = m_aGoods[iGood];
	if (!IsOpen() || good.iOnCounter == good.iHeld)
		return;
	++good.iOnCounter;
	ShowCount(good);
	m_sellAmountText->SetText(std::to_string(GetTotal()));
	m_OKButton->SetIsGreyed(false);
	m_CancelButton->SetIsGreyed(false);
}

int32_t StallSaleMenu::GetTotal() const
{
	// Summed in 64 bits, because a price times a count can exceed 32: 50,000 * 50,000 is
	// 2,500,000,000. The result is then clamped to what AddCoins is given.
	int64_t iTotal = 0;
	for (const Good& good : m_aGoods)
		iTotal += int64_t(good.iPrice) * good.iOnCounter;
	return ClampToInt32(iTotal);
}

void StallSaleMenu::Sell()
{
	Close();
	for (Good& good : m_aGoods) {
		// Staff may have used some, or brought more, while the stall was open.
		const int32_t iItem = good.pRow->m_iInventoryIndex;
		// With 5 on the counter but only 3 left in the inventory, 3 are sold. The lowered count is
		// stored back, so that GetTotal below pays for just those.
		good.iOnCounter = std::min(good.iOnCounter, Inventory::Instance()->GetNumItem(iItem));
		if (good.iOnCounter > 0) {
			Inventory::Instance()->UseItem(iItem, good.iOnCounter);
			ChallengeManager::Instance()->ReportStallSale(iItem, good.iOnCounter);
		}
	}
	// Must come before the list is cleared, as the total is computed from it.
	PlayerStats::Instance()->AddCoins(GetTotal());
	m_aGoods.clear();
	SoundManager::PlaySound(MathsHelper::RandomInt(0, 1) ? "UIButtonBuySell02.mp3" : "UIButtonBuySell01.mp3");
}
