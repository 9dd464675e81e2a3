/*
 * Names single inventory ids, grouped by the table they come from. Within a group an id is the
 * group's first id plus the row, counted from 0: kiItemMealLasagne, 4011, is row 11 of the meals
 * that begin at 4000. ConsumableCategory arrives at the ids of its goods in the same way when it
 * loads a table, by adding the row to the offset, so a row inserted in the middle would shift all
 * later goods away from their names here. A few constants are bounds: kiMaxIngredients repeats the
 * last named ingredient's id, whereas kiItemPressEnd lies one past the last named product.
 */
#pragma once

#include <cstdint>

// The first rows of the tables of goods by name, for code that means one thing in particular. The numbers are
// saved: they never change, and the tables keep this order.
struct GoodsIDs
{
	// Crops.
	static constexpr int32_t kiItemStrawberry = 0, kiItemRaspberry = 1, kiItemBlackberry = 2,
							 kiItemBlueberry = 3, kiItemTomato = 4, kiItemPotato = 5, kiItemPeas = 6,
							 kiItemCarrot = 7, kiItemOnion = 8, kiItemPepper = 9, kiItemChilli = 10,
							 kiItemCherry = 11, kiItemGarlic = 12, kiItemBasil = 13, kiItemCoriander = 14,
							 kiItemLeek = 15, kiItemCorn = 16, kiItemLettuce = 17;

	// Fruit of the orchard.
	static constexpr int32_t kiItemOrange = 160000, kiItemApple = 160001, kiItemPear = 160002,
							 kiItemLemon = 160003, kiItemOlive = 160004, kiItemNutmeg = 160005,
							 kiItemPeach = 160006, kiItemPlum = 160007;

	// Ingredients that are bought.
	static constexpr int32_t kiItemIngredientBeef = 2000, kiItemIngredientPieBase = 2001,
							 kiItemIngredientSteak = 2002, kiItemIngredientChicken = 2003,
							 kiItemIngredientCakeBase = 2004, kiItemIngredientPasta = 2005,
							 kiItemIngredientFish = 2006, kiItemIngredientPrawns = 2007,
							 kiItemIngredientTuna = 2008, kiItemIngredientPastaSheet = 2009,
							 kiItemIngredientMince = 2010, kiItemIngredientRolls = 2011,
							 kiItemIngredientEgg = 2012, kiItemIngredientCheese = 2013,
							 kiItemIngredientNoodles = 2014, kiItemIngredientMilk = 2015,
							 kiItemIngredientCream = 2016, kiItemIngredientSugar = 2017,
							 kiItemIngredientChocolate = 2018, kiItemIngredientFlour = 2019,
							 kiItemIngredientPastry = 2020, kiItemIngredientWater = 2021,
							 kiItemIngredientStock = 2022, kiItemIngredientSpaghetti = 2023,
							 kiItemIngredientRice = 2024, kiItemIngredientBread = 2025,
							 kiItemIngredientPieCrust = 2026, kiItemIngredientTacoShells = 2027,
							 kiItemIngredientGravy = 2028, kiItemIngredientSalami = 2029,
							 kiItemIngredientCereal = 2030, kiItemIngredientSausages = 2031,
							 kiItemIngredientSardines = 2032, kiItemIngredientTartBases = 2033,
							 kiItemIngredientCakeMix = 2034, kiMaxIngredients = 2034;

	// Meals.
	static constexpr int32_t kiItemMealVegetablePie = 4000, kiItemMealSteak = 4001,
							 kiItemMealChickenDinner = 4002, kiItemMealSundayRoast = 4003,
							 kiItemMealFruitCake = 4004, kiItemMealPastaBake = 4005,
							 kiItemMealFruitSalad = 4006, kiItemMealSteakPie = 4007,
							 kiItemMealChickenPie = 4008, kiItemMealFishPie = 4009, kiItemMealTunaBake = 4010,
							 kiItemMealLasagne = 4011, kiItemMealHamburger = 4012, kiItemMealTunaSalad = 4013,
							 kiItemMealVeggieBurger = 4014, kiItemMealThaiCurry = 4015,
							 kiItemMealRatatouille = 4016, kiItemMealCheesyPotatoes = 4017,
							 kiItemMealGateau = 4018, kiItemMealChocolateCake = 4019,
							 kiItemMealBlueberryMuffins = 4020, kiItemMealCherryScones = 4021,
							 kiItemMealStrawberryTart = 4022, kiItemMealPancakesSyrup = 4023,
							 kiItemMealTomatoSoup = 4024, kiItemMealVegetableSoup = 4025,
							 kiItemMealMinestrone = 4026, kiItemMealChickenNoodle = 4027,
							 kiItemMealCustard = 4028, kiItemMealSpagBol = 4029,
							 kiItemMealPrawnStirFry = 4030, kiItemMealSpanishTortilla = 4031,
							 kiItemMealSushi = 4032, kiItemMealPavlova = 4033, kiItemMealHumous = 4034,
							 kiItemMealFruitCrumble = 4035, kiItemMealBeefTacos = 4036,
							 kiItemMealBangersMash = 4037, kiItemMealChickenSupreme = 4038,
							 kiItemMealChargrilledPeaches = 4039, kiItemMealTrifle = 4040,
							 kiItemMealJamRolyPoly = 4041, kiItemMealRaspberrySpongeCake = 4042,
							 kiItemMealJamTarts = 4043, kiItemMealFriedSardines = 4044,
							 kiItemMealBreakfastHash = 4045, kiItemMealCannelloni = 4046;

	// From the press.
	static constexpr int32_t kiItemPearJuice = 4200, kiItemLemonJuice = 4201, kiItemOrangeJuice = 4202,
							 kiItemAppleJuice = 4203, kiItemExtraVirginOliveOil = 4204,
							 kiItemNutmegOil = 4205, kiItemPeachJuice = 4206, kiItemPlumJuice = 4207,
							 kiItemStrawberryJam = 4208, kiItemRaspberryJam = 4209,
							 kiItemBlackberryJam = 4210, kiItemBlueberryJam = 4211, kiItemSummerJelly = 4212,
							 kiItemPassata = 4213, kiItemPotatoPeamash = 4214, kiItemCarrotPuree = 4215,
							 kiItemCrushedOnions = 4216, kiItemCrushedpeppers = 4217,
							 kiItemChilliPowder = 4218, kiItemCherryJuice = 4219, kiItemCrushedGarlic = 4220,
							 kiItemCrushedBasil = 4221, kiItemCrushedCoriander = 4222,
							 kiItemItalianOil = 4223, kiItemCornStarch = 4224, kiItemPressEnd = 4225;

	// From the hive.
	static constexpr int32_t kiItemHoneyThistle = 4400, kiItemHoneySet = 4401, kiItemHoneyClear = 4402,
							 kiItemHoneyDaisy = 4403, kiItemHoneyGolden = 4404, kiItemHoneyPoppy = 4405,
							 kiItemBeeWax = 4406, kiItemClearWax = 4407, kiItemScentedWax = 4408,
							 kiItemPolishingWax = 4409;

	// What neighbours ask each other for.
	static constexpr int32_t kiItemRQPlugHead = 190000, kiItemRQWiring = 190001, kiItemRQPliers = 190002,
							 kiItemRQLightBulb = 190003, kiItemRQTent = 190004, kiItemRQTentPeg = 190005,
							 kiItemRQSleepingBag = 190006, kiItemRQBinBag = 190007, kiItemRQWheelNut = 190008,
							 kiItemRQMotorOil = 190009, kiItemRQSpanner = 190010,
							 kiItemRQAirFreshener = 190011, kiItemRQThread = 190012,
							 kiItemRQSewingNeedle = 190013, kiItemRQScrewdriver = 190014,
							 kiItemRQScrew = 190015, kiItemRQVarnish = 190016, kiItemRQCarWax = 190017,
							 kiItemRQTile = 190018, kiItemRQNail = 190019, kiItemRQHammer = 190020,
							 kiItemRQPillowCase = 190021, kiItemRQBedSheet = 190022, kiItemRQPaint = 190023,
							 kiItemRQPaintRoller = 190024, kiItemPoolCleaner = 190025, kiItemWrench = 190026,
							 kiItemWasher = 190027, kiItemPipe = 190028, kiItemWallPaint = 190029,
							 kiItemChandelier = 190030, kiItemLightbulbs = 190031, kiItemNeedle = 190032,
							 kiItemRecord = 190033, kiItemHandle = 190034, kiItemPressScrew = 190035,
							 kiItemPressHandle = 190036, kiItemPressBucket = 190037, kiItemBeeRack = 190038,
							 kiItemQueenBee = 190039, kiItemPartyHat = 190040, kiItemSpoon = 190041,
							 kiItemPlate = 190042, kiItemCakeDecoration = 190043, kiItemCoffee = 190044;

	// Wood, which the workshop tree makes according to kaGoodsKinds. kiNumWoodCrops is a count and
	// not an id: the named kinds run from kiWoodPine to kiWoodPine + 4 - 1 = 1000003. Nothing
	// derives it from the table, as the entry for wood in kaGoodsKinds has no pCount, so a kind
	// added here has to raise it by hand. The 1000 ids that are kept for wood, counted from
	// kiWoodPine, reach to 1000999, directly below kiMetalIron; a longer table would run into the
	// metals.
	static constexpr int32_t kiWoodPine = 1000000, kiWoodMaple = 1000001, kiWoodBeech = 1000002,
							 kiWoodOak = 1000003, kiNumWoodCrops = 4;

	// Metals, which have no maker in kaGoodsKinds. Here too the last constant is a count: the ids
	// run from kiMetalIron to kiMetalIron + 3 - 1 = 1001002. A fourth metal would take 1001003, at
	// the end of the table, and raise kiNumMetals to 4. Putting it between the others would give
	// saved metals another meaning.
	static constexpr int32_t kiMetalIron = 1001000, kiMetalCopper = 1001001, kiMetalGold = 1001002,
							 kiNumMetals = 3;
};
