#pragma once

// The numbers that all pets share; callers say Pet::kiPetPoodleDog.
struct PetConstants
{
	// What a pet is: the place of its row in the table of pets. These are saved.
	static constexpr int kiPetWhiteDog = 0, kiPetBrownDog = 1, kiPetBullDog = 2, kiPetOrangeCat = 3,
						 kiPetWhiteCat = 4, kiPetBlackCat = 5, kiPetTabbyCat = 6, kiPetBlackDog = 7,
						 kiPetSandyDog = 8, kiPetPoodleDog = 9, kiPetGoat = 10, kiPetPig = 11,
						 kiPetHairyDog = 12, kiPetPanda = 13, kiPetLamb = 14, kiPetPug = 15,
						 kiPetUglyLapDog = 16, kiPetWombat = 17;

	// What it does of its own accord. A dormant pet is out of sight, and only drifts from room to room.
	static constexpr int kiStateDormant = 0, kiStateIdle = 1, kiStateWalk = 2, kiStateLook = 3,
						 kiStateTrick = 4, kiStateBark = 5, kiStateSit = 6, kiStateSleeping = 7,
						 kiStateWokenUp = 8, kiWalkToPlayer = 9, kiStateChangeRoom = 10;
	// What it is called to do. A species numbers its further states from kiDefaultStateCount.
	static constexpr int kiStateWalkToBowl = 11, kiStateEating = 12, kiStateWalkToBath = 13,
						 kiStateBathing = 14, kiStateWalkToLineUp = 15, kiStateLineUp = 16,
						 kiDefaultStateCount = 17;

	// What each pet of the family is worth once a day.
	static constexpr int kiXPToGift = 100;
};
