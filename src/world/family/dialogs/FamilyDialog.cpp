/*
 * Gives the family dialogs a common card in the middle of the screen and the helpers that fill it
 * with buttons, rows, text, pictures and inputs. The constructor places the card first, because
 * AddInput and AddDate read its position later. Positions passed to the helpers are relative to
 * the card.
 */
#include "world/family/dialogs/FamilyDialog.h"

#include "engine/sprite/SSSprite.h"
#include "engine/widgets/HeaderBar.h"
#include "engine/widgets/UIGrid9Button.h"
#include "game/QMR.h"

FamilyDialog::FamilyDialog(const std::string& sTitle)
{
	Create("", (QMR::kiScreenWidth - kiDialogWidth) / 2, (QMR::kiScreenHeight - kiDialogHeight) / 2,
		   kiDialogWidth, kiDialogHeight, CreateCard(kiDialogWidth, kiDialogHeight));
	if (!sTitle.empty()) {
		constexpr int kiBelowCounters = 18; // lower than on other cards, whose game is dimmed
		Ref<HeaderBar> title = New<HeaderBar>(kiDialogWidth, sTitle);
		title->setY(kiBelowCounters);
		addChild(title);
	}
}

UITextButton* FamilyDialog::AddPlate(const std::string& sLabel, const char* sColour, Place ePlace,
									 Action action, int y)
{
	constexpr int kaLefts[] = {78, 206, 334};
	// A label with a line break is set at 18 instead of 26, to make room for its second line.
	const int iSize = sLabel.find('\n') == std::string::npos ? 26 : 18;
	// AddCustomButton returns an index, which is turned into the button itself so that callers can
	// go on to hide it, for example.
	return m_aCustomButtons[AddCustomButton(sLabel, sColour, kaLefts[int(ePlace)], y,
											OnClick(std::move(action)), 1, {}, {}, iSize)];
}

void FamilyDialog::AddOption(const std::string& sText, const display::Rectangle& box, Action action,
							 Animated animated)
{
	// Button and label share one parent, so that a single entrance animates both.
	Ref<Sprite> option = New<Sprite>();
	option->setPosition(box.x, box.y);
	option->addChild(New<UIGrid9Button>(
		OnClick(std::move(action)), "hud", "list_row",
		UIGrid9ButtonOptions{
			.fCentreX = 21, .fCentreY = 21, .fWidth = box.width, .fHeight = box.height, .bShadow = false}));
	Ref<TextObject> text = CreateCardText(sText, 20, {8, 0, box.width - 16, box.height}, "center", 10);
	text->GetTextField()->setVAlign(display::VAlign::Centre);
	// The label lies over the button and would otherwise be in the way of the tap.
	text->setTouchable(false);
	option->addChild(text);
	AddCustomSprite(option, animated);
}

TextObject* FamilyDialog::AddWords(const std::string& sText, int iSize, const display::Rectangle& box,
								   Animated animated)
{
	Ref<TextObject> text = CreateCardText(sText, iSize, {0, 0, box.width, box.height}, "center", 10);
	text->setPosition(box.x, box.y);
	text->setTouchable(false);
	AddCustomSprite(text, animated);
	// The local Ref ends here, so the pointer relies on the dialog keeping the text; callers use
	// it for further styling.
	return text;
}

void FamilyDialog::AddEmblem(const std::string& sImage, int y)
{
	Ref<Sprite> picture = New<SSSprite>("hud", sImage);
	picture->setPosition(std::round((kiDialogWidth - picture->width()) / 2), y);
	addChild(picture);
}

int FamilyDialog::AddInput(const std::string& sText, int iLeft, int iTop, int iWidth,
						   TextInputOptions options)
{
	// Any offsets the caller has set are overwritten with the card's own place.
	options.iOffsetX = int(x()), options.iOffsetY = int(y());
	return AddTextInput(sText, iLeft, iTop, iWidth, options);
}

DateEntry* FamilyDialog::AddDate(const std::string& sLabel, int iTop)
{
	// The entry keeps this position for its inputs and has no way to change it, so moving the card
	// afterwards would leave them behind.
	return GetDateEntry(AddDateEntry(sLabel, -5, iTop, int(x()), int(y())));
}
