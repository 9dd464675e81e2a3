#pragma once

#include <cstdint>

// The word of flags and small numbers that saved records carry, taken apart field by field. Bit 0 is the
// lowest.
class Bitset
{
public:
	static constexpr int kiMaxBits = 32;

	explicit Bitset(uint32_t uiWord = 0) : m_uiDataBits(uiWord) {}

	uint32_t GetRawData() const { return m_uiDataBits; }
	void SetRawData(uint32_t uiWord) { m_uiDataBits = uiWord; }
	// Refused, with a trace, when the value or the field does not fit.
	void SetBits(uint32_t uiValue, int32_t iStart, int32_t iCount);
	uint32_t GetBits(int32_t iStart, int32_t iCount) const;

private:
	uint32_t m_uiDataBits;
};
