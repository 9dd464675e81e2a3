#pragma once

#include <vector>

#include "world/character/CharacterConstants.h"

struct Appearance;

// What one of the staff wears, whatever their Appearance says.
struct Uniform
{
	std::string sFolder{};
	std::vector<std::string> aFiles{};
	int iHairStyle = 0;
};

// For each bone the picture that is worn on it, or "".
struct Outfit
{
	// The ordinary clothes, whether or not there is a full costume over them.
	static Outfit Everyday(const Appearance& looks, int iGender);
	// Where the catalogue has no such costume, the everyday clothes stay on.
	void PutOnCostume(int iNumber, int iGender);
	void PutOnUniform(const Uniform& uniform, int iGender);
	// A hat hides the hairstyle. So that nobody looks bald, a few locks of its colour show.
	void TuckHairAway(int iGender);

	bool HasSkirt() const { return aPaths[CharacterConstants::kiBoneWaist].ends_with("/SKIRT.png"); }

	std::array<std::string, CharacterConstants::kiNumBones> aPaths;

private:
	void PutOn(const std::string& sFolder, const std::vector<std::string>* pFiles);
	void ChangeInto(const std::string& sFolder, const std::vector<std::string>& aFiles);
};
