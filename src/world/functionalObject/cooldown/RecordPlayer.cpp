#include "world/functionalObject/cooldown/RecordPlayer.h"

#include "engine/particle/ParticleMan.h"
#include "engine/particle/ParticleMusicNotes.h"
#include "engine/sprite/SpriteAnimator.h"
#include "game/play/InPlay.h"
#include "world/house/special/party/BallRoom.h"

RecordPlayer::RecordPlayer(int x, int y, int iType)
	: CooldownObject(x, y, "RecordPlayer", iType,
					 {.pSkipReason = "Skipped ballroom",
					  .pBeforeTime = "Come back in ",
					  .pAfterTime = ".\n for another dance, or spend 5 Quill Jewels to party right now!"})
{
	m_bCanGlow = true;
	StirWhenReady(SpriteAnimator::kiBob, m_vPosition.Add({100, 243}));
}

RecordPlayer::~RecordPlayer() { Stop(); }

void RecordPlayer::SetupAnimation()
{
	ShowPicture("ballroom",
				std::string(IsFixed() ? "GRAMAPHONE_1" : "GRAMAPHONE_2") + (Glows() ? "_READY" : ""));
}

BallRoom& RecordPlayer::TheBallRoom() const { return *static_cast<BallRoom*>(GetRoom()); }

bool RecordPlayer::Admits()
{
	if (TheBallRoom().IsPartyOn() || CarryBaby())
		return false;
	if (!IsFixed())
		ShowPopup("You cannot use the ballroom until the record player has been fixed");
	else if (!TheBallRoom().IsRestored())
		ShowPopup("You cannot use the ballroom until the room has been restored");
	else
		return CanOpen();
	return false;
}

void RecordPlayer::Use()
{
	constexpr int kiEmitters = 2, kiNotes = 40;
	BeginRest();
	while (m_aNotes.size() < kiEmitters) {
		ParticleEmitter* pNotes =
			m_aNotes.emplace_back(New<ParticleMusicNotes>("particles", "NOTE_2", kiNotes, this));
		pNotes->setPos(m_vPosition.x + 80, m_vPosition.y);
		Particles()->addEmitter(pNotes);
	}
	TheBallRoom().StartParty();
}

void RecordPlayer::Update(double fSeconds)
{
	CooldownObject::Update(fSeconds);
	if (m_aNotes.empty() || !m_bVisible)
		return;
	m_fPlayed += fSeconds;
	const double fBeat = std::sin(m_fPlayed * 10);
	m_pLook->SetScale({1 + 0.03 * (1 - fBeat), 1 + 0.03 * fBeat});
	m_pLook->setSkewX(0.06 * std::sin(m_fPlayed * 5));
}

void RecordPlayer::Stop()
{
	for (ParticleEmitter* pNotes : std::exchange(m_aNotes, {}))
		if (Particles())
			Particles()->removeEmitter(pNotes);
	m_pLook->setScale(1);
	m_pLook->setSkewX(0);
}
