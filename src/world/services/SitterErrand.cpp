#include "world/services/SitterErrand.h"

#include "game/play/InPlay.h"
#include "world/character/Character.h"
#include "world/character/ai/AIController.h"
#include "world/house/House.h"
#include "world/house/room/Room.h"
#include "world/object/RubbishManager.h"
#include "world/services/HouseYield.h"
#include "world/services/PuffOfWork.h"

Reward SitterErrand::ForCleaning()
{
	const int iPieces = RubbishManager::Instance()->numRubbishInUnlockedRooms();
	return {.iXP = iPieces * 5, .iCoins = iPieces * 10};
}

SitterErrand::SitterErrand(Room& hall, Character& sitter)
	: m_Hall(hall),
	  m_pSitter(&sitter),
	  m_Offered{.iXP = HouseYield::Experience().iAmount, .iCoins = HouseYield::Rent().iAmount}
{
	LockCharacter(true);
	Begin(Step::Leaving);
}

void SitterErrand::Update(double fSeconds)
{
	if (m_eStep != Step::Paying && (m_fStepLeft -= fSeconds) <= 0)
		Begin(Step(int(m_eStep) + 1));
	else if (m_Pay.Update(fSeconds, PayPoint()))
		LockCharacter(false);
}

void SitterErrand::Begin(Step eStep)
{
	switch (m_eStep = eStep) {
	case Step::Leaving:
		return WalkTo(TheHouse().GetLivingRoom(), {0, 0});
	case Step::Working:
		m_fStepLeft = 3;
		return PuffOfWork(m_Hall, {860, 445}, m_fStepLeft);
	case Step::Returning:
		return WalkTo(&m_Hall, {300, 300});
	case Step::Paying:
		return Gather();
	}
}

void SitterErrand::WalkTo(Room* pRoom, const Vec2F& vSpot)
{
	constexpr double kfPatience = 20; // a sitter who never arrives must not hold the owner for good
	m_fStepLeft = kfPatience;
	if (m_pSitter)
		m_pSitter->GetAIController()->GoToRoom(pRoom, vSpot.x, vSpot.y,
											   Bind(this, &SitterErrand::Arrived, m_eStep));
}

void SitterErrand::Arrived(Step eWalk)
{
	if (m_eStep == eWalk)
		m_fStepLeft = 0;
}

// All is taken before it is paid for, so that no save holds both the rent and its reward.
void SitterErrand::Gather()
{
	const Reward dirt = ForCleaning();
	// What the player has fetched by hand meanwhile is not there to be paid again.
	const Reward sum{.iXP = std::min(m_Offered.iXP, HouseYield::Experience().iAmount) + dirt.iXP,
					 .iCoins = std::min(m_Offered.iCoins, HouseYield::Rent().iAmount) + dirt.iCoins};
	RubbishManager::Instance()->CollectAllRubbish();
	HouseYield::TakeExperience();
	HouseYield::TakeRent();
	m_Pay.Start(sum, RewardStream::PortionsOf(sum));
}

Vec2F SitterErrand::PayPoint() const
{
	const Vec2F vFeet = m_pSitter ? m_pSitter->GetPosition() : Vec2F(300, Room::kiRoomCharacterMinY);
	return vFeet.Add({m_Hall.x() - 30, -300});
}
