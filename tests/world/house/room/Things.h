#pragma once

#include "engine/sprite/SpriteContainer.h"
#include "world/character/Character.h"
#include "world/family/Person.h"
#include "world/furniture/FurnitureObject.h"
#include "world/house/room/Room.h"

// Somebody who is none of the family, with a body of that kind.
template <class Body = Character> Ref<Person> Stranger(uint32_t uiID)
{
	return New<Person>(uiID, Person::kiGenderMale,
					   [](Person* p) { return New<Body>(p, p->GetGender(), Character::kiSkinColourWhite); });
}

// A piece of furniture that is in the way of everything.
struct Piece : FurnitureObject
{
	Piece(const char* sCategory, int iType, int iFloorY = 450)
		: FurnitureObject(0, 0, 1, {sCategory}), m_iType(iType)
	{
		m_vPosition = m_vFloorPos = Vec2F(300, iFloorY);
	}
	int GetObjectType() const override { return m_iType; }
	bool CollidesWithRoomMarkers() const override { return !GetRoom()->GetRoomMarkerRectList().empty(); }
	bool CollidesWithRect(const Rect& rect) const override { return rect.x < fCoversUpTo; }
	void RestorePosition() override {}
	void SetWidth(int iWidth) { m_iWidth = iWidth, m_iImageHeight = 100; }

	double fCoversUpTo = 0;
	int m_iType;
};
