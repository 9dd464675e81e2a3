/*
 * Opens, closes and looks up menus by name through one MenuManager, which SetupMenus makes and
 * fills. Until that has run, lookups give null and the questions about menus answer no. Taps on
 * the HUD pass a check of whether the player may act now and then go the same way as other
 * openings, through RunMenu, which also sees to the HUD's buttons. A choice of crop or wood goes
 * to the house first and then closes the menu.
 */
#include "game/play/GameMenus.h"

#include "game/play/GameMain.h"
#include "goals/quest/screens/QuestMenu.h"
#include "goals/tutorial/Tutorial.h"
#include "screens/WhatIsOpen.h"
#include "screens/hud/HudManager.h"
#include "screens/menu/MenuManager.h"
#include "screens/menu/MenuRegistry.h"
#include "screens/menu/animals/PetProfile.h"
#include "screens/menu/family/FamilyMemberProfile.h"
#include "screens/menu/family/FamilyMenu.h"
#include "screens/menu/family/PersonChoiceMenu.h"
#include "screens/menu/house/HouseLevelUp.h"
#include "screens/menu/house/HouseMenu.h"
#include "world/family/avatar/ShopAvatarEditor.h"
#include "world/house/House.h"
#include "world/house/special/grounds/Garden.h"
#include "world/house/special/grounds/PressingRoom.h"

void GameMenus::SetupMenus()
{
	m_pMenuManager = New<MenuManager>();
	RegisterAllMenus(*m_pMenuManager);
}

BaseMenu* GameMenus::GetMenu(const std::string& sName) const
{
	return m_pMenuManager ? m_pMenuManager->GetMenu(sName) : nullptr;
}

BaseMenu* GameMenus::RunMenu(const std::string& sName)
{
	if (!GetMenu(sName)) {
		Trace("GameMain.RunMenu() : no menu " + sName);
		return nullptr; // the buttons stay: nothing would bring them back
	}
	HudManager::Instance()->HideButtons();
	BaseMenu* pMenu = m_pMenuManager->PushMenu(sName);
	// A push that fails brings the buttons back only when no menu is up; over a menu that is still
	// open they stay hidden.
	if (pMenu)
		m_Game.KeepOwnerInRoom(); // it may belong there, and take its pictures from that room's sheet
	else if (!MenuShowing())
		HudManager::Instance()->ShowButtons();
	return pMenu;
}

// Needs SetupMenus to have run, as the manager is not checked here.
void GameMenus::PopMenu() { m_pMenuManager->PopMenu(); }

bool GameMenus::MenuShowing() const { return m_pMenuManager && m_pMenuManager->Showing(); }

bool GameMenus::MenuRunning(const std::string& sName) const
{
	return m_pMenuManager && m_pMenuManager->MenuShowing(sName);
}

template <class Menu> bool GameMenus::Running() const { return MenuRunning(Menu::ksName); }

bool GameMenus::FamilyMenuShowing() const { return Running<FamilyMenu>(); }
bool GameMenus::FamilyMemberMenuShowing() const { return Running<FamilyMemberProfile>(); }
bool GameMenus::HouseMenuShowing() const { return Running<HouseMenu>(); }
bool GameMenus::QuestMenuShowing() const { return Running<QuestMenu>(); }
// The editor is asked directly, so the answer does not depend on the menu manager.
bool GameMenus::AvatarEditorRunning() const { return ShopAvatarEditor::IsAnyActive(); }

// These are null before SetupMenus, and also when the menu of that name is of another class.
HouseMenu* GameMenus::GetHouseMenu() const { return GetMenu<HouseMenu>(); }
HouseLevelUp* GameMenus::GetHouseLevelUpMenu() const { return GetMenu<HouseLevelUp>(); }
FamilyMenu* GameMenus::GetFamilyMenu() const { return GetMenu<FamilyMenu>(); }
QuestMenu* GameMenus::GetQuestMenu() const { return GetMenu<QuestMenu>(); }
FamilyMemberProfile* GameMenus::GetFamilyMemberMenu() const { return GetMenu<FamilyMemberProfile>(); }
PetProfile* GameMenus::GetPetMenu() const { return GetMenu<PetProfile>(); }
PersonChoiceMenu* GameMenus::GetPersonChoiceMenu() const { return GetMenu<PersonChoiceMenu>(); }

void GameMenus::OpenFromHud(const std::string& sName)
{
	// A locked owner blocks the button except while the tutorial runs. A tap that is refused is
	// dropped, not kept for later.
	if (!MayNow(Want::Control) || (m_Game.OwnerIsLocked() && !Tutorial::Instance()->Running()))
		return;
	RunMenu(sName);
}

void GameMenus::HUDFamilyButtonClicked() { OpenFromHud(FamilyMenu::ksName); }

void GameMenus::HUDHouseButtonClicked() { OpenFromHud(HouseMenu::ksName); }

void GameMenus::CropSelectCallback(int iCrop)
{
	// Needs a house with a garden. The pop takes no name, so the menu of crops must still be the
	// one to close.
	m_Game.GetHouse()->GetGarden()->CropSelectCallback(iCrop);
	PopMenu();
}

void GameMenus::WoodSelectCallback(int iWood)
{
	m_Game.GetHouse()->GetPressRoom()->WoodSelectCallback(iWood);
	PopMenu();
}
