#pragma once

class AssetCategory;
struct OutfitSlot;

// What one tab of the avatar editor offers, in the order of its tiles.
class ClothesRail
{
public:
	// Rows of the catalogue: one for a garment, one for each colour of a hair style, none for "None".
	using Hanger = std::vector<int>;

	ClothesRail(const OutfitSlot& slot, int iGender);

	const std::vector<Hanger>& GetHangers() const { return m_aHangers; }
	std::string GetPicture(int iRow) const;

	// The colours of one style share it: 9 for "…/FACIALHAIR/2000/FACIAL_HAIR_9.png". -1 for no path.
	static int GetHairNumFromString(const std::string& sPath);

	const OutfitSlot& m_Slot;
	const int m_iGender;
	const AssetCategory* const m_pCategory;

private:
	void HangGarments();
	void HangHairStyles();

	std::vector<Hanger> m_aHangers;
};
