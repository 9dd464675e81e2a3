#include "debug/PlayVerbs.h"

void AddPlayVerbs()
{
	AddStartVerbs();
	AddServiceVerbs();
	AddPlayerVerbs();
	AddGameVerbs();
	AddHouseVerbs();
	AddRoomVerbs();
	AddFamilyVerbs();
	AddBuildingVerbs();
}
