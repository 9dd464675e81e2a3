/*
 * Lays out the active quests as tappable tiles and passes a tap on to its quest. The constructor
 * gives each tile its quest's position in the active list as its ID, and clickedCallback looks
 * that ID up in the list as it is by then. A tile keeps no link to its quest, so the two agree
 * only while the list keeps its order.
 */
#include "goals/quest/screens/QuestBrowser.h"

#include "game/play/InPlay.h"
#include "goals/quest/QuestManager.h"
#include "screens/shop/browser/HudAssetBrowserTile.h"

static const QuestManager::Groups& QuestsToBrowse() { return Quests().GetActiveQuests(); }

QuestBrowser::QuestBrowser(std::function<void()> onClose)
	: HudAssetBrowser({.sTitle = "Quests",
					   .fContentWidth = CONTENT_WIDTH,
					   .fContentHeight = CONTENT_HEIGHT,
					   .onClose = std::move(onClose)})
{
	SetAllTabProperties(2, 3, QUEST_TILE_WIDTH, QUEST_TILE_HEIGHT);
	BrowserTiles aTiles;
	for (const QuestGroup* pQuest : QuestsToBrowse())
		aTiles.push_back(CreateTile(int(aTiles.size()), *pQuest));
	if (!aTiles.empty())
		AddAssets(aTiles);
}

Ref<HudAssetBrowserTile> QuestBrowser::CreateTile(int iID, const QuestGroup& quest)
{
	auto tile = New<HudAssetBrowserTile>(
		QUEST_TILE_WIDTH, QUEST_TILE_HEIGHT, iID, Bind(this, &QuestBrowser::clickedCallback),
		TileOptions{.sFrame = quest.ContainsSharedTasks() ? "Shared_Quest_BG_9grid" : "frame_grid9",
					.sSheet = "hud"});
	tile->Init();
	tile->AddText(quest.m_sQuestTitle, 18, 12, 12, {.iHeight = 30, .iWidth = int(QUEST_TILE_WIDTH) - 24});
	tile->AddImageSpriteSheet("hud", "QUEST_ICON", 16, 42);
	tile->AddText("Tasks Complete: " + std::to_string(quest.GetCurrentTasksComplete()) + " / " +
					  std::to_string(quest.GetCurrentNumTasks()),
				  16, 88, 54, {.sAlign = "left", .iWidth = 220});
	if (quest.IsNew())
		tile->AddNewTag(QUEST_TILE_WIDTH - 38, QUEST_TILE_HEIGHT - 24);
	return tile;
}

// The list may have shrunk since the tiles were made.
void QuestBrowser::clickedCallback(int iID)
{
	const QuestManager::Groups& aQuests = QuestsToBrowse();
	if (aQuests.empty())
		return;
	// The ID is brought down to the last valid index: with three quests left, tile 5 leads to
	// index 2. The empty list has to be ruled out first, since it would give -1.
	iID = std::min(iID, int(aQuests.size()) - 1);
	aQuests[iID]->SetNew(false);
	aQuests[iID]->ClickIconCallback();
	if (HudAssetBrowserTile* pTile = FindAssetByID(iID))
		pTile->removeNewTag();
}
