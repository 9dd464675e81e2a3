#pragma once

#include "data/tables/catalogues/FurnitureSettings.h"
#include "engine/utility/Rect.h"
#include "platform/base/ValueFwd.h"
#include "world/object/GameObject.h"

class Character;
class FurniturePicture;
class FurnitureReward;
class FurnitureUpgradeButton;
class SpriteAnimator;
struct FurnitureRecord;

struct UnStoreOptions
{
	bool bReload = false; // its picture, for a piece that stays in its room
};

// One piece of furniture that the household owns, in a room or in storage. It stands on a cell of its room's
// grid, and has its picture only while that room is on the screen.
class FurnitureObject : public GameObject
{
public:
	static constexpr int GRID_SIZE = 32;
	// It stands on the floor; on the floor against the rear wall; it hangs on the wall.
	static constexpr int kiObjectFloor = FurnitureSettings::kiPositionFloor,
						 kiObjectWallFloor = FurnitureSettings::kiPositionWallFloor,
						 kiObjectWall = FurnitureSettings::kiPositionWall;

	FurnitureObject(int iGridX, int iGridY, uint32_t uiID, FurnitureSettings settings);

	// ---- What it is

	uint32_t GetFurnitureID() const { return m_iFurnitureID; }
	// Its row in its category.
	int GetIndex() const { return m_Settings.m_index; }
	int GetID() const { return GetIndex(); }
	const std::string& GetCategory() const { return m_Settings.m_category; }
	const std::string& GetImageName() const { return m_Settings.m_imageName; }
	virtual int GetObjectType() const { return m_iObjectType; }
	bool IsSeat() const { return m_Settings.IsOneOf({"Sofas", "Chairs", "Armchairs"}); }
	bool CanBeFlipped() const { return !m_Settings.IsOneOf({"Clocks", "Paintings"}); }
	// By how much the body of whoever sits or lies here is moved.
	Vec2F GetBodyOffset() const;
	// Another row of the same category.
	void ChangeFurnitureType(int iIndex);

	// ---- Its picture. The size is known from the beginning; only of a picture that has yet to be fetched it
	// is 0.

	void LoadImage();
	void Draw() { ImageLoaded(); }
	// Gives the picture back.
	virtual void Destroy();
	virtual Sprite* GetSprite() const;
	int GetWidth() const { return m_iWidth; }
	int GetHeight() const { return m_iImageHeight; }
	Vec2F GetFlashSpriteSize() const { return Vec2F(m_iWidth, m_iImageHeight); }
	bool isFlipped() const { return m_bFlipped; }
	virtual void FlipHorizontally();
	// Half faded where it may not stand.
	void SetCanPlace(bool bCanPlace);
	// It swells for a moment; it bounces as it is put down.
	void PerformScaleAnimation();
	void StartPlacementAnimation();

	// ---- Its place

	void SetRoom(Room* pRoom, bool bNotify = true) override;
	// It goes there with the next RestorePosition, which comes with its picture too.
	void SetGridPos(int iGridX, int iGridY) { m_iXPos = iGridX, m_iYPos = iGridY; }
	// The same by its upper left corner.
	void SetGridPosOfTop(int iGridX, int iGridY) { SetGridPos(iGridX, iGridY), m_bCellIsOfTop = true; }
	virtual void RestorePosition();
	// Dragged by a finger at that point of the screen.
	virtual void SetPosition(int iPointerX, int iPointerY);
	// The cell of its upper left corner.
	int GetGridX() const;
	int GetGridY() const;
	// Its middle, on the screen.
	Vec2F GetCentreOnScreen() const;
	// The layer of its room that it is drawn on; -1 before it has one.
	int roomLayer() const { return m_iRoomLayer; }
	void SetRoomLayer(int iLayer) { m_iRoomLayer = iLayer; }

	bool CheckFurnitureCollision(const FurnitureObject& moving) const;
	bool CollidesWithFurniture() const;
	virtual bool CollidesWithRoomMarkers() const;
	// x2 and y2 are the width and the height.
	virtual bool CollidesWithRect(const Rect& rect) const;

	// ---- Storage and the editor

	virtual void Store(bool bPlaySound = true);
	void UnStore(const UnStoreOptions& options = {});
	virtual void SetEditMode(bool bActive);
	void removeFromRoom();
	// Whoever sits or lies here, or is on their way, is sent off.
	virtual void RemovePersonFromObject() {}

	// ---- Babies, whom only cots and prams hold

	virtual bool CanHoldBaby() const { return false; }
	// None takes the baby out.
	virtual void SetBaby(Character* pBaby) {}
	virtual Character* GetBaby() const { return nullptr; }
	// Before the piece goes, its baby moves into the pram of the baby's own room.
	virtual void SendBabyToPram() {}

	// ---- Taps, and the reward that a premium piece pays once a day

	bool IsInside(double x, double y) override;
	void MouseClick(const Vec2F& vTap) override;
	// True when the tap was used up.
	virtual bool Interact();
	void removeUpgradeButton();
	void RewardXP(bool bPayEnergy = true);
	void StartInteractionTimer(bool bMarkDirty = true);
	// In seconds; 0 is ready.
	double GetInteractionTimeLeft() const;
	// When the countdown was last started, in the service's seconds; 0 for never.
	void SetTimeStamp(double fSeconds);
	double GetTimeStamp() const;
	// Says for a moment how long something takes yet.
	void ShowTimeLeft(const std::string& sLabel, double fSeconds);

	// In every room; in the room on the screen.
	virtual void UpdateLite(double fSeconds);
	void Update(double fSeconds) override;

	// ---- Its record

	void Restore(const FurnitureRecord& record);
	// Taking it counts as having saved it.
	Value GetAsServerDataObject();
	void SetDirty() { m_bDirty = true; }
	// Answers true once for each change.
	bool IsDirty() { return std::exchange(m_bDirty, false); }

	uint32_t m_iFurnitureID;
	FurnitureSettings m_Settings;
	int m_iXPos, m_iYPos; // its cell; the row is that of the picture's middle
	Vec2F m_vFloorPos;	  // what it is sorted by, and where people walk to
	bool m_bStored = false;
	bool m_bWasStored = false;	  // it has come out of storage, and isn't put down yet
	bool m_bShouldSave = true;	  // not a box, nor a piece that is only being tried
	bool m_bKnownToSaves = false; // it has a record, or gets one with the next save

protected:
	~FurnitureObject() override;

	// The file that it shows just now.
	virtual std::string PictureName() const { return GetImageName(); }
	// After PictureName has changed. The piece stays where it is.
	void SwapPicture();
	// The picture is there, and measured.
	virtual void ImageLoadedPostSetup() {}
	// False keeps the upgrade button away.
	virtual bool ShowCeremony() const { return true; }
	// Stored, or in the player's hand.
	bool IsOutOfUse() const { return m_bStored || m_bEditModeActive; }
	// The player's own person is held in place, sits or sleeps.
	static bool OwnerIsOccupied();
	// Shows it at m_vPosition, on the layer of its floor point.
	void TakePlace();

	int m_iWidth = 0, m_iImageHeight = 0;
	int m_yLayer = 0; // floor pieces are in each other's way only within one of these rows
	bool m_bEditModeActive = false;

private:
	void TakeSize(const Vec2I& vSize);
	void ImageLoaded();
	void GoToCell();
	void NoteCell();
	int FootOffset() const;
	bool ShouldShowUpgradeButton() const;
	void ScaleDown();
	void ShowGlimpse();
	void PlaceGlimpse();

	int m_iObjectType, m_iRoomLayer = -1;
	bool m_bCellIsOfTop = false; // as the oldest records have it, until the piece stands there
	bool m_bFlipped = false, m_bDirty = false;
	Ref<FurniturePicture> m_DrawingSurface;
	Ref<SpriteAnimator> m_Animator;
	std::unique_ptr<FurnitureReward> m_pReward;
	Weak<FurnitureUpgradeButton> m_pUpgradeButton;
	Weak<Sprite> m_pTimeLabel;
	Weak<FurniturePicture> m_pGlimpse; // of a piece in the player's hand, in front of all others
};
