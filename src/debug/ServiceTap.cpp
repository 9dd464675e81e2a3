#include "debug/ServiceTap.h"

#include "platform/base/Clock.h"
#include "platform/base/Members.h"
#include "platform/files/Files.h"
#include "platform/network/Network.h"
#include "server/ServiceClient.h"
#include "server/ServiceSettings.h"
#include "service/FaultyService.h"
#include "service/Service.h"

namespace {
FaultyService s_Line(nullptr, Clock::Running);
std::vector<Value> s_aSent;
bool s_bPlugged = false, s_bOnline = true;

// What one game has of the line.
class Tapped : public ServiceLink
{
public:
	explicit Tapped(std::unique_ptr<ServiceLink> pService)
	{
		s_Line.Plug(std::move(pService));
		s_bPlugged = true;
		if (!s_bOnline)
			Network::Instance()->Changed(false);
	}
	~Tapped() override
	{
		s_Line.Plug(nullptr);
		s_bPlugged = false;
	}

	void Send(std::string sMessage) override
	{
		s_aSent.push_back(Value::parse(sMessage));
		s_Line.Send(std::move(sMessage));
	}
	std::vector<std::string> Poll() override { return s_Line.Poll(); }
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

Value ServiceTap::SavedHouse()
{
	if (s_bPlugged)
		s_Line.Settle();
	const std::string sStore = ServiceSettings::LocalStore();
	return Files::Exists(sStore) ? service::Service::LastHouse(sStore) : Value();
}
