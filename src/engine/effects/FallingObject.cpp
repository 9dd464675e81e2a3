/*
 * Carries one picture through a fall that Drop starts and Update moves on until it is no longer
 * valid. The object can then be dropped again.
 */
#include "engine/effects/FallingObject.h"

#include "engine/graphics/LogicalScreen.h"

FallingObject::FallingObject(const SSSprite& picture, double fFadeRate)
	: m_Sprite(picture.Clone()), m_FadeRate(fFadeRate)
{
	// With the pivot in the middle, the picture spins about its centre, and its position means
	// that centre.
	double w = m_Sprite->width(), h = m_Sprite->height();
	m_Sprite->setPivotX(w / 2);
	m_Sprite->setPivotY(h / 2);
}

void FallingObject::Drop(double x, double y, double fVelX, double fVelY, double fRotationSpeed,
						 const Vec2F& vGravity, double fAlpha, double fScale)
{
	// Drop sets everything anew but the rotation and the fade rate: a reused picture spins on from
	// its last angle.
	m_Position.Set(x, y);
	m_Velocity.Set(fVelX, fVelY);
	m_Gravity = vGravity;
	m_RotationSpeed = fRotationSpeed;
	m_Sprite->setAlpha(fAlpha);
	m_Sprite->setScale(fScale);
	m_Timer = 0;
	m_Valid = true;
	m_Sprite->setVisible(true);
}

bool FallingObject::IsOut() const
{
	// A picture may start or drift up to 100 beyond an edge before it counts as out.
	constexpr double kfMargin = 100;
	return m_Position.x > LogicalScreen::kiScreenWidth + kfMargin || m_Position.x < -kfMargin ||
		   m_Position.y > LogicalScreen::kiScreenHeight + kfMargin || m_Position.y < -kfMargin;
}

void FallingObject::Update(double fSeconds)
{
	m_Timer += fSeconds;
	// At a rate of 0.5, an alpha of 1 is used up after two seconds; at 0 it doesn't fade.
	m_Sprite->setAlpha(m_Sprite->alpha() - fSeconds * m_FadeRate);
	if (IsOut() || m_Timer > kiTimeOut || m_Sprite->alpha() <= 0) {
		m_Valid = false;
		m_Sprite->setVisible(false);
		return;
	}
	m_Sprite->setRotation(m_Sprite->rotation() + m_RotationSpeed * fSeconds);
	// A gravity of 30 adds 0.5 to the velocity in an update of 1/60 second.
	m_Velocity.AddEquals(m_Gravity.Scale(fSeconds));
	m_Position.AddEquals(m_Velocity);
	m_Sprite->SetPos(m_Position);
}
