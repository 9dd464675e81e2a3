/*
 * The baby side of Character: most calls are passed on, to m_pInfant for a body that is a baby and
 * to m_pArms for one that carries a baby. Picking up and putting down touch two characters, so
 * these methods keep the baby's Infant and the carrier's arms in step.
 */
#include "online/server/gamedata/GameDataManager.h"
#include "platform/base/Value.h"
#include "world/character/Character.h"
#include "world/character/baby/BabyCarrier.h"
#include "world/character/baby/Infant.h"
#include "world/family/Person.h"

// What a body is asked about babies: as one itself, and as who carries one.

void Character::SetBabyState(int iMood) { m_pInfant->SetBabyState(iMood); }
int Character::GetBabyState() const { return m_pInfant->GetBabyState(); }
void Character::SetBabyFurniture(FurnitureObject* pPiece) { m_pInfant->SetBabyFurniture(pPiece); }
FurnitureObject* Character::GetBabyFurniture() const { return m_pInfant->GetBabyFurniture(); }
void Character::CreatePramIfNonExistant() { m_pInfant->CreatePramIfNonExistant(); }
void Character::ShowBabyForEditor(bool bShow, double x, double y)
{
	m_pInfant->ShowBabyForEditor(bShow, x, y);
}

void Character::SetFurnitureObject(int iFurnitureID, bool bSave)
{
	// The new number is kept in any case; the server hears of it only if it differs and bSave is
	// set.
	if (std::exchange(m_Appearance.iBabyFurnitureID, iFurnitureID) != iFurnitureID && bSave)
		GameDataManager::Instance()->EditPerson(m_Person->GetAsServerDataObject());
}

bool Character::isCarryingBaby() const { return m_pArms->IsCarrying(); }
Character* Character::GetBaby() const { return m_pArms->GetBaby(); }
void Character::BurpBaby() { m_pArms->Show(BabyCarrier::kiPhaseBurping); }
void Character::BurpEnded() { m_pArms->Show(BabyCarrier::kiPhaseContent); }

void Character::PickUpBaby(Character& baby)
{
	if (isCarryingBaby() || !baby.GetIsBaby())
		return;
	// The baby keeps its mood when picked up, so the question about burping still gets its answer
	// from before.
	baby.m_pInfant->PickUp();
	m_pArms->PickUp(baby, baby.m_pInfant->WantsBurping());
}

void Character::PutDownBaby(FurnitureObject* pPiece)
{
	// The baby may be gone by now; the arms are emptied all the same.
	if (isCarryingBaby() && GetBaby())
		GetBaby()->m_pInfant->PutDown(pPiece);
	m_pArms->PutDown();
}

void Character::DropBaby(Character* pBaby)
{
	PutDownBaby(nullptr);
	// Has to come last, because being put down makes a baby happy.
	if (pBaby)
		pBaby->SetCrying();
}
