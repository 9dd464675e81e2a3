#pragma once

#include "platform/base/Value.h"

struct WireRow;

// One thing that the game has asked of its service, from the asking to the answer.
class ServerRequest : public Object
{
public:
	enum Status
	{
		kiRequestStatusPending,		  // waits to be sent
		kiRequestStatusActive,		  // waits for its reply
		kiRequestSufferedNetworkFail, // waits for the player to try again
	};

	ServerRequest(int iID, int iCode, std::vector<Value> aParams, std::string sUserID);

	int GetID() const { return m_iID; }
	int GetType() const { return m_iRequestType; }
	const WireRow& Row() const { return m_Row; }
	// The caller's own values, counted from 0. One that was left out is null.
	Value& Param(size_t i);
	const std::vector<Value>& GetParams() const { return m_aParams; }
	// Who was signed in when it was asked.
	const std::string& GetUserID() const { return m_sUserID; }

	bool Is(Status eStatus) const { return m_iStatus == eStatus; }
	void SetStatus(Status eStatus) { m_iStatus = eStatus; }
	// It is active from now on; under this message, unless that is 0.
	void Started(int64_t iMessage);
	// A late reply to an earlier sending is as good as any.
	bool WasSentAs(int64_t iMessage) const;

	// Seconds until a save that was not confirmed goes again.
	static int SaveRetryTime();
	// A request is either sent until it is answered, or given up after a while.
	bool IsRetried() const { return m_retryTime > 0; }
	bool HasTimedOut() const;
	// True when its time has come, and then it is pending again.
	bool ShouldRetry();
	bool GetRepeatRequest() const { return m_isRepeatRequest; }

	std::function<void(int iResult)> m_callback;
	std::function<void(const Value&)> m_OnData;

private:
	bool HasWaited(int iSeconds) const;

	const int m_iID, m_iRequestType;
	const WireRow& m_Row;
	std::vector<Value> m_aParams;
	const std::string m_sUserID;
	const int m_retryTime;

	Status m_iStatus = kiRequestStatusPending;
	double m_timeStamp = 0;
	bool m_isRepeatRequest = false;
	std::vector<int64_t> m_aMessages;
};
