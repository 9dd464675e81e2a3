#pragma once
#include "screens/shop/browser/HudAssetBrowser.h"

class QuestGroup;

// The running quests as tiles, six to a page. A tap opens the quest's box.
class QuestBrowser : public HudAssetBrowser
{
public:
	static constexpr double CONTENT_WIDTH = 703, CONTENT_HEIGHT = 384;
	static constexpr double QUEST_TILE_WIDTH = 333, QUEST_TILE_HEIGHT = 120;

	explicit QuestBrowser(std::function<void()> onClose);

private:
	Ref<HudAssetBrowserTile> CreateTile(int iID, const QuestGroup& quest);
	void clickedCallback(int iID);
};
