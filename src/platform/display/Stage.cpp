#include "platform/display/Stage.h"

using namespace display;

static constexpr double kfDoubleTapMilliseconds = 300, kfDoubleTapReach = 40;

// The milliseconds that the player has watched. While a long frame is made nobody sees what their first tap
// has done, so it counts as a short one, and the second tap is still the second.
static constexpr double kfLongestWatched = 50;
static double s_fWatched = 0;

void Stage::dropSecondTap()
{
	if (!m_iPressInHand)
		return;
	m_FirstTap = m_InHand;
	m_fSecondTapUntil = std::max(m_fSecondTapUntil, s_fWatched + kfDoubleTapMilliseconds);
}

void Stage::dropTapsUntilRest(double fMilliseconds)
{
	if (!m_iPressInHand)
		return;
	dropSecondTap();
	m_fRest = std::max(m_fRest, fMilliseconds);
	m_fSecondTapUntil = s_fWatched + m_fRest;
}

void Stage::touch(int iId, Phase ePhase, double x, double y)
{
	if (ePhase == Phase::Began && s_fWatched < m_fSecondTapUntil &&
		std::hypot(x - m_FirstTap.x, y - m_FirstTap.y) < kfDoubleTapReach)
	{
		m_fSecondTapUntil = std::max(m_fSecondTapUntil, s_fWatched + m_fRest);
		return;
	}
	auto entry = std::ranges::find_if(m_aPresses, [&](const Press& p) { return p.touch.iId == iId; });
	const bool bHeld = entry != m_aPresses.end();
	Press press{{iId, 0, ePhase, x, y, x, y, {}}, {}};
	Touch& touch = press.touch;
	if (bHeld && ePhase != Phase::Began)
		press = *entry, touch.ePhase = ePhase, touch.fX = x, touch.fY = y;
	else if (ePhase == Phase::Began || ePhase == Phase::Hover)
		touch.pTarget = hitTest(x, y, true);
	else
		return; // the end of something that never began
	if (ePhase == Phase::Began) {
		m_fRest = 0;
		touch.iPress = ++m_iPresses;
		for (Node* p = touch.pTarget; p && p->parent(); p = p->parent())
			press.aWayUp.push_back(p->parent());
	}
	m_iPressInHand = touch.iPress;
	m_InHand = {x, y};

	if (ePhase == Phase::Ended)
		m_aPresses.erase(entry);
	else if (bHeld)
		*entry = press;
	else if (ePhase == Phase::Began)
		m_aPresses.push_back(press);

	if (!m_pOverlay || !m_pOverlay->TakeTouch(touch))
		deliver(std::move(press));
	if (ePhase == Phase::Ended)
		for (auto& callback : std::exchange(m_aOnRelease, {}))
			callback();
	m_iPressInHand = 0;
}

// A picture may be replaced under the finger, by an animation or by a file that arrives. What held it then
// takes its place, so that the press still ends.
void Stage::deliver(Press press)
{
	auto offer = [&](const Ref<Node>& target) {
		press.touch.pTarget = target.get();
		TouchEvent event({press.touch});
		dispatch(event, target);
		return event.stopped();
	};
	const Ref<Node> target = press.touch.pTarget.Lock();
	const bool bOnStage = target && target->stage();
	if ((target && offer(target)) || bOnStage)
		return;
	auto heir = std::ranges::find_if(press.aWayUp, [](const Weak<Node>& p) { return p && p->stage(); });
	if (heir != press.aWayUp.end())
		offer(heir->Lock());
}

void Stage::dispatch(TouchEvent& event, Node* pTarget)
{
	// The way up is settled first: a listener may take the tree apart.
	std::vector<Ref<Node>> aWay;
	for (Node* p = pTarget; p; p = p->parent())
		aWay.push_back(p);
	for (Node* p : aWay) {
		p->dispatch(event);
		if (event.stopped())
			return;
	}
}

void FrameListeners::Add(int iListener, Node* pNode, FrameListener listener)
{
	m_aEntries.push_back({iListener, pNode, std::make_shared<FrameListener>(std::move(listener))});
}

void FrameListeners::Remove(int iListener)
{
	for (Entry& entry : m_aEntries)
		if (entry.iListener == iListener)
			entry.pListener = nullptr;
}

void FrameListeners::RemoveAllOf(const Node* pNode)
{
	for (Entry& entry : m_aEntries)
		if (entry.pNode == pNode)
			entry.pListener = nullptr;
}

void FrameListeners::Frame(double fSeconds)
{
	s_fWatched += std::min(fSeconds * 1000, kfLongestWatched);
	// By index, and dropped only afterwards: listeners come and go while this runs.
	for (size_t i = 0, n = m_aEntries.size(); i < n; ++i) {
		Ref<Node> node = m_aEntries[i].pNode.Lock();
		std::shared_ptr<FrameListener> listener = m_aEntries[i].pListener;
		if (node && listener && node->stage())
			(*listener)(fSeconds);
	}
	std::erase_if(m_aEntries, [](const Entry& entry) { return !entry.pNode || !entry.pListener; });
}
