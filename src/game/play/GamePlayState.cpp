/*
 * Passes touches on to the HUD, the critter hunt or the room in view, and counts the seconds in
 * which play runs without activity. A press belongs to the room if it began while the room could
 * be touched and the HUD did not take it; its id is kept, and later moves and lifts are matched
 * against it.
 */
#include "game/play/GamePlayState.h"

#include "game/play/GameMain.h"
#include "goals/minigames/critters/CritterHunt.h"
#include "goals/quest/QuestManager.h"
#include "platform/classic/Event.h"
#include "screens/WhatIsOpen.h"
#include "screens/hud/HudManager.h"
#include "world/house/House.h"

bool GamePlayState::IsHeld() const
{
	return m_iCurrGameState == kiGameStateDialog || m_Game.HasNotice(kiDialogSessionInvalid) ||
		   m_Game.HasNotice(kiDialogSaveFailure);
}

bool GamePlayState::HudBusy(bool ghostCounts) const
{
	const bool bSearch = m_Game.GetQuestManager()->isRandomQuestActive();
	return !MayNow(bSearch ? Want::TapInSearch : Want::TapRoom) || (ghostCounts && m_Game.IsShowingPopup());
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

	// What has come down on something else is none of the room's, wherever it moves and is lifted.
	if (const display::Touch* pDown = event.getTouch(&m_Game, Phase::Began);
		pDown && MayNow(Want::TouchRoom))
		m_iRoomsPress = pDown->iPress;
	// Gives an event only for the room's own press, so a finger that came down on a dialog can't
	// click the room when it is lifted.
	auto Mouse = [&](Phase ePhase, classic::EventType eType) -> std::optional<classic::Event> {
		const display::Touch* pTouch = event.getTouch(&m_Game, ePhase);
		if (!pTouch || pTouch->iPress != m_iRoomsPress)
			return {};
		display::Point place = pTouch->location(&m_Game);
		return classic::Event(eType, nullptr, place.x, place.y);
	};

	if (auto down = Mouse(Phase::Began, classic::EventType::MouseDown))
		pRoom->MouseDownHandler(*down);
	if (auto up = Mouse(Phase::Ended, classic::EventType::MouseUp)) {
		// A ceremony lifts the block by the HUD. When held, the critter hunt isn't asked either,
		// and a click that it takes does not reach the room.
		bool bHeld = HudBusy() && !m_bCeremonyActive;
		if (!bHeld && !CritterHunt::Instance()->Click(up->stageX(), up->stageY()) &&
			!pHud->ContainsBrowsers())
			pRoom->MouseUpHandler(*up);
	}
	if (auto move = Mouse(Phase::Moved, classic::EventType::MouseMove); move && MayNow(Want::TouchRoom))
		pRoom->MouseMoveHandler(*move);
}
