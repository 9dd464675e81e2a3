/*
 * Lists the household on tabs of tiles and sends each tap to a profile, a room, a new relation or
 * whoever opened the menu as a picker. Create moves the restrictions from m_Next into a fresh
 * m_Opening, sorts people and pets into lists of ids, and builds the browser from them. Tiles are
 * made on demand and take their look from m_Opening, so a change of state goes there first and is
 * then shown by ShowTileStates. Destroy empties m_Opening again.
 */
#include "screens/menu/family/FamilyMenu.h"

#include "data/config/DebugSettings.h"
#include "game/QMR.h"
#include "game/play/GameMain.h"
#include "game/play/InPlay.h"
#include "goals/quest/QuestManager.h"
#include "platform/motion/Timer.h"
#include "screens/ghost/Ghost.h"
#include "screens/menu/family/HudAssetBrowserTileAddFriend.h"
#include "screens/menu/family/HudAssetBrowserTileCharacter.h"
#include "screens/menu/family/HudAssetBrowserTilePet.h"
#include "screens/shop/browser/HudAssetBrowser.h"
#include "world/family/FamilyManager.h"
#include "world/house/House.h"
#include "world/house/special/indoors/FriendsRoom.h"
#include "world/pets/Pet.h"
#include "world/pets/PetManager.h"

static constexpr const char *ksPeopleTab = "People", *ksPetsTab = "Pets", *ksFriendsTab = "Friends";

static const std::vector<Ref<Pet>>& HouseholdPets() { return HousePets().GetAllPets(); }
static bool HasBuiltRoom(const Person& person) { return person.GetRoom() && person.GetRoom()->IsBuilt(); }

FamilyMenu::FamilyMenu() : BaseMenu(ksName) {}
FamilyMenu::~FamilyMenu() = default;

void FamilyMenu::Create()
{
	// Taking m_Next and leaving it empty makes a restriction last for one opening. The rest of
	// m_Opening starts from its defaults, so the lists below are filled from nothing.
	m_Opening = {.restrictions = std::exchange(m_Next, {})};
	AddBlackBackground();
	ListHousehold();
	AddBrowser();
	FillTab();
	if (DebugSettings::TEST_LOOP_AVATAR_MENU)
		Timer::After(0.01, Bind(GameMain::Instance(), &GameFamilyActions::FamilyMemberMenuCallbackPerson, 0));
}

void FamilyMenu::Exit()
{
	if (!m_Opening.bPhotoMode)
		return Close();
	m_pExitClickCallback(); // the studio keeps the owner and the HUD as it has them
	BaseMenu::Exit();
}

void FamilyMenu::Destroy()
{
	// The member is null before the browser goes, so methods that check it do nothing from here
	// on.
	if (Ref<HudAssetBrowser> browser = std::exchange(m_CharacterBrowser, nullptr))
		browser->Destroy();
	// Drops the selections and the openers' callbacks. m_Next is left alone, so what was set for
	// the following opening survives.
	m_Opening = {};
	BaseMenu::Destroy();
}

// ---- The tabs

void FamilyMenu::ListHousehold()
{
	const bool bGuest = QMR::m_bVisitingMode;
	std::vector<int>&aFamily = m_Opening.aFamily, &aFriends = m_Opening.aFriends;
	for (int i = 0; Person * pPerson : FamilyManager::Instance()->GetAllPeople()) {
		// Everybody is added, even a friend who gets no tile, so that an id remains an index into
		// this list. With a friend, a son and the owner in that order, aFamily becomes 2, 1 and
		// aFriends 0.
		m_Opening.aEverybody.push_back(pPerson);
		if (!pPerson->GetIsFriend())
			aFamily.insert(pPerson->GetIsHouseOwner() ? aFamily.begin() : aFamily.end(), i);
		else if (!bGuest || HasBuiltRoom(*pPerson))
			aFriends.push_back(i);
		++i;
	}
	// The index counts NPC pets too, though they are not listed, because ids refer to the full
	// list of pets.
	for (int i = 0; i < std::ssize(HouseholdPets()); ++i)
		if (!HouseholdPets()[i]->IsNPC())
			m_Opening.aPets.push_back(i);

	if (m_Opening.restrictions.bNoAdding || bGuest || Quests().isRandomQuestActive())
		return;
	// Put in after the sorting, so that the add tile stands ahead of the owner: 2, 1 becomes -1,
	// 2, 1.
	aFamily.insert(aFamily.begin(), kiAddTile);
	aFriends.insert(aFriends.begin(), kiAddTile);
}

void FamilyMenu::AddBrowser()
{
	BrowserOptions options{.sTitle = "Family Members",
						   .fContentHeight = 389,
						   .onClose = Bind(this, &FamilyMenu::Exit),
						   .onTabSelect = Bind(this, &FamilyMenu::TabSelected)};
	// Names and icons are matched by position, so they are added in pairs.
	auto AddTab = [&](const char* sName, const char* sIcon) {
		options.aTabNames.push_back(sName);
		options.aTabIcons.push_back(sIcon);
	};
	AddTab(ksPeopleTab, "iconFamily");
	if (!HouseholdPets().empty())
		AddTab(ksPetsTab, "iconPets");
	if (TheHouse().GetFriendRoom()->IsBuilt())
		AddTab(ksFriendsTab, "iconFriends");

	m_CharacterBrowser = New<HudAssetBrowser>(options);
	m_CharacterBrowser->SetCloseButtonEnabled(!m_Opening.restrictions.bExitDisabled);
	m_CharacterBrowser->CentreIn(*this);
}

// A tab is filled only when it comes to the front, since portraits are the costly part of this menu.
void FamilyMenu::FillTab()
{
	const std::string& sTab = m_CharacterBrowser->GetContentView()->GetActiveTab()->name;
	if (!m_CharacterBrowser->GetAssets(sTab).empty())
		return;
	auto Fill = [&](const std::vector<int>& aIDs, auto pMakeTile) {
		// The browser gets a count and a maker, and asks for tiles by place on the tab. The makers
		// turn a place into an id: with -1, 2, 1 on the people tab, place 1 is person 2.
		m_CharacterBrowser->AddAssetsByPage(int(aIDs.size()), Bind(this, pMakeTile), sTab);
	};
	if (sTab == ksPeopleTab)
		Fill(m_Opening.aFamily, &FamilyMenu::MakeFamilyTile);
	else if (sTab == ksFriendsTab)
		Fill(m_Opening.aFriends, &FamilyMenu::MakeFriendTile);
	else
		Fill(m_Opening.aPets, &FamilyMenu::MakePetTile);
}

void FamilyMenu::TabSelected()
{
	const std::string& sTab = m_CharacterBrowser->GetContentView()->GetActiveTab()->name;
	m_CharacterBrowser->SetTitleText(sTab == ksPeopleTab ? "Family Members" : sTab);
	FillTab();
}

void FamilyMenu::ShowOnlyTab(const std::string& sTab)
{
	if (!m_CharacterBrowser)
		return;
	m_CharacterBrowser->SetActiveTabByName(sTab);
	FillTab();
	// sTab is a std::string, so this compares the text and not the pointers.
	for (const char* sOther : {ksPeopleTab, ksPetsTab, ksFriendsTab})
		m_CharacterBrowser->SetTabEnabled(sOther, sOther == sTab);
	// The pets and friends tabs are added only under conditions, so the one asked for may not
	// exist; paging is then switched off.
	m_CharacterBrowser->SetPagingEnabled(m_CharacterBrowser->GetTab(sTab) != nullptr);
	m_CharacterBrowser->SetTitleText(sTab);
}

void FamilyMenu::SetPetMenuOnly() { ShowOnlyTab(ksPetsTab); }

void FamilyMenu::SetFriendMenuOnly()
{
	// Makes PersonTapped lead to a friend's built room instead of the profile.
	m_Opening.bFriendsMenu = true;
	ShowOnlyTab(ksFriendsTab);
}

void FamilyMenu::DisableExitButton(bool bDisable)
{
	m_Next.bExitDisabled = bDisable;
	if (m_CharacterBrowser)
		m_CharacterBrowser->SetCloseButtonEnabled(!bDisable);
}

void FamilyMenu::RemovePerson(const Person* pPerson)
{
	// The add tile is tested first, because PersonAt uses at(), which throws for -1. Only the id
	// leaves the lists: aEverybody keeps its length, so the ids of the others still fit.
	for (std::vector<int>* pIDs : {&m_Opening.aFamily, &m_Opening.aFriends})
		std::erase_if(*pIDs, [&](int iID) { return iID != kiAddTile && PersonAt(iID) == pPerson; });
	Refill();
}

void FamilyMenu::RemovePet(const Pet* pPet)
{
	std::erase_if(m_Opening.aPets, [&](int iID) {
		// The list of pets is read live and may already be shorter. An id past its end is dropped,
		// and testing that first keeps the index in range: with two pets left, id 2 goes.
		return iID >= std::ssize(HouseholdPets()) || HouseholdPets()[iID] == pPet;
	});
	Refill();
}

void FamilyMenu::Refill()
{
	if (!m_CharacterBrowser)
		return;
	// Empties all tabs but refills just the one in front; the others are filled when they are next
	// selected.
	m_CharacterBrowser->RemoveAllTabAssets();
	FillTab();
}

// ---- The tiles

Person* FamilyMenu::PersonAt(int iID) const { return m_Opening.aEverybody.at(iID); }

Ref<HudAssetBrowserTile> FamilyMenu::MakeFamilyTile(int iPlace)
{
	if (m_Opening.aFamily[iPlace] != kiAddTile)
		return MakePersonTile(m_Opening.aFamily[iPlace]);
	auto tile =
		New<HudAssetBrowserTileAddFriend>(kiAddTile, Bind(this, &FamilyMenu::AddFamily), "ADD FAMILY");
	// A new tile starts with its caption, so one made while relatives are being added has to be
	// turned to the prompt.
	if (m_Opening.bAddRelativeMode)
		tile->SetAddRelativeText();
	return tile;
}

Ref<HudAssetBrowserTile> FamilyMenu::MakeFriendTile(int iPlace)
{
	if (m_Opening.aFriends[iPlace] != kiAddTile)
		return MakePersonTile(m_Opening.aFriends[iPlace]);
	return New<HudAssetBrowserTileAddFriend>(kiAddTile, Bind(this, &FamilyMenu::AddFriend), "ADD FRIEND");
}

Ref<HudAssetBrowserTile> FamilyMenu::MakePersonTile(int iID)
{
	auto tile = New<HudAssetBrowserTileCharacter>(iID, PersonAt(iID), Bind(this, &FamilyMenu::PersonTapped));
	tile->Load();
	// The tile may replace one that was selected or disabled before its page went out of view.
	ShowPersonState(*tile);
	return tile;
}

Ref<HudAssetBrowserTile> FamilyMenu::MakePetTile(int iPlace)
{
	const int iID = m_Opening.aPets[iPlace];
	auto tile =
		New<HudAssetBrowserTilePet>(iID, *HouseholdPets().at(iID), Bind(this, &FamilyMenu::PetTapped));
	ShowSelected(*tile, m_Opening.aSelectedPets);
	return tile;
}

void FamilyMenu::ShowTileStates()
{
	if (!m_CharacterBrowser)
		return;
	for (const char* sTab : {ksPeopleTab, ksFriendsTab})
		for (HudAssetBrowserTile* pTile : m_CharacterBrowser->GetAssets(sTab))
			if (pTile->id != kiAddTile)
				ShowPersonState(*pTile);
	for (HudAssetBrowserTile* pTile : m_CharacterBrowser->GetAssets(ksPetsTab))
		ShowSelected(*pTile, m_Opening.aSelectedPets);
}

void FamilyMenu::ShowPersonState(HudAssetBrowserTile& tile) const
{
	ShowSelected(tile, m_Opening.aSelectedPeople);
	const Person* pPerson = PersonAt(tile.id);
	// This only ever disables. A person who no longer exists counts as disabled too, which is why
	// the null test comes before the use of pPerson.
	if (!pPerson || m_Opening.bPeopleDisabled ||
		(m_Opening.restrictions.bHomeOwnerDisabled && pPerson->GetIsHouseOwner()))
		tile.SetEnabled(false);
}

void FamilyMenu::ShowSelected(HudAssetBrowserTile& tile, const std::set<int>& aSelected) const
{
	// The tile offers a toggle, so it is compared with the set first. Showing the same state twice
	// therefore changes nothing.
	if (m_Opening.bPhotoMode && tile.IsSelected() != aSelected.contains(tile.id))
		tile.ToggleSelected();
}

void FamilyMenu::DisableAllTiles()
{
	m_Opening.bPeopleDisabled = true;
	ShowTileStates();
}

// ---- Taps

void FamilyMenu::AddFamily()
{
	// The flag and the tile both flip, and the tile does not know which way, so they have to
	// change together.
	m_Opening.bAddRelativeMode = !m_Opening.bAddRelativeMode;
	HudAssetBrowserTile* pTile = m_CharacterBrowser->FindAssetWithTabNameAndID(ksPeopleTab, kiAddTile);
	// The cast holds because on this tab the id kiAddTile is given only to the tile from
	// MakeFamilyTile.
	static_cast<HudAssetBrowserTileAddFriend*>(pTile)->SetAddRelativeText();
}

void FamilyMenu::AddFriend()
{
	Exit();
	GameMain::Instance()->FamilyMemberMenuCallbackAddFriend();
}

void FamilyMenu::PersonTapped(int iID)
{
	GameMain* pGame = GameMain::Instance();
	const Person* pPerson = PersonAt(iID);
	if (!pPerson)
		return;
	// Works on a copy: the handler may close the menu, and Destroy would then wipe the stored
	// function while it was still running.
	if (auto onChosen = m_Opening.onPerson)
		return onChosen(iID);

	if (m_Opening.bFriendsMenu && HasBuiltRoom(*pPerson)) {
		Exit();
		// This callback and the one for relations count from 1, so id 4 is passed as 5. The
		// profile callback below takes the id as it is.
		pGame->FamilyMemberGoToRoomCallback(iID + 1);
	} else if (m_Opening.bAddRelativeMode && !pPerson->GetIsFriend()) {
		Exit();
		pGame->FamilyMemberAddRelationCallback(iID + 1);
	} else
		pGame->FamilyMemberMenuCallbackPerson(iID);
}

void FamilyMenu::PetTapped(int iID)
{
	// Copied for the same reason as in PersonTapped.
	if (auto onChosen = m_Opening.onPet)
		return onChosen(iID);
	GameMain::Instance()->FamilyMemberMenuCallbackPet(iID);
}

// ---- A group for a photograph

void FamilyMenu::SetPhotoCallMenu(Action onOK)
{
	if (!m_CharacterBrowser)
		return;
	constexpr double kfRoomForOK = 24; // below the dots of the pages
	Sprite* pWindow = m_CharacterBrowser->getSprite();
	pWindow->setY(pWindow->y() - kfRoomForOK);
	const MenuButton ok{UITextButton::kiButtonTypeOK, std::move(onOK), UITextButton::kiButtonColourYellow};
	AddButton(ok, std::round((QMR::kiScreenWidth - ok.fWidth) / 2), QMR::kiScreenHeight - 70);
	m_CharacterBrowser->SetTitleText("Choose group for photo");
	// Has to be set before ShowTileStates, since ShowSelected ignores selections outside photo
	// mode.
	m_Opening.bPhotoMode = true;
	SetFamilyMemberCallback(Bind(this, &FamilyMenu::PickPersonForPhoto));
	// The pointer stays good for as long as the menu lives, because m_Opening is assigned to and
	// not replaced.
	SetPetCallback(Bind(this, &FamilyMenu::PickForPhoto, &m_Opening.aSelectedPets));
	ShowTileStates();
}

void FamilyMenu::PickPersonForPhoto(int iID)
{
	// No null check is needed on this path, as PersonTapped has already turned away a person who
	// is gone.
	if (PersonAt(iID)->GetIsIll())
		return Say("You cannot select a person who is currently ill.");
	PickForPhoto(&m_Opening.aSelectedPeople, iID);
}

void FamilyMenu::PickForPhoto(std::set<int>* pSelected, int iID)
{
	// People and pets share the limit, so five people and three pets fill it. Only adding is
	// refused: a tap on a chosen tile still brings eight down to seven.
	if (!pSelected->contains(iID) && GetNumSelectedMembers() >= kiLargestPhotoGroup)
		return Say("You can only select up to 8 family members for a photograph.");
	Flip(*pSelected, iID);
}

void FamilyMenu::Flip(std::set<int>& aSelected, int iID)
{
	// erase returns 0 if the id was not in the set, and only then is it added.
	if (!aSelected.erase(iID))
		aSelected.insert(iID);
	ShowTileStates();
}

void FamilyMenu::SetFamilyMemberSelected(int iID)
{
	// Keeps ids out of the set that would make PersonAt throw later. The limit and the check for
	// illness apply to taps, not to this call.
	if (iID >= 0 && iID < std::ssize(m_Opening.aEverybody))
		Flip(m_Opening.aSelectedPeople, iID);
}

void FamilyMenu::SetPetSelected(int iID)
{
	// Looks in the listed ids instead of testing a range, so the id of an NPC pet is turned down.
	if (std::ranges::count(m_Opening.aPets, iID))
		Flip(m_Opening.aSelectedPets, iID);
}

std::vector<int> FamilyMenu::GetFamilyMemberSelectedList() const
{
	std::vector<int> aIDs(m_Opening.aSelectedPeople.begin(), m_Opening.aSelectedPeople.end());
	// The set yields ascending ids, and a stable partition keeps that order behind the owner: 1,
	// 3, 5 with owner 3 becomes 3, 1, 5.
	std::ranges::stable_partition(aIDs,
								  [&](int iID) { return PersonAt(iID) && PersonAt(iID)->GetIsHouseOwner(); });
	return aIDs;
}

std::vector<int> FamilyMenu::GetPetsSelectedList() const
{
	return {m_Opening.aSelectedPets.begin(), m_Opening.aSelectedPets.end()};
}

int FamilyMenu::GetNumSelectedMembers() const
{
	return int(m_Opening.aSelectedPeople.size() + m_Opening.aSelectedPets.size());
}
