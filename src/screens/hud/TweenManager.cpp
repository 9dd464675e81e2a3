/*
 * Owns the running animators of the HUD, steps them and lets go of those that are done.
 */
#include "screens/hud/TweenManager.h"

void TweenManager::Update(double fSeconds)
{
	for (HudItemAnimator* p : m_animators)
		p->Update(fSeconds);
	// The search ends at the first that is done; another waits for the next call.
	auto done =
		std::find_if(m_animators.begin(), m_animators.end(), [](HudItemAnimator* p) { return p->Destroy(); });
	if (done != m_animators.end())
		m_animators.erase(done);
}

void TweenManager::AnimateObject(display::Node* pObject, double fDuration, int iType,
								 std::function<void(int)> onDone, int iElementIndex, double fDelay)
{
	m_animators.push_back(
		New<HudItemAnimator>(pObject, fDuration, iType, std::move(onDone), iElementIndex, fDelay));
}
