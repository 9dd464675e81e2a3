#pragma once

#include <chrono>
#include <deque>
#include <list>
#include <set>
#include <string>
#include <unordered_map>

struct lws;

namespace service {
struct Session;

// The line to one client, and what it holds in memory.
struct Line
{
	using Clock = std::chrono::steady_clock;

	// None once the client has hung up. What it had asked before is still done.
	lws* m_pSocket;
	Session* m_pSession;
	// A message whose end is yet to come, whole ones that wait for their turn, and answers on their way.
	std::string m_sComing = {};
	std::deque<std::string> m_Waiting = {}, m_Going = {};
	size_t m_uBytes = 0;
	Clock::time_point m_Heard = Clock::now();
	// Its place among those who wait: the earliest is next.
	Clock::time_point m_Turn{};
};

// What all clients together may take.
struct LineLimits
{
	size_t m_uLines = 1000;
	size_t m_uBytes = 64 << 20;
	int m_iSecondsToIntroduce = 10;
};

// Every line that is open: whose turn it is, and who goes first when there are too many or they hold too
// much.
class Lines
{
public:
	explicit Lines(const LineLimits& limits) : m_Limits(limits) {}

	Line& Open(lws* pSocket, Session* pSession);
	void Forget(Line& line);

	// Each of them counts what the line holds.
	void Hear(Line& line, const char* pData, size_t uSize);
	void MessageEnds(Line& line);
	std::string TakeMessage(Line& line);
	void Answer(Line& line, std::string sReply);
	std::string TakeAnswer(Line& line);

	bool SomebodyWaits() const { return !m_Queue.empty(); }
	// Whose message is next. None when nobody waits, or only who has had their share while others keep
	// asking.
	Line* Next();
	// Whoever asks for much lets the others go first for many times as long, so nobody waits for them.
	void HasWorked(Line& line, Line::Clock::duration time);

	// Who makes room for a new line, or none while there is room: a stranger before a player, and whoever has
	// been silent longest. A game that is cut off dials again at once.
	Line* InTheWay();
	// Who holds most, when all together hold too much.
	Line* Greediest();

private:
	void Count(Line& line, ptrdiff_t iBytes);
	// When the others have had their share.
	Line::Clock::time_point& EarliestTurn(Line& line);
	void Enqueue(Line& line);
	bool MustLetOthersGoFirst(const Line& line) const;

	const LineLimits m_Limits;
	std::list<Line> m_Lines;
	// Those whose messages wait, by their turn.
	std::set<std::pair<Line::Clock::time_point, Line*>> m_Queue;
	// Of players, so nobody begins anew on another line.
	std::unordered_map<int64_t, Line::Clock::time_point> m_EarliestTurns;
	// Who was last served in their turn, and when.
	int64_t m_iLastPlayer = 0;
	Line::Clock::time_point m_LastServed{};
	size_t m_uBytes = 0;
};
} // namespace service
