/*
 * Pairs a text box on the overlay with a plain text in the sprite tree and shows one of them at a
 * time. FollowFrame() runs each frame, chooses between them and moves the box to where the frame
 * is. The box holds the text; the plain one is a copy.
 */
#include "screens/menu/kit/NameField.h"

#include "engine/flashLegacy/FlashOverlay.h"
#include "engine/graphics/TextBox.h"
#include "engine/sprite/RoundedBox.h"
#include "platform/classic/Root.h"
#include "screens/dialogs/DialogBase.h"
#include "screens/ghost/Ghost.h"
#include "screens/hud/HudManager.h"

static constexpr double kfNameFieldBorder = 3;

NameField::NameField(const std::string& sText, NameFieldOptions options) : m_Options(std::move(options))
{
	double fWidth = m_Options.fWidth, fHeight = m_Options.fHeight;
	int iSize = int(fHeight * 0.6);
	m_Frame = New<RoundedBox>(fWidth, fHeight, 11, 0xFFFFFF, kfNameFieldBorder, TextLook::kuiFrameLine);
	m_Frame->setName("NameField");
	addChild(m_Frame);
	m_PlainText =
		DialogBase::CreateCardText("", iSize, {0, kfNameFieldBorder, fWidth, fHeight}, "center", 12);
	addChild(m_PlainText);

	m_Input = New<TextBox>(HudManager::Format(iSize, DialogBase::kuiTextColour));
	m_Input->setInput(true);
	m_Input->setMaxChars(m_Options.iMaxChars);
	m_Input->setWidth(fWidth - 2 * kfNameFieldBorder);
	m_Input->setHeight(fHeight);
	m_Input->setVisible(false);
	m_Input->addEventListener(classic::EventType::FocusIn, Bind(this, &NameField::GainsFocus));
	m_Input->addEventListener(classic::EventType::FocusOut, Bind(this, &NameField::LosesFocus));
	m_Input->onEnter(m_Options.onEnter);
	// The box is no child of this sprite and would outlive it, hence RemoveInput().
	FlashOverlay::Instance()->addChild(m_Input);

	SetText(sText);
	m_Frame->setVisible(m_Options.bEditable);
	addFrameListener(Bind(this, &NameField::FollowFrame));
}

NameField::~NameField() { RemoveInput(); }

void NameField::dispose()
{
	RemoveInput();
	Sprite::dispose();
}

void NameField::RemoveInput()
{
	// Both dispose() and the destructor come here, and the flag lets only the first through. It is
	// set before the removal, so that a loss of focus caused by it does nothing in LosesFocus().
	if (!std::exchange(m_bDisposed, true) && FlashOverlay::Exists())
		FlashOverlay::Instance()->removeChild(m_Input);
}

std::string NameField::GetText() const { return m_Input->text(); }

void NameField::SetText(const std::string& sText)
{
	// An empty text becomes the hint, which GetText() then returns; callers ask ShowsHint() to
	// tell them apart.
	m_Input->setText(sText.empty() ? m_Options.sHint : sText);
	m_PlainText->SetText(GetText());
	ChooseInk();
}

void NameField::ChooseInk()
{
	TextFormat format = m_Input->getTextFormat();
	format.colour = ShowsHint() ? TextLook::kuiHint : DialogBase::kuiTextColour;
	m_Input->setTextFormat(format);
	m_PlainText->SetColour(format.colour);
}

void NameField::SetEditable(bool bEditable)
{
	m_Options.bEditable = bEditable;
	m_Frame->setVisible(bEditable);
	FollowFrame();
}

void NameField::TakeFocus()
{
	// The box starts out hidden and would otherwise wait for the next frame to show, too late to
	// take the focus.
	FollowFrame();
	if (!m_Input->visible())
		return;
	classic::Root::Instance()->setFocus(m_Input);
	m_Input->Press(classic::Keys::SelectAll);
}

// The box isn't hidden along with this sprite's parents, so each of them has to be asked.
bool NameField::IsInView()
{
	for (const display::Node* pNode = this; pNode; pNode = pNode->parent())
		if (!pNode->visible())
			return false;
	return stage() && !Ghost::Instance()->Active();
}

void NameField::FollowFrame()
{
	bool bTyping = m_Options.bEditable && IsInView();
	// Copies what has been typed at the moment the box gives way to the plain text.
	if (m_Input->visible() && !bTyping)
		m_PlainText->SetText(GetText());
	m_Input->setVisible(bTyping);
	m_PlainText->setVisible(!bTyping);
	if (!bTyping)
		return;
	display::Point corner = matrixTo(HudManager::Instance()).apply(kfNameFieldBorder, kfNameFieldBorder);
	m_Input->setX(corner.x);
	m_Input->setY(corner.y);
}

void NameField::GainsFocus()
{
	if (ShowsHint())
		m_Input->setText("");
	ChooseInk();
}

void NameField::LosesFocus()
{
	if (m_bDisposed)
		return;
	// Brings back the hint if nothing was typed, and does so before the callback reads the text.
	SetText(GetText());
	if (m_Options.onFocusLost)
		m_Options.onFocusLost();
}
