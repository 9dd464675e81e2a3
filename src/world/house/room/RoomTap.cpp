#include "world/house/room/RoomTap.h"

#include "engine/utility/ForEach.h"
#include "game/play/InPlay.h"
#include "goals/minigames/critters/Critter.h"
#include "goals/quest/QuestManager.h"
#include "goals/tutorial/Tutorial.h"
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
#include "world/pets/Pet.h"

static constexpr double kfCritterReach = 40;

// Of the pieces at that point, the one that the player sees: what stands on the floor is in front of what
// stands against the wall or hangs on it, and of two of a kind the nearer.
template <class Kind> static Ref<Kind> FrontmostAt(const Room& room, const Vec2F& vPoint)
{
	auto depth = [](const FurnitureObject& piece) {
		return std::pair(piece.GetObjectType(), -piece.m_vFloorPos.y);
	};
	Kind* pFront = nullptr;
	for (FurnitureObject* pItem : room.GetFurniture())
		if (auto* pPiece = dynamic_cast<Kind*>(pItem); pPiece && !pPiece->m_bStored &&
													   pPiece->IsInside(vPoint.x, vPoint.y) &&
													   (!pFront || depth(*pPiece) < depth(*pFront)))
			pFront = pPiece;
	return pFront;
}

RoomTap::RoomTap(Room& room, const Vec2F& vOnScreen)
	: m_Room(room), m_vOnScreen(vOnScreen), m_vInRoom(vOnScreen.x - room.x(), vOnScreen.y)
{}

bool RoomTap::ClickTestWhatComesFirst() const
{
	return ClickTestPeopleQuest() ||
		   UntilTrue(m_Room.GetGameObjects(), [this](GameObject& object) { return ClickTestObject(object); });
}

bool RoomTap::ClickTestAnythingElse() const
{
	if (ClickTestCritter() || m_Room.CheckTouchRubbish(m_vInRoom) ||
		BirthdayManager::Instance()->CheckForTouches(m_vInRoom))
		return true;
	if (Quests().isRandomQuestActive()) {
		DuringSearch();
		return true;
	}
	if (ClickTestBox() || ClickTestBedOrSeat() ||
		UntilTrue(m_Room.GetPetsPresent(), &Pet::MouseClickTest, m_vInRoom.x, m_vInRoom.y) ||
		ClickTestPeople(&Character::MouseClickTestNeedsIcon) || ClickTestDoors() ||
		ClickTestPeople(&Character::MouseClickTest) || ClickTestFunctionalObjects() || ClickTestFurniture())
		return true;
	ClickTestRoom();
	return false;
}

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

bool RoomTap::ClickTestPeopleQuest() const
{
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

bool RoomTap::ClickTestBedOrSeat() const
{
	Character* pPlayer = m_Room.GetPlayerCharacter();
	if (RoomEditor::Instance()->HasPickedObject() || !pPlayer || pPlayer->GetAIController()->IsLocked() ||
		pPlayer->GetIsSitting() || pPlayer->GetIsSleeping() || pPlayer->isCarryingBaby())
		return false;
	Ref<FurnitureObject> piece = FrontmostAt<FurnitureObject>(m_Room, m_vInRoom);
	if (auto* pBed = dynamic_cast<Bed*>(piece.get()))
		return ClickTestBed(*pBed, *pPlayer);
	auto* pSeat = dynamic_cast<Sofa*>(piece.get());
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

bool RoomTap::ClickTestFunctionalObjects() const
{
	return UntilTrue(m_Room.GetFunctionalObjects(), [this](FunctionalObject& object) {
		auto [x, y] = m_vInRoom;
		return object.ClickUpgradeButton(x, y) || object.ClickSkipUpgradeButton(x, y) ||
			   object.ClickSkipButton(x, y) || ClickTestObject(object);
	});
}

// A box waits to be opened, whatever door or person it hides.
bool RoomTap::ClickTestBox() const
{
	Ref<CardboardBox> box = FrontmostAt<CardboardBox>(m_Room, m_vInRoom);
	return box && ClickTestObject(*box);
}

bool RoomTap::ClickTestFurniture() const
{
	Ref<FurnitureObject> piece = FrontmostAt<FurnitureObject>(m_Room, m_vInRoom);
	return piece && ClickTestObject(*piece);
}

void RoomTap::ClickTestRoom() const
{
	if (m_Room.WalkPlayerTo(Vec2F(std::trunc(m_vOnScreen.x) - m_Room.x(), std::trunc(m_vOnScreen.y))))
		m_Room.StartTrackingPlayer();
}
