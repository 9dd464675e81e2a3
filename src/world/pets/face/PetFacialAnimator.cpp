/*
 * Turns a mood into picture names for four parts of the face and hands them to the Show callback.
 * SetFaceState looks up the expression, shows it and resets the timers; Tick then runs the
 * blinking, the second mouth and the waking sequence from them. A subclass changes the faces
 * through FindExpression, whose result is kept as a pointer and so has to outlive the call.
 */
#include "world/pets/face/PetFacialAnimator.h"

#include "engine/utility/MathsHelper.h"

// Three blinks, a yawn and a smile.
static constexpr struct WakeUpStep
{
	// Seconds since the step before, not since the start; the whole sequence takes 2.5 seconds.
	double fAfter;
	const char* sEyes;
	const char* sMouth = nullptr;
} kaWakeUpSteps[] = {
	{0.5, "EYES_BLINK"},
	{0.1, "EYES_OPEN"},
	{0.1, "EYES_BLINK"},
	{0.1, "EYES_OPEN"},
	{0.1, "EYES_BLINK"},
	{0.1, "EYES_OPEN"},
	{0.5, "EYES_BLINK", "MOUTH_BARK_1"},
	{1, "EYES_OPEN", "MOUTH_HAPPY"},
};

static double TimeToNextBlink() { return MathsHelper::RandomFloat(0.3, 4); }

const PetFacialAnimator::Expression* PetFacialAnimator::FindExpression(int iState) const
{
	constexpr bool BLINKS = true, STARES = false;
	// clang-format off
	static constexpr Expression kaExpressions[kiNumEmotions] = {
		/* neutral  */ {"EYES_OPEN",  "MOUTH_NORMAL",    "BROW_NORMAL", "WHISKERS_NORMAL", BLINKS},
		/* happy    */ {"EYES_OPEN",  "MOUTH_HAPPY_BIG", "BROW_NORMAL", "WHISKERS_NORMAL", BLINKS},
		/* sad      */ {"EYES_SAD",   "MOUTH_SAD",       "BROW_NORMAL", "WHISKERS_SAD",    STARES},
		/* panting  */ {"EYES_OPEN",  "MOUTH_PANT_1",    "BROW_NORMAL", "WHISKERS_NORMAL", BLINKS, "MOUTH_PANT_2", kiPantTime},
		/* quiz     */ {"EYES_OPEN",  "MOUTH_QUIZ",      "BROW_NORMAL", "WHISKERS_NORMAL", BLINKS},
		/* barking  */ {"EYES_OPEN",  "MOUTH_BARK_1",    "BROW_CHEEKY", "WHISKERS_ANGRY",  BLINKS, "MOUTH_BARK_2", kiBarkTime},
		/* sleeping */ {"EYES_BLINK", "MOUTH_QUIZ",      "BROW_CHEEKY", "WHISKERS_NORMAL", STARES, "MOUTH_BARK_2", 1},
		/* cute     */ {"EYES_SAD",   "MOUTH_HAPPY_BIG", "BROW_NORMAL", "WHISKERS_SAD",    STARES},
		/* wake up  */ {"EYES_OPEN",  nullptr,           nullptr,       "WHISKERS_NORMAL", STARES},
		/* eating   */ {"EYES_OPEN",  "MOUTH_BARK_1",    "BROW_NORMAL", "WHISKERS_NORMAL", BLINKS, "MOUTH_BARK_2", kiBarkTime},
	};
	// clang-format on
	return iState >= 0 && iState < kiNumEmotions ? &kaExpressions[iState] : nullptr;
}

PetFacialAnimator::PetFacialAnimator(Show show) : m_Show(std::move(show))
{
	// Shows the parts without setting m_pExpression, so nothing blinks or moves until SetFaceState
	// finds an expression.
	ShowParts(*PetFacialAnimator::FindExpression(kiFaceSad));
}

void PetFacialAnimator::SetFaceState(int iState)
{
	const Expression* pExpression = FindExpression(iState);
	// The state is stored even when there is no expression for it. Asking again for the same state
	// ends here, so a caller may repeat it each frame without restarting the blink or the mouth.
	if (std::exchange(m_iState, iState) == iState || !pExpression)
		return;
	m_pExpression = pExpression;
	ShowParts(*pExpression);
	m_bBlinkOn = m_bOtherMouthOn = false;
	m_fBlinkTimer = TimeToNextBlink();
	m_fMouthTimer = pExpression->fMouthTime;
	m_iWakeUpState = 0;
	m_fWakeUpTimer = 0;
}

void PetFacialAnimator::ShowParts(const Expression& expression) const
{
	for (auto [sPart, sImage] : {std::pair{"Eyes", expression.sEyes},
								 {"Mouth", expression.sMouth},
								 {"Brows", expression.sBrows},
								 {"Whiskers", expression.sWhiskers}})
		if (sImage)
			m_Show(sPart, sImage);
}

void PetFacialAnimator::Tick(double fSeconds)
{
	if (m_iState == kiFaceWakeUp)
		WakeUp(fSeconds);
	// The waking face has blinking off, so this doesn't interfere with the eyes that WakeUp sets.
	if (m_pExpression && m_pExpression->bBlinks)
		Blink(fSeconds);
	if (m_pExpression && m_pExpression->sOtherMouth)
		MoveMouth(fSeconds);
}

void PetFacialAnimator::Blink(double fSeconds)
{
	if ((m_fBlinkTimer -= fSeconds) > 0)
		return;
	m_bBlinkOn = !m_bBlinkOn;
	m_fBlinkTimer = m_bBlinkOn ? MathsHelper::RandomFloat(0.1, 0.2) : TimeToNextBlink();
	// A blink ends with open eyes, whatever the expression's sEyes says, so a face that blinks
	// should start with EYES_OPEN.
	m_Show("Eyes", m_bBlinkOn ? "EYES_BLINK" : "EYES_OPEN");
}

void PetFacialAnimator::MoveMouth(double fSeconds)
{
	if ((m_fMouthTimer -= fSeconds) > 0)
		return;
	m_bOtherMouthOn = !m_bOtherMouthOn;
	// Starts from the full time again, so a long frame swaps the mouth once and doesn't catch up.
	m_fMouthTimer = m_pExpression->fMouthTime;
	m_Show("Mouth", m_bOtherMouthOn ? m_pExpression->sOtherMouth : m_pExpression->sMouth);
}

void PetFacialAnimator::WakeUp(double fSeconds)
{
	// The end is tested first, since the index would otherwise run past the last step. The face
	// then stays as that step left it until another state is set.
	if (m_iWakeUpState == std::ssize(kaWakeUpSteps) ||
		(m_fWakeUpTimer += fSeconds) < kaWakeUpSteps[m_iWakeUpState].fAfter)
		return;
	const WakeUpStep& step = kaWakeUpSteps[m_iWakeUpState++];
	m_fWakeUpTimer = 0;
	// Brows and whiskers are null here and keep their pictures, as does the mouth in the steps
	// that name none.
	ShowParts({step.sEyes, step.sMouth, nullptr, nullptr});
}
