/*
 * Keeps a checked state and shows it as a mark over a box; touches and code both change it through
 * SetChecked, which redraws the mark and tells the callback.
 */
#include "screens/dialogs/CheckBox.h"

#include "engine/sprite/ColouredPoly.h"
#include "screens/WhatIsOpen.h"
#include "screens/hud/HudManager.h"

CheckBox::CheckBox(const std::string& sLabel, const CheckBoxOptions& options)
	: m_bClickCanUncheck(options.bClickCanUncheck)
{
	uint32_t uiInk = options.iStyle == STYLE_BROWN ? 0x8A464C : 0,
			 uiPaper = options.iStyle == STYLE_BROWN ? 0xFEF2D1 : 0xFFFFFF;
	m_Label = HudManager::CreateTextField(
		sLabel, 200, 20, options.pFormat ? *options.pFormat : HudManager::Format(16, uiInk, "right"));
	m_Check = HudManager::CreateTextField("", 20, 20, HudManager::Format(16, uiInk));
	m_Check->setX(208);

	Ref<ColouredPoly> box = New<ColouredPoly>(
		208, 0, 20, 20, uiPaper, 1,
		ColouredPolyOptions{
			.bRounded = true, .fCornerRadius = 0, .fBorderWidth = 1, .uiBorderColour = uiInk});
	box->AddTouchEvent({}, Bind(this, &CheckBox::Touched));
	for (display::Node* p : std::initializer_list<display::Node*>{m_Label, box, m_Check})
		addChild(p);
}

void CheckBox::SetChecked(bool bChecked)
{
	// The exchange stores the new state and returns the old one, so setting the same state again
	// calls nobody.
	if (std::exchange(m_bChecked, bChecked) == bChecked)
		return;
	m_Check->setText(bChecked ? "X" : "");
	if (m_pCheckChangedCallback)
		m_pCheckChangedCallback(bChecked);
}

void CheckBox::Touched()
{
	// Without m_bClickCanUncheck a touch can check the box but not clear it; SetChecked still can.
	if (MayNow(Want::TouchWindow) && (m_bClickCanUncheck || !m_bChecked))
		SetChecked(!m_bChecked);
}
