#pragma once

#include <deque>
#include <random>

#include "game/QMR.h"
#include "game/play/GameMain.h"
#include "platform/display/Stage.h"
#include "platform/script/ShownTexts.h"
#include "screens/WhatIsOpen.h"
#include "tests/world/house/HouseGame.h"

// A player with no plan and no patience: taps what there is and what there isn't, drags, stays away, ends the
// app. Whatever happens the purse stays sound, there is a way back to play, and what was built is still there
// after the next start. For a longer run, or another one: MONKEY_STEPS=5000 MONKEY_SEED=7.
class Monkey : public HouseGame
{
protected:
	static constexpr int kiRound = 100;
	// In frames, for the patient one who looks for the way out: a question hears no tap until the finger has
	// rested for half a second.
	static constexpr int kiRest = 40;

	static int Setting(const char* sName, int iUsual) { return getenv(sName) ? atoi(getenv(sName)) : iUsual; }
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
		if (MayNow(Want::Control) && !TheHouse().IsTransitioningRooms())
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

	static bool IsFree() { return MayNow(Want::Question) && !TheHouse().IsTransitioningRooms(); }

	static bool IsPlaying() { return QMR::GetGameState() == QMR::kiGameStatePlaying; }
	static bool IsAway() { return QMR::m_bVisitingMode || QMR::m_bSecondHomeMode; }

	// It would rightly lose its house by what the options ask. The answers come a moment before the words,
	// and the login page may lie over them.
	bool RefusesToGiveUpTheHouse()
	{
		return std::ranges::count(ShownTexts(), "OPTIONS", &ShownText::sText) && TapOneOf({"NO", "CANCEL"});
	}

	// By saying no, closing what is open, putting the tools away and going home; false when nothing is left
	// of these. The first spin of the slot machine cannot be declined.
	bool TapsWayBack()
	{
		if (FindText(ShownTexts(), "return home"))
			return TapOneOf({"YES"});
		return TapOneOf({"NO", "NO\nTHANKS", "OK", "CANCEL", "CloseButton", "cameraExit", "DONE", "BACK",
						 "PLAY", "BACKHOME_BUTTON", "GO HOME"}) ||
			   (IsOpen(Over::RoomEditor) && TapOneOf({"control_edit_room"}));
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
