/*
 * Packs bytes with zlib and unpacks them again, answering nothing for data that is damaged, cut
 * short or does not end within iLimit.
 */
#include "platform/serial/Compress.h"

#include <algorithm>

#include <zlib.h>

std::string Deflate(std::string_view sBytes)
{
	uLongf iSize = compressBound(sBytes.size());
	std::string sPacked(iSize, '\0');
	compress(reinterpret_cast<Bytef*>(sPacked.data()), &iSize, reinterpret_cast<const Bytef*>(sBytes.data()),
			 sBytes.size());
	sPacked.resize(iSize);
	return sPacked;
}

std::optional<std::string> Inflate(std::string_view sBytes, size_t iLimit)
{
	z_stream stream{};
	stream.next_in = reinterpret_cast<Bytef*>(const_cast<char*>(sBytes.data()));
	stream.avail_in = static_cast<uInt>(std::min<size_t>(sBytes.size(), UINT32_MAX));
	if (inflateInit(&stream) != Z_OK)
		return {};
	std::string sAll;
	int iResult = Z_OK;
	while (iResult == Z_OK && sAll.size() < iLimit) {
		size_t iDone = sAll.size();
		// Starts at four times the input but at least 4096 bytes, then grows, never beyond iLimit:
		// 2000 bytes begin with 8000.
		sAll.resize(std::min(iLimit, std::max({iDone * 2, sBytes.size() * 4, size_t(4096)})));
		stream.next_out = reinterpret_cast<Bytef*>(sAll.data() + iDone);
		stream.avail_out = static_cast<uInt>(sAll.size() - iDone);
		iResult = inflate(&stream, Z_NO_FLUSH);
		// Cuts off the room that inflate left unfilled, so the size again tells the bytes done.
		sAll.erase(stream.total_out);
	}
	inflateEnd(&stream);
	if (iResult != Z_STREAM_END)
		return {};
	return sAll;
}
