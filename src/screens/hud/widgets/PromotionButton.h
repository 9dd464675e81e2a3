#pragma once

#include "engine/sprite/Sprite.h"

// Opens the advert for the partner app. It shows only at home and after the tutorial, and not to a player who
// has the app.
class PromotionButton : public Sprite
{
public:
	PromotionButton();

private:
	void Update();
	void Clicked();
};
