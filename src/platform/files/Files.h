#pragma once

#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

// The two folders that the game lives in: the install folder with what came with it, only read, and its own
// private storage folder. Locations are whole paths; names inside a folder use "/".
class Files
{
public:
	static constexpr size_t kiReadMax = size_t(256) << 20;

	static const std::string& InstallFolder();
	static void SetInstallFolder(const std::string& sFolder);
	static const std::string& StorageFolder();
	static void SetStorageFolder(const std::string& sFolder);

	// The location of a name inside a folder. Names come from packs and servers: one that would leave the
	// folder is refused with a trace, and the location is empty.
	static std::string Join(const std::string& sFolder, std::string_view sName);
	static bool StaysInside(std::string_view sName);
	static std::string Install(std::string_view sName) { return Join(InstallFolder(), sName); }
	static std::string Storage(std::string_view sName) { return Join(StorageFolder(), sName); }

	static bool Exists(const std::string& sLocation);
	struct Entry
	{
		std::string sName;
		bool bFolder;
	};
	// What lies in a folder, in the order of the names; nothing for a missing folder.
	static std::vector<Entry> List(const std::string& sFolder);
	// The whole file; nothing when it is missing or larger than the limit.
	static std::optional<std::string> Read(const std::string& sLocation, size_t iLimit = kiReadMax);
	// Its first bytes, as far as it has any.
	static std::string ReadStart(const std::string& sLocation, size_t iBytes);
	static void Delete(const std::string& sLocation);
	// The file keeps its name; the folder is made if need be.
	static bool MoveInto(const std::string& sFolder, const std::string& sLocation);

	// Writes behind the game's back, in the order asked, and then says whether it went well. The old file
	// stays whole until the new one is safely on the disk; missing folders are made.
	static void Write(const std::string& sLocation, std::string sBytes, std::function<void(bool)> done = {});
	// The same at once, on this thread.
	static bool WriteNow(const std::string& sLocation, std::string_view sBytes);

	// A plain write, for files of which many are flushed and renamed together. For workers.
	static bool WriteUnflushed(const std::string& sLocation, std::string_view sBytes);

	// For measuring: hears of every file that is read whole, on whichever thread reads it.
	static inline void (*s_pOnRead)(const std::string& sLocation) = nullptr;
	// For tests: the next writes stop after so many bytes, as on a full disk; -1 ends that.
	static void FailWritesAfter(int64_t iBytes);
};
