#include "world/house/HouseTransitions.h"

#include "data/config/GameConfig.h"
#include "engine/sprite/ColouredPoly.h"
#include "game/play/GameMain.h"
#include "game/play/InPlay.h"
#include "goals/minigames/caves/CrystalCaves.h"
#include "platform/base/Heap.h"
#include "screens/ghost/Ghost.h"
#include "screens/hud/HudManager.h"
#include "screens/hud/friends/Trips.h"
#include "world/character/Character.h"
#include "world/character/ai/AIController.h"
#include "world/family/FamilyManager.h"
#include "world/furniture/RoomEditor.h"
#include "world/house/House.h"
#include "world/house/door/Door.h"
#include "world/house/special/grounds/CavesRoom.h"
#include "world/object/RubbishManager.h"

namespace {
constexpr double kfEntrySpotY = 450;

// What the ghost has been waiting to say in that room, if anything.
std::function<void()> GhostsWelcome(const Room& room)
{
	Ghost* pGhost = Ghost::Instance();
	if (room.IsFamilyRoom() && pGhost->ShouldTriggerOnEnterRelationRoom() && room.GetOwner() &&
		!room.IsHouseOwnersRoom())
		return Bind(pGhost, &Ghost::OnEnterRelationRoom);
	if (room.IsFamilyRoom() && pGhost->ShouldTriggerOnEnterFamilyRoom())
		return Bind(pGhost, &Ghost::OnEnterFamilyRoom);
	if (room.GetRoomID() == House::m_iEntranceHallRoomID && pGhost->ShouldTriggerOnEnterEntranceHall())
		return Bind(pGhost, &Ghost::OnEnterEntranceHall);
	return {};
}

void MovePerson(Person& person, Room& from, Room& to, Door* pEntryDoor, std::optional<Vec2F> vSpot)
{
	// The view may have gone ahead of them, so they need not be in the room that it leaves.
	if (Room* pWhereabouts = person.GetLocation())
		pWhereabouts->RemovePersonFromRoom(&person);
	to.AddPersonToRoom(&person, pEntryDoor, vSpot);
	if (!person.GetIsHouseOwner())
		return;
	person.GetCharacter()->GetAIController()->InvalidateCurrentGoal();
	// A relative who has stayed in for the visit is free to go again.
	if (Person* pHost = from.GetOwner(); from.IsFamilyRoom() && pHost && pHost != &person)
		if (AIController* pAI = pHost->GetCharacter()->GetAIController();
			pAI->GetAIMode() == AIController::kiAIModeHome)
			pAI->SetAIMode(AIController::kiAIModeWandering);
}

void TakeOffScreen(Room* pRoom)
{
	if (!pRoom)
		return;
	pRoom->SetIsDisplayed(false);
	pRoom->removeFromParent();
}
} // namespace

HouseTransitions::HouseTransitions(House& house)
	: m_House(house),
	  m_FadeOutGfx(New<ColouredPoly>(0, 0, 2 * GameConfig::SCREEN_W, 2 * GameConfig::SCREEN_H, 0, 1))
{}

HouseTransitions::~HouseTransitions() = default;

void HouseTransitions::ShowFirstRoom(Room* pRoom)
{
	Begin(kiRoomTranStateLoadingStart);
	m_TransitionFromRoom = m_TransitionToRoom = nullptr;
	SetCurrentRoom(pRoom);
	pRoom->SetupBeforeDisplay();
	pRoom->SetIsDisplayed(true);
	pRoom->EnterBeforeFade();
	pRoom->Enter();
	HudManager::Instance()->ScrollOn();
	m_House.SetCurrentRoomIsActive(true);
	m_House.addChild(pRoom);
	// This once the black hides the HUD as well.
	m_FadeOutGfx->setAlpha(1);
	HudManager::Instance()->addChild(m_FadeOutGfx);
}

void HouseTransitions::HideRooms()
{
	TakeOffScreen(m_CurrentRoom);
	TakeOffScreen(m_TransitionToRoom);
	m_FadeOutGfx->removeFromParent();
	m_CurrentRoom = nullptr;
	m_TransitionCompleteCallback = m_fadeCallback = nullptr;
	Begin(kiRoomTransStateNone);
}

void HouseTransitions::SetCurrentRoom(Room* pRoom)
{
	m_CurrentRoom = pRoom;
	// A house in which nobody lives yet shows no name.
	if (pRoom->GetRoomID() == House::m_iExteriorRoomID && FamilyManager::Instance()->GetTotalNumPeople() == 0)
		pRoom->SetRoomLabelsDisabled(true);
	HudManager::Instance()->SetRoomLabel(pRoom->GetRoomLabels());
	pRoom->SetRoomLabelsDisabled(false);
}

bool HouseTransitions::TraverseToRoom(Room* pRoom, Person* pPerson, const TraverseOptions& options)
{
	Room* pFrom = m_CurrentRoom;
	if (!pFrom || !pRoom)
		return false;
	auto* pCaves = dynamic_cast<CavesRoom*>(pRoom);
	bool bNextChamber = pCaves && pRoom == pFrom && pPerson;
	if (pRoom == pFrom && !bNextChamber) {
		HudManager::Instance()->ShowButtons();
		Trace("House.TraverseToRoom() : Already in this room!");
		return false;
	}
	if (IsTransitioningRooms()) {
		Trace("House.TraverseToRoom() : Already in a transition!");
		return false;
	}
	if (bNextChamber) {
		CrystalCaves::Instance()->MoveToRoom(options.pCaveDoor);
		pPerson->GetCharacter()->SetVisible(false);
	}
	RoomEditor::Instance()->Exit(); // what is in the player's hand stays here
	pFrom->Exit();
	LockCharacter(false); // what has held the owner there holds them nowhere else
	if (pRoom != m_House.GetSecondHome() && pRoom != m_House.GetSecondHomeExt())
		trips::EndInSecondHome();
	HudManager::Instance()->ScrollOff();
	FamilyManager::Instance()->EndLineUp();
	m_TransitionCompleteCallback = GhostsWelcome(*pRoom);
	PrepareEntry(*pRoom, pPerson, options.bNoDoor);

	m_iCurrentRoomTransState = kiRoomTransStateFadeOut;
	m_TransitionFromRoom = pFrom, m_TransitionToRoom = pRoom;
	pFrom->SetIsActive(false);
	m_House.addChild(m_FadeOutGfx);
	if (options.bResetFade) {
		m_FadeOutGfx->setAlpha(0);
		m_fTransitionCurrentTime = 0;
	}
	return true;
}

// Puts the person, if one comes along, into the room, and turns the room's view to where they come in.
void HouseTransitions::PrepareEntry(Room& room, Person* pPerson, bool bNoDoor)
{
	auto* pCaves = dynamic_cast<CavesRoom*>(&room);
	Door* pEntryDoor = nullptr;
	if (pPerson && !pCaves && !bNoDoor)
		pEntryDoor = m_House.GetEntryDoor(m_CurrentRoom->GetDoorToRoom(&room), m_CurrentRoom, &room);
	if (!pCaves) // first, for who comes by no door comes into the middle of the view
		room.SetRoomOffsetXFromDoor(pEntryDoor);
	std::optional<Vec2F> vSpot = Vec2F(room.GetRoomViewCentreX(), kfEntrySpotY);
	if (pPerson && pCaves)
		vSpot = CrystalCaves::Instance()->GetEntranceDoorToNewRoom();
	if (pPerson)
		MovePerson(*pPerson, *m_CurrentRoom, room, pEntryDoor, vSpot);

	if (pCaves) // may still be on the screen, as the chamber that is being left
		pCaves->SetRoomOffsetXDelay(Room::kiRoomViewWidth / 2 -
									(vSpot ? vSpot->x : room.GetRoomViewCentreX()));
	room.SetRoomOffsetY(0, false);
}

void HouseTransitions::FadeOutWithCallback(std::function<void()> callback)
{
	m_fadeCallback = std::move(callback);
	Begin(kiRoomTransStateFadeOutCallback);
	m_FadeOutGfx->setAlpha(0);
	m_House.addChild(m_FadeOutGfx);
}

void HouseTransitions::SetRoomSpritesheetLoaded()
{
	if (m_iCurrentRoomTransState == kiRoomTransStateLoadingSpritesheets)
		Begin(kiRoomTransStateFadeIn);
}

void HouseTransitions::Begin(State eState)
{
	m_iCurrentRoomTransState = eState;
	m_fTransitionCurrentTime = 0;
}

void HouseTransitions::UpdateTransition(double fSeconds)
{
	if (!IsTransitioningRooms())
		return UpdateCurrentRoom(fSeconds);
	m_fTransitionCurrentTime += fSeconds;
	bool bWaitedEnough = m_fTransitionCurrentTime >= kfLongestLoad;
	switch (m_iCurrentRoomTransState) {
	case kiRoomTransStateFadeOutCallback:
		if (FadeOut()) // the time stays, so that a change of rooms can go on from the black
			m_iCurrentRoomTransState = kiRoomTransStateNone;
		break;
	case kiRoomTransStateFadeOut:
		if (FadeOut())
			SwapRooms();
		break;
	case kiRoomTranStateLoading:
		if (m_TransitionToRoom->Loaded() || bWaitedEnough) {
			Begin(kiRoomTransStateLoadingSpritesheets);
			m_TransitionToRoom->EnterBeforeFade();
		}
		break;
	case kiRoomTransStateLoadingSpritesheets:
		if (bWaitedEnough)
			SetRoomSpritesheetLoaded();
		break;
	case kiRoomTransStateFadeIn:
		if (FadeIn())
			Arrive();
		break;
	case kiRoomTranStateLoadingStart:
		if (m_CurrentRoom->Loaded() || bWaitedEnough)
			Begin(kiRoomTransStateStartFade);
		break;
	case kiRoomTransStateStartFade:
		FadeIn();
		break;
	case kiRoomTransStateNone:
		break;
	}
}

void HouseTransitions::UpdateCurrentRoom(double fSeconds)
{
	if (m_fadeCallback)
		std::exchange(m_fadeCallback, nullptr)();
	if (Ref<Room> pRoom = m_CurrentRoom.Lock()) {
		pRoom->Update(fSeconds);
		RubbishManager::Instance()->Update(fSeconds);
	}
}

// True once the screen is black.
bool HouseTransitions::FadeOut()
{
	m_FadeOutGfx->setAlpha(std::min(1.0, m_fTransitionCurrentTime / kfRoomTransitionFadeOutTime));
	return m_fTransitionCurrentTime >= kfRoomTransitionFadeOutTime;
}

// True once the black has gone, which ends the transition.
bool HouseTransitions::FadeIn()
{
	m_FadeOutGfx->setAlpha(std::max(0.0, 1 - m_fTransitionCurrentTime / kfRoomTransitionFadeInTime));
	if (m_fTransitionCurrentTime < kfRoomTransitionFadeInTime)
		return false;
	m_FadeOutGfx->removeFromParent();
	Begin(kiRoomTransStateNone);
	return true;
}

// The room that is left gives its sheet back before the other asks for its own.
void HouseTransitions::SwapRooms()
{
	Begin(kiRoomTranStateLoading);
	m_TransitionFromRoom->ExitAfterFade();
	TakeOffScreen(m_TransitionFromRoom);
	Heap::GiveBackHoles();
	GameMain::Instance()->OnExitRoom();
	GameMain::Instance()->OnEnterRoom();
	m_TransitionToRoom->SetupBeforeDisplay();
	m_TransitionToRoom->SetIsDisplayed(true);
	m_House.addChild(m_TransitionToRoom);
	m_House.addChild(m_FadeOutGfx);
}

void HouseTransitions::Arrive()
{
	SetCurrentRoom(m_TransitionToRoom);
	m_House.SetCurrentRoomIsActive(true);
	m_CurrentRoom->Enter();
	HudManager::Instance()->ScrollOn();
	if (m_TransitionCompleteCallback)
		std::exchange(m_TransitionCompleteCallback, nullptr)();
}
