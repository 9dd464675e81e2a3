#include "service/Lines.h"

#include <algorithm>
#include <tuple>
#include <utility>

#include "service/Session.h"

namespace service {
namespace {
// What the smallest message takes beside its text.
constexpr ptrdiff_t kiBesideText = 64;
// A client that keeps the service busy all the time has a 50th of it while others wait.
constexpr int kiPatience = 50;
// Those who have just been answered ask their next question within this time, if they are busy.
constexpr auto kPause = std::chrono::milliseconds(20);

// -1 for who has hung up and may ask anew, 0 for who hasn't even introduced themselves, 2 for a player who is
// signed in.
int Standing(const Line& line)
{
	if (!line.m_pSocket)
		return -1;
	return !line.m_pSession->m_sRun.empty() + (line.m_pSession->m_iAccount != 0);
}
} // namespace

Line& Lines::Open(lws* pSocket, Session* pSession)
{
	return m_Lines.emplace_back(Line{.m_pSocket = pSocket, .m_pSession = pSession});
}

void Lines::Forget(Line& line)
{
	m_uBytes -= line.m_uBytes;
	m_Queue.erase({line.m_Turn, &line});
	m_Lines.remove_if([&](const Line& other) { return &other == &line; });
}

void Lines::Count(Line& line, ptrdiff_t iBytes)
{
	line.m_uBytes += iBytes;
	m_uBytes += iBytes;
}

void Lines::Hear(Line& line, const char* pData, size_t uSize)
{
	line.m_sComing.append(pData, uSize);
	Count(line, uSize);
}

void Lines::MessageEnds(Line& line)
{
	line.m_Heard = Line::Clock::now();
	if (line.m_Waiting.empty())
		Enqueue(line);
	line.m_Waiting.push_back(std::exchange(line.m_sComing, {}));
	Count(line, kiBesideText);
}

std::string Lines::TakeMessage(Line& line)
{
	m_Queue.erase({line.m_Turn, &line});
	if (const auto now = Line::Clock::now(); line.m_Turn <= now) {
		m_iLastPlayer = line.m_pSession->m_iAccount;
		m_LastServed = now;
	}
	std::string sMessage = std::move(line.m_Waiting.front());
	line.m_Waiting.pop_front();
	Count(line, -kiBesideText - std::ssize(sMessage));
	return sMessage;
}

void Lines::Answer(Line& line, std::string sReply)
{
	Count(line, kiBesideText + std::ssize(sReply));
	line.m_Going.push_back(std::move(sReply));
}

std::string Lines::TakeAnswer(Line& line)
{
	std::string sReply = std::move(line.m_Going.front());
	line.m_Going.pop_front();
	Count(line, -kiBesideText - std::ssize(sReply));
	return sReply;
}

Line::Clock::time_point& Lines::EarliestTurn(Line& line)
{
	const int64_t iAccount = line.m_pSession->m_iAccount;
	return iAccount ? m_EarliestTurns[iAccount] : line.m_Turn;
}

void Lines::Enqueue(Line& line)
{
	line.m_Turn = std::max(EarliestTurn(line), line.m_Heard);
	m_Queue.emplace(line.m_Turn, &line);
}

bool Lines::MustLetOthersGoFirst(const Line& line) const
{
	const auto now = Line::Clock::now();
	return line.m_Turn > now && m_iLastPlayer != line.m_pSession->m_iAccount && now < m_LastServed + kPause;
}

Line* Lines::Next()
{
	while (!m_Queue.empty()) {
		Line& line = *m_Queue.begin()->second;
		if (EarliestTurn(line) <= line.m_Turn)
			return MustLetOthersGoFirst(line) ? nullptr : &line;
		// The same player has been answered on another line.
		m_Queue.erase(m_Queue.begin());
		Enqueue(line);
	}
	return nullptr;
}

void Lines::HasWorked(Line& line, Line::Clock::duration time)
{
	EarliestTurn(line) = Line::Clock::now() + kiPatience * time;
	if (!line.m_Waiting.empty())
		Enqueue(line);
}

Line* Lines::InTheWay()
{
	if (m_Lines.size() < m_Limits.m_uLines)
		return nullptr;
	return &*std::ranges::min_element(
		m_Lines, {}, [](const Line& line) { return std::tuple(Standing(line), line.m_Heard); });
}

Line* Lines::Greediest()
{
	return m_uBytes <= m_Limits.m_uBytes ? nullptr : &*std::ranges::max_element(m_Lines, {}, &Line::m_uBytes);
}
} // namespace service
