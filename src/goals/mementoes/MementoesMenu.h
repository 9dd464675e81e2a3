#pragma once

#include "screens/menu/BaseMenu.h"

class EditMementoDialog;
class HudAssetBrowser;
class HudAssetBrowserTile;
class Memento;

// The display cabinet of the hall: the family's keepsakes, all together or by whose they are.
class MementoesMenu : public BaseMenu
{
public:
	static constexpr const char* ksName = "Mementoes Menu";

	MementoesMenu();

	void Create() override;
	void Destroy() override;

protected:
	~MementoesMenu() override;

private:
	void ListMementoes();
	std::vector<int> MementoesOf(int iPersonID) const;
	Ref<HudAssetBrowserTile> MakePersonTile(int iPlace);
	Ref<HudAssetBrowserTile> MakeMementoTile(int iIndex);
	Ref<HudAssetBrowserTile> MakeFilteredTile(int iPlace);

	void PersonChosenCallback(int iPlace);
	void MementoChosenCallback(int iIndex);
	void OnEditMementoDialogExit(int iIndex);

	std::vector<Ref<Memento>> m_aMementoes; // those whose owner is of the family; a tile's id is a place here
	std::vector<int> m_aOwners;				// by their person ids
	std::vector<int> m_aFiltered;
	Ref<HudAssetBrowser> m_Browser;
	Weak<EditMementoDialog> m_MementoDialog;
};
