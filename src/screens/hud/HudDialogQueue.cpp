/*
 * Puts dialogs on the HUD one at a time and holds the rest in a queue. QueueDialog either shows a
 * dialog at once or lets it wait; CheckDialogQueue brings up the next when MayNow allows it.
 * ShowDialog and RemoveDialog are a pair: the first sets the dialog state, rests the room and
 * greys the buttons, the second gives play back.
 */
#include "screens/hud/HudDialogQueue.h"

#include "game/play/GameMain.h"
#include "game/play/InPlay.h"
#include "screens/WhatIsOpen.h"
#include "screens/dialogs/FlashDialog.h"
#include "screens/hud/HudManager.h"
#include "screens/hud/TweenManager.h"
#include "world/house/House.h"

static void ShowOverlay(Sprite* pDialog, bool bShow)
{
	if (auto* pOverlay = dynamic_cast<HasOverlay*>(pDialog))
		bShow ? pOverlay->AddLayer() : pOverlay->RemoveLayer();
}

void HudDialogQueue::QueueDialog(Sprite* pDialog, const QueueDialogOptions& options)
{
	DialogQueueObject entry{pDialog, options.bBounceIn};
	if (options.bShowNow) {
		// TakeOffActiveDialog is used instead of RemoveDialog, so play does not resume between the
		// two dialogs. The displaced one returns without a bounce, and a dialog shown again over
		// itself is not queued twice.
		if (Ref<Sprite> displaced = TakeOffActiveDialog(); displaced && displaced != pDialog)
			dialogQueue.push_front({displaced, false});
		return ShowDialog(entry);
	}
	// A waiting dialog gives up its overlay; ShowDialog adds it again.
	ShowOverlay(pDialog, false);
	options.bAtFront ? dialogQueue.push_front(entry) : dialogQueue.push_back(entry);
}

void HudDialogQueue::CheckDialogQueue()
{
	// One that has left by itself must not keep the game waiting.
	if (m_ActiveDialog && !DialogShowing())
		RemoveDialog();
	if (dialogQueue.empty() || !MayNow(Want::QueuedDialog))
		return;
	DialogQueueObject entry = std::move(dialogQueue.front());
	dialogQueue.pop_front();
	ShowDialog(entry);
}

void HudDialogQueue::ShowDialog(const DialogQueueObject& entry)
{
	m_ActiveDialog = entry.m_dialog;
	m_Hud.addChild(m_ActiveDialog);
	ShowOverlay(m_ActiveDialog, true);
	if (entry.m_bAnimate && !dynamic_cast<FlashDialog*>(m_ActiveDialog.get()))
		TweenManager::Instance()->AnimateObject(m_ActiveDialog, 3, HudItemAnimator::kiAnimTypeBounceIn);
	GameMain::Instance()->SetCurrentGameState(GameMain::kiGameStateDialog);
	if (House* pHouse = LoadedHouse())
		pHouse->SetCurrentRoomIsActive(false);
	m_Hud.DisableAllButtons();
}

void HudDialogQueue::RemoveDialog(bool bDispose)
{
	Ref<Sprite> dialog = TakeOffActiveDialog();
	if (!dialog)
		return;
	m_Hud.EnableAllButtons();
	ReturnToPlay();
	if (bDispose)
		dialog->dispose();
}

void HudDialogQueue::WithdrawDialog(Sprite* pDialog)
{
	// Every waiting entry of this dialog goes, and if it is showing as well, play resumes without
	// disposing it.
	std::erase_if(dialogQueue, [&](const DialogQueueObject& entry) { return entry.m_dialog == pDialog; });
	if (m_ActiveDialog == pDialog)
		RemoveDialog(false);
}

bool HudDialogQueue::DialogShowing() const { return m_Hud.contains(m_ActiveDialog); }

Ref<Sprite> HudDialogQueue::TakeOffActiveDialog()
{
	Ref<Sprite> dialog = std::exchange(m_ActiveDialog, nullptr);
	m_Hud.removeChild(dialog);
	ShowOverlay(dialog, false);
	return dialog;
}
