/*
 * Sets a text with Pango and answers where its parts lie. Set hands over font, wrapping and text,
 * then works out m_fX, a shift that aligns text without wrapping. Results with an x include that
 * shift, and PlaceAt takes it off again. Places in the text are offsets in bytes of UTF-8, while
 * lengths inside Pango are whole units, PANGO_SCALE to one of ours.
 */
#include "platform/text/TextLayout.h"

#include <pango/pangocairo.h>

#include "platform/text/Fonts.h"

using display::Rectangle;

static double Points(int iUnits) { return double(iUnits) / PANGO_SCALE; }

TextLayout::TextLayout() : m_pLayout(pango_layout_new(Fonts::Context())) {}

TextLayout::~TextLayout() { g_object_unref(m_pLayout); }

void TextLayout::Set(const std::string& sText, const TextFormat& format, double fWidth, Wrap eWrap)
{
	PangoFontDescription* pFont = pango_font_description_new();
	pango_font_description_set_family(pFont, format.font.empty() ? "Sans" : format.font.c_str());
	// An absolute size ignores the resolution of the screen; below 1 it is raised to 1.
	pango_font_description_set_absolute_size(pFont, std::max(1.0, format.size) * PANGO_SCALE);
	pango_font_description_set_weight(pFont, format.bold ? PANGO_WEIGHT_BOLD : PANGO_WEIGHT_NORMAL);
	pango_font_description_set_style(pFont, format.italic ? PANGO_STYLE_ITALIC : PANGO_STYLE_NORMAL);
	pango_layout_set_font_description(m_pLayout, pFont);
	pango_font_description_free(pFont);

	// A new list even without underline, as it replaces the one from an earlier call.
	PangoAttrList* pAttributes = pango_attr_list_new();
	if (format.underline)
		pango_attr_list_insert(pAttributes, pango_attr_underline_new(PANGO_UNDERLINE_SINGLE));
	pango_layout_set_attributes(m_pLayout, pAttributes);
	pango_attr_list_unref(pAttributes);

	bool bCentre = format.align == "center", bRight = format.align == "right";
	pango_layout_set_alignment(m_pLayout, bCentre  ? PANGO_ALIGN_CENTER
										  : bRight ? PANGO_ALIGN_RIGHT
												   : PANGO_ALIGN_LEFT);
	pango_layout_set_wrap(m_pLayout, eWrap == Wrap::Anywhere ? PANGO_WRAP_WORD_CHAR : PANGO_WRAP_WORD);
	// To Pango -1 means no wrapping, so a negative width is raised to 0 to keep it from meaning
	// the same.
	pango_layout_set_width(m_pLayout,
						   eWrap == Wrap::None ? -1 : static_cast<int>(std::max(0.0, fWidth) * PANGO_SCALE));
	pango_layout_set_spacing(m_pLayout, static_cast<int>(format.leading * PANGO_SCALE));
	pango_layout_set_text(m_pLayout, sText.c_str(), static_cast<int>(sText.size()));
	m_iLength = sText.size();

	m_fX = 0;
	// Pango has no width to align in here. A text 60 wide in 100 is shifted by 20 when centred, by
	// 40 when right; one that is too wide starts at 0.
	if (eWrap == Wrap::None && (bCentre || bRight))
		m_fX = std::max(0.0, (fWidth - Bounds().width) / (bCentre ? 2 : 1));
}

void TextLayout::Draw(cairo_t* pCairo, uint32_t uiColour) const
{
	// Keeps the shift and the colour from the caller's later drawing.
	cairo_save(pCairo);
	cairo_translate(pCairo, m_fX, 0);
	cairo_set_source_rgb(pCairo, (uiColour >> 16 & 255) / 255.0, (uiColour >> 8 & 255) / 255.0,
						 (uiColour & 255) / 255.0);
	pango_cairo_show_layout(pCairo, m_pLayout);
	cairo_restore(pCairo);
}

Rectangle TextLayout::Bounds() const
{
	PangoRectangle r;
	// The logical extents, not the ink: they count the full height of lines, so an empty text
	// still has one, and letters may reach beyond them.
	pango_layout_get_extents(m_pLayout, nullptr, &r);
	return {m_fX + Points(r.x), Points(r.y), Points(r.width), Points(r.height)};
}

int TextLayout::NumLines() const { return pango_layout_get_line_count(m_pLayout); }

Rectangle TextLayout::CaretAt(size_t iPlace) const
{
	PangoRectangle r;
	pango_layout_get_cursor_pos(m_pLayout, static_cast<int>(std::min(iPlace, m_iLength)), &r, nullptr);
	return {m_fX + Points(r.x), Points(r.y), 0, Points(r.height)};
}

size_t TextLayout::PlaceAt(double x, double y) const
{
	int iPlace = 0, iTrailing = 0;
	// Within 1e5 the product with PANGO_SCALE, about 1.02e8, still fits an int.
	auto units = [](double f) { return static_cast<int>(std::clamp(f, -1e5, 1e5) * PANGO_SCALE); };
	pango_layout_xy_to_index(m_pLayout, units(x - m_fX), units(y), &iPlace, &iTrailing);
	const char* pText = pango_layout_get_text(m_pLayout);
	// iTrailing counts characters, not bytes: on the far half of a two-byte letter it is 1, and
	// the place moves on by 2.
	return g_utf8_offset_to_pointer(pText + iPlace, iTrailing) - pText;
}

size_t TextLayout::Step(size_t iPlace, int iDirection) const
{
	const char* pText = pango_layout_get_text(m_pLayout);
	int iCount = 0;
	// One entry per character and one for the end, so places are turned from bytes into characters
	// and back.
	const PangoLogAttr* pPlaces = pango_layout_get_log_attrs_readonly(m_pLayout, &iCount);
	int i =
		static_cast<int>(g_utf8_pointer_to_offset(pText, pText + std::min(iPlace, m_iLength))) + iDirection;
	// Passes over what no caret may split, such as a letter and its combining accent. iDirection
	// is 1 or -1; with 0 this might never end.
	while (i > 0 && i < iCount - 1 && !pPlaces[i].is_cursor_position)
		i += iDirection;
	return g_utf8_offset_to_pointer(pText, std::clamp(i, 0, iCount - 1)) - pText;
}

std::vector<Rectangle> TextLayout::Range(size_t iFrom, size_t iTo) const
{
	std::vector<Rectangle> aParts;
	PangoLayoutIter* pIter = pango_layout_get_iter(m_pLayout);
	do {
		PangoLayoutLine* pLine = pango_layout_iter_get_line_readonly(pIter);
		// The part of the range in this line: with a line from 10 to 15, a range from 12 to 20
		// gives 12 to 15.
		int iStart = std::max(pLine->start_index, static_cast<int>(iFrom));
		int iEnd = std::min(pLine->start_index + pLine->length, static_cast<int>(iTo));
		// In a do loop this still goes through the condition, and so on to the next line.
		if (iStart >= iEnd)
			continue;
		int y0 = 0, y1 = 0, *pRanges = nullptr, iRanges = 0;
		pango_layout_iter_get_line_yrange(pIter, &y0, &y1);
		// One line can give several pieces when it mixes writing directions; the array holds a
		// start and an end for each, and is ours to free.
		pango_layout_line_get_x_ranges(pLine, iStart, iEnd, &pRanges, &iRanges);
		for (int i = 0; i < iRanges; ++i)
			aParts.push_back({m_fX + Points(pRanges[2 * i]), Points(y0),
							  Points(pRanges[2 * i + 1] - pRanges[2 * i]), Points(y1 - y0)});
		g_free(pRanges);
	} while (pango_layout_iter_next_line(pIter));
	pango_layout_iter_free(pIter);
	return aParts;
}
