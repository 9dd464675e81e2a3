/*
 * Describes the yarn machine to OldMachine, which does the rusting, repairing and tapping, and
 * adds one step to the storing: the harvest is reported to the quests before the base class puts
 * the product away.
 */
#include "world/functionalObject/producers/crafts/YarningMachine.h"

#include "goals/quest/QuestGroup.h"
#include "online/server/LocalPushManager.h"
#include "screens/ghost/Ghost.h"

YarningMachine::YarningMachine(int x, int y, int iType)
	: OldMachine(x, y, iType,
				 {.pWork = "Yarning",
				  .pRusty = "YARN_MACHINE_OLD",
				  .pRepaired = "YARN_MACHINE_NEW",
				  .uiQuest = QuestGroup::kiQuestYarnDIY,
				  .iIntroduction = Ghost::kiMessageYarnMachine1,
				  .pSound = "YarnSpinningMachine.mp3",
				  .ready = {LocalPushManager::NOTIFICATION_YARN_READY, "Item Ready",
							"You've just made some {name} and it's ready to collect!"}})
{}

void YarningMachine::StoreFood()
{
	ReportHarvest();
	OldMachine::StoreFood();
}
