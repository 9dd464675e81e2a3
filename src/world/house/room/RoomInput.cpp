/*
 * Turns presses, moves and releases into scrolling, taps and walks of the player. MouseDownHandler
 * notes the press, MouseMoveHandler makes it a drag once the finger has gone far enough, and
 * MouseUpHandler hands a tap to RoomTap or ends the drag by fetching the player into view.
 * m_bMouseDown and m_bMouseIsMove carry that state from one event to the next. The baby game, the
 * camera and the furniture editor can claim an event before the room does.
 */
#include "world/house/room/RoomInput.h"

#include "engine/utility/ForEach.h"
#include "game/QMR.h"
#include "game/play/GameMain.h"
#include "goals/minigames/Camera.h"
#include "goals/minigames/slider/SliderMiniGame.h"
#include "goals/tutorial/Tutorial.h"
#include "screens/ghost/Ghost.h"
#include "world/character/Character.h"
#include "world/character/ai/AIController.h"
#include "world/furniture/FurnitureObject.h"
#include "world/furniture/RoomEditor.h"
#include "world/house/room/Room.h"
#include "world/house/room/RoomTap.h"

static constexpr double kfDragThreshold = 100;

static Vec2F OnScreen(const classic::Event& event) { return Vec2F(event.stageX(), event.stageY()); }

Vec2F RoomInput::ToRoomPoint(const classic::Event& event) const
{
	// A room scrolled to x -300 has its point 800 at screen x 500. Rooms scroll sideways only, so
	// y stays.
	return Vec2F(event.stageX() - m_Room.x(), event.stageY());
}

void RoomInput::SetIsActive(bool bActive)
{
	// Only a real change sets the mode, so activating an active room doesn't close an open
	// character menu.
	if (std::exchange(m_bIsActive, bActive) != bActive)
		SetInputMode(bActive ? Room::kiInputModeNormal : Room::kiInputModeNone);
}

void RoomInput::SetInputMode(int iMode)
{
	if (iMode == m_iCurrInputMode)
		return;
	// The list is evaluated from left to right: the exchange yields the old mode and stores the
	// new one, and both are checked. An unknown mode is traced but still set.
	for (int iEither : {std::exchange(m_iCurrInputMode, iMode), iMode})
		if (iEither < Room::kiInputModeNone || iEither > Room::kiInputModeCharacterMenu)
			Trace("Room.SetInputMode() : Unhandled case in switch");
	// A press from before the change is forgotten, so its release does nothing.
	if (iMode == Room::kiInputModeNormal)
		m_bMouseIsMove = m_bMouseDown = false;
}

bool RoomInput::BabyGameTakes(const classic::Event& event) const
{
	// The Ref keeps the game alive if this click ends it, since BabyMinigameEnded drops the room's
	// own reference.
	Ref<SliderMiniGame> game = m_Room.GetBabyMinigame();
	return game && game->MouseClickHandler(event, m_Room.GetRoomOffsetX());
}

void RoomInput::MouseDownHandler(const classic::Event& event)
{
	if (m_Room.IsExiting() || BabyGameTakes(event) || event.stageY() > Room::kiRoomHeight)
		return;
	m_bTouchDown = true;
	m_Room.removeUpgradeButtons();
	if (Camera::Instance()->IsActive())
		return;
	GameMain::Instance()->ResetTimeSinceActivity();
	// While the editor runs the press isn't the room's, so later moves go to the editor, and
	// furniture is tested now and not on release.
	m_bMouseDown = !RoomEditor::Instance()->m_bRunning;
	m_bMouseIsMove = false;
	m_vLastMousePos = OnScreen(event);
	if (!m_bMouseDown)
		RoomTap(m_Room, OnScreen(event)).ClickTestFurniture();
}

bool RoomInput::MayScroll() const { return !Tutorial::Instance()->DisableMove(); }

void RoomInput::MouseMoveHandler(const classic::Event& event)
{
	if (m_Room.IsExiting() || Camera::Instance()->IsActive())
		return;
	Vec2F vFinger = OnScreen(event);
	if (!m_bMouseDown) {
		if (RoomEditor::Instance()->m_bRunning && m_bTouchDown)
			RoomEditor::Instance()->MouseMoveHandler(vFinger);
		return;
	}
	// The way up to the threshold does not scroll, so the room starts without a jump.
	if (m_bMouseIsMove && MayScroll())
		m_Room.ScrollRoomX(vFinger.x - m_vLastMousePos.x, true);
	// Until the drag begins, m_vLastMousePos stays at the press, so the distance counts from
	// there. Pressed at x 400, a finger at 480 does nothing, at 505 it starts the drag, and at 515
	// it scrolls by 10.
	if (m_bMouseIsMove || vFinger.DistanceFrom(m_vLastMousePos) > kfDragThreshold) {
		m_bMouseIsMove = true;
		m_vLastMousePos = vFinger;
		if (MayScroll())
			m_Room.StopTrackingPlayer();
	}
	// MouseOutHandler returns at once while the finger is on the screen, so this ends the drag
	// only when it has left.
	if (m_iCurrInputMode == Room::kiInputModeNormal)
		MouseOutHandler(event);
}

void RoomInput::MouseOutHandler(const classic::Event& event)
{
	if (event.stageX() > 0 && event.stageX() < QMR::kiScreenWidth && event.stageY() > 0 &&
		event.stageY() < QMR::kiScreenHeight)
		return;
	m_bMouseDown = false;
	Character* pPlayer = m_Room.GetPlayerCharacter();
	if (std::exchange(m_bMouseIsMove, false) && pPlayer && !pPlayer->GetIsSwimming())
		FetchPlayerIntoView();
}

bool RoomInput::MouseUpHandler(const classic::Event& event)
{
	// True means that the tap is used up, so it doesn't pass for one on the floor.
	if (m_Room.IsExiting())
		return true;
	if (BabyGameTakes(event)) {
		m_bMouseDown = false;
		return true;
	}
	GameMain::Instance()->ResetTimeSinceActivity();
	m_bTouchDown = false;
	if (Ghost::Instance()->m_bRandomTaskIntroShowing || Camera::Instance()->IsActive() ||
		!std::exchange(m_bMouseDown, false))
		return true;

	// A tap beside somebody's menu only closes it.
	if (m_iCurrInputMode == Room::kiInputModeCharacterMenu) {
		GameMain::Instance()->CancelPersonSelection();
		return true;
	}

	const RoomTap tap(m_Room, OnScreen(event));
	if (!m_bMouseIsMove)
		return tap.ClickTest();
	// A drag that ends on nothing of interest brings the player to where the view now is.
	if (!tap.ClickTestAfterDrag()) {
		m_bMouseIsMove = false;
		FetchPlayerIntoView();
	}
	return true;
}

bool RoomInput::WalkPlayerTo(const Vec2F& vGoal)
{
	Character* pPlayer = m_Room.GetPlayerCharacter();
	if (!pPlayer || pPlayer->GetAIController()->IsLocked())
		return false;
	pPlayer->GetAIController()->StartPlayerWalkToDestBehaviour(vGoal);
	return true;
}

void RoomInput::FetchPlayerIntoView()
{
	// The goal keeps the player's own y, so the walk is purely sideways. When scrolling is barred
	// the view hasn't moved and nobody walks.
	if (Character* pPlayer = MayScroll() ? m_Room.GetPlayerCharacter() : nullptr)
		WalkPlayerTo(Vec2F(m_Room.GetRoomViewCentreX(), pPlayer->GetPosition().y));
}

void RoomInput::illPersonDismissCB()
{
	Ghost::Instance()->ShowText("You can make juice with the Press in the Crafting room by the Garden.");
}
