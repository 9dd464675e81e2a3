#include "world/house/room/look/RoomScroll.h"

#include "data/config/GameConfig.h"
#include "game/QMR.h"
#include "goals/tutorial/Tutorial.h"
#include "screens/hud/HudManager.h"
#include "world/character/Character.h"
#include "world/house/door/Door.h"
#include "world/house/room/Room.h"

static constexpr double kfViewCentreX = Room::kiRoomViewWidth / 2;
static constexpr double kfCamTrackSpeed = 400; // pixels a second

// How far a screen that is narrower than the smallest rooms lets them move to either side, so that their side
// doors come into view. The tutorial's arrows count on a room that stands still.
static double SmallRoomSlack()
{
	return GameConfig::DEVICE_OFFSET_X >= 0 || Tutorial::Instance()->Running() ? 0
																			   : -GameConfig::DEVICE_OFFSET_X;
}

// The smallest rooms stand where the device puts the house view. Any other room that is narrower than the
// screen stands in its middle.
bool RoomScroll::SetRoomOffsetX(double fOffset, bool bClamp)
{
	bool bSmallest = m_Room.GetRoomWidth() == Room::kiRoomViewWidth;
	double fWanted = fOffset;
	if (bClamp && bSmallest)
		fOffset = std::clamp(fOffset, -SmallRoomSlack(), SmallRoomSlack());
	else if (bClamp) {
		double fSpare = QMR::kiScreenWidth - m_Room.GetRoomWidth();
		fOffset = fSpare >= 0 ? std::trunc(fSpare / 2) : std::clamp(fOffset, fSpare, 0.0);
	}
	if (m_Room.IsDisplayed() && std::trunc(fOffset) != std::trunc(m_RoomOffsetX))
		HudManager::Instance()->RemoveAllContextMenus();
	m_RoomOffsetX = fOffset;
	// On whole pixels, or the picture would blur while it moves.
	m_Room.setX(std::round(fOffset) + (bSmallest ? GameConfig::DEVICE_OFFSET_X : 0));
	return fOffset != fWanted;
}

void RoomScroll::SetRoomOffsetY(double fOffset, bool bReset)
{
	m_RoomOffsetY = bReset ? 0 : fOffset;
	m_Room.setY(m_RoomOffsetY);
}

static bool Reaches(double fFrom, double fTo, double fFromBelow, double fFromAbove)
{
	return (fFrom < fFromBelow && fTo >= fFromBelow) || (fFrom > fFromAbove && fTo <= fFromAbove);
}

bool RoomScroll::ScrollRoomX(double fStep, bool bClamp)
{
	double fFrom = m_RoomOffsetX;
	SetRoomOffsetX(fFrom + fStep, bClamp);
	return Reaches(fFrom, fFrom + fStep, Room::kiRoomViewWidth - m_Room.GetRoomWidth(), 0);
}

bool RoomScroll::ScrollRoomY(double fStep, bool bReset)
{
	double fFrom = m_RoomOffsetY;
	SetRoomOffsetY(fFrom + fStep, bReset);
	return Reaches(fFrom, fFrom + fStep, 0, 0);
}

void RoomScroll::SetRoomOffsetXFromDoor(Door* pDoor)
{
	SetRoomOffsetX(pDoor ? kfViewCentreX - pDoor->GetDoorEntryPos().x : 0, true);
}

double RoomScroll::GetRoomViewCentreX() const { return kfViewCentreX - m_RoomOffsetX; }

void RoomScroll::StartTrackingPlayer()
{
	if (!Tutorial::Instance()->Running())
		m_bCamModeTrackPlayer = true;
}

void RoomScroll::UpdateCamera(double fSeconds)
{
	Character* pPlayer = m_bCamModeTrackPlayer ? m_Room.GetPlayerCharacter() : nullptr;
	if (!pPlayer)
		return;
	double fStep = kfCamTrackSpeed * fSeconds;
	SetRoomOffsetX(
		std::clamp(kfViewCentreX - pPlayer->GetPosition().x, m_RoomOffsetX - fStep, m_RoomOffsetX + fStep),
		true);
}
