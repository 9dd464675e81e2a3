#pragma once

#include "engine/sprite/Sprite.h"

class TextObject;

// "Burn time:" and, below it, a time that runs down. It goes by itself after a moment. Its origin is its
// middle.
class FurnitureTimeLabel : public Sprite
{
public:
	FurnitureTimeLabel(const std::string& sLabel, double fSeconds);

protected:
	~FurnitureTimeLabel() override;

private:
	void Tick();

	Ref<TextObject> m_pTime;
	double m_fSeconds;
	int m_iTicksLeft = 3;
};
