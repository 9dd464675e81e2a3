/*
 * Runs a birthday ceremony as a menu: it rewards and records the party, brings the person to the
 * owner's room to dance, and lowers a banner amid confetti. SetBirthdayCharacter has to come
 * first, since CanOpen refuses without a person who has a character and StartCeremony uses the
 * person unchecked. Update drives the ceremony until its time is up, lets CloseCeremony undo the
 * locks, and waits for the last confetti before it closes and tells BirthdayManager.
 */
#include "world/birthday/BirthdayParty.h"

#include "data/player/PlayerStats.h"
#include "engine/effects/FallingObjectManager.h"
#include "engine/sprite/SSSprite.h"
#include "engine/utility/MathsHelper.h"
#include "game/QMR.h"
#include "game/play/InPlay.h"
#include "online/server/gamedata/GameDataManager.h"
#include "service/Value.h"
#include "world/birthday/BirthdayManager.h"
#include "world/character/Character.h"
#include "world/character/ai/AIController.h"
#include "world/collectable/CollectableManager.h"
#include "world/family/Person.h"
#include "world/house/room/Room.h"

#include <numbers>

static constexpr double kiCeremonyDuration = 15, kiCeremonyClosing = 12;
static constexpr int32_t kiBirthdayXP = 50;

BirthdayParty::BirthdayParty() : BaseMenu(ksName) {}

BirthdayParty::~BirthdayParty() = default;

void BirthdayParty::SetBirthdayCharacter(Person* pPerson) { m_Person = pPerson; }

bool BirthdayParty::CanOpen() const
{
	if (m_Person && m_Person->GetCharacter())
		return true;
	Trace("BirthdayParty: Birthday Character has not been set. Call SetBirthdayCharacter prior to calling "
		  "create");
	return false;
}

void BirthdayParty::Create()
{
	// Without this, a second opening of the same object would begin with the ceremony already
	// over.
	m_DropTimer = m_CeremonyTimer = 0;
	HangBanner();
	std::vector<Ref<SSSprite>> aConfetti;
	for (const char* pPiece : {"B", "B1", "O", "O1", "O2", "P1", "R1", "G1"})
		aConfetti.push_back(New<SSSprite>("party", pPiece));
	const std::vector<Ref<Sprite>> aLayers{Put(New<Sprite>(), 0, 0), Put(New<Sprite>(), 0, 0)};
	m_FallingObjectManager = New<FallingObjectManager>(aConfetti, aLayers);
	StartCeremony();
}

void BirthdayParty::HangBanner()
{
	constexpr double kiBuntingOffsetY = 30, kfSlant = 0.1 * std::numbers::pi;
	// It starts above the top edge. The pictures are its children, so UpdateCeremony moves them
	// all with a single setY.
	m_Banner = Put(New<Sprite>(), 0, -150);
	auto Hang = [this](const char* pImage, double x, double y, double fRotation) {
		Ref<Sprite> picture = New<SSSprite>("party", pImage);
		picture->setName(pImage);
		picture->centrePivot();
		picture->setPosition(x, y);
		picture->setRotation(fRotation);
		m_Banner->addChild(picture);
	};
	Hang("BANNERS_1", QMR::kiScreenWidth * 0.25 - 10, kiBuntingOffsetY, -kfSlant);
	Hang("BANNERS_1", QMR::kiScreenWidth * 0.75 + 10, kiBuntingOffsetY, kfSlant);
	Hang("BANNER_BIRTHDAY", QMR::kiScreenWidth * 0.5, 0, 0);
}

// It is saved first: a party that is cut short still counts.
void BirthdayParty::StartCeremony()
{
	CollectableManager::Instance()->SpawnXP(QMR::kiScreenWidth / 2, QMR::kiScreenHeight / 2, kiBirthdayXP);
	// The stamp is set before the record is built from the person. IsPartyDue goes by it and lets
	// no further party fall due for 300 days.
	m_Person->SetBirthdayTimestamp(PlayerStats::Instance()->GetEstimatedServerTime());
	GameDataManager::Instance()->EditPerson(m_Person->GetAsServerDataObject());

	const Person* pOwner = HouseOwner();
	m_PartyRoom = pOwner->GetLocation();
	if (!m_Person->GetIsHouseOwner()) {
		// The owner is hidden while somebody else is celebrated. CloseCeremony goes by
		// m_pHiddenOwner to know that the owner must be shown and unlocked again.
		m_pHiddenOwner = pOwner->GetCharacter();
		LockCharacter(true);
	}
	// A baby stays in its cot and the ill in bed; the banner comes down for them all the same.
	if (!m_Person->GetIsBaby() && !m_Person->GetIsIll())
		FetchGuest(*m_Person->GetCharacter());
}

void BirthdayParty::FetchGuest(Character& guest)
{
	// A guest already in the party room only walks to the spot; anyone else drops what they are
	// doing and comes in by the first door.
	if (Room* pFrom = m_Person->GetLocation(); pFrom != m_PartyRoom.get()) {
		guest.GetAIController()->CancelCurrentAction();
		if (pFrom)
			pFrom->RemovePersonFromRoom(m_Person);
		m_PartyRoom->AddPersonToRoom(m_Person, m_PartyRoom->GetFirstDoor());
		guest.HideTaskIcon(true);
	}
	guest.GetAIController()->GoToRoom(m_PartyRoom, QMR::kiScreenWidth / 2, QMR::kiScreenWidth / 2,
									  Bind(this, &BirthdayParty::Dance));
}

void BirthdayParty::Dance(Character* pGuest) { pGuest->GetAIController()->Dance(kiCeremonyDuration); }

void BirthdayParty::Update(double fSeconds)
{
	m_CeremonyTimer += fSeconds;
	m_FallingObjectManager->Update(fSeconds);
	if (m_CeremonyTimer <= kiCeremonyDuration && m_PartyRoom)
		return UpdateCeremony(fSeconds);

	CloseCeremony();
	if (m_FallingObjectManager->IsEmpty()) {
		Close();
		BirthdayManager::Instance()->PartyEnded();
	}
}

void BirthdayParty::UpdateCeremony(double fSeconds)
{
	constexpr double kiConfettiDropPeriod = 0.1, kiBannerDestY = 126, kiBannerDropSpeed = 80;
	m_PartyRoom->LockDoors(true);
	if (m_pHiddenOwner) // whatever they finish doing would show them again
		m_pHiddenOwner->SetVisible(false);
	// Coming down from -150 to 126 takes 276 / 80 = 3.45 seconds, and std::min then holds it
	// there. From second 12 the step is negative, so it climbs about 240 in the three seconds that
	// remain.
	const double fStep = kiBannerDropSpeed * (m_CeremonyTimer < kiCeremonyClosing ? fSeconds : -fSeconds);
	m_Banner->setY(std::min(m_Banner->y() + fStep, kiBannerDestY));
	// Time left over is carried on, so the rate does not hang on the frame rate: from a timer at
	// 0, a frame of 0.25 seconds drops two pieces and leaves 0.05.
	for (m_DropTimer += fSeconds; m_DropTimer > kiConfettiDropPeriod; m_DropTimer -= kiConfettiDropPeriod)
		DropConfetti();
}

void BirthdayParty::DropConfetti()
{
	constexpr double kfMostSpin = std::numbers::pi / 2;
	const double x = MathsHelper::RandomFloat(0, QMR::kiScreenWidth);
	m_FallingObjectManager->AddObject(x, -50, 0, 10, MathsHelper::RandomFloat(-kfMostSpin, kfMostSpin),
									  {0, 3});
}

void BirthdayParty::CloseCeremony()
{
	// Update calls this in each frame while confetti is still falling, and Destroy calls it once
	// more. Taking the room out of the member makes those later calls return at once.
	Room* pRoom = std::exchange(m_PartyRoom, nullptr);
	if (!pRoom)
		return;
	pRoom->LockDoors(false);
	if (Character* pOwner = std::exchange(m_pHiddenOwner, nullptr)) {
		pOwner->SetVisible(true);
		LockCharacter(false);
	}
	if (m_Person && m_Person->GetCharacter())
		m_Person->GetCharacter()->HideTaskIcon(false);
}

void BirthdayParty::Destroy()
{
	CloseCeremony();
	m_FallingObjectManager = nullptr;
	BaseMenu::Destroy();
}
