#pragma once

#include <gtest/gtest.h>

#include <filesystem>

#include "data/player/PlayerStats.h"
#include "debug/PlayVerbs.h"
#include "debug/TestHost.h"
#include "game/EntryPoint.h"
#include "game/play/InPlay.h"
#include "platform/Loop.h"
#include "platform/base/Clock.h"
#include "platform/base/MissingAssets.h"
#include "platform/base/Random.h"
#include "platform/base/Unwatched.h"
#include "platform/display/Screen.h"
#include "platform/files/Files.h"
#include "platform/script/Script.h"
#include "screens/hud/HudManager.h"

// The real game, installed on a desktop with nothing stored, and not started yet. Tests mix the lines of a
// play with C++:
//
//     Play("touch \"YES\"\nwait 2");
//     EXPECT_EQ(PlayerStats::Instance()->GetCoins(), 450);
class InstalledGame : public testing::Test
{
protected:
	InstalledGame()
	{
		if (!display::Screen::IsOpen())
			display::Screen::Open(1136, 640, false);
		Unwatched::s_bUploadsLate = true;
		m_sStorage = TestHost::FreshFolder();
		Files::SetInstallFolder(INSTALL_TREE);
		Files::SetStorageFolder(m_sStorage);
		TestHost::SetKind("desktop");
		Clock::Freeze(Script::kfFirstDay);
		Random::Seed(1);
		TraceLog::Clear();
		MissingAssets::Reset();
		AddPlayVerbs();
	}
	~InstalledGame() override
	{
		if (std::string sMissing = MissingAssets::Take(); !sMissing.empty())
			ADD_FAILURE() << "the game asked in vain for:" << sMissing;
		if (HasFailure() && !m_bPlayFailed)
			TraceLog::PrintLast();
		Loop::EndGame();
		TestHost::MendInstalled();
		TestHost::SetKind("desktop");
		Clock::Thaw();
		std::filesystem::remove_all(m_sStorage);
	}

	static PlayerStats& Player() { return *PlayerStats::Instance(); }
	static HudManager& Hud() { return *HudManager::Instance(); }

	// One line or several; `run` finds files from tests/plays. A line that fails ends the test.
	void Play(const std::string& sLines)
	{
		m_bPlayFailed = !m_Script.RunText(sLines, "Play");
		if (m_bPlayFailed)
			throw std::runtime_error("the play failed; the lines above say why");
	}
	// Ends the game as a kill would, and starts it again up to play.
	void RestartToPlay() { Play("run parts/next_start.play"); }

	std::string m_sStorage;
	bool m_bPlayFailed = false;
	Script m_Script{{EntryPoint::Start, INSTALL_TREE "/../../pictures"}, SOURCE_TREE "/tests/plays"};
};

// The same with a new player who has just come into play.
class RunningGame : public InstalledGame
{
protected:
	void SetUp() override { Play("run parts/new_player.play"); }
};
