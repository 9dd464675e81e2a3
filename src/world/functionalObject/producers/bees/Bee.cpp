/*
 * Plays the skeletal animation of a bee from a random frame and in a random direction, so that
 * several bees don't move in step.
 */
#include "world/functionalObject/producers/bees/Bee.h"

#include "engine/skeletal/SkeletalSprite.h"
#include "engine/utility/MathsHelper.h"

Bee::Bee(int x, int y) : m_pFigure(New<SkeletalSprite>("Bee", SkeletalSpriteOptions{.sSheet = "hiveroom"}))
{
	setName("Bee");
	setPosition(x, y);
	setTouchable(false);
	m_pFigure->SetAnimation("BUZZ");
	m_pFigure->SetFrame(MathsHelper::RandomInt(0, 79));
	m_pFigure->SetReverse(MathsHelper::RandomBool());
	addChild(m_pFigure);
}

Bee::~Bee() = default;

void Bee::Update(double fSeconds)
{
	// The skeleton runs at half speed, while the wings change once per call, however long fSeconds
	// is.
	m_pFigure->Update(fSeconds / 2);
	m_bWingsDown = !m_bWingsDown;
	m_pFigure->SetBoneBitmapFromSpriteSheet("BEE_1", m_bWingsDown ? "BEE_2" : "BEE_1");
}
