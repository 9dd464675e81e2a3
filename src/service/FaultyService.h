#pragma once

#include <functional>
#include <list>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "service/ServiceLink.h"

// A bad line to a good service, for tests and plays. A script tells what goes wrong, one rule a line:
//
//     drop saveGameData_3         the reply to the next save is lost; the service has done it
//     lose CC_AP 2                the next two messages never reach the service
//     refuse * 3                  the next three are answered with an error, and the service hears nothing
//     repeat CC_UJ                the reply comes twice
//     send_twice CC_UJ            the message reaches the service twice
//     delay CC_GHD 1 5000         the reply comes 5 seconds late
//     swap saveGameData_3         the reply lets the next one pass
//     garble CC_GHD               the reply is cut off half-way
//     answer CC_GHD {"a":1}       the reply has this script data in place of its own
//     patch CC_GHD {"a":{"b":1}}  these members are laid over its script data; null takes one away
//     mend                        no rule holds any more
//     offline                     the line is down: what is sent is lost
//     online
//
// After the event ("*" for any) may come how many times the rule holds; "always" never ends.
class FaultyService : public ServiceLink
{
public:
	// The clock counts milliseconds; only delays need it.
	FaultyService(std::unique_ptr<ServiceLink> pService, std::function<double()> clock);

	// Another service, or none, stands at the end of the line. The rules hold on; what was under way is lost.
	void Plug(std::unique_ptr<ServiceLink> pService);

	// Adds rules to those that still hold. Throws a std::invalid_argument that names a line it can't read.
	void Script(const std::string& sScript);

	void Send(std::string sMessage) override;
	std::vector<std::string> Poll() override;
	bool Connected() const override { return m_bOnline && m_pService->Connected(); }
	void Settle() override { m_pService->Settle(); }

private:
	struct Rule
	{
		std::string m_sVerb, m_sEvent;
		int m_iTimes = 1;
		double m_fDelay = 0;
		std::string m_sData;

		bool Fits(const char* sVerb, const std::string& sEvent) const
		{
			return m_sVerb == sVerb && (m_sEvent == "*" || m_sEvent == sEvent);
		}
	};
	struct Late
	{
		std::string m_sReply;
		double m_fDue;
	};
	// Uses up one time of a rule that fits.
	std::optional<Rule> Applies(const char* sVerb, const std::string& sEvent);
	void Falsify(std::string& sReply, const std::string& sEvent);

	std::unique_ptr<ServiceLink> m_pService;
	std::function<double()> m_Clock;
	std::list<Rule> m_Rules;
	bool m_bOnline = true;
	// Which event each message on its way was.
	std::map<std::string, std::string> m_Events;
	std::vector<std::string> m_Replies, m_Held;
	std::list<Late> m_Late;
};
