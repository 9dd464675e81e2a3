#pragma once

#include "engine/sprite/Sprite.h"

// The round-cornered frame from which somebody speaks who isn't in the room: a head alone would hang in the
// air.
class Medallion : public Sprite
{
public:
	static constexpr double kfSize = 132;

	// A head and shoulders stands on the frame's lower edge; a mugshot, which has room for long hair all
	// around, shows its middle.
	enum class Of
	{
		Bust,
		Mugshot,
	};
	Medallion(const Ref<Sprite>& head, Of eKind);
};
