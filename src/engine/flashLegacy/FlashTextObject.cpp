/*
 * Wraps a classic text field in a sprite, shrinks its text to the box where the options ask for
 * it, and can turn it into a framed input and back. The constructor formats and fills the field;
 * SetText, SetColour and SetTextSize then change it and fit it again. EnableEditing keeps the
 * current text, opens the field to typing and lays a frame behind it. DisableEditing closes it and
 * falls back on the kept text.
 */
#include "engine/flashLegacy/FlashTextObject.h"

#include "engine/asset/AssetManager.h"
#include "platform/classic/Root.h"

using classic::EventType;

FlashTextObject::FlashTextObject(const std::string& sText, int x, int y, const TextOptions& options)
	: m_Text(New<classic::TextField>(options.iWidth, options.iHeight)),
	  m_bResizeText(options.bShrinkToFit),
	  m_iMinFontSize(options.iMinFontSize)
{
	setMouseEnabled(false);
	std::string sFontName = AssetManager::Instance()->RequestFont(options.sFont).value_or("");
	// Set before the text, because a classic field gives its default format to text that is set
	// afterwards.
	m_Text->setDefaultTextFormat({.font = sFontName,
								  .size = double(options.iSize),
								  .colour = options.uiColour,
								  .underline = options.bUnderline,
								  .align = options.sAlign});
	if (options.bOutline)
		m_Text->setFilters(options.Outline());
	m_Text->setPosition(x, y);
	m_Text->setSelectable(false);
	m_Text->setMouseEnabled(false);
	m_Text->setWordWrap(true);
	m_Text->setText(sText);
	addChild(m_Text);
	ShrinkToFit();
}

void FlashTextObject::ShrinkToFit()
{
	if (m_bResizeText)
		TextLook::ShrinkToFit(m_Text.get(), m_Text->width(), m_Text->height(), m_iMinFontSize);
}

void FlashTextObject::SetColour(uint32_t uiColour)
{
	TextFormat format = m_Text->defaultTextFormat();
	format.colour = uiColour;
	m_Text->setTextFormat(format);
	ShrinkToFit();
}

void FlashTextObject::SetText(const std::string& sText)
{
	if (sText.empty())
		return;
	m_Text->setText(sText);
	ShrinkToFit();
}

void FlashTextObject::SetTextSize(int iSize)
{
	// Starts from the format of the shown text, not from the default one, so a colour given by
	// SetColour stays.
	TextFormat format = m_Text->getTextFormat();
	format.size = iSize;
	m_Text->setTextFormat(format);
	ShrinkToFit();
}

void FlashTextObject::EnableEditing(int iMaxChars, const EditingOptions& options)
{
	m_CurrentText = m_Text->text();
	m_Text->setInput(true);
	m_Text->setSelectable(true);
	m_Text->setMouseEnabled(true);
	m_Text->setMaxChars(iMaxChars);
	m_Text->setWordWrap(options.bMultiline);
	if (options.placeholder) {
		m_Hint.sText = options.placeholder;
		LosesFocus();
		m_CurrentText = m_Text->text();
		// A second call without DisableEditing in between would otherwise leave two listeners for
		// each event.
		m_Text->removeEventListener(m_iFocusIn);
		m_Text->removeEventListener(m_iFocusOut);
		m_iFocusIn = m_Text->addEventListener(EventType::FocusIn, Bind(this, &FlashTextObject::GainsFocus));
		m_iFocusOut = m_Text->addEventListener(EventType::FocusOut, Bind(this, &FlashTextObject::LosesFocus));
	}
	if (options.bTakeFocus)
		classic::Root::Instance()->setFocus(m_Text);

	double w = m_Text->width(), h = m_Text->height();
	// Built once and used again by later calls, so its width and colour stay those of the first
	// call.
	if (!m_InputFrame) {
		m_InputFrame = New<FlashSprite>();
		m_InputFrame->graphics.lineStyle(3, TextLook::kuiFrameLine);
		m_InputFrame->graphics.beginFill(options.uiFrameColour);
		m_InputFrame->graphics.drawRoundRect(0, 0, w, h, 11, 11);
		m_InputFrame->graphics.endFill();
		m_InputFrame->setScale9Grid({10, 10, w - 20, h - 20}); // its corners and line keep their form
		m_InputFrame->setPosition(m_Text->x() - 3, m_Text->y() - 3);
	}
	// An earlier single-line call may have squeezed the frame; this brings back its full height
	// before the new choice is made.
	m_InputFrame->setScaleY(1);
	if (!options.bMultiline)
		m_InputFrame->setHeight(1.5 * m_Text->textHeight());
	addChildAt(m_InputFrame, 0);
}

void FlashTextObject::DisableEditing()
{
	// The ids go back to 0, so a later call does not remove a listener by an old id.
	m_Text->removeEventListener(std::exchange(m_iFocusIn, 0));
	m_Text->removeEventListener(std::exchange(m_iFocusOut, 0));
	m_Text->setInput(false);
	m_Text->setSelectable(false);
	m_Text->setMouseEnabled(false);
	m_Text->setMaxChars(0);
	m_Text->setWordWrap(true);
	if (m_Text->text().empty())
		m_Text->setText(m_CurrentText);
	removeChild(m_InputFrame);
	GainsFocus();
	ShrinkToFit();
}
