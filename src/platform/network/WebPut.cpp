/*
 * Sends one empty PUT as a blocking curl transfer in a job, then passes the status to the
 * callback. Both share the status, which stays 0 if the transfer fails.
 */
#include "platform/network/WebPut.h"

#include <curl/curl.h>

#include <memory>

#include "platform/base/Jobs.h"

static long PerformWebPut(const WebPut& put, CURL* p)
{
	// Escaped, so that a slash in the name doesn't begin another step of the path: "a/b" becomes
	// "a%2Fb".
	char* pName = curl_easy_escape(p, put.sName.data(), int(put.sName.size()));
	curl_easy_setopt(p, CURLOPT_URL, (put.sFolder + (pName ? pName : "")).c_str());
	curl_free(pName);
	curl_easy_setopt(p, CURLOPT_PROTOCOLS_STR,
					 put.sFolder.starts_with("http://127.0.0.1:") ? "http" : "https");
	curl_easy_setopt(p, CURLOPT_NOPROXY, "127.0.0.1");
	curl_easy_setopt(p, CURLOPT_UPLOAD, 1L);
	curl_easy_setopt(p, CURLOPT_INFILESIZE, 0L);
	curl_easy_setopt(
		p, CURLOPT_READFUNCTION, +[](char*, size_t, size_t, void*) { return size_t(0); });
	// Drops the answer's body, which curl would print otherwise. Returning less than the full size
	// would abort the transfer.
	curl_easy_setopt(
		p, CURLOPT_WRITEFUNCTION, +[](char*, size_t iSize, size_t iCount, void*) { return iSize * iCount; });
	curl_easy_setopt(p, CURLOPT_USERNAME, put.sUser.c_str());
	curl_easy_setopt(p, CURLOPT_PASSWORD, put.sPassword.c_str());
	// Timeouts must not use signals, as this runs in a job.
	curl_easy_setopt(p, CURLOPT_NOSIGNAL, 1L);
	curl_easy_setopt(p, CURLOPT_TIMEOUT, 10L);
	long iStatus = 0;
	if (curl_easy_perform(p) == CURLE_OK)
		curl_easy_getinfo(p, CURLINFO_RESPONSE_CODE, &iStatus);
	return iStatus;
}

void SendWebPut(WebPut put, std::function<void(long)> done)
{
	std::shared_ptr<CURL> pEasy(curl_easy_init(), curl_easy_cleanup);
	auto pStatus = std::make_shared<long>(0);
	Jobs::Run([put = std::move(put), pEasy, pStatus] { *pStatus = PerformWebPut(put, pEasy.get()); },
			  [done = std::move(done), pStatus] { done(*pStatus); });
}
