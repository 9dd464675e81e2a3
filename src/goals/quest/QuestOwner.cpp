/*
 * Picks the relative who asks for a quest, and later judges whether a saved one will still do.
 * IconTypeOf turns a table cell into an icon type, and Choose narrows the family down by that type
 * and by the quest itself. An empty result means that nobody suitable is there now, while kiNobody
 * is an answer in its own right, which StillFits accepts again.
 */
#include "goals/quest/QuestOwner.h"

#include "engine/utility/MathsHelper.h"
#include "goals/quest/QuestIDs.h"
#include "goals/quest/QuestIcon.h"
#include "world/family/FamilyManager.h"

static std::optional<int> GenderOfIconType(int iIconType)
{
	if (iIconType == QuestIcon::kiIconTypeRandomFemale)
		return Person::kiGenderFemale;
	if (iIconType == QuestIcon::kiIconTypeRandomMale)
		return Person::kiGenderMale;
	return {};
}

static std::optional<int> GetGenderRequirementForQuest(uint32_t uiQuest, int iIconType)
{
	// The icon's demand goes first; the list of quests below counts only when the icon leaves the
	// gender open.
	if (std::optional<int> gender = GenderOfIconType(iIconType))
		return gender;
	switch (uiQuest) {
	case QuestIDs::kiQuestTheKing:
	case QuestIDs::kiQuestFunnyPairRoundOne:
	case QuestIDs::kiQuestFunnyPairSkinnyOne:
	case QuestIDs::kiQuestElloEllo:
		return Person::kiGenderMale;
	case QuestIDs::kiQuestSlumberParty:
		return Person::kiGenderFemale;
	}
	return {};
}

int QuestOwner::IconTypeOf(std::string_view sCell)
{
	if (sCell == "Ghost")
		return QuestIcon::kiIconTypeGhost;
	if (sCell == "RandomMale")
		return QuestIcon::kiIconTypeRandomMale;
	if (sCell == "RandomFemale")
		return QuestIcon::kiIconTypeRandomFemale;
	// An unknown cell is traced and then treated as "RandomRelative".
	if (sCell != "RandomRelative")
		Trace("error");
	return QuestIcon::kiIconTypeRandomRelative;
}

std::optional<int> QuestOwner::Choose(uint32_t uiQuest, int iIconType)
{
	FamilyManager* pFamily = FamilyManager::Instance();
	const std::optional<int> gender = GetGenderRequirementForQuest(uiQuest, iIconType);
	if (gender && !pFamily->ContainsPeopleOfGender(*gender))
		return {};

	Person::People aCandidates = pFamily->GetAllPeopleOfAge({.bBabies = false});
	// With fewer than two candidates there is no real choice, so the first of the whole family is
	// taken, without regard to gender, age or house owner. An empty family gives kiNobody.
	if (aCandidates.size() < 2) {
		const Person::People aAll = pFamily->GetAllPeople();
		return aAll.empty() ? kiNobody : int(aAll.front()->GetPersonID());
	}
	std::erase_if(aCandidates, [&](const Person* pPerson) {
		return pPerson->GetIsHouseOwner() || (gender && pPerson->GetGender() != *gender);
	});
	if (aCandidates.empty())
		return {}; // the only one who would do is ill
	return MathsHelper::AnyOf(aCandidates)->GetPersonID();
}

bool QuestOwner::StillFits(int iPersonID, int iIconType)
{
	// Negative ids such as kiNobody fit, and 0 never does.
	if (iPersonID <= 0)
		return iPersonID < 0;
	const Person* pPerson = FamilyManager::Instance()->GetPersonByID(iPersonID);
	// Without a demand from the icon, value_or compares the person's gender with itself, which
	// always holds. The demands by quest in GetGenderRequirementForQuest are not looked at here.
	return pPerson && !pPerson->GetIsBaby() &&
		   GenderOfIconType(iIconType).value_or(pPerson->GetGender()) == pPerson->GetGender();
}
