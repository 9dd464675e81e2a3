/*
 * Builds one row of an order list. The good and its points are always drawn; then a completed item
 * gets a tick and an open one gets its Skip and Sell buttons. The row takes its state from the
 * item when it is constructed and doesn't follow later changes, so the menu makes new rows for a
 * new order. Afterwards only setEnabled alters it.
 */
#include "goals/grocer/screens/GrocerListMenuItem.h"

#include "data/tables/GameStats.h"
#include "engine/sprite/Grid9Sprite.h"
#include "engine/widgets/TextObject.h"
#include "engine/widgets/UITextButton.h"
#include "goals/grocer/GrocersListItem.h"
#include "goals/grocer/OrderDescription.h"
#include "goals/grocer/screens/ClientMenu.h"
#include "screens/dialogs/DialogBase.h"
#include "screens/shop/browser/TilePicture.h"

GrocerListMenuItem::GrocerListMenuItem(const OrderDescription& list, const GrocersListItem& item,
									   ClickCallback onSell, ClickCallback onSkip)
	: m_bCanSell(list.bSoldAtStall || item.HasItem())
{
	addChild(New<Grid9Sprite>("hud", "box_grid9", 540, 86));
	AddGood(list, item);
	if (item.IsComplete()) {
		addChild(ClientMenu::Fitted("hud", "Tick_1", {440, 11, 64, 64}));
		// Leaves both button pointers null, which is how setEnabled knows a completed row.
		return;
	}

	// The label converts the fee just as the purchase in GrocerListMenu does, so the two show the
	// same price.
	auto skip = New<UITextButton>(std::move(onSkip), UITextButton::kiButtonColourBlue,
								  "Skip: " + std::to_string(GameStats::ToJewels(list.iSkipFee)),
								  UITextButtonOptions{.iFontSize = 20, .fWidth = 180});
	skip->addChild(ClientMenu::Fitted("hud", "JEWEL_ICON", {140, 15, 34, 34}));
	auto sell = New<UITextButton>(std::move(onSell), UITextButton::kiButtonColourGreen, "Sell",
								  UITextButtonOptions{.fWidth = 110});
	// Scaled by 0.76, Skip is about 137 wide and ends near 439, just before Sell at 444. Sell is
	// about 84 wide and ends near 528, inside the 540 of the box.
	for (auto [pButton, fX] : {std::pair(skip.get(), 302), {sell.get(), 444}}) {
		pButton->setScale(0.76);
		pButton->setPosition(fX, 15);
		addChild(pButton);
	}
	m_pSkipButton = skip.get();
	m_pSellButton = sell.get();
}

void GrocerListMenuItem::AddGood(const OrderDescription& list, const GrocersListItem& item)
{
	// Without an image name the row simply has no picture; the texts keep their places.
	if (const std::string sImage = item.GetImageName(); !sImage.empty()) {
		auto picture = New<TilePicture>(sImage, TilePictureOptions{.fWidth = 80, .fHeight = 72});
		picture->setPosition(8, 7);
		addChild(picture);
		picture->Load();
	}
	AddText(item.GetName(), 20, {92, 9, 212, 34}, "left");
	addChild(ClientMenu::Fitted(list.pSheet, list.pPointsIcon, {94, 44, 28, 30}));
	AddText("+ " + std::to_string(list.iPoints) + " " + list.pPointsName, 18, {124, 46, 130, 30}, "left");
	if (list.bSoldAtStall)
		AddText(std::to_string(item.GetNumItemsSold()) + "/" + std::to_string(item.GetNumItemsRequired()), 22,
				{230, 43, 66, 36}, "right");
}

void GrocerListMenuItem::AddText(const std::string& sText, int iSize, const display::Rectangle& box,
								 const char* pAlign)
{
	addChild(DialogBase::CreateCardText(sText, iSize, box, pAlign, 12));
}

void GrocerListMenuItem::setEnabled(bool bEnabled)
{
	if (!m_pSellButton)
		return;
	// Sell also needs the goods in the inventory, unless the list sells at the stall, where the
	// button only leads to that menu. Skip depends on the menu's state alone.
	m_pSellButton->SetIsGreyed(!bEnabled || !m_bCanSell);
	m_pSkipButton->SetIsGreyed(!bEnabled);
}
