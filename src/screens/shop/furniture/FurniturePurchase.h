#pragma once

#include "data/tables/catalogues/FurnitureSettings.h"
#include "screens/shop/ShopPrice.h"

class FurnitureObject;
class Room;
struct RoomSurface;

// A piece, a wallpaper or a floor on trial in the room on the screen. The player sees it there, and then
// keeps it and pays, or refuses it and has the room as it was. No save hears of it before it is paid.
class FurniturePurchase : public Object
{
public:
	// The purchase type is the tile's; the piece that it shall replace may be none.
	FurniturePurchase(FurnitureSettings row, int iPurchaseType, FurnitureObject* pReplaced);
	~FurniturePurchase() override;

	// Whether the room takes it and the purse reaches; if not, the ghost says why.
	bool IsPossible() const;
	// Calls back at the end, with whether it was kept.
	void Begin(std::function<void(bool bKept)> onEnded);
	// "Would you like to keep this item?"
	bool IsAsking() const { return m_bAsking; }

private:
	bool IsInStorage() const;
	void TryPiece();
	void TryDecor();
	void ShowConfirmationDialog();
	void ConfirmPurchase();
	void CancelPurchase();
	void EndTrial();
	void KeepPiece();
	void KeepDecor();
	void Pay(bool bFromStorage) const;

	const FurnitureSettings m_Row;
	const RoomSurface* const m_pSurface; // none for a piece
	const ShopPrice m_Price;
	Weak<Room> m_Room;
	Weak<FurnitureObject> m_Piece, m_Replaced;
	int m_iPreviousDecor = 0;
	Vec2F m_vYesButtonPos;
	bool m_bAsking = false;
	std::function<void(bool)> m_OnEnded;
};
