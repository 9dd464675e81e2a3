#pragma once

#include "goals/tutorial/TutorialBeat.h"

class ControlButton;
class Sprite;
class TutorialPointer;

// Plays the beats of the tutorial's script: it waits, lets the ghost speak, holds the arrow, and keeps all
// buttons but the one that is wanted grey.
class TutorialGuide : public Object
{
public:
	TutorialGuide();

	void Play(tutorial::Beats aBeats);
	void Update(double fSeconds);
	// The last beat has come, and its line has had its OK.
	bool IsThrough() const { return m_uNext == m_aBeats.size() && !WaitsForOK(); }

	// The row of buttons comes up, with that one alone to be tapped; without one it goes.
	void Offer(ControlButton* pButton);
	bool Offers(const ControlButton* pButton) const { return m_pOffered.get() == pButton; }
	// The row stays, with nothing to be tapped.
	void GreyAll() { m_pOffered = nullptr; }
	// A picture of the house's past fades in over the one before; without a name they all fade out.
	void ShowPicture(const std::string& sName);

	TutorialPointer& GetPointer() const { return *m_pPointer; }

protected:
	~TutorialGuide() override;

private:
	bool WaitsForOK() const { return m_Line.pText && m_Line.bModal; }
	bool IsDue(const tutorial::Beat& beat, double fSeconds);
	void Begin(const tutorial::Beat& beat);
	void Speak();
	void Silence();
	void Hush();
	void LineEnded();
	bool HasStrayed() const;
	void Point(double fSeconds);
	void GreyButtons() const;

	tutorial::Beats m_aBeats;
	size_t m_uNext = 0;
	double m_fPaused = 0;

	tutorial::Line m_Line; // until it has ended
	bool m_bSpeaking = false;
	tutorial::Aim m_Aim;
	Ref<TutorialPointer> m_pPointer;
	Weak<ControlButton> m_pOffered;
	Weak<Sprite> m_pPictures;
};
