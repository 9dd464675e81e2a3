#include "debug/PlayVerbs.h"

void AddPlayVerbs()
{
	AddStartVerbs();
	AddGalleryVerbs();
	AddServiceVerbs();
	AddSocialVerbs();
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
	AddQuestVerbs();
	AddTutorialVerbs();
	AddFamilyVerbs();
	AddLooksVerbs();
	AddPetVerbs();
	AddLifeVerbs();
	AddBuildingVerbs();
}
