#pragma once

#include "screens/ghost/GhostMessages.h"
#include "screens/ghost/GhostOptions.h"
#include "screens/ghost/GhostStates.h"
#include "screens/ghost/GhostText.h"

class GhostCharacter;
class GhostDialog;

// The butler ghost, through whom the game speaks: notices, questions, tips, and what the family has to say.
// He says one thing at a time. While he does, whatever else he is given to say is dropped, callback and all;
// what must not be lost goes through the popup queue (ShowMessage, or the game's ShowPopup).
class Ghost : public Single<Ghost>, public GhostConstants, public GhostStates, public GhostMessages
{
public:
	// The answers to a question.
	static constexpr int kiArg_Skip = 1, kiArg_Yes = 2, kiArg_No = 4, kiArg_Cancel = 8,
						 kiArg_AddRelation = 16, kiArg_ComeToRoom = 32, kiArg_Buy = 64;

	using Action = std::function<void()>;
	using AnswerCallback = std::function<void(int iAnswer)>;

	Ghost();
	~Ghost() override;

	// There is a text, even if it still waits for its delay.
	bool Active() const { return m_Dialog != nullptr; }
	bool BlockingInput() const { return false; }

	void ShowText(const std::string& sText, GhostTextOptions options = {});
	// He comes and goes in a puff of mist.
	void ShowTextWithIntro(const std::string& sText);
	void ShowTextMultiPage(const std::vector<std::string>& aPages, const GhostPagesOptions& options = {});
	// His first words to a new player. The game's state is the caller's to set and to restore.
	void ShowIntroText(const std::vector<GhostText>& aLines);
	// YES and NO, or BUY and CANCEL. The question stays until the callback calls Dismiss.
	void ShowQuestion(const std::string& sText, AnswerCallback onAnswer,
					  const GhostQuestionOptions& options = {});
	// As ShowText, at once and with TERMS and CONFIRM, or OPT OUT and OPT IN. The choice is stored before the
	// callback runs.
	void ShowTermsDialog(const std::string& sText, GhostTextOptions options = {});
	void ShowOptInDialog(const std::string& sText, GhostTextOptions options = {});
	// Somebody of the family speaks in his place. The introduction of an odd job stays up while the player
	// searches, with a CANCEL that gives the job up.
	void ShowTextPerson(const std::string& sText, int iPersonID, const GhostPersonOptions& options = {});
	// Who is still ill can be served the cure.
	void ShowTextIllPerson(const std::string& sText, int iPersonID, bool bWellAgain);

	// These change the text that shows; without one they do nothing.
	void SetDismissCallback(Action onDismissed);
	void SetButler(int iKind);
	void ChallengeImage(const std::string& sPath);

	// As a tap on OK, but only once for a text: on one of several pages it turns the page.
	void Dismiss();
	void OnCompleted(int iAnswer = 0);
	void OnCancelQuest(int iAnswer = 0);

	// Queues a tip; false when the player has had it already, or while another tip waits.
	bool ShowMessage(int iIndex, GhostMessageOptions options = {});
	bool MessageShown(int iIndex) const;
	void SaveMessage(int iIndex);
	// The tip's turn has come.
	void TriggerMessage(int iIndex, Action onDismissed);

	// The figure alone, on the HUD, beside somebody else's panel.
	void ShowGhost(double x, double y, const GhostFigureOptions& options = {});
	void HideGhost();
	bool GhostShowing() const { return m_pGhost != nullptr; }

	// Every frame of play: he floats and blinks.
	void Update(double fSeconds);
	// While his text is the game's current dialog: its delay runs.
	void Tick(double fSeconds);
	// Play is left: text and figure go, and no callback runs.
	void Reset();

	// An odd job's introduction waits for its OK, and rooms ignore taps meanwhile.
	bool m_bRandomTaskIntroShowing = false;

private:
	friend class GhostStates;

	struct Speech;
	// The text's dialog; none when he is speaking already.
	GhostDialog* Say(Speech speech);
	enum class Consent
	{
		Terms,
		Adverts,
	};
	void AskConsent(Consent eConsent, const std::string& sText, GhostTextOptions options);
	void Close();
	void DropText();

	Ref<GhostDialog> m_Dialog;
	Ref<GhostCharacter> m_pGhost;
	std::vector<GhostText> m_aPopUpStrings;
	size_t m_iCurrentPage = 0;
	Action m_pDismissCallback;
	double m_fTimeDelay = 0;
	bool m_bDontChangeGameState = false, m_bDismissed = false;
};
