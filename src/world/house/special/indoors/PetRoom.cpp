#include "world/house/special/indoors/PetRoom.h"

#include "game/QMR.h"
#include "screens/ghost/Ghost.h"

void PetRoom::Enter()
{
	if (!IsSearchOn() && !QMR::m_bVisitingMode)
		TellOnce(Ghost::kiEnterPetRoom);
	SpecialRoom::Enter();
}

bool PetRoom::MouseUpHandler(const classic::Event& event)
{
	const bool bSearching = IsSearchOn();
	return SpecialRoom::MouseUpHandler(event) || bSearching;
}
