/*
 * Reads the game's tables once and then answers questions about goods, levels and announcements.
 * xmlLoaded drives the loading: goods come first, then the single tables, and at the end a signal
 * hands the quest tables to whoever listens. The categories are created in the order of
 * kaGoodsKinds, so one index means the same kind there, in the list of tables and in
 * m_Consumables. Recipes wait for a second pass, since they may name goods from a table that is
 * read later.
 */
#include "data/tables/GameStats.h"

#include "data/config/GameConfig.h"
#include "data/tables/GoodsKinds.h"
#include "data/tables/PetKinds.h"
#include "engine/asset/AssetManager.h"
#include "platform/base/Number.h"

namespace {
Xml Table(const std::string& sName)
{
	Xml table = AssetManager::Instance()->GetXML(sName);
	if (!table)
		Trace("GameStats::xmlLoaded: the table " + sName + " is missing or broken and counts as empty");
	return table;
}
} // namespace

GameStats::GameStats() { InventoryItem::ResetCounts(); }

void GameStats::xmlLoaded()
{
	// The flag is set before anything is read, so a second call returns at once, even one made
	// during loading. Reading again would append every row a second time.
	if (std::exchange(m_bLoaded, true))
		return;
	// Set before the first call of Table, whose names carry no directory.
	AssetManager::Instance()->SetZipDirectory("XMLData/");
	LoadConsumables();
	LoadRoomStats(Table("RoomStats"));
	LoadDefaults(Table("Defaults"));

	const Xml pets = Table("PetStats");
	// PetKinds gets the whole table, while m_PetStats loses the rows with unlock level 0 just
	// below.
	PetKinds::Instance()->Load(pets);
	LoadPetStats(pets, m_PetStats);
	std::erase_if(m_PetStats,
				  [](const PetStats& row) { return row.unlockLevel == 0; }); // only ever a present
	LoadPetStats(Table("CoinsStats"), m_CoinStats);
	LoadPetStats(Table("EnergyStats"), m_EnergyStats);
	LoadPetStats(Table("SprayStats"), m_SprayStats);
	LoadPetStats(Table("FertilizerStats"), m_FertilizerStats, /*bServerPrices=*/false);
	LoadServiceStats(Table("GarageStats"), m_GarageServiceStats, /*bTablePrices=*/true);
	LoadServiceStats(Table("ServicesStables"), m_StablesServiceStats, /*bTablePrices=*/true);
	LoadServiceStats(Table("ServicesMining"), m_CaveServiceStats);
	LoadServiceStats(Table("ServicesCleaning"), m_CleaningServiceStats);
	LoadServiceStats(Table("ServicesHousesitter"), m_HouseSitterServiceStats);
	LoadServiceStats(Table("ServicesXPCollector"), m_XPCollectorStats);
	LoadServiceStats(Table("ServicesGarden"), m_GardenStats);
	LoadServiceStats(Table("ServicesRentCollector"), m_RentCollectorStats);
	LoadFunctionalObjectStats(Table("FunctionalObjectStats"), m_FunctionalObjectStats);

	LoadAnnouncements(Table("Announcements"));
	LoadHouseValueStats(Table("HouseValue"));
	LoadQuestItemStats(Table("QuestItemStats"));
	LoadRoomUpgradeStats(Table("RoomUpgradeStats"), GameConfig::DailyRewards);
	// Sent last, so that listeners find the goods and the other tables already loaded.
	QuestTablesRead(Table("Quests"), Table("QuestParts"), Table("QuestTasks"));
}

void GameStats::LoadQuestItemStats(const Xml& table)
{
	for (const pugi::xml_node row : table.rows())
		m_QuestItemStats.emplace_back(Xml::Int(row, "Editor_Index"), Xml::Text(row, "Name"),
									  Xml::Text(row, "Plural_Name"), Xml::Text(row, "Image_String"));
}

// Levels 0 to 12 come from the list, and a negative level counts as 0. Up to level 60 each further
// level adds 2000, after that 10000: level 13 needs 5500 + 2000 = 7500, level 60 needs 101500 and
// level 61 needs 110000.
int32_t GameStats::GetNextLevelXP(int32_t iLevel)
{
	constexpr std::array kaFirstLevels = {35,	150,  250,	400,  550,	750, 1000,
										  1250, 1750, 2250, 3000, 4000, 5500};
	constexpr int64_t kiLastListed = kaFirstLevels.size() - 1, kiLastGentle = 60;
	if (iLevel <= kiLastListed)
		return kaFirstLevels[std::max(iLevel, 0)];
	if (iLevel <= kiLastGentle)
		return int32_t(kaFirstLevels.back() + 2000 * (iLevel - kiLastListed));
	// The constant is an int64_t, so the product is formed in 64 bits and cannot overflow before
	// it is clamped.
	return ClampToInt32(100000 + 10000 * (iLevel - kiLastGentle));
}

int32_t GameStats::ToJewels(double fTableFigure)
{
	return ToInt32(fTableFigure * GameConfig::JEWEL_MULTIPLIER);
}

// ---- Goods

void GameStats::LoadConsumables()
{
	std::vector<Xml> aTables;
	for (const GoodsKind& goods : kaGoodsKinds) {
		// The reference holds only until the next emplace_back, which may move the vector's
		// elements, so it is used within this pass alone.
		const Xml& table = aTables.emplace_back(Table(goods.pTable));
		ConsumableCategory& category =
			CreateConsumableCategoryFromXML(table, goods.pCategory, goods.iFirstItem, goods.pImageFolder);
		if (goods.pCount)
			*goods.pCount = int32_t(category.GetSettings().size());
	}
	// Only now does every ingredient have its name.
	for (size_t i = 0; i < aTables.size(); ++i)
		if (aTables[i].root().child("Row").child("Ingredients"))
			m_Consumables[i].AddToRecipeManager(aTables[i]);
}

ConsumableCategory& GameStats::CreateConsumableCategoryFromXML(const Xml& table, const std::string& sName,
															   int32_t iInventoryOffset,
															   const std::string& sImageFolder)
{
	// Adding to the end of a deque leaves references to its earlier elements valid, so the
	// categories and rows already handed out stay where they are.
	ConsumableCategory& category = m_Consumables.emplace_back(sName, iInventoryOffset);
	category.InitFromXML(table, sImageFolder);
	return category;
}

std::vector<ConsumableSettings>* GameStats::GetConsumableCategory(const std::string& sName)
{
	const auto category = std::ranges::find(m_Consumables, sName, &ConsumableCategory::GetName);
	return category != m_Consumables.end() ? &category->GetSettings() : nullptr;
}

void GameStats::LoadConsumableImagesWithSettings(const std::string& sName)
{
	// The folder is always the usual one, whatever the row's m_ImagePath says, so this suits
	// categories without a folder of their own. An unknown name adds nothing.
	if (const std::vector<ConsumableSettings>* pRows = GetConsumableCategory(sName))
		for (const ConsumableSettings& row : *pRows)
			AssetManager::Instance()->AddAssetToLoaderList(ConsumableCategory::ksImageFolder +
														   row.m_ImageString);
}

void GameStats::LoadConsumableImages()
{
	for (const char* sName : {"Kitchen", "Oven", "Press", "LivingRoom", "Utility", "Toilet"})
		LoadConsumableImagesWithSettings(sName);
}

// ---- Announcements

void GameStats::LoadAnnouncements(const Xml& table)
{
	for (const pugi::xml_node row : table.rows())
		m_Announcements.emplace_back().InitWithXML(row);
}

int32_t GameStats::GetLatestAnnouncementLevel() const
{
	// Starting from 0 makes 0 the answer when there are no announcements or only ones with the
	// default level -1.
	int32_t iLatest = 0;
	for (const Announcement& announcement : m_Announcements)
		iLatest = std::max(iLatest, announcement.level);
	return iLatest;
}

std::vector<Announcement> GameStats::GetAnnouncements(const std::string& sType) const
{
	// Filters a copy, so the stored announcements remain until DeleteAnnouncements removes them.
	std::vector<Announcement> aFound = m_Announcements;
	std::erase_if(aFound, [&](const Announcement& announcement) { return announcement.type != sType; });
	return aFound;
}

void GameStats::DeleteAnnouncements(const std::string& sType)
{
	std::erase_if(m_Announcements,
				  [&](const Announcement& announcement) { return announcement.type == sType; });
}
