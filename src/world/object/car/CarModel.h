#pragma once

#include "engine/utility/Vec2F.h"

// How one of the four cars is put together. Points are measured from the upper left corner of its body.
struct CarModel
{
	const char *sBody, *sWheel;
	Vec2F vGlass;
	Vec2F vFrontHub, vRearHub; // of the near wheels
	Vec2F vChin;			   // the driver's, so that a face of any age shows at the window
	Vec2F vDoor;			   // where the driver gets in; its y is measured from the body's lower edge
	int iRefuelCost;		   // jewels

	// None for a number that is no type.
	static const CarModel* Find(int iType);
};
