/*
 * Adds a cubicle door to a special room and passes it the sheet's loading, the updates and the
 * taps.
 */
#include "world/house/special/indoors/BathRoom.h"

#include "world/house/door/RoomlessDoor.h"

BathRoom::BathRoom(uint32_t uiID, const std::string& sName, int iType)
	: SpecialRoom(uiID, sName, iType), m_ToiletDoor(New<RoomlessDoor>())
{
	AddToRoomLayer(m_ToiletDoor, kiRoomLayerFore);
}

BathRoom::~BathRoom() = default;

void BathRoom::spriteSheetLoaded()
{
	m_ToiletDoor->refreshSprite();
	SpecialRoom::spriteSheetLoaded();
}

void BathRoom::Update(double fSeconds)
{
	SpecialRoom::Update(fSeconds);
	m_ToiletDoor->Update(fSeconds);
}

bool BathRoom::MouseUpHandler(const classic::Event& event)
{
	// The door is asked first; a tap that it doesn't take goes on to the base.
	if (!TakeTapOn(m_ToiletDoor, event))
		return SpecialRoom::MouseUpHandler(event);
	m_ToiletDoor->Tap(ToRoomPoint(event));
	return true;
}
