/*
 * Fills a browser with one tile for each row of a table and hands the chosen row on. The base
 * class does the layout and the closing; CropMenu and WoodMenu supply the lines of text and decide
 * what a choice does. Selecting and closing both end in BuyCallback, where -1 stands for no
 * choice.
 */
#include "world/garden/GrowMenu.h"

#include "data/tables/GameStats.h"
#include "engine/utility/TimeFormatter.h"
#include "game/play/GameMain.h"
#include "game/play/InPlay.h"
#include "goals/quest/QuestManager.h"
#include "goals/quest/tasks/QuestTask.h"
#include "screens/shop/browser/BuyButton.h"
#include "screens/shop/browser/HudAssetBrowser.h"
#include "screens/shop/browser/HudAssetBrowserTile.h"
#include "world/garden/Plot.h"
#include "world/house/House.h"
#include "world/house/special/grounds/Garden.h"

void GrowMenu::Create()
{
	m_pBrowser = New<HudAssetBrowser>(BrowserOptions{.sTitle = GetMenuName(),
													 .fContentWidth = m_vContentSize.x,
													 .fContentHeight = m_vContentSize.y,
													 .onClose = Bind(this, &GrowMenu::BuyCallback, -1)});
	// Each tile of 130 by 180 gets 8 more each way. A content of 560 by 380 holds 4 columns and 2
	// lines, and so 8 tiles a page; it must hold at least one tile, since the page is found by
	// dividing by that number.
	const int iColumns = int(m_vContentSize.x / 138), iLines = int(m_vContentSize.y / 188);
	m_pBrowser->SetAllTabProperties(iColumns, iLines, 130, 180);
	const std::vector<ConsumableSettings>* pRows = GameStats::Instance()->GetConsumableCategory(m_pTable);
	const int iRows = pRows ? int(pRows->size()) : 0;
	m_pBrowser->AddAssetsByPage(iRows, Bind(this, &GrowMenu::MakeTile));
	// Opens on the page of the first row that a quest asks for. With 8 tiles a page, row 10 is on
	// page 1, counted from 0.
	for (int iRow = 0; iRow < iRows; ++iRow)
		if (IsAskedFor(iRow))
			return m_pBrowser->SetActiveTabPage(iRow / (iColumns * iLines));
}

Ref<HudAssetBrowserTile> GrowMenu::MakeTile(int iRow)
{
	constexpr double kfPictureTop = 25, kfLinesEnd = 131, kfLineHeight = 14;
	const ConsumableSettings& row = (*GameStats::Instance()->GetConsumableCategory(m_pTable))[iRow];
	const std::vector<std::string> aLines = Describe(row);
	// The lines are stacked up from 131 and the picture gets what is left. Four lines start at 131
	// - 56 = 75, leaving it 50; two start at 103, leaving it 78.
	double fLineY = kfLinesEnd - kfLineHeight * aLines.size();

	auto tile = New<HudAssetBrowserTile>(130, 180, iRow, Bind(this, &GrowMenu::BuyCallback));
	tile->Init();
	tile->AddText(row.m_NameString, 16, 0, 3);
	tile->AddImage(row.m_ImagePath + row.m_ImageString, 0, kfPictureTop,
				   {.fWidth = 130, .fHeight = fLineY - kfPictureTop});
	for (const std::string& sLine : aLines)
		tile->AddText(sLine, 13, 0, std::exchange(fLineY, fLineY + kfLineHeight) - 2);

	auto button =
		New<BuyButton>(Bind(this, &GrowMenu::BuyCallback, iRow), BuyButtonOptions{.sLabel = "Select"});
	tile->AddButton(button, (130 - button->GetWidth()) / 2, 178 - button->GetHeight());
	tile->SetUnlockLevel(row.m_iLevelUnlocked);
	return tile;
}

void GrowMenu::BuyCallback(int iRow)
{
	// Closing may report back through onClose, so whatever comes after the first call is ignored.
	// The menu closes before the choice is passed on.
	if (!IsOpen())
		return;
	Close();
	Chosen(iRow);
}

std::vector<std::string> CropMenu::Describe(const ConsumableSettings& row) const
{
	return {"Time: " + TimeFormatter::GetTimeString(Plot::GetTimeRequiredToGrowCrop(row.m_iType) / 60.0),
			"XP Bonus: " + std::to_string(row.m_iXPBonus),
			"Costs: " + std::to_string(int(row.GetCost(false))),
			"Sells For: " + std::to_string(row.m_iSellValue)};
}

bool CropMenu::IsAskedFor(int iRow) const
{
	return Quests().IsAskedFor([&](const QuestTask& task) {
		// Planting and harvesting both count, but only for this garden and this very row.
		return (task.m_iTaskType == QuestTask::kiQuestTaskTypePlant ||
				task.m_iTaskType == QuestTask::kiQuestTaskTypeHarvest) &&
			   task.m_pTargetRoom == TheHouse().GetGarden() && task.m_iTargetItem == iRow;
	});
}

// A -1 is passed on as well, whereas WoodMenu drops it.
void CropMenu::Chosen(int iRow) { GameMain::Instance()->CropSelectCallback(iRow); }

std::vector<std::string> WoodMenu::Describe(const ConsumableSettings& row) const
{
	return {"Time: " + TimeFormatter::GetTimeString(row.m_fGrowTime),
			"Sells For: " + std::to_string(row.m_iSellValue)};
}

void WoodMenu::Chosen(int iRow)
{
	if (iRow >= 0)
		GameMain::Instance()->WoodSelectCallback(iRow);
}
