/*
 * Runs workouts in which guests take their places on the equipment. StartParty invites them, and
 * UpdateParty waits for them before it starts the music and the banner and begins to pay out.
 * LetGo frees the guests and lets the banner wind down, which can outlast the party. Update
 * therefore drives the banner separately, and DeleteAnim may be called at any time to remove it.
 */
#include "world/house/special/party/GymRoom.h"

#include "engine/audio/HouseMusic.h"
#include "game/play/InPlay.h"
#include "goals/quest/QuestGroup.h"
#include "screens/ghost/Ghost.h"
#include "world/family/FamilyManager.h"
#include "world/functionalObject/FunctionalObjectManager.h"
#include "world/functionalObject/cooldown/GymPlayer.h"
#include "world/house/House.h"
#include "world/house/special/party/GymObject.h"
#include "world/object/InteractionAnimation.h"

static GymPlayer* TheGymPlayer() { return FunctionalObjectManager::Instance()->m_pGymPlayer; }

GymRoom::GymRoom(uint32_t uiID, const std::string& sName, int iType)
	: PartyRoom(uiID, sName, iType,
				{.uiRestoringQuest = QuestGroup::kiQuestGym2,
				 .pRunDownBackground = "GYM_DIRTY",
				 .uiAnteroom = House::m_iPoolRoomID,
				 .iStarter = FunctionalObjectManager::kiFunctionalObjectGymPlayer})
{
	// Pieces further back, with a smaller y, go into the layer behind the characters and the
	// nearer ones into the layer in front.
	auto Add = [this](GymObject::Kind eKind, int x, int y, int iLayer) {
		Ref<GymObject> piece = New<GymObject>(x, y, eKind);
		AddGameObject(piece, iLayer);
		m_Objects.Add(piece);
	};
	Add(GymObject::GYM_OBJECT_TRAMP, 400, 380, kiRoomLayerCharRear);
	Add(GymObject::GYM_OBJECT_TRAMP, 700, 480, kiRoomLayerCharFore);
	Add(GymObject::GYM_OBJECT_TREAD, 150, 310, kiRoomLayerCharRear);
	Add(GymObject::GYM_OBJECT_TREAD, 130, 450, kiRoomLayerCharFore);
	Add(GymObject::GYM_OBJECT_MAT, 650, 380, kiRoomLayerCharRear);
	Add(GymObject::GYM_OBJECT_MAT_2, 400, 480, kiRoomLayerCharFore);
}

// The banner's closing callback may still be bound to this room.
GymRoom::~GymRoom() { DeleteAnim(); }

void GymRoom::spriteSheetLoaded()
{
	m_Objects.OnSheetLoaded();
	PartyRoom::spriteSheetLoaded();
}

void GymRoom::EnterAtHome()
{
	TellOnce(Ghost::kiEnterGym);
	StartQuest(QuestGroup::kiQuestGym1);
	StartQuest(QuestGroup::kiQuestGym2);
}

void GymRoom::Update(double fSeconds)
{
	// Done here and not in UpdateParty, because the banner still has to wind down when the party
	// is over.
	if (m_Animation)
		m_Animation->Update(fSeconds);
	PartyRoom::Update(fSeconds);
}

void GymRoom::ExitAfterFade()
{
	// Cuts short a banner that is still winding down.
	DeleteAnim();
	PartyRoom::ExitAfterFade();
}

void GymRoom::CheckRepairs()
{
	// The two repairs are independent: restoring the room fixes the music player, while the first
	// gym quest fixes the equipment.
	if (IsRestored())
		TheGymPlayer()->SetFixed();
	if (IsQuestDone(QuestGroup::kiQuestGym1))
		m_Objects.SetFixed();
}

// ---- A workout

void GymRoom::StartParty()
{
	// Blocked until LetGo, so that the player cannot be used again during a workout.
	TheGymPlayer()->SetCanInteract(false);
	BeginParty();
	HouseMusic::GiveWayTo(this);
	// No more guests are asked than there are pieces of equipment.
	m_Objects.Invite(AtMost(m_Objects.Count(), FamilyManager::Instance()->GetPartyPeople(true)));
}

void GymRoom::UpdateParty(double fSeconds)
{
	// Nothing is paid while guests are still on their way.
	if (m_bWorkingOut)
		return UpdatePayout(fSeconds);
	if (!m_Objects.WaitForGuests(fSeconds))
		return;
	m_bWorkingOut = true;
	// The banner of the last workout may not have finished winding down when the next begins.
	DeleteAnim();
	m_Animation = New<InteractionAnimation>("gymnroom", "WORKOUT");
	// The music waits for the guests, so their walk takes nothing from the workout.
	PlayDanceTrack();
}

void GymRoom::LetGo()
{
	// Cleared so that the next party waits for its guests again.
	m_bWorkingOut = false;
	// There is no banner if the party ends before the workout has begun.
	if (m_Animation)
		m_Animation->WindDownAnimation(Bind(this, &GymRoom::DeleteAnim));
	TheGymPlayer()->SetCanInteract(true);
	m_Objects.Release();
	HouseMusic::ComeBackAfter(this);
}

void GymRoom::DeleteAnim()
{
	// The member is emptied before disposal, so a repeated call finds nothing to do.
	if (Ref<InteractionAnimation> banner = std::exchange(m_Animation, nullptr))
		banner->dispose();
}
