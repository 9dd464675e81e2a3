/*
 * Carries out what the player picks in the family menu and the profiles. Callbacks that come with
 * a number close the menus, look up the person or pet and then move the view or hand over to a
 * dialog of GameFamilyTree. When there is no room for another member the ghost offers a slot, and
 * the answer passes through ConfirmSlot to a purchase dialog. A friend's slot is only noted with
 * its cost before the dialog opens; a relative's is bought first and can be refunded.
 */
#include "game/play/GameFamilyActions.h"

#include "data/config/DebugSettings.h"
#include "data/player/PlayerStats.h"
#include "data/player/inventory/Inventory.h"
#include "game/QMR.h"
#include "game/play/GameMain.h"
#include "game/play/InPlay.h"
#include "screens/dialogs/PurchaseConfirmationDialog.h"
#include "screens/ghost/Ghost.h"
#include "screens/hud/HudManager.h"
#include "screens/menu/MenuManager.h"
#include "screens/menu/animals/PetProfile.h"
#include "screens/menu/family/FamilyMemberProfile.h"
#include "screens/shop/Purchase.h"
#include "world/character/Character.h"
#include "world/collectable/CollectableManager.h"
#include "world/family/FamilyManager.h"
#include "world/furniture/FurnitureObject.h"
#include "world/house/House.h"
#include "world/pets/PetManager.h"

// People are numbered from 1, so number 1 is aPeople[0]. Zero, a negative number or one past the
// end gives null, which the callers have to expect.
static Person* PersonNumber(int iNumber)
{
	Person::People aPeople = FamilyManager::Instance()->GetAllPeople();
	return iNumber >= 1 && iNumber <= std::ssize(aPeople) ? aPeople[iNumber - 1] : nullptr;
}

Person* GameFamilyActions::LeaveMenusFor(int iNumber)
{
	m_Game.m_pMenuManager->DismissAll();
	return PersonNumber(iNumber);
}

void GameFamilyActions::GoTo(Room* pRoom, std::optional<Vec2F> vWhom)
{
	constexpr double kfBeside = 294; // the owner comes into the middle of the screen, and hides nobody's face
	if (!pRoom)
		return;
	m_Game.GetHouse()->TraverseToRoom(pRoom);
	// On a screen 1000 wide, somebody at 600 gives 500 + 294 - 600 = 194, and so appears at 794,
	// to the right of the owner. Without a position the room's offset is left alone.
	if (vWhom)
		pRoom->SetRoomOffsetX(QMR::kiScreenWidth / 2 + kfBeside - vWhom->x, true);
	m_Game.MoveOwnerToRoom(pRoom);
	m_Game.GetHouse()->SetCurrentRoomInputMode(Room::kiInputModeNormal);
}

// Before a dialog about a person opens, the room lets go of whomever it had in hand.
void GameFamilyActions::CalmRoom()
{
	m_Game.GetHouse()->SetCurrentRoomInputMode(Room::kiInputModeNormal);
	m_Game.CancelPersonSelection();
}

void GameFamilyActions::OpenDialogFor(Person* pPerson, void (GameFamilyTree::*pBegin)(Person*))
{
	// Null ends it here, so callers can pass on what LeaveMenusFor gives without a check of their
	// own.
	if (!pPerson)
		return;
	CalmRoom();
	(m_Game.*pBegin)(pPerson);
}

// ---- The family menu

void GameFamilyActions::FamilyMemberMenuCallbackPerson(int iIndex)
{
	if (m_Game.m_pMenuManager->PushMenu(FamilyMemberProfile::ksName))
		m_Game.GetFamilyMemberMenu()->SetFamilyMember(iIndex);
}

void GameFamilyActions::FamilyMemberMenuCallbackPet(int iIndex)
{
	m_Game.PopMenu();
	if (m_Game.m_pMenuManager->PushMenu(PetProfile::ksName))
		m_Game.GetPetMenu()->SetPet(iIndex);
}

void GameFamilyActions::FamilyMemberMenuCallbackAddFriend()
{
	// Cleared first, or the price of an earlier bought slot would still stand when this friend is
	// free.
	m_iAddFriendJewelCost = 0;
	if (FamilyManager::Instance()->CanAddNewMember())
		return m_Game.BeginNewFriendDialog();
	m_Game.PopMenu();
	OfferSlot("friend", &GameFamilyActions::OnAddFriendAnswer);
}

// ---- The profiles

void GameFamilyActions::FamilyMemberGoToRoomCallback(int iNumber)
{
	if (Person* pPerson = LeaveMenusFor(iNumber))
		GoTo(pPerson->GetRoom());
}

// A baby at home lies in its pram or cot, and its own position is the same in every room.
static Vec2F WhereSeen(const Character& body)
{
	const bool bLies = body.GetIsBaby() && body.isMovementLocked();
	const FurnitureObject* pPiece = bLies ? body.GetBabyFurniture() : nullptr;
	// The middle of the piece counts: one at 300 that is 80 wide gives 340. A baby without
	// furniture, and everybody else, is sought at their own position.
	return pPiece ? pPiece->GetPosition().Add({pPiece->GetWidth() / 2.0, 0}) : body.GetPosition();
}

void GameFamilyActions::FamilyMemberGoToLocationCallback(int iNumber)
{
	if (Person* pPerson = LeaveMenusFor(iNumber))
		GoTo(pPerson->GetLocation(), WhereSeen(*pPerson->GetCharacter()));
}

void GameFamilyActions::PetGoToLocationCallback(int iIndex)
{
	m_Game.m_pMenuManager->DismissAll();
	const auto& aPets = m_Game.GetPetManager()->GetAllPets();
	// Pets are counted from 0, unlike people, whose numbers begin at 1.
	if (iIndex < 0 || iIndex >= std::ssize(aPets))
		return Trace("WARNING: PetGoToLocationCallback function called with invalid pet index");
	GoTo(aPets[iIndex]->GetLocation(), aPets[iIndex]->GetPosition());
}

void GameFamilyActions::FamilyMemberAddRelationCallback(int iNumber)
{
	Person* pPerson = LeaveMenusFor(iNumber);
	// With a free place the relation dialog opens directly. A number that fits nobody also ends in
	// this branch, where OpenDialogFor does nothing.
	if (!pPerson || FamilyManager::Instance()->CanAddNewMember())
		return OpenDialogFor(pPerson, &GameFamilyTree::BeginAddRelationDialog);
	OfferSlot("family member", &GameFamilyActions::OnGhostAnswer);
	// The number outlasts the ghost's question and the purchase dialog;
	// ConfirmPurchaseFamilyMemberSlot looks the person up by it again.
	SetFamilyMemberIndex(iNumber);
}

void GameFamilyActions::FamilyMemberEditCallback(int iNumber)
{
	OpenDialogFor(LeaveMenusFor(iNumber), &GameFamilyTree::BeginEditPerson);
}

void GameFamilyActions::FamilyMemberEditAppearanceCallback(int iNumber, bool bIsPersonID)
{
	// Needed for an ID as well, because it closes the menus. The person it finds is then replaced,
	// since an ID is not a position in the list.
	Person* pPerson = LeaveMenusFor(iNumber);
	if (bIsPersonID)
		pPerson = FamilyManager::Instance()->GetPersonByID(iNumber);
	if (!pPerson)
		return;
	CalmRoom();
	m_Game.BeginAvatarEditorExistingPerson(pPerson);
}

void GameFamilyActions::FamilyMemberEditAppearanceCallbackFromEditDetails(int iPersonID)
{
	m_Game.CloseFamilyDialog();
	FamilyMemberEditAppearanceCallback(iPersonID, true);
}

void GameFamilyActions::FamilyMemberDeleteCallback(int iNumber)
{
	OpenDialogFor(LeaveMenusFor(iNumber), &GameFamilyTree::StartDeletePersonDialog);
}

// ---- One more member, for jewels

void GameFamilyActions::OfferSlot(const std::string& sWho, Step pOnAnswer)
{
	HudManager::Instance()->ShowButtons();
	Ghost::Instance()->ShowQuestion(
		"You can add a new " + sWho +
			" for free once your Experience Level exceeds your household population. "
			"Or, you can buy a new member slot right now?",
		Bind(&m_Game, pOnAnswer), {.bBuyMode = true});
}

void GameFamilyActions::OnAddFriendAnswer(int iAnswer)
{
	ConfirmSlot(iAnswer, "friend", &GameFamilyActions::ConfirmPurchaseFriendMemberSlot);
}

void GameFamilyActions::OnGhostAnswer(int iAnswer)
{
	ReturnToPlay();
	ConfirmSlot(iAnswer, "member", &GameFamilyActions::ConfirmPurchaseFamilyMemberSlot);
}

void GameFamilyActions::ConfirmSlot(int iAnswer, const std::string& sKind, Step pOnConfirmed)
{
	Ghost::Instance()->Dismiss();
	// Any answer but buying ends here with the ghost gone, and so does buying while payments are
	// switched off.
	if (iAnswer != Ghost::kiArg_Buy || !DebugSettings::Instance()->m_bEnablePayments)
		return;
	// Worked out once and bound to the callback, so the price that is confirmed is the one that
	// was shown.
	int iCost = FamilyManager::Instance()->CalculateExtraCostToAddNewMember();
	auto pDialog = New<PurchaseConfirmationDialog>(
		"Are you sure you wish to purchase an additional " + sKind + " slot?", true, iCost,
		Bind(&m_Game, pOnConfirmed, iCost), [] { HudManager::Instance()->RemoveDialog(); });
	pDialog->SetToDefaultPosition();
	HudManager::Instance()->QueueDialog(pDialog, {.bAtFront = true});
}

void GameFamilyActions::ConfirmPurchaseFriendMemberSlot(int iCost)
{
	HudManager::Instance()->RemoveDialog();
	if (!PlayerStats::Instance()->EnoughPremiumCurrency(iCost))
		return;
	// The cost is just noted for the dialog that follows; this step checks the purse but does not
	// complete a purchase.
	m_iAddFriendJewelCost = iCost;
	m_Game.BeginNewFriendDialog();
}

void GameFamilyActions::ConfirmPurchaseFamilyMemberSlot(int iCost)
{
	HudManager::Instance()->RemoveDialog();
	Person* pPerson = PersonNumber(m_iFamilyMemberIndex);
	// The price itself is stored as the number of the item: a slot for 30 jewels leaves 30 there,
	// which is what RefundRelativeSlot reads.
	const Purchase slot{.price = ShopPrice::Jewels(iCost), .sReason = ksSlotReason, .deliver = [iCost] {
							return Inventory::Instance()->SetItem(InventoryItem::kiRelativeSlotPaid, iCost),
								   true;
						}};
	// The person is checked first, so that no slot is bought when the number no longer fits
	// anybody.
	if (pPerson && slot.Complete())
		OpenDialogFor(pPerson, &GameFamilyTree::BeginAddRelationDialog);
}

// Clearing the item makes the purchase final, as a later refund finds nothing to pay back.
void GameFamilyActions::KeepRelativeSlot()
{
	if (Inventory::Instance()->HasItem(InventoryItem::kiRelativeSlotPaid))
		Inventory::Instance()->SetItem(InventoryItem::kiRelativeSlotPaid, 0);
}

void GameFamilyActions::RefundRelativeSlot()
{
	const int32_t iPaid = Inventory::Instance()->GetNumItem(InventoryItem::kiRelativeSlotPaid);
	if (iPaid <= 0)
		return;
	// The mark goes before the jewels come back, so a second call finds 0 and pays nothing. Of 30
	// paid, 30 return once.
	KeepRelativeSlot();
	// The purse has them at once; what flies there is only to be seen.
	PlayerStats::Instance()->AddPremiumCurrency(iPaid, std::string(ksSlotReason) + " Cancelled");
	CollectableManager::Instance()->SpawnPremiumCurrency(GameMain::kiHouseViewWidth / 2,
														 GameMain::kiHouseViewHeight / 2, iPaid, false);
}
