#pragma once

#include "engine/sprite/Sprite.h"
#include "world/character/Appearance.h"
#include "world/family/avatar/ClothesRail.h"

class HudAssetBrowserContent;
class HudAssetBrowserTile;
class HudAssetBrowserTileHair;
class PageDots;
class TouchButton;

struct ClothesBrowserOptions
{
	std::vector<const OutfitSlot*> aTabs = {};
	int iGender = 0;
	Appearance worn = {}; // its tiles say "wearing"
	bool bShowPrices = true;
	// The row is -1 for "None".
	std::function<void(const OutfitSlot* pSlot, int iRow)> onChosen = {};
	std::function<void()> onPageLeft = {};
};

// The right-hand side of the avatar editor: tabs of things to wear, with arrows and dots below. Only the page
// in view has tiles.
class ClothesBrowser : public Sprite
{
public:
	static constexpr double kfWidth = 703, kfHeight = 387;

	explicit ClothesBrowser(ClothesBrowserOptions options);

	void SetCostumesEnabled(bool bEnabled);
	// For hunting leaks: to and fro through the first eight pages, a page at each call.
	void StepPagingLoop();
	void dispose() override;

protected:
	~ClothesBrowser() override;

private:
	Ref<TouchButton> AddArrow(const char* pImage, int iStep);
	void HandleTabSelect();
	void TurnPage(int iStep);
	void SetPagingButtons();
	Ref<HudAssetBrowserTile> MakeTile(int iHanger);
	Ref<HudAssetBrowserTile> MakeItemTile(const ClothesRail::Hanger& aRows);
	void ItemSelected(int iRow);
	void HairItemGroupSelected(HudAssetBrowserTileHair* pTile);

	ClothesBrowserOptions m_Options;
	Ref<HudAssetBrowserContent> m_pContent;
	std::optional<ClothesRail> m_Rail; // of the tab in front
	Ref<TouchButton> m_pPrevious, m_pNext;
	Ref<PageDots> m_pDots;
	Weak<HudAssetBrowserTileHair> currSelectedHairTile;
	int m_iLoopStep = 1;
};
