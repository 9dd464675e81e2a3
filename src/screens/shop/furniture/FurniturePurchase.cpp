/*
 * Puts a piece or a room surface into the current room on trial, then keeps it against payment or
 * undoes it. Begin chooses by m_pSurface: decor changes the room at once, while a piece goes
 * through the room editor first. Both reach ShowConfirmationDialog, whose answers lead to
 * ConfirmPurchase or CancelPurchase. These share EndTrial and report through m_OnEnded. IsPossible
 * is to be asked before Begin, which does not check the room or the purse itself.
 */
#include "screens/shop/furniture/FurniturePurchase.h"

#include "data/player/PlayerStats.h"
#include "data/player/inventory/Inventory.h"
#include "engine/audio/SoundManager.h"
#include "engine/particle/ParticleEmitter_Explosion.h"
#include "engine/particle/ParticleMan.h"
#include "game/QMR.h"
#include "game/play/InPlay.h"
#include "goals/achievements/AchievementManager.h"
#include "goals/quest/QuestManager.h"
#include "goals/tutorial/Tutorial.h"
#include "platform/base/Value.h"
#include "screens/dialogs/PurchaseConfirmationDialog.h"
#include "screens/ghost/Ghost.h"
#include "screens/ghost/Refusals.h"
#include "screens/hud/HudManager.h"
#include "screens/shop/Purchase.h"
#include "screens/shop/browser/HudAssetBrowserTile.h"
#include "screens/shop/furniture/AskedForFurniture.h"
#include "screens/shop/furniture/RoomSurface.h"
#include "world/character/Character.h"
#include "world/character/ai/AIController.h"
#include "world/family/Person.h"
#include "world/furniture/FurnitureManager.h"
#include "world/furniture/FurnitureObject.h"
#include "world/furniture/RoomEditor.h"

// In the tutorial coins buy for nothing.
static ShopPrice PriceOfFurniture(const FurnitureSettings& row, int iPurchaseType)
{
	// Only an explicit choice of coins forces the coin price; for any other purchase type OfRow
	// decides from both prices.
	const ShopPrice price = iPurchaseType == HudAssetBrowserTile::kiPickedCoins
								? ShopPrice::Coins(row.m_iCost)
								: ShopPrice::OfRow(row.m_iCost, row.m_iCostPremium);
	return !price.bJewels && Tutorial::Instance()->Running() ? ShopPrice() : price;
}

static void ReportRoomAltered(const std::string& sWhat)
{
	AchievementManager::Instance()->ReportAction(AchievementManager::ACTION_ROOM_ALTERED,
												 Value{{"description", sWhat}});
}

FurniturePurchase::FurniturePurchase(FurnitureSettings row, int iPurchaseType, FurnitureObject* pReplaced)
	: m_Row(std::move(row)),
	  m_pSurface(RoomSurface::Of(m_Row.m_category)),
	  m_Price(PriceOfFurniture(m_Row, iPurchaseType)),
	  m_Room(HudManager::CurrentRoom()),
	  m_Replaced(pReplaced)
{}

FurniturePurchase::~FurniturePurchase() = default;

bool FurniturePurchase::IsInStorage() const
{
	// A piece has no surface, so this is false for it; only decor can come out of the inventory
	// here.
	return m_pSurface && Inventory::Instance()->GetNumItem(m_pSurface->iFirstItem + m_Row.m_index) > 0;
}

// Nobody is talked into buying coins for more jewels than the piece itself costs.
static bool CoinsAreWorthTheirJewels(const FurnitureSettings& row)
{
	// With 200 coins in the purse and a cost of 500, the jewel price of the missing 300 is
	// compared with the row's own. A row without a jewel price has nothing to compare and passes.
	const int32_t iMissing = row.m_iCost - PlayerStats::Instance()->GetNumCoins();
	return row.m_iCostPremium <= 0 || Refusals::JewelsForCoins(iMissing) <= row.m_iCostPremium;
}

bool FurniturePurchase::IsPossible() const
{
	const FurnitureManager* pManager = FurnitureManager::Instance();
	const bool bReplacing = m_Replaced != nullptr;
	// What somebody wants in this room finds a place there, however full it is.
	const bool bHasPlace = bReplacing || AskedForFurniture::HasToStandIn(*m_Room, m_Row);
	// Decor is refused if the room already shows that very row. Fireplaces have their own rule, in
	// which a quest's wish does not count as a place.
	const bool bRoomTakesIt = m_pSurface						 ? m_pSurface->rowIn(*m_Room) != m_Row.m_index
							  : m_Row.m_category == "Fireplaces" ? pManager->CanPlaceFireplace(bReplacing)
																 : pManager->CanPlaceFurniture(bHasPlace);
	const Purchase purchase{.price = IsInStorage() ? ShopPrice() : m_Price,
							.bOfferJewels = CoinsAreWorthTheirJewels(m_Row)};
	// The purse is asked only once the room has agreed, so a refusal by the room is not followed
	// by one about money.
	return bRoomTakesIt && purchase.Affordable();
}

// ---- The trial

void FurniturePurchase::Begin(std::function<void(bool)> onEnded)
{
	m_OnEnded = std::move(onEnded);
	m_pSurface ? TryDecor() : TryPiece();
}

void FurniturePurchase::TryPiece()
{
	if (m_Replaced) {
		m_Replaced->Store();
		m_Replaced->m_bShouldSave = false; // for saves it stands there still
	}
	FurnitureManager* pManager = FurnitureManager::Instance();
	Ref<FurnitureObject> piece = pManager->CreateFurnitureObject(
		0, 0, m_Row.m_index, pManager->AllocateIDForNewFurnitureObject(), m_Row.m_category);
	// The piece stays out of saves until KeepPiece turns this on again.
	piece->m_bShouldSave = false;
	m_Piece = piece.get();
	RoomEditor::Instance()->BringIn(piece,
									{.onPlaced = Bind(this, &FurniturePurchase::ShowConfirmationDialog),
									 .onCancelled = Bind(this, &FurniturePurchase::CancelPurchase)});
}

void FurniturePurchase::TryDecor()
{
	// Must be read before the change: CancelPurchase puts this row back, and KeepDecor moves it
	// into storage.
	m_iPreviousDecor = m_pSurface->rowIn(*m_Room);
	// The trial changes the room itself, so the server must not be sent it before the player has
	// decided.
	m_Room->DisableServerSaving();
	m_pSurface->change(*m_Room, m_Row.m_index);
	m_Room->SetCustomBGHidden(true);
	ShowConfirmationDialog();
}

void FurniturePurchase::ShowConfirmationDialog()
{
	// In the tutorial nothing is asked, and what was tried is kept at once. For decor this means
	// that the purchase ends while Begin is still running.
	if (Tutorial::Instance()->Running())
		return ConfirmPurchase();
	auto yes = Bind(this, &FurniturePurchase::ConfirmPurchase),
		 no = Bind(this, &FurniturePurchase::CancelPurchase);
	Ref<ConfirmationDialog> question;
	if (IsInStorage())
		question = New<ConfirmationDialog>("Would you like to use this item?", yes, no);
	else
		question = New<PurchaseConfirmationDialog>("Would you like to keep this item?", m_Price.bJewels,
												   m_Price.iAmount, yes, no);
	question->SetToDefaultPosition();
	if (m_Piece ? m_Piece->GetObjectType() != FurnitureObject::kiObjectFloor
				: m_Row.m_category == "Wallpaper") // clear of the wall
		question->setY(question->y() + 330);
	// Worked out after the dialog has been moved, and kept because Pay shows the price there when
	// the dialog is already gone.
	m_vYesButtonPos =
		Vec2F(question->x() + question->YesButtonPos().x, question->y() + question->YesButtonPos().y);
	m_bAsking = true;
	HudManager::Instance()->QueueDialog(question, {.bAtFront = true, .bShowNow = true});
}

// Runs twice when ConfirmPurchase finds too little money and goes on to CancelPurchase.
void FurniturePurchase::EndTrial()
{
	// No question is up in the tutorial, after a cancelled placing or on a second run. The flag
	// keeps RemoveDialog from being called then.
	if (std::exchange(m_bAsking, false))
		HudManager::Instance()->RemoveDialog();
	if (m_Replaced)
		m_Replaced->m_bShouldSave = true;
	m_Room->EnableServerSaving();
	RoomEditor::Instance()->Disable();
}

// ---- Keeping it

void FurniturePurchase::ConfirmPurchase()
{
	// Taken once, so that the check of the purse and the payment go by the same answer.
	const bool bFromStorage = IsInStorage();
	EndTrial();
	// Nothing spends while the player decides, but whatever might must not get the piece for free.
	if (!bFromStorage && !Purchase{.price = m_Price, .bOfferJewels = false}.Affordable())
		return CancelPurchase();
	// The goods are settled before Pay, whose save has to include them.
	m_pSurface ? KeepDecor() : KeepPiece();
	Pay(bFromStorage);
	m_OnEnded(true);
	Quests().TriggerFurniturePlacement(m_Row.m_category, m_Row.m_index, m_Room);
	if (m_Replaced)
		Ghost::Instance()->ShowText("Your older item has been stored in your inventory.");
}

void FurniturePurchase::KeepDecor()
{
	// A bare surface leaves nothing to store. Otherwise the old decor goes into the inventory
	// under the first item of its kind plus its row: with a first item of 100, row 7 becomes item
	// 107.
	if (m_iPreviousDecor == m_pSurface->iBareRow)
		return ReportRoomAltered(m_pSurface->sAchievementDetail);
	Inventory::Instance()->AddItem(m_pSurface->iFirstItem + m_iPreviousDecor, 1);
	AchievementManager::Instance()->ReportAction(AchievementManager::ACTION_ROOM_ALTERED);
}

void FurniturePurchase::KeepPiece()
{
	m_Piece->m_bShouldSave = true;
	FurnitureManager::Instance()->AddFurnitureObjectToServerList(m_Piece);
	ReportRoomAltered(m_Row.m_category);

	const Vec2F vCentre = m_Piece->GetCentreOnScreen();
	Particles()->addEmitter(
		New<ParticleEmitter_Explosion>("particles", "star", 10, &PlayScreen(), Vec2I(vCentre.x, vCentre.y)));
	m_Piece->PerformScaleAnimation();
	// Only an owner other than the house owner, and with a character in the world, reacts to the
	// new piece.
	if (const Person* pOwner = m_Room->GetOwner();
		pOwner && !pOwner->GetIsHouseOwner() && pOwner->GetCharacter())
		pOwner->GetCharacter()->GetAIController()->PlacedNewFurnitureInRoom(m_Piece, 7000);
	SoundManager::PlaySound("NewItem.mp3");
}

// It ends in the one save that holds both the goods and their price.
void FurniturePurchase::Pay(bool bFromStorage) const
{
	if (bFromStorage)
		Inventory::Instance()->UseItem(m_pSurface->iFirstItem + m_Row.m_index, 1);
	// Something from storage costs one item of the inventory instead of money. Complete is still
	// called, with an empty price.
	const ShopPrice price = bFromStorage ? ShopPrice() : m_Price;
	if (!price.IsFree())
		HudManager::Instance()->PopText("-" + std::to_string(price.iAmount), m_vYesButtonPos.x,
										m_vYesButtonPos.y);
	Purchase{.price = price,
			 .sReason = "Purchase Furniture Item: " + m_Row.m_category + " - " + m_Row.m_name,
			 .bLogCoins = true}
		.Complete();
}

// ---- Refusing it

void FurniturePurchase::CancelPurchase()
{
	EndTrial();
	// Undoes what the trial did. The custom background comes back only here; decor that is kept
	// leaves it hidden.
	if (m_pSurface) {
		m_pSurface->change(*m_Room, m_iPreviousDecor);
		m_Room->SetCustomBGHidden(false);
	} else
		m_Piece->removeFromRoom();
	// The old piece was stored by TryPiece to make room, so both the storing and its mark are
	// taken back.
	if (m_Replaced) {
		m_Replaced->UnStore({.bReload = true});
		m_Replaced->m_bWasStored = false;
	}
	m_OnEnded(false);
}
