#pragma once

#include <string>

// Keeps a folder for this process alone, until the lock or the process ends. Nothing is written for it, so a
// game that was killed leaves no lock behind, and a full disk is no hindrance.
class FolderLock
{
public:
	explicit FolderLock(const std::string& sFolder);
	FolderLock(const FolderLock&) = delete;
	FolderLock& operator=(const FolderLock&) = delete;
	~FolderLock();

	// Never true on a file system that knows no locks.
	bool IsHeldByAnother() const { return m_bHeldByAnother; }

private:
	int m_iFolder = -1;
	bool m_bHeldByAnother = false;
};
