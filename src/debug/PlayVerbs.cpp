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
	AddFamilyVerbs();
	AddLooksVerbs();
	AddLifeVerbs();
	AddBuildingVerbs();
}
