/*
 * Builds the shape once, in the constructor, from one quad or from a face laid over a larger
 * border shape. Only the square kind keeps its quad in m_quad, so setColour reaches that kind
 * alone.
 */
#include "engine/sprite/ColouredPoly.h"

using display::Quad, display::RoundedQuad;

ColouredPoly::ColouredPoly(double x, double y, double fWidth, double fHeight, uint32_t uiColour,
						   double fAlpha, const ColouredPolyOptions& options)
	: m_w(fWidth), m_h(fHeight)
{
	if (!options.bRounded)
		addChild(m_quad = New<Quad>(fWidth, fHeight, uiColour));
	else {
		// The border is a larger shape behind; both have the same corners.
		if (options.fBorderWidth > 0)
			addChild(New<RoundedQuad>(fWidth, fHeight, options.fCornerRadius, options.uiBorderColour));
		// A negative border counts as none. A width of 100 with a border of 3 gives a face 94 wide
		// that starts at 3.
		double fInset = std::max(0.0, options.fBorderWidth);
		Ref<Quad> face =
			New<RoundedQuad>(fWidth - 2 * fInset, fHeight - 2 * fInset, options.fCornerRadius, uiColour);
		face->setPosition(fInset, fInset);
		addChild(face);
	}
	setPosition(x, y);
	setAlpha(fAlpha);
}

void ColouredPoly::setColour(uint32_t uiColour)
{
	if (m_quad)
		m_quad->setColour(uiColour);
}
