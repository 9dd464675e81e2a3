/*
 * Draws a 400 wide track with a handle on it and turns drags of that handle into a volume, which
 * goes to the callback.
 */
#include "screens/menu/system/OptionsSlider.h"

#include "engine/sprite/Grid9Sprite.h"

static constexpr double kfVolumeTrack = 400, kfVolumeHandle = 64,
						kfVolumeTravel = kfVolumeTrack - kfVolumeHandle;

OptionsSlider::OptionsSlider(Callback callback)
	: m_Tab(New<Grid9Sprite>("hud", "SLIDER_TAB_Grid9", kfVolumeHandle, 92)),
	  m_onEndSlideCallback(std::move(callback))
{
	addChild(New<Grid9Sprite>("hud", "SLIDER_Grid9", kfVolumeTrack, 54))->setY(19);
	addChild(m_Tab);
	m_Tab->addTouchListener(Bind(this, &OptionsSlider::onTouch));
}

void OptionsSlider::SetVolume(double fVolume)
{
	m_Volume = std::clamp(fVolume, 0.0, 1.0);
	m_Tab->setX(m_Volume * kfVolumeTravel);
}

void OptionsSlider::onTouch(display::TouchEvent& event)
{
	if (const display::Touch* pTouch = event.getTouch(m_Tab, display::Phase::Moved)) {
		// The finger holds the handle's middle, so half its width comes off first: x = 200 gives
		// (200 - 32) / 336 = 0.5. SetVolume clamps what lies beyond the ends.
		SetVolume((pTouch->location(this).x - kfVolumeHandle / 2) / kfVolumeTravel);
		m_onEndSlideCallback(m_Volume, false);
	} else if (event.getTouch(m_Tab, display::Phase::Ended))
		m_onEndSlideCallback(m_Volume, true);
}
