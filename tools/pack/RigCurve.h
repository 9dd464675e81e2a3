#pragma once

#include <string>
#include <vector>

// How one value of a bone, an angle say, runs through an animation: "0:25 12:-10 24:25" names the frames
// and what holds there. The curve between them rests where it turns round and flows through the rest, as
// a swinging leg does. A "!" after a value makes a corner, as where a ball hits the floor.
class RigCurve
{
public:
	explicit RigCurve(double fAlways = 0) : m_aKeys{{0, fAlways}} {}

	// Throws std::invalid_argument with what is wrong. The curve of a loop runs on from its last key to
	// its first.
	RigCurve(const std::string& sKeys, int iFrames, bool bLoop);

	double At(double fFrame) const;

	// The same curve, that many frames later.
	RigCurve Later(double fFrames) const;

private:
	struct Key
	{
		double fFrame, fValue;
		bool bCorner = false;
		double fSlopeIn = 0, fSlopeOut = 0;
	};

	void FindSlopes();

	std::vector<Key> m_aKeys;
	double m_fPeriod = 0; // 0 when it doesn't loop
	double m_fLater = 0;
};
