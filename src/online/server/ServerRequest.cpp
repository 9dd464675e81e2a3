/*
 * Follows one request through its states and tells by the clock when it is to be sent again or
 * given up. The retry time, fixed when the request is made, parts the two kinds: with 0 it times
 * out after 90 seconds, otherwise ShouldRetry makes it pending again. Both count from the last
 * call of Started.
 */
#include "online/server/ServerRequest.h"

#include "data/config/GameConfig.h"
#include "online/server/WireTable.h"
#include "platform/base/Clock.h"

// In seconds.
static constexpr int kiTimeOut = 90, kiSlowRetryTime = 60, kiUsualRetryTime = 30;

// A service that names no time doesn't want every save again with every frame.
int ServerRequest::SaveRetryTime()
{
	return GameConfig::SAVE_RETRY_TIME > 0 ? GameConfig::SAVE_RETRY_TIME : kiUsualRetryTime;
}

static int RetryTimeOf(const WireRow& row)
{
	if (row.Has(WireRow::SlowRetry))
		return kiSlowRetryTime;
	return row.Has(WireRow::Retry) ? ServerRequest::SaveRetryTime() : 0;
}

ServerRequest::ServerRequest(int iID, int iCode, std::vector<Value> aParams, std::string sUserID)
	: m_iID(iID),
	  m_iRequestType(iCode),
	  m_Row(WireRow::Of(iCode)),
	  m_aParams(std::move(aParams)),
	  m_sUserID(std::move(sUserID)),
	  m_retryTime(RetryTimeOf(m_Row))
{}

Value& ServerRequest::Param(size_t i)
{
	// Places skipped over are filled with null. Growing can move the values, so a reference from
	// an earlier call may no longer hold.
	if (i >= m_aParams.size())
		m_aParams.resize(i + 1);
	return m_aParams[i];
}

void ServerRequest::Started(int64_t iMessage)
{
	m_iStatus = kiRequestStatusActive;
	m_timeStamp = Clock::Running();
	if (iMessage)
		m_aMessages.push_back(iMessage);
}

bool ServerRequest::WasSentAs(int64_t iMessage) const
{
	return std::ranges::count(m_aMessages, iMessage) > 0;
}

bool ServerRequest::HasWaited(int iSeconds) const
{
	return Is(kiRequestStatusActive) && Clock::Running() - m_timeStamp > 1000.0 * iSeconds;
}

bool ServerRequest::HasTimedOut() const { return !IsRetried() && HasWaited(kiTimeOut); }

bool ServerRequest::ShouldRetry()
{
	if (!IsRetried() || !HasWaited(m_retryTime))
		return false;
	// The earlier message numbers stay in m_aMessages, so that WasSentAs still knows a late reply.
	m_iStatus = kiRequestStatusPending;
	m_isRepeatRequest = true;
	return true;
}
