#pragma once

#include "game/play/GameSide.h"

class GameFamilyTree;
class Person;
class Room;

// What the player can do from the family menu and from the profile of a person or pet. An index is a place in
// the list of all people or all pets, counted from 0; a number is a person's place counted from 1.
class GameFamilyActions : GameSide
{
public:
	using GameSide::GameSide;

	void FamilyMemberMenuCallbackPerson(int iIndex);
	void FamilyMemberMenuCallbackPet(int iIndex);
	void FamilyMemberMenuCallbackAddFriend();
	void FamilyMemberGoToRoomCallback(int iNumber);
	void FamilyMemberGoToLocationCallback(int iNumber);
	void FamilyMemberAddRelationCallback(int iNumber);
	void FamilyMemberEditCallback(int iNumber);
	void FamilyMemberEditAppearanceCallback(int iNumber, bool bIsPersonID);
	void FamilyMemberEditAppearanceCallbackFromEditDetails(int iPersonID);
	void FamilyMemberDeleteCallback(int iNumber);
	void PetGoToLocationCallback(int iIndex);

	// A household larger than the level allows costs jewels. These take the answer to the ghost's offer.
	void OnAddFriendAnswer(int iAnswer);
	void OnGhostAnswer(int iAnswer);
	// Whose relative the offer is about.
	void SetFamilyMemberIndex(int iNumber) { m_iFamilyMemberIndex = iNumber; }
	// The relative for whom a slot was just bought has come; or will not, and the jewels go back.
	// What was paid is saved, so that a game which ends in between gives it back at its next start.
	void KeepRelativeSlot();
	void RefundRelativeSlot();

	static constexpr const char* ksSlotReason = "Purchase Additional Family Member Slot";
	// Owed once the friend has been added.
	int32_t m_iAddFriendJewelCost = 0;

private:
	using Step = void (GameFamilyActions::*)(int);

	Person* LeaveMenusFor(int iNumber);
	// The view opens where they are, or else at the room's left end.
	void GoTo(Room* pRoom, std::optional<Vec2F> vWhom = {});
	void CalmRoom();
	void OpenDialogFor(Person* pPerson, void (GameFamilyTree::*pBegin)(Person*));
	void OfferSlot(const std::string& sWho, Step pOnAnswer);
	void ConfirmSlot(int iAnswer, const std::string& sKind, Step pOnConfirmed);
	void ConfirmPurchaseFriendMemberSlot(int iCost);
	void ConfirmPurchaseFamilyMemberSlot(int iCost);

	int32_t m_iFamilyMemberIndex = 0;
};
