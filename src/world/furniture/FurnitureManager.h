#pragma once

#include "data/tables/catalogues/FurnitureCatalogue.h"
#include "platform/base/ValueFwd.h"

class FurnitureObject;
class Room;

// The house's furniture as a whole: it makes the pieces, brings them back from their records, gathers what a
// save must carry, sells them, and says how many a room takes. The pieces themselves live in their rooms.
class FurnitureManager : public Single<FurnitureManager>, public FurnitureCatalogue
{
public:
	FurnitureManager();
	~FurnitureManager() override;

	uint32_t AllocateIDForNewFurnitureObject() { return m_uiNextFreeFurnitureID++; }
	// Of the kind that the row asks for, in no room yet and unknown to saves. None when there is no such row.
	Ref<FurnitureObject> CreateFurnitureObject(int iGridX, int iGridY, int iIndex, uint32_t uiID,
											   const std::string& sCategory) const;
	// A gift: a new piece, straight into storage.
	void CreateFurnitureItem(int iIndex, const std::string& sCategory);
	void CreateCraftingItem(const std::string& sName);

	FurnitureObject* GetFurnitureObjectByID(int iID) const;
	// In storage.
	bool HasFurniture(int iIndex, const std::string& sCategory) const;
	// Placed or stored.
	uint32_t GetNumberOfOwnedFurnitureFamilyRooms() const;

	// For the room on the screen; the ghost explains a no. What replaces a piece needs no room of its own.
	bool CanPlaceFurniture(bool bReplacing = false) const;
	bool CanPlaceFireplace(bool bReplacing = false) const;

	// Asks the player first.
	void SellObject(FurnitureObject* pPiece);
	static int GetSaleValue(const FurnitureSettings& row);
	// The first such piece is handed over, for nothing.
	void SellFurnitureOfType(int iIndex, const std::string& sCategory);

	void AddFurnitureFromServerDataObject(const Value& record);
	// The next save carries it as new, unless saves know it already.
	void AddFurnitureObjectToServerList(FurnitureObject* pPiece);
	// At once; the piece stays in its room.
	void DeleteFurnitureObjectFromServer(FurnitureObject* pPiece);
	// The next save carries all pieces of that room.
	void SaveRoom(Room* pRoom);
	// The records for the next save; each is handed out once.
	Value GetAllNewFurniture();
	Value GetUpdatedFurniture();
	// Once what was paid for it is saved.
	void DeleteSoldFurniture();
	void ForgetSales();

private:
	void Sell(const Weak<FurnitureObject>& piece);
	void Remove(Ref<FurnitureObject> piece);

	uint32_t m_uiNextFreeFurnitureID = 1;
	std::vector<Weak<FurnitureObject>> m_pNewFurnitureList;
	std::vector<Ref<FurnitureObject>> m_aSold;
};
