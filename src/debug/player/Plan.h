#pragma once

#include <functional>
#include <map>
#include <set>
#include <string>

class Diary;
class FunctionalObject;

// What the player has in mind during one round of the house: the goods that are spoken for, the crops that
// are wanted, and what they are saving for.
class Plan
{
public:
	explicit Plan(Diary& diary) : m_Diary(diary) {}

	// These are a Hindrance when the purse is short. Coins that were missed are then saved up.
	void NeedCoins(int iCoins);
	static void NeedJewels(int iJewels);
	static void NeedEnergy();
	static void NeedLevel(int iLevel, const std::string& sFor);
	// What may go on things that nobody has asked for.
	int SpareCoins() const;

	// Puts so many aside, and answers how many of them are still missing.
	int Reserve(int iItem, int iCount);
	int Unreserved(int iItem) const;

	// Does it, and settles what comes of it. Answers what hindered it; nothing when it was done.
	static std::string Try(const std::function<void()>& deed);

	Diary& m_Diary;
	std::map<int, int> m_CropsWanted;					  // by row
	std::set<const FunctionalObject*> m_AppliancesWanted; // by a quest, and so left empty

private:
	std::map<int, int> m_Reserved;
	int m_iSavingFor = 0;
};
