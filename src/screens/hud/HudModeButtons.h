#pragma once

#include "engine/sprite/Sprite.h"

class HudManager;
class TouchButton;

struct PhotoRoomActions
{
	std::function<void()> invite{}, changeBackdrop{}, lineUp{}, takePhoto{}, cancel{};
};

// The side of the HUD with the buttons that are there only for a while: while furniture is placed, in the
// caves, in the photo room.
class HudModeButtons
{
public:
	void ShowConfirmButton(std::function<void()> action);
	// Not during the tutorial.
	void ShowCancelButton(std::function<void()> action);
	void EnableConfirmButton(bool bEnabled);
	void HideConfirmButton();
	void HideCancelButton() { Remove(m_CancelButton); }

	// The way out of the caves, which comes and goes with the row of controls.
	void AddHomeButton();
	TouchButton* GetExitCaveButton() const { return m_ExitCaveButton.get(); }
	void ExitCavesClicked();
	void RemoveExitCaveButton() { Remove(m_ExitCaveButton); }

	void CreatePhotoRoomButtons(const PhotoRoomActions& actions);
	void ShowPhotoRoomButtons(bool bShow);
	// 0: nobody is invited yet; 1: all can be done; 2: a photo is being taken.
	void SetPhotoButtonsStage(int iStage);

protected:
	explicit HudModeButtons(HudManager& hud);
	~HudModeButtons();

private:
	// Its right edge so many buttons from the screen's.
	Ref<TouchButton> AddPlacingButton(std::function<void()> action, const char* sColour, const char* sLabel,
									  int iPlace);
	static void Remove(Ref<TouchButton>& button);

	HudManager& m_Hud;
	Ref<TouchButton> m_ConfirmButton, m_CancelButton, m_ExitCaveButton;
	Ref<Sprite> m_PhotoButtons;
	std::vector<Ref<TouchButton>> m_aPhotoButtons;
};
