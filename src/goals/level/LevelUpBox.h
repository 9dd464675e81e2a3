#pragma once
#include "screens/menu/BaseMenu.h"

// Celebrates a new level, and pays its rewards when it closes. From level 5 it offers a spin of the wheel and
// a word to the player's friends.
class LevelUpBox : public BaseMenu
{
public:
	static constexpr const char* ksName = "Level Up Menu";
	static constexpr int32_t BOX_WIDTH = 714, BOX_HEIGHT = 482;

	LevelUpBox() : BaseMenu(ksName) {}
	// As the player sees it; before the box is opened.
	void SetLevel(int iLevel) { m_iLevel = iLevel; }

	void Create() override;
	void Show() override;
	void ExitInterstitial();
	void Exit() override;

private:
	void AddRewards();
	void AddLevelButtons();
	bool GhostHasNews();
	void OnGhostShareAlertClose();
	void SetOnView(bool bOnView);
	void Share();
	void Play();
	void ReturnFromPlay();
	void PlayVideo();
	void PayRewards() const;

	int m_iLevel = 0;
	int32_t m_iEnergy = 0;
	bool m_bDidShare = false, m_bShowedVideo = false, m_bGhostAlertShown = false;
	Weak<UITextButton> m_pSpinButton, m_pShareButton, m_pVideoButton;
};
