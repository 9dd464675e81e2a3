#pragma once

#include "engine/sprite/Sprite.h"

class TextObject;

// The plate of three lines above a working object that offers an upgrade or its skip, with the middle of its
// lower edge at the origin. The room tests it for taps.
class UpgradeSign : public Sprite
{
public:
	using Lines = std::array<std::string, 3>;

	UpgradeSign();
	void SetLines(const Lines& asLines);

protected:
	~UpgradeSign() override;

private:
	std::array<Ref<TextObject>, 3> m_aLines;
};
