#include "debug/PlayVerbs.h"

void AddPlayVerbs()
{
	AddServiceVerbs();
	AddHouseVerbs();
	AddFamilyVerbs();
}
