/*
 * Moves a needle over a bar and judges taps against a target in its middle. Start resets it, and
 * the owner then has to call OnEnterFrame for each frame and MouseClick for each tap. A tap only
 * sets a flag and plays a sound; the next frame reads the flag and goes up a level, or ends the
 * attempt and calls the matching function from the options.
 */
#include "goals/minigames/slider/SlidingMeter.h"

#include "engine/audio/SoundManager.h"
#include "engine/sprite/ColouredPoly.h"
#include "engine/sprite/RoundedBox.h"
#include "engine/utility/MathsHelper.h"
#include "platform/base/Clock.h"
#include "platform/device/Sound.h"

#include <cmath>

static constexpr double kfNeedleWidth = 9;

SlidingMeter::SlidingMeter(double fWidth, double fHeight, SlidingMeterOptions options)
	: m_fWidth(fWidth), m_Options(std::move(options)), m_fNeedleStep(fWidth)
{
	constexpr uint32_t EASY_COLOR = 0xFF0000, kuiCream = 0xFEF2D1, kuiCocoa = 0x8A464C, kuiInk = 0x3A2E39;
	auto Add = [this](Ref<Sprite> part, double x, double y) {
		part->setPosition(x, y);
		addChild(part);
		return part;
	};
	setName("SlidingMeter");
	// Taps are passed on by the owner through MouseClick.
	setTouchable(false);
	m_pGlow = Add(New<RoundedBox>(fWidth + 24, fHeight + 24, 18, EASY_COLOR, 3, EASY_COLOR), -12, -12);
	Add(New<RoundedBox>(fWidth + 8, fHeight + 8, 10, kuiCream, 4, kuiCocoa), -4, -4);
	// The target is drawn around its own origin at the bar's middle, so scaling it narrows it
	// evenly from both sides.
	m_pTarget = Add(New<Sprite>(), fWidth / 2, 0);
	m_pTarget->addChild(New<ColouredPoly>(-fWidth / 2, 0, fWidth, fHeight, EASY_COLOR, 1));
	m_pNeedle = Add(New<RoundedBox>(kfNeedleWidth, fHeight - 8, 4, kuiInk, 1, kuiCream), 0, 4);
}

SlidingMeter::~SlidingMeter() { Stop(); }

void SlidingMeter::Start(bool bPlayTuningSound)
{
	m_bFailed = m_bHit = false;
	m_fOldTime = Clock::Running();
	m_pGlow->setAlpha(m_fGlowLeft = 0);
	m_pNeedle->setX(0.05 * m_fWidth);
	m_fNeedleStep = m_fWidth;
	SetDifficulty(DIFFICULTY_EASY);
	// A tuning sound that is still running is kept and not doubled.
	if (bPlayTuningSound && !m_tuningAudio)
		m_tuningAudio = SoundManager::PlayRepeated("RadioTuning5s.mp3", 1, INT32_MAX);
}

void SlidingMeter::Stop()
{
	m_fGlowLeft = 0;
	if (Ref<SoundChannel> tuning = std::exchange(m_tuningAudio, nullptr))
		tuning->stop();
}

void SlidingMeter::SetDifficulty(int iDifficulty)
{
	m_iDifficulty = iDifficulty;
	// On a bar 150 wide the target is 50, then 37.5, then 30.
	m_pTarget->setScaleX(TargetWidth() / m_fWidth);
}

bool SlidingMeter::IsNeedleOnTarget() const
{
	const double fLeft = (m_fWidth - TargetWidth()) / 2;
	// The needle's x is its left edge, so touching the target is enough: on the easy level of that
	// bar, from just above 41 to just below 100.
	return m_pNeedle->x() > fLeft - kfNeedleWidth && m_pNeedle->x() < fLeft + TargetWidth();
}

void SlidingMeter::MouseClick()
{
	constexpr const char* kaPats[] = {"xylophone_small_single_note.mp3", "xylophone_small_single_note2.mp3",
									  "xylophone_small_single_note3.mp3"};
	if (m_bFailed)
		return;
	m_bHit = IsNeedleOnTarget();
	m_bFailed = !m_bHit;
	if (m_bHit)
		SoundManager::PlaySound(
			m_Options.bBabyGame ? kaPats[MathsHelper::RandomInt(0, 2)] : "RadioButton.mp3", 0.5);
	else
		SoundManager::PlaySound("Dud.mp3");
}

void SlidingMeter::OnEnterFrame()
{
	constexpr double TARGET_SWAP_SPEED = 1.2;
	const double fNow = Clock::Running(), fSeconds = (fNow - std::exchange(m_fOldTime, fNow)) / 1000;
	// A miss is handled before a hit, and after one MouseClick takes no more taps until Start.
	if (m_bFailed)
		return End(m_Options.onFailure);
	if (std::exchange(m_bHit, false)) {
		if (m_iDifficulty == DIFFICULTY_HARD)
			return End(m_Options.onSuccess);
		SetDifficulty(m_iDifficulty + 1);
		m_fGlowLeft = 1;
	}
	Slide(fSeconds);
	m_pTarget->setAlpha(0.7 + 0.1 * std::sin(fNow / 100));
	m_fGlowLeft = std::max(0.0, m_fGlowLeft - TARGET_SWAP_SPEED * fSeconds);
	// The glow left runs from 1 to 0, and the alpha goes 0, 1, 0 with it, fullest at one half; the
	// whole flash takes about 0.83 seconds.
	m_pGlow->setAlpha(1 - std::abs(2 * m_fGlowLeft - 1));
}

void SlidingMeter::Slide(double fSeconds)
{
	const double fLeft = 0.05 * m_fWidth, fRight = 0.95 * m_fWidth,
				 x = m_pNeedle->x() + m_fNeedleStep * fSeconds;
	// The direction follows from the edge that was reached, not from flipping the sign, so a long
	// frame cannot make the needle tremble at the edge.
	if (x <= fLeft || x >= fRight)
		m_fNeedleStep = x <= fLeft ? m_fWidth : -m_fWidth;
	m_pNeedle->setX(std::clamp(x, fLeft, fRight));
}

void SlidingMeter::End(std::function<void()> outcome)
{
	// The sound is stopped first, as the outcome may take the meter off the screen.
	Stop();
	if (outcome)
		outcome();
}
