#pragma once

#include "data/player/PlayerStats.h"
#include "debug/ServiceTap.h"
#include "game/play/GameMain.h"
#include "platform/base/Members.h"
#include "tests/RunningGame.h"
#include "world/house/House.h"

// A player who has moved in and has nothing left to save. Saves go straight to the service, not to the
// journal.
class AtHome : public InstalledGame
{
protected:
	void SetUp() override
	{
		Play("host android\n"
			 "service flag disable_offline_mode_android 1\n"
			 "run parts/at_home.play\n"
			 "service forget");
	}

	static GameMain& Game() { return *GameMain::Instance(); }
	// The whole saves that were sent since the last look.
	static std::vector<Value> TakeSaves()
	{
		std::vector<Value> aSaves;
		for (const Value& event : ServiceTap::Sent("saveGameData_3"))
			aSaves.push_back(Member(event, "CC_SaveObj"));
		ServiceTap::ForgetSent();
		return aSaves;
	}
};
