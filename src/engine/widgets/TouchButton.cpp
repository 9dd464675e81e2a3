/*
 * Carries a touch on the picture layer through to the callback. Its beginning sets the button
 * down, and its end goes to MouseUpHandler, which lets it up and clicks. With a native release the
 * press arms a click that the stage's next release sets off instead. Both ways, and hitTestPoint
 * too, lead to Click, which allows one click for each press. Pulsing runs beside this on a timer
 * and shifts the button's origin until StopPulsing shifts it back.
 */
#include "engine/widgets/TouchButton.h"

#include <numbers>

#include "engine/widgets/TextObject.h"
#include "platform/base/Clock.h"
#include "platform/display/Stage.h"

ClickCallback OnClick(std::function<void()> action)
{
	return [action = std::move(action)](const std::any&) {
		// The copy keeps the action alive while it runs, even if it destroys the button and this
		// lambda with it.
		if (const std::function<void()> held = action)
			held();
	};
}

using display::Phase, display::Stage;

TouchButton::TouchButton(ClickCallback callback, std::any userData, bool bNativeRelease)
	: m_ClickedCallback(std::move(callback)),
	  m_Userdata(std::move(userData)),
	  m_SuperSprite(New<Sprite>()),
	  m_useNativeCallback(bNativeRelease)
{
	addChild(m_SuperSprite);
}

TouchButton::~TouchButton()
{
	// No tick may reach a button that is gone.
	if (m_pulseTimer)
		m_pulseTimer->stop();
}

void TouchButton::AnswerTouches()
{
	// An id of 0 means no listener yet, so a second call adds none.
	if (!m_iTouchListener)
		m_iTouchListener = m_SuperSprite->addTouchListener(Bind(this, &TouchButton::onTouch));
}

void TouchButton::onTouch(display::TouchEvent& event)
{
	if (IgnoresTouches())
		return;
	if (event.getTouch(m_SuperSprite, Phase::Began)) {
		if (KeepsThePress())
			event.stopImmediatePropagation();
		// Asked again because a derived class may notice touches while greyed.
		if (!m_bIsGreyed) {
			SetDown(true);
			// Stays armed until the release, so a second press before it queues nothing more.
			if (m_useNativeCallback && !std::exchange(m_bArmed, true))
				Stage::Instance()->onNextRelease(Bind(this, &TouchButton::NativeRelease));
		}
	}
	if (const display::Touch* pTouch = event.getTouch(m_SuperSprite, Phase::Ended)) {
		event.stopImmediatePropagation();
		MouseUpHandler(pTouch->location(this));
	}
}

void TouchButton::MouseUpHandler(const display::Point&)
{
	// It may have gone while the finger rested on it.
	bool bClick = m_bIsDown && visible() && !m_useNativeCallback;
	// Clears m_bIsDown, so bClick has to be read first.
	SetDown(false);
	if (bClick)
		TriggerCallback();
}

void TouchButton::NativeRelease()
{
	// Destroy and dispose disarm the button, and a release that comes after them does nothing.
	if (std::exchange(m_bArmed, false))
		TriggerCallback();
}

void TouchButton::SetDown(bool bDown)
{
	// Only a change may reach ShowDown, which moves the face by a step of 8: two downs in a row
	// would sink it by 16.
	if (std::exchange(m_bIsDown, bDown) != bDown)
		ShowDown(bDown);
}

void TouchButton::TriggerCallback() { Click(m_Userdata); }

static bool IsInView(display::Node* pNode)
{
	if (!pNode->stage())
		return false;
	// Climbs past the root to null only if the node and all its parents are visible.
	while (pNode && pNode->visible())
		pNode = pNode->parent();
	return !pNode;
}

void TouchButton::Click(const std::any& userData)
{
	int iPress = Stage::Instance()->pressInHand();
	// Press 7 is stored by its first click, and a second click finds it there and stops. Without a
	// press in hand (0) there is no such limit.
	if (!m_ClickedCallback || (iPress && std::exchange(m_iClickedPress, iPress) == iPress))
		return;
	ClickCallback callback = m_ClickedCallback; // which may set another one
	// Keeps the button alive for the question after the callback.
	Ref<TouchButton> held = this;
	callback(std::any(userData));
	if (!IsInView(this)) // gone with its click, or another stands in its place
		Stage::Instance()->dropSecondTap();
}

bool TouchButton::hitTestPoint(double x, double y, bool bForTouch)
{
	bool bHit = Sprite::hitTestPoint(x, y, bForTouch);
	if (bHit)
		Click({});
	return bHit;
}

void TouchButton::ShowDown(bool bDown)
{
	m_SuperSprite->setY(m_SuperSprite->y() + (bDown ? kfSinks : -kfSinks));
	if (m_dropShadow)
		m_dropShadow->setVisible(!bDown);
}

void TouchButton::SetIsGreyed(bool bGreyed)
{
	if (std::exchange(m_bIsGreyed, bGreyed) == bGreyed)
		return;
	// The end of the touch may be ignored from now on, so the face comes up here, and
	// MouseUpHandler finds no press to click for.
	SetDown(false);
	ShowGreyed(bGreyed);
}

void TouchButton::ShowGreyed(bool bGreyed)
{
	setAlpha(bGreyed ? kfGreyedAlpha : 1);
	if (m_dropShadow)
		m_dropShadow->setVisible(!bGreyed);
}

void TouchButton::SetFace(Ref<display::Node> face)
{
	m_pFace = std::move(face);
	m_SuperSprite->addChild(m_pFace);
}

void TouchButton::AddShadow(double x, double y, double fCornerRadius)
{
	if (m_dropShadow)
		m_dropShadow->dispose();
	constexpr double kfMargin = 3; // a face's picture is that much wider than what it shows
	// A face of 200 by 80 gets a shadow of 194 by 77.
	m_dropShadow =
		New<ColouredPoly>(x + kfMargin, y, GetWidth() - 2 * kfMargin, GetHeight() - kfMargin, 0, 0.25,
						  ColouredPolyOptions{.bRounded = true, .fCornerRadius = fCornerRadius});
	m_dropShadow->setVisible(!m_bIsGreyed && !m_bIsDown);
	m_SuperSprite->addChildAt(m_dropShadow, 0);
}

void TouchButton::setButtonText(const std::string& sText)
{
	// Looks only at the layer's direct children and takes the first label.
	for (int i = 0; i < m_SuperSprite->numChildren(); ++i)
		if (auto* pLabel = dynamic_cast<TextObject*>(m_SuperSprite->getChildAt(i)))
			return pLabel->SetText(sText);
	Trace("WARNING: Trying to set text of a UIButton which does not have a TextObject child");
}

// While it pulses the button's origin is the middle of its face, so that it swells on the spot.
void TouchButton::Centre(int iSign)
{
	// The layer goes back by half the face and the button forward by as much, so at scale 1
	// nothing moves. A face of 200 by 80 shifts by 100 and 40. The call with -1 undoes this only
	// if the face has kept its size.
	double w = iSign * GetWidth() / 2, h = iSign * GetHeight() / 2;
	m_SuperSprite->setPosition(m_SuperSprite->x() - w, m_SuperSprite->y() - h);
	setPosition(x() + w, y() + h);
}

void TouchButton::StartPulsing(int iDirection)
{
	if (isPulsing())
		return;
	Centre(1);
	m_pulseStartTime = Clock::Running();
	m_iDirection = iDirection;
	m_pulseTimer = Timer::Every(0.02, Bind(this, &TouchButton::UpdatePulse));
}

void TouchButton::UpdatePulse()
{
	constexpr double pulseFrequency = 1, pulseScale = 0.05, kfSwing = 25;
	double fPhase = (Clock::Running() - m_pulseStartTime) / 1000 * pulseFrequency;
	// Runs from 0 to 1 and back: 0.5 after a quarter of a second, 1 after half, when the scale is
	// 1.05 and the swing 25.
	double s = (1 - std::cos(2 * std::numbers::pi * fPhase)) / 2;
	setScale(1 + pulseScale * s);
	Swing(kfSwing * s * m_iDirection);
}

// From wherever the button stands now: its owner may move it meanwhile.
void TouchButton::Swing(double fAside) { setX(x() - std::exchange(m_fAside, fAside) + fAside); }

void TouchButton::StopPulsing()
{
	if (!isPulsing())
		return;
	m_pulseTimer->stop();
	m_pulseTimer = nullptr;
	// Scale and swing are taken back before the origin returns to the corner.
	setScale(1);
	Swing(0);
	Centre(-1);
}

void TouchButton::Destroy()
{
	StopPulsing();
	m_bArmed = false;
	m_SuperSprite->removeTouchListener(m_iTouchListener);
	m_SuperSprite->removeChildren();
}

void TouchButton::dispose()
{
	StopPulsing();
	m_bArmed = false;
	Sprite::dispose();
}
