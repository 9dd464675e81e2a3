#include "screens/menu/animals/HorseProfile.h"

#include "data/player/PlayerStats.h"
#include "game/play/InPlay.h"
#include "screens/menu/animals/HorseFeedMenu.h"
#include "world/pets/horses/Horse.h"
#include "world/pets/horses/StableSlot.h"

HorseProfile::HorseProfile() : AnimalCard(ksName, 2) {}
HorseProfile::~HorseProfile() = default;

void HorseProfile::Create()
{
	AnimalCard::Create();
	AddRow(0, "Feed", "", Bind(this, &HorseProfile::FeedClick));
	AddNameButton(1);
}

void HorseProfile::SetHorse(StableSlot& stall)
{
	m_Slot = &stall;
	ShowAnimal(stall.GetHorse()->GetName(), stall.GetHorse()->GetImage("_HEAD_NORMAL"), Horse::ksSheet);
}

void HorseProfile::Rename(const std::string& sName)
{
	if (m_Slot)
		PlayerStats::Instance()->SetHorseName(sName, m_Slot->GetStall());
}

void HorseProfile::FeedClick()
{
	FinishEditing();
	if (!m_Slot)
		return;
	if (const Horse& horse = *m_Slot->GetHorse(); horse.IsHorseFeeding())
		Say("This horse has recently been cleaned out and fed. Come back in " +
			horse.GetHorseFeedingTimeLeft());
	else
		Ask("Clean out and Feed this horse now?", Bind(this, &HorseProfile::ChooseFood));
}

void HorseProfile::ChooseFood()
{
	if (HorseFeedMenu* pFoods = RunMenu<HorseFeedMenu>())
		pFoods->SetFeedCallback(Bind(this, &HorseProfile::FeedMenuComplete));
}

// The card goes first, since the ghost tells how the horse liked it.
void HorseProfile::FeedMenuComplete(const ConsumableSettings& food)
{
	Leave();
	if (m_Slot)
		m_Slot->FeedHorse(food);
}
