#include "world/functionalObject/cooldown/PetBath.h"

#include "engine/skeletal/SkeletalSprite.h"
#include "engine/sprite/SpriteAnimator.h"
#include "world/pets/Pet.h"

PetBath::PetBath(int x, int y, int iType)
	: PetTreat(x, y, "PetBath", iType,
			   {.pSkipReason = "Skipped pet bath",
				.pBeforeTime = "There will be more free hot water ready in ",
				.pAfterTime = ",\nor you can heat water now for 5 Quill Jewels"})
{
	StirWhenReady(SpriteAnimator::kiBounce, m_vPosition.Add({0, 120}));
}

// Its place is where the pet sits, in the middle of the suds.
void PetBath::SetupAnimation()
{
	ShowFigure({.sSkeleton = "PetBath", .sSheet = "petroom", .vOffset = {-125, -48}});
	FinishedBathing();
}

void PetBath::Update(double fSeconds)
{
	PetTreat::Update(fSeconds);
	if (m_bVisible && m_pFlashSprite)
		m_pFlashSprite->Update(fSeconds);
}

void PetBath::Treat(Pet& pet) { pet.GoToBath(this); }
void PetBath::StartBathing() { m_pFlashSprite->SetAnimation("bathing"); }
void PetBath::FinishedBathing() { m_pFlashSprite->SetAnimation("idle"); }
