#include "world/garden/GrowMenu.h"

#include "data/tables/GameStats.h"
#include "engine/utility/TimeFormatter.h"
#include "game/play/GameMain.h"
#include "screens/shop/browser/BuyButton.h"
#include "screens/shop/browser/HudAssetBrowser.h"
#include "screens/shop/browser/HudAssetBrowserTile.h"
#include "world/garden/Plot.h"

void GrowMenu::Create()
{
	m_pBrowser = New<HudAssetBrowser>(BrowserOptions{.sTitle = GetMenuName(),
													 .fContentWidth = m_vContentSize.x,
													 .fContentHeight = m_vContentSize.y,
													 .onClose = Bind(this, &GrowMenu::BuyCallback, -1)});
	m_pBrowser->SetAllTabProperties(int(m_vContentSize.x / 138), int(m_vContentSize.y / 188), 130, 180);
	const std::vector<ConsumableSettings>* pRows = GameStats::Instance()->GetConsumableCategory(m_pTable);
	m_pBrowser->AddAssetsByPage(pRows ? int(pRows->size()) : 0, Bind(this, &GrowMenu::MakeTile));
}

Ref<HudAssetBrowserTile> GrowMenu::MakeTile(int iRow)
{
	constexpr double kfPictureTop = 25, kfLinesEnd = 131, kfLineHeight = 14;
	const ConsumableSettings& row = (*GameStats::Instance()->GetConsumableCategory(m_pTable))[iRow];
	const std::vector<std::string> aLines = Describe(row);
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
