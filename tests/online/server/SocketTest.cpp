#include <thread>

#include <netinet/in.h>
#include <sys/socket.h>

#include "platform/network/WebSocket.h"
#include "service/SocketServer.h"
#include "tests/online/server/Asking.h"

namespace {
constexpr const char* ksKey = "K3yK3yK3yK3y";
constexpr const char* ksSecret = "S3cr3tS3cr3tS3cr3tS3cr3tS3cr3t00";

// The service as another program on this machine.
class Remote
{
public:
	Remote(const std::string& sStore, int iPort)
		: m_Service(
			  sStore, INSTALL_TREE "/Service", [](const std::string& sLine) { ADD_FAILURE() << sLine; }, 0),
		  m_Server(m_Service, iPort)
	{
		m_Service.SetSecret(ksSecret);
		m_Thread = std::thread([this] { m_Server.Run(); });
	}
	~Remote()
	{
		m_Server.End();
		m_Thread.join();
	}
	int Port() const { return m_Server.Port(); }

private:
	service::Service m_Service;
	service::SocketServer m_Server;
	std::thread m_Thread;
};

class OverSocket : public Asking
{
protected:
	OverSocket() : m_Remote(std::in_place, Store(), 0), m_iPort(m_Remote->Port())
	{
		Set("ws://127.0.0.1:" + std::to_string(m_iPort));
	}
	// The game goes first, so that it doesn't hear the service end.
	~OverSocket() override { Loop::EndGame(); }

	std::string Store() const { return m_sStorage + "/remote.db"; }
	static void Set(const std::string& sAddress, const char* sSecret = ksSecret)
	{
		const Value settings = {{"address", sAddress}, {"key", ksKey}, {"secret", sSecret}};
		Files::WriteNow(Files::Storage("service.json"), settings.dump());
	}

	std::optional<Remote> m_Remote;
	const int m_iPort;
};
} // namespace

TEST_F(OverSocket, ANewPlayerSignsInSavesAndComesBack)
{
	Play("run parts/new_player.play\nowner Ada Smith\ncoins 4321\nwait 8");
	RestartToPlay();
	Play("expect coins 4321\nexpect people 1\nexpect sent CC_CPD 1");
	EXPECT_EQ(service::Service::LastHouse(Store())["person"][0]["Forename"], "Ada");
	EXPECT_FALSE(Files::Exists(Files::Storage("houses.db")));
	EXPECT_TRUE(TraceLog::Contains("/ws/***"));
	EXPECT_FALSE(TraceLog::Contains(ksKey) || TraceLog::Contains(ksSecret));
}

TEST_F(OverSocket, ASaveOutlastsARestartOfTheService)
{
	SignIn();
	Value furniture;
	for (int i = 0; i < 2000; ++i)
		furniture.push_back({{"FurnitureID", i}, {"name", std::string(100, 'x')}});
	m_Remote.reset();
	Add(kiRequestSaveGameData, Value::array({{{"NewFurniture", furniture}}}).dump());
	Pass(20, 0.25);
	EXPECT_THAT(m_aResults, IsEmpty());

	m_Remote.emplace(Store(), m_iPort);
	Pass(30, 0.25);
	EXPECT_THAT(m_aResults, ElementsAre(kiRequestSuccess));
	size_t uPieces = 0;
	Server().SetHouseDataLoadedCallback([&](const Value& house) { uPieces = house["furniture"].size(); });
	Ask(kiRequestGetHouse, R"(["DESKTOP_tester"])");
	EXPECT_EQ(uPieces, 2000u);
}

TEST_F(OverSocket, NothingIsSentWithoutTheSecretOrOverAnOpenLineToAnotherMachine)
{
	const std::string sHere = "://127.0.0.1:" + std::to_string(m_iPort);
	for (const auto& [sAddress, sWhy] : {std::pair<std::string, const char*>("ws" + sHere, "signature"),
										 {"ws://192.0.2.1", "not encrypted"},
										 {"http" + sHere, "no WebSocket address"}})
	{
		Loop::EndGame();
		Set(sAddress, "a guess");
		Ask(kiRequestSignInMOB, R"(["DESKTOP_tester", "test"])");
		EXPECT_EQ(Sent("authenticateDevice"), 0u);
		EXPECT_TRUE(TraceLog::Contains(sWhy)) << sAddress;
	}
}

// Only when the line counts as closed is it dialled again.
TEST(WebSocketTest, ACallThatIsTakenAndNeverAnsweredEnds)
{
	const int iSocket = socket(AF_INET, SOCK_STREAM, 0);
	sockaddr_in address{};
	address.sin_family = AF_INET;
	address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
	socklen_t uSize = sizeof(address);
	ASSERT_EQ(bind(iSocket, reinterpret_cast<sockaddr*>(&address), uSize), 0);
	ASSERT_EQ(listen(iSocket, 1), 0);
	ASSERT_EQ(getsockname(iSocket, reinterpret_cast<sockaddr*>(&address), &uSize), 0);
	WebSocket line("ws://127.0.0.1:" + std::to_string(ntohs(address.sin_port)), 1000);
	EXPECT_TRUE(line.Wait(1, 120));
	EXPECT_EQ(line.GetState(), WebSocket::State::Closed);
	close(iSocket);
}
