/*
 * Plays the house game at random but repeatably: one seeded generator throws for each deed, its
 * place and the pause after it. A round is a hundred steps, and after each step the purse and the
 * upgrade levels are checked. After a round the screen is drawn, after every third the app
 * restarts and the rooms are compared with what they were, and then the player must find a way
 * back into play. The latest deeds are kept and printed on failure. As the throws are shared, one
 * added or dropped anywhere changes the deeds that follow under the same seed.
 */
#include <deque>
#include <random>

#include "game/QMR.h"
#include "platform/display/Stage.h"
#include "platform/script/ShownTexts.h"
#include "screens/hud/HudManager.h"
#include "screens/hud/ProgressBar.h"
#include "tests/world/house/HouseGame.h"
#include "world/object/PiggyBank.h"

// A player with no plan and no patience: taps what there is and what there isn't, drags, stays away, ends the
// app. Whatever happens the purse stays sound, there is a way back to play, and what was built is still there
// after the next start. For a longer run, or another one: MONKEY_STEPS=5000 MONKEY_SEED=7.
class Monkey : public HouseGame
{
protected:
	// Text that is no number counts as 0. Fewer than 100 steps make no round at all, as the steps
	// are divided by kiRound, and the last expectation of the test then fails.
	static int Setting(const char* sName, int iUsual) { return getenv(sName) ? atoi(getenv(sName)) : iUsual; }
	// Gives 0 to iSides - 1. It must not be called with 0, which would divide by zero; TapOneOf
	// leaves on an empty list before it throws.
	int Dice(int iSides) { return int(m_Dice() % iSides); }
	static void Wait(int iFrames)
	{
		while (iFrames-- > 0)
			Loop::Advance(1.0 / 60);
	}
	static void Finger(display::Phase ePhase, display::Point at)
	{
		display::Stage::Instance()->touch(0, ePhase, at.x, at.y);
	}
	static display::Point Middle(const display::Rectangle& r)
	{
		return {r.x + r.width / 2, r.y + r.height / 2};
	}
	display::Point Anywhere() { return {double(Dice(1136)), double(Dice(640))}; }

	void Note(const std::string& sDeed)
	{
		m_aLastDeeds.push_back(sDeed);
		if (m_aLastDeeds.size() > 25)
			m_aLastDeeds.pop_front();
	}
	void Do(const std::string& sLine) { Note(sLine), Play(sLine); }

	// Often twice, faster than a frame or two.
	void Tap(display::Point at, const std::string& sWhat)
	{
		for (int iTaps = Dice(5) ? 1 : 2; iTaps > 0; --iTaps) {
			Note("tap " + sWhat + " " + std::to_string(int(at.x)) + " " + std::to_string(int(at.y)));
			Finger(display::Phase::Began, at);
			Wait(Dice(3));
			Finger(display::Phase::Ended, at);
			Wait(Dice(3));
		}
	}

	void Drag()
	{
		Note("drag");
		Finger(display::Phase::Began, Anywhere());
		display::Point at;
		for (int i = 0; i < 4; ++i, Wait(1))
			Finger(display::Phase::Moved, at = Anywhere());
		Finger(display::Phase::Ended, at);
	}

	void TapDoor()
	{
		Room* pRoom = TheHouse().GetCurrentRoom();
		Door* pDoor = pRoom->GetAllDoors()[Dice(pRoom->GetNumDoors())];
		display::Point middle = Middle(pDoor->GetClickArea());
		// The room is scrolled to the door only when the player could have done so; during a
		// dialog or a transition the tap goes to wherever the door happens to be, even off the
		// screen.
		if (HudManager::Instance()->IsFree() && !TheHouse().IsTransitioningRooms())
			pRoom->StopTrackingPlayer(), pRoom->SetRoomOffsetXFromDoor(pDoor);
		Tap(pDoor->localToGlobal(middle.x, middle.y), "door");
	}

	// One of these labels or named things, if any shows.
	bool TapOneOf(std::initializer_list<std::string> aNames)
	{
		std::vector<ShownText> aFound;
		for (const ShownText& text : ShownTexts())
			if (std::ranges::count(aNames, text.sText))
				aFound.push_back(text);
		for (const std::string& sName : aNames)
			if (std::optional<display::Rectangle> where = FindThing(sName))
				aFound.push_back({sName, *where});
		if (aFound.empty())
			return false;
		const ShownText& chosen = aFound[Dice(int(aFound.size()))];
		Tap(Middle(chosen.Where), chosen.sText);
		return true;
	}

	// The builders have a second or two left, so that they finish behind whatever comes next.
	void HurryBuilders()
	{
		Note("the builders are nearly done");
		for (Room* pRoom : TheHouse().GetRooms()) {
			// The smaller value wins, so a room with 0 left keeps it and no building time is
			// lengthened.
			pRoom->m_fConstructionTimeRemaining =
				std::min(pRoom->m_fConstructionTimeRemaining, 1.0 + Dice(2));
			if (pRoom->m_pProgressBar)
				pRoom->m_pProgressBar->RestoreTimer(1 + Dice(2));
		}
	}

	void Step()
	{
		// A throw below 45 with none of these labels in sight falls through to the next branch: 30
		// taps a door then, as 50 would.
		int iDeed = Dice(100);
		if (iDeed < 45 && TapOneOf({"YES", "NO", "OK", "BUY", "CANCEL", "BUILD ROOM", "SKIP", "Unlock",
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

	static bool IsFree()
	{
		return HudManager::Instance()->IsFree() && !HudManager::Instance()->HasDialogs() &&
			   GameMain::Instance()->GetCurrentGameState() != GameMain::kiGameStateDialog &&
			   !TheHouse().IsTransitioningRooms();
	}

	// By saying no to everything the player gets the game back, with its buttons, and can leave the room.
	bool FindsWayOut()
	{
		for (int iTry = 0, iQuiet = 0; iTry < 60; ++iTry, Wait(20)) {
			if (std::optional<display::Rectangle> arrow = FindThing("control_arrow_up");
				arrow && arrow->y < 520)
				Tap(Middle(*arrow), "the raised friends bar");
			// Counts the tries in a row with nothing to refuse and the game free. Three are asked
			// for, 20 frames apart, so that a dialog that comes late starts the count again.
			iQuiet = TapOneOf({"NO", "OK", "CANCEL", "CloseButton"}) || !IsFree() ? 0 : iQuiet + 1;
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
		// A family room's level and its running upgrade make one rising number: level 0 upgrading
		// is 1, finished is 2, the next upgrade 3. An upgrade that ends while the app is away thus
		// counts as no loss.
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
		// Two times in three the game gets time to save; otherwise the restart itself must work
		// but nothing is compared.
		bool bSaved = Dice(3);
		if (bSaved)
			Do("wait 8");
		Note("restart");
		m_Script.RunLine("restart");
		Clock::Step(Dice(3) * 10 * Date::kfHour);
		Play("wait until state playing");
		auto aAfter = Progress();
		// A room that is gone after the restart reads as zeros here, and fails if it had come any
		// further.
		for (const auto& [uiID, aWas] : aBefore)
			for (size_t i = 0; bSaved && i < aWas.size(); ++i)
				EXPECT_GE(aAfter[uiID][i], aWas[i]) << "room " << uiID << " has lost something of kind " << i;
	}

	void TearDown() override
	{
		if (!HasFailure())
			return;
		Play("picture monkey");
		for (const std::string& sDeed : m_aLastDeeds)
			std::cerr << "    " << sDeed << "\n";
	}

	std::mt19937 m_Dice{unsigned(Setting("MONKEY_SEED", 1))};
	std::deque<std::string> m_aLastDeeds;
};

TEST_F(Monkey, NothingBreaksAndThereIsAlwaysAWayOut)
{
	constexpr int kiRound = 100;
	Play("relative father Tom\nrelative mother Sue\nrelative husband Ben\nrelative sister Eve");
	for (const char* sChild : {"Al", "Bo", "Cy", "Di", "Ed"})
		Play(std::string("relative son ") + sChild);
	Play("level " + std::to_string(Dice(2) ? 80 : 8) + "\ncoins 500000\njewels 2000");
	HudManager::Instance()->SetupBankUpgrade();
	for (Room* pRoom : TheHouse().GetFamilyRoomsList())
		Play("decorate " + std::to_string(pRoom->GetRoomID()) + " 4 12");
	auto aAtFirst = Progress();

	// The usual 400 steps make four rounds, with one restart after the third.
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
