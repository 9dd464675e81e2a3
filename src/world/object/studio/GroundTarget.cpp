/*
 * Holds a sitter and sends it to the mark again whenever the sitter or the spot changes. The
 * setters, the swap and the move all end in Call(), which fetches the sitter from another room if
 * need be and begins its line-up. ReleasePerson() ends that and empties the mark. A setter merely
 * forgets whoever stood there before, so release them first if they are to go.
 */
#include "world/object/studio/GroundTarget.h"

#include "engine/sprite/SSSprite.h"
#include "game/play/InPlay.h"
#include "platform/display/Image.h"
#include "world/character/Character.h"
#include "world/character/ai/AIController.h"
#include "world/family/Person.h"
#include "world/house/House.h"
#include "world/house/special/indoors/Hub.h"
#include "world/pets/Pet.h"

#include <numbers>

GroundTarget::GroundTarget(const Vec2F& vSpot)
	: GameObject(0, 0), m_pPicture(New<SSSprite>("hud", "PhotoRoom/GroundTarget")), m_pGlow(New<Sprite>())
{
	constexpr double kfHalo = 8;
	const double w = m_pPicture->width(), h = m_pPicture->height();
	m_pPicture->setPosition(-w / 2, -h / 2);
	m_pGlow->addChild(New<display::RoundedQuad>(w + 2 * kfHalo, h + 2 * kfHalo, h / 2 + kfHalo, 0xFFFFFF));
	// The halo is 8 wider than the picture on each side, and both are centred on the mark's own
	// origin.
	m_pGlow->setPosition(-w / 2 - kfHalo, -h / 2 - kfHalo);
	addChild(m_pGlow);
	addChild(m_pPicture);
	SetSelected(false);
	UpdatePosition(vSpot);
}

GroundTarget::~GroundTarget() = default;

Person* GroundTarget::GetPerson() const { return m_Person; }
Pet* GroundTarget::GetPet() const { return m_Pet; }

bool GroundTarget::IsInside(double x, double y)
{
	constexpr double kfReach = 50; // half the way to its neighbour
	return std::abs(x - m_vPos.x) <= kfReach && std::abs(y - m_vPos.y) <= m_pPicture->height() / 2;
}

// ---- Who stands on it

void GroundTarget::SetPerson(Person* pPerson)
{
	m_Person = pPerson, m_Pet = nullptr;
	Call();
}

void GroundTarget::SetPet(Pet* pPet)
{
	m_Person = nullptr, m_Pet = pPet;
	Call();
}

void GroundTarget::SwapWith(GroundTarget& other)
{
	// Both pairs are swapped, so a person can change places with a pet or with nobody; Call() does
	// nothing for an empty mark.
	std::swap(m_Person, other.m_Person);
	std::swap(m_Pet, other.m_Pet);
	Call();
	other.Call();
}

void GroundTarget::UpdatePosition(const Vec2F& vSpot)
{
	SetPos(m_vPosition = m_vPos = vSpot);
	Call();
}

void GroundTarget::Call()
{
	if (m_Person)
		CallPerson();
	else if (m_Pet)
		CallPet();
}

void GroundTarget::CallPerson()
{
	// A person from elsewhere starts in the hub, at the door to this room, while a pet is put
	// straight into the room.
	if (Room* pWhere = m_Person->GetLocation(); pWhere != GetRoom()) {
		Room* pHub = TheHouse().GetHub();
		if (pWhere)
			pWhere->RemovePersonFromRoom(m_Person);
		pHub->AddPersonToRoom(m_Person, pHub->GetDoorToRoom(GetRoom()));
	}
	Character* pBody = m_Person->GetCharacter();
	pBody->SetTarget(this);
	Vec2F vSpot = m_vPos;
	if (pBody->GetIsBaby()) {
		vSpot.x -= 10, vSpot.y += 100;
		pBody->ShowBabyForEditor(true);
	} else if (pBody->GetIsChild())
		vSpot.x += 20;
	pBody->GetAIController()->BeginLineUp(0, vSpot);
}

void GroundTarget::CallPet()
{
	if (Room* pWhere = m_Pet->GetLocation(); pWhere != GetRoom()) {
		if (pWhere)
			pWhere->RemovePetFromRoom(m_Pet);
		GetRoom()->AddPetToRoom(m_Pet, GetRoom()->GetFirstDoor());
	}
	m_Pet->BeginLineUp(m_vPos);
}

void GroundTarget::ReleasePerson()
{
	if (m_Person) {
		Character* pBody = m_Person->GetCharacter();
		// The owner gets only the flag back; the line-up is ended for the others.
		if (pBody->IsOwner())
			pBody->m_bNeedsIconDisabled = false;
		else
			pBody->GetAIController()->EndLineUp();
		pBody->SetTarget(nullptr);
		if (pBody->GetIsBaby())
			pBody->ShowBabyForEditor(false);
	}
	if (m_Pet)
		m_Pet->EndLineUp();
	m_Person = nullptr, m_Pet = nullptr;
}

// ---- Its glow

void GroundTarget::SetSelected(bool bSelected)
{
	m_pGlow->setVisible(bSelected);
	m_fPulseTime = 0;
}

void GroundTarget::Update(double fSeconds)
{
	if (!m_pGlow->visible())
		return;
	// Half a sine wave, so the wrap at pi doesn't jump: alpha is 0.5 at 0, 1 after about 1.57
	// seconds and 0.5 again at pi.
	m_fPulseTime = std::fmod(m_fPulseTime + fSeconds, std::numbers::pi);
	m_pGlow->setAlpha(0.5 + std::sin(m_fPulseTime) / 2);
}
