/*
 * Works out which asset packs still have to be unpacked. The version is a count of unpacked packs,
 * held in GameConfig and in a small deflated file, and Outstanding() starts from it. A separate
 * note names the edition that was unpacked; when it differs from the installed one, the count and
 * the marker files are dropped together.
 */
#include "game/start/AssetPacks.h"

#include "data/config/GameConfig.h"
#include "engine/asset/AssetManager.h"
#include "engine/asset/ZipContainer.h"
#include "engine/utility/Utility.h"
#include "platform/files/Files.h"
#include "platform/serial/Compress.h"

// A file of each of the first packs. Installations older than the version file have these packs unpacked.
static constexpr std::array kaMarkers = {
	"Data/bitmaps/StandardParts/White/THIGH.png",
	"Data/bitmaps/furniture/windows/WINDOW_7.png",
	"Data/spritesheets/wishingwellroom/wishingwellroom.xml",
	"Data/bitmaps/room/shared/ORCHARD_GATE_1.png",
	"Data/persistantAssets/room/shared/utility.png",
};

// The version file, once inflated: a nameless record with one whole number, which stands between these two.
static constexpr std::string_view ksBefore = "\x0A\x0B\x01\x1D"
											 "assets_version\x04",
								  ksAfter = "\x01";
// Larger numbers take more than one byte.
static constexpr int32_t kiOneByteMax = 127;
// VersionFile() writes the number as a single byte, so a larger one must stop the build.
static_assert(GameConfig::BUILD_ASSETS_VERSION_ANDROID <= kiOneByteMax);
static constexpr size_t kiVersionFileMax = 1024;

std::string AssetPacks::Name(int iPack)
{
	// Pack 2 is "pack_3": the index counts from 0, the name from 1.
	return iPack == 0 ? "clothingData" : iPack == 1 ? "furniture" : "pack_" + std::to_string(iPack + 1);
}

static bool IsInPlace(int iPack)
{
	// A pack beyond the markers never counts as in place. A marker alone is not enough, as
	// unpacking may have stopped after writing it.
	return size_t(iPack) < kaMarkers.size() && AssetManager::Instance()->FileExists(kaMarkers[iPack]) &&
		   !ZipContainer::WasInterrupted(AssetPacks::Name(iPack));
}

std::vector<int> AssetPacks::Outstanding()
{
	std::vector<int> aPacks;
	// From version 3 to build 6 this looks at packs 3, 4 and 5. The first two can be skipped by
	// their markers; 5 has none and stays.
	for (int iPack = GameConfig::ASSETS_VERSION; iPack < GameConfig::BUILD_ASSETS_VERSION; ++iPack)
		if (!IsInPlace(iPack))
			aPacks.push_back(iPack);
	return aPacks;
}

std::string AssetPacks::VersionFile(int32_t iVersion)
{
	return Deflate(std::string(ksBefore) + char(iVersion) + std::string(ksAfter));
}

int32_t AssetPacks::ReadVersion()
{
	std::string sLocation = Files::Storage(GameConfig::ASSETS_FILE_NAME);
	if (!Files::Exists(sLocation))
		return 0;
	// A failed read or inflation becomes an empty string, which the length test below refuses.
	std::string sRecord =
		Inflate(Files::Read(sLocation, kiVersionFileMax).value_or(""), kiVersionFileMax).value_or("");
	if (sRecord.size() == ksBefore.size() + 1 + ksAfter.size() && sRecord.starts_with(ksBefore))
		if (int32_t iVersion = uint8_t(sRecord[ksBefore.size()]); iVersion <= kiOneByteMax)
			return iVersion;
	Trace("AssetPacks.ReadVersion() : the version file makes no sense, and counts as missing");
	return 0;
}

void AssetPacks::WriteVersion(int32_t iVersion)
{
	GameConfig::ASSETS_VERSION = iVersion;
	Utility::WriteFile(VersionFile(iVersion), GameConfig::ASSETS_FILE_NAME);
}

void AssetPacks::ForgetUnpacked()
{
	// The markers have to go as well, or IsInPlace() would still pass over the damaged packs.
	GameConfig::ASSETS_VERSION = 0;
	AssetManager::Instance()->DeleteFile(GameConfig::ASSETS_FILE_NAME);
	for (const char* sMarker : kaMarkers)
		AssetManager::Instance()->DeleteFile(sMarker);
}

static std::string EditionNote() { return Files::Storage("packs_edition"); }

// This text matches no edition of that other name, so the next ForgetOlderEdition() sees a
// difference and forgets the packs.
void AssetPacks::UnpackAtNextStart() { Files::Write(EditionNote(), "damaged"); }

void AssetPacks::ForgetOlderEdition()
{
	const std::string sNote = EditionNote();
	const auto sInstalled = Files::Read(Files::Install("Data/packs_edition")), sUnpacked = Files::Read(sNote);
	if (!sInstalled || sInstalled == sUnpacked)
		return;
	// Without an earlier note there is nothing to compare, so the packs stay and only the note is
	// written.
	if (sUnpacked)
		ForgetUnpacked();
	Files::Write(sNote, *sInstalled);
}
