/*
 * Puts notices over the whole screen, holds play while they are up and gives it back afterwards.
 * Open makes a notice unless its id is already up, Show places it on the root, and Hold notes
 * which dialog it interrupted. Close takes it away and restores that dialog or plain play. The
 * answers on the cards are bound to callbacks here, which close their notice and then retry,
 * restart or continue. Notices about a lost or restored connection first wait their turn with the
 * PopupManager.
 */
#include "game/play/GameNotices.h"

#include "data/config/GameConfig.h"
#include "engine/asset/AssetManager.h"
#include "engine/sprite/ColouredPoly.h"
#include "game/QMR.h"
#include "game/play/GameMain.h"
#include "online/analytics/AnalyticsManager.h"
#include "online/server/ServerManager.h"
#include "online/server/gamedata/GameDataManager.h"
#include "platform/classic/Root.h"
#include "platform/motion/Timer.h"
#include "screens/dialogs/Notices.h"
#include "screens/hud/HudManager.h"
#include "screens/menu/PopupManager.h"

using enum GamePlayState::Dialog;

// Only NoticeStopsPlay reads this list. Hold holds the player for each notice, listed or not, so a
// new kind that must stop the game has to be added here as well.
static constexpr int32_t kaStopPlay[] = {
	kiDialogSessionInvalid, kiDialogSaveFailure,  kiDialogNetworkFailure, kiDialogOldVersion,
	kiDialogOldFBVersion,	kiDialogNoConnection, kiDialogMaintenance,	  kiDialogStorageFailure,
};
static constexpr double kfConnectionPopupDelay = 0.1, kfConnectedNoticeDelay = 10;

// ---- Any notice

DialogBase* GameNotices::FindNotice(int32_t iDialog) const
{
	auto notice = std::ranges::find(m_aNotices, iDialog, &Notice::iDialog);
	return notice == m_aNotices.end() ? nullptr : notice->pDialog.get();
}

bool GameNotices::NoticeStopsPlay() const
{
	return std::ranges::any_of(kaStopPlay, [&](int32_t iDialog) { return HasNotice(iDialog); });
}

template <class Kind, class... Args> void GameNotices::Open(int32_t iDialog, Args&&... args)
{
	// If the id is up, the arguments are dropped with their callbacks, and the notice on screen
	// keeps its own.
	if (!HasNotice(iDialog))
		Show(iDialog, New<Kind>(std::forward<Args>(args)...));
}

// What the player types into lies above the picture, and so above every notice.
static void ShowTextFields(bool bShow) { classic::Root::Instance()->setVisible(bShow); }

// The notice takes every tap, also beside its card: whatever is open behind it rests until it has gone.
static void TakeAllTaps(DialogBase* pNotice)
{
	// The offsets undo the notice's own position: for a card at 200, 150 the area starts at -200,
	// -150, the root's corner. At index 0 it lies beneath the card's contents, so the buttons
	// still get their taps.
	pNotice->addChildAt(
		New<ColouredPoly>(-pNotice->x(), -pNotice->y(), QMR::kiScreenWidth, QMR::kiStageHeight, 0, 0), 0);
}

void GameNotices::Show(int32_t iDialog, Ref<DialogBase> pDialog)
{
	ShowTextFields(false);
	TakeAllTaps(pDialog);
	// On the root, where it shows over the loading screens as well.
	m_Game.GetRootSprite()->addChild(pDialog);
	m_aNotices.push_back({iDialog, pDialog, {}});
	Hold(m_aNotices.back());
}

void GameNotices::Hold(Notice& notice)
{
	notice.interrupted.reset();
	// Left empty when the player was in no dialog, which tells Close to resume play.
	if (m_Game.GetCurrentGameState() == GameMain::kiGameStateDialog)
		notice.interrupted = m_Game.GetCurrentDialog();
	m_Game.HoldPlay(notice.iDialog);
}

void GameNotices::ResumePlayBehindNotices()
{
	// Going from the oldest to the newest builds the chain anew: the first notice interrupts what
	// ResumePlay left, the second interrupts the first, and the newest ends up holding play.
	m_Game.ResumePlay();
	for (Notice& notice : m_aNotices)
		Hold(notice);
}

// Play goes back to what the notice interrupted, unless something else has taken over meanwhile.
bool GameNotices::Close(int32_t iDialog)
{
	auto entry = std::ranges::find(m_aNotices, iDialog, &Notice::iDialog);
	if (entry == m_aNotices.end())
		return false;
	Notice notice = std::move(*entry);
	m_aNotices.erase(entry);
	notice.pDialog->Destroy();
	ShowTextFields(m_aNotices.empty());

	// Whatever was opened over this notice must not return to it. With A, then B, then C open,
	// closing B makes C lead back to A.
	for (Notice& later : m_aNotices)
		if (later.interrupted == iDialog)
			later.interrupted = notice.interrupted;
	// If a later dialog holds play by now, it keeps it.
	if (m_Game.GetCurrentDialog() == iDialog)
		notice.interrupted ? m_Game.HoldPlay(*notice.interrupted) : m_Game.ResumePlay();
	return true;
}

// ---- The network

static void GiveUpSave() { GameDataManager::Instance()->SkipRefusedFile(); }

static void GiveUpVisit()
{
	GameMain::Instance()->TurnBack();
	QMR::RequestNewGameState(QMR::kiGameStateReloadHouse);
}

void GameNotices::BeginNetworkFailureDialog(int iErrorCode, int iRequestType)
{
	if (HasNotice(kiDialogNetworkFailure))
		return;
	Trace("GameMain.BeginNetworkFailureDialog() : error " + std::to_string(iErrorCode) + ", request " +
		  std::to_string(iRequestType));
	AnalyticsManager::Instance()->TrackEvent("Network Error");
	AnalyticsManager::Instance()->TrackScreen("Network Error");
	const dialog::Action retry = Bind(&m_Game, &GameNotices::RetryCallback);
	// Whatever else has failed meanwhile is still wanted.
	const auto without = [=](void (*pGiveUp)()) { return [=] { pGiveUp(), retry(); }; };
	// A refused save can be skipped and a failed visit given up, each followed by the retry for
	// the rest. Any other failure offers the retry alone.
	if (iErrorCode == ServerManager::SERVER_ERROR_FAILED_REQUEST &&
		GameDataManager::Instance()->IsSending(iRequestType))
		Open<SaveRefusedDialog>(kiDialogNetworkFailure, retry, without(GiveUpSave));
	else if (iRequestType == ServerManager::kiRequestGetNeighbourHouse)
		Open<VisitFailureDialog>(kiDialogNetworkFailure, retry, without(GiveUpVisit));
	else
		Open<NetworkFailureDialog>(kiDialogNetworkFailure, retry);
}

void GameNotices::RetryCallback()
{
	// The player and the returning service may both call this; the second finds no notice and
	// sends nothing. Closing before the retry also lets a new failure open its notice, which Open
	// would otherwise drop.
	if (!Close(kiDialogNetworkFailure))
		return;
	ServerManager::Instance()->RetryLastRequest();
	AnalyticsManager::Instance()->TrackScreen("Game Screen");
}

// A session that another device has taken is no lost connection, and nothing may cover its RESTART.
void GameNotices::BeginNoConnectionDialog()
{
	if (!HasNotice(kiDialogSessionInvalid))
		Open<NoConnectionDialog>(kiDialogNoConnection);
}

void GameNotices::RemoveNoConnectionDialog() { Close(kiDialogNoConnection); }

void GameNotices::BeginOfflineModeWarning()
{
	if (HasNotice(kiDialogSessionInvalid))
		return;
	HudManager::Instance()->ShowOfflineWarning(true);
	// The HUD's warning comes on each time, the dialog only the first time, as the flag is never
	// reset.
	if (!std::exchange(m_bShownOfflineModeWarning, true))
		Open<OfflineDialog>(kiDialogOfflineMode, Bind(&m_Game, &GameNotices::RemoveOfflineModeDialog));
}

void GameNotices::RemoveOfflineModeDialog() { Close(kiDialogOfflineMode); }

void GameNotices::DisableOffflineMode()
{
	HudManager::Instance()->ShowOfflineWarning(false);
	RemoveOfflineModeDialog();
}

// A request made while another is pending is kept as a flag, which DismissConnectionLostDialog
// turns into a "Connected" notice 10 seconds later.
void GameNotices::BeginConnectionStateDialog(bool bLost)
{
	// The popups take one of a kind, from its request to its OK.
	if (PopupManager::Instance()->IsRequested(PopupManager::POPUP_TYPE_CONNECTION_LOST))
		m_bDelayConnectionRestoreDialog = true;
	else
		PopupManager::Instance()->RequestPopup(PopupManager::POPUP_TYPE_CONNECTION_LOST,
											   Bind(&m_Game, &GameNotices::ShowConnectionLostDialog, bLost),
											   {.bPriority = true, .fDelay = kfConnectionPopupDelay});
}

void GameNotices::ShowConnectionLostDialog(bool bLost)
{
	Open<ConnectionLostDialog>(kiDialogConnectionLost, bLost,
							   Bind(&m_Game, &GameNotices::DismissConnectionLostDialog));
}

void GameNotices::DismissConnectionLostDialog()
{
	Close(kiDialogConnectionLost);
	// Frees this kind for the next request; otherwise BeginConnectionStateDialog would go on
	// setting its flag and show nothing.
	PopupManager::Instance()->DismissPopup(PopupManager::POPUP_TYPE_CONNECTION_LOST);
	if (std::exchange(m_bDelayConnectionRestoreDialog, false))
		Timer::After(kfConnectedNoticeDelay, Bind(&m_Game, &GameNotices::BeginConnectionStateDialog, false));
}

// ---- The session and the saves

void GameNotices::BeginSessionInvalidDialog()
{
	Open<SessionFailureDialog>(kiDialogSessionInvalid, Bind(&m_Game, &GameNotices::RestartCallback, true));
}

void GameNotices::BeginSaveFailureDialog()
{
	if (!HasNotice(kiDialogSessionInvalid))
		Open<SaveFailureDialog>(kiDialogSaveFailure, Bind(&m_Game, &GameNotices::RestartCallback, false));
}

void GameNotices::RestartCallback(bool deleteLocalData)
{
	// Any of the three may have led here or still be up; Close does nothing for those that are
	// not.
	for (int32_t iDialog : {kiDialogSessionInvalid, kiDialogSaveFailure, kiDialogNetworkFailure})
		Close(iDialog);
	if (deleteLocalData) {
		AssetManager::Instance()->DeleteAllGameData();
		GameDataManager::Instance()->DeleteSaveData();
	} else
		m_Game.SaveForNextSignIn();
	// Validity and upload are settled before RestartGame, which begins the new sign-in.
	ServerManager::Instance()->SetSessionValidity(true);
	GameDataManager::Instance()->StopUpload();
	m_Game.RestartGame();
}

// By the whole way in, which finds out whether the house was played elsewhere meanwhile.
void GameNotices::SignInAgain()
{
	m_Game.SaveForNextSignIn();
	ServerManager::Instance()->logOut();
	RestartCallback(false);
}

void GameNotices::BeginStorageFailureDialog(StoreFault eFault)
{
	Open<StorageFailureDialog>(kiDialogStorageFailure, eFault, Bind(&m_Game, &GameNotices::RetryStorage),
							   Bind(&m_Game, &GameNotices::StartNewHouse));
}

void GameNotices::RetryStorage()
{
	// Closed first, so that another fault during the retry can show its notice again.
	if (Close(kiDialogStorageFailure))
		ServerManager::Instance()->RetryStore();
}

void GameNotices::StartNewHouse()
{
	ServerManager* pServer = ServerManager::Instance();
	pServer->ReplaceStore();
	Close(kiDialogStorageFailure);
	const int iState = QMR::GetGameState();
	// A signed-in player is logged out and restarts without the local data. Otherwise loading
	// starts over, except in the two states named below, where nothing more is requested.
	if (pServer->loggedIn()) {
		pServer->logOut();
		RestartCallback(true);
	} else if (iState != QMR::kiGameStateNone && iState != QMR::kiGameStateMobileNewAssets)
		QMR::RequestNewGameState(
			QMR::kiGameStateReloadGame); // the new store knows nothing of a sign-in begun
}

void GameNotices::BeginSaveInvalidDialog(std::function<void()> onContinue)
{
	// Stored before Open, so a second request while the notice is up replaces the continuation
	// that will run.
	m_saveInvalidCallback = std::move(onContinue);
	Open<SaveInvalidDialog>(kiDialogSaveInvalid, Bind(&m_Game, &GameNotices::RemoveSaveInvalidDialog));
}

void GameNotices::RemoveSaveInvalidDialog()
{
	// The member is emptied before the call, so the continuation runs once and may itself ask for
	// a new notice with another one.
	if (Close(kiDialogSaveInvalid) && m_saveInvalidCallback)
		std::exchange(m_saveInvalidCallback, nullptr)();
}

void GameNotices::BeginOrphanDataDialog(std::function<void(bool)> onContinue)
{
	Open<OrphanDataDialog>(kiDialogOrphanData,
						   Bind(&m_Game, &GameNotices::OrphanDataCallback, std::move(onContinue)));
}

void GameNotices::OrphanDataCallback(std::function<void(bool)> onContinue)
{
	Close(kiDialogOrphanData);
	onContinue(!GameConfig::IS_DESKTOP);
}

// ---- The door is shut

void GameNotices::BeginOldVersionDialog(bool bForced)
{
	Open<OldVersionDialog>(kiDialogOldVersion, bForced, Bind(&m_Game, &GameNotices::NoUpdateCallback));
}

void GameNotices::NoUpdateCallback()
{
	Close(kiDialogOldVersion);
	// A copy is called, so the callback may set a new one while it runs. It is not cleared and
	// serves the next time too.
	if (const auto goOn = m_GotFlagsCallback)
		goOn();
}

// This notice and the two below get no callback, and no Close here names their ids.
void GameNotices::BeginOldVersionFBDialog() { Open<OldFBVersionDialog>(kiDialogOldFBVersion); }

void GameNotices::BeginMaintenanceDialog() { Open<MaintenanceDialog>(kiDialogMaintenance); }

void GameNotices::BeginUserDeniedLogin() { Open<LoginDeniedDialog>(kiDialogLoginDenied); }
