#include "debug/PlayVerbs.h"

void AddPlayVerbs()
{
	AddStartVerbs();
	AddServiceVerbs();
	AddHouseVerbs();
	AddFamilyVerbs();
}
