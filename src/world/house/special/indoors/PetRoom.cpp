/*
 * Holds back the pet room's greeting during a search and claims finished taps while one is on.
 */
#include "world/house/special/indoors/PetRoom.h"

#include "screens/ghost/Ghost.h"

void PetRoom::EnterAtHome()
{
	if (!IsSearchOn())
		TellOnce(Ghost::kiEnterPetRoom);
}

bool PetRoom::MouseUpHandler(const classic::Event& event)
{
	// Read before the base handler runs, so a search that ends inside it still claims this tap.
	const bool bSearching = IsSearchOn();
	return SpecialRoom::MouseUpHandler(event) || bSearching;
}
