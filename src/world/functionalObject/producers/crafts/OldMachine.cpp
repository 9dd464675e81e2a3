/*
 * Keeps a machine in its rusty picture until its quest is done, then swaps in the repaired one and
 * opens it to taps. Update watches for the quest; until it has seen it done, MouseClick answers
 * with the ghost's messages instead of the crafting menus.
 */
#include "world/functionalObject/producers/crafts/OldMachine.h"

#include "game/play/InPlay.h"
#include "screens/ghost/Ghost.h"

ProducerSettings OldMachine::SettingsOf(const Model& model)
{
	ProducerSettings settings = UsualSettings();
	settings.uiQuest = model.uiQuest;
	settings.look = {
		.sSheet = "sewingroom", .vFoot = {110, 170}, .vPanel = {110, -95}, .vSmoke = Vec2F(30, 0)};
	settings.sounds.sWork = model.pSound;
	settings.ready = model.ready;
	return settings;
}

OldMachine::OldMachine(int x, int y, int iType, const Model& model)
	: CraftingDevice(x, y, iType, SettingsOf(model), UsualBook(model.pWork)), m_Model(model)
{
	StandPicture(model.pRusty);
}

void OldMachine::Update(double fSeconds)
{
	CraftingDevice::Update(fSeconds);
	// The flag starts false, so a machine whose quest was done long ago is repaired at its first
	// Update.
	if (m_bBuilt || !IsQuestDone(m_Model.uiQuest))
		return;
	m_bBuilt = true;
	StandPicture(m_Model.pRepaired);
	ShowState();
}

void OldMachine::MouseClick(const Vec2F& vTap)
{
	Ghost* pGhost = Ghost::Instance();
	if (m_bBuilt)
		CraftingDevice::MouseClick(vTap);
	else if (CanOpen() && !pGhost->MessageShown(m_Model.iIntroduction))
		pGhost->ShowMessage(m_Model.iIntroduction, {.bRememberNow = true});
	else if (CanOpen())
		pGhost->ShowMessage(Ghost::kiMessageYarnMachine2);
}
