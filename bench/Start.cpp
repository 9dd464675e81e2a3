#include <benchmark/benchmark.h>

#include <filesystem>
#include <mutex>
#include <set>

#include "platform/Common.h"

#include "NewHouse.h"
#include "Ratio.h"
#include "debug/PlayVerbs.h"
#include "game/EntryPoint.h"
#include "game/QMR.h"
#include "platform/Loop.h"
#include "platform/base/Clock.h"
#include "platform/base/Value.h"
#include "platform/files/Files.h"
#include "platform/files/Xml.h"
#include "platform/picture/Pixels.h"
#include "platform/script/Script.h"
#include "platform/serial/Compress.h"

namespace {
constexpr double kfGiveUp = 30000;
std::mutex s_ReadLock;
std::set<std::string> s_aRead;

void NoteRead(const std::string& sLocation)
{
	std::lock_guard lock(s_ReadLock);
	s_aRead.insert(sLocation);
}

// By the real clock, as a player has it. Milliseconds; 0 when play never came.
double StartToPlay()
{
	double fStart = Clock::Running(), fTook = 0;
	EntryPoint::Start();
	Loop::AddPoll([&] {
		if (QMR::GetGameState() == QMR::kiGameStatePlaying && fTook == 0)
			fTook = Clock::Running() - fStart;
		if (fTook > 0 || Clock::Running() - fStart > kfGiveUp)
			Loop::Quit();
	});
	Loop::Run();
	Loop::EndGame();
	return fTook;
}

double ReadAndDecode()
{
	double fStart = Clock::Running();
	for (const std::string& sFile : s_aRead) {
		std::string sBytes = Files::Read(sFile).value_or("");
		if (sFile.ends_with(".png") || sFile.ends_with(".jpg"))
			benchmark::DoNotOptimize(DecodePicture(sBytes.data(), sBytes.size()));
		else if (sFile.ends_with(".xml"))
			benchmark::DoNotOptimize(Xml::Parse(sBytes));
		else if (sFile.ends_with(".json"))
			benchmark::DoNotOptimize(Value::parse(sBytes, nullptr, false));
		else if (sFile.ends_with(".bin"))
			benchmark::DoNotOptimize(Inflate(sBytes));
	}
	return Clock::Running() - fStart;
}
} // namespace

// A returning player's start, up to the first drawn frame of play, against reading and decoding the files
// that it reads, one after the other. The window is open already. At most 1.5 times as long.
static void Start(benchmark::State& state)
{
	char sStorage[] = "/tmp/quillmere-bench-XXXXXX";
	Files::SetStorageFolder(mkdtemp(sStorage));
	Files::SetInstallFolder(INSTALL_TREE);
	AddPlayVerbs();
	Clock::Freeze(Clock::Now());
	bool bReady = Script({EntryPoint::Start}).RunFile(SOURCE_TREE "/tests/plays/parts/new_player.play");
	Loop::EndGame();
	Clock::Thaw();

	double fStarts = 0, fFiles = 0;
	for (auto _ : state) {
		Files::s_pOnRead = NoteRead;
		double fTook = bReady ? StartToPlay() : 0;
		Files::s_pOnRead = nullptr;
		if (fTook == 0) {
			state.SkipWithError("the game did not reach play");
			break;
		}
		fStarts += fTook;
		fFiles += ReadAndDecode();
	}
	state.counters["files"] = double(s_aRead.size());
	state.counters["start ms"] = fStarts / state.iterations();
	state.counters["files ms"] = fFiles / state.iterations();
	state.counters["ratio"] = fStarts / fFiles;
	std::filesystem::remove_all(sStorage);
}
BENCHMARK(Start)->Unit(benchmark::kMillisecond)->Iterations(10);

// The start of a house after a year of play against that of a new one. At most twice as long.
static void GrownHouseStart(benchmark::State& state)
{
	auto startsAfter = [](const std::string& sStory) {
		constexpr int kiStarts = 5;
		NewHouse house(sStory + "\nwait 8");
		double fTook = 0;
		for (int i = 0; i < kiStarts; ++i) {
			Loop::EndGame();
			Clock::Thaw();
			fTook += StartToPlay();
		}
		return fTook / kiStarts;
	};
	// The starts go by the real calendar, so the houses are made yesterday.
	const std::time_t yesterday = std::time(nullptr) - 24 * 3600;
	char sDate[32];
	std::strftime(sDate, sizeof sDate, "date %F 08:00\n", std::localtime(&yesterday));
	const std::string sYesterday = sDate;
	double fNew = 0, fGrown = 0;
	for (auto _ : state) {
		fNew += startsAfter(sYesterday + "run parts/at_home.play");
		fGrown += startsAfter(sYesterday + "run parts/grown_house.play");
	}
	ReportRatio(state, "grown", fGrown, "new", fNew);
}
BENCHMARK(GrownHouseStart)->Unit(benchmark::kMillisecond)->Iterations(1);
