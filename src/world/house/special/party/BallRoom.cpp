/*
 * Holds dances in the ballroom on top of the party state kept by PartyRoom. StartParty sets the
 * player's character dancing and calls in guests, who dance at once if they are already here or
 * join through a callback when they arrive. Those sent for are remembered in m_aFetched, so that
 * LetGo can give them back the task icons hidden on the way.
 */
#include "world/house/special/party/BallRoom.h"

#include "engine/audio/HouseMusic.h"
#include "engine/utility/MathsHelper.h"
#include "game/play/InPlay.h"
#include "goals/quest/QuestGroup.h"
#include "screens/ghost/Ghost.h"
#include "world/character/Character.h"
#include "world/character/ai/AIController.h"
#include "world/family/FamilyManager.h"
#include "world/functionalObject/FunctionalObjectManager.h"
#include "world/functionalObject/cooldown/RecordPlayer.h"
#include "world/house/House.h"

static RecordPlayer* TheGramophone() { return FunctionalObjectManager::Instance()->m_RecordPlayer; }

BallRoom::BallRoom(uint32_t uiID, const std::string& sName, int iType)
	: PartyRoom(uiID, sName, iType,
				{.uiRestoringQuest = QuestGroup::kiQuestBallRoom,
				 .pRunDownBackground = "BALLROOM_DIRTY",
				 .uiAnteroom = House::m_iHubRoomID,
				 .iStarter = FunctionalObjectManager::kiFunctionalObjectRecordPlayer}),
	  m_Chandelier(New<Sprite>())
{
	m_Chandelier->setPosition(350, 0);
	// Stays hidden until CheckRepairs finds the room restored.
	m_Chandelier->setVisible(false);
	AddToRoomLayer(m_Chandelier, kiRoomLayerRear);
}

void BallRoom::spriteSheetLoaded()
{
	m_Chandelier->SetBitmapFromSpriteSheet("ballroom", "CHANDELIER_1");
	PartyRoom::spriteSheetLoaded();
}

void BallRoom::EnterAtHome()
{
	if (IsSearchOn())
		return;
	TellOnce(Ghost::kiEnterBallRoom);
	StartQuest(QuestGroup::kiQuestBallRoom);
	StartQuest(QuestGroup::kiQuestBallRecord);
}

void BallRoom::CheckRepairs()
{
	m_Chandelier->setVisible(IsRestored());
	// The gramophone is repaired by its own quest, whatever the state of the room.
	if (!TheGramophone()->IsFixed() && IsQuestDone(QuestGroup::kiQuestBallRecord))
		TheGramophone()->SetFixed();
}

// ---- A dance

void BallRoom::StartParty()
{
	constexpr size_t kuiMostDancers = 5;
	// Comes first because JoinDance does nothing while no party is on.
	BeginParty();
	PlayDanceTrack();
	HouseMusic::GiveWayTo(this);
	JoinDance(GetPlayerCharacter());
	for (Person* pGuest : AtMost(kuiMostDancers, FamilyManager::Instance()->GetPartyPeople()))
		Invite(*pGuest);
}

void BallRoom::Invite(Person& guest)
{
	constexpr int kiMargin = 200;
	Character* pBody = guest.GetCharacter();
	// Guests already in the room keep their task icons, so they are not added to m_aFetched.
	if (guest.GetLocation() == this)
		return JoinDance(pBody);
	BringToDoor(guest);
	// The margin keeps guests away from the side walls: in a room 1000 wide, x lies between 200
	// and 800.
	const int x = MathsHelper::RandomInt(kiMargin, GetRoomWidth() - kiMargin);
	const int y = MathsHelper::RandomInt(m_iRoomCharacterMinY, m_iRoomCharacterMaxY);
	pBody->GetAIController()->GoToRoom(this, x, y, Bind(this, &BallRoom::JoinDance));
	pBody->HideTaskIcon(true);
	m_aFetched.push_back(&guest);
}

void BallRoom::JoinDance(Character* pDancer)
{
	constexpr double kfDanceTime = 30;
	// A guest may arrive after the dance has ended and is then left alone.
	if (pDancer && IsPartyOn())
		pDancer->GetAIController()->Dance(kfDanceTime);
}

void BallRoom::UpdateParty(double)
{
	if (Character* pOwner = GetPlayerCharacter())
		pOwner->GetAIController()->KeepDancing();
}

void BallRoom::LetGo()
{
	TheGramophone()->Stop();
	HouseMusic::ComeBackAfter(this);
	// Covers everyone in the room, whether invited or not.
	for (Person* pPerson : GetPeoplePresent())
		if (Character* pBody = pPerson->GetCharacter())
			pBody->GetAIController()->StartIdleBehaviour();
	// The exchange empties the list for the next dance. The pointers are weak, so a guest who no
	// longer exists is skipped.
	for (Person* pGuest : std::exchange(m_aFetched, {})) // also those who never got here
		if (pGuest)
			pGuest->GetCharacter()->HideTaskIcon(false);
}
