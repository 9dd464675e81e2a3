#pragma once

#include <optional>
#include <string>

// The small values that outlive a restart without the backend: who is signed in, the volumes, when the last
// reminder came. Each is kept encrypted, as a few bytes under its name; a name is always read as the kind it
// was written as.
class LocalStorage : public Single<LocalStorage>
{
public:
	bool HasItem(const std::string& sKey) const;
	// What is missing reads as false, 0 or no text at all.
	bool GetBoolean(const std::string& sKey) const;
	void SetBoolean(const std::string& sKey, bool bValue);
	std::optional<std::string> GetString(const std::string& sKey) const;
	// No text leaves the old one in place.
	void SetString(const std::string& sKey, const std::optional<std::string>& sText);
	int32_t GetInt(const std::string& sKey) const;
	void SetInt(const std::string& sKey, int32_t iValue);
	// Doesn't wait for the disk: it gets there before the next file that is written in order.
	void NoteInt(const std::string& sKey, int32_t iValue);
	double GetNumber(const std::string& sKey) const;
	void SetNumber(const std::string& sKey, double fValue);
	void DeleteItem(const std::string& sKey);
};
