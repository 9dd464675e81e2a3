/*
 * A subtractive generator: the constructor spreads the seed over a table of 55 words, and
 * internalSample replaces one word per draw by its difference from another. Everything public
 * draws from that one sequence, so the same results need the same calls in the same order.
 */
#include "engine/utility/SeededRand.h"

#include <stdexcept>

#include "engine/utility/Vec2I.h"

// Differences wrap as the 32-bit words of the table do.
static int32_t Difference(int32_t a, int32_t b) { return int32_t(uint32_t(a) - uint32_t(b)); }

// Brings a negative difference back into range: -1 becomes 2147483646.
static int32_t Lift(int32_t i) { return i < 0 ? int32_t(uint32_t(i) + 2147483647u) : i; }

SeededRand::SeededRand(int32_t iSeed) : _seed(iSeed)
{
	// Negated as unsigned, since the lowest int32_t has no positive counterpart. Seeds 5 and -5
	// give the same sequence.
	uint32_t uiSize = iSeed < 0 ? 0u - uint32_t(iSeed) : uint32_t(iSeed);
	int32_t mj = int32_t(uint32_t(MSEED) - uiSize), mk = 1;
	_seedArray[55] = mj;
	for (int i = 1; i < 55; ++i) {
		// 21 and 55 share no factor, so this reaches each place from 1 to 54 once.
		int ii = 21 * i % 55;
		_seedArray[ii] = mk;
		mk = Lift(Difference(mj, mk));
		mj = _seedArray[ii];
	}
	for (int iPass = 0; iPass < 4; ++iPass)
		for (int i = 1; i < 56; ++i)
			_seedArray[i] = Lift(Difference(_seedArray[i], _seedArray[1 + (i + 30) % 55]));
}

int32_t SeededRand::internalSample()
{
	_inext = _inext % 55 + 1;
	_inextp = _inextp % 55 + 1;
	return _seedArray[_inext] = Lift(Difference(_seedArray[_inext], _seedArray[_inextp]));
}

double SeededRand::sample() { return internalSample() * (1.0 / MBIG); }

double SeededRand::getSampleForLargeRange()
{
	// Takes two draws, the second for the sign, so a wide range advances the sequence further.
	double v = internalSample();
	if (internalSample() % 2 == 0)
		v = -v;
	return (v + 2147483646) / 4294967293.0;
}

int32_t SeededRand::nextMax(int32_t iMax)
{
	if (iMax < 0)
		throw std::invalid_argument("Argument \"maxValue\" must be positive.");
	return int32_t(sample() * iMax);
}

int32_t SeededRand::nextMinMax(int32_t iMin, int32_t iMax)
{
	if (iMin > iMax)
		throw std::invalid_argument("Argument \"minValue\" must be less than or equal to \"maxValue\".");
	double fRange = double(iMax) - iMin;
	double fSample = fRange <= MBIG ? sample() : getSampleForLargeRange();
	return ToInt32(std::trunc(fSample * fRange) + iMin);
}

void SeededRand::nextBytes(std::string* pBuffer, int iCount)
{
	if (!pBuffer)
		throw std::invalid_argument("Argument \"buffer\" cannot be null.");
	for (int i = 0; i < iCount; ++i)
		pBuffer->push_back(char(internalSample() % 256));
}
