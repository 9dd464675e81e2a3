/*
 * Declares a special room that owns one more door, a cubicle's, which it creates itself and keeps
 * for as long as the room lives.
 */
#pragma once

#include "world/house/special/SpecialRoom.h"

class RoomlessDoor;

// The bathroom with its bath and its toilet cubicle.
class BathRoom : public SpecialRoom
{
public:
	BathRoom(uint32_t uiID, const std::string& sName, int iType);

	RoomlessDoor* GetToiletDoor() const { return m_ToiletDoor; }
	void spriteSheetLoaded() override;
	void Update(double fSeconds) override;
	bool MouseUpHandler(const classic::Event& event) override;

protected:
	~BathRoom() override;

private:
	Ref<RoomlessDoor> m_ToiletDoor;
};
