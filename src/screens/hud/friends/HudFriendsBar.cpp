#include "screens/hud/friends/HudFriendsBar.h"

#include "data/config/GameConfig.h"
#include "engine/graphics/TextField.h"
#include "platform/motion/Tween.h"
#include "screens/hud/HudBottomBackground.h"
#include "screens/hud/HudManager.h"

void HudFriendsBar::Create()
{
	Ref<Sprite> band = New<HudBottomBackground>();
	band->setY(0);
	band->AddTouchEvent([](display::TouchEvent& event, Sprite*) { event.stopImmediatePropagation(); });
	addChild(band);
	m_offlineText =
		HudManager::CreateLabel("Warning! Your device is not connected to the Game Server.", 20,
								{0, 50, double(QMR::kiScreenWidth) - 4 * ControlButton::kiSpacing, 60});
	m_offlineText->setVisible(false);
	addChild(m_offlineText);
	if (GameConfig::SCREEN_H < QMR::kiStageHeight) {
		m_extendButton = New<ControlButton>(Bind(this, &HudFriendsBar::OnExtendTouch), "control_arrow_up");
		m_extendButton->setPosition(2, -ControlButton::kiSize - 2);
		addChild(m_extendButton);
	}
	setY(HudBottomBackground::kiTop);
	setVisible(false);
}

void HudFriendsBar::OnExtendTouch()
{
	if (!m_extendButton)
		return;
	m_bRaised = !m_bRaised;
	m_extendButton->SetIconFlipped(m_bRaised);
	Tween::To(this, 0.2)->y(HudBottomBackground::kiTop - (m_bRaised ? HudBottomBackground::kiHeight : 0));
}

void HudFriendsBar::HideExtendButton(bool bHide)
{
	if (m_extendButton)
		m_extendButton->setVisible(!bHide);
}

void HudFriendsBar::hideNeighbours(bool bOffline)
{
	if (m_offlineText)
		m_offlineText->setVisible(bOffline);
}
