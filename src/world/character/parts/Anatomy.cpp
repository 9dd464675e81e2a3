/*
 * Looks up which pictures a body is made of and how big they usually are. Skin, Eyes, Brows and
 * Mouth give sprite names, while UsualSize and Overhang help to place a picture that differs from
 * the usual size. It is all fixed tables, with no state that changes.
 */
#include "world/character/parts/Anatomy.h"

#include "world/character/Appearance.h"
#include "world/family/Person.h"

namespace {
// One row for each bone, in the order of the bone numbers, as the number is the index. A row
// without a skin makes Skin return an empty name.
const struct BodyPart
{
	Vec2F vUsualSize;
	const char* sSkin = nullptr;
} kaBodyParts[CharacterConstants::kiNumBones] = {
	{{45, 72}, "BODY"},
	{{84, 56}, "HEAD"},
	{{11, 11}}, // left hand
	{{32, 19}}, // left foot
	{{16, 34}, "LEG"},
	{{15, 24}, "THIGH"},
	{{32, 19}}, // right foot
	{{16, 34}, "LEG"},
	{{16, 24}, "THIGH"},
	{{99, 79}},	 // hair
	{{75, -10}}, // glasses
	{{16, 31}, "ARM"},
	{{11, 11}}, // right hand
	{{16, 31}, "ARM"},
	{{16, 23}, "SHOULDER"},
	{{16, 23}, "SHOULDER"},
	{{45, 6}},	  // waist
	{{75, 36}},	  // beard
	{{130, 148}}, // hat
};
const Vec2F kvUsualSkirt(45, 36);
} // namespace

std::string Anatomy::Skin(int iBone, const Appearance& looks)
{
	constexpr const char* kaFolders[] = {"White/", "African/", "Asian/", "Latin/"};
	if (!kaBodyParts[iBone].sSkin)
		return "";
	// An unknown colour falls back to the first folder. Colour 2 with an old head gives
	// "StandardParts/Asian/HEAD_OLD".
	const bool bKnown = looks.iSkinColour >= 0 && looks.iSkinColour < std::ssize(kaFolders);
	return std::string("StandardParts/") + kaFolders[bKnown ? looks.iSkinColour : 0] +
		   kaBodyParts[iBone].sSkin + (iBone == CharacterConstants::kiBoneHead && looks.bOld ? "_OLD" : "");
}

// Sad eyes are shut.
const std::string& Anatomy::Eyes(int iEyes, const Appearance& looks, int iGender)
{
	// Static, since a reference to an entry is returned. The index isn't checked and has to be
	// from 0 to 3.
	static const std::string kaPlain[] = {"face/W_EYES_1", "face/W_EYES_2", "face/W_EYES_2", "face/W_EYES_4"};
	static const std::string kaWithLashes[] = {"face/W_EYES_FEMALE_1", "face/W_EYES_FEMALE_2",
											   "face/W_EYES_FEMALE_2", "face/W_EYES_FEMALE_4"};
	return (iGender == Person::kiGenderMale || looks.bToddler ? kaPlain : kaWithLashes)[iEyes];
}

// Happy and very happy are the same brows.
const std::string& Anatomy::Brows(int iBrows)
{
	static const std::string kaBrows[] = {"face/W_BROW_1", "face/W_BROW_1", "face/W_BROW_2", "face/W_BROW_3",
										  "face/W_BROW_4"};
	return kaBrows[iBrows];
}

const std::string& Anatomy::Mouth(int iMouth)
{
	// Takes 0 to 6, unchecked.
	static const std::string kaMouths[] = {"face/W_MOUTH_1", "face/W_MOUTH_2", "face/W_MOUTH_3",
										   "face/W_MOUTH_4", "face/W_MOUTH_5", "face/W_MOUTH_6",
										   "face/W_MOUTH_7"};
	return kaMouths[iMouth];
}

Vec2F Anatomy::UsualSize(int iBone, bool bSkirt)
{
	return bSkirt && iBone == CharacterConstants::kiBoneWaist ? kvUsualSkirt : kaBodyParts[iBone].vUsualSize;
}

Vec2F Anatomy::Overhang(int iBone, const Vec2F& vSize, bool bSkirt)
{
	// How far a picture sticks out on each side if it is centred on the usual one. A head of 100
	// by 60 gives (8, 2) against 84 by 56; a smaller picture gives negative numbers.
	return vSize.Subtract(UsualSize(iBone, bSkirt)).Scale(0.5);
}

Anatomy::Build Anatomy::BuildOf(const Appearance& looks)
{
	// The child flag wins if both are set.
	return looks.bChild ? kiChild : looks.bToddler ? kiToddler : kiAdult;
}

double Anatomy::Headroom(const Appearance& looks)
{
	// Indexed by Build, so a new build needs its entry here; a missing one would count as 0.
	constexpr double kaHeadroom[kiNumBuilds] = {0, 25, 55};
	return kaHeadroom[BuildOf(looks)];
}
