#include "platform/serial/SavedValue.h"

#include "platform/serial/Compress.h"

namespace {
// The library's reader calls itself for whatever lies within something else, and believes every length it is
// told. So the bytes are walked first, and only what we would write ourselves gets through: no open lengths,
// no tags, no list longer than the file.
class CborCheck
{
public:
	explicit CborCheck(std::string_view sBytes) : m_sLeft(sBytes) {}

	bool Item(int iDepth = 0)
	{
		if (m_sLeft.empty() || iDepth > kiDepthMax)
			return false;
		const uint8_t uiHead = Next();
		const int iKind = uiHead >> 5;
		const std::optional<uint64_t> uiSize = Size(uiHead & 31);
		if (!uiSize || iKind == kiTag)
			return false;
		if (iKind < kiBytes || iKind > kiRecord)
			return true;
		if (*uiSize > m_sLeft.size())
			return false;
		if (iKind < kiList)
			return m_sLeft.remove_prefix(*uiSize), true;
		for (uint64_t n = *uiSize * (iKind == kiRecord ? 2 : 1); n > 0; --n)
			if (!Item(iDepth + 1))
				return false;
		return true;
	}

private:
	static constexpr int kiBytes = 2, kiList = 4, kiRecord = 5, kiTag = 6, kiDepthMax = 200;

	uint8_t Next()
	{
		const uint8_t uiByte = m_sLeft.front();
		m_sLeft.remove_prefix(1);
		return uiByte;
	}

	// A small number stands in the head itself; 24 to 27 say that it follows in 1, 2, 4 or 8 bytes.
	std::optional<uint64_t> Size(int iInHead)
	{
		if (iInHead < 24)
			return iInHead;
		size_t iBytes = size_t(1) << (iInHead - 24);
		if (iInHead > 27 || iBytes > m_sLeft.size())
			return {};
		uint64_t uiSize = 0;
		while (iBytes-- > 0)
			uiSize = uiSize << 8 | Next();
		return uiSize;
	}

	std::string_view m_sLeft;
};
} // namespace

std::string PackValue(const Value& value)
{
	std::string sBytes;
	Value::to_cbor(value, sBytes);
	return Deflate(sBytes);
}

std::optional<Value> ReadCbor(std::string_view sBytes)
{
	if (!CborCheck(sBytes).Item())
		return {};
	Value value = Value::from_cbor(sBytes, /*strict=*/true, /*allow_exceptions=*/false);
	if (value.is_discarded())
		return {};
	return value;
}

std::optional<Value> UnpackValue(std::string_view sBytes)
{
	std::optional<std::string> sPlain = Inflate(sBytes);
	if (!sPlain)
		return {};
	return ReadCbor(*sPlain);
}
