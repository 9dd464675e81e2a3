#pragma once

// What plays can do and ask beyond touching and looking; docs/plays.md lists it.
void AddPlayVerbs();

// Its parts, a file each.
void AddStartVerbs();
void AddLeftOutVerbs();
void AddServiceVerbs();
void AddSocialVerbs();
void AddPlayerVerbs();
void AddHonestPlayerVerbs();
void AddGameVerbs();
void AddFamilyVerbs();
void AddLifeVerbs();
void AddLooksVerbs();
void AddPetVerbs();
void AddHouseVerbs();
void AddHouseholdVerbs();
void AddBuildingVerbs();
void AddShopVerbs();
void AddGardenVerbs();
void AddRoomVerbs();
void AddFurnitureVerbs();
void AddApplianceVerbs();
void AddMinigameVerbs();
void AddProducerVerbs();
void AddHallVerbs();
void AddGrownHouseVerbs();
void AddQuestVerbs();
void AddTutorialVerbs();
void AddGalleryVerbs();
