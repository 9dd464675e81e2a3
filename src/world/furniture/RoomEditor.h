#pragma once

#include "engine/utility/Vec2F.h"
#include "engine/utility/Vec2I.h"

class FurnitureObject;
class UITextButton;

struct PlacementOptions
{
	// Without it the piece is the player's as soon as it stands, and the build bar comes back.
	std::function<void()> onPlaced{};
	std::function<void()> onCancelled{};
};

// The player's hand in the room on the screen: it puts furniture down, moves, stores and sells it. A piece
// that is picked follows the finger until CONFIRM or CANCEL.
class RoomEditor : public Single<RoomEditor>
{
public:
	RoomEditor();
	~RoomEditor() override;

	// For a piece that does not stand in the room yet, which the caller then picks.
	void EnablePlacementMode(PlacementOptions options = {});
	// The same, and the piece is picked and put into the room: where it stood last, if that is in view.
	void BringIn(FurnitureObject* pPiece, PlacementOptions options);
	void EnableMoveMode(std::function<void()> onCancelled = {});
	void EnableStoreMode();
	void EnableSellMode();
	// Stops, and lets go of the piece; Exit puts it down first.
	void Disable();
	void Exit();

	// Picks it up, stores it or offers it for sale, as the mode is.
	void PickObject(FurnitureObject* pPiece);
	FurnitureObject* GetPickedObject() const;
	bool HasPickedObject() const { return GetPickedObject() != nullptr; }
	// The point is on the screen.
	void MouseMoveHandler(const Vec2F& vPoint);
	// Whether the picked piece may stand where it is; it and the CONFIRM button show the answer.
	void CheckFurnitureCollision();
	// The picked piece can be put down on this cell only.
	void LockPlacementToGrid(int iGridX, int iGridY)
	{
		m_vLockedCell = Vec2I(iGridX, iGridY);
		m_bOnLockedCell = false;
	}
	bool IsOnLockedCell() const { return HasPickedObject() && m_vLockedCell && m_bOnLockedCell; }
	void DropObject();

	bool m_bRunning = false;

private:
	enum class Mode
	{
		Placement,
		Move,
		Store,
		Sell,
	};
	void Start(Mode eMode);
	void PickUp(FurnitureObject& piece);
	void SnapToLockedCell(const Vec2F& vFinger);
	void Placed(FurnitureObject& piece);
	void LetGo(FurnitureObject& piece);
	void ConfirmPlacing();
	void CancelPlacing();
	void AddFlipButton();
	void DestroyFlipButton();
	void FlipFurnitureItem();

	Mode m_eMode = Mode::Placement;
	Weak<FurnitureObject> m_PickedObject;
	Vec2I m_OldObjectPos;
	std::optional<Vec2I> m_vLockedCell;
	bool m_bOnLockedCell = false, m_bCanPlace = true;
	std::function<void()> m_ActionCompleteCallback, m_ActionCancelledCallback;
	Weak<UITextButton> m_FlipButton;
};
