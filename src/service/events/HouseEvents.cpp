/*
 * Answers the events that load a house and save what belongs to it. The functions take their input
 * from the call's attributes and leave the work to Records and Houses, always for the player who
 * is signed in. KeepRecords, DeleteRecord and SavePart serve many events and learn from the row in
 * m_Event what to read. Those that only store something answer with the empty kNothing.
 */
#include "service/events/Call.h"
#include "service/events/Events.h"

// The house: loading it, and all that the game saves of it.
namespace service {
namespace {
const Value kNothing = Value::object();

Value PutOne(Call& call, const RecordKind& kind, const char* sName)
{
	call.m_Records.Put(call.Player(), kind, ObjectOf(call.m_Attributes, sName));
	return kNothing;
}

Value PutList(Call& call, const RecordKind& kind, const char* sName)
{
	call.m_Records.PutAll(call.Player(), kind, ListOf(call.m_Attributes, sName));
	return kNothing;
}

} // namespace

Value KeepRecords(Call& call)
{
	// The same event may bring one record or a list, and the JSON type of the attribute decides. A
	// missing attribute goes the way of a single record, so ObjectOf settles what happens then.
	const Event& event = call.m_Event;
	const Value* pRecords = Find(call.m_Attributes, event.m_sRecords);
	const bool bList = pRecords && pRecords->is_array();
	return (bList ? PutList : PutOne)(call, event.m_Kind, event.m_sRecords);
}

Value DeleteRecord(Call& call)
{
	call.m_Records.Remove(call.Player(), call.m_Event.m_Kind,
						  IdOf(call.m_Attributes, call.m_Event.m_sRecords));
	return kNothing;
}

Value GetHouse(Call& call)
{
	if (!call.m_Accounts.IsSelf(call.m_Session, TextOf(call.m_Attributes, "CC_FacebookID")))
		throw Refusal("CC_FacebookID", "is somebody else");
	// Prizes and keepsakes come before the document, so that it is built from the house as it
	// stands after both.
	call.m_Telescope.PayPrizes(call.Player(), call.m_iNow);
	call.m_Houses.AddKeepsakes(call.Player(), call.m_Tables.Keepsakes());
	return {{"houseData", call.m_Houses.Document(call.Player())}};
}

Value GetNeighbourHouse(Call& call)
{
	const int64_t iOwner = call.m_Accounts.Find(TextOf(call.m_Attributes, "CC_NeighbourID"));
	// An unknown id gives 0 and is refused in the same words as a stranger's house, so the answer
	// doesn't tell whether the player exists.
	if (!iOwner || !call.m_Neighbours.MayVisit(call.Player(), iOwner))
		throw Refusal("CC_NeighbourID", "is not a neighbour");
	return {{"houseData", call.m_Houses.DocumentForVisitor(call.Player(), iOwner)}};
}

Value CreatePlayer(Call& call)
{
	// A house has one player for ever. A client that asks again, since it never heard the answer, takes
	// nothing away.
	if (call.m_Records.All(call.Player(), kinds::kPlayer).empty())
		PutOne(call, kinds::kPlayer, "CC_PlayerRecord");
	return kNothing;
}

Value SaveGame(Call& call)
{
	const bool bWhole = Find(call.m_Attributes, "CC_SaveObj");
	const Value leftOut = call.m_Houses.Save(
		call.Player(), ObjectOf(call.m_Attributes, bWhole ? "CC_SaveObj" : "saveData"), call.m_iNow);
	// The answer names what was left out only if there is something; otherwise it is empty like
	// that of other saves.
	return leftOut.empty() ? kNothing : Value{{"LeftOut", leftOut}};
}

Value SavePart(Call& call)
{
	// Wraps the list as a whole save with a single member, so that Save handles both: for
	// saveGameData_rooms this is {"Rooms": [...]}.
	const Value save = {{call.m_Event.m_sRecords, ListOf(ObjectOf(call.m_Attributes, "saveData"), "data")}};
	call.m_Houses.Save(call.Player(), save, call.m_iNow);
	return kNothing;
}

Value AddPerson(Call& call)
{
	PutOne(call, kinds::kPerson, "CC_PersonRecord");
	// A person who moves into a room that is saved already comes without one.
	if (Find(call.m_Attributes, "CC_RoomRecord"))
		PutOne(call, kinds::kRoom, "CC_RoomRecord");
	return PutList(call, kinds::kRelationship, "CC_NewRelationShipRecords");
}

Value ImportFamily(Call& call)
{
	PutList(call, kinds::kPerson, "CC_PersonRecords");
	PutList(call, kinds::kRoom, "CC_ListOfRooms");
	return PutList(call, kinds::kRelationship, "CC_NewRelationShipRecords");
}

Value DeletePeople(Call& call)
{
	call.m_Houses.DeletePeople(call.Player(), ListOf(call.m_Attributes, "CC_PersonRecords"));
	return kNothing;
}

Value SetHouseName(Call& call)
{
	const std::string sName = NameOf(call.m_Attributes, "CC_HouseName", 160);
	// An empty name never reaches SetName. DisplayName is read afterwards, so it shows the name
	// that holds now, whether or not this one was saved.
	const bool bSaved = !sName.empty() && call.m_Houses.SetName(call.Player(), sName);
	return {{"HouseNameSaved", bSaved}, {"DisplayName", call.m_Accounts.Name(call.Player())}};
}

Value AddResidentFriend(Call& call)
{
	const Value& record = ObjectOf(call.m_Attributes, "CC_Record");
	if (!call.m_Accounts.IsSelf(call.m_Session, TextOf(record, "UserID")))
		throw Refusal("UserID", "is somebody else");
	// Only facebook_id is taken over; whatever else the client put into the record is dropped.
	call.m_Records.Put(call.Player(), kinds::kFriend, {{"facebook_id", TextOf(record, "facebook_id")}});
	return kNothing;
}
} // namespace service
