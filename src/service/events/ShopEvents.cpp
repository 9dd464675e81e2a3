#include "service/events/Call.h"
#include "service/events/Events.h"

// Jewels, gifts and what there is only so much of.
namespace service {
namespace {
struct Gift
{
	explicit Gift(const Call& call)
		: m_sSender(IdOf(ObjectOf(call.m_Attributes, "CC_GiftRecord"), "GiftUserID")),
		  m_sGift(IdOf(call.m_Attributes["CC_GiftRecord"], "GiftID"))
	{}
	std::string m_sSender, m_sGift;
};

// Whoever makes up a gift in another's name has never put it on offer. What the game promises for coming back
// is the player's own.
void RequireOffer(Call& call, const Gift& gift)
{
	if (!call.m_Accounts.IsSelf(call.m_Session, gift.m_sSender) &&
		!call.m_Store.Number("SELECT count(*) FROM gifts WHERE sender = ? AND gift = ?", gift.m_sSender,
							 gift.m_sGift))
		throw Refusal("CC_GiftRecord", "was never on offer");
}

bool HasAccepted(Call& call, const Gift& gift)
{
	return call.m_Store.Number(
		"SELECT accepted FROM giftsTaken WHERE sender = ? AND gift = ? AND account = ?", gift.m_sSender,
		gift.m_sGift, call.Player());
}

// The game pays an offer when it hears the answer, and keeps the jewels with its next save. If the player has
// signed in anew before that, they are gone.
bool WasPayLost(Call& call, const std::string& sCode)
{
	return call.m_Store.Number("SELECT json_extract(body, '$.lost') FROM records "
							   "WHERE account = ? AND kind = ? AND key = ?",
							   call.Player(), kinds::kOwedOffer.m_sName, sCode);
}

void Take(Call& call, const Gift& gift, bool bAccepted)
{
	call.m_Store.Run(
		"INSERT OR REPLACE INTO giftsTaken (sender, gift, account, accepted, entry) VALUES "
		"(?1, ?2, ?3, ?4, (SELECT 1 + coalesce(max(entry), 0) FROM giftsTaken WHERE account = ?3))",
		gift.m_sSender, gift.m_sGift, call.Player(), int64_t{bAccepted});
}
} // namespace

Value UpdateJewels(Call& call)
{
	const int64_t iChange = AmountOf(call.m_Attributes, "CC_jewel_delta");
	const std::string sReason = TextOr(call.m_Attributes, "CC_description", "");
	// This event overtakes the journal, in which the jewels that it spends may still be on their way.
	const int64_t iBalance =
		std::max(call.m_Accounts.Jewels(call.Player()), NumberOr(call.m_Attributes, "CC_old_jewels", 0));
	if (iBalance < -iChange)
		return {{"Error", "There are not that many jewels"}};
	call.m_Accounts.AddJewels(call.Player(), iChange);
	call.m_Houses.SettleOffer(call.Player(), sReason);
	call.Log("jewels", std::to_string(iChange) + " " + sReason);
	return Value::object();
}

Value SaveLastGift(Call& call)
{
	call.m_Store.Run("UPDATE accounts SET gift = ? WHERE id = ?", NumberOf(call.m_Attributes, "CC_GiftID"),
					 call.Player());
	return Value::object();
}

Value CheckGift(Call& call)
{
	const Gift gift(call);
	RequireOffer(call, gift);
	Value gifts = Value::array();
	if (HasAccepted(call, gift))
		gifts.push_back({{"GiftUserID", gift.m_sSender}, {"GiftID", gift.m_sGift}});
	return {{"gifts", gifts}};
}

// A shared quest item: there are as many as the sender asked friends for, and one for each friend.
Value ClaimGift(Call& call)
{
	const Gift gift(call);
	auto offered = call.m_Store.Ask("SELECT remaining FROM gifts WHERE sender = ? AND gift = ?",
									gift.m_sSender, gift.m_sGift);
	if (!offered.Next())
		return {{"gift_state", "gift does not exist"}};
	const int64_t iTaken =
		call.m_Store.Number("SELECT count(*) FROM giftsTaken WHERE sender = ? AND gift = ? AND account = ?",
							gift.m_sSender, gift.m_sGift, call.Player());
	if (!iTaken && offered.Number(0) <= 0)
		return {{"gift_state", "gift not available"}};
	if (!iTaken) {
		Take(call, gift, /*bAccepted=*/false);
		call.m_Store.Run("UPDATE gifts SET remaining = remaining - 1 WHERE sender = ? AND gift = ?",
						 gift.m_sSender, gift.m_sGift);
	}
	return {{"gift_state", "gift available"}};
}

// Either the sender puts a gift on offer, or a friend accepts one. "Expires" is for how many friends a quest
// item is.
Value SaveGift(Call& call)
{
	const Gift gift(call);
	if (const Value* pNumber = Find(call.m_Attributes["CC_GiftRecord"], "Expires")) {
		if (!call.m_Accounts.IsSelf(call.m_Session, gift.m_sSender))
			throw Refusal("GiftUserID", "is somebody else");
		call.m_Store.Run("INSERT OR IGNORE INTO gifts (sender, gift, remaining, owner, entry) VALUES "
						 "(?1, ?2, ?3, ?4, (SELECT 1 + coalesce(max(entry), 0) FROM gifts WHERE owner = ?4))",
						 gift.m_sSender, gift.m_sGift, NumberOf({{"Expires", *pNumber}}, "Expires"),
						 call.Player());
		return Value::object();
	}
	RequireOffer(call, gift);
	if (HasAccepted(call, gift))
		throw Refusal("CC_GiftRecord", "was accepted before");
	Take(call, gift, /*bAccepted=*/true);
	return Value::object();
}

Value RedeemOffer(Call& call)
{
	const std::string sCode = TextOf(call.m_Attributes, "offerCode");
	for (const Value& offer : call.m_Tables.Offers()) {
		if (TextOr(offer, "code", "") != sCode)
			continue;
		const bool bTaken = call.m_Store.Number("SELECT count(*) FROM offers WHERE code = ? AND account = ?",
												sCode, call.Player());
		if (bTaken && !WasPayLost(call, sCode))
			return {{"AlreadyRedeemed", true}};
		if (!bTaken && call.m_iNow / 1000 > NumberOr(offer, "endTime", INT64_MAX))
			return {{"Expired", true}};
		call.m_Store.Run("INSERT OR IGNORE INTO offers (code, account) VALUES (?, ?)", sCode, call.Player());
		call.m_Records.Put(call.Player(), kinds::kOwedOffer,
						   {{"code", sCode}, {"name", TextOr(offer, "name", "")}, {"lost", 0}});
		return {{"offer", offer}};
	}
	return {{"NoOffer", true}};
}

int64_t HomesLeft(Call& call, int64_t iHome)
{
	return NumberOr(call.m_Tables.SecondHomes()[iHome], "totalAvailable", 0) -
		   call.m_Store.Number("SELECT count(*) FROM homes WHERE home = ? AND sold", iHome);
}

Value PurchaseSecondHome(Call& call)
{
	const int64_t iHome = NumberOf(call.m_Attributes, "homeIndex");
	if (iHome < 0 || iHome >= static_cast<int64_t>(call.m_Tables.SecondHomes().size()))
		throw Refusal("homeIndex", "names no home");
	const bool bOwned = call.m_Store.Number("SELECT count(*) FROM homes WHERE home = ? AND account = ?",
											iHome, call.Player());
	if (!bOwned && HomesLeft(call, iHome) <= 0)
		return {{"SoldOut", true}};
	const int64_t iCost = NumberOr(call.m_Tables.SecondHomes()[iHome], "cost", 0);
	// What was earned a moment ago may still be on its way, so nobody is refused for want of money. But only
	// who could pay takes a home from the others.
	call.m_Store.Run("INSERT OR IGNORE INTO homes (home, account, sold) VALUES (?, ?, ?)", iHome,
					 call.Player(), int64_t{call.m_Houses.CanPay(call.Player(), iCost)});
	return {{"homeRecord", {{"index", iHome}, {"cost", iCost}}}};
}

Value GetDownload(Call& call)
{
	const std::string sCode = TextOf(call.m_Attributes, "downloadCode");
	const Value downloads = call.m_Tables.Flags().value("downloads", Value::object());
	if (!Find(downloads, sCode.c_str()))
		throw Refusal("downloadCode", "names nothing to download");
	return {{"downloadable", downloads[sCode]}};
}
} // namespace service
