/*
 * Indexes the rows of the three quest tables once, so that later lookups need not walk the XML.
 * Quests are kept by their place in the table, pages and tasks by the ID of their quest.
 */
#include "goals/quest/QuestTables.h"

QuestTables::QuestTables(Xml quests, Xml parts, Xml tasks)
	: m_QuestXML(std::move(quests)), m_QuestPartsXML(std::move(parts)), m_QuestTasksXML(std::move(tasks))
{
	for (pugi::xml_node row : m_QuestXML.rows())
		m_aQuests.push_back(row);
	// The key is a view into the XML's own text, so it is good only as long as that table is kept.
	for (pugi::xml_node row : m_QuestPartsXML.rows())
		m_Pages.emplace(row.child_value("ID"), row);
	for (pugi::xml_node row : m_QuestTasksXML.rows())
		m_Tasks.emplace(row.child_value("ID"), row);
}

pugi::xml_node QuestTables::GetQuestXML(uint32_t uiQuest) const
{
	return uiQuest < m_aQuests.size() ? m_aQuests[uiQuest] : pugi::xml_node();
}

int QuestTables::GetQuestIndexFromID(std::string_view sID) const
{
	auto found =
		std::ranges::find_if(m_aQuests, [&](pugi::xml_node row) { return sID == row.child_value("ID"); });
	// Of two rows with the same ID the first one counts.
	return found == m_aQuests.end() ? -1 : int(found - m_aQuests.begin());
}

QuestTables::Rows QuestTables::GetSubQuestXML(std::string_view sID) const
{
	Rows aRows;
	// Rows with equal keys keep the order in which they were added, so the pages come out as the
	// table lists them.
	for (auto [at, end] = m_Pages.equal_range(sID); at != end; ++at)
		aRows.push_back(at->second);
	return aRows;
}

QuestTables::Rows QuestTables::GetQuestTasksXML(std::string_view sID, int iPage) const
{
	Rows aRows;
	// The ID finds the tasks of the whole quest; SubQuestID then picks those of one page.
	for (auto [at, end] = m_Tasks.equal_range(sID); at != end; ++at)
		if (Xml::Int(at->second, "SubQuestID") == iPage)
			aRows.push_back(at->second);
	return aRows;
}
