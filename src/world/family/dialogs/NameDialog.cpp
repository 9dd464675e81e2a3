/*
 * Builds the two name inputs, the gender choice and the confirm button for the dialogs derived
 * from it, and turns what was entered into a PersonDetails. AddConfirm must run before
 * AddGenderChoice, which greys the confirm button until a gender is chosen. The inputs are told
 * apart by their index in m_aTextInputs, so the forename has to be added first and the surname
 * second. Confirm calls back only with details that CheckedDetails lets through.
 */
#include "world/family/dialogs/NameDialog.h"

#include "engine/graphics/TextBox.h"
#include "engine/sprite/SSSprite.h"
#include "world/family/Person.h"

static constexpr const char* kaNameHints[] = {"Forename", "Family Name"};

// The hint is real text in the input, so an input that shows it is not empty; only its colour sets
// it apart.
static void ShowNameHint(TextBox* pInput, const char* sHint)
{
	pInput->setText(sHint);
	TextFormat pale = pInput->getTextFormat();
	pale.colour = TextLook::kuiHint;
	pInput->setTextFormat(pale);
}

void NameDialog::AddNames(const NameOptions& options)
{
	constexpr int kiWidth = 406, kiLeft = (kiDialogWidth - kiWidth) / 2, kiLabelHeight = 28, kiStep = 70;
	m_Options = options;
	for (int i : {kiForename, kiSurname}) {
		// With y = 160 the surname's row starts at 230 and its input at 258, whether or not labels
		// are shown.
		const int iTop = options.y + i * kiStep;
		if (options.bLabels)
			AddWords(kaNameHints[i], 20, {kiLeft, double(iTop), kiWidth, kiLabelHeight});
		AddInput("", kiLeft, iTop + kiLabelHeight, kiWidth, {.iMaxChars = options.iMaxLetters});
		ShowNameHint(m_aTextInputs.back(), kaNameHints[i]);
	}
}

void NameDialog::TextInputGainsFocus(classic::Event& event)
{
	auto* pInput = static_cast<TextBox*>(event.target());
	pInput->SetTextFormat(m_InputFormat);
	pInput->setTextFormat(m_InputFormat);
	// Only a hint is cleared; a name already entered stays for editing.
	if (std::ranges::count(kaNameHints, pInput->text()))
		pInput->setText("");
}

void NameDialog::TextInputLoseFocus(classic::Event& event)
{
	auto* pInput = static_cast<TextBox*>(event.target());
	const auto input = std::find(m_aTextInputs.begin(), m_aTextInputs.end(), pInput);
	if (input == m_aTextInputs.end() || !pInput->text().empty())
		return;
	// With bSurnameNeeded false an empty surname stays blank, while an empty forename gets its
	// hint back.
	if (const auto i = input - m_aTextInputs.begin(); i == kiForename || m_Options.bSurnameNeeded)
		ShowNameHint(pInput, kaNameHints[i]);
}

void NameDialog::AddConfirm(Place ePlace)
{
	m_ConfirmButton = AddPlate(UITextButton::kiButtonTypeConfirm, UITextButton::kiButtonColourGreen, ePlace,
							   Bind(this, &NameDialog::Confirm));
}

void NameDialog::AddGenderChoice(int y)
{
	constexpr int kiMargin = 100;
	m_ConfirmButton->SetIsGreyed(true);
	m_GenderPrompt = AddWords("Choose a gender.", 20, {211, y + 22.0, 141, 56});
	addChild(m_GenderHighlight = New<SSSprite>("hud", "HIGHLIGHT_BUTTON"));
	for (int iGender : {Person::kiGenderMale, Person::kiGenderFemale}) {
		const char* sImage = iGender == Person::kiGenderMale ? "MALE_BUTTON" : "FEMALE_BUTTON";
		Ref<Sprite> button = New<SSSprite>("hud", sImage);
		button->setName(sImage);
		button->setPosition(
			iGender == Person::kiGenderMale ? kiMargin : kiDialogWidth - kiMargin - button->width(), y);
		button->AddTouchEvent({}, Bind(this, &NameDialog::ChooseGender, iGender, Weak<Sprite>(button)));
		addChild(button);
	}
	addChild(m_Tick = New<SSSprite>("hud", "TICK"));
	// The tick lies over the button it marks and would take its touches if it were touchable.
	for (Sprite* pMark : {m_GenderHighlight.get(), m_Tick.get()})
		pMark->setVisible(false), pMark->setTouchable(false);
}

void NameDialog::ChooseGender(int iGender, Weak<Sprite> button)
{
	// Centres a mark at the given share of the button's width and height: 0.5 is its middle, 0.9
	// is near the lower right corner.
	auto Mark = [&](Sprite* pMark, double fShare) {
		pMark->setPosition(button->x() + button->width() * fShare - pMark->width() / 2,
						   button->y() + button->height() * fShare - pMark->height() / 2);
		pMark->setVisible(true);
	};
	m_iGender = iGender;
	Mark(m_GenderHighlight, 0.5);
	Mark(m_Tick, 0.9);
	m_GenderPrompt->setVisible(false);
	m_ConfirmButton->SetIsGreyed(false);
}

std::optional<PersonDetails> NameDialog::CheckedDetails()
{
	PersonDetails details{GetTextInput(kiForename), GetTextInput(kiSurname), m_iGender};
	// Names that came from elsewhere may be longer than any that can be typed.
	const bool bTooLong = m_Options.iMaxLetters > 0 &&
						  std::ssize(details.sForename + details.sSurname) > 2 * m_Options.iMaxLetters;
	// The limit applies to both names together: with 14 letters each, 20 and 8 pass this test, 20
	// and 9 do not.
	bool bSound = !bTooLong;
	for (TextBox* pInput : m_aTextInputs) {
		// No short circuit here, so the second input is checked even when the first is refused.
		bSound &= CheckName(pInput);
		if (bTooLong)
			pInput->setTextFormat(m_InvalidFormat);
	}
	return bSound ? std::optional(details) : std::nullopt;
}

void NameDialog::Confirm()
{
	if (std::optional<PersonDetails> details = CheckedDetails())
		m_OnConfirm(*details);
}
