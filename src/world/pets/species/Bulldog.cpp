/*
 * Describes the bulldog as data: its animations, the states drawn at random, and the steps of each
 * state. A routine names the state that follows it, or leaves that to a draw from mainStates. Two
 * states numbered after the common ones carry the end of its trick.
 */
#include "world/pets/species/Bulldog.h"

#include "world/pets/face/PetFacialAnimator.h"
#include "world/pets/species/PetSpecies.h"

// After SIT and PAW the trick leads to kiStateSitIdle for 3 to 6 seconds, then to kiStateStand,
// which plays SIT UP and draws a main state. Going straight to idle from the paw would skip the
// standing up.
const PetSpecies& Bulldog::Species()
{
	using F = DogFacialAnimator;
	constexpr const char* WALK = "BASIC WALK CYCLE";
	// clang-format off
	static const PetSpecies species{
		.sName = "Bulldog", .pNew = PetSpecies::NewPet<Bulldog>,
		.sSkeleton = "Bulldog",
		.sWalkAnim = WALK, .sIdleAnim = "IDLE", .sEatAnim = "WOOF WOOF",
		.bonesAboveWater = {"HEAD", "EAR_1", "EAR_2"},
		.playedOnce = {"SIT", "JUMP", "SIT UP", "WOOF WOOF", "PAW", "SAD"},
		.mainStates = {Pet::kiStateIdle, Pet::kiStateWalk, Pet::kiStateBark, Pet::kiStateSit, Pet::kiStateChangeRoom},
		.routines = {
			{Pet::kiStateIdle,        {{{"TAIL WAG", "IDLE"}, {F::kiFacePanting, F::kiFaceNeutral, F::kiFaceHappy}, {3, 6}}}},
			{Pet::kiStateWalk,        {{{WALK}, {F::kiFaceNeutral}}}, Pet::kiStateIdle},
			{Pet::kiStateChangeRoom,  {{{WALK}, {F::kiFaceNeutral}}}, Pet::kiStateIdle},
			{Pet::kiWalkToPlayer,     {{{WALK}, {F::kiFaceHappy}}}, Pet::kiStateTrick},
			{Pet::kiStateTrick,       {{{"SIT"}, {F::kiFacePanting}},
			                           {{"PAW"}}}, Bulldog::kiStateSitIdle},
			{Bulldog::kiStateSitIdle, {{{"SIT IDLE"}, {F::kiFacePanting, F::kiFaceNeutral, F::kiFaceHappy}, {3, 6}}}, Bulldog::kiStateStand},
			{Bulldog::kiStateStand,   {{{"SIT UP"}}}},
			{Pet::kiStateBark,        {{{"WOOF WOOF"}, {F::kiFaceBarking}}}, Pet::kiStateIdle},
			{Pet::kiStateSit,         {{{"SIT"}, {F::kiFacePanting, F::kiFaceNeutral, F::kiFaceSad, F::kiFaceHappy}},
			                           {{"SIT IDLE"}, {}, {3, 6}},
			                           {{"SIT UP"}}}, Pet::kiStateIdle},
		},
	};
	// clang-format on
	return species;
}

Bulldog::Bulldog(int iType) : Pet(iType) { SetState(kiStateIdle); }
