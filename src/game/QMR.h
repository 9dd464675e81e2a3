#pragma once

#include "data/player/Whereabouts.h"
#include "engine/graphics/LogicalScreen.h"
#include "engine/sprite/Sprite.h"

class StartScreen;

// The root of everything on the game's display. It leads from the app's start through one screen after
// another into play and back, runs the one frame handler, and keeps what holds for the whole program.
class QMR : public Single<QMR, Sprite>, public LogicalScreen, public Whereabouts
{
public:
	enum GameState : int
	{
		kiGameStateNone,
		kiGameStateSignIn, // the loading screen after signing in
		kiGameStatePlaying,
		kiGameStateOver, // signed out
		kiGameStateReloadHouse,
		kiGameStateReloadPlayer,
		kiGameStateMobileFirstLogin,
		kiGameStateMobileNewAssets, // unpacking
		kiGameStateReloadGame,
		kiGameStateSplash,
		kiGameStateInitialConnection,
		kiGameStateReloadHouseAfterConnection,
		kiGameStateDeviceIDAccountCheck,
	};

	QMR();
	~QMR() override;
	// Starts the assets; the first screen follows when they are ready.
	static void init();

	// Takes effect with the next frame. Of several requests the last counts, and one for the state that is
	// current changes nothing.
	static void RequestNewGameState(int iState);
	static int GetGameState() { return Exists() ? Instance()->m_iCurrentGameState : kiGameStateNone; }
	// The house is built: into play, once a gift link that may be waiting has been looked at.
	static void StartGameCallback();
	static void StartAssetLoading() { StartGameCallback(); }

	static constexpr const char* kBuildVersionString = "0.";
	static constexpr int32_t kBuildVersionNumber = 1271;
	static std::string BuildVersion() { return kBuildVersionString + std::to_string(kBuildVersionNumber); }
	static constexpr const char* kAppVersionNumber = "1.1.132";

	static constexpr bool kbDEBUG_AutoFillDateEntry = false, kbDEBUG_DrawObstructions = false,
						  kbDEBUG_PrintRoomDecorStats = false;

	// What a link by which the app was opened says of a gift; nothing when it says nothing.
	static std::optional<std::string> GiftQuery(const std::string& sLink);

private:
	static void AssetLoadComplete() { Instance()->m_bAssetsLoaded = true; }
	void EnterFrame();
	void GameInitialise();
	static void CheckForMobileAccount();
	static void mobileFirstLoginCallback() { RequestNewGameState(kiGameStateInitialConnection); }
	bool WaitsForServer(double fSeconds);
	void CheckChangeGameState();
	void LeaveState();
	void EnterState(int iPrevious);
	Ref<StartScreen> MakeScreen(int iPrevious);

	void onAppActive(bool bActive);
	void onInvokeEvent(const std::string& sLink);

	int m_iCurrentGameState = kiGameStateNone, m_iDesiredGameState = kiGameStateNone;
	Ref<StartScreen> m_pScreen; // none in play
	bool m_bAssetsLoaded = false, m_bStarted = false, m_bAppInBackground = false;
	double m_ServerExtraTime = 0; // for which a reload still waits for what was sent, in seconds
	double m_oldTime;			  // of the last frame, in milliseconds
};
