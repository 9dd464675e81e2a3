/*
 * Moves the player between homes. A neighbour's main house is a visit that GameMain carries out,
 * while a second home is a place in the current house: its type is set, the HUD changes mode and
 * the owner is moved in front of it. The flags in QMR tell the two apart, and they decide how Home
 * brings the player back. EndInSecondHome undoes the flags and most of the HUD changes.
 */
#include "screens/hud/friends/Trips.h"

#include "data/player/PlayerStats.h"
#include "game/QMR.h"
#include "game/play/GameMain.h"
#include "game/play/InPlay.h"
#include "online/ad/AdManager.h"
#include "platform/base/Members.h"
#include "screens/dialogs/VisitHomeDialog.h"
#include "screens/ghost/Ghost.h"
#include "screens/hud/HudManager.h"
#include "world/character/Character.h"
#include "world/character/ai/AIController.h"
#include "world/house/House.h"
#include "world/house/special/street/Exterior.h"
#include "world/house/special/street/SecondHome.h"
#include "world/house/special/street/SecondHomeExterior.h"

static void ArriveInFrontOf(Room* pFront)
{
	GameMain::Instance()->MoveOwnerToRoom(pFront, true, Vec2F(500, 600));
}

// Only a value of exactly true makes somebody a non-social player.
static bool IsSocialPlayer(const Value& neighbour) { return Member(neighbour, "is_gs_player") != true; }

// Without a neighbour it is the player's own.
static void EnterSecondHome(int iHome, const Value* pNeighbour)
{
	// Both refusals come before any flag or button changes, so a trip that can't begin leaves the
	// game as it was.
	if (TheHouse().IsTransitioningRooms()) // the owner could not come along
		return;
	if (!SecondHomeRow::Find(iHome))
		return Ghost::Instance()->ShowText("That home can't be visited just now. Please try again later.");
	QMR::m_bSecondHomeMode = true;
	QMR::m_bVisitingOwnHome = !pNeighbour;
	HudManager* pHud = HudManager::Instance();
	pHud->HideFriendsButtons(true);
	pHud->HideButtons();
	pHud->EnableSecondHomeMode(true, pNeighbour != nullptr);
	pHud->SetStatIndicatorButtonsVisible(false); // nothing is sold there

	House& house = TheHouse();
	// Inside and front are separate rooms and must show the same home.
	house.GetSecondHome()->SetType(iHome);
	house.GetSecondHomeExt()->SetType(iHome);
	// The same room serves all second homes, so rubbish from the last one goes first. New rubbish
	// comes only at a neighbour's, where there is help to give.
	house.GetSecondHome()->ClearRubbish();
	if (pNeighbour) {
		GameMain::Instance()->SetNeighbourVisitID(TextOf(*pNeighbour, "UserID"));
		GameMain::Instance()->m_NeighbourIsFacebookPlayer = IsSocialPlayer(*pNeighbour);
		house.GetSecondHome()->SpawnInitialRubbish();
		PlayerStats::Instance()->SetVisitorInteractionFromServerData(Member(*pNeighbour, "interactions"));
	}
	ArriveInFrontOf(house.GetSecondHomeExt());
}

void trips::ToOwnSecondHome(int iHome) { EnterSecondHome(iHome, nullptr); }

void trips::ToNeighbour(const Value& neighbour, int iHome)
{
	// The list of homes also offers the main house, which takes the other route.
	if (iHome != VisitHomeDialog::kiMainResidence)
		return EnterSecondHome(iHome, &neighbour);
	GameMain::Instance()->VisitNeighbour(TextOf(neighbour, "UserID"), IsSocialPlayer(neighbour));
}

void trips::Home()
{
	// A visited house is left through GameMain. From a second home the owner just goes back to the
	// front of the own house, and the second-home flags are not touched here.
	if (QMR::m_bVisitingMode) {
		AdManager::Instance()->SetReturnHomeAd();
		return GameMain::Instance()->GoHome();
	}
	OwnersBody()->GetAIController()->CancelCurrentAction(); // they may sit or sleep
	ArriveInFrontOf(TheHouse().GetExterior());
}

void trips::EndInSecondHome()
{
	// Reads and clears the flag in one step, so a call outside a second home, or a second call,
	// changes nothing.
	if (!std::exchange(QMR::m_bSecondHomeMode, false))
		return;
	QMR::m_bVisitingOwnHome = false;
	HudManager* pHud = HudManager::Instance();
	pHud->HideFriendsButtons(false);
	pHud->EnableSecondHomeMode(false);
	pHud->SetStatIndicatorButtonsVisible(true);
}
