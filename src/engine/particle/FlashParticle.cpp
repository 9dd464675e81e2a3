#include "engine/particle/FlashParticle.h"

#include <numbers>

void FlashParticle::init(double x, double y, double fScale, double fAlpha, double fRotation, double fVelX,
						 double fVelY, double fAccX, double fAccY)
{
	posX = x, posY = y, velX = fVelX, velY = fVelY, accX = fAccX, accY = fAccY;
	scale = fScale;
	setAlpha(fAlpha);
	setRotation(fRotation);
	update(0);
}

bool FlashParticle::update(double fSeconds)
{
	Move(fSeconds);
	setAlpha(alpha() - fadeRate * fSeconds);
	setScale(scale);
	if (preRotImages) {
		_rotation += rotSpeed * fSeconds;
		setBitmapData(preRotImages->getImage(_rotation));
		setPosition(posX - bitmapData()->width() / 2.0, posY - bitmapData()->height() / 2.0);
	} else {
		setRotation(rotation() + rotSpeed * fSeconds);
		display::Rectangle picture = localBounds();
		display::Point corner = Corner(picture.width, picture.height, rotation() * std::numbers::pi / 180);
		setPosition(corner.x, corner.y);
	}
	return alpha() > 0;
}
