/*
 * Keeps a bed for one person at a time, with its covers turned or made, and runs the power nap on
 * it. Every way of giving up the bed ends in the same step, which clears the holder and makes the
 * covers. When the holder is removed rather than leaving, their AI controller is told first. The
 * nap's timing belongs to the ceremony; the bed adds the flash effect at its start and clears both
 * holder and effect when its update reports true.
 */
#include "world/furniture/Bed.h"

#include "data/player/PlayerStats.h"
#include "engine/effects/EffectsManager.h"
#include "game/QMR.h"
#include "game/play/InPlay.h"
#include "goals/achievements/AchievementManager.h"
#include "world/character/Character.h"
#include "world/character/ai/AIController.h"
#include "world/family/Person.h"
#include "world/house/room/Room.h"

static constexpr RestCeremony::Kind kPowerNap = {
	.pCoolDown = [] { return PlayerStats::Instance()->m_pBedInteractionTimer; },
	.sWaitLabel = "Power-nap in:",
	.sOverText = "POWER-NAP OVER",
	.sOverSound = "NapComplete.mp3",
	.sQuestCategory = "Beds",
	.uiAchievementAction = AchievementManager::ACTION_POWER_NAP};

static bool IsIllInBed(const Person* pPerson)
{
	return pPerson && pPerson->GetCharacter() && pPerson->GetCharacter()->GetIsIll();
}

Bed::Bed(int iGridX, int iGridY, uint32_t uiID, FurnitureSettings settings)
	: FurnitureObject(iGridX, iGridY, uiID, std::move(settings)), m_Ceremony(*this, kPowerNap)
{}

Bed::~Bed() = default;

// ---- Who sleeps here

Person* Bed::GetReservedForPerson() const { return m_Person; }

bool Bed::ReserveBed(Person* pPerson, bool bForce)
{
	if (m_Person == pPerson || (m_Person && !bForce))
		return false;
	ForceCancelReservation();
	m_Person = pPerson;
	return true;
}

void Bed::CancelBedReservation(Person* pPerson)
{
	if (m_Person != pPerson)
		return Trace("Bed.CancelBedReservation() : Person is not booked into this bed!");
	Free();
}

void Bed::ForceCancelReservation(Person* pExcept)
{
	// Someone ill keeps the bed here, even when a nap ends or the bed is destroyed.
	if (m_Person && m_Person != pExcept && !IsIllInBed(m_Person))
		RemovePersonFromObject();
}

void Bed::RemovePersonFromObject()
{
	if (m_Person && m_Person->GetCharacter())
		m_Person->GetCharacter()->GetAIController()->BedReservationCancelled();
	Free();
}

void Bed::Free()
{
	m_Person = nullptr;
	SetOccupiedSprite(false);
}

// Whoever is ill lies in the bed of their own room.
bool Bed::ContainsIllPerson() const { return Occupied() && m_Room && IsIllInBed(m_Room->GetOwner()); }

bool Bed::TouchedMattress(double x, double y) const
{
	// The margins are 50 left and right, 75 above and 35 below: a bed of 300 by 200 takes x from
	// 50 to 250 and y from 75 to 165.
	const display::Rectangle mattress{50, 75, GetWidth() - 100.0, GetHeight() - 110.0};
	return !IsIllInBed(m_Person) && !IsOutOfUse() && mattress.contains(x - m_vPosition.x, y - m_vPosition.y);
}

// ---- Its pictures

void Bed::SetOccupiedSprite(bool bOccupied)
{
	// The new state is stored before the swap, because PictureName reads it to choose the picture.
	if (std::exchange(m_bOccupied, bOccupied) != bOccupied)
		SwapPicture();
}

// "BED_1_A.png" with the covers turned is "BED_1_B.png".
std::string Bed::PictureName() const
{
	const std::string& sMade = GetImageName();
	return m_bOccupied && sMade.size() > 5 ? sMade.substr(0, sMade.size() - 5) + "B.png" : sMade;
}

void Bed::ImageLoadedPostSetup()
{
	if (m_Person && m_Person->GetCharacter())
		m_Person->GetCharacter()->GetAIController()->RefreshBedPos();
}

void Bed::Destroy()
{
	if (m_Ceremony.BreakOff())
		RemoveNapEffect();
	ForceCancelReservation();
	FurnitureObject::Destroy();
}

// ---- The power nap

bool Bed::SleepCeremony()
{
	Character* pOwner = OwnersBody();
	// TryStart comes last, so that no ceremony begins when the owner is missing, sitting or
	// bathing.
	if (!pOwner || pOwner->GetIsSitting() || pOwner->GetIsBathing() || !m_Ceremony.TryStart())
		return false;
	m_flashAnimEffect = EffectsManager::Instance()->AddFlashEffect(
		"interaction", Vec2F(QMR::kiScreenWidth / 2 - 222, 0), &PlayScreen(), "interactions");
	return true;
}

void Bed::Update(double fSeconds)
{
	FurnitureObject::Update(fSeconds);
	if (!m_Ceremony.Update(fSeconds))
		return;
	ForceCancelReservation();
	RemoveNapEffect();
}

void Bed::RemoveNapEffect()
{
	// The bed holds the effect only weakly, so it may be gone by now or already on its way out.
	if (Ref<FlashAnimationEffect> effect = m_flashAnimEffect.Lock(); effect && !effect->ShouldDestroy())
		effect->DestroyEffect();
}
