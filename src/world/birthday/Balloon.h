#pragma once

#include "engine/sprite/Sprite.h"

class FallingObjectManager;
class Room;

// A balloon that bobs in a room until it is popped. Its three pictures lie on the room's front layer.
class Balloon : public Object
{
public:
	enum Mode
	{
		MODE_BIRTHDAY, // it announces whose birthday it is
		MODE_TEASER,   // it pays a little, and asks for dates of birth
	};

	Balloon(Room* pRoom, double x, double y, Mode eMode);
	~Balloon() override;

	// At a point of its room.
	bool TouchDetection(const Vec2F& vPoint) const;
	void TouchResponse();
	void Update(double fSeconds);

	void Invalidate();
	bool IsValid() const { return m_IsValid; }

	Room* GetRoom() const { return m_Room; }
	Sprite* GetSprite() const { return m_Sprite; }
	Sprite* GetDebrisLayer() const { return m_DebrisLayer; }
	Sprite* GetPopSprite() const { return m_PopFlash; }

private:
	void Bob(double fSeconds);
	void Burst(double fSeconds);
	void Popped();

	Weak<Room> m_Room;
	Vec2F m_vRest;
	Mode m_Mode;
	Ref<Sprite> m_Sprite, m_PopFlash, m_DebrisLayer;
	Ref<FallingObjectManager> m_FallingObjectManager;
	double m_BobTimer = 0, m_PopScale = 0;
	bool m_bBurst = false, m_IsValid = true;
};
