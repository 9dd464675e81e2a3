/*
 * Runs a room's upgrade from payment to the higher level. UpgradeRoom takes the coins and starts
 * the countdown and the dust; after that the two update methods watch the progress bar, and
 * whichever first finds it finished while news may be shown completes the upgrade.
 * SkipUpgradePeriod pays jewels to get there early. Both ways end in RaiseLevel, which clears the
 * bar, so the same upgrade can't complete twice.
 */
#include "world/house/room/RoomUpgrade.h"

#include <numbers>

#include "data/tables/GameStats.h"
#include "engine/effects/FallingObjectManager.h"
#include "engine/utility/MathsHelper.h"
#include "game/QMR.h"
#include "game/play/GameMain.h"
#include "game/play/InPlay.h"
#include "screens/WhatIsOpen.h"
#include "screens/hud/HudManager.h"
#include "screens/hud/widgets/ProgressBar.h"
#include "screens/shop/Purchase.h"
#include "world/house/House.h"
#include "world/house/room/UpgradeCompleteWindow.h"

namespace {
// An upgrade is announced once the game has come to rest: not over the welcome back, nor over another one.
constexpr double kfQuietStart = 3, kfAnnounceRetry = 5;
constexpr double kfDropInterval = 0.1;
} // namespace

RoomUpgrade::RoomUpgrade(Room& room) : m_Room(room) {}

RoomUpgrade::~RoomUpgrade() = default;

int RoomUpgrade::GetUpgradeCost(int iLevel) const
{
	// The share of the house value is 30 percent from level 0 and 60 from any other: a house worth
	// 1000 asks 300, then 600.
	const int64_t iPercent = iLevel == 0 ? 30 : 60;
	return static_cast<int>(TheHouse().GetHouseValue() * iPercent / 100);
}

int RoomUpgrade::GetUpgradeSkipFee() const
{
	const RoomStats& stats = GameStats::Instance()->GetRoomStats(m_Room.GetRoomID());
	// The fee belongs to the level being worked towards: at level 1 that is the second upgrade,
	// otherwise the first. StartUpgradeCountdown picks the time by the same rule.
	return m_iUpgradeLevel == 1 ? stats.m_iUpgrade2SkipFee : stats.m_iUpgrade1SkipFee;
}

void RoomUpgrade::StartUpgradeCountdown()
{
	const RoomStats& stats = GameStats::Instance()->GetRoomStats(m_Room.GetRoomID());
	m_bUpgrading = true;
	m_pProgressBar = New<ProgressBar>();
	m_pProgressBar->SetLength(m_iUpgradeLevel == 1 ? stats.m_fUpgrade2Time : stats.m_fUpgrade1Time);
}

bool RoomUpgrade::UpgradeRoom()
{
	return Purchase{.price = ShopPrice::Coins(GetUpgradeCost(m_iUpgradeLevel)),
					.deliver =
						[this] {
							StartUpgradeCountdown();
							BeginUpgradeRoomDust();
							m_Room.StampWorkBegun();
							return true;
						}}
		.Complete();
}

bool RoomUpgrade::SkipUpgradePeriod()
{
	const std::string& sName = m_Room.IsFamilyRoom() ? m_Room.GetRoomName() : m_Room.GetStoredRoomName();
	// The bar is checked before the purchase, so no jewels are asked for once the time is up.
	return m_pProgressBar && !UpgradeTimeIsUp() &&
		   Purchase{.price = ShopPrice::Jewels(GetUpgradeSkipFee()),
					.sReason = "Skip Room Upgrade: " + sName,
					.deliver = [this] { return RaiseLevel(), true; }}
			   .Complete();
}

bool RoomUpgrade::UpgradeTimeIsUp() const { return m_pProgressBar && m_pProgressBar->Finished(); }

void RoomUpgrade::UpdateUpgradeLoop(double fSeconds)
{
	if (m_fUpgradeNotificationTimer > 0)
		m_fUpgradeNotificationTimer -= fSeconds;
	if (!UpgradeTimeIsUp() || m_fUpgradeNotificationTimer > 0 ||
		GameMain::Instance()->GetGameUpTime() <= kfQuietStart)
		return;
	// If news can't be shown now, the timer holds off the next try for five seconds.
	if (MayNow(Want::News))
		CompleteUpgrade();
	else
		m_fUpgradeNotificationTimer = kfAnnounceRetry;
}

void RoomUpgrade::UpdateUpgrade(double fSeconds)
{
	if (!m_Room.IsDisplayed())
		return;
	if (m_FallingObjectManager) {
		// Time left over is carried to the next frame: after 0.35 seconds three pieces fall and
		// about 0.05 remains.
		for (m_DropTimer += fSeconds; m_DropTimer > kfDropInterval; m_DropTimer -= kfDropInterval)
			DropDebris();
		m_FallingObjectManager->Update(fSeconds);
	}
	if (UpgradeTimeIsUp() && MayNow(Want::News))
		CompleteUpgrade();
}

void RoomUpgrade::CompleteUpgrade()
{
	// The window names and pictures the owner, so a room without one gets none. The level rises
	// all the same.
	if (!QMR::m_bVisitingMode && m_Room.GetOwner())
		HudManager::Instance()->ShowUpgradeCompleteDialog(New<UpgradeCompleteWindow>(m_Room));
	RaiseLevel();
	SaveGame();
}

void RoomUpgrade::RaiseLevel()
{
	m_pProgressBar = nullptr;
	m_bUpgrading = false;
	++m_iUpgradeLevel;
	EndUpgradeRoomDust();
	// Comes after the level is raised, so that the room is resized at its new level.
	m_Room.ResizeRoom();
}

void RoomUpgrade::BeginUpgradeRoomDust()
{
	// Dust that already falls is kept, so a repeated call adds no second pair of layers to the
	// house.
	if (m_FallingObjectManager)
		return;
	std::vector<Ref<SSSprite>> aPuffs;
	for (const char* sPuff : {"SMOKE_0", "SMOKE_1", "SMOKE_2", "SMOKE_0", "SMOKE_1", "SMOKE_0", "SMOKE_2"})
		aPuffs.push_back(New<SSSprite>("particles", sPuff));
	std::vector<Ref<Sprite>> aLayers = {New<Sprite>(), New<Sprite>()};
	for (Sprite* pLayer : aLayers) {
		pLayer->setTouchable(false);
		TheHouse().addChild(pLayer);
	}
	m_FallingObjectManager = New<FallingObjectManager>(std::move(aPuffs), std::move(aLayers), 1);
	m_DropTimer = 0;
}

void RoomUpgrade::EndUpgradeRoomDust()
{
	// The member is emptied first, so calling this again, or without dust, does nothing.
	if (Ref<FallingObjectManager> dust = std::exchange(m_FallingObjectManager, nullptr))
		dust->Dispose();
}

void RoomUpgrade::DropDebris()
{
	// Each piece starts above the top edge, somewhere across the room's width, and may turn either
	// way. The manager must exist, which UpdateUpgrade checks.
	constexpr double kfSpinMax = std::numbers::pi / 2;
	m_FallingObjectManager->AddObject(MathsHelper::RandomFloat(0, m_Room.GetRoomWidth()), -50, 0, 10,
									  MathsHelper::RandomFloat(-kfSpinMax, kfSpinMax), Vec2F(0, 3), 1, 0.2);
}
