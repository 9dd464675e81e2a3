#pragma once

#include "world/house/special/OrderBoard.h"

// What stands in front of the house while it is shown: the grocer's board and stall, once there is a garden
// to supply them, and the bird table.
class FrontGarden
{
public:
	explicit FrontGarden(Room& exterior);

	// When the exterior's sheet is there. What stands already stays.
	void PutUp();
	void TakeDown();
	// The ghost introduces the stall, if he never has, as soon as the player is idle.
	void ArmIntroduction() { m_fMessageDelay = 0.25; }
	void Update(double fSeconds);

private:
	void UpdateIntroduction(double fSeconds);

	Room& m_Room;
	OrderBoard m_Board;
	Weak<GameObject> m_pStall, m_pBirdTable;
	std::optional<double> m_fMessageDelay;
};
