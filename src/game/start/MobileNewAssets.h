#pragma once

#include "game/start/StartScreen.h"

// The screen of the very first start: it unpacks the game's packs one after the other, and shows the player
// round the house meanwhile. A start that is cut short goes on after the last pack that was finished.
class MobileNewAssets : public StartScreen
{
public:
	explicit MobileNewAssets(std::function<void()> onDone);

	void Enter() override;
	void Tick(double fSeconds) override;
	void Destroy() override;

private:
	enum LoadingState
	{
		kiLoadingStateDownloadZip,
		kiLoadingStateUncompressZip,
		kiLoadingStateDone,
	};

	void LoadNextZip();
	void ZipAssetsLoaded();
	void zipUncompressComplete();
	void ZipFailed();
	void SetDownloadText();
	void LoadPreview();
	void PreviewLoaded();

	std::function<void()> m_OnDone;
	std::vector<int> m_aPending;
	LoadingState m_eState = kiLoadingStateDone;
	size_t m_iNextText = 0;
	int m_iRetries = 0; // of the pack in hand

	Ref<Sprite> m_pFrame, m_pPreview, m_pNextPreview;
	int m_iPreview = 0;
	double m_fPreviewLeft = 0; // seconds; 0 while the next one is loading
	Weak<LoadingProgressBar> m_pBar;
	Weak<TextObject> m_pText;
};
