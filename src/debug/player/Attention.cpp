/*
 * Brings the game back to where the player can act, and takes the owner of the house from room to
 * room. Settle waits and calls AnswerOne in turn until honest::IsCalm holds or its patience ends.
 * GoTo calls it after each walk.
 */
#include "debug/player/Attention.h"

#include "data/player/PlayerStats.h"
#include "debug/player/Hand.h"
#include "engine/widgets/TouchButton.h"
#include "game/QMR.h"
#include "game/play/GameMain.h"
#include "game/play/InPlay.h"
#include "goals/minigames/caves/CrystalCaves.h"
#include "screens/WhatIsOpen.h"
#include "world/character/Character.h"
#include "world/character/ai/AIController.h"
#include "world/collectable/CollectableManager.h"
#include "world/family/Person.h"
#include "world/house/House.h"
#include "world/house/room/Room.h"
#include "world/house/special/grounds/Orchard.h"

namespace honest {

PlayerStats& Purse() { return *PlayerStats::Instance(); }
// The stored level is one lower: 6 there is 7 here.
int Level() { return Purse().GetLevel() + 1; }

bool IsCalm()
{
	GameMain* pGame = GameMain::Instance();
	// The game's own flag is read only while the state is playing, as the first condition decides
	// before it.
	if (QMR::GetGameState() != QMR::kiGameStatePlaying || !pGame->m_bGameLoaded)
		return false;
	return !IsOpen(~0u) && !TheHouse().IsTransitioningRooms() &&
		   CollectableManager::Instance()->GetNumInFlight() == 0;
}

} // namespace honest

bool Attention::AnswerOne()
{
	// The most welcome first.
	const TouchButton* pButton =
		Hand::FindFirstButton({"SPIN TO WIN", "PLAY", "OK", "CLAIM", "COLLECT", "CONTINUE", "START",
							   "OPT OUT", "NO", "NO THANKS", "NOT NOW", "CANCEL", "CloseButton", "DONE"});
	// The comma drops the result of the tap, so true means that something was tapped, not that it
	// has closed.
	if (pButton)
		return Hand::Tap(*pButton), true;
	const bool bMenuBesideSomebody =
		QMR::GetGameState() == QMR::kiGameStatePlaying && GameMain::Instance()->GetSelectedPerson();
	if (bMenuBesideSomebody)
		Hand::TapAt({QMR::kiScreenWidth / 2.0, 86}); // beside it, which closes it
	return bMenuBesideSomebody;
}

void Attention::Settle()
{
	constexpr int kiPatience = 400;
	for (int iTries = 0; iTries < kiPatience; ++iTries) {
		// Waits before it looks, so that what the last step has set off can show itself.
		Hand::Wait();
		if (honest::IsCalm())
			return;
		AnswerOne();
	}
	Hand::GiveUp("there is no way back to play");
}

void Attention::GoTo(Room& room)
{
	House& house = TheHouse();
	// Being there already ends it at once, without Settle.
	if (house.GetCurrentRoom() == &room)
		return;
	if (!room.IsBuilt())
		throw Hindrance{"the " + room.GetStoredRoomName() + " isn't built"};
	// The way out of the caves leads through the orchard. The inner call has the orchard as its
	// target, so it doesn't come back here.
	if (CrystalCaves::Instance()->PlayerInCaves() && &room != house.GetOrchard())
		GoTo(*house.GetOrchard());
	Person* pOwner = HouseOwner();
	pOwner->GetCharacter()->GetAIController()->CancelCurrentAction(true);
	house.TraverseToRoom(&room, pOwner, {.bNoDoor = true});
	Settle();
}
