#pragma once

class Xml;

struct PetKind
{
	std::string sName;		 // of a pet that was given none
	std::string sSpecies;	 // how it moves and behaves (world/pets/species/)
	std::string sFolder;	 // of its pictures: "pet/dog_brown/"
	std::string sFaceFolder; // of those of the face that it wears: "pet/dog/FACE_ANIMS/"
};

// Every kind of pet, sold or not, by its type. That is its place in the table, and saved.
class PetKinds : public Single<PetKinds>
{
public:
	void Load(const Xml& table);
	const std::vector<PetKind>& All() const { return m_aKinds; }
	// None for a number that is no type.
	const PetKind* Find(int iType) const;

private:
	std::vector<PetKind> m_aKinds;
};
