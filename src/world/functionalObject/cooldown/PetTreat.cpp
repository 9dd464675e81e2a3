#include "world/functionalObject/cooldown/PetTreat.h"

#include "game/play/GameMain.h"
#include "screens/hud/HudManager.h"
#include "screens/menu/family/FamilyMenu.h"
#include "world/pets/PetManager.h"

void PetTreat::Use()
{
	GameMain* pGame = GameMain::Instance();
	if (!pGame->RunMenu(FamilyMenu::ksName))
		return;
	pGame->GetFamilyMenu()->SetPetMenuOnly();
	pGame->GetFamilyMenu()->SetPetCallback(Bind(this, &PetTreat::PetChosen));
}

void PetTreat::PetChosen(int iIndex)
{
	GameMain::Instance()->PopMenu();
	HudManager::Instance()->ShowButtons();
	if (Pet* pPet = GameMain::Instance()->GetPetManager()->GetPet(iIndex)) {
		pPet->CallToRoom(GetRoom());
		Treat(*pPet);
		StartTimer();
	}
}
