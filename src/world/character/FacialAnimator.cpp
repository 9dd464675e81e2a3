/*
 * Chooses eyes, brows and mouth from several layers of state. A temporary emotion covers the base
 * mood, and talking or sleeping covers both. What is hidden underneath is remembered, so that
 * GetEmotion() can bring it back when the upper layer ends. Tick() moves the mouth and the lids on
 * top of the chosen face, except in avatar mode.
 */
#include "world/character/FacialAnimator.h"

#include "data/config/DebugSettings.h"
#include "engine/utility/MathsHelper.h"
#include "world/character/Character.h"

namespace {
// The eyes are open with every emotion.
constexpr struct Expression
{
	int iBrows, iMouth;
} kaExpressions[FacialAnimator::kiNumEmotions] = {
	{Character::kiBrowsUninterested, Character::kiMouthUninterested}, // neutral
	{Character::kiBrowsHappy, Character::kiMouthHappy},
	{Character::kiBrowsAngry, Character::kiMouthAngry},
	{Character::kiBrowsVeryHappy, Character::kiMouthVeryHappy},
	{Character::kiBrowsDepressed, Character::kiMouthDepressed}, // very angry
	// Sadness and the two halves of a yawn have no face of their own.
	{Character::kiBrowsVeryHappy, Character::kiMouthVeryHappy},
	{Character::kiBrowsVeryHappy, Character::kiMouthVeryHappy},
	{Character::kiBrowsVeryHappy, Character::kiMouthVeryHappy},
};

constexpr double kfSnoreSeconds = 1;
double SyllableSeconds() { return MathsHelper::RandomFloat(0.05, 0.4); }
double EyesOpenSeconds() { return MathsHelper::RandomFloat(0.3, 4); }
double EyesShutSeconds() { return MathsHelper::RandomFloat(0.1, 0.2); }
} // namespace

FacialAnimator::FacialAnimator(Character& character)
	: m_Character(character), m_fBlinkTimer(EyesOpenSeconds())
{}

// The emotion is the index into the table, so it must be 0 to 7; kiTempEmotionNone is -1 and has
// to be resolved through GetEmotion() first.
void FacialAnimator::Show(int iEmotion)
{
	m_Character.ChangeEyes(Character::kiEyesNormal, kaExpressions[iEmotion].iBrows);
	m_Character.ChangeMouth(kaExpressions[iEmotion].iMouth);
}

void FacialAnimator::SetBaseEmotion(int iEmotion)
{
	// Avatar mode is tested first, so a mood that arrives during it is dropped, not stored.
	if (m_bAvatarMode || std::exchange(m_iBase, iEmotion) == iEmotion)
		return;
	if (m_iTemporary == kiTempEmotionNone && IsFree())
		Show(iEmotion);
}

void FacialAnimator::SetTemporaryEmotion(int iEmotion, uint32_t uiResetMs)
{
	// The same emotion again can restart a reset timer that was set before, but doesn't draw the
	// face anew.
	if (std::exchange(m_iTemporary, iEmotion) == iEmotion) {
		if (iEmotion != kiTempEmotionNone && uiResetMs && m_pResetTimer)
			ResetAfter(uiResetMs);
	} else if (IsFree()) {
		Show(GetEmotion());
		if (iEmotion != kiTempEmotionNone)
			ResetAfter(uiResetMs);
	}
}

// 0: never.
void FacialAnimator::ResetAfter(uint32_t uiMilliseconds)
{
	if (m_pResetTimer)
		m_pResetTimer->stop();
	if (uiMilliseconds)
		m_pResetTimer = Timer::After(uiMilliseconds / 1000.0,
									 Bind(this, &FacialAnimator::SetTemporaryEmotion, kiTempEmotionNone, 0u));
}

void FacialAnimator::SetTalkState(int iState)
{
	if (std::exchange(m_iTalkState, iState) == iState)
		return;
	if (iState == kiTalkStateNone)
		return Show(GetEmotion());
	Show(kiEmotionHappy);
	if (iState == kiTalkStateTalking) {
		m_bMouthOpen = true;
		m_fMouthTimer = SyllableSeconds();
		m_Character.ChangeMouth(Character::kiMouthTalk1);
	}
}

void FacialAnimator::SetIsSleeping(bool bSleeping, bool bIll)
{
	// Stored before the early return, so a sleeper who falls ill or recovers changes between
	// snoring and blinking from the next Tick() on.
	m_bIll = bIll;
	if (std::exchange(m_bSleeping, bSleeping) == bSleeping)
		return;
	m_fMouthTimer = 0;
	if (!bSleeping)
		return Show(GetEmotion());
	// Has to come before the sleeping face, because ending a talk draws the mood over eyes and
	// mouth.
	SetTalkState(kiTalkStateNone);
	if (bIll)
		return Show(kiEmotionVeryAngry);
	m_Character.ChangeMouth(Character::kiMouthTalk2);
	m_Character.ChangeEyes(Character::kiEyesBlink);
}

void FacialAnimator::SetAvatarMode(bool bOn)
{
	if (std::exchange(m_bAvatarMode, bOn) == bOn)
		return;
	// Set directly, as SetTalkState() would draw a face of its own before the one chosen below.
	m_iTalkState = kiTalkStateNone;
	Show(bOn ? kiEmotionVeryHappy : GetEmotion());
}

void FacialAnimator::Tick(double fSeconds)
{
	if (m_bAvatarMode || DebugSettings::DISABLE_AI)
		return;
	const bool bSnores = m_bSleeping && !m_bIll;
	if (bSnores || m_iTalkState == kiTalkStateTalking)
		FlapMouth(fSeconds);
	// A blink would open the eyes of a snorer.
	if (!bSnores)
		Blink(fSeconds);
}

void FacialAnimator::FlapMouth(double fSeconds)
{
	if ((m_fMouthTimer -= fSeconds) > 0)
		return;
	m_Character.ChangeMouth(m_bMouthOpen ? Character::kiMouthTalk1 : Character::kiMouthTalk2);
	m_bMouthOpen = !m_bMouthOpen;
	// A snorer's mouth changes once a second, so opening and shutting takes two.
	m_fMouthTimer = m_bSleeping && !m_bIll ? kfSnoreSeconds : SyllableSeconds();
}

void FacialAnimator::Blink(double fSeconds)
{
	if ((m_fBlinkTimer -= fSeconds) > 0)
		return;
	m_bBlinking = !m_bBlinking;
	// Eyes and brows are set together, so the brows must match the face now shown: the happy one
	// for talkers and listeners.
	m_Character.ChangeEyes(m_bBlinking ? Character::kiEyesBlink : Character::kiEyesNormal,
						   kaExpressions[GetIsTalking() ? kiEmotionHappy : GetEmotion()].iBrows);
	m_fBlinkTimer = m_bBlinking ? EyesShutSeconds() : EyesOpenSeconds();
}
