/*
 * Shows one dialog at a time over the play screen and keeps the game held for it. Show replaces
 * what is open, Drop removes it, and Close and Finish also give the game back. Tick lets the
 * dialog step aside while the ghost or a notice speaks, and then takes the hold again.
 */
#include "world/family/flows/FamilyDialogs.h"

#include "game/play/GameMain.h"
#include "game/play/InPlay.h"
#include "screens/dialogs/Darkness.h"
#include "screens/dialogs/DialogBase.h"
#include "screens/dialogs/DialogCard.h"
#include "screens/ghost/Ghost.h"
#include "screens/hud/HudManager.h"
#include "world/house/House.h"

FamilyDialogs::~FamilyDialogs() = default;

bool FamilyDialogs::MayBegin(const char* sWhat)
{
	const bool bRunning = GameMain::Instance()->GetCurrentGameState() == GameMain::kiGameStateRunning;
	if (!bRunning)
		Trace(std::string("Invalid game state in ") + sWhat);
	return bRunning;
}

void FamilyDialogs::HoldPlay(int32_t iDialog)
{
	GameMain::Instance()->HoldPlay(iDialog);
	TheHouse().SetCurrentRoomIsActive(false);
}

void FamilyDialogs::Show(int32_t iDialog, Ref<DialogBase> pDialog)
{
	Drop();
	HudManager::Instance()->HideButtons();
	HoldPlay(m_iDialog = iDialog);
	PlayScreen().addChild(m_pDialog = std::move(pDialog));
	if (!dynamic_cast<DialogCard*>(m_pDialog.get())) // which brings its own
		m_pDialog->addChildAt(New<Darkness>(m_pDialog.get()), 0)->setTouchable(false);
	m_pDialog->Tick(0);
}

void FamilyDialogs::Drop()
{
	m_bCovered = false;
	// The field is emptied before Destroy, so a call that comes back here meanwhile finds nothing
	// to destroy twice.
	if (Ref<DialogBase> pDialog = std::exchange(m_pDialog, nullptr))
		pDialog->Destroy();
}

void FamilyDialogs::Close()
{
	Drop();
	ReturnToPlay();
}

void FamilyDialogs::Finish()
{
	Close();
	HudManager::Instance()->ShowButtons();
}

// The ghost or a notice may speak over the dialog. Its inputs would lie on top of them, and they leave the
// game as if there were no dialog.
void FamilyDialogs::Tick(double fSeconds)
{
	if (!m_pDialog)
		return;
	GameMain* pGame = GameMain::Instance();
	const int32_t iHolder = pGame->GetCurrentDialog();
	const bool bCovered =
		(iHolder == GameMain::kiDialogGhost && Ghost::Instance()->Active()) || pGame->HasNotice(iHolder);
	// Once the ghost has gone and the game is no longer held under this dialog's id, the dialog
	// claims it back.
	if (!bCovered && iHolder != m_iDialog)
		HoldPlay(m_iDialog);
	// Acts only when the state changes, so that layers are removed and added in turn.
	if (std::exchange(m_bCovered, bCovered) != bCovered) {
		bCovered ? m_pDialog->RemoveLayer() : m_pDialog->AddLayer();
		m_pDialog->setTouchable(!bCovered);
	}
	m_pDialog->Tick(fSeconds);
}
