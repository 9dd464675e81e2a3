#pragma once

#include "engine/utility/Vec2F.h"

struct Reward
{
	int32_t iXP = 0, iCoins = 0;
};

// A lump sum that pours out as pickups, ten times a second. Its owner moves it on.
class RewardStream
{
public:
	// A hundredth of each, so that no sum takes much longer than ten seconds; but no small change either.
	static Reward PortionsOf(const Reward& sum);

	void Start(const Reward& sum, const Reward& portions, double fDelay = 0.1);
	// At a point of the screen. True in the frame in which it runs dry.
	bool Update(double fSeconds, const Vec2F& vSource);
	// What is left comes out in one go; the stream ends with its next turn.
	void Flush(const Vec2F& vSource) { Pay(m_Left, vSource); }

	bool IsRunning() const { return m_bRunning; }
	const Reward& GetLeft() const { return m_Left; }

private:
	void Pay(Reward most, const Vec2F& vSource);

	Reward m_Left, m_Portions;
	double m_fUntilNext = 0;
	bool m_bRunning = false;
};
