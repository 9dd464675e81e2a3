/*
 * Shows the family's keepsakes in a tabbed browser and opens one for reading or editing. Create
 * lists the keepsakes and their owners first, then hands the browser a count and a tile maker for
 * each tab. Choosing a person fills the hidden third tab with that person's keepsakes; choosing a
 * keepsake hides the browser behind an EditMementoDialog until its exit callback. The tiles carry
 * places in the lists, so those lists must not be reordered while the menu is open.
 */
#include "goals/mementoes/MementoesMenu.h"

#include "engine/widgets/TextObject.h"
#include "goals/mementoes/EditMementoDialog.h"
#include "goals/mementoes/MementoManager.h"
#include "screens/menu/family/HudAssetBrowserTileCharacter.h"
#include "screens/shop/browser/HudAssetBrowser.h"
#include "world/family/FamilyManager.h"

static constexpr const char *ksOwnersTab = "People", *ksMementoesTab = "Mementoes",
							*ksFilteredTab = "Filtered";
// The name under which the exit callback finds a tile's text again.
static constexpr const char* ksRewardedFor = "rewardedFor";

MementoesMenu::MementoesMenu() : BaseMenu(ksName) {}
MementoesMenu::~MementoesMenu() = default;

void MementoesMenu::Create()
{
	AddBlackBackground();
	// Must come before the tabs are filled, as their counts are the sizes of these lists.
	ListMementoes();
	m_Browser =
		New<HudAssetBrowser>(BrowserOptions{.sTitle = "Display Cabinet",
											.fContentHeight = 389,
											.onClose = Bind(this, &BaseMenu::Close),
											.aTabNames = {ksOwnersTab, ksMementoesTab, ksFilteredTab},
											.aTabIcons = {"iconFamily", "iconMemento", "iconMemento"}});
	m_Browser->GetTab(ksFilteredTab)->GetTabSprite()->setVisible(false); // it is reached through a person
	m_Browser->AddAssetsByPage(int(m_aOwners.size()), Bind(this, &MementoesMenu::MakePersonTile),
							   ksOwnersTab);
	m_Browser->AddAssetsByPage(int(m_aMementoes.size()), Bind(this, &MementoesMenu::MakeMementoTile),
							   ksMementoesTab);

	m_Browser->CentreIn(*this);
}

void MementoesMenu::Destroy()
{
	// The browser goes before the lists, because its tile makers and callbacks index into them.
	// The member is emptied first, so a second call finds nothing to destroy.
	if (Ref<HudAssetBrowser> browser = std::exchange(m_Browser, nullptr))
		browser->Destroy();
	m_aMementoes.clear();
	m_aOwners.clear();
	BaseMenu::Destroy();
}

void MementoesMenu::ListMementoes()
{
	for (Memento* pMemento : MementoManager::Instance()->GetMementoList()) {
		// A keepsake whose owner is not found is left out, so later lookups start from owners that
		// were present here.
		const Person* pOwner = FamilyManager::Instance()->GetPersonByID(pMemento->ownerID);
		if (!pOwner)
			continue;
		m_aMementoes.push_back(pMemento);
		// Each owner is entered once, the house owner in front. Keepsakes of 7, 3 and 7, with 3
		// owning the house, give the owners 3, 7.
		if (!std::ranges::count(m_aOwners, pMemento->ownerID))
			m_aOwners.insert(pOwner->GetIsHouseOwner() ? m_aOwners.begin() : m_aOwners.end(),
							 pMemento->ownerID);
	}
}

// Returns places in m_aMementoes, not the keepsakes, so that tiles on both keepsake tabs can share
// the same ids.
std::vector<int> MementoesMenu::MementoesOf(int iPersonID) const
{
	std::vector<int> aPlaces;
	for (int i = 0; i < std::ssize(m_aMementoes); ++i)
		if (m_aMementoes[i]->ownerID == iPersonID)
			aPlaces.push_back(i);
	return aPlaces;
}

Ref<HudAssetBrowserTile> MementoesMenu::MakePersonTile(int iPlace)
{
	auto tile = New<HudAssetBrowserTileCharacter>(
		iPlace, FamilyManager::Instance()->GetPersonByID(m_aOwners[iPlace]),
		Bind(this, &MementoesMenu::PersonChosenCallback),
		PersonTileOptions{.bShowStats = false, .bShowHomeOwnerText = false});
	tile->Load();
	// At least one, since a person is listed only because of a keepsake; hence "1 Memento" and "2
	// Mementoes".
	const size_t iCount = MementoesOf(m_aOwners[iPlace]).size();
	tile->AddText(std::to_string(iCount) + (iCount > 1 ? " Mementoes" : " Memento"), 18, 5, 144,
				  {.iWidth = 120});
	return tile;
}

Ref<HudAssetBrowserTile> MementoesMenu::MakeMementoTile(int iIndex)
{
	const Memento* pMemento = m_aMementoes[iIndex];
	auto tile = New<HudAssetBrowserTile>(130, 180, iIndex, Bind(this, &MementoesMenu::MementoChosenCallback));
	tile->Init();
	tile->AddText(MementoManager::GetSingularCategoryName(pMemento), 16, 0, 6);
	tile->AddThumb(pMemento->mementoSettings.imagePath + ".png", 7.5, 26);
	// Named, since this text alone can change while the tile exists.
	tile->AddText(pMemento->rewardedFor, 16, 5, 126, {.iHeight = 48, .iWidth = 120, .sName = ksRewardedFor});
	return tile;
}

Ref<HudAssetBrowserTile> MementoesMenu::MakeFilteredTile(int iPlace)
{
	// Translates a place in the filtered list into one in the full list. With m_aFiltered holding
	// 1 and 4, place 0 makes the tile with id 1, and choosing it opens keepsake 1.
	return MakeMementoTile(m_aFiltered[iPlace]);
}

void MementoesMenu::PersonChosenCallback(int iPlace)
{
	// Set before the tab is filled, because MakeFilteredTile reads it.
	m_aFiltered = MementoesOf(m_aOwners[iPlace]);
	m_Browser->AddAssetsByPage(int(m_aFiltered.size()), Bind(this, &MementoesMenu::MakeFilteredTile),
							   ksFilteredTab);
	m_Browser->SetActiveTabByName(ksFilteredTab);
}

void MementoesMenu::MementoChosenCallback(int iIndex)
{
	if (m_MementoDialog) // a second finger was still on another one
		return;
	// The index is bound into the callback, so the exit knows which tiles to refresh.
	auto dialog = New<EditMementoDialog>(m_aMementoes[iIndex],
										 Bind(this, &MementoesMenu::OnEditMementoDialogExit, iIndex));
	m_Browser->getSprite()->setVisible(false);
	addChild(dialog);
	// Only a weak reference: the display list holds the dialog, and this one empties once it is
	// gone.
	m_MementoDialog = dialog.get();
}

void MementoesMenu::OnEditMementoDialogExit(int iIndex)
{
	// Locked, so that the dialog lives through its own dispose.
	if (Ref<EditMementoDialog> dialog = m_MementoDialog.Lock())
		dialog->dispose();
	m_Browser->getSprite()->setVisible(true);
	m_Browser->SetActiveTabPage(0);
	// The keepsake may have a tile on both tabs, on one or on neither, and each one found gets the
	// current text. The cast relies on MakeMementoTile giving this name to a text.
	for (const char* sTab : {ksMementoesTab, ksFilteredTab})
		if (const HudAssetBrowserTile* pTile = m_Browser->FindAssetWithTabNameAndID(sTab, iIndex))
			static_cast<TextObject*>(pTile->GetDisplayObjectByName(ksRewardedFor))
				->SetText(m_aMementoes[iIndex]->rewardedFor);
}
