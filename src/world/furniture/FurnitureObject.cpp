/*
 * Keeps one piece of furniture on its room's grid and carries it through storage, editing, taps
 * and saving. A noted cell becomes a place through RestorePosition and GoToCell; a finger's point
 * goes through SetPosition, which rounds it to a cell and notes that. Both paths set m_vPosition
 * and m_vFloorPos first and end in TakePlace, which moves the sprite and picks the layer. They
 * need the picture's size, so when that becomes known late, ImageLoaded places the piece again.
 * Changes worth saving set m_bDirty, which GetAsServerDataObject clears.
 */
#include "world/furniture/FurnitureObject.h"

#include "data/player/PlayerStats.h"
#include "data/tables/catalogues/AssetCatalogues.h"
#include "engine/asset/BitmapManager.h"
#include "engine/audio/SoundManager.h"
#include "engine/sprite/SpriteAnimator.h"
#include "engine/sprite/SpriteContainer.h"
#include "game/QMR.h"
#include "game/play/InPlay.h"
#include "goals/tutorial/Tutorial.h"
#include "platform/base/Value.h"
#include "platform/motion/Tween.h"
#include "world/character/Character.h"
#include "world/character/ai/AIController.h"
#include "world/family/Person.h"
#include "world/furniture/FurnitureManager.h"
#include "world/furniture/RoomEditor.h"
#include "world/furniture/parts/FurniturePicture.h"
#include "world/furniture/parts/FurnitureRecord.h"
#include "world/furniture/parts/FurnitureReward.h"
#include "world/furniture/parts/FurnitureTimeLabel.h"
#include "world/furniture/parts/FurnitureUpgradeButton.h"
#include "world/house/room/Room.h"

namespace {
// Where the grid of each placement type begins, and how far down a finger can lead a piece.
struct FurnitureGrid
{
	int iXMin, iYMin, iYMax;
};
constexpr FurnitureGrid kaGrids[] = {{120, 250, 350}, {143, 160, 160}, {143, 64, 320}};

constexpr int kiCell = FurnitureObject::GRID_SIZE;
// The lower edge of what stands against the wall, and of what stands on the floor's first row.
constexpr int kiWallFootY = 416, kiFirstRowFootY = 450, kiLastFloorRow = 3;
// Old records counted the wall from further right.
constexpr int kiOldWallShift = 13;

// The result indexes kaGrids, so a row's own m_Position is held within the table: a negative one,
// or one above kiObjectWall, counts as 0.
int PlacementOf(const FurnitureSettings& row)
{
	if (!FurnitureCatalogue::RowsChoosePlacement(row.m_category))
		return FurnitureCatalogue::GetObjectTypeFromCategory(row.m_category);
	return row.m_Position <= FurnitureObject::kiObjectWall ? std::max(row.m_Position, 0) : 0;
}
} // namespace

// The base class is built first and reads the parameter before m_Settings takes over its contents;
// later members must read m_Settings. The height is left out of this first place until
// RestorePosition runs.
FurnitureObject::FurnitureObject(int iGridX, int iGridY, uint32_t uiID, FurnitureSettings settings)
	: GameObject(kaGrids[PlacementOf(settings)].iXMin + kiCell * iGridX,
				 kaGrids[PlacementOf(settings)].iYMin + kiCell * iGridY),
	  m_iFurnitureID(uiID),
	  m_Settings(std::move(settings)),
	  m_iXPos(iGridX),
	  m_iYPos(iGridY),
	  m_vFloorPos(m_vPosition),
	  m_iObjectType(PlacementOf(m_Settings)),
	  m_DrawingSurface(New<FurniturePicture>()),
	  m_pReward(std::make_unique<FurnitureReward>(*this))
{
	setName(GetCategory());
	m_pSpriteContainer->addSpriteChild(m_DrawingSurface);
	TakeSize(BitmapManager::Instance()->GetSizeOf(GetImageName()));
}

FurnitureObject::~FurnitureObject() = default;

Vec2F FurnitureObject::GetBodyOffset() const
{
	const AssetCategory* pCategory = AssetCatalogues::Instance()->GetFurnitureCategory(GetCategory());
	const Vec2F vOffset = pCategory ? pCategory->GetBodyOffsetByIndex(GetIndex()) : Vec2F();
	return Vec2F(m_bFlipped ? -vOffset.x : vOffset.x, vOffset.y);
}

void FurnitureObject::ChangeFurnitureType(int iIndex)
{
	const FurnitureSettings* pRow = FurnitureManager::Instance()->GetSettings(iIndex, GetCategory());
	if (!pRow || iIndex == GetIndex())
		return;
	m_Settings = *pRow;
	m_bDirty = true;
	TakeSize(BitmapManager::Instance()->GetSizeOf(GetImageName()));
	if (m_DrawingSurface->IsShown())
		LoadImage();
}

// ---- Its picture

void FurnitureObject::LoadImage()
{
	if (!GetImageName().empty()) // a box and a door have none
		m_DrawingSurface->Load(PictureName(), Bind(this, &FurnitureObject::ImageLoaded));
}

// No callback is passed, so the piece is neither measured nor placed again. One out of sight needs
// no load, since LoadImage asks PictureName afresh.
void FurnitureObject::SwapPicture()
{
	if (m_Room && m_Room->IsDisplayed() && !m_bStored)
		m_DrawingSurface->Load(PictureName());
}

void FurnitureObject::TakeSize(const Vec2I& vSize)
{
	m_iWidth = vSize.x, m_iImageHeight = vSize.y;
	m_pSpriteContainer->SetSize(m_iWidth, m_iImageHeight);
}

// Draw comes here too, perhaps while no picture is shown. An unknown size must be taken before
// RestorePosition, which counts from the picture's middle and foot.
void FurnitureObject::ImageLoaded()
{
	if (!m_DrawingSurface->IsShown())
		return;
	const bool bFetched = m_iWidth == 0;
	if (bFetched)
		TakeSize(m_DrawingSurface->GetSize().ToInt());
	if (m_Room)
		RestorePosition();
	ImageLoadedPostSetup();
	if (bFetched && m_bEditModeActive) // only now is it known what it runs into
		RoomEditor::Instance()->CheckFurnitureCollision();
}

void FurnitureObject::Destroy()
{
	m_DrawingSurface->Free();
	removeUpgradeButton();
}

Sprite* FurnitureObject::GetSprite() const { return m_pSpriteContainer->getSprite(); }

void FurnitureObject::FlipHorizontally()
{
	m_bFlipped = !m_bFlipped;
	m_DrawingSurface->SetMirrored(m_bFlipped);
	PlaceGlimpse();
}

void FurnitureObject::SetCanPlace(bool bCanPlace) { m_DrawingSurface->setAlpha(bCanPlace ? 1 : 0.5); }

void FurnitureObject::PerformScaleAnimation()
{
	Tween::To(m_pSpriteContainer->getSprite(), 0.25)
		->scale(1.1)
		->onComplete(Bind(this, &FurnitureObject::ScaleDown));
}

void FurnitureObject::ScaleDown() { Tween::To(m_pSpriteContainer->getSprite(), 0.25)->scale(1); }

void FurnitureObject::StartPlacementAnimation()
{
	m_Animator = New<SpriteAnimator>(SpriteAnimator::kiBounce, m_pSpriteContainer->getSprite(), false);
	m_Animator->SetSpeed(3);
	m_Animator->Start();
}

// ---- Its place

void FurnitureObject::SetRoom(Room* pRoom, bool bNotify)
{
	GameObject::SetRoom(pRoom, bNotify);
	if (m_Room && m_iWidth > 0) // a door has its place from elsewhere
		RestorePosition();
}

// How far the floor point lies above the foot. Seats are tested first: with both feet at 514, a
// seat is sorted by 501 and another floor piece by 490.
int FurnitureObject::FootOffset() const { return IsSeat() ? 13 : m_iObjectType == kiObjectFloor ? 24 : 0; }

// A row counted to the top is turned into one counted to the middle once the height is known. On
// the wall, row 3 and a height of 100 give y = 64 + 96 = 160; NoteCell makes that row (96 + 50) /
// 32 = 4, and the second GoToCell settles at 64 + 128 - 50 = 142.
void FurnitureObject::RestorePosition()
{
	GoToCell();
	if (m_bCellIsOfTop && m_iImageHeight > 0 && !m_bStored) {
		NoteCell();
		GoToCell(); // to where that cell will put it from now on
	}
}

void FurnitureObject::GoToCell()
{
	const FurnitureGrid& grid = kaGrids[m_iObjectType];
	const bool bOnFloor = m_iObjectType == kiObjectFloor;
	int x = grid.iXMin + kiCell * m_iXPos;
	// This keeps the piece's middle, not its right edge, inside the room less the step. Without a
	// room there is no limit.
	if (m_Room)
		x = std::min(x, m_Room->GetRoomWidth() - m_iWidth / 2 -
							(bOnFloor ? Room::kiRoomFloorInnerStepX : Room::kiRoomWallInnerStepX));
	int y = grid.iYMin + kiCell * m_iYPos - (m_bCellIsOfTop ? 0 : m_iImageHeight / 2);

	// The cell of its middle is coarser than a drag, which puts the foot on one of the floor's rows: it is
	// the next one down.
	m_yLayer = 0;
	// The foot is rounded up to find the dragged row again. A height of 120 put down on row 2 had
	// y = 394 and noted the cell (394 - 250 + 60) / 32 = 6. That gives y = 250 + 192 - 60 = 382
	// here, a foot 52 below the first row, (52 + 31) / 32 = 2, and so 394 again.
	if (bOnFloor) {
		const int iFootBelowFirst = y + m_iImageHeight - kiFirstRowFootY;
		m_yLayer = std::clamp((iFootBelowFirst + kiCell - 1) / kiCell, 0, kiLastFloorRow);
		if (!m_bCellIsOfTop)
			y = kiFirstRowFootY + kiCell * m_yLayer - m_iImageHeight;
	}
	const bool bAgainstWall = m_iObjectType == kiObjectWallFloor;
	m_vPosition.Set(x, bAgainstWall ? kiWallFootY - m_iImageHeight : y);
	// What hangs on the wall is behind all that stands.
	m_vFloorPos.Set(x, bOnFloor ? y + m_iImageHeight - FootOffset() : y);
	TakePlace();
}

void FurnitureObject::SetPosition(int iPointerX, int iPointerY)
{
	if (!m_Room)
		return;
	constexpr int kiLift = 150; // so that the hand does not hide a piece on the floor
	const FurnitureGrid& grid = kaGrids[m_iObjectType];
	const bool bOnFloor = m_iObjectType == kiObjectFloor;

	const int iLeft = int(iPointerX - m_iWidth / 2.0 - m_Room->x());
	const int iXMax = m_Room->GetRoomWidth() - m_iWidth - Room::kiRoomFurnitureEdgeX;
	// The right limit is applied before the left one, so a piece too wide for its room starts at
	// the first column. On the floor, a left edge of 300 gives (300 - 120) / 32 = 5 columns and x
	// = 280.
	const int x = grid.iXMin + std::max(std::min(iLeft, iXMax) - grid.iXMin, 0) / kiCell * kiCell;
	const int iTop = iPointerY - (bOnFloor ? kiLift : m_iImageHeight / 2);
	int iRow = (std::clamp(iTop, grid.iYMin, grid.iYMax) - grid.iYMin) / kiCell;
	// A tall piece gets fewer rows, which keeps its lower edge within 64 + 320 = 384: a height of
	// 200 allows row (320 - 200) / 32 = 3 at most, with the edge at 360. One taller than 320 stays
	// on row 0.
	if (m_iObjectType == kiObjectWall)
		iRow = std::min(iRow, std::max((grid.iYMax - m_iImageHeight) / kiCell, 0));

	const int iRowY = (bOnFloor ? kiFirstRowFootY : grid.iYMin) + kiCell * iRow;
	const int iFoot = bOnFloor ? iRowY : kiWallFootY;
	m_yLayer = bOnFloor ? iRow : 0;
	m_vPosition.Set(x, m_iObjectType == kiObjectWall ? iRowY : iFoot - m_iImageHeight);
	m_vFloorPos.Set(x, iRowY - FootOffset());
	NoteCell();
	TakePlace();
}

// Reads m_vPosition, which has to be set first. A middle above the grid counts as row 0. The flag
// must be cleared as well, or GoToCell would leave out the half height.
void FurnitureObject::NoteCell()
{
	m_iXPos = GetGridX();
	m_iYPos = std::max(int(m_vPosition.y) - kaGrids[m_iObjectType].iYMin + m_iImageHeight / 2, 0) / kiCell;
	m_bCellIsOfTop = false;
}

// Both points must be set before this, as the layer comes from m_vFloorPos. BringOutFrom is
// skipped while the piece is in hand; SetEditMode calls here again when the drag ends, and then it
// runs.
void FurnitureObject::TakePlace()
{
	m_pSpriteContainer->SetPosition(m_vPosition);
	if (m_Room)
		m_Room->UpdateFurnitureLayer(this, Room::GetPersonRoomLayer(m_vFloorPos));
	if (m_Room && !IsOutOfUse())
		m_Room->BringOutFrom(*this);
	PlaceGlimpse();
}

int FurnitureObject::GetGridX() const { return (int(m_vPosition.x) - kaGrids[m_iObjectType].iXMin) / kiCell; }
int FurnitureObject::GetGridY() const { return (int(m_vPosition.y) - kaGrids[m_iObjectType].iYMin) / kiCell; }

Vec2F FurnitureObject::GetCentreOnScreen() const
{
	return Vec2F(m_vPosition.x + m_iWidth / 2.0 + (m_Room ? m_Room->x() : 0),
				 m_vPosition.y + m_iImageHeight / 2.0);
}

// ---- What is in its way

bool FurnitureObject::CheckFurnitureCollision(const FurnitureObject& moving) const
{
	// Floor pieces meet only floor pieces of the same row, so comparing the x ranges is enough,
	// and there touching edges count as a hit. The other types share row 0 and are compared as
	// rectangles, so a piece against the wall can run into one that hangs on it.
	const bool bOnFloor = m_iObjectType == kiObjectFloor;
	if (m_yLayer != moving.m_yLayer || bOnFloor != (moving.m_iObjectType == kiObjectFloor))
		return false;
	const Vec2F& vOther = moving.m_vPosition;
	if (bOnFloor)
		return vOther.x <= m_vPosition.x + m_iWidth && vOther.x + moving.m_iWidth >= m_vPosition.x;
	return CollidesWithRect(Rect(vOther.x, vOther.y, moving.m_iWidth, moving.m_iImageHeight));
}

// Edges may touch.
bool FurnitureObject::CollidesWithRect(const Rect& rect) const
{
	// The 1 is what lets neighbours touch. For a piece from x = 143 to 207, a rectangle that
	// starts at 207 is clear of it, and one that starts at 206 is not.
	const auto [x, y] = m_vPosition;
	return rect.x + 1 <= x + m_iWidth && rect.x + rect.x2 - 1 >= x && rect.y + 1 <= y + m_iImageHeight &&
		   rect.y + rect.y2 - 1 > y;
}

// The tutorial switches this test off, but not the one for markers. Stored pieces can still be in
// the room's list, so they are passed over.
bool FurnitureObject::CollidesWithFurniture() const
{
	return m_Room && !Tutorial::Instance()->Running() &&
		   std::ranges::any_of(m_Room->GetFurniture(), [this](const FurnitureObject* pOther) {
			   return pOther != this && !pOther->m_bStored && pOther->CheckFurnitureCollision(*this);
		   });
}

bool FurnitureObject::CollidesWithRoomMarkers() const
{
	return m_Room && std::ranges::any_of(m_Room->GetRoomMarkerRectList(),
										 [this](const Rect& marker) { return CollidesWithRect(marker); });
}

// ---- Storage and the editor

void FurnitureObject::Store(bool bPlaySound)
{
	// Whoever uses the piece is sent off while it still counts as being in use.
	RemovePersonFromObject();
	m_bStored = m_bDirty = true;
	m_bWasStored = false;
	Destroy();
	setVisible(false);
	if (bPlaySound)
		SoundManager::PlaySound("FurnitureStorage.mp3");
}

void FurnitureObject::UnStore(const UnStoreOptions& options)
{
	m_bStored = false;
	m_bWasStored = m_bDirty = true;
	setVisible(true);
	if (options.bReload)
		LoadImage();
	SoundManager::PlaySound("FurnitureRestore.mp3");
}

void FurnitureObject::SetEditMode(bool bActive)
{
	// The flag changes first, because TakePlace below asks IsOutOfUse. Leaving the editor marks
	// the piece for saving even if it went back to its old cell.
	if (std::exchange(m_bEditModeActive, bActive) && !bActive)
		m_bDirty = true;
	// The holder is what hangs in the room's layer, so it is the parent that must be disposed.
	if (Ref<Sprite> glimpse = std::exchange(m_pGlimpse, nullptr).Lock())
		glimpse->parent()->dispose();
	if (bActive && m_Room && !GetImageName().empty())
		ShowGlimpse();
	else if (!bActive)
		TakePlace();
}

// Behind the sofa the player would lose sight of it.
void FurnitureObject::ShowGlimpse()
{
	auto holder = New<Sprite>();
	auto glimpse = New<FurniturePicture>();
	holder->addChild(glimpse);
	holder->setAlpha(0.4);
	holder->setTouchable(false);
	m_Room->AddToRoomLayer(holder, Room::kiRoomLayerFore);
	m_pGlimpse = glimpse.get();
	glimpse->Load(PictureName(), Bind(this, &FurnitureObject::PlaceGlimpse));
}

void FurnitureObject::PlaceGlimpse()
{
	if (!m_pGlimpse)
		return;
	m_pGlimpse->SetMirrored(m_bFlipped);
	m_pGlimpse->parent()->setPosition(m_vPosition.x, m_vPosition.y);
}

void FurnitureObject::removeFromRoom()
{
	if (Ref<Room> room = m_Room.Lock())
		room->RemoveFurniture(this);
}

// ---- Taps

bool FurnitureObject::OwnerIsOccupied()
{
	Character* pOwner = OwnersBody();
	return !pOwner || pOwner->GetAIController()->IsLocked() || pOwner->GetIsSitting() ||
		   pOwner->GetIsSleeping();
}

bool FurnitureObject::IsInside(double x, double y)
{
	return !m_bStored &&
		   display::Rectangle{m_vPosition.x, m_vPosition.y, double(m_iWidth), double(m_iImageHeight)}
			   .contains(x, y);
}

void FurnitureObject::MouseClick(const Vec2F&)
{
	if (!CanHoldBaby() && OwnersBody() && OwnersBody()->isCarryingBaby())
		return;
	RoomEditor* pEditor = RoomEditor::Instance();
	if (pEditor->m_bRunning)
		pEditor->PickObject(this);
	else if (pEditor->HasPickedObject())
		pEditor->DropObject();
	else
		Interact();
}

bool FurnitureObject::Interact()
{
	if (!m_pUpgradeButton && ShouldShowUpgradeButton())
		m_pUpgradeButton = New<FurnitureUpgradeButton>(*this).get();
	if (OwnerIsOccupied())
		return true;
	if (!m_Settings.IsPremium())
		return false;
	// The countdown is looked at before the energy, so a player without energy still learns how
	// long the piece takes.
	if (GetInteractionTimeLeft() > 0)
		return ShowTimeLeft("Next XP Reward in:", GetInteractionTimeLeft()), false;
	if (!PlayerStats::Instance()->EnoughEnergy(1))
		return false;
	StartInteractionTimer();
	RewardXP();
	return true;
}

bool FurnitureObject::ShouldShowUpgradeButton() const
{
	return ShowCeremony() && FurnitureUpgradeButton::Suits(*this) && !QMR::AwayFromHome() &&
		   !Tutorial::Instance()->Running();
}

void FurnitureObject::removeUpgradeButton()
{
	if (Ref<FurnitureUpgradeButton> button = std::exchange(m_pUpgradeButton, nullptr).Lock())
		button->dispose();
}

void FurnitureObject::ShowTimeLeft(const std::string& sLabel, double fSeconds)
{
	if (!m_Room)
		return;
	if (Ref<Sprite> before = m_pTimeLabel.Lock())
		before->dispose();
	constexpr double kfBelowRoomPanel = 190;
	Ref<Sprite> label = New<FurnitureTimeLabel>(sLabel, fSeconds);
	// Clear of whoever sits or lies down on it, and of what hangs down from the counters.
	const int iBesideTop = m_iObjectType == kiObjectFloor ? -95 : m_iImageHeight / 2;
	// The label is kept from rising above 190. For a wall piece at y = 64 with a height of 100,
	// the middle would be at 114, so it gets 190 instead.
	label->setPosition(m_vPosition.x + m_iWidth / 2, std::max(m_vPosition.y + iBesideTop, kfBelowRoomPanel));
	m_Room->AddToRoomLayer(label, Room::kiRoomLayerFore);
	m_pTimeLabel = label.get();
}

// ---- The day's countdown

void FurnitureObject::RewardXP(bool bPayEnergy) { m_pReward->Pay(bPayEnergy); }
double FurnitureObject::GetInteractionTimeLeft() const { return m_pReward->GetTimeLeft(); }
void FurnitureObject::SetTimeStamp(double fSeconds) { m_pReward->SetTimeStamp(fSeconds); }
double FurnitureObject::GetTimeStamp() const { return m_pReward->GetTimeStamp(); }

void FurnitureObject::StartInteractionTimer(bool bMarkDirty)
{
	m_pReward->Start();
	// Joined with |= so that passing false cannot wipe out a change that still waits to be saved.
	m_bDirty |= bMarkDirty;
}

void FurnitureObject::UpdateLite(double fSeconds) { m_pReward->CountDown(fSeconds); }

void FurnitureObject::Update(double fSeconds)
{
	// Star and animation rest while the piece is stored or held. UpdateLite has no such test, so
	// the countdown goes on.
	if (IsOutOfUse())
		return m_pReward->HideStar();
	if (m_Animator)
		m_Animator->Update(fSeconds);
	m_pReward->UpdateShimmer(fSeconds);
}

// ---- Its record

void FurnitureObject::Restore(const FurnitureRecord& record)
{
	// The cell is noted here, not gone to: the piece moves with the next RestorePosition, which
	// also converts an old row once the height is known.
	SetGridPos(record.iGridX, record.iGridY);
	m_bCellIsOfTop = record.iVersion < 2;
	if (record.iVersion != FurnitureRecord::FURNITURE_VERSION && m_iObjectType != kiObjectFloor)
		m_iXPos += kiOldWallShift, m_bDirty = true;
	m_bStored = record.bStored;
	setVisible(!m_bStored);
	// FlipHorizontally toggles, so it may run only where the record differs.
	if (record.bFlipped != m_bFlipped)
		FlipHorizontally();
	SetTimeStamp(record.fTimeStamp);
	m_bKnownToSaves = true;
}

Value FurnitureObject::GetAsServerDataObject()
{
	m_bDirty = false;
	// In storage, or without its picture, a piece keeps the row that is counted to its top.
	const bool bOldRow = m_bCellIsOfTop;
	// An old row goes out the way it came in, with version 1 and a wall column less 13, so that
	// Restore can add the 13 again: column 17 is written as 4 and comes back as 17. A piece in no
	// room is recorded under room 0.
	return FurnitureRecord{.uiRoomID = m_Room ? m_Room->GetRoomID() : 0,
						   .uiFurnitureID = m_iFurnitureID,
						   .iCategory = FurnitureCatalogue::GetCategoryAsInt(GetCategory()),
						   .iIndex = GetIndex(),
						   .iGridX =
							   m_iXPos - (bOldRow && m_iObjectType != kiObjectFloor ? kiOldWallShift : 0),
						   .iGridY = m_iYPos,
						   .bStored = m_bStored,
						   .bFlipped = m_bFlipped,
						   .iVersion = bOldRow ? 1 : FurnitureRecord::FURNITURE_VERSION,
						   .fTimeStamp = GetTimeStamp()}
		.ToValue();
}
