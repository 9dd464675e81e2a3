#pragma once

#include "engine/flashLegacy/FlashSprite.h"
#include "engine/widgets/TextLook.h"
#include "platform/classic/TextField.h"

// A text on the layers above the picture. It looks as a TextObject does, and can become a framed input that
// the player types into: names of pets, memories, messages.
class FlashTextObject : public classic::Sprite
{
public:
	static constexpr uint32_t DEFAULT_TEXT_COLOUR = TextLook::kuiColour;
	static constexpr uint32_t DEFAULT_OUTLINE_COLOUR = TextLook::kuiOutline;

	FlashTextObject(const std::string& sText, int x, int y, const TextOptions& options = {});

	// Of the text shown now, which takes its first size again.
	void SetColour(uint32_t uiColour);
	// The hint shows while the input is empty and has no focus.
	void EnableEditing(int iMaxChars, const EditingOptions& options = {});
	// An input left empty shows the text that it had before.
	void DisableEditing();
	bool editingEnabled() const { return m_Text->isInput(); }
	std::string text() const { return m_Hint.AnswerIn(*m_Text); } // empty while the hint shows
	// An empty text is ignored.
	void SetText(const std::string& sText);
	void SetTextSize(int iSize);
	classic::TextField* GetTextField() const { return m_Text; }
	classic::TextField* GetText() const { return m_Text; }
	void SetX(double x) { m_Text->setX(x); }
	void SetY(double y) { m_Text->setY(y); }

private:
	void ShrinkToFit();
	void GainsFocus() { m_Hint.TakeAway(*m_Text); }
	void LosesFocus() { m_Hint.Show(*m_Text); }

	Ref<classic::TextField> m_Text;
	std::string m_CurrentText;
	Ref<FlashSprite> m_InputFrame;
	bool m_bResizeText;
	int32_t m_iMinFontSize;
	InputHint m_Hint;
	int m_iFocusIn = 0, m_iFocusOut = 0;
};
