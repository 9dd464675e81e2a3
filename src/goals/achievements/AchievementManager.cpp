/*
 * Passes what happens in play to the achievements, and takes those that are met through popup and
 * saving. A report only moves progress and may cause a save; the popup is requested by the scan
 * that Update starts every few seconds. When the queue runs that request, UnlockAchievement
 * settles the state and shows the card. The dirty flags tie this together: whoever wants a record
 * saved sets one, and SaveToServer gathers and clears them all.
 */
#include "goals/achievements/AchievementManager.h"

#include "data/config/DebugSettings.h"
#include "engine/audio/SoundManager.h"
#include "game/QMR.h"
#include "goals/achievements/AchievementDefBase.h"
#include "goals/achievements/AchievementPopup.h"
#include "goals/tutorial/Tutorial.h"
#include "online/server/gamedata/GameDataManager.h"
#include "platform/base/Members.h"
#include "screens/hud/HudManager.h"
#include "screens/menu/PopupManager.h"

static constexpr double UNLOCK_CHECK_FREQUENCY = 5;

AchievementManager::AchievementManager()
{
	// Made in the order of the rules, so a position means the same in both lists.
	for (const AchievementRule& rule : AchievementRule::All())
		achievementDefs.push_back(std::make_unique<AchievementDefBase>(rule));
}

AchievementManager::~AchievementManager() = default;

int AchievementManager::GetAchievementCount() const { return int(achievementDefs.size()); }

AchievementDefBase* AchievementManager::GetAchievementDef(int iPosition) const
{
	// A negative position becomes a huge size_t, and so gives null as well.
	return size_t(iPosition) < achievementDefs.size() ? achievementDefs[iPosition].get() : nullptr;
}

// ---- Loading

void AchievementManager::InitFromServerData(const Value& records)
{
	completeAchievementsCount = 0;
	// Records are matched by type and not by place, so their order is free, and one of unknown
	// type is passed over.
	for (const Value& record : ListOf(records))
		for (const auto& def : achievementDefs)
			if (def->GetType() == TextOf(record, "type")) {
				def->InitFromServerDataObject(record);
				completeAchievementsCount += def->IsUnlocked();
			}
}

void AchievementManager::PostLoadInit()
{
	for (const auto& def : achievementDefs)
		def->PostLoadInit();
}

// ---- In play

void AchievementManager::ReportShared(const std::string& sType)
{
	ReportAction(ACTION_SHARED, Value{{"shareType", sType}});
}

void AchievementManager::ReportAction(uint32_t uiAction) { ReportAction(uiAction, Value()); }

void AchievementManager::ReportAction(uint32_t uiAction, const Value& details)
{
	// At a neighbour's most of it is the neighbour's merit.
	constexpr uint32_t kuiAnywhere = ACTION_SHARED | ACTION_ADDED_NEIGHBOUR | ACTION_PHOTO_TAKEN |
									 ACTION_CAUGHT_MOUSE | ACTION_STAT_CHANGED;
	if (!DebugSettings::m_bEnableAchievements || (QMR::m_bVisitingMode && !(uiAction & kuiAnywhere)))
		return;
	bool bChanged = false;
	// One report can serve several achievements, so the loop goes on after a match.
	for (const auto& def : achievementDefs)
		if (def->ReportAction(uiAction, details))
			bChanged = def->dirty = true;
	if (bChanged)
		SaveToServer();
}

void AchievementManager::Update(double fSeconds)
{
	if (Tutorial::Instance()->Running() || !DebugSettings::m_bEnableAchievements ||
		(unlockCheckTimer += fSeconds) < UNLOCK_CHECK_FREQUENCY)
		return;
	unlockCheckTimer = 0;
	Scan();
}

// The queue takes one popup of a kind, so those that are ready together come one scan after the other.
void AchievementManager::Scan()
{
	for (int i = 0; i < GetAchievementCount(); ++i) {
		achievementDefs[i]->Refresh();
		// Asked again at each scan for as long as it is ready, so a request that the queue didn't
		// take isn't lost.
		if (achievementDefs[i]->GetState() == AchievementDefBase::STATE_READY_TO_UNLOCK)
			PopupManager::Instance()->RequestPopup(PopupManager::POPUP_TYPE_ACHIEVEMENT,
												   Bind(this, &AchievementManager::UnlockAchievement, i));
	}
	SaveToServer();
}

void AchievementManager::UnlockAchievement(int iPosition)
{
	AchievementDefBase& def = *achievementDefs[iPosition];
	// Unlocked and handed over for saving before the card appears, so the next scan doesn't ask
	// for it again.
	def.SetState(AchievementDefBase::STATE_UNLOCKED);
	def.dirty = true;
	SaveToServer();
	SoundManager::PlaySound("AchievementCompleteV01.mp3");
	New<AchievementPopup>(iPosition)->Show();
}

// ---- Saving

void AchievementManager::SaveToServer()
{
	Value records = Value::array();
	for (const auto& def : achievementDefs)
		if (std::exchange(def->dirty, false))
			records.push_back(def->GetAsServerDataObject());
	if (!records.empty())
		GameDataManager::Instance()->SaveAchievements(std::move(records));
}
