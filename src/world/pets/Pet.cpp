/*
 * Ties a pet's name, owner and room to its parts: m_pBody draws it, m_Walk moves it and m_pReward
 * keeps its gift. A tap passes from MouseClickTest() to PlayerTouched(), which may pay the gift
 * and then changes the state. A new owner and a taken gift are saved.
 */
#include "world/pets/Pet.h"

#include "data/tables/PetKinds.h"
#include "engine/audio/SoundManager.h"
#include "game/play/GameMain.h"
#include "game/play/InPlay.h"
#include "platform/picture/Pixels.h"
#include "screens/hud/HudManager.h"
#include "world/collectable/CollectableManager.h"
#include "world/family/Person.h"
#include "world/functionalObject/cooldown/FoodBowl.h"
#include "world/functionalObject/cooldown/PetBath.h"
#include "world/house/room/Room.h"
#include "world/pets/PetManager.h"
#include "world/pets/species/PetSpecies.h"

// Members are built in the order of their declaration: m_Kind has to stay before m_Species, and
// both before m_pBody.
Pet::Pet(int iType)
	: m_iType(iType),
	  m_Kind(*PetKinds::Instance()->Find(iType)),
	  m_Species(*PetSpecies::Find(m_Kind.sSpecies)),
	  m_pBody(New<PetBody>(m_Kind, m_Species))
{
	addChild(m_pBody);
	addChild(m_pReward);
}

Pet::~Pet() = default;

// ---- Who it is

std::string Pet::petName() const { return m_Name.empty() ? m_Kind.sName : m_Name; }
std::string Pet::bitmapPath() const { return m_Kind.sFolder; }
bool Pet::IsNPC() const { return m_Species.bServiceAnimal; }
Ref<Pixels> Pet::GetFullShot() const { return m_pBody->DrawFullShot(); }
Person* Pet::GetOwner() const { return m_pOwner; }
bool Pet::IsOwnerElsewhere() const { return m_pOwner && m_pOwner->GetLocation() != GetLocation(); }

void Pet::SetOwner(Person* pPerson, const PetOwnerOptions& options)
{
	if (pPerson == GetOwner())
		return;
	m_pOwner = pPerson;
	if (options.bSave)
		Save();
}

void Pet::Save() { HousePets().SavePetDataToServer(this); }

// ---- Where it is

Room* Pet::GetLocation() const { return m_Room; }
void Pet::SetLocation(Room* pRoom) { m_Room = pRoom; }
bool Pet::IsSeen() const { return m_Room && m_Room->IsDisplayed(); }
Vec2F Pet::OnScreen() const { return Vec2F(x() + (IsSeen() ? m_Room->GetRoomOffsetX() : 0), y()); }

void Pet::SetPosition(const Vec2F& vPosition)
{
	// The y is also the depth, so the layer is sorted anew only when y changes in a room on
	// display.
	const bool bOtherDepth = vPosition.y != y();
	SetPos(vPosition);
	if (bOtherDepth && IsSeen())
		m_Room->UpdatePetLayer(this);
}

// ---- The player's touch

bool Pet::MouseClickTest(double fTapX, double fTapY)
{
	const display::Rectangle hitBox{-60, -100, 110, 110};
	const Vec2F vTap = Vec2F(fTapX, fTapY).Subtract(GetPosition());
	// The box is for a pet that looks left, and the direction mirrors it: a tap 55 to the right
	// misses then, but hits once the pet has turned, as -55.
	if (!hitBox.contains(vTap.x * m_pBody->GetDirection(), vTap.y) && !m_pReward->StarIsAt(vTap))
		return false;
	// While it is called, the tap counts as a hit but does nothing.
	if (IsCalled())
		return true;
	if (IsNPC() || GameMain::Instance()->GetCurrentGameState() != GameMain::kiGameStateRunning)
		return false;
	PlayerTouched();
	return true;
}

void Pet::PlayerTouched()
{
	// This comes before the test of m_bPlayerTouched, so a gift that is ready can be taken even in
	// a state that has had its tap.
	if (m_pReward->IsReady()) {
		StartInteractionTimer();
		RewardXP();
	}
	if (m_bPlayerTouched)
		return;
	if (m_iState == kiStateSleeping)
		SetState(kiStateWokenUp);
	else {
		RunToPlayer();
		m_pBody->StartHeartParticles();
	}
	// Set last, because SetState() clears it.
	m_bPlayerTouched = true;
}

void Pet::SetTimeStamp(int32_t iSeconds)
{
	if (!IsNPC())
		m_pReward->Restore(iSeconds);
}

void Pet::StartInteractionTimer()
{
	m_pReward->Take();
	Save();
}

void Pet::RewardXP()
{
	const Vec2F vAt = OnScreen();
	CollectableManager::Instance()->SpawnXP(vAt.x, vAt.y, kiXPToGift);
	HudManager::Instance()->PopTextImage("+" + std::to_string(kiXPToGift), "hud", "STAR",
										 std::trunc(vAt.x + 50), std::trunc(vAt.y - 150), 26, 25, 150, 3);
	SoundManager::PlaySound("PremiumItemXP.mp3");
}
