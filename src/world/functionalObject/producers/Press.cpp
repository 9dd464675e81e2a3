#include "world/functionalObject/producers/Press.h"

#include "engine/audio/SoundManager.h"
#include "game/play/InPlay.h"
#include "goals/quest/QuestGroup.h"
#include "online/server/LocalPushManager.h"
#include "online/server/ServerManager.h"
#include "screens/ghost/Ghost.h"

static ProducerSettings PressSettings()
{
	return {
		.uiQuest = QuestGroup::kiQuestPressingMatter,
		.sCaption = "Pressing: {name}",
		.bHoldsFromStart = false,
		.record = {.bSavesEnd = true},
		.skip = {.fee = SkipFees::ByTheDay,
				 .sLabel = "Skip Pressing",
				 .sQuestion = "Are you sure you want to skip this cooking time?",
				 .sReason = "Skip Pressing Time"},
		.look = {.sSheet = "pressroom", .vFoot = {0, 180}, .vPanel = {0, -120}, .vSmoke = Vec2F(0, -20)},
		.sounds = {.sWork = "FruitPress.mp3"},
		.ready = {LocalPushManager::NOTIFICATION_PRESS_READY},
		.started = {"Pressing: {row}", ServerManager::kiLogTypeFuncObjPressing},
		.finished = {"Press Finished", ServerManager::kiLogTypeFuncObjPressFinished},
		.stored = {"Press Stored Item: {row}", ServerManager::kiLogTypeFuncObjPressStore},
	};
}

Press::Press(int x, int y, int iType)
	: RecipeProducer(x, y, iType, PressSettings(), {.sTimeLabel = "Takes: ", .sProcess = "Pressing"})
{
	StandPicture("PRESS_old");
}

void Press::SetFixed()
{
	StandPicture("PRESS_new");
	ShowState();
}

void Press::Enter()
{
	RecipeProducer::Enter();
	SoundManager::PlayExternalAmbience(true);
}

void Press::Exit()
{
	RecipeProducer::Exit();
	SoundManager::StopExternalAmbience();
}

void Press::MouseClick(const Vec2F& vTap)
{
	if (IsInOrder())
		RecipeProducer::MouseClick(vTap);
	else if (CanOpen())
		Ghost::Instance()->ShowText(
			"You need to fix this pressing machine before it can be used. See the quest list.");
}
