/*
 * Turns points held in the inventory into a repeating climb of rewards. The step is worked out
 * from one flag per step, so nothing is cached here.
 */
#include "goals/grocer/RewardLadder.h"

#include "data/player/inventory/Inventory.h"
#include "game/play/InPlay.h"

int RewardLadder::GetPoints() const { return Inventory::Instance()->GetNumItem(m_List.iPointsItem); }

void RewardLadder::AddPoints(int iPoints) const
{
	Inventory::Instance()->AddItem(m_List.iPointsItem, iPoints);
}

int RewardLadder::GetStep() const
{
	for (int iStep = 0; iStep < OrderDescription::kiSteps; ++iStep)
		if (!Inventory::Instance()->HasItem(m_List.iFirstFlag + iStep))
			return iStep;
	return 0;
}

// The reward comes last: jewels save at once, and that save must already say that the step is earned.
void RewardLadder::EarnStep() const
{
	// Read once, before the flags change. The price depends on them too: step 2 costs 50 + 25 * 2
	// = 100, but 125 once its flag is set.
	const int iStep = GetStep();
	Inventory::Instance()->UseItem(m_List.iPointsItem, GetTarget());
	Inventory::Instance()->SetItem(m_List.iFirstFlag + iStep, 1);
	StartAgainIfClimbed();
	m_List.aRewards[iStep].pay(iStep);
	PerformSave();
}

void RewardLadder::StartAgainIfClimbed() const
{
	// Steps are earned in order, so the last flag stands for all nine.
	if (Inventory::Instance()->HasItem(m_List.iFirstFlag + OrderDescription::kiSteps - 1))
		for (int iStep = 0; iStep < OrderDescription::kiSteps; ++iStep)
			Inventory::Instance()->SetItem(m_List.iFirstFlag + iStep, 0);
}
