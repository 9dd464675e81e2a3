/*
 * Keeps one relative ill at a time until the right juice is given, and says when the baby game may
 * be played again. The patient, the juice needed, the state and the time of the last change are
 * all kept as inventory items, so they are read afresh on each call. ProcessIllPerson either
 * restores the noted patient or lets GenerateIllPerson choose a new one; UseIllJuice ends the
 * illness and starts the wait for the next.
 */
#include "world/family/HouseholdEvents.h"

#include "data/player/PlayerStats.h"
#include "data/player/inventory/Inventory.h"
#include "data/tables/GameStats.h"
#include "game/play/InPlay.h"
#include "goals/quest/QuestManager.h"
#include "platform/base/Random.h"
#include "world/character/Character.h"
#include "world/family/FamilyManager.h"
#include "world/house/House.h"
#include "world/house/room/Room.h"

using Item = InventoryItem;

// Stored as the number of an inventory item, so the values must not be renumbered.
enum Illness : int32_t
{
	kiNobodyIll,
	kiIll,
	kiCured,
};
static constexpr int32_t kiSecondsWell = 3 * 24 * 3600, kiSecondsBetweenBurps = 3600, kiCureXP = 200;
// The rows of the press that are juices; its oils cure nobody. Only the first four are asked for anew.
static constexpr std::array<size_t, 6> kaJuiceRows = {0, 1, 2, 3, 6, 7};
static constexpr int kiNewNeeds = 4;

static Inventory* Items() { return Inventory::Instance(); }
static int32_t Now() { return PlayerStats::Instance()->GetEstimatedServerTime(); }
// Rounds down to an index below iOf: of 4, a draw of 0.99 gives 3. iOf must not be 0.
static int32_t Pick(size_t iOf) { return int32_t(Random::Next() * double(iOf)); }

// Longer than any wait when no time is noted.
static int64_t SecondsSince(int32_t iItem)
{
	// Widened before the subtraction, so that it can't overflow 32 bits.
	return Items()->HasItem(iItem) ? int64_t(Now()) - Items()->GetNumItem(iItem) : INT64_MAX;
}

static Person* Patient()
{
	InventoryItem* pNoted = Items()->GetItem(Item::kiItemIllPersonID);
	// Ids start at 0, so whether a patient is noted is told by the item being there, not by its
	// number.
	return pNoted ? FamilyManager::Instance()->GetPersonByID(Items()->GetNumItem(Item::kiItemIllPersonID))
				  : nullptr;
}

static bool CanMakeJuice()
{
	Room* pPress = TheHouse().GetRoomByID(House::m_iPressingRoomID);
	return pPress && pPress->IsUnlocked() && IsQuestDone(QuestGroup::kiQuestPressingMatter);
}

void HouseholdEvents::ProcessIllPerson()
{
	int32_t iState = Items()->GetNumItem(Item::kiItemIllPersonState);
	Person* pPatient = Patient();
	// The note outlives the character's own flag, so the flag is set again here. A noted patient
	// who is gone, has no bed or is a baby is replaced below.
	if (iState == kiIll && pPatient && pPatient->HasBed() && !pPatient->GetIsBaby())
		pPatient->GetCharacter()->SetIsIll(true);
	else if (iState == kiNobodyIll || iState == kiIll ||
			 (iState == kiCured && SecondsSince(Item::kiItemIllPersonTS) > kiSecondsWell))
		GenerateIllPerson();
}

void HouseholdEvents::GenerateIllPerson()
{
	Person::People aCandidates = FamilyManager::Instance()->GetPotentialIllPeople();
	// Without a candidate or a way to make juice nobody falls ill, and the state lets the next
	// ProcessIllPerson try again.
	if (aCandidates.empty() || !CanMakeJuice())
		return Items()->SetItem(Item::kiItemIllPersonState, kiNobodyIll);
	Person* pPatient = aCandidates[Pick(aCandidates.size())];
	pPatient->GetCharacter()->SetIsIll(true);
	Items()->SetItem(Item::kiItemIllPersonNeed, Pick(kiNewNeeds));
	Items()->SetItem(Item::kiItemIllPersonState, kiIll);
	Items()->SetItem(Item::kiItemIllPersonTS, Now());
	Items()->SetItem(Item::kiItemIllPersonID, int32_t(pPatient->GetPersonID()));
}

const ConsumableSettings* HouseholdEvents::GetJuiceSettings()
{
	size_t iNeed = size_t(Items()->GetNumItem(Item::kiItemIllPersonNeed));
	std::vector<ConsumableSettings>* pPress = GameStats::Instance()->GetConsumableCategory("Press");
	// A negative number turns huge as a size_t and fails the first test. Need 4 is still accepted,
	// though no longer drawn, and leads to row 6.
	if (iNeed >= kaJuiceRows.size() || !pPress || kaJuiceRows[iNeed] >= pPress->size())
		return nullptr;
	return &(*pPress)[kaJuiceRows[iNeed]];
}

std::string HouseholdEvents::GetIllJuiceName()
{
	const ConsumableSettings* pJuice = GetJuiceSettings();
	return pJuice ? pJuice->m_NameString : "";
}

bool HouseholdEvents::HasIllJuice()
{
	const ConsumableSettings* pJuice = GetJuiceSettings();
	return pJuice && Items()->HasItem(pJuice->m_iInventoryIndex);
}

void HouseholdEvents::UseIllJuice()
{
	// Also guarantees that GetJuiceSettings() below isn't null.
	if (!HasIllJuice())
		return;
	Items()->UseItem(GetJuiceSettings()->m_iInventoryIndex, 1);
	// Noted before the patient is looked up, so the wait begins even if that person has left the
	// house.
	Items()->SetItem(Item::kiItemIllPersonState, kiCured);
	Items()->SetItem(Item::kiItemIllPersonTS, Now());
	if (Person* pPatient = Patient()) {
		Character* pBody = pPatient->GetCharacter();
		pBody->SetIsIll(false);
		pBody->SpawnXP(kiCureXP);
	}
}

bool HouseholdEvents::BabyGameAvailable()
{
	// Also true when the game has never been noted, as the wait then counts as INT64_MAX.
	return SecondsSince(Item::kiItemBabyMGTS) >= kiSecondsBetweenBurps;
}
