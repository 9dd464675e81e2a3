/*
 * Gives house tests a running game with an owner already moved in, and short static helpers to
 * reach rooms, doors, the owner and the purse.
 */
#pragma once

#include "data/player/PlayerStats.h"
#include "debug/world/HouseVerbs.h"
#include "tests/RunningGame.h"
#include "world/family/FamilyManager.h"
#include "world/house/House.h"
#include "world/house/door/Door.h"

// A new player's house, in which Ada has just moved in.
class HouseGame : public RunningGame
{
protected:
	void SetUp() override
	{
		// The game must be up before a script can be played in it.
		RunningGame::SetUp();
		Play("run parts/moved_in.play");
	}

	static Room* R(const std::string& sName) { return RoomOfPlay(sName); }
	static Door* DoorOf(const std::string& sFrom, const std::string& sTo)
	{
		// Finds the door on the sFrom side; sFrom must name an existing room, as the result is
		// used unchecked.
		return R(sFrom)->GetDoorToRoom(R(sTo));
	}
	static Person* Ada() { return HouseOwner(); }
	static void SetPurse(int iCoins, int iJewels)
	{
		PlayerStats::Instance()->SetNumCoins(iCoins);
		PlayerStats::Instance()->SetPremiumCurrency(iJewels);
	}
	static int Coins() { return PlayerStats::Instance()->GetNumCoins(); }
	static int Jewels() { return PlayerStats::Instance()->GetPremiumCurrency(); }
};
