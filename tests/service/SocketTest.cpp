#include <list>
#include <thread>

#include <arpa/inet.h>
#include <sys/socket.h>

#include "service/SocketServer.h"
#include "tests/service/Client.h"

namespace {
// As much of a WebSocket client as it takes to be a bad one.
class Wire
{
public:
	Wire(int iPort, const std::string& sHeaders = "")
	{
		m_iSocket = socket(AF_INET, SOCK_STREAM, 0);
		sockaddr_in address{};
		address.sin_family = AF_INET;
		address.sin_port = htons(iPort);
		address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
		const timeval patience{120, 0};
		setsockopt(m_iSocket, SOL_SOCKET, SO_RCVTIMEO, &patience, sizeof(patience));
		EXPECT_EQ(connect(m_iSocket, reinterpret_cast<sockaddr*>(&address), sizeof(address)), 0);
		Write("GET /ws/key HTTP/1.1\r\nHost: 127.0.0.1\r\nUpgrade: websocket\r\nConnection: Upgrade\r\n" +
			  sHeaders + "Sec-WebSocket-Key: dGhlIHNhbXBsZSBub25jZQ==\r\nSec-WebSocket-Version: 13\r\n\r\n");
		std::string sAnswer;
		for (char c; !sAnswer.ends_with("\r\n\r\n") && read(m_iSocket, &c, 1) == 1;)
			sAnswer += c;
		m_bOpen = sAnswer.starts_with("HTTP/1.1 101");
	}
	~Wire() { close(m_iSocket); }

	void Write(const std::string& sBytes)
	{
		EXPECT_GT(send(m_iSocket, sBytes.data(), sBytes.size(), MSG_NOSIGNAL), 0);
	}
	struct Fragment
	{
		bool bFirst = true, bLast = true;
	};
	void Send(const std::string& sText) { Write(Frame(sText)); }
	void Send(const std::string& sText, Fragment fragment) { Write(Frame(sText, fragment)); }
	static std::string Frame(const std::string& sText) { return Frame(sText, Fragment()); }
	static std::string Frame(const std::string& sText, Fragment fragment)
	{
		std::string sFrame = {static_cast<char>((fragment.bLast ? 0x80 : 0) | (fragment.bFirst ? 1 : 0)),
							  static_cast<char>(0x80 | 126),
							  static_cast<char>(sText.size() >> 8),
							  static_cast<char>(sText.size()),
							  0,
							  0,
							  0,
							  0};
		return sFrame + sText;
	}
	// Empty when the line is closed.
	std::string Receive()
	{
		const std::string sHead = Read(2);
		if (sHead.empty() || (sHead[0] & 15) != 1)
			return "";
		size_t uSize = sHead[1];
		if (uSize >= 126) {
			const std::string sSize = Read(uSize == 126 ? 2 : 8);
			uSize = 0;
			for (const unsigned char c : sSize)
				uSize = uSize << 8 | c;
		}
		return Read(uSize);
	}
	bool IsCutOff() const
	{
		char c;
		const ssize_t iRead = recv(m_iSocket, &c, 1, MSG_DONTWAIT | MSG_PEEK);
		return iRead == 0 || (iRead < 0 && errno == ECONNRESET);
	}
	bool m_bOpen;

private:
	std::string Read(size_t uSize)
	{
		std::string sBytes(uSize, '\0');
		const ssize_t iRead = recv(m_iSocket, sBytes.data(), uSize, MSG_WAITALL);
		return iRead == static_cast<ssize_t>(uSize) ? sBytes : "";
	}
	int m_iSocket;
};

class SocketServerTest : public testing::Test
{
protected:
	explicit SocketServerTest(int iSecondsToIntroduce = 120) : m_iSecondsToIntroduce(iSecondsToIntroduce) {}
	~SocketServerTest() override
	{
		m_Server.End();
		m_Thread.join();
	}
	const int m_iSecondsToIntroduce;
	TemporaryStore m_Store;
	Street m_Street{m_Store.File()};
	service::SocketServer m_Server{
		*m_Street, 0, {.m_uLines = 20, .m_uBytes = 16 << 20, .m_iSecondsToIntroduce = m_iSecondsToIntroduce}};
	std::thread m_Thread{[this] { m_Server.Run(); }};
};

class ImpatientServerTest : public SocketServerTest
{
protected:
	ImpatientServerTest() : SocketServerTest(3) {}
};

std::string Introduction(const std::string& sRun)
{
	return Value{{"requestId", "1"}, {"event", "introduce"}, {"attributes", {{"run", sRun}}}}.dump();
}

void SendForEver(Wire& wire, size_t uBytes)
{
	wire.Send(std::string(60000, ' '), {.bLast = false});
	for (size_t u = 60000; u < uBytes; u += 60000)
		wire.Send(std::string(60000, ' '), {.bFirst = false, .bLast = false});
}
} // namespace

TEST_F(SocketServerTest, AnswersManyClientsHoweverTheirMessagesArrive)
{
	Wire anna(m_Server.Port()), ben(m_Server.Port());
	const std::string sHello =
		R"({"requestId":"7","event":"introduce","attributes":{"run":"a secret run of a game"}})";
	anna.Send(sHello.substr(0, 20), {.bLast = false});
	ben.Send("nonsense");
	anna.Send(sHello.substr(20), {.bFirst = false});
	EXPECT_EQ(Parsed(anna.Receive())["scriptData"]["available"], true);
	EXPECT_TRUE(Parsed(ben.Receive()).contains("error"));
	// A long answer comes in one piece.
	anna.Send(R"({"requestId":"8","event":"authenticateDevice","attributes":{"deviceId":"DESKTOP_1"}})");
	anna.Send(
		R"({"requestId":"9","event":"LoginUDIDV2","attributes":{"Params":{"DeviceUDID":"DESKTOP_1"}}})");
	anna.Send(
		R"({"requestId":"10","event":"getNeighbourHouseData","attributes":{"CC_NeighbourID":"uid_Nessa"}})");
	anna.Receive();
	anna.Receive();
	EXPECT_GT(Parsed(anna.Receive())["scriptData"]["houseData"]["furniture"].size(), 30);
}

TEST_F(SocketServerTest, TurnsAwayWebPagesAndEndlessMessages)
{
	EXPECT_FALSE(Wire(m_Server.Port(), "Origin: https://example.org\r\n").m_bOpen);
	Wire glutton(m_Server.Port());
	ASSERT_TRUE(glutton.m_bOpen);
	SendForEver(glutton, 4'200'000);
	EXPECT_EQ(glutton.Receive(), "");
	EXPECT_TRUE(Wire(m_Server.Port()).m_bOpen);
}

TEST_F(SocketServerTest, CutsOffAClientWhoseUnreadAnswersPileUp)
{
	Client owner(m_Street, "DESKTOP_anna");
	owner.SignIn();
	Value save;
	for (int i = 0; i < 150; ++i)
		save["NewFurniture"].push_back({{"FurnitureID", i}, {"name", std::string(7000, 'x')}});
	owner.Do("saveGameData_3", {{"CC_SaveObj", save}});
	const auto message = [](const char* sEvent, const Value& attributes) {
		return Value{{"requestId", "1"}, {"event", sEvent}, {"attributes", attributes}}.dump();
	};
	const std::string sAsk = message("CC_GHD", {{"CC_FacebookID", owner.m_sUser}});
	Wire anna(m_Server.Port());
	anna.Send(message("introduce", {{"run", owner.m_sRun}}));
	anna.Receive();
	// What has been read doesn't count.
	for (int i = 0; i < 10; ++i) {
		anna.Send(sAsk);
		ASSERT_GT(anna.Receive().size(), 1u << 20);
	}

	constexpr int kiAsked = 60;
	std::string sAtOnce;
	for (int i = 0; i < kiAsked; ++i)
		sAtOnce += Wire::Frame(sAsk);
	anna.Write(sAtOnce);
	int iAnswered = 0;
	while (iAnswered < kiAsked && !anna.Receive().empty())
		++iAnswered;
	EXPECT_LT(iAnswered, kiAsked / 2);
	EXPECT_TRUE(Wire(m_Server.Port()).m_bOpen);
}

TEST_F(ImpatientServerTest, CutsOffWhoNeverSaysWhoTheyAre)
{
	Wire anna(m_Server.Port()), silent(m_Server.Port()), chatty(m_Server.Port());
	anna.Send(Introduction("a secret run of a game"));
	EXPECT_FALSE(anna.Receive().empty());
	chatty.Send("nonsense");
	EXPECT_FALSE(chatty.Receive().empty());
	EXPECT_EQ(silent.Receive(), "");
	EXPECT_EQ(chatty.Receive(), "");
	anna.Send("nonsense");
	EXPECT_FALSE(anna.Receive().empty());
}

TEST_F(SocketServerTest, IdleLinesLockNobodyOut)
{
	Client player(m_Street, "DESKTOP_anna");
	player.SignIn();
	Wire anna(m_Server.Port());
	anna.Send(Introduction(player.m_sRun));
	anna.Receive();
	std::list<Wire> idle;
	for (int i = 0; i < 60; ++i) {
		EXPECT_TRUE(idle.emplace_back(m_Server.Port()).m_bOpen) << i;
		idle.back().Send(Introduction("a secret run of a pest " + std::to_string(i)));
		idle.back().Receive();
	}
	anna.Send("nonsense");
	EXPECT_FALSE(anna.Receive().empty());
}

TEST_F(SocketServerTest, UnfinishedMessagesFillNoMoreThanTheirRoom)
{
	Wire anna(m_Server.Port());
	const std::string sMessage = Introduction("a secret run of a game");
	anna.Send(sMessage);
	anna.Receive();
	anna.Send(sMessage.substr(0, 40), {.bLast = false});
	std::list<Wire> gluttons;
	for (int i = 0; i < 8; ++i) {
		Wire& glutton = gluttons.emplace_back(m_Server.Port());
		glutton.Send(Introduction("a secret run of a pest " + std::to_string(i)));
		glutton.Receive();
		SendForEver(glutton, 3'000'000);
	}
	anna.Send(sMessage.substr(40), {.bFirst = false});
	EXPECT_FALSE(anna.Receive().empty());
	// They have sent 24 MB, which is 8 too many.
	const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(120);
	ptrdiff_t iCutOff = 0;
	while (iCutOff < 3 && std::chrono::steady_clock::now() < end)
		iCutOff = std::ranges::count_if(gluttons, &Wire::IsCutOff);
	EXPECT_EQ(iCutOff, 3);
}
