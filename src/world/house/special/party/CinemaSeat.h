#pragma once

#include "world/house/special/party/PartyPlace.h"

// One of the cinema's armchairs.
class CinemaSeat : public PartyPlace
{
public:
	CinemaSeat(int x, int y);

private:
	void PutInPlace(Character& guest) override;
};
