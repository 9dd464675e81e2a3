/*
 * Lets the player pick people from a paged grid and hands them to whatever the grid was opened
 * for. A setup method fills a list and a Purpose, and Offer builds the frame from both. Ticks are
 * kept in m_aCandidates by index, while m_aFound maps the visible cells to those indices, so a
 * search changes what is shown but not who is chosen. DONE closes the grid and calls the purpose's
 * onChosen.
 */
#include "screens/menu/social/FriendsGridMenu.h"

#include "engine/sprite/RoundedBox.h"
#include "engine/sprite/SSSprite.h"
#include "game/play/InPlay.h"
#include "online/analytics/AnalyticsManager.h"
#include "online/facebookUtil/FacebookAPI.h"
#include "online/facebookUtil/FacebookAppRequests.h"
#include "online/facebookUtil/FacebookFriends.h"
#include "online/facebookUtil/FacebookRequestHistory.h"
#include "online/server/ConnectionManager.h"
#include "online/server/ServerManager.h"
#include "platform/base/Clock.h"
#include "platform/base/Members.h"
#include "platform/text/Capitals.h"
#include "screens/dialogs/DialogBase.h"
#include "screens/ghost/Ghost.h"
#include "screens/menu/kit/MenuGrid.h"
#include "screens/menu/kit/NameField.h"
#include "screens/menu/social/AddFriendsMenu.h"
#include "screens/menu/social/MessageMenu.h"
#include "screens/menu/social/SocialPicture.h"

namespace {
using GridPeople = std::vector<FacebookFriendList::Row>;
// Twelve people to a page.
constexpr MenuGridLayout kFriendCells{.iColumns = 3, .iRows = 4, .fTileWidth = 214, .fTileHeight = 81};

// A neighbour is found by user id, which also gives the gender for the picture. Others are looked
// up by their Facebook id with the gender unknown.
std::string GridPortrait(const FacebookFriendList::Row& who)
{
	for (const Value& neighbour : ListOf(FacebookFriends::Instance()->GetNeighbourData()))
		if (TextOf(neighbour, "UserID") == who.sUserID)
			return FacebookFriends::GetProfilePicture(who.sUserID, IntOf(neighbour, "gender"));
	return FacebookFriends::GetProfilePicture(who.sFacebookID, FacebookFriends::kiGenderUnknown);
}

void InviteChosen(const GridPeople& aPeople)
{
	// The first 50 in list order are invited; of 70 chosen, the last 20 are left out of both the
	// invitation and the log.
	constexpr size_t kiMostAtOnce = 50;
	std::vector<std::string> aIDs;
	std::string sLog;
	for (size_t i = 0; i < std::min(aPeople.size(), kiMostAtOnce); ++i) {
		aIDs.push_back(aPeople[i].sFacebookID);
		sLog += aIDs.back() + ",";
	}
	FacebookAPI::Instance()->InviteFriends(aIDs);
	ServerManager::Instance()->AddGSLog("analytics_friend_request", sLog);
	AnalyticsManager::Instance()->TrackSocial("Invite Friends to Play");
}

// Reads the first person without a check, relying on AcceptCallback, which never calls with an
// empty list.
void WriteToChosen(const GridPeople& aPeople)
{
	if (auto* pMenu = RunMenu<MessageMenu>())
		pMenu->SetupUser(aPeople[0].sUserID, aPeople[0].sFullName);
}

// Notifications are queued one by one and sent together after the loop, and the history is
// likewise saved once. The log joins ids and item: users 12 and 15 asked for item 4 give
// "12,15,:4".
void AskChosenForItem(const GridPeople& aPeople, int iItem)
{
	FacebookAppRequests* pInbox = FacebookAppRequests::Instance();
	FacebookRequestHistory* pHistory = FacebookRequestHistory::Instance();
	const double fNow = Clock::Now();
	std::string sLog;
	for (const FacebookFriendList::Row& person : aPeople) {
		sLog += person.sUserID + ",";
		pHistory->AddRequest(person.sUserID, FacebookUserRequests::kiItemRequest, fNow, true);
		pInbox->AddNotification(FacebookAppRequests::kiNotificationItemRequest, person.sUserID, iItem);
	}
	pInbox->SendNotificationList();
	pHistory->Save();
	AnalyticsManager::Instance()->TrackSocial("Social Quest Request");
	ServerManager::Instance()->AddGSLog("analytics_quest_item_request", sLog + ":" + std::to_string(iItem));
}

void SendCraftedGift(const std::string& sUserID, int iGiftID)
{
	FacebookAppRequests* pInbox = FacebookAppRequests::Instance();
	pInbox->AddNotification(FacebookAppRequests::kiNotificationCraftGift, sUserID, iGiftID);
	pInbox->SendNotificationList();
	ServerManager::Instance()->AddGSLog("analytics_gift_item", sUserID);
}

// All three ways are offered: whoever has no neighbours may well have no friends here either.
void AddNeighboursCallback(int iAnswer)
{
	Ghost::Instance()->Dismiss();
	if (iAnswer == Ghost::kiArg_Yes)
		RunMenu<AddFriendsMenu>();
}
} // namespace

// The connection is tested before the neighbours. beforeAsking runs only on the way to the ghost's
// question, not when the grid opens or the connection is missing.
FriendsGridMenu* FriendsGridMenu::OpenForNeighbours(const Action& beforeAsking)
{
	if (!ConnectionManager::Instance()->Connected()) {
		Ghost::Instance()->ShowText(
			"Cannot perform this action until you regain a connection to the game server");
		return nullptr;
	}
	if (FacebookFriends::Instance()->neighbourCount() > 0)
		return RunMenu<FriendsGridMenu>();
	if (beforeAsking)
		beforeAsking();
	Ghost::Instance()->ShowQuestion(
		"Oh dear, it looks like you have no neighbours at the moment!\nWould you like to add some now?",
		AddNeighboursCallback);
	return nullptr;
}

// ---- What it is opened for

void FriendsGridMenu::SetupForAddNeighbour()
{
	FacebookFriendList list;
	list.PopulateFromFacebookFriends(FacebookUserRequests::kiFriendRequest, {.bPlaying = true});
	// Filtering only marks rows; Offer is what leaves the marked ones out.
	list.Filter(FacebookFriendList::FILTER_TYPE_NO_NEIGHBOURS);
	Offer(list, {.sTitle = "INVITE FRIENDS",
				 .bSeveral = true,
				 .sIfNobody = "Sorry, you have no friends available to add as neighbours.",
				 .onChosen = InviteChosen});
}

void FriendsGridMenu::SetupForMessage()
{
	OfferNeighbours(FacebookUserRequests::kiMessage,
					{.sTitle = "CHOOSE A PERSON", .onChosen = WriteToChosen});
}

void FriendsGridMenu::SetItemRequestMode(const std::string& sName, int iItem)
{
	OfferNeighbours(FacebookUserRequests::kiItemRequest,
					{.sTitle = "ASK FOR " + ToUpperCase(sName),
					 .bSeveral = true,
					 .sIfNobody = "You have asked all your neighbours. Give them until tomorrow!",
					 .onChosen = [iItem](const People& aPeople) { AskChosenForItem(aPeople, iItem); }});
}

void FriendsGridMenu::SetupForItemGift(const std::string& sTitle, int iGiftID,
									   std::function<void(bool)> onSent)
{
	// Captures copies, since the choice is made long after this method has returned. If the player
	// chooses nobody, onSent is not called at all.
	auto send = [iGiftID, onSent](const People& aPeople) {
		SendCraftedGift(aPeople[0].sUserID, iGiftID);
		onSent(true);
	};
	OfferNeighbours(FacebookUserRequests::kiItemGift, {.sTitle = sTitle, .onChosen = send});
}

void FriendsGridMenu::OfferNeighbours(int iRequestKind, Purpose purpose)
{
	FacebookFriendList list;
	list.PopulateFromNeighbours(iRequestKind);
	Offer(list, std::move(purpose));
}

// ---- The grid

void FriendsGridMenu::Offer(const FacebookFriendList& list, Purpose purpose)
{
	// Everything from an earlier purpose is dropped first. A null m_pSearch also keeps Update from
	// searching before there is a grid.
	m_Purpose = std::move(purpose);
	m_aCandidates.clear();
	m_aFound.clear();
	m_bAllChosen = false;
	m_pSearch = nullptr;
	m_pAll = m_pNone = nullptr;
	for (const FacebookFriendList::Row& row : list.GetRows())
		if (!row.bFilteredOut)
			m_aCandidates.push_back({row});

	AddFrame({.sTitle = m_Purpose.sTitle, .fWidth = 742, .fHeight = 537});
	// The height of DONE is kept so that the All and NONE buttons line up with it.
	const double fButtonsY = AddButtons({{"DONE", Bind(this, &FriendsGridMenu::AcceptCallback)}})[0]->y();
	// With nobody to offer there is just the text and DONE; m_pSearch stays null, so Update does
	// nothing.
	if (m_aCandidates.empty())
		return void(AddText(m_Purpose.sIfNobody, 28, {90, 220, 562, 120}));
	m_pGrid = Put(New<MenuGrid>(kFriendCells, 0, Bind(this, &FriendsGridMenu::MakeCell)), 42, 62);
	m_pSearch = Put(New<NameField>("", NameFieldOptions{.fWidth = 150, .fHeight = 34, .sHint = "Search..."}),
					550, 484);
	if (m_Purpose.bSeveral) {
		const Action swap = Bind(this, &FriendsGridMenu::AllOrNoneTouched);
		// Both buttons sit in the same place with the same action, and one of them is visible at a
		// time.
		m_pAll = AddButton({"All", swap, UITextButton::kiButtonColourBlue}, 42, fButtonsY);
		m_pNone = AddButton({"NONE", swap, UITextButton::kiButtonColourYellow}, 42, fButtonsY);
		m_pNone->setVisible(false);
	}
	// The grid was made with no cells; an empty search lets all candidates through and shows the
	// first page.
	Search("");
}

void FriendsGridMenu::Update(double)
{
	if (!m_pSearch)
		return;
	// The hint must not count as typed text, or the grid would look for names beginning with
	// "Search...".
	const std::string sTyped = m_pSearch->ShowsHint() ? "" : m_pSearch->GetText();
	if (sTyped != m_sSearch)
		Search(sTyped);
}

void FriendsGridMenu::Search(const std::string& sBeginning)
{
	m_sSearch = sBeginning;
	m_aFound.clear();
	// Matches the beginning of the full name, whatever the case: "an" finds "Anna Bell" but not
	// "Joanna" or "Bell Anna". An empty beginning matches everybody.
	for (int i = 0; i < std::ssize(m_aCandidates); ++i)
		if (ToUpperCase(m_aCandidates[i].who.sFullName).starts_with(ToUpperCase(sBeginning)))
			m_aFound.push_back(i);
	// Cleared before the grid is refilled, because MakeCell enters the new ticks; clearing later
	// would lose them.
	m_Ticks.clear();
	m_pGrid->SetCount(int(m_aFound.size()));
	m_pGrid->ShowPage(0);
}

Ref<Sprite> FriendsGridMenu::MakeCell(int iCell)
{
	const int iCandidate = m_aFound[iCell];
	const Candidate& candidate = m_aCandidates[iCandidate];
	Ref<Sprite> cell = New<Sprite>(), tick = New<SSSprite>("hud", "TICK");
	cell->addChild(New<RoundedBox>(kFriendCells.fTileWidth, kFriendCells.fTileHeight, 14, 0xFFFFFF, 3,
								   TextLook::kuiFrameLine));
	cell->addChild(New<SocialPicture>("hud", GridPortrait(candidate.who), 56))->setPosition(10, 14);
	cell->addChild(DialogBase::CreateCardText(candidate.who.sFullName, 22, {72, 22, 106, 52}, "left", 10));
	tick->setScale(0.8);
	cell->addChild(tick)->setPosition(kFriendCells.fTileWidth - tick->width() - 4, 40);
	tick->setVisible(candidate.bSelected);
	m_Ticks[iCandidate] = tick.get();
	// Bound to the candidate and not the cell, whose number means somebody else after another
	// search.
	cell->AddTouchEvent({}, Bind(this, &FriendsGridMenu::CellTouched, iCandidate));
	return cell;
}

// ---- Choosing

void FriendsGridMenu::CellTouched(int iCandidate)
{
	// When one person is wanted, all ticks are cleared before the flip, so the one touched always
	// ends up chosen. Touching the same person again clears and sets the tick, and cannot undo the
	// choice.
	if (!m_Purpose.bSeveral)
		for (Candidate& candidate : m_aCandidates)
			candidate.bSelected = false;
	m_aCandidates[iCandidate].bSelected = !m_aCandidates[iCandidate].bSelected;
	ShowTicks();
}

// Also those whom the search hides.
void FriendsGridMenu::AllOrNoneTouched()
{
	// The flag follows this button, not the single ticks: with three people ticked by hand, the
	// first press still chooses all.
	m_bAllChosen = !m_bAllChosen;
	for (Candidate& candidate : m_aCandidates)
		candidate.bSelected = m_bAllChosen;
	m_pAll->setVisible(!m_bAllChosen);
	m_pNone->setVisible(m_bAllChosen);
	ShowTicks();
}

void FriendsGridMenu::ShowTicks()
{
	// The map may still hold cells that are gone; their weak pointers are null and are skipped. A
	// cell made later reads bSelected itself.
	for (const auto& [iCandidate, pTick] : m_Ticks)
		if (pTick)
			pTick->setVisible(m_aCandidates[iCandidate].bSelected);
}

void FriendsGridMenu::AcceptCallback()
{
	People aChosen;
	for (const Candidate& candidate : m_aCandidates)
		if (candidate.bSelected)
			aChosen.push_back(candidate.who);
	// People and purpose are both taken out before Close, so the callback needs nothing from the
	// grid and may open another menu.
	const Purpose purpose = std::exchange(m_Purpose, {});
	Close();
	if (!aChosen.empty())
		purpose.onChosen(aChosen);
}
