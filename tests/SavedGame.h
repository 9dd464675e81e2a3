#pragma once

#include "data/player/PlayerStats.h"
#include "debug/ServiceTap.h"
#include "online/server/ServerManager.h"
#include "online/server/gamedata/GameDataManager.h"
#include "platform/base/Members.h"
#include "tests/RunningGame.h"
#include "world/house/House.h"

// A game in play in which Ada lives in room 8 and her father Tom's room 9 is still to be built. All of that
// is with the service, and nothing is under way.
class SavedGame : public RunningGame
{
protected:
	void SetUp() override
	{
		RunningGame::SetUp();
		Play("run parts/moved_in.play\nrun parts/family.play");
		SaveAll();
		ServiceTap::ForgetSent();
	}

	static Room& RoomNumber(uint32_t uiID) { return *TheHouse().GetRoomByID(uiID); }
	static GameDataManager& Data() { return *GameDataManager::Instance(); }

	void SaveAll()
	{
		PerformSave();
		for (int i = 0; i < 100 && (Data().HasSaveData() || ServerManager::Instance()->HasPendingRequests());
			 ++i)
			Play("wait 0.1");
		ASSERT_FALSE(Data().HasSaveData());
	}
	// The game is ended, and started again so much later.
	void ComeBackAfter(double fSeconds)
	{
		SaveAll();
		Clock::Step(fSeconds * 1000);
		RestartToPlay();
	}
	// The next document of this event has these members in place of its own.
	static void PatchDocument(const std::string& sEvent, const Value& members)
	{
		ServiceTap::Spoil("patch " + sEvent + " 1 " + Value{{"houseData", members}}.dump());
	}
	// Members are laid over a room's record at the service.
	void SaveRoomRecord(const Value& record)
	{
		ServerManager::Instance()->AddRequest(kiRequestAddAllRooms, {Value::array({record})});
		Play("wait 0.1");
	}
	void Visit(const std::string& sNeighbour)
	{
		Play("visit uid_" + sNeighbour + "\nwait until state != playing\nwait until state playing");
	}
	void GoHome() { Play("go_home\nwait until state != playing\nwait until state playing"); }
	static Value SavedRoom(int iID)
	{
		const Value document = ServiceTap::SavedHouse();
		for (const Value& record : ListOf(document, "room"))
			if (IntOf(record, "RoomID") == iID)
				return record;
		return {};
	}
};
