/*
 * Looks after one guest and one picture for a place at a party. SetPerson calls the guest in by
 * the door, arrival leads to PutInPlace, and ReleasePerson lets the guest go; GuestInPlace returns
 * somebody only between those last two. The picture's name is kept apart from its sprite, so it
 * can change while no sprite exists.
 */
#include "world/house/special/party/PartyPlace.h"

#include "engine/sprite/SSSprite.h"
#include "world/character/Character.h"
#include "world/character/ai/AIController.h"
#include "world/family/Person.h"
#include "world/house/special/party/PartyRoom.h"

PartyPlace::PartyPlace(int x, int y, const Look& look)
	: GameObject(x, y), m_Look(look), m_sImage(look.pBroken)
{}

PartyPlace::~PartyPlace() = default;

// ---- The guest

void PartyPlace::SetPerson(Person* pPerson)
{
	m_Person = pPerson;
	RecallPerson();
	pPerson->GetCharacter()->HideTaskIcon(true);
	pPerson->GetCharacter()->SetNeedsIconVisibility(false, {.bTemporary = true});
}

void PartyPlace::RecallPerson()
{
	if (!HasPerson())
		return;
	// The cast needs the place to stand in a PartyRoom.
	static_cast<PartyRoom*>(GetRoom())->BringToDoor(*m_Person.get());
	// A cinema seat at (50, 180) with the offset (170, 245) sends its guest to (220, 425).
	const Vec2F vPlace = m_vPosition.Add(m_Look.vGuestOffset);
	m_Person->GetCharacter()->GetAIController()->GoToRoom(GetRoom(), vPlace.x, vPlace.y,
														  Bind(this, &PartyPlace::OnCharacterReachedSeat));
}

void PartyPlace::OnCharacterReachedSeat(Character* pCharacter)
{
	// Somebody released or replaced while still walking does not take the place.
	if (pCharacter->GetPerson() != m_Person.get())
		return;
	m_bPersonSeated = true;
	PutInPlace(*pCharacter);
}

Character* PartyPlace::GuestInPlace() const
{
	return m_bPersonSeated && HasPerson() ? m_Person->GetCharacter() : nullptr;
}

void PartyPlace::ReleasePerson()
{
	m_bPersonSeated = false;
	if (!HasPerson())
		return;
	Character& guest = *m_Person->GetCharacter();
	// Cleared before the guest is sent off, so a late arrival callback no longer matches. The
	// reference above keeps the character at hand.
	m_Person = nullptr;
	guest.HideTaskIcon(false);
	guest.SetNeedsIconVisibility(true, {.bTemporary = true});
	guest.GetAIController()->LeaveCinema();
}

// ---- The picture

void PartyPlace::SetFixed()
{
	if (!std::exchange(m_bFixed, true))
		ShowImage(m_Look.pFixed);
}

void PartyPlace::ShowImage(const std::string& sImage)
{
	if (sImage == m_sImage)
		return;
	m_sImage = sImage;
	if (m_Sprite)
		m_Sprite->SetBitmapFromSpriteSheet(m_Look.pSheet, m_sImage);
}

void PartyPlace::OnSheetLoaded()
{
	// A place without an image name gets no sprite, and a repeated call does not make a second
	// one.
	if (m_Sprite || m_sImage.empty())
		return;
	m_Sprite = New<SSSprite>(m_Look.pSheet, m_sImage);
	m_Sprite->SetPos(m_vPosition);
	m_Sprite->setTouchable(false);
	addChild(m_Sprite);
}

void PartyPlace::ExitAfterFade()
{
	// Only the sprite goes; m_sImage stays, so the next load shows the same picture.
	if (Ref<Sprite> picture = std::exchange(m_Sprite, nullptr))
		picture->dispose();
}
