/*
 * Keeps a chamber's mining progress in one inventory number and derives state, time left and
 * reminder from it. Numbers up to STATE_COLLECTED are states and larger ones are start times, so a
 * drill needs no ticking: GetState compares its start with the server time. Changes made here go
 * through Store, which also renews the reminder and saves the game.
 */
#include "world/object/mining/MetalSeam.h"

#include "data/player/PlayerStats.h"
#include "data/player/inventory/Inventory.h"
#include "data/tables/GameStats.h"
#include "game/play/InPlay.h"
#include "goals/minigames/caves/CrystalCaves.h"
#include "goals/quest/QuestManager.h"
#include "goals/quest/tasks/QuestTask.h"
#include "online/server/LocalPushManager.h"
#include "online/server/ServerManager.h"
#include "world/house/House.h"
#include "world/house/special/grounds/CavesRoom.h"

int MetalSeam::GetRow() const
{
	// Metal types count from 1 and rows from 0, so type 2 is row 1.
	return CrystalCaves::Instance()->GetRoomWithID(m_iChamber)->GetMetalType() - 1;
}

std::string MetalSeam::GetName() const
{
	const auto* pMetals = GameStats::Instance()->GetConsumableCategory("Metal");
	return pMetals && GetRow() < std::ssize(*pMetals) ? (*pMetals)[GetRow()].m_NameString : "metal";
}

std::string MetalSeam::DescribeYield() const { return std::to_string(kiIngots) + " ingots of " + GetName(); }

int32_t MetalSeam::Stored() const
{
	return Inventory::Instance()->GetNumItem(InventoryItem::kiCaveRoomMetalStart + m_iChamber);
}

void MetalSeam::Store(int32_t iValue)
{
	Inventory::Instance()->SetItem(InventoryItem::kiCaveRoomMetalStart + m_iChamber, iValue, 0);
	ScheduleReminder();
	SaveGame();
}

int MetalSeam::GetSecondsLeft() const
{
	const int64_t iStart = Stored();
	if (iStart <= STATE_COLLECTED)
		return 0;
	// An hour after the start this gives 86400 - 3600 = 82800. The clamp keeps a clock that is
	// behind the start from showing more than a day.
	return int(std::clamp<int64_t>(iStart + TIME_TO_MINE - PlayerStats::Instance()->GetEstimatedServerTime(),
								   0, TIME_TO_MINE));
}

MetalSeam::State MetalSeam::GetState() const
{
	if (Stored() <= STATE_UNUSED)
		return STATE_UNUSED;
	if (Stored() == STATE_COLLECTED)
		return STATE_COLLECTED;
	// A stored STATE_COLLECTABLE has no seconds left, so it ends up here the same way as a start
	// time over a day old.
	return GetSecondsLeft() > 0 ? STATE_MINING : STATE_COLLECTABLE;
}

void MetalSeam::StartMining()
{
	Store(PlayerStats::Instance()->GetEstimatedServerTime());
	ServerManager::Instance()->AddLog("Mining: " + std::to_string(m_iChamber),
									  ServerManager::kiLogTypeMiningStart);
}

void MetalSeam::Collect(int iForQuests, const std::string& sLog, int iLogType)
{
	// The ingots go in first, so that the save inside Store holds both them and the new state.
	// Either way of collecting yields kiIngots; iForQuests only changes what the quests are told.
	Inventory::Instance()->AddItem(InventoryItem::kiMetalOffset + GetRow(), kiIngots);
	Store(STATE_COLLECTED);
	Quests().ReportCropAction(GetRow(), TheHouse().GetCavesRoom(), QuestTask::kiQuestTaskTypeHarvest,
							  iForQuests);
	ServerManager::Instance()->AddLog(sLog + std::to_string(m_iChamber) + ":" + std::to_string(GetRow()),
									  iLogType);
}

void MetalSeam::CollectByHand() { Collect(kiIngots, "Mined: ", ServerManager::kiLogTypeMined); }
void MetalSeam::CollectByMachine() { Collect(1, "AutoMined: ", ServerManager::kiLogTypeAutoMine); }

void MetalSeam::ScheduleReminder()
{
	// Drills with 5000 and 3000 seconds left give 3000. With none running it stays empty, and the
	// old notification is cancelled without a new one.
	std::optional<int> soonest;
	for (int i = 0; i < CrystalCaves::NUM_CAVE_ROOMS; ++i)
		if (!CrystalCaves::Instance()->IsRoomLockedByID(i))
			if (const int iLeft = MetalSeam(i).GetSecondsLeft(); iLeft > 0)
				soonest = std::min(iLeft, soonest.value_or(iLeft));

	LocalPushManager* pPush = LocalPushManager::Instance();
	pPush->cancelNotification(LocalPushManager::NOTIFICATION_MINING_READY);
	if (soonest)
		pPush->ScheduleNotification(LocalPushManager::NOTIFICATION_MINING_READY, *soonest, "Metal Ready",
									"You’ve just finished mining some metal! It’s ready to collect.");
}
