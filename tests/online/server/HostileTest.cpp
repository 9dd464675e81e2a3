#include "online/server/ServiceClient.h"
#include "service/ServiceLink.h"
#include "tests/online/server/Asking.h"

namespace {
// Greets the game as a service would, and then says what the test puts into its mouth.
class Puppet : public ServiceLink
{
public:
	void Send(std::string sMessage) override
	{
		const Value message = Value::parse(sMessage);
		m_sLastID = TextOf(message, "requestId");
		if (message["event"] == "introduce")
			Say(R"({"requestId":"#","scriptData":{}})");
	}
	std::vector<std::string> Poll() override { return std::exchange(m_aReplies, {}); }
	bool Connected() const override { return true; }

	// "#" stands for the id of the last message.
	void Say(std::string sReply)
	{
		if (const size_t i = sReply.find('#'); i != sReply.npos)
			sReply.replace(i, 1, m_sLastID);
		m_aReplies.push_back(std::move(sReply));
	}

private:
	std::string m_sLastID;
	std::vector<std::string> m_aReplies;
};
} // namespace

TEST_F(Asking, NoBadReplyPassesForAGoodOne)
{
	Puppet* pService = new Puppet;
	ServiceClient::s_Tap = [=](auto) { return std::unique_ptr<ServiceLink>(pService); };
	const std::string sGood = R"({"requestId":"#","scriptData":{"a":)";
	std::string sWide;
	for (int i = 0; i < 100000; ++i)
		sWide += "1,\"" + std::to_string(i) + "\":";
	const std::pair<std::string, int> kaReplies[] = {
		{sGood + "1}}", kiRequestSuccess},
		{R"({"requestId":"#"})", kiRequestFailure},
		{R"({"requestId":"#","scriptData":[]})", kiRequestFailure},
		{R"({"requestId":"#","scriptData":{},"error":7})", kiRequestFailure},
		{R"({"requestId":"#x","scriptData":{}})", kiConnectionFailure},
		{R"({"requestId":"#99999999999999999999","scriptData":{}})", kiConnectionFailure},
		{R"({"requestId":{},"error":{}})", kiConnectionFailure},
		{"", kiConnectionFailure},
		{"]]]:", kiConnectionFailure},
		{sGood + "\"\xFF\"}}", kiConnectionFailure},
		{sGood + std::string(100000, '[') + std::string(100000, ']') + "}}", kiConnectionFailure},
		{sGood + sWide + "1}}", kiConnectionFailure},
		{sGood + '"' + std::string(5 << 20, 'x') + "\"}}", kiConnectionFailure},
	};
	for (const auto& [sReply, iResult] : kaReplies) {
		Ask(kiGetNeighbours, "[]");
		pService->Say(sReply);
		Pass(92, 1);
		EXPECT_THAT(m_aResults, ElementsAre(iResult)) << sReply.substr(0, 60);
	}
}
