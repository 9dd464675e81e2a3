#include <filesystem>

#include <benchmark/benchmark.h>

#include "online/server/ServerManager.h"
#include "online/server/ServiceClient.h"
#include "platform/Common.h"
#include "platform/Loop.h"
#include "platform/base/Value.h"
#include "platform/files/Files.h"
#include "service/ServiceLink.h"

namespace {
// Says yes to everything, at once: what is measured is the game's side.
class Obliging : public ServiceLink
{
public:
	void Send(std::string) override
	{
		m_aReplies.push_back(R"({"requestId":")" + std::to_string(++m_iMessages) + R"(","scriptData":{}})");
	}
	std::vector<std::string> Poll() override { return std::exchange(m_aReplies, {}); }
	bool Connected() const override { return true; }

private:
	std::vector<std::string> m_aReplies;
	int64_t m_iMessages = 0;
};

// An autosave: the player, and so many rooms that changed.
Value Save(int64_t iRooms)
{
	Value save = {
		{"PlayerStats", {{"Coins", 10450}, {"XP", 3120}, {"Energy", 14}, {"EnergyTimeStamp", 1772352000}}}};
	for (int i = 0; i < iRooms; ++i)
		save["Rooms"].push_back({{"RoomID", i},
								 {"RoomFlags", 285212677},
								 {"DustNumber", 3},
								 {"BankMoney", 120},
								 {"BankTimeStamp", 1772352000}});
	return save;
}

double ProcessorSeconds()
{
	timespec time;
	clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
	return time.tv_sec + time.tv_nsec / 1e9;
}

// What the work takes for a handful of saves that are ready made.
template <class Work> double Cost(const Value& save, Work work)
{
	std::vector<ServerManager::Parameters> aSaves(64, ServerManager::Parameters{save});
	const double fStart = ProcessorSeconds();
	for (ServerManager::Parameters& parameters : aSaves)
		work(std::move(parameters));
	return ProcessorSeconds() - fStart;
}
} // namespace

// The least that sending a save can cost is writing its message as text. "beyond_text" is what queueing,
// sending and matching add to that, as a share of it: less than 1. The two take turns, so that a busy machine
// slows both alike.
static void Request(benchmark::State& state)
{
	char sStorage[] = "/tmp/quillmere-bench-XXXXXX";
	Files::SetStorageFolder(mkdtemp(sStorage));
	Files::SetInstallFolder(INSTALL_TREE);
	ServiceClient::s_Tap = [](auto) { return std::make_unique<Obliging>(); };
	ServerManager& server = *ServerManager::Instance();
	Loop::Advance(0);
	Loop::Advance(0);

	const Value save = Save(state.range(0));
	Value message = {{"requestId", "1234"},
					 {"event", "saveGameData_3"},
					 {"attributes", {{"CC_UserID", ""}, {"CC_LoginID", 0}, {"CC_RequestID", 1234}}}};
	Value& carried = message["attributes"]["CC_SaveObj"];
	const auto frame = [&] { server.Tick(0), Loop::Advance(0); };
	double fText = 0, fWhole = 0;
	for (auto _ : state) {
		fText += Cost(save, [&](ServerManager::Parameters parameters) {
			carried = std::move(parameters[0]);
			benchmark::DoNotOptimize(message.dump());
		});
		fWhole += Cost(save, [&](ServerManager::Parameters parameters) {
			server.AddRequest(kiRequestSaveGameData, std::move(parameters), nullptr, [](const Value&) {});
			frame();
		});
		// The frames would have run anyway.
		fWhole -= Cost(nullptr, [&](const ServerManager::Parameters&) { frame(); });
	}
	state.counters["beyond_text"] = fWhole / fText - 1;
	if (server.HasPendingRequests())
		state.SkipWithError("not every request was answered");
	Loop::EndGame();
	ServiceClient::s_Tap = nullptr;
	std::filesystem::remove_all(sStorage);
}
BENCHMARK(Request)->ArgName("rooms")->Arg(0)->Arg(7)->Arg(48);
