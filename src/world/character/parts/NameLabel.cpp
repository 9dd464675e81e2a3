/*
 * Shows a name above a body, either for a while with a linear fade or for as long as it is held.
 * Text, timer and held state live in the label itself, so they can change while no text box
 * exists, and Attach builds the box from them. Every change of the box's opacity goes through
 * SetOpacity, which also hides it at 0; the methods that place it skip a hidden box.
 */
#include "world/character/parts/NameLabel.h"

#include "world/character/Appearance.h"
#include "world/character/CharacterConstants.h"
#include "world/character/parts/Anatomy.h"
#include "world/character/parts/GiveWay.h"

static constexpr int kiLabelWidth = 300;

void NameLabel::Attach(Sprite* pBody, const Appearance& looks)
{
	if (!m_pBox) {
		m_pBox = New<TextObject>(m_sText, 0, 0, TextOptions{.iWidth = kiLabelWidth});
		TextLook::PutOnPlate(m_pBox->GetTextField());
		// Held gives 1 and not held 0, so a new box starts hidden unless its person is selected.
		SetOpacity(m_bHeld);
	}
	m_pBox->SetPos(looks.bBaby ? Vec2F(-30, -20) : Vec2F(-90, 20 + Anatomy::Headroom(looks)));
	m_pBox->setScale(looks.bBaby ? 1.3 : 1);
	pBody->addChild(m_pBox);
}

void NameLabel::Detach()
{
	if (Ref<TextObject> box = std::exchange(m_pBox, nullptr))
		box->dispose();
}

void NameLabel::SetText(const std::string& sText)
{
	m_sText = sText;
	if (m_pBox)
		m_pBox->SetText(sText);
}

void NameLabel::Show()
{
	// A running timer would fade a name that is meant to stay.
	if (m_bDisabled || m_bHeld)
		return;
	m_fLabelTimer = CharacterConstants::kiLabelTimer;
	SetOpacity(1);
}

void NameLabel::SetHeld(bool bHeld)
{
	m_bHeld = bHeld;
	// With the timer at 0, Update leaves the opacity alone.
	m_fLabelTimer = 0;
	SetOpacity(bHeld);
}

void NameLabel::Update(double fSeconds)
{
	if (m_fLabelTimer <= 0)
		return;
	// The opacity is the share of time left: with half the time gone it is 0.5.
	SetOpacity(m_fLabelTimer / CharacterConstants::kiLabelTimer);
	if ((m_fLabelTimer -= fSeconds) <= 0)
		Hide();
}

void NameLabel::KeepAbove(display::Node& face)
{
	constexpr double kfClearance = 55;
	if (!m_pBox || !m_pBox->visible() || !m_pBox->stage() || !face.stage())
		return;
	const display::Rectangle area = face.bounds(m_pBox->parent());
	// Centres the box over the face at its drawn width. A face at x 100, 60 wide, and a scale of
	// 1.3 give 100 + 30 - 195 = -65.
	m_pBox->setPosition(area.x + area.width / 2 - kiLabelWidth * m_pBox->scaleX() / 2, area.y - kfClearance);
}

void NameLabel::KeepClearOf(GiveWay& nearer)
{
	if (!m_pBox || !m_pBox->visible() || !m_pBox->stage())
		return;
	TextField& text = *m_pBox->GetTextField(); // the box itself fades by the clock
	const display::Rectangle letters = text.textBounds();
	const display::Point from = text.localToGlobal(letters.x, letters.y),
						 to = text.localToGlobal(letters.right(), letters.bottom());
	nearer.Place(text, {from.x, from.y, to.x - from.x, to.y - from.y});
}

void NameLabel::SetOpacity(double fAlpha)
{
	if (!m_pBox)
		return;
	m_pBox->setAlpha(fAlpha);
	m_pBox->setVisible(fAlpha > 0);
}
