#pragma once

#include "platform/base/ValueFwd.h"
#include "world/pets/Pet.h"

struct PetStats;

struct NewPetOptions
{
	bool bSave = true;
};

class Person;

// All pets of the house.
// Not built yet: the house has none; their saved records stay as they are.
class PetManager : public Object
{
public:
	void PreloadFromServerData(const Value& pets) {}
	void InitFromServerData(const Value& pets) {}
	void CheckGiftDogIsStillAround() {}
	// -1 for a row that names no kind of pet.
	static int GetPetTypeFromStats(const PetStats& row) { return -1; }
	Pet* CreatePet(int iType, Room* pRoom, const Vec2F& vPosition, const NewPetOptions& options = {})
	{
		return nullptr;
	}
	Pet* GetPet(int iIndex) const { return nullptr; }
	void OnPersonDeleted(Person* pPerson) {}
	void Tick(double fSeconds) {}
	const std::vector<Ref<Pet>>& GetAllPets() const { return m_aPets; }

private:
	std::vector<Ref<Pet>> m_aPets;
};
