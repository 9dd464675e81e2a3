/*
 * Sells food at the fridge and serves it on the kitchen table. A tap opens the shop, the chosen
 * row goes to UseItem, which starts the purchase, and completeStock puts the food on the table.
 * Each of these steps asks again whether the table is full.
 */
#include "world/functionalObject/appliances/KitchenFridge.h"

#include "engine/skeletal/SkeletalSprite.h"
#include "game/play/InPlay.h"
#include "online/server/ServerManager.h"
#include "screens/WhatIsOpen.h"
#include "world/functionalObject/FunctionalObjectManager.h"
#include "world/functionalObject/stock/StockBrowser.h"
#include "world/house/House.h"

static std::string EmptyFridgeText()
{
	const bool bGarden = TheHouse().GetRoomByID(House::m_iGardenID)->IsBuilt();
	return std::string("Your fridge is empty. You can buy more food in the shop\n") +
		   (bGarden ? "or grow crops in your garden and they will be stored here."
					: "and it will be stored here.");
}

KitchenFridge::KitchenFridge(int x, int y, int iType) : Appliance(x, y, "KitchenFridge", iType, "Kitchen")
{
	OfferUpgrades({.pStatName = "Fridge",
				   .aModels = {{{8, "Frostee Max"}, {14, "Supra XL"}}},
				   .vButtons = m_vPosition.Add({75, 52}),
				   .vCrate = m_vPosition.Add({75, 245})});
}

void KitchenFridge::SetupAnimation()
{
	// Indexed by m_iUpgradeState. The first two models share a figure and differ in one part.
	const Figure aModels[] = {
		{"Fridge", "kitchen", "FRIDGE/"},
		{"Fridge", "kitchen", "FRIDGE/", {}, {{"FRIDGE", "FRIDGE_02"}}},
		{"FridgeSpace", "kitchen", "Fridge_Space/", {20, 70}},
	};
	ShowFigure(aModels[m_iUpgradeState]);
	m_pFlashSprite->SetAnimation("STILL_FRAME");
}

void KitchenFridge::Update(double fSeconds)
{
	Appliance::Update(fSeconds);
	if (m_bVisible && m_pFlashSprite)
		m_pFlashSprite->Update(fSeconds);
}

bool KitchenFridge::TableIsFull()
{
	const bool bFull = FunctionalObjectManager::Instance()->m_pKitchenTable->Full();
	if (bFull)
		Refuse("Table is full, wait until food has been eaten.");
	return bFull;
}

void KitchenFridge::MouseClick(const Vec2F&)
{
	// AnswersTap comes first, so a tap that isn't answered brings no message about the table
	// either.
	if (!AnswersTap() || TableIsFull())
		return;
	OpenShop({.sTitle = "Fridge",
			  .onChosen = Bind(this, &KitchenFridge::UseItem),
			  .iTileWidth = 260,
			  .bFoodShop = true,
			  .sWhenEmpty = EmptyFridgeText()});
	Bounce();
}

void KitchenFridge::UseItem(int iRow)
{
	if (!MayNow(Want::TouchWindow) || TableIsFull())
		return;
	// Rows count from 0, but CanStock takes the number one higher: row 0 is asked about as 1.
	if (CanStock(iRow + 1))
		Buy(iRow, "Buy food item: " + GetRow(iRow)->m_NameString);
}

bool KitchenFridge::completeStock()
{
	KitchenTable* pTable = FunctionalObjectManager::Instance()->m_pKitchenTable;
	// On either refusal nothing below happens: no experience, no sound, and the browser isn't
	// closed.
	if (pTable->Full() || !pTable->AddConsumable(m_iStockIndex))
		return false;
	// The food is the table's, so the table takes the new state and is marked as changed.
	pTable->SetState(kiStateStocked);
	pTable->SetDirty();
	AddXP();
	CloseBrowser();
	PlayStockSound();
	Log("Stocked " + GetID() + " - " + std::to_string(m_iStockIndex), ServerManager::kiLogTypeFuncObjStocked);
	return true;
}
