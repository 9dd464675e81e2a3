/*
 * Keeps a link to the service and moves everything that comes from it to the Listener. Poll drives
 * this: it passes on complaints and faults, gives replies to Receive, and introduces the game
 * while the link is connected but the service not yet available. Receive sorts replies into store
 * faults, answers to the introduction and the rest. Send numbers each message, and that number,
 * coming back as requestId, ties a reply to its request.
 */
#include "online/server/ServiceClient.h"

#include <charconv>
#include <mutex>

#include <sodium.h>

#include "online/server/LostHouse.h"
#include "online/server/ServiceSettings.h"
#include "online/server/SocketLink.h"
#include "platform/Loop.h"
#include "platform/base/Clock.h"
#include "platform/base/Members.h"
#include "platform/files/Files.h"
#include "platform/network/Network.h"
#include "service/LocalService.h"
#include "service/Message.h"
#include "service/Refusal.h"

// Milliseconds, after which an introduction that led nowhere is made again.
static constexpr double kfIntroductionLasts = 10000;

// The service's callbacks share ownership of this, so it lives as long as they do. The lock lets
// one thread add while Poll takes. Of several faults between two polls only the last is kept.
struct ServiceClient::Complaints
{
	void Add(const std::string& sLine)
	{
		std::lock_guard lock(m_Lock);
		m_aLines.push_back(sLine);
	}
	std::vector<std::string> Take()
	{
		std::lock_guard lock(m_Lock);
		return std::exchange(m_aLines, {});
	}
	void SetFault(StoreFault eFault)
	{
		std::lock_guard lock(m_Lock);
		m_eFault = eFault;
	}
	std::optional<StoreFault> TakeFault()
	{
		std::lock_guard lock(m_Lock);
		return std::exchange(m_eFault, {});
	}
	std::mutex m_Lock;
	std::vector<std::string> m_aLines;
	std::optional<StoreFault> m_eFault;
};

// Not from the game's dice: whoever can guess it can play as this player.
static std::string NewRun()
{
	unsigned char aChance[16];
	randombytes_buf(aChance, sizeof aChance);
	// Two hex digits for each of the 16 bytes and one place for the closing zero: 33.
	char sHex[sizeof aChance * 2 + 1];
	return sodium_bin2hex(sHex, sizeof sHex, aChance, sizeof aChance);
}

// 0 for a text that no message of this client has had as its id.
static int64_t MessageOf(const Value& reply)
{
	const std::string sID = TextOf(reply, "requestId");
	int64_t iMessage = 0;
	const char* pEnd = sID.data() + sID.size();
	// The whole text must be a number: "12x" stops before the x and gives 0. A number too large
	// leaves iMessage at 0. Send counts from 1, so 0 is free to mean no message.
	return std::from_chars(sID.data(), pEnd, iMessage).ptr == pEnd ? iMessage : 0;
}

ServiceClient::ServiceClient(Listener listener)
	: m_Listener(std::move(listener)), m_sRun(NewRun()), m_pComplaints(std::make_shared<Complaints>())
{
	Reconnect();
	Loop::AddPoll(Bind(this, &ServiceClient::Poll));
}

ServiceClient::~ServiceClient() = default;

double ServiceClient::SecondsDown() const
{
	return m_bAvailable ? 0 : (Clock::Running() - m_fDownSince) / 1000;
}

void ServiceClient::Reconnect()
{
	if (m_bAvailable)
		return;
	m_pLink = nullptr; // two services must not open one store
	m_pLink = s_Tap ? s_Tap(Open()) : Open();
	m_fNextIntroduction = 0;
	m_fDownSince = Clock::Running();
}

// Replies that are already due are handed out before the old service goes. The client then counts
// as unavailable, without which Reconnect would return at once and leave no link. During the given
// step m_pLink is null, so that step must not send anything.
void ServiceClient::ReopenStore(const std::function<void()>& meanwhile)
{
	if (!ServiceSettings::Instance()->IsLocal())
		return;
	m_pLink->Settle();
	for (const std::string& sReply : m_pLink->Poll())
		Receive(sReply);
	availabilityCallback(false);
	m_pLink = nullptr;
	if (meanwhile)
		meanwhile();
	Reconnect();
}

std::unique_ptr<ServiceLink> ServiceClient::Open()
{
	const ServiceSettings& settings = *ServiceSettings::Instance();
	if (settings.IsLocal())
		return std::make_unique<LocalService>(LocalService::Settings{
			ServiceSettings::LocalStore(), Files::Install("Service"),
			[] { return static_cast<int64_t>(Clock::Now()); },
			std::bind_front(&Complaints::Add, m_pComplaints),
			std::bind_front(&Complaints::SetFault, m_pComplaints), LostHouse::StoreIsExpected()});
	if (settings.NeedsNetwork())
		Network::Instance()->Watch();
	return std::make_unique<SocketLink>(settings.Endpoint(), m_Listener.m_OnLogLine);
}

int64_t ServiceClient::Send(std::string_view sEvent, std::string_view sAttributes)
{
	std::string sMessage;
	// The fixed text takes 41 characters and the number at most 19, so 64 more than the two parts
	// is enough. Neither part is escaped: the event must need no escaping, and the attributes must
	// already be JSON.
	sMessage.reserve(sEvent.size() + sAttributes.size() + 64);
	sMessage.append(R"({"requestId":")").append(std::to_string(++m_iLastMessage));
	sMessage.append(R"(","event":")").append(sEvent);
	sMessage.append(R"(","attributes":)").append(sAttributes).append("}");
	m_pLink->Send(std::move(sMessage));
	return m_iLastMessage;
}

void ServiceClient::Poll()
{
	if (Clock::IsFrozen())
		m_pLink->Settle();
	for (const std::string& sLine : m_pComplaints->Take())
		m_Listener.m_OnLogLine(sLine);
	if (const std::optional<StoreFault> eFault = m_pComplaints->TakeFault())
		m_Listener.m_OnStoreFault(0, *eFault);
	for (const std::string& sReply : m_pLink->Poll())
		Receive(sReply);

	// Looked at after the replies, so that an answer to the introduction counts before another is
	// made. A lost link sets the time to 0, and the next one is introduced as soon as it is up.
	if (!m_pLink->Connected()) {
		availabilityCallback(false);
		m_fNextIntroduction = 0;
	} else if (!m_bAvailable && Clock::Running() >= m_fNextIntroduction)
		Introduce();
}

void ServiceClient::Receive(const std::string& sReply)
{
	Value reply;
	try {
		reply = service::ParseMessage(sReply);
	} catch (const service::Refusal& refusal) {
		return m_Listener.m_OnLogLine(std::string("a reply ") + refusal.what());
	}
	// It must not pass for the word that something is saved.
	bool bError = Has(reply, "error");
	if (!bError && !Member(reply, "scriptData").is_object()) {
		reply["error"] = {{"scriptData", "is missing"}};
		bError = true;
	}
	if (bError)
		m_Listener.m_OnLogLine("error reply: " + Member(reply, "error").dump().substr(0, 1000));
	const int64_t iMessage = MessageOf(reply);
	// A store fault goes first, even when it answers the introduction, but only from the service
	// inside the game; from elsewhere it is an ordinary error reply. The test for 0 keeps a reply
	// without a readable number from matching m_iIntroduction before any introduction was sent.
	if (const Value& error = Member(reply, "error");
		Has(error, "store") && ServiceSettings::Instance()->IsLocal())
		m_Listener.m_OnStoreFault(iMessage, StoreFaultNamed(TextOf(error, "cause")));
	else if (iMessage && iMessage == m_iIntroduction)
		Introduced(reply);
	else
		m_Listener.m_OnReply(iMessage, reply);
}

void ServiceClient::Introduce()
{
	Value attributes = {{"run", m_sRun}};
	if (const std::string& sSecret = ServiceSettings::Instance()->m_sSecret; !sSecret.empty())
		attributes["signature"] = service::Signature(m_sRun, sSecret);
	m_iIntroduction = Send("introduce", attributes.dump());
	m_fNextIntroduction = Clock::Running() + kfIntroductionLasts;
}

void ServiceClient::Introduced(const Value& reply)
{
	if (Has(reply, "error"))
		return availabilityCallback(false);
	if (ServiceSettings::Instance()->IsLocal())
		LostHouse::ExpectStore();
	// First, so that nothing is sent in the name of a player whom the service doesn't know here.
	if (!m_bAvailable && Member(Member(reply, "scriptData"), "UserID") == "")
		m_Listener.m_OnNobodySignedIn();
	availabilityCallback(true);
}

void ServiceClient::availabilityCallback(bool bAvailable)
{
	// Poll calls this with false every time it finds the link down. Only a change may pass, or the
	// log would fill and m_fDownSince would start anew each time, holding SecondsDown near 0.
	if (std::exchange(m_bAvailable, bAvailable) == bAvailable)
		return;
	m_fDownSince = Clock::Running();
	m_Listener.m_OnLogLine(bAvailable ? "available" : "not available");
}
