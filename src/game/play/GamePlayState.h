#pragma once

#include "game/play/GameSide.h"

namespace display {
class TouchEvent;
}

// Whether the player is free to play or held by a dialog, and who hears of a touch in either case.
class GamePlayState : GameSide
{
public:
	using GameSide::GameSide;

	enum State : int32_t
	{
		kiGameStateNone,
		kiGameStateDialog,
		kiGameStateRunning,
	};
	enum Dialog : int32_t
	{
		kiDialogNone,
		kiDialogIntro,
		kiDialogStartGame,
		kiDialogAvatarEditor,
		kiDialogAddRelation,
		kiDialogNewPerson,
		kiDialogCheckRelationship,
		kiDialogCheckDuplicatePerson,
		kiDialogCheckIndirectDuplicatePerson,
		kiDialogNetworkFailure,
		kiDialogGhost,
		kiDialogDeletePerson,
		kiDialogPartnerDates,
		kiDialogSelectPartner,
		kiDialogLineUp,
		kiDialogEditNickname,
		kiDialogHelp,
		kiDialogLoginDenied,
		kiDialogSessionInvalid,
		kiDialogSaveFailure,
		kiDialogNewFriend,
		kiDialogConnectionLost,
		kiDialogOldVersion,
		kiDialogOrphanData,
		kiDialogOldFBVersion,
		kiDialogMaintenance,
		kiDialogNoConnection,
		kiDialogOfflineMode,
		kiDialogSaveInvalid,
		kiDialogStorageFailure,
	};

	int32_t GetCurrentGameState() const { return m_iCurrGameState; }
	void SetCurrentGameState(int32_t iState) { m_iCurrGameState = iState; }
	int32_t GetCurrentDialog() const { return m_iCurrDialog; }
	void SetCurrentDialog(int32_t iDialog) { m_iCurrDialog = iDialog; }
	// State and dialog at once: that dialog holds the player; nothing does.
	void HoldPlay(int32_t iDialog) { m_iCurrGameState = kiGameStateDialog, m_iCurrDialog = iDialog; }
	void ResumePlay() { m_iCurrGameState = kiGameStateRunning, m_iCurrDialog = kiDialogNone; }
	// By a dialog, or by a notice that leaves no other way than its own.
	bool IsHeld() const;

	// True while something modal holds the player's input.
	bool HudBusy(bool ghostCounts = false) const;
	void SetCeremonyActive(bool bActive) { m_bCeremonyActive = bActive; }
	bool IsCeremonyActive() const { return m_bCeremonyActive; }

	// Hands a touch to the HUD or, failing that, to the room.
	void onTouch(display::TouchEvent& event);

	// Seconds in which the player could have done something and has not.
	double GetTimeSinceActivity() const { return m_fTimeSinceActivity; }
	void ResetTimeSinceActivity() { m_fTimeSinceActivity = 0; }

protected:
	void CountIdleTime(double fSeconds);

private:
	int32_t m_iCurrGameState = kiGameStateNone, m_iCurrDialog = kiDialogNone;
	int m_iRoomsPress = 0; // the last one that the room was told of
	bool m_bCeremonyActive = false;
	double m_fTimeSinceActivity = 0;
};
