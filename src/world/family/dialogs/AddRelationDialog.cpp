/*
 * Shows a family member's own body on a card beside four buttons, one for each kind of relative.
 * The constructor borrows the body through BorrowSponsor, and dispose hands it back, so the dialog
 * holds it only weakly. In between, Tick adds up how long the card has been open, and Pressed uses
 * that time to decide whether a click counts.
 */
#include "world/family/dialogs/AddRelationDialog.h"

#include "world/character/Character.h"
#include "world/character/ai/AIController.h"
#include "world/family/Person.h"
#include "world/family/Relationship.h"

// The buttons answer once they have all come in.
static constexpr double kfFirstOptionDelay = 2.5, kfOptionStagger = 0.25, kfOptionsReady = 3.5;

AddRelationDialog::AddRelationDialog(Person& sponsor, std::function<void(int)> onChosen, Action onCancel)
	: FamilyDialog("Add Relation To..."), m_Sponsor(sponsor.GetCharacter())
{
	constexpr std::pair<const char*, int> kaOptions[] = {
		{"Add a Parent", Relationship::kiExtendedRelationTypeFather},
		{"Add a Brother/Sister", Relationship::kiExtendedRelationTypeBrother},
		{"Add a Partner", Relationship::kiExtendedRelationTypePartnerMale},
		{"Add a Child", Relationship::kiExtendedRelationTypeSon},
	};
	// The fourth row lies at 176 + 44 * 3 = 308 and starts to fade in at 2.5 + 0.25 * 3 = 3.25
	// seconds, shortly before clicks begin to count at 3.5.
	for (int i = 0; const auto& [sText, iRelation] : kaOptions) {
		// Every row binds its own copy of onChosen, so it must not be moved from inside the loop.
		AddOption(sText, {264, 176.0 + 44 * i, 256, 44},
				  Bind(this, &AddRelationDialog::Pressed, Action(std::bind(onChosen, iRelation))),
				  Entrance{ItemAnimator::kiAnimTypeFadeOn, kfFirstOptionDelay + kfOptionStagger * i});
		++i;
	}
	if (onCancel)
		AddPlate(UITextButton::kiButtonTypeCancel, UITextButton::kiButtonColourRed, Place::Middle,
				 Bind(this, &AddRelationDialog::Pressed, std::move(onCancel)));
	BorrowSponsor();
	AddWords(sponsor.GetFullName(), 28, {264, 96, 256, 76},
			 Entrance{ItemAnimator::kiAnimTypeScaleInAndFadeOn, 0.6})
		->GetTextField()
		->setVAlign(display::VAlign::Centre);
}

void AddRelationDialog::BorrowSponsor()
{
	m_Sponsor->GetAIController()->SetAIControl(AIController::kiAIControlAvatarEditor);
	m_Sponsor->SetIsActive(true);
	m_Sponsor->HideLabel();
	m_Sponsor->ShowBabyForEditor(true);
	m_Sponsor->ShowIllPersonEditor(true);
	m_Sponsor->SetPosition(m_Sponsor->GetIsBaby() ? Vec2F(110, 450) : Vec2F(155, 380),
						   {.bUpdateLayer = false, .bAllowBaby = true});

	Ref<Sprite> stand = New<Sprite>();
	stand->setTouchable(false);
	stand->addChild(m_Sponsor);
	AddCustomSprite(stand, Entrance{ItemAnimator::kiAnimTypeFadeOn, 1.5});
}

void AddRelationDialog::dispose()
{
	// The member is emptied before the body is released, so a second dispose finds nothing to do.
	// A body that has gone in the meantime is skipped.
	if (Ref<Character> body = std::exchange(m_Sponsor, nullptr).Lock()) {
		body->removeFromParent();
		body->SetIsActive(false);
		body->ShowBabyForEditor(false);
		if (body->IsOwner())
			body->GetAIController()->SetAIControl(AIController::kiAIControlPlayerControl);
		else
			body->RestoreAIControl();
	}
	FamilyDialog::dispose();
}

void AddRelationDialog::Tick(double fSeconds)
{
	FamilyDialog::Tick(fSeconds);
	m_fOpenTime += fSeconds;
}

void AddRelationDialog::Pressed(Action action)
{
	// An early click is dropped, not kept for later, and that goes for CANCEL as well.
	if (m_fOpenTime > kfOptionsReady)
		action();
}
