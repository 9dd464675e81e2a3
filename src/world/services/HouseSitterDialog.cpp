/*
 * Offers the sitter's errand with what it would bring: rent, experience and the reward for
 * cleaning. The figures are worked out afresh for each offer and are not handed on; Confirm just
 * sends the sitter off through the entrance hall. The time line comes from the inventory, which
 * tells the kind of hire, and from the moment the hire began.
 */
#include "world/services/HouseSitterDialog.h"

#include "data/player/PlayerStats.h"
#include "data/player/inventory/Inventory.h"
#include "data/tables/GameStats.h"
#include "game/play/InPlay.h"
#include "world/character/Character.h"
#include "world/functionalObject/staff/ServiceStaff.h"
#include "world/house/House.h"
#include "world/house/special/indoors/Hall.h"
#include "world/services/HouseYield.h"
#include "world/services/SitterErrand.h"

HouseSitterDialog::HouseSitterDialog(Character* pSitter) : m_pSitter(pSitter)
{
	Open("HouseSitter Service", 220);
}

// None for a butler, who stays.
std::optional<double> HouseSitterDialog::SecondsLeft()
{
	const std::vector<ServiceStats>& aKinds = GameStats::Instance()->m_HouseSitterServiceStats;
	// The count is the row plus one, so 0 means no sitter. Taking off a 64-bit one keeps even the
	// lowest 32-bit count from overflowing.
	const int64_t iRow = Inventory::Instance()->GetNumItem(InventoryItem::kiHouseSitterService) - 1LL;
	if (iRow < 0 || iRow >= std::ssize(aKinds))
		return 0;
	if (aKinds[iRow].duration() == 0)
		return std::nullopt;
	// Minutes become seconds: a hire of 1440 minutes begun at 1,000,000 has 36,400 seconds left at
	// 1,050,000. The result isn't clamped and drops below zero once the hire is over.
	return aKinds[iRow].duration() * 60.0 + ServiceStaff::GetSitterStart() -
		   PlayerStats::Instance()->GetEstimatedServerTime();
}

ServiceDialog::Offer HouseSitterDialog::GetOffer() const
{
	using std::to_string;
	const std::string sTime = TimeLine("This service will end in ", SecondsLeft());
	const HouseYield::Yield rent = HouseYield::Rent(), xp = HouseYield::Experience();
	const Reward dirt = SitterErrand::ForCleaning();
	// The offer carries a question only if at least one of the three has something to give.
	if (rent.iAmount <= 0 && xp.iAmount <= 0 && dirt.iXP <= 0)
		return {sTime, "There is nothing to collect in the house."};

	const std::string sRent = rent.iAmount > 0 ? to_string(rent.iAmount) + " coins to collect from " +
													 to_string(rent.iSources) + " guests."
											   : "There is currently no rent to collect from your guests.";
	const std::string sXP = xp.iAmount > 0
								? to_string(xp.iAmount) + " experience to collect from " +
									  to_string(xp.iSources) + " premium items."
								: "There is currently no experience to collect from your premium items.";
	const std::string sDirt = dirt.iXP > 0
								  ? to_string(dirt.iXP) + " experience and " + to_string(dirt.iCoins) +
										" coins to collect from cleaning the house."
								  : "The house is currently clean";
	return {sTime, sRent + "\n\n" + sXP + "\n\n" + sDirt, "Do you wish me to perform the tasks?"};
}

void HouseSitterDialog::Confirm()
{
	// SendSitter gets a reference, so the weak pointer has to be tested first.
	if (m_pSitter)
		TheHouse().GetEntranceHall()->SendSitter(*m_pSitter);
}
