/*
 * Brings an element in from the alpha of 0 that the constructor sets. Tick adds up the time, waits
 * out the delay, and then works out alpha, scale and position afresh from the values taken at
 * construction, so errors don't add up.
 */
#include "screens/dialogs/ItemAnimator.h"

ItemAnimator::ItemAnimator(display::Node* pObject, int iAnimType, double fDelay)
	: m_Object(pObject),
	  m_iAnimType(iAnimType),
	  m_iState(fDelay > 0 ? kiStateWaiting : kiStateAnimating),
	  m_fDelay(fDelay),
	  m_fBaseX(pObject->x()),
	  m_fBaseY(pObject->y()),
	  m_fBaseWidth(pObject->width()),
	  m_fBaseHeight(pObject->height()),
	  m_fBaseScale(pObject->scaleX())
{
	pObject->setAlpha(0);
}

void ItemAnimator::Tick(double fSeconds)
{
	m_fTime += fSeconds;
	if (m_iState == kiStateDone || !m_Object)
		return;
	if (m_iState == kiStateWaiting) {
		if (m_fTime >= m_fDelay)
			m_iState = kiStateAnimating;
		return;
	}
	// Kinds without a branch below keep the share 1 and appear in a single tick.
	double t = m_fTime - m_fDelay, fShare = 1;
	if (m_iAnimType == kiAnimTypeFadeOn)
		fShare = std::min(1.0, t / kfTotalFadeTime);
	else if (m_iAnimType == kiAnimTypeScaleInAndFadeOn) {
		fShare = std::min(1.0, t / kfTotalScaleAndFadeTime);
		// Halfway, fExtra is 1.5 and the scale 2.5 times the base; an element 100 wide moves 75 to
		// the left, so its middle stays put.
		double fExtra = (1 - fShare) * kfMaxScale;
		m_Object->setScale(m_fBaseScale * (1 + fExtra));
		m_Object->setPosition(m_fBaseX - m_fBaseWidth * fExtra / 2, m_fBaseY - m_fBaseHeight * fExtra / 2);
	}
	m_Object->setAlpha(fShare);
	if (fShare == 1)
		m_iState = kiStateDone;
}
