#pragma once

#include "game/start/StartScreen.h"

class AssetLoader;

// The loading screen. It goes through its stages, each beginning a frame after the one before has ended, and
// at last builds the house that the service has sent and hands over to play.
class GameLoader : public StartScreen
{
public:
	enum LoadMode
	{
		kiLoadGame,	  // the only one that reads the assets
		kiReloadGame, // or a neighbour's
		kiStateReloadNewAccount,
	};
	explicit GameLoader(LoadMode eMode);
	~GameLoader() override;
	static bool HasLoadedAssets();

	void Enter() override;
	void Destroy() override;

private:
	void SetLoadingState(size_t iStage);
	void AssetsLoaded();
	void Track(const char* sWhat) const;
	void DropBatch();
	void Failed(const char* sProblem, std::function<void()> retry);
	void RepairFiles();
	void FinalGameInit();

	const bool m_bFirstLoad;
	size_t m_iFirstStage, m_iStage = 0; // places among all stages
	Ref<AssetLoader> m_pBatch;
	Weak<LoadingProgressBar> m_pBar;
};
