/*
 * Packs a person's looks into the four flag words of their record and unpacks them again.
 * FromRecord and AddToRecord have to agree on the first bit and width of a field, so a change to
 * one needs the same change in the other. The gender is read from the record but not written here.
 */
#include "world/character/Appearance.h"

#include "engine/utility/Bitset.h"
#include "platform/base/Members.h"
#include "world/family/Person.h"

// Women have more hair styles than the field holds. They have no beards, so the rest go into that field.
static constexpr int kiHairOverflow = 512;

static Bitset WordOf(const Value& record, const char* sKey) { return Bitset(IntOf(record, sKey)); }

bool Appearance::IsHouseOwner(const Value& record) { return WordOf(record, "PersonFlags").GetBits(0, 1); }

Appearance Appearance::FromRecord(const Value& record)
{
	Appearance looks;
	const Bitset body = WordOf(record, "PersonFlags");
	looks.bChild = body.GetBits(1, 1);
	looks.iSkinColour = body.GetBits(2, 3);
	looks.bBaby = body.GetBits(5, 1);
	looks.bToddler = body.GetBits(6, 1);
	looks.iHairStyle = body.GetBits(9, 9);
	looks.iFacialHairColour = body.GetBits(18, 4);
	looks.iFacialHairStyle = body.GetBits(22, 9);
	// Hair has nine bits, 0 to 511. A woman's style 600 is stored as 0 there and as 600 - 512 = 88
	// in the beard's field; here 88 becomes 600 again and the beard is reset to 0.
	if (IntOf(record, "Gender") != Person::kiGenderMale && looks.iFacialHairStyle)
		looks.iHairStyle = kiHairOverflow + std::exchange(looks.iFacialHairStyle, 0);

	const Bitset clothes = WordOf(record, "PersonFlags2");
	looks.iUpperBody = clothes.GetBits(0, 10);
	looks.iLowerBody = clothes.GetBits(10, 10);
	looks.iShoes = clothes.GetBits(20, 10);

	const Bitset head = WordOf(record, "PersonFlags3");
	// The word carries the number of its own layout. In 0 the glasses have five bits and the head
	// wear starts at bit 6; in 1 both have ten bits, side by side. With a higher number both stay
	// 0.
	if (const uint32_t uiVersion = head.GetBits(28, 3); uiVersion <= 1) {
		looks.iGlasses = head.GetBits(0, uiVersion == 0 ? 5 : 10);
		looks.iHeadWear = head.GetBits(uiVersion == 0 ? 6 : 10, 10);
	}

	const Bitset more = WordOf(record, "PersonFlags4");
	looks.bOld = more.GetBits(0, 1);
	looks.iFullCostume = more.GetBits(1, 10);
	looks.bFriend = more.GetBits(11, 1);

	looks.iPram = std::max(IntOf(record, "PramIndex"), 0);
	// Stored one higher, so that 0 can mean none: 8 gives ID 7, and 0 or less gives -1.
	looks.iBabyFurnitureID = std::max(IntOf(record, "BabyFurnitureID"), 0) - 1;
	return looks;
}

void Appearance::AddToRecord(Value& record, bool bMale, bool bHouseOwner) const
{
	// bMale has to match the record's Gender, or FromRecord would take the rest of a hair style
	// for a beard.
	const bool bOverflow = !bMale && iHairStyle >= kiHairOverflow;
	Bitset body, clothes, head, more;
	body.SetBits(bHouseOwner, 0, 1);
	body.SetBits(bChild, 1, 1);
	body.SetBits(iSkinColour, 2, 3);
	body.SetBits(bBaby, 5, 1);
	body.SetBits(bToddler, 6, 1);
	body.SetBits(bOverflow ? 0 : iHairStyle, 9, 9);
	body.SetBits(iFacialHairColour, 18, 4);
	body.SetBits(bOverflow ? iHairStyle - kiHairOverflow : iFacialHairStyle, 22, 9);
	record["PersonFlags"] = body.GetRawData();

	clothes.SetBits(iUpperBody, 0, 10);
	clothes.SetBits(iLowerBody, 10, 10);
	clothes.SetBits(iShoes, 20, 10);
	record["PersonFlags2"] = clothes.GetRawData();

	// Layout 1 is the one written, whichever the looks were read from.
	head.SetBits(1, 28, 3);
	head.SetBits(iGlasses, 0, 10);
	head.SetBits(iHeadWear, 10, 10);
	record["PersonFlags3"] = head.GetRawData();

	more.SetBits(bOld, 0, 1);
	more.SetBits(iFullCostume, 1, 10);
	more.SetBits(bFriend, 11, 1);
	record["PersonFlags4"] = more.GetRawData();

	record["PramIndex"] = iPram;
	if (iBabyFurnitureID != -1)
		record["BabyFurnitureID"] = iBabyFurnitureID + 1;
}
