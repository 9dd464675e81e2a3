/*
 * Runs a party in a room on a timer. Once started, each update may give a present guest something
 * to do and now and then sends for absent family members while there is space. When the time is up
 * and the game allows it, a card with the prize is shown; its OK leads to End, which undoes what
 * Start did to popups and guests and pays out the jewels. The state guards each step: guests are
 * looked after while partying and behind the card, but not before or after.
 */
#include "goals/minigames/hall/Party.h"

#include "data/config/GameConfig.h"
#include "data/player/inventory/Inventory.h"
#include "engine/sprite/ColouredPoly.h"
#include "engine/utility/MathsHelper.h"
#include "game/QMR.h"
#include "game/play/InPlay.h"
#include "goals/achievements/AchievementManager.h"
#include "goals/minigames/hall/Guests.h"
#include "goals/minigames/hall/PrizeCard.h"
#include "screens/WhatIsOpen.h"
#include "screens/dialogs/Darkness.h"
#include "screens/ghost/Ghost.h"
#include "screens/hud/HudManager.h"
#include "screens/menu/PopupManager.h"
#include "service/Value.h"
#include "world/character/Character.h"
#include "world/character/FacialAnimator.h"
#include "world/character/ai/AIController.h"
#include "world/collectable/CollectableManager.h"
#include "world/family/FamilyManager.h"
#include "world/house/House.h"
#include "world/house/room/Room.h"

// Both the words on the closing card and the jewels spawned in End come from here, so they cannot
// disagree.
static int PrizeInJewels() { return 5 * GameConfig::JEWEL_MULTIPLIER; }

static void DanceALittle(Character& guest) { guest.GetAIController()->Dance(5, {.bRewards = false}); }

// No needs and no names float over a party.
static void SetAtParty(bool bAtParty)
{
	for (Person* pPerson : FamilyManager::Instance()->GetAllPeople()) {
		Character* pBody = pPerson->GetCharacter();
		// The house owner is left out both on the way in and on the way out, and so is a person
		// without a body.
		if (!pBody || pPerson->GetIsHouseOwner())
			continue;
		pBody->m_bNeedsIconDisabled = bAtParty;
		pBody->SetNameLabelDisabled(bAtParty);
		if (bAtParty)
			continue;
		// Reached only when the party ends: it takes back the happy face that Welcome put on.
		pBody->GetFacialAnimator()->SetTemporaryEmotion(FacialAnimator::kiTempEmotionNone);
		// Somebody who is ill, asleep, sitting or bathing is not pulled out of it, and babies are
		// left alone.
		if (!pBody->GetIsBaby() && !pBody->GetIsIll() && !pBody->GetIsSleeping() && !pBody->GetIsSitting() &&
			!pBody->GetIsBathing())
			pBody->GetAIController()->StartIdleBehaviour(false);
	}
}

Party::Party(Room& room, std::function<void()> onEnded) : m_Room(room), m_OnEnded(std::move(onEnded))
{
	LoadSprite("room/backgrounds/HALL_PARTYTABLE_OVERLAY.png");
}

void Party::Start()
{
	m_eState = STATE_PARTYING;
	PopupManager::Instance()->Pause(true);
	SetAtParty(true);
}

void Party::Update(double fSeconds)
{
	m_fPartyTimer += fSeconds;
	if (m_eState != STATE_PARTYING && m_eState != STATE_CLOSING_CEREMONY)
		return;
	// The loop runs over a copy of the list, since Mingle can send a guest off to another room
	// while it is being walked.
	for (Person* pPerson : std::vector(m_Room.GetPeoplePresent()))
		if (!pPerson->GetIsHouseOwner() && !pPerson->GetIsBaby() && !pPerson->GetIsNPC() &&
			MathsHelper::RandomInt(0, 300) == 1)
			Mingle(*pPerson->GetCharacter());
	CountHeads();
	// It goes on while the player takes photos, or reads something.
	if (m_eState == STATE_PARTYING && m_fPartyTimer > PARTY_LENGTH && MayNow(Want::PartysEnd))
		ShowClosingCard();
}

void Party::Mingle(Character& guest)
{
	AIController* pMind = guest.GetAIController();
	// A draw that matches no case leaves the guest as he is.
	switch (MathsHelper::RandomInt(0, 4)) {
	case 0:
		return DanceALittle(guest);
	case 1: {
		const Vec2F vSpot = Guests::RandomSpot();
		return pMind->GoToRoom(TheHouse().GetKitchen(), vSpot.x, vSpot.y);
	}
	case 2:
		return pMind->StartIdleBehaviour(true);
	case 3:
		if (!pMind->TryToStartInteraction())
			DanceALittle(guest);
	}
}

void Party::CountHeads()
{
	constexpr double kfInterval = 5;
	// With 4 people present there are 2 vacancies, so at most 2 are sent for. A full room returns
	// before the next headcount is set, so a place that comes free later is noticed at once if the
	// interval has passed.
	const int iVacancies = MAX_PARTY_PEOPLE - int(m_Room.GetPeoplePresent().size());
	if (m_fPartyTimer < m_fNextHeadcount || iVacancies <= 0)
		return;
	m_fNextHeadcount = m_fPartyTimer + kfInterval;

	Person::People aAbsent = FamilyManager::Instance()->GetPartyPeople();
	std::erase_if(aAbsent, [this](const Person* pPerson) { return pPerson->GetLocation() == &m_Room; });
	for (Person* pPerson : Guests::AtMost(iVacancies, aAbsent)) {
		const Vec2F vSpot = Guests::RandomSpot();
		pPerson->GetCharacter()->GetAIController()->GoToRoom(&m_Room, vSpot.x, vSpot.y,
															 Bind(this, &Party::Welcome));
	}
}

void Party::Welcome(Character* pGuest)
{
	pGuest->GetFacialAnimator()->SetTemporaryEmotion(FacialAnimator::kiEmotionVeryHappy);
	if (MathsHelper::RandomBool())
		DanceALittle(*pGuest);
}

void Party::ShowClosingCard()
{
	constexpr const char* GHOST_MESSAGE = "Happy Housewarming! Hope you all had a great time!";
	// The state changes first, so that the next Update does not put up a second card.
	m_eState = STATE_CLOSING_CEREMONY;
	Ref<PrizeCard> card = New<PrizeCard>(GHOST_MESSAGE, Bind(this, &Party::End));
	card->ShowPrize("hud/JEWELS.png", std::to_string(PrizeInJewels()) + " Jewels");

	Ref<Sprite> screen = New<Sprite>();
	// The darkness goes in before the card and so lies behind it.
	screen->addChild(New<Darkness>());
	screen->addChild(card);
	screen->AddTouchEvent(); // nothing behind it is touched
	HudManager::Instance()->addChild(screen);
	m_pClosingScreen = screen.get();
	card->CallGhost();
}

void Party::End()
{
	// Only the first OK counts; a second finds STATE_DONE and pays nothing.
	if (std::exchange(m_eState, STATE_DONE) == STATE_DONE)
		return;
	m_pClosingScreen->dispose();
	Ghost::Instance()->HideGhost();
	SetAtParty(false);
	AchievementManager::Instance()->ReportAction(AchievementManager::ACTION_DANCED,
												 Value{{"danceObject", "Party"}});
	PopupManager::Instance()->Pause(false);
	// The lines after this call use no member, so they do not depend on what the callback does
	// with the party.
	m_OnEnded();
	Inventory::Instance()->SetItem(InventoryItem::kiHousewarmingDue, 0);
	CollectableManager::Instance()->SpawnPremiumCurrency(QMR::kiScreenWidth / 2, QMR::kiScreenHeight / 2,
														 PrizeInJewels());
}
