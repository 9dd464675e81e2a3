/*
 * Runs the player's choice of a recipe. A tap builds the browser anew, so its tiles and the list
 * of held goods are as fresh as that tap. Choosing a tile swaps the browser for the recipe's menu,
 * and closing that menu builds the browser again and turns it to the page that was left. The
 * larder tab rests on m_aHeld, which has to be filled before the tiles are asked for, because each
 * tile finds its row there by position.
 */
#include "world/functionalObject/producers/RecipeProducer.h"

#include "data/player/inventory/Inventory.h"
#include "data/tables/GoodsKinds.h"
#include "data/tables/RecipeManager.h"
#include "engine/utility/TimeFormatter.h"
#include "engine/widgets/TouchButton.h"
#include "game/play/InPlay.h"
#include "screens/dialogs/DialogBase.h"
#include "screens/shop/browser/HudAssetBrowser.h"
#include "screens/shop/browser/HudAssetBrowserTile.h"
#include "world/functionalObject/producers/menus/RecipeMenu.h"
#include "world/functionalObject/stock/StockBrowser.h"

static constexpr int kiRecipeTileWidth = 150, kiRecipeTileHeight = 180;
static constexpr const char* ksLarderTab = "Ingredients";

RecipeProducer::RecipeProducer(int x, int y, int iType, ProducerSettings settings, RecipeBookSettings book)
	: Producer(x, y, iType, std::move(settings)), m_Book(std::move(book))
{}

void RecipeProducer::MouseClick(const Vec2F& vTap)
{
	// While an upgrade runs, the base class takes the tap. A finished product keeps the browser
	// shut, but a job at work doesn't.
	if (IsUpgrading())
		FunctionalObject::MouseClick(vTap);
	else if (CanOpen() && !m_bInStock)
		OpenBrowser();
}

void RecipeProducer::OpenBrowser()
{
	InitBrowser();
	LockCharacter(true);
	m_pConsumablesBrowser->Show();
}

// Needs a browser, so it may be called only after CreateConsumablesBrowser and before
// CloseBrowser.
HudAssetBrowser& RecipeProducer::GetWindow() const { return *m_pConsumablesBrowser->GetWindow(); }

void RecipeProducer::InitBrowser()
{
	StockBrowserOptions options{
		.sTitle = m_Book.sTitle.empty() ? GetID() : m_Book.sTitle,
		.onChosen = Bind(this, &RecipeProducer::SelectRecipe),
		.onTabSelect = Bind(this, &RecipeProducer::tabSelect),
		.iColumns = 5,
		.iRows = 2,
		.iTileWidth = kiRecipeTileWidth,
		.iTileHeight = kiRecipeTileHeight,
		.bBuyButtons = true,
		.sButtonLabel = "View",
		.pictureOf = [this](const ConsumableSettings& row) { return GetProductPicture(row); },
		.decorate = [this](HudAssetBrowserTile& tile,
						   const ConsumableSettings& row) { DecorateTile(tile, row); }};
	// 112 + 2 = 114 for the kinds that write a line of their own; the others keep the default of
	// the options.
	if (m_Book.bFootLine)
		options.fPictureFoot = kfFootLine + 2;
	// Names and icons go in pairs. CreateFoodTab finds its tab by ksLarderTab, so the name given
	// here has to be the same constant.
	if (!m_Book.aLarder.empty()) {
		options.aTabNames = {"Recipes", ksLarderTab};
		options.aTabIcons = {"iconRecipe", m_Book.sLarderIcon};
	}
	CreateConsumablesBrowser(std::move(options));
	// Filling the tab goes through GetWindow, so it has to wait until the browser has been
	// created.
	if (!m_Book.aLarder.empty())
		CreateFoodTab();
}

void RecipeProducer::DecorateTile(HudAssetBrowserTile& tile, const ConsumableSettings& row)
{
	tile.GetButton()->setName("recipe_" + std::to_string(row.m_iType));
	// The time is passed on divided by 3600: 5400 in the table arrives as 1.5.
	tile.AddText(m_Book.sTimeLabel + TimeFormatter::GetTimeString(row.m_fTimeToStock / 3600), 14, 5, 25,
				 {.iWidth = kiRecipeTileWidth - 10});
}

// ---- What the player holds

void RecipeProducer::CreateFoodTab()
{
	// Rows are kept as pointers into the tables, in the order of aLarder, and only those of which
	// the player holds at least one.
	m_aHeld.clear();
	for (const std::string& sCategory : m_Book.aLarder)
		for (const ConsumableSettings& row : TableOf(sCategory))
			if (Inventory::Instance()->GetNumItem(row.m_iInventoryIndex) > 0)
				m_aHeld.push_back(&row);
	// With nothing held the tab gets a card in place of tiles, and the call below asks for 0 of
	// them.
	if (m_aHeld.empty())
		GetWindow().SetEmptyTabSprite(
			ksLarderTab,
			DialogBase::CreateCardText("You have no food in your inventory yet.", 28, {0, 0, 450, 200}));
	GetWindow().AddAssetsByPage(int(m_aHeld.size()), Bind(this, &RecipeProducer::MakeLarderTile),
								ksLarderTab);
}

Ref<HudAssetBrowserTile> RecipeProducer::MakeLarderTile(int iPosition)
{
	// The count is read again here, while the choice of rows dates from the opening. The tile
	// carries the inventory index, not the row.
	const ConsumableSettings& row = *m_aHeld[iPosition];
	const int iHeld = Inventory::Instance()->GetNumItem(row.m_iInventoryIndex);
	auto tile = New<HudAssetBrowserTile>(kiRecipeTileWidth, kiRecipeTileHeight, row.m_iInventoryIndex,
										 Bind(this, &RecipeProducer::LarderTapped));
	tile->Init();
	tile->AddThumb(row.m_ImagePath + row.m_ImageString, 17, 30);
	tile->AddText(row.m_NameString + " (" + std::to_string(iHeld) + ")", 16, 10, 142);
	return tile;
}

// ---- The recipe

// The browser makes way, and comes back with what was bought in the recipe.
void RecipeProducer::SelectRecipe(int iRow)
{
	// A row without a recipe leaves the browser open and changes nothing.
	Recipe* pRecipe = Recipes().GetRecipeFromType(m_Goods.pCategory, iRow);
	if (!pRecipe)
		return;
	RecipeMenu* pMenu = GetMenu<RecipeMenu>();
	pMenu->SetObject(this);
	pMenu->Setup(*pRecipe, m_Book.sProcess, m_Book.sStartLabel);
	// The page is read now and bound into the callback, because the next line closes the window
	// that knows it.
	pMenu->SetCloseCallback(Bind(this, &RecipeProducer::ReturnFromRecipeMenu, GetWindow().GetCurrentPage()));
	CloseBrowser();
	RunMenu<RecipeMenu>();
}

void RecipeProducer::ReturnFromRecipeMenu(int iPage)
{
	// This makes a new window, so the page and the locks for the upgrade level have to be set on
	// it afterwards.
	OpenBrowser();
	GetWindow().SetActiveTabPage(iPage);
	GetWindow().UpdateAssetLocksWithUpgrade(GetUpgradeLevel());
}
