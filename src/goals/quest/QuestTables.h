#pragma once
#include "platform/files/Xml.h"

// The three tables in which the quests are written: one row for each quest, for each of its pages, and for
// each task of a page. docs/quests.md explains the columns.
class QuestTables
{
public:
	using Rows = std::vector<pugi::xml_node>;

	QuestTables() = default;
	QuestTables(Xml quests, Xml parts, Xml tasks);

	uint32_t GetNumQuests() const { return uint32_t(m_aQuests.size()); }
	// An empty node beyond the table.
	pugi::xml_node GetQuestXML(uint32_t uiQuest) const;
	// -1 when no row has it.
	int GetQuestIndexFromID(std::string_view sID) const;
	Rows GetSubQuestXML(std::string_view sID) const;
	Rows GetQuestTasksXML(std::string_view sID, int iPage) const;

private:
	// A player of a high level has two hundred quests looked up at every start.
	using RowsByID = std::multimap<std::string_view, pugi::xml_node>;

	Xml m_QuestXML, m_QuestPartsXML, m_QuestTasksXML;
	Rows m_aQuests;
	RowsByID m_Pages, m_Tasks;
};
