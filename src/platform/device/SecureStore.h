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
	// Writes all of it once more. False when it found no room, so that nothing may be built on what is new.
	bool Write();

	// A copy of its own, for what must outlast the loss of either file; and the way back from it, into a
	// store that has just begun anew.
	void KeepSpare();
	void ReturnToSpare();

private:
	struct File;
	bool Open(const std::string& sSealed);
	bool Change(const std::string& sKey, const std::string& sBytes);
	// The values as they are now, ready to be written on any thread.
	std::function<bool()> Seal();
	bool WriteKey();

	std::shared_ptr<File> m_pFile;
	std::string m_sSecret;
	bool m_bKeyWritten = true;
	std::map<std::string, std::string> m_Values;
};
