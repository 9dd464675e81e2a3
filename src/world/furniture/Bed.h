#pragma once

#include "world/furniture/FurnitureObject.h"
#include "world/furniture/parts/RestCeremony.h"

class FlashAnimationEffect;
class Person;

// A piece of furniture to sleep in, for one person at a time. Once an hour the player's own nap brings
// energy.
class Bed : public FurnitureObject
{
public:
	Bed(int iGridX, int iGridY, uint32_t uiID, FurnitureSettings settings);

	// False for whoever holds it already, and while somebody else does, unless forced.
	bool ReserveBed(Person* pPerson, bool bForce = false);
	// The holder gives it back.
	void CancelBedReservation(Person* pPerson);
	// The holder is sent off, unless that is the excepted person, or ill.
	void ForceCancelReservation(Person* pExcept = nullptr);
	void RemovePersonFromObject() override;
	bool IsReservedForPerson(const Person* pPerson) const { return GetReservedForPerson() == pPerson; }
	Person* GetReservedForPerson() const;

	// The covers are turned while somebody lies in it.
	void SetOccupiedSprite(bool bOccupied);
	virtual bool Occupied() const { return m_bOccupied; }
	bool ContainsIllPerson() const;
	// The point is in the room's space.
	virtual bool TouchedMattress(double x, double y) const;

	// The power nap; true when it has begun.
	bool SleepCeremony();

	void Update(double fSeconds) override;
	void Destroy() override;

protected:
	~Bed() override;
	std::string PictureName() const override;
	void ImageLoadedPostSetup() override;
	bool ShowCeremony() const override { return !m_Ceremony.IsPlaying(); }

private:
	void Free();
	void RemoveNapEffect();

	Weak<Person> m_Person;
	bool m_bOccupied = false;
	RestCeremony m_Ceremony;
	Weak<FlashAnimationEffect> m_flashAnimEffect;
};
