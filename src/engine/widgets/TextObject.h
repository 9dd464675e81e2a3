#pragma once

#include "engine/graphics/TextField.h"
#include "engine/sprite/Sprite.h"
#include "engine/widgets/TextLook.h"

class SpriteAnimator;

// Nearly every text on the screen: titles, prices, captions, messages. It has the game's font, colour and
// outline, can shrink until it fits its box, look like an input field, and pulse to draw the eye. It never
// takes touches.
class TextObject : public Sprite
{
public:
	static constexpr uint32_t DEFAULT_TEXT_COLOUR = TextLook::kuiColour;
	static constexpr uint32_t DEFAULT_OUTLINE_COLOUR = TextLook::kuiOutline;

	// The box has its upper left corner at (x, y). Without the outline there is no drop shadow either.
	TextObject(const std::string& sText, int x, int y, const TextOptions& options = {});

	void SetColour(uint32_t uiColour);
	// The look of an input field, with a hint while it is empty; typing needs a FlashTextObject.
	void EnableEditing(int iMaxChars, const EditingOptions& options = {});
	void DisableEditing();
	bool editingEnabled() const;
	// Empty while the hint shows.
	std::string text() const;
	// A text that shrank keeps its smaller size; SetTextSize starts anew.
	void SetText(const std::string& sText);
	void SetTextSize(int iSize);
	TextField* GetTextField() const { return m_Text; }
	// These move the text inside the label.
	void SetX(double x) { m_Text->setX(x); }
	void SetY(double y) { m_Text->setY(y); }
	void TextInputGainsFocus() { m_Hint.TakeAway(*m_Text); }
	void TextInputLoseFocus() { m_Hint.Show(*m_Text); }

	// Grows and shrinks about its middle, once a second.
	void Pulse();
	void StopPulse();
	void Update();
	// The label's own place, also while it pulses.
	void SetSpriteX(int x);
	void SetSpriteY(int y);

	void dispose() override;

protected:
	~TextObject() override;

private:
	double PulseShare() const { return m_align == "left" ? 8 : 2; }

	Ref<TextField> m_Text;
	std::string m_CurrentText; // when editing began
	Ref<Sprite> m_InputFrame;
	uint32_t m_uiFrameColour = 0;
	bool m_bResizeText;
	int32_t m_iMinFontSize;
	Ref<SpriteAnimator> m_Animator;
	Ref<Sprite> m_SuperSprite; // turns about its middle for the pulse
	std::string m_align;
	int32_t m_x = 0, m_y = 0;
	InputHint m_Hint;
	int m_iPulseListener = 0;
};
