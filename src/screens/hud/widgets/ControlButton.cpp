/*
 * Draws a square icon button and runs a callback when a touch on it ends. A touch goes through
 * onTouch: its start presses the face unless something in the room has a claim to it, its end lets
 * go and calls back. The pulse and the warning light are frame listeners that work from the
 * running clock. Icon and overlay hang on the face, so pressing and swelling move all three
 * together.
 */
#include "screens/hud/widgets/ControlButton.h"

#include <numbers>

#include "engine/sprite/ColouredPoly.h"
#include "engine/sprite/Grid9Sprite.h"
#include "platform/base/Clock.h"
#include "screens/hud/HudManager.h"
#include "world/house/room/Room.h"
#include "world/house/room/RoomTap.h"

using display::Phase;

static constexpr double kfMiddle = ControlButton::kiSize / 2.0;

ControlButton::ControlButton(std::function<void()> action, const std::string& sIcon,
							 const ControlButtonOptions& options)
	: m_pFace(New<Grid9Sprite>("hud", "Controls/control_background", kiSize, kiSize)),
	  m_button(New<Sprite>()),
	  m_buttonCallback(std::move(action))
{
	constexpr double kfReachAbove = 30;
	// The area is clear and hangs on the button, not on the face, so it neither swells nor shifts.
	// It spans y from -30 to 64.
	if (options.bTallHitArea)
		addChild(New<ColouredPoly>(0, -kfReachAbove, kiSize, kiSize + kfReachAbove, 0, 0));
	// It swells about its middle.
	m_pFace->setPivotX(kfMiddle), m_pFace->setPivotY(kfMiddle);
	m_pFace->setName(sIcon);
	m_pFace->addChild(m_button);
	addChild(m_pFace);
	// With its pivot in the middle the face has to stand at (32, 32) to cover the square from 0 to
	// 64; this puts it there.
	SetDown(false);
	ChangeSprite(sIcon);
	if (options.bHighlight)
		AddOverlay(0xFFFF00, 0.3);
	addTouchListener(Bind(this, &ControlButton::onTouch));
}

void ControlButton::ChangeSprite(std::string_view sIcon)
{
	if (sIcon == m_buttonName)
		return;
	m_buttonName = sIcon;
	m_button->SetBitmapFromSpriteSheet("hud", "Controls/" + m_buttonName);
}

void ControlButton::SetIconFlipped(bool bFlipped)
{
	// Mirroring about the top edge throws the icon to -64..0; moving it down by 64 brings it back.
	m_button->setScaleY(bFlipped ? -1 : 1);
	m_button->setY(bFlipped ? kiSize : 0);
}

// Above its face the button takes only what would go to the bare floor.
static bool IsForTheRoom(const display::Touch& touch, const ControlButton& button)
{
	if (touch.location(&button).y >= 0)
		return false;
	Room* pRoom = HudManager::CurrentRoom();
	const display::Point place = touch.location(HudManager::Instance());
	return pRoom && RoomTap(*pRoom, {place.x, place.y}).IsOnSomething();
}

void ControlButton::onTouch(display::TouchEvent& event)
{
	bool bListens = !IsGreyed() && (!parent() || parent()->alpha() == 1);
	const display::Touch* pBegan = bListens ? event.getTouch(this, Phase::Began) : nullptr;
	if (pBegan && !IsForTheRoom(*pBegan, *this)) {
		event.stopImmediatePropagation();
		SetDown(true);
	} else if (m_bDown && event.getTouch(this, Phase::Ended)) {
		event.stopImmediatePropagation();
		SetDown(false);
		// A button greyed while it was held still comes up again, but its callback does not run.
		if (!bListens)
			return;
		StopPulse();
		if (m_buttonCallback)
			m_buttonCallback();
	}
}

void ControlButton::SetDown(bool bDown)
{
	m_bDown = bDown;
	m_pFace->setPosition(kfMiddle + (bDown ? 2 : 0), kfMiddle + (bDown ? 3 : 0));
}

void ControlButton::StartPulse()
{
	// A second listener would overwrite the number of the first, which StopPulse could then no
	// longer remove.
	if (IsPulsing())
		return;
	m_fPulseStart = Clock::Running();
	m_iPulseListener = addFrameListener(Bind(this, &ControlButton::UpdatePulse));
}

void ControlButton::UpdatePulse()
{
	// The clock runs in milliseconds. The scale is 1 at 0 s, 1.05 at 0.5 s and 1 again at 1 s.
	double fSeconds = (Clock::Running() - m_fPulseStart) / 1000;
	m_pFace->setScale(1 + 0.05 * (1 - std::cos(2 * std::numbers::pi * fSeconds)) / 2);
}

void ControlButton::StopPulse()
{
	removeFrameListener(std::exchange(m_iPulseListener, 0));
	m_pFace->setScale(1);
}

void ControlButton::AddOverlay(uint32_t uiColour, double fAlpha)
{
	constexpr double kfRim = 5;
	m_pFace->removeChild(m_overHighlight);
	m_overHighlight = New<ColouredPoly>(kfRim, kfRim, kiSize - 2 * kfRim, kiSize - 2 * kfRim - 1, uiColour,
										fAlpha, ColouredPolyOptions{.bRounded = true, .fCornerRadius = 13});
	m_overHighlight->setVisible(false);
	m_pFace->addChild(m_overHighlight);
}

void ControlButton::SetHighlight(bool bOn)
{
	if (m_overHighlight)
		m_overHighlight->setVisible(bOn);
}

void ControlButton::CreateWarningOverlay()
{
	AddOverlay(0xFF0000, 0.25);
	addFrameListener(Bind(this, &ControlButton::UpdateWarning));
}

void ControlButton::UpdateWarning()
{
	// The alpha swings between 0 and 0.5, once in about 0.63 s.
	if (m_overHighlight->visible())
		m_overHighlight->setAlpha(0.25 + 0.25 * std::sin(Clock::Running() / 100));
}
