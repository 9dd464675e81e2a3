/*
 * Opens a hatch's cave entrance one second after the TNT is set.
 */
#include "functionalObject/Mound.h"

#include "house/Door.h"
#include "platform/motion/Timer.h"

void Mound::SetupTNT(Door* pHatch)
{
	constexpr double kfFuseSeconds = 1;
	Timer::After(kfFuseSeconds, Bind(pHatch, &Door::OpenCaveEntrance));
}
