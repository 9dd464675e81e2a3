/*
 * Builds the set of pictures that a person wears, one path for each bone. Everyday makes the base
 * from an Appearance; a costume or a uniform is then put on over it through ChangeInto, which
 * clears the old garments before PutOn adds the new. TuckHairAway rewrites the hair path that is
 * there at the time, so it has to come after PutOnUniform, which sets the hair anew.
 */
#include "world/clothing/Outfit.h"

#include "world/character/Appearance.h"
#include "world/clothing/CostumeManager.h"
#include "world/family/Person.h"

namespace {
using Bones = CharacterConstants;

// The files that an outfit's folder may hold. Of two for the same bone the later wins.
constexpr struct Garment
{
	// Compared with the whole file name, so "LEFT_ARM.png" would not count as "ARM.png".
	const char* sFile;
	int iBone, iOtherBone;
} kaGarments[] = {
	{"BODY.png", Bones::kiBoneBody, Bones::kiBoneBody},
	{"ARM.png", Bones::kiBoneLeftArm, Bones::kiBoneRightArm},
	{"SHOULDER.png", Bones::kiBoneLeftShoulder, Bones::kiBoneRightShoulder},
	{"LEG.png", Bones::kiBoneLeftLeg, Bones::kiBoneRightLeg},
	{"THIGH.png", Bones::kiBoneLeftThigh, Bones::kiBoneRightThigh},
	{"ROOT.png", Bones::kiBoneWaist, Bones::kiBoneWaist},
	{"SKIRT.png", Bones::kiBoneWaist, Bones::kiBoneWaist},
	{"SHOE.png", Bones::kiBoneLeftFoot, Bones::kiBoneRightFoot},
	{"MASK.png", Bones::kiBoneHeadWear, Bones::kiBoneHeadWear},
	{"HAT.png", Bones::kiBoneHeadWear, Bones::kiBoneHeadWear},
};
} // namespace

Outfit Outfit::Everyday(const Appearance& looks, int iGender)
{
	const CostumeManager& clothes = *CostumeManager::Instance();
	Outfit outfit;
	outfit.PutOn(clothes.GetBodyAsset(looks.iUpperBody, iGender),
				 clothes.GetBodyFileList(looks.iUpperBody, iGender));
	outfit.PutOn(clothes.GetLowerBodyAsset(looks.iLowerBody, iGender),
				 clothes.GetLowerBodyFileList(looks.iLowerBody, iGender));
	auto& aPaths = outfit.aPaths;
	// Shoes and hat are set after the folders, so they replace any SHOE.png or HAT.png found
	// there.
	aPaths[Bones::kiBoneLeftFoot] = aPaths[Bones::kiBoneRightFoot] =
		clothes.GetShoesAsset(looks.iShoes, iGender);
	aPaths[Bones::kiBoneHair] = clothes.GetHairAsset(looks.iHairStyle, iGender);
	if (!looks.bChild && !looks.bToddler)
		aPaths[Bones::kiBoneFacialHair] = clothes.GetFacialHairAsset(looks.iFacialHairStyle, iGender);
	aPaths[Bones::kiBoneEyewear] = clothes.GetGlassesAsset(looks.iGlasses, iGender);
	aPaths[Bones::kiBoneHeadWear] = clothes.GetHeadWearAsset(looks.iHeadWear, iGender);
	return outfit;
}

void Outfit::PutOnCostume(int iNumber, int iGender)
{
	const CostumeManager& clothes = *CostumeManager::Instance();
	// Asked for before anything comes off: a null list must leave the outfit whole.
	const auto* pFiles = clothes.GetCostumeFileList(iNumber - 1, iGender);
	if (!pFiles)
		return;
	ChangeInto(clothes.GetCostumeAsset(iNumber - 1, iGender), *pFiles);
	// A mask covers the beard. If the costume has a HAT.png too, that wins the bone, and the beard
	// stays.
	if (aPaths[Bones::kiBoneHeadWear].ends_with("/MASK.png"))
		aPaths[Bones::kiBoneFacialHair].clear();
}

void Outfit::PutOnUniform(const Uniform& uniform, int iGender)
{
	ChangeInto(uniform.sFolder, uniform.aFiles);
	// Hair is not among kaGarments, so ChangeInto keeps the everyday hair until this line replaces
	// it.
	aPaths[Bones::kiBoneHair] = CostumeManager::Instance()->GetStaffHairAsset(uniform.iHairStyle, iGender);
}

// A hair picture's name ends in its colour.
void Outfit::TuckHairAway(int iGender)
{
	std::string& sHair = aPaths[Bones::kiBoneHair];
	// From "HAIR_3_RED.png" the last underscore leaves "_RED.png", which gives a woman
	// "clothing/special/TUCKED_FEMALE_RED.png". An empty path has no underscore and stays empty.
	if (const size_t iColour = sHair.rfind('_'); iColour != std::string::npos)
		sHair = std::string("clothing/special/TUCKED_") +
				(iGender == Person::kiGenderMale ? "MALE" : "FEMALE") + sHair.substr(iColour);
}

// Everything comes off but the top, which stays where the new outfit has none.
void Outfit::ChangeInto(const std::string& sFolder, const std::vector<std::string>& aFiles)
{
	// Hair, beard and glasses have no row in the table and are kept as well.
	for (const Garment& garment : kaGarments)
		if (garment.iBone != Bones::kiBoneBody)
			aPaths[garment.iBone] = aPaths[garment.iOtherBone] = "";
	PutOn(sFolder, &aFiles);
}

void Outfit::PutOn(const std::string& sFolder, const std::vector<std::string>* pFiles)
{
	// The table sets the order, not the list: SKIRT.png beats ROOT.png however the folder lists
	// them.
	for (const Garment& garment : kaGarments)
		if (pFiles && std::ranges::count(*pFiles, garment.sFile))
			aPaths[garment.iBone] = aPaths[garment.iOtherBone] = sFolder + "/" + garment.sFile;
}
