/*
 * Tests the two links that carry messages between the game and the service. LocalService is tried
 * with real stores: replies keep their order, saves sent just before the end survive, and a lost
 * or unusable store is reported. FaultyService wraps another link and spoils the traffic by a
 * script; behind it stands a Parrot, which notes what reaches it and answers at once. Wait polls
 * with a time limit, since LocalService answers in its own time.
 */
#include <chrono>
#include <deque>
#include <thread>

#include "service/FaultyService.h"
#include "service/LocalService.h"
#include "tests/service/Client.h"

using testing::ElementsAre;

namespace {
std::string Message(const std::string& sID, const std::string& sEvent,
					const Value& attributes = Value::object())
{
	return Value{{"requestId", sID}, {"event", sEvent}, {"attributes", attributes}}.dump();
}

constexpr int kiTries = 60000; // of 2 milliseconds at least: the machine may be busy

// Returns as soon as enough replies are in, or with fewer when the tries run out. The last poll
// may bring more than were asked for.
std::vector<Value> Wait(ServiceLink& link, size_t uReplies)
{
	std::vector<Value> replies;
	for (int i = 0; i < kiTries && replies.size() < uReplies; ++i) {
		for (const std::string& sReply : link.Poll())
			replies.push_back(Parsed(sReply));
		std::this_thread::sleep_for(std::chrono::milliseconds(2));
	}
	return replies;
}

// Answers every message at once and remembers what it heard.
class Parrot : public ServiceLink
{
public:
	explicit Parrot(std::string& sHeard) : m_sHeard(sHeard) {}
	void Send(std::string sMessage) override
	{
		const std::string sID = Parsed(sMessage)["requestId"];
		m_sHeard += sID;
		m_Replies.push_back(Value{{"requestId", sID}, {"scriptData", Value::object()}}.dump());
	}
	// The exchange leaves an empty list behind, so each reply is handed out once.
	std::vector<std::string> Poll() override { return std::exchange(m_Replies, {}); }
	bool Connected() const override { return true; }

private:
	// The string belongs to the test, which reads it while the parrot is hidden inside the service
	// it was given to.
	std::string& m_sHeard;
	std::vector<std::string> m_Replies;
};
} // namespace

TEST(LocalService, AnswersInOrderAndFinishesWhatWasSent)
{
	TemporaryStore store;
	const LocalService::Settings settings = {
		store.File(), SOURCE_TREE "/content/tables/Service", [] { return kiMorning; }, {}};
	const Value run = {{"run", "a secret run of a game"}};
	{
		LocalService service(settings);
		service.Send(Message("1", "introduce", run));
		service.Send(Message("2", "authenticateDevice", {{"deviceId", "DESKTOP_1"}}));
		service.Send(Message("3", "LoginUDIDV2", {{"Params", {{"DeviceUDID", "DESKTOP_1"}}}}));
		const auto replies = Wait(service, 3);
		ASSERT_EQ(replies.size(), 3);
		EXPECT_TRUE(service.Connected());
		for (int i = 0; i < 3; ++i)
			EXPECT_EQ(replies[i]["requestId"], std::to_string(i + 1));
		EXPECT_EQ(replies[2]["scriptData"]["timestamp"], kiMorning);
		// Nobody waits for these replies. The service is destroyed at the end of the block and has
		// to finish the 50 saves first.
		for (int i = 1; i <= 50; ++i)
			service.Send(Message("s", "saveGameData_3",
								 {{"CC_RequestID", i}, {"CC_SaveObj", {{"PlayerStats", {{"Coins", i}}}}}}));
	}
	// The app went to the background right after its last save.
	LocalService service(settings);
	// The run signed in before the restart, so introducing it again is enough to open the house.
	service.Send(Message("1", "introduce", run));
	service.Send(Message("2", "CC_GHD", {{"CC_FacebookID", "DESKTOP_1"}}));
	EXPECT_EQ(Wait(service, 2).back()["scriptData"]["houseData"]["player"][0]["Coins"], 50);
}

// All of a new store is in the file beside it, so what is left without that would pass for a new one.
TEST(LocalService, AStoreThatHasLostItsFirstSessionIsNotBegunAnew)
{
	TemporaryStore store, copy;
	LocalService::Settings settings = {
		store.File(), SOURCE_TREE "/content/tables/Service", [] { return kiMorning; }, {}};
	LocalService killed(settings);
	killed.Send(Message("1", "introduce", {{"run", "a secret run of a game"}}));
	ASSERT_EQ(Wait(killed, 1).size(), 1);
	// The first service is still running, so closing it can't yet move the contents of the file
	// beside the store into the one copied here.
	std::filesystem::copy_file(store.File(), copy.File());

	// Stays at -1 unless a fault is reported; atomic, since the report may come from another
	// thread.
	std::atomic<int> iFault = -1;
	settings.m_sStore = copy.File();
	settings.m_Report = [](const std::string&) {};
	settings.m_OnFault = [&](StoreFault eFault) { iFault = int(eFault); };
	// Says that there was a store before, so an empty one counts as damaged and not as new.
	settings.m_bStoreExpected = true;
	LocalService next(settings);
	next.Settle();
	EXPECT_EQ(iFault, int(StoreFault::kDamaged));
}

TEST(LocalService, StaysDisconnectedWithoutAStore)
{
	std::atomic<int> iReports = 0;
	LocalService service({"/nowhere/houses.db", "", {}, [&](const std::string&) { ++iReports; }});
	service.Send(Message("1", "introduce"));
	for (int i = 0; i < kiTries && !iReports; ++i)
		std::this_thread::sleep_for(std::chrono::milliseconds(2));
	EXPECT_EQ(iReports, 1);
	EXPECT_FALSE(service.Connected());
	EXPECT_TRUE(service.Poll().empty());
}

TEST(FaultyService, DoesWhatItsScriptSays)
{
	// Three messages a, b, c; b is a save, the others are logs.
	const struct
	{
		// The ids that the parrot heard and those that were answered, with ! for an error. With
		// "refuse log", a is refused unheard; the rule is then spent, so b and the log c pass:
		// "bc" and "a!bc". "drop" loses the reply, "lose" the message itself.
		const char *m_sScript, *m_sHeard, *m_sReplies;
	} aCases[] = {
		{"", "abc", "abc"},
		{"drop save", "abc", "ac"},
		{"lose *", "bc", "bc"},
		{"lose * 2", "c", "c"},
		{"refuse log", "bc", "a!bc"},
		{"repeat save", "abc", "abbc"},
		{"send_twice save", "abbc", "abbc"},
		{"swap save", "abc", "acb"},
		{"delay save 1 100", "abc", "acb"},
		{"drop * always\nrepeat save", "abc", ""},
		{"offline", "", ""},
		{"offline\n\nonline", "abc", "abc"},
	};
	for (const auto& test : aCases) {
		std::string sHeard, sReplies;
		double fNow = 0;
		FaultyService service(std::make_unique<Parrot>(sHeard), [&] { return fNow; });
		service.Script(test.m_sScript);
		for (const char* sID : {"a", "b", "c"})
			service.Send(Message(sID, *sID == 'b' ? "save" : "log"));
		// The clock is moved by hand and polled at 0, 50 and 100, so a reply held back for 100
		// still comes in the last round.
		for (; fNow <= 100; fNow += 50)
			for (const std::string& sReply : service.Poll())
				sReplies += Parsed(sReply)["requestId"].get<std::string>() +
							(Parsed(sReply).contains("error") ? "!" : "");
		EXPECT_EQ(sHeard, test.m_sHeard) << test.m_sScript;
		EXPECT_EQ(sReplies, test.m_sReplies) << test.m_sScript;
	}
	std::string sHeard;
	FaultyService service(std::make_unique<Parrot>(sHeard), [] { return 0; });
	EXPECT_THROW(service.Script("explode save"), std::invalid_argument);
}
