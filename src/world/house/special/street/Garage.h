#pragma once

#include "world/house/special/SpecialRoom.h"

class Car;
class GarageDoor;
class LaterOnFade;
class Poster;

// Where the car is kept, once a quest has fixed it up. Its poster buys and sells the car. All that stands in
// it is of its sheet, and comes and goes with that.
class Garage : public SpecialRoom
{
public:
	Garage(uint32_t uiID, const std::string& sName, int iType);

	// Both are there only while the player is.
	Car* GetCar() const;
	GarageDoor* GetGarageDoor() const;
	// A new one, with a full tank. False when there is a car already, or no such type.
	bool AddCar(int iType);
	// Covers the time for which the car is away, and then calls it back.
	void StartFadeCeremony();

	std::string GetFunctionalRoomBGName() override;
	void spriteSheetLoaded() override;
	void EnterAtHome() override;
	void Update(double fSeconds) override;
	void Exit() override;
	void ExitAfterFade() override;
	void MouseDownHandler(const classic::Event& event) override;
	bool MouseUpHandler(const classic::Event& event) override;

protected:
	~Garage() override;

private:
	static bool IsFixedUp();
	bool IsDriveOn() const;
	void ShowOwnedCar();
	void ShowState();
	void PosterTapped();
	void sellAnswer(int iAnswer);

	Weak<Car> m_pCar;
	Weak<GarageDoor> m_pDoor;
	Weak<Poster> m_pPoster;
	Weak<LaterOnFade> m_pFade; // on the HUD
	bool m_bRoomClean = false; // as it is shown
};
