#pragma once

class FurniturePurchase;
class FurnitureStorage;
class ShopHudAssetBrowser;
struct FurnitureSettings;

// Where furniture, wallpaper and flooring are bought, one category at a time, and where what is stored comes
// out again.
class FurnitureShop : public Single<FurnitureShop>
{
public:
	FurnitureShop();
	~FurnitureShop() override;

	// At the price ranges of the category that has this place in the shop's list.
	void Enter(int iCategory);
	// The same for a piece that shall be replaced by a better one, which is named next.
	void ShowFurnitureCategory(const std::string& sCategory);
	void SetUpgradeFurnitureID(int iID) { m_iUpgradeFurnitureID = iID; }
	// At the cheapest beds (0) or sofas (1), with no way back.
	void SetShopTutorialState(int iState);
	void DisableExitButton(bool bDisable);
	void DisablePaging(bool bDisable);
	void HideShopFront();

	// The window is up.
	bool IsActive() const { return m_ShopFront != nullptr; }
	ShopHudAssetBrowser* GetShopFront() const { return m_ShopFront; }
	// The player is asked whether to keep something that is in the room only on trial.
	bool isPlacingNewItem() const;

	void EnterInventory();
	bool IsFurnitureInventoryActive() const;
	void CloseFurnitureInventory();

private:
	bool Open(const std::string& sCategory);
	void RemoveShopFront();
	void BackToRoomShop();
	void BuyFurnitureItem(const FurnitureSettings& row, int iPurchaseType);
	void PurchaseEnded(bool bKept);

	Ref<ShopHudAssetBrowser> m_ShopFront;
	Ref<FurniturePurchase> m_pPurchase;
	Ref<FurnitureStorage> m_pStorage;
	int m_iUpgradeFurnitureID = -1;
};
