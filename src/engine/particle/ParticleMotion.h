#pragma once

#include "platform/display/Geometry.h"

// How a particle moves, swells and fades, whatever shows it. Lengths are in pixels, times in seconds.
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
