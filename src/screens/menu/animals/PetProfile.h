#pragma once

#include "screens/menu/animals/AnimalCard.h"

class Pet;

// The card of a pet, from which the player renames it, gives it an owner or goes to see it.
class PetProfile : public AnimalCard
{
public:
	static constexpr const char* ksName = "Pet Profile Menu";
	PetProfile() : AnimalCard(ksName, 3) {}

	void Create() override;
	// Once it is open, by the pet's place among all pets.
	void SetPet(int iIndex);

private:
	Pet* GetPet() const;
	void Rename(const std::string& sName) override;
	void ChangeOwnerClick();
	void OwnerPickedCallback(int iPerson);
	void GoToLocationClick();

	int m_iCurrentPetIndex = -1;
};
