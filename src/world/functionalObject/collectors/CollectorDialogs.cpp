/*
 * Words the offer to collect and carries it out, alike for experience and rent. The two dialogs at
 * the end differ just in the Trade they pass: its texts, the functions that count and take the
 * yield, and the field of Reward that is paid.
 */
#include "world/functionalObject/collectors/CollectorDialogs.h"

#include "world/functionalObject/collectors/HallCollector.h"

CollectorDialog::CollectorDialog(HallCollector* pCollector, const Trade& trade)
	: m_pCollector(pCollector), m_Trade(trade)
{
	Open(trade.pTitle);
}

ServiceDialog::Offer CollectorDialog::GetOffer() const
{
	// The collector is held weakly, so it may be gone while the dialog is still there.
	if (!m_pCollector)
		return {};
	const std::string sTime =
		TimeLine(std::string("The ") + m_Trade.pCollector + " will expire in ", m_pCollector->GetTimeLeft());
	const std::string sWhat = m_Trade.pWhat;
	const HouseYield::Yield yield = m_Trade.count();
	// With nothing to collect, the offer is left without its question.
	if (yield.iAmount <= 0)
		return {sTime, "There is no " + sWhat + " to collect in the house."};
	return {sTime,
			"By collecting you will recieve " + std::to_string(yield.iAmount) + " " + m_Trade.pUnit +
				", from " + std::to_string(yield.iSources) + " " + m_Trade.pSources,
			"Do you wish to collect all of the " + sWhat + " in the house?"};
}

void CollectorDialog::Confirm()
{
	if (!m_pCollector)
		return;
	Reward sum;
	// Counted afresh, as the yield may have changed since the offer was worded. The count has to
	// come before the taking, which clears what is counted. The member pointer picks the field,
	// and the other stays at its default.
	sum.*m_Trade.pPaidAs = m_Trade.count().iAmount;
	m_Trade.take();
	m_pCollector->StartCollection(sum);
}

XPCollectorDialog::XPCollectorDialog(HallCollector* pCollector)
	: CollectorDialog(pCollector, {.pTitle = "Experience Collection",
								   .pCollector = "Experience Collector",
								   .pWhat = "experience",
								   .pUnit = "experience",
								   .pSources = "premium items",
								   .count = HouseYield::Experience,
								   .take = HouseYield::TakeExperience,
								   .pPaidAs = &Reward::iXP})
{}

RentCollectorDialog::RentCollectorDialog(HallCollector* pCollector)
	: CollectorDialog(pCollector, {.pTitle = "Rent Collection",
								   .pCollector = "Rent Collector",
								   .pWhat = "rent",
								   .pUnit = "coins",
								   .pSources = "guests",
								   .count = HouseYield::Rent,
								   .take = HouseYield::TakeRent,
								   .pPaidAs = &Reward::iCoins})
{}
