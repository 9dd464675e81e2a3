#include <benchmark/benchmark.h>

#include "NewHouse.h"
#include "Ratio.h"

#include "debug/world/HouseVerbs.h"
#include "platform/display/Stage.h"
#include "platform/script/ShownTexts.h"
#include "screens/hud/HudManager.h"

// A house after a year of play; its start is measured beside the other one.
namespace {
constexpr double kfFrame = 1.0 / 60;
constexpr const char* ksGrown = "run parts/grown_house.play";

// Goes from room to room and opens what the buttons open, a frame at a time.
class Stroll
{
public:
	// Lets a frame pass. It first calls what the finger does, whose cost is part of that frame.
	using Frame = std::function<void(const std::function<void()>& finger)>;

	Stroll(NewHouse& house, Frame frame) : m_House(house), m_Frame(std::move(frame)) {}

	std::vector<Room*> Rooms() const
	{
		std::vector<Room*> aRooms;
		for (Room* pRoom : m_House->GetRooms())
			if (pRoom->IsBuilt() && pRoom->GetRoomType() != Room::kiRoomTypeFriendRoom)
				aRooms.push_back(pRoom);
		return aRooms;
	}

	void Stay(double fSeconds)
	{
		for (int i = 0; i < fSeconds / kfFrame; ++i)
			m_Frame([] {});
	}

	void Enter(Room* pRoom)
	{
		m_Frame([&] { m_House->TraverseToRoom(pRoom, GameMain::Instance()->GetHouseOwner()); });
		while (m_House->IsTransitioningRooms())
			m_Frame([] {});
		Stay(1);
		Answer();
	}

	// Two pages of each, and out again. False when one of them doesn't open or close.
	bool LookIntoMenus()
	{
		Enter(RoomOfPlay("Ada"));
		for (const char* sButton : {"control_quest", "control_house", "control_family", "control_shop"}) {
			if (!LookInto(sButton) && !(Answer() && LookInto(sButton)))
				return false;
		}
		return true;
	}

	static std::string Stuck()
	{
		std::string sWhy = "a menu did not open or close. On the screen:";
		for (const ShownText& text : ShownTexts())
			sWhy += " | " + text.sText;
		return sWhy;
	}

private:
	// Whoever has something to say. False when nobody had.
	bool Answer()
	{
		int iAnswers = 0;
		while (iAnswers < 10 && (TapText("OK") || TapText("NO")))
			++iAnswers;
		return iAnswers > 0;
	}

	bool LookInto(const std::string& sButton)
	{
		if (!FindThing("CloseButton") && !Tap(sButton))
			return false;
		Tap("next_1");
		return Tap("CloseButton") && !FindThing("CloseButton");
	}

	bool Tap(const std::string& sThing) { return TapAt(FindThing(sThing)); }

	bool TapText(const std::string& sText)
	{
		const std::vector<ShownText> aTexts = ShownTexts();
		const auto found = std::ranges::find(aTexts, sText, &ShownText::sText);
		return found != aTexts.end() && TapAt(found->Where);
	}

	bool TapAt(const std::optional<display::Rectangle>& where)
	{
		if (!where)
			return false;
		for (display::Phase ePhase : {display::Phase::Began, display::Phase::Ended})
			m_Frame([&] {
				display::Stage::Instance()->touch(0, ePhase, where->x + where->width / 2,
												  where->y + where->height / 2);
			});
		Stay(1);
		return true;
	}

	NewHouse& m_House;
	Frame m_Frame;
};

// An hour of rooms and menus, a new room every three seconds. At most 500 MB, and 1.2 times as much as after
// five minutes. It comes before all others, which leave their traces in the heap.
void GrownHouseMemory(benchmark::State& state)
{
	constexpr int kiMinute = 3600;
	NewHouse house(ksGrown);
	int iFrames = 0;
	double fEarly = 0;
	Stroll stroll(house, [&](const auto& finger) {
		finger();
		Loop::Advance(kfFrame);
		// Painting every frame would take the hour itself, and leaves nothing behind that this doesn't.
		if (++iFrames % 60 == 0)
			display::Screen::Draw(), FrameTimes::Finish();
		if (iFrames == 5 * kiMinute)
			fEarly = ResidentMegabytes();
	});
	const std::vector<Room*> aRooms = stroll.Rooms();
	for (auto _ : state)
		for (size_t i = 0; iFrames < 60 * kiMinute; ++i) {
			stroll.Enter(aRooms[i % aRooms.size()]);
			stroll.Stay(1);
			if (i % 20 == 0 && !stroll.LookIntoMenus())
				return state.SkipWithError(Stroll::Stuck().c_str());
		}
	state.counters["MB after 5 minutes"] = fEarly;
	state.counters["MB after an hour"] = ResidentMegabytes();
	state.counters["ratio"] = ResidentMegabytes() / fEarly;
}
BENCHMARK(GrownHouseMemory)->Iterations(1)->Unit(benchmark::kSecond);

// In the living room, autosaves included. At most 5% of a frame.
void GrownHouseUpdate(benchmark::State& state)
{
	NewHouse house(ksGrown);
	house.Play("goto livingroom\nwait 10");
	const double fStart = FrameTimes::ThreadTime();
	for (auto _ : state)
		Loop::Advance(kfFrame);
	state.counters["share_of_frame"] =
		(FrameTimes::ThreadTime() - fStart) / 1000 / state.iterations() / kfFrame;
}
BENCHMARK(GrownHouseUpdate)->Iterations(10000)->Unit(benchmark::kMicrosecond);

// What the game's thread spends on each frame of a walk through all rooms and menus. 99 of 100 frames within
// 16.7 ms.
void GrownHouseWalk(benchmark::State& state)
{
	NewHouse house(ksGrown);
	std::vector<double> afFrames;
	Stroll stroll(house, [&](const auto& finger) {
		FrameTimes::Finish();
		const double fStart = FrameTimes::ThreadTime();
		finger();
		Loop::Frame(kfFrame);
		afFrames.push_back(FrameTimes::ThreadTime() - fStart);
	});
	for (auto _ : state)
		for (int i = 0; Room * pRoom : stroll.Rooms()) {
			stroll.Enter(pRoom);
			if (i++ % 20 == 0 && !stroll.LookIntoMenus())
				return state.SkipWithError(Stroll::Stuck().c_str());
		}
	std::ranges::sort(afFrames);
	state.counters["frames"] = afFrames.size();
	state.counters["median ms"] = afFrames[afFrames.size() / 2];
	state.counters["99 of 100 ms"] = afFrames[afFrames.size() * 99 / 100];
	state.counters["worst ms"] = afFrames.back();
}
BENCHMARK(GrownHouseWalk)->Iterations(1)->Unit(benchmark::kSecond);
} // namespace
