/*
 * Shows a keepsake on a card and lets its two texts be rewritten in place. The constructor lays
 * out the panels, and the two texts go to the shared FlashOverlay instead of the dialog, so they
 * have to be placed and removed separately. Edit opens them for typing, Done copies them into the
 * Memento and reports a change, and Close hands control back to the opener.
 */
#include "goals/mementoes/EditMementoDialog.h"

#include "engine/flashLegacy/FlashOverlay.h"
#include "engine/flashLegacy/FlashTextObject.h"
#include "engine/sprite/Grid9Sprite.h"
#include "engine/sprite/RoundedBox.h"
#include "game/QMR.h"
#include "goals/mementoes/Memento.h"
#include "goals/mementoes/MementoManager.h"
#include "world/family/FamilyManager.h"

static constexpr int kiMementoMargin = 35, kiMementoTextWidth = 430;

EditMementoDialog::EditMementoDialog(Memento* pMemento, std::function<void()> onExit)
	: m_pMemento(pMemento), m_OnExit(std::move(onExit))
{
	auto AddLine = [this](const std::string& sText, double fTop, int iSize) {
		addChild(CreateCardText(sText, iSize, {kiMementoMargin, fTop, kiMementoTextWidth, 40}, "center", 16));
	};
	// Comes before the texts are made, since AddEditable reads the dialog's position.
	Create("", (QMR::kiScreenWidth - kiDialogWidth) / 2, (QMR::kiScreenHeight - kiDialogHeight) / 2,
		   kiDialogWidth, kiDialogHeight, CreateCard(kiDialogWidth, kiDialogHeight));
	// The owner may not be found; the name line then stays empty.
	const Person* pOwner = FamilyManager::Instance()->GetFamilyMember(pMemento->ownerID);
	auto AddPanel = [&](const std::string& sCaption, double fTop, double fHeight) {
		addChild(New<RoundedBox>(kiMementoTextWidth + 16, fHeight, 12, 0xF7E3B8, 2, 0xE3C791))
			->setPosition(kiMementoMargin - 8, fTop);
		AddLine(sCaption, fTop + 4, 18);
	};
	AddPanel("Name", 28, 76);
	AddLine(pOwner ? pOwner->GetFullName() : "", 58, 28);
	AddPanel(MementoManager::GetSingularCategoryName(pMemento), 114, 80);
	m_RewardedForText = AddEditable(pMemento->rewardedFor, 148, 40, 24, 12);
	AddPanel("Message", 204, 220);
	m_DescriptionText = AddEditable(pMemento->description, 238, 180, 22, 16);

	AddCustomButtonSprite("hud/CloseButton.png", kiDialogWidth - 44, -20,
						  Bind(this, &EditMementoDialog::Close));
	// A visitor gets one button that closes. The edit and done buttons stay null here, which is
	// fine as Edit and Done are reached only through them.
	if (QMR::m_bVisitingMode) {
		AddBottomButton(UITextButton::kiButtonTypeOK, Bind(this, &EditMementoDialog::Close));
		return;
	}
	m_EditButton = AddBottomButton(UITextButton::kiButtonTypeEdit, Bind(this, &EditMementoDialog::Edit));
	m_DoneButton = AddBottomButton(UITextButton::kiButtonTypeDone, Bind(this, &EditMementoDialog::Done));
	m_DoneButton->setVisible(false);
}

EditMementoDialog::~EditMementoDialog() { RemoveTexts(); }

Ref<FlashTextObject> EditMementoDialog::AddEditable(const std::string& sText, int iTop, int iHeight,
													int iSize, int iMinSize)
{
	// The overlay does not move with the dialog, so the dialog's own position is added to the
	// offsets within the card.
	auto text = New<FlashTextObject>(sText, int(x()) + kiMementoMargin, int(y()) + iTop,
									 TextOptions{.iSize = iSize,
												 .iWidth = kiMementoTextWidth,
												 .iHeight = iHeight,
												 .uiColour = kuiTextColour,
												 .bOutline = false,
												 .bShrinkToFit = true,
												 .iMinFontSize = iMinSize});
	FlashOverlay::Instance()->addChild(text);
	return text;
}

UITextButton* EditMementoDialog::AddBottomButton(const char* sLabel, ClickCallback onClick)
{
	// AddCustomButton gives back a place in m_aCustomButtons. Every bottom button gets the same
	// position, so Edit and Done must not be visible together.
	return m_aCustomButtons[AddCustomButton(sLabel, UITextButton::kiButtonColourYellow, 190, 430,
											std::move(onClick), 0.8)];
}

void EditMementoDialog::Edit()
{
	constexpr uint32_t kuiPaper = 0xEBE4E6;
	m_RewardedForText->EnableEditing(50, {.uiFrameColour = kuiPaper});
	m_DescriptionText->EnableEditing(140,
									 {.bMultiline = true,
									  .placeholder = "Please add any message, memories or thoughts here...",
									  .uiFrameColour = kuiPaper});
	m_EditButton->setVisible(false);
	m_DoneButton->setVisible(true);
}

void EditMementoDialog::Done()
{
	// Ends the typing, stores the new text and tells whether it differs: exchange returns the old
	// text, so "Book" replaced by "Prize" gives true.
	auto Take = [](FlashTextObject* pText, std::string& sKept) {
		pText->DisableEditing();
		return std::exchange(sKept, pText->text()) != pText->text();
	};
	const bool bNewReason = Take(m_RewardedForText, m_pMemento->rewardedFor);
	// The call stands before bNewReason on purpose of order: the other way round, a changed reason
	// would skip it, leaving the message open for typing and not stored.
	if (Take(m_DescriptionText, m_pMemento->description) || bNewReason)
		m_pMemento->DetailsChanged();
	m_DoneButton->setVisible(false);
	m_EditButton->setVisible(true);
}

// Only Done stores the texts, so typing that was not finished with it is not kept. The callback
// comes last because the opener may dispose of the dialog in it.
void EditMementoDialog::Close()
{
	RemoveTexts();
	m_OnExit();
}

// Close, dispose and the destructor can all come here for the same dialog. The references are
// kept, so the pointers are still valid on a later call.
void EditMementoDialog::RemoveTexts()
{
	m_RewardedForText->removeFromParent();
	m_DescriptionText->removeFromParent();
}

void EditMementoDialog::dispose()
{
	RemoveTexts();
	DialogBase::dispose();
}
