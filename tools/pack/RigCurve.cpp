/*
 * Reads a curve from its keys and gives its value at a frame. The constructor checks the keys,
 * FindSlopes then fixes how steeply the curve enters and leaves each one, and At only interpolates
 * between two neighbours. There is at least one key, and frames rise strictly, so no division
 * meets a gap of 0.
 */
#include "pack/RigCurve.h"

#include <algorithm>
#include <cmath>
#include <sstream>
#include <stdexcept>

RigCurve::RigCurve(const std::string& sKeys, int iFrames, bool bLoop) : m_fPeriod(bLoop ? iFrames : 0)
{
	std::istringstream in(sKeys);
	for (std::string sKey; in >> sKey;) {
		Key key{};
		key.bCorner = sKey.ends_with('!');
		std::istringstream parts(sKey.substr(0, sKey.size() - key.bCorner));
		// Stays ':' where the key has no frame, so the one test below serves both forms.
		char c = ':';
		const bool bFrame = sKey.find(':') != std::string::npos;
		if ((bFrame && !(parts >> key.fFrame >> c)) || c != ':' || !(parts >> key.fValue) || !parts.eof())
			throw std::invalid_argument("\"" + sKey + "\" is no key such as 12:-30");
		// A value without a frame has to be the whole text: "25" holds throughout the animation.
		if (!bFrame && sKey != sKeys)
			throw std::invalid_argument("\"" + sKey + "\" names no frame");
		if (!m_aKeys.empty() && key.fFrame <= m_aKeys.back().fFrame)
			throw std::invalid_argument("\"" + sKey + "\" is not later than the key before it");
		if (key.fFrame < 0 || key.fFrame > iFrames)
			throw std::invalid_argument("\"" + sKey + "\" lies outside the animation's frames");
		m_aKeys.push_back(key);
	}
	if (m_aKeys.empty())
		throw std::invalid_argument("a curve needs a value");
	FindSlopes();
}

void RigCurve::FindSlopes()
{
	// A loop gets its neighbours of the rounds before and after, so that the seam doesn't show.
	std::vector<Key> aKeys = m_aKeys;
	if (m_fPeriod > 0) {
		// Frames 0 and iFrames are the same moment in a loop. The later key goes, or its copy one
		// round back would land on the first.
		if (aKeys.front().fFrame == 0 && aKeys.back().fFrame == m_fPeriod)
			aKeys.pop_back();
		m_aKeys = aKeys;
		const size_t iCount = m_aKeys.size();
		for (const int iRound : {-1, 1})
			for (size_t i = 0; i < iCount; ++i) {
				// Keys at 0 and 12 in a loop of 24 become -24, -12, 0, 12, 24 and 36.
				Key key = m_aKeys[i];
				key.fFrame += iRound * m_fPeriod;
				aKeys.push_back(key);
			}
		std::ranges::sort(aKeys, {}, &Key::fFrame);
	}
	const auto Rise = [&aKeys](size_t i) {
		return (aKeys[i + 1].fValue - aKeys[i].fValue) / (aKeys[i + 1].fFrame - aKeys[i].fFrame);
	};

	// The harmonic mean of both rises: 1 and 3 give 1.5. Where the direction changes, and at the
	// outer keys, the slope stays 0, so the curve rests there instead of overshooting.
	for (size_t i = 1; i + 1 < aKeys.size(); ++i)
		if (const double fBefore = Rise(i - 1), fAfter = Rise(i); fBefore * fAfter > 0)
			aKeys[i].fSlopeIn = aKeys[i].fSlopeOut = 2 * fBefore * fAfter / (fBefore + fAfter);
	// Into and out of a corner runs half a parabola, as things fall and leap.
	for (size_t i = 0; i < aKeys.size(); ++i)
		if (aKeys[i].bCorner) {
			// On a parabola the slopes at both ends average to the rise. From rest at 0:0 to
			// 10:50! the rise is 5, so the curve arrives with 10 and is at 12.5 halfway. Between
			// two corners it is a straight line.
			if (i > 0)
				aKeys[i].fSlopeIn =
					aKeys[i - 1].bCorner ? Rise(i - 1) : 2 * Rise(i - 1) - aKeys[i - 1].fSlopeOut;
			if (i + 1 < aKeys.size())
				aKeys[i].fSlopeOut = aKeys[i + 1].bCorner ? Rise(i) : 2 * Rise(i) - aKeys[i + 1].fSlopeIn;
		}
	m_aKeys = aKeys;
}

double RigCurve::At(double fFrame) const
{
	fFrame -= m_fLater;
	// Brings any frame into the first round, negative ones too: frame 6 of a curve 12 later is -6,
	// and 18 in a loop of 24.
	if (m_fPeriod > 0)
		fFrame -= std::floor(fFrame / m_fPeriod) * m_fPeriod;
	const auto next = std::ranges::upper_bound(m_aKeys, fFrame, {}, &Key::fFrame);
	if (next == m_aKeys.begin())
		return next->fValue;
	const Key& from = *std::prev(next);
	if (next == m_aKeys.end())
		return from.fValue;
	// A cubic Hermite curve. Slopes are per frame, hence the factor fLong.
	const double fLong = next->fFrame - from.fFrame, t = (fFrame - from.fFrame) / fLong, u = 1 - t;
	return u * u * (1 + 2 * t) * from.fValue + t * t * (1 + 2 * u) * next->fValue +
		   t * u * fLong * (u * from.fSlopeOut - t * next->fSlopeIn);
}

RigCurve RigCurve::Later(double fFrames) const
{
	RigCurve curve = *this;
	curve.m_fLater += fFrames;
	return curve;
}
