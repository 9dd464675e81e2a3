#pragma once

#include "platform/base/ValueFwd.h"
#include "world/pets/Pet.h"

struct PetStats;

struct NewPetOptions
{
	int iID = -1; // a pet that comes with one is in the records already
	std::string sName{};
	bool bSave = true;
};

// All pets of the house, and their records. None ever leaves, so others know a pet by its place in the list.
class PetManager : public Object
{
public:
	// -1 for a row that names no kind of pet.
	static int GetPetTypeFromStats(const PetStats& row);
	// None for a type that doesn't exist. Without a room it is put into the hall.
	Pet* CreatePet(int iType, Room* pRoom, const Vec2F& vPosition, const NewPetOptions& options = {});
	void Tick(double fSeconds);

	Pet* GetPet(int iIndex) const;
	const std::vector<Ref<Pet>>& GetAllPets() const { return m_aPets; }
	// Of the first pet, if there is one.
	void RunToPlayer();
	Ref<Pixels> GetPetShot() const;

	void OnPersonDeleted(const Person* pPerson);
	// A house that was given its dog and has no pet gets it back.
	void CheckGiftDogIsStillAround();

	// Without a pet, all of the family's.
	void SavePetDataToServer(const Pet* pPet = nullptr);
	void InitFromServerData(const Value& records);

private:
	void Restore(const Value& record);

	std::vector<Ref<Pet>> m_aPets;
	int m_iNextFreePetID = 1;
};
