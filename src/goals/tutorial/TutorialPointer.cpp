/*
 * Holds an arrow at a distance from its target, opposite to the way it points, and swings it along
 * that line with a sine wave. Update advances the wave only while the arrow is visible.
 */
#include "goals/tutorial/TutorialPointer.h"

#include <numbers>

#include "engine/sprite/SSSprite.h"

static constexpr double kfPointerDistance = 50, kfPointerBob = 8, kfPointerBobSpeed = 10;

TutorialPointer::TutorialPointer()
{
	Ref<Sprite> arrow = New<SSSprite>("hud", "pointer_1");
	arrow->setPosition(-arrow->width() / 2, -arrow->height() / 2);
	addChild(arrow);
	setName("TutorialPointer");
	setTouchable(false);
	SetActive(false);
}

void TutorialPointer::SetTarget(int x, int y, double fRotation)
{
	m_fBounce = 0;
	Follow(x, y, fRotation);
}

void TutorialPointer::Follow(int x, int y, double fRotation)
{
	m_vTarget = Vec2F(x, y);
	setRotation(fRotation * std::numbers::pi / 180);
	Place();
	SetActive(true);
}

void TutorialPointer::Update(double fSeconds)
{
	if (!Active())
		return;
	m_fBounce += fSeconds * kfPointerBobSpeed;
	Place();
}

void TutorialPointer::Place()
{
	// The distance runs from 42 to 58, so at rotation 0 the arrow swings to the left of its target
	// and never reaches it.
	const double fBack = kfPointerDistance + kfPointerBob * std::sin(m_fBounce);
	setPosition(m_vTarget.x - fBack * std::cos(rotation()), m_vTarget.y - fBack * std::sin(rotation()));
}
