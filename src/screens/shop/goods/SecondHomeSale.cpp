/*
 * Lists the second homes and sells one through the server. The first tap on a tile shows the
 * currency picker, and the next makes a SecondHomeSale, whose Ask puts the question. A yes calls
 * Order, but payment and delivery wait for purchaseSecondHomeCallback, which takes home and cost
 * from the reply. Until then m_pQuestion marks the sale as running; End clears it, and can be
 * called from several places because a later call finds it empty.
 */
#include "screens/shop/goods/SecondHomeSale.h"

#include "data/config/GameConfig.h"
#include "data/player/inventory/Inventory.h"
#include "goals/achievements/AchievementManager.h"
#include "online/server/ConnectionManager.h"
#include "online/server/ServerManager.h"
#include "platform/base/Members.h"
#include "platform/base/Number.h"
#include "platform/display/Image.h"
#include "platform/motion/Timer.h"
#include "screens/ghost/Ghost.h"
#include "screens/hud/HudManager.h"
#include "screens/shop/ShopWindow.h"
#include "screens/shop/browser/CurrencyPicker.h"
#include "screens/shop/goods/Goods.h"

namespace {
constexpr double kfHomeReplyPatience = 30;
constexpr const char* ksHomeNeedsConnection =
	"You cannot purchase a second home until you regain a connection to the game server";

// Widened before it is multiplied: 25 jewels make 250000 coins, but 300000 jewels would make
// 3000000000, more than 32 bits hold, and so are clamped.
ShopPrice HomeInCoins(int32_t iJewels) { return ShopPrice::Coins(ClampToInt32(iJewels * int64_t(10000))); }
// The item is the home's place in the configured list added to a base, so a new order of that list
// would change which homes a player owns.
bool OwnsHome(int iHome) { return Inventory::Instance()->HasItem(InventoryItem::kiSecondHome + iHome); }

// ---- The tiles

void AddHomePicker(int32_t iJewels, HudAssetBrowserTile& tile)
{
	tile.AddPickerSprite(New<CurrencyPicker>(tile.GetSize(), HomeInCoins(iJewels).iAmount, iJewels), 0, 0);
}

void DarkenSoldOut(HudAssetBrowserTile& tile)
{
	Ref<display::Node> cover = New<display::RoundedQuad>(tile.GetSize().x, tile.GetSize().y, 17, 0x000000);
	cover->setAlpha(0.5);
	tile.AddSprite(cover, 0, 0);
}

// The first tap shows the picker, the second picks.
void HomeTapped(int iHome, int32_t iJewels, ShopWindow& shop)
{
	HudAssetBrowserTile* pTile = shop.FindAssetByID(iHome);
	if (!pTile->IsPickerMode())
		return pTile->EnableCurrencyPicker();
	pTile->HideCurrencyPicker();
	bool bCoins = pTile->GetCurrencySelection() == HudAssetBrowserTile::kiPickedCoins;
	New<SecondHomeSale>(shop, iHome, bCoins ? HomeInCoins(iJewels) : ShopPrice::Jewels(iJewels))->Ask();
}

ShopRow HomeRow(const Value& home, int iHome)
{
	const int32_t iLeft = IntOf(home, "numleft"), iJewels = IntOf(home, "cost");
	ShopRow row{.sName = TextOf(home, "name"),
				.sPicture = "room/backgrounds/thumbs/" + TextOf(home, "imageName") + "_THUMBNAIL.jpg",
				.bServerPicture = true,
				.iXP = IntOf(home, "xp"),
				.sDescription = TextOf(home, "description")};
	// Sold out darkens an owned home too, but its status still reads "Owned", as that is tested
	// first.
	if (iLeft <= 0)
		row.decorate = DarkenSoldOut;
	if (OwnsHome(iHome))
		row.sStatus = "Owned";
	else if (iLeft <= 0)
		row.sStatus = "Sold Out!";
	else {
		row.aPrices = {HomeInCoins(iJewels), ShopPrice::Jewels(iJewels)};
		row.sFootnote = std::to_string(iLeft) + " left (out of " + TextOf(home, "totalAvailable") + ")";
		// The connection is looked at when refusal is called, not when the row is made.
		row.refusal = [] { return ConnectionManager::Instance()->Connected() ? "" : ksHomeNeedsConnection; };
		row.decorate = std::bind_front(AddHomePicker, iJewels);
		row.onTap = std::bind_front(HomeTapped, iHome, iJewels);
	}
	return row;
}
} // namespace

goods::Rows goods::SecondHomes()
{
	Rows aRows;
	// No home is left out, so the number of rows so far is the home's place in the list, by which
	// the inventory and the request know it.
	for (const Value& home : ListOf(GameConfig::SecondHomes))
		aRows.push_back(HomeRow(home, aRows.size()));
	return aRows;
}

// ---- The sale

SecondHomeSale::SecondHomeSale(ShopWindow& shop, int iHome, const ShopPrice& price)
	: m_pShop(&shop), m_iHome(iHome), m_Price(price)
{}

SecondHomeSale::~SecondHomeSale() = default;

Purchase SecondHomeSale::PurchaseOf(int iHome, const ShopPrice& price) const
{
	// iHome must lie within the list, as it is used as an index here. The callback checks the one
	// from the reply before it comes to this.
	return {.sQuestion =
				"Are you sure you wish to buy a " + TextOf(GameConfig::SecondHomes[iHome], "name") + "?",
			.price = price,
			.sReason = "Purchase Second Home: Version " + std::to_string(iHome),
			.bOfferJewels = false,
			.deliver = [iHome] {
				return Inventory::Instance()->AddItem(InventoryItem::kiSecondHome + iHome, 1), true;
			}};
}

void SecondHomeSale::Ask()
{
	// Both answers hold the sale, since HomeTapped lets go of it as soon as this returns.
	Ref<SecondHomeSale> sale = this;
	if (!PurchaseOf(m_iHome, m_Price).Ask([sale] { sale->Order(); }, [sale] { sale->End(); }))
		return;
	// Takes the active dialog to be the question that Ask has just put up.
	m_pQuestion = HudManager::Instance()->GetActiveDialog();
	m_pShop->HideShopfront();
}

void SecondHomeSale::Order()
{
	// The connection may have gone while the question stood, so it is tested again before the
	// request.
	if (!ConnectionManager::Instance()->Connected()) {
		End();
		return Ghost::Instance()->ShowText(ksHomeNeedsConnection);
	}
	// A reply comes before the result, so the result only ends a sale that had none.
	int iRequest = ServerManager::Instance()->AddRequest(
		ServerManager::kiPurchaseSecondHome, {m_iHome}, Bind(this, &SecondHomeSale::End),
		Bind(this, &SecondHomeSale::purchaseSecondHomeCallback));
	// Without a request there is no reply to wait for, so the sale ends at once.
	if (iRequest == -1)
		return End();
	// Ends a sale that is still without a reply by then. If it has ended already, this does
	// nothing.
	Timer::After(kfHomeReplyPatience, Bind(this, &SecondHomeSale::End));
}

// The service says which home it is and what it costs.
void SecondHomeSale::purchaseSecondHomeCallback(const Value& reply)
{
	// A reply that comes after the sale has ended, by the timer for instance, is dropped, and
	// nothing is paid here.
	if (!m_pQuestion)
		return;
	End();
	if (Has(reply, "SoldOut")) {
		// The count goes to 0 before the refresh, as HomeRow reads it from this list.
		GameConfig::SecondHomes[m_iHome]["numleft"] = 0;
		m_pShop->Refresh();
		return Ghost::Instance()->ShowText("Oh dear, somebody else has just bought the last '" +
										   TextOf(GameConfig::SecondHomes[m_iHome], "name") +
										   "'! You have paid nothing.");
	}
	const Value& record = Member(reply, "homeRecord");
	const int32_t iHome = IntOf(record, "index"), iJewels = IntOf(record, "cost");
	// The home's place serves as an index and as part of an item number further on, so one outside
	// the list must stop here.
	if (!Has(record, "index") || !Has(record, "cost") || iJewels < 0 || iHome < 0 ||
		iHome >= std::ssize(ListOf(GameConfig::SecondHomes)))
		return Trace("SecondHomeSale: the reply names no home");
	// A home that is owned already is not paid for again; it goes to the server's log instead.
	if (OwnsHome(iHome))
		return ServerManager::Instance()->AddLog("Purchased second home twice", ServerManager::kiLogTypeError,
												 true);
	// The player's choice of currency stands, but the amount is the reply's: a record with a cost
	// of 30 takes 30 jewels, or 300000 coins from one who picked coins.
	if (!PurchaseOf(iHome, m_Price.bJewels ? ShopPrice::Jewels(iJewels) : HomeInCoins(iJewels)).Complete())
		return;
	AchievementManager::Instance()->ReportAction(AchievementManager::ACTION_PURCHASE_SECOND_HOME);
	HudManager::Instance()->GetFriendsBar()->AddNewFriends();
	m_pShop->Refresh();
}

void SecondHomeSale::End()
{
	// Cleared before the dialog is taken down, so that a call of End from within that finds
	// nothing left to do.
	Ref<Sprite> question = std::exchange(m_pQuestion, nullptr).Lock();
	if (!question)
		return;
	HudManager::Instance()->WithdrawDialog(question);
	question->dispose();
	m_pShop->ShowShopFront();
}
