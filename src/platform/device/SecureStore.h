#pragma once

#include <map>
#include <optional>
#include <string>

#include "platform/base/Single.h"

// Small byte arrays under names, kept encrypted in the storage folder and there again after a restart. The
// key is made for each installation and lies in a file that only the user may read.
class SecureStore : public Single<SecureStore>
{
public:
	SecureStore();

	std::optional<std::string> Get(const std::string& sKey) const;
	// On the disk when the call returns.
	void Set(const std::string& sKey, const std::string& sBytes);
	void Remove(const std::string& sKey);

private:
	bool Read();
	void Write();
	std::string m_sSecret;
	std::map<std::string, std::string> m_Values;
};
