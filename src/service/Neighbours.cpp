/*
 * Keeps who is neighbour to whom, the invitations that lead there, the help each visitor has left,
 * and the letters that follow. All of this lives in the store's tables, and nothing is remembered
 * here between calls. Invite and Accept meet in MoveIn, which links the two accounts and tells the
 * sender. Notify puts a letter into a player's mailbox, but for a resident it has AnswerAsResident
 * write back at once. Help given to a resident can lead on through SpreadTheWord to another
 * Invite.
 */
#include "service/Neighbours.h"

#include <algorithm>

#include "service/Accounts.h"
#include "service/Fields.h"
#include "service/Mailbox.h"
#include "service/Store.h"

namespace service {
namespace {
constexpr int kiActionsPerVisit = 5;
// Invite both writes this code and has TakeBack search for it, so the two must stay the same.
constexpr const char* ksInvitation = "FriendRequestMessage";

// The kinds of notification that the service itself has a part in.
constexpr int64_t kiHelped = 1, kiItemRequest = 2, kiItemReceived = 3, kiGiftTaken = 5, kiVisited = 6,
				  kiCraftedGift = 7, kiMessage = 12;

// The neighbours who have always lived here are kind people, and answer at once.
constexpr int64_t kiSameFlags = -1, kiComeAndVisit = 8, kiThanksForTheGift = 12;
// Each kind is heard in one row at most, so a letter gets one answer or none. An item request (2)
// with flags 37 comes back as an item received (3) with flags 37, while a crafted gift (7) is
// answered by a message (12) with flags 12. A kind without a row, such as kiGiftTaken, stays
// unanswered.
constexpr struct
{
	int64_t m_iHeard, m_iAnswer, m_iFlags;
} kaResidentsAnswers[] = {
	{kiItemRequest, kiItemReceived, kiSameFlags},
	{kiHelped, kiHelped, 0},
	{kiVisited, kiVisited, 0},
	{kiCraftedGift, kiMessage, kiThanksForTheGift},
	{kiMessage, kiMessage, kiComeAndVisit},
};
} // namespace

bool Neighbours::Are(int64_t iAccount, int64_t iNeighbour)
{
	return m_Store.Number("SELECT count(*) FROM neighbours WHERE account = ? AND neighbour = ?", iAccount,
						  iNeighbour);
}

bool Neighbours::IsResident(int64_t iAccount)
{
	return m_Store.Number("SELECT resident IS NOT NULL FROM accounts WHERE id = ?", iAccount);
}

bool Neighbours::MayVisit(int64_t iVisitor, int64_t iOwner)
{
	return Are(iVisitor, iOwner) || IsResident(iOwner);
}

// A pair is two rows, one for each direction: linking 3 and 8 stores (3, 8) and (8, 3), so Are and
// List need to look at one side only. Linking again changes nothing, and nobody becomes their own
// neighbour here.
void Neighbours::Link(int64_t iAccount, int64_t iNeighbour)
{
	if (iAccount != iNeighbour)
		m_Store.Run("INSERT OR IGNORE INTO neighbours (account, neighbour) VALUES (?1, ?2), (?2, ?1)",
					iAccount, iNeighbour);
}

// Both rows must go together. If one stayed, that player would still list the other and could
// still visit.
void Neighbours::Unlink(int64_t iAccount, int64_t iNeighbour)
{
	m_Store.Run(
		"DELETE FROM neighbours WHERE (account = ?1 AND neighbour = ?2) OR (account = ?2 AND neighbour = ?1)",
		iAccount, iNeighbour);
}

void Neighbours::Welcome(int64_t iAccount)
{
	auto greeters = m_Store.Ask("SELECT id FROM accounts WHERE greets");
	while (greeters.Next())
		Link(iAccount, greeters.Number(0));
}

Value Neighbours::List(int64_t iAccount)
{
	Value list = Value::array();
	auto neighbours = m_Store.Ask("SELECT neighbour FROM neighbours WHERE account = ?", iAccount);
	while (neighbours.Next())
		list.push_back(Describe(iAccount, neighbours.Number(0)));
	return list;
}

// The view depends on who asks only in "interactions", which counts the help that iAccount has
// left in this neighbour's house.
Value Neighbours::Describe(int64_t iAccount, int64_t iNeighbour)
{
	const std::string sSocial = m_Accounts.SocialID(iNeighbour);
	Value homes = Value::array();
	auto owned = m_Store.Ask("SELECT home FROM homes WHERE account = ? ORDER BY home", iNeighbour);
	while (owned.Next())
		homes.push_back({{"index", owned.Number(0)}});
	return {{"UserID", m_Accounts.UserID(iNeighbour)},
			{"FacebookID", sSocial},
			// The local neighbourhood counts the residents among its members.
			{"is_gs_player", sSocial.empty() && !IsResident(iNeighbour)},
			{"name", m_Accounts.Name(iNeighbour)},
			{"gender", Gender(iNeighbour)},
			{"CurrentLevel", Level(iNeighbour)},
			{"interactions", Value::array({Actions(iAccount, iNeighbour)})},
			{"SecondHomes", homes}};
}

// A house may hold several people; the one that was saved first stands for the player.
int64_t Neighbours::Gender(int64_t iAccount)
{
	return m_Store.Number("SELECT json_extract(body, '$.Gender') FROM records "
						  "WHERE account = ? AND kind = 'person' ORDER BY id LIMIT 1",
						  iAccount);
}

int64_t Neighbours::Level(int64_t iAccount)
{
	// The player's record has no key members, so an account has one at most.
	const int64_t iSaved = m_Store.Number(
		"SELECT json_extract(body, '$.CurrentLevel') FROM records WHERE account = ? AND kind = 'player'",
		iAccount);
	// The record holds whatever a client sent; games count the shown level, one higher, in 32 bits.
	return std::clamp<int64_t>(iSaved, 0, INT32_MAX - 1);
}

Value Neighbours::Actions(int64_t iVisitor, int64_t iOwner)
{
	auto visit =
		m_Store.Ask("SELECT actions, time FROM visits WHERE account = ? AND neighbour = ?", iVisitor, iOwner);
	// Without a row the visitor has never used any help here, and gets the full number with time
	// 0.
	const bool bBefore = visit.Next();
	return {{"num_interactions", bBefore ? visit.Number(0) : kiActionsPerVisit},
			{"interaction_time", bBefore ? visit.Number(1) : 0}};
}

// Replaces the row of this visitor and owner. The opposite direction has a row of its own and
// isn't touched.
void Neighbours::SetActions(int64_t iVisitor, int64_t iOwner, int64_t iActions, int64_t iTime)
{
	m_Store.Run("INSERT OR REPLACE INTO visits (account, neighbour, actions, time) VALUES (?, ?, ?, ?)",
				iVisitor, iOwner, iActions, iTime);
}

void Neighbours::Invite(int64_t iSender, int64_t iReceiver)
{
	if (iSender == iReceiver || Are(iSender, iReceiver))
		return;
	// Nobody sits at a resident's door to accept, so the sender moves in without an invitation
	// being stored.
	if (IsResident(iReceiver)) {
		MoveIn(iSender, iReceiver);
		return;
	}
	// Whoever asks again sends the letter again. The first may be lost among others.
	m_Store.Run("INSERT OR REPLACE INTO invitations (sender, receiver) VALUES (?, ?)", iSender, iReceiver);
	// Has to be read before Tell, which inserts a row of its own into the mail.
	const int64_t iInvitation = m_Store.LastId();
	// The earlier letter goes first, so the receiver has one from this sender, and it carries the
	// number that Accept will find.
	m_Mailbox.TakeBack({.m_iTo = iReceiver, .m_iFrom = iSender}, ksInvitation);
	m_Mailbox.Tell({.m_iTo = iReceiver, .m_iFrom = iSender},
				   {{"extCode", ksInvitation},
					{"data",
					 {{"senderId", m_Accounts.PlayerID(iSender)},
					  {"UserID", m_Accounts.UserID(iSender)},
					  {"FacebookID", m_Accounts.SocialID(iSender)},
					  {"gender", Gender(iSender)},
					  {"friendRequestId", std::to_string(iInvitation)},
					  {"message", m_Accounts.Name(iSender) + " wants to be your neighbour!"}}}});
}

int64_t Neighbours::Accept(int64_t iReceiver, int64_t iInvitation)
{
	// The receiver is part of the search, so a player can't accept an invitation that was meant
	// for somebody else.
	const int64_t iSender = m_Store.Number("SELECT sender FROM invitations WHERE id = ? AND receiver = ?",
										   iInvitation, iReceiver);
	if (!iSender)
		return 0;
	// The invitation is removed before the two are linked, so the same number can't be accepted a
	// second time.
	Decline(iReceiver, iInvitation);
	MoveIn(iSender, iReceiver);
	return iSender;
}

// Reached from Invite when the receiver is a resident, and from Accept otherwise. A resident who
// had asked gets no letter, as no game would ever fetch it.
void Neighbours::MoveIn(int64_t iSender, int64_t iReceiver)
{
	Link(iSender, iReceiver);
	if (IsResident(iSender))
		return;
	m_Mailbox.Tell({.m_iTo = iSender, .m_iFrom = iReceiver},
				   {{"extCode", "FriendRequestAcceptedMessage"},
					{"data",
					 {{"message", m_Accounts.Name(iReceiver) + " is now your neighbour!"},
					  {"UserID", m_Accounts.UserID(iReceiver)},
					  {"FacebookID", m_Accounts.SocialID(iReceiver)},
					  {"gender", Gender(iReceiver)}}}});
}

void Neighbours::Decline(int64_t iReceiver, int64_t iInvitation)
{
	m_Store.Run("DELETE FROM invitations WHERE id = ? AND receiver = ?", iInvitation, iReceiver);
}

bool Neighbours::UseUpThanks(int64_t iTaker, const std::string& sGiver)
{
	// "accepted" is 0 when claimed, 1 when accepted, 2 when thanked for.
	return m_Store.Run("UPDATE giftsTaken SET accepted = 2 WHERE sender = ?1 AND account = ?2 AND gift = "
					   "(SELECT gift FROM giftsTaken JOIN gifts USING (sender, gift) "
					   "WHERE sender = ?1 AND account = ?2 AND accepted = 1)",
					   sGiver, iTaker);
}

void Neighbours::Notify(int64_t iSender, const std::string& sReceiver, const Value& notification)
{
	const int64_t iReceiver = m_Accounts.Find(sReceiver);
	const int64_t iType = NumberOf(notification, "type");
	// The order matters: thanks are used up only where the two aren't neighbours, so a neighbour's
	// letter costs no gift.
	if (!iReceiver || !(Are(iSender, iReceiver) || (iType == kiGiftTaken && UseUpThanks(iSender, sReceiver))))
		return;

	// The letter is built anew. Who it is from and under what name comes from the sender's
	// account, not from what the client wrote.
	Value letter = {{"from_UserID", m_Accounts.UserID(iSender)},
					{"type", iType},
					{"flags", NumberOr(notification, "flags", 0)},
					{"name", m_Accounts.Name(iSender)},
					{"is_facebook", NumberOr(notification, "is_facebook", 0)},
					{"gender", NumberOr(notification, "gender", 0)}};
	if (!IsResident(iReceiver))
		m_Mailbox.Notify({.m_iTo = iReceiver, .m_iFrom = iSender}, letter);
	else
		AnswerAsResident(iReceiver, iSender, iType, NumberOr(notification, "flags", 0));
}

void Neighbours::AnswerAsResident(int64_t iResident, int64_t iPlayer, int64_t iType, int64_t iFlags)
{
	for (const auto& answer : kaResidentsAnswers)
		if (answer.m_iHeard == iType)
			m_Mailbox.Notify({.m_iTo = iPlayer, .m_iFrom = iResident},
							 {{"from_UserID", m_Accounts.UserID(iResident)},
							  {"type", answer.m_iAnswer},
							  {"flags", answer.m_iFlags == kiSameFlags ? iFlags : answer.m_iFlags},
							  {"name", m_Accounts.Name(iResident)},
							  {"is_facebook", 0},
							  {"gender", Gender(iResident)}});
	if (iType == kiHelped)
		SpreadTheWord(iPlayer);
}

// Takes the resident of the lowest level who is neither a neighbour yet nor waiting for an answer.
// One who was declined has no invitation any more, and so may ask again after a later good turn.
void Neighbours::SpreadTheWord(int64_t iHelper)
{
	// The greeters were neighbours once: whoever has parted with them is left in peace.
	const int64_t iNext = m_Store.Number(
		"SELECT accounts.id FROM accounts JOIN records ON account = accounts.id AND kind = 'player' "
		"WHERE resident IS NOT NULL AND NOT greets "
		"AND accounts.id NOT IN (SELECT neighbour FROM neighbours WHERE account = ?1) "
		"AND accounts.id NOT IN (SELECT sender FROM invitations WHERE receiver = ?1) "
		"ORDER BY json_extract(body, '$.CurrentLevel')",
		iHelper);
	if (iNext)
		Invite(iNext, iHelper);
}
} // namespace service
