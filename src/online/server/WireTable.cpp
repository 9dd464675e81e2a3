#include "online/server/WireTable.h"

#include "data/config/DebugSettings.h"
#include "data/config/GameConfig.h"
#include "game/QMR.h"
#include "online/facebookUtil/FacebookAPI.h"
#include "online/server/ServerManager.h"
#include "online/server/ServerRequest.h"
#include "platform/base/Members.h"

namespace {
// ---- What some events say beyond their caller's values

void StampOwner(Value& records)
{
	if (records.is_array())
		for (Value& record : records)
			if (record.is_object())
				record["UserID"] = ServerManager::Instance()->GetUserID();
}

Value OwnedRecords(ServerRequest& request)
{
	StampOwner(request.Param(0));
	return {};
}

Value WholeSave(ServerRequest& request)
{
	Value& save = request.Param(0);
	if (Has(save, "NewFurniture"))
		StampOwner(save["NewFurniture"]);
	if (request.GetRepeatRequest() && save.is_object())
		save["saveLog"] = true;
	return {};
}

Value WhichFlags(ServerRequest&)
{
	return {{"version", GameConfig::GET_FLAGS_VERSION}, {"device", GameConfig::GetDeviceInt()}};
}

Value ResidentFriend(ServerRequest& request)
{
	return {{"CC_Record", {{"UserID", request.GetUserID()}, {"facebook_id", request.Param(0)}}}};
}

// A house is handed to a social id only by whoever holds that id's token.
Value Token(ServerRequest&) { return {{"accessToken", FacebookAPI::Instance()->GetAccessToken()}}; }

Value SocialLogin(ServerRequest& request)
{
	Value attributes = Token(request);
	attributes["switchIfPossible"] = true;
	attributes["scriptData"] = {{"FacebookID", DebugSettings::Instance()->m_FacebookUserID},
								{"Source", GameConfig::DEVICE_OS},
								{"Version", QMR::BuildVersion()}};
	return attributes;
}

Value Invitation(ServerRequest& request)
{
	return {{"challengeShortCode", "friendRequest"},
			{"usersToChallenge", Value::array({request.Param(0)})},
			{"endTime", "2099-12-31T12:00Z"}};
}

Value Competitor(ServerRequest&)
{
	return {{"CC_UserID", ServerManager::Instance()->GetSparkPlayerID()}, {"competitionName", "telescope"}};
}

Value OfferPlatform(ServerRequest&)
{
	return {{"platformMobile", GameConfig::Instance()->DeviceFacebook() ? 0 : 1}};
}

// ---- The table

using enum RequestCode;
using enum WireRow::Head;
using enum WireRow::Trait;
using On = ServerReplies;

// The heads that most events have.
constexpr unsigned S = User | Number, R = Number, W = User | Login | Number, P = Packed;
// What the data callback gets.
constexpr On::Step ID = &On::GiveID, Reply = &On::GiveReply, Nothing = nullptr;
// The caller tells the player of an error, even while the house is loading.
constexpr On::Step ReplyOrFailure = &On::GiveReplyOrFailure;

// clang-format off
constexpr WireRow kaRows[] = {
	// Who the player is
	{kiRequestSignInMOB,               "authenticateDevice",   NoHead, {"deviceId", "deviceOS"},           Vital | OwnHandler, &On::mobAuthenticationResponse},
	{kiRequestCheckDeviceID,           "authenticateDevice",   NoHead, {"deviceId", "deviceOS"},           OwnHandler,         &On::handleAuthenticationResponseCheck},
	{kiRequestAuthenticateFB,          "connectSocialNetwork", NoHead, {},                                 OwnHandler,         &On::authenticateFBCallback, SocialLogin},
	{kiRequestSignInFB,                "LoginFacebookV2",      R,      {"Params"},                         Vital,              &On::SignedIn},
	{kiRequestSignInDUID,              "LoginUDIDV2",          R,      {"Params"},                         Vital,              &On::SignedIn},
	{kiRequestCheckForDeviceIDAccount, "CC_CDIA",              R,      {"CC_DeviceUDID"},                  Plain,              &On::DeviceAccountChecked},
	{kiRequestSwitchToDeviceID,        "CC_SMA",               R,      {"CC_DeviceUDID", "CC_MobileID"},   Plain,              &On::DeviceSwitched},
	{kiRequestSwitchMobileAccount,     "CC_OFA",               R,      {"CC_FacebookID", "CC_DeviceUDID"}, Vital,              &On::AccountSwitched, Token},
	{kiRequestSwitchToFB,              "CC_SwitchToFacebook",  R,      {"CC_FacebookID", "CC_DeviceUDID"}, Vital,              &On::AccountSwitched, Token},
	{kiRequestKillMobileAccount,       "CC_OMA",               R,      {"CC_DeviceUDID"},                  Vital,              &On::DeviceAccountKilled},
	{kiRequestGetPlayerDataQuery,      "CC_GPDQ",              R,      {"CC_FacebookID"},                  Vital,              Reply},
	{kiRequestDeleteAllRecords_DEBUG,  "deleteAccount",        S,      {},                                 Plain,              Reply},
	{kiSaveFacebookSID,                "CC_SFS",               S,      {"CC_SID"}},
	{kiSendDeviceID,                   "sendDeviceDetails",    User,   {"CC_params"},                      Plain,              Reply},

	// What the service tells every game
	{kiGetGameFlags,           "CC_GetGameFlags", R, {},               Vital, &On::GotGameFlags, WhichFlags},
	{kiRequestDownloadableURL, "getDownloadURL",  R, {"downloadCode"}, Plain, Reply},

	// The house
	{kiRequestGetHouse,              "CC_GHD",                S, {"CC_FacebookID"},         SlowRetry | Visiting | Vital, &On::GotHouse},
	{kiRequestGetNeighbourHouse,     "getNeighbourHouseData", S, {"", "CC_NeighbourID"},    Retry | Visiting | Vital,     &On::GotHouse},
	{kiRequestCreatePlayerData,      "CC_CPD",                S, {"CC_PlayerRecord"},       Vital, &On::PlayerCreated},
	{kiRequestSetHouseName,          "setUniqueHouseName",    S, {"CC_HouseName"},          Retry, Reply},
	{kiRequestAddAllRooms,           "CC_AR",                 S, {"CC_ListOfRooms"},        Plain, Nothing, OwnedRecords},
	{kiRequestAddPerson,             "CC_AP",                 S, {"CC_PersonRecord", "CC_RoomRecord", "CC_NewRelationShipRecords"}, Retry, ID},
	{kiRequestImportFamily,          "CC_ImportFamily",       S, {"CC_PersonRecords", "CC_NewRelationShipRecords", "CC_ListOfRooms"}, Retry, ID},
	{kiRequestEditPerson,            "CC_P_Edit",             S, {"CC_PersonRecord"},       Plain, ID},
	{kiRequestDeletePeople,          "CC_P_Delete",           S, {"CC_PersonRecords"},      Retry, ID},
	{kiRequestAddRelationship,       "CC_R_Add",              S, {"CC_RelationShipRecord"}, Retry, ID},
	{kiRequestEditRelationship,      "CC_R_Edit",             S, {"CC_RelationShipRecord"}, Plain, &On::RelationshipEdited},
	{kiRequestSaveFurnitureObject,   "CC_AFL",                S, {"CC_FurnitureRecords"},   Retry, ID, OwnedRecords},
	{kiRequestDeleteFurnitureObject, "CC_F_Delete",           S, {"CC_FurnitureID"},        Retry, ID},
	{kiRequestUpdatePets,            "CC_Pet_U",              S, {"CC_ListOfPets"},         Retry, ID},
	{kiRequestUpdateAchievements,    "CC_Ach_Update",         S, {"CC_ListOfAchievements"}, Retry, ID},
	{kiRequestUpdateMemento,         "CC_MM_U",               S, {"CC_ListOfItems"},        Retry, ID},
	{kiRequestDeleteMemento,         "CC_MM_Del",             S, {"CC_MementoID"},          Retry, ID},
	{kiRequestAddFriendID,           "CC_FB_A",               R, {},                        Retry, ID, ResidentFriend},

	// The save, in one piece or in parts
	{kiRequestSaveGameData,                    "saveGameData_3",                    W, {"CC_SaveObj"}, Retry | Visiting, &On::Saved, WholeSave},
	{kiRequestSaveGameDataPlayerStats,         "saveGameData_stats",                P, {"saveData"},   Retry | Visiting, ID},
	{kiRequestSaveGameDataNewFurniture,        "saveGameData_new_furniture",        P, {"saveData"},   Retry, ID},
	{kiRequestSaveGameDataRooms,               "saveGameData_rooms",                P, {"saveData"},   Retry, ID},
	{kiRequestSaveGameDataFunctionalObj,       "saveGameData_func_obj",             P, {"saveData"},   Retry, ID},
	{kiRequestSaveGameDataUpdatedFurniture,    "saveGameData_furniture",            P, {"saveData"},   Retry, ID},
	{kiRequestSaveGameDataPlots,               "saveGameData_plots",                P, {"saveData"},   Retry, ID},
	{kiRequestSaveGameDataInventory,           "saveGameData_inventory",            P, {"saveData"},   Retry, ID},
	{kiRequestSaveGameDataUnlocks,             "saveGameData_unlocks",              P, {"saveData"},   Retry, ID},
	{kiRequestSaveGameDataQuests,              "saveGameData_quests",               P, {"saveData"},   Retry, ID},
	{kiRequestSaveGameDataPremiumPurchases,    "saveGameData_premium_purchases",    P, {"saveData"},   Retry, ID},
	{kiRequestSaveGameDataPremiumPurchases_v2, "saveGameData_premium_purchases_v2", P, {"saveData"},   Retry, ID},
	{kiRequestSaveGameDataPremiumPurchases_v3, "saveGameData_premium_purchases_v4", P, {"saveData"},   Retry, ID},
	{kiRequestSaveGameDataPremiumReward_v1,    "saveGameData_premium_reward_v1",    P, {"saveData"},   Retry, ID},

	// Jewels, gifts and offers
	{kiRequestUpdateJewels,             "CC_UJ",              S, {"CC_old_jewels", "CC_jewel_delta", "CC_description"}, Once,  &On::JewelsUpdated},
	{kiRequestUpdateJewelsWithCallback, "CC_UJ",              S, {"CC_old_jewels", "CC_jewel_delta", "CC_description"}, Vital, Reply},
	{kiRequestUpdateGiftID,             "CC_UGI",             S, {"CC_GiftID"}},
	{kiRequestCheckGift,                "CC_CG",              S, {"CC_GiftRecord"}, OwnHandler, ReplyOrFailure},
	{kiRequestClaimGift,                "CC_Claim",           S, {"CC_GiftRecord"}, OwnHandler, ReplyOrFailure},
	{kiRequestSaveGift,                 "ClaimGiftLink",      S, {"CC_GiftRecord"}},
	{kiRedeemOffer,                     "redeemOffer",        S, {"offerCode"},     Plain, Reply, OfferPlatform},
	{kiPurchaseSecondHome,              "purchaseSecondHome", S, {"homeIndex"},     Plain, Reply},

	// Neighbours
	{kiGetNeighbours,                      "getNeighbours",        R,      {},                                    Plain, Reply},
	{kiConvertNeighbours,                  "convertNeighbours",    R,      {"CC_FacebookID"},                     Plain, Reply},
	{kiRequestGetNeighbourStats,           "CC_NE_G",              R,      {"CC_ListOfNeighbours"},               Visiting},
	{kiRequestGetSocialData,               "CC_GSD",               R,      {"CC_FacebookID"},                     Plain, Reply},
	{kiFindPlayer,                         "findPlayer",           S,      {"CC_HouseName"},                      Plain, Reply},
	{kiAddPlayer,                          "createChallenge",      NoHead, {},                                    OwnHandler, &On::handleAddFriendRequest, Invitation},
	{kiRequestAddNeighbour,                "addFbNeighbour",       R,      {"CC_NeighbourRecord"},                Plain, Reply},
	{kiAcceptFriendRequest,                "acceptFriendRequest",  R,      {"friendRequestId", "messageId"},      Plain, Reply},
	{kiDeclineFriendRequest,               "declineFriendRequest", R,      {"friendRequestId", "messageId"}},
	{kiRequestDeleteNeighbour,             "deleteFriend",         R,      {"friendId"}},
	{kiRequestUpdateNeighbourInteractions, "CC_U_NI",              R,      {"CC_InteractionRecord"},              Retry | Visiting},
	{kiRequestAddNotification,             "CC_NO_A",              R,      {"CC_ListOfNotifications"},            Visiting},
	{kiRequestDeleteNotification,          "CC_NO_D",              R,      {"CC_NotificationID"}},
	{kiRequestDeleteMessages,              "deleteMessages",       R,      {"messageList"},                       Plain, Reply},
	{kiRequestUpdateRequests,              "CC_UFR",               S,      {"CC_FacebookID", "CC_ListOfRequests"}},
	{kiPostLeaderboardScore,               "scoreTelescope",       R,      {"Score"},                             Plain, Reply},
	{kiGetLeaderboardSocial,               "getLeaderboardSocial", R,      {"leaderboardShortCode", "numScores"}, Plain, Reply, Competitor},
	{kiRequestSocialNetwork,               "askSocialNetwork",     NoHead, {"CC_FacebookID", "accessToken", "operation", "details"}, Visiting | OwnHandler, ReplyOrFailure},

	// Diagnosis
	{kiRequestAddLog,   "CC_AL",    S,      {"CC_description"}},
	{kiRequestAddGSLog, "addGSLog", S,      {"logName", "description", "addDay", "logType"}},
	{kiRequestLogAd,    "addAdLog", NoHead, {"params"}},

	// The service has no event for these. It makes the account of a social id as that id signs in.
	{kiAddFBUser,                 nullptr, NoHead, {}, Unsent | Vital},
	{kiRequestSignIn,             nullptr, NoHead, {}, Unsent | Visiting},
	{kiRequestSignOut,            nullptr, NoHead, {}, Unsent},
	{kiAddMobileUser,             nullptr, NoHead, {}, Unsent | Vital, &On::MobileUserAdded},
	{kiAddMobileUserWithDeviceID, nullptr, NoHead, {}, Unsent | Vital, &On::MobileUserAdded},
	{kiRequestNotifyDeviceID,     nullptr, NoHead, {}, Vital,          &On::DeviceNotified},
	{kiRequestJewelTransaction,   nullptr, NoHead, {}, Plain,          &On::JewelTransactionDone},
};
// clang-format on

// Writes an object member by member, so that no save is copied only to be sent.
class ObjectText
{
public:
	void Begin() { m_sText.clear(); }
	void Add(std::string_view sName, const Value& value)
	{
		Name(sName);
		m_Writer.dump(value, /*pretty_print=*/false, /*ensure_ascii=*/false, 0);
	}
	// An account's id, which seldom needs the writer.
	void AddText(std::string_view sName, const std::string& sText)
	{
		if (!std::ranges::all_of(sText, [](char c) { return c >= ' ' && c <= '~' && c != '"' && c != '\\'; }))
			return Add(sName, sText);
		Name(sName);
		m_sText.append("\"").append(sText) += '"';
	}
	void AddNumber(std::string_view sName, int iValue) { Name(sName), m_sText += std::to_string(iValue); }
	const std::string& End() { return m_sText += m_sText.empty() ? "{}" : "}"; }

private:
	void Name(std::string_view sName)
	{
		m_sText.append(m_sText.empty() ? "{\"" : ",\"").append(sName) += "\":";
	}

	std::string m_sText;
	// A name that a player typed may hold bytes that are no text; they must not cost the save.
	nlohmann::detail::serializer<Value> m_Writer{nlohmann::detail::output_adapter<char>(m_sText), ' ',
												 Value::error_handler_t::replace};
};
} // namespace

const WireRow& WireRow::Of(int iCode)
{
	static constexpr WireRow kUnknown{kiMaxRequestType};
	const WireRow* pRow = std::ranges::find(kaRows, iCode, &WireRow::m_iCode);
	return pRow == std::end(kaRows) ? kUnknown : *pRow;
}

const std::string& WireRow::Write(ServerRequest& request) const
{
	const ServerManager& server = *ServerManager::Instance();
	const Value more = m_pPrepare ? m_pPrepare(request) : Value();
	// Setting a writer up costs as much as a small save.
	static ObjectText text;
	text.Begin();
	if (m_uHead & Packed)
		text.Add("attributes", {{"UserID", server.GetUserID()}, {"LoginID", server.GetLoginID()}});
	if (m_uHead & User)
		text.AddText("CC_UserID", server.GetUserID());
	if (m_uHead & Login)
		text.AddNumber("CC_LoginID", server.GetLoginID());
	if (m_uHead & Number)
		text.AddNumber("CC_RequestID", request.GetID());
	for (size_t i = 0; i < std::size(m_aAttributes) && m_aAttributes[i]; ++i)
		if (*m_aAttributes[i])
			text.Add(m_aAttributes[i], request.Param(i));
	for (auto member = more.begin(); member != more.end(); ++member)
		text.Add(member.key(), *member);
	return text.End();
}
