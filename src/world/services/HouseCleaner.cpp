/*
 * Runs the hired robot from the tap to the reward. The dialog it opens calls StartCleanHouse,
 * which queues the first tweens; from there each callback starts the next leg, out of the lane,
 * through the door, back and into its place. The tweens move m_pBody, while m_vPosition keeps the
 * parking place they return to. m_bCleaningInProgress covers the drive and m_Pay the pouring of
 * the reward after it, so both are asked before anything new begins.
 */
#include "world/services/HouseCleaner.h"

#include "data/player/PlayerStats.h"
#include "data/tables/GameStats.h"
#include "engine/audio/SoundManager.h"
#include "engine/sprite/SpriteSheetManager.h"
#include "game/play/InPlay.h"
#include "platform/device/Sound.h"
#include "platform/motion/Timer.h"
#include "platform/motion/Tween.h"
#include "screens/WhatIsOpen.h"
#include "screens/ghost/Ghost.h"
#include "screens/hud/HudManager.h"
#include "world/house/room/Room.h"
#include "world/object/Rubbish.h"
#include "world/object/RubbishManager.h"
#include "world/services/HouseCleanerDialog.h"
#include "world/services/PuffOfWork.h"

#include <limits>

static constexpr double kfCleanerLane = 120; // how far in front of its place it drives

double HouseCleaner::SecondsHired()
{
	const PlayerStats& player = *PlayerStats::Instance();
	const std::vector<ServiceStats>& aKinds = GameStats::Instance()->m_CleaningServiceStats;
	const int iKind = player.m_iCleanerState;
	if (player.m_uiCleanerTimeStamp == 0 || iKind < 0 || iKind >= std::ssize(aKinds))
		return 0;
	// Infinity stays infinity when UpdateLite subtracts from it, so a permanent robot never
	// expires.
	if (iKind == kiLevelPermanent)
		return std::numeric_limits<double>::infinity();
	const double fSince = player.GetEstimatedServerTime() - double(player.m_uiCleanerTimeStamp);
	// Durations are in minutes. With 1440 of them and 3600 seconds gone, 86400 - 3600 = 82800 are
	// left. A stamp ahead of the estimated server time counts as no time gone, so the result can't
	// exceed the full hire.
	return std::max(aKinds[iKind].duration() * 60.0 - std::max(fSince, 0.0), 0.0);
}

HouseCleaner::HouseCleaner(int x, int y, double fSecondsRemaining)
	: GameObject(x, y), m_pBody(New<Sprite>()), m_fTimeRemaining(fSecondsRemaining)
{
	// The clamp keeps the image name within levels 0 to 3, whatever state the player has.
	const int iLevel = std::clamp(PlayerStats::Instance()->m_iCleanerState, 0, kiLevelPermanent);
	m_sImage = "HouseCleaner/REMOTE_VAC_" + std::to_string(iLevel) + "_";
	const SpriteSheetManager* pSheets = SpriteSheetManager::Instance();
	m_vSize = {pSheets->GetSpriteWidth("hall", m_sImage + "A"),
			   pSheets->GetSpriteHeight("hall", m_sImage + "A")};

	m_pBody->setName("HouseCleaner");
	m_pBody->SetPos(m_vPosition);
	addChild(m_pBody);
	for (Ref<Sprite>& frame : m_aFrames)
		m_pBody->addChild(frame = New<Sprite>());
	m_aFrames[1]->setVisible(false);
	// Virtual calls in a constructor don't reach a derived class; the qualified name makes that
	// plain.
	HouseCleaner::refreshSprite();
}

HouseCleaner::~HouseCleaner() { StopMotor(); }

void HouseCleaner::refreshSprite()
{
	if (!SpriteSheetManager::Instance()->IsSpriteSheetLoaded("hall"))
		return;
	m_aFrames[0]->SetBitmapFromSpriteSheet("hall", m_sImage + "A");
	m_aFrames[1]->SetBitmapFromSpriteSheet("hall", m_sImage + "B");
}

bool HouseCleaner::IsInside(double x, double y) { return m_pBody->bounds(this).contains(x, y); }

void HouseCleaner::MouseClick(const Vec2F&)
{
	if (m_bCleaningInProgress || m_Pay.IsRunning() || !MayNow(Want::Question))
		return;
	if (HasExpired())
		ServiceDialog::OfferRecharge("house cleaner time", "Services", Bind(this, &HouseCleaner::Scrap));
	else
		HudManager::Instance()->QueueDialog(New<HouseCleanerDialog>(this));
}

void HouseCleaner::Scrap() { m_Room->RemoveGameObject(this); }

void HouseCleaner::UpdateLite(double fSeconds)
{
	m_fTimeRemaining -= fSeconds;
	// Update is true just once, in the frame the stream runs dry, and that is when the player gets
	// the doors and buttons back.
	if (m_Pay.Update(fSeconds, PayPoint()))
		HoldPlayer(false);
}

void HouseCleaner::Update(double fSeconds)
{
	constexpr double kfFrameTime = 0.2;
	m_fTimer += fSeconds;
	// At 0.3 seconds int(1.5) is 1, odd, and frame A shows; at 0.5 int(2.5) is 2, even, and frame
	// B shows. A resting robot stays on A.
	const bool bSecond = m_bCleaningInProgress && int(m_fTimer / kfFrameTime) % 2 == 0;
	m_aFrames[0]->setVisible(!bSecond);
	m_aFrames[1]->setVisible(bSecond);
}

// ---- The run

void HouseCleaner::HoldPlayer(bool bHold)
{
	// Locks change only when the flag does. If Exit has already let the player go, the release at
	// the end of the run does nothing.
	if (std::exchange(m_bHoldsPlayer, bHold) == bHold)
		return;
	HudManager* pHud = HudManager::Instance();
	m_Room->LockDoors(bHold);
	bHold ? pHud->HideButtons() : pHud->ShowButtons();
	pHud->SetStatIndicatorButtonsVisible(!bHold);
	LockCharacter(bHold);
}

void HouseCleaner::StartCleanHouse()
{
	// The order matters: exchange sets the flag while testing it. Were it asked before m_Pay, a
	// refused start would leave the flag set with no run to clear it.
	if (m_Pay.IsRunning() || std::exchange(m_bCleaningInProgress, true))
		return;
	HoldPlayer(true);
	m_fTimer = 0;
	m_pHooverSound = SoundManager::PlayRepeated("HooverSound.mp3", 1, INT32_MAX);

	// It takes a deep breath first.
	const auto [x, y] = m_vPosition;
	// Growing by a fifth while shifting by a tenth keeps the middle in place: 100 wide becomes 120
	// and moves 10 to the left.
	Tween::To(m_pBody, 0.5)->scale(1.2)->x(x - m_vSize.x * 0.1)->y(y - m_vSize.y * 0.1);
	Tween::To(m_pBody, 0.5)->delay(0.5)->scale(1)->x(x)->y(y);
	// The breath ends at second 1 and the drive forward at 2.1. With rubbish in the room, the
	// drive aside lasts from 2 to 3 and then calls Sweep.
	Tween::To(m_pBody, 1.1)->delay(1)->y(y + kfCleanerLane)->onStart(Bind(this, &HouseCleaner::DriveOut));
	if (m_Room->HasRubbish())
		Tween::To(m_pBody, 1)->delay(2)->x(x + kfCleanerLane)->onComplete(Bind(this, &HouseCleaner::Sweep));
	else
		Timer::After(2, Bind(this, &HouseCleaner::DriveToDoor));
}

void HouseCleaner::DriveOut()
{
	// Park needs the old layer to put the robot back where it was sorted before.
	m_iPrevRenderLayer = GetRoomRenderLayer();
	SetRoomRenderLayer(Room::kiRoomLayerMid);
	m_Room->DepthSortPeopleInLayer(Room::kiRoomLayerMid);
}

void HouseCleaner::Sweep()
{
	if (!m_Room->HasRubbish())
		return DriveToDoor();
	SoundManager::PlayOneOfThree("CleaningDirt");
	// The pieces just slide and fade here; they are collected and counted in Pay. The timer's 1.1
	// seconds outlast the tween's one.
	for (Rubbish* pPiece : m_Room->GetRubbish())
		Tween::To(pPiece, 1)->x(m_vPosition.x + 130)->y(m_vPosition.y + kfCleanerLane)->alpha(0);
	Timer::After(1.1, Bind(this, &HouseCleaner::DriveToDoor));
}

void HouseCleaner::DriveToDoor()
{
	Tween::To(m_pBody, 2)
		->x(m_vExitPosition.x)
		->y(m_vExitPosition.y)
		->onComplete(Bind(this, &HouseCleaner::Leave));
}

void HouseCleaner::Leave()
{
	constexpr double kfSecondsAway = 3;
	m_pBody->setVisible(false);
	SoundManager::PlayOneOfThree("CharsEnterOrLeaveRoom");
	PuffOfWork(*m_Room, m_vExitPosition.Add({100, 0}), kfSecondsAway);
	Timer::After(kfSecondsAway, Bind(this, &HouseCleaner::Return));
}

void HouseCleaner::Return()
{
	SoundManager::PlaySound("MovingFromRoomToRoomV01.mp3");
	m_pBody->setVisible(true);
	Tween::To(m_pBody, 2)->x(m_vPosition.x)->y(m_vPosition.y + kfCleanerLane);
	// The delay outlasts the drive back by a tenth of a second. The layer is restored as the robot
	// starts to back into its place, and the reward waits until it stands there.
	Tween::To(m_pBody, 1)
		->delay(2.1)
		->y(m_vPosition.y)
		->onStart(Bind(this, &HouseCleaner::Park))
		->onComplete(Bind(this, &HouseCleaner::Pay));
}

void HouseCleaner::Park()
{
	SetRoomRenderLayer(m_iPrevRenderLayer);
	m_Room->DepthSortPeopleInLayer(m_iPrevRenderLayer);
}

// The dirt goes before it is paid for, so that no save holds both it and its reward.
void HouseCleaner::Pay()
{
	constexpr int kiXPAPiece = 10, kiCoinsAPiece = 5;
	StopMotor();
	m_bCleaningInProgress = false;
	// No stream starts on this path, so UpdateLite would never release the player; it has to be
	// done here.
	if (RubbishManager::Instance()->IsHouseClean()) {
		HoldPlayer(false);
		return Ghost::Instance()->ShowText("The house is already sparkling clean!");
	}

	const int iPieces = RubbishManager::Instance()->CollectAllRubbish();
	const Reward sum{.iXP = iPieces * kiXPAPiece, .iCoins = iPieces * kiCoinsAPiece};
	// A portion is worth six pieces in both currencies, so they run out together. 13 pieces make
	// 130 XP and 65 coins, paid as 60, 60, 10 and 30, 30, 5.
	m_Pay.Start(sum, {.iXP = 60, .iCoins = 30}, 1.25);

	auto Pop = [this](int iAmount, const char* pImage, double fAside) {
		HudManager::Instance()->PopTextImage("+" + std::to_string(iAmount), "hud", pImage,
											 m_Room->x() + m_vPosition.x + m_vSize.x / 2 + fAside,
											 m_vPosition.y, 32, 32, 150, 3);
	};
	Pop(sum.iCoins, "Coin60Percent", -80);
	Pop(sum.iXP, "STAR", 80);
}

void HouseCleaner::StopMotor()
{
	// The reference is emptied first, so a second call, such as the destructor's after Pay, finds
	// nothing to stop.
	if (Ref<SoundChannel> motor = std::exchange(m_pHooverSound, nullptr))
		motor->stop();
}

// The stream wants a point of the screen, hence the room's own x on top of the place in the room.
Vec2F HouseCleaner::PayPoint() const { return m_vPosition.Add({m_Room->x() + 0.4 * m_vSize.x, 0}); }
