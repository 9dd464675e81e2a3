#pragma once

#include "platform/base/ValueFwd.h"

// What a person looks like: their stage of life, their hair and what they wear. The numbers are those of the
// CostumeManager.
struct Appearance
{
	static constexpr int kiSkinColourWhite = 0, kiSkinColourAfrican = 1, kiSkinColourAsian = 2,
						 kiSkinColourLatin = 3;

	int iSkinColour = kiSkinColourWhite;
	bool bBaby = false, bToddler = false, bChild = false, bOld = false, bFriend = false;
	int iHairStyle = 0, iFacialHairStyle = 0, iFacialHairColour = 0;
	int iUpperBody = 0, iLowerBody = 0, iShoes = 0, iGlasses = 0, iHeadWear = 0;
	int iFullCostume = 0;	   // 0: none
	int iPram = 0;			   // counted from 1
	int iBabyFurnitureID = -1; // of the cot or pram that a baby lies in

	// In the person's record this is four packed words, whose first bit marks the house owner.
	static Appearance FromRecord(const Value& record);
	static bool IsHouseOwner(const Value& record);
	void AddToRecord(Value& record, bool bMale, bool bHouseOwner) const;
};
