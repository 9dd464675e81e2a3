#pragma once

#include <span>

class FunctionalObject;

// One kind of working object: where it stands and what class it has.
struct FunctionalObjectKind
{
	enum Arrival
	{
		WithRoom,
		InBox, // it works from the start, but is seen only once it is unpacked
	};

	struct Class
	{
		Ref<FunctionalObject> (*make)(const FunctionalObjectKind& kind);
		bool bProducer;
	};

	int iType;
	int iRoomID, x, y, iLayer;
	Arrival eArrival;
	Class type;
};

// Those of a room are updated, and offered taps, in this order.
std::span<const FunctionalObjectKind> FunctionalObjectKinds();
