/*
 * Takes the player through a new level, from the queued popup to the things that the level opens.
 * RequestLevelUp queues ShowLevelUp, which logs the level and tries to celebrate it.
 * LevelUpDismissed then grows the plants, brings rubbish, hands out the unlocks and saves. If the
 * celebration can't be shown, ShowLevelUp calls LevelUpDismissed itself, so that nothing of the
 * level is lost.
 */
#include "game/play/GameLevelUp.h"

#include "data/player/PlayerStats.h"
#include "game/play/GameMain.h"
#include "game/play/Occasions.h"
#include "goals/grocer/ChallengeManager.h"
#include "goals/level/LevelUpBox.h"
#include "online/analytics/AnalyticsManager.h"
#include "online/server/ServerManager.h"
#include "screens/hud/HudManager.h"
#include "screens/menu/PopupManager.h"
#include "world/functionalObject/appliances/Toilet.h"
#include "world/functionalObject/appliances/WashingBasket.h"
#include "world/functionalObject/appliances/WashingMachine.h"
#include "world/furniture/CardboardBox.h"
#include "world/furniture/FurnitureManager.h"
#include "world/house/House.h"
#include "world/house/door/Door.h"
#include "world/house/special/grounds/Garden.h"
#include "world/house/special/grounds/Orchard.h"
#include "world/house/special/indoors/BathRoom.h"
#include "world/house/special/street/Exterior.h"
#include "world/object/RubbishManager.h"

// As the player sees them.
static constexpr int kiLevelRubbish = 4, kiLevelBathroom = 5, kiLevelOven = 7, kiLevelUtilityRoom = 8,
					 kiLevelGrocer = 10, kiLevelWindow = 12;

// The stored level counts from 0 and the shown one from 1: a stored 4 is shown as 5, the level
// that brings the bathroom. The constants above are compared with this value, not with the stored
// one.
static int ShownLevel() { return PlayerStats::Instance()->GetLevel() + 1; }

void GameLevelUp::RequestLevelUp()
{
	PopupManager::Instance()->RequestPopup(PopupManager::POPUP_TYPE_LEVEL_UP,
										   Bind(&m_Game, &GameLevelUp::ShowLevelUp),
										   {.bPriority = true, .fDelay = 0.1});
}

void GameLevelUp::ShowLevelUp()
{
	std::string sLevel = std::to_string(ShownLevel());
	ServerManager::Instance()->AddGSLog("level_up", sLevel);
	AnalyticsManager::Instance()->TrackEvent("Player Level up - " + sLevel);

	// The box must know its level before Celebrate is asked to show it.
	m_Game.GetMenu<LevelUpBox>()->SetLevel(ShownLevel());
	if (Occasions::Instance()->Celebrate(LevelUpBox::ksName))
		return;
	// Without its screen the level still counts.
	PopupManager::Instance()->DismissPopup(PopupManager::POPUP_TYPE_LEVEL_UP);
	// Comes before CheckLevelUp because it reads the level from PlayerStats: were that raised
	// first, the unlocks of the level just reached would be passed over.
	LevelUpDismissed();
	PlayerStats::Instance()->CheckLevelUp();
}

void GameLevelUp::LevelUpDismissed()
{
	m_Game.GetHouse()->GetGarden()->GrowAll();
	m_Game.GetHouse()->GetOrchard()->GrowAll();
	if (ShownLevel() >= kiLevelRubbish)
		RubbishManager::Instance()->FloodHouseWithRubbish();
	LevelUpUnlocks(ShownLevel());
	// Saved last, so that the grown plants, the rubbish and the new boxes are all there to be
	// saved.
	m_Game.SaveGame();
}

// A player who stands before the door sees at once that the room behind it can be built.
static void OfferToBuild(House& house, Room* pFrom, Room* pRoom)
{
	// Doors are touched only in the room the player is in; anywhere else the offer is left out.
	if (house.GetCurrentRoom() != pFrom)
		return;
	for (Door* pDoor : pFrom->GetAllDoors())
		if (pDoor->GetConnectingRoom() == pRoom)
			pDoor->ShowConstructButton();
}

// A room that was opened early has had its boxes then.
template <class Appliance> static void DeliverIfMissing(Room* pRoom, int iGridX, int iGridY, int iContents)
{
	// Both tests must pass: a built room gets no box, and nor does an unbuilt one that already
	// holds such an appliance.
	if (!pRoom->IsBuilt() && !pRoom->HasFunctionalObjectOfClass<Appliance>())
		New<CardboardBox>(iGridX, iGridY, iContents, pRoom);
}

void GameLevelUp::LevelUpUnlocks(int iLevel)
{
	House& house = *m_Game.GetHouse();
	Occasions::Instance()->StartQuests(iLevel);
	house.SetRoomsConstructible(iLevel);

	// Each case answers to its own level alone, so this must be called once for every level
	// reached. A jump from 4 to 7 would bring the oven but not the toilet.
	switch (iLevel) {
	case kiLevelBathroom:
		OfferToBuild(house, house.GetLivingRoom(), house.GetBathroom());
		DeliverIfMissing<Toilet>(house.GetBathroom(), 17, 3, CardboardBox::kiContentsToilet);
		break;
	case kiLevelOven:
		New<CardboardBox>(12, 1, CardboardBox::kiContentsOven, house.GetKitchen(), "Oven");
		HudManager::Instance()->SetupBankUpgrade();
		break;
	case kiLevelUtilityRoom:
		house.GetHub()->SetLocked();
		OfferToBuild(house, house.GetKitchen(), house.GetUtilityRoom());
		DeliverIfMissing<WashingMachine>(house.GetUtilityRoom(), 12, 1,
										 CardboardBox::kiContentsWashingMachine);
		DeliverIfMissing<WashingBasket>(house.GetUtilityRoom(), 18, 1, CardboardBox::kiContentsWashingBasket);
		break;
	case kiLevelGrocer:
		ChallengeManager::Instance()->GenerateList(ChallengeManager::CHALLENGE_GROCER);
		// A player already outside sees the stall at once; one who is elsewhere is told to go and
		// look.
		if (house.GetCurrentRoom() == house.GetExterior())
			house.GetExterior()->LoadStall();
		else
			m_Game.ShowPopup("Hey - there's something going on at the front door. I think someone has left "
							 "something for you...");
		break;
	case kiLevelWindow:
		m_Game.ShowPopup(
			"You’re doing great! So great, in fact, that I’ve left a very special gift for you in "
			"your Inventory. Go take a look!");
		AwardWindow();
		break;
	}
}

// Made as a single piece under "Windows".
void GameLevelUp::AwardWindow() { FurnitureManager::Instance()->CreateFurnitureItem(1, "Windows"); }
