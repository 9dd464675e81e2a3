/*
 * Burns a one-second fuse, then has the given door open the cave entrance.
 */
#include "world/functionalObject/Mound.h"

#include "platform/motion/Timer.h"
#include "world/house/door/Door.h"

void Mound::SetupTNT(Door* pHatch)
{
	constexpr double kfFuseSeconds = 1;
	Timer::After(kfFuseSeconds, Bind(pHatch, &Door::OpenCaveEntrance));
}
