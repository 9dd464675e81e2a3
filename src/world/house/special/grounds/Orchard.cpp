/*
 * Lays out eight fruit trees as the plantings of a growing room and turns taps on them into
 * watering, harvesting or a look at the time left. The trees sit in the base's m_aPlantings, and
 * the queries by state or by crop search that list afresh at each call. On the first entry at home
 * the ghost introduces the place, which may start a timer. Update then runs that timer until a
 * watering has been noticed and the ghost can speak again.
 */
#include "world/house/special/grounds/Orchard.h"

#include "data/player/inventory/Inventory.h"
#include "engine/audio/SoundManager.h"
#include "goals/minigames/caves/CrystalCaves.h"
#include "goals/quest/tasks/QuestTaskKinds.h"
#include "screens/ghost/Ghost.h"
#include "world/garden/Tree.h"
#include "world/house/door/Door.h"

// Sets both the room's iPlantingsBefore and the trees that start active, so the two stay in step.
static constexpr int kiNearTrees = 4;

Orchard::Orchard(uint32_t uiID, const std::string& sName, int iType)
	: GrowingRoom(uiID, sName, iType,
				  {.pName = "Orchard",
				   .pSheet = "orchard",
				   .iCoins = UNLOCK_EXTENSION_AMOUNT,
				   .iMessage = Ghost::kiMessagePurchaseOrchardExtension,
				   .iPlantingsBefore = kiNearTrees})
{
	using Item = InventoryItem;
	for (int32_t iFruit : {Item::kiItemPear, Item::kiItemLemon, Item::kiItemOrange, Item::kiItemApple,
						   Item::kiItemOlive, Item::kiItemNutmeg, Item::kiItemPeach, Item::kiItemPlum})
	{
		// The size before the push is the new tree's index: x runs 100, 300 and so on to 1500 for
		// index 7.
		const int i = int(m_aPlantings.size());
		m_aPlantings.push_back(New<Tree>(Vec2F(100 + 200 * i, 350), iFruit, Tree::kiTreePlotIndexOffset + i));
		m_aPlantings.back()->SetActive(i < kiNearTrees);
	}
}

// ---- Its trees

Tree& Orchard::GetTree(int iIndex) const { return static_cast<Tree&>(*m_aPlantings.at(iIndex)); }

int Orchard::CountTrees(int iState) const
{
	return int(std::ranges::count(m_aPlantings, iState, &Planting::GetState));
}

int Orchard::GetNumTreesGrowing() const { return CountTrees(Tree::kiStateGrowing); }

int Orchard::GetNumTreesReady() const { return CountTrees(Tree::kiStateGrown); }

const Planting* Orchard::TreeOf(int iCrop) const
{
	// The remainder leaves a row below the offset as it is and brings an inventory id down to its
	// row, so both forms find the same tree.
	auto found =
		std::ranges::find(m_aPlantings, iCrop % InventoryItem::kiTreeCropOffset, &Planting::GetCropIndex);
	return found == m_aPlantings.end() ? nullptr : found->get();
}

bool Orchard::GetIsTreePlanted(int iCrop) const
{
	const Planting* pTree = TreeOf(iCrop);
	return pTree && pTree->GetState() == Tree::kiStateGrowing;
}

double Orchard::GetTimeForTreeToGrow(int iCrop) const
{
	const Planting* pTree = TreeOf(iCrop);
	return pTree ? pTree->GetTimeLeftToGrow() : 0;
}

// ---- On the screen

void Orchard::SetDoorGfxPos(Door* pDoor)
{
	constexpr int kiGardenWallY = 491; // it is lower than the stairs of other rooms
	if (pDoor->GetDoorWall() == kiWallFront)
		pDoor->setPosition(0, kiGardenWallY);
	else
		SpecialRoom::SetDoorGfxPos(pDoor);
}

void Orchard::DrawAfterDoors()
{
	GrowingRoom::DrawAfterDoors();
	for (Planting* pTree : m_aPlantings)
		AddToRoomLayer(pTree, kiRoomLayerRear);
}

void Orchard::EnterBeforeFade()
{
	GrowingRoom::EnterBeforeFade();
	CrystalCaves::Instance()->SetInCaves(false);
}

void Orchard::EnterAtHome()
{
	GrowingRoom::EnterAtHome();
	if (!std::exchange(m_bIntroduced, true))
		Introduce();
}

// Who knew the orchard before its trees were saved finds them all in fruit.
void Orchard::Introduce()
{
	// Zero still counts as set, because the optional is tested for holding a value; an empty one
	// means that nothing is awaited.
	if (Ghost::Instance()->ShowMessage(Ghost::kiMessageOrchard))
		m_fWateredTimer = 0;
	if (m_bAnyRestored)
		return;
	for (int i = 0; i < kiNumTrees; ++i)
		Ghost::Instance()->MessageShown(Ghost::kiMessageOrchard) ? GetTree(i).BearFruit()
																 : GetTree(i).SetDirty();
}

void Orchard::Update(double fSeconds)
{
	WatchFirstWatering(fSeconds);
	for (int i = 0; i < kiNumTrees; ++i)
		GetTree(i).Update(fSeconds);
	GrowingRoom::Update(fSeconds);
}

void Orchard::WatchFirstWatering(double fSeconds)
{
	constexpr double kfPause = 1.5;
	Ghost* pGhost = Ghost::Instance();
	// The time is added in the last test, so frames in which the ghost is active or all trees are
	// dry don't count. With frames of 0.5 seconds, the third that counts reaches 1.5 and goes on.
	if (!m_fWateredTimer || pGhost->Active() || CountTrees(Tree::kiStateDry) == kiNumTrees ||
		(*m_fWateredTimer += fSeconds) < kfPause)
		return;
	m_fWateredTimer.reset();
	if (pGhost->ShowMessage(Ghost::kiMessageOrchard2, {.bRememberNow = true}))
		pGhost->SaveMessage(Ghost::kiMessageOrchard);
}

// ---- The finger

// A tap that fell through to the floor has sent the player walking, so they go to the tree that they tend.
bool Orchard::MouseUpHandler(const classic::Event& event)
{
	if (GrowingRoom::MouseUpHandler(event) || !MayTend())
		return true;
	HideInfo();
	// From the last tree to the first, so where two overlap the higher index takes the tap.
	for (int i = kiNumTrees - 1; i >= 0; --i)
		if (GetTree(i).IsInside(ToRoomPoint(event))) {
			Tend(GetTree(i));
			return true;
		}
	return false;
}

void Orchard::Tend(Tree& tree)
{
	if (tree.IsGrowing())
		tree.ShowInfo(*this);
	else if (tree.IsGrown()) {
		Report(tree, QuestTaskKinds::kiQuestTaskTypeHarvest, tree.Harvest());
		SoundManager::PlaySound("OrchardPop03PickedV02.mp3");
	} else {
		// Only a watering that succeeds is reported to the quests, but the sound plays either way.
		if (tree.Water())
			Report(tree, QuestTaskKinds::kiQuestTaskTypePlant, 1);
		SoundManager::PlaySound("OrchardPop01FlowersV02.mp3");
	}
}
