/*
 * Moves a person's body from their room to a menu's stage and back. Take makes the current room
 * inactive, stops what the person is doing and notes their room and position; Release hands them
 * back there. m_bHoldsRoom is kept apart from the weak pointers, so the room becomes active again
 * even if the person has gone meanwhile.
 */
#include "screens/menu/family/PosedPerson.h"

#include "game/play/InPlay.h"
#include "platform/base/Random.h"
#include "world/character/Character.h"
#include "world/character/ai/AIController.h"
#include "world/family/Person.h"
#include "world/family/flows/Residents.h"
#include "world/house/House.h"
#include "world/house/room/Room.h"

PosedPerson::PosedPerson() = default;
PosedPerson::~PosedPerson() = default;

Person* PosedPerson::GetPerson() const
{
	// A person without a Character counts as nobody, so callers may use GetCharacter() untested.
	return m_pPerson && m_pPerson->GetCharacter() ? m_pPerson.get() : nullptr;
}

static void StopWhateverTheyDo(Character& body)
{
	AIController* pMind = body.GetAIController();
	pMind->EndSit();
	if (!body.GetIsIll())
		pMind->EndSleep();
	body.EndRomanticHug();
	pMind->EndBath();
}

void PosedPerson::Take(Person& person, Sprite& stage, const Vec2F& vFeet)
{
	// Whoever is posed already goes back first, as there is space to remember only one person,
	// room and position.
	Release();
	TheHouse().SetCurrentRoomIsActive(false);
	m_bHoldsRoom = true;
	m_pPerson = &person;
	m_pRoom = person.GetLocation();
	m_fLastWaveTime = 0;

	Character& body = *person.GetCharacter();
	StopWhateverTheyDo(body);
	if (m_pRoom)
		m_pRoom->RemovePersonFromRoom(&person, true);
	// Must be read before SetPosition below moves the body to the stage.
	m_vStoredPosition = body.GetPosition();
	body.ShowBabyForEditor(true, 40, 100);
	body.ShowIllPersonEditor(true);
	body.GetAIController()->SetAIControl(AIController::kiAIControlAvatarEditor);

	stage.addChild(&body);
	body.SetIsActive(true);
	body.HideLabel();
	body.setAlpha(1);
	body.SetVisible(true);
	body.SetPosition(person.GetIsBaby() ? Vec2F(vFeet.x - 40, vFeet.y - 50) : vFeet,
					 {.bUpdateLayer = false, .bAllowBaby = true});
}

void PosedPerson::Release()
{
	if (!std::exchange(m_bHoldsRoom, false))
		return;
	House& house = TheHouse();
	house.SetCurrentRoomIsActive(true);
	// Asked before m_pPerson is emptied, since GetPerson reads it.
	Person* pPerson = GetPerson();
	m_pPerson = nullptr;
	if (!pPerson)
		return;

	Character& body = *pPerson->GetCharacter();
	body.removeFromParent();
	body.ShowBabyForEditor(false);
	body.RestoreAIControl();
	if (m_pRoom)
		Residents::PutBack(*pPerson, m_pRoom, m_vStoredPosition);
	// Take made the body active, which is right only in the room on the screen.
	if (pPerson->GetLocation() != house.GetCurrentRoom())
		body.SetIsActive(false);
	body.ShowIllPersonEditor(false);
}

void PosedPerson::Update(double fSeconds)
{
	constexpr double kfChanceInAFrame = 0.05;
	Person* pPerson = GetPerson();
	m_fLastWaveTime += fSeconds;
	// The chance is drawn last, once the 5 seconds are over. At 60 frames a second, 0.05 a frame
	// means a further wait of about a third of a second on average.
	if (!pPerson || pPerson->GetIsBaby() || m_fLastWaveTime <= MIN_SECONDS_BETWEEN_WAVES ||
		Random::Next() >= kfChanceInAFrame)
		return;
	m_fLastWaveTime = 0;
	pPerson->GetCharacter()->GetAIController()->JustWave();
}
