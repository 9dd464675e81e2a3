#pragma once

#include "engine/sprite/Sprite.h"

// The pool's tap and the water that runs from it. It is made, empty, with the room's sheet and goes with it.
class PoolWater : public Sprite
{
public:
	enum class Tap
	{
		Broken,
		Resting,
		Ready, // it blinks
	};

	PoolWater();

	bool IsOnTap(const Vec2F& vInRoom) const;
	void StartFilling();
	void StartDraining();
	void Update(double fSeconds, Tap eTap);

private:
	enum class Flow
	{
		Still,
		Filling,
		Draining,
	};

	void SetFlow(Flow eFlow);
	void Rise(double fSeconds);
	void Sink(double fSeconds);
	void ShowStream();
	void ShowTap(Tap eTap);

	Ref<Sprite> m_TapWater, m_TapBox, m_Water, m_WaterRipple, m_WaterSplash;
	std::string_view m_sTapImage;
	Flow m_eFlow = Flow::Still;
	double m_fTime = 0;
	int m_iStreamFrame = -1;
};
