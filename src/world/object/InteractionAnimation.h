#pragma once

#include "engine/sprite/Sprite.h"

// A banner over two pulsing glows at the top of the screen, for as long as a party's activity goes on. It
// puts itself on the HUD; its owner updates it.
class InteractionAnimation : public Sprite
{
public:
	InteractionAnimation(std::string sBannerSheet, std::string sBannerImage);

	void Update(double fSeconds);
	// Fades it out within a second, also when its pictures have not come yet.
	void WindDownAnimation(std::function<void()> onDone);

private:
	enum class State
	{
		Normal,
		Fade,
		Inactive,
	};
	void Build(std::string sBannerSheet, std::string sBannerImage);
	Ref<Sprite> AddCentred(const std::string& sSheet, const std::string& sImage);
	void Pulse(double fSeconds);
	void End();

	Ref<Sprite> m_GlowAlpha, m_GlowBeta, m_Banner;
	std::function<void()> m_EndAnimCallback;
	State m_eState = State::Normal;
	double m_fPhase = 0, m_fFade = 0;
};
