#include "game/play/GamePlayState.h"

#include "game/play/GameMain.h"
#include "goals/minigames/critters/CritterHunt.h"
#include "goals/quest/QuestManager.h"
#include "platform/classic/Event.h"
#include "screens/ghost/Ghost.h"
#include "screens/hud/HudManager.h"
#include "screens/shop/furniture/FurnitureShop.h"
#include "world/house/House.h"

// A dialog, a menu or the shop lies over the house.
bool GamePlayState::HouseIsCovered() const
{
	return m_iCurrGameState == kiGameStateDialog || m_Game.HasNotice(kiDialogSessionInvalid) ||
		   m_Game.HasNotice(kiDialogSaveFailure) || m_Game.GetQuestManager()->QuestMenuShowing() ||
		   m_Game.MenuShowing() || FurnitureShop::Instance()->IsActive();
}

bool GamePlayState::HudBusy(bool ghostCounts) const
{
	return HouseIsCovered() ||
		   (HudManager::Instance()->IsShowingDialogue() &&
			!m_Game.GetQuestManager()->isRandomQuestActive()) ||
		   (ghostCounts && Ghost::Instance()->Active()) || m_bCeremonyActive;
}

void GamePlayState::CountIdleTime(double fSeconds)
{
	if (m_iCurrGameState == kiGameStateRunning)
		m_fTimeSinceActivity += fSeconds;
}

void GamePlayState::onTouch(display::TouchEvent& event)
{
	using display::Phase;
	HudManager* pHud = HudManager::Instance();
	Ref<Room> pRoom = m_Game.GetHouse() ? m_Game.GetHouse()->GetCurrentRoom() : nullptr;
	if (pHud->onTouch(event) || !pRoom)
		return;

	auto Mouse = [&](Phase ePhase, classic::EventType eType) -> std::optional<classic::Event> {
		const display::Touch* pTouch = event.getTouch(&m_Game, ePhase);
		if (!pTouch)
			return {};
		display::Point place = pTouch->location(&m_Game);
		return classic::Event(eType, nullptr, place.x, place.y);
	};

	if (auto down = Mouse(Phase::Began, classic::EventType::MouseDown)) {
		if (HouseIsCovered() || pHud->ContainsBrowsers())
			return;
		pRoom->MouseDownHandler(*down);
	}
	if (auto up = Mouse(Phase::Ended, classic::EventType::MouseUp)) {
		bool bHeld = HudBusy() && !m_bCeremonyActive;
		if (!bHeld && !CritterHunt::Instance()->Click(up->stageX(), up->stageY()) &&
			!pHud->ContainsBrowsers())
			pRoom->MouseUpHandler(*up);
	}
	for (Phase ePhase : {Phase::Hover, Phase::Moved})
		if (auto move = Mouse(ePhase, classic::EventType::MouseMove))
			return pRoom->MouseMoveHandler(*move);
}
