/*
 * Plays the title scene and fades it after a tap. StartAnimation switches from the loop to the
 * leaving animation; once the scene reports that it has finished, each Update lowers the alpha
 * until Finished holds. Destroy is left to the owner.
 */
#include "world/object/IntroAnimation.h"

#include "engine/skeletal/SkeletalSprite.h"
#include "engine/sprite/ColouredPoly.h"
#include "engine/sprite/SpriteSheetManager.h"
#include "engine/utility/MathsHelper.h"
#include "game/QMR.h"
#include "game/play/GameMain.h"

static constexpr const char* ksIntroSheet = "intro";

IntroAnimation::IntroAnimation()
	: m_pScene(New<SkeletalSprite>("intro", SkeletalSpriteOptions{.sSheet = ksIntroSheet}))
{
	setName("Title");
	addChild(
		New<ColouredPoly>(0, 0, QMR::kiScreenWidth, QMR::kiScreenHeight, 0, 0)); // a tap anywhere will do
	m_pScene->SetAnimation("LOOP");
	m_pScene->setX(-109 + (QMR::kiScreenWidth - GameMain::kiHouseViewWidth) / 2);
	addChild(m_pScene);
	AddTouchEvent(Bind(this, &IntroAnimation::StartAnimation));
}

IntroAnimation::~IntroAnimation() = default;

void IntroAnimation::StartAnimation() { m_pScene->SetAnimation("ENTER"); }

void IntroAnimation::Update(double fSeconds)
{
	constexpr double kfPace = 0.6, kfFadeTime = 0.5;
	// The scene runs at 0.6 of real time, while the fade and the flickers count real seconds.
	m_pScene->Update(kfPace * fSeconds);
	if (m_pScene->AnimationFinished())
		setAlpha(std::max(0.0, alpha() - fSeconds / kfFadeTime));
	for (Flicker* pFlicker : {&m_Butterfly, &m_Bee, &m_Eyes})
		Advance(*pFlicker, fSeconds);
}

void IntroAnimation::Advance(Flicker& flicker, double fSeconds)
{
	if ((flicker.fLeft -= fSeconds) > 0)
		return;
	// The flag starts true with no time left, so the first update shows the bone's own picture.
	flicker.bOther = !flicker.bOther;
	const Vec2F& vTime = flicker.bOther ? flicker.vOtherTime : flicker.vOwnTime;
	// Equal bounds give a fixed time, as for the bee's 0.04 seconds.
	flicker.fLeft = vTime.x < vTime.y ? MathsHelper::RandomFloat(vTime.x, vTime.y) : vTime.x;
	m_pScene->SetBoneBitmapFromSpriteSheet(flicker.sBone, flicker.bOther ? flicker.sOther : flicker.sBone,
										   ksIntroSheet);
}

void IntroAnimation::Destroy()
{
	m_pScene->Destroy();
	dispose();
	SpriteSheetManager::Instance()->FreeSpriteSheet(ksIntroSheet);
}
