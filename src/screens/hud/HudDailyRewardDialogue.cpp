/*
 * Shows the daily reward card beside the ghost's greeting and pays the reward when the player
 * presses OK. The constructor settles the reward once, from GameConfig or from the turns in
 * EverydayReward, and keeps it in unlockItem. The card's picture and text and the later payment
 * all read that value, so what is shown is what is paid. OkClicked grants each item, runs the
 * caller's callback and saves once, then takes ghost and card away.
 */
#include "screens/hud/HudDailyRewardDialogue.h"

#include "data/config/GameConfig.h"
#include "data/player/PlayerStats.h"
#include "data/player/inventory/Inventory.h"
#include "game/QMR.h"
#include "game/play/InPlay.h"
#include "platform/base/Members.h"
#include "screens/dialogs/DialogCard.h"
#include "screens/ghost/Ghost.h"
#include "screens/hud/HudManager.h"
#include "world/furniture/FurnitureManager.h"

using namespace dialog;

static constexpr int kiBubbleX = -20, kiBubbleY = -50;
static constexpr int kiPictureSize = 112;
// The card stands clear of the ghost's words, as far as its button stays on the screen.
static constexpr double kfBelowBubble = 173, kfButtonRoom = 44;

static Value EverydayReward(unsigned uiDayCount)
{
	constexpr struct
	{
		const char *sDescription, *sImage, *sType;
		int iAmount;
	} kaTurns[] = {
		{"5 Quill Jewels!", "JEWEL_ICON", "jewels", 5},
		{"200 Coins!", "COIN_2", "coins", 200},
		{"100 XP!", "STAR", "xp", 100},
	};
	// Counts from 1: day 1 gives jewels, day 2 coins, day 3 experience, and day 4 is (4 - 1) % 3 =
	// 0, jewels again.
	const auto& turn = kaTurns[(uiDayCount - 1) % std::size(kaTurns)];
	// The same shape as a special reward, with a list of items even for a single one, so the
	// constructor and OkClicked need not tell the two apart.
	return {{"desc", turn.sDescription},
			{"spritesheet", "hud"},
			{"filename", turn.sImage},
			{"items", Value::array({{{"type", turn.sType}, {"amount", turn.iAmount}}})}};
}

// Nothing here saves by itself: a save of the jewels alone would hold back the one with the rest.
static void Grant(const Value& item)
{
	PlayerStats* pPlayer = PlayerStats::Instance();
	Inventory* pInventory = Inventory::Instance();
	const std::string sType = TextOf(item, "type");
	const int32_t iAmount = IntOf(item, "amount");

	// The type names come from the reward's data and must match exactly, capitals included; one
	// that matches no branch pays nothing. Furniture, backgrounds and costumes ignore the amount
	// and are given once per item.
	if (sType == "jewels")
		pPlayer->AddPremiumCurrency(iAmount, "Daily Reward Jewels", {.bSaveNow = false});
	else if (sType == "coins")
		pPlayer->AddCoins(iAmount);
	else if (sType == "xp")
		pPlayer->AddXP(iAmount);
	else if (sType == "energy")
		pPlayer->AddEnergy(iAmount);
	else if (sType == "furniture")
		FurnitureManager::Instance()->CreateFurnitureItem(IntOf(item, "index"), TextOf(item, "category"));
	else if (sType == "background")
		pInventory->AddRoomUpgradeItem(IntOf(item, "index"));
	else if (sType == "Insta-grow")
		pInventory->AddItem(InventoryItem::kiItemGrowSpray, iAmount);
	else if (sType == "Fertilizer")
		pInventory->AddItem(InventoryItem::kiItemFertilizer, iAmount);
	else if (sType == "costume") {
		// A costume is two pieces of clothing, one for men and one for women, each with its own
		// index, and both go to the wardrobe.
		pInventory->AddItem(InventoryItem::kMaleClothingCostumeOffset + IntOf(item, "male_index"), 1,
							InventoryItem::kiOwnerWardrobe);
		pInventory->AddItem(InventoryItem::kFemaleClothingCostumeOffset + IntOf(item, "female_index"), 1,
							InventoryItem::kiOwnerWardrobe);
	}
}

HudDailyRewardDialogue::HudDailyRewardDialogue(unsigned uiDayCount, std::function<void()> onPaid)
	: m_OnPaid(std::move(onPaid))
{
	const Value* pSpecial = GameConfig::GetRewardItem(uiDayCount);
	unlockItem = std::make_shared<Value>(pSpecial ? *pSpecial : EverydayReward(uiDayCount));
	const std::string sDay = "Day " + std::to_string(uiDayCount + 1);

	Ref<DialogCard> card = New<DialogCard>(Description{
		.width = bgWidth,
		.rows = {Picture("hud", "welcome_back"), Text(sDay, 20),
				 FittedPicture(TextOf(*unlockItem, "spritesheet"), TextOf(*unlockItem, "filename"),
							   kiPictureSize),
				 Text(TextOf(*unlockItem, "desc"), 20)},
		.wayOut = Button{UITextButton::kiButtonTypeOK, Bind(this, &HudDailyRewardDialogue::OkClicked)},
	});
	// The smaller y wins. On a screen 640 high a card of 400 could go down to 196 and so stands at
	// 173, while a card of 460 has to move up to 136.
	card->setY(std::min(kfBelowBubble, QMR::kiScreenHeight - kfButtonRoom - card->height()));
	getSprite()->addChild(card);
	// On a narrow screen he would be half outside.
	const int iBubbleX = kiBubbleX - std::min<int>(GameConfig::DEVICE_OFFSET_X, 0);
	// A special reward has its own greeting; otherwise the ghost names the next day that has one.
	// The bubble is not modal, as the card beside it must take the OK.
	Ghost::Instance()->ShowText(
		pSpecial
			? "Welcome back! You've unlocked a special reward!"
			: "Welcome Back! " + sDay + " - reach day " +
				  std::to_string(GameConfig::getNextRewardDay(uiDayCount)) + " and claim a special reward!",
		{.bModal = false, .iBubbleX = iBubbleX, .iBubbleY = kiBubbleY, .bEntrance = true, .bOutro = true});
}

void HudDailyRewardDialogue::Show() { HudManager::Instance()->ShowWelcomeBackDialogue(this); }

void HudDailyRewardDialogue::OkClicked()
{
	// The order matters: items, the note in the inventory and the callback's own changes all come
	// before SaveGame, so that one save holds them together. The callback is called unchecked and
	// must not be empty.
	for (const Value& item : ListOf(*unlockItem, "items"))
		Grant(item);
	// Whoever has had one needs no word on how the rewards used to be.
	Inventory::Instance()->AddItemIfNonExistance(InventoryItem::kiModifiedDailyReward, 1);
	m_OnPaid();
	SaveGame();
	Ghost::Instance()->Dismiss();
	HudManager::Instance()->RemoveWelcomeBackDialogue();
	dispose();
}
