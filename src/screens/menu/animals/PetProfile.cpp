/*
 * Presents one pet and turns its buttons into a new name, a new owner or a trip to the pet. The
 * pet is held as an index and looked up again whenever it is needed, so SetPet must come before
 * the handlers; it closes the card if the index finds no pet.
 */
#include "screens/menu/animals/PetProfile.h"

#include "game/play/GameMain.h"
#include "game/play/InPlay.h"
#include "screens/menu/family/PersonChoiceMenu.h"
#include "world/family/FamilyManager.h"
#include "world/pets/PetManager.h"

void PetProfile::Create()
{
	AnimalCard::Create();
	AddNameButton(0);
	AddRow(1, "Change Owner", "ADD", Bind(this, &PetProfile::ChangeOwnerClick));
	AddRow(2, "Go To Location", "GO_TO", Bind(this, &PetProfile::GoToLocationClick));
}

Pet* PetProfile::GetPet() const { return HousePets().GetPet(m_iCurrentPetIndex); }

void PetProfile::SetPet(int iIndex)
{
	m_iCurrentPetIndex = iIndex;
	if (const Pet* pPet = GetPet())
		ShowAnimal(pPet->petName(), pPet->bitmapPath() + "thumbs/thumb.png");
	else
		Close();
}

void PetProfile::Rename(const std::string& sName)
{
	GetPet()->SetName(sName);
	HousePets().SavePetDataToServer(GetPet());
}

void PetProfile::ChangeOwnerClick()
{
	FinishEditing();
	PersonChoiceMenu* pChoice = GetMenu<PersonChoiceMenu>();
	pChoice->SetCallbackFunction(Bind(this, &PetProfile::OwnerPickedCallback));
	pChoice->setMenuTitle("Pick Owner");
	pChoice->setEmptyTileText("No Owner");
	if (RunMenu<PersonChoiceMenu>())
		pChoice->SetExtraTextForPerson(GetPet()->GetOwner(), "Current Owner");
}

void PetProfile::OwnerPickedCallback(int iPerson)
{
	PopMenu();
	const Person::People aPeople = FamilyManager::Instance()->GetAllPeople();
	// A number outside the list, such as -1, or 5 when there are five people, leaves the pet
	// without an owner.
	GetPet()->SetOwner(iPerson >= 0 && iPerson < std::ssize(aPeople) ? &*aPeople[iPerson] : nullptr);
}

void PetProfile::GoToLocationClick()
{
	Leave();
	GameMain::Instance()->PetGoToLocationCallback(m_iCurrentPetIndex);
}
