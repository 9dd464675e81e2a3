/*
 * Lists the foods in the player's inventory that a horse eats and has one chosen. Create fills
 * m_Consumables and makes a tile for each entry. A tile leads to UseItem, which asks through
 * HorseFeedPopup; a yes comes back to CompleteFeedCallback, which closes the menu and reports the
 * food. The position in m_Consumables identifies the food all the way.
 */
#include "screens/menu/animals/HorseFeedMenu.h"

#include "data/player/inventory/Inventory.h"
#include "data/tables/GameStats.h"
#include "game/play/InPlay.h"
#include "screens/menu/animals/HorseFeedPopup.h"
#include "screens/shop/browser/HudAssetBrowser.h"
#include "world/house/House.h"
#include "world/pets/horses/Horse.h"

static int FodderHeld(const ConsumableSettings& food)
{
	return Inventory::Instance()->GetNumItem(food.m_iInventoryIndex);
}

static std::string FodderPicture(const ConsumableSettings& food)
{
	return (food.m_ImagePath.empty() ? ConsumableCategory::ksImageFolder : food.m_ImagePath) +
		   food.m_ImageString;
}

static int FodderWorth(const ConsumableSettings& food)
{
	// Meals fill one block of inventory indices. The first has iMeal 0 and is priced as a meal; an
	// index just before the block gives -1 and takes the plain sell value.
	const int iMeal = food.m_iInventoryIndex - InventoryItem::kiMealOffset;
	if (iMeal < 0 || iMeal >= InventoryItem::kiNumMeals)
		return food.m_iSellValue;
	return food.GetWorthAsMeal();
}

HorseFeedMenu::HorseFeedMenu() : BaseMenu(ksName) {}
HorseFeedMenu::~HorseFeedMenu() = default;

void HorseFeedMenu::Create()
{
	AddBlackBackground();
	// Has to precede the browser's tiles, which are made from this list by position.
	ListFoods();
	m_pConsumablesBrowser = New<HudAssetBrowser>(BrowserOptions{.sTitle = "Choose Food to Feed to Horse",
																.fContentHeight = 389,
																.onClose = Bind(this, &BaseMenu::Close)});
	m_pConsumablesBrowser->AddAssetsByPage(int(m_Consumables.size()), Bind(this, &HorseFeedMenu::MakeTile));
	m_pConsumablesBrowser->CentreIn(*this);
}

void HorseFeedMenu::ListFoods()
{
	// The list keeps pointers to the table entries, not copies, so the entries must stay where
	// they are while it is in use.
	m_Consumables.clear();
	for (ConsumableCategory& table : GameStats::Instance()->GetAllConsumableCategories())
		for (const ConsumableSettings& food : table.GetSettings())
			if (Horse::IsFood(food.m_HorseTaste) && FodderHeld(food) > 0)
				m_Consumables.push_back(&food);
}

Ref<HudAssetBrowserTile> HorseFeedMenu::MakeTile(int iFood)
{
	const ConsumableSettings& food = *m_Consumables[iFood];
	auto tile = New<HudAssetBrowserTile>(130, 180, iFood, Bind(this, &HorseFeedMenu::UseItem));
	tile->Init();
	tile->AddText(food.m_NameString + " (" + std::to_string(FodderHeld(food)) + ")", 14, 0, 8);
	tile->AddThumb(FodderPicture(food));
	tile->AddText("Sells For: " + std::to_string(FodderWorth(food)), 14, 0, 146);
	return tile;
}

void HorseFeedMenu::UseItem(int iFood)
{
	if (HorseFeedPopup* pPopup = RunMenu<HorseFeedPopup>())
		pPopup->Offer(FodderPicture(*m_Consumables[iFood]),
					  Bind(this, &HorseFeedMenu::CompleteFeedCallback, iFood));
}

void HorseFeedMenu::CompleteFeedCallback(int iFood)
{
	// Closing comes first, so the callback finds the horse's card on top again. Destroy leaves
	// m_Consumables alone, and the position still finds its food.
	Close();
	if (m_completeCB)
		m_completeCB(*m_Consumables[iFood]);
}

void HorseFeedMenu::Destroy()
{
	// The member is emptied before the browser is destroyed, so a second Destroy skips this step.
	if (Ref<HudAssetBrowser> browser = std::exchange(m_pConsumablesBrowser, nullptr))
		browser->Destroy();
	BaseMenu::Destroy();
}
