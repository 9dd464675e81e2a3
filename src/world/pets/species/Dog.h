#pragma once

#include "world/pets/Pet.h"

// The dogs, and all that walk like them: panda, lamb, wombat, and the garden's goats and pigs.
class Dog : public Pet
{
public:
	explicit Dog(int iType);
	static const PetSpecies& Species();
	static const PetSpecies& GardenSpecies();
};
