#pragma once

#include <string>
#include <vector>

#include "platform/display/Geometry.h"
#include "platform/text/TextFormat.h"

typedef struct _cairo cairo_t;
typedef struct _PangoLayout PangoLayout;

// A text broken into lines and measured. Places are counted in bytes of the text.
class TextLayout
{
public:
	enum class Wrap
	{
		None,
		Words,
		Anywhere, // a word longer than the line is broken
	};

	TextLayout();
	~TextLayout();
	TextLayout(const TextLayout&) = delete;
	TextLayout& operator=(const TextLayout&) = delete;

	void Set(const std::string& sText, const TextFormat& format, double fWidth, Wrap eWrap);
	void Draw(cairo_t* pCairo, uint32_t uiColour) const;

	display::Rectangle Bounds() const;
	int NumLines() const;

	// For the caret and the selection.
	display::Rectangle CaretAt(size_t iPlace) const;
	size_t PlaceAt(double x, double y) const;
	// The next place for a caret before (-1) or after (1) the given one; a letter with its accents is one
	// step.
	size_t Step(size_t iPlace, int iDirection) const;
	std::vector<display::Rectangle> Range(size_t iFrom, size_t iTo) const;

private:
	PangoLayout* m_pLayout;
	double m_fX = 0; // lines that are not wrapped are placed by us
	size_t m_iLength = 0;
};
