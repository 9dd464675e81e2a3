/*
 * Keeps the hire, the look and the payments of a collector in the hall. The version sets how long
 * the hire lasts and which pictures are shown; a tap opens the collecting dialog, or an offer to
 * recharge once the time is up. The dialog hands its sum to StartCollection, and Update pays it
 * out while the character is locked.
 */
#include "world/functionalObject/collectors/HallCollector.h"

#include "data/player/inventory/Inventory.h"
#include "engine/sprite/SSSprite.h"
#include "engine/sprite/SpriteSheetManager.h"
#include "game/play/InPlay.h"
#include "screens/hud/HudManager.h"
#include "world/house/House.h"
#include "world/house/door/Door.h"
#include "world/house/room/Room.h"
#include "world/services/ServiceDialog.h"

#include <limits>

HallCollector::HallCollector(int x, int y, int iType, const Kind& kind)
	: FunctionalObject(x, y, kind.pID, iType), m_Kind(kind)
{}

// ---- The hire

void HallCollector::SetState(int iVersion)
{
	constexpr double kfHour = 3600, kfDay = 24 * kfHour;
	// Indexed by the version, so version 2 lasts 7 days, or 604800 seconds. Infinity stays
	// infinite however much is subtracted, so the permanent one needs no case of its own in the
	// countdown.
	constexpr double kaDurations[] = {0, kfHour, 7 * kfDay, 30 * kfDay,
									  std::numeric_limits<double>::infinity()};
	if (iVersion < NONE || iVersion > kiVersionPermanent) {
		Trace("XP COLLECTOR VERSION ERROR");
		iVersion = NONE;
	}
	m_iState = iVersion;
	m_fTimeLeft = kaDurations[iVersion];
	RefreshSprites();
}

void HallCollector::Activate(int iVersion)
{
	SetState(iVersion);
	SetDirty();
}

void HallCollector::Decline() { Activate(NONE); }

bool HallCollector::IsOnShow() const
{
	return m_iState != NONE && !Inventory::Instance()->HasItem(InventoryItem::kiHouseSitterService);
}

std::optional<double> HallCollector::GetTimeLeft() const
{
	return m_iState == kiVersionPermanent ? std::nullopt : std::optional(m_fTimeLeft);
}

void HallCollector::MouseClick(const Vec2F&)
{
	if (!IsOnShow() || !CanOpen())
		return;
	// An expired collector keeps its version and stays on show, so that a tap can offer the
	// recharge. Declining that sets the version to NONE and clears it away.
	if (IsActive())
		HudManager::Instance()->QueueDialog(CreateDialog());
	else
		ServiceDialog::OfferRecharge(m_Kind.pName, m_Kind.pShopTab, Bind(this, &HallCollector::Decline));
}

// ---- Its look

void HallCollector::RefreshSprites()
{
	m_pLook->removeChildren();
	// Without the sheet there are no pictures to make, and the look stays empty.
	if (IsOnShow() && SpriteSheetManager::Instance()->IsSpriteSheetLoaded("hall")) {
		Dress();
		Animate(std::nullopt);
	}
}

Sprite* HallCollector::AddPicture(const std::string& sImage, const Vec2F& vOffset)
{
	Ref<Sprite> picture = New<SSSprite>("hall", sImage);
	picture->centrePivot();
	picture->SetPos(m_vPosition.Add(vOffset));
	m_pLook->addChild(picture);
	return picture;
}

double HallCollector::HeightOf(const std::string& sImage)
{
	return SpriteSheetManager::Instance()->GetSpriteHeight("hall", sImage);
}

// ---- Paying

void HallCollector::StartCollection(const Reward& sum)
{
	// Start gets the new sum and the unpaid rest together: with 30 coins still to come, 50 more
	// make 80.
	const Reward all{.iXP = sum.iXP + m_Pay.GetLeft().iXP, .iCoins = sum.iCoins + m_Pay.GetLeft().iCoins};
	m_Pay.Start(all, RewardStream::PortionsOf(all));
	m_fTimePaying = 0;
	LockCharacter(true);
}

void HallCollector::Update(double fSeconds)
{
	m_fTimeLeft -= fSeconds;
	if (!m_Pay.IsRunning())
		return;
	const bool bDone = m_Pay.Update(fSeconds, PayPoint());
	// Payment goes on without pictures, but Animate must not run then, for it uses those that
	// Dress made.
	if (m_pLook->numChildren() > 0)
		Animate(bDone ? std::nullopt : std::optional(m_fTimePaying += fSeconds));
	if (bDone) {
		LockCharacter(false);
		Paid();
	}
}

// It all comes in by the door to the rest of the house.
Vec2F HallCollector::PayPoint() const
{
	const Door& door = *m_Room->GetDoorToRoom(TheHouse().GetLivingRoom());
	const display::Rectangle leaf = door.GetClickArea();
	// The share is measured from the top of the door's click area: 0.75 of a height of 200 is 150
	// down.
	return {m_Room->x() + door.x() + leaf.x + leaf.width / 2,
			door.y() + leaf.y + m_Kind.fDownTheDoor * leaf.height};
}
