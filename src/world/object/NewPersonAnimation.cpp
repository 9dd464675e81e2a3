/*
 * Plays a fanfare between two pauses, all driven by Update. It tries Build until the sheet is
 * loaded, waits out the start delay, runs the scene, and after the end delay calls back.
 */
#include "world/object/NewPersonAnimation.h"

#include "engine/audio/SoundManager.h"
#include "engine/skeletal/SkeletalSprite.h"
#include "engine/sprite/SpriteSheetManager.h"

NewPersonAnimation::NewPersonAnimation(std::function<void()> onFinished)
	: m_FinishCallback(std::move(onFinished))
{}

NewPersonAnimation::~NewPersonAnimation() = default;

void NewPersonAnimation::Build()
{
	if (!SpriteSheetManager::Instance()->IsSpriteSheetLoaded(ksSheet))
		return;
	addChild(m_pScene = New<SkeletalSprite>("new_res", SkeletalSpriteOptions{.sSheet = ksSheet}));
	m_pScene->SetAnimation("ANIMATION");
	m_pScene->setX(25);
	m_pScene->setVisible(false);
}

bool NewPersonAnimation::Finished() const { return m_pScene && m_pScene->AnimationFinished(); }

void NewPersonAnimation::Update(double fSeconds)
{
	if (!m_pScene)
		return Build();
	// The two seconds count from the update after the scene is built. The sound comes with the
	// update that ends them, the picture with the next.
	if (m_fStartDelay > 0) {
		if ((m_fStartDelay -= fSeconds) <= 0)
			SoundManager::PlaySound("NewMember.mp3");
		return;
	}
	m_pScene->setVisible(true);
	m_pScene->Update(fSeconds);
	if (Finished() && (m_fEndDelay -= fSeconds) <= 0)
		m_FinishCallback();
}

void NewPersonAnimation::Destroy()
{
	if (m_pScene)
		m_pScene->Destroy();
	dispose();
	SpriteSheetManager::Instance()->FreeSpriteSheet(ksSheet);
}
