#pragma once

#include "world/house/special/street/FrontGarden.h"
#include "world/house/special/street/HouseFront.h"

// The front of the house, which carries its name. Every visit begins here.
class Exterior : public HouseFront
{
public:
	Exterior(uint32_t uiID, const std::string& sHouseName);

	void HouseNameChanged(const std::string& sName);
	std::string GetFunctionalRoomBGName() override;
	// The player has reached the grocer's level while standing here.
	void LoadStall();
	void StopAudio();

	void spriteSheetLoaded() override;
	void Enter() override;
	void Exit() override;
	void ExitAfterFade() override;
	void Update(double fSeconds) override;
	bool MouseUpHandler(const classic::Event& event) override;

	bool m_ShowWelcomeOverlay = false; // while a new resident is being welcomed

protected:
	std::string GetChangedRoomOriginalName() const override { return "Exterior"; }

private:
	FrontGarden m_FrontGarden{*this};
};
