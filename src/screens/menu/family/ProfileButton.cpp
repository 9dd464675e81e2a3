/*
 * Builds a plate from an icon, a label and a line for the cost, which stays empty until SetCost
 * fills it. With a cost picture the label moves up to make room. Texts are set only when they
 * differ from what is shown, so both setters can be called again and again at little expense.
 */
#include "screens/menu/family/ProfileButton.h"

#include "engine/sprite/SSSprite.h"
#include "engine/widgets/TextObject.h"

static constexpr double kfProfileTextX = 58, kfProfileTextWidth = 164, kfProfileLabelY = 15;

ProfileButton::ProfileButton(const std::string& sText, const std::string& sIcon, std::function<void()> action)
	: UIButton(OnClick(std::move(action)), "Resident_profile/RESIDENT_BUTTON",
			   "Resident_profile/RESIDENT_BUTTON_LIGHT", "Resident_profile/RESIDENT_BUTTON",
			   {.bStrip = false})
{
	auto Add = [this](const auto& part, double x, double y) {
		part->setPosition(x, y);
		// A tap on a part is thus left to the button beneath.
		part->setTouchable(false);
		addChild(part);
		return part.get();
	};
	auto Line = [](const std::string& sLine, int iSize, double fWidth) {
		return New<TextObject>(sLine, 0, 0,
							   TextOptions{.iSize = iSize,
										   .iWidth = int(fWidth),
										   .iHeight = iSize + 12,
										   .sAlign = "left",
										   .uiColour = 0xFFFFFF,
										   .bShrinkToFit = true});
	};
	Add(New<SSSprite>("hud", sIcon), 10, 7);
	m_pLabel = Add(Line(sText, 20, kfProfileTextWidth), kfProfileTextX, kfProfileLabelY);
	m_pCostIcon = Add(New<Sprite>(), kfProfileTextX + 2, 30);
	m_pCostText = Add(Line("", 15, kfProfileTextWidth - 26), kfProfileTextX + 26, 29);
}

void ProfileButton::SetLabel(const std::string& sText)
{
	if (m_pLabel->text() != sText)
		m_pLabel->SetText(sText);
}

void ProfileButton::SetCost(const std::string& sIcon, const std::string& sText)
{
	m_pLabel->setY(sIcon.empty() ? kfProfileLabelY : 3);
	m_pCostIcon->setVisible(!sIcon.empty());
	// The exchange returns the name before, so the bitmap is set only for a new one. An empty name
	// never gets that far: the old picture stays, hidden, and can be shown again as it is.
	if (!sIcon.empty() && std::exchange(m_sCostIcon, sIcon) != sIcon) {
		m_pCostIcon->SetBitmapFromSpriteSheet("hud", sIcon);
		// The height includes the present scale, so the picture ends up 22 high whatever that was.
		// At scale 0.5 and height 20 the new scale is 0.55.
		m_pCostIcon->setScale(m_pCostIcon->scaleY() * 22 / m_pCostIcon->height());
	}
	if (m_pCostText->text() != sText)
		m_pCostText->SetText(sText);
}
