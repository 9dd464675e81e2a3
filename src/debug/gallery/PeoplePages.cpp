#include "data/tables/catalogues/AssetCatalogues.h"
#include "debug/gallery/Gallery.h"
#include "engine/asset/AssetManager.h"
#include "engine/asset/BitmapContainer.h"
#include "engine/skeletal/SkeletalAnimationManager.h"
#include "engine/skeletal/SkeletalSprite.h"
#include "world/character/Character.h"
#include "world/clothing/CostumeManager.h"
#include "world/family/Person.h"

namespace {
constexpr std::array kaSkins = {"White", "African", "Asian", "Latin"};
constexpr int kiHairColours = 5, kiWhiteHair = 3;

// The young have small bodies and large heads.
struct Age
{
	const char* sName;
	double fBody, fHead;
	Vec2F vHeadPivot;
	bool bOld;
};
const Age kaAges[] = {{"toddler", 0.6, 1.5, {21, 38}, false},
					  {"child", 0.8, 1.2, {12, 20}, false},
					  {"adult", 1, 1, {}, false},
					  {"old", 1, 1, {}, true}};

// What is worn counts as in CostumeManager.
struct Somebody
{
	int iGender = Person::kiGenderMale, iSkin = 0, iAge = 2;
	int iUpper = 0, iLower = 0, iShoes = 0, iHair = 0, iGlasses = 0, iHat = 0, iBeard = 0, iCostume = 0;
};

void AddSkin(SkeletalSprite& body, const Somebody& who)
{
	static constexpr std::pair<const char*, const char*> kaParts[] = {
		{"Body", "BODY"},		{"LeftLeg", "LEG"},			  {"RightLeg", "LEG"},
		{"LeftThigh", "THIGH"}, {"RightThigh", "THIGH"},	  {"LeftArm", "ARM"},
		{"RightArm", "ARM"},	{"LeftShoulder", "SHOULDER"}, {"RightShoulder", "SHOULDER"}};
	std::string sFolder = std::string("StandardParts/") + kaSkins[who.iSkin] + "/";
	for (auto [sBone, sImage] : kaParts) {
		body.AddSubPartToBone(sBone, "BodyPart");
		body.SetSubPartImageFromSpriteSheet(sBone, "BodyPart", sFolder + sImage, "body");
	}
	body.SetBoneBitmapFromSpriteSheet("Head", sFolder + (kaAges[who.iAge].bOld ? "HEAD_OLD" : "HEAD"),
									  "body");
	const char* sEyes = who.iGender == Person::kiGenderFemale ? "W_EYES_FEMALE_1" : "W_EYES_1";
	for (std::string sPart : {sEyes, "W_BROW_1", "W_MOUTH_1"}) {
		body.AddSubPartToBone("Head", sPart, true);
		body.SetSubPartImageFromSpriteSheet("Head", sPart, "face/" + sPart, "body");
	}
}

void AddClothes(SkeletalSprite& body, const Somebody& who)
{
	// The usual size of each bone's picture; another one is centred on it.
	static const Vec2F kaSizes[Character::kiNumBones] = {
		{45, 72},  {84, 56}, {11, 11}, {32, 19}, {16, 34}, {15, 24}, {32, 19}, {16, 34}, {16, 24},	{99, 79},
		{75, -10}, {16, 31}, {11, 11}, {16, 31}, {16, 23}, {16, 23}, {45, 6},  {75, 36}, {130, 148}};
	CostumeManager::Names aWorn(Character::kiNumBones);
	CostumeManager::Instance()->PreloadCostume(who.iGender, who.iUpper, who.iLower, who.iShoes, who.iGlasses,
											   who.iHat, who.iHair, who.iBeard, who.iCostume, aWorn);
	for (int iBone = 0; iBone < Character::kiNumBones; ++iBone) {
		const std::string& sBone = Character::kaBoneNames[iBone];
		bool bSkirt = aWorn[iBone].ends_with("SKIRT.png");
		body.SetDefaultPartSize(sBone, bSkirt ? Vec2F(45, 36) : kaSizes[iBone]);
		if (bSkirt)
			body.ChangeBoneLayer(sBone, 9); // over both thighs
		body.SetBoneBitmap(sBone, AssetManager::Instance()->RequestBitmapContainer(aWorn[iBone]));
	}
}

Ref<SkeletalSprite> MakeBody(const Somebody& who)
{
	Ref<SkeletalSprite> body = New<SkeletalSprite>("Male");
	AddSkin(*body, who);
	AddClothes(*body, who);
	const Age& age = kaAges[who.iAge];
	for (const char* sBone : {"Head", "Hair", "HeadWear", "EyeWear"})
		body->SetBoneScale(sBone, age.fHead, age.vHeadPivot.x, age.vHeadPivot.y);
	Gallery::AwaitPictures();
	return body;
}

// Everybody stands on one line at one scale, so that sizes can be compared.
void Stand(Gallery& page, const Somebody& who, const std::string& sCaption, double fScale, double fFloor)
{
	constexpr double kfFeet = 252;
	Ref<SkeletalSprite> body = MakeBody(who);
	body->SetAnimation("STAND_NO_ANIM");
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
	for (int iSkin = 0, n = 0; iSkin < static_cast<int>(kaSkins.size()); ++iSkin)
		for (int iGender : {Person::kiGenderMale, Person::kiGenderFemale})
			for (int iAge = 0; iAge < static_cast<int>(std::size(kaAges)); ++iAge) {
				Somebody who = Nth(n++ * 3 / 2, iGender);
				who.iSkin = iSkin, who.iAge = iAge;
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
	int iCostumes = std::min(Rows(iGender, "Costumes"), kiColumns / 2),
		iOutfits = kiColumns * kiRows - iCostumes;
	for (int n = 0; n < iOutfits + iCostumes; ++n) {
		Somebody who = Nth(n, iGender);
		if (n >= iOutfits)
			who.iCostume = n - iOutfits + 1;
		else if (n < Rows(iGender, "HeadWear"))
			who.iHat = n + 1;
		else if (iGender == Person::kiGenderMale)
			who.iBeard = 1 + n * (kiHairColours + 1) % Rows(iGender, "FacialHair");
		if (n % 2 && !who.iCostume)
			who.iGlasses = 1 + n / 2 % Rows(iGender, "EyeWear");
		AssetCategory* pNames = Category(iGender, who.iCostume ? "Costumes" : "Upper");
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
		page.Play(MakeBody(Nth(n, n % 2)), "Male", pAnimation->m_sName, pAnimation->m_sName);
		++n;
	}
}
