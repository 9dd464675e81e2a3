#include "screens/WhatIsOpen.h"

#include "game/play/GameMain.h"
#include "goals/minigames/Camera.h"
#include "goals/quest/QuestManager.h"
#include "goals/scrapbook/ScrapBook.h"
#include "goals/tutorial/Tutorial.h"
#include "screens/hud/HudManager.h"
#include "screens/menu/PopupManager.h"
#include "world/furniture/RoomEditor.h"
#include "world/house/House.h"
#include "world/house/special/party/PartyRoom.h"

static GameMain& Play() { return *GameMain::Instance(); }
static HudManager& Hud() { return *HudManager::Instance(); }

// The housewarming goes on wherever the player is; the other parties are where the player is.
static bool IsPartyOn() { return PopupManager::Instance()->IsPaused() || PartyRoom::IsPlayerAtParty(); }

// A dialog that closes over the avatar editor gives the game back before the editor takes it again.
static bool IsPlayHeld() { return Play().IsHeld() || Play().AvatarEditorRunning(); }

// The tutorial holds the owner from its first step to its last, and has news of its own.
static bool IsOwnerHeld() { return Play().OwnerIsLocked() && !Tutorial::Instance()->Running(); }
static bool IsRoomChanging() { return Play().GetHouse() && Play().GetHouse()->IsTransitioningRooms(); }

static constexpr struct
{
	Over::Thing eThing;
	bool (*pIsOpen)();
} kaThings[] = {
	{Over::GhostsWord, [] { return Play().IsShowingPopup() && !Tutorial::Instance()->Running(); }},
	{Over::GhostsLesson, [] { return Play().IsShowingPopup() && Tutorial::Instance()->Running(); }},
	{Over::Dialog, [] { return Hud().DialogShowing(); }},
	{Over::FamilyDialog, [] { return Play().FamilyTreeBusy(); }},
	{Over::Panel, [] { return Hud().PanelShowing(); }},
	{Over::QuestPage, [] { return Play().GetQuestManager()->QuestMenuShowing(); }},
	{Over::Menu, [] { return Play().MenuShowing(); }},
	{Over::Browser, [] { return Hud().ContainsBrowsers(); }},
	{Over::Scrapbook, [] { return ScrapBook::Instance()->Visible(); }},
	{Over::RoomEditor, [] { return RoomEditor::Instance()->m_bRunning; }},
	{Over::Camera, [] { return Camera::Instance()->Showing(); }},
	{Over::HeldPlay, IsPlayHeld},
	{Over::Ceremony, [] { return Play().IsCeremonyActive(); }},
	{Over::Party, IsPartyOn},
	{Over::OwnersHold, IsOwnerHeld},
	{Over::RoomChange, IsRoomChanging},
	{Over::QueuedDialog, [] { return Hud().HasDialogs(); }},
	{Over::Popup, [] { return PopupManager::Instance()->HasPopup(); }},
};

bool IsOpen(uint32_t uiThings)
{
	return std::ranges::any_of(
		kaThings, [=](const auto& thing) { return (uiThings & thing.eThing) && thing.pIsOpen(); });
}

bool MayNow(Want eWant) { return !IsOpen(uint32_t(eWant)); }
