#pragma once

#include <string>

class Person;
class Plan;
class QuestTask;

// The family: who moves in, when they were born and what they wear.
class Relatives
{
public:
	explicit Relatives(Plan& plan) : m_Plan(plan) {}

	// As soon as the level allows one more, up to a dozen.
	void Invite();
	// In the dialog that asks for it.
	static void GiveName();
	void EnterBirthday();
	void Dress(const QuestTask& task);
	void NameTheHouse();
	// With the juice that they ask for.
	void Nurse();

private:
	Plan& m_Plan;
};
