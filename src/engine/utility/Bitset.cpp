/*
 * Reads and writes fields of a 32-bit word, checking the bounds before any shift.
 */
#include "engine/utility/Bitset.h"

static bool Fits(int32_t iStart, int32_t iCount)
{
	return iStart >= 0 && iCount >= 0 && int64_t(iStart) + iCount <= Bitset::kiMaxBits;
}

// Needs 64 bits: a full field shifts by 32, which is undefined for a 32-bit word. A count of 3
// gives 7.
static uint64_t Mask(int32_t iCount) { return (uint64_t(1) << iCount) - 1; }

void Bitset::SetBits(uint32_t uiValue, int32_t iStart, int32_t iCount)
{
	if (!Fits(iStart, iCount))
		return Trace("Bitset.SetBits() : Error, beyond bitset bounds.");
	if (uiValue > Mask(iCount))
		return Trace("Bitset.SetBits() : Error, value cannot be stored in given number of bits.");
	m_uiDataBits = uint32_t((m_uiDataBits & ~(Mask(iCount) << iStart)) | uint64_t(uiValue) << iStart);
}

uint32_t Bitset::GetBits(int32_t iStart, int32_t iCount) const
{
	if (!Fits(iStart, iCount)) {
		Trace("Bitset.GetBits() : Error, beyond bitset bounds.");
		return 0;
	}
	return uint32_t(uint64_t(m_uiDataBits) >> iStart & Mask(iCount));
}
