#pragma once

#include "platform/base/ValueFwd.h"

// A piece of furniture as it is saved: two ids, two packed words and a time.
struct FurnitureRecord
{
	static constexpr int FURNITURE_VERSION = 3;

	uint32_t uiRoomID = 0, uiFurnitureID = 0;
	int iCategory = 0, iIndex = 0; // the category's code, and the row in it
	int iGridX = 0, iGridY = 0;	   // what does not fit is saved as the nearest that does
	bool bStored = false, bFlipped = false;
	int iVersion = FURNITURE_VERSION;
	double fTimeStamp = 0;

	static FurnitureRecord FromValue(const Value& record);
	Value ToValue() const;
};
