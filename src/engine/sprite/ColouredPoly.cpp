#include "engine/sprite/ColouredPoly.h"

using display::Quad, display::RoundedQuad;

ColouredPoly::ColouredPoly(double x, double y, double fWidth, double fHeight, uint32_t uiColour,
						   double fAlpha, bool bRounded, double fCornerRadius, double fBorderWidth,
						   uint32_t uiBorderColour)
	: m_w(fWidth), m_h(fHeight)
{
	if (!bRounded)
		addChild(m_quad = New<Quad>(fWidth, fHeight, uiColour));
	else {
		// The border is a larger shape behind; both have the same corners.
		if (fBorderWidth > 0)
			addChild(New<RoundedQuad>(fWidth, fHeight, fCornerRadius, uiBorderColour));
		double fInset = std::max(0.0, fBorderWidth);
		Ref<Quad> face = New<RoundedQuad>(fWidth - 2 * fInset, fHeight - 2 * fInset, fCornerRadius, uiColour);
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
