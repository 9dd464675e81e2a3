#pragma once

#include "engine/sprite/Sprite.h"
#include "world/house/room/Room.h"

class FoodBowl;
class PetBath;

// A dog or a cat that lives in the house.
// Not built yet: a pet only knows where it is.
class Pet : public Sprite
{
public:
	static constexpr int kiPetGoat = 10, kiPetPig = 11, kiXPToGift = 100;

	bool IsNPC() const { return false; }
	void CallToRoom(Room* pRoom) {}
	void EatFromBowl(FoodBowl* pBowl) {}
	void GoToBath(PetBath* pBath) {}
	int32_t GetTimeStamp() const { return 0; }
	void SetTimeStamp(int32_t iSeconds) {}
	virtual void Activate() {}
	virtual void Deactivate() {}
	virtual bool MouseClickTest(double x, double y) { return false; }

	Vec2F GetPosition() const { return Vec2F(x(), y()); }
	void SetPosition(const Vec2F& vPosition) { SetPos(vPosition); }
	int GetRoomRenderLayer() const { return m_iRoomRenderLayer; }
	void SetRoomRenderLayer(int iLayer) { m_iRoomRenderLayer = iLayer; }
	void SetLocation(Room* pRoom) { currentLocation = pRoom; }

	Weak<Room> currentLocation;

private:
	int m_iRoomRenderLayer = -1;
};
