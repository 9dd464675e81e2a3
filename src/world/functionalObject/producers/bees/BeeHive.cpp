/*
 * Runs the hive from its repair to the collecting of its product. Until SetFixed it shows as
 * broken, and while it isn't in order a tap only brings a hint about quests. After that a tap
 * leads to the flower menu or, during and after a job, to the panel. The state decides both the
 * length of the run and whether another phase follows, so it has to be set before either is asked
 * for.
 */
#include "world/functionalObject/producers/bees/BeeHive.h"

#include "game/play/InPlay.h"
#include "goals/quest/QuestGroup.h"
#include "online/server/LocalPushManager.h"
#include "online/server/ServerManager.h"
#include "screens/ghost/Ghost.h"
#include "world/functionalObject/producers/bees/FlowerMenu.h"

static ProducerSettings HiveSettings()
{
	return {
		.uiQuest = QuestGroup::kiQuestQueenBee,
		.sCaption = "The bees are busy, busy, busy! - honey ready in",
		.bHoldsFromStart = false,
		.record = {.iCodeOfFirstRow = 0, .iWorkingState = BeeHive::kiStatePollinateNew},
		.skip = {.sQuestion = "Are you sure you want to skip this growing time?",
				 .sReason = "Skip Cooking Time",
				 .bTestsPurseFirst = true},
		.look = {.sSheet = "hiveroom",
				 .vFoot = {0, 242},
				 .vPanel = {0, -40},
				 .iWorking = ProducerSettings::kiStill,
				 .iReady = SpriteAnimator::kiBounceXY,
				 .bPanelOnTap = true},
		.ready = {LocalPushManager::NOTIFICATION_HIVE_READY, "Hive Ready", "The Hive is ready"},
		.started = {"Hive: {row}", ServerManager::kiLogTypeFuncObjHiveStock},
		.stored = {"Hive Stored: {row}", ServerManager::kiLogTypeFuncObjHiveStore},
	};
}

BeeHive::BeeHive(int x, int y, int iType) : Producer(x, y, iType, HiveSettings()) {}

void BeeHive::MouseClick(const Vec2F&)
{
	if (!CanOpen())
		return;
	// Tested before idleness, since a hive that is out of order may be idle too and must not offer
	// flowers.
	if (!IsInOrder())
		Ghost::Instance()->ShowText(
			"The hive is empty.There are new quests for you to get the hive buzzing again!");
	else if (IsIdle())
		RunMenu<FlowerMenu>();
	else
		TogglePanel();
}

void BeeHive::SetFixed()
{
	// Only the first call redraws; exchange returns the old value, so a repeated one does nothing.
	if (!std::exchange(m_bFixed, true))
		ShowState();
}

void BeeHive::ShowState()
{
	StandPicture(m_bInStock ? "HIVE_FULL" : m_bFixed ? "HIVE" : "HIVE_BROKEN");
	Producer::ShowState();
}

// Whatever the table says, all products take as long.
double BeeHive::GetTimeToCookItem(int) const
{
	// 20 hours are 72000 seconds. Each of the two older phases gets 36000, which adds up to the
	// same run.
	constexpr double kfRun = 20 * 3600;
	return m_iState == kiStateActive || m_iState == kiStatePollinate ? kfRun / 2 : kfRun;
}

bool BeeHive::IsWorkingState(int iState) const
{
	return iState == kiStateActive || iState == kiStatePollinate || iState == kiStatePollinateNew;
}

bool BeeHive::BeginNextPhase()
{
	if (m_iState != kiStateActive)
		return false;
	// The state changes before StartTimer, so that the bar gets the length of the new phase. From
	// any other state the answer is false, and the job ends.
	m_iState = kiStatePollinate;
	StartTimer();
	SetDirty();
	return true;
}

std::string BeeHive::GetSkipQuestion() const
{
	return m_iState == kiStatePollinate ? "Are you sure you want to skip the pollination time?"
										: Producer::GetSkipQuestion();
}
