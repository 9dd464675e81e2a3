/*
 * Turns one change of the house into a server request, or into bytes for a journal file and back.
 * The type number picks a row of a table, which says which request goes out and how many data
 * objects it takes. An upload uses the object up, while packing leaves it as it was and nests
 * further objects under the record of the first. Unpacking gives them back in the same order, the
 * first one in front.
 */
#include "online/server/gamedata/ServerDataObject.h"

#include "online/server/ServerManager.h"
#include "platform/base/Members.h"
#include "platform/serial/Compress.h"
#include "platform/serial/SavedValue.h"

namespace {
constexpr const char *ksAlias = "gamedata.ServerDataObject", *ksMore = "more";
constexpr const char *ksAddress = "m_sAddress", *ksLastDevice = "m_sLastDevice";

struct Carrier
{
	RequestCode code;
	size_t iElements = 1; // how many of the data objects are sent
	bool bAsList = false; // the request takes several, and gets a list of one
};
// By the type of the object.
constexpr Carrier kaCarriers[] = {
	{kiRequestSaveFurnitureObject, 1, true},
	{kiRequestDeleteFurnitureObject},
	{kiRequestUpdateMemento, 1, true},
	{kiRequestDeleteMemento},
	{kiRequestUpdatePets},
	{kiRequestAddPerson, 3},
	{kiRequestDeletePeople},
	{kiRequestAddRelationship},
	{kiRequestEditPerson},
	{kiRequestUpdateAchievements},
	{kiRequestAddFriendID},
	{kiRequestSetHouseName},
	{kiRequestSaveGameData},
	{kiRequestSaveGameDataPlayerStats},
	{kiRequestSaveGameDataNewFurniture},
	{kiRequestSaveGameDataRooms},
	{kiRequestSaveGameDataFunctionalObj},
	{kiRequestSaveGameDataUpdatedFurniture},
	{kiRequestSaveGameDataPlots},
	{kiRequestSaveGameDataInventory},
	{kiRequestSaveGameDataUnlocks},
	{kiRequestSaveGameDataQuests},
	{kiRequestSaveGameDataPremiumPurchases},
	{kiRequestSaveGameDataPremiumPurchases_v2},
	{kiRequestSaveGameDataPremiumPurchases_v3},
	{kiRequestSaveGameDataPremiumReward_v1},
	{kiRequestImportFamily, 3},
	{kiRequestAddNotification},
	{kiRequestAcceptGift},
};
// This counts the rows but not their order, which must follow the enum because the type is the
// index.
static_assert(std::size(kaCarriers) == ServerDataObject::kiNumTypes,
			  "Each type of saved object needs a row here, or the journal "
			  "would drop it.");
} // namespace

// The type may come from a journal file, so its range is checked before it is used as an index.
// Type 5 needs three data objects: two are refused, and of four the upload drops the last.
bool ServerDataObject::CanBeUploaded() const
{
	return m_iType >= 0 && m_iType < std::ssize(kaCarriers) &&
		   m_aDataObjects.size() >= kaCarriers[m_iType].iElements;
}

// Reads the table unchecked, so CanBeUploaded must hold first.
int ServerDataObject::GetRequestCode() const { return kaCarriers[m_iType].code; }

int ServerDataObject::UploadServerDataObject(std::function<void(int)> onResult,
											 std::function<void(const Value&)> onData) &&
{
	if (!CanBeUploaded())
		return -1;
	const Carrier& carrier = kaCarriers[m_iType];
	m_aDataObjects.resize(carrier.iElements);
	if (carrier.bAsList)
		m_aDataObjects[0] = Value::array({std::move(m_aDataObjects[0])});
	return ServerManager::Instance()->AddRequest(carrier.code, std::move(m_aDataObjects), std::move(onResult),
												 std::move(onData));
}

Value ServerDataObject::ToValue() const
{
	Value record = {{"class", ksAlias},
					{"m_aDataObjects", m_aDataObjects},
					{"m_iType", m_iType},
					{"m_UserID", m_UserID},
					{"m_Service", m_Service}};
	// Without a value the key stays out, so that reading gives no value again instead of an empty
	// text.
	if (m_sAddress)
		record[ksAddress] = *m_sAddress;
	if (m_sLastDevice)
		record[ksLastDevice] = *m_sLastDevice;
	return record;
}

std::string ServerDataObject::Pack(std::span<const ServerDataObject> aMore) const
{
	Value record = ToValue();
	for (const ServerDataObject& object : aMore)
		record[ksMore].push_back(object.ToValue());
	return PackValue(record);
}

std::vector<ServerDataObject> ServerDataObject::Unpack(std::string_view sBytes, Fault& fault)
{
	Value record = UnpackValue(sBytes).value_or(nullptr);
	if (TextOf(record, "class") != ksAlias) {
		// Inflates the bytes once more only to tell the faults apart: if that works, the content
		// was wrong.
		fault = Inflate(sBytes) ? Fault::kContent : Fault::kCompression;
		return {};
	}
	// This empties only the data list of the record, so the nested ones can still be read below.
	std::vector<ServerDataObject> aObjects = {FromValue(record)};
	if (!ListOf(record, ksMore).empty())
		for (Value& more : record[ksMore])
			if (more.is_object())
				aObjects.push_back(FromValue(more));
	return aObjects;
}

ServerDataObject ServerDataObject::FromValue(Value& record)
{
	ServerDataObject object(IntOf(record, "m_iType"), nullptr);
	// The constructor has put in a null, which would count as a data object in CanBeUploaded.
	object.m_aDataObjects.clear();
	if (Value& data = record["m_aDataObjects"]; data.is_array())
		std::ranges::move(data, std::back_inserter(object.m_aDataObjects));
	object.m_UserID = RealOf(record, "m_UserID");
	object.m_Service = FlagOf(record, "m_Service");
	if (Has(record, ksAddress))
		object.m_sAddress = TextOf(record, ksAddress);
	if (Has(record, ksLastDevice))
		object.m_sLastDevice = TextOf(record, ksLastDevice);
	return object;
}
