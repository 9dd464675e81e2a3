#include <filesystem>

#include <benchmark/benchmark.h>

#include "platform/Common.h"
#include "platform/Loop.h"
#include "platform/base/Value.h"
#include "platform/files/Files.h"
#include "server/ServerManager.h"
#include "server/ServiceClient.h"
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

constexpr int kiAtOnce = 64;

// Both benchmarks get their saves ready made.
template <class Work> void WithSaves(benchmark::State& state, Work work)
{
	const Value save = Save(state.range(0));
	std::vector<ServerManager::Parameters> aSaves;
	while (state.KeepRunningBatch(kiAtOnce)) {
		state.PauseTiming();
		aSaves.assign(kiAtOnce, {save});
		state.ResumeTiming();
		for (ServerManager::Parameters& parameters : aSaves)
			work(std::move(parameters));
	}
}
} // namespace

// The least that sending a save can cost: writing its message as text, and letting it go.
static void RequestText(benchmark::State& state)
{
	Value message = {{"requestId", "1234"},
					 {"event", "saveGameData_3"},
					 {"attributes", {{"CC_UserID", ""}, {"CC_LoginID", 0}, {"CC_RequestID", 1234}}}};
	Value& save = message["attributes"]["CC_SaveObj"];
	WithSaves(state, [&](ServerManager::Parameters parameters) {
		save = std::move(parameters[0]);
		benchmark::DoNotOptimize(message.dump());
	});
}
BENCHMARK(RequestText)->Arg(0)->Arg(7)->Arg(48);

// The same queued, sent, answered and matched. Less than twice as long.
static void RequestAnswered(benchmark::State& state)
{
	char sStorage[] = "/tmp/quillmere-bench-XXXXXX";
	Files::SetStorageFolder(mkdtemp(sStorage));
	Files::SetInstallFolder(INSTALL_TREE);
	ServiceClient::s_Tap = [](auto) { return std::make_unique<Obliging>(); };
	TraceLog::SetSilent(true);
	ServerManager& server = *ServerManager::Instance();
	Loop::Advance(0);
	Loop::Advance(0);

	int64_t iAnswered = 0;
	WithSaves(state, [&](ServerManager::Parameters parameters) {
		server.AddRequest(kiRequestSaveGameData, std::move(parameters), nullptr, [&](auto&) { ++iAnswered; });
		server.Tick(0);
		Loop::Advance(0);
	});
	if (iAnswered != state.iterations())
		state.SkipWithError("not every request was answered");
	Loop::EndGame();
	ServiceClient::s_Tap = nullptr;
	std::filesystem::remove_all(sStorage);
}
BENCHMARK(RequestAnswered)->Arg(0)->Arg(7)->Arg(48);
