/*
 * Assembles a dialog from texts, inputs, dates, check boxes and buttons, and takes it apart again.
 * The numbered kinds end in Add, which places the element, hangs it on the dialog and returns its
 * index in the list of its kind. A text input is split: its frame is a child of the dialog, but
 * its field lies on FlashOverlay, so fields are hidden and removed by code of their own. Tick
 * drives the entrances and the date entries. Once dispose has emptied the lists, the numbers given
 * out before are no longer valid.
 */
#include "screens/dialogs/DialogBase.h"

#include "engine/flashLegacy/FlashOverlay.h"
#include "engine/graphics/TextBox.h"
#include "engine/sprite/Grid9Sprite.h"
#include "engine/sprite/RoundedBox.h"
#include "engine/widgets/UIButton.h"
#include "engine/widgets/UIGrid9Button.h"
#include "platform/display/Stage.h"
#include "screens/dialogs/CardPattern.h"
#include "screens/dialogs/CheckBox.h"
#include "screens/hud/HudManager.h"
#include "world/family/dialogs/DateEntry.h"

DialogBase::DialogBase()
	: m_TextFormat(HudManager::Format(18, 0x000000)),
	  m_InputFormat(HudManager::Format(20, 0x000000)),
	  m_InvalidFormat(HudManager::Format(20, 0xFF0000))
{
	display::Stage::Instance()->dropTapsUntilRest();
}

// The fields are not children of the dialog, so they are taken off the overlay here too, in case
// dispose was not called.
DialogBase::~DialogBase() { RemoveInputs(); }

void DialogBase::Create(const std::string& sTitle, int x, int y, int iWidth, int iHeight,
						Grid9Sprite* pBackground, bool bDrawBox)
{
	setPosition(x, y);
	if (pBackground) {
		// The picture's width replaces the one passed in, and the title is measured from it: at
		// 400 the title is 340 wide, with 30 free on each side.
		iWidth = int(pBackground->width());
		addChildAt(pBackground, 0);
	} else if (bDrawBox)
		addChildAt(New<RoundedBox>(iWidth, iHeight, 20, 0xDDDDDD, 4, 0x000000), 0);
	if (sTitle.empty())
		return;
	m_Title = HudManager::CreateTextField(sTitle, iWidth - 60, 160, HudManager::Format(20, 0x000000));
	m_Title->setPosition(30, 30);
	addChild(m_Title);
}

Ref<Grid9Sprite> DialogBase::CreateCard(double fWidth, double fHeight)
{
	auto card = New<Grid9Sprite>("hud", "dialogBackgroundGrid9", fWidth, fHeight, 47, 47);
	card->addChild(New<CardPattern>(fWidth, fHeight));
	return card;
}

Ref<TextObject> DialogBase::CreateCardText(const std::string& sText, int iSize, const display::Rectangle& box,
										   const std::string& sAlign, int iMinSize)
{
	return New<TextObject>(sText, box.x, box.y,
						   TextOptions{.iSize = iSize,
									   .iWidth = int(box.width),
									   .iHeight = int(box.height),
									   .sAlign = sAlign,
									   .uiColour = kuiTextColour,
									   .bOutline = false,
									   .uiOutlineColour = 0,
									   .bShrinkToFit = iMinSize > 0,
									   .iMinFontSize = iMinSize});
}

template <class T>
int DialogBase::Add(std::vector<Ref<T>>& aList, Ref<T> element, int x, int y, Animated animated)
{
	// The element is hung on the dialog before the move, which leaves the local Ref empty. The
	// list's Ref then holds it until RemoveElements clears the list.
	element->setPosition(x, y);
	AddCustomSprite(element, animated);
	aList.push_back(std::move(element));
	return int(aList.size()) - 1;
}

void DialogBase::AddCustomSprite(display::Node* pSprite, Animated animated)
{
	addChild(pSprite);
	// Without an entrance no animator is made, and the element is simply there from the start.
	if (animated)
		m_Animators.emplace_back(pSprite, animated->iAnimType, animated->fDelay);
}

int DialogBase::AddText(const std::string& sText, int x, int y, int iWidth, int iHeight,
						const TextFormat* pFormat, const Filters& filters, Animated animated)
{
	Ref<TextField> text =
		HudManager::CreateTextField(sText, iWidth, iHeight, pFormat ? *pFormat : m_TextFormat);
	text->setFilters(filters);
	return Add(m_aTexts, text, x, y, animated);
}

// ---- Inputs

int DialogBase::AddTextInput(const std::string& sText, int x, int y, int iWidth,
							 const TextInputOptions& options)
{
	Ref<TextBox> input = New<TextBox>(m_InputFormat);
	input->setInput(true);
	input->setWordWrap(options.bMultiline);
	input->setMaxChars(options.iMaxChars);
	// The border takes 3 on each side: an input 200 wide at x = 10 gets a field 194 wide that
	// starts at 13, plus the offset.
	input->setWidth(iWidth - 2 * kiInputBorder);
	input->setHeight(options.iHeight);
	input->setX(x + kiInputBorder + options.iOffsetX);
	input->setY(y + kiInputBorder + options.iOffsetY);
	input->setText(sText);
	if (options.bClearOnFocus) {
		m_aInputsToClear.push_back(input);
		input->addEventListener(classic::EventType::FocusIn, Bind(this, &DialogBase::TextInputGainsFocus));
	}
	input->addEventListener(classic::EventType::FocusOut, Bind(this, &DialogBase::TextInputLoseFocus));
	FlashOverlay::Instance()->addChild(input);
	m_aTextInputs.push_back(input);

	Ref<Sprite> frame =
		New<RoundedBox>(iWidth, options.iHeight, 11, 0xFFFFFF, kiInputBorder, TextLook::kuiFrameLine);
	// Field and frame are each appended once per input, so one number finds both. The frame is a
	// child of the dialog and needs no offset.
	return Add(m_aTextInputFrames, frame, x, y);
}

std::string DialogBase::GetTextInput(int iIndex) const { return m_aTextInputs[iIndex]->text(); }

void DialogBase::SetTextInput(int iIndex, const std::string& sText)
{
	m_aTextInputs[iIndex]->setText(sText);
	// CheckName may have left the field in the red format, so the usual one is given again with
	// the new text.
	m_aTextInputs[iIndex]->setTextFormat(m_InputFormat);
}

void DialogBase::SetTextInputDisabled(int iIndex, bool bDisabled)
{
	m_aTextInputs[iIndex]->setInput(!bDisabled);
	m_aTextInputs[iIndex]->setSelectable(!bDisabled);
}

void DialogBase::TextInputGainsFocus(classic::Event& event)
{
	auto* pInput = static_cast<TextBox*>(event.target());
	// erase returns how many entries it removed. That is zero from the second focus on, so what
	// the player has typed since then stays.
	if (std::erase(m_aInputsToClear, pInput))
		pInput->setText("");
}

bool DialogBase::CheckName(TextBox* pInput)
{
	// Looks at single bytes, so an accented letter in UTF-8 fails on each of its bytes. An empty
	// name passes, since all_of is true for an empty range; whoever needs a name must test for
	// that separately.
	auto plain = [](char c) {
		return (c >= 'A' && c <= 'Z') || (c >= 'a' && c <= 'z') || (c >= '0' && c <= '9') || c == ' ' ||
			   c == '-' || c == '\'';
	};
	std::string sName = pInput->text();
	if (std::all_of(sName.begin(), sName.end(), plain))
		return true;
	pInput->SetTextFormat(m_InvalidFormat);
	pInput->setText(sName);
	return false;
}

void DialogBase::ShowInputs(bool bVisible)
{
	// Hiding the dialog's own sprite would not reach these fields on the overlay. The date entries
	// are asked in turn to do the same for theirs.
	for (TextBox* pInput : m_aTextInputs)
		pInput->setVisible(bVisible);
	for (DateEntry* pEntry : m_aDateEntries)
		pEntry->ShowInputs(bVisible);
}

void DialogBase::RemoveLastTextInput()
{
	// There must be at least one input, as back() on an empty list is undefined. Field and frame
	// go together, or the two lists would no longer match by number.
	Ref<TextBox> input = m_aTextInputs.back();
	input->removeFromParent();
	m_aTextInputFrames.back()->removeFromParent();
	m_aTextInputs.pop_back();
	m_aTextInputFrames.pop_back();
}

void DialogBase::RemoveInputs()
{
	while (!m_aTextInputs.empty())
		RemoveLastTextInput();
}

// ---- Dates and check boxes

int DialogBase::AddDateEntry(const std::string& sLabel, int x, int y, int iOffsetX, int iOffsetY)
{
	return Add(m_aDateEntries, New<DateEntry>(sLabel, iOffsetX, iOffsetY), x, y);
}

bool DialogBase::IsDateBlank(int iIndex) const { return m_aDateEntries[iIndex]->IsDateBlank(); }
std::optional<Date> DialogBase::GetDate(int iIndex) const { return m_aDateEntries[iIndex]->GetDate(); }
void DialogBase::SetDate(int iIndex, const std::optional<Date>& date)
{
	m_aDateEntries[iIndex]->SetDate(date);
}
void DialogBase::InvalidateDate(int iIndex) { m_aDateEntries[iIndex]->Invalidate(); }

int DialogBase::AddCheckbox(const std::string& sLabel, int x, int y, bool bCanUncheck,
							const TextFormat* pFormat)
{
	// The style stays at its default, so pFormat changes the label alone and not the ink of the
	// box or its mark.
	return Add(m_aCheckBoxes,
			   New<CheckBox>(sLabel, CheckBoxOptions{.bClickCanUncheck = bCanUncheck, .pFormat = pFormat}), x,
			   y);
}

bool DialogBase::GetCheckBoxState(int iIndex) const { return m_aCheckBoxes[iIndex]->IsChecked(); }
// Goes through SetChecked, so a real change also reaches the check box's callback.
void DialogBase::SetCheckBoxState(int iIndex, bool bChecked) { m_aCheckBoxes[iIndex]->SetChecked(bChecked); }

// ---- Buttons

int DialogBase::AddButton(const std::string& sLabel, int x, int y, ClickCallback onClick, int iWidth,
						  int iHeight, std::any userData)
{
	return Add(m_aButtons, New<BasicButton>(sLabel, std::move(onClick), iWidth, iHeight, std::move(userData)),
			   x, y);
}

int DialogBase::AddCustomButton(const std::string& sLabel, const std::string& sColour, int x, int y,
								ClickCallback onClick, double fScale, std::any userData, Animated animated,
								int iFontSize)
{
	Ref<UITextButton> button =
		New<UITextButton>(std::move(onClick), sColour, sLabel,
						  UITextButtonOptions{.userData = std::move(userData), .iFontSize = iFontSize});
	// Scaled before it is handed over, so a caller that reads the button's size to place it comes
	// after the scaling.
	button->setScale(fScale);
	return Add(m_aCustomButtons, button, x, y, animated);
}

TouchButton* DialogBase::AddCustomButtonGrid9(const std::string& sSheet, const std::string& sImage,
											  int iSliceX, int iSliceY, int iWidth, int iHeight, int x, int y,
											  ClickCallback onClick, std::any userData, Animated animated)
{
	Ref<TouchButton> button = New<UIGrid9Button>(std::move(onClick), sSheet, sImage,
												 UIGrid9ButtonOptions{.fCentreX = double(iSliceX),
																	  .fCentreY = double(iSliceY),
																	  .fWidth = double(iWidth),
																	  .fHeight = double(iHeight),
																	  .userData = std::move(userData),
																	  .bShadow = false});
	button->setPosition(x, y);
	AddCustomSprite(button, animated);
	// The caller gets a plain pointer, which does not keep the button alive, and no list of this
	// class records it.
	return button;
}

TouchButton* DialogBase::AddCustomButtonSprite(const std::string& sPath, int x, int y, ClickCallback onClick,
											   std::any userData, Animated animated)
{
	Ref<TouchButton> button = New<UIButton>(std::move(onClick), sPath, sPath, sPath,
											UIButtonOptions{.userData = std::move(userData)});
	button->setPosition(x, y);
	AddCustomSprite(button, animated);
	return button;
}

// ---- Life

void DialogBase::Tick(double fSeconds)
{
	for (ItemAnimator& animator : m_Animators)
		animator.Tick(fSeconds);
	for (DateEntry* pEntry : m_aDateEntries)
		pEntry->Tick(fSeconds);
}

void DialogBase::RemoveElements()
{
	RemoveInputs();
	// Works from the last child to the first. Each dispose has to take its child off the dialog,
	// or the loop would not end.
	while (numChildren() > 0)
		getChildAt(numChildren() - 1)->dispose();
	m_Title = nullptr;
	// The lists hold references of their own, so the elements are not let go until these are
	// cleared as well.
	m_aButtons.clear();
	m_aCustomButtons.clear();
	m_aTexts.clear();
	m_aDateEntries.clear();
	m_aCheckBoxes.clear();
	m_Animators.clear();
}

void DialogBase::dispose()
{
	// Withdrawing the dialog or taking it off its parent may drop the last outside reference; this
	// one keeps the object alive until RemoveElements has finished.
	Ref<DialogBase> held = this;
	// A dialog may be disposed of when there is no HUD, and then there is nothing to withdraw
	// from.
	if (HudManager::Exists())
		HudManager::Instance()->WithdrawDialog(this);
	Sprite::dispose();
	RemoveElements();
}
