/*
 * Gathers the verb groups behind one call, so that a script finds them all registered.
 */
#include "debug/PlayVerbs.h"

#include "debug/PartnerVerbs.h"
void AddPlayVerbs()
{
	AddStartVerbs();
	// Also sets its switches back to their defaults and installs its own Occasions, so calling it
	// again undoes what an earlier play chose.
	AddLeftOutVerbs();
	AddGalleryVerbs();
	AddServiceVerbs();
	AddSocialVerbs();
	AddPartnerVerbs();
	AddPlayerVerbs();
	AddShopVerbs();
	AddGardenVerbs();
	AddGameVerbs();
	AddHouseVerbs();
	AddHouseholdVerbs();
	AddRoomVerbs();
	AddFurnitureVerbs();
	AddApplianceVerbs();
	AddMinigameVerbs();
	AddProducerVerbs();
	AddHallVerbs();
	AddGrownHouseVerbs();
	AddQuestVerbs();
	AddTutorialVerbs();
	AddFamilyVerbs();
	AddLooksVerbs();
	AddPetVerbs();
	AddLifeVerbs();
	AddBuildingVerbs();
	AddHonestPlayerVerbs();
}
