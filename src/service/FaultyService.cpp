/*
 * Passes messages and replies between a client and another ServiceLink and spoils them by scripted
 * rules. Script fills the rule list, and both directions use it up. Send notes each forwarded
 * message's event under its requestId, and Poll looks it up there to find the rules for a reply.
 * The order of the checks therefore decides which rule is spent first.
 */
#include "service/FaultyService.h"

#include <algorithm>
#include <set>
#include <sstream>
#include <stdexcept>

#include "service/Value.h"

FaultyService::FaultyService(std::unique_ptr<ServiceLink> pService, std::function<double()> clock)
	: m_pService(std::move(pService)), m_Clock(std::move(clock))
{}

void FaultyService::Plug(std::unique_ptr<ServiceLink> pService)
{
	m_pService = std::move(pService);
	m_Events.clear();
	m_Replies.clear();
	m_Held.clear();
	m_Late.clear();
}

void FaultyService::Script(const std::string& sScript)
{
	static const std::set<std::string> s_Verbs = {"drop",  "lose", "refuse", "repeat", "send_twice",
												  "delay", "swap", "garble", "answer", "patch"};
	std::istringstream lines(sScript);
	for (std::string sLine; std::getline(lines, sLine);) {
		// Without a brace, find gives npos and min makes that the line's length, so the data is
		// empty.
		const size_t uData = std::min(sLine.find('{'), sLine.size());
		std::istringstream words(sLine.substr(0, uData));
		Rule rule;
		rule.m_sData = sLine.substr(uData);
		std::string sTimes;
		if (!(words >> rule.m_sVerb))
			continue;
		if (rule.m_sVerb == "offline" || rule.m_sVerb == "online") {
			m_bOnline = rule.m_sVerb == "online";
			continue;
		}
		if (rule.m_sVerb == "mend") {
			m_Rules.clear();
			continue;
		}
		const bool bNeedsData = rule.m_sVerb == "answer" || rule.m_sVerb == "patch";
		// Checking the data here means that Falsify can parse it later without an error. Rules
		// from earlier lines are already in force when this throws.
		if (!s_Verbs.contains(rule.m_sVerb) || !(words >> rule.m_sEvent) ||
			(bNeedsData && !Value::accept(rule.m_sData)))
			throw std::invalid_argument("No rule for a bad line: " + sLine);
		if (words >> sTimes)
			rule.m_iTimes = sTimes == "always" ? -1 : std::stoi(sTimes);
		words >> rule.m_fDelay;
		m_Rules.push_back(rule);
	}
}

std::optional<FaultyService::Rule> FaultyService::Applies(const char* sVerb, const std::string& sEvent)
{
	const auto it = std::ranges::find_if(m_Rules, [&](const Rule& rule) { return rule.Fits(sVerb, sEvent); });
	if (it == m_Rules.end())
		return {};
	// A copy, since the rule may be erased before it is returned. A count of -1 ("always") is
	// never counted down.
	const Rule rule = *it;
	if (it->m_iTimes > 0 && --it->m_iTimes == 0)
		m_Rules.erase(it);
	return rule;
}

void FaultyService::Falsify(std::string& sReply, const std::string& sEvent)
{
	Value reply = Value::parse(sReply);
	if (const auto rule = Applies("answer", sEvent))
		reply = {{"requestId", reply["requestId"]}, {"scriptData", Value::parse(rule->m_sData)}};
	// Patches add up.
	for (Rule& rule : m_Rules)
		if (rule.Fits("patch", sEvent) && reply.contains("scriptData")) {
			reply["scriptData"].merge_patch(Value::parse(rule.m_sData));
			rule.m_iTimes -= rule.m_iTimes > 0;
		}
	// Spent patches go only after the loop, because erasing inside it would break the iteration.
	m_Rules.remove_if([](const Rule& rule) { return rule.m_iTimes == 0; });
	sReply = reply.dump();
	// Garbling comes last: half a reply could no longer be parsed for the other changes.
	if (Applies("garble", sEvent))
		sReply.resize(sReply.size() / 2);
}

void FaultyService::Send(std::string sMessage)
{
	// Unreadable text gives a discarded value instead of an exception. Its event stays empty, so
	// only "*" rules fit it.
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
		if (!m_bOnline || Applies("drop", sEvent))
			continue;
		Falsify(sReply, sEvent);
		if (const auto rule = Applies("delay", sEvent)) {
			// With the clock at 1000 and a delay of 5000, the reply is due at 6000.
			m_Late.push_back({std::move(sReply), m_Clock() + rule->m_fDelay});
			continue;
		}
		if (Applies("swap", sEvent)) {
			m_Held.push_back(std::move(sReply));
			continue;
		}
		if (Applies("repeat", sEvent))
			m_Replies.push_back(sReply);
		m_Replies.push_back(std::move(sReply));
		// Held replies follow the first one that is neither delayed nor swapped. Until one comes,
		// they stay held from one Poll to the next.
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
