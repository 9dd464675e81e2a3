#pragma once

#include "world/functionalObject/cooldown/PetTreat.h"

// The tub in which a pet is washed.
class PetBath : public PetTreat
{
public:
	PetBath(int x, int y, int iType);

	void SetupAnimation() override;
	void Update(double fSeconds) override;

	// For the pet.
	Vec2F GetBathingPosition() const { return m_vPosition; }
	void StartBathing();
	void FinishedBathing();

private:
	void Treat(Pet& pet) override;
};
