#include "world/family/avatar/ClothesRail.h"

#include "data/tables/catalogues/AssetCategory.h"
#include "engine/asset/AssetManager.h"
#include "platform/files/Files.h"
#include "world/family/avatar/OutfitSlot.h"

ClothesRail::ClothesRail(const OutfitSlot& slot, int iGender)
	: m_Slot(slot), m_iGender(iGender), m_pCategory(slot.Category(iGender))
{
	if (slot.CanBeEmpty())
		m_aHangers.emplace_back();
	if (m_pCategory)
		slot.IsHair() ? HangHairStyles() : HangGarments();
}

// What can only be sewn or won has no place of its own. It fills the gaps, while the player has one.
void ClothesRail::HangGarments()
{
	for (int iPlace = 0, iCrafted = 0; iPlace < m_pCategory->GetNumAssets(); ++iPlace) {
		int iRow = m_pCategory->FindAssetByAvatarIndex(iPlace);
		if (iRow < 0) {
			iRow = m_pCategory->FindAssetByCraftingIndex(iCrafted++);
			if (iRow < 0 || m_Slot.CountSpares(m_iGender, iRow) <= 0)
				continue;
		}
		m_aHangers.push_back({iRow});
	}
}

void ClothesRail::HangHairStyles()
{
	int iLastStyle = -1;
	for (int iPlace = 0, iRow; (iRow = m_pCategory->FindAssetByAvatarIndex(iPlace)) >= 0; ++iPlace) {
		int iStyle = GetHairNumFromString(GetPicture(iRow));
		if (std::exchange(iLastStyle, iStyle) != iStyle || iPlace == 0)
			m_aHangers.emplace_back();
		m_aHangers.back().push_back(iRow);
	}
}

// What is made of a picture for each bone has a thumbnail of the whole.
std::string ClothesRail::GetPicture(int iRow) const
{
	std::string sPath = m_pCategory->GetAssetByIndex2(iRow, false);
	bool bInPieces =
		m_Slot.IsCostume() || sPath.find("UPPER") != sPath.npos || sPath.find("LOWER") != sPath.npos;
	if (bInPieces)
		return sPath + "/thumbs/thumb.png";
	// Shoes and glasses are far smaller than a tile, and may bring a sharper picture for it.
	const std::string sThumb = std::string(sPath).insert(sPath.rfind('/') + 1, "thumbs/") + ".png";
	const bool bTiny = m_Slot.pValue == &Appearance::iShoes || m_Slot.pValue == &Appearance::iGlasses;
	return bTiny && Files::Exists(AssetManager::Instance()->GetFileLocation("bitmaps/" + sThumb))
			   ? sThumb
			   : sPath + ".png";
}

int ClothesRail::GetHairNumFromString(const std::string& sPath)
{
	if (sPath.empty())
		return -1;
	size_t iStart = sPath.find('_') + 1;
	if (sPath.find("FACIALHAIR") != sPath.npos)
		iStart += std::string_view("HAIR_").size();
	return iStart < sPath.size() ? std::atoi(sPath.c_str() + iStart) : 0;
}
