#pragma once

#include <unistd.h>

#include <filesystem>

#include "platform/Loop.h"
#include "platform/base/Jobs.h"
#include "platform/files/Files.h"

// A fresh install and storage folder for a test.
class Folders
{
public:
	Folders()
	{
		char sFolder[] = "/tmp/quillmere-test-XXXXXX";
		m_Top = mkdtemp(sFolder);
		std::filesystem::create_directories(m_Top / "install");
		std::filesystem::create_directories(m_Top / "storage");
		Files::SetInstallFolder(m_Top / "install");
		Files::SetStorageFolder(m_Top / "storage");
	}
	~Folders()
	{
		Loop::EndGame();
		std::filesystem::remove_all(m_Top);
	}

	// Two minutes at least, since the machine may be busy.
	static void WaitUntil(const std::function<bool()>& done)
	{
		for (int i = 0; i < 120000 && !done(); ++i) {
			Loop::Frame(0.001);
			usleep(1000);
		}
	}

	std::filesystem::path m_Top;
};
