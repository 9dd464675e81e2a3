#pragma once

#include "world/house/special/street/HouseFront.h"
#include "world/house/special/street/SecondHomeRow.h"

// The front of whichever holiday home is being shown.
class SecondHomeExterior : public HouseFront
{
public:
	using HouseFront::HouseFront;

	// Before it is entered.
	void SetType(int iHome);
	std::string GetFunctionalRoomBGName() override;

private:
	std::optional<SecondHomeRow> m_Home;
};
