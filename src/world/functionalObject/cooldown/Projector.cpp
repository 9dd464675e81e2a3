#include "world/functionalObject/cooldown/Projector.h"

#include "engine/audio/SoundManager.h"
#include "engine/sprite/SpriteAnimator.h"
#include "game/play/InPlay.h"
#include "world/house/special/party/CinemaRoom.h"

Projector::Projector(int x, int y, int iType)
	: CooldownObject(
		  x, y, "Projector", iType,
		  {.pSkipReason = "Skipped Projector",
		   .pBeforeTime = "The next movie starts in ",
		   .pAfterTime = ".\nDo you want to pay for a special showing now? it’ll cost 5 Quill Jewels."}),
	  m_pBeam(New<Sprite>())
{
	StirWhenReady(SpriteAnimator::kiBounceXY, m_vPosition.Add({80, 96}));
	m_pBeam->SetPos(m_vPosition.Add({-280, 20}));
	m_pBeam->setVisible(false);
	m_pBeam->setTouchable(false);
	addChildAt(m_pBeam, 0);
}

Projector::~Projector() { EnableLights(false); }

bool Projector::Admits()
{
	if (!IsFixed() || !m_bCanInteract || CarryBaby())
		return false;
	if (!m_bCinemaFixed)
		ShowPopup("You’re not quite ready for a premier yet! Some quests need completed!");
	return m_bCinemaFixed;
}

void Projector::Use()
{
	BeginRest();
	static_cast<CinemaRoom*>(GetRoom())->StartParty();
}

void Projector::EnableLights(bool bOn)
{
	m_pBeam->setVisible(bOn);
	if (Ref<SoundChannel> whirr = std::exchange(m_pWhirr, nullptr))
		whirr->stop();
	if (bOn)
		m_pWhirr = SoundManager::PlayRepeated("projector_running.mp3", 0.3, INT32_MAX);
}

void Projector::Update(double fSeconds)
{
	constexpr double kfFlicker = 0.05;
	CooldownObject::Update(fSeconds);
	if (!m_bVisible || !m_pBeam->visible() || (m_fBeamTime += fSeconds) <= kfFlicker)
		return;
	m_fBeamTime = 0;
	m_bSecondBeam = !m_bSecondBeam;
	m_pBeam->SetBitmapFromSpriteSheet("cinemaroom",
									  m_bSecondBeam ? "PROJECTION_LIGHT_02" : "PROJECTION_LIGHT_01");
}
