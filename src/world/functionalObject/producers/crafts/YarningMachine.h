#pragma once

#include "world/functionalObject/producers/crafts/OldMachine.h"

// Spins and weaves crops and wool into yarn and cloth.
class YarningMachine : public OldMachine
{
public:
	YarningMachine(int x, int y, int iType);

private:
	void StoreFood() override;
};
