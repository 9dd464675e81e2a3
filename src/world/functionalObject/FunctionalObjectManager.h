#pragma once

#include "platform/base/Value.h"
#include "world/functionalObject/FunctionalObject.h"
#include "world/functionalObject/Mound.h"

// The appliances and producers of the house, and the staff who tend them.
// Not built yet: the house has none; their saved records stay as they are.
class FunctionalObjectManager : public Single<FunctionalObjectManager>
{
public:
	static constexpr int kiFunctionalObjectXPCollector = 16, kiFunctionalObjectRentCollector = 17;
	// What is hired is written down; nobody comes.
	void AddGardenService(int iService);
	void AddSitterService(int iService);
	static constexpr int NPC_BELLBOY = 20005, NPC_HOUSEKEEPER = 20006, NPC_BUTLER = 20007;

	static constexpr int kiFunctionalObjectDVD = 0, kiFunctionalObjectTable = 2, kiFunctionalObjectToilet = 3,
						 kiFunctionalObjectWashingMachine = 4;
	FunctionalObject* GetFunctionalObject(int iType) const { return nullptr; }

	// When play begins. It also opens the rooms of that level to the builders.
	void SetupFunctionalObjects(int iDisplayLevel);
	void SetupAnimation() {}
	void DestroyFunctionalObjects() {}
	void Update(double fSeconds) {}

	// False when the document has no such list, and the player record's older words have to be read.
	bool InitFromNewServerData(const Value& objects) { return objects.is_array() && !objects.empty(); }
	void InitFromServerData(const Value& document) {}
	Value GetServerData() { return Value::array(); }
	void ProgressTime(double fSeconds) {}
	void ProgressTo(double fTime) {}

	// Each comes out of its box.
	void AddDVDPlayer() {}
	void AddFridge() {}
	void AddOven() {}
	void AddTable(bool bLock = false) {}
	void AddToilet() {}
	void AddWashingMachine() {}
	void AddWashingBasket() {}

	void CreateNPCs() {}
	void DestroyNPCClothes() {}
	void CalcButler(int iDays) {}
	void CalcButlerDaysActive(int iDays) {}
	int GetButlerDaysActive() const { return 0; }
	// The house sitter's report. With nothing to tell it is over at once.
	void ShowButler(const std::function<void()>& onFinished) { onFinished(); }

	Mound* GetMound() const { return m_pMound; }
	// Offers to blast a cave chamber's door with dynamite laid at (x, y). `onAgreed` pays for it.
	void InteractTNT(std::function<bool()> onAgreed, double x, double y, Door* pDoor) {}

	Weak<FunctionalObject> m_pDVDPlayer, m_pKitchenTable, m_pWashingBasket, m_pToilet;

	FunctionalObjectManager() { m_pDVDPlayer = m_pKitchenTable = m_pWashingBasket = m_pToilet = m_pPlenty; }

private:
	// While nothing can be stocked, nothing runs out: people would be cross and pay no rent.
	struct Plenty : FunctionalObject
	{
		Plenty() : FunctionalObject(0, 0) {}
		bool HasConsumables() const override { return true; }
	};
	Ref<FunctionalObject> m_pPlenty = New<Plenty>();
	Ref<Mound> m_pMound = New<Mound>();
};
