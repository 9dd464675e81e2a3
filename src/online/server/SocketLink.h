#pragma once

#include "service/ServiceLink.h"

class WebSocket;

// The line to a service on another machine, or in another process. When it breaks it is dialled again, after
// a pause that grows for as long as nobody answers.
class SocketLink : public ServiceLink
{
public:
	using Report = std::function<void(const std::string& sLine)>;
	SocketLink(std::string sAddress, Report report);
	~SocketLink() override;

	void Send(std::string sMessage) override;
	std::vector<std::string> Poll() override;
	bool Connected() const override { return m_bConnected; }
	void Settle() override;

private:
	static constexpr double kfShortestPause = 500, kfLongestPause = 15000;
	void Dial();
	void HangUp();

	const std::string m_sAddress;
	const Report m_Report;
	std::unique_ptr<WebSocket> m_pSocket;
	bool m_bConnected = false;
	size_t m_uUnanswered = 0;
	// In milliseconds of the running clock.
	double m_fPause = kfShortestPause, m_fNextDial = 0;
};
