/*
 * Lays out an animal's card and runs the editing of its name. Create must come first, as it makes
 * the name field that ShowAnimal and the name buttons use. BeginEditing unlocks the field; the
 * Done button, Enter, a lost focus or leaving the card leads to FinishEditing, which settles the
 * name and passes it to Rename.
 */
#include "screens/menu/animals/AnimalCard.h"

#include "engine/sprite/SSSprite.h"
#include "screens/menu/kit/NameField.h"
#include "screens/shop/browser/TilePicture.h"

static constexpr double kfAnimalCardWidth = 320, kfAnimalRowsTop = 246, kfAnimalRow = 68;
static constexpr int kiLongestAnimalName = 50;

AnimalCard::~AnimalCard() = default;

void AnimalCard::Create()
{
	// The height follows the rows: two of them give 246 + 2 * 68 + 30 = 412.
	AddFrame({.fWidth = kfAnimalCardWidth,
			  .fHeight = kfAnimalRowsTop + m_iRows * kfAnimalRow + 30,
			  .onCross = Bind(this, &AnimalCard::Leave)});
	m_NameText =
		Put(New<NameField>("", NameFieldOptions{.fWidth = 260,
												.iMaxChars = kiLongestAnimalName,
												.bEditable = false,
												.onFocusLost = Bind(this, &AnimalCard::NameLostFocus),
												.onEnter = Bind(this, &AnimalCard::FinishEditing)}),
			30, 196);
	m_bFocusLost = false;
}

void AnimalCard::ShowAnimal(const std::string& sName, const std::string& sPicture)
{
	m_NameText->SetText(sName);
	Put(New<TilePicture>(sPicture, TilePictureOptions{.fWidth = 200, .fHeight = 160, .bFillBox = true}), 60,
		28)
		->Load();
}

void AnimalCard::ShowAnimal(const std::string& sName, Sprite* pPortrait)
{
	m_NameText->SetText(sName);
	// Centred in the space the other overload gives its picture: a portrait 200 wide and 100 high
	// lands at (60, 58).
	Put(Ref(pPortrait), (kfAnimalCardWidth - pPortrait->width()) / 2, 28 + (160 - pPortrait->height()) / 2);
}

UITextButton* AnimalCard::AddRow(int iRow, const std::string& sLabel, const std::string& sIcon, Action action)
{
	UITextButton* pButton =
		Put(New<UITextButton>(OnClick(std::move(action)), UITextButton::kiButtonColourYellow, sLabel,
							  UITextButtonOptions{.iFontSize = 20, .fWidth = 250}),
			35, kfAnimalRowsTop + kfAnimalRow * iRow);
	if (!sIcon.empty()) {
		Ref<Sprite> icon = New<SSSprite>("hud", sIcon);
		// Scaled by its longer side, so that an icon of any shape fits a square of 32.
		icon->setScale(32 / std::max(icon->width(), icon->height()));
		icon->setPosition(14, 14);
		pButton->addChild(icon);
	}
	return pButton;
}

void AnimalCard::Leave()
{
	FinishEditing();
	Close();
}

// ---- The name

void AnimalCard::AddNameButton(int iRow)
{
	m_pEditButton = AddRow(iRow, "Edit Name", "EDIT", Bind(this, &AnimalCard::BeginEditing));
	m_pDoneButton = AddRow(iRow, "Done Editing", "EDIT", Bind(this, &AnimalCard::FinishEditing));
	SetEditing(false);
}

// Swaps the two buttons along with the field. The flag is cleared last, so a focus loss noted
// before or during the switch cannot end the editing on a later update.
void AnimalCard::SetEditing(bool bEditing)
{
	m_NameText->SetEditable(bEditing);
	m_pEditButton->setVisible(!bEditing);
	m_pDoneButton->setVisible(bEditing);
	m_bFocusLost = false;
}

void AnimalCard::BeginEditing()
{
	m_sNameBefore = m_NameText->GetText();
	SetEditing(true);
	m_NameText->TakeFocus();
}

void AnimalCard::FinishEditing()
{
	// Several ways out may follow one another, such as Done and then the cross. The first locks
	// the field, and the rest stop here, so Rename runs once.
	if (!m_NameText || !m_NameText->IsEditable())
		return;
	const std::string sTyped = m_NameText->GetText();
	// A name of nothing but spaces counts as empty and brings the old one back; " Rex " is kept
	// with its spaces.
	const std::string sName = sTyped.find_first_not_of(' ') == std::string::npos ? m_sNameBefore : sTyped;
	SetEditing(false);
	m_NameText->SetText(sName);
	Rename(sName);
}

// Not at once: the touch that took the focus has yet to find its button.
void AnimalCard::Update(double)
{
	if (std::exchange(m_bFocusLost, false))
		FinishEditing();
}
