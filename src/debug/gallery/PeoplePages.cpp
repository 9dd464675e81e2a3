/*
 * Fills gallery pages with people dressed from the asset catalogues. Nth turns a running number
 * into a choice of skin, clothes and hair, which the pages then adjust. MakeBody makes a skeleton
 * with its pictures out of that choice, and Stand puts it into the next cell. ShowMovements leaves
 * out Stand and hands the body to Gallery::Play, which scales it to the cell.
 */
#include "data/tables/catalogues/AssetCatalogues.h"
#include "debug/gallery/Gallery.h"
#include "engine/asset/AssetManager.h"
#include "engine/asset/BitmapContainer.h"
#include "engine/skeletal/SkeletalAnimationManager.h"
#include "engine/skeletal/SkeletalSprite.h"
#include "world/character/Character.h"
#include "world/character/parts/Figure.h"
#include "world/clothing/Outfit.h"
#include "world/family/Person.h"

namespace {
constexpr std::array kaSkins = {"White", "African", "Asian", "Latin"};
// Hair styles are taken in groups of five colours, so the style number modulo 5 is the colour, and
// 3 is white.
constexpr int kiHairColours = 5, kiWhiteHair = 3;

// The order matters: Somebody holds an index into this table, and MakeBody takes 0 for the toddler
// and 1 for the child.
constexpr struct Age
{
	const char* sName;
	double fBody;
	bool bOld;
} kaAges[] = {{"toddler", Character::kfToddlerScale, false},
			  {"child", Character::kfChildScale, false},
			  {"adult", 1, false},
			  {"old", 1, true}};

// What is worn counts as in CostumeManager.
struct Somebody
{
	int iGender = Person::kiGenderMale, iSkin = 0, iAge = 2;
	int iUpper = 0, iLower = 0, iShoes = 0, iHair = 0, iGlasses = 0, iHat = 0, iBeard = 0, iCostume = 0;
};

Ref<SkeletalSprite> MakeBody(const Somebody& who)
{
	const Appearance looks{.iSkinColour = who.iSkin,
						   .bToddler = who.iAge == 0,
						   .bChild = who.iAge == 1,
						   .bOld = kaAges[who.iAge].bOld,
						   .iHairStyle = who.iHair,
						   .iFacialHairStyle = who.iBeard,
						   .iUpperBody = who.iUpper,
						   .iLowerBody = who.iLower,
						   .iShoes = who.iShoes,
						   .iGlasses = who.iGlasses,
						   .iHeadWear = who.iHat};
	Figure figure(looks, who.iGender);
	figure.Paint();
	Outfit outfit = Outfit::Everyday(looks, who.iGender);
	// Costumes count from 1 here, as 0 stands for none. The costume goes on over the everyday
	// clothes.
	if (who.iCostume)
		outfit.PutOnCostume(who.iCostume, who.iGender);

	Ref<SkeletalSprite> body = figure.GetSkeleton();
	// The local figure ends with this function, so the skeleton is detached from its parent and
	// kept by the reference that is returned.
	body->removeFromParent();
	body->setAlpha(1);
	body->ChangeBoneLayer("Waist", Anatomy::WaistLayer(outfit.HasSkirt()));
	for (int iBone = 0; iBone < Character::kiNumBones; ++iBone)
		if (const std::string& sBone = Character::kaBoneNames[iBone]; !outfit.aPaths[iBone].empty()) {
			body->SetDefaultPartSize(sBone, Anatomy::UsualSize(iBone, outfit.HasSkirt()));
			body->SetBoneBitmap(sBone,
								AssetManager::Instance()->RequestBitmapContainer(outfit.aPaths[iBone]));
		}
	// Waits for the bitmaps requested above, so that a caller such as Play measures the body with
	// its pictures.
	Gallery::AwaitPictures();
	return body;
}

// Everybody stands on one line at one scale, so that sizes can be compared.
void Stand(Gallery& page, const Somebody& who, const std::string& sCaption, double fScale, double fFloor)
{
	constexpr double kfFeet = 252;
	Ref<SkeletalSprite> body = MakeBody(who);
	body->SetAnimation("STAND_NO_ANIM");
	// With the pivot at the feet, scaling leaves them on the floor line, so a toddler and an adult
	// stand equally low.
	body->setPivotY(kfFeet);
	body->setScale(fScale * kaAges[who.iAge].fBody);
	body->setPosition(0, fFloor);
	page.Cell(sCaption)->addChild(body);
}

AssetCategory* Category(int iGender, const std::string& sSlot)
{
	return AssetCatalogues::Instance()->GetCategory((iGender == Person::kiGenderMale ? "Male" : "Female") +
													sSlot);
}

int Rows(int iGender, const std::string& sSlot) { return Category(iGender, sSlot)->GetNumAssets(); }

// Somebody in the nth of everything that there is.
Somebody Nth(int n, int iGender)
{
	// Each remainder needs at least one asset in its category. Hair advances by 6, which is one
	// style and one colour at once: 0, 6, 12 are colours 0, 1, 2 of the first three styles, until
	// the remainder wraps.
	return {.iGender = iGender,
			.iSkin = n % static_cast<int>(kaSkins.size()),
			.iUpper = n % Rows(iGender, "Upper"),
			.iLower = n % Rows(iGender, "Lower"),
			.iShoes = n % Rows(iGender, "Shoes"),
			.iHair = n * (kiHairColours + 1) % Rows(iGender, "Hair")};
}
} // namespace

void Gallery::ShowPeople()
{
	Gallery& page = Open("People", 8, 4);
	// Two genders in four ages make 8 cells, so each skin fills one row of the page.
	for (int iSkin = 0, n = 0; iSkin < static_cast<int>(kaSkins.size()); ++iSkin)
		for (int iGender : {Person::kiGenderMale, Person::kiGenderFemale})
			for (int iAge = 0; iAge < static_cast<int>(std::size(kaAges)); ++iAge) {
				// Running numbers 0, 1, 2, 3 become 0, 1, 3, 4, which skips every third choice.
				// The skin that Nth picks is replaced on the next line.
				Somebody who = Nth(n++ * 3 / 2, iGender);
				who.iSkin = iSkin, who.iAge = iAge;
				// Changes the colour and keeps the style: 11 is colour 1 of its group and becomes
				// 13, the white one.
				if (kaAges[iAge].bOld)
					who.iHair += kiWhiteHair - who.iHair % kiHairColours, who.iGlasses = 1 + iSkin;
				Stand(page, who, std::string(kaSkins[iSkin]) + ", " + kaAges[iAge].sName, 0.62, 62);
			}
}

// First the clothes with hats and glasses, then the costumes.
void Gallery::ShowWardrobe(int iGender)
{
	constexpr int kiColumns = 10, kiRows = 2;
	Gallery& page =
		Open(iGender == Person::kiGenderMale ? "Men's wardrobe" : "Women's wardrobe", kiColumns, kiRows);
	// Costumes get at most 5 of the 20 cells, and outfits take whatever is left, so the page is
	// always full.
	int iCostumes = std::min(Rows(iGender, "Costumes"), kiColumns / 2),
		iOutfits = kiColumns * kiRows - iCostumes;
	for (int n = 0; n < iOutfits + iCostumes; ++n) {
		Somebody who = Nth(n, iGender);
		// The costumes come last. Before them the first cells go through the hats one by one, and
		// men in the cells after that get beards.
		if (n >= iOutfits)
			who.iCostume = n - iOutfits + 1;
		else if (n < Rows(iGender, "HeadWear"))
			who.iHat = n + 1;
		else if (iGender == Person::kiGenderMale)
			who.iBeard = 1 + n * (kiHairColours + 1) % Rows(iGender, "FacialHair");
		// Every other outfit has glasses: cell 1 gets number 1 and cell 3 number 2, until the
		// catalogue starts over.
		if (n % 2 && !who.iCostume)
			who.iGlasses = 1 + n / 2 % Rows(iGender, "EyeWear");
		AssetCategory* pNames = Category(iGender, who.iCostume ? "Costumes" : "Upper");
		// The shop's names count from 0 and the costumes from 1, hence the subtraction.
		Stand(page, who, pNames->GetAssetShopName(who.iCostume ? who.iCostume - 1 : who.iUpper), 0.88, 115);
	}
}

void Gallery::ShowMovements()
{
	Gallery& page = Open("What people do", 7, 3);
	int n = 0;
	for (SkeletalAnimation* pAnimation :
		 SkeletalAnimationManager::Instance()->GetAnimationContainer("Male")->m_aAnimations)
	{
		// The remainder is passed as the gender, so it alternates from cell to cell, while the
		// animations are those of "Male" throughout.
		page.Play(MakeBody(Nth(n, n % 2)), "Male", pAnimation->m_sName, pAnimation->m_sName);
		++n;
	}
}
