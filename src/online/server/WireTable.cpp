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

constexpr WireRow kaRows[] = {
#define REQUEST(code, number, ...) {code, __VA_ARGS__},
#include "online/server/Requests.inc"
#undef REQUEST
};

constexpr bool EachHasItsOwnNumber()
{
	return std::ranges::all_of(kaRows, [](const WireRow& row) {
		return std::ranges::count(kaRows, row.m_iCode, &WireRow::m_iCode) == 1;
	});
}
static_assert(EachHasItsOwnNumber(), "Two rows of Requests.inc have one number. Give the new one the next.");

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

std::span<const WireRow> WireRow::All() { return kaRows; }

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
