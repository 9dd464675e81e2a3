#pragma once

#include "world/pets/face/PetFacialAnimator.h"

class Pet;

// One stretch of what a pet does. It lasts its seconds; without any, until the pet has arrived if it is on
// its way, else until the animation has ended.
struct PetStep
{
	static constexpr int kiSameFace = -1;
	struct Seconds
	{
		double fLeast = 0, fMost = fLeast;
	};

	// One of each is drawn; with none, it goes on as it was.
	std::vector<const char*> animations{};
	std::vector<int> faces{};
	Seconds seconds{};
	bool bFaceGoesWithAnimation = false; // one draw for both
	bool bStill = false;				 // the animation is held
	bool bSnores = false;
	const char* sUnlessPlaying = ""; // this animation serves as well
};

// What a pet does in one state, and the state that follows.
struct PetRoutine
{
	static constexpr int kiAnyMainState = -1;

	int iState;
	std::vector<PetStep> steps;
	int iThen = kiAnyMainState;
};

// All that tells a dog from a cat.
struct PetSpecies
{
	const char* sName; // in the table of pets
	Ref<Pet> (*pNew)(int iType);
	const char* sSkeleton;
	// For when it is called to the bowl, the bath or a photo.
	const char *sWalkAnim, *sIdleAnim, *sEatAnim;
	std::vector<const char*> bonesAboveWater;
	// A pet's own skeleton doesn't say which of its animations play once.
	std::vector<const char*> playedOnce;
	// From the lowest up.
	std::vector<const char*> faceParts{"Eyes", "Brows", "Mouth"};
	std::unique_ptr<PetFacialAnimator> (*pNewFace)(PetFacialAnimator::Show) = NewFace<DogFacialAnimator>;
	bool bServiceAnimal = false;   // faceless, never saved, tapped or dormant
	bool bComesToItsOwner = false; // when tapped; else to the player
	// What it takes up next is drawn from these; what is listed often comes often.
	std::vector<int> mainStates;
	std::vector<PetRoutine> routines;

	static const std::vector<const PetSpecies*>& All();
	// None for a name that is no species.
	static const PetSpecies* Find(const std::string& sName);

	template <class Animal> static Ref<Pet> NewPet(int iType) { return New<Animal>(iType); }
	template <class Face> static std::unique_ptr<PetFacialAnimator> NewFace(PetFacialAnimator::Show show)
	{
		return std::make_unique<Face>(std::move(show));
	}
};
