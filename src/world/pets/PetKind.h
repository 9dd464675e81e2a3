#pragma once

// One kind of pet: what it is called, how it behaves and where its pictures are.
struct PetKind
{
	enum Species
	{
		Dog, // and whatever else walks like one
		Cat,
		Bulldog,
	};

	const char* sName;
	Species eSpecies;
	const char* sFolder;
	const char* sFaceOf = nullptr; // the folder whose faces it wears; the garden's animals have none

	// None for a number that is no type.
	static const PetKind* Find(int iType);
	bool IsServiceAnimal() const { return !sFaceOf; }
	static constexpr const char* ksFaceFolder = "FACE_ANIMS/"; // in sFaceOf
};
