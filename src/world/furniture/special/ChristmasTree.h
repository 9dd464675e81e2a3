#pragma once

#include "world/furniture/FurnitureObject.h"

// A tree whose lights go on and off twice a second.
class ChristmasTree : public FurnitureObject
{
public:
	using FurnitureObject::FurnitureObject;

	bool LightsAreOn() const { return m_bLit; }

	void Update(double fSeconds) override
	{
		FurnitureObject::Update(fSeconds);
		if (!IsOutOfUse() && (m_fLightTimer -= fSeconds) < 0)
			m_fLightTimer = 0.5, m_bLit = !m_bLit;
	}

private:
	double m_fLightTimer = 0;
	bool m_bLit = false;
};
