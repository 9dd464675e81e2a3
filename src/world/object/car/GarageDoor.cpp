/*
 * Slides a shutter panel between two heights, moving towards open or shut on each Update, and
 * reports it open only at the very top.
 */
#include "world/object/car/GarageDoor.h"

#include "engine/sprite/SSSprite.h"

static constexpr double kfShutterDown = 12, kfShutterUp = -588, kfShutterSpeed = 200;

GarageDoor::GarageDoor() : GameObject(0, 0), m_pPanel(New<SSSprite>("garage", "DOOR_OVERLAY"))
{
	m_pPanel->setName("GarageDoor");
	m_pPanel->setPosition(12, kfShutterDown);
	addChild(m_pPanel);
	addChild(New<SSSprite>("garage", "GARAGE_DOOREDGE_OVERLAY"));
}

bool GarageDoor::Opened() const { return m_pPanel->y() <= kfShutterUp; }

void GarageDoor::Update(double fSeconds)
{
	const double fStep = (m_bOpen ? -kfShutterSpeed : kfShutterSpeed) * fSeconds;
	// The clamp lands exactly on kfShutterUp, which Opened needs. The full way of 600 takes 3
	// seconds.
	m_pPanel->setY(std::clamp(m_pPanel->y() + fStep, kfShutterUp, kfShutterDown));
}
