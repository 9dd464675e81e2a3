/*
 * Runs a garden room with an order board and a press that a quest repairs. The board goes up when
 * the sprite sheet has loaded, is updated with the room and comes down after the fade on leaving.
 * The repair is checked at drawing and at each update, so a quest that ends while the player is
 * here takes effect at once.
 */
#include "world/house/special/grounds/PressingRoom.h"

#include "game/play/InPlay.h"
#include "goals/grocer/ChallengeManager.h"
#include "goals/quest/QuestGroup.h"
#include "screens/ghost/Ghost.h"
#include "world/functionalObject/FunctionalObjectManager.h"

static FunctionalObject* ThePress()
{
	return FunctionalObjectManager::Instance()->GetFunctionalObject(
		FunctionalObjectTypes::kiFuncitonalObjectPress);
}

PressingRoom::PressingRoom(uint32_t uiID, const std::string& sName, int iType)
	: SpecialRoom(uiID, sName, iType),
	  m_Board(*this, {.iList = ChallengeManager::CHALLENGE_CRAFTING,
					  .x = 1150, // clear of the gate and the press
					  .y = 255,
					  .pSheet = "pressroom",
					  .pImage = "SIGN"})
{}

void PressingRoom::WoodSelectCallback(int iWood)
{
	if (FunctionalObject* pTree = FunctionalObjectManager::Instance()->GetFunctionalObject(
			FunctionalObjectTypes::kiFunctionalObjectWorkshopTree))
		pTree->Cook(iWood);
}

void PressingRoom::DrawRoom(bool bLoad)
{
	SpecialRoom::DrawRoom(bLoad);
	CheckRepair();
}

void PressingRoom::spriteSheetLoaded()
{
	m_Board.PutUp();
	SpecialRoom::spriteSheetLoaded();
}

void PressingRoom::Enter()
{
	// The level is raised before the base enters, and the game is saved only when it changed.
	if (m_iUpgradeLevel != kiLevelExtended) {
		SetLevel(kiLevelExtended);
		SaveGame();
	}
	SpecialRoom::Enter();
}

void PressingRoom::EnterAtHome()
{
	if (IsSearchOn())
		return;
	TellOnce(Ghost::kiEnterPressRoom);
	StartQuest(QuestGroup::kiQuestPressingMatter);
}

void PressingRoom::ExitAfterFade()
{
	SpecialRoom::ExitAfterFade();
	m_Board.TakeDown();
}

void PressingRoom::Update(double fSeconds)
{
	SpecialRoom::Update(fSeconds);
	CheckRepair();
	m_Board.Update(fSeconds);
}

void PressingRoom::CheckRepair()
{
	// The flag stays down until the press exists and the quest is done, so each call tries again
	// until both hold.
	if (m_bPressFixed || !ThePress() || !IsQuestDone(QuestGroup::kiQuestPressingMatter))
		return;
	m_bPressFixed = true;
	ThePress()->SetFixed();
}

std::string PressingRoom::GetFunctionalRoomBGName()
{
	return Background(m_iUpgradeLevel == kiLevelExtended ? "PRESS_GARDEN_02" : "PRESS_GARDEN_00");
}
