#pragma once

#include <string>

// The settings of one built-in room. A family room has these defaults.
struct RoomStates
{
	int iUnlockLevel = 0; // as the player's level is shown; -1: never
	int iBuildCost = 0;	  // coins
	int iSkipCost = 0;	  // jewels
	double fConstructionHours = 0;
	std::string sStoredName{};	   // its key in the house, and its name once it is built
	std::string sBackgroundName{}; // how the names of its background files begin
	std::string sThumbName{};	   // the picture of the share prompt
	bool bCanShareUnlock = false;
	std::string sSpriteSheet{}; // uploaded while the room is shown
	bool bSpawnsRubbish = true;
	bool bAICanEnter = true;
	int iInitialSize = 0; // the lowest upgrade level that it is restored with
	bool bCanPlaceFurniture = false;
	bool bCanUnlockEarly = true;
};
