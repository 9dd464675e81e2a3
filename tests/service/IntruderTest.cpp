/*
 * Checks that a signed-in stranger who knows a player's public ids can neither read nor change
 * what is hers. SetUp builds Anna's house, neighbour and letter by sending ordinary events, and
 * Hers() takes a snapshot of what she can see. The first test then sends each event of the
 * service's own list twice for each of her ids and compares a fresh snapshot with the first one.
 * EveryAttribute gives one set of attributes wide enough for the whole list, so that an event
 * isn't turned away merely for a missing member. The second test does the same for gifts offered
 * under her id.
 */
#include "service/events/Events.h"
#include "tests/service/Client.h"

using testing::HasSubstr;
using testing::Not;

namespace {
// Everything that any event asks for, with this id wherever somebody can be named. Records and letters have
// the number 1, as the victim's do.
Value EveryAttribute(const std::string& sID)
{
	Value record = {{"type", 5}, {"logName", "x"}, {"CurrentLevel", 99}};
	for (const char* sName : {"UserID", "UserID1", "UserID2", "to_UserID", "from_UserID", "GiftUserID",
							  "FacebookID", "DeviceUDID", "facebook_id"})
		record[sName] = sID;
	for (const char* sName : {"PersonID",		"RoomID",	 "RelationshipID",	 "FurnitureID",
							  "PlotIndex",		"pet_index", "ItemIndex",		 "OwnerID",
							  "QuestID",		"QuestPage", "TaskID",			 "id",
							  "request_type",	"amount",	 "unique_id",		 "GiftID",
							  "NotificationID", "messageId", "num_interactions", "interaction_time"})
		record[sName] = 1;
	// Key members come from the service's own list, so an event added there needs no edit here.
	// Null entries are skipped, and a member set above keeps its value.
	for (const service::Event& event : service::AllEvents())
		for (const char* sMember : event.m_Kind.m_aKey)
			if (sMember && !record.contains(sMember))
				record[sMember] = 1;
	const Value list = Value::array({record});

	Value attributes = {{"accessToken", "a guess"},
						{"challengeShortCode", "friendRequest"},
						{"CC_HouseName", "ROSE COTTAGE"},
						{"CC_PersonRecords", {1}},
						{"usersToChallenge", {sID}}};
	const auto all = [&](const Value& value, std::initializer_list<const char*> aNames) {
		for (const char* sName : aNames)
			attributes[sName] = value;
	};
	all(sID, {"run", "deviceId", "CC_DeviceUDID", "CC_MobileID", "CC_FacebookID", "CC_NeighbourID",
			  "friendId", "CC_SID", "offerCode", "downloadCode", "CC_description", "logName", "description"});
	all(1, {"CC_FurnitureID", "CC_MementoID", "friendRequestId", "messageId", "Score", "CC_jewel_delta",
			"CC_GiftID", "homeIndex"});
	all(record, {"Params", "scriptData", "CC_params", "params", "CC_PlayerRecord", "CC_PersonRecord",
				 "CC_RoomRecord", "CC_RelationShipRecord", "CC_Record", "CC_NeighbourRecord",
				 "CC_InteractionRecord", "CC_GiftRecord"});
	all(list, {"CC_NewRelationShipRecords", "CC_ListOfRooms", "CC_FurnitureRecords", "CC_ListOfPets",
			   "CC_ListOfAchievements", "CC_ListOfItems", "CC_ListOfNeighbours", "CC_ListOfNotifications",
			   "CC_NotificationID", "messageList", "CC_ListOfRequests"});
	attributes["CC_SaveObj"] = {{"PlayerStats", record}, {"Rooms", list}, {"ResetBanks", true}};
	attributes["saveData"] = {{"data", list}};
	// Fills the lists of record-keeping events that the groups above don't name.
	for (const service::Event& event : service::AllEvents())
		if (event.m_pAnswer == service::KeepRecords && !attributes.contains(event.m_sRecords))
			attributes[event.m_sRecords] = list;
	return attributes;
}

// Anna has a house, a neighbour and a letter from him. Somebody else knows all the ids that can be known.
class Intruder : public testing::Test
{
protected:
	static constexpr const char *ksSocial = "100200", *ksPrivate = "for her eyes only";

	void SetUp() override
	{
		m_Anna.Ask("authenticateDevice", {{"deviceId", m_Anna.m_sDevice}});
		// LoginFacebookV2 is refused on a connection that hasn't connected the social account, so
		// this comes before SignAnnaIn.
		m_Anna.Ask("connectSocialNetwork",
				   {{"accessToken", "hers"}, {"scriptData", {{"FacebookID", ksSocial}}}});
		SignAnnaIn();
		m_Anna.Do("sendDeviceDetails", {{"CC_params", {{"DeviceUDID", m_Anna.m_sDevice}}}});
		// The marker stands wherever an id could, so a reply that shows one of these records to
		// somebody else gives itself away.
		Value own = EveryAttribute(ksPrivate);
		// Differs from the 99 that the stranger will send, so an overwritten record would show.
		own["CC_PlayerRecord"]["CurrentLevel"] = 3;
		for (const char* sEvent : {"CC_CPD", "CC_AP", "CC_AFL", "CC_Pet_U", "CC_MM_U", "CC_UJ", "CC_UFR",
								   "saveGameData_inventory", "setUniqueHouseName"})
			m_Anna.Do(sEvent, own);

		m_Ben.SignIn();
		m_Ben.Do("createChallenge", EveryAttribute(m_Anna.m_sUser));
		// Letters reach neighbours only, so the invitation is accepted before Ben writes.
		m_Anna.Do("acceptFriendRequest", {{"friendRequestId", 1}, {"messageId", 0}});
		m_Ben.Do("CC_NO_A", EveryAttribute(m_Anna.m_sUser));
	}
	Value SignAnnaIn()
	{
		const Value reply = m_Anna.Ask("LoginFacebookV2", {{"Params", {{"FacebookID", ksSocial}}}});
		m_Anna.Take(reply);
		return reply;
	}
	// All that Anna can see of her own.
	Value Hers()
	{
		Value house = m_Anna.House();
		// Anybody may ask to be her neighbour.
		house["challenges"] = house["challenges"]["messageList"][0];
		// Braces evaluate from left to right: she signs in again last, and the login reply belongs
		// to the snapshot, too.
		return {house, m_Anna.Ask("getNeighbours", Value::object()), SignAnnaIn()};
	}
	std::vector<std::string> PublicIDs()
	{
		return {m_Anna.m_sUser, m_Anna.m_User["sparkPlayerId"], ksSocial};
	}

	TemporaryStore m_Store;
	Street m_Street{m_Store.File()};
	Client m_Anna{m_Street, "DESKTOP_anna"}, m_Ben{m_Street, "DESKTOP_ben"};
};
} // namespace

TEST_F(Intruder, NoEventReadsOrChangesWhatIsAnothers)
{
	const Value before = Hers();
	// Without a letter in the snapshot the comparison would prove nothing about her mail.
	ASSERT_EQ(before[0]["notifications_new"].size(), 1);
	for (const std::string& sID : PublicIDs())
		// His device goes by her id, which gets him past the first checks.
		for (Client thief(m_Street, sID); const service::Event& event : service::AllEvents()) {
			SCOPED_TRACE(std::string(event.m_sName) + " as " + sID);
			// An event of the round before, such as deleteAccount, may have ended his account.
			thief.SignIn();
			Value attributes = EveryAttribute(sID);
			// Thanks for a gift that she never gave.
			thief.Send("ClaimGiftLink", attributes);
			std::string sReplies = thief.Send(event.m_sName, attributes).dump();
			EXPECT_THAT(sReplies, Not(HasSubstr("is missing"))) << "EveryAttribute lacks something";
			// The first attempt only mentions her id among the attributes; the second claims to
			// act as her.
			attributes["CC_UserID"] = sID;
			sReplies += thief.Send(event.m_sName, attributes).dump();

			EXPECT_THAT(sReplies, Not(HasSubstr(ksPrivate)));
			EXPECT_THAT(sReplies, Not(HasSubstr(m_Anna.m_sDevice)));
			ASSERT_EQ(Hers(), before);
		}
}

TEST_F(Intruder, NobodyOffersAGiftInAnothersName)
{
	for (const std::string& sID : PublicIDs()) {
		Client thief(m_Street, sID);
		thief.SignIn();
		// Expires makes this an offer and not a claim.
		const Value gift = {{"CC_GiftRecord", {{"GiftUserID", sID}, {"GiftID", 1}, {"Expires", 0}}}};
		EXPECT_THAT(thief.Refused("ClaimGiftLink", gift), HasSubstr("somebody else")) << sID;
		// Anna may send the very same record, so it was the sender that was refused.
		m_Anna.Do("ClaimGiftLink", gift);
	}
}
