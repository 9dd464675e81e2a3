/*
 * Shows a text in a box and keeps two results: the layout, and the drawing made from it. Setters
 * that move letters or change their size mark the layout as old, and Layout() sets it again when
 * it is next asked for. Those that change only colour, plate, filters or vertical place just call
 * Renew. Painting goes from plate to letters to filters.
 */
#include "platform/text/Text.h"

#include <cairo.h>

using namespace display;

Text::Text(double fWidth, double fHeight, std::string sText)
	: m_sText(std::move(sText)), m_fWidth(fWidth), m_fHeight(fHeight)
{
	m_Format.align = "center";
}

template <class T> static bool Change(T& field, T value)
{
	// Compared before the move, so that setting the same value again causes no new drawing.
	bool bChanges = field != value;
	field = std::move(value);
	return bChanges;
}

void Text::setText(std::string sText)
{
	if (Change(m_sText, std::move(sText)))
		m_bLayoutOld = true, Renew();
}

void Text::setFontName(std::string sName)
{
	if (Change(m_Format.font, std::move(sName)))
		m_bLayoutOld = true, Renew();
}

void Text::setFontSize(double fSize)
{
	if (Change(m_Format.size, fSize))
		m_bLayoutOld = true, Renew();
}

void Text::setColour(uint32_t uiRGB)
{
	// The layout holds no colour, Draw is given it, so the lines stay as they are.
	if (Change(m_Format.colour, uiRGB))
		Renew();
}

void Text::setHAlign(std::string sAlign)
{
	if (Change(m_Format.align, std::move(sAlign)))
		m_bLayoutOld = true, Renew();
}

void Text::setLeading(double fPixels)
{
	if (Change(m_Format.leading, fPixels))
		m_bLayoutOld = true, Renew();
}

void Text::setPlate(uint32_t uiRGB, double fAlpha)
{
	m_uiPlate = uiRGB;
	m_fPlateAlpha = fAlpha;
	// A plate drops the filters set before it; those set afterwards stay.
	m_aFilters.clear();
	Renew();
}

const TextLayout& Text::Layout() const
{
	// A box 100 wide leaves 96 for the lines, a margin of 2 being kept on both sides.
	if (std::exchange(m_bLayoutOld, false))
		m_Layout.Set(m_sText, m_Format, m_fWidth - 2 * kfMargin, TextLayout::Wrap::Words);
	return m_Layout;
}

Rectangle Text::textBounds() const
{
	Rectangle r = Layout().Bounds();
	double fFree = m_fHeight - r.height;
	r.x += kfMargin;
	// In a box 40 high, a layout 30 high starts at 2, 5 or 8. When the text is too high fFree is
	// negative, and centred text sticks out equally above and below.
	r.y += m_eVAlign == VAlign::Top ? kfMargin : m_eVAlign == VAlign::Centre ? fFree / 2 : fFree - kfMargin;
	return r;
}

void Text::dispose()
{
	m_Drawing.free();
	Node::dispose();
}

// A line has air above its letters, so that plates of lines one below the other don't overlap.
Rectangle Text::PlateArea() const
{
	const double fAside = PlateMargin(), fAir = m_Format.size / 10;
	const Rectangle letters = textBounds();
	// At size 20 the plate reaches 8 beyond both sides and starts 2 lower; the height shrinks by
	// the same 2, so the foot stays.
	return {letters.x - fAside, letters.y + fAir, letters.width + 2 * fAside, letters.height - fAir};
}

void Text::DrawPlate(cairo_t* pCairo) const
{
	const Rectangle plate = PlateArea();
	// No more than half the height, or the corners would overlap: a plate 18 high gets 9 and round
	// ends.
	const double r = std::min(plate.height / 2, 12.0);
	const double fRight = plate.x + plate.width, fFoot = plate.y + plate.height;
	cairo_new_path(pCairo);
	// Cairo joins each arc to the end of the one before with a straight line, which makes the
	// sides.
	cairo_arc(pCairo, fRight - r, plate.y + r, r, -M_PI_2, 0);
	cairo_arc(pCairo, fRight - r, fFoot - r, r, 0, M_PI_2);
	cairo_arc(pCairo, plate.x + r, fFoot - r, r, M_PI_2, M_PI);
	cairo_arc(pCairo, plate.x + r, plate.y + r, r, M_PI, -M_PI_2);
	cairo_close_path(pCairo);
	cairo_set_source_rgba(pCairo, (m_uiPlate >> 16 & 255) / 255.0, (m_uiPlate >> 8 & 255) / 255.0,
						  (m_uiPlate & 255) / 255.0, m_fPlateAlpha);
	cairo_fill(pCairo);
}

void Text::render(Painter& painter, const Matrix& parent, float fAlpha, bool bMoved)
{
	// Comes before the test for an empty text, so that the node is placed even when it shows
	// nothing.
	const Matrix& here = place(parent, bMoved);
	if (m_sText.empty())
		return;
	// Letters may reach a little beyond their line, and filters further.
	Rectangle area = textBounds();
	double fReach = 2 + m_Format.size / 8 + Reach(m_aFilters) + (m_fPlateAlpha > 0 ? PlateMargin() : 0);
	area = {area.x - fReach, area.y - fReach, area.width + 2 * fReach, area.height + 2 * fReach};
	m_Drawing.render(painter, here, fAlpha, area, [this](Pixels& pixels, const Matrix& m) {
		cairo_surface_t* pSurface = pixels.CreateSurface();
		cairo_t* pCairo = cairo_create(pSurface);
		cairo_translate(pCairo, m.tx, m.ty);
		cairo_scale(pCairo, m.a, m.d);
		if (m_fPlateAlpha > 0)
			DrawPlate(pCairo);
		// Only now, as the plate is already measured in the box. The letters start from the
		// layout's own origin, and Draw adds the horizontal shift itself.
		cairo_translate(pCairo, kfMargin, textBounds().y - Layout().Bounds().y);
		Layout().Draw(pCairo, m_Format.colour);
		cairo_destroy(pCairo);
		cairo_surface_destroy(pSurface);
		// Last, so that the filters work on the finished plate and letters.
		ApplyFilters(pixels, m_aFilters, m.a, m.d);
	});
}
