#pragma once

#include "world/pets/Pet.h"

// Sits, washes, naps, and struts over to whom it belongs. A new one is dormant until its room is seen.
class Cat : public Pet
{
public:
	explicit Cat(int iType) : Pet(iType) {}
	static const PetSpecies& Species();
};
