/*
 * Shows the host's picture and starts a wobble about every 20 seconds until a touch ends that.
 */
#include "goals/challenge/screens/HudSeasonalChallengeButton.h"

#include "goals/challenge/screens/ChallengePicture.h"
#include "goals/minigames/Camera.h"

HudSeasonalChallengeButton::HudSeasonalChallengeButton(const std::string& sImage)
{
	constexpr double kfSize = 84;
	setName("ChallengeIcon");
	Ref<Sprite> icon = New<ChallengePicture>("hud/challenge/" + sImage, kfSize);
	// The picture is centred on its own origin, so half its size, 42, brings its corner to the
	// button's.
	icon->setPosition(kfSize / 2, kfSize / 2);
	addChild(icon);
	m_Animator = New<SpriteAnimator>(SpriteAnimator::kiWobble, icon, false, 6);
	m_Animator->SetSpeed(0.4);
	m_Animator->SetRepeat(8);
}

void HudSeasonalChallengeButton::Tick(double fSeconds)
{
	constexpr double kfBetweenWobbles = 20;
	setVisible(!Camera::Instance()->IsActive());
	m_Animator->Update(5 * fSeconds);
	if (m_bWobbleTimer && (m_fWobbleTime += fSeconds) > kfBetweenWobbles) {
		m_fWobbleTime = 0;
		m_Animator->Start();
	}
}

bool HudSeasonalChallengeButton::hitTestPoint(double x, double y, bool bForTouch)
{
	if (!Sprite::hitTestPoint(x, y, bForTouch))
		return false;
	// Lasts as long as this button; one made anew by DisplayIcon wobbles again.
	m_bWobbleTimer = false;
	m_Animator->Stop();
	return true;
}
