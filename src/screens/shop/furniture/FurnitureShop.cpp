/*
 * Runs the furniture shop window and hands what is chosen in it to a trial purchase. Open builds
 * the window for one category, hides the buttons and quest icons and locks the character. A
 * possible purchase takes the window away, and PurchaseEnded then decides between the room shop
 * and the plain house view. The id of a piece to be replaced lasts from one opening to the end of
 * the purchase. The storage window is passed on to its own class.
 */
#include "screens/shop/furniture/FurnitureShop.h"

#include "game/play/InPlay.h"
#include "goals/quest/QuestManager.h"
#include "screens/WhatIsOpen.h"
#include "screens/hud/HudManager.h"
#include "screens/shop/FunctionalRoomShop.h"
#include "screens/shop/furniture/FurniturePurchase.h"
#include "screens/shop/furniture/FurnitureStorage.h"
#include "screens/shop/furniture/ShopHudAssetBrowser.h"
#include "world/furniture/FurnitureManager.h"
#include "world/house/room/Room.h"

FurnitureShop::FurnitureShop() : m_pStorage(New<FurnitureStorage>()) {}
FurnitureShop::~FurnitureShop() = default;

// ---- The window

bool FurnitureShop::Open(const std::string& sCategory)
{
	HudManager* pHud = HudManager::Instance();
	if (!MayNow(Want::Browser))
		return false;
	// Comes after the check, so a refused opening leaves a window that is already up alone.
	RemoveShopFront();
	// Opening forgets any piece to be replaced, so SetUpgradeFurnitureID has to be called after
	// it.
	m_iUpgradeFurnitureID = -1;
	m_ShopFront =
		New<ShopHudAssetBrowser>(ShopFrontOptions{.sTitle = "Furniture Shop",
												  .aCategories = {TypedTileStats::OfCategory(sCategory)},
												  .onBuy = Bind(this, &FurnitureShop::BuyFurnitureItem),
												  .onClose = Bind(this, &FurnitureShop::HideShopFront),
												  .onBackOut = Bind(this, &FurnitureShop::BackToRoomShop)});
	m_ShopFront->BaseTileClick(0);
	pHud->HideButtons();
	pHud->ShowBrowser(m_ShopFront, {.dy = 25,
									.fWidth = ShopHudAssetBrowser::browserWidth,
									.fHeight = ShopHudAssetBrowser::browserHeight});
	Quests().SetQuestIconsVisible(false);
	LockCharacter(true);
	return true;
}

void FurnitureShop::Enter(int iCategory)
{
	const std::vector<std::string> aCategories = FurnitureManager::GetFurnitureCategoryListForShop();
	// A negative place becomes a huge size_t and falls back to the first category, as one past the
	// end does. The list must not be empty.
	Open(aCategories[size_t(iCategory) < aCategories.size() ? iCategory : 0]);
}

void FurnitureShop::ShowFurnitureCategory(const std::string& sCategory)
{
	const std::vector<std::string> aCategories = FurnitureManager::GetFurnitureCategoryListForShop();
	if (Open(std::ranges::count(aCategories, sCategory) ? sCategory : aCategories[0]))
		m_ShopFront->SetHomeButtonVisibility(false, {.bShowOnItems = true});
}

void FurnitureShop::SetShopTutorialState(int iState)
{
	FunctionalRoomShop::Instance()->Hide();
	if (iState != 0 && iState != 1)
		return Trace("Unknown shop tutorial state entered");
	const char* sCategory = iState == 0 ? "Beds" : "Sofas";
	if (!Open(sCategory))
		return;
	m_ShopFront->ShowAssets(sCategory);
	m_ShopFront->SetHomeButtonVisibility(false);
}

void FurnitureShop::DisableExitButton(bool bDisable)
{
	if (m_ShopFront)
		m_ShopFront->SetCloseButtonEnabled(!bDisable);
}

void FurnitureShop::DisablePaging(bool bDisable)
{
	if (m_ShopFront)
		m_ShopFront->SetPagingEnabled(!bDisable);
}

void FurnitureShop::RemoveShopFront()
{
	// The member is cleared first, so IsActive is already false while the window is taken down.
	// Without a window the character's lock is left as it is.
	if (Ref<ShopHudAssetBrowser> front = std::exchange(m_ShopFront, nullptr)) {
		HudManager::Instance()->RemoveBrowser(front);
		front->Destroy();
		LockCharacter(false);
	}
}

void FurnitureShop::HideShopFront()
{
	RemoveShopFront();
	Quests().SetQuestIconsVisible(true);
	HudManager::Instance()->ShowButtons();
}

void FurnitureShop::BackToRoomShop()
{
	HideShopFront();
	// HideShopFront has just brought the buttons back, but the room shop is shown without them.
	HudManager::Instance()->HideButtons();
	FunctionalRoomShop::Instance()->Show();
}

// ---- Buying

void FurnitureShop::BuyFurnitureItem(const FurnitureSettings& row, int iPurchaseType)
{
	// Wallpaper takes no piece's place.
	FurnitureObject* pReplaced =
		row.IsDecor() ? nullptr : HudManager::CurrentRoom()->GetFurnitureByID(m_iUpgradeFurnitureID);
	Ref<FurniturePurchase> purchase = New<FurniturePurchase>(row, iPurchaseType, pReplaced);
	if (!purchase->IsPossible())
		return;
	// A refused purchase has returned above with the window still open. Buttons and quest icons
	// stay hidden during the trial, since only HideShopFront shows them.
	RemoveShopFront();
	// Must be set before Begin: decor in the tutorial ends within that call, and setting it
	// afterwards would keep a finished purchase.
	m_pPurchase = purchase;
	purchase->Begin(Bind(this, &FurnitureShop::PurchaseEnded));
}

// Who has refused something is still looking.
void FurnitureShop::PurchaseEnded(bool bKept)
{
	m_pPurchase = nullptr;
	// Refusing a replacement, say for piece 12, leads to the house; refusing an ordinary purchase
	// leads to the room shop.
	const bool bReplacing = std::exchange(m_iUpgradeFurnitureID, -1) != -1;
	bKept || bReplacing ? HideShopFront() : BackToRoomShop();
}

// False while a piece is still being placed in the editor, as the question comes only after that.
bool FurnitureShop::isPlacingNewItem() const { return m_pPurchase && m_pPurchase->IsAsking(); }

// ---- Storage

void FurnitureShop::EnterInventory() { m_pStorage->Open(); }
bool FurnitureShop::IsFurnitureInventoryActive() const { return m_pStorage->IsOpen(); }
void FurnitureShop::CloseFurnitureInventory() { m_pStorage->Remove(); }
