#pragma once

#include "platform/base/Value.h"

#include <map>
#include <string>

class QuestTask;

// What the player writes down: how far they had come on which day, what they skipped, and what stands in
// their way. It lies in the storage folder, so that a game that is kept can be played on.
class Diary
{
public:
	// Sets the clock to where the diary ends; false when there is none.
	bool Resume();
	void Keep() const;

	// Since the game began.
	int Minutes() const;
	// The first is 1.
	int Day() const;
	// Looks at the house, and notes what is new.
	void Update();
	// The player sits down to play.
	void NoteSitting();
	void NoteSkip(const std::string& sTask, int iJewels);
	// Without a reason it is out of the way.
	void NoteObstacle(const std::string& sWhat, const std::string& sWhy);
	void NoteObstacle(const QuestTask& task, const std::string& sWhy);
	void ForgetObstacles() { m_Obstacles.clear(); }

	// Every active quest is finished and every room open.
	static bool AllIsDone();
	int DaysWithoutNews() const;
	int NumSkips() const { return int(m_Book["skips"].size()); }
	// Sittings that began with nothing in the quest log.
	int NumIdleSittings() const { return int(m_Book["idle"].size()); }
	// Since the game began; -1 for a level that isn't reached.
	int MinutesToLevel(int iLevel) const;
	// Days on end without anything new, within the first month or after it.
	int LongestLull(bool bInFirstMonth) const;

	std::string Report() const;
	std::string Obstacles() const;

private:
	void NoteWaits();

	Value m_Book = {{"levels", Value::array()},
					{"news", Value::array()},
					{"skips", Value::array()},
					{"idle", Value::array()},
					{"waits", Value::object()}};
	std::map<std::string, std::string> m_Obstacles;
};
