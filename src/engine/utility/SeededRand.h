#pragma once

#include <array>
#include <cstdint>
#include <string>

// Chance that comes out the same on every device for the same seed: the caves lay out their rooms with it.
class SeededRand
{
public:
	explicit SeededRand(int32_t iSeed);

	int32_t seed() const { return _seed; }
	// From 0 to 2147483646.
	int32_t nextInt() { return internalSample(); }
	// From 0 up to, but not including, the bound. What can't be answered is refused with
	// std::invalid_argument.
	int32_t nextMax(int32_t iMax);
	int32_t nextMinMax(int32_t iMin, int32_t iMax);
	// Appends that many bytes.
	void nextBytes(std::string* pBuffer, int iCount);
	double nextNumber() { return sample(); }

protected:
	double sample();

private:
	static constexpr int32_t MBIG = 2147483647, MSEED = 161803398;
	double getSampleForLargeRange();
	int32_t internalSample();

	int32_t _seed;
	std::array<int32_t, 56> _seedArray{}; // the first is never used
	int32_t _inext = 0, _inextp = 21;
};
