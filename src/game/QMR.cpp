/*
 * Leads the program through its states, driven by one frame handler. A request is just noted;
 * EnterFrame later swaps it in through LeaveState and EnterState, then ticks either the game or
 * the start screen that is up. Nothing moves until the assets are loaded, the device identity is
 * settled and the app is in front. Start screens and loaders report back through static callbacks
 * that request the next state, so a screen is not torn down in the middle of its own Tick.
 */
#include "game/QMR.h"

#include "data/config/DebugSettings.h"
#include "data/config/GameConfig.h"
#include "engine/asset/AssetManager.h"
#include "engine/flashLegacy/FlashOverlay.h"
#include "engine/utility/LocalStorage.h"
#include "game/DeviceIdentity.h"
#include "game/play/GameMain.h"
#include "game/play/InPlay.h"
#include "game/start/AssetPacks.h"
#include "game/start/DeviceIDAccountScreen.h"
#include "game/start/GameLoader.h"
#include "game/start/InitialConnectionScreen.h"
#include "game/start/LoadingStages.h"
#include "game/start/MobileFirstLogin.h"
#include "game/start/MobileNewAssets.h"
#include "game/start/SignedOut.h"
#include "game/start/TitlePicture.h"
#include "online/ad/AdManager.h"
#include "online/analytics/AnalyticsManager.h"
#include "online/facebookUtil/GiftHandler.h"
#include "online/server/LocalPushManager.h"
#include "online/server/PushNotificationManager.h"
#include "online/server/ServerManager.h"
#include "platform/Loop.h"
#include "platform/base/Clock.h"
#include "platform/base/MissingAssets.h"
#include "platform/base/StartValues.h"
#include "world/house/House.h"
#include "world/house/room/Room.h"

static constexpr double kfReloadGrace = 3;
// A screen that stays for longer is waiting for the player or the network.
static constexpr double kfHurrySeconds = 3;
static constexpr int kiLoadingLayer = 10;

static const StartValues s_AtLaunch(QMR::kiScreenWidth);

QMR::QMR() : m_oldTime(Clock::Running())
{
	GameMain::Instance()->SetRootSprite(this);
	addFrameListener(Bind(this, &QMR::EnterFrame));
	AnalyticsManager::Instance()->Initialise();
	AnalyticsManager::Instance()->TrackScreen("app launch");
	// The desktop does not listen for activity, so m_bAppInBackground stays false there and frames
	// are not held back by it.
	if (GameConfig::IS_DESKTOP)
		GameConfig::LOCAL_PUSH_ENABLED = false;
	else {
		Loop::OnActive(Bind(this, &QMR::onAppActive));
		Loop::OnOpenByURL(Bind(this, &QMR::onInvokeEvent));
		LocalPushManager::Instance()->Init();
		PushNotificationManager::Instance()->Init();
	}
	AdManager::Instance()->Initialise();
}

QMR::~QMR()
{
	s_AtLaunch.Restore();
	ComeHome();
}

void QMR::init()
{
	// The callback does no more than set m_bAssetsLoaded; EnterFrame finds it and goes on from
	// there.
	AssetManager::Instance()->Initialise(AssetLoadComplete, DebugSettings::Instance()->m_URL);
	TitlePicture::Instance(); // on its way before any screen needs it
}

void QMR::GameInitialise()
{
	m_bStarted = true;
	if (GameConfig::DOWNLOAD_ZIP_FILES) {
		AssetPacks::ForgetOlderEdition();
		GameConfig::ASSETS_VERSION = AssetPacks::ReadVersion();
		MissingAssets::s_OnDamaged = AssetPacks::UnpackAtNextStart;
	}
	// With assets of version 3 and a build that needs 4, 3 < 4 leads to unpacking first, and that
	// screen gets CheckForMobileAccount as its callback. An equal or higher version goes to the
	// account at once.
	if (GameConfig::ASSETS_VERSION < GameConfig::BUILD_ASSETS_VERSION)
		RequestNewGameState(kiGameStateMobileNewAssets);
	else
		CheckForMobileAccount();
}

void QMR::CheckForMobileAccount()
{
	// Until the house is loaded, the game can't go on after any request that fails.
	ServerManager::Instance()->SetAnyConnectionError(true);
	bool bKnown =
		DebugSettings::Instance()->m_bDebugFBLogin || LocalStorage::Instance()->HasItem("HasAccount");
	RequestNewGameState(bKnown ? kiGameStateInitialConnection : kiGameStateDeviceIDAccountCheck);
}

void QMR::RequestNewGameState(int iState)
{
	Instance()->m_iDesiredGameState = iState;
	// A reload counts as unloaded from the moment it is asked for, not from the next frame, when
	// the state changes.
	if (iState == kiGameStateReloadHouse || iState == kiGameStateReloadPlayer ||
		iState == kiGameStateReloadGame || iState == kiGameStateReloadHouseAfterConnection)
		GameMain::Instance()->m_bGameLoaded = false;
	// What is still on its way to the server gets a few seconds to arrive before the house is read
	// again.
	if (iState == kiGameStateReloadHouse && ServerManager::Instance()->HasPendingRequests())
		Instance()->m_ServerExtraTime = kfReloadGrace;
}

void QMR::EnterFrame()
{
	if (m_bAppInBackground || !m_bAssetsLoaded || !DeviceIdentity::Instance()->IsSettled())
		return;
	if (!m_bStarted)
		GameInitialise();
	// The first frame after the background carries all the time that the player was away.
	double fNow = Clock::Running(), fSeconds = (fNow - std::exchange(m_oldTime, fNow)) / 1000;
	// Ticked ahead of the wait below, which holds back everything after it: the server has to go
	// on working on the very requests that are waited for.
	if (ServerManager::hasInstance())
		ServerManager::Instance()->Tick(fSeconds);
	if (WaitsForServer(fSeconds))
		return;
	CheckChangeGameState();
	if (m_iCurrentGameState == kiGameStatePlaying)
		GameMain::Instance()->Update(fSeconds * DebugSettings::Instance()->m_fTimeMultiplier);
	else if (m_pScreen)
		m_pScreen->Tick(fSeconds);
}

// With 3 seconds of grace, a request that stays pending and frames of half a second, six frames
// are held back and the seventh goes through. Once nothing is pending the rest of the grace is
// dropped. The time of the held frames is lost to the game, as m_oldTime has already moved on.
bool QMR::WaitsForServer(double fSeconds)
{
	bool bWaits = m_ServerExtraTime > 0 && ServerManager::Instance()->HasPendingRequests();
	m_ServerExtraTime = bWaits ? m_ServerExtraTime - fSeconds : 0;
	return bWaits;
}

void QMR::CheckChangeGameState()
{
	// Taking the wish also clears it, so one for the current state is used up here and does not
	// come back later.
	int iDesired = std::exchange(m_iDesiredGameState, kiGameStateNone);
	if (iDesired == kiGameStateNone || iDesired == m_iCurrentGameState)
		return;
	// LeaveState still reads the old state, so it has to run before the exchange, which sets the
	// new one and hands the old one to EnterState.
	LeaveState();
	EnterState(std::exchange(m_iCurrentGameState, iDesired));
}

void QMR::LeaveState()
{
	if (Ref<StartScreen> screen = std::exchange(m_pScreen, nullptr))
		screen->Destroy();
	if (m_iCurrentGameState == kiGameStatePlaying) {
		removeChild(GameMain::Instance());
		GameMain::Instance()->Exit();
	}
}

// Screens go to the back: a notice that is up stays in front of them.
void QMR::EnterState(int iPrevious)
{
	if (m_iCurrentGameState == kiGameStatePlaying) {
		Loop::Hurry(0);
		TitlePicture::Discard();
		GameMain::Instance()->Enter(iPrevious == kiGameStateReloadHouseAfterConnection);
		addChildAt(GameMain::Instance(), 0);
	} else if (m_iCurrentGameState == kiGameStateReloadGame) {
		// This state has no screen of its own. CheckForMobileAccount requests the next one, which
		// follows with the next frame.
		GameMain::Instance()->TurnBack(); // whoever signs in next begins at home, and has been nowhere yet
		ServerManager::Instance()->logOut();
		ServerManager::Instance()->Initialise();
		CheckForMobileAccount();
	} else if ((m_pScreen = MakeScreen(iPrevious))) {
		// Changed only after MakeScreen has read it to tell the screen that this is a reload.
		// Under the other name, a further request for kiGameStateReloadHouse differs from the
		// current state and so takes effect.
		if (m_iCurrentGameState == kiGameStateReloadHouse)
			m_iCurrentGameState = kiGameStateInitialConnection;
		addChildAt(m_pScreen, 0);
		Loop::Hurry(kfHurrySeconds);
		m_pScreen->Enter();
	}
}

Ref<StartScreen> QMR::MakeScreen(int iPrevious)
{
	switch (m_iCurrentGameState) {
	case kiGameStateMobileNewAssets:
		return New<MobileNewAssets>(CheckForMobileAccount);
	case kiGameStateDeviceIDAccountCheck:
		return New<DeviceIDAccountScreen>();
	case kiGameStateMobileFirstLogin:
		// The second argument tells whether the player comes straight from the device check.
		return New<MobileFirstLogin>(mobileFirstLoginCallback, iPrevious == kiGameStateDeviceIDAccountCheck);
	case kiGameStateInitialConnection:
	case kiGameStateReloadHouse:
		LoadingStages::Instance()->ReadAhead();
		return New<InitialConnectionScreen>(m_iCurrentGameState == kiGameStateReloadHouse);
	case kiGameStateSignIn:
		return New<GameLoader>(GameLoader::HasLoadedAssets() ? GameLoader::kiStateReloadNewAccount
															 : GameLoader::kiLoadGame);
	case kiGameStateReloadHouseAfterConnection:
		return New<GameLoader>(GameLoader::kiReloadGame);
	case kiGameStateOver:
		return New<SignedOut>();
	default:
		return nullptr;
	}
}

void QMR::StartGameCallback()
{
	// An unchecked gift gets this same function as its callback, so it runs a second time, and
	// that pass goes into play. The rooms hear of the load before play is requested. The loading
	// layer is hidden in either pass.
	if (!GiftHandler::Instance()->GiftChecked())
		GiftHandler::Instance()->CheckAwardGift(StartGameCallback);
	else {
		for (Room* pRoom : TheHouse().GetRooms())
			pRoom->OnLoadCallback();
		RequestNewGameState(kiGameStatePlaying);
	}
	FlashOverlay::Instance()->SetLayerVisible(false, kiLoadingLayer);
}

void QMR::onAppActive(bool bActive)
{
	m_bAppInBackground = !bActive;
	bActive ? GameMain::Instance()->onAppActivate() : GameMain::Instance()->onAppDeactivate();
}

// Two forms are understood. "x?GiftID=7" gives all that follows the question mark, whatever it is.
// In "xGiftID%3D7" the equals sign is escaped, so the name and sign are cut off and written anew,
// which gives "GiftID=7". A mark or name at the very beginning does not count.
std::optional<std::string> QMR::GiftQuery(const std::string& sLink)
{
	constexpr std::string_view ksEscaped = "GiftID%3D";
	if (size_t iMark = sLink.find('?'); iMark != sLink.npos && iMark > 0)
		return sLink.substr(iMark + 1);
	size_t iName = sLink.find("GiftID");
	if (iName == sLink.npos || iName == 0)
		return {};
	// A link that ends right after the name is shorter than the nine characters to skip. Without
	// the limit substr would throw; with it the result is "GiftID=" and no value.
	return "GiftID=" + sLink.substr(std::min(iName + ksEscaped.size(), sLink.size()));
}

void QMR::onInvokeEvent(const std::string& sLink)
{
	if (std::optional<std::string> sQuery = GiftQuery(sLink))
		GiftHandler::Instance()->SetAwardURL(*sQuery);
}
