#pragma once

#include "engine/sprite/Sprite.h"

class ParticleEmitter;
class PetFacialAnimator;
class Pixels;
class SkeletalSprite;
struct PetKind;
struct PetSpecies;

// What is seen of a pet: its figure and face, and the hearts and "Z"s over it. Its feet are at (0, 0).
class PetBody : public Sprite
{
public:
	PetBody(const PetKind& kind, const PetSpecies& species);

	SkeletalSprite& GetSkeleton() const { return *m_Skeleton; }
	// The garden's animals have no face, and ignore this.
	void SetFaceState(int iState);
	// +1 looks to the left.
	void SetDirection(int iDirection);
	int GetDirection() const;
	// In the tub only the head shows.
	void SetBathing(bool bBathing);
	void Tick(double fSeconds);

	void StartHeartParticles();
	void SetSnoring(bool bSnoring);
	void StopParticles();

	// Standing and happy, 200 by 200, from the picture files: the pet need not be on the screen.
	Ref<Pixels> DrawFullShot() const;

protected:
	~PetBody() override;

private:
	void AddFace();
	void ShowOnHead(const char* sPart, const char* sImage);

	const PetKind& m_Kind;
	const PetSpecies& m_Species;
	Ref<SkeletalSprite> m_Skeleton;
	std::unique_ptr<PetFacialAnimator> m_pFacialAnimator;
	Ref<ParticleEmitter> m_SleepEmitter, m_HugEmitter;
	double m_fHeartTimer = 0;
	std::string m_sFacePicture; // used again and again, so that panting allocates nothing
};
