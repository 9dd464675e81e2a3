/*
 * Runs a pool party in two phases: for twenty seconds guests are brought in one by one and
 * swimmers earn, then the guests are called out until the pool is empty and the party can end. The
 * player's taps are sorted by whether the owner swims, stands on land or has touched the tap. The
 * water picture comes with the sheet and goes after the fade, while party logic does not depend on
 * it, hence the null checks on m_pWater.
 */
#include "world/house/special/party/PoolRoom.h"

#include "engine/audio/PlayingSounds.h"
#include "engine/audio/SoundManager.h"
#include "game/play/InPlay.h"
#include "goals/quest/QuestGroup.h"
#include "screens/ghost/Ghost.h"
#include "world/character/Character.h"
#include "world/character/ai/AIController.h"
#include "world/family/FamilyManager.h"
#include "world/functionalObject/FunctionalObjectManager.h"
#include "world/functionalObject/cooldown/PoolTap.h"
#include "world/house/House.h"
#include "world/house/special/party/PoolWater.h"

static constexpr double kfPoolLeft = 500, kfPoolRight = 1850, kfPoolTop = 400, kfPoolBottom = 636;
static constexpr double kfAddPersonPeriod = 0.5;
// The side is on dry land, 200 units left of the rim; the steps are on the rim itself.
static const Vec2F kvPoolSide(300, 500), kvPoolSteps(kfPoolLeft, 500);

static PoolTap* ThePoolTap() { return FunctionalObjectManager::Instance()->m_pPoolTap; }

// A missing person or one without a body counts as not swimming, so callers need no checks of
// their own.
static bool IsSwimmer(const Person* pPerson)
{
	return pPerson && pPerson->GetCharacter() && pPerson->GetCharacter()->GetIsSwimming();
}

PoolRoom::PoolRoom(uint32_t uiID, const std::string& sName, int iType)
	: PartyRoom(uiID, sName, iType,
				{.uiRestoringQuest = QuestGroup::kiQuestPoolRoom,
				 .pRunDownBackground = "POOLROOM_DIRTY",
				 .uiAnteroom = House::m_iBathroomID,
				 .iStarter = FunctionalObjectManager::kiFunctionalObjectPoolTap})
{
	KeepLevel(2);
}

PoolRoom::~PoolRoom() { PlayingSounds::FadeOut(m_waterAmbience); }

// Whoever comes by no door comes into the middle of the screen, and that may be the pool.
void PoolRoom::AddPersonToRoom(Person* pPerson, Door* pDoor, std::optional<Vec2F> vSpot)
{
	// A spot at x 900 is moved to 500, one at 300 stays, and a missing spot is passed on as
	// missing.
	if (vSpot)
		vSpot->x = std::min(vSpot->x, kfPoolLeft);
	PartyRoom::AddPersonToRoom(pPerson, pDoor, vSpot);
}

void PoolRoom::spriteSheetLoaded()
{
	// Water left from an earlier load goes first, or two pictures would lie on top of each other.
	// CheckRepairs comes before UpdateWater so that a tap just repaired is not first shown broken;
	// the zero step picks the picture without moving the water.
	RemoveWater();
	m_pWater = New<PoolWater>();
	GetLayer(kiRoomLayerRear)->addChildAt(m_pWater, 0); // behind the tap's countdown
	CheckRepairs();
	UpdateWater(0);
	PartyRoom::spriteSheetLoaded();
}

void PoolRoom::EnterAtHome()
{
	if (IsSearchOn())
		return;
	TellOnce(Ghost::kiEnterPoolRoom);
	StartQuest(QuestGroup::kiQuestPoolSwitch);
	StartQuest(QuestGroup::kiQuestPoolRoom);
}

void PoolRoom::Update(double fSeconds)
{
	PartyRoom::Update(fSeconds);
	UpdateWater(fSeconds);
	// The exchange stores the present state and yields that of the last frame, so this holds just
	// in the frame after which the owner is out of the water.
	if (std::exchange(m_bOwnerSwam, OwnerSwims()) && !OwnerSwims())
		StartTrackingPlayer(); // on dry land no drag brings the view back
}

void PoolRoom::ExitAfterFade()
{
	PartyRoom::ExitAfterFade();
	RemoveWater();
}

void PoolRoom::CheckRepairs()
{
	if (!ThePoolTap()->IsFixed() && IsQuestDone(QuestGroup::kiQuestPoolSwitch))
		ThePoolTap()->SetFixed();
}

void PoolRoom::UpdateWater(double fSeconds)
{
	using enum PoolWater::Tap;
	const bool bReady = IsRestored() && !IsPartyOn() && ThePoolTap()->CanUse();
	// Broken outranks the rest. A repaired tap blinks as Ready only in a restored room with no
	// party on and when the tap can be used.
	if (m_pWater)
		m_pWater->Update(fSeconds, !ThePoolTap()->IsFixed() ? Broken : bReady ? Ready : Resting);
}

void PoolRoom::RemoveWater()
{
	// The member is emptied first, and the local reference keeps the picture alive through
	// dispose.
	if (Ref<PoolWater> water = std::exchange(m_pWater, nullptr))
		water->dispose();
}

bool PoolRoom::PoolEmpty() const
{
	return std::ranges::none_of(GetPeoplePresent(), [](Person* pPerson) { return IsSwimmer(pPerson); });
}

bool PoolRoom::OwnerSwims() const { return IsSwimmer(GetPlayerPerson()); }

// ---- The player's finger

bool PoolRoom::MouseUpHandler(const classic::Event& event)
{
	const Vec2F vTap = ToRoomPoint(event);
	const bool bOnDryLand = vTap.x < kfPoolLeft;
	// With the owner on land, only a plain tap to the right of the rim is handled below; drags and
	// taps on land go to the base class. With the owner swimming, taps and drags are both handled
	// here.
	if (!m_bMouseDown || IsExiting() || GetInputMode() == kiInputModeCharacterMenu ||
		(!OwnerSwims() && (bOnDryLand || m_bMouseIsMove)))
		return PartyRoom::MouseUpHandler(event);

	// After a drag a swimmer follows the finger, but no further than to the rim.
	if (bOnDryLand && !m_bMouseIsMove)
		GetPlayerCharacter()->ExitPool();
	else if (m_pWater && m_pWater->IsOnTap(vTap))
		TapTouched(Vec2F(event.stageX(), event.stageY()));
	else if (vTap.x < kfPoolRight && vTap.y >= kfPoolTop && vTap.y < kfPoolBottom)
		PoolTouched(vTap);
	// The base handler is bypassed on this path, so the press has to be closed here.
	m_bMouseDown = m_bTouchDown = m_bMouseIsMove = false;
	return true;
}

void PoolRoom::TapTouched(const Vec2F& vOnScreen)
{
	if (!IsSearchOn() && !IsPartyOn())
		ThePoolTap()->Tap(vOnScreen);
}

void PoolRoom::PoolTouched(const Vec2F& vInRoom)
{
	// During a party the owner is sent in by way of the steps. Otherwise they walk to the rim at
	// the height of the tap: a touch at (900, 600) leads to (500, 600).
	if (Character* pOwner = GetPlayerCharacter(); pOwner && IsPartyOn())
		pOwner->ClickedPool(kvPoolSteps, vInRoom);
	else
		WalkPlayerTo({kfPoolLeft, vInRoom.y});
}

// Only a swimmer has any business at the far end.
bool PoolRoom::MayScroll() const { return OwnerSwims(); }

// ---- A pool party

// A baby needs one to be wheeled back to.
static bool HasNursery(const Person& baby) { return baby.GetRoom() && baby.GetRoom()->IsBuilt(); }

void PoolRoom::StartParty()
{
	constexpr size_t kuiMostSwimmers = 5;
	BeginParty();
	// Still true from the party before, which would make UpdateParty call everybody out at once.
	m_bTimeIsUp = false;
	if (m_pWater)
		m_pWater->StartFilling();
	SoundManager::PlaySound("PoolFill.mp3");
	m_waterAmbience = SoundManager::PlayRepeated("PoolAmbienceLoop.mp3", 1, INT32_MAX);
	PlayingSounds::FadeIn(m_waterAmbience);

	Guests aGuests = FamilyManager::Instance()->GetAllPeople();
	// The unfit are struck out before lots are drawn, so none of the five places is wasted on
	// them. The owner is left out because the player sends them in.
	std::erase_if(aGuests, [](const Person* pPerson) {
		const Character* pBody = pPerson->GetCharacter();
		return pPerson->GetIsHouseOwner() || !pBody || pBody->GetIsIll() ||
			   (pBody->GetIsBaby() && !HasNursery(*pPerson));
	});
	aGuests = AtMost(kuiMostSwimmers, std::move(aGuests));
	// The list holds weak references, as a guest may be gone before their turn comes.
	m_PartyPeople.assign(aGuests.begin(), aGuests.end());
	m_uiBroughtIn = 0;
	// Starting at a full period brings the first guest in on the first update instead of half a
	// second later.
	m_AddPersonTimer = kfAddPersonPeriod;
}

void PoolRoom::UpdateParty(double fSeconds)
{
	// This is repeated every frame, so a guest who gets in after time is up is called out as well.
	if (m_bTimeIsUp)
		return PoolEmpty() ? EndParty() : CallSwimmersOut();
	m_bTimeIsUp = CeremonyOver(fSeconds);
	if (m_bTimeIsUp)
		return;
	UpdatePayout(fSeconds);
	if ((m_AddPersonTimer += fSeconds) >= kfAddPersonPeriod) {
		// Subtracting the period keeps the remainder, so the pace stays at two guests a second
		// even when frames do not divide it evenly.
		m_AddPersonTimer -= kfAddPersonPeriod;
		BringInNextGuest();
	}
}

bool PoolRoom::Earns(const Character& character) const { return character.GetIsSwimming(); }

void PoolRoom::BringInNextGuest()
{
	// The index moves on past a guest who no longer exists, whose turn then passes unused.
	Person* pGuest = m_uiBroughtIn < m_PartyPeople.size() ? m_PartyPeople[m_uiBroughtIn++].get() : nullptr;
	if (!pGuest)
		return;
	Character* pBody = pGuest->GetCharacter();
	if (pBody->GetIsBaby()) { // it comes in its pram
		pBody->SetMovementLocked(false);
		pBody->ShowBabyForEditor(true, 40, 0);
	}
	// Somebody already in the room has no door to come through and goes straight on to the pool.
	if (pGuest->GetLocation() == this)
		return GuestArrived(pBody);
	BringToDoor(*pGuest);
	pBody->GetAIController()->EndBath();
	pBody->GetAIController()->GoToRoom(this, kvPoolSide.x, kvPoolSide.y, Bind(this, &PoolRoom::GuestArrived));
	pBody->HideTaskIcon(true);
}

void PoolRoom::GuestArrived(Character* pGuest)
{
	// The walk takes time and the party may have ended meanwhile; a latecomer must not climb into
	// a drained pool.
	if (IsPartyOn())
		pGuest->GetAIController()->EnterPool(kvPoolSteps);
	else
		pGuest->GetAIController()->SendToOwnRoom();
}

// The owner may stay in for as long as the player likes.
void PoolRoom::CallSwimmersOut()
{
	for (Person* pPerson : GetPeoplePresent())
		if (IsSwimmer(pPerson) && !pPerson->GetIsHouseOwner())
			pPerson->GetCharacter()->ExitPool();
}

void PoolRoom::LetGo()
{
	// Nobody is left in the empty pool, or on the way into it.
	for (Person* pPerson : GetPeoplePresent()) {
		Character* pBody = pPerson->GetCharacter();
		// Noted before ExitPool, which may change the answer that the move to the poolside depends
		// on.
		const bool bSwims = IsSwimmer(pPerson);
		if (bSwims || (pBody && pBody->GetAIController()->GetAIMode() == AIController::kiAIModeSwimming))
			pBody->GetAIController()->ExitPool();
		if (bSwims)
			pBody->SetPosition(kvPoolSide, {.bAllowBaby = true});
	}
	// The task icons hidden in BringInNextGuest come back, and the list is left empty for the next
	// party.
	for (Person* pGuest : std::exchange(m_PartyPeople, {}))
		if (pGuest)
			pGuest->GetCharacter()->HideTaskIcon(false);
	PlayingSounds::FadeOut(m_waterAmbience);
	SoundManager::PlaySound("PoolEmpty.mp3");
	if (m_pWater)
		m_pWater->StartDraining();
}
