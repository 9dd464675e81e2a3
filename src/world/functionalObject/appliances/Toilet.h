#pragma once

#include "engine/audio/SoundManager.h"
#include "world/functionalObject/appliances/Appliance.h"

class Person;
class SpriteAnimator;

// The bath, for all its name. While its soap lasts it foams and the family is clean. One person at a time
// may have it.
class Toilet : public Appliance
{
public:
	Toilet(int x, int y, int iType);

	void SetupAnimation() override;
	void RefreshSprites() override;
	void UpgradeObject(bool bPay = true) override;
	void MouseClick(const Vec2F& vTap) override;
	void Update(double fSeconds) override;

	// Tells where to bathe. Refused while anybody has it, that person too.
	bool Reserve(Person* pPerson, Vec2F& vSpot);
	bool CanReserve(const Person* pPerson) const;
	void CancelReservation(const Person* pPerson);
	bool PersonInside(const Person* pPerson) const { return pPerson && GetPerson() == pPerson; }
	// Somebody who has left the house holds nothing.
	Person* GetPerson() const;

protected:
	~Toilet() override;

private:
	void PlayStockSound() const override { SoundManager::PlayOneOfThree("BathStock"); }

	Weak<Person> m_Person;
	Ref<Sprite> m_Shadow, m_Bubbles;
	Ref<SpriteAnimator> m_BubbleAnimator;
};
