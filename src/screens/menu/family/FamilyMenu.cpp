#include "screens/menu/family/FamilyMenu.h"

#include "game/QMR.h"
#include "game/play/GameMain.h"
#include "screens/menu/family/HudAssetBrowserTileCharacter.h"
#include "screens/shop/browser/HudAssetBrowser.h"
#include "world/family/FamilyManager.h"

FamilyMenu::FamilyMenu() : BaseMenu(ksName) {}
FamilyMenu::~FamilyMenu() = default;

void FamilyMenu::Create()
{
	AddBlackBackground();
	m_pBrowser = New<HudAssetBrowser>(BrowserOptions{.sTitle = "Family",
													 .fContentHeight = 389,
													 .onClose = Bind(this, &FamilyMenu::Close),
													 .aTabNames = {"People"},
													 .aTabIcons = {"iconFamily"}});
	m_pBrowser->AddAssetsByPage(FamilyManager::Instance()->GetTotalNumPeople(),
								Bind(this, &FamilyMenu::MakeTile));
	m_pBrowser->SetCloseButtonEnabled(!std::exchange(m_bExitButtonDisabled, false));
	const Vec2F vSize = m_pBrowser->GetSize();
	m_pBrowser->SetPosition(Vec2F(std::round((QMR::kiScreenWidth - vSize.x) / 2),
								  std::round((QMR::kiScreenHeight - vSize.y) / 2)));
	addChild(m_pBrowser->getSprite());
}

Ref<HudAssetBrowserTile> FamilyMenu::MakeTile(int iIndex)
{
	Person* pPerson = FamilyManager::Instance()->GetAllPeople()[iIndex];
	auto tile = New<HudAssetBrowserTileCharacter>(
		iIndex, pPerson, Bind(GameMain::Instance(), &GameFamilyActions::FamilyMemberMenuCallbackPerson));
	tile->Load();
	if (pPerson->GetIsHouseOwner() && std::exchange(m_bHomeOwnerButtonDisabled, false))
		tile->SetEnabled(false);
	return tile;
}

void FamilyMenu::DisableExitButton(bool bDisable)
{
	m_bExitButtonDisabled = bDisable;
	if (m_pBrowser)
		m_pBrowser->SetCloseButtonEnabled(!bDisable);
}

void FamilyMenu::DisableAllTiles()
{
	if (m_pBrowser)
		for (HudAssetBrowserTile* pTile : m_pBrowser->GetAssets())
			pTile->SetEnabled(false);
}

void FamilyMenu::Destroy()
{
	if (Ref<HudAssetBrowser> browser = std::exchange(m_pBrowser, nullptr))
		browser->Destroy();
	BaseMenu::Destroy();
}
