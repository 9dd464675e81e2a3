#include "debug/PlayVerbs.h"

void AddPlayVerbs()
{
	AddStartVerbs();
	AddGalleryVerbs();
	AddServiceVerbs();
	AddPlayerVerbs();
	AddGameVerbs();
	AddHouseVerbs();
	AddRoomVerbs();
	AddFamilyVerbs();
	AddBuildingVerbs();
}
