#pragma once

#include <span>

#include "world/character/Appearance.h"

class AssetCategory;
class Character;

// One thing that a person wears and the avatar editor has a tab for. Its value is a row of the catalogue, or
// for some that row plus 1.
struct OutfitSlot
{
	enum Kind
	{
		Garment,  // always worn
		Extra,	  // 0 is none
		Hair,	  // comes in colours, and is never a spare
		Whiskers, // the same, for men, and 0 is none
		Buggy,	  // counted from 1, and never none
	};

	const char* pName; // of its category, after "Male" or "Female"
	const char* pIcon;
	Kind eKind;
	int Appearance::*pValue;

	// In the order in which a bill names them.
	static std::span<const OutfitSlot> All();
	// The tabs of a person who is no baby, from left to right.
	static std::vector<const OutfitSlot*> Tabs(int iGender);
	static const OutfitSlot& OfBuggy() { return All().back(); }

	bool IsFor(int iGender) const;
	bool CanBeEmpty() const { return eKind == Extra || eKind == Whiskers; }
	bool IsHair() const { return eKind == Hair || eKind == Whiskers; }
	bool IsCostume() const { return pValue == &Appearance::iFullCostume; }
	std::string CategoryName(int iGender) const;
	AssetCategory* Category(int iGender) const;

	// Rows are -1 for none.
	int RowIn(const Appearance& looks) const;
	void PutOn(Character& body, int iRow) const;
	// Of the player's stock of clothes that nobody wears.
	int CountSpares(int iGender, int iRow) const;
	void AddSpare(int iGender, int iRow) const;
	void TakeSpare(int iGender, int iRow) const;
};
