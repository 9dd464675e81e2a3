#pragma once

#include "engine/sprite/Sprite.h"

// The way back from a neighbour's house or a second home. While it is faded it only says why not.
class GoHomeButton : public Sprite
{
public:
	GoHomeButton();

private:
	void GoHomeClicked();

	Weak<Sprite> m_GoHomeDialog; // on the screen or waiting for it
};
