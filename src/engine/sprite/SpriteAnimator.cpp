/*
 * Moves a sprite by sine waves over a running clock. Update does nothing until Start is called,
 * then writes scale, skew, rotation or height, depending on the type. A motion that is not looped
 * ends itself through Stop, which also rewinds the clock.
 */
#include "engine/sprite/SpriteAnimator.h"

#include <numbers>

SpriteAnimator::SpriteAnimator(int iType, Sprite* pSprite, bool bLooped, double fIntensity)
	: m_iType(iType),
	  m_pSprite(pSprite),
	  m_Intensity(fIntensity),
	  m_Looped(bLooped),
	  m_yPos(pSprite ? static_cast<int>(pSprite->y()) : 0)
{}

void SpriteAnimator::Start()
{
	m_bActive = true;
	m_timesPlayed = 0;
}

void SpriteAnimator::Stop()
{
	m_AnimTime = 0;
	m_bActive = false;
	ResetMatrix();
}

void SpriteAnimator::SetType(int iType)
{
	m_iType = iType;
	ResetMatrix();
}

void SpriteAnimator::ResetMatrix()
{
	if (!m_pSprite)
		return;
	m_pSprite->setScale(1);
	m_pSprite->setSkewX(0);
	m_pSprite->setRotation(0);
}

void SpriteAnimator::Update(double fSeconds)
{
	Sprite* p = m_pSprite;
	if (!m_bActive || !p || m_iType < kiScaleAndBounce || m_iType > kiMoveYUp)
		return;
	// At speed 1 a second adds 500, so fFast grows by 5 and fSlow by 2.5: a full fast wave takes
	// about 1.26 seconds, a slow one about 2.5.
	m_AnimTime += fSeconds * 500 * m_fSpeed;
	double fFast = m_AnimTime / 100, fSlow = m_AnimTime / 200;
	double fSquash = 0.03 * m_Intensity * std::sin(fFast), fSway = m_Intensity * std::sin(fSlow);
	bool bCycleEnds = fSlow > 2 * std::numbers::pi;
	switch (m_iType) {
	case kiScaleAndBounce:
	case kiWobble:
		m_iType == kiWobble ? p->setRotation(0.02 * fSway) : p->setSkewX(0.02 * fSway);
		p->setScaleY(1 + fSquash);
		p->setScaleX(1.03 - fSquash);
		break;
	case kiBob:
		p->setSkewX(0.02 * fSway);
		break;
	case kiBounceXY:
		p->setScaleX(1 + fSquash);
		[[fallthrough]];
	case kiBounce:
		p->setScaleY(1 + fSquash);
		bCycleEnds = fFast > 2 * std::numbers::pi;
		break;
	default:
		p->setY(m_yPos + (m_iType == kiMoveY ? 1 : -1) * std::abs(fSway));
		return; // hops until it is stopped
	}
	if (m_Looped || !bCycleEnds)
		return;
	// With a repeat of 3, the first two ends start the wobble again and the third stops it.
	if (m_iType == kiWobble && ++m_timesPlayed < m_repeat) {
		m_AnimTime = 0;
		ResetMatrix();
	} else
		Stop();
}
