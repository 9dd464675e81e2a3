#pragma once

#include "world/object/GameObject.h"
#include "world/services/RewardStream.h"

class CarFigure;
class Garage;
class Person;
class ServiceStats;
class WobblingObject;
struct CarModel;

// The car in the garage. A tap sends the owner for a drive, from which they come back with experience; then
// it needs hours, or jewels, to be refuelled. All that lasts of it is in the inventory.
class Car : public GameObject
{
public:
	static constexpr int CAR_TYPE_URBAN_CAR = 0, CAR_TYPE_SUV = 1, CAR_TYPE_SPORTS = 2, CAR_TYPE_RV = 3;
	static bool IsType(int iType);

	// Its nose at x, its wheels on y. The garage's sheet has to be there.
	Car(Garage& garage, int x, int y, int iType);

	int getType() const { return m_iType; }
	const std::string& GetModel() const;
	// In jewels.
	int GetSaleValue() const;
	bool CanActivate() const { return SecondsUntilFuelled() == 0; }
	bool PersonInside() const { return m_eState != CAR_STATIONARY; }

	// The driver has reached its door.
	void SetPerson(Person* pDriver);
	void DriveIn();

	void MouseClick(const Vec2F& vTap) override;
	void Update(double fSeconds) override;
	// A drive that is under way ends at once, and is paid.
	void Exit() override;

protected:
	~Car() override;

private:
	enum State
	{
		CAR_STATIONARY,
		CAR_WAIT_DOOR,
		CAR_DRIVE_OFF,
		CAR_OFF_SCREEN,
		CAR_DRIVE_IN,
		CAR_DISHING_XP,
	};

	const ServiceStats& Row() const;
	int SecondsUntilFuelled() const;
	void RefuelAnswer(int iAnswer);
	void WaitForDoor();
	void DriveOff(double fSeconds);
	void DriveHome(double fSeconds);
	void Park();
	void Pay(double fSeconds);

	Garage& m_Garage;
	const int m_iType;
	const CarModel& m_Model;
	Ref<CarFigure> m_pFigure;
	Ref<WobblingObject> m_pKey;
	Weak<Person> m_pDriver;
	State m_eState = CAR_STATIONARY;
	RewardStream m_Pay;
	double m_fSpeed = 0;
};
