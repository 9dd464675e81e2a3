#pragma once

#include "engine/sprite/Sprite.h"
#include "platform/display/Image.h"

struct ColouredPolyOptions
{
	bool bRounded = false;
	double fCornerRadius = 25;
	double fBorderWidth = 0;
	uint32_t uiBorderColour = 0;
};

// A plain rectangle, square or with round corners and a border: panels, dimmed backgrounds, shadows,
// highlights, and with alpha 0 the touch areas that nobody sees.
class ColouredPoly : public Sprite
{
public:
	ColouredPoly(double x, double y, double fWidth, double fHeight, uint32_t uiColour, double fAlpha,
				 const ColouredPolyOptions& options = {});

	// A rounded one keeps its colour.
	void setColour(uint32_t uiColour);
	// Where it stands, at the size that it was made with.
	display::Rectangle getRect() const { return {x(), y(), m_w, m_h}; }

private:
	Ref<display::Quad> m_quad; // when it is square
	double m_w, m_h;
};
