/*
 * Tells the player something in one of two ways. A popup waits its turn with the PopupManager,
 * which calls back to let the ghost speak; a message goes straight onto the HUD and into
 * m_Messages, where each call of FadeMessages makes it paler until it is disposed of.
 */
#include "game/play/GameMessages.h"

#include "engine/graphics/TextField.h"
#include "game/QMR.h"
#include "game/play/GameMain.h"
#include "screens/ghost/Ghost.h"
#include "screens/hud/HudManager.h"
#include "screens/menu/PopupManager.h"

static constexpr double kfPopupDelay = 0.1, kfMessageFadeTime = 3;
static constexpr double kfMessageWidth = 500, kfMessageHeight = 100;

bool GameMessages::ShowPopup(const std::string& sText, bool bMirror, std::function<void()> onDismissed)
{
	// The caller's onDismissed travels as onEnd. The last argument of ShowPopupCallback is left
	// open, to be filled by whoever calls the bound function.
	return PopupManager::Instance()->RequestPopup(
		PopupManager::POPUP_TYPE_GHOST_POPUP, Bind(&m_Game, &GameMessages::ShowPopupCallback, sText, bMirror),
		{.onEnd = std::move(onDismissed), .fDelay = kfPopupDelay});
}

void GameMessages::ShowPopupCallback(std::string sText, bool bMirror, std::function<void()> onDismissed)
{
	Ghost::Instance()->ShowText(
		sText,
		{.bMirrored = bMirror, .onDismissed = std::move(onDismissed), .bEntrance = true, .bOutro = true});
}

bool GameMessages::IsShowingPopup() const { return Ghost::Instance()->Active(); }

void GameMessages::AddMessage(const std::string& sText)
{
	Ref<TextField> pMessage =
		HudManager::CreateTextField(sText, kfMessageWidth, kfMessageHeight, HudManager::Format(32, 0x005693));
	pMessage->setFilters({Filter::Glow(0xFFFFFF, 1, 5, 5, 100)});
	pMessage->setPosition((QMR::kiScreenWidth - kfMessageWidth) / 2,
						  (QMR::kiScreenHeight - kfMessageHeight) / 2);
	HudManager::Instance()->addChild(pMessage);
	m_Messages.push_back(pMessage);
}

void GameMessages::FadeMessages(double fSeconds)
{
	std::erase_if(m_Messages, [&](TextField* pMessage) {
		// A message at alpha 1 loses 0.01 in a frame of 0.03 seconds, and so is gone after 3
		// seconds.
		pMessage->setAlpha(pMessage->alpha() - fSeconds / kfMessageFadeTime);
		if (pMessage->alpha() > 0)
			return false;
		pMessage->dispose();
		return true;
	});
}

void GameMessages::ClearMessages() { m_Messages.clear(); }
