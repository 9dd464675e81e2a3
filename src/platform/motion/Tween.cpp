/*
 * Moves properties of nodes, or feeds a step function, along easing curves. To and Run add a tween
 * to one shared list, in order of making, and Tweens::Frame advances each until it is marked done.
 * At its start a tween takes its properties from the earlier ones and reads from the node where
 * they stand. Done tweens leave the list at the end of a frame, so that nothing is erased while it
 * is walked.
 */
#include "platform/motion/Tween.h"

#include <algorithm>
#include <cmath>

double EaseAt(Ease eEase, double t)
{
	double u = 1 - t;
	switch (eEase) {
	case Ease::Linear:
		return t;
	case Ease::QuadOut:
		return 1 - u * u;
	case Ease::CubicIn:
		return t * t * t;
	case Ease::CubicOut:
		return 1 - u * u * u;
	case Ease::CubicInOut:
		return t < 0.5 ? 4 * t * t * t : 1 - 4 * u * u * u;
	case Ease::ExpoOut:
		// The curve itself only gets to 1 - 1/1024 at t = 1, hence the exact end.
		return t >= 1 ? 1 : 1 - std::pow(2, -10 * t);
	case Ease::ExpoInOut:
		// Two ExpoOut curves of half the size, the first one mirrored: t = 0.25 gives (1 -
		// 0.96875) / 2 = 0.015625.
		return t < 0.5 ? (1 - EaseAt(Ease::ExpoOut, 1 - 2 * t)) / 2
					   : (1 + EaseAt(Ease::ExpoOut, 2 * t - 1)) / 2;
	case Ease::BackOut:
		return 1 - u * u * ((1.70158 + 1) * u - 1.70158);
	case Ease::BounceOut:
		if (t < 1 / 2.75)
			return 7.5625 * t * t;
		// Each pair is the middle of a bounce and its lowest value: t = 0.5 lies in the first and
		// gives 0.015625 + 0.75. The 2.76 lets t = 1 into the last.
		for (auto [fMiddle, fFloor] : {std::pair{1.5, 0.75}, {2.25, 0.9375}, {2.625, 0.984375}})
			if (t < (fMiddle < 2 ? 2 : fMiddle < 2.5 ? 2.5 : 2.76) / 2.75)
				return 7.5625 * (t - fMiddle / 2.75) * (t - fMiddle / 2.75) + fFloor;
		return 1;
	}
	return t;
}

static double Get(const display::Node& node, Tween::Property eProperty)
{
	switch (eProperty) {
	case Tween::X:
		return node.x();
	case Tween::Y:
		return node.y();
	case Tween::ScaleX:
		return node.scaleX();
	case Tween::ScaleY:
		return node.scaleY();
	case Tween::Alpha:
		return node.alpha();
	case Tween::Rotation:
		return node.rotation();
	case Tween::Width:
		return node.width();
	case Tween::Height:
		return node.height();
	}
	return 0;
}

static void Set(display::Node& node, Tween::Property eProperty, double v)
{
	switch (eProperty) {
	case Tween::X:
		return node.setX(v);
	case Tween::Y:
		return node.setY(v);
	case Tween::ScaleX:
		return node.setScaleX(v);
	case Tween::ScaleY:
		return node.setScaleY(v);
	case Tween::Alpha:
		return node.setAlpha(v);
	case Tween::Rotation:
		return node.setRotation(v);
	case Tween::Width:
		return node.setWidth(v);
	case Tween::Height:
		return node.setHeight(v);
	}
}

Tween* Tween::To(display::Node* pTarget, double fSeconds)
{
	Tween* p = Run(fSeconds, nullptr);
	p->m_pTarget = pTarget;
	// Tells a tween whose node has gone, which must end, from one of Run that never had a node.
	p->m_bTargeted = true;
	return p;
}

Tween* Tween::Run(double fSeconds, std::function<void(double)> step)
{
	Ref<Tween> tween = New<Tween>();
	tween->m_fDuration = fSeconds;
	tween->m_Step = std::move(step);
	Tweens::Instance()->m_aTweens.push_back(tween);
	return tween;
}

// Only marks them, as a callback may call this while Frame walks the list. A tween killed before
// its end doesn't call onComplete.
void Tween::Kill(const display::Node* pTarget)
{
	for (Tween* p : Tweens::Instance()->m_aTweens)
		if (p->m_pTarget == pTarget)
			p->m_bDone = true;
}

bool Tween::IsRunning(const display::Node* pTarget)
{
	auto& aTweens = Tweens::Instance()->m_aTweens;
	return std::any_of(aTweens.begin(), aTweens.end(),
					   [&](Tween* p) { return p->m_pTarget == pTarget && !p->m_bDone; });
}

Tween* Tween::to(Property eProperty, double fValue)
{
	m_aChanges.push_back({eProperty, 0, fValue});
	return this;
}

// The list is in order of making, so the walk ends at this tween and later ones keep their
// changes. An earlier one that loses all its changes still runs out its time and calls onComplete.
void Tween::takeOver()
{
	for (Tween* pEarlier : Tweens::Instance()->m_aTweens) {
		if (pEarlier == this)
			return;
		if (pEarlier->m_pTarget == m_pTarget.get())
			for (const Change& own : m_aChanges)
				std::erase_if(pEarlier->m_aChanges,
							  [&](const Change& c) { return c.eProperty == own.eProperty; });
	}
}

void Tween::advance(double fSeconds)
{
	Ref<Tween> held = this;
	// Held for the whole call, so that a callback can't destroy the node before its properties are
	// set.
	Ref<display::Node> target = m_pTarget.Lock();
	if (m_bTargeted && !target)
		m_bDone = true;
	m_fTime += fSeconds;
	if (m_bDone || m_fTime < m_fDelay)
		return;
	if (!m_bStarted) {
		m_bStarted = true;
		takeOver();
		for (Change& change : m_aChanges)
			change.fFrom = Get(*target, change.eProperty);
		if (m_OnStart)
			m_OnStart();
	}
	// The time includes the delay: 0.45 s with a delay of 0.2 and a duration of 0.5 gives t = 0.5.
	// Without a duration it is at the end at once.
	double t = m_fDuration > 0 ? std::min(1.0, (m_fTime - m_fDelay) / m_fDuration) : 1;
	double k = EaseAt(m_eEase, t);
	for (const Change& change : m_aChanges)
		Set(*target, change.eProperty, t >= 1 ? change.fTo : change.fFrom + (change.fTo - change.fFrom) * k);
	if (m_Step)
		m_Step(k);
	if (t < 1 || m_bDone)
		return;
	// Set before the callback, which then finds this tween no longer running.
	m_bDone = true;
	if (m_OnComplete)
		m_OnComplete();
}

void Tweens::Frame(double fSeconds)
{
	// One that doesn't wait starts from what its maker has set, so an earlier one must not get another step.
	for (Tween* p : m_aTweens)
		if (!p->m_bStarted && !p->m_bDone && p->m_fDelay <= 0)
			p->takeOver();
	// Those begun by a callback start with the next frame.
	for (size_t i = 0, n = m_aTweens.size(); i < n; ++i)
		Ref<Tween>(m_aTweens[i])->advance(fSeconds);
	std::erase_if(m_aTweens, [](Tween* p) { return p->m_bDone; });
}
