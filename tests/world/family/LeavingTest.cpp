/*
 * Deletes a person while a delayed save is still under way, and restarts to see what was kept.
 */
#include "game/play/GameMain.h"
#include "tests/game/play/AtHome.h"
#include "world/family/FamilyManager.h"

using Leaving = AtHome;

TEST_F(Leaving, ADeletionWaitsForTheSaveInFlightAndLosesNothing)
{
	Play("relative father Tom\nfurnish Tom Sofas 0 6 5\nwait 8\nservice delay saveGameData_3 1 3000\ncoins "
		 "600");
	PerformSave();
	GameMain::Instance()->StartDeletePersonDialog(FamilyManager::Instance()->GetAllPeople().at(1));
	// The coins change after the save has begun, so 777 survives only if the deletion waits and
	// then saves again.
	Play("expect \"Tom Smith and his room will be permanently removed\"\ncoins 777\ntouch \"CONFIRM\"\nwait "
		 "1\n"
		 "expect play held\nexpect saved person 2\nwait until state reloading\nwait until state playing");
	RestartToPlay();
	Play("expect people 1\nexpect coins 777\nexpect furniture stored 1");
}
