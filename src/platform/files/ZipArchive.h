#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

// A zip pack over bytes in memory. Its entries are read only as far as they keep to the sizes that they claim
// and to what a pack of the game may reasonably hold.
class ZipArchive
{
public:
	static constexpr size_t kiEntryMax = size_t(256) << 20;
	static constexpr int kiEntriesMax = 200000;
	// A pack may unpack to so many times its own size, and a small one to this much in any case.
	static constexpr size_t kiRatioMax = 100, kiSlack = size_t(64) << 20;

	// Nothing for what is no zip file, or a bomb.
	static std::unique_ptr<ZipArchive> Open(std::shared_ptr<const std::string> pBytes,
											std::string* pError = nullptr);
	~ZipArchive();

	struct Entry
	{
		std::string sName;
		size_t iSize;
	};
	const std::vector<Entry>& entries() const { return m_aEntries; }
	int find(std::string_view sName) const; // -1 if there is none
	// Nothing when the entry is broken. Not for two threads at once; each worker opens the bytes for itself.
	std::optional<std::string> read(int iEntry) const;

private:
	ZipArchive() = default;
	std::shared_ptr<const std::string> m_pBytes;
	struct zip* m_pZip = nullptr;
	std::vector<Entry> m_aEntries;
	std::unordered_map<std::string_view, int> m_Index;
};
