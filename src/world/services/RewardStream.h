#pragma once

#include "engine/utility/Vec2F.h"

struct Reward
{
	int32_t iXP = 0, iCoins = 0;
};

// A lump sum that pours out as pickups, ten times a second unless told. Its owner takes whatever it pays for
// when it starts, and moves it on.
class RewardStream
{
public:
	// A hundredth of each, so that no sum takes much longer than ten seconds; but no small change either.
	static Reward PortionsOf(const Reward& sum, int32_t iSmallest = 500);
	// A save would hold what was taken without what is paid for it.
	static bool IsAnyUnpaid();
	// For the save that cannot wait.
	static void FlushAll();

	RewardStream();
	RewardStream(const RewardStream&) = delete;
	~RewardStream();

	void Start(const Reward& sum, const Reward& portions, double fDelay = kfInterval,
			   double fInterval = kfInterval);
	// At a point of the screen. True in the frame in which it runs dry.
	bool Update(double fSeconds, const Vec2F& vSource);
	// What is left comes out in one go; the stream ends with its next turn.
	void Flush() { Pay(m_Left); }
	bool IsRunning() const { return m_bRunning; }
	const Reward& GetLeft() const { return m_Left; }

private:
	static constexpr double kfInterval = 0.1;

	bool HasLeft() const { return m_Left.iXP > 0 || m_Left.iCoins > 0; }
	void Pay(Reward most);

	Reward m_Left, m_Portions;
	Vec2F m_vSource{512, 320}; // where it last poured
	double m_fUntilNext = 0, m_fInterval = kfInterval;
	bool m_bRunning = false;
};
