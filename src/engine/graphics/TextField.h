#pragma once

#include "platform/text/Text.h"

// A text of the game's screens, formatted as the classic text fields are. It takes no typing: the player
// types into a TextBox above the picture.
class TextField : public display::Text
{
public:
	explicit TextField(double fWidth = 320, double fHeight = 120);

	// The laid-out text, not the box.
	int textWidth() const { return static_cast<int>(textBounds().width); }
	double textHeight() const { return textBounds().height; }

	// The field's own format: changed through the reference it shows once it is set again. It puts the text
	// at the top of the box; only "left" and "right" change how it is aligned.
	TextFormat& defaultTextFormat() { return _defaultTextFormat; }
	TextFormat& getTextFormat() { return _defaultTextFormat; }
	void setDefaultTextFormat(const TextFormat& format);
	void setTextFormat(const TextFormat& format) { setDefaultTextFormat(format); }
	// Once there are filters they can be replaced, not taken away.
	void setFilters(const Filters& filters);
	void appendText(const std::string& sText) { setText(text() + sText); }

	// What classic fields have and this one only remembers.
	bool selectable = false, embedFonts = false, displayAsPassword = false, wordWrap = false,
		 focusRect = false;
	bool background = false;
	std::string type, htmlText;
	uint32_t maxChars = 0, backgroundColor = 0, borderColor = 0;
	int32_t numLines = 0;

private:
	TextFormat _defaultTextFormat;
};
