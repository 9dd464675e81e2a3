/*
 * Decides which device and install folder the game sees, and exchanges files for a play while the
 * build's tree stays as it is. It works with symbolic links: a folder starts as a link into the
 * build, and Detach turns it into a real folder of links, in which an entry can be exchanged.
 * While a changed install folder is in use, s_sSoundInstall remembers the build's own; when it is
 * empty, the current folder is the build's.
 */
#include "debug/TestHost.h"

#include <filesystem>

#include "data/config/GameSwitches.h"
#include "game/start/AssetPacks.h"
#include "platform/base/MissingAssets.h"
#include "platform/device/Device.h"
#include "platform/files/Files.h"

namespace fs = std::filesystem;

static constexpr std::string_view ksUnpacked = "-unpacked";
// The install folder that a changed one stands in for.
static std::string s_sSoundInstall;

// Works from either folder: ".../game" and ".../game-unpacked" both give ".../game", to which
// UnpackedInstall adds the suffix again.
static std::string PackedInstall()
{
	std::string sFolder = s_sSoundInstall.empty() ? Files::InstallFolder() : s_sSoundInstall;
	return fs::absolute(
		sFolder.substr(0, sFolder.size() - (sFolder.ends_with(ksUnpacked) ? ksUnpacked.size() : 0)));
}

static std::string UnpackedInstall() { return PackedInstall() + std::string(ksUnpacked); }

// A linked folder becomes one of links, so that what happens in it stays there.
static void Detach(const fs::path& folder)
{
	if (!fs::is_symlink(folder))
		return;
	// The target must be read before the link goes. fs::remove takes away the link alone and
	// leaves what it points to.
	fs::path original = fs::canonical(folder);
	fs::remove(folder);
	fs::create_directory(folder);
	for (const fs::directory_entry& entry : fs::directory_iterator(original))
		fs::create_symlink(entry.path(), folder / entry.path().filename());
}

// Each folder is detached before it is listed, which turns its subfolders into links for the next
// round to detach. sExcept is not handed down, so it spares a folder only directly below the first
// one.
static void DetachAll(const fs::path& folder, std::string_view sExcept = {})
{
	Detach(folder);
	for (const Files::Entry& entry : Files::List(folder))
		if (entry.bFolder && entry.sName != sExcept)
			DetachAll(folder / entry.sName);
}

// The game may then mend its files, and must never reach the build's own.
static bool Replace(const std::string& sLocation, const std::optional<std::string>& sBytes)
{
	MissingAssets::Excuse(fs::path(sLocation).stem());
	if (Files::Exists(Files::Storage("Data")))
		DetachAll(Files::Storage("Data"));
	// fs::remove returns false when there was no such file, and the verb then fails.
	return sBytes ? Files::WriteNow(sLocation, *sBytes) : fs::remove(sLocation);
}

bool TestHost::SetKind(const std::string& sKind)
{
	using enum Device::Platform;
	static const std::map<std::string, Device::Platform> kaKinds = {
		{"desktop", Desktop}, {"android", Android}, {"ios", IOS}};
	auto kind = kaKinds.find(sKind);
	if (kind == kaKinds.end())
		return false;
	Device::Current() = Device::Typical(kind->second);
	// Must come before the folder is chosen: mending afterwards would put the remembered one back
	// over the choice.
	MendInstalled();
	Files::SetInstallFolder(kind->second == IOS ? UnpackedInstall() : PackedInstall());
	return true;
}

std::string TestHost::FreshFolder()
{
	constexpr uintmax_t kuiRoomEnough = uintmax_t(2) << 30;
	std::error_code error;
	// On an error fs::space reports the largest number there is as available, which would pass for
	// plenty of room; hence the second test, which runs after the call.
	bool bInMemory = fs::space("/dev/shm", error).available > kuiRoomEnough && !error;
	std::string sFolder = (bInMemory ? "/dev/shm" : fs::temp_directory_path()) / "quillmere-XXXXXX";
	// mkdtemp replaces the six X in place, so sFolder then holds the real name.
	if (!mkdtemp(sFolder.data()))
		throw std::system_error(errno, std::generic_category(), sFolder);
	return sFolder;
}

std::string TestHost::PicturesFolder()
{
	std::error_code error;
	// If no temporary folder is found, this overload gives an empty path instead of throwing, and
	// the result is relative to the working folder.
	return fs::temp_directory_path(error) / "quillmere-pictures";
}

bool TestHost::SkipUnpacking()
{
	std::string sData = Files::Storage("Data");
	// Nothing needs laying out on iOS, nor where the storage already has its data; both count as
	// success.
	if (Device::GetPlatform() == Device::Platform::IOS || Files::Exists(sData))
		return true;
	if (!Files::Exists(UnpackedInstall() + "/Data"))
		return false;
	fs::create_directories(Files::StorageFolder());
	fs::create_symlink(UnpackedInstall() + "/Data", sData);
	// The thousands of pictures would take longer than the whole start.
	DetachAll(sData, "bitmaps");
	// Written last, so that the version is on record only once the data tree stands.
	return Files::WriteNow(Files::Storage(GameSwitches::ANDROID_ASSETS_FILE_NAME),
						   AssetPacks::VersionFile(GameSwitches::BUILD_ASSETS_VERSION_ANDROID));
}

bool TestHost::ReplaceStored(const std::string& sName, const std::optional<std::string>& sBytes)
{
	return Replace(Files::Storage(sName), sBytes);
}

bool TestHost::ReplaceInstalled(const std::string& sName, const std::optional<std::string>& sBytes)
{
	if (s_sSoundInstall.empty()) {
		// Only the first replacement sets up the changed folder, as one link to the build's. The
		// old location is noted before the switch, and remove_all clears leftovers without
		// following links into the build.
		s_sSoundInstall = fs::absolute(Files::InstallFolder());
		Files::SetInstallFolder(Files::Storage("changed_install"));
		fs::remove_all(Files::InstallFolder());
		fs::create_symlink(s_sSoundInstall, Files::InstallFolder());
	}
	fs::path way = Files::InstallFolder();
	// Only the folders on the way are detached. For "Data/ui/a.png" these are the install folder,
	// Data and ui, but not the file itself.
	for (const fs::path& part : fs::path(sName)) {
		Detach(way);
		way /= part;
	}
	return Replace(Files::Install(sName), sBytes);
}

void TestHost::MendInstalled()
{
	// The exchange empties s_sSoundInstall, so a second call does nothing and the next
	// ReplaceInstalled begins with a fresh link.
	if (!s_sSoundInstall.empty())
		Files::SetInstallFolder(std::exchange(s_sSoundInstall, ""));
}
