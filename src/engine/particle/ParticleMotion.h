#pragma once

#include <numbers>

#include "platform/display/Geometry.h"

// How a particle moves, swells and fades. Lengths are in pixels, times in seconds.
struct ParticleMotion
{
	double posX = 0, posY = 0; // the middle of its picture
	double velX = 0, velY = 0, accX = 0, accY = 0;
	double scale = 1, scaleRate = 0, maxScale = 1;
	double fadeRate = 1, rotSpeed = 0;

	void Move(double fSeconds)
	{
		velX += accX * fSeconds, velY += accY * fSeconds;
		posX += velX * fSeconds, posY += velY * fSeconds;
		scale = std::min(scale + scaleRate * fSeconds, maxScale);
	}
	// Outwards as number i of a circle of stars, the first one straight up.
	void Burst(int i, int iAll)
	{
		double s = std::sin(6.283 * i / iAll), c = std::cos(6.283 * i / iAll);
		velX = s, velY = c, accX = 500 * s, accY = -500 * c;
	}
	// Where the upper left corner of a picture of that size lies, turned by that angle.
	display::Point Corner(double fWidth, double fHeight, double fAngle) const
	{
		double w = fWidth * scale / 2, h = fHeight * scale / 2, s = std::sin(fAngle), c = std::cos(fAngle);
		return {posX - (w * c - h * s), posY - (w * s + h * c)};
	}
};

// A picture that moves like that: one of the game's display, or one of the layers above it.
template <class Picture> class MovingPicture : public Picture, public ParticleMotion
{
public:
	using Picture::Picture;

	void init(double x, double y, double fScale = 1, double fAlpha = 1, double fRotation = 0,
			  double fVelX = 0, double fVelY = 0, double fAccX = 0, double fAccY = 0)
	{
		posX = x, posY = y, velX = fVelX, velY = fVelY, accX = fAccX, accY = fAccY;
		scale = fScale;
		this->setAlpha(fAlpha);
		this->setRotation(fRotation);
		update(0);
	}
	// False once it has faded.
	virtual bool update(double fSeconds) = 0;

protected:
	void MoveOn(double fSeconds, double fWidth, double fHeight)
	{
		Move(fSeconds);
		this->setAlpha(this->alpha() - fadeRate * fSeconds);
		this->setScale(scale);
		this->setRotation(this->rotation() + rotSpeed * fSeconds);
		// Taken for degrees in both trees: on the display, which has radians, a turning puff of exhaust
		// swings about its corner, not about its middle.
		const display::Point corner = Corner(fWidth, fHeight, this->rotation() * std::numbers::pi / 180);
		this->setPosition(corner.x, corner.y);
	}
};
