/*
 * Finds the spot on the screen for the tutorial's arrow. An aim is asked again and again and looks
 * up its target each time, giving no mark while there is nothing to point at. MarkIn turns an area
 * of a node into global coordinates, and MarkOn sets the tip on it according to the arrow's
 * direction. InView also acts on the room, which it scrolls towards a target near the edge. Aims
 * made for a button or a room hold it weakly and don't keep it alive.
 */
#include "goals/tutorial/TutorialAims.h"

#include "game/QMR.h"
#include "game/play/GameMain.h"
#include "game/play/InPlay.h"
#include "goals/tutorial/TutorialProps.h"
#include "platform/script/ShownTexts.h"
#include "screens/hud/HudManager.h"
#include "screens/shop/furniture/FurnitureShop.h"
#include "screens/shop/furniture/ShopHudAssetBrowser.h"
#include "world/furniture/CardboardBox.h"
#include "world/furniture/RoomEditor.h"
#include "world/house/door/Door.h"
#include "world/house/room/Room.h"
#include "world/object/Rubbish.h"

namespace tutorial {

// The tip lies on the thing, and covers little of it.
static Mark MarkOn(const display::Rectangle& area, double fRotation)
{
	// How far from the centre an upright arrow's tip stays: 40 for a height of 200, 20 for 60, and
	// 0 from 20 downwards.
	const auto Reach = [](double fSize) { return fSize > 100 ? fSize * 0.2 : std::max(fSize / 2 - 10, 0.0); };
	display::Point place{area.x + area.width / 2, area.y + area.height / 2};
	// A sideways arrow ends 6 inside the near edge: on a width of 100, one that points right has
	// its tip 44 left of the centre. The comparison is exact, so any angle but these two constants
	// is treated as upright.
	if (fRotation == TutorialPointer::kfRight || fRotation == TutorialPointer::kfLeft)
		place.x += std::max(area.width / 2 - 6, 0.0) * (fRotation == TutorialPointer::kfRight ? -1 : 1);
	else
		place.y += Reach(area.height) * (fRotation == TutorialPointer::kfDown ? -1 : 1);
	return {place, fRotation};
}

// An area of a node's own space.
static Mark MarkIn(const display::Node& node, const display::Rectangle& area, double fRotation)
{
	// Both corners are converted, so the size follows the node's scale as well as its place.
	const display::Point from = node.localToGlobal(area.x, area.y);
	const display::Point to = node.localToGlobal(area.x + area.width, area.y + area.height);
	return MarkOn({from.x, from.y, to.x - from.x, to.y - from.y}, fRotation);
}

// The player cannot scroll, so on a narrow screen the room glides over to what lies beyond its edge.
static Mark InView(const Mark& mark, double fMargin)
{
	constexpr double kfGlide = 12;
	// Signed distance past the margin. With a margin of 40, a mark at 10 gives -30, and the room's
	// offset grows by 12; later calls measure anew until less than 1 is left. The mark returned is
	// still the one from before the glide.
	const double fBeyond = mark.place.x - std::clamp(mark.place.x, fMargin, QMR::kiScreenWidth - fMargin);
	if (Room* pRoom = HudManager::CurrentRoom(); std::abs(fBeyond) >= 1)
		pRoom->SetRoomOffsetX(pRoom->GetRoomOffsetX() - std::clamp(fBeyond, -kfGlide, kfGlide), true);
	return mark;
}

static std::optional<Mark> MarkOnText(const std::string& sText, double fRotation, double fShort = 12)
{
	const std::vector<ShownText> aTexts = ShownTexts();
	const ShownText* pFound = FindText(aTexts, sText);
	// A longer one only mentions it: that is the ghost.
	if (!pFound || pFound->sText.size() != sText.size())
		return {};
	// Short of its first letter, which stays readable.
	const display::Rectangle& text = pFound->Where;
	// The area grows by fShort on both sides, and MarkOn goes 6 back in. For a text at 100 and the
	// usual 12, an arrow pointing right has its tip at 94.
	return MarkOn({text.x - fShort, text.y, text.width + 2 * fShort, text.height}, fRotation);
}

Aim AtThing(std::string sName, double fRotation)
{
	return [=]() -> std::optional<Mark> {
		const std::optional<display::Rectangle> area = FindThing(sName);
		return area ? std::optional(MarkOn(*area, fRotation)) : std::nullopt;
	};
}

Aim AtText(std::string sText, double fRotation)
{
	return [=] { return MarkOnText(sText, fRotation); };
}

Aim AtIconButton(std::string sText)
{
	// Takes the place of the usual 12, so the tip stops 56 before the text and leaves room for the
	// icon.
	constexpr double kfIcon = 62;
	return [=] { return MarkOnText(sText, TutorialPointer::kfRight, kfIcon); };
}

Aim AtButton(ControlButton* pButton)
{
	return [button = Weak<ControlButton>(pButton)]() -> std::optional<Mark> {
		if (!button || GameMain::Instance()->MenuShowing())
			return {};
		return MarkIn(*button, {0, 0, ControlButton::kiSize, ControlButton::kiSize}, TutorialPointer::kfDown);
	};
}

Aim AtDoorTo(Room* pRoom)
{
	return [room = Weak<Room>(pRoom)]() -> std::optional<Mark> {
		const Room* pHere = HudManager::CurrentRoom();
		const Door* pDoor = pHere->GetDoorToRoom(room);
		// No arrow either while the player is already on the way out of the room.
		if (!pDoor || pHere->GetExitDoor() || pHere->IsExiting() || GameMain::Instance()->MenuShowing())
			return {};
		// The menu of a staircase lies at the foot of the screen.
		const double fAtMenu =
			pDoor->GetDoorWall() == Room::kiWallFront ? TutorialPointer::kfLeft : TutorialPointer::kfUp;
		// An open door menu draws the arrow from the door to its button. Once the room is built,
		// there is no mark as long as that button shows.
		if (const std::optional<display::Rectangle> button = FindThing("DoorMenuButton"))
			return room->IsBuilt() ? std::nullopt : std::optional(MarkOn(*button, fAtMenu));
		const double fRotation = pDoor->GetDoorWall() == Room::kiWallLeft	 ? TutorialPointer::kfLeft
								 : pDoor->GetDoorWall() == Room::kiWallFront ? TutorialPointer::kfDown
																			 : TutorialPointer::kfRight;
		// The smallest rooms don't scroll, and a narrow screen shows only half of their side doors.
		const display::Rectangle area = pDoor->GetClickArea();
		// An area without size is a single point, where MarkOn moves nothing: the tip lies in the
		// middle of the door's click area, a little above half its height.
		Mark mark = InView(
			MarkIn(*pDoor, {area.x + area.width / 2, area.y + area.height * 0.45, 0, 0}, fRotation), 40);
		// Where the room could not glide far enough, the tip still stays 16 inside the screen.
		mark.place.x = std::clamp(mark.place.x, 16.0, QMR::kiScreenWidth - 16.0);
		return mark;
	};
}

std::optional<Mark> AtRubbish()
{
	const std::vector<Ref<Rubbish>>& aPieces = LivingRoom()->GetRubbish();
	if (aPieces.empty() || aPieces[0]->IsBeingCleaned())
		return {};
	// With 30 cut from each side, the tip lies further in on the piece than its edge.
	return InView(MarkIn(*aPieces[0], {30, 0, Rubbish::getWidth() - 60, Rubbish::getHeight()},
						 TutorialPointer::kfRight),
				  140);
}

std::optional<Mark> AtBox()
{
	const CardboardBox* pBox = NextBox();
	if (!pBox || pBox->m_bOpened)
		return {};
	// The tap area is measured in the room's space, so the room is the node to convert from, not
	// the box.
	return MarkIn(*pBox->GetRoom(), pBox->GetTapArea(), TutorialPointer::kfDown);
}

std::optional<Mark> AtFirstWare()
{
	const ShopHudAssetBrowser* pShop = FurnitureShop::Instance()->GetShopFront();
	if (!pShop || pShop->GetTiles().empty())
		return {};
	const HudAssetBrowserTile& tile = *pShop->GetTiles()[0];
	const Vec2F vSize = tile.GetSize();
	return MarkIn(*tile.getSprite(), {0, 0, vSize.x, vSize.y}, TutorialPointer::kfRight);
}

std::optional<Mark> AtGuide()
{
	const FurnitureObject* pGuide = GuidePiece();
	// Covers both a guide piece that is gone and a piece that stands on its cell. While no CONFIRM
	// is shown, MarkOnText gives no mark.
	if (!pGuide || RoomEditor::Instance()->IsOnLockedCell())
		return MarkOnText("CONFIRM", TutorialPointer::kfDown);
	// The centre is in the play screen's space and goes to global like the other marks, since
	// TutorialGuide::Point converts each mark back.
	const Vec2F vCentre = pGuide->GetCentreOnScreen();
	return MarkIn(PlayScreen(), {vCentre.x, vCentre.y, 0, 0}, TutorialPointer::kfDown);
}

} // namespace tutorial
