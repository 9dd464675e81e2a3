#pragma once

#include "engine/sprite/SpriteContainer.h"
#include "world/character/Character.h"
#include "world/family/Person.h"
#include "world/furniture/FurnitureObject.h"
#include "world/house/room/Room.h"

// A person whose pose the test sets.
struct Body : Character
{
	explicit Body(uint32_t uiID) : Character(uiID, Person::kiGenderMale) {}
	bool GetIsSitting() const override { return bSitting; }
	bool GetIsSleeping() const override { return bSleeping; }
	bool GetIsIll() const override { return bIll; }

	bool bSitting = false, bSleeping = false, bIll = false;
};

inline Ref<Person> PersonWith(uint32_t uiID, Ref<Character> body)
{
	return New<Person>(uiID, Person::kiGenderMale, std::move(body));
}

// A piece of furniture that is in the way of everything.
struct Piece : FurnitureObject
{
	Piece(const char* sCategory, int iType, int iFloorY = 450)
		: FurnitureObject(300, iFloorY, 1, {sCategory}), m_iType(iType)
	{}
	int GetObjectType() const override { return m_iType; }
	bool CollidesWithRoomMarkers() const override { return !GetRoom()->GetRoomMarkerRectList().empty(); }
	bool CollidesWithRect(const Rect& rect) const override { return rect.x < fCoversUpTo; }
	void SetWidth(int iWidth) { m_pSpriteContainer->SetSize(iWidth, 100); }

	double fCoversUpTo = 0;
	int m_iType;
};
