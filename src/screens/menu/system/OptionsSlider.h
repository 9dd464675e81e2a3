#pragma once

#include "engine/sprite/Sprite.h"

// A volume, from 0 at the left to 1 at the right. Only its handle can be moved.
class OptionsSlider : public Sprite
{
public:
	// Hears of every move, and once more, as final, when the finger is lifted.
	using Callback = std::function<void(double fVolume, bool bFinal)>;

	explicit OptionsSlider(Callback callback);

	// Tells nobody.
	void SetVolume(double fVolume);
	double GetVolume() const { return m_Volume; }

private:
	void onTouch(display::TouchEvent& event);

	Ref<Sprite> m_Tab;
	double m_Volume = 0;
	Callback m_onEndSlideCallback;
};
