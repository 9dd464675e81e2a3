/*
 * Shows a banner and two glows on the HUD until the owner winds them down. The constructor
 * attaches the sprite at once, but Build makes the pictures when the glow sheet has come, unless
 * the end came first. Update then moves one shared phase on; after WindDownAnimation it also
 * counts the fade, and End finally detaches the sprite, frees the sheet and calls back.
 */
#include "world/object/InteractionAnimation.h"

#include <numbers>

#include "engine/sprite/SSSprite.h"
#include "engine/sprite/SpriteSheetManager.h"
#include "game/QMR.h"
#include "screens/hud/HudManager.h"
#include "world/house/room/Room.h"

static constexpr const char* ksGlowSheet = "interactions";

InteractionAnimation::InteractionAnimation(std::string sBannerSheet, std::string sBannerImage)
{
	setTouchable(false);
	HudManager::Instance()->addChild(this);
	SpriteSheetManager::Instance()->UploadSpriteSheet(
		ksGlowSheet,
		Bind(this, &InteractionAnimation::Build, std::move(sBannerSheet), std::move(sBannerImage)));
}

void InteractionAnimation::Build(std::string sBannerSheet, std::string sBannerImage)
{
	if (m_eState == State::Inactive)
		return;
	m_GlowAlpha = AddCentred(ksGlowSheet, "G2");
	m_GlowBeta = AddCentred(ksGlowSheet, "G1");
	m_Banner = AddCentred(sBannerSheet, sBannerImage);
	m_Banner->setY(50);
	Pulse(0);
}

Ref<Sprite> InteractionAnimation::AddCentred(const std::string& sSheet, const std::string& sImage)
{
	Ref<Sprite> picture = New<SSSprite>(sSheet, sImage);
	picture->centrePivot();
	addChild(picture);
	return picture;
}

void InteractionAnimation::Update(double fSeconds)
{
	if (m_eState == State::Fade && (m_fFade += fSeconds) >= 1)
		End();
	else if (m_eState != State::Inactive && m_Banner)
		Pulse(fSeconds);
}

// The two glows take turns.
void InteractionAnimation::Pulse(double fSeconds)
{
	constexpr double kfRadiansASecond = 3;
	m_fPhase = std::fmod(m_fPhase + kfRadiansASecond * fSeconds, 2 * std::numbers::pi);
	// At phase 0 both glows stand at 0.5; a quarter turn on, the first is at 1 and the second at
	// 0.
	const double fSwing = std::sin(m_fPhase), fGlow = 0.5 + 0.5 * fSwing;
	m_GlowAlpha->setAlpha(std::max(0.0, fGlow - m_fFade));
	m_GlowBeta->setAlpha(std::max(0.0, 1 - fGlow - m_fFade));
	m_Banner->setAlpha(1 - m_fFade);
	m_Banner->setScale(0.9 + 0.1 * fSwing);
	const Room* pRoom = HudManager::CurrentRoom();
	setPosition(QMR::kiScreenWidth / 2.0 - (pRoom ? pRoom->GetRoomOffsetX() : 0), QMR::kiScreenHeight / 5.0);
}

void InteractionAnimation::WindDownAnimation(std::function<void()> onDone)
{
	m_EndAnimCallback = std::move(onDone);
	m_eState = State::Fade;
}

void InteractionAnimation::End()
{
	// Disposing may drop the last reference, and the callback is still to be read.
	Ref<InteractionAnimation> held = this;
	m_eState = State::Inactive;
	dispose();
	SpriteSheetManager::Instance()->FreeSpriteSheet(ksGlowSheet);
	// Emptied before the call, so that it can't run twice.
	if (auto onDone = std::exchange(m_EndAnimCallback, nullptr))
		onDone();
}
