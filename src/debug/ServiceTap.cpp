/*
 * Puts a line that can be spoilt between the game and its service, and notes what the game sends
 * over it. Install sets a hook on ServiceClient that wraps a service link in a Tapped, which plugs
 * the real link into the one shared s_Line and passes messages and replies through it. The line,
 * the notes and the online flag belong to the file and not to the wrapper, so they last when one
 * game ends and the next makes its link.
 */
#include "debug/ServiceTap.h"

#include "online/server/ServiceClient.h"
#include "online/server/ServiceSettings.h"
#include "platform/base/Clock.h"
#include "platform/base/Members.h"
#include "platform/files/Files.h"
#include "platform/network/Network.h"
#include "service/FaultyService.h"
#include "service/Service.h"

namespace {
FaultyService s_Line(nullptr, Clock::Running);
std::vector<Value> s_aSent;
std::string s_sTold;
bool s_bPlugged = false, s_bOnline = true;

void TellIfAnswered(const Value& reply)
{
	// Neither a reply without script data nor one that refuses the login confirms an event.
	if (!Has(reply, "scriptData") || FlagOf(Member(reply, "scriptData"), "LoginInvalid"))
		return;
	// The newest, since every game numbers its messages anew.
	const auto message = std::find_if(s_aSent.rbegin(), s_aSent.rend(), [&](const Value& sent) {
		return Member(sent, "requestId") == Member(reply, "requestId");
	});
	if (message != s_aSent.rend() && TextOf(*message, "event") == s_sTold)
		Trace("Answered " + s_sTold + " " + Member(*message, "attributes").dump());
}

// What one game has of the line.
class Tapped : public ServiceLink
{
public:
	explicit Tapped(std::unique_ptr<ServiceLink> pService)
	{
		s_Line.Plug(std::move(pService));
		s_bPlugged = true;
		// SetOnline may have run before there was a Network to tell, so the loss is passed on
		// here.
		if (!s_bOnline)
			Network::Instance()->Changed(false);
	}
	~Tapped() override
	{
		// Whatever s_Line holds at this moment is unplugged, so one Tapped has to be gone before
		// the next is made.
		s_Line.Plug(nullptr);
		s_bPlugged = false;
	}

	void Send(std::string sMessage) override
	{
		// Noted before the line gets it, so that Sent also lists messages that the line loses.
		// Parsing must come first as well, because the move gives the text away.
		s_aSent.push_back(Value::parse(sMessage));
		s_Line.Send(std::move(sMessage));
	}
	std::vector<std::string> Poll() override
	{
		std::vector<std::string> aReplies = s_Line.Poll();
		// Replies are parsed only while an event is to be told of. The false keeps parse from
		// throwing on a reply that is no valid JSON.
		if (!s_sTold.empty())
			for (const std::string& sReply : aReplies)
				TellIfAnswered(Value::parse(sReply, nullptr, false));
		return aReplies;
	}
	bool Connected() const override { return s_Line.Connected(); }
	void Settle() override { s_Line.Settle(); }
};
} // namespace

void ServiceTap::Install()
{
	ServiceClient::s_Tap = [](std::unique_ptr<ServiceLink> pService) {
		return std::make_unique<Tapped>(std::move(pService));
	};
	Spoil("mend");
	SetOnline(true);
	ForgetSent();
	Tell("");
}

void ServiceTap::Spoil(const std::string& sRule) { s_Line.Script(sRule); }

void ServiceTap::SetOnline(bool bOnline)
{
	s_bOnline = bOnline;
	Spoil(bOnline ? "online" : "offline");
	if (Network::Exists())
		Network::Instance()->Changed(bOnline);
}

std::vector<Value> ServiceTap::Sent(const std::string& sEvent)
{
	std::vector<Value> aSent;
	for (const Value& message : s_aSent)
		if (sEvent == "*" || TextOf(message, "event") == sEvent)
			aSent.push_back(Member(message, "attributes"));
	return aSent;
}

void ServiceTap::ForgetSent() { s_aSent.clear(); }

void ServiceTap::Tell(const std::string& sEvent) { s_sTold = sEvent; }

Value ServiceTap::SavedHouse()
{
	// The line is settled before the store is read, and only while a service is plugged in. With
	// no store file the answer is a null Value.
	if (s_bPlugged)
		s_Line.Settle();
	const std::string sStore = ServiceSettings::LocalStore();
	return Files::Exists(sStore) ? service::Service::LastHouse(sStore) : Value();
}
