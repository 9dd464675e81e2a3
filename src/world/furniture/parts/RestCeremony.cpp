/*
 * Runs the rest as a small clockwork: TryStart locks the person, Update hands out energy after
 * each pause, and End gives the closing credit. BreakOff undoes the lock for both ways out.
 */
#include "world/furniture/parts/RestCeremony.h"

#include "data/player/CoolDown.h"
#include "engine/audio/SoundManager.h"
#include "game/QMR.h"
#include "game/play/InPlay.h"
#include "goals/achievements/AchievementManager.h"
#include "goals/quest/QuestManager.h"
#include "goals/tutorial/Tutorial.h"
#include "screens/hud/HudManager.h"
#include "world/collectable/CollectableManager.h"
#include "world/furniture/FurnitureObject.h"

// Less than a second left counts as ready.
bool RestCeremony::IsReady() const { return m_Kind.pCoolDown()->m_fTimer < 1; }

bool RestCeremony::TryStart()
{
	if (QMR::m_bVisitingMode)
		return false;
	if (!IsReady()) {
		m_Piece.ShowTimeLeft(m_Kind.sWaitLabel, m_Kind.pCoolDown()->m_fTimer);
		return false;
	}
	if (Tutorial::Instance()->Running())
		return false;
	// All refusals come before this, so a failed try changes nothing. The cool-down runs from the
	// start of the rest, and breaking off does not give it back.
	m_Kind.pCoolDown()->Start();
	LockCharacter(true, {.cancelAction = false});
	SetCeremonyActive(true);
	m_bCeremonyPlaying = true, m_fCeremonyTimer = 0, m_iEnergyReleased = 0;
	SoundManager::PlaySound("NapSleepBonusV01.mp3");
	return true;
}

bool RestCeremony::Update(double fSeconds)
{
	constexpr double kfPause = 2;
	constexpr int kiEnergy = 3;
	if (!m_bCeremonyPlaying || (m_fCeremonyTimer += fSeconds) <= kfPause)
		return false;
	m_fCeremonyTimer = 0;
	// The first three pauses each bring one energy and the fourth ends the rest, so it lasts a
	// little over eight seconds.
	if (m_iEnergyReleased++ == kiEnergy)
		return End(), true;
	const Vec2F vCentre = m_Piece.GetCentreOnScreen();
	CollectableManager::Instance()->SpawnEnergy(vCentre.x - 80, vCentre.y, 1, {.bPastCap = true});
	return false;
}

bool RestCeremony::BreakOff()
{
	// Without a ceremony playing nothing is unlocked, so a second call does not lift a lock that
	// somebody else has set.
	if (!std::exchange(m_bCeremonyPlaying, false))
		return false;
	LockCharacter(false);
	SetCeremonyActive(false);
	return true;
}

void RestCeremony::End()
{
	BreakOff();
	HudManager::Instance()->PopText(m_Kind.sOverText, QMR::kiScreenWidth / 2, 200, 220);
	Quests().TriggerFurnitureInteraction(m_Kind.sQuestCategory, m_Piece.GetRoom());
	AchievementManager::Instance()->ReportAction(m_Kind.uiAchievementAction);
	SoundManager::PlaySound(m_Kind.sOverSound);
}
