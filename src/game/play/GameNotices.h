#pragma once

#include "game/play/GameSide.h"

class DialogBase;
enum class StoreFault;

// What the game says when the network, the service or a save lets it down, and what follows from the player's
// answer. There is at most one notice of each kind: asking for one that is up does nothing.
class GameNotices : GameSide
{
public:
	using GameSide::GameSide;

	// These stop the game for as long as they are up.
	void BeginNetworkFailureDialog(int iErrorCode, int iRequestType);
	// The player's answer to it, or the service's that is back.
	void RetryCallback();
	void BeginNoConnectionDialog();
	void RemoveNoConnectionDialog();
	void BeginSessionInvalidDialog();
	void BeginSaveFailureDialog();
	// The disk, or the file in which the house lives, lets nothing be saved.
	void BeginStorageFailureDialog(StoreFault eFault);
	void RetryStorage();
	void BeginMaintenanceDialog();
	void BeginOldVersionFBDialog();
	// Unless the update is forced the player may go on, to the callback of SetGameFlagsCallback.
	void BeginOldVersionDialog(bool bForced);
	void NoUpdateCallback();
	void SetGameFlagsCallback(std::function<void()> callback) { m_GotFlagsCallback = std::move(callback); }
	std::function<void()> m_GotFlagsCallback;

	// Behind these the game goes on.
	void BeginOfflineModeWarning();
	void RemoveOfflineModeDialog();
	// The connection is back.
	void DisableOffflineMode();
	void BeginSaveInvalidDialog(std::function<void()> onContinue);
	void RemoveSaveInvalidDialog();
	// The continuation hears whether this is a phone or tablet.
	void BeginOrphanDataDialog(std::function<void(bool)> onContinue);
	void BeginUserDeniedLogin();

	// "Connection Lost" or "Connected", when the popups let it through.
	void BeginConnectionStateDialog(bool bLost);
	void ShowConnectionLostDialog(bool bLost);
	void DismissConnectionLostDialog();

	// The way out of a session error or a save error: sign in anew and load the house from the service.
	// Unless the local data is deleted, the journal goes up first.
	void RestartCallback(bool deleteLocalData);
	// The same by itself, for a player whom the service has forgotten.
	void SignInAgain();

	// By dialog id.
	bool HasNotice(int32_t iDialog) const { return FindNotice(iDialog) != nullptr; }
	bool IsNoticeShowing() const { return !m_aNotices.empty(); }
	bool NoticeStopsPlay() const;

protected:
	DialogBase* FindNotice(int32_t iDialog) const;
	// Play begins, but not for a player who still has a notice before them.
	void ResumePlayBehindNotices();

private:
	struct Notice
	{
		int32_t iDialog;
		Ref<DialogBase> pDialog;
		std::optional<int32_t> interrupted; // the dialog that held the player before
	};

	template <class Kind, class... Args> void Open(int32_t iDialog, Args&&... args);
	void Show(int32_t iDialog, Ref<DialogBase> pDialog);
	void Hold(Notice& notice);
	bool Close(int32_t iDialog);
	void StartNewHouse();
	void OrphanDataCallback(std::function<void(bool)> onContinue);

	std::vector<Notice> m_aNotices; // the oldest first
	std::function<void()> m_saveInvalidCallback;
	bool m_bShownOfflineModeWarning = false, m_bDelayConnectionRestoreDialog = false;
};
