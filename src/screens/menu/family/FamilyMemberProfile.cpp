#include "screens/menu/family/FamilyMemberProfile.h"

#include "game/play/GameMain.h"
#include "world/family/FamilyManager.h"
#include "world/house/room/Room.h"

void FamilyMemberProfile::Create() { AddFrame({.sTitle = "PROFILE", .onCross = m_pExitClickCallback}); }

void FamilyMemberProfile::SetFamilyMember(int iIndex)
{
	const Person& person = *FamilyManager::Instance()->GetAllPeople().at(iIndex);
	const Room* pRoom = person.GetRoom();
	AddText(person.GetFullName(), 30, {320, 90, 340, 44});
	if (Ref<Sprite> face = FamilyManager::Instance()->GetFamilyMemberMugshot(person.GetPersonID(), 260, 260))
		Put(face, 50, 40);
	if (pRoom && !person.GetIsHouseOwner())
		AddText("Daily rent: " + std::to_string(pRoom->GetRentalValue(false)), 24, {380, 160, 220, 36})
			->setName("RentalValue");

	GameMain* pGame = GameMain::Instance();
	const std::vector<UITextButton*> aButtons = AddButtons({
		{.sLabel = "Add Relation",
		 .action = Bind(pGame, &GameFamilyActions::FamilyMemberAddRelationCallback, iIndex + 1),
		 .fWidth = 220},
		{.sLabel = "Go To Room",
		 .action = Bind(pGame, &GameFamilyActions::FamilyMemberGoToRoomCallback, iIndex + 1),
		 .fWidth = 220},
	});
	const bool bAllGrey = std::exchange(m_bDisableAllButtons, false);
	const bool bRestricted = std::exchange(m_bDisableAllButAddMember, false) || bAllGrey;
	aButtons[0]->SetIsGreyed(bAllGrey || person.GetIsFriend());
	m_pGoToRoomButton = aButtons[1];
	m_pGoToRoomButton->SetIsGreyed(bRestricted || !pRoom || !pRoom->IsBuilt());
	m_pExitButton->SetIsGreyed(bRestricted);
}
