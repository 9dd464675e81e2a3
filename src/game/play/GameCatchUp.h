#pragma once

#include "game/play/GameSide.h"
#include "platform/base/ValueFwd.h"

// Takes the player's side out of a house document, and lets the house live through the time that the player
// was away.
class GameCatchUp : GameSide
{
public:
	using GameSide::GameSide;

	// Before the house is built. False for a new player.
	bool InitPlayerStatsFromServerData(const Value& document);
	// After it is built; ends with the catch-up.
	bool InitFromServerData(const Value& document);
	void InitQuestManagerFromData(const Value& questData);
	// Working objects that were restored from their older records are not caught up.
	void ProgressFromLastSession(bool bCurrentObjectRecords);
	// When the whole document is applied.
	void PostLoadInit();

protected:
	// The player's energy grows with it.
	void FollowFamilySize();
	// The player's side of a frame, and the working objects'.
	void PassTime(double fSeconds);

private:
	void PassAbsence(double fSeconds);
	void ProgressRent(bool bWithObjects, bool bHouseSitter);
};
