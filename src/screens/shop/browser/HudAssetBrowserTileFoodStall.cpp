/*
 * Turns a held finger into a run of taps. A touch reports at once through Fire and starts a frame
 * listener, whose Held fires again after each pause until LetGo removes it.
 */
#include "screens/shop/browser/HudAssetBrowserTileFoodStall.h"

#include "platform/base/Clock.h"

void HudAssetBrowserTileFoodStall::Init()
{
	if (initialized)
		return;
	HudAssetBrowserTile::Init();
	// The base tile's touch event would report once more when the finger is lifted.
	getSprite()->RemoveTouchEvents();
	m_iTouchListener = getSprite()->addTouchListener(Bind(this, &HudAssetBrowserTileFoodStall::Touched));
}

void HudAssetBrowserTileFoodStall::Destroy()
{
	LetGo();
	getSprite()->removeTouchListener(std::exchange(m_iTouchListener, 0));
	HudAssetBrowserTile::Destroy();
}

void HudAssetBrowserTileFoodStall::Touched(display::TouchEvent& event)
{
	if (event.getTouch(getSprite(), display::Phase::Began)) {
		LetGo();
		m_iFrameListener = getSprite()->addFrameListener(Bind(this, &HudAssetBrowserTileFoodStall::Held));
		Fire();
	}
	if (event.getTouch(getSprite(), display::Phase::Ended))
		LetGo();
}

void HudAssetBrowserTileFoodStall::Held()
{
	constexpr double kfFirstPause = 500, kfPause = 20;
	// Counted from the last report: the second comes after more than 500, later ones after more
	// than 20, at most one a frame.
	if (Clock::Running() - m_buttonHeldTimer <= (m_bButtonHeldStage ? kfPause : kfFirstPause))
		return;
	m_bButtonHeldStage = true;
	Fire();
}

void HudAssetBrowserTileFoodStall::Fire()
{
	m_buttonHeldTimer = Clock::Running();
	ReportTap();
	if (!getSprite()->stage()) // it would never hear of the finger being lifted
		LetGo();
}

void HudAssetBrowserTileFoodStall::LetGo()
{
	m_bButtonHeldStage = false;
	getSprite()->removeFrameListener(std::exchange(m_iFrameListener, 0));
}
