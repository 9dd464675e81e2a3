/*
 * Shows a browser with a tile for nobody and tiles for the family, and hands the picked index to
 * the opener's callback. Create lists the choices first, because MakeTile finds each tile's person
 * by its place in that list. A remark is kept in the choice as well as put on the tile, so a tile
 * that is made later still gets it.
 */
#include "screens/menu/family/PersonChoiceMenu.h"

#include "screens/menu/family/HudAssetBrowserTileCharacter.h"
#include "screens/shop/browser/HudAssetBrowser.h"
#include "world/family/FamilyManager.h"

static void AddChoiceRemark(HudAssetBrowserTile& tile, const Person* pPerson, const std::string& sText)
{
	// A choice without a person has a plain tile, so the test of pPerson also guards the cast.
	if (pPerson && !sText.empty())
		static_cast<HudAssetBrowserTileCharacter&>(tile).AddRemark(sText);
}

PersonChoiceMenu::PersonChoiceMenu() : BaseMenu(ksName) {}

PersonChoiceMenu::~PersonChoiceMenu() = default;

void PersonChoiceMenu::Create()
{
	AddBlackBackground();
	ListChoices();
	m_CharacterBrowser = New<HudAssetBrowser>(BrowserOptions{.sTitle = m_Opening.sTitle,
															 .fContentHeight = 389,
															 .onClose = Bind(this, &BaseMenu::Close),
															 .aTabNames = {"People"},
															 .aTabIcons = {"iconFamily"}});
	m_CharacterBrowser->AddAssetsByPage(int(m_Opening.aChoices.size()),
										Bind(this, &PersonChoiceMenu::MakeTile));
	m_CharacterBrowser->CentreIn(*this);
}

// Nobody, the owner, and then the relatives.
void PersonChoiceMenu::ListChoices()
{
	std::vector<Choice>& aChoices = m_Opening.aChoices;
	aChoices = {{kiNobody}};
	// The index counts everybody, friends and NPCs too, since the callback reports a place in the
	// whole list. With the owner at 0, a friend at 1 and a relative at 2, the choices carry -1, 0
	// and 2.
	for (int i = 0; Person * pPerson : FamilyManager::Instance()->GetAllPeople()) {
		if (pPerson->GetIsHouseOwner())
			aChoices.insert(aChoices.begin() + 1, {i, pPerson});
		else if (!pPerson->GetIsFriend() && !pPerson->GetIsNPC())
			aChoices.push_back({i, pPerson});
		++i;
	}
}

Ref<HudAssetBrowserTile> PersonChoiceMenu::MakeTile(int iPlace)
{
	const Choice& choice = m_Opening.aChoices[iPlace];
	HudAssetBrowserTile::TapCallback onTap = Bind(this, &PersonChoiceMenu::Chosen);
	if (choice.iIndex == kiNobody) {
		auto tile = New<HudAssetBrowserTile>(130, 180, kiNobody, onTap);
		tile->Init();
		tile->AddText(m_Opening.sEmptyTileText, 28, 5, 70, {.iHeight = 40, .iWidth = 120});
		return tile;
	}
	auto tile = New<HudAssetBrowserTileCharacter>(choice.iIndex, choice.pPerson, onTap,
												  PersonTileOptions{.bShowStats = false});
	tile->Load();
	AddChoiceRemark(*tile, choice.pPerson, choice.sExtraText);
	// The choice holds its person weakly. One who has gone since the list was made gets a tile
	// that can't be picked.
	if (!choice.pPerson || (m_Opening.bHomeOwnerDisabled && choice.pPerson->GetIsHouseOwner()))
		tile->SetEnabled(false);
	return tile;
}

void PersonChoiceMenu::Chosen(int iPerson)
{
	// Calls a copy, so the callback may set another one without destroying the function that is
	// running.
	if (std::function<void(int)> callback = m_pChosenPersonCallback)
		callback(iPerson);
}

void PersonChoiceMenu::SetExtraTextForPerson(const Person* pPerson, const std::string& sText)
{
	// The list is empty before Create and after Destroy, so a call at those times never reaches
	// the browser.
	for (Choice& choice : m_Opening.aChoices)
		if (pPerson && choice.pPerson.get() == pPerson) {
			choice.sExtraText = sText;
			if (HudAssetBrowserTile* pTile = m_CharacterBrowser->FindAssetByID(choice.iIndex))
				AddChoiceRemark(*pTile, pPerson, sText);
		}
}

void PersonChoiceMenu::DisableExitButton()
{
	if (m_CharacterBrowser)
		m_CharacterBrowser->SetCloseButtonEnabled(false);
}

void PersonChoiceMenu::Destroy()
{
	if (Ref<HudAssetBrowser> browser = std::exchange(m_CharacterBrowser, nullptr))
		browser->Destroy();
	m_Opening = {};
	BaseMenu::Destroy();
}
