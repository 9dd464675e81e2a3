/*
 * Opens a zip with libzip over shared bytes, checks the sizes its entries claim, and lists them
 * with an index by name. Open does all checks before it returns an archive; read then holds each
 * entry to its claimed size.
 */
#include "platform/files/ZipArchive.h"

#include <zip.h>

std::unique_ptr<ZipArchive> ZipArchive::Open(std::shared_ptr<const std::string> pBytes, std::string* pError)
{
	auto refuse = [&](std::string sWhy) {
		if (pError)
			*pError = std::move(sWhy);
		return nullptr;
	};
	if (!pBytes)
		return refuse("there are no bytes");
	std::unique_ptr<ZipArchive> pArchive(new ZipArchive);
	zip_error_t error;
	zip_error_init(&error);
	// The 0 leaves the bytes with us: libzip neither copies nor frees them, so the archive must
	// hold them as long as it is open.
	zip_source_t* pSource = zip_source_buffer_create(pBytes->data(), pBytes->size(), 0, &error);
	pArchive->m_pZip = zip_open_from_source(pSource, ZIP_RDONLY, &error);
	if (!pArchive->m_pZip) {
		std::string sWhy = zip_error_strerror(&error);
		zip_source_free(pSource);
		zip_error_fini(&error);
		return refuse(sWhy);
	}
	zip_int64_t iEntries = zip_get_num_entries(pArchive->m_pZip, 0);
	if (iEntries > kiEntriesMax)
		return refuse("too many entries");
	// The index keeps views into the names stored here. Growing the vector would move short names
	// and leave those views dangling.
	pArchive->m_aEntries.reserve(size_t(iEntries));
	size_t iTotal = 0;
	for (zip_int64_t i = 0; i < iEntries; ++i) {
		zip_stat_t info;
		if (zip_stat_index(pArchive->m_pZip, zip_uint64_t(i), 0, &info) != 0 || info.size > kiEntryMax)
			return refuse("an entry claims an absurd size");
		iTotal += info.size;
		pArchive->m_aEntries.push_back({info.name, size_t(info.size)});
		pArchive->m_Index.emplace(pArchive->m_aEntries.back().sName, int(i));
	}
	// A pack of 1 MiB may unpack to 64 + 100 = 164 MiB.
	if (iTotal > kiSlack + kiRatioMax * pBytes->size())
		return refuse("it would unpack to absurdly much");
	pArchive->m_pBytes = std::move(pBytes);
	return pArchive;
}

ZipArchive::~ZipArchive()
{
	if (m_pZip)
		zip_discard(m_pZip);
}

int ZipArchive::find(std::string_view sName) const
{
	auto i = m_Index.find(sName);
	return i != m_Index.end() ? i->second : -1;
}

std::optional<std::string> ZipArchive::read(int iEntry) const
{
	if (iEntry < 0 || size_t(iEntry) >= m_aEntries.size())
		return {};
	zip_file_t* pFile = zip_fopen_index(m_pZip, zip_uint64_t(iEntry), 0);
	if (!pFile)
		return {};
	// Room for one byte too many: the end, and with it the checksum, is only seen by reading past it.
	size_t iSize = m_aEntries[size_t(iEntry)].iSize, iRead = 0;
	std::string sBytes(iSize + 1, '\0');
	zip_int64_t n = 1;
	// For a size of 5 the first call may bring 5 bytes and the next must return 0. A sixth byte or
	// a wrong checksum fails the test below.
	while (n > 0 && iRead <= iSize)
		if ((n = zip_fread(pFile, sBytes.data() + iRead, sBytes.size() - iRead)) > 0)
			iRead += size_t(n);
	zip_fclose(pFile);
	if (n != 0 || iRead != iSize)
		return {};
	sBytes.resize(iSize);
	return sBytes;
}
