#include "world/character/parts/NameLabel.h"

#include "world/character/Appearance.h"
#include "world/character/CharacterConstants.h"
#include "world/character/parts/Anatomy.h"

static constexpr int kiLabelWidth = 300;

void NameLabel::Attach(Sprite* pBody, const Appearance& looks)
{
	if (!m_pBox) {
		m_pBox = New<TextObject>(m_sText, 0, 0, TextOptions{.iWidth = kiLabelWidth});
		// Darker than the usual outline, since a name is mostly seen half faded, and against any wall.
		m_pBox->GetTextField()->setFilters({Filter::Glow(0x4A2028, 1, 6, 6, 14)});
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
	if (m_bDisabled || m_bHeld)
		return;
	m_fLabelTimer = CharacterConstants::kiLabelTimer;
	SetOpacity(1);
}

void NameLabel::SetHeld(bool bHeld)
{
	m_bHeld = bHeld;
	m_fLabelTimer = 0;
	SetOpacity(bHeld);
}

void NameLabel::Update(double fSeconds)
{
	if (m_fLabelTimer <= 0)
		return;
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
	m_pBox->setPosition(area.x + area.width / 2 - kiLabelWidth * m_pBox->scaleX() / 2, area.y - kfClearance);
}

void NameLabel::SetOpacity(double fAlpha)
{
	if (!m_pBox)
		return;
	m_pBox->setAlpha(fAlpha);
	m_pBox->setVisible(fAlpha > 0);
}
