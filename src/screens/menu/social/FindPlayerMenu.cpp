/*
 * Sends a house name to the server and turns the reply into a message or an offer to invite.
 * Search and exit are greyed while a search runs, and come back once the player has dealt with the
 * message or said no. A search ends by its reply, by the request's own ending or by the timer;
 * m_iSearch lets only the first of them count.
 */
#include "screens/menu/social/FindPlayerMenu.h"

#include "game/play/InPlay.h"
#include "online/facebookUtil/FacebookAppRequests.h"
#include "online/facebookUtil/FacebookFriends.h"
#include "online/server/ServerManager.h"
#include "platform/base/Members.h"
#include "platform/text/Capitals.h"
#include "screens/ghost/Ghost.h"
#include "screens/menu/kit/NameField.h"
#include "world/house/House.h"

static constexpr double kfSearchPatience = 15; // seconds

void FindPlayerMenu::Create()
{
	AddFrame({.sTitle = "FIND NEIGHBOURS", .fHeight = 300});
	m_pField = Put(New<NameField>("", NameFieldOptions{.sHint = "Enter House Name"}), 98, 130);
	m_pSearchButton = AddButtons({{"SEARCH", Bind(this, &FindPlayerMenu::SearchTouched)}})[0];
	// Outdates a search left over from an earlier opening, whose reply or timer may still come.
	++m_iSearch;
}

void FindPlayerMenu::Show()
{
	BaseMenu::Show();
	Ghost::Instance()->ShowMessage(Ghost::kiAddHouseNameHelp, {.bRememberNow = true, .bShowOverMenus = true});
}

void FindPlayerMenu::SetWaiting(bool bWaiting)
{
	// This also runs from callbacks, which may come when the menu has closed.
	if (!IsOpen())
		return;
	m_pSearchButton->SetIsGreyed(bWaiting);
	m_pExitButton->SetIsGreyed(bWaiting);
}

void FindPlayerMenu::Conclude(std::string sText)
{
	Say(std::move(sText), Bind(this, &FindPlayerMenu::SetWaiting, false));
}

void FindPlayerMenu::SearchTouched()
{
	SetWaiting(true);
	const std::string sHouseName = ToUpperCase(m_pField->GetText());
	if (sHouseName == TheHouse().houseName())
		return Conclude("You cannot add yourself as a neighbour.");
	// Reply, ending and timer carry the same number. If search 4 is answered after 3 seconds,
	// m_iSearch becomes 5, and the timer arriving at 15 seconds with 4 does nothing.
	const auto onEnded = Bind(this, &FindPlayerMenu::SearchEnded, m_iSearch);
	Timer::After(kfSearchPatience, onEnded);
	ServerManager::Instance()->AddRequest(ServerManager::kiFindPlayer, {Value(sHouseName)}, onEnded,
										  Bind(this, &FindPlayerMenu::findCallback, m_iSearch, sHouseName));
}

void FindPlayerMenu::findCallback(int iSearch, std::string sHouseName, const Value& reply)
{
	if (iSearch != m_iSearch || !IsOpen())
		return;
	++m_iSearch;
	// Two different ids of the reply are used: FacebookID to look among the neighbours,
	// sparkPlayerId to send the invite.
	if (!FlagOf(reply, "UserFound"))
		Conclude("This house name is not recognised. Can you try again?");
	else if (FacebookFriends::Instance()->IsNeighbour(TextOf(reply, "FacebookID")))
		Conclude("This user is already your neighbour");
	else
		Ask("Do you want to send a friend invite to the owner of " + sHouseName + "?",
			Bind(this, &FindPlayerMenu::Invite, TextOf(reply, "sparkPlayerId")),
			Bind(this, &FindPlayerMenu::SetWaiting, false));
}

// A search that is still the current one has had no answer.
void FindPlayerMenu::SearchEnded(int iSearch)
{
	if (iSearch != m_iSearch || !IsOpen())
		return;
	++m_iSearch;
	Conclude("I could not look that house up just now. Can you try again?");
}

void FindPlayerMenu::Invite(std::string sPlayerID)
{
	ServerManager::Instance()->AddRequest(ServerManager::kiAddPlayer, {Value(sPlayerID)});
	ServerManager::Instance()->AddGSLog("analytics_friend_request_housename", sPlayerID);
	FacebookAppRequests::Instance()->Refresh();
	Conclude("Friend request sent.");
}
