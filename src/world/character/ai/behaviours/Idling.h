#pragma once

#include "world/character/ai/Behaviour.h"

// Standing about, and the waves.
class Idling : public Behaviour
{
public:
	using Behaviour::Behaviour;
	// How long people stand, in seconds.
	static double AWhile();

	void StartIdleBehaviour(bool bWave);
	// Steps aside from somebody who idles on the same spot; false when nobody does.
	bool DontStandTooCloseToOthers();
	// That, or else idling.
	void StandAbout();

	void StartWelcomeWaveBehaviour();
	void EndWelcomeWave();
	void JustWave(int iSeconds);
	// Goes to stand beside the house owner, if they are in the room.
	bool TryToWaveToPlayer();
	void WaveAtPlayer();

private:
	AIGoal OnTheSpot(int iAction, double fSeconds) const;
};
