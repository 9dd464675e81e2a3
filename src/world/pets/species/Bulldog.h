#pragma once

#include "world/pets/Pet.h"

// Gives a paw and stays sitting after it. It never sleeps.
class Bulldog : public Pet
{
public:
	static constexpr int kiStateSitIdle = kiDefaultStateCount, kiStateStand = kiDefaultStateCount + 1;
	explicit Bulldog(int iType);
	static const PetSpecies& Species();
};
