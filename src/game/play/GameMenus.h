#pragma once

#include "game/play/GameSide.h"

class BaseMenu;
class FamilyMemberProfile;
class FamilyMenu;
class HouseLevelUp;
class HouseMenu;
class MenuManager;
class PersonChoiceMenu;
class PetProfile;
class QuestMenu;

// The full-screen menus, by name. They are made anew with each house that is loaded.
class GameMenus : GameSide
{
public:
	using GameSide::GameSide;

	void SetupMenus();
	// Hides the HUD's buttons and opens the menu. Null when there is no such menu or it does not open.
	BaseMenu* RunMenu(const std::string& sName);
	BaseMenu* GetMenu(const std::string& sName) const;
	// The same by class: RunMenu<HelpMenu>().
	template <class Menu> Menu* RunMenu() { return dynamic_cast<Menu*>(RunMenu(Menu::ksName)); }
	template <class Menu> Menu* GetMenu() const { return dynamic_cast<Menu*>(GetMenu(Menu::ksName)); }
	void PopMenu();

	bool MenuShowing() const;
	// Whether that menu is the top one.
	bool MenuRunning(const std::string& sName) const;
	bool FamilyMenuShowing() const;
	bool FamilyMemberMenuShowing() const;
	bool HouseMenuShowing() const;
	bool QuestMenuShowing() const;
	bool AvatarEditorRunning() const;

	HouseMenu* GetHouseMenu() const;
	HouseLevelUp* GetHouseLevelUpMenu() const;
	FamilyMenu* GetFamilyMenu() const;
	QuestMenu* GetQuestMenu() const;
	FamilyMemberProfile* GetFamilyMemberMenu() const;
	PetProfile* GetPetMenu() const;
	PersonChoiceMenu* GetPersonChoiceMenu() const;

	void HUDFamilyButtonClicked();
	void HUDHouseButtonClicked();
	void CropSelectCallback(int iCrop);
	void WoodSelectCallback(int iWood);

	Ref<MenuManager> m_pMenuManager;

private:
	template <class Menu> bool Running() const;
	void OpenFromHud(const std::string& sName);
};
