#pragma once

#include "platform/display/Drawing.h"
#include "platform/picture/Filter.h"
#include "platform/text/TextLayout.h"

namespace display {
enum class VAlign
{
	Top,
	Centre,
	Bottom,
};

// A text in a box, in whose width it wraps. It takes touches over the whole box.
class Text : public Node
{
public:
	static constexpr double kfMargin = 2; // between the box and the text

	Text(double fWidth, double fHeight, std::string sText = "");

	const std::string& text() const { return m_sText; }
	void setText(std::string sText);
	const std::string& fontName() const { return m_Format.font; }
	void setFontName(std::string sName);
	double fontSize() const { return m_Format.size; }
	void setFontSize(double fSize);
	uint32_t colour() const { return m_Format.colour; }
	void setColour(uint32_t uiRGB);
	void setHAlign(std::string sAlign); // "left", "center" or "right"
	void setVAlign(VAlign eAlign) { m_eVAlign = eAlign, Renew(); }
	void setFilters(Filters filters) { m_aFilters = std::move(filters), Renew(); }
	const Filters& filters() const { return m_aFilters; }
	void setLeading(double fPixels);
	// A rounded plate behind the letters, as large as they need.
	void setPlate(uint32_t uiRGB, double fAlpha);

	// The laid-out text inside the box, which it may overflow.
	Rectangle textBounds() const;
	int lineCount() const { return Layout().NumLines(); }

	// The size of the box, not a scale.
	void setWidth(double v) override { m_fWidth = v, m_bLayoutOld = true, Renew(); }
	void setHeight(double v) override { m_fHeight = v, Renew(); }

	void dispose() override;
	void render(Painter& painter, const Matrix& parent, float fAlpha, bool bMoved) override;
	Rectangle localBounds() const override { return {0, 0, m_fWidth, m_fHeight}; }
	std::string shownText(Rectangle& where) const override { return where = textBounds(), m_sText; }

private:
	void Renew() { m_Drawing.Renew(), Changed(); }
	const TextLayout& Layout() const;
	double PlateMargin() const { return 3 + m_Format.size / 4; }
	Rectangle PlateArea() const;
	void DrawPlate(cairo_t* pCairo) const;

	std::string m_sText;
	TextFormat m_Format;
	VAlign m_eVAlign = VAlign::Centre;
	Filters m_aFilters;
	uint32_t m_uiPlate = 0;
	double m_fPlateAlpha = 0;
	double m_fWidth, m_fHeight;
	mutable TextLayout m_Layout;
	mutable bool m_bLayoutOld = true;
	Drawing m_Drawing;
};
} // namespace display
