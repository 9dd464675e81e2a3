#include "service/FaultyService.h"

#include <algorithm>
#include <set>
#include <sstream>
#include <stdexcept>

#include "service/Value.h"

FaultyService::FaultyService(std::unique_ptr<ServiceLink> pService, std::function<double()> clock)
	: m_pService(std::move(pService)), m_Clock(std::move(clock))
{}

void FaultyService::Script(const std::string& sScript)
{
	static const std::set<std::string> s_Verbs = {"drop",		"lose",	 "refuse", "repeat",
												  "send_twice", "delay", "swap"};
	std::istringstream lines(sScript);
	for (std::string sLine; std::getline(lines, sLine);) {
		std::istringstream words(sLine);
		Rule rule;
		std::string sTimes;
		if (!(words >> rule.m_sVerb))
			continue;
		if (rule.m_sVerb == "offline" || rule.m_sVerb == "online") {
			m_bOnline = rule.m_sVerb == "online";
			continue;
		}
		if (!s_Verbs.contains(rule.m_sVerb) || !(words >> rule.m_sEvent))
			throw std::invalid_argument("No rule for a bad line: " + sLine);
		if (words >> sTimes)
			rule.m_iTimes = sTimes == "always" ? -1 : std::stoi(sTimes);
		words >> rule.m_fDelay;
		m_Rules.push_back(rule);
	}
}

bool FaultyService::Applies(const char* sVerb, const std::string& sEvent, double* pDelay)
{
	const auto it = std::find_if(m_Rules.begin(), m_Rules.end(), [&](const Rule& rule) {
		return rule.m_sVerb == sVerb && (rule.m_sEvent == "*" || rule.m_sEvent == sEvent);
	});
	if (it == m_Rules.end())
		return false;
	if (pDelay)
		*pDelay = it->m_fDelay;
	if (it->m_iTimes > 0 && --it->m_iTimes == 0)
		m_Rules.erase(it);
	return true;
}

void FaultyService::Send(std::string sMessage)
{
	const Value message = Value::parse(sMessage, nullptr, false);
	const std::string sEvent = message.is_object() ? message.value("event", "") : "";
	const std::string sID = message.is_object() ? message.value("requestId", "") : "";
	if (!m_bOnline || Applies("lose", sEvent))
		return;
	if (Applies("refuse", sEvent)) {
		m_Replies.push_back(Value{{"requestId", sID}, {"error", {{"service", "is out of order"}}}}.dump());
		return;
	}
	m_Events[sID] = sEvent;
	if (Applies("send_twice", sEvent))
		m_pService->Send(sMessage);
	m_pService->Send(std::move(sMessage));
}

std::vector<std::string> FaultyService::Poll()
{
	for (std::string& sReply : m_pService->Poll()) {
		const std::string sEvent = m_Events[Value::parse(sReply).value("requestId", "")];
		double fDelay = 0;
		if (!m_bOnline || Applies("drop", sEvent))
			continue;
		if (Applies("delay", sEvent, &fDelay)) {
			m_Late.push_back({std::move(sReply), m_Clock() + fDelay});
			continue;
		}
		if (Applies("swap", sEvent)) {
			m_Held.push_back(std::move(sReply));
			continue;
		}
		if (Applies("repeat", sEvent))
			m_Replies.push_back(sReply);
		m_Replies.push_back(std::move(sReply));
		std::move(m_Held.begin(), m_Held.end(), std::back_inserter(m_Replies));
		m_Held.clear();
	}
	for (auto it = m_Late.begin(); it != m_Late.end();)
		if (it->m_fDue <= m_Clock()) {
			m_Replies.push_back(std::move(it->m_sReply));
			it = m_Late.erase(it);
		} else
			++it;
	return std::exchange(m_Replies, {});
}
