#pragma once

#include "game/play/GameSide.h"

// What the game asks in the first seconds of play: the terms and the consent to adverts, then gifts, the
// inbox, a name for the house and a rating.
class GamePrompts : GameSide
{
public:
	using GameSide::GameSide;

	void CheckTerms();
	// The ghost introduces himself, but not before the terms are settled.
	void IntroduceGhost();
	void StartRenameHouseCallback();
	// The splash announcements that the player has not seen yet, once in a run.
	void ShowAnnouncementDialog();

protected:
	void NoteWaitingPrompts(bool afterReconnect);
	void UpdateTerms();
	void UpdateGifts();
	void UpdateLatePrompts();

private:
	void TermsAccepted();
	void CheckOptIn();
	void OptInPage2();
	void OptInChosen();
	void TermsSettled();

	bool m_bCheckTerms = true, m_bShowTerms = false, m_bShowIntroAfterTerms = false;
	bool m_bShowFacebookNotifications = false, m_bFBRewardJewels = false;
};
