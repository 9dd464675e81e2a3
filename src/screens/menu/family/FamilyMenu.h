#pragma once

#include "screens/menu/BaseMenu.h"

#include <set>

class HudAssetBrowser;
class HudAssetBrowserTile;
class Person;
class Pet;

// The household at a glance: family, pets and friends. Its openers also turn it into a picker of a pet, of a
// friend to call on, or of a group for a photograph. An id is a place among all people, or among all pets.
class FamilyMenu : public BaseMenu
{
public:
	static constexpr const char* ksName = "Family Menu";
	static constexpr int kiLargestPhotoGroup = 8;

	FamilyMenu();

	// ---- Before it opens; each holds for one opening

	// This one also acts at once on a menu that is open.
	void DisableExitButton(bool bDisable);
	void DisableHomeOwnerTile() { m_Next.bHomeOwnerDisabled = true; }
	// Leaves out the tiles that add a relative and a friend.
	void SetAddFriendButtonDisabled() { m_Next.bNoAdding = true; }

	// ---- While it is open

	// Shows the friends, and greys the other tabs. A tap on one leads to their room.
	void SetFriendMenuOnly();
	// The same for the pets.
	void SetPetMenuOnly();
	// In place of the profiles.
	void SetPetCallback(std::function<void(int iID)> onChosen) { m_Opening.onPet = std::move(onChosen); }
	void SetFamilyMemberCallback(std::function<void(int iID)> onChosen)
	{
		m_Opening.onPerson = std::move(onChosen);
	}
	// Those of people.
	void DisableAllTiles();
	void RemovePerson(const Person* pPerson);
	void RemovePet(const Pet* pPet);

	// Taps select and deselect from now on. Whoever hears of the OK reads the lists, and then calls Exit.
	void SetPhotoCallMenu(Action onOK);
	// These flip the selection.
	void SetFamilyMemberSelected(int iID);
	void SetPetSelected(int iID);
	// The owner comes first.
	std::vector<int> GetFamilyMemberSelectedList() const;
	std::vector<int> GetPetsSelectedList() const;
	int GetNumSelectedMembers() const;

	void Create() override;
	void Destroy() override;
	// Also while it is not open: the owner may walk again, and the HUD's buttons come back.
	void Exit() override;

protected:
	~FamilyMenu() override;

private:
	static constexpr int kiAddTile = -1;

	struct Restrictions
	{
		bool bExitDisabled = false, bHomeOwnerDisabled = false, bNoAdding = false;
	};

	// Tiles exist only for the page in view, so whatever they show is kept here.
	struct Opening
	{
		Restrictions restrictions = {};
		std::vector<Weak<Person>> aEverybody = {};
		std::vector<int> aFamily = {}, aFriends = {}, aPets = {}; // the ids on each tab
		std::set<int> aSelectedPeople = {}, aSelectedPets = {};
		std::function<void(int)> onPerson = {}, onPet = {};
		bool bAddRelativeMode = false, bFriendsMenu = false, bPhotoMode = false, bPeopleDisabled = false;
	};

	void ListHousehold();
	void AddBrowser();
	void FillTab();
	void Refill();
	void ShowOnlyTab(const std::string& sTab);
	void TabSelected();
	Person* PersonAt(int iID) const;

	Ref<HudAssetBrowserTile> MakeFamilyTile(int iPlace);
	Ref<HudAssetBrowserTile> MakeFriendTile(int iPlace);
	Ref<HudAssetBrowserTile> MakePersonTile(int iID);
	Ref<HudAssetBrowserTile> MakePetTile(int iPlace);
	void ShowTileStates();
	void ShowPersonState(HudAssetBrowserTile& tile) const;
	void ShowSelected(HudAssetBrowserTile& tile, const std::set<int>& aSelected) const;

	void AddFamily();
	void AddFriend();
	void PersonTapped(int iID);
	void PetTapped(int iID);
	void PickPersonForPhoto(int iID);
	void PickForPhoto(std::set<int>* pSelected, int iID);
	void Flip(std::set<int>& aSelected, int iID);

	Restrictions m_Next;
	Opening m_Opening;
	Ref<HudAssetBrowser> m_CharacterBrowser;
};
