#include "debug/PlayVerbs.h"

void AddPlayVerbs()
{
	AddStartVerbs();
	AddServiceVerbs();
	AddPlayerVerbs();
	AddHouseVerbs();
	AddRoomVerbs();
	AddFamilyVerbs();
	AddBuildingVerbs();
}
