/*
 * Turns the furniture tables into the tree that the shop's window walks. OfCategory goes through
 * the shop's places in order and copies the row at each into the category and into the range whose
 * name is the row's type, so both lists keep that order.
 */
#include "screens/shop/furniture/TypedTileStats.h"

#include "data/tables/catalogues/AssetCatalogues.h"
#include "world/furniture/FurnitureManager.h"

static void AddRowTo(TypedTileStats& node, const FurnitureSettings& row)
{
	// A category comes with its icon and keeps it; a range has no picture until its first piece
	// lends its own.
	if (node.imagePath.empty())
		node.imagePath = row.m_imageName;
	node.aRows.push_back(row);
	node.containsSales |= row.m_bOnSale;
}

std::string TypedTileStats::IconOf(std::string sCategory)
{
	std::ranges::transform(sCategory, sCategory.begin(), [](unsigned char c) { return std::tolower(c); });
	return "furniture/" + sCategory + "/icon.png";
}

std::string TypedTileStats::InWords(std::string sName)
{
	if (sName.ends_with("Sofas"))
		sName.replace(sName.size() - 5, 5, "Couches");
	std::ranges::replace(sName, '_', ' ');
	return sName;
}

TypedTileStats TypedTileStats::OfCategory(const std::string& sCategory)
{
	TypedTileStats node{.tileName = sCategory, .imagePath = IconOf(sCategory)};
	const FurnitureCategory* pCategory = FurnitureManager::Instance()->GetFurnitureByCategory(sCategory);
	const AssetCategory* pTable = AssetCatalogues::Instance()->GetFurnitureCategory(sCategory);
	// A category that either table lacks gives a node with a name and an icon, but no ranges or
	// pieces.
	if (!pCategory || !pTable)
		return node;

	for (const std::string& sRange : pCategory->m_types)
		node.subtypes.push_back({.tileName = sRange});
	// Rewards have no place in the shop's order, and so are not on sale.
	const std::vector<FurnitureSettings>& aRows = pCategory->m_aFurnitureSettings;
	for (int iPlace = 0; iPlace < std::ssize(aRows); ++iPlace) {
		// Places are looked up, not rows, so a row without a place is never met. An answer beyond
		// the rows skips that place.
		const size_t uRow = pTable->FindAssetByAvatarIndex(iPlace);
		if (uRow >= aRows.size())
			continue;
		AddRowTo(node, aRows[uRow]);
		for (TypedTileStats& range : node.subtypes)
			if (range.tileName == aRows[uRow].m_type)
				AddRowTo(range, aRows[uRow]);
	}
	return node;
}

const TypedTileStats* TypedTileStats::GetSubtypeByName(const std::string& sName) const
{
	auto found = std::ranges::find(subtypes, sName, &TypedTileStats::tileName);
	if (found != subtypes.end())
		return &*found;
	Trace("No subtype with name " + sName + " found!");
	return nullptr;
}
