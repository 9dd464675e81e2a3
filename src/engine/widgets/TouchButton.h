#pragma once

#include <any>

#include "engine/sprite/ColouredPoly.h"
#include "platform/motion/Timer.h"

// Gets the button's user data, or an empty value when it has none.
using ClickCallback = std::function<void(const std::any&)>;
// For an action that has no use for the user data. It may be empty, and it may destroy its button.
ClickCallback OnClick(std::function<void()> action);

// The rules that all buttons share; the classes derived from it only say what they look like.
//
// A press shows the button down, and the end of that touch clicks, wherever the finger is lifted. A greyed
// button does not click. Code that asks hitTestPoint for a point on the button clicks it too, greyed or not,
// but one touch never clicks a button twice. The pictures stand in a layer of their own, and only they take
// touches: what callers add to the button itself lies in front and is mere decoration.
class TouchButton : public Sprite
{
public:
	static constexpr double kfGreyedAlpha = 0.2;

	void SetClickCallback(ClickCallback callback) { m_ClickedCallback = std::move(callback); }
	void SetUserData(std::any userData) { m_Userdata = std::move(userData); }
	void TriggerCallback();
	void SetIsGreyed(bool bGreyed);
	bool isGreyed() const { return m_bIsGreyed; }
	// Changes the label among the button's own pictures, if there is one.
	void setButtonText(const std::string& sText);

	// Swells and shrinks once a second to draw the eye. The direction adds a sideways swing: 1 or -1 for the
	// arrows of a pair.
	void StartPulsing(int iDirection = 0);
	void StopPulsing();
	bool isPulsing() const { return m_pulseTimer != nullptr; }

	bool hitTestPoint(double x, double y, bool bForTouch = false) override;
	// The size of the face, whatever else hangs on the button.
	double GetWidth() const { return m_pFace ? m_pFace->width() : 0; }
	double GetHeight() const { return m_pFace ? m_pFace->height() : 0; }
	double width() const override { return GetWidth() * std::abs(scaleX()); }
	double height() const override { return GetHeight() * std::abs(scaleY()); }

	// Answers no more and shows nothing.
	virtual void Destroy();
	void dispose() override;

protected:
	// With bNativeRelease the click comes from the next finger lifted anywhere, after everything else has
	// heard of it: the system opens pages and keyboards only from there.
	explicit TouchButton(ClickCallback callback, std::any userData = {}, bool bNativeRelease = false);
	~TouchButton() override;

	// Until this is called touches go past the button.
	void AnswerTouches();
	// True while it should not even notice a touch, which then reaches what lies behind.
	virtual bool IgnoresTouches() const { return m_bIsGreyed; }
	// Whether the beginning of a touch is kept from what lies behind.
	virtual bool KeepsThePress() const { return true; }
	// The end of a touch that began on the button; the point is in the button's space.
	virtual void MouseUpHandler(const display::Point& release);
	// By default the face sinks onto its shadow, and a greyed button fades.
	virtual void ShowDown(bool bDown);
	virtual void ShowGreyed(bool bGreyed);
	// Puts the picture that makes the button's size into the layer.
	void SetFace(Ref<display::Node> face);
	// As large as the face is now, in place of the one before.
	void AddShadow(double x = 0, double y = 8, double fCornerRadius = 24);

	static constexpr double kfSinks = 8;
	ClickCallback m_ClickedCallback;
	std::any m_Userdata;
	Ref<Sprite> m_SuperSprite;		// the layer of the pictures
	Ref<display::Node> m_pFace;		// the picture that makes the button's size
	Ref<ColouredPoly> m_dropShadow; // may be missing
	bool m_bIsGreyed = false, m_bIsDown = false;
	const bool m_useNativeCallback;

private:
	void onTouch(display::TouchEvent& event);
	void SetDown(bool bDown);
	void NativeRelease();
	void Click(const std::any& userData);
	void UpdatePulse();
	void Centre(int iSign);
	void Swing(double fAside);

	int m_iTouchListener = 0, m_iClickedPress = 0, m_iDirection = 0;
	bool m_bArmed = false;
	Ref<Timer> m_pulseTimer;
	double m_pulseStartTime = 0, m_fAside = 0;
};
