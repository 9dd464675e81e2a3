/*
 * Restores garden and orchard plantings from server records and checks how elapsed time, owned
 * services and visiting mode change the outcome. PlantingRecord builds a record, the garden or
 * orchard takes it in, and its plots or trees are then asked for state, time left and harvest.
 * Plots keep what earlier records put in them, so later checks in a test depend on the order of
 * the steps before.
 */
#include "../../RunningGame.h"
#include "data/player/PlayerStats.h"
#include "data/player/inventory/Inventory.h"
#include "game/QMR.h"
#include "game/play/GameMain.h"
#include "game/play/InPlay.h"
#include "world/garden/Plot.h"
#include "world/garden/Tree.h"
#include "world/house/House.h"
#include "world/house/special/grounds/Garden.h"
#include "world/house/special/grounds/Orchard.h"

namespace {
Value PlantingRecord(int iIndex, int iType, int iCrop, int iState, int64_t iStamp, int iTimer = 0)
{
	// Crop sits in bits 0 to 5, state in bits 6 to 8 and timer from bit 9, so crop 21, state 2,
	// timer 600 gives 21 + 128 + 307200 = 307349. Nothing is masked: a crop above 63 would spill
	// into the state.
	return {{"CropFlags", iCrop | iState << 6 | iTimer << 9},
			{"PlotType", iType},
			{"PlotIndex", iIndex},
			{"TimeStamp", iStamp}};
}

using Plantings = RunningGame;

TEST_F(Plantings, RecordsComeBackAsTheTimeSinceHasLeftThem)
{
	Garden& garden = *TheHouse().GetGarden();
	Orchard& orchard = *TheHouse().GetOrchard();
	const int iNow = PlayerStats::Instance()->GetTimeStampAsSeconds(),
			  iTime = Plot::GetTimeRequiredToGrowCrop(0);
	// A stamp of iNow - iTime + 40 leaves 40 seconds to grow; one of iNow - iTime - 300 has been
	// ripe for 300.
	const struct
	{
		Value record;
		int iState, iLeft, iBonus;
	} kaCases[] = {
		{PlantingRecord(0, 0, 0, 2, iNow - iTime + 40), 2, 40, 0},
		{PlantingRecord(1, 0, 0, 5, iNow - iTime - 10), 6, 0, Plot::kiBonusStateSuperFresh},
		{PlantingRecord(2, 0, 0, 2, iNow - iTime - 300), 3, 0, Plot::kiBonusStateFresh},
		{PlantingRecord(3, 0, 0, 3, iNow - iTime - 1800), 3, 0, 0},
		{PlantingRecord(4, 0, 21, 2, 0, 600), 2, 600, 0},		 // the older form
		{PlantingRecord(5, 0, 23, 2, iNow), 0, 0, 0},			 // no such crop
		{PlantingRecord(6, -1, 0, 2, iNow), 0, 0, 0},			 // nor such
		{PlantingRecord(7, 0, 0, 7, iNow), 0, 0, 0},			 // no such state
		{PlantingRecord(8, 1000, 0, 2, iNow), 0, 0, 0},			 // a tree's
		{PlantingRecord(47, 0, 0, 2, iNow + 9999), 2, iTime, 0}, // beyond the bush, and from the future
	};
	for (const auto& [record, iState, iLeft, iBonus] : kaCases) {
		SCOPED_TRACE(record.dump());
		garden.RestoreFromServerDataObject(Value::array({record}));
		const Plot& plot = garden.GetPlot(record["PlotIndex"]);
		EXPECT_EQ(plot.GetState(), iState);
		// The clock may tick between reading iNow and restoring the record, hence the tolerance of
		// one second.
		EXPECT_NEAR(plot.GetTimeLeftToGrow(), iLeft, 1);
		EXPECT_EQ(plot.GetBonusState(), iBonus);
	}

	Value saved = Value::array();
	garden.AddPlotsToArray(saved);
	// The repeated call must not add the record twice.
	garden.AddPlotsToArray(saved);
	EXPECT_EQ(saved, Value::array({PlantingRecord(4, 0, 21, 2, 0, 600)}));

	EXPECT_EQ(garden.GetTimeToGrowCropAmount(18, 0), 0);
	EXPECT_EQ(garden.GetTimeToGrowCropAmount(20, 0), 600);
	// This has to come before the services are set below, which halve the growing time that iTime
	// holds.
	EXPECT_EQ(garden.GetTimeToGrowCropAmount(22, 0), 600 + 2 * iTime);

	Inventory::Instance()->SetItem(InventoryItem::kiGardenServicePigs, 1);
	Inventory::Instance()->SetItem(InventoryItem::kiGardenServiceDung, 1);
	Inventory::Instance()->SetItem(InventoryItem::kiGardenServiceVegGrower, 1);
	EXPECT_EQ(Plot::GetTimeRequiredToGrowCrop(0), iTime / 2);
	EXPECT_EQ(garden.GetPlot(1).HarvestCrop(), 4);
	// Plot 0 still had its 40 seconds to go, so it yields nothing.
	EXPECT_EQ(garden.GetPlot(0).HarvestCrop(), 0);

	orchard.RestoreFromServerDataObject(
		Value::array({PlantingRecord(1000, 1002, 0, 5, 1), PlantingRecord(1001, 1008, 0, 2, 1)}));
	EXPECT_NEAR(orchard.GetTree(0).Harvest(), 16, 4);
	EXPECT_EQ(orchard.GetTree(1).GetState(), Tree::kiStateDry);
}

TEST_F(Plantings, OnlyTheOwnGardensCropsCountAsGrown)
{
	Play("run parts/moved_in.play\nachievements on");
	Garden& garden = *TheHouse().GetGarden();
	// Visiting comes first because the game runs on between passes: a crop already counted would
	// spoil the expected 0. Ending on false also leaves the static flag cleared for later tests.
	for (const bool bVisiting : {true, false}) {
		QMR::m_bVisitingMode = bVisiting;
		garden.RestoreFromServerDataObject(
			Value::array({PlantingRecord(0, 0, 0, 2, PlayerStats::Instance()->GetTimeStampAsSeconds())}));
		garden.GetPlot(0).UpdateLite(Plot::GetTimeRequiredToGrowCrop(0));
		Play(bVisiting ? "expect achieved GreenFingers 0" : "expect achieved GreenFingers 1");
	}
}

TEST_F(Plantings, TheWoodMenuListsTheTimberAndClosesWithoutAChoice)
{
	Play("run parts/moved_in.play");
	ASSERT_TRUE(RunMenu("Wood Menu"));
	Play("wait 1\nexpect \"Pine\"\npicture wood_menu\ntouch CloseButton\nwait 1\nexpect no \"Wood Menu\"");
	EXPECT_FALSE(GameMain::Instance()->MenuShowing());
}
} // namespace
