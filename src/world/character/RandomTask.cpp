/*
 * Carries a favour from its offer to its reward. AllocateTask() marks the asker, a tap on the icon
 * starts the game, and Open() shows the request. Found() reports success to the quests, while
 * EndTask() pays the player or calls the game off. The flags live in the Character; the kind of
 * task and the number of the hidden object are kept here. In a search for a person, Found() runs
 * on the body that was looked for, not on the asker's.
 */
#include "world/character/RandomTask.h"

#include "data/player/PlayerStats.h"
#include "engine/utility/MathsHelper.h"
#include "game/play/InPlay.h"
#include "goals/quest/QuestManager.h"
#include "screens/WhatIsOpen.h"
#include "screens/ghost/Ghost.h"
#include "screens/hud/HudManager.h"
#include "world/character/Character.h"
#include "world/character/ai/AIController.h"
#include "world/collectable/CollectableManager.h"
#include "world/family/FamilyManager.h"
#include "world/house/House.h"
#include "world/object/HiddenObject.h"

void RandomTask::AllocateTask(int iKind)
{
	m_Body.m_bHasTask = true;
	m_Body.m_bTaskShown = false;
	m_iTaskType = iKind;
}

// ---- Asking

void RandomTask::TaskIconClicked()
{
	const Person* pOwner = HouseOwner();
	if (!pOwner || pOwner->GetCharacter()->GetIsSitting() || pOwner->GetCharacter()->GetIsSleeping())
		return;
	// No second quest can start here. The tap then counts just for somebody who is sought: they
	// are found and give a hug.
	if (Quests().isRandomQuestActive() || !MayNow(Want::Control)) {
		if (m_Body.IsSought()) {
			Found();
			m_Body.GetAIController()->Clicked();
		}
		return;
	}
	const std::string sRequest = m_iTaskType == QuestManager::kiRandomTaskHideAndSeek  ? StartHideAndSeek()
								 : m_iTaskType == QuestManager::kiRandomTaskFindObject ? StartFindObject()
																					   : StartFindPerson();
	// An empty request means that there was no spot for the object or nobody to look for. Open()
	// is skipped, so m_bTaskShown stays false and EndTask() won't go on to CallOff().
	sRequest.empty() ? Quests().EndRandomQuest(true) : Open(sRequest);
}

void RandomTask::Open(const std::string& sRequest)
{
	m_Body.m_bTaskShown = true;
	Quests().SetRandomTaskRunning(true);
	LockCharacter(true);
	HudManager::Instance()->HideButtons();
	HudManager::Instance()->HideForOddJob(true);
	Ghost::Instance()->ShowTextPerson(sRequest, int(m_Body.GetPerson()->GetPersonID()));
}

std::string RandomTask::StartHideAndSeek()
{
	// The two flags end in different places: Found() clears the hiding, EndTask() the ban on being
	// sent somewhere.
	m_Body.m_bIsHiding = m_Body.m_bGoToDisabled = true;
	m_Body.GetAIController()->Hide();
	return "Let's play hide and seek, bet you can't find me!";
}

std::string RandomTask::StartFindObject()
{
	Room* pRoom = TheHouse().GetRandomRoom(m_Body.GetPerson()->GetLocation(), true);
	// No room and no free spot both end up as nullopt, so one test covers them.
	const std::optional<Vec2F> vSpot = pRoom ? pRoom->FindValidRandomFloorPositionForObject() : std::nullopt;
	if (!vSpot)
		return {};
	// Kept for Thanks(), which needs the same number to pick the closing words.
	m_iHiddenObjectID = MathsHelper::RandomInt(0, HiddenObject::kiMaxHiddenObjects - 1);
	auto object = New<HiddenObject>(int(vSpot->x), int(vSpot->y), m_iHiddenObjectID);
	pRoom->AddHiddenObject(object);
	return object->GetStartText();
}

std::string RandomTask::StartFindPerson()
{
	const Person* pSought = FamilyManager::Instance()->GetRandomPersonWithinReach(m_Body.GetPerson());
	if (!pSought)
		return {};
	// CallOff() finds the person again by this number.
	Quests().SetFindPersonID(int(pSought->GetPersonID()));
	pSought->GetCharacter()->SetFindPerson(true);
	return "I'm looking for " + pSought->GetFullName() + ". Can you find " +
		   (pSought->GetGender() == Person::kiGenderMale ? "him" : "her") + " for me?";
}

// ---- The end

void RandomTask::Found()
{
	// The hider of a game that was given up is still hiding, but is nothing to do with the next task.
	const bool bWanted = m_Body.m_bIsFindPerson || (m_Body.m_bHasTask && m_Body.m_bTaskShown &&
													m_iTaskType == QuestManager::kiRandomTaskHideAndSeek);
	// bWanted has to be worked out before this, because the steps from here on clear marks that it
	// reads.
	if (std::exchange(m_Body.m_bIsHiding, false))
		m_Body.GetAIController()->EndHide();
	m_Body.SetFindPerson(false);
	if (bWanted)
		Quests().EndRandomQuest();
}

void RandomTask::EndTask(const EndTaskOptions& options)
{
	// The flag comes down first, so a second call returns here and the reward isn't paid twice.
	if (!std::exchange(m_Body.m_bHasTask, false))
		return;
	m_Body.m_bGoToDisabled = false;
	if (!options.bCancelled)
		Reward();
	else if (m_Body.m_bTaskShown)
		CallOff();
	if (options.bShowHud) {
		HudManager::Instance()->ShowButtons();
		HudManager::Instance()->HideForCeremony(false);
	}
}

void RandomTask::Reward()
{
	// With m_iLevel at 4, iLevel is 5, which gives 150 coins and 1 + 5 / 2 = 3 energy, the half
	// being dropped.
	const int iLevel = PlayerStats::Instance()->m_iLevel + 1, iCoins = 100 + 10 * iLevel;
	Ghost::Instance()->Dismiss();
	CollectableManager::Instance()->SpawnCoins(400, 400, iCoins);
	CollectableManager::Instance()->SpawnEnergy(400, 400, 1 + iLevel / 2, {.bPastCap = true});
	Ghost::Instance()->ShowTextPerson(
		Thanks() + " Here’s " + std::to_string(iCoins) + " coins for your trouble.",
		int(m_Body.GetPerson()->GetPersonID()), {.bRandomQuestIntro = false, .bWithOK = true});
}

std::string RandomTask::Thanks() const
{
	if (m_iTaskType == QuestManager::kiRandomTaskFindObject)
		return HiddenObject::GetEndText(m_iHiddenObjectID);
	return m_iTaskType == QuestManager::kiRandomTaskHideAndSeek ? "You found me! That was quick!"
																: "You found them! Thanks for that!";
}

// The room of a lost object isn't remembered, so every room is cleared. The sought person is
// looked up again by number and may no longer be found, hence the test.
void RandomTask::CallOff()
{
	if (m_iTaskType == QuestManager::kiRandomTaskHideAndSeek)
		m_Body.GetAIController()->Clicked();
	else if (m_iTaskType == QuestManager::kiRandomTaskFindObject)
		for (Room* pRoom : TheHouse().GetRooms())
			pRoom->RemoveHiddenObject();
	else if (Person* pSought = FamilyManager::Instance()->GetPersonByID(Quests().findPersonID()))
		pSought->GetCharacter()->SetFindPerson(false);
}

// ---- What a body is asked about it

void Character::AllocateTask(int iKind) { m_pTask->AllocateTask(iKind); }
void Character::TaskIconClicked() { m_pTask->TaskIconClicked(); }
void Character::Found() { m_pTask->Found(); }
void Character::EndTask(const EndTaskOptions& options) { m_pTask->EndTask(options); }

void Character::AbandonTask()
{
	if (!m_bHasTask)
		return;
	// Takes down m_bHasTask without a reward and leaves the buttons as they are.
	EndTask({.bCancelled = true, .bShowHud = false});
	Quests().EndRandomQuest(true); // or no other would ever come
}
