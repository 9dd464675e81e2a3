#pragma once

#include "platform/base/ValueFwd.h"
#include "service/StoreFault.h"

class ServiceLink;

// The game's end of the line to its service. It opens the line that the settings name, introduces the game
// whenever that line comes up, numbers the messages and hands on the replies that can be read.
class ServiceClient : public Object
{
public:
	struct Listener
	{
		// The reply has either "error" or an object "scriptData".
		std::function<void(int64_t iMessage, const Value& reply)> m_OnReply;
		std::function<void(const std::string& sLine)> m_OnLogLine;
		// The service inside the game can't use its file. In place of the reply to that message, if any.
		std::function<void(int64_t iMessage, StoreFault eFault)> m_OnStoreFault{};
		// The line has come up, and the service knows of nobody who is signed in here.
		std::function<void()> m_OnNobodySignedIn{};
	};
	explicit ServiceClient(Listener listener);
	~ServiceClient() override;

	// The line is up and the service knows this game.
	bool IsAvailable() const { return m_bAvailable; }
	// For how many seconds it has been tried in vain; 0 while it is available.
	double SecondsDown() const;
	// Gives up a line that leads nowhere and opens a new one.
	void Reconnect();
	// The service inside the game opens its file anew, after the given step has had it to itself.
	void ReopenStore(const std::function<void()>& meanwhile = {});
	// The attributes are the text of a JSON object. Gives the number under which the reply will come.
	int64_t Send(std::string_view sEvent, std::string_view sAttributes);

	// Plays and tests put themselves between the game and its line.
	static inline std::function<std::unique_ptr<ServiceLink>(std::unique_ptr<ServiceLink>)> s_Tap;

private:
	std::unique_ptr<ServiceLink> Open();
	void Poll();
	void Receive(const std::string& sReply);
	void Introduce();
	void Introduced(const Value& reply);
	void availabilityCallback(bool bAvailable);

	const Listener m_Listener;
	// What the service knows this start of the game by.
	const std::string m_sRun;
	// What the service inside the game has to complain of, from its own thread.
	struct Complaints;
	std::shared_ptr<Complaints> m_pComplaints;
	std::unique_ptr<ServiceLink> m_pLink;
	bool m_bAvailable = false;
	int64_t m_iLastMessage = 0, m_iIntroduction = 0;
	double m_fNextIntroduction = 0, m_fDownSince = 0;
};
