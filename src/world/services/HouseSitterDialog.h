#pragma once

#include "world/services/ServiceDialog.h"

class Character;

// The house sitter offers to gather the rent and the experience, and to clean, in one errand.
class HouseSitterDialog : public ServiceDialog
{
public:
	explicit HouseSitterDialog(Character* pSitter);

private:
	Offer GetOffer() const override;
	void Confirm() override;
	static std::optional<double> SecondsLeft();

	Weak<Character> m_pSitter;
};
