/*
 * Takes an exclusive flock on the folder itself without waiting, and keeps the descriptor open,
 * because closing it gives the lock up.
 */
#include "platform/files/FolderLock.h"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include <filesystem>

FolderLock::FolderLock(const std::string& sFolder)
{
	std::error_code error;
	std::filesystem::create_directories(sFolder, error);
	m_iFolder = open(sFolder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
	m_bHeldByAnother = m_iFolder >= 0 && flock(m_iFolder, LOCK_EX | LOCK_NB) != 0 && errno == EWOULDBLOCK;
}

FolderLock::~FolderLock()
{
	if (m_iFolder >= 0)
		close(m_iFolder);
}
