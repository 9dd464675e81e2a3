#pragma once

#include "online/facebookUtil/FacebookFriendList.h"
#include "screens/menu/BaseMenu.h"

class MenuGrid;
class NameField;

// The player picks the friends or neighbours to whom something is sent.
class FriendsGridMenu : public BaseMenu
{
public:
	static constexpr const char* ksName = "Friends Grid";
	FriendsGridMenu() : BaseMenu(ksName) {}

	// Opens it for sending something to neighbours. Without a connection the ghost says so instead, and
	// without a neighbour he asks whether the player would like to add some; then none is given.
	static FriendsGridMenu* OpenForNeighbours(const Action& beforeAsking = {});

	void Update(double fSeconds) override;

	// One of these follows the opening.
	void SetupForAddNeighbour();
	void SetupForMessage();
	// To ask for that row of the shared quest items.
	void SetItemRequestMode(const std::string& sName, int iItem);
	// The callback comes only when the gift was sent.
	void SetupForItemGift(const std::string& sTitle, int iGiftID, std::function<void(bool)> onSent);

private:
	using People = std::vector<FacebookFriendList::Row>;
	struct Purpose
	{
		std::string sTitle = {};
		bool bSeveral = false;
		const char* sIfNobody = "";
		std::function<void(const People&)> onChosen = {}; // never with nobody; the grid has closed by then
	};
	struct Candidate
	{
		FacebookFriendList::Row who;
		bool bSelected = false;
	};

	void OfferNeighbours(int iRequestKind, Purpose purpose);
	void Offer(const FacebookFriendList& list, Purpose purpose);
	void Search(const std::string& sBeginning);
	Ref<Sprite> MakeCell(int iCell);
	void CellTouched(int iCandidate);
	void AllOrNoneTouched();
	void ShowTicks();
	void AcceptCallback();

	Purpose m_Purpose;
	std::vector<Candidate> m_aCandidates;
	std::vector<int> m_aFound;			 // the candidates whom the search lets through
	std::map<int, Weak<Sprite>> m_Ticks; // of those on the page
	std::string m_sSearch;
	bool m_bAllChosen = false;
	Weak<MenuGrid> m_pGrid;
	Weak<NameField> m_pSearch;
	Weak<UITextButton> m_pAll, m_pNone;
};
