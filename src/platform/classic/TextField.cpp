/*
 * Lays out, edits and draws a text in a box. Places are byte offsets into m_sText, but a
 * password's layout holds dots instead, so Shown and Own convert on the way into the layout and
 * back. A change of text or format goes through Renew, which marks the layout old and has Reveal
 * scroll and redraw; Layout makes it anew when next asked. Typing, pasting and deleting end in
 * Replace, which sends Change.
 */
#include "platform/classic/TextField.h"

#include <SDL.h>
#include <cairo.h>
#include <glib.h>

#include <cstring>

#include "platform/base/Bind.h"
#include "platform/classic/Root.h"

using namespace classic;

static const char* const ksDot = "\u2022"; // for every letter of a password

// UTF-8 continuation bytes have the form 10xxxxxx; any other byte begins a letter.
static bool StartsLetter(char c) { return (c & 0xC0) != 0x80; }

static int CountLetters(const std::string& sText, size_t iFrom = 0, size_t iTo = std::string::npos)
{
	// iTo may lie past the end, iFrom may not.
	auto begin = sText.begin() + iFrom, end = sText.begin() + std::min(iTo, sText.size());
	return static_cast<int>(std::count_if(begin, end, StartsLetter));
}

static size_t PlaceOfLetter(const std::string& sText, int iLetter)
{
	// Once the count is used up it still skips continuation bytes, so the result is the start of a
	// letter or the end of the text. In "aéb", where é takes two bytes, letter 2 is at byte 3.
	size_t i = 0;
	while (i < sText.size() && (iLetter > 0 || !StartsLetter(sText[i])))
		iLetter -= StartsLetter(sText[i++]);
	return i;
}

void TextField::setText(const std::string& sText)
{
	// A new default is taken over once. After that a format from setTextFormat lasts through later
	// texts, until another default is given.
	if (std::exchange(m_bNewDefault, false))
		m_Format = m_Default;
	m_sText = sText;
	m_iCaret = m_iAnchor = m_sText.size();
	Renew();
}

void TextField::setDefaultTextFormat(const TextFormat& format)
{
	m_Default = format;
	m_bNewDefault = true;
	// Typing goes through Replace, which doesn't look at the default, so an empty field has to
	// take it here.
	if (m_sText.empty())
		setText("");
}

void TextField::setInput(bool b)
{
	m_bInput = b;
	if (!b)
		Root::Hidden(this);
	Renew();
}

void TextField::Renew()
{
	m_bLayoutOld = true;
	Reveal();
}

const TextLayout& TextField::Layout() const
{
	// The layout and its flag are mutable so that const methods such as textWidth can lay out on
	// demand.
	if (std::exchange(m_bLayoutOld, false)) {
		std::string sDots;
		for (int i = m_bPassword ? CountLetters(m_sText) : 0; i > 0; --i)
			sDots += ksDot;
		TextLayout::Wrap eWrap = !m_bWordWrap ? TextLayout::Wrap::None
								 : m_bInput	  ? TextLayout::Wrap::Anywhere
											  : TextLayout::Wrap::Words;
		m_Layout.Set(m_bPassword ? sDots : m_sText, m_Format, m_fWidth - 2 * kfMargin, eWrap);
	}
	return m_Layout;
}

size_t TextField::Shown(size_t iPlace) const
{
	// The dot takes three bytes in UTF-8, so the place after two letters of a password is byte 6
	// of the layout, however long the letters themselves are.
	return m_bPassword ? CountLetters(m_sText, 0, iPlace) * std::strlen(ksDot) : iPlace;
}

size_t TextField::Own(size_t iShown) const
{
	// The way back: byte 6 of the dots is letter 2, whose own place is then counted out in
	// m_sText.
	return m_bPassword ? PlaceOfLetter(m_sText, static_cast<int>(iShown / std::strlen(ksDot))) : iShown;
}

size_t TextField::Step(size_t iPlace, int iDirection) const
{
	return Own(Layout().Step(Shown(iPlace), iDirection));
}

Rectangle TextField::caretBounds() const
{
	Rectangle r = Layout().CaretAt(Shown(m_iCaret));
	return {r.x + kfMargin - m_fScrollX, r.y + kfMargin - m_fScrollY, 0, r.height};
}

// Scrolls a text that is larger than its box so that the caret shows.
void TextField::Reveal()
{
	// Shows the caret at once after a change or move, even if it had just blinked off.
	m_bCaretShown = focused();
	// The first clamp scrolls no further than it takes to show fFrom to fTo, the second keeps the
	// scroll within the text. With a box of 100, a text of 300 and a caret at 150, a scroll of 0
	// becomes 50 and one of 200 becomes 150. The inner max keeps the limits in order when the
	// caret is higher than the box.
	auto scroll = [](double fScroll, double fFrom, double fTo, double fText, double fBox) {
		fScroll = std::clamp(fScroll, fTo - fBox, std::max(fTo - fBox, fFrom));
		return std::clamp(fScroll, 0.0, std::max(0.0, fText - fBox));
	};
	if (focused()) {
		Rectangle r = Layout().CaretAt(Shown(m_iCaret)), all = Layout().Bounds();
		m_fScrollX = scroll(m_fScrollX, r.x, r.x, all.width, m_fWidth - 2 * kfMargin);
		m_fScrollY = scroll(m_fScrollY, r.y, r.bottom(), all.height, m_fHeight - 2 * kfMargin);
	} else
		m_fScrollX = m_fScrollY = 0;
	m_Drawing.Renew();
	Changed();
}

void TextField::setSelection(size_t iFrom, size_t iTo)
{
	m_iAnchor = std::min(iFrom, m_sText.size()), m_iCaret = std::min(iTo, m_sText.size());
	Reveal();
}

void TextField::SetFocused(bool bFocused)
{
	// The timer is also the focus flag that focused() reads, so it has to be set or cleared before
	// Reveal asks. Stopping the old one first keeps two from blinking at once.
	if (m_pBlink)
		m_pBlink->stop();
	m_pBlink = bFocused ? Timer::Every(0.5, Bind(this, &TextField::Blink)) : nullptr;
	m_iAnchor = m_iCaret;
	Reveal();
}

void TextField::Replace(size_t iFrom, size_t iTo, const std::string& sText)
{
	// iFrom must be the smaller place: the difference is unsigned and would wrap to a huge length.
	m_sText.replace(iFrom, iTo - iFrom, sText);
	m_iCaret = m_iAnchor = iFrom + sText.size();
	// Text, caret and scroll are up to date before the event goes out, so listeners can read them.
	Renew();
	Event event(EventType::Change, this);
	dispatchEvent(event);
}

void TextField::Type(const std::string& sTyped)
{
	// What comes from the clipboard may be anything.
	char* pValid = g_utf8_make_valid(sTyped.c_str(), static_cast<gssize>(sTyped.size()));
	std::string sText;
	// Going byte by byte leaves longer letters whole, as their bytes are all 0x80 or more; without
	// the cast they could be negative and be dropped. Other control characters, such as a carriage
	// return, are left out.
	for (const char* p = pValid; *p; ++p)
		if (*p == '\n' && m_bWordWrap)
			sText += *p;
		else if (*p == '\n' || *p == '\t')
			sText += ' ';
		else if (static_cast<unsigned char>(*p) >= ' ' && *p != 127)
			sText += *p;
	g_free(pValid);

	size_t iFrom = std::min(m_iCaret, m_iAnchor), iTo = std::max(m_iCaret, m_iAnchor);
	if (m_iMaxChars > 0) {
		// The selected letters are about to be replaced, so they count as room: with a limit of
		// 10, 9 letters and 3 of them selected, 4 fit. It can be negative, since setText ignores
		// the limit.
		int iRoom = m_iMaxChars - CountLetters(m_sText) + CountLetters(m_sText, iFrom, iTo);
		sText.resize(PlaceOfLetter(sText, std::max(0, iRoom)));
	}
	if (m_bInput && (!sText.empty() || iFrom != iTo))
		Replace(iFrom, iTo, sText);
}

void TextField::Press(Keys eKey, bool bShift)
{
	size_t iFrom = std::min(m_iCaret, m_iAnchor), iTo = std::max(m_iCaret, m_iAnchor);
	bool bSelected = iFrom != iTo;
	// With shift the anchor stays and the selection stretches to the new place; without it both
	// ends meet there.
	auto move = [&](size_t iPlace) { setSelection(bShift ? m_iAnchor : iPlace, iPlace); };
	auto moveLine = [&](double fLines) {
		Rectangle r = Layout().CaretAt(Shown(m_iCaret));
		// Aims at the middle of the neighbouring line, taken to be as high as this one: for -1
		// that is half a line above the caret's top.
		move(Own(Layout().PlaceAt(r.x, r.y + r.height * (0.5 + fLines))));
	};
	switch (eKey) {
	case Keys::Backspace:
	case Keys::Delete:
		if (!bSelected)
			eKey == Keys::Backspace ? iFrom = Step(iFrom, -1) : iTo = Step(iTo, 1);
		if (m_bInput && iFrom != iTo)
			Replace(iFrom, iTo, "");
		break;
	case Keys::Left:
		// Without shift, an arrow key first drops the selection and puts the caret at its near end
		// instead of taking a step.
		move(bSelected && !bShift ? iFrom : Step(m_iCaret, -1));
		break;
	case Keys::Right:
		move(bSelected && !bShift ? iTo : Step(m_iCaret, 1));
		break;
	case Keys::Up:
		moveLine(-1);
		break;
	case Keys::Down:
		moveLine(1);
		break;
	case Keys::Home:
		// A point far to the left and just below the top of the caret's line, so that the layout
		// finds the line's beginning.
		move(Own(Layout().PlaceAt(-1e4, Layout().CaretAt(Shown(m_iCaret)).y + 1)));
		break;
	case Keys::End:
		move(Own(Layout().PlaceAt(1e4, Layout().CaretAt(Shown(m_iCaret)).y + 1)));
		break;
	case Keys::Enter:
		if (m_bWordWrap)
			return Type("\n");
		// Called through a copy, as the callback may replace m_OnEnter while it runs.
		if (auto onEnter = m_OnEnter)
			onEnter();
		Root::Hidden(this); // unless the focus has been moved on
		break;
	case Keys::Escape:
		Root::Instance()->setFocus(nullptr);
		break;
	case Keys::SelectAll:
		setSelection(0, m_sText.size());
		break;
	case Keys::Copy:
	case Keys::Cut:
		if (bSelected && !m_bPassword) {
			SDL_SetClipboardText(m_sText.substr(iFrom, iTo - iFrom).c_str());
			if (eKey == Keys::Cut && m_bInput)
				Replace(iFrom, iTo, "");
		}
		break;
	case Keys::Paste:
		if (char* pText = SDL_GetClipboardText()) {
			Type(pText);
			SDL_free(pText);
		}
		break;
	}
}

void TextField::Touch(double x, double y, bool bExtend)
{
	// Undoes the margin and scroll that caretBounds and drawContent add.
	size_t iPlace = Own(Layout().PlaceAt(x - kfMargin + m_fScrollX, y - kfMargin + m_fScrollY));
	setSelection(bExtend ? m_iAnchor : iPlace, iPlace);
}

Node* TextField::mouseTarget(double x, double y)
{
	return mouseEnabled() && localBounds().contains(x, y) ? this : nullptr;
}

void TextField::drawContent(cairo_t* pCairo, double fAlpha) const
{
	const TextLayout& layout = Layout();
	cairo_save(pCairo);
	// Selection, letters and caret overlap. Drawn as a group they fade as one picture; faded
	// singly, the selection would show through the letters.
	if (fAlpha < 1)
		cairo_push_group(pCairo);
	// An input scrolls and is cut at its box; a label may run beyond it, which is why
	// renderContent measures its text.
	if (m_bInput) {
		cairo_rectangle(pCairo, 0, 0, m_fWidth, m_fHeight);
		cairo_clip(pCairo);
	}
	cairo_translate(pCairo, kfMargin - m_fScrollX, kfMargin - m_fScrollY);
	if (focused() && m_bSelectable) {
		cairo_set_source_rgb(pCairo, 0.66, 0.82, 1);
		size_t iFrom = Shown(std::min(m_iCaret, m_iAnchor)), iTo = Shown(std::max(m_iCaret, m_iAnchor));
		for (const Rectangle& r : layout.Range(iFrom, iTo))
			cairo_rectangle(pCairo, r.x, r.y, r.width, r.height);
		cairo_fill(pCairo);
	}
	if (m_aTextFilters.empty())
		layout.Draw(pCairo, m_Format.colour);
	else
		drawFiltered(pCairo, m_aTextFilters, [&](cairo_t* p) { layout.Draw(p, m_Format.colour); });
	if (m_bCaretShown) {
		Rectangle r = layout.CaretAt(Shown(m_iCaret));
		double w = std::max(1.5, m_Format.size / 14);
		uint32_t c = m_Format.colour;
		cairo_set_source_rgb(pCairo, (c >> 16 & 255) / 255.0, (c >> 8 & 255) / 255.0, (c & 255) / 255.0);
		// The caret is centred on its place but starts at least one pixel inside the box, so the
		// clip doesn't cut a wide one at the left edge.
		cairo_rectangle(pCairo, std::max(r.x - w / 2, m_fScrollX - 1), r.y, w, r.height);
		cairo_fill(pCairo);
	}
	if (fAlpha < 1) {
		cairo_pop_group_to_source(pCairo);
		cairo_paint_with_alpha(pCairo, fAlpha);
	}
	cairo_restore(pCairo);
}

void TextField::renderContent(display::Painter& painter, const Matrix& here, float fAlpha)
{
	if (m_sText.empty() && !focused())
		return;
	Rectangle area = localBounds();
	if (!m_bInput) {
		Rectangle text = Layout().Bounds();
		double fReach = 2 + m_Format.size / 8 + Reach(m_aTextFilters);
		area = {text.x + kfMargin - fReach, text.y + kfMargin - fReach, text.width + 2 * fReach,
				text.height + 2 * fReach};
	}
	m_Drawing.render(painter, here, fAlpha, area, [this](Pixels& pixels, const Matrix& m) {
		cairo_surface_t* pSurface = pixels.CreateSurface();
		cairo_t* pCairo = cairo_create(pSurface);
		cairo_translate(pCairo, m.tx, m.ty);
		cairo_scale(pCairo, m.a, m.d);
		// Drawn opaque, as m_Drawing.render is given fAlpha itself.
		drawContent(pCairo, 1);
		cairo_destroy(pCairo);
		cairo_surface_destroy(pSurface);
	});
}
