/*
 * Springs a display object up or fades it out, once, and then reports back through a callback. The
 * constructor prepares the object, Update starts the tweens on a suitable frame, and Finish marks
 * the end for Destroy.
 */
#include "screens/hud/HudItemAnimator.h"

#include "platform/motion/Tween.h"

HudItemAnimator::HudItemAnimator(display::Node* pObject, double fDuration, int iType,
								 std::function<void(int)> onDone, int iElementIndex, double fDelay)
	: m_SpriteContainer(pObject),
	  m_fSeconds(fDuration / 5),
	  m_fDelay(fDelay / 5),
	  m_iType(iType),
	  m_elementIndex(iElementIndex),
	  m_finishedCallback(std::move(onDone))
{
	if (m_iType != kiAnimTypeBounceIn)
		return;
	pObject->setAlpha(0);
	// It grows from its middle, which stays where it is.
	double w = pObject->width() / 2, h = pObject->height() / 2;
	pObject->setPivotX(w), pObject->setPivotY(h);
	pObject->setPosition(pObject->x() + w, pObject->y() + h);
	pObject->setScale(0);
}

void HudItemAnimator::Update(double fSeconds)
{
	// A frame of 0.03 seconds or less starts the animation at once; otherwise the third slow frame
	// does.
	if (m_bTriggeredAnim || !m_SpriteContainer || (fSeconds > 0.03 && --m_delayFrameCount > 0))
		return;
	m_bTriggeredAnim = true;
	bool bIn = m_iType == kiAnimTypeBounceIn;
	if (bIn)
		Tween::To(m_SpriteContainer, m_fSeconds)->scale(1)->delay(m_fDelay)->ease(Ease::BackOut);
	// Bouncing in, the alpha takes half the time: a duration of 3 grows for 0.6 seconds, but
	// Finish runs after 0.3, before the spring has settled.
	Tween::To(m_SpriteContainer, bIn ? m_fSeconds / 2 : m_fSeconds)
		->alpha(bIn ? 1 : 0)
		->delay(m_fDelay)
		->onComplete(Bind(this, &HudItemAnimator::Finish));
}

void HudItemAnimator::Finish()
{
	m_bFinished = true;
	if (m_finishedCallback)
		m_finishedCallback(m_elementIndex);
}
