#pragma once

#include "platform/motion/Timer.h"

class Character;

// Keeps a face alive: its mood, a passing emotion on top of that, blinking, talking and snoring.
class FacialAnimator : public Object
{
public:
	static constexpr int kiTempEmotionNone = -1, kiEmotionNeutral = 0, kiEmotionHappy = 1, kiEmotionAngry = 2,
						 kiEmotionVeryHappy = 3, kiEmotionVeryAngry = 4, kiEmotionSad = 5,
						 kiEmotionYawnStart = 6, kiEmotionYawnFull = 7, kiNumEmotions = 8;
	static constexpr int kiTalkStateNone = 0, kiTalkStateTalking = 1, kiTalkStateListening = 2;

	explicit FacialAnimator(Character& character);

	void Tick(double fSeconds);
	void SetBaseEmotion(int iEmotion);
	// Without a time it lasts until it is cleared. So does one that comes while the person talks or sleeps.
	void SetTemporaryEmotion(int iEmotion = kiTempEmotionNone, uint32_t uiResetMs = 0);
	int GetEmotion() const { return m_iTemporary != kiTempEmotionNone ? m_iTemporary : m_iBase; }
	void SetTalkState(int iState);
	// Listening counts.
	bool GetIsTalking() const { return m_iTalkState != kiTalkStateNone; }
	void SetIsSleeping(bool bSleeping, bool bIll);
	// Beams and holds still, for an editor.
	void SetAvatarMode(bool bOn);

private:
	bool IsFree() const { return !GetIsTalking() && !m_bSleeping; }
	void Show(int iEmotion);
	void ResetAfter(uint32_t uiMilliseconds);
	void FlapMouth(double fSeconds);
	void Blink(double fSeconds);

	Character& m_Character;
	Ref<Timer> m_pResetTimer;
	int m_iBase = kiEmotionNeutral, m_iTemporary = kiTempEmotionNone, m_iTalkState = kiTalkStateNone;
	double m_fMouthTimer = 0, m_fBlinkTimer;
	bool m_bSleeping = false, m_bIll = false, m_bMouthOpen = false, m_bBlinking = false,
		 m_bAvatarMode = false;
};
