#include "goals/minigames/hall/Guests.h"

#include "engine/utility/MathsHelper.h"
#include "game/QMR.h"
#include "world/house/room/RoomConstants.h"

std::vector<Person*> Guests::AtMost(int iPlaces, std::vector<Person*> aPeople)
{
	while (std::ssize(aPeople) > std::max(iPlaces, 0))
		aPeople.erase(aPeople.begin() + MathsHelper::RandomInt(0, int(aPeople.size()) - 1));
	return aPeople;
}

Vec2F Guests::RandomSpot()
{
	constexpr int kiMargin = 200;
	const int x = MathsHelper::RandomInt(kiMargin, QMR::kiScreenWidth - kiMargin);
	return Vec2F(
		x, MathsHelper::RandomInt(RoomConstants::kiRoomCharacterMinY, RoomConstants::kiRoomCharacterMaxY));
}
