/*
 * Adds one filled rectangle at (x, y) as a child, its corners rounded with radius 10 only on iOS.
 */
#include "engine/widgets/InteractableShape.h"

#include "engine/utility/EngineSwitches.h"

InteractableShape::InteractableShape(double x, double y, double fWidth, double fHeight, uint32_t uiColour,
									 int iTag)
	: m_Tag(iTag)
{
	addChild(New<ColouredPoly>(x, y, fWidth, fHeight, uiColour, 1,
							   ColouredPolyOptions{.bRounded = EngineSwitches::IS_IOS, .fCornerRadius = 10}));
}
