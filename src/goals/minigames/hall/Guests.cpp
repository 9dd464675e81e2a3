#include "goals/minigames/hall/Guests.h"

#include "engine/utility/MathsHelper.h"
#include "game/QMR.h"
#include "world/house/room/RoomConstants.h"

std::vector<Person*> Guests::AtMost(int iPlaces, std::vector<Person*> aPeople)
{
	MathsHelper::KeepAtMost(aPeople, std::max(iPlaces, 0));
	return aPeople;
}

Vec2F Guests::RandomSpot()
{
	constexpr int kiMargin = 200;
	const int x = MathsHelper::RandomInt(kiMargin, QMR::kiScreenWidth - kiMargin);
	return Vec2F(
		x, MathsHelper::RandomInt(RoomConstants::kiRoomCharacterMinY, RoomConstants::kiRoomCharacterMaxY));
}
