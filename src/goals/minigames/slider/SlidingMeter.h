#pragma once

#include "engine/sprite/Sprite.h"

class SoundChannel;

struct SlidingMeterOptions
{
	std::function<void()> onSuccess{}, onFailure{};
	bool bBabyGame = false; // pats in place of a radio's knob
};

// A needle that slides to and fro. The player stops it on the red three times, each time on less of it; one
// miss ends the attempt.
class SlidingMeter : public Sprite
{
public:
	static constexpr int DIFFICULTY_EASY = 0, DIFFICULTY_MEDIUM = 1, DIFFICULTY_HARD = 2;

	SlidingMeter(double fWidth, double fHeight, SlidingMeterOptions options = {});

	void Start(bool bPlayTuningSound = true);
	void Stop();
	// A tap takes effect with the next frame, so that two in one frame are one.
	void MouseClick();
	void OnEnterFrame();

	bool IsNeedleOnTarget() const;

protected:
	~SlidingMeter() override;

private:
	double TargetWidth() const { return m_fWidth / (3 + m_iDifficulty); }
	void SetDifficulty(int iDifficulty);
	void Slide(double fSeconds);
	void End(std::function<void()> outcome);

	double m_fWidth;
	SlidingMeterOptions m_Options;
	Ref<Sprite> m_pGlow, m_pTarget, m_pNeedle;
	Ref<SoundChannel> m_tuningAudio;
	double m_fNeedleStep, m_fOldTime = 0, m_fGlowLeft = 0;
	int m_iDifficulty = DIFFICULTY_EASY;
	bool m_bFailed = false, m_bHit = false;
};
