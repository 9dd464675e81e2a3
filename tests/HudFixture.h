#pragma once

#include "data/player/PlayerStats.h"
#include "game/play/GameMain.h"
#include "platform/script/ShownTexts.h"
#include "screens/WhatIsOpen.h"
#include "screens/ghost/Ghost.h"
#include "screens/hud/HudManager.h"
#include "tests/RunningGame.h"

// A player in the running game, and a note of who was called back.
class HudFixture : public InstalledGame
{
protected:
	void SetUp() override { Play("run parts/new_player.play\nrun parts/moved_in.play\nwait 2"); }

	static Ghost& Butler() { return *Ghost::Instance(); }

	static bool Shows(const std::string& sText) { return FindText(ShownTexts(), sText) != nullptr; }
	// The middle of a text that is on the screen, as a play writes a place.
	static std::string PlaceOf(const std::string& sText)
	{
		display::Rectangle where = Where(sText);
		return std::to_string(where.x + where.width / 2) + " " + std::to_string(where.y + where.height / 2);
	}
	static display::Rectangle Where(const std::string& sText)
	{
		std::vector<ShownText> aTexts = ShownTexts();
		const ShownText* pText = FindText(aTexts, sText);
		return pText ? pText->Where : throw std::runtime_error("not on the screen: " + sText);
	}
	void Touch(const std::string& sText) { Play("touch \"" + sText + "\""); }
	void DoubleTap(const std::string& sText) { Play("double_tap \"" + sText + "\""); }
	static bool PlayerIsFree()
	{
		return GameMain::Instance()->GetCurrentGameState() == GameMain::kiGameStateRunning &&
			   MayNow(Want::Control);
	}

	// A callback that writes its name down, and then does what it is given.
	std::function<void()> Note(std::string sName, std::function<void()> then = {})
	{
		return [=, this] {
			m_sCalled += sName + ";";
			if (then)
				then();
		};
	}
	std::string Called() { return std::exchange(m_sCalled, ""); }

	std::string m_sCalled;
};
