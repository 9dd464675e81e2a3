#pragma once

#include <algorithm>

#include "platform/picture/Filter.h"
#include "platform/text/TextFormat.h"

class TextField;

// What the labels of the picture and those of the layers above it have in common.
namespace TextLook {
constexpr uint32_t kuiColour = 0xFEF2D1, kuiOutline = 0x8A464C, kuiFrameLine = 0x005592;
constexpr uint32_t kuiHint = 0xA39598; // what an empty input asks for

inline Filters Outline(uint32_t uiColour) { return {Filter::Glow(uiColour, 1, 5, 5, 5)}; }

// What stands on scenery (a room's name, a timer, a price) has one small dark plate in place of an outline,
// and reads alike on any wall.
void PutOnPlate(TextField* pField);

// One size smaller until the text fits its box or is as small as allowed.
template <class Field> void ShrinkToFit(Field* pField, double fWidth, double fHeight, int iMinSize)
{
	while (pField->textWidth() > fWidth - 4 || pField->textHeight() > fHeight - 6) {
		TextFormat format = pField->getTextFormat();
		format.size = static_cast<int>(format.size) - 1;
		if (format.size < iMinSize)
			return;
		pField->setTextFormat(format);
	}
}

// For what people write, which may be of any length: the end goes when it doesn't fit.
void CutToFit(TextField* pField, double fWidth, double fHeight);
} // namespace TextLook

// What an empty input asks for. `Field` is a text of either kind.
struct InputHint
{
	std::optional<std::string> sText{};

	template <class Field> void Show(Field& field) const
	{
		if (sText && field.text().empty())
			field.setText(*sText);
	}
	template <class Field> void TakeAway(Field& field) const
	{
		if (sText && field.text() == *sText)
			field.setText("");
	}
	// What somebody has written, or nothing.
	template <class Field> std::string AnswerIn(const Field& field) const
	{
		return field.text() == sText ? "" : field.text();
	}
};

struct TextOptions
{
	int iSize = 18;
	int iWidth = 320;
	int iHeight = 120;
	std::string sAlign = "center";
	std::string sFont = "ERASBD.TTF";
	uint32_t uiColour = TextLook::kuiColour;
	bool bOutline = true;
	uint32_t uiOutlineColour = TextLook::kuiOutline;
	bool bUnderline = false;
	bool bShrinkToFit = false;
	int iMinFontSize = 10;
	bool bDropShadow = false;

	// An outline, or one soft shadow: both together look as if printed twice.
	Filters Outline() const;
};

struct EditingOptions
{
	bool bTakeFocus = false; // only a FlashTextObject can
	bool bMultiline = false;
	std::optional<std::string> placeholder{};
	uint32_t uiFrameColour = 0xFFFFFF;
};
