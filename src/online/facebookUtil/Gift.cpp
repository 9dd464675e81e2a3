/*
 * Reads a gift from a link's payload or from a notification, words it for the popup, and pays it
 * into the player's stats or inventory. A link's amount is cut to a limit, while a notification's
 * stands as it was sent. Text and Pay work from the same fields, so what the popup says and what
 * is paid both follow from how the gift was read. Pay does not look at eRefusal, so its caller has
 * to.
 */
#include "online/facebookUtil/Gift.h"

#include <strings.h>

#include <charconv>

#include "data/player/PlayerStats.h"
#include "data/player/inventory/Inventory.h"
#include "online/facebookUtil/FacebookAppRequests.h"

namespace {
std::vector<std::string> GiftFields(const std::string& sText, char cBetween)
{
	// Starting with one empty field means that the result is never empty, and a caller may read
	// the first field without a check. "a,,b" gives three fields, the middle one empty.
	std::vector<std::string> aFields(1);
	for (char c : sText)
		if (c == cBetween)
			aFields.emplace_back();
		else
			aFields.back() += c;
	return aFields;
}

// -1 for what is no whole number.
int32_t GiftNumber(std::string_view sText)
{
	int32_t iNumber = 0;
	const auto [pEnd, error] = std::from_chars(sText.data(), sText.data() + sText.size(), iNumber);
	// Both tests are needed: "12x" is read as 12 but stops before the end, and a number too large
	// for 32 bits sets the error. A negative number comes back as it is, so callers test the sign.
	return error == std::errc() && pEnd == sText.data() + sText.size() ? iNumber : -1;
}

// What the stories of the game offer. The key that makes a link is in every copy of the game, so a link may
// say anything.
int32_t MostInALink(const Gift& gift) { return gift.Is("coins") || gift.Is("xp") ? 100 : 1; }

// With 5 held, Pay still adds the sixth; from 6 on it adds nothing.
constexpr int32_t kiMostBirdTableAwards = 6;

std::string BirdTableText()
{
	// The count is read when the text is asked for, so the words can change once Pay has added
	// one: with 2 held they tell of a new bird, with 3 of the bird bath.
	const int32_t iBirds = Inventory::Instance()->GetNumItem(InventoryItem::kiBirdBath);
	if (iBirds <= 0)
		return "You have been awarded a bird table!";
	return iBirds == 3 ? "You have been awarded a bird bath!" : "A new bird has been unlocked";
}
} // namespace

Gift Gift::FromPayload(const std::string& sPayload)
{
	const Gift nonsense{.eRefusal = Refusal::ServerError};
	const std::vector<std::string> aFields = GiftFields(sPayload, ',');
	// The number of fields is tested first, because the amount is read from the fourth. The fifth
	// must be there and not be empty, but its value is not used here.
	if (aFields.size() < 5 || std::ranges::count(aFields, "") || GiftNumber(aFields[3]) <= 0)
		return nonsense;
	Gift gift{
		.sSender = aFields[0], .sID = aFields[1], .sType = aFields[2], .iAmount = GiftNumber(aFields[3])};
	// Any underscore marks a quest item. "questitem_7" sets iQuestItem to 7, and the type becomes
	// that item's name, which Text then shows.
	if (const size_t iMark = gift.sType.find('_'); iMark != std::string::npos) {
		gift.iQuestItem = GiftNumber(gift.sType.substr(iMark + 1));
		gift.sType = Inventory::Instance()->GetRequestItemName(*gift.iQuestItem);
		if (gift.sType == "ERROR")
			return nonsense;
	}
	// A link that claims 500 coins is cut to 100, and one that claims 5 tokens to 1.
	gift.iAmount = std::min(gift.iAmount, MostInALink(gift));
	return gift;
}

std::optional<Gift> Gift::FromNotification(const std::string& sText)
{
	// A type's place in this table is its kind, so the order must match the kiCRM_REWARD numbers
	// in GiftHandler. "3:50:abc" gives 50 Coins with the id "abc".
	static constexpr const char* kaTypes[] = {"", "XP", "Jewels", "Coins", "Energy", "bird_table"};
	const std::vector<std::string> aFields = GiftFields(sText, ':');
	const int32_t iKind = GiftNumber(aFields[0]);
	if (aFields.size() < 3 || iKind <= 0 || iKind >= std::ssize(kaTypes) || GiftNumber(aFields[1]) < 0)
		return {};
	return Gift{.eSource = Source::ComeBack,
				.sID = aFields[2],
				.sType = kaTypes[iKind],
				.iAmount = GiftNumber(aFields[1])};
}

// Links write "coins" and notifications "Coins", and both must reach the same branch in Pay.
bool Gift::Is(const char* sWantedType) const { return strcasecmp(sType.c_str(), sWantedType) == 0; }

std::string Gift::Header() const { return eRefusal == Refusal::None ? "Gift Awarded!" : "OOPS!"; }

std::string Gift::Text() const
{
	switch (eRefusal) {
	case Refusal::ServerError:
		return "Sorry, there appears to be a problem with this gift.";
	case Refusal::OwnLink:
		return "Sorry, you cannot accept your own gifts.";
	case Refusal::AlreadyAccepted:
		return "Sorry, it appears you've already accepted this gift.";
	case Refusal::InTutorial:
		return "Sorry, you must finish the tutorial before you can accept gifts.";
	case Refusal::RanOut:
		return "Sorry, some other players have beaten you to this reward.";
	case Refusal::None:
		break;
	}
	if (Is("bird_table"))
		return BirdTableText();
	static const std::map<std::string, std::string> kaSingulars = {
		{"tokens", "token"}, {"coins", "coin"}, {"jewels", "Jewel"}};
	const std::string& sWord = iAmount <= 1 && kaSingulars.contains(sType) ? kaSingulars.at(sType) : sType;
	return "You have been awarded " + std::to_string(iAmount) + " " + sWord + ".";
}

void Gift::Pay() const
{
	PlayerStats* pPlayer = PlayerStats::Instance();
	Inventory* pInventory = Inventory::Instance();
	// The source is tested before the type, because this gift is of type "Jewels" too and would
	// miss its inventory item in the branch further down. Quest items come next, as their type
	// holds an item's name.
	if (eSource == Source::SocialLogin) {
		pInventory->AddItem(InventoryItem::kiItemFacebookJewelReward, 1);
		pPlayer->AddPremiumCurrency(iAmount, std::to_string(iAmount) + " Facebook Reward Jewels");
	} else if (iQuestItem) {
		// Whoever asked for it gets one too.
		pInventory->AddQuestItem(*iQuestItem);
		FacebookAppRequests* pInbox = FacebookAppRequests::Instance();
		pInbox->AddNotification(FacebookAppRequests::kiNotificationWallItemRequest, sSender, *iQuestItem);
		pInbox->SendNotificationList();
	} else if (Is("coins"))
		pPlayer->AddCoins(iAmount);
	else if (Is("jewels"))
		pPlayer->AddPremiumCurrency(iAmount, std::to_string(iAmount) + " Gift Jewels");
	else if (Is("energy"))
		pPlayer->AddEnergy(iAmount);
	else if (Is("xp"))
		pPlayer->AddXP(iAmount);
	else if (Is("fertilizer"))
		pInventory->AddItem(InventoryItem::kiItemFertilizer, iAmount);
	else if (Is("insta-grow"))
		pInventory->AddItem(InventoryItem::kiItemGrowSpray, iAmount);
	else if (Is("tokens"))
		pInventory->AddItem(InventoryItem::kiItemSpinnerToken, iAmount);
	else if (Is("bird_table") && pInventory->GetNumItem(InventoryItem::kiBirdBath) < kiMostBirdTableAwards)
		pInventory->AddItem(InventoryItem::kiBirdBath, 1);
}
