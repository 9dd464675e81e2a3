/*
 * Builds a titled card with a column of buttons, one for each choice on the current page. The
 * constructor makes what stays for the dialog's life, the title and either the pager or CANCEL,
 * and then calls ShowPage, which throws the old rows away and makes new ones. The pager's buttons
 * lead through TurnPage back to ShowPage. Picking a row only runs that choice's callback; closing
 * the dialog is left to the owner.
 */
#include "screens/dialogs/SelectionListDialog.h"

#include "engine/asset/AssetManager.h"
#include "engine/graphics/Bitmap.h"
#include "engine/sprite/Grid9Sprite.h"
#include "engine/widgets/UIGrid9Button.h"
#include "game/QMR.h"
#include "screens/hud/HudManager.h"

static constexpr int kiButtonsY = 396;

// The page count rounds up: 13 choices give (13 + 5) / 6 = 3 pages, and an empty list still has
// one. It reads m_ListItems, not the emptied parameter, so that member must stay declared before
// m_Pages.
SelectionListDialog::SelectionListDialog(const std::string& sTitle, std::vector<Choice> aChoices,
										 std::function<void()> onCancel)
	: m_ListItems(std::move(aChoices)),
	  m_Pages(std::max(1, (int(m_ListItems.size()) + kiItemsPerPage - 1) / kiItemsPerPage))
{
	Ref<BitmapData> titlePicture = AssetManager::Instance()->RequestBitmap(sTitle);
	Create(titlePicture ? "" : sTitle, (QMR::kiScreenWidth - kiDialogWidth) / 2,
		   (QMR::kiScreenHeight - kiDialogHeight) / 2, kiDialogWidth, kiDialogHeight,
		   CreateCard(kiDialogWidth, kiDialogHeight));
	if (titlePicture) {
		Ref<Bitmap> picture = New<Bitmap>(titlePicture, BitmapOptions{.sName = sTitle});
		picture->setPosition((kiDialogWidth - picture->width()) / 2, 50);
		addChild(picture);
	} else if (m_Title) {
		m_Title->setDefaultTextFormat(HudManager::Format(28, kuiTextColour));
		TextLook::ShrinkToFit(m_Title.get(), m_Title->width(), 86, 12);
		m_Title->setHeight(86);
		m_Title->setVAlign(display::VAlign::Centre);
	}

	// Pager and CANCEL share the strip at kiButtonsY, so with several pages a cancel callback is
	// only logged and dropped.
	if (m_Pages > 1) {
		AddPager();
		if (onCancel)
			Trace("ERROR: Can't add a cancel button to a SelectionListDialog with more than one page");
	} else if (onCancel) {
		int iCancel = AddCustomButton(UITextButton::kiButtonTypeCancel, UITextButton::kiButtonColourRed, 0,
									  kiButtonsY, OnClick(std::move(onCancel)));
		// Centred afterwards, because the width is known only once the button exists.
		m_aCustomButtons[iCancel]->setX((kiDialogWidth - m_aCustomButtons[iCancel]->width()) / 2);
	}
	ShowPage();
}

void SelectionListDialog::AddPager()
{
	m_PreviousButtonIndex =
		AddCustomButton(UITextButton::kiButtonTypePrevious, UITextButton::kiButtonColourYellow, 60,
						kiButtonsY, Bind(this, &SelectionListDialog::TurnPage, -1));
	m_NextButtonIndex = AddCustomButton(UITextButton::kiButtonTypeNext, UITextButton::kiButtonColourYellow,
										352, kiButtonsY, Bind(this, &SelectionListDialog::TurnPage, 1));
	TextFormat teal = HudManager::Format(28, 0x2E8B88);
	m_PageTextIndex = AddText("", 206, 410, 150, 40, &teal);
}

void SelectionListDialog::TurnPage(int iBy)
{
	m_CurrentPage = std::clamp(m_CurrentPage + iBy, 1, m_Pages);
	ShowPage();
}

void SelectionListDialog::ShowPage()
{
	// With one page AddPager never ran and these indexes are still -1.
	if (m_Pages > 1) {
		SetCustomButtonGreyed(m_PreviousButtonIndex, m_CurrentPage == 1);
		SetCustomButtonGreyed(m_NextButtonIndex, m_CurrentPage == m_Pages);
		SetText(m_PageTextIndex, std::to_string(m_CurrentPage) + "/" + std::to_string(m_Pages));
	}
	// The pager's buttons are not among the rows, so turning a page does not dispose of the button
	// being pressed.
	if (m_pRows)
		m_pRows->dispose();
	addChild(m_pRows = New<Sprite>());
	// Page 2 of 8 choices starts at index 6 and shows 6 and 7, at y 120 and 164. A full page ends
	// at 384, just above the buttons.
	size_t iFirst = (m_CurrentPage - 1) * kiItemsPerPage;
	for (size_t i = iFirst; i < std::min(iFirst + kiItemsPerPage, m_ListItems.size()); ++i)
		AddRow(m_ListItems[i], 120 + kiItemHeight * int(i - iFirst));
}

void SelectionListDialog::AddRow(const Choice& choice, int y)
{
	constexpr int x = (kiDialogWidth - kiItemWidth) / 2;
	Ref<TouchButton> row = New<UIGrid9Button>(OnClick(choice.onChosen), "hud", "list_row",
											  UIGrid9ButtonOptions{.fCentreX = 21,
																   .fCentreY = 21,
																   .fWidth = kiItemWidth,
																   .fHeight = kiItemHeight,
																   .bShadow = false});
	row->setPosition(x, y);
	Ref<TextField> text = HudManager::CreateTextField(choice.sText, kiItemWidth, kiItemHeight,
													  HudManager::Format(18, kuiTextColour));
	TextLook::ShrinkToFit(text.get(), kiItemWidth, kiItemHeight, 10);
	text->setVAlign(display::VAlign::Centre);
	text->setPosition(x, y - 1);
	m_pRows->addChild(row);
	m_pRows->addChild(text);
}
