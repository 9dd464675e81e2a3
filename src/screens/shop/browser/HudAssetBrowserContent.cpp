/*
 * Holds the stack of tabs and finds the right one for calls that name it by string or index. Named
 * lookups go through IndexOf and GetTabByIndex, where a miss ends as a null pointer that callers
 * test, so an unknown tab is skipped. One active index decides who is in front; a tap changes it
 * and reports to the owner, while a change by code is silent. Cost visibility is remembered here
 * as well as in the tabs.
 */
#include "screens/shop/browser/HudAssetBrowserContent.h"

#include "data/player/PlayerStats.h"

HudAssetBrowserContent::HudAssetBrowserContent(double fWidth, double fHeight,
											   const BrowserContentOptions& options)
	: tabSelectedCallback(options.onTabSelect), m_bIcons(!options.aTabIcons.empty())
{
	// One pass is made even without names, since GetActiveTab needs a tab to return. An index past
	// the icons gets an empty icon and so a text label.
	for (int i = 0; i < std::max<int>(options.aTabNames.size(), 1); ++i) {
		// The third label is placed at 20 + 2 * 76 = 172 with icons, or at 20 + 2 * 110 = 240 with
		// names.
		tabs.push_back(New<HudAssetBrowserTab>(
			options.aTabNames.empty() ? "default" : options.aTabNames[i], fWidth, fHeight,
			TabLabelOptions{.x = LabelX(i),
							.sIcon = i < std::ssize(options.aTabIcons) ? options.aTabIcons[i] : "",
							.sSheet = options.sSheet,
							.onTap = Bind(this, &HudAssetBrowserContent::HandleTabSelect, i)}));
		getSprite()->addChild(tabs.back()->getSprite());
	}
	SetActiveTabByIndex(0);
}

void HudAssetBrowserContent::Destroy()
{
	// Tiles go first, while the tabs that list them are still whole.
	RemoveAllTabAssets();
	for (HudAssetBrowserTab* pTab : tabs)
		pTab->dispose();
	dispose();
}

// ---- Tabs

int HudAssetBrowserContent::IndexOf(const std::string& sTab) const
{
	// An empty name matches at i = 0; of two tabs with one name the first is found.
	for (int i = 0; i < GetTabCount(); ++i)
		if (sTab.empty() || tabs[i]->name == sTab)
			return i;
	return -1;
}

HudAssetBrowserTab* HudAssetBrowserContent::GetTab(const std::string& sTab) const
{
	return GetTabByIndex(IndexOf(sTab));
}

HudAssetBrowserTab* HudAssetBrowserContent::GetTabByIndex(int iIndex) const
{
	return iIndex >= 0 && iIndex < GetTabCount() ? tabs[iIndex].get() : nullptr;
}

void HudAssetBrowserContent::SetActiveTabByIndex(int iIndex)
{
	if (!GetTabByIndex(iIndex))
		return;
	m_iActiveTab = iIndex;
	// Adding it again brings it over its neighbours, and back on show if removeAllTabs took it
	// off.
	getSprite()->addChild(GetActiveTab()->getSprite());
	for (HudAssetBrowserTab* pTab : tabs)
		pTab->SetInFront(pTab == GetActiveTab());
}

void HudAssetBrowserContent::SetActiveTabByName(const std::string& sTab)
{
	SetActiveTabByIndex(IndexOf(sTab));
}

void HudAssetBrowserContent::HandleTabSelect(int iIndex)
{
	if (iIndex == m_iActiveTab)
		return;
	// The index is changed before the callback, which can then ask for the new active tab.
	SetActiveTabByIndex(iIndex);
	if (tabSelectedCallback)
		tabSelectedCallback();
}

void HudAssetBrowserContent::removeAllTabs()
{
	// The tabs stay in the list with their tiles, so GetTab still finds them for addTabs.
	for (HudAssetBrowserTab* pTab : tabs)
		pTab->getSprite()->removeFromParent();
}

void HudAssetBrowserContent::addTabs(const std::vector<std::string>& aNames)
{
	for (int i = 0; i < std::ssize(aNames); ++i)
		if (HudAssetBrowserTab* pTab = GetTab(aNames[i])) {
			getSprite()->addChildAt(pTab->getSprite(), 0);
			// The place counts from the given list, so a name that isn't found leaves a gap.
			pTab->setTabSpriteX(LabelX(i));
		}
}

int HudAssetBrowserContent::GetPageCount(int iTabIndex) const
{
	return GetTabByIndex(iTabIndex) ? tabs[iTabIndex]->GetPageCount() : -1;
}

// ---- Tiles

void HudAssetBrowserContent::AddAssets(const BrowserTiles& aTiles, const std::string& sTab)
{
	if (HudAssetBrowserTab* pTab = GetTab(sTab))
		pTab->AddAssets(aTiles);
}

void HudAssetBrowserContent::AddAssetsByPage(int iCount, TileMaker makeTile, const std::string& sTab)
{
	if (HudAssetBrowserTab* pTab = GetTab(sTab))
		pTab->AddAssetsByPage(iCount, std::move(makeTile));
}

void HudAssetBrowserContent::AddPageOfAssets(const BrowserTiles& aTiles, const std::string& sTab, int iPage)
{
	if (HudAssetBrowserTab* pTab = GetTab(sTab)) {
		pTab->AddPageOfAssets(aTiles, iPage);
		// The new tiles haven't heard of an earlier SetCostsVisible.
		pTab->SetCostsVisible(costsVisible);
	}
}

void HudAssetBrowserContent::DestroyPageOfAssets(const std::string& sTab, int iPage)
{
	if (HudAssetBrowserTab* pTab = GetTab(sTab))
		pTab->DestroyPageOfAssets(iPage);
}

void HudAssetBrowserContent::DestroyAllPages()
{
	for (HudAssetBrowserTab* pTab : tabs)
		pTab->DestroyAllPages();
}

void HudAssetBrowserContent::RemoveAssets(const std::string& sTab)
{
	if (HudAssetBrowserTab* pTab = GetTab(sTab))
		pTab->RemoveAssets();
}

void HudAssetBrowserContent::RemoveAllTabAssets()
{
	for (HudAssetBrowserTab* pTab : tabs)
		pTab->RemoveAssets();
}

void HudAssetBrowserContent::RemoveAssetWithID(int iID, const std::string& sTab)
{
	HudAssetBrowserTab* pTab = GetTab(sTab);
	if (!pTab)
		Trace("WARNING: Trying to delete asset from inexisting tab");
	else if (!pTab->FindAssetByID(iID))
		Trace("WARNING: Trying to delete inexisting asset from tab " + sTab);
	else
		pTab->RemoveAssetWithID(iID);
}

void HudAssetBrowserContent::SetEmptyTabSprite(const std::string& sTab, display::Node* pPicture)
{
	if (HudAssetBrowserTab* pTab = GetTab(sTab))
		pTab->SetEmptySprite(pPicture);
}

HudAssetBrowserTile* HudAssetBrowserContent::FindAssetByID(int iID) const
{
	// IDs may repeat between tabs, as row numbers do; the first tab with a match wins.
	for (HudAssetBrowserTab* pTab : tabs)
		if (HudAssetBrowserTile* pTile = pTab->FindAssetByID(iID))
			return pTile;
	return nullptr;
}

void HudAssetBrowserContent::UpdateAssetLocksWithUpgrade(int iUpgradeLevel)
{
	for (HudAssetBrowserTab* pTab : tabs)
		pTab->UpdateAssetLocksUpgrade(iUpgradeLevel, PlayerStats::Instance()->GetLevel());
}

void HudAssetBrowserContent::SetCostsVisible(bool bVisible)
{
	costsVisible = bVisible;
	for (HudAssetBrowserTab* pTab : tabs)
		pTab->SetCostsVisible(bVisible);
}
