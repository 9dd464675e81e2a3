/*
 * Shows a stabled horse and lets the player rename or feed it. SetHorse supplies the stall after
 * Create has built the card. Feeding goes from FeedClick through the ghost's question to
 * HorseFeedMenu, whose choice returns to FeedMenuComplete. A lost focus does not end the editing
 * here, but Enter, Done, Feed and the cross do.
 */
#include "screens/menu/animals/HorseProfile.h"

#include "data/player/PlayerStats.h"
#include "engine/sprite/SSSprite.h"
#include "game/play/InPlay.h"
#include "screens/dialogs/Medallion.h"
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

// The head on its neck, as far down as the chest.
static Ref<Sprite> BustOf(const Horse& horse)
{
	constexpr double kfNeckX = 52, kfNeckY = 16, kfSide = 205;
	Ref<Sprite> bust = New<Sprite>();
	// Cuts off whatever of the body reaches beyond the square. The head is added after the body
	// and so lies over it.
	bust->setClipRect(display::Rectangle{0, 0, kfSide, kfSide});
	bust->addChild(New<SSSprite>(Horse::ksSheet, horse.GetImage("_BODY_NORMAL")))
		->setPosition(kfNeckX, kfNeckY);
	bust->addChild(New<SSSprite>(Horse::ksSheet, horse.GetImage("_HEAD_NORMAL")));
	return bust;
}

void HorseProfile::SetHorse(StableSlot& stall)
{
	m_Slot = &stall;
	const Horse& horse = *stall.GetHorse();
	ShowAnimal(horse.GetName(), New<Medallion>(BustOf(horse), Medallion::Of::Bust));
}

void HorseProfile::Rename(const std::string& sName)
{
	// The stall is held weakly; if it is gone, the new name is dropped.
	if (m_Slot)
		PlayerStats::Instance()->SetHorseName(sName, m_Slot->GetStall());
}

void HorseProfile::FeedClick()
{
	// Settles a name still being typed before the ghost speaks or another menu covers the card.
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
	// Leaving may still rename the horse through m_Slot. The pointer outlasts the closing, as the
	// menu object does, and is checked in case the stall has gone.
	Leave();
	if (m_Slot)
		m_Slot->FeedHorse(food);
}
