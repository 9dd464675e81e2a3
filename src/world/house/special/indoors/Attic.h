#pragma once

#include "world/house/special/SpecialRoom.h"

// The room under the roof, with the telescope.
class Attic : public SpecialRoom
{
public:
	using SpecialRoom::SpecialRoom;

	void EnterAtHome() override;
	void Update(double fSeconds) override;

protected:
	void DrawRoom(bool bLoad = false) override;

private:
	static void CheckRepair();
};
