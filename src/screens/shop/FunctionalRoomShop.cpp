/*
 * Builds a new shop window on each visit, to suit the room the player is in. TabRowFor gives the
 * names of the tabs in their order, Show drops the hidden ones, and RoomShopTab supplies the
 * description of each that stays. FirstTabFor decides where the window opens when the caller named
 * no tab.
 */
#include "screens/shop/FunctionalRoomShop.h"

#include "screens/WhatIsOpen.h"
#include "screens/hud/HudManager.h"
#include "screens/shop/ShopWindow.h"
#include "screens/shop/goods/Goods.h"
#include "screens/shop/goods/MakeoverPreview.h"
#include "world/house/room/Room.h"

namespace {
// The name has to stand in the table, letter for letter, because the result of the search is
// dereferenced untested.
const ShopTab& RoomShopTab(const std::string& sName)
{
	// clang-format off
	static const ShopTab kaTabs[] = {
		{"Room",          "iconBackgrounds",  "Room Makeover",    2, 1, goods::Makeovers},
		{"Furniture",     "iconRoomUpgrades", "Furniture Store",  5, 2, goods::FurnitureCategories},
		{"Pets",          "iconPets",         "Pet Store",        5, 2, goods::Pets},
		{"Energy",        "iconEnergy",       "Buy Consumables",  5, 2, goods::EnergyAndCoins},
		{"Home",          "iconHolidayHomes", "Second Homes",     2, 1, goods::SecondHomes},
		{"Services",      "iconVac",          "Cleaners & Staff", 3, 1, goods::CleanersAndStaff},
		{"Spray",         "iconGrow",         "Garden Store",     3, 1, goods::GardenStore},
		{"XPCollector",   "iconXp",           "XP Collectors",    3, 1, goods::XPCollectors},
		{"RentCollector", "iconRent",         "Rent Collectors",  3, 1, goods::RentCollectors},
	};
	// clang-format on
	return *std::ranges::find(kaTabs, sName, &ShopTab::sName);
}

std::vector<std::string> TabRowFor(const Room& room, const std::string& sAsked)
{
	// A caller who names a tab gets this row whatever the room. It has no "Furniture", but it does
	// have "Spray", which the last row below lacks.
	if (!sAsked.empty() || !room.CanPlaceFurniture())
		return {"Room", "Pets", "Energy", "Home", "Services", "Spray", "XPCollector", "RentCollector"};
	if (room.IsFamilyRoom())
		return {"Furniture", "Pets", "Energy", "Home", "Services", "Spray", "XPCollector", "RentCollector"};
	return {"Room", "Furniture", "Pets", "Energy", "Home", "Services", "XPCollector", "RentCollector"};
}

std::string FirstTabFor(const Room& room, bool bHasGardenStore)
{
	// The answer has to be a tab that TabRowFor gives for the same room. A family room that takes
	// furniture has no "Room" tab, so it is ruled out here even if it has makeovers.
	if (!room.IsFamilyRoom() && !MakeoverPreview::AllOf(room).empty())
		return "Room";
	if (room.CanPlaceFurniture())
		return "Furniture";
	return bHasGardenStore ? "Spray" : "Pets"; // the first that has something to sell
}
} // namespace

FunctionalRoomShop::FunctionalRoomShop() = default;
FunctionalRoomShop::~FunctionalRoomShop() = default;

void FunctionalRoomShop::Show(const std::string& sTab)
{
	HudManager* pHud = HudManager::Instance();
	Room* pRoom = HudManager::CurrentRoom();
	if (!pRoom || !MayNow(Want::Browser))
		return;
	// Closing the last window can bring the HUD's buttons back through onClosed, so this comes
	// before HideButtons.
	Hide();

	ShopDescription shop{.onClosed = [] { HudManager::Instance()->ShowButtons(); }};
	// A tab asked for by name is shown even while hidden: with "Spray" hidden, Show("Spray") still
	// has it.
	for (const std::string& sName : TabRowFor(*pRoom, sTab))
		if (sName == sTab || !m_aHiddenTabs.contains(sName))
			shop.aTabs.push_back(RoomShopTab(sName));
	m_pWindow = New<ShopWindow>(std::move(shop));
	pHud->HideButtons();
	m_pWindow->Open(sTab.empty() ? FirstTabFor(*pRoom, !m_aHiddenTabs.contains("Spray")) : sTab);
}

void FunctionalRoomShop::Hide()
{
	if (m_pWindow)
		m_pWindow->Close();
}

void FunctionalRoomShop::HideTab(const std::string& sTab, bool bHide)
{
	if (bHide)
		m_aHiddenTabs.insert(sTab);
	else
		m_aHiddenTabs.erase(sTab);
}

bool FunctionalRoomShop::IsActive() const { return m_pWindow && m_pWindow->IsActive(); }
