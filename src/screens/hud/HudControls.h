#pragma once

#include "screens/hud/widgets/ControlButton.h"

class HudManager;
class TextObject;
class UIButton;

// The side of the HUD that is its buttons: the row at the bottom right, the four on the friends bar and the
// sign that the network is gone; and when they are greyed, hidden and brought back.
class HudControls
{
public:
	// Brings the row back, unless the player is somewhere or does something that has no use for it.
	void ShowButtons();
	void HideButtons(bool bEndEditor = true);
	// For the caves.
	void HideAllButShopButtons(bool bEndEditor = true);
	void ShowAllButShopButtons() { SetFamilyButtonsVisible(true); }
	// At once, until the next ShowButtons.
	void HideButtonContainer();

	void DisableAllButQuestButton();
	void DisableAllButtons();
	void EnableAllButtons();
	void HideCameraButton();
	void ShowCameraButton();
	// The four on the friends bar. Away from home they stay hidden: what a visitor does is in their place.
	void HideFriendsBarButtons(bool bHide);
	// For as long as this house is on the screen.
	void RemoveFriendsBarButtons();

	// The quest button pulses until the player has looked.
	void SetNewQuest();
	void ShowQuestBrowserButton();

	// A plain band covers the bottom of the screen; for a ceremony the whole HUD goes as well.
	void HideForCeremony(bool bHide);
	void HideForOddJob(bool bCover);

	void ShowOfflineWarning(bool bOffline);

	// While furniture is rearranged no button answers but its own tools: those that show it are grey.
	static bool AreHeldByEditor();

	// Where the row begins; the tutorial points from here.
	static inline double BUTTON_CONTAINER_X = 0;

	// None before the HUD is initialised. Rooms and the tutorial grey them one by one.
	Ref<ControlButton> m_BuildButton, m_ShopButton, m_CharacterButton, m_HouseButton, m_QuestButton;
	Ref<ControlButton> m_OptionsButton, m_ScrapbookButton, m_CameraButton, m_MailButton;
	Ref<Sprite> m_ButtonContainer, hudBackground, hudBackground2;
	Ref<UIButton> m_WarningButton;

protected:
	explicit HudControls(HudManager& hud);
	~HudControls();

	void CreateBackgrounds();
	void CreateFourFunctionButton(std::function<void()> familyAction, std::function<void()> houseAction);
	void AddWarningIcon();
	void TickControls();

private:
	void CreateFriendsBarButtons();
	void FadeRow(bool bIn);
	void SlideRow(bool bWithBuildButton);
	void SetFamilyButtonsVisible(bool bVisible);
	void GreyAllButBuildAndQuest(bool bGreyed);
	void UpdateMailCounter();
	bool UpdateQuestIcon();
	void PaleWhatIsHeld();

	// The action, behind the HUD's gate.
	std::function<void()> Gated(void (HudControls::*pAction)());
	void RunIfFree(void (HudControls::*pAction)());
	void ShopClickCallback();
	void OpenQuestMenu();
	void ControlsPressed();
	void ToggleScrapbook();
	void CameraClickCallback();
	void OpenMail();

	HudManager& m_Hud;
	Ref<TextObject> m_MailText;
	std::vector<Weak<ControlButton>> m_aPaledButtons; // until the ghost has spoken, or the editor ends
	int m_iNumFacebookRequests = -1;
	bool m_bRowHidden = false; // faded out, or on its way
};
