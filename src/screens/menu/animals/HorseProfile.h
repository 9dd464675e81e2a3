#pragma once

#include "screens/menu/animals/AnimalCard.h"

class ConsumableSettings;
class StableSlot;

// The card of a horse, from which the player feeds and renames it.
class HorseProfile : public AnimalCard
{
public:
	static constexpr const char* ksName = "Horse Profile Menu";
	HorseProfile();

	void Create() override;
	// Once it is open. The stall has to hold a horse.
	void SetHorse(StableSlot& stall);

protected:
	~HorseProfile() override;

private:
	void Rename(const std::string& sName) override;
	void NameLostFocus() override {}
	void FeedClick();
	void ChooseFood();
	void FeedMenuComplete(const ConsumableSettings& food);

	Weak<StableSlot> m_Slot;
};
