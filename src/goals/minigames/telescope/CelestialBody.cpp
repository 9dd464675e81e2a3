/*
 * Draws a picture over a halo and plays a short flair on it: Flair sets m_fFlairLeft to 1, and
 * Update must be called each frame to run it down and derive size, tilt and glow from it.
 */
#include "goals/minigames/telescope/CelestialBody.h"

#include <numbers>

#include "engine/audio/SoundManager.h"
#include "engine/sprite/SSSprite.h"

CelestialBody::CelestialBody(const std::string& sPicture, int iID)
	: m_Sprite(New<SSSprite>("attic", sPicture).get()),
	  m_pHalo(New<SSSprite>("attic", "HALO").get()),
	  m_vSize(m_Sprite->width(), m_Sprite->height()),
	  m_Id(iID)
{
	for (Sprite* pPart : {m_pHalo.get(), m_Sprite.get()}) {
		pPart->centrePivot();
		addChild(pPart);
	}
	m_pHalo->setTouchable(false);
	m_pHalo->setAlpha(0);
	m_Sprite->setName(sPicture);
	m_Sprite->AddTouchEvent({}, Bind(this, &CelestialBody::Touched));
}

void CelestialBody::Flair()
{
	m_fFlairLeft = 1;
	SoundManager::PlaySound("Chime" + std::to_string(m_Id) + ".mp3");
}

void CelestialBody::Update(double fSeconds)
{
	constexpr double kfFlairsPerSecond = 2, kfSwell = 50, kfRock = 0.3;
	m_fFlairLeft = std::max(0.0, m_fFlairLeft - fSeconds * kfFlairsPerSecond);
	// One full sine wave that fades out: with 0.75 left the wave is 1 and the growth 37.5, and at
	// 0 both vanish, so the body ends at its own size.
	const double fWave = -std::sin(2 * std::numbers::pi * m_fFlairLeft),
				 fGrowth = fWave * kfSwell * m_fFlairLeft;
	m_Sprite->SetScale({1 + fGrowth / m_vSize.x, 1 + fGrowth / m_vSize.y});
	m_Sprite->setRotation(m_bRocks ? fWave * kfRock : 0);
	m_pHalo->setAlpha(m_fFlairLeft);
}
