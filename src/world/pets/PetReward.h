#pragma once

#include "engine/sprite/Sprite.h"

// The gift that a pet has for the player once a day, and the star that pulses over it while the gift waits.
class PetReward : public Sprite
{
public:
	// From the time at which it was last taken; 0 for never. There is no star before this.
	void Restore(int32_t iTimeStamp);
	// The day's wait begins.
	void Take();
	void Tick(double fSeconds);

	int32_t GetTimeStamp() const { return m_iTimeStamp; }
	double GetTimeLeft() const { return m_fTimeLeft; }
	// A neighbour's pet has none for a visitor.
	bool IsReady() const;
	// The point is measured from the pet's feet.
	bool StarIsAt(const Vec2F& vPoint) const;

private:
	Ref<Sprite> m_Star;
	int32_t m_iTimeStamp = 0;
	double m_fTimeLeft = 0, m_fStarTime = 0;
};
