/*
 * Runs curl transfers side by side from a poll function registered with the loop. Fetch sets a
 * transfer up and hands it to the multi handle, Poll moves them all on without waiting, and Finish
 * takes out one that has ended and calls its callback. A transfer must leave the multi handle
 * before its easy handle is cleaned up.
 */
#include "platform/files/Downloads.h"

#include <curl/curl.h>

#include <cstring>

#include "platform/Loop.h"
#include "platform/base/Jobs.h"

struct Downloads::Transfer
{
	CURL* pEasy = curl_easy_init();
	std::string sBytes;
	std::function<void(std::shared_ptr<const std::string>, std::string)> done;

	~Transfer() { curl_easy_cleanup(pEasy); }
};

Downloads::Downloads() : m_pMulti(curl_multi_init())
{
	curl_multi_setopt(m_pMulti, CURLMOPT_MAX_TOTAL_CONNECTIONS, 100L);
	Loop::AddPoll(Bind(this, &Downloads::Poll));
}

Downloads::~Downloads()
{
	// What is still under way ends here without its callback being called.
	for (auto& pTransfer : m_aTransfers)
		curl_multi_remove_handle(m_pMulti, pTransfer->pEasy);
	m_aTransfers.clear();
	curl_multi_cleanup(m_pMulti);
}

void Downloads::SetServer(std::string sAddress)
{
	s_sServer = std::move(sAddress);
	if (!s_sServer.empty() && !s_sServer.ends_with('/'))
		s_sServer += '/';
}

bool Downloads::IsAddress(std::string_view sLocation)
{
	return sLocation.starts_with("https://") || sLocation.starts_with("http://");
}

// Names of files may hold blanks and accents, an address may not.
static std::string Escape(const std::string& sAddress)
{
	std::string sEscaped;
	char sCode[4];
	// Bytes are taken as unsigned, so those of UTF-8 letters lie above 127: 0xC3 becomes %C3. A
	// percent sign stays as it is, so an address that is escaped already is not escaped twice.
	for (unsigned char c : sAddress)
		if (c <= ' ' || c >= 127 || strchr("\"<>\\^`{|}", c))
			std::snprintf(sCode, sizeof sCode, "%%%02X", c), sEscaped += sCode;
		else
			sEscaped += char(c);
	return sEscaped;
}

static size_t Receive(const char* pData, size_t iSize, size_t iCount, void* pBytes)
{
	auto& sBytes = *static_cast<std::string*>(pBytes);
	if (sBytes.size() + iSize * iCount > Downloads::kiSizeMax)
		return 0; // ends the transfer as failed
	sBytes.append(pData, iSize * iCount);
	return iSize * iCount;
}

void Downloads::Fetch(const std::string& sAddress,
					  std::function<void(std::shared_ptr<const std::string>, std::string)> done)
{
	if (!sAddress.starts_with("https://") && !sAddress.starts_with("http://127.0.0.1:"))
		return Jobs::Run(
			[] {}, [done = std::move(done)] { done(nullptr, "is neither encrypted nor this machine"); });
	auto pTransfer = std::make_unique<Transfer>();
	pTransfer->done = std::move(done);
	CURL* p = pTransfer->pEasy;
	curl_easy_setopt(p, CURLOPT_URL, Escape(sAddress).c_str());
	curl_easy_setopt(p, CURLOPT_PROTOCOLS_STR, "http,https");
	curl_easy_setopt(p, CURLOPT_REDIR_PROTOCOLS_STR, "https");
	curl_easy_setopt(p, CURLOPT_FOLLOWLOCATION, 1L);
	curl_easy_setopt(p, CURLOPT_MAXREDIRS, 5L);
	// Without this the body of a 404 answer would arrive as if it were the file.
	curl_easy_setopt(p, CURLOPT_FAILONERROR, 1L);
	curl_easy_setopt(p, CURLOPT_NOSIGNAL, 1L);
	curl_easy_setopt(p, CURLOPT_CONNECTTIMEOUT, 15L);
	// Gives up after 30 seconds below one byte a second. The whole transfer has no time limit, so
	// a large file may come slowly.
	curl_easy_setopt(p, CURLOPT_LOW_SPEED_LIMIT, 1L);
	curl_easy_setopt(p, CURLOPT_LOW_SPEED_TIME, 30L);
	curl_easy_setopt(p, CURLOPT_WRITEFUNCTION, Receive);
	// Curl keeps this pointer. It stays good below, since only the unique_ptr moves into the list,
	// not the transfer.
	curl_easy_setopt(p, CURLOPT_WRITEDATA, &pTransfer->sBytes);
	curl_multi_add_handle(m_pMulti, p);
	m_aTransfers.push_back(std::move(pTransfer));
}

void Downloads::Poll()
{
	if (m_aTransfers.empty())
		return;
	int iRunning = 0, iWaiting = 0;
	curl_multi_perform(m_pMulti, &iRunning);
	while (CURLMsg* pMessage = curl_multi_info_read(m_pMulti, &iWaiting))
		if (pMessage->msg == CURLMSG_DONE)
			Finish(pMessage->easy_handle, pMessage->data.result);
}

void Downloads::Finish(void* pEasy, int iResult)
{
	curl_multi_remove_handle(m_pMulti, pEasy);
	auto i = std::ranges::find(m_aTransfers, pEasy, [](auto& pTransfer) { return pTransfer->pEasy; });
	// Taken out of the list before the callback, which may call Fetch and so change the list.
	std::unique_ptr<Transfer> pTransfer = std::move(*i);
	m_aTransfers.erase(i);
	if (iResult == CURLE_OK)
		pTransfer->done(std::make_shared<const std::string>(std::move(pTransfer->sBytes)), "");
	else
		pTransfer->done(nullptr, std::string("did not come: ") + curl_easy_strerror(CURLcode(iResult)));
}
