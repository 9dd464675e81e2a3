#pragma once

#include "world/house/special/OrderBoard.h"
#include "world/house/special/SpecialRoom.h"

// Where wool becomes yarn and yarn becomes clothes.
class SewingRoom : public SpecialRoom
{
public:
	SewingRoom(uint32_t uiID, const std::string& sName, int iType);

	void spriteSheetLoaded() override;
	void EnterAtHome() override;
	void ExitAfterFade() override;
	void Update(double fSeconds) override;

private:
	OrderBoard m_Board;
};
