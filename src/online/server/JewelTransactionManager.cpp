/*
 * Sends queued jewel changes to the service one at a time, oldest first. A change joins the end of
 * the queue, UploadNextTransaction requests the first one, and JewelTransactionResult removes it
 * and goes on to the next until the queue is empty. m_bInProgress keeps a second request from
 * starting meanwhile, and a change whose request failed stays at the front for a later call.
 */
#include "online/server/JewelTransactionManager.h"

#include "data/config/GameConfig.h"
#include "online/server/ConnectionManager.h"
#include "online/server/JewelTransactionQueue.h"
#include "online/server/ServerManager.h"
#include "platform/base/Members.h"
#include "platform/files/Files.h"

// Seconds.
static constexpr double kfFailDelay = 180;

JewelTransactionManager::JewelTransactionManager()
	: m_transactionQueue(std::make_unique<JewelTransactionQueue>())
{}
JewelTransactionManager::~JewelTransactionManager() = default;

bool JewelTransactionManager::HasTransactions() const
{
	return !m_transactionQueue->m_transactionList.empty();
}

void JewelTransactionManager::AddTransaction(int32_t iJewels, int32_t iBalanceBefore,
											 const std::string& sReason)
{
	m_transactionQueue->m_transactionList.push_back({iJewels, iBalanceBefore, sReason});
	if (ConnectionManager::Instance()->Connected())
		UploadNextTransaction();
}

void JewelTransactionManager::LoadTransactions(std::function<void()> done)
{
	if (!GameConfig::USER_JEWEL_TRANSACTION_QUEUE)
		return done();
	// The error stands until UploadNextTransaction finds the queue empty, which is also when done
	// runs.
	ServerManager::Instance()->SetAnyConnectionError(true);
	m_OnUploaded = std::move(done);
	if (const auto sBytes = Files::Read(Files::Storage(JewelTransactionQueue::ksFile))) {
		JewelTransactionQueue::Format().Read(*sBytes, *m_transactionQueue, JewelTransactionQueue::ksFile);
		m_bJewelsChanged |= HasTransactions();
	}
	UploadNextTransaction();
}

void JewelTransactionManager::UploadNextTransaction()
{
	if (!HasTransactions()) {
		ServerManager::Instance()->SetAnyConnectionError(false);
		// Taken out before the call, so done runs once and may itself start another load.
		if (const auto done = std::exchange(m_OnUploaded, nullptr))
			done();
	} else if (!std::exchange(m_bInProgress, true)) {
		const JewelTransaction& oldest = m_transactionQueue->m_transactionList.front();
		ServerManager::Instance()->AddRequest(kiRequestJewelTransaction, {oldest.jewels, oldest.description},
											  Bind(this, &JewelTransactionManager::connectionTestCallback));
	}
}

void JewelTransactionManager::JewelTransactionResult(const Value& reply)
{
	if (Has(reply, "Error"))
		Trace("JewelTransactionManager::JewelTransactionResult: " + TextOf(reply, "Error"));
	if (HasTransactions())
		m_transactionQueue->m_transactionList.erase(m_transactionQueue->m_transactionList.begin());
	// Has to be cleared first, or UploadNextTransaction would take the request for still running
	// and send nothing.
	m_bInProgress = false;
	UploadNextTransaction();
}

void JewelTransactionManager::connectionTestCallback(int iResult)
{
	// Success changes nothing here, since JewelTransactionResult moves the queue on.
	if (iResult == ServerManager::kiRequestSuccess)
		return;
	m_fFailDelay = kfFailDelay;
	m_bInProgress = false;
}

bool JewelTransactionManager::FailDelay(double fSeconds)
{
	if (m_fFailDelay <= 0)
		return false;
	// The call that uses up the rest still returns true: of 180 seconds in steps of 100, two calls
	// give true and the third false.
	m_fFailDelay -= fSeconds;
	return true;
}
