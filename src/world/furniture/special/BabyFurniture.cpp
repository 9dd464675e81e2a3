/*
 * Holds a baby in a piece of furniture by showing the baby's skeleton inside the piece's sprite.
 * SetBaby ties the two together or parts them, PlaceBaby fits the skeleton to the way the piece
 * faces, and SendBabyToPram moves the baby on to its own room. Interact lets the owner pick it up.
 */
#include "world/furniture/special/BabyFurniture.h"

#include "engine/skeletal/SkeletalSprite.h"
#include "game/play/InPlay.h"
#include "world/character/Character.h"
#include "world/character/ai/AIController.h"
#include "world/family/FamilyManager.h"
#include "world/house/room/Room.h"

// The room is known by the person and not by the character, so the family is searched for the
// match. Null if nobody matches.
static Room* NurseryOf(const Character* pBaby)
{
	for (const Person* pPerson : FamilyManager::Instance()->GetAllPeople())
		if (pPerson->GetCharacter() == pBaby)
			return pPerson->GetRoom();
	return nullptr;
}

BabyFurniture::BabyFurniture(int iGridX, int iGridY, uint32_t uiID, FurnitureSettings settings,
							 const Berth& berth)
	: FurnitureObject(iGridX, iGridY, uiID, std::move(settings)), m_Berth(berth)
{}

BabyFurniture::~BabyFurniture() = default;

Character* BabyFurniture::GetBaby() const { return m_Baby; }

void BabyFurniture::SetBaby(Character* pBaby)
{
	// The old skeleton has to come off before m_Skeleton is overwritten, or it would stay in the
	// sprite.
	GetSprite()->removeChild(m_Skeleton);
	m_Baby = pBaby;
	m_Skeleton = pBaby ? pBaby->GetBabySkeleton() : nullptr;
	if (!pBaby)
		return;
	pBaby->SetBabyFurniture(this);
	PlaceBaby();
	pBaby->SetFurnitureObject(int(GetFurnitureID()), true);
}

void BabyFurniture::PlaceBaby()
{
	constexpr double kfBabyScale = 0.65;
	if (!m_Skeleton)
		return;
	GetSprite()->addChild(m_Skeleton);
	m_Skeleton->SetPos(isFlipped() ? m_Berth.vMirrored : m_Berth.vPlain);
	// A berth facing 1 gives a scale of 0.65 on a plain piece and -0.65 on a flipped one.
	m_Skeleton->setScaleX((isFlipped() ? -m_Berth.iFacing : m_Berth.iFacing) * kfBabyScale);
}

void BabyFurniture::FlipHorizontally()
{
	FurnitureObject::FlipHorizontally();
	// Comes after the base has flipped, since PlaceBaby reads the new state.
	PlaceBaby();
}

// A room that has no pram gets one: a baby is never left lying nowhere.
void BabyFurniture::SendBabyToPram()
{
	// Kept here because SetBaby(nullptr) clears m_Baby, and the pram needs the baby afterwards.
	Character* pBaby = m_Baby;
	Room* pNursery = pBaby ? NurseryOf(pBaby) : nullptr;
	SetBaby(nullptr);
	if (!pNursery)
		return;
	FurnitureObject* pPram =
		pNursery->HasPram() ? pNursery->GetPram() : pNursery->CreatePram(std::max(pBaby->GetPram(), 1));
	if (!pPram)
		return;
	// A stored pram is brought back into the room before the baby is laid in it.
	if (pPram->m_bStored)
		pPram->UnStore({.bReload = true});
	pPram->SetBaby(pBaby);
}

bool BabyFurniture::Interact()
{
	if (OwnerIsOccupied())
		return true;
	Character* pOwner = OwnersBody();
	// An owner who carries a baby from another room does not pick this one up.
	if (!pOwner->isCarryingBaby() || NurseryOf(pOwner->GetBaby()) == GetRoom())
		pOwner->GetAIController()->PlayerPickUpBaby(m_Baby, Vec2F(m_vPosition.x + 50, m_vPosition.y + 200),
													this);
	return false;
}
