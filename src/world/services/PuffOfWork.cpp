/*
 * Sends up a cloud of twenty puffs, in one of two smoke images picked at random, on the room's
 * front layer for the given time.
 */
#include "world/services/PuffOfWork.h"

#include "engine/particle/ParticleEmitter_Dust.h"
#include "engine/particle/ParticleMan.h"
#include "engine/utility/MathsHelper.h"
#include "game/play/InPlay.h"
#include "world/house/room/Room.h"

void PuffOfWork(Room& room, const Vec2F& vPoint, double fSeconds)
{
	constexpr int kiPuffs = 20;
	auto dust = New<ParticleEmitter_Dust>("particles", MathsHelper::RandomBool() ? "SMOKE_1" : "SMOKE_3",
										  kiPuffs, fSeconds, room.GetLayer(Room::kiRoomLayerFore));
	dust->setPos(vPoint.x, vPoint.y);
	Particles()->addEmitter(dust);
}
