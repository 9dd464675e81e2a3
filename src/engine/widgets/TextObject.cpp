/*
 * Shows a text field inside an inner sprite, so that the pulse can shift that sprite's pivot while
 * the label keeps its place. New text goes through SetText, which also shrinks it when asked to.
 * Editing changes the field's settings, draws a frame behind it and may show a hint, which text()
 * reports as empty. After dispose the field is gone: SetText does nothing and text() is empty, but
 * the methods for colour, size and editing still need it.
 */
#include "engine/widgets/TextObject.h"

#include "engine/asset/AssetManager.h"
#include "engine/graphics/Graphics.h"
#include "engine/sprite/SpriteAnimator.h"

void TextLook::PutOnPlate(TextField* pField)
{
	pField->setColour(kuiColour);
	pField->setPlate(0x4A2028, 0.78);
}

void TextLook::CutToFit(TextField* pField, double fWidth, double fHeight)
{
	const auto fits = [=] { return pField->textWidth() <= fWidth && pField->textHeight() <= fHeight; };
	if (fits())
		return;
	const std::string sWhole = pField->text();
	// Bytes of the form 10xxxxxx continue a UTF-8 letter, so the cut moves back to where that
	// letter starts.
	const auto showBeginning = [&](size_t iEnd) {
		while (iEnd > 0 && (sWhole[iEnd] & 0xC0) == 0x80) // within a letter
			--iEnd;
		pField->setText(sWhole.substr(0, iEnd) + "…");
	};
	// Halves the range between a cut that fits and one that doesn't. Of 10 bytes it tries 5 and,
	// if that fits, 7. A cut at 0 is taken to fit untested, so a tiny box still gets the ellipsis.
	size_t iFits = 0, iTooLong = sWhole.size();
	while (iTooLong - iFits > 1) {
		const size_t iMiddle = (iFits + iTooLong) / 2;
		showBeginning(iMiddle);
		(fits() ? iFits : iTooLong) = iMiddle;
	}
	// The last cut tried may have been too long, so the best one is put back.
	showBeginning(iFits);
	pField->setHeight(std::min(pField->height(), fHeight));
}

Filters TextOptions::Outline() const
{
	if (!bDropShadow)
		return TextLook::Outline(uiOutlineColour);
	// Size 30 gives a blur of 6 and a distance of 1.5; size 18 would give 3.6 and is raised to 4.
	const double fSoft = std::clamp(iSize / 5.0, 4.0, 12.0);
	return {Filter::DropShadow(fSoft / 4, 90, uiOutlineColour, 0.9, fSoft, fSoft, 3)};
}

TextObject::TextObject(const std::string& sText, int x, int y, const TextOptions& options)
	: m_Text(New<TextField>(options.iWidth, options.iHeight)),
	  m_bResizeText(options.bShrinkToFit),
	  m_iMinFontSize(options.iMinFontSize),
	  m_SuperSprite(New<Sprite>()),
	  m_align(options.sAlign)
{
	setTouchable(false);
	std::string sFontName = AssetManager::Instance()->RequestFont(options.sFont).value_or("");
	m_Text->setPosition(x, y);
	m_Text->setTextFormat({.font = sFontName,
						   .size = double(options.iSize),
						   .colour = options.uiColour,
						   .underline = options.bUnderline,
						   .align = options.sAlign});
	if (options.bOutline)
		m_Text->setFilters(options.Outline());
	m_Text->embedFonts = m_Text->wordWrap = true;
	m_Text->setTouchable(false);
	m_SuperSprite->addChild(m_Text);
	addChild(m_SuperSprite);
	// Comes last, since shrinking measures the text with the format and the wrapping set above.
	SetText(sText);
}

// Stands here because SpriteAnimator is only declared in the header.
TextObject::~TextObject() = default;

void TextObject::SetText(const std::string& sText)
{
	if (!m_Text)
		return;
	m_Text->setText(sText);
	// The field's own bounds are the limit, of which ShrinkToFit leaves 4 free across and 6 down.
	display::Rectangle box = m_Text->localBounds();
	if (m_bResizeText)
		TextLook::ShrinkToFit(m_Text.get(), box.width, box.height, m_iMinFontSize);
}

void TextObject::SetColour(uint32_t uiColour)
{
	m_Text->getTextFormat().colour = uiColour;
	m_Text->setTextFormat(m_Text->getTextFormat());
}

void TextObject::SetTextSize(int iSize)
{
	m_Text->getTextFormat().size = iSize;
	m_Text->setTextFormat(m_Text->getTextFormat());
	// Setting the same text again lets it shrink anew from this size.
	SetText(std::string(m_Text->text()));
}

bool TextObject::editingEnabled() const { return m_Text && m_Text->type == "input"; }

std::string TextObject::text() const { return m_Text ? m_Hint.AnswerIn(*m_Text) : ""; }

void TextObject::EnableEditing(int iMaxChars, const EditingOptions& options)
{
	// DisableEditing puts this back if the field was left empty.
	m_CurrentText = m_Text->text();
	m_Text->type = "input";
	m_Text->selectable = m_Text->focusRect = true;
	m_Text->maxChars = iMaxChars;
	m_Text->wordWrap = options.bMultiline;
	m_Text->setTouchable(true);
	if (options.placeholder) {
		m_Hint.sText = options.placeholder;
		TextInputLoseFocus();
		m_CurrentText = m_Text->text();
	}
	// The frame outlives DisableEditing, and its colour stays that of the first call.
	if (!m_InputFrame) {
		m_InputFrame = New<Sprite>();
		m_uiFrameColour = options.uiFrameColour;
	}
	// Drawn at its size, so that its corners and its line keep their form.
	display::Rectangle box = m_Text->localBounds();
	double fHeight = options.bMultiline ? box.height : 1.5 * m_Text->textHeight();
	Graphics& frame = m_InputFrame->graphics;
	frame.clear();
	frame.lineStyle(3, TextLook::kuiFrameLine);
	frame.beginFill(m_uiFrameColour);
	frame.drawRoundRect(1.5, 1.5, box.width, fHeight, 11, 11);
	frame.endFill();
	m_InputFrame->setPosition(m_Text->x() - 3, m_Text->y() - 3);
	// At index 0 it lies behind the text.
	addChildAt(m_InputFrame, 0);
}

void TextObject::DisableEditing()
{
	m_Text->type = "dynamic";
	m_Text->selectable = m_Text->focusRect = false;
	m_Text->maxChars = 0;
	m_Text->wordWrap = true;
	m_Text->setTouchable(false);
	if (m_Text->text().empty())
		m_Text->setText(m_CurrentText);
	if (m_InputFrame)
		removeChild(m_InputFrame);
	// Must follow the restoring above, which can bring the hint back as the remembered text.
	TextInputGainsFocus();
}

void TextObject::Pulse()
{
	if (m_Animator)
		return;
	// The pivot moves the layer back and SetSpriteX moves the label forward by as much, so the
	// text stays put but now scales about this point. For left-aligned text that is an eighth of
	// the width, otherwise half.
	m_SuperSprite->setPivotX(m_Text->x() + m_SuperSprite->width() / PulseShare());
	m_SuperSprite->setPivotY(m_Text->y() + m_SuperSprite->height() / 2);
	// Starts from the place given to SetSpriteX and SetSpriteY; one given by setX alone is lost.
	SetSpriteX(m_x), SetSpriteY(m_y);
	m_Animator = New<SpriteAnimator>(SpriteAnimator::kiBounceXY, this, true, 7);
	m_Animator->SetSpeed(0.2);
	m_Animator->Start();
	m_iPulseListener = addFrameListener(Bind(this, &TextObject::Update));
}

void TextObject::StopPulse()
{
	if (!m_Animator)
		return;
	m_Animator->Stop();
	m_Animator = nullptr;
	removeFrameListener(m_iPulseListener);
}

void TextObject::Update()
{
	if (m_Animator)
		m_Animator->Update(0.1);
}

void TextObject::SetSpriteX(int x)
{
	m_x = x;
	setX(x + m_SuperSprite->pivotX());
}

void TextObject::SetSpriteY(int y)
{
	m_y = y;
	setY(y + m_SuperSprite->pivotY());
}

void TextObject::dispose()
{
	// Takes the frame listener off before the label goes.
	StopPulse();
	Ref<TextObject> held = this; // its parent may be its only owner
	Sprite::dispose();
	m_Text = nullptr;
}
