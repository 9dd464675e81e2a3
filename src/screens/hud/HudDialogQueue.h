#pragma once

#include <deque>

#include "engine/sprite/Sprite.h"

class HudManager;

struct QueueDialogOptions
{
	bool bAtFront = false;
	bool bShowNow = false;
	bool bBounceIn = false;
};

// The side of the HUD through which the dialogs of play reach the screen, one at a time. While one shows the
// game is in its dialog state, the room takes no touches and the buttons are greyed; the house lives on.
class HudDialogQueue
{
public:
	// The dialog is built and placed already. Shown now it goes over whatever is there, and a dialog that it
	// displaces is the next to come back.
	void QueueDialog(Sprite* pDialog, const QueueDialogOptions& options = {});
	// Takes the active dialog off and gives the game back to the player.
	void RemoveDialog(bool bDispose = true);
	// Takes that dialog out, whether it shows or waits, and leaves it undisposed.
	void WithdrawDialog(Sprite* pDialog);
	// One shows or waits.
	bool HasDialogs() const { return m_ActiveDialog || !dialogQueue.empty(); }
	Sprite* GetActiveDialog() const { return m_ActiveDialog; }
	bool DialogShowing() const;

protected:
	explicit HudDialogQueue(HudManager& hud) : m_Hud(hud) {}

	void CheckDialogQueue();
	// Off the screen and out of the slot, and nothing else.
	Ref<Sprite> TakeOffActiveDialog();

private:
	struct DialogQueueObject
	{
		Ref<Sprite> m_dialog;
		bool m_bAnimate;
	};
	void ShowDialog(const DialogQueueObject& entry);

	HudManager& m_Hud;
	Ref<Sprite> m_ActiveDialog;
	std::deque<DialogQueueObject> dialogQueue;
};
