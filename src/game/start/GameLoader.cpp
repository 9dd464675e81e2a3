/*
 * Runs the table of loading stages and then builds the game from the house document.
 * SetLoadingState() starts a stage, AssetsLoaded() takes its results and schedules the next, and a
 * stage with neither a queue nor a run function leads to FinalGameInit(). The number of asset
 * stages done is kept in LoadingStages, outside this screen, so a later loader carries on from
 * there. Problems go through Failed(), which offers a retry.
 */
#include "game/start/GameLoader.h"

#include "data/config/GameConfig.h"
#include "data/player/PlayerStats.h"
#include "engine/asset/AssetLoader.h"
#include "engine/asset/AssetManager.h"
#include "engine/utility/LocalStorage.h"
#include "game/QMR.h"
#include "game/play/GameMain.h"
#include "game/start/AssetPacks.h"
#include "game/start/LoadingProgressBar.h"
#include "game/start/LoadingStages.h"
#include "game/start/LoginHandler.h"
#include "online/analytics/AnalyticsManager.h"
#include "online/server/ServerManager.h"
#include "online/server/gamedata/GetHouseData.h"
#include "platform/motion/Timer.h"
#include "screens/menu/PopupManager.h"
#include "world/functionalObject/FunctionalObjectManager.h"

static constexpr const char* ksTiming = "Loading Time";

// m_iFirstStage is worked out from m_bFirstLoad, so the two must stay declared in that order.
GameLoader::GameLoader(LoadMode eMode)
	: m_bFirstLoad(eMode == kiLoadGame), m_iFirstStage(m_bFirstLoad ? 0 : LoadingStages::kiAssetStages)
{
	AddTitlePicture();
	AddStatusText("Loading - Please Wait...");
	AddVersionLine(VersionAndPlayer());
	m_pBar = AddProgressBar();
	PopupManager::Instance()->Clear();
}

GameLoader::~GameLoader() = default;

bool GameLoader::HasLoadedAssets()
{
	return LoadingStages::Instance()->m_iAssetStagesDone == LoadingStages::kiAssetStages;
}

void GameLoader::Enter()
{
	if (m_bFirstLoad)
		AnalyticsManager::Instance()->BeginTrackingTime(ksTiming);
	// After two finished asset stages this starts at index 2; with all of them done, it starts
	// just behind them.
	SetLoadingState(LoadingStages::Instance()->m_iAssetStagesDone);
}

void GameLoader::Destroy()
{
	DropBatch();
	StartScreen::Destroy();
}

void GameLoader::SetLoadingState(size_t iStage)
{
	m_iStage = iStage;
	const LoadingStage& stage = LoadingStages::All()[iStage];
	Track("Started");
	// Measured over this load's own stages. With ten stages, six of them for assets, a reload
	// begins at (6 + 1 - 6) / (10 - 6) = 0.25.
	m_pBar->SetProgress(double(iStage + 1 - m_iFirstStage) /
						double(LoadingStages::All().size() - m_iFirstStage));
	if (stage.pQueue) {
		m_pBatch = New<AssetLoader>(LoadingStages::ksBatch, Bind(this, &GameLoader::AssetsLoaded), "");
		stage.pQueue(m_pBatch);
		m_pBatch->Start();
	} else if (stage.pRun)
		stage.pRun(Bind(this, &GameLoader::AssetsLoaded));
	else
		FinalGameInit();
}

void GameLoader::AssetsLoaded()
{
	const LoadingStage& stage = LoadingStages::All()[m_iStage];
	AssetManager::Instance()->SetLoaderName(LoadingStages::ksBatch);
	// A stage without pTake has nothing to check and counts as sound. The batch may go only after
	// pTake has used it.
	bool bSound = !stage.pTake || stage.pTake(m_pBatch);
	DropBatch();
	if (!bSound)
		return Failed("Some of the game's files are missing or damaged.",
					  Bind(this, &GameLoader::RepairFiles));
	Track("Complete");
	LocalStorage::Instance()->NoteInt("LoadIndex", int32_t(m_iStage - m_iFirstStage));
	LocalStorage::Instance()->NoteInt("LoadState", stage.iID);
	// The cap keeps the count at kiAssetStages during the later stages, as HasLoadedAssets() tests
	// for equality. A stage that failed has returned above and is not counted.
	LoadingStages::Instance()->m_iAssetStagesDone = std::min(m_iStage + 1, LoadingStages::kiAssetStages);
	// Through the timer this call ends first, so stages that finish at once do not nest.
	Timer::After(0, Bind(this, &GameLoader::SetLoadingState, m_iStage + 1));
}

void GameLoader::Track(const char* sWhat) const
{
	if (m_bFirstLoad)
		AnalyticsManager::Instance()->TrackEvent(
			"Loading Stage " + std::to_string(LoadingStages::All()[m_iStage].iID) + " " + sWhat);
}

void GameLoader::DropBatch()
{
	// The member is emptied before Destroy(), so a second call finds nothing to do.
	if (Ref<AssetLoader> batch = std::exchange(m_pBatch, nullptr))
		batch->Destroy();
}

void GameLoader::Failed(const char* sProblem, std::function<void()> retry)
{
	// The count passed on is that of earlier failures, 0 at the first, and it outlives this
	// screen.
	OfferRetry(sProblem, LoadingStages::Instance()->m_iRetries++, std::move(retry));
}

// Where the files came out of packs, the packs still hold sound ones.
void GameLoader::RepairFiles()
{
	// Without packs the same stage is simply tried again.
	if (!GameConfig::DOWNLOAD_ZIP_FILES)
		return SetLoadingState(m_iStage);
	AssetPacks::ForgetUnpacked();
	QMR::RequestNewGameState(QMR::kiGameStateMobileNewAssets);
}

void GameLoader::FinalGameInit()
{
	ServerManager::Instance()->SetAnyConnectionError(false);
	GameMain* pGame = GameMain::Instance();
	const Value& document = LoginHandler::Instance()->GetHouseData();
	// Player stats that cannot be set up from the document mean a new game.
	bool bNewGame = !pGame->InitPlayerStatsFromServerData(document);
	// A house that fails leaves here, before CreateNewSave() can make a save of it.
	if (!GetHouseData::InitHouseFromServerData(document))
		return Failed("Your house could not be loaded.", Bind(pGame, &GameMain::RestartGame));
	FunctionalObjectManager::Instance()->SetupAnimation();
	pGame->InitFromServerData(document);
	// A new player's game starts when the service has their record.
	if (bNewGame)
		pGame->CreateNewSave();
	PlayerStats::Instance()->Setup();
	if (!bNewGame)
		QMR::StartGameCallback();
	// Nothing waits for the rewards, hence the empty callback.
	GameConfig::Instance()->DownloadDailyRewards([] {});
	if (m_bFirstLoad)
		AnalyticsManager::Instance()->EndTrackingTime(ksTiming);
}
