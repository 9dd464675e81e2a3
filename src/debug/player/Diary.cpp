/*
 * Keeps a JSON book of how a played game goes and turns it into figures and a text report.
 * Resume() has to come first, as it loads the book or sets the "began" time from which Minutes()
 * and Day() count. Update() then compares the house and the quests with what was last reached and
 * adds level rows, news days and waits for the reading methods. Obstacles stay in memory beside
 * the book and aren't saved by Keep().
 */
#include "debug/player/Diary.h"

#include "data/player/PlayerStats.h"
#include "debug/player/Attention.h"
#include "debug/player/Builder.h"
#include "game/play/InPlay.h"
#include "goals/quest/QuestGroup.h"
#include "goals/quest/QuestManager.h"
#include "goals/quest/tasks/QuestTask.h"
#include "platform/base/Clock.h"
#include "platform/base/Members.h"
#include "platform/base/Trace.h"
#include "platform/base/Value.h"
#include "platform/files/Files.h"
#include "platform/files/Xml.h"
#include "world/house/House.h"
#include "world/house/room/Room.h"

#include <algorithm>
#include <fstream>
#include <utility>

namespace honest {

constexpr const char* ksDiaryFile = "diary.json";
constexpr int kiMonth = 30;

std::string NameOfQuest(uint32_t uiQuest)
{
	return Quests().GetTables().GetQuestXML(uiQuest).child_value("ID");
}

// Rows whose Active is 0 are left out, so they don't hold up AllIsDone().
std::vector<uint32_t> QuestsLeft()
{
	std::vector<uint32_t> aLeft;
	for (uint32_t i = 0; i < Quests().GetTables().GetNumQuests(); ++i)
		if (Xml::Int(Quests().GetTables().GetQuestXML(i), "Active") && !IsQuestDone(i))
			aLeft.push_back(i);
	return aLeft;
}

int CountRoomsBuilt(bool bBuilt)
{
	return int(std::ranges::count_if(TheHouse().GetRooms(), [=](const Room* pRoom) {
		return Builder::IsARoomToOpen(*pRoom) && pRoom->IsBuilt() == bBuilt;
	}));
}

// Right-aligns the cells nine wide: "level" gets four spaces before it, a cell of ten characters
// still gets one. The heading in Report() has to follow the order in which a row yields its
// values.
std::string Columns(const Value& row)
{
	std::string sLine;
	for (const Value& cell : row) {
		const std::string sCell = cell.is_string() ? cell.get<std::string>() : cell.dump();
		sLine += std::string(std::max(9 - int(sCell.size()), 1), ' ') + sCell;
	}
	return sLine + "\n";
}

} // namespace honest

bool Diary::Resume()
{
	std::ifstream file(Files::Storage(honest::ksDiaryFile));
	if (!file) {
		m_Book["began"] = Clock::Now();
		return false;
	}
	m_Book = Value::parse(file);
	// The clock is moved forward at most: a diary that ends before the present leaves it as it is.
	Clock::SetNow(std::max(Clock::Now(), RealOf(m_Book, "now")));
	return true;
}

void Diary::Keep() const
{
	Value book = m_Book;
	book["now"] = Clock::Now();
	Files::WriteNow(Files::Storage(honest::ksDiaryFile), book.dump());
}

int Diary::Minutes() const { return int((Clock::Now() - RealOf(m_Book, "began")) / 60000); }

// Minute 1439 still belongs to day 1, minute 1440 opens day 2.
int Diary::Day() const { return Minutes() / (24 * 60) + 1; }

// ---- Writing

void Diary::Update()
{
	const int iRooms = honest::CountRoomsBuilt(true), iQuests = int(Quests().GetQuestCompletedCount());
	// Adds a row for each level up to the present one, so that level n lies at index n - 1, where
	// MinutesToLevel() looks. Two levels gained between calls get two rows with the same day and
	// figures.
	while (std::ssize(m_Book["levels"]) < honest::Level())
		m_Book["levels"].push_back({{"level", m_Book["levels"].size() + 1},
									{"day", Day()},
									{"coins", honest::Purse().GetNumCoins()},
									{"jewels", honest::Purse().GetPremiumCurrency()},
									{"rooms", iRooms},
									{"rent", TheHouse().GetHouseValue()},
									{"quests", iQuests},
									{"minutes", Minutes()}});
	// A level, a room, or a quest that has come.
	const Value reached = {honest::Level(), iRooms, iQuests + Quests().GetActiveQuests().size()};
	// The exchange stands first so that the new state is stored even when today is already in the
	// news. Finished and open quests are added up: 4 and 2 make 6, finishing one leaves 5 and 1,
	// and a new one makes 7, which is news.
	if (std::exchange(m_Book["reached"], reached) != reached &&
		(m_Book["news"].empty() || m_Book["news"].back() != Day()))
		m_Book["news"].push_back(Day());
	NoteWaits();
}

// The first day and the last on which each quest was seen running.
void Diary::NoteWaits()
{
	for (const QuestGroup* pQuest : Quests().GetActiveQuests()) {
		// A name that isn't in the book yet starts with today twice; later the second number alone
		// moves on, as from [3, 3] to [3, 9].
		Value& days = m_Book["waits"][honest::NameOfQuest(pQuest->GetQuestID())];
		days = {days.is_null() ? Day() : days[0].get<int>(), Day()};
	}
}

void Diary::NoteSitting()
{
	if (Quests().GetActiveQuests().empty() && !honest::QuestsLeft().empty())
		m_Book["idle"].push_back(Day());
}

void Diary::NoteSkip(const std::string& sTask, int iJewels)
{
	m_Book["skips"].push_back("day " + std::to_string(Day()) + ": " + sTask + " (" + std::to_string(iJewels) +
							  " jewels)");
}

void Diary::NoteObstacle(const std::string& sWhat, const std::string& sWhy)
{
	// Traced when the reason changes, so a hindrance met again and again gives one line. As the
	// empty reason is stored too, trouble that comes back is traced anew.
	if (!sWhy.empty() && m_Obstacles[sWhat] != sWhy)
		Trace("Player, day " + std::to_string(Day()) + ": " + sWhat + ": " + sWhy);
	m_Obstacles[sWhat] = sWhy;
}

void Diary::NoteObstacle(const QuestTask& task, const std::string& sWhy)
{
	// A deed that went through gets a text instead of an empty reason, so a task noted here stays
	// listed by Obstacles() until ForgetObstacles().
	NoteObstacle(honest::NameOfQuest(task.m_iQuestID) + ", \"" + task.GetText() + "\"",
				 sWhy.empty() ? "the deed was done" : sWhy);
}

// ---- Reading

bool Diary::AllIsDone() { return honest::QuestsLeft().empty() && honest::CountRoomsBuilt(false) == 0; }

int Diary::DaysWithoutNews() const { return Day() - m_Book["news"].back().get<int>(); }

int Diary::MinutesToLevel(int iLevel) const
{
	return iLevel >= 1 && iLevel <= std::ssize(m_Book["levels"])
			   ? IntOf(m_Book["levels"][iLevel - 1], "minutes")
			   : -1;
}

int Diary::LongestLull(bool bInFirstMonth) const
{
	int iLongest = 0;
	const int iFirst = bInFirstMonth ? 1 : honest::kiMonth + 1;
	// The first month is looked at up to today, quiet days at the end included; after it the count
	// stops at the last day with news. News on days 1, 2 and 6 makes a lull of 3.
	const int iLast = bInFirstMonth ? std::min(Day(), honest::kiMonth) : m_Book["news"].back().get<int>();
	for (int iDay = iFirst, iLull = 0; iDay <= iLast; ++iDay) {
		iLull = std::ranges::count(m_Book["news"], Value(iDay)) ? 0 : iLull + 1;
		iLongest = std::max(iLongest, iLull);
	}
	return iLongest;
}

std::string Diary::Obstacles() const
{
	std::string sAll;
	for (const auto& [sWhat, sWhy] : m_Obstacles)
		if (!sWhy.empty())
			sAll += "\n      " + sWhat + ": " + sWhy;
	// Adds quests that could have come but haven't: with a trigger level, once it is reached (12
	// is passed over at level 10); without one, when no room is left to build.
	for (uint32_t uiQuest : honest::QuestsLeft())
		if (const pugi::xml_node row = Quests().GetTables().GetQuestXML(uiQuest);
			Quests().GetQuestStage(uiQuest) < 0 &&
			(Xml::Int(row, "LevelTriggered") > 0 ? Xml::Int(row, "LevelTriggered") <= honest::Level()
												 : honest::CountRoomsBuilt(false) == 0))
			sAll += "\n      " + honest::NameOfQuest(uiQuest) + " hasn't begun; it depends on \"" +
					row.child_value("Dependancy") + "\"";
	return sAll;
}

std::string Diary::Report() const
{
	constexpr int kiLongWait = 10;
	std::string sReport = honest::Columns({"level", "day", "coins", "jewels", "rooms", "rent", "quests"});
	for (Value row : m_Book["levels"])
		if (row.erase("minutes"); IntOf(row, "level") % 5 == 0)
			sReport += honest::Columns(row);
	sReport += "Day " + std::to_string(Day()) + ": level " + std::to_string(honest::Level()) + ", " +
			   std::to_string(honest::QuestsLeft().size()) + " quests and " +
			   std::to_string(honest::CountRoomsBuilt(false)) + " rooms left.";
	sReport +=
		"\nLevel 5 after " + std::to_string(MinutesToLevel(5)) + " minutes.\nSomething new came on days";
	for (const Value& day : m_Book["news"])
		sReport += " " + day.dump();
	sReport += "\nQuests that took more than " + std::to_string(kiLongWait) + " days:";
	for (const auto& wait : m_Book["waits"].items())
		if (const int iDays = wait.value()[1].get<int>() - wait.value()[0].get<int>(); iDays > kiLongWait)
			sReport += " " + wait.key() + " (" + std::to_string(iDays) + ")";
	sReport += "\nSittings without an open quest: " + std::to_string(NumIdleSittings());
	for (const Value& day : m_Book["idle"])
		sReport += " (day " + day.dump() + ")";
	sReport += "\nTasks skipped: " + std::to_string(NumSkips()) + "\n";
	for (const Value& skip : m_Book["skips"])
		sReport += "  " + skip.get<std::string>() + "\n";
	return sReport;
}
