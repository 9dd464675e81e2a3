/*
 * Gives names to the row numbers that the rest of the quest code compares and saves. QuestGroup
 * inherits them, so they add no data to it. The same number indexes the table, the lists of flags
 * and the bits of the player's record: kiQuestGarden, 59, is bit 27 of the second word. The names
 * run from 0 to 231, and only row 3 has none. A new quest therefore goes behind the last row, with
 * its number equal to its place in the table, and the words of QuestFlags have room up to 255.
 */
#pragma once
#include <cstdint>

// The rows of the quest table by name; callers say QuestGroup::kiQuestGarden. Saved progress knows a quest by
// its row, so none ever moves.
struct QuestIDs
{
	// The border is part of the tutorial: QuestManager::AddToCurrentQuests flags a quest as active
	// only when its number is greater. Starting quest 2 leaves its flag alone, while starting
	// quest 4 sets it. As TriggerActiveQuests restores just the flagged quests, raising this
	// number would keep more quests from coming back after a load.
	static constexpr uint32_t kiLastTutorialQuest = 2;

	// The first days.
	static constexpr uint32_t kiQuestBuildKitchen = 0, kiQuestRelativeRoom = 1, kiQuestRelativeBirthday = 2,
							  kiQuestHomeImprovments = 4, kiQuestHousework = 5, kiQuestFamilyHistory = 6,
							  kiQuestFirstSteps = 7, kiQuestBathroom = 8, kiQuestUtility = 9,
							  kiQuestSweetTooth = 10, kiQuestMakeOver = 11, kiQuestWallBetter = 12,
							  kiQuestDietFolk = 13, kiQuestSquareEyes = 14, kiQuestFreshClean = 15,
							  kiQuestItchyScratchy = 16, kiQuest5Star = 17, kiQuestLevelUpHats = 18,
							  kiQuestFish = 19, kiQuestHD = 20, kiQuestDinnerForTwo = 21;

	// For the third to the tenth person who moves in.
	static constexpr uint32_t kiQuestNewFamily3 = 22, kiQuestNewFamily4 = 23, kiQuestNewFamily5 = 24,
							  kiQuestNewFamily6 = 25, kiQuestNewFamily7 = 26, kiQuestNewFamily8 = 27,
							  kiQuestNewFamily9 = 28, kiQuestNewFamily10 = 29;

	// About the house.
	static constexpr uint32_t kiQuestDietFolk2 = 30, kiQuestSweetTooth2 = 31, kiQuestDinnerForTwo2 = 32,
							  kiQuestPlayVHS = 33, kiQuestSmallValueToiletRoll = 34, kiQuestTryHat = 35,
							  kiQuestServeSandwich = 36, kiQuestSmallSoap = 37, kiQuestEmptyPiggyBank = 38,
							  kiQuestPlayDVDBoxSet = 39, kiQuestSmallBrandToiletRoll = 40,
							  kiQuestSmallSoapPowder = 41, kiQuestServeMilk = 42,
							  kiQuestLargeBrandToiletRoll = 43, kiQuestHDBoxSet = 44, kiQuestLargeSoap = 45,
							  kiQuestSmallLuxuryToiletRoll = 46, kiQuestLuxurySmallSoap = 47,
							  kiQuestLargeLuxuryToiletRoll = 48, kiQuestLuxuryLargeSoap = 49;

	// One for each thing on the party's checklist.
	static constexpr uint32_t kiQuestParty1 = 50, kiQuestParty2 = 51, kiQuestParty3 = 52, kiQuestParty4 = 53,
							  kiQuestParty5 = 54, kiQuestParty6 = 55, kiQuestParty7 = 56, kiQuestParty8 = 57,
							  kiQuestParty9 = 58;

	// Garden, kitchen and family.
	static constexpr uint32_t kiQuestGarden = 59, kiQuestSummerFruits = 60, kiQuestRaisingSteaks = 61,
							  kiQuestChickenPieTonight = 62, kiQuestFruitDeMer = 63, kiQuestComfortFood = 64,
							  kiQuestOldClassic = 65, kiQuestGourmetBurgers = 66, kiQuestSaladDays = 67,
							  kiQuestFireplace = 68, kiQuestPowerNap = 69, kiQuestRestUp = 70,
							  kiQuestTakePicture = 71, kiQuestHomeSweetHome = 72, kiQuestNewFamily11 = 73,
							  kiQuestOrchard = 74, kiQuestUseOrchard = 75, kiQuestPatronArts = 76,
							  kiQuestFashionConscious = 77, kiQuestSpickSpan = 78, kiQuestTheKing = 79,
							  kiQuestFreshNewLook = 80, kiQuestSeasonCatchUp = 81, kiQuestSweeteningDeal = 82,
							  kiQuestSpickSpan2 = 83, kiQuestLibrary = 84, kiQuestTurningEighteen = 85,
							  kiQuestDynamicDuo = 86, kiQuestFunnyPairRoundOne = 87,
							  kiQuestFunnyPairSkinnyOne = 88, kiQuestSpickSpan3 = 89,
							  kiQuestSideSaladsForChef = 90, kiQuestSlumberParty = 91,
							  kiQuestFitForAKing = 92, kiQuestHighAchiever = 93, kiQuestVeggieBurger = 94,
							  kiQuestThaiCurry = 95, kiQuestStClements = 96, kiQuestElloEllo = 97,
							  kiQuestFrenchClassic = 98, kiQuestSpudYouLike = 99,
							  kiQuestSweeteningDeal2 = 100, kiQuestSweetTreat = 101,
							  kiQuestChocolateCake = 102, kiQuestBakersDozen = 103, kiQuestBornToGarden = 104,
							  kiQuestMerryCherries = 105, kiQuestBornToGarden2 = 106,
							  kiQuestStrawberryTarts = 107, kiQuestPancakeDay = 108,
							  kiQuestBornToGarden3 = 109, kiQuestGrownAndMade = 110,
							  kiQuestNewSoupChefInTown = 111, kiQuestSortingSicilianSoup = 112,
							  kiQuestBornToGarden4 = 113, kiQuestOodlesNoodle = 114,
							  kiQuestSweeteningDeal3 = 115, kiQuestMammaMia = 116, kiQuestJustDesserts = 117,
							  kiQuestStirringThings = 118, kiQuestSweeteningDeal4 = 119,
							  kiQuestSunnySideUp = 120, kiQuestSomethingSeemsFishy = 121,
							  kiQuestRussianBallet = 122, kiQuestOldMcDonald = 123, kiQuestOldMcDonald2 = 124,
							  kiQuestTakingADip = 125, kiQuestSomeLikeItFruity = 126, kiQuestArriba = 127,
							  kiQuestVeryCherry = 128;

	// Cleaning and mending.
	static constexpr uint32_t kiQuestSpickSpan4 = 129, kiQuestSpickSpan5 = 130, kiQuestSpickSpan6 = 131,
							  kiQuestSpickSpan7 = 132, kiQuestSpickSpan8 = 133, kiQuestSpickSpan9 = 134,
							  kiQuestSpickSpan10 = 135, kiQuestDIY = 136, kiQuestShedLight = 137,
							  kiQuestCampingOut = 138, kiQuestTakingOutTheTrash = 139,
							  kiQuestMendingMatters = 140, kiQuestFresheningThingsUp = 141,
							  kiQuestOnTheMend = 142, kiQuestManVsGardenFence = 143, kiQuestWaxOnWaxOff = 144,
							  kiQuestRudimentaryRepair = 145, kiQuestLittleThings = 146,
							  kiQuestColourfulCoatPaint = 147;

	// A neighbour, and the rooms that need repairs.
	static constexpr uint32_t kiQuestNessa = 148, kiQuestPoolSwitch = 149, kiQuestPoolRoom = 150,
							  kiQuestBallRecord = 151, kiQuestBallRoom = 152, kiQuestPressingMatter = 153,
							  kiQuestQueenBee = 154;

	// Honey, juice and more cooking.
	static constexpr uint32_t kiQuestHoneyMoney = 155, kiQuestGetUpAndGo = 156, kiQuestJuiceSeller = 157,
							  kiQuestLiveAndLetFry = 158, kiQuestBakeOff = 159, kiQuestTheJam = 160,
							  kiQuestBirthdaySurprise = 161, kiQuestVegStock = 162, kiQuestVivaMexico = 163,
							  kiQuestSicillian = 164, kiQuestCakeDay = 165, kiQuestTimeForTarts = 166,
							  kiQuestItalianDining = 167;

	// Attic and workshop.
	static constexpr uint32_t kiQuestCritterClampdown = 168, kiTelescopeRepair = 169, kiQuestCraft2 = 170,
							  kiQuestCraft3 = 171, kiQuestCraft4 = 172, kiQuestCraft5 = 173,
							  kiQuestCraft6 = 174, kiQuestCraft7 = 175, kiQuestCraft8 = 176,
							  kiQuestCraft9 = 177, kiQuestCraft10 = 178;

	// Sewing room and field.
	static constexpr uint32_t kiQuestYarnDIY = 179, kiQuestSewingDIY = 180, kiQuestPrepareField = 181,
							  kiQuestSheep = 182, kiQuestRabbit = 183, kiQuestAlpaca = 184, kiQuestGoat = 185;

	// Things to sew.
	static constexpr uint32_t kiQuestNightOut = 186, kiQuestRenaissance = 187, kiQuestRenaissance2 = 188,
							  kiQuestRenaissance3 = 189, kiQuestRoyalDecree = 190, kiQuestPandaCatering = 191,
							  kiQuestKnitClub = 192, kiQuestStockingUp = 193, kiQuestScottishPlay = 194,
							  kiQuestColdOutside = 195, kiQuestFormalWear = 196, kiQuestSummerFashion = 197,
							  kiQuestSleepOver = 198, kiQuestRuleBritannia = 199, kiQuestRedAlltheRage = 200,
							  kiQuestSeventiesSwag = 201, kiQuestCoolBlue = 202, kiQuestSmartyPants = 203,
							  kiQuestVivelaFrance = 204, kiQuestKidsParty = 205, kiQuestTheStripeType = 206,
							  kiQuestCalmingClothing = 207, kiQuestGermanEh = 208, kiQuestGreekChic = 209,
							  kiQuestTreasureIreland = 210, kiQuestGarishGarments = 211,
							  kiQuestLamoredItalia = 212, kiQuestJamaicanJolly = 213,
							  kiQuestFirstImpressions = 214, kiQuestJapanTime = 215, kiQuestMexicoMonth = 216,
							  kiQuestDutchCorner = 217, kiQuestAmericanFaire = 218,
							  kiQuestFarmingFashion = 219, kiQuestADenimDress = 220,
							  kiQuestShortageofShorts = 221, kiQuestSpanishStyle = 222,
							  kiQuestMeandMyMoai = 223;

	// Cinema, gym, garage and stables.
	static constexpr uint32_t kiQuestCinema1 = 224, kiQuestCinema2 = 225, kiQuestCinema3 = 226,
							  kiQuestCinema4 = 227, kiQuestGym1 = 228, kiQuestGym2 = 229, kiQuestGarage = 230,
							  kiQuestStables = 231;
};
