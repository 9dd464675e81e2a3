#include "world/functionalObject/cooldown/PetTreat.h"

#include "game/play/InPlay.h"
#include "screens/hud/HudManager.h"
#include "screens/menu/family/FamilyMenu.h"
#include "world/pets/PetManager.h"

void PetTreat::Use()
{
	if (!RunMenu(FamilyMenu::ksName))
		return;
	GetMenu<FamilyMenu>()->SetPetMenuOnly();
	GetMenu<FamilyMenu>()->SetPetCallback(Bind(this, &PetTreat::PetChosen));
}

void PetTreat::PetChosen(int iIndex)
{
	PopMenu();
	HudManager::Instance()->ShowButtons();
	if (Pet* pPet = HousePets().GetPet(iIndex)) {
		pPet->CallToRoom(GetRoom());
		Treat(*pPet);
		StartTimer();
	}
}
