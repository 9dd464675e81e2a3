/*
 * Moves and fades one star, and shows a ready-turned image where such images are given.
 */
#include "engine/particle/FlashParticle.h"

bool FlashParticle::update(double fSeconds)
{
	const display::Rectangle picture = localBounds();
	MoveOn(fSeconds, picture.width, picture.height);
	if (preRotImages) {
		_rotation += rotSpeed * fSeconds;
		setBitmapData(preRotImages->getImage(_rotation));
		// The image is turned already, so the rotation from MoveOn is taken back.
		setRotation(0);
		setPosition(posX - bitmapData()->width() / 2.0, posY - bitmapData()->height() / 2.0);
	}
	return alpha() > 0;
}
