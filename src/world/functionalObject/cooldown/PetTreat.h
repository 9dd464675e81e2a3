#pragma once

#include "world/functionalObject/cooldown/CooldownObject.h"

class Pet;

// The bowl and the bath of the pet room: the player chooses a pet, which comes for it. Only then does the
// rest begin.
class PetTreat : public CooldownObject
{
public:
	// By its place in the list of pets.
	void PetChosen(int iIndex);

protected:
	using CooldownObject::CooldownObject;
	virtual void Treat(Pet& pet) = 0;

private:
	void Use() override;
};
