#pragma once

#include <cstdint>

// The numbers under which the inventory keeps things. They are saved, so none ever changes.
//
// Besides counts it keeps flags (1; 0 or absent is unset), indexes (plus one, so that 0 is none), small
// states and times (TS: estimated server time in seconds). Only the reader knows which is which.
struct ItemIDs
{
	// Goods: a category's offset plus the row in its table.
	static constexpr int32_t kiCropOffset = 0, kiFridgeConsumableOffset = 1000, kIngredientOffset = 2000,
							 kRoomUpgradeOffset = 3000, kiMealOffset = 4000, kiPressOffset = 4200,
							 kiHiveOffset = 4400, kiCraftingOffset = 4600, kiFarmingAnimalOffset = 5600,
							 kiYarningOffset = 6600, kiSewingOffset = 7600, kiTreeCropOffset = 160000,
							 kiRequestItemOffset = 190000, kiWoodOffset = 1000000, kiMetalOffset = 1001000;

	// Clothes and prams: the offset plus the place in the catalogue's category.
	static constexpr int32_t kMaleClothingUpperOffset = 10000, kMaleClothingLowerOffset = 20000,
							 kMaleClothingFootwearOffset = 30000, kMaleClothingHeadwearOffset = 40000,
							 kMaleClothingEyewearOffset = 50000, kMaleClothingHairOffset = 60000,
							 kMaleClothingFacialHairOffset = 70000, kMaleClothingCostumeOffset = 80000,
							 kFemaleClothingUpperOffset = 90000, kFemaleClothingLowerOffset = 100000,
							 kFemaleClothingFootwearOffset = 110000, kFemaleClothingHeadwearOffset = 120000,
							 kFemaleClothingEyewearOffset = 130000, kFemaleClothingHairOffset = 140000,
							 kFemaleClothingCostumeOffset = 150000, kiBabyBuggyOffset = 1002000;

	// Collections, and the wallpaper and flooring in storage.
	static constexpr int32_t kRoomCollectionsOffset = 500000000, kiWallpaperOffset = 600000000,
							 kiFlooringOffset = 700000000;

	// Reserved.
	static constexpr int32_t kiPlayerStatsOffset = 800000000, kiPlayerCoins = 800000001;

	// A crafted gift is named by its row: of the crafting table, or of the sewing table plus 2000.
	static constexpr int32_t kiGiftCraftingOffset = 0, kiGiftClothingOffset = 2000;

	// What the order lists ask for, packed.
	static constexpr int32_t kiGrocerListOffset = 170000, kiGrocerItem1 = 170000, kiGrocerItem2 = 170001,
							 kiGrocerItem3 = 170002, kiSewingChallengeItem = 170003,
							 kiCraftingChallengeItem = 170004;

	// Each order list's points, and a flag for each of its nine rewards.
	static constexpr int32_t kiGrocerFirePoints = 1000001000, kiGrocerRewards = 1000001001,
							 kiGrocerReward500XP = 1000001001, kiGrocerReward100Fert = 1000001002,
							 kiGrocerRewardBookcase = 1000001003, kiGrocerReward100Grow = 1000001004,
							 kiGrocerRewardPainting = 1000001005, kiGrocerReward50Jewel = 1000001006,
							 kiGrocerRewardBedroomSet = 1000001007, kiGrocerRewardPack = 1000001008;

	static constexpr int32_t kiSewingChallengePoints = 1000001010, kiSewingRewards = 1000001011,
							 kiSewingReward500XP = 1000001011, kiSewingReward100Fert = 1000001012,
							 kiSewingRewardBookcase = 1000001013, kiSewingReward100Grow = 1000001014,
							 kiSewingRewardPainting = 1000001015, kiSewingReward50Jewel = 1000001016,
							 kiSewingRewardBedroomSet = 1000001017, kiSewingRewardPack = 1000001018;

	static constexpr int32_t kiCraftingChallengePoints = 1000001020, kiCraftingRewards = 1000001021,
							 kiCraftingReward500XP = 1000001021, kiCraftingReward100Fert = 1000001022,
							 kiCraftingRewardBookcase = 1000001023, kiCraftingReward100Grow = 1000001024,
							 kiCraftingRewardPainting = 1000001025, kiCraftingReward50Jewel = 1000001026,
							 kiCraftingRewardBedroomSet = 1000001027, kiCraftingRewardPack = 1000001028;

	// Plus its number: a message that the ghost gives once has been given.
	static constexpr int32_t kiMessageOffset = 180000;

	// Critters caught, and the level of the bird table.
	static constexpr int32_t kiMiscOffset = 200000, kiCritterRat = 200000, kiCritterCockroach = 200001,
							 kiCritterMoth = 200002, kiBirdBath = 210004;

	// Plus a cave room's id. Reward: 0 closed, 1 open and empty, above that the chest that waits. Metal: 0
	// untouched, 2 ready, 3 collected, above that when mining began.
	static constexpr int32_t kiCaveRewardStart = 200003, kiCaveRewardEnd = 210003,
							 kiCaveRoomMetalStart = 210016, kiCaveRoomMetalEnd = 220016;

	// Each wish's start, progress and template, and the last visit to the well that counted.
	static constexpr int32_t kiWishHourlyTime = 210005, kiWishDailyTime = 210006, kiWishWeeklyTime = 210007,
							 kiWishHourlyCounter = 210008, kiWishDailyCounter = 210009,
							 kiWishWeeklyCounter = 210010, kiWishHourlyIndex = 210011,
							 kiWishDailyIndex = 210012, kiWishWeeklyIndex = 210013,
							 kiWishVisitWellTime = 210014;

	// The newest announcement that the player has seen.
	static constexpr int32_t kAnnouncementLevel = 1000000000;

	// Things that are used up, and whether the jewels for a first social login were given.
	static constexpr int32_t kiConsumableItemOffset = 1100000000, kiItemGrowSpray = 1100000000,
							 kiItemFertilizer = 1100000001, kiItemSpinnerToken = 1100000002,
							 kiItemFacebookJewelReward = 1100000003, kiItemTNT = 1200003043;

	// Objects of the house, and for how long they have stood unused.
	static constexpr int32_t kiObjectOffset = 1200000000, kiObjectSlotMachine = 1200000000,
							 kiTVTimeInactive = 1200000001, kiToiletTimeInactive = 1200000002,
							 kiWashingTimeInactive = 1200000003, kiTableTimeInactive = 1200000004;

	// Services, the car and (plus the stable's slot) the horses: which one, and since when.
	static constexpr int32_t kiGardenServiceFruitGrower = 1200000008, kiGardenServiceDung = 1200000009,
							 kiGardenServiceVegGrower = 1200000010, kiGardenServicePigs = 1200000011,
							 kiHouseSitterService = 1200000012, kiHouseSitterServiceTS = 1200000013,
							 kiMiningService = 1200000014, kiMiningServiceTS = 1200000015,
							 kiGarageServiceIndex = 1200100002, kiGarageServiceTS = 1200100003,
							 kiStableHorseSlotIndex = 1200100004, kiStableHorseSlotTS = 1200100007;

	// Plus a second home's index: it is owned; when its experience was last collected.
	static constexpr int32_t kiSecondHome = 1200000016, kiSecondHomeEnd = 1200001016,
							 kiSecondHomeTS = 1200001017, kiSecondHomeTSEnd = 1200002017;

	// What the player has seen, done and chosen. Personalised adverts: 1 declined, 2 agreed.
	static constexpr int32_t kiTutorialComplete = 1200000005, kiCurrentLevel = 1200000006,
							 kiNoBirthdayShowTS = 1200002020, kiModifiedDailyReward = 1200003029,
							 kiNewQuest = 1200003030, kiRentValueClicked = 1200003031,
							 kiShownFriendsBar = 1200003032, kiSecondHomePopup = 1200003042,
							 kiItemBabyMGTS = 1200003048, kiItemOfflineMode = 1200003049,
							 kiItemShownPlantMessage = 1200003052, kiNextInvItem = 1200100010,
							 kiTermsAccepted = 1200101014, kiPersonalisedAds = 1200101015;

	// The jewels that were paid for the place of a relative who has not come yet.
	static constexpr int32_t kiRelativeSlotPaid = 1200101100;

	// The house sitter has reported on a day whose reward is still due; the newest level whose wheel was
	// spun.
	static constexpr int32_t kiDailyRewardDue = 1200101101, kiLevelWheelSpun = 1200101102;

	// In coins: what the house sitter took out of the banks and has not handed over yet.
	static constexpr int32_t kiSittersRent = 1200101104;

	// Who is ill; 0 nobody, 1 ill, 2 cured; the juice that helps; since when.
	static constexpr int32_t kiItemIllPersonID = 1200003044, kiItemIllPersonState = 1200003045,
							 kiItemIllPersonNeed = 1200003046, kiItemIllPersonTS = 1200003047;

	// Plus kiChallengeOffset times the seasonal challenge's index; the progress also plus the task's.
	static constexpr int32_t kiChallengeActive = 1200003053, kiChallengeIntroShown = 1200003054,
							 kiChallengeTaskNumber = 1200003055, kiChallengeTaskTS = 1200003056,
							 kiChallengeTaskProgress = 1200003057, kiChallengeOffset = 100;

	// The partner app's advert, and (plus its number) which of its tasks were paid.
	static constexpr int32_t kiCrossPromotionAdTimestamp = 1200100000,
							 kiCrossPromotionAdDismissed = 1200100001,
							 kiCrossPromotionAdShowTime = 1200100012, kiCrossPromoRewardStart = 1200100013,
							 kiCrossPromoRewardEnd = 1200101013;

	// The newcomer about whom the player is being asked, whose relative they are, which, and how many
	// questions are left.
	static constexpr int32_t kiNewcomerID = 1200101110, kiNewcomersSponsorID = 1200101111,
							 kiNewcomersRelation = 1200101112, kiNewcomersQuestions = 1200101113;

	// All is there for the housewarming party, which has not been held to its end.
	static constexpr int32_t kiHousewarmingDue = 1200101103;
};
