#pragma once

#include <deque>

#include "data/tables/Announcement.h"
#include "data/tables/ConsumableCategory.h"
#include "data/tables/GameDefaults.h"
#include "data/tables/HouseTables.h"
#include "data/tables/SharedQuestItem.h"
#include "data/tables/ShopTables.h"
#include "platform/base/Signal.h"

// The game's balance: what things cost, how long they take, what they bring. Read once from the tables of
// "XMLData/"; from then on every row stays where it is.
class GameStats : public Single<GameStats>, public GameDefaults, public HouseTables, public ShopTables
{
public:
	GameStats();

	void BeginLoad() {}
	// Reads all tables, once the service's flags are in. One that is missing or broken counts as empty.
	void xmlLoaded();
	// The quests, their pages and their tasks are whose they are.
	static inline Signal<const Xml&, const Xml&, const Xml&> QuestTablesRead;

	// The experience that leads from a level, counted from 0, to the next.
	static int32_t GetNextLevelXP(int32_t iLevel);
	static double ToTime(double fHours) { return fHours * 3600; }
	// The tables count jewels in tens.
	static int32_t ToJewels(double fTableFigure);

	// Null when no category has that name.
	std::vector<ConsumableSettings>* GetConsumableCategory(const std::string& sName);
	std::deque<ConsumableCategory>& GetAllConsumableCategories() { return m_Consumables; }
	// These put pictures on the asset manager's list.
	void LoadConsumableImagesWithSettings(const std::string& sName);
	void LoadConsumableImages();

	void LoadAnnouncements(const Xml& table);
	int32_t GetLatestAnnouncementLevel() const;
	std::vector<Announcement> GetAnnouncements(const std::string& sType) const;
	void DeleteAnnouncements(const std::string& sType);

	std::deque<ConsumableCategory> m_Consumables;
	std::vector<SharedQuestItem> m_QuestItemStats;
	std::vector<Announcement> m_Announcements;

private:
	void LoadConsumables();
	ConsumableCategory& CreateConsumableCategoryFromXML(const Xml& table, const std::string& sName,
														int32_t iInventoryOffset,
														const std::string& sImageFolder = "");
	void LoadQuestItemStats(const Xml& table);

	bool m_bLoaded = false;
};
