/*
 * Carries a classic text format over to a display text, one setter at a time; other alignments
 * leave the old one, and empty filter lists are ignored.
 */
#include "engine/graphics/TextField.h"

TextField::TextField(double fWidth, double fHeight) : Text(fWidth, fHeight) {}

void TextField::setDefaultTextFormat(const TextFormat& format)
{
	_defaultTextFormat = format;
	setFontName(format.font);
	setFontSize(format.size);
	setColour(format.colour);
	setLeading(format.leading);
	setVAlign(display::VAlign::Top);
	if (format.align == "left" || format.align == "right")
		setHAlign(format.align);
}

void TextField::setFilters(const Filters& filters)
{
	if (!filters.empty())
		Text::setFilters(filters);
}
