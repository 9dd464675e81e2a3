#pragma once

#include <functional>
#include <optional>

#include "platform/device/Sound.h"

// Holds one piece of music at a time, and fades it.
class MusicChannel : public Object
{
public:
	MusicChannel();

	// The piece before it stops.
	void Hold(Ref<SoundChannel> piece);
	// A fade that finds no music waits for the next piece.
	void Fade(double fTarget, double fStep, std::function<void()> onFaded);

private:
	struct Fading
	{
		double fTarget, fStep;
		std::function<void()> onFaded;
	};
	void StepFade();

	Ref<SoundChannel> m_pPiece;
	std::optional<Fading> m_Fading;
};
