#pragma once

#include "screens/dialogs/DialogBase.h"

class PrizeWindow;

struct SpinnerOptions
{
	bool bShared = false; // it thanks the player for that
	int iGameMode = 0;
	std::function<void()> onWon = {}; // notes the spin, in the same save as its prize
	std::function<void()> onClosed = {};
	bool bUsesTokens = true;
	std::string sText = {};		 // in place of the usual greeting
	bool bForceJewelWin = false; // and it cannot be closed unplayed
};

// "SPIN TO WIN!", after a new level and at the slot machine: a dialog for the HUD's queue, which stands in
// the middle of the screen. Its prize is paid as soon as the wheel stands.
class RewardSpinner : public DialogBase
{
public:
	static constexpr int GAME_MODE_ALL_REWARDS = 0, GAME_MODE_JEWELS = 1;
	static constexpr int BOX_WIDTH = 714, BOX_HEIGHT = 482, kiTokensPerSpin = 5;

	explicit RewardSpinner(const SpinnerOptions& options);

protected:
	~RewardSpinner() override;

private:
	struct Prize;
	Prize PrizeOf(int iKind) const;
	Ref<Sprite> MakePicture(int iKind) const;
	void AddControls();

	void Frame();
	void Play();
	void EndSpin();
	void Pay();
	void Exit();

	SpinnerOptions m_Options;
	Ref<PrizeWindow> m_pWindow;
	Ref<TextObject> m_pText;
	Ref<TouchButton> m_pPlay, m_pOK, m_pClose;
	std::optional<double> m_OldTime; // none before it is on the screen
	int m_iRewardType = 0;
	bool m_bIsPlaying = false;
};
