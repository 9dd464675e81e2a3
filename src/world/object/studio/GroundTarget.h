#pragma once

#include "world/object/GameObject.h"

class Person;
class Pet;

// A mark on the photo studio's floor. It holds one person or one pet, and calls them to its spot.
class GroundTarget : public GameObject
{
public:
	explicit GroundTarget(const Vec2F& vSpot);

	// Whoever is put on it is called at once.
	void SetPerson(Person* pPerson);
	void SetPet(Pet* pPet);
	void SwapWith(GroundTarget& other);
	void UpdatePosition(const Vec2F& vSpot);
	// Lets the person or the pet go.
	void ReleasePerson();

	Person* GetPerson() const;
	Pet* GetPet() const;
	double GetPhotoXOffset() const { return m_vPos.x - 150; }
	double GetPhotoYOffset() const { return m_vPos.y - 575; }

	void SetSelected(bool bSelected);
	void Update(double fSeconds) override;
	bool IsInside(double x, double y) override;

protected:
	~GroundTarget() override;

private:
	void Call();
	void CallPerson();
	void CallPet();

	Vec2F m_vPos;
	Ref<Sprite> m_pPicture, m_pGlow;
	Weak<Person> m_Person;
	Weak<Pet> m_Pet;
	double m_fPulseTime = 0;
};
