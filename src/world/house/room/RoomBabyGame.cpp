/*
 * Plays the slider minigame for a room's baby and turns its result into a reward or a drop.
 * StartBabyGame puts the game on the HUD and hands it BabyMinigameEnded as callback;
 * BreakOffBabyGame ends it as a failure. m_BabyMinigame holds the running game, so a second start
 * is refused until the end has cleared it.
 */
#include "world/house/room/RoomBabyGame.h"

#include "data/player/PlayerStats.h"
#include "data/player/inventory/Inventory.h"
#include "engine/audio/SoundManager.h"
#include "game/play/InPlay.h"
#include "goals/minigames/slider/SliderMiniGame.h"
#include "screens/hud/HudManager.h"
#include "world/character/Character.h"
#include "world/collectable/CollectableManager.h"
#include "world/family/Person.h"
#include "world/house/room/Room.h"

static constexpr int kiBurpCoins = 250;

RoomBabyGame::RoomBabyGame(Room& room) : m_Room(room) {}
RoomBabyGame::~RoomBabyGame() = default;

void RoomBabyGame::StartBabyGame()
{
	if (m_BabyMinigame || !OwnersBody())
		return;
	Ref<SliderMiniGame> game = m_BabyMinigame = New<SliderMiniGame>("", "", true);
	HudManager::Instance()->addChild(game);
	game->SetPos(OwnersBody()->GetPosition());
	game->StartGame(Bind(&m_Room, &RoomBabyGame::BabyMinigameEnded));
}

void RoomBabyGame::BabyMinigameEnded(bool bSuccess)
{
	// The member is emptied before the game leaves the HUD, and the local Ref keeps the game alive
	// until it has been removed.
	if (Ref<SliderMiniGame> game = std::exchange(m_BabyMinigame, nullptr))
		game->removeFromParent();
	Character* pCarrier = OwnersBody();
	if (!pCarrier)
		return;
	if (!bSuccess)
		return pCarrier->DropBaby(m_Room.GetOwner() ? m_Room.GetOwner()->GetCharacter() : nullptr);

	Inventory::Instance()->SetItem(InventoryItem::kiItemBabyMGTS,
								   PlayerStats::Instance()->GetEstimatedServerTime());
	SoundManager::PlaySound("belching.mp3", 0.5, Bind(&m_Room, &RoomBabyGame::burpFinished));
	pCarrier->BurpBaby();
	// Adding the room's x turns a place in the room into one on the screen, and -100 lifts it, as
	// y grows downwards. With the room at x -300, a carrier at (500, 400) gives (200, 300).
	Vec2F vAbove = pCarrier->GetPosition().Add(Vec2F(m_Room.x(), -100));
	CollectableManager::Instance()->SpawnCoins(vAbove.x, vAbove.y, kiBurpCoins);
	HudManager::Instance()->PopText("Burping Bonus!", vAbove.x, vAbove.y, 200, 50);
}

void RoomBabyGame::BreakOffBabyGame()
{
	if (!m_BabyMinigame)
		return;
	m_BabyMinigame->Stop();
	BabyMinigameEnded(false);
}

void RoomBabyGame::burpFinished()
{
	// The carrier is looked up again because it may have gone since the sound started.
	if (Character* pCarrier = OwnersBody())
		pCarrier->BurpEnded();
}
