/*
 * Grows wood on a stump and draws each stage of it. The row picks the pictures: a sapling during
 * the job, then a trunk with a crown put together from several copies of one sprite. ShowState
 * stands the main picture, and RefreshSprites adds the crown once the sheet is loaded. A tap opens
 * the wood menu when the stump is idle and toggles the panel otherwise. Harvesting puts the logs
 * in the inventory and tells the quests before ReturnToIdle ends the round.
 */
#include "world/functionalObject/producers/WorkshopTree.h"

#include <numbers>

#include "data/player/inventory/Inventory.h"
#include "engine/audio/SoundManager.h"
#include "engine/particle/ParticleEmitter_SmokeCloud.h"
#include "engine/particle/ParticleMan.h"
#include "engine/sprite/SSSprite.h"
#include "engine/sprite/SpriteSheetManager.h"
#include "game/play/InPlay.h"
#include "goals/quest/QuestManager.h"
#include "goals/quest/tasks/QuestTask.h"
#include "online/server/LocalPushManager.h"
#include "online/server/ServerManager.h"
#include "screens/hud/HudManager.h"
#include "world/garden/GrowMenu.h"
#include "world/house/room/Room.h"

namespace {
// It hangs by the middle of its upper edge, so far from the middle of the trunk's.
struct CrownPiece
{
	double x, y, fDegrees = 0;
};
// Mirrored pairs stand about the middle: the first two pieces hang from the same point, turned 28
// degrees either way.
constexpr CrownPiece kaBoughs[] = {{0, 70, 28}, {0, 70, -28}, {0, 90}, {0, 0, 22},
								   {0, 0, -22}, {0, 15},	  {0, -50}};
constexpr CrownPiece kaFoliage[] = {{65, -170}, {-65, -170}, {120, -90}, {-120, -90}, {0, -100}};

struct WoodLook
{
	const char *pSapling, *pTrunk, *pCrown;
	std::span<const CrownPiece> aPieces;
};
// In the order of the table's rows, as LookOfWood takes the row for an index.
constexpr WoodLook kaWoodLooks[] = {
	{"PINE_SAPLING", "PINE_TRUNK", "PINE_BRANCHES", kaBoughs},
	{"MAPLE_SAPLING", "MAPLE_TRUNK", "MAPLE_LEAVES", kaFoliage},
	{"BEECH_SAPLING", "BEECH_TRUNCK", "BEECH_LEAVES", kaFoliage},
	{"OAK_SAPLING", "OAK_TRUNK", "OAK_LEAVES", kaFoliage},
};

// A row past the last look borrows the first: row 4 or 5 is drawn as pine.
const WoodLook& LookOfWood(int iRow) { return kaWoodLooks[iRow < std::ssize(kaWoodLooks) ? iRow : 0]; }

ProducerSettings TreeSettings()
{
	return {
		.bHoldsFromStart = false,
		.record = {.iCodeOfFirstRow = 0, .bSavesEnd = true},
		.skip = {.sLabel = "Skip Growing",
				 .sQuestion = "Are you sure you want to skip this growing time?",
				 .sReason = "Skip Cooking Time",
				 .bTestsPurseFirst = true},
		.look = {.sSheet = "pressroom",
				 .vFoot = {142, 0},
				 .vPanel = {142, -205},
				 .iWorking = ProducerSettings::kiStill,
				 .sCollectLabel = "Harvest Wood",
				 .bPanelOnTap = true},
		.ready = {LocalPushManager::NOTIFICATION_TREE_READY, "Tree Ready",
				  "A tree is ready to fell in your Quillmere garden!"},
		.started = {"Growing Tree: {row}", ServerManager::kiLogTypeFuncObjGrowingTree},
		.finished = {"Tree Finished Growing", ServerManager::kiLogTypeFuncObjTreeFinished},
		.stored = {"Collected Wood: {row}", ServerManager::kiLogTypeFuncObjCOllectedTree},
	};
}
} // namespace

WorkshopTree::WorkshopTree(int x, int y, int iType) : Producer(x, y, iType, TreeSettings()) {}

double WorkshopTree::GetTimeToCookItem(int iRow) const
{
	// The table's growing time is multiplied by 60 to give seconds: 90 becomes 5400. An unknown
	// row gives 0.
	const ConsumableSettings* pRow = GetRow(iRow);
	return pRow ? pRow->m_fGrowTime * 60 : 0;
}

void WorkshopTree::MouseClick(const Vec2F&)
{
	if (!CanOpen())
		return;
	if (IsIdle())
		RunMenu<WoodMenu>();
	else
		TogglePanel();
}

void WorkshopTree::ShowState()
{
	const WoodLook& wood = LookOfWood(m_iStockIndex);
	// The stump's own picture is the same for every wood, so the look of the last row doesn't
	// matter when nothing grows or waits.
	StandPicture(m_bStocking ? wood.pSapling : m_bInStock ? wood.pTrunk : "Trunk");
	Producer::ShowState();
}

void WorkshopTree::RefreshSprites()
{
	Producer::RefreshSprites();
	// The crown belongs to the finished tree alone. Its pieces come from the sheet and are placed
	// by their width, so the sheet has to be loaded first.
	if (m_bInStock && m_pPicture &&
		SpriteSheetManager::Instance()->IsSpriteSheetLoaded(m_Settings.look.sSheet))
		GrowCrown();
}

void WorkshopTree::GrowCrown()
{
	const WoodLook& wood = LookOfWood(m_iStockIndex);
	Ref<Sprite> crown = New<Sprite>();
	for (const CrownPiece& piece : wood.aPieces) {
		Ref<Sprite> leaves = New<SSSprite>(m_Settings.look.sSheet, wood.pCrown);
		// The pivot goes to the middle of the upper edge, so that x places that middle and the
		// rotation swings the piece about it.
		leaves->setPivotX(leaves->width() / 2);
		// Counted in the picture's own coordinates: with a pivot at 80, a piece at {-120, -90}
		// lands at x -40, 90 above the upper edge.
		leaves->setPosition(m_pPicture->pivotX() + piece.x, piece.y);
		leaves->setRotation(piece.fDegrees * std::numbers::pi / 180);
		crown->addChild(leaves);
	}
	// A refresh may find the crown of the one before still on the picture; without this they would
	// pile up.
	if (m_Leaves)
		m_Leaves->dispose();
	// Only a weak reference is kept. The picture owns the crown as its child, and the two go
	// together.
	m_Leaves = crown.get();
	m_pPicture->addChild(crown);
}

void WorkshopTree::StoreFood()
{
	constexpr int kiLogs = 8;
	const Vec2F vFoot = m_vPosition.Add(m_Settings.look.vFoot);
	// The logs have to be in the inventory before ReturnToIdle, which saves the idle state
	// together with them.
	Inventory::Instance()->AddItem(GetProduct().m_iInventoryIndex, kiLogs);
	Quests().ReportCropAction(m_iStockIndex, GetRoom(), QuestTask::kiQuestTaskTypeHarvest, kiLogs);
	HudManager::Instance()->PopText(GetProduct().m_NameString + " X" + std::to_string(kiLogs),
									GetRoom()->x() + vFoot.x, vFoot.y - 20);
	// Heights are taken off y, which grows downwards: with the foot at 600 the puffs appear at
	// 550, 450 and 350.
	for (double fHeight : {50, 150, 250})
		SpawnDust(vFoot.Subtract({0, fHeight}));
	SoundManager::PlaySound("LevelUpV02.mp3");
	ReturnToIdle(m_Settings.stored);
}

void WorkshopTree::SpawnDust(const Vec2F& vAt)
{
	auto dust = New<ParticleEmitter_SmokeCloud>("particles", PickSmoke(), 20, 1, this);
	dust->setPos(vAt.x, vAt.y);
	dust->SetOffset(-30, 30);
	dust->addParticle();
	Particles()->addEmitter(dust);
}
