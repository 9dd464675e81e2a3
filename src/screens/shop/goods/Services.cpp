// Who and what is hired: cleaners, house sitters, garden hands, collectors and mining machines.

#include "data/player/PlayerStats.h"
#include "data/player/inventory/Inventory.h"
#include "data/tables/GameStats.h"
#include "engine/utility/TimeFormatter.h"
#include "game/play/InPlay.h"
#include "screens/ghost/Ghost.h"
#include "screens/shop/goods/Goods.h"
#include "world/functionalObject/FunctionalObjectManager.h"
#include "world/functionalObject/collectors/RentCollector.h"
#include "world/functionalObject/collectors/XPCollector.h"
#include "world/house/House.h"
#include "world/house/special/grounds/CavesRoom.h"
#include "world/house/special/grounds/Orchard.h"
#include "world/house/special/indoors/Hall.h"
#include "world/object/mining/MiningMachine.h"
#include "world/services/HouseCleaner.h"

namespace goods {
namespace {
// One row of a table of services.
struct Service
{
	ServiceStats stats;
	// Position in the table, counted from 0. Pictures, reasons and deliveries are worked out from
	// it, so reordering a table changes what its rows hand over.
	int iRow;
	bool bPermanent;

	// The table counts in minutes: a duration of 90 gives 5400 seconds, and TimeText passes on
	// 5,400,000 milliseconds. A permanent service gives 0, so look at bPermanent before taking 0
	// for a length.
	double Seconds() const { return bPermanent ? 0 : stats.duration() * 60.0; }
	std::string TimeText() const { return TimeFormatter::FormatTimeLeftWithDates(0, Seconds() * 1000); }
	std::string NameAndTime() const { return bPermanent ? "Permanent" : stats.name() + " for " + TimeText(); }
};

// What the rows of one table have in common.
struct ServiceKind
{
	// A reference, so the table must outlive this description; the rows copy what they need.
	const std::vector<ServiceStats>& aTable;
	// Compared with the raw duration in RowsOf: where this is 2, a row of duration 2 is permanent
	// and not two minutes long.
	int iPermanent = 0; // the duration that stands for "for ever"
	std::string sArticle = "a";
	std::function<std::string(const Service&)> picture = [](const Service& service) {
		return "hud/shop/" + service.stats.thumbPath() + ".png";
	};
	// These two and deliver start empty and must be set, because calling an empty std::function
	// throws. The reason is already called while the row is built. onBought may stay empty.
	std::function<std::string(const Service&)> refusal{}, reason{};
	std::function<bool(const Service&)> deliver{};
	std::function<void()> onBought{};
};

// std::bind copies the function and the service, so the row stays usable after kind and the loop
// in RowsOf are gone. The refusal is worked out at each call, while picture, reason and texts are
// fixed here.
ShopRow ServiceRow(const ServiceKind& kind, const Service& service)
{
	const ServiceStats& stats = service.stats;
	std::string sTime = service.bPermanent ? "Permanent" : service.TimeText();
	if (sTime.ends_with(' '))
		sTime.pop_back();
	return {
		.sName = stats.name(),
		.sPicture = kind.picture(service),
		.sTimeActive = sTime,
		.sDescription = stats.description(),
		.iUnlockLevel = stats.unlockLevel(),
		.refusal = std::bind(kind.refusal, service),
		.purchase =
			Purchase{.sQuestion = "Are you sure you wish to buy " + kind.sArticle + " " + stats.name() + "?",
					 .price = ShopPrice::OfRow(stats.cost(), stats.costPremium()),
					 .sReason = kind.reason(service),
					 .deliver = std::bind(kind.deliver, service),
					 .onEnded =
						 [onBought = kind.onBought](bool bBought) {
							 if (bBought && onBought)
								 onBought();
						 }},
	};
}

Rows RowsOf(const ServiceKind& kind)
{
	Rows aRows;
	// The size is read before the new row goes in, so the first service gets 0 and the second 1.
	for (const ServiceStats& stats : kind.aTable)
		aRows.push_back(ServiceRow(kind, {stats, int(aRows.size()), stats.duration() == kind.iPermanent}));
	return aRows;
}

Rows Joined(Rows aFirst, const Rows& aSecond)
{
	aFirst.insert(aFirst.end(), aSecond.begin(), aSecond.end());
	return aFirst;
}

// Row 0 between "hud/cleaner/REMOTE_VAC_" and "_A.png" gives "hud/cleaner/REMOTE_VAC_0_A.png".
// Both strings are captured by value, as the function is called after this one has returned.
auto NumberedPicture(std::string sBefore, std::string sAfter)
{
	return [=](const Service& service) { return sBefore + std::to_string(service.iRow) + sAfter; };
}

// Counting from 1, the third XP collector reads "Purchase XP Collector: Version 3"; counting from
// 0, the third sitter reads "Version 2".
auto VersionReason(std::string sWhat, int iFirstVersion)
{
	return [=](const Service& service) {
		return "Purchase " + sWhat + ": Version " + std::to_string(iFirstVersion + service.iRow);
	};
}

std::string StillActive(const std::string& sWhat)
{
	return "You already have " + sWhat + " active, please wait until it expires before buying a new one.";
}

bool HasSitter() { return Inventory::Instance()->GetNumItem(InventoryItem::kiHouseSitterService) > 0; }

// The sitter does the work of the cleaner and of both collectors.
std::string SitterRefusal()
{
	return HasSitter()
			   ? "You already have a house sitter service active, please wait until it expires before "
				 "buying this."
			   : "";
}

Hall* HallOfHouse() { return TheHouse().GetEntranceHall(); }
CavesRoom* CavesOfHouse() { return TheHouse().GetCavesRoom(); }

// ---- Cleaners and staff

std::string CleanerRefusal(const Service&)
{
	return HouseCleaner::SecondsHired() > 0 ? StillActive("a cleaning service") : SitterRefusal();
}

bool HireCleaner(const Service& service)
{
	PlayerStats::Instance()->HireCleaner(service.iRow);
	HallOfHouse()->PlaceHouseCleaner();
	return true;
}

bool HireSitter(const Service& service)
{
	FunctionalObjectManager::Instance()->AddSitterService(service.iRow);
	return true;
}

// ---- Collectors

struct CollectorWords
{
	std::string sPicture, sInRefusal, sInReason;
};

template <class Collector>
Rows CollectorRows(const std::vector<ServiceStats>& aTable, int iType, const CollectorWords& words)
{
	// Gives null when nothing is registered under iType or it is of another class. It is looked up
	// at each call, so no row keeps a pointer to a collector.
	auto collector = [iType] {
		return dynamic_cast<Collector*>(FunctionalObjectManager::Instance()->GetFunctionalObject(iType));
	};
	return RowsOf({
		.aTable = aTable,
		.iPermanent = 2,
		.picture = NumberedPicture(words.sPicture, ".png"),
		.refusal =
			[=](const Service&) {
				// With a sitter, bWorks is false even if the collector is active, and the sitter's
				// refusal is given. Without one, an idle or absent collector gives an empty text,
				// which is no refusal.
				const bool bWorks = !HasSitter() && collector() && collector()->IsActive();
				return bWorks ? StillActive(words.sInRefusal) : SitterRefusal();
			},
		.reason = VersionReason(words.sInReason, 1),
		.deliver =
			[=](const Service& service) {
				// Activate gets the row counted from 1, so row 0 passes 1. Without a collector
				// nothing happens and the delivery reports false.
				if (collector())
					collector()->Activate(service.iRow + 1);
				return collector() != nullptr;
			},
	});
}

// ---- Mining machines

std::string MachineRefusal(const Service&)
{
	MiningMachine* pMachine = CavesOfHouse()->GetMiningMachine();
	return pMachine && !pMachine->HasExpired() ? StillActive("a mining machine") : "";
}

bool HireMachine(const Service& service)
{
	Inventory* pItems = Inventory::Instance();
	pItems->SetNumItems(InventoryItem::kiMiningServiceTS, PlayerStats::Instance()->GetEstimatedServerTime());
	// Stored from 1, so that the first row can be told from an item count of 0.
	pItems->SetNumItems(InventoryItem::kiMiningService, service.iRow + 1);
	// A permanent machine is added with 0 seconds, so it has to be made infinite afterwards, once
	// GetMiningMachine can find it.
	CavesOfHouse()->AddMiningMachine(service.Seconds());
	if (MiningMachine* pMachine = CavesOfHouse()->GetMiningMachine(); pMachine && service.bPermanent)
		pMachine->EnableInfiniteDuration();
	return true;
}
} // namespace

Rows CleanersAndStaff()
{
	Rows aCleaners = RowsOf({
		.aTable = GameStats::Instance()->m_CleaningServiceStats,
		.iPermanent = 2,
		.picture = NumberedPicture("hud/cleaner/REMOTE_VAC_", "_A.png"),
		.refusal = CleanerRefusal,
		.reason =
			[](const Service& service) { return "Purchase Cleaning Service: " + service.NameAndTime(); },
		.deliver = HireCleaner,
		.onBought =
			[] {
				Ghost::Instance()->ShowMessage(Ghost::kiMessageHouseCleanerBought,
											   {.bRememberNow = true, .bShowOverMenus = true});
			},
	});
	// iPermanent stays 0 here. A cleaner or collector at work does not keep a sitter from being
	// hired, though a sitter keeps them from being hired.
	Rows aSitters = RowsOf({
		.aTable = GameStats::Instance()->m_HouseSitterServiceStats,
		.sArticle = "the",
		.refusal = [](const Service&) { return HasSitter() ? StillActive("a cleaning service") : ""; },
		.reason = VersionReason("Sitter Service", 0),
		.deliver = HireSitter,
	});
	return Joined(std::move(aCleaners), aSitters);
}

Rows GardenStore()
{
	Rows aHands = RowsOf({
		.aTable = GameStats::Instance()->m_GardenStats,
		.sArticle = "the",
		.refusal =
			[](const Service& service) {
				// The garden items must be numbered in table order: row 2 is the item two above
				// kiGardenServiceFruitGrower.
				int32_t iItem = InventoryItem::kiGardenServiceFruitGrower + service.iRow;
				return Inventory::Instance()->HasItem(iItem) ? "You already have this service." : "";
			},
		.reason = VersionReason("Garden Service", 0),
		.deliver =
			[](const Service& service) {
				return FunctionalObjectManager::Instance()->AddGardenService(service.iRow), true;
			},
	});
	// The table begins with the two for the orchard, which comes later in the game than the vegetable patch.
	auto orchardEnd = aHands.begin() + std::min<size_t>(2, aHands.size());
	// Has to come before the rotation, after which orchardEnd no longer marks the end of the
	// orchard's rows.
	if (!TheHouse().GetOrchard()->IsUnlocked())
		std::for_each(aHands.begin(), orchardEnd, [](ShopRow& row) { row.sLock = "Unlock Orchard"; });
	// Rows 0 1 2 3 become 2 3 0 1. Each row carries its own Service, so iRow and the delivery do
	// not change with its place. A table of two rows or fewer stays as it is.
	std::rotate(aHands.begin(), orchardEnd, aHands.end());
	return Joined(SprayAndFertilizer(), aHands);
}

Rows XPCollectors()
{
	return CollectorRows<XPCollector>(GameStats::Instance()->m_XPCollectorStats,
									  FunctionalObjectManager::kiFunctionalObjectXPCollector,
									  {.sPicture = "hud/xpCollector/XP_COL_",
									   .sInRefusal = "an experience collection service",
									   .sInReason = "XP Collector"});
}

Rows RentCollectors()
{
	return CollectorRows<RentCollector>(GameStats::Instance()->m_RentCollectorStats,
										FunctionalObjectManager::kiFunctionalObjectRentCollector,
										{.sPicture = "hud/rentCollector/RENT_COL_",
										 .sInRefusal = "a rent collection service",
										 .sInReason = "Rent Collector"});
}

Rows MiningMachines()
{
	return RowsOf({
		.aTable = GameStats::Instance()->m_CaveServiceStats,
		.refusal = MachineRefusal,
		.reason = [](const Service& service) { return "Purchase Mining Service: " + service.NameAndTime(); },
		.deliver = HireMachine,
		.onBought =
			[] {
				Ghost::Instance()->ShowText("Your mining machine has been placed at the exit to the cave.");
			},
	});
}
} // namespace goods
