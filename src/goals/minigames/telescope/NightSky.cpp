/*
 * Builds a layered sky and moves it: a black ground, then m_Sprites with the background and the
 * bodies, then the eyepiece on top. Update shifts m_Sprites as a whole while the eyepiece stays
 * put, and runs the flairs of the bodies. A body's id is its place in m_CelestialBodies; GetBody
 * takes it and TakeTouches gives it back.
 */
#include "goals/minigames/telescope/NightSky.h"

#include "data/config/GameConfig.h"
#include "engine/sprite/ColouredPoly.h"
#include "engine/utility/MathsHelper.h"
#include "game/QMR.h"
#include "goals/minigames/telescope/CelestialBody.h"

namespace {
// In shares of the stage, which stands in the middle of a wider screen as the eyepiece does.
constexpr struct
{
	const char* pPicture;
	// The row number becomes the body's id, and with it picks its chime.
	double x, y;
} kaSkyBodies[NightSky::kiNumBodies] = {
	{"BIG_STAR_2", 0.3, 0.3}, {"BIG_STAR_3", 0.2, 0.7}, {"BIG_STAR_4", 0.4, 0.6},
	{"METEOR", 0.6, 0.2},	  {"MOON_2", 0.7, 0.8},
};

double SkyLeft() { return (QMR::kiScreenWidth - QMR::kiStageWidth) / 2; }

Vec2F NoLongerThan(const Vec2F& v, double fLength)
{
	return v.Magnitude() > fLength ? v.Scale(fLength / v.Magnitude()) : v;
}
} // namespace

NightSky::NightSky() : m_Sprites(New<Sprite>())
{
	addChild(New<ColouredPoly>(0, 0, QMR::kiScreenWidth, QMR::kiStageHeight, 0x000000, 1));
	addChild(m_Sprites);
	auto background = New<Sprite>();
	background->LoadSprite("room/backgrounds/STAR_BG.png");
	background->setPosition(SkyLeft(), -20);
	background->setScaleY(1.1);
	m_Sprites->addChild(background);
	for (const auto& row : kaSkyBodies) {
		auto body = New<CelestialBody>(row.pPicture, int(m_CelestialBodies.size()));
		body->setPosition(SkyLeft() + row.x * QMR::kiStageWidth, row.y * QMR::kiScreenHeight);
		m_Sprites->addChild(body);
		m_CelestialBodies.push_back(body);
	}
	AddEyepiece();
}

NightSky::~NightSky() = default;

void NightSky::AddEyepiece()
{
	constexpr double kfSwayRoom = 16;
	auto eyepiece = New<Sprite>();
	eyepiece->setX(SkyLeft());
	eyepiece->setTouchable(false);
	// Black strips just outside both edges of the stage hide what sways across them.
	eyepiece->addChild(New<ColouredPoly>(-kfSwayRoom, 0, kfSwayRoom, QMR::kiStageHeight, 0x000000, 1));
	eyepiece->addChild(New<ColouredPoly>(QMR::kiStageWidth, 0, kfSwayRoom, QMR::kiStageHeight, 0x000000, 1));
	auto oval = New<Sprite>();
	oval->LoadSprite("minigames/telescope/EYEPIECE.png");
	oval->setY((GameConfig::SCREEN_H - QMR::kiStageHeight) / 2);
	eyepiece->addChild(oval);
	addChild(eyepiece);
}

void NightSky::Update(double fSeconds)
{
	Sway(fSeconds);
	for (CelestialBody* pBody : m_CelestialBodies)
		pBody->Update(fSeconds);
}

void NightSky::Sway(double fSeconds)
{
	constexpr double kfRange = 10, kfPull = 0.4, kfFastest = 0.2; // the speed is by a sixtieth of a second
	Vec2F vDirection = m_SwayDestination.Subtract(m_SwayPosition);
	// Close enough, so a new goal is chosen and the sky does not move in this frame. A draw of 9
	// and 9 is 12.7 long and is cut back to about 7.07 and 7.07.
	if (vDirection.Magnitude() <= 5) {
		const double fX = MathsHelper::RandomFloat(0, kfRange);
		m_SwayDestination = NoLongerThan({fX, MathsHelper::RandomFloat(0, kfRange)}, kfRange);
		return;
	}
	vDirection.Normalise();
	// The pull bends the velocity bit by bit, so the sky turns in curves instead of jumping to a
	// new course. The cap of 0.2 comes to 12 units a second.
	m_SwayVelocity = NoLongerThan(m_SwayVelocity.Add(vDirection.Scale(kfPull * fSeconds)), kfFastest);
	m_SwayPosition.AddEquals(m_SwayVelocity.Scale(60 * fSeconds));
	m_Sprites->SetPos(m_SwayPosition);
}

std::vector<int> NightSky::TakeTouches()
{
	std::vector<int> aTouched;
	for (int i = 0; i < kiNumBodies; ++i)
		if (m_CelestialBodies[i]->TakeTouch())
			aTouched.push_back(i);
	return aTouched;
}

void NightSky::SetRocking(bool bRocks)
{
	for (CelestialBody* pBody : m_CelestialBodies)
		pBody->SetRocking(bRocks);
}

void NightSky::Dim()
{
	for (CelestialBody* pBody : m_CelestialBodies)
		pBody->setAlpha(0.5);
}
