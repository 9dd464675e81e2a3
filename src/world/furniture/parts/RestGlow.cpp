/*
 * Shows a pulsing banner on the HUD during a rest. The constructor asks for the sheet,
 * CreatePictures builds the parts once it is there and starts Pulse on each frame, and WindDown
 * fades the whole and disposes of it.
 */
#include "world/furniture/parts/RestGlow.h"

#include "engine/sprite/SSSprite.h"
#include "engine/sprite/SpriteSheetManager.h"
#include "game/QMR.h"
#include "platform/motion/Tween.h"
#include "screens/hud/HudManager.h"

// A sheet that comes after the rest is over finds nobody to call back.
RestGlow::RestGlow()
{
	setTouchable(false);
	setPosition(QMR::kiScreenWidth / 2, QMR::kiScreenHeight / 5);
	HudManager::Instance()->AddObjectBelowFriendsBar(this);
	SpriteSheetManager::Instance()->UploadSpriteSheet("interactions", Bind(this, &RestGlow::CreatePictures));
}

void RestGlow::CreatePictures()
{
	auto add = [this](const char* sImage) {
		Ref<Sprite> picture = New<SSSprite>("interactions", sImage);
		picture->centrePivot();
		addChild(picture);
		return picture;
	};
	// The order of adding is the order of drawing, so the banner lies in front.
	m_GlowAlpha = add("G2"), m_GlowBeta = add("G1"), m_Banner = add("RESET");
	m_Banner->setY(50);
	addFrameListener(Bind(this, &RestGlow::Pulse));
	// Sets the middle of the swing before the first frame: both glows at half, the banner at 0.9.
	Pulse(0);
}

void RestGlow::Pulse(double fSeconds)
{
	// Three radians a second make a cycle of about 2.1 seconds. The two alphas always add up to 1.
	const double fSwing = std::sin(m_AnimSin += 3 * fSeconds);
	m_GlowAlpha->setAlpha(0.5 + 0.5 * fSwing);
	m_GlowBeta->setAlpha(0.5 - 0.5 * fSwing);
	m_Banner->setScale(0.9 + 0.1 * fSwing);
}

void RestGlow::WindDown()
{
	Tween::To(this, 1)->alpha(0)->ease(Ease::Linear)->onComplete(Bind(this, &RestGlow::dispose));
}
