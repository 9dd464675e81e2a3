#include "world/family/avatar/OutfitSlot.h"

#include "data/player/inventory/Inventory.h"
#include "data/tables/catalogues/AssetCatalogues.h"
#include "world/character/Character.h"
#include "world/clothing/ClothingManager.h"
#include "world/family/Person.h"

namespace {
constexpr int kiSpareClothesOwner = 255;

// clang-format off
constexpr OutfitSlot kaOutfitSlots[] = {
	{"Upper",      "icon_shirt",      OutfitSlot::Garment,  &Appearance::iUpperBody},
	{"Lower",      "icon_jeans",      OutfitSlot::Garment,  &Appearance::iLowerBody},
	{"Shoes",      "icon_shoes",      OutfitSlot::Garment,  &Appearance::iShoes},
	{"Hair",       "icon_hair",       OutfitSlot::Hair,     &Appearance::iHairStyle},
	{"FacialHair", "icon_facialhair", OutfitSlot::Whiskers, &Appearance::iFacialHairStyle},
	{"EyeWear",    "icon_specs",      OutfitSlot::Extra,    &Appearance::iGlasses},
	{"HeadWear",   "icon_hat",        OutfitSlot::Extra,    &Appearance::iHeadWear},
	{"Costumes",   "icon_costume",    OutfitSlot::Extra,    &Appearance::iFullCostume},
	{"Buggies",    "icon_shirt",      OutfitSlot::Buggy,    &Appearance::iPram},
};
// What puts each of them on, and where the editor has its tab.
constexpr void (Character::*kaOutfitSetters[])(int) = {
	&Character::ChangeUpperBodyCostume, &Character::ChangeLowerBodyCostume, &Character::ChangeShoes,
	&Character::ChangeHairStyle, &Character::ChangeFacialHairStyle, &Character::ChangeGlasses,
	&Character::ChangeHeadWear, &Character::ChangeFullCostume, &Character::ChangePram};
constexpr int kaOutfitTabOrder[] = {0, 1, 2, 6, 5, 3, 4, 7};
// clang-format on

int SpareID(const OutfitSlot& slot, int iGender, int iRow)
{
	return ClothingManager::Instance()->GetInventoryIDForItem(slot.CategoryName(iGender), iRow);
}
} // namespace

std::span<const OutfitSlot> OutfitSlot::All() { return kaOutfitSlots; }

std::vector<const OutfitSlot*> OutfitSlot::Tabs(int iGender)
{
	std::vector<const OutfitSlot*> aTabs;
	for (int iSlot : kaOutfitTabOrder)
		if (kaOutfitSlots[iSlot].IsFor(iGender))
			aTabs.push_back(&kaOutfitSlots[iSlot]);
	return aTabs;
}

bool OutfitSlot::IsFor(int iGender) const { return eKind != Whiskers || iGender == Person::kiGenderMale; }

std::string OutfitSlot::CategoryName(int iGender) const
{
	return std::string(eKind == Buggy ? "" : iGender == Person::kiGenderMale ? "Male" : "Female") + pName;
}

AssetCategory* OutfitSlot::Category(int iGender) const
{
	return AssetCatalogues::Instance()->GetCategory(CategoryName(iGender));
}

int OutfitSlot::RowIn(const Appearance& looks) const
{
	return looks.*pValue - (CanBeEmpty() || eKind == Buggy);
}

void OutfitSlot::PutOn(Character& body, int iRow) const
{
	(body.*kaOutfitSetters[this - kaOutfitSlots])(iRow + CanBeEmpty());
}

int OutfitSlot::CountSpares(int iGender, int iRow) const
{
	return Inventory::Instance()->GetNumItem(SpareID(*this, iGender, iRow), kiSpareClothesOwner);
}

void OutfitSlot::AddSpare(int iGender, int iRow) const
{
	Inventory::Instance()->AddItem(SpareID(*this, iGender, iRow), 1, kiSpareClothesOwner);
}

void OutfitSlot::TakeSpare(int iGender, int iRow) const
{
	Inventory::Instance()->UseItem(SpareID(*this, iGender, iRow), 1, kiSpareClothesOwner);
}
