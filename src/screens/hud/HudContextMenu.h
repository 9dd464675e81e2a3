#pragma once

#include "engine/sprite/Sprite.h"

// A small titled panel with a close button that fades in and out by itself, such as the menu of a door. It is
// opened with the HUD's ShowContextMenu, and holds nobody up.
class HudContextMenu : public Sprite
{
public:
	enum State
	{
		STATE_VISIBLE,
		STATE_HIDDEN,
		STATE_FADING_IN,
		STATE_FADING_OUT,
	};
	static constexpr double FADE_RATE = 0.2; // a frame
	static constexpr int kiTitleHeight = 30;

	HudContextMenu(const std::string& sTitle, double fWidth, double fHeight);

	// Once a displayed frame, by itself.
	virtual void Update();
	virtual void Show() { state = STATE_FADING_IN; }
	virtual void Hide(bool bClose = false);
	bool isShowing() const { return state == STATE_VISIBLE || state == STATE_FADING_IN; }
	virtual double GetWidth() const { return width(); }
	virtual double GetHeight() const { return height(); }

protected:
	// Nothing below the menu hears of a touch on it.
	virtual void MenuMouseUp(display::TouchEvent& event) { event.stopImmediatePropagation(); }
	virtual void MenuMouseDown(display::TouchEvent& event) { event.stopImmediatePropagation(); }
	virtual void ExitClick(display::TouchEvent& event);
	// The end of the menu, once it has faded out.
	virtual void Close() { dispose(); }

	State state = STATE_HIDDEN;
	bool closeOnFadeout = false;
	Ref<Sprite> m_background, exitButton;
};
