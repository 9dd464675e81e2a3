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
	// The same behind the game's back: on the disk before any later job of Jobs::RunInOrder begins.
	void SetSoon(const std::string& sKey, const std::string& sBytes);
	void Remove(const std::string& sKey);

private:
	struct File;
	bool Read();
	bool Change(const std::string& sKey, const std::string& sBytes);
	// The values as they are now, ready to be written on any thread.
	std::function<bool()> Seal();
	void Write();

	std::shared_ptr<File> m_pFile;
	std::string m_sSecret;
	std::map<std::string, std::string> m_Values;
};
