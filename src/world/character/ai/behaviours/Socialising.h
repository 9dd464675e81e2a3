#pragma once

#include "world/character/ai/Behaviour.h"

// People who share a room hug, talk or wave to each other. One of the two picks the other and the place, and
// leads; each then has a goal of their own that names the other.
class Socialising : public Behaviour
{
public:
	using Behaviour::Behaviour;

	bool TryToStartInteraction();
	// With the house owner, who has tapped this person.
	void ForceHug();

	// Once both stand on their spots.
	void StartHug();
	void EndHug();
	void StartGreet();
	void StartTalk();
	void TakeTurns(double fSeconds);
	void EndTalk();

private:
	struct Meeting
	{
		int iAction;
		double fSpacing, fShortest, fLongest;
	};
	// The first in the room who is free and fits.
	Person* FindPartner(bool (*fits)(const Person& self, const Person& other)) const;
	bool Meet(Person& other, const Meeting& meeting);
	// The one on the left leads.
	static void Pair(Person& left, const Vec2F& vLeft, Person& right, const Vec2F& vRight, int iAction,
					 double fSeconds);
	void SetTalking(bool bTalking);

	double m_fTalkTimeSegment = 0;
	bool m_bTalkIsTalking = false, m_bHugIsRomantic = false, m_bHugging = false;
};
