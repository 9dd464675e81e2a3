#pragma once

#include <filesystem>

#include "platform/Common.h"

#include "debug/PlayVerbs.h"
#include "game/EntryPoint.h"
#include "game/play/GameMain.h"
#include "platform/Loop.h"
#include "platform/base/Clock.h"
#include "platform/base/Random.h"
#include "platform/files/Files.h"
#include "platform/script/Script.h"
#include "world/house/House.h"

// A new player who has just moved in, or whom the lines of a play have brought further.
class NewHouse
{
public:
	explicit NewHouse(const std::string& sStory = "run parts/new_player.play\nrun parts/moved_in.play")
	{
		Files::SetStorageFolder(mkdtemp(m_sStorage.data()));
		Files::SetInstallFolder(INSTALL_TREE);
		AddPlayVerbs();
		Clock::Freeze(Script::kfFirstDay);
		Random::Seed(1);
		Play(sStory);
	}
	~NewHouse()
	{
		Loop::EndGame();
		Clock::Thaw();
		std::filesystem::remove_all(m_sStorage);
	}

	// A line that fails says why and ends the benchmarks.
	void Play(const std::string& sLines)
	{
		if (!Script({EntryPoint::Start}, SOURCE_TREE "/tests/plays").RunText(sLines, "bench"))
			std::exit(1);
	}
	const std::string& Storage() const { return m_sStorage; }
	House* operator->() const { return GameMain::Instance()->GetHouse(); }

private:
	std::string m_sStorage = "/tmp/quillmere-bench-XXXXXX";
};
