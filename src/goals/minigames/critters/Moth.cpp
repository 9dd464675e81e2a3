#include "goals/minigames/critters/Moth.h"

#include "engine/particle/ParticleEmitter_Dust.h"
#include "engine/particle/ParticleMan.h"
#include "engine/skeletal/SkeletalSprite.h"
#include "engine/utility/MathsHelper.h"
#include "game/QMR.h"
#include "game/play/InPlay.h"
#include "world/house/room/Room.h"

Moth::Moth()
	: Critter(kiType_Moth),
	  m_pFigure(New<SkeletalSprite>("moth", SkeletalSpriteOptions{.sFolder = "minigames/moth/"})),
	  m_vCentre(QMR::kiScreenWidth / 2, 0)
{
	setName("Critter");
	m_pFigure->setScale(0.2);
	m_pFigure->SetAnimation("ANIMATION");
	addChild(m_pFigure);
	SetPos(m_vCentre);
}

Moth::~Moth() { m_pFigure->Destroy(); }

void Moth::Enter(Room& room)
{
	SetRoom(&room);
	room.AddToRoomLayer(this, Room::kiRoomLayerFore);
}

void Moth::Remove()
{
	SetRoom(nullptr);
	removeFromParent();
}

void Moth::Update(double fSeconds)
{
	constexpr double kfLegSeconds = 2, kfRadius = 150;
	const Vec2F kaLegs[] = {{-210, 420}, {420, 0}, {-210, -420}};
	m_pFigure->Update(fSeconds);
	if ((m_fMovementTimer += fSeconds) > kfLegSeconds) {
		m_fMovementTimer -= kfLegSeconds;
		m_iMovementState = (m_iMovementState + 1) % 3;
	}
	m_vCentre.AddEquals(kaLegs[m_iMovementState].Scale(fSeconds / kfLegSeconds));
	m_fRotation += 5 * fSeconds;
	SetPos(m_vCentre.Add(Vec2F(std::cos(m_fRotation), std::sin(m_fRotation)).Scale(kfRadius)));
}

bool Moth::CatchAt(double fTapX, double fTapY)
{
	// It is quick, so a tap need only come near.
	if (m_Dead || !m_Room ||
		!display::Rectangle{m_Room->x() + x() - 210, y() - 100, 300, 300}.contains(fTapX, fTapY))
		return false;
	auto puff = New<ParticleEmitter_Dust>("particles", MathsHelper::RandomBool() ? "SMOKE_1" : "SMOKE_3", 1,
										  0.1, GetRoom());
	puff->m_fScale = 0.5;
	puff->setPos(x(), y());
	puff->addParticle();
	Particles()->addEmitter(puff);
	setAlpha(0);
	return m_Dead = true;
}
