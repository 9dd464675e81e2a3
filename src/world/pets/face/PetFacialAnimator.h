#pragma once

// The face of a pet: which eyes, mouth, brows and whiskers go with a mood, and how they blink, pant and bark.
// It only names the pictures.
class PetFacialAnimator
{
public:
	static constexpr int kiFaceNeutral = 0, kiFaceHappy = 1, kiFaceSad = 2, kiFacePanting = 3, kiFaceQuiz = 4,
						 kiFaceBarking = 5, kiFaceSleeping = 6, kiFaceCute = 7, kiFaceWakeUp = 8,
						 kiFaceEating = 9, kiNumEmotions = 10;
	static constexpr double kiPantTime = 0.1, kiBarkTime = 0.1;

	// The part is "Eyes", "Mouth", "Brows" or "Whiskers".
	using Show = std::function<void(const char* sPart, const char* sImage)>;

	// A new pet looks forlorn until something other than the neutral face is asked for.
	explicit PetFacialAnimator(Show show);
	virtual ~PetFacialAnimator() = default;

	void SetFaceState(int iState);
	void Tick(double fSeconds);

protected:
	// A part without a picture stays as it is.
	struct Expression
	{
		const char *sEyes, *sMouth, *sBrows, *sWhiskers;
		bool bBlinks = false;
		const char* sOtherMouth = nullptr; // the two mouths take turns
		double fMouthTime = 0;
	};
	// None leaves the face as it is.
	virtual const Expression* FindExpression(int iState) const;

private:
	void ShowParts(const Expression& expression) const;
	void Blink(double fSeconds);
	void MoveMouth(double fSeconds);
	void WakeUp(double fSeconds);

	Show m_Show;
	const Expression* m_pExpression = nullptr;
	int m_iState = kiFaceNeutral, m_iWakeUpState = 0;
	double m_fBlinkTimer = 0, m_fMouthTimer = 0, m_fWakeUpTimer = 0;
	bool m_bBlinkOn = false, m_bOtherMouthOn = false;
};

// Dogs and the bulldog add nothing to it.
using DogFacialAnimator = PetFacialAnimator;
