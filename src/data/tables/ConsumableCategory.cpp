/*
 * Turns the rows of one goods table into settings, kept in the table's order, so that a row's
 * position is both its type and its distance from the category's inventory offset. InitFromXML has
 * to run first: it fills the list and registers the names. AddToRecipeManager then walks the same
 * table again, in step with that list, to pass on the ingredient columns, which the settings do
 * not keep.
 */
#include "data/tables/ConsumableCategory.h"

#include "data/config/GameConfig.h"
#include "data/player/inventory/Inventory.h"
#include "data/tables/GameStats.h"
#include "data/tables/RecipeManager.h"
#include "platform/base/Number.h"
#include "platform/files/Xml.h"

namespace {
ConsumableSettings ReadRow(pugi::xml_node row)
{
	ConsumableSettings settings;
	settings.m_NameString = Xml::Text(row, "Name_String");
	settings.m_DescString = Xml::Text(row, "Desc_String");
	settings.m_DescStringLong = row.child_value("Desc_String_Long");
	settings.m_sCompletionText = row.child_value("Completion_Copy");
	settings.m_Animal = row.child_value("Animal");
	settings.m_QuestUnlocked = row.child_value("QuestUnlocked");

	// The table counts levels from 1 and the game from 0, so 1 becomes 0. The subtraction runs in
	// 64 bits and is clamped, because the lowest int32_t less 1 would overflow.
	settings.m_iLevelUnlocked = ClampToInt32(Xml::Int(row, "Unlocked") - int64_t(1));
	settings.m_iUpgradeLevel = Xml::Int(row, "Upgrade_Required");
	settings.SetCost(Xml::Number(row, "Cost"));
	// The price in jewels is looked up by the goods' name, so m_NameString must be set before
	// this.
	settings.m_iCostPremium = GameConfig::GetJewelPrice(settings.m_NameString);
	settings.m_iSkipFee = Xml::Int(row, "Skip_Fee");
	settings.m_iSellValue = Xml::Int(row, "Sell_Amount");
	settings.m_iXPBonus = Xml::Int(row, "XP_Bonus");

	settings.m_fTimeToStock = GameStats::ToTime(Xml::Number(row, "Time_To_Stock"));
	settings.m_fGrowTime = Xml::Int(row, "Time_To_Grow");
	settings.m_fEnergy = Xml::Number(row, "Energy");
	settings.m_fStrength = Xml::Number(row, "Strength");
	settings.m_bCanServe = Xml::Number(row, "CanServe") == 1;
	settings.m_HorseTaste = Xml::Int(row, "Horse_Taste");

	settings.m_ImageString = Xml::Text(row, "Image_String");
	settings.m_ImageWidth = Xml::Int(row, "Image_Width");
	settings.m_ImageHeight = Xml::Int(row, "Image_Height");
	return settings;
}
} // namespace

void ConsumableCategory::InitFromXML(const Xml& table, const std::string& sImageFolder)
{
	for (const pugi::xml_node row : table.rows()) {
		ConsumableSettings& settings = m_Consumables.emplace_back(ReadRow(row));
		// The row is already in the list, so its index is the size less 1: with an offset of 4000
		// the third row gets type 2 and inventory index 4002.
		settings.m_iType = int32_t(m_Consumables.size()) - 1;
		settings.m_iInventoryIndex = m_iInventoryOffset + settings.m_iType;
		settings.m_ImagePath = sImageFolder.empty() ? ksImageFolder : sImageFolder;
		// Goods outside the inventory are not registered: their index is counted from -1 and is no
		// id of theirs.
		if (m_iInventoryOffset != kiNoInventory)
			Inventory::Instance()->AddItemType(settings.m_NameString, settings.m_iInventoryIndex,
											   settings.m_ImagePath + settings.m_ImageString);
	}
}

void ConsumableCategory::AddToRecipeManager(const Xml& table) const
{
	RecipeManager* pRecipes = RecipeManager::Instance();
	pRecipes->CreateNewRecipeList(m_Name);
	// Both walks go forward one row at a time. Should the rows run out early, pugixml's null node
	// yields empty strings.
	pugi::xml_node row = table.root().child("Row");
	for (const ConsumableSettings& settings : m_Consumables) {
		pRecipes->AddRecipe(settings, row.child_value("Ingredients"), row.child_value("Num_Ingredients"));
		row = row.next_sibling("Row");
	}
}
