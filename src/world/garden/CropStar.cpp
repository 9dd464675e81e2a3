/*
 * Moves a star along cosine curves fed by one running clock. The sideways curve runs at half the
 * speed of the upright one, which makes the loop of a super fresh crop.
 */
#include "world/garden/CropStar.h"

#include "engine/sprite/SSSprite.h"
#include "engine/utility/MathsHelper.h"

CropStar::CropStar()
	: m_pStar(New<SSSprite>("hud", "STAR")), m_MovementTimer(MathsHelper::RandomFloat(0, 100))
{
	setName("CropStar");
	m_pStar->centrePivot();
	addChild(m_pStar);
}

void CropStar::Update(double fSeconds, bool bSuperFresh)
{
	const double t = m_MovementTimer += fSeconds * (bSuperFresh ? 10 : 5);
	m_pStar->setScale(bSuperFresh ? 0.5 + 0.2 * std::cos(t) : 0.5);
	m_pStar->setPosition(bSuperFresh ? 20 * std::cos(t / 2) : 0, 20 * std::cos(t));
}
