#pragma once

#include <atomic>
#include <functional>

#include "platform/files/ZipArchive.h"

// Writes a pack's files out into a folder of the storage, several at a time. They appear there once all of
// them are safely on the disk, so that no half-written file ever counts as whole.
class Unpacker : public Object
{
public:
	// The callback hears whether the pack was written out. Broken files and names that leave the folder are
	// left out with a trace; a full disk fails the whole pack.
	Unpacker(std::shared_ptr<const std::string> pBytes, std::string sFolder, std::string sPack,
			 std::function<void(bool)> onDone);
	double progress() const;

	// True when an earlier start ended while this pack was written out.
	static bool WasInterrupted(const std::string& sFolder, const std::string& sPack);

private:
	struct Work;
	static void WriteFiles(Work& work);
	static void MoveInPlace(Work& work);
	void FilesWritten();
	void Finished();

	std::shared_ptr<Work> m_pWork;
	int m_iWorkers = 0;
	std::function<void(bool)> m_OnDone;
};
