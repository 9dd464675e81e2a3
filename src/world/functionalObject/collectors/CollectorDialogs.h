/*
 * Declares one dialog for collecting from the house and its two variants, which supply nothing but
 * a Trade.
 */
#pragma once

#include "world/services/HouseYield.h"
#include "world/services/RewardStream.h"
#include "world/services/ServiceDialog.h"

class HallCollector;

// A collector offers to gather what waits in the house.
class CollectorDialog : public ServiceDialog
{
protected:
	struct Trade
	{
		// Plain pointers, copied with the Trade, so the texts must outlive the dialog; string
		// literals do.
		const char *pTitle, *pCollector, *pWhat, *pUnit, *pSources;
		// This and take must concern the same yield, or the player is paid for something else than
		// is cleared.
		HouseYield::Yield (*count)();
		void (*take)();
		int32_t Reward::*pPaidAs;
	};
	CollectorDialog(HallCollector* pCollector, const Trade& trade);

private:
	Offer GetOffer() const final;
	void Confirm() final;

	Weak<HallCollector> m_pCollector;
	Trade m_Trade;
};

class XPCollectorDialog : public CollectorDialog
{
public:
	explicit XPCollectorDialog(HallCollector* pCollector);
};

class RentCollectorDialog : public CollectorDialog
{
public:
	explicit RentCollectorDialog(HallCollector* pCollector);
};
