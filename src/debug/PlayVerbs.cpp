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
	AddApplianceVerbs();
	AddFamilyVerbs();
	AddLooksVerbs();
	AddLifeVerbs();
	AddBuildingVerbs();
}
