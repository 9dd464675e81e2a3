/*
 * Opens a window with two tabs and holds it only weakly, so Hide and IsActive test for a window
 * that is gone.
 */
#include "screens/shop/CaveRoomShop.h"

#include "screens/WhatIsOpen.h"
#include "screens/hud/HudManager.h"
#include "screens/shop/ShopWindow.h"
#include "screens/shop/goods/Goods.h"

CaveRoomShop::CaveRoomShop() = default;
CaveRoomShop::~CaveRoomShop() = default;

void CaveRoomShop::Show(const std::string& sTab)
{
	if (!MayNow(Want::Browser))
		return;
	Hide();
	Ref<ShopWindow> window = New<ShopWindow>(ShopDescription{
		.sTitle = "Mining Shop",
		.aTabs = {{.sName = "Cave",
				   .sIcon = "iconMiningMachine",
				   .iColumns = 2,
				   .iRows = 1,
				   .rows = goods::MiningMachines},
				  {.sName = "TNT", .sIcon = "iconTNT", .iColumns = 2, .iRows = 1, .rows = goods::TNT}},
		.onClosed = [] { HudManager::Instance()->ShowButtons(); },
	});
	// The local Ref keeps the new window alive until Open has run, since the weak member alone
	// would not.
	m_pWindow = window;
	window->Open(sTab);
}

void CaveRoomShop::Hide()
{
	if (m_pWindow)
		m_pWindow->Close();
}

bool CaveRoomShop::IsActive() const { return m_pWindow && m_pWindow->IsActive(); }
