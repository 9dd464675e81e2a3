// The tutorial's script: a function for each step, a beat for each thing that the player is waited for.
#include "data/player/PlayerStats.h"
#include "game/QMR.h"
#include "game/play/GameMain.h"
#include "game/play/InPlay.h"
#include "goals/quest/QuestGroup.h"
#include "goals/quest/QuestManager.h"
#include "goals/quest/screens/QuestMenu.h"
#include "goals/tutorial/Tutorial.h"
#include "goals/tutorial/TutorialAims.h"
#include "goals/tutorial/TutorialGuide.h"
#include "goals/tutorial/TutorialProps.h"
#include "screens/WhatIsOpen.h"
#include "screens/ghost/Ghost.h"
#include "screens/hud/HudManager.h"
#include "screens/menu/family/FamilyMemberProfile.h"
#include "screens/menu/family/FamilyMenu.h"
#include "screens/menu/house/HouseMenu.h"
#include "screens/shop/FunctionalRoomShop.h"
#include "screens/shop/furniture/FurnitureShop.h"
#include "world/character/Character.h"
#include "world/character/CharacterStats.h"
#include "world/character/ai/AIController.h"
#include "world/family/Person.h"
#include "world/functionalObject/FunctionalObjectManager.h"
#include "world/functionalObject/appliances/DVDPlayer.h"
#include "world/functionalObject/appliances/KitchenFridge.h"
#include "world/functionalObject/appliances/KitchenTable.h"
#include "world/furniture/FurnitureManager.h"
#include "world/furniture/RoomEditor.h"
#include "world/house/House.h"
#include "world/house/door/Door.h"
#include "world/house/room/Room.h"
#include "world/object/PiggyBank.h"

namespace tutorial {
namespace {

constexpr int kiThinking = Ghost::kiEmotionThinking, kiBegging = Ghost::kiEmotionBegging,
			  kiSad = Ghost::kiEmotionSad, kiSmile = Ghost::kiEmotionSmile,
			  kiSurprise = Ghost::kiEmotionSurprise, kiBeaming = Ghost::kiEmotionBeaming;
// The names tell where the arrow stands, the constants where it points: at 0 degrees it stands
// left of the target, at 270 below it.
constexpr double kfFromLeft = TutorialPointer::kfRight, kfFromBelow = TutorialPointer::kfUp;

GameMain& Game() { return *GameMain::Instance(); }
HudManager& Hud() { return *HudManager::Instance(); }
TutorialGuide& Guide() { return Tutorial::Instance()->Guide(); }
FunctionalObjectManager& Appliances() { return *FunctionalObjectManager::Instance(); }
Room* RelativesRoom() { return Tutorial::GetRelativesRoom(); }

// Joins pieces of script in order. The first list is taken by value and grows, the second is
// copied onto its end. A bare brace list cannot be an operand in C++, which is why the chains
// below spell out Beats{...}.
Beats operator+(Beats aFirst, const Beats& aThen)
{
	aFirst.insert(aFirst.end(), aThen.begin(), aThen.end());
	return aFirst;
}

// ---- Lines

// Where the ghost floats, so that he covers nothing that he speaks of.
struct Spot
{
	int x, y;
	bool bFlipped = false;
};
constexpr Spot kUsual{120, 15}, kTop{120, -35}, kTopLeft{10, -35}, kTopRight{120, -35, true},
	kRight{120, 15, true}, kLow{120, 290}, kLowLeft{10, 290}, kLowRight{120, 290, true},
	kBottomRight{120, 405, true};
constexpr Spot kUnderLivingRoom{150, 270}; // in the house menu

// Above the heads of the family, and away from a side door and its menu. A narrow screen has room for both
// only one below the other.
Spot AcrossFromDoor(int iWall)
{
	// At a width of 1100 or more a door on the right wall gives kTopLeft, x 10 and y -35; on a
	// narrower screen it gives kLowLeft, y 290. For another wall the ghost goes to the right and
	// is flipped.
	const bool bWide = QMR::kiScreenWidth >= 1100;
	return iWall == Room::kiWallRight ? (bWide ? kTopLeft : kLowLeft) : (bWide ? kTopRight : kLowRight);
}

// It stays while the player does what it asks.
Line Hint(const char* pText, Spot spot = kTop, int iEmotion = kiSmile)
{
	return {.pText = pText,
			.iEmotion = iEmotion,
			.iBubbleX = spot.x,
			.iBubbleY = spot.y,
			.bFlipped = spot.bFlipped};
}

// It waits for its OK.
Line Tell(const char* pText, Spot spot = kUsual, int iEmotion = kiSmile)
{
	Line line = Hint(pText, spot, iEmotion);
	line.bModal = true;
	return line;
}

// In a puff of mist.
Line Appearing(Line line) { return line.bEntrance = true, line; }
// Like Appearing, it sets its flag on its own copy and returns that, so the two can be nested in
// either order, and a line with both comes and goes in mist.
Line Leaving(Line line) { return line.bExit = true, line; }

// ---- What is waited for

bool OwnerWalks() { return OwnersBody()->GetAIController()->IsMoving(); }
bool IsPlaying() { return Game().GetCurrentGameState() == GameMain::kiGameStateRunning; }
bool HoldsPiece() { return RoomEditor::Instance()->HasPickedObject(); }
bool HasRelative() { return RelativesRoom() != nullptr; }

// The condition is copied into the result and asked anew on each call, so it may be stored in a
// beat and tested long after this returns.
Condition Not(Condition condition)
{
	return [=] { return !condition(); };
}

// The room is fixed when the beat is built, but the room in view is looked up at each test.
Condition In(const Room* pRoom)
{
	return [=] { return HudManager::CurrentRoom() == pRoom; };
}

// Stricter than In: the owner must also have stopped walking, so that the ghost does not start to
// talk while he is still on his way from the door.
Condition StandsIn(const Room* pRoom)
{
	return [=] { return HudManager::CurrentRoom() == pRoom && !OwnerWalks(); };
}

// Has the shape of a Condition for one menu class, so Shows<HouseMenu> can be handed to Not
// without a lambda.
template <class Menu> bool Shows() { return Game().MenuRunning(Menu::ksName); }

// ---- What comes more than once

Aim AtTileOf(const Person* pPerson)
{
	// The tile is found by name: a person with ID 7 is sought as Person_7.
	return AtThing("Person_" + std::to_string(pPerson->GetPersonID()), kfFromLeft);
}

// Offers one button, with a line and an arrow for it. Nothing here waits for the press: the beat
// that follows must do so, by its menu or its condition.
Beat Press(
	ControlButton* pButton, Line line, std::function<void()> prepare = [] {})
{
	// Runs prepare before the button is offered, so the menu behind it is already restricted when
	// the player can open it. The lambda holds copies, since it runs after Press has returned.
	return {.act = [=] { prepare(), Guide().Offer(pButton); }, .say = line, .point = AtButton(pButton)};
}

// An empty condition may be passed, as {}, where the beat before has already done the waiting.
Beat Checkpoint(int iState, Condition when)
{
	return {.when = when, .act = [=] { Tutorial::Instance()->Checkpoint(iState); }};
}

// The ghost goes as the player sets off. The arrow comes back if they stop on the way.
Beats WalkTo(Room* pRoom, Line line)
{
	// Only doors to the target are unlocked for the walk, and on arrival LeaveOpen(nullptr) locks
	// the whole house again. The middle beat accepts the room itself as well as an exit door;
	// otherwise it could miss a player who is already through and wait for good.
	return {
		{.act = [=] { LeaveOpen(pRoom); }, .say = line, .point = AtDoorTo(pRoom)},
		{.when = [=] { return HudManager::CurrentRoom()->GetExitDoor() || In(pRoom)(); },
		 .point = AtDoorTo(pRoom)},
		{.when = In(pRoom), .act = [] { LeaveOpen(nullptr); }},
	};
}

// Leads through building, skipping and unlocking a room whose door can be reached from the room in
// view. It does not go inside and leaves the doors to pRoom unlocked, so callers add a WalkTo.
Beats Build(Room* pRoom, Line build, Line skip, Line unlock)
{
	// The states are compared with >=, not ==, so a room that has already moved on to a later
	// state passes the earlier waits instead of blocking the script. IsBuilt ends the wait, and
	// the half second gives the player a moment to see the result.
	return {
		{.act = [=] { LeaveOpen(pRoom), Guide().Offer(nullptr); }, .say = build, .point = AtDoorTo(pRoom)},
		{.when = [=] { return pRoom->m_iBuildState >= Room::kiBuildStateBuilding; },
		 .say = skip,
		 .point = AtDoorTo(pRoom)},
		{.when = [=] { return pRoom->m_iBuildState >= Room::kiBuildStateLocked; },
		 .say = unlock,
		 .point = AtDoorTo(pRoom)},
		{.when = [=] { return pRoom->IsBuilt(); }},
		{.fPause = 0.5},
	};
}

// HandOutBoxes is a condition that also acts: each test enables the last box of the room in view,
// and it turns true when no box is left. The boxes must therefore be there beforehand, or the wait
// is over at once.
Beats Unpack(Line line) { return {{.say = line, .point = AtBox}, {.when = HandOutBoxes}}; }

// The shop opens on that page, and the piece goes into that row.
Beats BuyPiece(int iPage, Line toShop, Line choose, Line place)
{
	FurnitureShop* pShop = FurnitureShop::Instance();
	// The order matters. The shop is restricted as soon as it is active, the guide needs a piece
	// in the player's hand to copy, and it is removed only when the room editor has stopped. The
	// piece goes to column 12, row 0, for the bed and the couch alike.
	return {
		Press(Hud().m_ShopButton, toShop),
		{.when = [] { return FunctionalRoomShop::Instance()->IsActive(); },
		 .act =
			 [=] {
				 pShop->SetShopTutorialState(iPage);
				 pShop->DisableExitButton(true);
				 pShop->DisablePaging(true);
			 },
		 .say = choose,
		 .point = AtFirstWare},
		{.when = HoldsPiece, .act = [] { ShowGuidePiece(12, 0); }, .say = place, .point = AtGuide},
		{.when = [] { return !RoomEditor::Instance()->m_bRunning; },
		 .act = [] { RemoveGuidePiece(), Guide().Offer(nullptr); }},
	};
}

void RestrictFamilyMenu()
{
	// Shared by the first visit to the family menu, where a relative is added, and by the later
	// ones through OpenProfile.
	Game().GetFamilyMenu()->DisableExitButton(true);
	Game().GetFamilyMenu()->SetAddFriendButtonDisabled();
}

// Up to the relative's profile, with all its buttons grey.
Beats OpenProfile(Line line)
{
	// AtTileOf is worked out while this list is being built, not when its beat comes up, so the
	// relative's room must have its owner before OpenProfile is called.
	return {
		Press(Hud().m_CharacterButton, line,
			  [] {
				  // All of this happens before the family button is offered. The owner's tile is
				  // disabled so that the relative's is the one to tap, and the grey profile
				  // buttons leave it to a later beat, such as GoToRelativesRoom, to enable the one
				  // it wants.
				  RestrictFamilyMenu();
				  Game().GetFamilyMenu()->DisableHomeOwnerTile();
				  Game().GetFamilyMemberMenu()->DisableAllButtons();
			  }),
		{.pMenu = FamilyMenu::ksName, .point = AtTileOf(RelativesRoom()->GetOwner())},
		{.pMenu = FamilyMemberProfile::ksName},
	};
}

Beats GoToRelativesRoom(Line line)
{
	// Continues from OpenProfile, which left the buttons grey: one of them is enabled again, and
	// the closing of the profile shows that it has been used.
	return {
		{.act = [] { Game().GetFamilyMemberMenu()->EnableGoToRoomButton(); },
		 .say = line,
		 .point = AtIconButton("Go To Room")},
		{.when = Not(Shows<FamilyMemberProfile>), .act = [] { Guide().Offer(nullptr); }},
	};
}

Beats OpenHouseMenu(Line line)
{
	// The living room button stays disabled so that the player cannot leave before the menu has
	// been explained. GoToLivingRoom enables it, so a script that uses the one needs the other.
	return {
		Press(Hud().m_HouseButton, line,
			  [] {
				  Game().GetHouseMenu()->DisableExitButton(true);
				  Game().GetHouseMenu()->DisableLivingRoomButton(true);
			  }),
		{.pMenu = HouseMenu::ksName},
	};
}

Beats GoToLivingRoom(Line line)
{
	// Needs the house menu to be open already. If it were not, the second beat would pass at once,
	// as it waits only for the menu to be gone.
	return {
		{.act = [] { Game().GetHouseMenu()->DisableLivingRoomButton(false); },
		 .say = line,
		 .point = AtThing("LivingRoomTile", kfFromLeft)},
		{.when = Not(Shows<HouseMenu>), .act = [] { Guide().Offer(nullptr); }},
	};
}

// ---- From the front door to the first relative

Beats Welcome()
{
	return Beats{{.act = [] { Guide().Offer(nullptr); }}} +
		   WalkTo(EntranceHall(),
				  Leaving(Appearing(
					  Hint("How lovely to meet you! Tap the front door, and let me show you inside.",
						   kTopRight, kiBeaming))));
}

Beats InsideHouse()
{
	// Captions are spoken by a thoughtful ghost unless a row names another emotion, as the last
	// one does.
	constexpr struct
	{
		const char *pName, *pCaption;
		int iEmotion = kiThinking;
	} kaPreviewImages[] = {
		{"HALL_START", "Years ago this was a very different place. How the hall used to shine!"},
		{"SWIMMING_POOL_START", "We had every luxury you could wish for, even a swimming pool."},
		{"WISHING_START", "People came from miles around to admire our gardens..."},
		{"BALLROOM_START", "...and talked about our parties for weeks afterwards."},
		{"CAVE_EXTENDED_START", "And only a very few of us knew all of its secret places.", kiSmile},
	};
	Beats aBeats = {
		{.act = LitterHall},
		{.when = Not(OwnerWalks),
		 .say = Appearing(Tell("Do excuse the mess. The old house has seen better days.", kTop, kiSad))}};
	// Each picture takes two beats, one to show it and one that pauses and then speaks. Five
	// pictures make 10 beats, and with the two before and the two after them the step has 14.
	for (const auto& image : kaPreviewImages) {
		// The pointer is copied into the lambda. A reference to image would dangle, because the
		// table is local and the lambda runs after this function has returned; the string literal
		// it points to lives on.
		aBeats.push_back({.act = [pName = image.pName] { Guide().ShowPicture(pName); }});
		aBeats.push_back(
			{.fPause = 1, .say = Leaving(Appearing(Tell(image.pCaption, kTopLeft, image.iEmotion)))});
	}
	aBeats.push_back({.act = [] { Guide().ShowPicture(""); }});
	aBeats.push_back(
		{.fPause = 1,
		 .say = Appearing(Tell("So many rooms, and such splendour! If only the house could be great "
							   "again.",
							   kTop))});
	return aBeats;
}

Beats EnterLivingRoom()
{
	// The rubbish is dropped before the door is opened, so the mess is there when the player walks
	// in. Mouse movement stays disabled through the cleaning, until CleanedRoom turns it on again.
	return Beats{{.act = [] { DropRubbish(), Tutorial::Instance()->m_bDisableMouseMove = true; }}} +
		   WalkTo(LivingRoom(),
				  Leaving(Hint("Please stay! I can't restore it on my own. Follow me into the living "
							   "room, and we'll make a start.",
							   kTop, kiBegging)));
}

Beats CleanedRoom()
{
	// The boxes are sent while the player is still on the way, because InsideRoom expects to find
	// them. The walk itself has an empty line, as the ghost has just said where to go. Mouse
	// movement returns only after the arrival.
	return Beats{{.say = Leaving(
					  Appearing(Tell("Well done! How good it is to see the house cared for again. Now "
									 "follow me, and I'll show you your own room.",
									 kRight, kiBeaming)))},
				 {.act = SendOwnersBoxes}} +
		   WalkTo(OwnersRoom(), {}) +
		   Beats{{.act = [] { Tutorial::Instance()->m_bDisableMouseMove = false; }}};
}

Beats InsideRoom()
{
	// The owner must have come to a stop before the ghost appears. Unpack then works on the boxes
	// that CleanedRoom sent to this room.
	return Beats{{.when = StandsIn(OwnersRoom()),
				  .say = Appearing(Tell("Here we are. It's not much to look at yet, I'm afraid."))}} +
		   Unpack(Leaving(
			   Hint("Oh! I quite forgot about the things I had stored away. Would you tap the boxes to "
					"unpack them?",
					kTop, kiSurprise)));
}

// A level of 0 is not enough, and a player who has the level still waits until MayNow agrees to
// the next lesson.
bool HasLevelledUp() { return PlayerStats::Instance()->GetLevel() > 0 && MayNow(Want::NextLesson); }

Beats FinishedRoom()
{
	// These beats lead from the family button to Add Relation. The last one waits for the game to
	// leave its running state, which shows that the player has gone on from the profile.
	Beats aAdding = {
		Press(Hud().m_CharacterButton,
			  Leaving(
				  Appearing(Hint("You've gone up a level, so one of your family can move in! Tap the family "
								 "button.",
								 kUsual, kiBeaming))),
			  RestrictFamilyMenu),
		{.pMenu = FamilyMenu::ksName,
		 .act = [] { Game().GetFamilyMemberMenu()->DisableAllButAddMember(); },
		 .point = AtTileOf(Game().GetHouseOwner())},
		{.pMenu = FamilyMemberProfile::ksName, .point = AtIconButton("Add Relation")},
		{.when = Not(IsPlaying), .act = [] { Guide().Offer(nullptr); }},
	};
	// The app may have been closed just as the relative moved in.
	for (Beat& beat : aAdding)
		beat.skipIf = HasRelative;
	// Only the adding beats can be skipped. The wait for the level and the checkpoint apply in
	// both cases, and the checkpoint wants the game running again as well as a relative, so it is
	// not set halfway through the adding.
	return Beats{{.when = HasLevelledUp, .fPause = 0.5}} + aAdding +
		   Beats{Checkpoint(Tutorial::kiTutorialStateAddedResident,
							[] { return IsPlaying() && HasRelative(); }),
				 {.fPause = 11.2}, // the welcome, in front of the house
				 {.when = [] { return !Game().IsWelcomeCeremonyActive() && In(OwnersRoom())(); }}};
}

// ---- The relative's room and the television

Beats BuildResidentRoom()
{
	// Needs a door between the two rooms. The ghost's place depends on its wall: the front wall
	// gives kTop, the rear one kLowRight, and a side wall the far side from the door.
	const int iWall = OwnersRoom()->GetDoorToRoom(RelativesRoom())->GetDoorWall();
	const Spot spot = iWall == Room::kiWallFront  ? kTop
					  : iWall == Room::kiWallRear ? kLowRight
												  : AcrossFromDoor(iWall);
	// Build ends outside the room, so WalkTo follows. Its last beat has already waited for the
	// arrival, and the checkpoint needs no condition of its own.
	return Build(RelativesRoom(),
				 Appearing(
					 Hint("The family is growing! Your relative needs a room of their own. Tap the door, and "
						  "then Build Room.",
						  spot, kiBeaming)),
				 Hint("The builders have begun, and would take six minutes. Tap Skip, and a few jewels will "
					  "hurry them along.",
					  spot),
				 Leaving(Hint("It's almost ready. Will you do the honours? Tap Unlock.", spot))) +
		   WalkTo(RelativesRoom(), Appearing(Hint("Now tap the door, and let's go inside.", spot))) +
		   Beats{Checkpoint(Tutorial::kiTutorialStateBuiltResidentRoom, {})};
}

Beats BuyResidentBed()
{
	// All doors are locked while the player shops, for the guide piece and FetchBoredRelative both
	// work on the room in view. The living room boxes are sent while the house menu is open,
	// before the player can get there. RestoreProps sends them again for a game that goes on from
	// the checkpoint at the end.
	return Beats{{.act = [] { LeaveOpen(nullptr); }}} +
		   BuyPiece(
			   0,
			   Appearing(
				   Hint("It's small and plain, but we'll improve it in time. First your relative needs a "
						"bed. Tap the shop button.")),
			   Hint("Choose any bed you like, as my welcome present! Later you pay with the coins at the "
					"top left.",
					kBottomRight),
			   Hint("Drag the bed to where the arrow shows, then tap Confirm.")) +
		   Beats{{.act = FetchBoredRelative,
				  .say =
					  Tell("Excellent! The room is coming along. But your relative looks bored, and could do "
						   "with some entertainment.",
						   kTop, kiBeaming)}} +
		   OpenHouseMenu(
			   Hint("Your things should have arrived in the living room by now. Tap the house button.")) +
		   Beats{{.act = SendLivingRoomBoxes,
				  .say = Tell(
					  "This is the house menu. It shows how your house is doing, and takes you straight to "
					  "its most important rooms.",
					  kUnderLivingRoom)}} +
		   GoToLivingRoom(Hint("Let's go to the living room.", kUnderLivingRoom)) +
		   Beats{Checkpoint(Tutorial::kiTutorialStateDVDPlayer, In(LivingRoom()))};
}

Beats SetupDVDPlayer()
{
	// The pointer is copied into the lambdas and the name of its first row is read during
	// building, so the DVD player and at least one row must exist when this step is asked for.
	DVDPlayer* pTV = Appliances().m_pDVDPlayer;
	// The boxes come first and the menu stays disabled until they are gone. Where the menu is
	// waited for, HasConsumables counts too, so a quick purchase cannot leave the script behind.
	// After it the menu is disabled again and the relative is sent to the television; the profile
	// is opened only once the need is above zero, so that there is something to show.
	return Beats{{.act =
					  [=] {
						  LeaveOpen(nullptr), LookAtTelevision();
						  OwnersBody()->SetPosition(Vec2F(800, 600));
						  pTV->DisableMenu(true);
					  }}} +
		   Unpack(
			   Leaving(Appearing(Hint("More boxes! Let's unpack them right away.", kTopLeft, kiSurprise)))) +
		   Beats{
			   {.fPause = 2,
				.act = [=] { pTV->DisableMenu(false), pTV->DisableExitButton(); },
				.say = Leaving(
					Appearing(Hint("It's the old TV! Tap it. If we get it going, it will keep the family "
								   "entertained.",
								   kTopLeft, kiBeaming))),
				.point = AtThing("DVDPlayer")},
			   {.when = [=] { return pTV->MenuActive() || pTV->HasConsumables(); },
				.say =
					Hint("Buy this one with your coins. It will keep everybody amused for fifteen minutes.",
						 kBottomRight),
				.point = AtText(pTV->GetRow(0)->m_NameString)},
			   {.when = [=] { return pTV->HasConsumables(); },
				.act = [=] { pTV->DisableMenu(true), SendRelative(CharacterStats::kiNeedEntertainment); }},
			   {.when = [] { return RelativeIsServed(CharacterStats::kiNeedEntertainment); }, .fPause = 3},
		   } +
		   OpenProfile(Appearing(Hint("Your relative loves the TV! Tap the family button to see what it has "
									  "done for them.",
									  kTopLeft, kiBeaming))) +
		   Beats{
			   {.say = Tell("Look at that smile! The TV has made them happy. Keep it so, for those who stop "
							"smiling stop paying rent.",
							kLow)}} +
		   GoToRelativesRoom(
			   Appearing(Hint("A nicer room, with more furniture, earns more rent. Let's go and see "
							  "to that now.",
							  kBottomRight))) +
		   Beats{Checkpoint(Tutorial::kiTutorialStateIncreaseRoomValue, Not(In(LivingRoom())))};
}

// ---- Furnishing, the kitchen, rent and quests

Beats MoveBed()
{
	// The bed goes to column 12, row 4, which frees row 0 of that column, where BuyPiece will want
	// the couch. Unlike BuyPiece, the last beat does not wait for the editor to stop: it is still
	// running after the bed has been put down, so it is closed here.
	Beats aBeats = {
		Press(
			Hud().m_BuildButton,
			Appearing(Hint("First let's move the bed, to make room for a couch. Tap the furniture button."))),
		{.when = [] { return Hud().BuildIconsVisible(); },
		 .act = [] { EnableBuildTools(false), Guide().GreyAll(); },
		 .say = Hint("Now choose Move."),
		 .point = AtThing("Tool_Move")},
		{.when = [] { return RoomEditor::Instance()->m_bRunning; },
		 .say = Hint("Now tap the bed to pick it up."),
		 .point = [] { return AtThing(RoomEditor::Instance()->m_bRunning ? "Beds" : "Tool_Move")(); }},
		{.when = HoldsPiece,
		 .act = [] { ShowGuidePiece(12, 4); },
		 .say = Hint("Drag the bed to where the arrow shows, then tap Confirm."),
		 .point = AtGuide},
		{.when = Not(HoldsPiece),
		 .act = [] { RemoveGuidePiece(), Hud().HideBuildButtons(), RoomEditor::Instance()->Exit(); }},
	};
	// Without a bed there is nothing to move, and the step goes straight on to the shop. This is
	// decided when the script is built, not when the beats are played.
	return RelativesRoom()->GetBed() ? aBeats : Beats();
}

Beats IncreaseRoomValue()
{
	// The bed must be moved before the couch is bought. Later the relative's room is saved once
	// the living room is in view, and only then is the checkpoint set, so the checkpoint never
	// runs ahead of the saved furniture.
	return Beats{{.act = [] { LeaveOpen(nullptr); }}} + MoveBed() +
		   BuyPiece(1, Hint("Now tap the shop button, and we'll find that couch."),
					Hint("Now choose a couch. It's on me, too!", kBottomRight),
					Hint("Drag the couch to where the arrow shows, then tap Confirm.")) +
		   OpenProfile(
			   Hint("That looks splendid, and it has even raised the room's rental value. Let's see it on "
					"their profile.",
					kTop, kiBeaming)) +
		   Beats{
			   {.say =
					Appearing(Tell("This is the room's rental value. The higher it gets, the more rent your "
								   "relative pays each day.",
								   kLow)),
				.point = AtThing("RentalValue", kfFromLeft)},
			   {.act =
					[] {
						// Opens a way out in two stages. Here the profile can be left, but no
						// other tile can be tapped in the menu behind it; that menu's own exit
						// button is enabled by the next beat, when the profile has closed.
						Game().GetFamilyMemberMenu()->EnableBackButton();
						Game().GetFamilyMenu()->DisableAllTiles();
					},
				.say = Hint("Now close the menu.", kLow),
				.point = AtThing("CloseButton", kfFromLeft)},
			   {.when = Not(Shows<FamilyMemberProfile>),
				.bGhostStays = true,
				.act = [] { Game().GetFamilyMenu()->DisableExitButton(false); },
				.point = AtThing("CloseButton", kfFromLeft)},
			   {.when = [] { return !Game().MenuShowing(); }},
		   } +
		   OpenHouseMenu(
			   Hint("Goodness! The family will need feeding, and we have no kitchen! Tap the house button.",
					kUsual, kiSurprise)) +
		   GoToLivingRoom(Hint("Tap here to go to the living room.", kUnderLivingRoom)) +
		   Beats{{.when = In(LivingRoom()),
				  .act = [] { FurnitureManager::Instance()->SaveRoom(RelativesRoom()); }},
				 Checkpoint(Tutorial::kiTutorialStateBuildKitchen, {})};
}

Beats BuildKitchen()
{
	// Taken once and copied into the lambdas, so the fridge must exist when the step is built. The
	// table is looked up again at each test instead.
	KitchenFridge* pFridge = Appliances().m_pKitchenFridge;
	// The kitchen's door is at the right end of the living room, so the ghost keeps to the left.
	const Spot spot = AcrossFromDoor(Room::kiWallRight);
	// The kitchen is set to unbuilt before it is unlocked, so that Build starts from the
	// beginning. Its boxes are sent before the walk, because Unpack looks for them on arrival, and
	// the water is given before the fridge's menu is enabled, so that the row the arrow points at
	// can be there. The checkpoint waits until the player has left the kitchen.
	return Beats{{.act =
					  [=] {
						  LookAtTelevision();
						  Kitchen()->SetUnBuilt();
						  Tutorial::Instance()->UnlockKitchen();
						  pFridge->DisableMenu(true);
					  }}} +
		   Build(Kitchen(),
				 Appearing(Hint("Let's build the kitchen. Tap its door, and then Build Room.", spot)),
				 Hint("No need to wait: tap Skip again, and spend a few jewels.", spot),
				 Hint("The kitchen is nearly finished. Tap Unlock.", spot)) +
		   Beats{{.act = SendKitchenBoxes}} +
		   WalkTo(Kitchen(),
				  Leaving(Hint("The kitchen is the heart of every home. Let's have a look at ours!", spot,
							   kiBeaming))) +
		   Unpack(Leaving(
			   Appearing(Hint("Yet more boxes! Would you unpack these too?", kTopLeft, kiSurprise)))) +
		   Beats{
			   {.fPause = 2,
				.act = [=] { GiveWater(), pFridge->DisableMenu(false), pFridge->DisableExitButton(); },
				.say = Appearing(
					Hint("This old fridge used to feed the whole family. Tap it to look inside.", spot)),
				.point = AtThing("KitchenFridge", kfFromLeft)},
			   {.when =
					[=] { return pFridge->MenuActive() || Appliances().m_pKitchenTable->HasConsumables(); },
				.say = Hint(
					"Your relative looked thirsty. Put out a glass of water: it will last a few minutes, and "
					"then you can serve something else.",
					kBottomRight),
				.point = AtText("Water")},
			   {.when = [] { return Appliances().m_pKitchenTable->HasConsumables(); },
				.act = [=] { pFridge->DisableMenu(true), SendRelative(CharacterStats::kiNeedHunger); }},
			   {.when = [] { return RelativeIsServed(CharacterStats::kiNeedHunger); }, .fPause = 1},
		   } +
		   OpenProfile(
			   Leaving(Appearing(Hint("Good job! That will keep the family satisfied for now. Let's look at "
									  "their profile once more.")))) +
		   Beats{{.say = Leaving(
					  Appearing(Tell("Like the TV, the kitchen needs stocking. Food and drink keep the "
									 "family happy, and paying their full rent.",
									 kLow)))}} +
		   GoToRelativesRoom(
			   Appearing(Hint("But food costs money. Let's visit their room again, and collect the rent.",
							  kBottomRight, kiThinking))) +
		   Beats{Checkpoint(Tutorial::kiTutorialStateCollectRent, Not(In(Kitchen())))};
}

void StartFirstQuests()
{
	// Run by Press before the quest button is offered, so the quests are already triggered when
	// the log opens and the arrow looks for First Steps.
	Game().GetQuestMenu()->DisableExitButton(true);
	Game().GetQuestManager()->TriggerQuest(QuestGroup::kiQuestFirstSteps);
	Game().GetQuestManager()->TriggerQuest(QuestGroup::kiQuestNessa);
}

Beats CollectRent()
{
	// Used twice, first as it is and then negated. Without the first wait the second would be true
	// at once, before the quest's box had even opened.
	const Condition questBoxShows = [] { return Game().GetQuestManager()->QuestMenuShowing(); };
	// The bank is set to 100 at the start whatever it held, because an empty one would pass for
	// collected: the next beat waits for its money to be 0. The quest log is hidden only after the
	// quest's box has been closed, and the ghost's closing speech follows from there.
	return {
		{.act = [] { RelativesRoom()->m_pBank->SetMoney(100), LeaveOpen(nullptr), Guide().Offer(nullptr); },
		 .say = Leaving(
			 Appearing(Hint("Every relative's room has a piggy bank, where the rent waits for you. Tap it "
							"to collect!",
							{10, 120}))),
		 .point = AtThing("bank", kfFromBelow)},
		{.when = [] { return RelativesRoom()->m_pBank->GetMoney() == 0; }},
		{.fPause = 1,
		 .say = Leaving(Appearing(Tell("Rent trickles in all day long, so do keep checking for more.")))},
		Press(Hud().m_QuestButton,
			  Leaving(Appearing(
				  Hint("This is your quest log, the list where I keep my jobs and ideas for you. Take "
					   "a look!",
					   kUsual))),
			  StartFirstQuests),
		{.pMenu = QuestMenu::ksName, .point = AtText("First Steps")},
		{.when = questBoxShows},
		{.when = Not(questBoxShows),
		 .act = [] { Game().GetQuestMenu()->Hide(), Guide().Offer(nullptr); },
		 .say = Appearing(
			 Tell("Now that you know your way around, might I ask a favour? Could we start planning a "
				  "housewarming party?",
				  kUsual, kiBegging))},
		{.say = Tell("There's no better way to welcome all the relatives you'll be inviting to live here.")},
		{.say = Tell(
			 "It should be the grandest we can manage: balloons, party hats, invitations, food... and cake!",
			 kUsual, kiThinking)},
		{.say = Tell("There's a lot to do first, but your new guests will help you, if you help them.")},
		{.say = Leaving(Tell("A party in this house, at long last! I can hardly wait!", kUsual, kiBeaming))},
	};
}

} // namespace

// Builds the beats of one step afresh on each call. Several builders read rooms, people and
// appliances on the spot, so a step should be asked for when its turn has come and not in advance.
// An unknown step gives an empty list.
Beats ScriptOf(int iStep)
{
	switch (iStep) {
	case Tutorial::kiTutorialStart: // the owner is being dressed
		return {{.when = [] { return IsPlaying() && !Ghost::Instance()->Active(); }}};
	case Tutorial::kiTutorialWelcome:
		return Welcome();
	case Tutorial::kiTutorialEnterHouse:
		return {{.when = In(EntranceHall())}};
	case Tutorial::kiTutorialInsideHouse:
		return InsideHouse();
	case Tutorial::kiTutorialEnterLivingRoom:
		return EnterLivingRoom();
	case Tutorial::kiTutorialInsideLivingRoom:
		return {{.when = StandsIn(LivingRoom()),
				 .say = Appearing(
					 Tell("Dear me. This poor old room is badly in need of attention.", kUsual, kiSad))}};
	case Tutorial::kiTutorialClickDust:
		return {{.say = Leaving(Tell("Let's start cleaning right away. Just tap the mess!"))},
				{.act = [] { Hud().ShowTopInfo(); }}};
	// Relies on the rubbish that EnterLivingRoom has dropped. HandOutRubbish acts at each test,
	// enabling the first piece that is left, and ends the step when the living room has none.
	case Tutorial::kiTutorialWaitDust:
		return {{.point = AtRubbish}, {.when = HandOutRubbish}};
	case Tutorial::kiTutorialCleanedRoom:
		return CleanedRoom();
	case Tutorial::kiTutorialInsideRoom:
		return InsideRoom();
	case Tutorial::kiTutorialFinishedRoom:
		return FinishedRoom();
	case Tutorial::kiTutorialBuildResidentRoom:
		return BuildResidentRoom();
	case Tutorial::kiTutorialBuyResidentBed:
		return BuyResidentBed();
	case Tutorial::kiTutorialSetupDVDPlayer:
		return SetupDVDPlayer();
	case Tutorial::kiTutorialIncreaseRoomValue:
		return IncreaseRoomValue();
	case Tutorial::kiTutorialBuildKitchen:
		return BuildKitchen();
	case Tutorial::kiTutorialCollectRent:
		return CollectRent();
	default:
		return {};
	}
}

} // namespace tutorial
