/*
 * Builds and runs the window in which a row of a working object's table is chosen. The constructor
 * filters and sorts the rows into one list, and from then on a position in that list leads to the
 * tile, the price and the page that opens first. Show applies the upgrade locks and puts the
 * window up; Close removes and destroys it, so another opening needs a new browser. A tap on a
 * tile or its button ends in Choose, which passes the row number to the owner's callback.
 */
#include "world/functionalObject/stock/StockBrowser.h"

#include "data/player/PlayerStats.h"
#include "data/player/UnlockManager.h"
#include "data/tables/ConsumableCategory.h"
#include "engine/sprite/SSSprite.h"
#include "engine/utility/TimeFormatter.h"
#include "game/play/InPlay.h"
#include "goals/quest/QuestManager.h"
#include "goals/quest/tasks/QuestTask.h"
#include "goals/tutorial/Tutorial.h"
#include "platform/base/Number.h"
#include "screens/dialogs/DialogBase.h"
#include "screens/hud/HudManager.h"
#include "screens/shop/browser/BuyButton.h"
#include "screens/shop/browser/HudAssetBrowser.h"
#include "screens/shop/browser/HudAssetBrowserTile.h"
#include "world/functionalObject/FunctionalObject.h"
#include "world/functionalObject/FunctionalObjectManager.h"

// Of the window's content: so many tiles, with their gaps.
static double RoomForTiles(int iTiles, int iTileSize) { return 5 + iTiles * iTileSize + (iTiles + 1) * 8; }

StockBrowser::StockBrowser(FunctionalObject& object, StockBrowserOptions options)
	: m_Object(object), m_Options(std::move(options))
{
	// Two columns of 300 make the content 5 + 600 + 3 * 8 = 629 wide: there is a gap on both outer
	// sides too.
	m_pWindow = New<HudAssetBrowser>(
		BrowserOptions{.sTitle = m_Options.sTitle,
					   .fContentWidth = RoomForTiles(m_Options.iColumns, m_Options.iTileWidth),
					   .fContentHeight = RoomForTiles(m_Options.iRows, m_Options.iTileHeight),
					   .onClose = Bind(&object, &FunctionalObject::CloseBrowser),
					   .aTabNames = m_Options.aTabNames,
					   .aTabIcons = m_Options.aTabIcons,
					   .onTabSelect = m_Options.onTabSelect});
	m_pWindow->SetAllTabProperties(m_Options.iColumns, m_Options.iRows, m_Options.iTileWidth,
								   m_Options.iTileHeight);
	m_pWindow->SetCloseButtonEnabled(m_Options.bCanClose);
	m_pWindow->SetPagingEnabled(m_Options.bCanClose); // to what the tutorial does not speak of
	// Must come before the rest, since the empty note, the tiles and the opening page all go by
	// this list.
	OrderRows();
	if (m_pOrderedConsumables.empty())
		SayEmpty();
	m_pWindow->AddAssetsByPage(int(m_pOrderedConsumables.size()), Bind(this, &StockBrowser::MakeTile));
	// Position 5 with two tiles to a page opens page 2, counted from 0. The tutorial keeps the
	// window on the page it starts with.
	if (!Tutorial::Instance()->Running())
		m_pWindow->SetActiveTabPage(FindWhatIsNeeded() / (m_Options.iColumns * m_Options.iRows));
}

StockBrowser::~StockBrowser() = default;

ShopPrice StockBrowser::PriceOf(const ConsumableSettings& row)
{
	return ShopPrice::OfRow(ToInt32(row.GetCost()), row.m_iCostPremium);
}

std::string StockBrowser::LastsText(const ConsumableSettings& row)
{
	return "Lasts: " + (row.m_fEnergy == 0 ? "Forever" : TimeFormatter::GetTimeString(row.m_fEnergy));
}

// The window would cover them by half. In the tutorial they come and go with its steps.
static void ShowButtonsBehind(bool bShow)
{
	// Show and Close call this as a pair, so the buttons are hidden just as long as the window is
	// up.
	if (!Tutorial::Instance()->Running())
		bShow ? HudManager::Instance()->ShowButtons() : HudManager::Instance()->HideButtons();
}

void StockBrowser::Show()
{
	const Vec2F vSize = m_pWindow->GetSize();
	ShowButtonsBehind(false);
	// Done at each showing, with the level that the object has at that moment.
	m_pWindow->UpdateAssetLocksWithUpgrade(m_Object.GetUpgradeLevel());
	HudManager::Instance()->ShowBrowser(m_pWindow,
										{.bBounceIn = true, .fWidth = vSize.x, .fHeight = vSize.y});
}

bool StockBrowser::IsShown() const { return HudManager::Instance()->ContainsBrowser(m_pWindow); }

void StockBrowser::Close()
{
	HudManager::Instance()->RemoveBrowser(m_pWindow);
	// The window can't be shown again after this.
	m_pWindow->Destroy();
	ShowButtonsBehind(true);
}

// A table takes a row off the shelves by a level that nobody has.
void StockBrowser::OrderRows()
{
	// Food is listed from level 0 to 98, so 99 takes it off the shelves. Other tables have no
	// upper limit, and -1 is still listed there.
	constexpr int kiLastFoodLevel = 98;
	// The list keeps pointers to the rows, so the table must stay where it is while the browser
	// lives.
	for (const ConsumableSettings& row : m_Object.GetRows()) {
		const int iLevel = row.m_iLevelUnlocked;
		if ((m_Options.bFoodShop ? iLevel >= 0 && iLevel <= kiLastFoodLevel : iLevel >= -1) &&
			!m_Object.IsQuestLocked(row))
			m_pOrderedConsumables.push_back(&row);
	}
	// Stable, so rows of the same level keep the order of the table.
	std::ranges::stable_sort(m_pOrderedConsumables, {}, &ConsumableSettings::m_iLevelUnlocked);
}

// Only helps to find the opening page; it doesn't decide whether a tap succeeds. Rows with a
// premium price don't count, nor do early unlocks.
bool StockBrowser::CanBeBought(const ConsumableSettings& row) const
{
	const PlayerStats& player = *PlayerStats::Instance();
	// The flag counts as 1 for food: a meal of level 5 passes at player level 4, as its tile's
	// lock does.
	return row.m_iLevelUnlocked - m_Options.bFoodShop <= player.GetLevel() &&
		   row.m_iUpgradeLevel <= m_Object.GetUpgradeLevel() && row.m_iCostPremium == 0 &&
		   row.GetCost() <= player.GetNumCoins();
}

// The working object that the task wants filled, if it wants that.
static const FunctionalObject* FilledFor(const QuestTask& task)
{
	// Stocking, cooking and crafting tasks name their object themselves; for a press task it is
	// looked up by its kind.
	switch (task.m_iTaskType) {
	case QuestTask::kiQuestTaskTypeStock:
	case QuestTask::kiQuestTaskTypeCook:
	case QuestTask::kiQuestTaskTypeCraft:
		return task.m_pTargetFunctionalObject;
	case QuestTask::kiQuestTaskTypePress:
		return FunctionalObjectManager::Instance()->GetFunctionalObject(
			FunctionalObjectManager::kiFuncitonalObjectPress);
	default:
		return nullptr;
	}
}

bool StockBrowser::IsAskedFor(const ConsumableSettings& row)
{
	return Quests().IsAskedFor([&](const QuestTask& task) {
		const FunctionalObject* pFilled = FilledFor(task);
		// Row numbers repeat from table to table, so the number alone could match another
		// appliance's supply. Comparing the addresses makes sure that it is this very row.
		return pFilled && task.m_iTargetItem == row.m_iType && pFilled->GetRow(row.m_iType) == &row;
	});
}

// What a quest asks for; or else, of an appliance's supplies, what lasts longest, up to a day.
int StockBrowser::FindWhatIsNeeded() const
{
	// In minutes, like the rows' energy.
	constexpr double kfDay = 24 * 60;
	// Stays 0, the first page, when nothing can be bought or the list is empty.
	int iNeeded = 0;
	double fLasts = 0;
	for (int i = 0; i < std::ssize(m_pOrderedConsumables); ++i) {
		const ConsumableSettings& row = *m_pOrderedConsumables[i];
		if (!CanBeBought(row))
			continue;
		// A quest wins at once, even over a longer lasting row found before.
		if (IsAskedFor(row))
			return i;
		// Of rows lasting 60, 1440 and 2880 minutes the second is taken. Those that last for ever
		// have 0 here and are never chosen, and between equals the earlier stays. A browser with
		// buy buttons skips this.
		if (!m_Options.bBuyButtons && row.m_fEnergy > fLasts && row.m_fEnergy <= kfDay)
			iNeeded = i, fLasts = row.m_fEnergy;
	}
	return iNeeded;
}

// The text takes the upper 150, and the shop sign stands centred below it.
void StockBrowser::SayEmpty()
{
	const double fWidth = RoomForTiles(m_Options.iColumns, m_Options.iTileWidth) - 30;
	Ref<Sprite> note = New<Sprite>(), shopSign = New<SSSprite>("hud", "Four_box_store");
	note->addChild(DialogBase::CreateCardText(m_Options.sWhenEmpty, 28, {0, 0, fWidth, 150}));
	shopSign->setPosition((fWidth - shopSign->width()) / 2, 160);
	note->addChild(shopSign);
	m_pWindow->SetEmptyTabSprite("", note);
}

// ---- Tiles

// Films, soaps and washes are no items of the inventory, and their three tables count from the same number.
// So each appliance has ids of its own for them; what an older save has unlocked under the shared one stays
// open.
int StockBrowser::UnlockIDOf(const ConsumableSettings& row) const
{
	// Row 3 of an appliance of type 7 gets 907003. Row numbers must stay below 1000, or they would
	// run into the next appliance's ids.
	constexpr int kiSuppliesFrom = 900000, kiIDsPerAppliance = 1000;
	const int iID = UnlockManager::GetConsumableUnlockID(row.m_iInventoryIndex);
	// A supply's index is its row number plus kiNoInventory; any other difference marks a real
	// item, which keeps its inventory id.
	const bool bItem = row.m_iInventoryIndex - row.m_iType != ConsumableCategory::kiNoInventory;
	if (bItem || UnlockManager::Instance()->IsUnlocked(iID))
		return iID;
	return UnlockManager::GetConsumableUnlockID(kiSuppliesFrom + m_Object.GetType() * kiIDsPerAppliance +
												row.m_iType);
}

Ref<HudAssetBrowserTile> StockBrowser::MakeTile(int iPosition)
{
	const ConsumableSettings& row = *m_pOrderedConsumables[iPosition];
	auto tile = New<HudAssetBrowserTile>(m_Options.iTileWidth, m_Options.iTileHeight, row.m_iType);
	tile->Init();
	Describe(*tile, row);
	AddPrice(*tile, row);
	// Food passes no unlock id, which is why it can't be opened early, and its lock is one level
	// lower than its row says.
	if (m_Options.bFoodShop)
		tile->SetUnlockLevel(row.m_iLevelUnlocked - 1);
	else
		tile->SetUnlockLevel(row.m_iLevelUnlocked, UnlockIDOf(row));
	tile->SetUpgradeLevel(row.m_iUpgradeLevel);
	// Comes last, when the texts, the price and the locks are in place.
	if (m_Options.decorate)
		m_Options.decorate(*tile, row);
	return tile;
}

// A small tile has the name and the picture, with a line between them for its owner to fill.
void StockBrowser::Describe(HudAssetBrowserTile& tile, const ConsumableSettings& row) const
{
	constexpr int kiMargin = 8;
	const int iWidth = m_Options.iTileWidth - 2 * kiMargin;
	const std::string sPicture =
		m_Options.pictureOf ? m_Options.pictureOf(row) : row.m_ImagePath + row.m_ImageString;
	// Anything lower than the default of 300 counts as small and gets the short layout, without
	// duration and description.
	if (m_Options.iTileHeight < StockBrowserOptions().iTileHeight) {
		constexpr double kfTop = 46;
		tile.AddText(row.m_NameString, 16, kiMargin, 5, {.iWidth = iWidth});
		// With the default foot of 132 the picture is 86 high.
		tile.AddImage(sPicture, kiMargin, kfTop,
					  {.fWidth = double(iWidth), .fHeight = m_Options.fPictureFoot - kfTop});
		return;
	}
	tile.AddText(row.m_NameString, 24, kiMargin, 10, {.iHeight = 34, .iWidth = iWidth});
	tile.AddText(LastsText(row), 17, kiMargin, 44, {.iWidth = iWidth});
	tile.AddImage(sPicture, kiMargin, 72, {.fWidth = double(iWidth), .fHeight = 115, .bFillBox = true});
	tile.AddText(row.m_DescStringLong, 18, kiMargin, 192, {.iHeight = 58, .iWidth = iWidth});
}

void StockBrowser::AddPrice(HudAssetBrowserTile& tile, const ConsumableSettings& row)
{
	const double y = m_Options.iTileHeight - 46;
	// Here the whole tile is the button, and the price is only a line on it. The tile's id is its
	// row number.
	if (!m_Options.bBuyButtons) {
		tile.SetCallback(Bind(this, &StockBrowser::Choose));
		tile.AddPriceLine(PriceOf(row), y);
		return;
	}
	// The row is bound to the button, as the tile itself takes no tap in this mode.
	auto button = New<BuyButton>(Bind(this, &StockBrowser::Choose, int(row.m_iType)),
								 BuyButtonOptions{.sLabel = m_Options.sButtonLabel});
	// With a label of its own the button shows no price at all, so the owner has to show it
	// elsewhere if it is wanted.
	if (m_Options.sButtonLabel.empty()) {
		Ref<Sprite> price = PriceOf(row).CreateLine(button->GetWidth());
		price->setName("price");
		price->setY(2);
		button->addChild(price);
	}
	tile.AddButton(button, (m_Options.iTileWidth - button->GetWidth()) / 2, y);
}
