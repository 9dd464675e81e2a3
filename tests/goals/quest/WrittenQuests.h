/*
 * Lets a test load quest tables of its own into the quest manager and play through a save and a
 * reload. Write turns the given quests into three XML tables, starts the manager on them and
 * empties what was saved. Save gathers progress into a map that Reload feeds back after resetting
 * the manager. Progress made since the last Save is therefore absent from the task entries of a
 * Reload.
 */
#pragma once
#include "data/player/PlayerStats.h"
#include "goals/quest/QuestManager.h"
#include "tests/RunningGame.h"
#include "world/family/FamilyManager.h"
#include "world/house/House.h"

// Ada and her father Tom at home, with the quests that the test writes in place of the game's.
class WrittenQuests : public InstalledGame
{
protected:
	struct Task
	{
		std::string sType, sVariable1 = "", sVariable2 = "", sObject = "";
	};
	using Page = std::vector<Task>;
	struct Quest
	{
		std::vector<Page> aPages;
		std::string sDependancy = "", sGiver = "RandomRelative";
		int iLevel = -1, iActive = 1;
	};

	void SetUp() override
	{
		Play("run parts/new_player.play\nrun parts/moved_in.play\nrelative father Tom\nwait 1");
	}

	// at() throws when fewer quests are running, so a test stops there instead of reading past the
	// end.
	static QuestGroup& Running(size_t iPlace = 0) { return *Quests().GetActiveQuests().at(iPlace); }
	static QuestTask& TaskOf(size_t iPlace = 0, uint32_t uiTask = 0)
	{
		return *Running(iPlace).GetCurrentQuest()->GetTasks().at(uiTask);
	}

	// By row. The quest of row 12 has the ID "Q12" and the title "Quest 12". Nothing is running or saved
	// then.
	void Write(const std::map<int, Quest>& aQuests)
	{
		std::string sQuests, sPages, sTasks;
		// The map must not be empty, since its last key sets the range. Rows have no gaps: with
		// only row 12 given, rows 0 to 11 become inactive quests without pages.
		for (int i = 0; i <= aQuests.rbegin()->first; ++i) {
			const Quest quest = aQuests.contains(i) ? aQuests.at(i) : Quest{.aPages = {}, .iActive = 0};
			const std::string sID = Cell("ID", "Q" + std::to_string(i));
			sQuests +=
				Cell("Row", sID + Cell("Name", "Quest " + std::to_string(i)) + Cell("Ghost", quest.sGiver) +
								Cell("LevelTriggered", std::to_string(quest.iLevel)) +
								Cell("Dependancy", quest.sDependancy) +
								Cell("Active", std::to_string(quest.iActive)));
			// Tasks name their page by its index, so those of the second page carry SubQuestID 1.
			for (size_t iPage = 0; iPage < quest.aPages.size(); ++iPage) {
				sPages += Cell("Row", sID + Cell("IntroText", "Please.") +
										  Cell("CompletionText", "Thank you.") + Cell("Reward", "7,0,0,0"));
				for (const Task& task : quest.aPages[iPage])
					sTasks +=
						Cell("Row", sID + Cell("SubQuestID", std::to_string(iPage)) +
										Cell("TaskType", task.sType) + Cell("Text", "Help %GetFullName%.") +
										Cell("Object", task.sObject) + Cell("Variable1", task.sVariable1) +
										Cell("Variable2", task.sVariable2));
			}
		}
		Quests().StoreXML(Xml::Parse(Cell("T", sQuests)), Xml::Parse(Cell("T", sPages)),
						  Xml::Parse(Cell("T", sTasks)));
		Quests().Init();
		m_aSaved.clear();
	}

	// Gives how many entries went out.
	size_t Save()
	{
		size_t iCount = 0;
		for (const Value& list : {Quests().SaveAllQuestProgress(), Quests().GetQuestProgressList()})
			for (const Value& entry : list) {
				// A later save of the same task replaces its entry but is still counted.
				m_aSaved[{entry["QuestID"], entry["QuestPage"], entry["TaskID"]}] = entry;
				++iCount;
			}
		return iCount;
	}

	// The quests begin anew from what was saved, and from these entries after it.
	void Reload(const Value& more = Value::array())
	{
		Value record, tasks = Value::array();
		Quests().GetServerData(record);
		for (const auto& [key, entry] : m_aSaved)
			tasks.push_back(entry);
		tasks.insert(tasks.end(), more.begin(), more.end());
		Quests().Init();
		Quests().InitFromServerData({{"player", Value::array({record})}});
		Quests().InitQuestsFromServerData(tasks);
	}

private:
	// The text goes in unescaped, so it must not contain characters such as < or &.
	static std::string Cell(const std::string& sName, const std::string& sText)
	{
		return "<" + sName + ">" + sText + "</" + sName + ">";
	}

	std::map<std::array<int, 3>, Value> m_aSaved;
};
