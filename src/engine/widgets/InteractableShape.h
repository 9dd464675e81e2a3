#pragma once

#include "engine/sprite/ColouredPoly.h"

// A coloured area that carries a number: one of the hair colours to pick from, say. Whoever is touched on it
// finds it two levels up.
class InteractableShape : public Sprite
{
public:
	InteractableShape(double x, double y, double fWidth, double fHeight, uint32_t uiColour, int iTag);
	int tag() const { return m_Tag; }

private:
	int m_Tag;
};
