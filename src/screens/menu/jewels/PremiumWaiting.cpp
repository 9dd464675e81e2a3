/*
 * Puts up a notice without a cross, and takes it down when EndWait() finds it among the menus and
 * calls SyncComplete().
 */
#include "screens/menu/jewels/PremiumWaiting.h"

#include "game/play/GameMain.h"
#include "game/play/InPlay.h"
#include "goals/tutorial/Tutorial.h"
#include "screens/hud/HudManager.h"

void PremiumWaiting::Create()
{
	AddFrame({.sTitle = "Syncing...", .fWidth = 560, .fHeight = 220, .bCross = false});
	AddText("Please wait while the game syncs with the server.", 26, {40, 80, 480, 100});
}

void PremiumWaiting::EndWait()
{
	if (auto* pWait = GameMain::Instance()->MenuShowing() ? GetMenu<PremiumWaiting>() : nullptr)
		pWait->SyncComplete();
}

void PremiumWaiting::SyncComplete()
{
	// A repeated answer ends here, so the exit callback doesn't run again for a wait that is over.
	if (!m_bShowing)
		return;
	if (Action leave = m_pExitClickCallback)
		leave();
	Exit();
	// The tutorial shows the buttons in its own time.
	if (!Tutorial::Instance()->Running() && !GameMain::Instance()->MenuShowing())
		HudManager::Instance()->ShowButtons();
}
