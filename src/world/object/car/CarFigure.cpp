/*
 * Builds a car from layered pictures and gives it motion, sound and smoke. Roll moves the figure
 * and turns its wheels together, while Update shakes the body when the engine runs and keeps the
 * smoke at the tail. The engine sound and the smoke emitter live outside the figure, so the
 * destructor has to end both.
 */
#include "world/object/car/CarFigure.h"

#include "engine/audio/SoundManager.h"
#include "engine/particle/ParticleEmitter_Exhaust.h"
#include "engine/particle/ParticleMan.h"
#include "engine/skeletal/SkeletalSprite.h"
#include "engine/sprite/SSSprite.h"
#include "engine/utility/MathsHelper.h"
#include "game/play/InPlay.h"
#include "world/character/Character.h"
#include "world/object/car/CarModel.h"

static constexpr double kfShadowWidth = 600; // of its picture

CarFigure::CarFigure(const CarModel& model) : m_Model(model), m_pBody(New<SSSprite>(ksSheet, model.sBody))
{
	m_vSize = Vec2F(m_pBody->width(), m_pBody->height());
	m_pBody->setName("Car");
	// The order of adding is the order of drawing: driver, far wheels, glass, body, near wheels.
	// The far wheels are the near ones shifted by (-26, -6).
	addChild(m_pSeat);
	AddWheels({-26, -6});
	Ref<Sprite> glass = New<SSSprite>(ksSheet, std::string(model.sBody) + "_GLASS");
	glass->SetPos(model.vGlass);
	glass->setAlpha(0.4);
	addChild(glass);
	addChild(m_pBody);
	AddWheels({});
	Ref<Sprite> shadow = New<SSSprite>(ksSheet, "SHADOW");
	// The shadow is stretched to the body: a width of 450 gives a scale of 0.75. Its y needs the
	// wheels, which GetHeightAboveFloor reads, and index 0 puts it behind everything.
	shadow->setScaleX(m_vSize.x / kfShadowWidth);
	shadow->setY(GetHeightAboveFloor() - 0.6 * shadow->height());
	addChildAt(shadow, 0);
}

CarFigure::~CarFigure()
{
	StopEngine();
	RemoveSmoke();
}

void CarFigure::AddWheels(const Vec2F& vOffset)
{
	for (const Vec2F& vHub : {m_Model.vFrontHub, m_Model.vRearHub}) {
		Sprite* pWheel = m_aWheels.emplace_back(New<SSSprite>(ksSheet, m_Model.sWheel));
		const double fRadius = pWheel->width() / 2;
		pWheel->setPivotX(fRadius), pWheel->setPivotY(fRadius);
		pWheel->SetPos(vHub.Add(vOffset));
		addChild(pWheel);
	}
}

// Hub plus wheel radius: a hub at 284 and a radius of 40 give 324.
double CarFigure::GetHeightAboveFloor() const { return m_Model.vFrontHub.y + m_aWheels[0]->pivotY(); }

void CarFigure::Seat(Character& driver)
{
	m_pSeat->addChild(&driver);
	if (const BoneSprite* pHead = driver.GetSkeleton()->GetBone("Head")) {
		const display::Rectangle head = pHead->bounds(m_pSeat);
		// Moves the seat so that the middle of the head's lower edge meets the chin point. A head
		// with left 10, width 40 and bottom 60 and a chin at (232, 142) put the seat at (202, 82).
		m_pSeat->SetPos(m_Model.vChin.Subtract({head.x + head.width / 2, head.bottom()}));
	}
}

void CarFigure::Roll(double fDistance)
{
	setX(x() + fDistance);
	// The angle is distance over radius, so the wheels do not slip: 20 units on a radius of 40
	// turn them by 0.5.
	for (Sprite* pWheel : m_aWheels)
		pWheel->setRotation(pWheel->rotation() + fDistance / pWheel->pivotY());
}

// ---- The engine

void CarFigure::StartEngine()
{
	// A second start while the engine runs does not add a second sound.
	if (!std::exchange(m_bEngineRunning, true))
		m_EngineSound = SoundManager::PlayRepeated("car_idle.mp3", 0.4, INT32_MAX);
}

void CarFigure::StopEngine()
{
	if (Ref<SoundChannel> sound = std::exchange(m_EngineSound, nullptr))
		sound->stop();
	m_bEngineRunning = false;
	// The shaking may have stopped at -2.
	m_pBody->setY(0);
}

void CarFigure::StartSmoke()
{
	RemoveSmoke();
	m_Smoke = New<ParticleEmitter_Exhaust>("particles", MathsHelper::RandomBool() ? "SMOKE_1" : "SMOKE_3",
										   100, 0, parent());
	m_Smoke->setEmissionRate(10, 100);
	Particles()->addEmitter(m_Smoke);
	// Puts the new emitter at the tail at once, without waiting for the next frame.
	Update(0);
}

void CarFigure::StopSmoke()
{
	// The emitter stays until Update finds it finished and removes it.
	if (m_Smoke)
		m_Smoke->stop();
}

void CarFigure::RemoveSmoke()
{
	if (Ref<ParticleEmitter> smoke = std::exchange(m_Smoke, nullptr); smoke && Particles())
		Particles()->removeEmitter(smoke);
}

void CarFigure::Update(double fSeconds)
{
	if (m_Smoke && m_Smoke->stopped() && m_Smoke->finished())
		RemoveSmoke();
	else if (m_Smoke)
		m_Smoke->setPos(x() + m_vSize.x - 40, y() + m_vSize.y - 40);
	if (m_bEngineRunning && (m_fShakeTimer += fSeconds) > 0.05) {
		m_fShakeTimer = 0;
		// Flips the body between 0 and -2 whenever more than 0.05 seconds have added up.
		m_pBody->setY(m_pBody->y() == 0 ? -2 : 0);
	}
}
