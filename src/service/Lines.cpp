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

// 0 for who hasn't even introduced themselves, 2 for a player who is signed in.
int Standing(const Line& line)
{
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
	if (line.m_Waiting.empty()) {
		line.m_Turn = std::max(line.m_Turn, line.m_Heard);
		m_Queue.emplace(line.m_Turn, &line);
	}
	line.m_Waiting.push_back(std::exchange(line.m_sComing, {}));
	Count(line, kiBesideText);
}

std::string Lines::TakeMessage(Line& line)
{
	m_Queue.erase({line.m_Turn, &line});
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

Line* Lines::Next() { return m_Queue.empty() ? nullptr : m_Queue.begin()->second; }

void Lines::HasWorked(Line& line, Line::Clock::duration time)
{
	line.m_Turn = Line::Clock::now() + kiPatience * time;
	if (!line.m_Waiting.empty())
		m_Queue.emplace(line.m_Turn, &line);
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
