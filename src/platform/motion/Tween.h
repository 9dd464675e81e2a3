#pragma once

#include <functional>
#include <vector>

#include "platform/base/Single.h"
#include "platform/display/Node.h"

enum class Ease
{
	Linear,
	QuadOut,
	CubicIn,
	CubicOut,
	CubicInOut,
	ExpoOut,
	ExpoInOut,
	BackOut, // shoots a little past its goal and returns
	BounceOut,
};

double EaseAt(Ease eEase, double t);

// Moves some properties of a display object to new values over a time:
//
//     Tween::To(pPanel, 0.5)->y(0)->alpha(1)->delay(0.2)->ease(Ease::BackOut)->onComplete(Bind(this,
//     &Panel::Shown));
//
// A later tween of the same object takes over only the properties that both change, and only when its delay
// is over: the steps of a longer motion can all be set up at once.
class Tween : public Object
{
public:
	enum Property
	{
		X,
		Y,
		ScaleX,
		ScaleY,
		Alpha,
		Rotation,
		Width,
		Height,
	};

	static Tween* To(display::Node* pTarget, double fSeconds);
	// Any value at all: called with the eased progress from 0 to 1.
	static Tween* Run(double fSeconds, std::function<void(double)> step);
	static void Kill(const display::Node* pTarget);
	static bool IsRunning(const display::Node* pTarget);

	Tween* to(Property eProperty, double fValue);
	Tween* x(double v) { return to(X, v); }
	Tween* y(double v) { return to(Y, v); }
	Tween* scale(double v) { return to(ScaleX, v)->to(ScaleY, v); }
	Tween* alpha(double v) { return to(Alpha, v); }
	Tween* rotation(double v) { return to(Rotation, v); }
	Tween* delay(double fSeconds) { return m_fDelay = fSeconds, this; }
	Tween* ease(Ease eEase) { return m_eEase = eEase, this; }
	Tween* onStart(std::function<void()> callback) { return m_OnStart = std::move(callback), this; }
	Tween* onComplete(std::function<void()> callback) { return m_OnComplete = std::move(callback), this; }

private:
	friend class Tweens;
	friend Ref<Tween> New<Tween>();
	Tween() = default;
	void takeOver();
	void advance(double fSeconds);

	struct Change
	{
		Property eProperty;
		double fFrom, fTo;
	};
	Weak<display::Node> m_pTarget;
	bool m_bTargeted = false, m_bStarted = false, m_bDone = false;
	double m_fDuration = 0, m_fDelay = 0, m_fTime = 0;
	Ease m_eEase = Ease::QuadOut;
	std::vector<Change> m_aChanges;
	std::function<void(double)> m_Step;
	std::function<void()> m_OnStart, m_OnComplete;
};

// All running tweens, advanced once a frame.
class Tweens : public Single<Tweens>
{
public:
	void Frame(double fSeconds);

private:
	friend class Tween;
	std::vector<Ref<Tween>> m_aTweens;
};
