#pragma once

#include "game/play/GameSide.h"

// A new level: its screen, and what it brings into the house.
class GameLevelUp : GameSide
{
public:
	using GameSide::GameSide;

	// Its screen comes as soon as nothing is in the way.
	void RequestLevelUp();
	void ShowLevelUp();
	void LevelUpDismissed();
	// By the level that the player sees.
	void LevelUpUnlocks(int iLevel);
	// A window, waiting among the stored furniture.
	void AwardWindow();
};
