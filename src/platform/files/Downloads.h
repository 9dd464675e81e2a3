#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "platform/base/Single.h"

// Fetches files from the web without blocking a frame. Only encrypted addresses with a sound certificate are
// asked, and this machine.
class Downloads : public Single<Downloads>
{
public:
	static constexpr size_t kiSizeMax = size_t(64) << 20;

	// The content server's base address; empty means that nothing is downloaded from it.
	static const std::string& Server() { return s_sServer; }
	static void SetServer(std::string sAddress);
	static bool IsAddress(std::string_view sLocation);

	Downloads();
	~Downloads() override;
	// The callback gets the bytes, or nothing and what went wrong.
	void Fetch(const std::string& sAddress,
			   std::function<void(std::shared_ptr<const std::string>, std::string)> done);
	void Poll();

private:
	struct Transfer;
	void Finish(void* pEasy, int iResult);

	static inline std::string s_sServer;
	void* m_pMulti;
	std::vector<std::unique_ptr<Transfer>> m_aTransfers;
};
