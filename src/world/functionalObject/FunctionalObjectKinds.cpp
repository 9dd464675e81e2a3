/*
 * Lays down in one constant table which working objects the house has, and ties each row to a
 * function that builds its object. FunctionalObjectManager, setting up a room, hands a row to its
 * own make, which passes on place and number and may note the new object in a member of the
 * manager. The numbers of producers are looked up in kaGoodsKinds while compiling, so they are
 * written down only there. Three checks then compare the tables, and a conflict between them stops
 * the build.
 */
#include "world/functionalObject/FunctionalObjectKinds.h"

#include "data/tables/GoodsKinds.h"
#include "world/functionalObject/FunctionalObjectManager.h"
#include "world/functionalObject/blasting/Mound.h"
#include "world/functionalObject/blasting/TNT.h"
#include "world/functionalObject/collectors/RentCollector.h"
#include "world/functionalObject/collectors/XPCollector.h"
#include "world/functionalObject/cooldown/FoodBowl.h"
#include "world/functionalObject/cooldown/GymPlayer.h"
#include "world/functionalObject/cooldown/PetBath.h"
#include "world/functionalObject/cooldown/PoolTap.h"
#include "world/functionalObject/cooldown/Projector.h"
#include "world/functionalObject/cooldown/RecordPlayer.h"
#include "world/functionalObject/cooldown/Telescope.h"
#include "world/functionalObject/producers/Oven.h"
#include "world/functionalObject/producers/Press.h"
#include "world/functionalObject/producers/WorkshopTree.h"
#include "world/functionalObject/producers/bees/BeeHive.h"
#include "world/functionalObject/producers/crafts/FarmAnimal.h"
#include "world/functionalObject/producers/crafts/SewingMachine.h"
#include "world/functionalObject/producers/crafts/Workshop.h"
#include "world/functionalObject/producers/crafts/YarningMachine.h"
#include "world/house/House.h"

namespace {
// Each pairing of class and member becomes a function of its own, so its address fits the plain
// pointer in FunctionalObjectKind::Class. The manager must exist before a row that names a member
// is made.
template <class T, Weak<T> FunctionalObjectManager::*pMember>
Ref<FunctionalObject> MakeObject(const FunctionalObjectKind& kind)
{
	// The number comes from the row, not from the class, so one class can serve several rows: the
	// four FarmAnimal rows differ only in number and x.
	Ref<T> object = New<T>(kind.x, kind.y, kind.iType);
	// Decided while compiling: without a member the assignment isn't instantiated, where at run
	// time it would go through a null member pointer.
	if constexpr (pMember != nullptr)
		FunctionalObjectManager::Instance()->*pMember = object;
	return object;
}

// The manager keeps it under that member, if one is named.
template <class T, Weak<T> FunctionalObjectManager::*pMember = nullptr>
constexpr FunctionalObjectKind::Class Make{MakeObject<T, pMember>, std::derived_from<T, Producer>};

// Of a producer, as kaGoodsKinds has it.
consteval int NumberOf(std::string_view sProducer)
{
	// Makers without a name are passed over first, for a null pID can't be compared with a
	// string_view.
	for (const GoodsKind& goods : kaGoodsKinds)
		for (const GoodsKind::Maker& maker : goods.aMakers)
			if (maker.pID && maker.pID == sProducer)
				return maker.iType;
	// Nothing is thrown at run time: a consteval call that gets here is no constant expression, so
	// a misspelt name in kaKinds fails to compile.
	throw "kaGoodsKinds has no producer of that name";
}

// ---- What is forgotten

using Kinds = std::span<const FunctionalObjectKind>;

// Saved records find their object by this number alone, through GetFunctionalObject, which stops
// at the first match; a second row with the same number would get none.
consteval bool HaveNumbersOfTheirOwn(Kinds aKinds)
{
	return std::ranges::all_of(aKinds, [aKinds](const FunctionalObjectKind& kind) {
		// The count includes the row itself: 1 means unique, while two rows that share a number
		// both count 2.
		return std::ranges::count(aKinds, kind.iType, &FunctionalObjectKind::iType) == 1 &&
			   kind.iType != FunctionalObjectTypes::kiFunctionalObjectWishingWell;
	});
}

// Goes from the goods to the rows. NumberOf proves only that a name used in kaKinds is known to
// the goods; this finds the opposite gap, a named maker without a row.
consteval bool HaveEveryProducer(Kinds aKinds)
{
	for (const GoodsKind& goods : kaGoodsKinds)
		for (const GoodsKind::Maker& maker : goods.aMakers)
			if (maker.pID && !std::ranges::count(aKinds, maker.iType, &FunctionalObjectKind::iType))
				return false;
	return true;
}

// Fails both ways: for a class derived from Producer whose number no goods have, and for goods
// made by a number whose class is no Producer.
consteval bool HaveGoodsForProducers(Kinds aKinds)
{
	return std::ranges::all_of(aKinds, [](const FunctionalObjectKind& kind) {
		return kind.type.bProducer ==
			   std::ranges::any_of(kaGoodsKinds, [&](auto& goods) { return goods.IsMadeBy(kind.iType); });
	});
}
} // namespace

// An InBox row gets its object along with its room, but no place in it until
// FunctionalObjectManager::Reveal reads the room and layer here again. The oven, for example, is
// made for 500, 150 and joins the REAR layer only then.
std::span<const FunctionalObjectKind> FunctionalObjectKinds()
{
	using M = FunctionalObjectManager;
	using enum FunctionalObjectKind::Arrival;
	constexpr int REAR = Room::kiRoomLayerRear, CHAR_REAR = Room::kiRoomLayerCharRear,
				  CHAR_FORE = Room::kiRoomLayerCharFore, FORE = Room::kiRoomLayerFore;

	// clang-format off
	static constexpr FunctionalObjectKind kaKinds[] = {
		{M::kiFunctionalObjectDVD,            House::m_iLivingRoomID,  1280,  595, CHAR_FORE, InBox,    Make<DVDPlayer, &M::m_pDVDPlayer>},
		{M::kiFunctionalObjectFridge,         House::m_iKitchenID,      700,  150, REAR,      InBox,    Make<KitchenFridge, &M::m_pKitchenFridge>},
		{M::kiFunctionalObjectTable,          House::m_iKitchenID,      600,  435, CHAR_FORE, InBox,    Make<KitchenTable, &M::m_pKitchenTable>},
		{M::kiFunctionalObjectToilet,         House::m_iBathroomID,     590,  123, CHAR_REAR, InBox,    Make<Toilet, &M::m_pToilet>},
		{M::kiFunctionalObjectWashingMachine, House::m_iUtilityRoomID,  350,  180, REAR,      InBox,    Make<WashingMachine, &M::m_pWashingMachine>},
		{M::kiFunctionalObjectWashingBasket,  House::m_iUtilityRoomID,  540,  245, REAR,      InBox,    Make<WashingBasket, &M::m_pWashingBasket>},

		{NumberOf("Oven"),                    House::m_iKitchenID,       500,  150, REAR,      InBox,    Make<Oven>},
		{NumberOf("Press"),                   House::m_iPressingRoomID,  700,  400, FORE,      WithRoom, Make<Press>},
		{NumberOf("Workshop"),                House::m_iPressingRoomID, 1450,   50, REAR,      WithRoom, Make<Workshop>},
		{NumberOf("WorkshopTree"),            House::m_iPressingRoomID, 1100,  440, REAR,      WithRoom, Make<WorkshopTree>},
		{NumberOf("BeeHive"),                 House::m_iBeeRoomID,       200,  300, CHAR_FORE, WithRoom, Make<BeeHive, &M::m_pBeeHive>},
		{NumberOf("Yarn and Cloth"),          House::m_iSewingRoomID,    200,  400, FORE,      WithRoom, Make<YarningMachine>},
		{NumberOf("Sewing Machine"),          House::m_iSewingRoomID,    600,  400, FORE,      WithRoom, Make<SewingMachine>},
		{NumberOf("Alpaca"),                  House::m_iFarmRoomID,      200,  450, CHAR_FORE, WithRoom, Make<FarmAnimal>},
		{NumberOf("Sheep"),                   House::m_iFarmRoomID,      500,  450, CHAR_FORE, WithRoom, Make<FarmAnimal>},
		{NumberOf("Goat"),                    House::m_iFarmRoomID,      800,  450, CHAR_FORE, WithRoom, Make<FarmAnimal>},
		{NumberOf("Rabbit"),                  House::m_iFarmRoomID,     1100,  450, CHAR_FORE, WithRoom, Make<FarmAnimal>},

		{M::kiFunctionalObjectXPCollector,    House::m_iEntranceHallRoomID, 820, 325, CHAR_REAR, WithRoom, Make<XPCollector>},
		{M::kiFunctionalObjectRentCollector,  House::m_iEntranceHallRoomID, 700, 255, CHAR_REAR, WithRoom, Make<RentCollector>},

		{M::kiFunctionalObjectPetBath,        House::m_iPetRoomID,      300,  300, REAR,      WithRoom, Make<PetBath, &M::m_pPetBath>},
		{M::kiFunctionalObjectFoodBowl,       House::m_iPetRoomID,      600,  470, CHAR_FORE, WithRoom, Make<FoodBowl, &M::m_pFoodBowl>},
		{M::kiFunctionalObjectTelescope,      House::m_iAtticID,        400, -130, REAR,      WithRoom, Make<Telescope, &M::m_pTelescope>},
		{M::kiFunctionalObjectPoolTap,        House::m_iPoolRoomID,     580,  200, REAR,      WithRoom, Make<PoolTap, &M::m_pPoolTap>},
		{M::kiFunctionalObjectRecordPlayer,   House::m_iBallRoomID,     600,  180, REAR,      WithRoom, Make<RecordPlayer, &M::m_RecordPlayer>},
		{M::kiFunctionalObjectProjector,      House::m_iCinemaRoomID,   444,  117, REAR,      WithRoom, Make<Projector, &M::m_pProjector>},
		{M::kiFunctionalObjectGymPlayer,      House::m_iGymRoomID,      574,  230, REAR,      WithRoom, Make<GymPlayer, &M::m_pGymPlayer>},

		{M::kiFunctionalObjectMound,          House::m_iOrchardID,     1600,  470, FORE,      WithRoom, Make<Mound, &M::m_pMound>},
		{M::kiFunctionalObjectTNT,            House::m_iCavesRoomID,      0,    0, REAR,      WithRoom, Make<TNT, &M::m_pTNT>},
	};
	// clang-format on

	static_assert(HaveNumbersOfTheirOwn(kaKinds),
				  "two working objects are saved under one number: give the new one the next that is free");
	static_assert(
		HaveEveryProducer(kaKinds),
		"a producer of kaGoodsKinds has no row in kaKinds: say where it stands and what its class is");
	static_assert(
		HaveGoodsForProducers(kaKinds),
		"kaGoodsKinds must have every producer, and nothing else: say there what the new one makes, and "
		"give it a number that is free");
	// The table is static, so the span stays good after the return.
	return kaKinds;
}
