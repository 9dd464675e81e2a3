#include "goals/quest/OddJobs.h"

#include "data/config/DebugSettings.h"
#include "engine/utility/MathsHelper.h"
#include "goals/achievements/AchievementManager.h"
#include "goals/quest/QuestManager.h"
#include "screens/hud/HudManager.h"
#include "world/character/Character.h"
#include "world/family/FamilyManager.h"

static constexpr int kiPeopleForOddJobs = 4, kiPeopleForFindPerson = 5;

static Character* OddJobCharacter(uint32_t uiPersonID)
{
	const Person* pPerson = FamilyManager::Instance()->GetFamilyMember(uiPersonID);
	return pPerson ? pPerson->GetCharacter() : nullptr;
}

void OddJobs::Update(double fSeconds)
{
	if (m_bRandomQuestRunning) {
		if (!OddJobCharacter(m_iRandomQuestOwner))
			End(true); // they have moved out
		return;
	}
	if (DebugSettings::Instance()->m_bTestOddJob)
		m_fRandomQuestTimer = 0;
	if ((m_fRandomQuestTimer -= fSeconds) < 0)
		TriggerRandomQuest();
}

// What finds nobody is tried again with the next frame.
void OddJobs::TriggerRandomQuest()
{
	FamilyManager* pFamily = FamilyManager::Instance();
	const bool bTesting = DebugSettings::Instance()->m_bTestOddJob;
	// Counting is free, listing is not, and a small family comes by here in every frame.
	if (!bTesting && pFamily->GetTotalNumPeople() < kiPeopleForOddJobs)
		return;
	const int iPeople = int(pFamily->GetAllPeopleOfAge({.bBabies = false}).size());
	if (!bTesting && iPeople < kiPeopleForOddJobs)
		return;
	const Person* pOwner = pFamily->GetRandomPersonWithinReach();
	if (!pOwner || pOwner->GetIsBaby() || pOwner->GetIsToddler())
		return;

	const int iLastKind = iPeople >= kiPeopleForFindPerson ? QuestManager::kiRandomTaskFindPerson
														   : QuestManager::kiRandomTaskFindObject;
	Give(pOwner->GetPersonID(),
		 bTesting ? QuestManager::kiRandomTaskFindObject : MathsHelper::RandomInt(0, iLastKind));
}

void OddJobs::Give(uint32_t uiPersonID, int iKind)
{
	m_iRandomQuestOwner = uiPersonID;
	m_iCurrentRandomQuest = iKind;
	OddJobCharacter(uiPersonID)->AllocateTask(iKind);
	m_bRandomQuestRunning = true;
	m_fRandomQuestTimer = kfWait;
}

void OddJobs::SetTakenUp(bool bTakenUp)
{
	m_bRandomQuestActive = bTakenUp;
	HudManager::Instance()->RemoveAllContextMenus(); // during a search a door offers other rooms
	HudManager::Instance()->DisableHUD(true);
}

void OddJobs::End(bool bFailed)
{
	// Whoever comes out of hiding ends the job once more.
	if (!m_bRandomQuestRunning || std::exchange(m_bEnding, true))
		return;
	const bool bWasTakenUp = m_bRandomQuestActive;
	Character* pOwner = OddJobCharacter(m_iRandomQuestOwner);
	if (pOwner)
		pOwner->EndTask({.bCancelled = bFailed});
	m_bRandomQuestRunning = m_bRandomQuestActive = m_bEnding = false;

	// One that was never taken up has hidden nothing, and may end behind a menu that has.
	if (bWasTakenUp) {
		HudManager::Instance()->RemoveAllContextMenus();
		HudManager::Instance()->DisableHUD(false);
		HudManager::Instance()->ShowButtons();
	}
	if (pOwner && !bFailed)
		AchievementManager::Instance()->ReportAction(AchievementManager::ACTION_ODD_JOB_COMPLETED);
}
