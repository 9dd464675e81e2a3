/*
 * Reads, lists and replaces files with POSIX calls and std::filesystem, and tells of failure by
 * what it returns. Write hands WriteNow to a job; WriteNow writes a file under an unfinished name,
 * flushes it and renames it over the old one. Join gives an empty location for a refused name,
 * which Exists, Delete and WriteNow turn away. The two folders are worked out at the first call
 * unless they were set before.
 */
#include "platform/files/Files.h"

#include <SDL.h>
#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>

#include <atomic>
#include <filesystem>

#include "platform/base/Heap.h"
#include "platform/base/Jobs.h"

namespace fs = std::filesystem;

// A file that is not written to its end yet carries this behind its name. Nobody is shown such files.
static constexpr const char* kUnfinished = ".new";
static std::atomic<int64_t> s_iWritesLeft = -1;
static std::string s_sInstallFolder, s_sStorageFolder;

static std::string FromSDL(char* sPath)
{
	std::string sResult = sPath ? sPath : "";
	SDL_free(sPath);
	return sResult;
}

const std::string& Files::InstallFolder()
{
	if (s_sInstallFolder.empty())
		s_sInstallFolder = FromSDL(SDL_GetBasePath()) + "install";
	return s_sInstallFolder;
}

const std::string& Files::StorageFolder()
{
	if (s_sStorageFolder.empty())
		SetStorageFolder(FromSDL(SDL_GetPrefPath("", "quillmere")));
	return s_sStorageFolder;
}

static std::string WithoutSlash(std::string sFolder)
{
	// A lone "/" stays, as it would otherwise become empty and count as not set.
	while (sFolder.size() > 1 && sFolder.ends_with('/'))
		sFolder.pop_back();
	return sFolder;
}

void Files::SetInstallFolder(const std::string& sFolder) { s_sInstallFolder = WithoutSlash(sFolder); }

void Files::SetStorageFolder(const std::string& sFolder) { s_sStorageFolder = WithoutSlash(sFolder); }

bool Files::StaysInside(std::string_view sName)
{
	// The length is given because the set holds a zero byte, where a C string would end. In a name
	// such a byte would cut the path short in the system calls.
	if (sName.starts_with('/') || sName.find_first_of(std::string_view("\\\0", 2)) != sName.npos)
		return false;
	while (!sName.empty()) {
		size_t iSlash = std::min(sName.find('/'), sName.size());
		// Only a whole part counts: "a..b" passes, while "a/../b" is refused at its second part
		// although it would end up inside.
		if (sName.substr(0, iSlash) == "..")
			return false;
		sName.remove_prefix(std::min(iSlash + 1, sName.size()));
	}
	return true;
}

std::string Files::Join(const std::string& sFolder, std::string_view sName)
{
	if (StaysInside(sName))
		return sFolder + "/" + std::string(sName);
	Trace("Files.Join() : refused a name that leaves its folder: " + std::string(sName));
	return "";
}

bool Files::Exists(const std::string& sLocation)
{
	std::error_code error;
	return !sLocation.empty() && fs::exists(sLocation, error);
}

std::vector<Files::Entry> Files::List(const std::string& sFolder)
{
	std::vector<Entry> aEntries;
	std::error_code error;
	for (fs::directory_iterator i(sFolder, error), end; !error && i != end; i.increment(error))
		if (std::string sName = i->path().filename(); !sName.ends_with(kUnfinished))
			aEntries.push_back({sName, i->is_directory(error)});
	std::ranges::sort(aEntries, {}, &Entry::sName);
	return aEntries;
}

std::optional<std::string> Files::Read(const std::string& sLocation, size_t iLimit)
{
	int iFile = open(sLocation.c_str(), O_RDONLY | O_CLOEXEC);
	if (iFile < 0)
		return {};
	if (s_pOnRead)
		s_pOnRead(sLocation);
	struct stat info
	{
	};
	std::optional<std::string> sBytes;
	// Asked of the open file, so type and size belong to the very file that is read. Folders and
	// devices give nothing.
	if (fstat(iFile, &info) == 0 && S_ISREG(info.st_mode) && size_t(info.st_size) <= iLimit) {
		sBytes.emplace().reserve(size_t(info.st_size));
		// After the reserve the buffer no longer moves, so this address is the one that the resize
		// and the reads fill.
		Heap::WillFill(sBytes->data(), size_t(info.st_size));
		sBytes->resize(size_t(info.st_size));
		size_t iRead = 0;
		for (ssize_t n = 1; n > 0 && iRead < sBytes->size(); iRead += size_t(std::max<ssize_t>(n, 0)))
			n = read(iFile, sBytes->data() + iRead, sBytes->size() - iRead);
		sBytes->resize(iRead);
	}
	close(iFile);
	return sBytes;
}

std::string Files::ReadStart(const std::string& sLocation, size_t iBytes)
{
	const int iFile = open(sLocation.c_str(), O_RDONLY | O_CLOEXEC);
	if (iFile < 0)
		return "";
	std::string sBytes(iBytes, '\0');
	sBytes.resize(size_t(std::max<ssize_t>(read(iFile, sBytes.data(), iBytes), 0)));
	close(iFile);
	return sBytes;
}

void Files::Delete(const std::string& sLocation)
{
	std::error_code error;
	if (!sLocation.empty())
		fs::remove(sLocation, error);
}

bool Files::MoveInto(const std::string& sFolder, const std::string& sLocation)
{
	std::error_code error;
	fs::create_directories(sFolder, error);
	// This overwrites the error of the line before, so the result depends on the rename alone. It
	// cannot cross file systems.
	fs::rename(sLocation, sFolder / fs::path(sLocation).filename(), error);
	return !error;
}

void Files::FailWritesAfter(int64_t iBytes) { s_iWritesLeft = iBytes; }

static bool WriteAll(int iFile, std::string_view sBytes)
{
	int64_t iLeft = s_iWritesLeft;
	// With 10 bytes left, a write of 4 leaves 6; a following write of 8 puts out 6, reports
	// failure and leaves 0.
	if (iLeft >= 0)
		s_iWritesLeft = std::max<int64_t>(iLeft - int64_t(sBytes.size()), 0);
	bool bWhole = iLeft < 0 || size_t(iLeft) >= sBytes.size();
	if (!bWhole)
		sBytes = sBytes.substr(0, size_t(iLeft));
	while (!sBytes.empty()) {
		ssize_t n = write(iFile, sBytes.data(), sBytes.size());
		if (n < 0 && errno == EINTR)
			continue;
		if (n <= 0)
			return false;
		// One call may write only a part, so the rest goes round again.
		sBytes.remove_prefix(size_t(n));
	}
	return bWhole;
}

bool Files::WriteUnflushed(const std::string& sLocation, std::string_view sBytes)
{
	auto create = [&] { return open(sLocation.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, 0600); };
	int iFile = create();
	// The folder is made only after a failed try, which saves that work for the many files whose
	// folder exists.
	if (iFile < 0 && errno == ENOENT) {
		std::error_code error;
		fs::create_directories(fs::path(sLocation).parent_path(), error);
		iFile = create();
	}
	if (iFile < 0)
		return false;
	bool bWritten = WriteAll(iFile, sBytes);
	// The close stands first so that it also runs after a failed write. It can report an error
	// that no write did.
	return close(iFile) == 0 && bWritten;
}

static bool Flush(const std::string& sLocation)
{
	// fsync works on the file, not just on what this descriptor wrote. Opening for reading lets
	// the same function flush a folder, which cannot be opened for writing.
	int iFile = open(sLocation.c_str(), O_RDONLY | O_CLOEXEC);
	bool bFlushed = iFile >= 0 && fsync(iFile) == 0;
	if (iFile >= 0)
		close(iFile);
	return bFlushed;
}

bool Files::WriteNow(const std::string& sLocation, std::string_view sBytes)
{
	std::string sUnfinished = sLocation + kUnfinished;
	// The bytes must be on the disk before the rename, or a power cut could leave the real name
	// with an incomplete file. Flushing the folder then makes the rename itself last.
	if (!sLocation.empty() && WriteUnflushed(sUnfinished, sBytes) && Flush(sUnfinished) &&
		rename(sUnfinished.c_str(), sLocation.c_str()) == 0)
		return Flush(fs::path(sLocation).parent_path());
	unlink(sUnfinished.c_str());
	return false;
}

void Files::Write(const std::string& sLocation, std::string sBytes, std::function<void(bool)> done)
{
	// Carries the result from the job to the function that follows it.
	auto pWritten = std::make_shared<bool>(false);
	Jobs::RunInOrder([=, sBytes = std::move(sBytes)] { *pWritten = WriteNow(sLocation, sBytes); },
					 [=, done = std::move(done)] {
						 if (!*pWritten)
							 Trace("Files.Write() : could not write " + sLocation);
						 if (done)
							 done(*pWritten);
					 });
}
