#pragma once

#include "screens/dialogs/DialogBase.h"

class GhostCharacter;
class SpeechBubble;

// What the ghost says, on the screen: his figure or somebody's portrait, the bubble with the text, and those
// of its ten buttons that the text needs. It answers every tap until the ghost ends it.
class GhostDialog : public DialogBase
{
public:
	static constexpr int kiDialogWidth = 620, kiDialogHeight = 233, kiTextWidth = 400;
	static constexpr int kiGhostBubbleColorWhite = 0, kiGhostBubbleColorBlue = 1;

	// How it stands, and how he comes and goes.
	struct Staging
	{
		int iBubbleX = 120, iBubbleY = 15; // figure and buttons move along
		bool bMirrored = false;
		int iBubbleColour = kiGhostBubbleColorWhite;
		bool bEntrance = false, bOutro = false;
		bool bDarkens = false; // whatever card he speaks over, whose colour is nearly the bubble's
	};
	// The function hears of one of the ghost's answers, or of 0 from OK and its like. Without a text there is
	// only the figure.
	GhostDialog(std::function<void(int)> onDone, const std::string& sText, int iEmotion,
				const Staging& staging);

	void SetButtonModeNone() { ShowOnly({}); }
	void SetButtonModeOK() { ShowOnly({OK}); }
	void SetButtonModeYesNo() { ShowOnly({Yes, No}); }
	void SetButtonModeOKCancel() { ShowBesideCancel(OK); }
	void SetButtonModeBuyCancel() { ShowBesideCancel(Buy); }
	// OK, and CANCEL out of the way at the bubble's left.
	void SetButtonModeCancel();
	void SetButtonModeTerms() { AskConsent({Terms, Confirm}); }
	void SetButtonModeOptIn() { AskConsent({OptOut, OptIn}); }
	// Beside whatever shows; greyed while the player has no cure.
	void SetButtonModeServe();
	void SetButtonOKVisible(bool bVisible);

	// The next page, in the middle of the bubble like the first.
	void UpdateText(const std::string& sText, int iEmotion);
	void Update(double fSeconds);
	// The low bubble of somebody of the family.
	void SetSmallBubble();
	// How much lower it is staged, so that it clears the room's name and its tail points at the speaker's
	// face.
	static constexpr int kiSmallBubbleDrop = 85;

	// An input under the bubble. Whatever it holds is handed over before any answer.
	void AddHouseNameEntry(std::function<void(const std::string&)> onName);
	void RemoveHouseNameEntry();

	// Somebody else speaks, in the ghost's place.
	void SetPerson(int iPersonID, bool bForceHappyFace = true);
	void SetChef() { SetHead("exterior", "CHEF"); }
	void SetButler(int iKind);
	void SetCraftsman() { SetHead("pressroom", "CRAFTY_OLDMAN"); }
	void SetChallengeImage(const std::string& sPath);

	// Ends the dialog. The function is called when the ghost has left, which may be at once.
	void Exit(std::function<void()> onGone = {});
	void Destroy() override { Exit(); }
	void dispose() override;

protected:
	~GhostDialog() override;

private:
	// The buttons, by their numbers in the builder.
	enum Button
	{
		OK,
		Buy,
		Yes,
		No,
		Serve,
		Cancel,
		Terms,
		Confirm,
		OptOut,
		OptIn,
	};
	void CreateBubble(const std::string& sText, const Staging& staging);
	void CreateButtons();
	void FitText();
	void ShowOnly(std::initializer_list<Button> buttons);
	void AskConsent(std::initializer_list<Button> buttons);
	void ShowBesideCancel(Button eButton);
	void MoveButton(Button eButton, double x, double y);
	void Clicked(Button eButton);
	void Answer(int iAnswer);

	void SetHead(const std::string& sSheet, const std::string& sImage);
	void SetPortrait(Ref<Sprite> portrait);
	void PlacePortrait();
	void ChallengeImageLoaded();
	void HeadLoaded(const std::string& sSheet, const std::string& sImage);
	void MugshotLoaded(int iPersonID, bool bHappy);

	std::function<void(int)> m_DoneCallback;
	std::function<void(const std::string&)> m_HouseNameCallback;
	Ref<GhostCharacter> m_GhostBitmap; // none once the dialog has ended
	Ref<Sprite> m_MessageBubble, m_pPortrait, m_pDarkness;
	Ref<SpeechBubble> m_pBubblePicture;
	int m_xOff, m_yOff;
	bool m_bSmallBubble = false;
	double m_fTextRoom = 0; // the height that the text may take
};
