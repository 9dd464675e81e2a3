/*
 * Lets random taps, drags and purse changes loose on a house under construction, and checks that
 * nothing built gets lost. Step() does one deed; after each round of them the game may be
 * restarted, and then FindsWayOut() must get back to a room that can be left. Progress() turns the
 * house into numbers, to be compared across a restart and with the beginning.
 */
#include "screens/hud/widgets/ProgressBar.h"
#include "tests/game/monkey/Monkey.h"
#include "world/object/PiggyBank.h"

// This one builds, upgrades and collects rent.
class MonkeyInANewHouse : public Monkey
{
protected:
	// The builders have a second or two left, so that they finish behind whatever comes next.
	void HurryBuilders()
	{
		Note("the builders are nearly done");
		for (Room* pRoom : TheHouse().GetRooms()) {
			// The smaller value wins, so a room at 0 stays at 0, while one at 3600 drops to 1 or
			// 2.
			pRoom->m_fConstructionTimeRemaining =
				std::min(pRoom->m_fConstructionTimeRemaining, 1.0 + Dice(2));
			if (pRoom->m_pProgressBar)
				pRoom->m_pProgressBar->RestoreTimer(1 + Dice(2));
		}
	}

	void Step()
	{
		// One roll picks the deed, but a failed TapOneOf() falls through: a 30 with none of its
		// labels in sight taps the door instead.
		int iDeed = Dice(100);
		if (!IsPlaying())
			Do("wait until state playing");
		else if (RefusesToGiveUpTheHouse())
			;
		else if (iDeed < 45 && TapOneOf({"YES", "NO", "OK", "BUY", "CANCEL", "BUILD ROOM", "SKIP", "Unlock",
										 "VISIT ROOM", "UPGRADE", "rooms_down", "bank_upgrade"}))
			;
		else if (iDeed < 62)
			TapDoor();
		else if (iDeed < 68)
			TapOneOf({"CloseButton", "bank", "control_shop", "control_house", "control_quest"});
		else if (iDeed < 85)
			Tap(Anywhere(), "at");
		else if (iDeed < 92)
			Drag();
		else if (iDeed < 95)
			HurryBuilders();
		else if (iDeed < 97)
			TheHouse().DepositAllBanks(Dice(40000));
		else
			Dice(4) ? SetPurse(500'000, 2000) : SetPurse(Dice(300), Dice(50));
		Wait(Dice(4) ? Dice(12) : 30 + Dice(40));
	}

	// The player gets the game back, with its buttons, and can leave the room.
	bool FindsWayOut()
	{
		for (int iTry = 0, iQuiet = 0; iTry < 60; ++iTry, Wait(kiRest)) {
			if (!IsPlaying() || RefusesToGiveUpTheHouse())
				continue;
			if (std::optional<display::Rectangle> arrow = FindThing("control_arrow_up");
				arrow && arrow->y < 520)
				Tap(Middle(*arrow), "the raised friends bar");
			// From there only the door leads on.
			if (TheHouse().GetCurrentRoom() == R("photoroom") && IsFree()) {
				TapDoor();
				continue;
			}
			const bool bTapped = TapsWayBack();
			if (!bTapped && !IsFree())
				Tap({568, 320}, "for a needle that waits for it");
			// Three tries in a row must find nothing to close before the door is tested. If the
			// door does nothing the count stays, so the next quiet try goes there again.
			iQuiet = bTapped || !IsFree() ? 0 : iQuiet + 1;
			if (iQuiet < 3 || !FindThing("control_shop"))
				continue;
			Room* pRoom = TheHouse().GetCurrentRoom();
			TapDoor();
			Wait(10);
			if (pRoom->IsExiting() || FindThing("CloseButton") || !IsFree())
				return true;
		}
		return false;
	}

	// For each room, how far it has come.
	static std::map<uint32_t, std::array<int, 3>> Progress()
	{
		// An upgrade under way adds one to twice the level: from level 1 to 2 the number goes 2,
		// 3, 4 and does not drop when the work ends.
		std::map<uint32_t, std::array<int, 3>> aRooms;
		for (const Room* pRoom : TheHouse().GetRooms())
			aRooms[pRoom->GetRoomID()] = {
				pRoom->m_iBuildState,
				pRoom->IsFamilyRoom() ? 2 * pRoom->m_iUpgradeLevel + pRoom->m_bUpgrading : 0,
				pRoom->m_pBank ? pRoom->m_pBank->GetBankSize() : 0};
		return aRooms;
	}

	void RestartAndCompare()
	{
		auto aBefore = Progress();
		// Losses are checked only after a wait in which the game could save; otherwise the restart
		// merely has to reach play.
		bool bSaved = Dice(3) && !IsAway();
		if (bSaved)
			Do("wait 8");
		Note("restart");
		m_Script.RunLine("restart");
		// Up to 20 hours go by, so work may be further on than before; hence the check for at
		// least as much.
		Clock::Step(Dice(3) * 10 * Date::kfHour);
		Play("wait until state playing");
		auto aAfter = Progress();
		for (const auto& [uiID, aWas] : aBefore)
			for (size_t i = 0; bSaved && i < aWas.size(); ++i)
				EXPECT_GE(aAfter[uiID][i], aWas[i]) << "room " << uiID << " has lost something of kind " << i;
	}
};

TEST_F(MonkeyInANewHouse, NothingBreaksAndThereIsAlwaysAWayOut)
{
	Play("relative father Tom\nrelative mother Sue\nrelative husband Ben\nrelative sister Eve");
	for (const char* sChild : {"Al", "Bo", "Cy", "Di", "Ed"})
		Play(std::string("relative son ") + sChild);
	Play("level " + std::to_string(Dice(2) ? 80 : 8) + "\ncoins 500000\njewels 2000");
	HudManager::Instance()->SetupBankUpgrade();
	for (Room* pRoom : TheHouse().GetFamilyRoomsList())
		Play("decorate " + std::to_string(pRoom->GetRoomID()) + " 4 12");
	auto aAtFirst = Progress();

	// Only whole rounds count: 400 steps make four, and fewer than 100 make none, which fails the
	// last check.
	for (int iRound = 0; iRound < Setting("MONKEY_STEPS", 400) / kiRound; ++iRound) {
		if (iRound % 2 == 0)
			TheHouse().TraverseToRoom(Dice(3) ? Ada()->GetRoom() : R("livingroom"), Ada());
		for (int i = 0; i < kiRound; ++i) {
			Step();
			ASSERT_GE(std::min(Coins(), Jewels()), 0);
			for (const Room* pRoom : TheHouse().GetFamilyRoomsList())
				ASSERT_LE(pRoom->m_iUpgradeLevel + pRoom->m_bUpgrading, 2);
		}
		display::Screen::Draw();
		if (iRound % 3 == 2)
			RestartAndCompare();
		ASSERT_TRUE(FindsWayOut()) << "after round " << iRound;
	}
	EXPECT_NE(Progress(), aAtFirst) << "the monkey never got anything built";
}
