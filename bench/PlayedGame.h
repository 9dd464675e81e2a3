#pragma once

#include <filesystem>

#include "platform/Common.h"

#include "EntryPoint.h"
#include "debug/PlayVerbs.h"
#include "platform/Loop.h"
#include "platform/base/Clock.h"
#include "platform/files/Files.h"
#include "platform/script/Script.h"

// The game of a new player who has moved in and then played the given lines. Its time is made up, as in a
// play.
class PlayedGame
{
public:
	explicit PlayedGame(const std::string& sLines)
	{
		char sFolder[] = "/tmp/quillmere-bench-XXXXXX";
		m_sStorage = mkdtemp(sFolder);
		Files::SetInstallFolder(INSTALL_TREE);
		Files::SetStorageFolder(m_sStorage);
		Clock::Freeze(Script::kfFirstDay);
		TraceLog::SetSilent(true);
		AddPlayVerbs();
		m_bThere = Script({EntryPoint::Start}, SOURCE_TREE "/tests/plays")
					   .RunText("run parts/at_home.play\n" + sLines, "bench");
	}
	~PlayedGame()
	{
		Loop::EndGame();
		Clock::Thaw();
		std::filesystem::remove_all(m_sStorage);
	}

	// False when one of the lines failed.
	bool m_bThere;

private:
	std::string m_sStorage;
};
