/*
 * Builds the card of one achievement: a frame with title and description beside it, and in the
 * frame either a stamp or a faint badge with its progress. The constructor chooses between the
 * two, and just the stamp is remembered, so PerformCompleteAnimation does nothing on a card built
 * while still locked.
 */
#include "goals/scrapbook/Achievement.h"

#include <numbers>

#include "engine/particle/ParticleEmitter_Explosion.h"
#include "engine/particle/ParticleMan.h"
#include "engine/sprite/ColouredPoly.h"
#include "engine/sprite/SSSprite.h"
#include "engine/utility/MathsHelper.h"
#include "game/play/InPlay.h"
#include "goals/achievements/AchievementDefBase.h"
#include "platform/motion/Tween.h"
#include "screens/dialogs/DialogBase.h"

// Badge and stamp share the scale, so the icon has the same size before and after unlocking.
static constexpr double kfStampFrame = 55, kfStampScale = 0.5;

Achievement::Achievement(const AchievementDefBase& def)
{
	constexpr double kfTextX = kfStampFrame + 10, kfTextWidth = 244;
	addChild(New<ColouredPoly>(
		0, 0, kfStampFrame, kfStampFrame, 0xF9E6BC, 1,
		ColouredPolyOptions{
			.bRounded = true, .fCornerRadius = 4, .fBorderWidth = 2, .uiBorderColour = 0xC1895A}));
	addChild(DialogBase::CreateCardText(def.GetTitle(), 18, {kfTextX, -4, kfTextWidth, 24}, "left"));
	addChild(
		DialogBase::CreateCardText(def.GetDescription(), 13, {kfTextX, 20, kfTextWidth, 42}, "left", 11));
	def.IsUnlocked() ? AddStamp(def.GetIconName()) : AddProgress(def.GetIconName(), def.progressPercentage());
}

// The badge waits faintly for its stamp, and fills up as the player comes nearer.
void Achievement::AddProgress(const std::string& sIcon, double fShare)
{
	constexpr double kfInside = kfStampFrame - 4;
	// Fills from the bottom up. The inside is 51 high, so a share of 0.4 gives a bar 20.4 high
	// that starts at 32.6 and ends at 53.
	if (fShare > 0)
		addChild(
			New<ColouredPoly>(2, 2 + kfInside * (1 - fShare), kfInside, kfInside * fShare, 0xF6B93B, 0.7));
	Ref<Sprite> badge = New<SSSprite>("hud", sIcon);
	badge->setScale(kfStampScale);
	badge->setPosition((kfStampFrame - badge->width()) / 2, (kfStampFrame - badge->height()) / 2);
	badge->setAlpha(0.25);
	addChild(badge);
	// Cut, not rounded, so a share of 0.996 shows 99% and not a premature 100%.
	addChild(DialogBase::CreateCardText(std::to_string(int(fShare * 100)) + "%", 13,
										{0, 34, kfStampFrame, 20}, "center"));
}

// By hand, so never quite straight.
void Achievement::AddStamp(const std::string& sIcon)
{
	Ref<Sprite> stamp = New<Sprite>(), icon = New<SSSprite>("hud", sIcon);
	// Centres the icon on the stamp's origin, so that turning and scaling the stamp happen about
	// its middle.
	icon->setPosition(-icon->width() / 2, -icon->height() / 2);
	stamp->addChild(icon);
	stamp->setName("Stamp");
	stamp->setPosition(kfStampFrame / 2 + MathsHelper::RandomInt(-3, 3),
					   kfStampFrame / 2 + MathsHelper::RandomInt(-3, 3));
	// Up to five degrees either way, converted to radians.
	stamp->setRotation(MathsHelper::RandomInt(-5, 5) * std::numbers::pi / 180);
	stamp->setScale(kfStampScale);
	addChild(stamp);
	m_Stamp = stamp.get();
}

void Achievement::PerformCompleteAnimation()
{
	if (!m_Stamp)
		return;
	// The slight tilt is random, so it must be read before the rotation is overwritten; the tween
	// then brings the stamp back to it.
	const double fAtRest = m_Stamp->rotation();
	m_Stamp->setAlpha(0);
	m_Stamp->setScale(0);
	m_Stamp->setRotation(std::numbers::pi);
	Tween::To(m_Stamp, 2.5)->alpha(1)->scale(kfStampScale)->rotation(fAtRest);
	Particles()->addEmitter(
		New<ParticleEmitter_Explosion>("particles", "star", 10, this, Vec2I(m_Stamp->x(), m_Stamp->y())));
}
