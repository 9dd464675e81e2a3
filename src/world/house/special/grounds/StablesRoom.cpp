/*
 * Keeps the horses' stalls, which exist only while the sheet is loaded and the stables' quest is
 * done. LoadSlots checks both and is called from the sheet's callback and from Update, so
 * whichever comes last puts the stalls up. A tap remembers its stall, which is where AddHorse
 * begins.
 */
#include "world/house/special/grounds/StablesRoom.h"

#include "engine/audio/SoundManager.h"
#include "game/play/InPlay.h"
#include "goals/quest/QuestGroup.h"
#include "screens/ghost/Ghost.h"
#include "screens/menu/animals/HorseProfile.h"
#include "screens/shop/StablesRoomShop.h"
#include "world/pets/horses/Horse.h"
#include "world/pets/horses/StableSlot.h"

StablesRoom::StablesRoom(uint32_t uiID, const std::string& sName, int iType) : SpecialRoom(uiID, sName, iType)
{}
StablesRoom::~StablesRoom() = default;

bool StablesRoom::IsFixedUp() { return IsQuestDone(QuestGroup::kiQuestStables); }

std::string StablesRoom::GetFunctionalRoomBGName()
{
	return IsFixedUp() ? SpecialRoom::GetFunctionalRoomBGName() : Background("STABLE_OLD");
}

void StablesRoom::spriteSheetLoaded()
{
	// Must be set before LoadSlots, which refuses to build without it.
	m_bSpriteSheetLoaded = true;
	LoadSlots();
	SpecialRoom::spriteSheetLoaded();
}

bool StablesRoom::LoadSlots()
{
	if (!m_Slots.empty() || !m_bSpriteSheetLoaded || !IsFixedUp())
		return false;
	for (int iStall = 0; iStall < StableSlot::kiNumStalls; ++iStall) {
		m_Slots.push_back(New<StableSlot>(iStall, Bind(this, &StablesRoom::StallTapped, iStall)));
		AddGameObject(m_Slots.back(), kiRoomLayerRear);
	}
	return true;
}

void StablesRoom::EnterAtHome()
{
	TellOnce(Ghost::kiEnterStables);
	StartQuest(QuestGroup::kiQuestStables);
}

void StablesRoom::Update(double fSeconds)
{
	SpecialRoom::Update(fSeconds);
	if (LoadSlots())
		DrawRoom(true);
}

void StablesRoom::ExitAfterFade()
{
	SpecialRoom::ExitAfterFade();
	m_bSpriteSheetLoaded = false;
	// The list is emptied before the stalls are removed, so LoadSlots can build new ones at the
	// next visit.
	for (StableSlot* pStall : std::exchange(m_Slots, {}))
		RemoveGameObject(pStall);
}

void StablesRoom::StallTapped(int iStall)
{
	m_iActiveSlot = iStall;
	if (!m_Slots[iStall]->GetHorse())
		return StablesRoomShop::Show();
	SoundManager::PlaySound("horse_whinny.mp3");
	if (HorseProfile* pCard = RunMenu<HorseProfile>())
		pCard->SetHorse(*m_Slots[iStall]);
}

bool StablesRoom::AddHorse(int iBreed)
{
	// Wraps round from the stall tapped last: of three, after a tap on 1, it tries 1, 2, 0.
	// Without stalls the loop never takes the remainder.
	for (size_t i = 0; i < m_Slots.size(); ++i)
		if (m_Slots[(m_iActiveSlot + i) % m_Slots.size()]->AddHorse(iBreed))
			return true;
	return false;
}
