#pragma once

#include "debug/player/Diary.h"

class Plan;

// Somebody who plays the game from its first start, a few sittings a day, and never cheats: they call what a
// tap calls, and are given nothing. docs/plays.md says how to let them play.
class HonestPlayer
{
public:
	// The greedy one skips whatever pays.
	explicit HonestPlayer(bool bGreedy) : m_bGreedy(bGreedy) {}

	// From a new game, or on from the one in the storage folder, to the end of that day or of the game. Fails
	// the play when nothing new has come for weeks.
	void PlayUntil(int iDay);
	const Diary& GetDiary() const { return m_Diary; }

private:
	static void StartApp();
	void SaveAll();
	// Both in minutes since the game began.
	static int SittingAfter(int iMinutes);
	// Answers the minutes until the one after it.
	double WaitForNextSitting();
	void FirstHour();
	void Sit(double fMinutesAway);
	// True when it got anywhere.
	bool DoRound(Plan& plan);
	static void DoChores(Plan& plan, double fMinutesAway);
	static void SpendJewels(Plan& plan);
	static void LookIntoEveryRoom();

	const bool m_bGreedy;
	Diary m_Diary;
};
