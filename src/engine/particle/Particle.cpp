#include "engine/particle/Particle.h"

#include <numbers>

void Particle::init(double x, double y, double fScale, double fAlpha, double fRotation, double fVelX,
					double fVelY, double fAccX, double fAccY)
{
	posX = x, posY = y, velX = fVelX, velY = fVelY, accX = fAccX, accY = fAccY;
	scale = fScale;
	setAlpha(fAlpha);
	setRotation(fRotation);
	update(0);
}

bool Particle::update(double fSeconds)
{
	if (!GetImage())
		return false;
	Move(fSeconds);
	setAlpha(alpha() - fadeRate * fSeconds);
	setScale(scale);
	setRotation(rotation() + rotSpeed * fSeconds);
	// The angle is taken for degrees here: a turning puff of exhaust swings about its corner, not about its
	// middle.
	display::Point corner =
		Corner(GetImage()->width(), GetImage()->height(), rotation() * std::numbers::pi / 180);
	setPosition(corner.x, corner.y);
	return alpha() > 0;
}
