#pragma once

#include <span>

class AssetLoader;

// One step of the loading screen.
struct LoadingStage
{
	// Under which it is reported and, should the game never get further, remembered.
	enum ID : int32_t
	{
		kiLoadingStateAnimations,
		kiLoadingStateSpritesheets,
		kiLoadingStateClothingData,
		kiLoadingStateFurnitureData,
		kiLoadingStateGameData,
		kiLoadingStateMementos,
		kiLoadingStateSound,
		kiLoadingStateMisc,
		kiLoadingStatePersistentAssets,
		kiLoadingStateBaseSpritesheets,
		kiLoadingStatePreloadCharacter = 13,
		kiLoadingStatePreloadHouse,
		kiLoadingStateInitHouse,
	};
	ID iID;
	// Either it names files, which are then loaded as one batch,
	void (*pQueue)(AssetLoader*) = nullptr;
	// and takes them in; false when the game can't go on without what it found,
	bool (*pTake)(AssetLoader*) = nullptr;
	// or it does its own work and says when it is done.
	void (*pRun)(std::function<void()> onDone) = nullptr;
};

// What the loading screen has to do: first what is read once for the whole run, then what every house needs.
class LoadingStages : public Single<LoadingStages>
{
public:
	static constexpr const char* ksBatch = "GameAssetLoader";
	static constexpr size_t kiAssetStages = 10;
	static std::span<const LoadingStage> All();
	// The slowest part of a first load, decoding its pictures, can begin while the service is still asked.
	void ReadAhead() const;

	// A first load that is broken off, by a restart or a damaged file, goes on from here.
	size_t m_iAssetStagesDone = 0;
	int m_iRetries = 0;
};
