#pragma once

#include "world/services/ServiceDialog.h"

class HouseCleaner;

// The robot offers to tidy up the whole house.
class HouseCleanerDialog : public ServiceDialog
{
public:
	explicit HouseCleanerDialog(HouseCleaner* pRobot);

private:
	Offer GetOffer() const override;
	void Confirm() override;

	Weak<HouseCleaner> m_pRobot;
};
