/*
 * Lays a text label over a plate and keeps the label fitted to it. The constructor, SetWidth and
 * SetText each end up in FitLabel, which measures the plate, so the face and the text have to be
 * in place before it runs. The face is a Grid9Sprite from the constructor on, and the casts
 * further down rely on that.
 */
#include "engine/widgets/UITextButton.h"

#include "engine/sprite/Grid9Sprite.h"
#include "engine/sprite/SSSprite.h"

UITextButton::UITextButton(ClickCallback callback, const std::string& sColour, const std::string& sLabel,
						   const UITextButtonOptions& options)
	: TouchButton(std::move(callback), options.userData, options.bNativeRelease),
	  m_sPlate(options.sPicturePath.empty() ? sColour : ""),
	  m_iFontSize(options.iFontSize)
{
	constexpr int kiPlateHeight = 67;
	SetFace(New<Grid9Sprite>("hud", sColour, options.sPicturePath.empty() ? options.fWidth : 151,
							 kiPlateHeight, 32, 32, options.sPicturePath));
	AddShadow();
	textObject = New<TextObject>(sLabel, 0, 0,
								 TextOptions{.iSize = options.iFontSize,
											 .iWidth = int(options.fWidth),
											 .iHeight = kiPlateHeight,
											 .uiColour = 0xD1EAFC,
											 .uiOutlineColour = 0x403C2B,
											 .bDropShadow = true});
	m_SuperSprite->addChild(textObject);
	FitLabel();
	AnswerTouches();
}

// Our font runs wide and high: a label that would touch the plate's rim becomes a little smaller.
void UITextButton::FitLabel()
{
	constexpr double kfRimX = 20, kfRimY = 5;
	constexpr int kiSmallest = 18;
	TextField* pField = textObject->GetTextField();
	// Starts from the full size each time, so that a shorter text or a wider plate lets a shrunken
	// label grow again.
	textObject->SetTextSize(m_iFontSize);
	// A height of 0 would make the limit negative. At 151 by 67, with a field no wider, the label
	// gets 131 by 62.
	if (GetHeight() > 0)
		TextLook::ShrinkToFit(pField, std::max(GetWidth(), pField->width()) - kfRimX, GetHeight() - kfRimY,
							  kiSmallest);
	// Centred, then raised by 5: a text 30 high on a plate of 67 lands at 13.5.
	textObject->setY(GetHeight() / 2 - pField->textHeight() / 2 - 5);
}

// Most plates stand on a card's edge, which would show through a faded one.
void UITextButton::ShowGreyed(bool bGreyed)
{
	if (m_sPlate.empty())
		return TouchButton::ShowGreyed(bGreyed);
	// Passes the present size, so a width given through SetWidth survives greying and its undoing.
	static_cast<Grid9Sprite&>(*m_pFace).SetImage("hud", bGreyed ? "GREYED_BUTTON" : m_sPlate, GetWidth(),
												 GetHeight(), 32, 32);
	textObject->setAlpha(bGreyed ? 0.5 : 1);
	m_dropShadow->setVisible(!bGreyed);
}

void UITextButton::SetWidth(double fWidth)
{
	static_cast<Grid9Sprite&>(*m_pFace).SetWidth(fWidth);
	// Leaves 10 on either side: a width of 200 makes a field of 180 that starts at 10.
	textObject->GetTextField()->setWidth(fWidth - 20);
	textObject->setX(10);
	FitLabel();
	AddShadow();
}

void UITextButton::SetText(const std::string& sText)
{
	textObject->SetText(sText);
	FitLabel();
}

void UITextButton::AddIcon(const std::string& sSheet, const std::string& sName)
{
	Ref<SSSprite> icon = New<SSSprite>(sSheet, sName);
	icon->setPosition(119, 24); // clear of the rim
	m_SuperSprite->addChild(icon);
}
