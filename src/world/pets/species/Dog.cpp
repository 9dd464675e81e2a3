#include "world/pets/species/Dog.h"

#include "world/pets/PetKind.h"
#include "world/pets/face/PetFacialAnimator.h"
#include "world/pets/species/PetSpecies.h"

static PetSpecies DescribeDog(std::vector<int> aMainStates)
{
	using F = DogFacialAnimator;
	// clang-format off
	return {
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

static const PetSpecies& DogSpeciesOf(int iType)
{
	constexpr int WALK = Pet::kiStateWalk, LEAVE = Pet::kiStateChangeRoom;
	static const PetSpecies pet = DescribeDog({Pet::kiStateIdle, Pet::kiStateSleeping, Pet::kiStateLook,
											   Pet::kiStateTrick, Pet::kiStateBark, Pet::kiStateSit, WALK,
											   WALK, WALK, WALK, WALK, WALK, WALK, LEAVE, LEAVE, LEAVE});
	static const PetSpecies serviceAnimal = DescribeDog(
		{Pet::kiStateIdle, Pet::kiStateLook, Pet::kiStateSit, WALK, WALK, WALK, WALK, WALK, WALK, WALK});
	return PetKind::Find(iType)->IsServiceAnimal() ? serviceAnimal : pet;
}

Dog::Dog(int iType) : Pet(iType, DogSpeciesOf(iType)) { SetState(kiStateIdle); }
