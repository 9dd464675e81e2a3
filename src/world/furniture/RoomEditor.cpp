/*
 * Runs the modes in which the player places, moves, stores or sells furniture, with one piece in
 * hand at a time. Once a mode has set m_bRunning, a tap reaches PickObject, which stores or sells
 * at once and otherwise goes on to PickUp. MouseMoveHandler then drags the piece and checks its
 * place again. The drag ends in DropObject or CancelPlacing, and both clear up through LetGo
 * before they tell the caller or the HUD.
 */
#include "world/furniture/RoomEditor.h"

#include "engine/audio/SoundManager.h"
#include "engine/widgets/UITextButton.h"
#include "game/QMR.h"
#include "game/play/InPlay.h"
#include "goals/quest/QuestManager.h"
#include "goals/tutorial/Tutorial.h"
#include "screens/ghost/Ghost.h"
#include "screens/hud/HudManager.h"
#include "world/character/Character.h"
#include "world/family/FamilyManager.h"
#include "world/furniture/Bed.h"
#include "world/furniture/FurnitureManager.h"
#include "world/house/room/Room.h"

// People would only be in the way of the finger.
static void ShowFamily(bool bVisible)
{
	for (Person* pPerson : FamilyManager::Instance()->GetAllPeople())
		if (Character* pBody = pPerson->GetCharacter())
			pBody->SetVisible(bVisible);
}

static void BringBackBuildBar()
{
	HudManager::Instance()->ShowButtons();
	HudManager::Instance()->ShowBuildButtons();
}

RoomEditor::RoomEditor() = default;
RoomEditor::~RoomEditor() = default;

FurnitureObject* RoomEditor::GetPickedObject() const { return m_PickedObject; }

// ---- Modes

void RoomEditor::Start(Mode eMode)
{
	m_bRunning = true;
	m_eMode = eMode;
	// Storing needs no such sweep, as FurnitureObject::Store sends off whoever uses that one
	// piece.
	if (eMode == Mode::Move || eMode == Mode::Sell)
		HudManager::CurrentRoom()->RemoveAllPeopleFromFurniture();
	if (eMode == Mode::Move || eMode == Mode::Placement)
		ShowFamily(false);
}

void RoomEditor::EnablePlacementMode(PlacementOptions options)
{
	m_ActionCompleteCallback = std::move(options.onPlaced);
	m_ActionCancelledCallback = std::move(options.onCancelled);
	Start(Mode::Placement);
}

void RoomEditor::BringIn(FurnitureObject* pPiece, PlacementOptions options)
{
	constexpr int kiColumnsInView = 20, kiUsualColumn = 5, kiUsualRow = 4;
	Room* pRoom = HudManager::CurrentRoom();
	// The first column in view: an offset of -320 gives 10, so a new piece starts at column 15,
	// row 4. One that has stood somewhere keeps its row, and its column too if that lies from 10
	// to 30.
	const int iFirstColumn = int(-pRoom->GetRoomOffsetX() / FurnitureObject::GRID_SIZE);
	if (pPiece->m_iXPos == 0 && pPiece->m_iYPos == 0) // it has never stood anywhere
		pPiece->SetGridPos(iFirstColumn + kiUsualColumn, kiUsualRow);
	else if (pPiece->m_iXPos < iFirstColumn || pPiece->m_iXPos > iFirstColumn + kiColumnsInView)
		pPiece->m_iXPos = iFirstColumn + kiUsualColumn;

	// Keeps the piece alive between leaving its old room and entering this one.
	Ref<FurnitureObject> held = pPiece;
	if (pPiece->GetRoom() != pRoom)
		pPiece->removeFromRoom();
	pRoom->AddFurniture(pPiece);
	// The place must be settled before PickUp notes the cell that a cancel returns to, and
	// PickObject does nothing until a mode runs.
	pPiece->RestorePosition();
	EnablePlacementMode(std::move(options));
	PickObject(pPiece);
	CheckFurnitureCollision();
}

void RoomEditor::EnableMoveMode(std::function<void()> onCancelled)
{
	m_ActionCancelledCallback = std::move(onCancelled);
	Start(Mode::Move);
}

void RoomEditor::EnableStoreMode() { Start(Mode::Store); }
void RoomEditor::EnableSellMode() { Start(Mode::Sell); }

void RoomEditor::Disable()
{
	m_PickedObject = nullptr;
	m_bRunning = false;
	ShowFamily(true);
}

// A piece that may not stand where it is goes back.
void RoomEditor::Exit()
{
	// DropObject leaves a piece in hand that may not stand there, and CancelPlacing then puts it
	// back. After a drop, the callbacks may have ended the mode already, hence the test below.
	DropObject();
	CancelPlacing();
	if (m_bRunning)
		Disable();
}

// ---- Picking

void RoomEditor::PickObject(FurnitureObject* pPiece)
{
	if (!m_bRunning || m_PickedObject)
		return;
	// A locked cell belongs to one pick, so it has to be set after this call.
	m_vLockedCell.reset();
	Ghost* pGhost = Ghost::Instance();
	const bool bBuggy = pPiece->GetCategory() == "Buggies";
	if (auto* pBed = dynamic_cast<Bed*>(pPiece); pBed && pBed->ContainsIllPerson())
		pGhost->ShowText("Sorry, You cannot perform this action when the person is still ill");
	else if (m_eMode == Mode::Sell)
		bBuggy ? pGhost->ShowText("Sorry, you cannot sell a buggy")
			   : FurnitureManager::Instance()->SellObject(pPiece);
	else if (m_eMode == Mode::Store)
		bBuggy ? pGhost->ShowText("Sorry, you cannot store a buggy") : pPiece->Store();
	else
		PickUp(*pPiece);
}

void RoomEditor::PickUp(FurnitureObject& piece)
{
	HudManager* pHud = HudManager::Instance();
	pHud->HideButtons(false);
	pHud->SetStatIndicatorButtonsVisible(false);
	m_PickedObject = &piece;
	m_OldObjectPos = Vec2I(piece.m_iXPos, piece.m_iYPos);
	m_bCanPlace = true;
	piece.RemovePersonFromObject();
	piece.SetEditMode(true);
	if (piece.GetObjectType() != FurnitureObject::kiObjectFloor)
		HudManager::CurrentRoom()->AddDoorMarkers();
	pHud->ShowCancelButton(Bind(this, &RoomEditor::CancelPlacing));
	pHud->ShowConfirmButton(Bind(this, &RoomEditor::ConfirmPlacing));
	if (piece.CanBeFlipped() && !Tutorial::Instance()->Running())
		AddFlipButton();
	SoundManager::PlaySound("FurnitureMoveStart.mp3");
}

void RoomEditor::MouseMoveHandler(const Vec2F& vPoint)
{
	if (!m_PickedObject)
		return;
	m_PickedObject->SetPosition(int(vPoint.x), int(vPoint.y));
	if (m_vLockedCell)
		SnapToLockedCell(vPoint);
	CheckFurnitureCollision();
}

// No finger finds one cell among hundreds, so the piece jumps there when it or the finger is near.
void RoomEditor::SnapToLockedCell(const Vec2F& vFinger)
{
	// Near means within 80 pixels. The finger is measured as well because a floor piece is held
	// well above it, so the two can be far apart. The piece has to be put on the cell to learn
	// where its middle would be, and returns to the finger if neither is near.
	constexpr double kfNear = 2.5 * FurnitureObject::GRID_SIZE;
	FurnitureObject& piece = *m_PickedObject;
	const Vec2F vDragged = piece.GetCentreOnScreen();
	piece.SetGridPosOfTop(m_vLockedCell->x, m_vLockedCell->y);
	piece.Draw();
	const Vec2F vWanted = piece.GetCentreOnScreen();
	m_bOnLockedCell = vWanted.DistanceFrom(vDragged) <= kfNear || vWanted.DistanceFrom(vFinger) <= kfNear;
	if (!m_bOnLockedCell)
		piece.SetPosition(int(vFinger.x), int(vFinger.y));
}

void RoomEditor::CheckFurnitureCollision()
{
	if (!m_PickedObject)
		return;
	m_bCanPlace = !m_PickedObject->CollidesWithFurniture() && !m_PickedObject->CollidesWithRoomMarkers();
	m_PickedObject->SetCanPlace(m_bCanPlace);
	// m_bCanPlace leaves the locked cell out, so DropObject has to test that for itself.
	HudManager::Instance()->EnableConfirmButton(m_bCanPlace && (!m_vLockedCell || IsOnLockedCell()));
}

// ---- Putting down

void RoomEditor::ConfirmPlacing()
{
	if (m_bCanPlace)
		DropObject();
	else
		SoundManager::PlaySound("UIButtonCancelOrClose.mp3");
}

void RoomEditor::DropObject()
{
	Ref<FurnitureObject> piece = m_PickedObject.Lock();
	if (!piece || !m_bCanPlace)
		return;
	// This has to come before LetGo, which forgets the locked cell. On a refusal the piece stays
	// in hand.
	if (m_vLockedCell && !IsOnLockedCell())
		return;
	LetGo(*piece);
	piece->StartPlacementAnimation();
	SoundManager::PlaySound("FurnitureMoveEnd.mp3");
	if (m_eMode == Mode::Placement)
		return Placed(*piece);
	HudManager::Instance()->OnMoveObjectComplete();
	if (!Tutorial::Instance()->Running()) // ready for the next piece
		HudManager::Instance()->MoveObjectClickCallback();
}

void RoomEditor::Placed(FurnitureObject& piece)
{
	// The mode stays on, but the next piece that is picked is none of this caller's business.
	m_ActionCancelledCallback = nullptr;
	if (std::exchange(piece.m_bWasStored, false))
		Quests().TriggerFurniturePlacement(piece.GetCategory(), piece.GetIndex(), piece.GetRoom());
	// Taken out before the call, so that the callback can start another placement without losing
	// the new one's callback. Listing the piece for the next save and bringing back the bar are
	// then left to it.
	if (auto onPlaced = std::exchange(m_ActionCompleteCallback, nullptr))
		return onPlaced();
	FurnitureManager::Instance()->AddFurnitureObjectToServerList(&piece);
	BringBackBuildBar();
}

void RoomEditor::CancelPlacing()
{
	Ref<FurnitureObject> piece = m_PickedObject.Lock();
	if (!piece)
		return;
	// Copied, since placement mode clears the member before the call. The cell is restored ahead
	// of LetGo, which shows the piece there and works out its layer; the callback follows, when
	// nothing is in hand any more.
	std::function<void()> onCancelled = m_ActionCancelledCallback;
	if (m_eMode == Mode::Placement)
		m_ActionCompleteCallback = m_ActionCancelledCallback = nullptr;
	piece->SetGridPos(m_OldObjectPos.x, m_OldObjectPos.y);
	piece->RestorePosition();
	LetGo(*piece);
	onCancelled ? onCancelled() : BringBackBuildBar();
	SoundManager::PlaySound("UIButtonCancelOrClose.mp3");
}

void RoomEditor::LetGo(FurnitureObject& piece)
{
	m_PickedObject = nullptr;
	m_vLockedCell.reset();
	piece.SetCanPlace(true);
	piece.SetEditMode(false);
	HudManager::CurrentRoom()->RemoveDoorMarkers();
	HudManager* pHud = HudManager::Instance();
	pHud->HideCancelButton();
	pHud->HideConfirmButton();
	pHud->SetStatIndicatorButtonsVisible(true);
	DestroyFlipButton();
}

// ---- Flipping

void RoomEditor::AddFlipButton()
{
	DestroyFlipButton();
	auto button = New<UITextButton>(Bind(this, &RoomEditor::FlipFurnitureItem),
									UITextButton::kiButtonColourYellow, "FLIP");
	button->setPosition(QMR::kiScreenWidth - 3 * button->width() - 40,
						QMR::kiScreenHeight - button->height() - 5);
	HudManager::Instance()->addChild(button);
	m_FlipButton = button.get();
}

void RoomEditor::DestroyFlipButton()
{
	if (Ref<UITextButton> button = m_FlipButton.Lock())
		button->dispose();
}

void RoomEditor::FlipFurnitureItem()
{
	// Mirroring in FurnitureObject changes neither place nor size, so the collision test is not
	// repeated.
	if (m_PickedObject)
		m_PickedObject->FlipHorizontally();
}
