#pragma once

#include "world/functionalObject/cooldown/PetTreat.h"

class FallingObjectManager;

// The pets' bowl. Morsels fly while one of them eats.
class FoodBowl : public PetTreat
{
public:
	FoodBowl(int x, int y, int iType);

	void SetupAnimation() override { ShowPicture("petroom", "FOODBOWL_EMPTY"); }
	void Update(double fSeconds) override;
	void ExitAfterFade() override;

	// For the pet.
	Vec2F GetEatingPosition() const { return m_vPosition.Add({120, 30}); }
	void StartEating() { m_IsEating = true; }
	void FinishedEating();

protected:
	~FoodBowl() override;

private:
	void Treat(Pet& pet) override;
	void FlingMorsel();

	Ref<FallingObjectManager> m_pMorsels; // of the room's sheet, so it goes with the room
	double m_fUntilMorsel = 0.1;
	bool m_IsEating = false;
};
