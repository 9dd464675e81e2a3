#pragma once

#include <span>

class FunctionalObject;

// One kind of working object: where it stands and how it is made.
struct FunctionalObjectKind
{
	enum Arrival
	{
		WithRoom,
		InBox, // it works from the start, but is seen only once it is unpacked
	};

	int iType;
	int iRoomID, x, y, iLayer;
	Arrival eArrival;
	Ref<FunctionalObject> (*make)(const FunctionalObjectKind& kind);
};

// Those of a room are updated, and offered taps, in this order.
std::span<const FunctionalObjectKind> FunctionalObjectKinds();
