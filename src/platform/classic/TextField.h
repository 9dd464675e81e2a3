#pragma once

#include "platform/classic/Node.h"
#include "platform/motion/Timer.h"
#include "platform/text/TextLayout.h"

namespace classic {
// What the player presses beside letters.
enum class Keys
{
	Backspace,
	Delete,
	Left,
	Right,
	Up,
	Down,
	Home,
	End,
	Enter,
	Escape,
	SelectAll,
	Copy,
	Cut,
	Paste,
};

// A text in a box: a label, or an input that the player types into once it has the focus. The player's
// changes send Change, the focus FocusIn and FocusOut.
class TextField : public Node
{
public:
	static constexpr double kfMargin = 2; // between the box and the text

	TextField(double fWidth = 100, double fHeight = 100) : m_fWidth(fWidth), m_fHeight(fHeight) {}

	const std::string& text() const { return m_sText; }
	void setText(const std::string& sText);
	void appendText(const std::string& sText) { setText(m_sText + sText); }

	// The format of the text shown now, and that of what is set from then on. A text that replaces another
	// keeps its format unless a new default was given.
	const TextFormat& getTextFormat() const { return m_Format; }
	void setTextFormat(const TextFormat& format) { m_Format = format, Renew(); }
	const TextFormat& defaultTextFormat() const { return m_Default; }
	void setDefaultTextFormat(const TextFormat& format);

	// Of the laid-out text; the box doesn't count.
	double textWidth() const { return Layout().Bounds().width; }
	double textHeight() const { return Layout().Bounds().height; }
	int numLines() const { return Layout().NumLines(); }

	bool isInput() const { return m_bInput; }
	void setInput(bool b);
	void setSelectable(bool b) { m_bSelectable = b; }
	void setWordWrap(bool b) { m_bWordWrap = b, Renew(); } // also whether an input has several lines
	void setMaxChars(int iMax) { m_iMaxChars = iMax; }	   // for what is typed; 0 for no limit
	void setPassword(bool b) { m_bPassword = b, Renew(); }

	// The size of the box, not a scale.
	double width() const override { return m_fWidth * std::abs(scaleX()); }
	double height() const override { return m_fHeight * std::abs(scaleY()); }
	void setWidth(double v) override { m_fWidth = v, Renew(); }
	void setHeight(double v) override { m_fHeight = v, Renew(); }
	void setFilters(Filters filters) override { m_aTextFilters = std::move(filters), Renew(); }

	// What the player does; the root passes it on to the field in focus.
	void Type(const std::string& sText);
	void Press(Keys eKey, bool bShift = false);
	void Touch(double x, double y, bool bExtend); // in its own space
	void SetFocused(bool bFocused);
	bool focused() const { return m_pBlink != nullptr; }
	// Called when the player ends a one-line input with the enter key, before it loses the focus.
	void onEnter(std::function<void()> callback) { m_OnEnter = std::move(callback); }
	void setSelection(size_t iFrom, size_t iTo); // in bytes; the caret stands at the end
	size_t caret() const { return m_iCaret; }
	Rectangle caretBounds() const;

	Rectangle localBounds() const override { return {0, 0, m_fWidth, m_fHeight}; }
	Node* mouseTarget(double x, double y) override;
	bool wantsMouse() const override { return m_bInput || Node::wantsMouse(); }

protected:
	void drawContent(cairo_t* pCairo, double fAlpha) const override;
	void renderContent(display::Painter& painter, const Matrix& here, float fAlpha) override;

private:
	void Renew();
	void Reveal();
	void Blink() { m_bCaretShown = !m_bCaretShown, m_Drawing.Renew(), Changed(); }
	void Replace(size_t iFrom, size_t iTo, const std::string& sText);
	const TextLayout& Layout() const;
	// A password shows other letters than it has.
	size_t Shown(size_t iPlace) const;
	size_t Own(size_t iShown) const;
	size_t Step(size_t iPlace, int iDirection) const;

	std::string m_sText;
	TextFormat m_Format, m_Default;
	Filters m_aTextFilters;
	double m_fWidth, m_fHeight, m_fScrollX = 0, m_fScrollY = 0;
	size_t m_iCaret = 0, m_iAnchor = 0; // what lies between them is selected
	int m_iMaxChars = 0;
	bool m_bInput = false, m_bSelectable = true, m_bWordWrap = false, m_bPassword = false,
		 m_bNewDefault = false;
	bool m_bCaretShown = false;
	Ref<Timer> m_pBlink;
	std::function<void()> m_OnEnter;
	mutable TextLayout m_Layout;
	mutable bool m_bLayoutOld = true;
	display::Drawing m_Drawing;
};
} // namespace classic
