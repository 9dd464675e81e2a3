#include "world/house/room/RoomTap.h"

#include "engine/utility/ForEach.h"
#include "game/QMR.h"
#include "game/play/InPlay.h"
#include "goals/minigames/critters/Critter.h"
#include "goals/quest/QuestManager.h"
#include "goals/tutorial/Tutorial.h"
#include "platform/display/Screen.h"
#include "screens/ghost/Ghost.h"
#include "world/birthday/BirthdayManager.h"
#include "world/character/Character.h"
#include "world/character/ai/AIController.h"
#include "world/family/HouseholdEvents.h"
#include "world/family/Person.h"
#include "world/functionalObject/FunctionalObject.h"
#include "world/furniture/Bed.h"
#include "world/furniture/CardboardBox.h"
#include "world/furniture/RoomEditor.h"
#include "world/furniture/Sofa.h"
#include "world/house/door/Door.h"
#include "world/house/room/Room.h"
#include "world/object/HiddenObject.h"
#include "world/object/Rubbish.h"
#include "world/pets/Pet.h"

static constexpr double kfCritterReach = 40;
static constexpr int kiLitterHole = 20; // in a web, or between the prints of two hands

struct RoomTap::Thing
{
	Ref<display::Node> shown;
	std::function<bool()> take;
	int iNarrow = 0; // through so small a hole nobody taps
};

RoomTap::RoomTap(Room& room, const Vec2F& vOnScreen)
	: m_Room(room), m_vOnScreen(vOnScreen), m_vInRoom(vOnScreen.x - room.x(), vOnScreen.y)
{}

bool RoomTap::ClickTest() const
{
	if (ClickTestPeopleQuest() || ClickTestCritter() ||
		BirthdayManager::Instance()->CheckForTouches(m_vInRoom))
		return true;
	if (Quests().isRandomQuestActive()) {
		if (!ClickTestProps())
			DuringSearch();
		return true;
	}
	if (ClickTestBox() || ClickTestButtons() || ClickTestInView() ||
		ClickTestPeople(&Character::MouseClickTest) || ClickTestFurniture())
		return true;
	ClickTestRoom();
	return false;
}

bool RoomTap::ClickTestAfterDrag() const { return ClickTestPeopleQuest() || ClickTestProps(); }

// ---- What is in front

// From the room down to the thing: of two such ways the greater one is drawn later, and so in front.
static std::vector<int> WayInPicture(const display::Node* pThing, const Room& room)
{
	std::vector<int> aWay;
	for (const display::Node* p = pThing; p != &room && p->parent(); p = p->parent())
		aWay.push_back(p->parent()->getChildIndex(p));
	std::ranges::reverse(aWay);
	return aWay;
}

void RoomTap::SortByDepth(std::vector<Thing>& aThings) const
{
	std::erase_if(aThings, [](const Thing& thing) { return !thing.shown->visible(); });
	std::ranges::stable_sort(aThings, std::greater(),
							 [this](const Thing& thing) { return WayInPicture(thing.shown, m_Room); });
}

bool RoomTap::IsDrawnHere(display::Node& shown, int iNarrow) const
{
	return display::Screen::IsDrawnAt(shown, {m_vOnScreen.x, m_vOnScreen.y}, iNarrow);
}

bool RoomTap::ClickTestSeen(const std::vector<Thing>& aThings) const
{
	return std::ranges::any_of(aThings, [this](const Thing& thing) {
		return IsDrawnHere(*thing.shown, thing.iNarrow) && thing.take();
	});
}

// A finger that meets nobody's picture is meant for whoever is near.
bool RoomTap::ClickTestNear(const std::vector<Thing>& aThings) const
{
	return std::ranges::any_of(aThings, [](const Thing& thing) { return thing.take(); });
}

bool RoomTap::ClickTestFrontmost(const std::vector<Thing>& aThings) const
{
	return ClickTestSeen(aThings) || ClickTestNear(aThings);
}

bool RoomTap::ClickTestInView() const
{
	const std::vector<Thing> aThings = ThingsInView();
	return ClickTestSeen(aThings) || ClickTestPaintedDoors() || ClickTestNear(aThings);
}

// What a room has painted into its background, as the front door is, nobody finds drawn there. It is seen
// where nothing stands before it.
bool RoomTap::ClickTestPaintedDoors() const
{
	return UntilTrue(m_Room.GetAllDoors(), [this](Door& door) {
		return door.GetLook().m_DoorTextureName.value_or("").empty() &&
			   door.TestInput(m_vInRoom.x, m_vInRoom.y);
	});
}

std::vector<RoomTap::Thing> RoomTap::ThingsInView() const
{
	const double x = m_vInRoom.x, y = m_vInRoom.y;
	std::vector<Thing> aThings = PeopleInView();
	for (Pet* pPet : m_Room.GetPetsPresent())
		aThings.push_back({pPet, [=] { return pPet->MouseClickTest(x, y); }});
	for (Door* pDoor : m_Room.GetAllDoors())
		aThings.push_back({pDoor, [=] { return pDoor->TestInput(x, y); }});
	for (Rubbish* pPiece : m_Room.GetRubbish())
		aThings.push_back({pPiece, [=, this] { return pPiece->Touched(m_vInRoom); }, kiLitterHole});
	for (GameObject* pProp : m_Room.GetGameObjects())
		aThings.push_back({pProp, [=, this] { return ClickTestObject(*pProp); }});
	for (FunctionalObject* pObject : m_Room.GetFunctionalObjects())
		aThings.push_back({pObject, [=, this] { return ClickTestObject(*pObject); }});
	for (FurnitureObject* pPiece : m_Room.GetFurniture())
		if (pPiece->IsInside(x, y))
			aThings.push_back({pPiece, [=, this] { return ClickTestPiece(*pPiece); }});
	SortByDepth(aThings);
	return aThings;
}

template <class Kind> std::vector<RoomTap::Thing> RoomTap::FurnitureInView() const
{
	std::vector<Thing> aThings;
	for (FurnitureObject* pPiece : m_Room.GetFurniture())
		if (dynamic_cast<Kind*>(pPiece) && pPiece->IsInside(m_vInRoom.x, m_vInRoom.y))
			aThings.push_back({pPiece, [=, this] { return ClickTestObject(*pPiece); }});
	SortByDepth(aThings);
	return aThings;
}

// The player's own figure is in nobody's way. Nor is the air about the others: what a room has painted into
// its background, as the front door is, nobody finds drawn there.
std::vector<RoomTap::Thing> RoomTap::PeopleInView() const
{
	std::vector<Thing> aPeople;
	if (Tutorial::Instance()->Running())
		return aPeople;
	const double x = m_vInRoom.x, y = m_vInRoom.y;
	for (const Person* pPerson : m_Room.GetPeoplePresent())
		if (Character* pBody = pPerson->GetCharacter(); pBody && !pBody->IsOwner())
			aPeople.push_back({pBody, [=, this] {
								   return pBody->MouseClickTestNeedsIcon(x, y) ||
										  ((pBody->IsFigureAt(x, y) || IsDrawnHere(*pBody)) &&
										   pBody->MouseClickTest(x, y));
							   }});
	SortByDepth(aPeople);
	return aPeople;
}

bool RoomTap::IsBehindPlayer(const display::Node& shown) const
{
	Character* pPlayer = m_Room.GetPlayerCharacter();
	return pPlayer && WayInPicture(&shown, m_Room) < WayInPicture(pPlayer, m_Room) && IsDrawnHere(*pPlayer);
}

bool RoomTap::ClickTestPeopleInFront(display::Node* pInRoom) const
{
	if (ClickTestPeopleQuest())
		return true;
	std::vector<Thing> aThings = ThingsInView();
	if (pInRoom)
		aThings.push_back({pInRoom, [] { return false; }});
	SortByDepth(aThings);
	auto front = std::ranges::find_if(
		aThings, [this](const Thing& thing) { return IsDrawnHere(*thing.shown, thing.iNarrow); });
	return front != aThings.end() && dynamic_cast<Character*>(front->shown.get()) && front->take();
}

bool RoomTap::IsOnSomething() const
{
	const double x = m_vInRoom.x, y = m_vInRoom.y;
	auto isShownHere = [&](const display::Node* pShown) {
		return pShown->visible() && pShown->bounds(&m_Room).contains(x, y);
	};
	return std::ranges::any_of(m_Room.GetRubbish(), isShownHere) ||
		   std::ranges::any_of(m_Room.GetPetsPresent(), isShownHere) ||
		   std::ranges::any_of(m_Room.GetPeoplePresent(),
							   [&](const Person* pPerson) {
								   const Character* pBody = pPerson->GetCharacter();
								   return pBody && !pBody->IsOwner() && pBody->IsFigureAt(x, y);
							   }) ||
		   std::ranges::any_of(m_Room.GetAllDoors(),
							   [&](const Door* pDoor) { return pDoor->IsInside(x, y); }) ||
		   std::ranges::any_of(m_Room.GetGameObjects(), [&](GameObject* p) { return p->IsInside(x, y); }) ||
		   std::ranges::any_of(m_Room.GetFunctionalObjects(),
							   [&](FunctionalObject* p) { return p->IsInside(x, y); }) ||
		   std::ranges::any_of(m_Room.GetFurniture(), [&](FurnitureObject* p) { return p->IsInside(x, y); });
}

// ---- One after the other

// While the player looks for something or somebody, little else answers.
void RoomTap::DuringSearch() const
{
	Ref<HiddenObject> hidden = m_Room.GetHiddenObject();
	if (!(hidden && hidden->MouseClickTest(m_vInRoom.x, m_vInRoom.y)) &&
		!ClickTestPeople(&Character::MouseClickTest) && !ClickTestDoors())
		ClickTestRoom();
}

bool RoomTap::ClickTestObject(GameObject& object) const
{
	if (!object.IsInside(m_vInRoom.x, m_vInRoom.y))
		return false;
	object.Tap(m_vOnScreen);
	return true;
}

bool RoomTap::ClickTestProps() const
{
	return UntilTrue(m_Room.GetGameObjects(), [this](GameObject& object) { return ClickTestObject(object); });
}

// Once a favour is asked, whoever is sought comes first, also beside the one who asked it.
bool RoomTap::ClickTestPeopleQuest() const
{
	if (Quests().isRandomQuestActive())
		return UntilTrue(m_Room.GetPeoplePresent(), [this](Person& person) {
			Character* pBody = person.GetCharacter();
			return pBody && pBody->IsSought() && pBody->MouseClickTest(m_vInRoom.x, m_vInRoom.y);
		});
	return Quests().isRandomQuestRunning() && UntilTrue(m_Room.GetPeoplePresent(), [this](Person& person) {
			   return person.GetPersonID() == Quests().randomQuestOwner() && person.GetCharacter() &&
					  person.GetCharacter()->MouseClickTestRandomQuest(m_vInRoom.x, m_vInRoom.y);
		   });
}

bool RoomTap::ClickTestCritter() const
{
	Ref<Critter> critter = m_Room.GetCritterPresent();
	if (!critter || std::abs(critter->x() - m_vInRoom.x) >= kfCritterReach ||
		std::abs(critter->y() - m_vInRoom.y) >= kfCritterReach)
		return false;
	critter->MouseClick();
	return true;
}

// Whether the player could do anything with it just now.
static bool IsOfUse(const FurnitureObject& piece)
{
	if (QMR::m_bVisitingMode || Tutorial::Instance()->Running())
		return piece.IsSeat();
	return !CarryBaby(false) || piece.CanHoldBaby();
}

// Of what stands behind their own figure, a player means to reach a bed or a seat, but no painting.
bool RoomTap::ClickTestPiece(FurnitureObject& piece) const
{
	return ClickTestBedOrSeat(piece) || (IsOfUse(piece) && !IsBehindPlayer(piece) && ClickTestObject(piece));
}

bool RoomTap::ClickTestBedOrSeat(FurnitureObject& piece) const
{
	Character* pPlayer = m_Room.GetPlayerCharacter();
	if (RoomEditor::Instance()->HasPickedObject() || !pPlayer || pPlayer->GetAIController()->IsLocked() ||
		pPlayer->GetIsSitting() || pPlayer->GetIsSleeping() || pPlayer->isCarryingBaby())
		return false;
	if (auto* pBed = dynamic_cast<Bed*>(&piece))
		return ClickTestBed(*pBed, *pPlayer);
	auto* pSeat = dynamic_cast<Sofa*>(&piece);
	return pSeat && pSeat->TouchedSeat(m_vInRoom.x, m_vInRoom.y) && ClickTestObject(*pSeat);
}

bool RoomTap::ClickTestBed(Bed& bed, Character& player) const
{
	Person* pOwner = m_Room.GetOwner();
	if (bed.Occupied() && pOwner && pOwner->GetCharacter() && pOwner->GetCharacter()->GetIsIll()) {
		Ghost::Instance()->ShowTextIllPerson(
			"Oh dear. I feel awful! I’m sure I’d feel a lot better if you could fetch me some " +
				HouseholdEvents::GetIllJuiceName(),
			int(pOwner->GetPersonID()), false);
		Ghost::Instance()->SetDismissCallback(Bind(&m_Room, &RoomInput::illPersonDismissCB));
		return true;
	}
	if (!bed.TouchedMattress(m_vInRoom.x, m_vInRoom.y))
		return false;
	if (player.GetAIController()->PlayerSleep(&bed))
		bed.SleepCeremony();
	return true;
}

bool RoomTap::ClickTestPeople(bool (Character::*pTest)(double, double)) const
{
	// They are held in place, perhaps before the very thing that the arrow points at.
	if (Tutorial::Instance()->Running())
		return false;
	// Where people overlap, the tap is meant for whoever is looked for, or else the one who is seen there.
	std::vector<Ref<Character>> aBodies;
	for (const Person* pPerson : m_Room.GetPeoplePresent())
		if (pPerson->GetCharacter())
			aBodies.push_back(pPerson->GetCharacter());
	std::ranges::stable_sort(aBodies, std::greater(), [this](const Character* pBody) {
		return std::tuple(pBody->IsSought(), pBody->IsFigureAt(m_vInRoom.x, m_vInRoom.y),
						  pBody->GetPosition().y);
	});
	return UntilTrue(aBodies, pTest, m_vInRoom.x, m_vInRoom.y);
}

bool RoomTap::ClickTestDoors() const
{
	return UntilTrue(m_Room.GetAllDoors(), &Door::TestInput, m_vInRoom.x, m_vInRoom.y);
}

// They are made to be tapped, whoever stands before them.
bool RoomTap::ClickTestButtons() const
{
	return UntilTrue(m_Room.GetFunctionalObjects(), [this](FunctionalObject& object) {
		auto [x, y] = m_vInRoom;
		return object.ClickUpgradeButton(x, y) || object.ClickSkipUpgradeButton(x, y) ||
			   object.ClickSkipButton(x, y);
	});
}

// A box waits to be opened, whatever door or person it hides.
bool RoomTap::ClickTestBox() const { return ClickTestFrontmost(FurnitureInView<CardboardBox>()); }

bool RoomTap::ClickTestFurniture() const { return ClickTestFrontmost(FurnitureInView<FurnitureObject>()); }

void RoomTap::ClickTestRoom() const
{
	if (m_Room.WalkPlayerTo(Vec2F(std::trunc(m_vOnScreen.x) - m_Room.x(), std::trunc(m_vOnScreen.y))))
		m_Room.StartTrackingPlayer();
}
