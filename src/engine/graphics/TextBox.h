#pragma once

#include "platform/classic/TextField.h"

// The text inputs of the dialogs, which lie above the picture.
class TextBox : public classic::TextField
{
public:
	explicit TextBox(const std::optional<TextFormat>& format = {})
	{
		if (format)
			SetTextFormat(*format);
	}

	// For the text that is set afterwards.
	void SetTextFormat(const TextFormat& format) { setDefaultTextFormat(format); }
};
