/*
 * Shows a pet as a skeleton dressed from its kind's folder, with an animated face on the head
 * unless it is a service animal. Tick() moves the skeleton and the face on and counts the hearts
 * down. Hearts and "Z"s are handed to the particle manager, so they have to be taken back before
 * the body goes, which the destructor does. DrawFullShot() works apart from all this and stamps
 * picture files onto new pixels.
 */
#include "world/pets/PetBody.h"

#include <span>

#include "data/tables/PetKinds.h"
#include "engine/particle/ParticleEmitter_Hearts.h"
#include "engine/particle/ParticleEmitter_Zs.h"
#include "engine/particle/ParticleMan.h"
#include "engine/skeletal/SkeletalAnimationManager.h"
#include "engine/skeletal/SkeletalSprite.h"
#include "game/play/InPlay.h"
#include "platform/picture/Pixels.h"
#include "world/character/parts/Stamping.h"
#include "world/pets/species/PetSpecies.h"

static constexpr double kfPetHeight = 100, kfHeartSeconds = 2.7;
static constexpr int kiMostPetParticles = 40;
static const Vec2F kvIntoTheTub(50, -66);

static SkeletalAnimationContainer* SkeletonOf(const PetSpecies& species)
{
	return SkeletalAnimationManager::Instance()->GetAnimationContainer(species.sSkeleton);
}

PetBody::PetBody(const PetKind& kind, const PetSpecies& species)
	: m_Kind(kind),
	  m_Species(species),
	  m_Skeleton(New<SkeletalSprite>(
		  species.sSkeleton, SkeletalSpriteOptions{.sSheet = "pets_combined", .sSheetSubPath = kind.sFolder}))
{
	if (SkeletalAnimationContainer* pAll = SkeletonOf(species))
		for (const char* sOnce : species.playedOnce)
			if (SkeletalAnimation* pAnimation = pAll->GetAnimation(sOnce))
				pAnimation->m_bLoop = false;
	if (!species.bServiceAnimal)
		AddFace();
	m_Skeleton->SetAnimation(species.sIdleAnim);
	m_Skeleton->setPosition(0, -kfPetHeight);
	addChild(m_Skeleton);
}

PetBody::~PetBody() { StopParticles(); }

// ---- The face

void PetBody::AddFace()
{
	// The parts come first, because the face's callback finds them by name. It holds this body's
	// pointer, and the body owns the animator that uses it.
	for (const char* sPart : m_Species.faceParts)
		m_Skeleton->AddSubPartToBone("HEAD", sPart, true);
	m_pFacialAnimator =
		m_Species.pNewFace([this](const char* sPart, const char* sImage) { ShowOnHead(sPart, sImage); });
}

void PetBody::ShowOnHead(const char* sPart, const char* sImage)
{
	m_sFacePicture.assign(m_Kind.sFaceFolder).append(sImage);
	m_Skeleton->SetSubPartImageFromSpriteSheet("HEAD", sPart, m_sFacePicture);
}

void PetBody::SetFaceState(int iState)
{
	if (m_pFacialAnimator)
		m_pFacialAnimator->SetFaceState(iState);
}

// ---- The figure

// Only the figure turns, so that the "Z"s stay readable.
void PetBody::SetDirection(int iDirection) { m_Skeleton->setScaleX(iDirection); }
int PetBody::GetDirection() const { return m_Skeleton->scaleX() < 0 ? -1 : 1; }

void PetBody::SetBathing(bool bBathing)
{
	// Hide all first, then bring back what is above the water; the other way round nothing would
	// show. On leaving the tub all bones are visible already and the loop changes nothing.
	m_Skeleton->SetBonesVisible(!bBathing);
	for (const char* sBone : m_Species.bonesAboveWater)
		m_Skeleton->SetBoneVisible(sBone, true);
	SetPos(bBathing ? kvIntoTheTub : Vec2F());
}

// ---- Particles

static void StopEmitter(Ref<ParticleEmitter>& emitter)
{
	// The manager may be gone by now; the reference is dropped either way. An empty emitter is
	// fine too, so stopping twice does no harm.
	if (emitter && Particles())
		Particles()->removeEmitter(emitter);
	emitter = nullptr;
}

void PetBody::Tick(double fSeconds)
{
	m_Skeleton->Update(fSeconds);
	if (m_pFacialAnimator)
		m_pFacialAnimator->Tick(fSeconds);
	// The time runs only while there are hearts. In ticks of half a second, 2.7 falls below 0 on
	// the sixth.
	if (m_HugEmitter && (m_fHeartTimer -= fSeconds) < 0)
		StopEmitter(m_HugEmitter);
}

void PetBody::StartHeartParticles()
{
	// Another touch neither adds a second emitter nor makes the first last longer.
	if (m_HugEmitter)
		return;
	m_HugEmitter = New<ParticleEmitter_Hearts>("particles", "heart", kiMostPetParticles, this);
	m_HugEmitter->setPos(-20, -kfPetHeight);
	Particles()->addEmitter(m_HugEmitter);
	m_fHeartTimer = kfHeartSeconds;
}

void PetBody::SetSnoring(bool bSnoring)
{
	if (!bSnoring)
		return StopEmitter(m_SleepEmitter);
	if (m_SleepEmitter)
		return;
	m_SleepEmitter = New<ParticleEmitter_Zs>("particles", "Z", kiMostPetParticles, this);
	m_SleepEmitter->setPos(0, -kfPetHeight);
	Particles()->addEmitter(m_SleepEmitter);
}

void PetBody::StopParticles()
{
	StopEmitter(m_SleepEmitter);
	StopEmitter(m_HugEmitter);
}

// ---- The picture

Ref<Pixels> PetBody::DrawFullShot() const
{
	using namespace stamping;
	constexpr int kiSize = 200;
	auto canvas = New<Pixels>(kiSize, kiSize);
	const SkeletalAnimationContainer* pAll = SkeletonOf(m_Species);
	// Without a skeleton the loop doesn't run, and the canvas is returned as it was made.
	for (int i = 0; pAll && i < m_Skeleton->GetNumBones(); ++i) {
		const BoneSprite* pBone = m_Skeleton->GetBoneByIndex(i);
		if (!pBone)
			continue;
		const display::Matrix pose =
			FirstPose(pAll->GetBoneFromString(pBone->GetName()), m_Species.sIdleAnim);
		Stamp(*canvas, PictureNow(m_Kind.sFolder + pBone->GetName() + ".png"), pose);
		// The face is stamped right after the head and in its pose, so bones that come later lie
		// over it.
		if (pBone->GetName() != "HEAD" || !m_pFacialAnimator)
			continue;
		constexpr const char* kaHappy[] = {"EYES_OPEN", "BROW_NORMAL", "MOUTH_HAPPY_BIG", "WHISKERS_NORMAL"};
		// The list has to keep the order of faceParts, which may have four entries at most: a
		// species with three gets eyes, brow and mouth, but no whiskers.
		for (const char* sImage : std::span(kaHappy).first(m_Species.faceParts.size()))
			Stamp(*canvas, PictureNow(m_Kind.sFaceFolder + sImage + ".png"), pose);
	}
	return canvas;
}
