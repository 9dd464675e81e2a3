/*
 * Hangs a sign for an unlocked order list in the room's rear layer, and keeps that list running
 * through Update.
 */
#include "world/house/special/OrderBoard.h"

#include "goals/grocer/ChallengeManager.h"
#include "world/house/room/Room.h"
#include "world/object/GrocerSign.h"

static GrocersList& OrderList(int iList) { return *ChallengeManager::Instance()->GetChallenge(iList); }

void OrderBoard::PutUp()
{
	// Otherwise a second call would lose track of the first sign.
	TakeDown();
	if (!OrderList(m_Place.iList).IsUnlocked())
		return;
	auto onTap = [iList = m_Place.iList] {
		if (OrderList(iList).Enabled())
			OrderList(iList).ShowList();
	};
	m_Sign = m_Room.AddGameObject(
		New<GrocerSign>(m_Place.x, m_Place.y, m_Place.pSheet, m_Place.pImage, onTap), Room::kiRoomLayerRear);
}

void OrderBoard::TakeDown()
{
	// The pointer is emptied first, so a repeated call does nothing.
	if (GameObject* pSign = std::exchange(m_Sign, nullptr))
		m_Room.RemoveGameObject(pSign);
}

void OrderBoard::Update(double fSeconds)
{
	// A list unlocked after PutUp runs at once, but its sign waits for the next PutUp.
	if (GrocersList& list = OrderList(m_Place.iList); list.IsUnlocked())
		list.Update(fSeconds);
}
