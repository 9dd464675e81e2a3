#pragma once

#include "engine/sprite/Sprite.h"

class TextBox;
class TextObject;

struct NameFieldOptions
{
	double fWidth = 500, fHeight = 40;
	int iMaxChars = 20;
	std::string sHint = {}; // stands in the field while it is empty and not being typed into
	bool bEditable = true;
	std::function<void()> onFocusLost = {}, onEnter = {};
};

// One line to type into: a name, a code, a search. The typing happens on the overlay above the picture, but
// the field sees to that itself: the input follows it about, gives way to plain text while the ghost speaks
// or another menu covers it, and goes when the field is disposed of.
class NameField : public Sprite
{
public:
	NameField(const std::string& sText, NameFieldOptions options);

	// What stands in it, be that the hint.
	std::string GetText() const;
	void SetText(const std::string& sText);
	bool ShowsHint() const { return !m_Options.sHint.empty() && GetText() == m_Options.sHint; }

	// A field that can't be edited is plain text without a frame.
	void SetEditable(bool bEditable);
	bool IsEditable() const { return m_Options.bEditable; }
	void TakeFocus();

	void dispose() override;

protected:
	~NameField() override;

private:
	bool IsInView();
	void FollowFrame();
	void ChooseInk();
	void GainsFocus();
	void LosesFocus();
	void RemoveInput();

	NameFieldOptions m_Options;
	Ref<TextBox> m_Input;
	Ref<Sprite> m_Frame;
	Ref<TextObject> m_PlainText;
	bool m_bDisposed = false;
};
