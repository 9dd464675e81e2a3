#include <benchmark/benchmark.h>

#include <fstream>

#include "NewHouse.h"
#include "Ratio.h"
#include "world/family/FamilyManager.h"
#include "world/family/flows/Residents.h"
#include "world/gedcom/GedcomImport.h"

namespace {
// Couples with three children each, who marry and have three of their own.
std::string TreeOf(int iCouples)
{
	std::string sFile = "0 HEAD\n";
	auto Id = [](char cKind, int i) { return "@" + (cKind + std::to_string(i)) + "@"; };
	for (int i = 0; i < iCouples; ++i) {
		for (char cSex : {'M', 'F'})
			sFile += "0 " + Id(cSex, i) + " INDI\n1 NAME " + cSex + std::to_string(i) + " /Smith/\n1 SEX " +
					 cSex + "\n1 BIRT\n2 DATE " + std::to_string(1700 + 300 * i / iCouples) + "\n1 FAMS " +
					 Id('C', i) + "\n";
		sFile += "0 " + Id('C', i) + " FAM\n1 HUSB " + Id('M', i) + "\n1 WIFE " + Id('F', i) + "\n";
		for (int iChild = 3 * i + 1; iChild <= 3 * i + 3; ++iChild)
			sFile += "1 CHIL " + Id(iChild % 2 ? 'M' : 'F', iChild) + "\n";
	}
	return sFile;
}

// In milliseconds, as a player would wait: the frames of the game's made-up clock, and the real work on top.
double Waiting(const std::function<void()>& work)
{
	const std::clock_t start = std::clock();
	const double fBefore = Clock::Running();
	work();
	return Clock::Running() - fBefore + 1e3 * double(std::clock() - start) / CLOCKS_PER_SEC;
}

double TimeToLoad(NewHouse& house)
{
	house.Play("wait 8");
	return Waiting([&] { house.Play("run parts/next_start.play"); });
}

// A tree of 3,000 people, or the one that FAMILY_TREE names, gives its list of owners within a second. The
// house that it fills loads in at most 10 times the time of a new one and stays under 600 MB, and a frame of
// it takes less than 8 ms before it is drawn.
void ImportedHouse(benchmark::State& state)
{
	double fNewHouse;
	{
		NewHouse house;
		fNewHouse = TimeToLoad(house);
	}
	GedcomImport::s_bOffered = true;
	NewHouse house("run parts/new_player.play\nrun world/parts/to_the_family_tree.play");
	GedcomImport::s_bOffered = false;

	const char* sGiven = std::getenv("FAMILY_TREE");
	const std::string sTree = sGiven ? Files::Read(sGiven).value_or("") : TreeOf(1500);
	const std::string sFile = house.Storage() + "/tree.ged";
	std::ofstream(sFile) << sTree;
	Gedcom tree;
	if (!tree.Load(sTree) || tree.GetOwnerCandidates().empty())
		return state.SkipWithError("nobody in it can own a house");
	const std::string sOwner = Gedcom::IndividualToSelectionString(*tree.GetOwnerCandidates().front());

	auto& counters = state.counters;
	for (auto _ : state) {
		counters["list ms"] = Waiting(
			[&] { house.Play("choose_file " + sFile + "\ntouch \"OK\"\nwait for \"Which one are you?\""); });
		counters["moving in ms"] = Waiting([&] { house.Play("touch \"" + sOwner + "\""); });
		counters["load ms"] = TimeToLoad(house);
		counters["load ratio"] = counters["load ms"] / fNewHouse;
		counters["people"] = FamilyManager::Instance()->GetTotalNumPeople();

		constexpr int kiFrames = 3600;
		double fAll = 0, fWorst = 0, fSlow = 0;
		for (int i = 0; i < kiFrames; ++i) {
			const double fStart = FrameTimes::ThreadTime();
			Loop::Advance(1.0 / 60);
			const double fFrame = FrameTimes::ThreadTime() - fStart;
			fAll += fFrame, fWorst = std::max(fWorst, fFrame), fSlow += fFrame > 8;
		}
		counters["frame ms"] = fAll / kiFrames;
		counters["frames over 8 ms"] = fSlow;
		counters["worst frame ms"] = fWorst;
		counters["dependants ms"] =
			Waiting([] { Residents::DependantsOf(*FamilyManager::Instance()->GetAllPeople().at(1)); });
		display::Screen::Picture();
		counters["MB"] = ResidentMegabytes();
	}
}
BENCHMARK(ImportedHouse)->Iterations(1)->Unit(benchmark::kMillisecond);
} // namespace
