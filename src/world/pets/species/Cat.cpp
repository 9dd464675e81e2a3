/*
 * Describes the cat as data, with whiskers as a fourth part of the face and a face animator of its
 * own. Each routine is a list of steps, and a step that names no animation or face carries on with
 * the one before. Unlike the dogs' tables, this one has the pet go to its owner when tapped.
 */
#include "world/pets/species/Cat.h"

#include "world/pets/face/CatFacialAnimator.h"
#include "world/pets/species/PetSpecies.h"

// Idling starts with SIT unless PROD is playing, so a cat fresh from its trick isn't made to sit
// down twice. The next step makes one draw for both lists: LICK comes with the licking face, IDLE
// with the face it already has. In sleep, the steps of 10 to 15 and of 3.5 seconds name no
// animation, so the cat stays as LIE left it until WAKE.
const PetSpecies& Cat::Species()
{
	using F = CatFacialAnimator;
	// clang-format off
	static const PetSpecies species{
		.sName = "Cat", .pNew = PetSpecies::NewPet<Cat>,
		.sSkeleton = "Cat",
		.sWalkAnim = "WALK", .sIdleAnim = "IDLE", .sEatAnim = "EAT",
		.bonesAboveWater = {"HEAD"},
		.playedOnce = {"SIT", "PROD", "STAND", "WAKE", "LIE", "STRETCH"},
		.faceParts = {"Eyes", "Brows", "Mouth", "Whiskers"},
		.pNewFace = PetSpecies::NewFace<CatFacialAnimator>,
		.bComesToItsOwner = true,
		.mainStates = {Pet::kiStateIdle, Pet::kiStateWalk, Pet::kiStateSleeping, Pet::kiStateChangeRoom},
		.routines = {
			{Pet::kiStateIdle,       {{.animations = {"SIT"}, .faces = {F::kiFaceNeutral, F::kiFaceHappy}, .sUnlessPlaying = "PROD"},
			                          {.animations = {"LICK", "IDLE"}, .faces = {F::kiStateLicking, PetStep::kiSameFace}, .seconds = {3, 6}, .bFaceGoesWithAnimation = true},
			                          {{"STAND"}, {F::kiFaceNeutral}}}},
			{Pet::kiStateWalk,       {{{"WALK"}, {F::kiFaceNeutral}}}, Pet::kiStateIdle},
			{Pet::kiStateChangeRoom, {{{"WALK"}, {F::kiFaceNeutral}}}, Pet::kiStateIdle},
			{Pet::kiWalkToPlayer,    {{{"FUNNY WALK"}, {F::kiFaceHappy}}}, Pet::kiStateTrick},
			{Pet::kiStateTrick,      {{{"SIT"}, {F::kiFaceHappy}},
			                          {{"PROD"}}}, Pet::kiStateIdle},
			{Pet::kiStateSleeping,   {{.animations = {"LIE"}, .bSnores = true},
			                          {.faces = {F::kiFaceSleeping}, .seconds = {10, 15}, .bSnores = true},
			                          {.faces = {F::kiFaceWakeUp}, .seconds = {3.5}},
			                          {{"WAKE"}, {F::kiFaceNeutral}},
			                          {{"STRETCH"}, {F::kiStateYawning}}}, Pet::kiStateIdle},
			{Pet::kiStateWokenUp,    {{.faces = {F::kiFaceBarking}, .seconds = {1}},
			                          {{"WAKE"}, {F::kiFaceNeutral}}}, Pet::kiStateIdle},
		},
	};
	// clang-format on
	return species;
}
