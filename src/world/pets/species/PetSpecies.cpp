/*
 * Gathers the four species in one list and finds one by its exact name, giving null when none
 * matches.
 */
#include "world/pets/species/PetSpecies.h"

#include "world/pets/species/Bulldog.h"
#include "world/pets/species/Cat.h"
#include "world/pets/species/Dog.h"

const std::vector<const PetSpecies*>& PetSpecies::All()
{
	static const std::vector<const PetSpecies*> aAll{&Dog::Species(), &Dog::GardenSpecies(), &Cat::Species(),
													 &Bulldog::Species()};
	return aAll;
}

const PetSpecies* PetSpecies::Find(const std::string& sName)
{
	const auto found = std::ranges::find(All(), sName, &PetSpecies::sName);
	return found != All().end() ? *found : nullptr;
}
