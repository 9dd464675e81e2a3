#include "debug/PlayVerbs.h"

void AddPlayVerbs()
{
	AddStartVerbs();
	AddGalleryVerbs();
	AddServiceVerbs();
	AddPlayerVerbs();
	AddShopVerbs();
	AddGameVerbs();
	AddHouseVerbs();
	AddRoomVerbs();
	AddFurnitureVerbs();
	AddFamilyVerbs();
	AddLooksVerbs();
	AddLifeVerbs();
	AddBuildingVerbs();
}
