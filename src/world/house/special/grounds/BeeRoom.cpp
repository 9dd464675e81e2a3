/*
 * Keeps the meadow in step with the bee hive, whose state lives in the object manager and not in
 * the room. FollowHive compares the state that was last shown with the hive's present one and
 * rebuilds flowers and bees only when they differ. spriteSheetLoaded forces the first comparison,
 * Update repeats it from then on, and ExitAfterFade empties the meadow and stops the polling.
 */
#include "world/house/special/grounds/BeeRoom.h"

#include "engine/audio/SoundManager.h"
#include "engine/sprite/SSSprite.h"
#include "engine/utility/MathsHelper.h"
#include "game/play/InPlay.h"
#include "goals/quest/QuestGroup.h"
#include "screens/ghost/Ghost.h"
#include "world/functionalObject/FunctionalObjectManager.h"
#include "world/functionalObject/producers/bees/Bee.h"
#include "world/functionalObject/producers/bees/BeeHive.h"
#include "world/functionalObject/producers/bees/Flowers.h"

static BeeHive& TheHive() { return *FunctionalObjectManager::Instance()->m_pBeeHive; }

BeeRoom::BeeRoom(uint32_t uiID, const std::string& sName, int iType) : SpecialRoom(uiID, sName, iType) {}

BeeRoom::~BeeRoom() = default;

void BeeRoom::spriteSheetLoaded()
{
	// Holding a value at all makes Update poll again, and -1 differs from any other state, so
	// FollowHive fills the meadow at once.
	m_iHiveState = -1;
	FollowHive();
	SpecialRoom::spriteSheetLoaded();
}

void BeeRoom::Enter()
{
	SoundManager::PlayExternalAmbience(true);
	SpecialRoom::Enter();
}

void BeeRoom::EnterAtHome()
{
	if (IsSearchOn())
		return;
	TellOnce(Ghost::kiEnterBeeRoom);
	StartQuest(QuestGroup::kiQuestQueenBee);
}

void BeeRoom::Exit()
{
	SoundManager::StopExternalAmbience();
	SpecialRoom::Exit();
}

void BeeRoom::ExitAfterFade()
{
	SpecialRoom::ExitAfterFade();
	HideFlowers();
	// With no value here Update leaves FollowHive alone; otherwise a change in the hive would put
	// flowers into a room that has been left.
	m_iHiveState.reset();
}

void BeeRoom::Update(double fSeconds)
{
	SpecialRoom::Update(fSeconds);
	if (m_iHiveState)
		FollowHive();
	for (Bee* pBee : m_Bees)
		pBee->Update(fSeconds);
}

void BeeRoom::FollowHive()
{
	BeeHive& hive = TheHive();
	if (IsQuestDone(QuestGroup::kiQuestQueenBee))
		hive.SetFixed();
	// The exchange stores the new state and returns the old one. SetFixed comes first, so that a
	// state it changes is shown in this same call.
	if (std::exchange(m_iHiveState, hive.GetState()) == hive.GetState())
		return;
	HideFlowers();
	if (hive.IsActive())
		SetFlowerTypes();
	if (hive.IsPollinating())
		ShowBees();
}

// The two kinds are mixed anew each time.
void BeeRoom::SetFlowerTypes()
{
	constexpr double kfAbovePlace = 55;
	constexpr struct
	{
		int iLayer;
		int aPlaces[5][2];
	} kaRows[] = {
		{kiRoomLayerRear, {{328, 386}, {405, 381}, {548, 384}, {673, 376}, {772, 379}}},
		{kiRoomLayerMid, {{348, 506}, {438, 506}, {518, 506}, {578, 506}, {698, 506}}},
		{kiRoomLayerFore, {{322, 590}, {442, 583}, {532, 584}, {612, 589}, {702, 596}}},
	};
	// The stock index wraps around: one equal to the number of pairs takes the first pair again.
	const auto& aKinds = Flowers::kaPairs[TheHive().GetStockIndex() % Flowers::kaPairs.size()];
	const std::string sStage = TheHive().IsPollinating() ? "_GARDEN" : "_GARDEN_GROWING";
	for (const auto& row : kaRows)
		for (auto [x, y] : row.aPlaces) {
			const std::string sImage = Flowers::kaNames[aKinds[MathsHelper::RandomInt(0, 1)]] + sStage;
			Sprite* pFlower = m_Flowers.emplace_back(New<SSSprite>("hiveroom", sImage));
			pFlower->setName(sImage);
			pFlower->setPosition(x, y - kfAbovePlace);
			AddToRoomLayer(pFlower, row.iLayer);
		}
}

void BeeRoom::ShowBees()
{
	constexpr int kaBees[][3] = {{400, 200, kiRoomLayerRear},
								 {550, 500, kiRoomLayerFore},
								 {600, 400, kiRoomLayerFore},
								 {470, 430, kiRoomLayerFore},
								 {500, 260, kiRoomLayerRear}};
	for (auto [x, y, iLayer] : kaBees)
		AddToRoomLayer(m_Bees.emplace_back(New<Bee>(x, y)), iLayer);
	SoundManager::PlaySound("BeeHiveV01OneShot.mp3");
}

void BeeRoom::HideFlowers()
{
	// The list is emptied before its sprites are disposed of, so a second call finds nothing to
	// do.
	for (Sprite* pFlower : std::exchange(m_Flowers, {}))
		pFlower->dispose();
	for (Bee* pBee : std::exchange(m_Bees, {}))
		pBee->dispose();
}
