/*
 * Animates the robot's body: two pictures alternate on an inner frame while a sound repeats and a
 * smoke emitter follows along. StartEngine and StopEngine enclose a run, and SetInSight hides body
 * and smoke in between. Tweens move and scale the outer sprite while mirroring touches only the
 * frame, so neither upsets the other. The emitters are given parent(), so the robot should be
 * attached before its engine starts.
 */
#include "world/object/mining/MiningRobot.h"

#include "engine/audio/SoundManager.h"
#include "engine/particle/ParticleEmitter_Dust.h"
#include "engine/particle/ParticleEmitter_PressSmoke.h"
#include "engine/particle/ParticleMan.h"
#include "engine/sprite/SpriteSheetManager.h"
#include "engine/utility/MathsHelper.h"
#include "game/play/InPlay.h"
#include "platform/device/Sound.h"
#include "platform/motion/Tween.h"

static const char* RobotSmokeImage() { return MathsHelper::RandomBool() ? "SMOKE_1" : "SMOKE_3"; }

MiningRobot::MiningRobot(std::string sImage) : m_imageName(std::move(sImage)), m_pFrame(New<Sprite>())
{
	setName("MiningMachine");
	addChild(m_pFrame);
	refreshSprite();
}

MiningRobot::~MiningRobot()
{
	if (m_pHooverSound)
		m_pHooverSound->stop();
	StopSmoke();
}

void MiningRobot::refreshSprite()
{
	if (SpriteSheetManager::Instance()->IsSpriteSheetLoaded("caves"))
		m_pFrame->SetBitmapFromSpriteSheet("caves", m_imageName + (m_bSecondFrame ? "_02" : "_01"));
}

void MiningRobot::Update(double fSeconds)
{
	if (m_smokeEmitter)
		m_smokeEmitter->setPos(x() + width() / 2, y());
	if (!m_bRunning || (m_fTimer -= fSeconds) > 0)
		return;
	// The picture changes about five times a second.
	m_fTimer = 0.2;
	m_bSecondFrame = !m_bSecondFrame;
	refreshSprite();
}

void MiningRobot::StartEngine()
{
	m_bRunning = true;
	if (!m_pHooverSound)
		m_pHooverSound = SoundManager::PlayRepeated("HooverSound.mp3", 1, INT32_MAX);
	StartSmoke();
}

void MiningRobot::StopEngine()
{
	m_bRunning = m_bSecondFrame = false;
	// A run may stop halfway through Rev, so the tweens are killed before size and visibility are
	// reset.
	Tween::Kill(this);
	setScale(1);
	setVisible(true);
	refreshSprite();
	if (Ref<SoundChannel> hum = std::exchange(m_pHooverSound, nullptr))
		hum->stop();
	StopSmoke();
}

void MiningRobot::SetInSight(bool bInSight)
{
	setVisible(bInSight);
	bInSight ? StartSmoke() : StopSmoke();
}

void MiningRobot::Face(bool bLeft)
{
	m_pFrame->setScaleX(bLeft ? -1 : 1);
	// Mirroring turns the picture about its left edge, so it is shifted by its width to cover the
	// same area.
	m_pFrame->setX(bLeft ? m_pFrame->width() : 0);
}

void MiningRobot::Rev()
{
	constexpr double kfGrowth = 0.2;
	// Moving by half the growth keeps the centre still: a width of 200 grows by 40 and shifts 20
	// to the left.
	Tween::To(this, 0.5)
		->scale(1 + kfGrowth)
		->x(x() - width() * kfGrowth / 2)
		->y(y() - height() * kfGrowth / 2);
	// x() and y() are read now, before the swelling has moved anything, so they give the place to
	// return to.
	Tween::To(this, 0.5)->scale(1)->x(x())->y(y())->delay(0.5);
}

void MiningRobot::RaiseDust()
{
	auto dust = New<ParticleEmitter_Dust>("particles", RobotSmokeImage(), 20, 3, parent());
	dust->setPos(x() + 100, y());
	Particles()->addEmitter(dust);
}

void MiningRobot::StartSmoke()
{
	// StartEngine and SetInSight can both start the smoke in one run; stopping first leaves a
	// single emitter.
	StopSmoke();
	m_smokeEmitter = New<ParticleEmitter_PressSmoke>("particles", RobotSmokeImage(), 100, 0, parent()).get();
	m_smokeEmitter->setEmissionRate(10, 100);
	m_smokeEmitter->setPos(x() + width() / 2, y());
	Particles()->addEmitter(m_smokeEmitter);
}

void MiningRobot::StopSmoke()
{
	if (Ref<ParticleEmitter> smoke = std::exchange(m_smokeEmitter, nullptr); smoke && Particles())
		Particles()->removeEmitter(smoke);
}
