/*
 * Shows the animations of the skeletons in kaLooks, 28 cells to a page. A row of that table names
 * the skeleton, where its pictures come from and the function that dresses it. ShowSkeletons lists
 * all animations, picks those of the page and has MakeFigure load the sheet, call the row's
 * function and wait. The finished figure goes to Gallery::Play, which measures it.
 */
#include "debug/gallery/Gallery.h"
#include "engine/skeletal/SkeletalAnimationManager.h"
#include "engine/sprite/SpriteSheetManager.h"

namespace {
using Figure = Ref<SkeletalSprite>;
// Both are declared ahead because Look has Plain as its default maker, while Plain takes a Look.
struct Look;
Figure Plain(const Look& look);

// Where a skeleton's owner takes the pictures from: a sheet, or without one the files of the folder.
struct Look
{
	// The sheet has no default, and MakeFigure reads its first character, so every row has to give
	// a string here, if only an empty one.
	const char *sSkeleton, *sSheet, *sFolder = "";
	Figure (*pMake)(const Look&) = Plain;
};

Figure Plain(const Look& look)
{
	// The folder is passed twice, as a folder of files and as the path within the sheet, so one
	// field serves both kinds of row.
	return New<SkeletalSprite>(
		look.sSkeleton,
		SkeletalSpriteOptions{.sFolder = look.sFolder, .sSheet = look.sSheet, .sSheetSubPath = look.sFolder});
}

Figure WithFace(const Look& look, const char* sBone, const char* sSubFolder,
				std::initializer_list<const char*> aParts)
{
	// Begins with the plain body and hangs the parts on one bone. A part's name is also the end of
	// its picture's name, so the dog's eyes are "pet/dog/FACE_ANIMS/EYES_OPEN". Each part is added
	// before its picture is set, because the picture is assigned by that part's name.
	Figure figure = Plain(look);
	for (const char* sPart : aParts) {
		figure->AddSubPartToBone(sBone, sPart, true);
		figure->SetSubPartImageFromSpriteSheet(sBone, sPart, std::string(look.sFolder) + sSubFolder + sPart);
	}
	return figure;
}

Figure Dog(const Look& look)
{
	return WithFace(look, "HEAD", "FACE_ANIMS/", {"EYES_OPEN", "BROW_NORMAL", "MOUTH_HAPPY_BIG"});
}
Figure Cat(const Look& look)
{
	return WithFace(look, "HEAD", "FACE_ANIMS/", {"EYES_OPEN", "MOUTH_NORMAL", "WHISKERS_NORMAL"});
}
Figure Bulldog(const Look& look)
{
	return WithFace(look, "HEAD", "FACE_ANIMS/", {"EYES_OPEN", "MOUTH_NORMAL"});
}
Figure Ghost(const Look& look)
{
	return WithFace(look, "TEST_FACE", "", {"FACE_BLANK", "EYE_NORMAL", "MOUTH_SMILE"});
}

// The folder is the breed, which stands in front of each picture's name.
Figure Horse(const Look& look)
{
	// Bones and pictures have different names here, and two bones may share a picture, as HB and
	// HD do. The breed is simply put in front: "MUSTANG_" and "BODY_SAD" give "MUSTANG_BODY_SAD".
	static constexpr std::pair<const char*, const char*> kaParts[] = {
		{"B1", "BODY_NORMAL"}, {"B2", "BODY_SAD"}, {"HB", "HEAD_NORMAL"}, {"HD", "HEAD_NORMAL"},
		{"HS", "HEAD_SAD"},	   {"E1", "HEAD_EAT"}, {"E2", "HEAD_EAT2"}};
	Figure horse = New<SkeletalSprite>(look.sSkeleton);
	for (auto [sBone, sImage] : kaParts)
		horse->SetBoneBitmapFromSpriteSheet(sBone, std::string(look.sFolder) + sImage, look.sSheet);
	return horse;
}

// All but "Male", who has pages of his own.
constexpr Look kaLooks[] = {
	{"Baby", "", "baby/"},
	{"Dog", "pets_combined", "pet/dog/", Dog},
	{"Cat", "pets_combined", "pet/cat/", Cat},
	{"Bulldog", "pets_combined", "pet/bull_dog/", Bulldog},
	{"Rabbit", "farmroom", "RABBIT/"},
	{"Alpaca", "farmroom", "ALPACA/"},
	{"Sheep", "farmroom", "SHEEP/"},
	{"Goat", "farmroom", "GOAT/"},
	{"horse", "stablesroom", "MUSTANG_", Horse},
	{"horse_anda", "stablesroom", "ANDALUSIAN_", Horse},
	{"horse_shet", "stablesroom", "SHETLAND_", Horse},
	{"horse_shire", "stablesroom", "SHIRE_", Horse},
	{"Bird", "exterior", "REDUCED_BIRDS/BLACKBIRD/"},
	{"Bee", "hiveroom"},
	{"Mouse", "", "minigames/Mouse/"},
	{"MouseFront", "", "minigames/Mouse/"},
	{"MouseCage", "", "minigames/Mouse/"},
	{"moth", "", "minigames/moth/"},
	{"roach", "", "minigames/cockroach/"},
	{"roach_splat", "", "minigames/cockroach/"},
	{"Fridge", "kitchen", "FRIDGE/"},
	{"FridgeSpace", "kitchen", "Fridge_Space/"},
	{"Oven", "kitchen", "OVEN/"},
	{"OvenStandard", "kitchen", "OvenStandard/"},
	{"OvenSpace", "kitchen", "OvenSpace/"},
	{"TV_VHS", "livingroom", "TV_VHS/"},
	{"Bath", "bathroom"},
	{"Toilet", "bathroom", "Toilet/"},
	{"ToiletSpace", "bathroom", "Toilet_Space/"},
	{"WashingMachine", "utilityroom", "WashingMachine/"},
	{"WashingMachineSpace", "utilityroom", "WashingMachine_Space/"},
	{"PetBath", "petroom"},
	{"WoodFire", "", "furniture/fireplaces/2000/WOOD_FIRE/"},
	{"CoalFire", "", "furniture/fireplaces/2000/COAL_FIRE/"},
	{"GasFire", "", "furniture/fireplaces/2000/GAS_FIRE/"},
	{"ElectricFire", "", "furniture/fireplaces/2000/ELECTRIC_FIRE/"},
	{"Cardboard_Box", "cardboard_box"},
	{"MysteryBox", "mystery_box"},
	{"upgrade_box", "upgrade_anim"},
	{"door_front", "door_build"},
	{"door_side", "door_build"},
	{"DoorBurst", "door_burst"},
	{"ghost", "ghost", "", Ghost},
	{"intro", "intro"},
	{"new_res", "new_resident"},
	{"interaction", "interactions"},
	{"mound_construct", "orchard"},
	{"cave_door_open", "orchard"},
	{"tnt_explode", "caves"},
	{"mining", "caves", "MINING_MACHINE/"},
};

Figure MakeFigure(const Look& look)
{
	if (*look.sSheet)
		SpriteSheetManager::Instance()->UploadSpriteSheet(look.sSheet);
	// The sheet has to be there before the maker takes pictures from it. The second wait is for
	// what the maker itself has asked for, so that Play doesn't measure a figure without its
	// pictures.
	Gallery::AwaitPictures();
	Figure figure = look.pMake(look);
	Gallery::AwaitPictures();
	return figure;
}
} // namespace

bool Gallery::ShowSkeletons(int iPage)
{
	constexpr int kiColumns = 7, kiRows = 4;
	// One entry for each animation, so a skeleton with three of them takes three cells and may run
	// on to the next page. The pointers stay valid because kaLooks is a constant table.
	std::vector<std::pair<const Look*, std::string>> aAll;
	for (const Look& look : kaLooks)
		for (SkeletalAnimation* pAnimation :
			 SkeletalAnimationManager::Instance()->GetAnimationContainer(look.sSkeleton)->m_aAnimations)
			aAll.emplace_back(&look, pAnimation->m_sName);
	// Rounds up: 56 animations make 2 pages and 57 make 3.
	int iAll = static_cast<int>(aAll.size()), iPages = (iAll - 1) / (kiColumns * kiRows) + 1;
	// Checked before Open, so a page number out of range leaves the present page standing.
	if (iPage < 1 || iPage > iPages)
		return false;

	Gallery& page =
		Open("Figures, " + std::to_string(iPage) + " of " + std::to_string(iPages), kiColumns, kiRows);
	// Page 2 covers entries 28 to 55, and the smaller bound cuts the last page short.
	for (int i = (iPage - 1) * kiColumns * kiRows; i < std::min(iAll, iPage * kiColumns * kiRows); ++i) {
		const auto& [pLook, sAnimation] = aAll[i];
		// The parentheses make a std::string of the right half first, since two plain character
		// pointers can't be added.
		page.Play(MakeFigure(*pLook), pLook->sSkeleton, sAnimation, pLook->sSkeleton + (": " + sAnimation));
	}
	return true;
}
