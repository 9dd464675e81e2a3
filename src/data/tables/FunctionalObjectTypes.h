/*
 * Numbers the working objects from 0 to 28 without a gap. GoodsKinds.h uses these numbers to tie
 * each producer to the goods it makes, and GoodsKind::MadeBy finds the goods again by them.
 */
#pragma once

// The kinds of working object, by the numbers under which they are saved.
struct FunctionalObjectTypes
{
	// A saved game holds the bare number, so existing ones must not move or be reused; a further
	// kind takes the next one, 29.
	static constexpr int kiFunctionalObjectDVD = 0, kiFunctionalObjectFridge = 1, kiFunctionalObjectTable = 2,
						 kiFunctionalObjectToilet = 3, kiFunctionalObjectWashingMachine = 4,
						 kiFunctionalObjectWashingBasket = 5, kiFunctionalObjectOven = 6,
						 kiFunctionalObjectFoodBowl = 7, kiFunctionalObjectPetBath = 8,
						 kiFunctionalObjectPoolTap = 9, kiFunctionalObjectRecordPlayer = 10,
						 kiFuncitonalObjectPress = 11, kiFunctionalObjectBeeHive = 12,
						 kiFunctionalObjectMound = 13, kiFunctionalObjectTNT = 14,
						 kiFunctionalObjectTelescope = 15, kiFunctionalObjectXPCollector = 16,
						 kiFunctionalObjectRentCollector = 17, kiFunctionalObjectWishingWell = 18,
						 kiFunctionalObjectWorkshop = 19, kiFunctionalObjectWorkshopTree = 20,
						 kiFunctionalObjectSewingMachine = 21, kiFunctionalObjectYarningMachine = 22,
						 kiFunctionalObjectSheep = 23, kiFunctionalObjectAlpaca = 24,
						 kiFunctionalObjectGoat = 25, kiFunctionalObjectRabbit = 26,
						 kiFunctionalObjectProjector = 27, kiFunctionalObjectGymPlayer = 28;
};
