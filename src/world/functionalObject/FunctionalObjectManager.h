#pragma once

#include "data/tables/FunctionalObjectStats.h"
#include "data/tables/FunctionalObjectTypes.h"
#include "platform/base/Value.h"
#include "world/functionalObject/appliances/DVDPlayer.h"
#include "world/functionalObject/appliances/KitchenFridge.h"
#include "world/functionalObject/appliances/KitchenTable.h"
#include "world/functionalObject/appliances/Toilet.h"
#include "world/functionalObject/appliances/WashingBasket.h"
#include "world/functionalObject/appliances/WashingMachine.h"
#include "world/functionalObject/staff/HouseSitterSummary.h"
#include "world/functionalObject/staff/ServiceStaff.h"

class BeeHive;
class Door;
class FoodBowl;
class GymPlayer;
class Mound;
class PetBath;
class PoolTap;
class Projector;
class RecordPlayer;
class Telescope;
class TNT;

// Owns every working object of the house, one of each kind: makes them with their rooms
// (FunctionalObjectKinds lists them), keeps them running, saves and restores them. Its sides are the staff
// and the house sitter.
class FunctionalObjectManager : public Single<FunctionalObjectManager>,
								public FunctionalObjectTypes,
								public ServiceStaff,
								public HouseSitterSummary
{
public:
	FunctionalObjectManager() : HouseSitterSummary(*this) {}

	// ---- Building the house

	void DestroyFunctionalObjects() { m_pFunctionalObjects.clear(); }
	// Makes what the table of kinds has for that room. Every special room asks as it is made.
	void SetupRoom(Room* pRoom);
	// For an object that its room makes and places itself.
	FunctionalObject* AddFunctionalObject(FunctionalObject* pObject)
	{
		return m_pFunctionalObjects.emplace_back(pObject);
	}
	void SetupAnimation();
	// When play begins: what the player's level brings is delivered, and its rooms open to the builders.
	void SetupFunctionalObjects(int iDisplayLevel);

	// The appliances are out of sight until they are unpacked. A second time does no harm.
	void AddDVDPlayer() { Reveal(kiFunctionalObjectDVD); }
	void AddFridge();
	void AddOven() { Reveal(kiFunctionalObjectOven); }
	void AddTable() { Reveal(kiFunctionalObjectTable); }
	void AddToilet();
	void AddWashingMachine();
	void AddWashingBasket() { Reveal(kiFunctionalObjectWashingBasket); }
	// All that a player has who is past the tutorial.
	void AddOwnedAppliances();

	// ---- In play

	void Update(double fSeconds);
	// None for a kind that the house doesn't have.
	FunctionalObject* GetFunctionalObject(int iType) const;
	FunctionalObject* GetFunctionalObjectFromID(const std::string& sID) const;
	// The producer of such goods. None for what is grown, mined or bought.
	FunctionalObject* GetMakerOf(int32_t iItem) const;
	// An appliance of a room that is built has nothing left.
	bool AnythingOutOfStock() const;
	// The rows of the upgrade table that have this in their names.
	static std::vector<FunctionalObjectStats> GetFunctionalObjectStats(const std::string& sName);

	Mound* GetMound() const;
	// Offers to blast a cave chamber's door with dynamite laid at (x, y). `onAgreed` pays for it.
	void InteractTNT(std::function<bool()> onAgreed, double x, double y, Door* pDoor);

	// ---- Saving and loading

	// The records of the objects that have changed; each change is handed out once.
	Value GetServerData();
	// False when the document has no such list, and the player record's older words have to be read.
	bool InitFromNewServerData(const Value& records);
	void InitFromServerData(const Value& document);
	// After an absence: first to the time from which it is lived through, then step by step.
	void ProgressTo(double fServerTime, double fSecondsLost = 0);
	void ProgressTime(double fSeconds);

	// Where people go when a need calls.
	Weak<Room> m_pLivingRoom, m_pKitchen, m_pBathroom, m_pUtilityRoom, m_pPetRoom;

	Weak<DVDPlayer> m_pDVDPlayer;
	Weak<KitchenFridge> m_pKitchenFridge;
	Weak<KitchenTable> m_pKitchenTable;
	Weak<Toilet> m_pToilet;
	Weak<WashingMachine> m_pWashingMachine;
	Weak<WashingBasket> m_pWashingBasket;
	Weak<BeeHive> m_pBeeHive;
	Weak<FoodBowl> m_pFoodBowl;
	Weak<PetBath> m_pPetBath;
	Weak<PoolTap> m_pPoolTap;
	Weak<RecordPlayer> m_RecordPlayer;
	Weak<Telescope> m_pTelescope;
	Weak<Projector> m_pProjector;
	Weak<GymPlayer> m_pGymPlayer;
	Weak<Mound> m_pMound;
	Weak<TNT> m_pTNT;

private:
	void Reveal(int iType);
	void RemindOfStock(const FunctionalObject& object);

	std::vector<Ref<FunctionalObject>> m_pFunctionalObjects;
	bool m_bSetup = false; // play has begun once in this run
};
