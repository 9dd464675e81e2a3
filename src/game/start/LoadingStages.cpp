/*
 * Lists the steps of the loading screen in their order and holds the small functions behind them.
 * A step can queue files into a batch and take them in once they are loaded, or do its own work
 * and call onDone. All() hands out the table: ten steps for the shared assets, then those for the
 * house, whose document comes from LoginHandler. ReadAhead can start on the pictures before those
 * steps run.
 */
#include "game/start/LoadingStages.h"

#include "data/config/DebugSettings.h"
#include "data/config/GameConfig.h"
#include "data/player/PlayerStats.h"
#include "data/tables/GameStats.h"
#include "data/tables/catalogues/AssetCatalogues.h"
#include "engine/asset/AssetLoader.h"
#include "engine/asset/AssetManager.h"
#include "engine/audio/SoundManager.h"
#include "engine/skeletal/SkeletalAnimationManager.h"
#include "engine/sprite/SpriteSheetManager.h"
#include "game/play/GameMain.h"
#include "game/start/LoginHandler.h"
#include "online/server/gamedata/GameDataManager.h"
#include "platform/files/PicturesAhead.h"

using Done = std::function<void()>;

static constexpr const char* ksPersistent = "persistantAssets";

static AssetManager* Assets() { return AssetManager::Instance(); }
static const Value& HouseDocument() { return LoginHandler::Instance()->GetHouseData(); }

static void QueueSourcesOrPrebuilt(AssetLoader* pBatch, bool bSources, const char* sSources,
								   const char* sPrebuilt)
{
	// The flag picks between the XML sources and the prebuilt binaries. The two directories have
	// different names, so both have to be passed in.
	bSources ? Assets()->LoadXMLFilesFromDirectory(sSources, pBatch)
			 : Assets()->LoadBinFilesFromDirectory(sPrebuilt, pBatch);
}

static void QueueAnimations(AssetLoader* pBatch)
{
	QueueSourcesOrPrebuilt(pBatch, GameConfig::CREATE_ANIMATION_BINARY, "Animations", "animations");
}

static void QueueClothing(AssetLoader* pBatch)
{
	QueueSourcesOrPrebuilt(pBatch, GameConfig::CREATE_CHARACTER_BINARY, "ClothingData", "character");
}

static void QueueFurniture(AssetLoader* pBatch)
{
	QueueSourcesOrPrebuilt(pBatch, GameConfig::CREATE_FURNITURE_BINARY, "FurnitureData", "furniture");
}

static void QueueMementoes(AssetLoader* pBatch)
{
	QueueSourcesOrPrebuilt(pBatch, GameConfig::LOAD_XML, "MementoData", "memento");
}

static bool TakeSheets(AssetLoader*)
{
	// The sheets are found by the name of the batch and not through the pointer, so the loader has
	// to carry ksBatch.
	SpriteSheetManager::Instance()->LoadFromLoader(LoadingStages::ksBatch);
	return true;
}

static bool TakeTables(AssetLoader*)
{
	GameStats::Instance()->xmlLoaded();
	return true;
}

static bool TakePersistent(AssetLoader* pBatch)
{
	Assets()->loadPersistantAssets(ksPersistent, nullptr, pBatch, true);
	return true;
}

static void LoadSounds(Done onDone)
{
	if (DebugSettings::Instance()->m_bDisableAudio)
		SoundManager::SwitchOff();
	else
		SoundManager::load();
	// Called before this function returns, so whoever runs the step must be ready for onDone at
	// once. SetPlayerDefaults does the same.
	onDone();
}

static void SetPlayerDefaults(Done onDone)
{
	PlayerStats::Instance()->SetupStats();
	onDone();
}

static void LoadBaseSheets(Done onDone)
{
	SpriteSheetManager::Instance()->LoadBaseSpriteSheets(std::move(onDone));
}

static void PreloadCharacters(Done onDone)
{
	GameMain::Instance()->Initialise();
	// The document is a reference into LoginHandler. DestroyHouseData must not run before this
	// step and PreloadHouse have used it, or they would find a null value.
	GameDataManager::Instance()->AddHouseData(HouseDocument(), std::move(onDone));
}

static void PreloadHouse(Done onDone)
{
	GameDataManager::Instance()->SetupFromHouseData(HouseDocument(), std::move(onDone));
}

void LoadingStages::ReadAhead() const
{
	// Once a step of the first load is done, the regular loading is under way and reading ahead is
	// left out.
	if (m_iAssetStagesDone > 0)
		return;
	SpriteSheetManager::ReadBaseSheetsAhead();
	// Serves only to collect the list of files. The locations go to PicturesAhead, and the loader
	// is dropped at the end.
	Ref<AssetLoader> list = New<AssetLoader>("", nullptr, "");
	Assets()->loadPersistantAssets(ksPersistent, list);
	for (const auto& pItem : list->m_pLoader->items())
		PicturesAhead::Instance()->Read(pItem->sLocation);
}

std::span<const LoadingStage> LoadingStages::All()
{
	using enum LoadingStage::ID;
	// Static, so the span stays valid after the return. The order here is the order of the steps,
	// and the first kiAssetStages entries must remain the shared ones. A position is not an ID:
	// the entry at index 10 has ID 13.
	static constexpr LoadingStage kaStages[] = {
		{kiLoadingStateAnimations, QueueAnimations,
		 [](AssetLoader*) { return SkeletalAnimationManager::Instance()->loadedAnims(); }},
		{kiLoadingStateSpritesheets,
		 [](AssetLoader* pBatch) { Assets()->LoadXMLFilesFromDirectory("spritesheets", pBatch); },
		 TakeSheets},
		{kiLoadingStateClothingData, QueueClothing,
		 [](AssetLoader*) { return AssetCatalogues::Instance()->initCharacterAssets(); }},
		{kiLoadingStateFurnitureData, QueueFurniture,
		 [](AssetLoader*) { return AssetCatalogues::Instance()->initFurnitureAssets(); }},
		{kiLoadingStateGameData,
		 [](AssetLoader* pBatch) { Assets()->LoadXMLFilesFromDirectory("XMLData", pBatch); }, TakeTables},
		{kiLoadingStateMementos, QueueMementoes,
		 [](AssetLoader*) { return AssetCatalogues::Instance()->initMementoAssets(); }},
		{.iID = kiLoadingStateSound, .pRun = LoadSounds},
		{.iID = kiLoadingStateMisc, .pRun = SetPlayerDefaults},
		{kiLoadingStatePersistentAssets,
		 [](AssetLoader* pBatch) { Assets()->loadPersistantAssets(ksPersistent, pBatch); }, TakePersistent},
		{.iID = kiLoadingStateBaseSpritesheets, .pRun = LoadBaseSheets},
		{.iID = kiLoadingStatePreloadCharacter, .pRun = PreloadCharacters},
		{.iID = kiLoadingStatePreloadHouse, .pRun = PreloadHouse},
		// The loading screen's own: it builds the house and hands over to play.
		{.iID = kiLoadingStateInitHouse},
	};
	return kaStages;
}
