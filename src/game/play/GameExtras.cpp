/*
 * Shows the party checklist, starts the party and tells the player about videos. The ticks are
 * read from the party quests, and an inventory item remembers that a party is due. For the videos,
 * the handler says whether there is one, and the ghost's record of messages whether the player has
 * heard of them.
 */
#include "game/play/GameExtras.h"

#include "data/player/inventory/Inventory.h"
#include "game/play/GameMain.h"
#include "goals/quest/QuestManager.h"
#include "online/ad/TapJoyHandler.h"
#include "screens/ghost/Ghost.h"
#include "screens/hud/HudTiledItemChecklist.h"
#include "world/house/House.h"
#include "world/house/special/indoors/Hall.h"

// One for each party quest, in their order.
static constexpr struct
{
	const char *sPicture, *sLabel;
} kaPartyItems[] = {
	{"balloons", "Balloons"},
	{"bunting", "Bunting"},
	{"hats", "Hats"},
	{"popper", "Party Poppers"},
	{"table_cloth", "Table Cloth"},
	{"plates", "Paper Plates"},
	{"cake_base", "Cake"},
	{"pasta", "Pasta"},
	{"invite", "Invites"},
};
static constexpr int kiNumPartyItems = std::size(kaPartyItems), kiLastPartyItem = kiNumPartyItems - 1;
static constexpr int kiTileSize = 100, kiColumns = 3;

static std::string PartyPicture(const std::string& sFolder, int iItem)
{
	return "hud/PartyChecklist/" + sFolder + kaPartyItems[iItem].sPicture + ".png";
}

// A number outside 0 to 8 gives an empty string instead of reading past the table.
std::string GameExtras::GetChecklistItemNameLarge(int iItem)
{
	return iItem >= 0 && iItem < kiNumPartyItems ? PartyPicture("large/", iItem) : "";
}

void GameExtras::ShowChecklist(int iItem)
{
	std::vector<std::string> aPictures, aLabels;
	std::vector<bool> aCollected;
	for (int i = 0; i < kiNumPartyItems; ++i) {
		aPictures.push_back(PartyPicture("", i));
		aLabels.push_back(kaPartyItems[i].sLabel);
		// The position in the table is the distance from the first party quest: the hats, at 2,
		// stand for kiQuestParty1 + 2. Moving an entry would tick the wrong thing.
		aCollected.push_back(m_Game.GetQuestManager()->IsQuestComplete(QuestGroup::kiQuestParty1 + i));
	}
	const bool bLast = iItem == kiLastPartyItem;
	// Marked before the list is up, so that OfferMissedParty finds it if the player gets no
	// further.
	if (bLast)
		Inventory::Instance()->SetItem(InventoryItem::kiHousewarmingDue, 1);
	const char* sText =
		bLast
			? "You've collected everything you need for the party. Click OK and let's get this party started!"
			: "Here is the list of things we still need to collect for the party. Get them by completing "
			  "more quests from your family members.";
	auto pChecklist =
		New<HudTiledItemChecklist>(sText, aPictures, aLabels, aCollected, kiTileSize, kiColumns);
	pChecklist->Show();
	pChecklist->UnlockItem(iItem);
}

void GameExtras::StartParty() { m_Game.GetHouse()->GetEntranceHall()->StartParty(); }

void GameExtras::OfferMissedParty()
{
	if (Inventory::Instance()->HasItem(InventoryItem::kiHousewarmingDue))
		ShowChecklist(kiLastPartyItem);
}

bool GameExtras::VideoAvailable() const { return TapJoyHandler::Instance()->HasVideo(); }

void GameExtras::LaunchVideo() { TapJoyHandler::Instance()->LaunchVideo(); }

// On false onDismissed is dropped without being called, so the caller has to go on by itself.
bool GameExtras::ShowGhostVideoMessage(std::function<void()> onDismissed)
{
	Ghost* pGhost = Ghost::Instance();
	if (!VideoAvailable() || pGhost->MessageShown(Ghost::kiMessageVideoReward))
		return false;
	// Saved before the ghost speaks, which makes the message count as shown even if it is cut
	// short.
	pGhost->SaveMessage(Ghost::kiMessageVideoReward);
	pGhost->ShowText("You can now earn free jewels by watching videos!",
					 {.onDismissed = std::move(onDismissed),
					  .bEntrance = true,
					  .bOutro = true,
					  .iEmotion = Ghost::kiEmotionBeaming});
	return true;
}

// The button waits for the ghost's message, and disappears whenever no video is available.
bool GameExtras::ShowVideoButton() const
{
	return VideoAvailable() && Ghost::Instance()->MessageShown(Ghost::kiMessageVideoReward);
}
