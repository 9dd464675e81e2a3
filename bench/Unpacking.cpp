#include <benchmark/benchmark.h>

#include <filesystem>

#include "platform/Common.h"

#include "Ratio.h"
#include "engine/asset/ZipManager.h"
#include "game/start/AssetPacks.h"
#include "platform/Loop.h"
#include "platform/base/Jobs.h"
#include "platform/files/Files.h"

namespace {
constexpr int kiPacks = 30;

// One after the other, as the first start does it.
bool UnpackAll()
{
	int iDone = 0;
	ZipManager* pZips = ZipManager::Instance();
	for (int i = 0; i < kiPacks; ++i) {
		pZips->DestroyZips();
		pZips->SetCompleteCallback([&] { pZips->UncompressZipToDataDirectory([&] { ++iDone; }); });
		pZips->AddZip("Data/ZipData/", AssetPacks::Name(i), 0);
		pZips->Start();
		while (Jobs::Pending())
			Jobs::Pump(true);
	}
	return iDone == kiPacks;
}
} // namespace

// All packs written out by the game, against unzip of the same files. At most 1.5 times as long. The game
// also waits until each pack is safely on the disk, which unzip never does: "flushed ratio" has it wait once,
// at its end.
static void Unpacking(benchmark::State& state)
{
	// With TMPDIR=/dev/shm the disk is left out of it.
	std::string sFolder = std::filesystem::temp_directory_path() / "quillmere-bench-XXXXXX";
	const std::string sStorage = mkdtemp(sFolder.data()), sFlush = "sync -f " + sStorage;
	const std::string sUnzip =
		"unzip -qqo '" INSTALL_TREE "/Data/ZipData/*.zip' -d " + sStorage + "/unzipped";
	Files::SetInstallFolder(INSTALL_TREE);
	Files::SetStorageFolder(sStorage);
	bool bSound = true;
	auto run = [&](const std::string& sCommand) { bSound &= std::system(sCommand.c_str()) == 0; };

	double fGame = 0, fUnzip = 0, fFlush = 0;
	for (auto _ : state) {
		run(sFlush); // what others have left unwritten
		fGame += Time([&] { bSound &= UnpackAll(); });
		fUnzip += Time([&] { run(sUnzip); });
		fFlush += Time([&] { run(sFlush); });
		for (const char* sMade : {"/Data", "/unzipped"})
			std::filesystem::remove_all(sStorage + sMade);
	}
	if (!bSound)
		state.SkipWithError("a pack was not unpacked");
	ReportRatio(state, "game", fGame, "unzip", fUnzip);
	state.counters["flushed ratio"] = fGame / (fUnzip + fFlush);
	Loop::EndGame();
	std::filesystem::remove_all(sStorage);
}
BENCHMARK(Unpacking)->Unit(benchmark::kMillisecond)->Iterations(5);
