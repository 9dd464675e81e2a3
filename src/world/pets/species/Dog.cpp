/*
 * Builds two species from one description: the house dog and the garden animal. They share
 * skeleton, animations and routines, and differ in name, in the states drawn and in the service
 * flag. Each is made once, on the first call, and lives on as a function static, so references to
 * it stay valid.
 */
#include "world/pets/species/Dog.h"

#include "world/pets/face/PetFacialAnimator.h"
#include "world/pets/species/PetSpecies.h"

// Sleeping names no state to follow, so a dog that wakes by itself draws a main state, while one
// that is woken goes to idle. In both, bStill holds the sitting animation until sit_up.
static PetSpecies DescribeDog(const char* sName, std::vector<int> aMainStates)
{
	using F = DogFacialAnimator;
	// clang-format off
	return {
		.sName = sName, .pNew = PetSpecies::NewPet<Dog>,
		.sSkeleton = "Dog",
		.sWalkAnim = "walk", .sIdleAnim = "idle", .sEatAnim = "EAT",
		.bonesAboveWater = {"HEAD", "EAR_1", "EAR_2"},
		.playedOnce = {"head_lean_in", "head_lean_out", "trick", "sit_down", "sit_up", "woof"},
		.mainStates = std::move(aMainStates),
		.routines = {
			{Pet::kiStateIdle,       {{{"idle"}, {F::kiFacePanting, F::kiFaceNeutral, F::kiFaceHappy}, {3, 6}}}},
			{Pet::kiStateWalk,       {{{"walk"}, {F::kiFaceNeutral}}}, Pet::kiStateIdle},
			{Pet::kiStateChangeRoom, {{{"walk"}, {F::kiFaceNeutral}}}, Pet::kiStateIdle},
			{Pet::kiWalkToPlayer,    {{{"walk"}, {F::kiFaceHappy}}}, Pet::kiStateTrick},
			{Pet::kiStateTrick,      {{{"trick"}, {F::kiFacePanting}}}, Pet::kiStateIdle},
			{Pet::kiStateBark,       {{{"woof"}, {F::kiFaceBarking}}}, Pet::kiStateIdle},
			{Pet::kiStateLook,       {{{"head_lean_in"}, {F::kiFaceQuiz}},
			                          {.seconds = {1}},
			                          {{"head_lean_out"}}}, Pet::kiStateIdle},
			{Pet::kiStateSit,        {{{"sit_down"}, {F::kiFacePanting, F::kiFaceNeutral, F::kiFaceSad, F::kiFaceHappy}},
			                          {{"sitting"}, {}, {3, 6}},
			                          {{"sit_up"}}}, Pet::kiStateIdle},
			{Pet::kiStateSleeping,   {{.animations = {"sit_down"}, .bSnores = true},
			                          {.animations = {"sitting"}, .faces = {F::kiFaceSleeping}, .seconds = {10, 15}, .bStill = true, .bSnores = true},
			                          {.faces = {F::kiFaceWakeUp}, .seconds = {3.5}, .bStill = true},
			                          {{"sit_up"}, {F::kiFaceNeutral}}}},
			{Pet::kiStateWokenUp,    {{.animations = {"sitting"}, .faces = {F::kiFaceBarking}, .seconds = {3}, .bStill = true},
			                          {{"sit_up"}, {F::kiFaceNeutral}}}, Pet::kiStateIdle},
		},
	};
	// clang-format on
}

const PetSpecies& Dog::Species()
{
	// Repeats are weights: of 16 entries 7 are walks and 3 are room changes, so an even draw gives
	// a walk 7 times in 16 and each of the first six states once in 16.
	constexpr int WALK = kiStateWalk, LEAVE = kiStateChangeRoom;
	static const PetSpecies species =
		DescribeDog("Dog", {kiStateIdle, kiStateSleeping, kiStateLook, kiStateTrick, kiStateBark, kiStateSit,
							WALK, WALK, WALK, WALK, WALK, WALK, WALK, LEAVE, LEAVE, LEAVE});
	return species;
}

const PetSpecies& Dog::GardenSpecies()
{
	// Here 7 of 10 entries are walks. Room changes, sleep, tricks and barking are not in the list,
	// so no draw picks them, though their routines exist.
	constexpr int WALK = kiStateWalk;
	static const PetSpecies species = [] {
		// The lambda allows the flag to be set on a copy that can still be changed, before the
		// species becomes const.
		PetSpecies animal = DescribeDog("Garden Animal", {kiStateIdle, kiStateLook, kiStateSit, WALK, WALK,
														  WALK, WALK, WALK, WALK, WALK});
		animal.bServiceAnimal = true;
		return animal;
	}();
	return species;
}

Dog::Dog(int iType) : Pet(iType) { SetState(kiStateIdle); }
