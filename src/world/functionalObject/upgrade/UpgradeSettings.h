#pragma once

#include "engine/utility/Vec2F.h"

// What a kind of working object says of its two upgrades.
struct UpgradeSettings
{
	struct Model
	{
		int iPlayerLevel = 0; // as it is shown; from then on the model is offered
		const char* pName = "";
	};

	const char* pStatName = ""; // its rows of the upgrade table have this in their names
	std::array<Model, 2> aModels{};
	// In the room: the middle of the buttons' lower edge, and of the crate's.
	Vec2F vButtons{}, vCrate{};
};
