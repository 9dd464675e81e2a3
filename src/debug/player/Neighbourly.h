#pragma once

#include <string>

class Plan;
class QuestTask;

// Whatever needs a neighbour: asking for things, the inbox, gifts and visits.
class Neighbourly
{
public:
	explicit Neighbourly(Plan& plan) : m_Plan(plan) {}

	static bool HasNeighbours();
	static void EmptyInbox();
	// Without neighbours only jewels help.
	void AskFor(QuestTask& task);
	// In the grid of neighbours that is open.
	static void ChooseOne();
	// With as many good turns as a visit allows.
	static void Visit(const std::string& sNeighbour);
	// Who helps a neighbour is soon asked by another to be theirs.
	static void MakeFriends();
	void Skip(QuestTask& task);

private:
	// In the quest box; its label begins so.
	static void PressTaskButton(const QuestTask& task, const char* sLabel);
	static void OpenQuestBox(const QuestTask& task);

	Plan& m_Plan;
};
