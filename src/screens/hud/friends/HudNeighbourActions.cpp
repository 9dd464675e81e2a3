/*
 * Shows one icon for each action a visit allows and, once they are used up, a countdown to the
 * next. A frame listener reads PlayerStats anew each time, and it also grants the refill and saves
 * it when the rest is over.
 */
#include "screens/hud/friends/HudNeighbourActions.h"

#include "data/player/PlayerStats.h"
#include "engine/graphics/TextField.h"
#include "engine/sprite/SSSprite.h"
#include "platform/base/Clock.h"
#include "screens/hud/HudManager.h"
#include "screens/hud/widgets/ProgressBar.h"

HudNeighbourActions::HudNeighbourActions()
{
	addChild(HudManager::CreateLabel("Neighbour Actions:", 18, {0, 0, 200, 28}));
	for (int i = 0; i < PlayerStats::kiInteractionsPerVisit; ++i) {
		m_aIcons.push_back(addChild(New<SSSprite>("hud", "stats/Energy")));
		m_aIcons.back()->setPosition(40 * i, 26);
	}
	Ref<TextField> countdown = HudManager::CreateLabel("", 16, {0, 68, 200, 48});
	addChild(m_pCountdown = countdown);
	addFrameListener(Bind(this, &HudNeighbourActions::Update));
}

double HudNeighbourActions::SecondsUntilRefill(double fLastAction)
{
	constexpr double kfRest = 60 * 60 * 18;
	// Clock times are milliseconds, the result seconds. An action 17 hours ago leaves 64800 -
	// 61200 = 3600; one in the future would give more than 18 hours, so it is capped there. Zero
	// or less means the rest is over.
	return std::min(kfRest, kfRest - (Clock::Now() - fLastAction) / 1000);
}

void HudNeighbourActions::Update()
{
	PlayerStats* pStats = PlayerStats::Instance();
	std::string sCountdown;
	// A time of 0 means that no rest is running.
	if (pStats->GetLastNeighbourInteractionTime() != 0 && pStats->GetNumNeighbourInteractions() <= 0) {
		// A time from a clock that ran ahead costs one rest, no more.
		if (pStats->GetLastNeighbourInteractionTime() > Clock::Now()) {
			pStats->SetLastNeighbourInteractionTime(Clock::Now());
			pStats->SaveNeighbourInteractions();
		}
		const double fLeft = SecondsUntilRefill(pStats->GetLastNeighbourInteractionTime());
		if (fLeft > 0)
			sCountdown = "Help again in:\n" + ProgressBar::ConvertTimeToText(std::floor(fLeft));
		else {
			// Both are reset together: the count ends the wait and the cleared time marks that
			// none runs.
			pStats->SetLastNeighbourInteractionTime(0);
			pStats->SetNumNeightbourInteractions(PlayerStats::kiInteractionsPerVisit);
			pStats->SaveNeighbourInteractions();
		}
	}
	// Runs with the frames, so the text is only set when it changes.
	if (m_pCountdown->text() != sCountdown)
		m_pCountdown->setText(sCountdown);
	// With two actions left the first two icons are full and the others faded.
	for (int i = 0; i < std::ssize(m_aIcons); ++i)
		m_aIcons[i]->setAlpha(i < pStats->GetNumNeighbourInteractions() ? 1 : 0.25);
}
