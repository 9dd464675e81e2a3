#include "goals/minigames/critters/CritterHunt.h"

#include "data/player/PlayerStats.h"
#include "data/player/inventory/Inventory.h"
#include "engine/utility/MathsHelper.h"
#include "game/play/GameMain.h"
#include "game/play/InPlay.h"
#include "goals/achievements/AchievementManager.h"
#include "goals/minigames/critters/GroundCritter.h"
#include "goals/minigames/critters/Moth.h"
#include "goals/quest/QuestManager.h"
#include "goals/tutorial/Tutorial.h"
#include "world/collectable/CollectableManager.h"
#include "world/house/room/Room.h"

static bool OneTimeInFive() { return MathsHelper::RandomFloat(0, 1) <= 0.2; }

CritterHunt::CritterHunt() = default;
CritterHunt::~CritterHunt() = default;

void CritterHunt::OnEnterRoom(Room* pRoom)
{
	constexpr double kfQuietSeconds = 300;
	OnExitRoom(); // the view can jump to a room without leaving the last
	if (Tutorial::Instance()->Running())
		return;
	m_bQuestMode |= Quests().IsQuestActive(QuestGroup::kiQuestCritterClampdown);
	const bool bMiceAbout = GameMain::Instance()->GetGameUpTime() > kfQuietSeconds &&
							PlayerStats::Instance()->m_iMiceRemaining > 0;
	if ((m_bQuestMode || bMiceAbout) && pRoom->IsFamilyRoom() && OneTimeInFive())
		LetLoose(ChooseType(), *pRoom);
}

// Each page of the quest has its own pest.
int CritterHunt::ChooseType() const
{
	constexpr int kaPests[] = {Critter::kiType_Rat, Critter::kiType_Roach, Critter::kiType_Moth};
	const int iStage = Quests().GetQuestStage(QuestGroup::kiQuestCritterClampdown);
	return m_bQuestMode && OneTimeInFive() && iStage >= 0 && iStage < std::ssize(kaPests)
			   ? kaPests[iStage]
			   : Critter::kiType_Mouse;
}

void CritterHunt::LetLoose(int iType, Room& room)
{
	OnExitRoom();
	if (iType == Critter::kiType_Moth)
		m_Critter = New<Moth>().get();
	else
		m_Critter = New<GroundCritter>(iType).get();
	m_Critter->Enter(room);
}

void CritterHunt::OnExitRoom()
{
	if (Ref<Critter> critter = std::exchange(m_Critter, nullptr))
		critter->Remove();
}

bool CritterHunt::Click(double x, double y) { return m_Critter && m_Critter->CatchAt(x, y); }

void CritterHunt::Update(double fSeconds)
{
	if (!m_Critter || !m_Critter->GetRoom() ||
		GameMain::Instance()->GetCurrentGameState() != GameMain::kiGameStateRunning)
		return;
	m_Critter->Update(fSeconds);
	if (m_Critter->GetIsDead()) {
		PayForCatch();
		OnExitRoom();
	}
}

void CritterHunt::PayForCatch()
{
	const double x = m_Critter->GetRoom()->GetRoomOffsetX() + m_Critter->x(), y = m_Critter->y();
	CollectableManager::Instance()->SpawnCoins(x, y, 10);
	CollectableManager::Instance()->SpawnXP(x, y, 5);

	constexpr int32_t kaCounters[] = {InventoryItem::kiCritterRat, InventoryItem::kiCritterCockroach,
									  InventoryItem::kiCritterMoth};
	if (m_Critter->GetType() != Critter::kiType_Mouse)
		return Inventory::Instance()->AddItem(kaCounters[m_Critter->GetType() - Critter::kiType_Rat], 1);
	--PlayerStats::Instance()->m_iMiceRemaining;
	AchievementManager::Instance()->ReportAction(AchievementManager::ACTION_CAUGHT_MOUSE);
}
