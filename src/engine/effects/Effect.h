#pragma once

#include "engine/sprite/Sprite.h"

// Something that plays once at a place and is gone.
class Effect : public Sprite
{
public:
	virtual void Update(double fSeconds) {}
	bool ShouldDestroy() const { return m_bDestroy; }

protected:
	bool m_bDestroy = false;
};
