/*
 * Keeps a chest closed until one of two things happens: a tap for which the caves show the
 * chamber's reward, or a look in Update() that finds the chamber's treasure gone. Both end in
 * Open(), and the sound belongs to the tap alone.
 */
#include "world/object/mining/TreasureChest.h"

#include <numbers>

#include "engine/audio/SoundManager.h"
#include "engine/utility/MathsHelper.h"
#include "goals/minigames/caves/CrystalCaves.h"

TreasureChest::TreasureChest(int x, int y, int iChamber) : GameObject(x, y), m_iChamber(iChamber)
{
	m_HitTestBox->SetPos(m_vPosition);
	m_HitTestBox->setName("Chest");
	m_HitTestBox->SetBitmapFromSpriteSheet("caves", "chest_closed");
}

void TreasureChest::Update(double fSeconds)
{
	constexpr double kfShakeSeconds = 1.2;
	if (m_bOpened)
		return;
	if (!CrystalCaves::Instance()->GetTreasure(m_iChamber)) // the mining machine has emptied it
		return Open();
	if (!m_fShaken && MathsHelper::RandomInt(0, 300) != 1)
		return;
	// An empty m_fShaken means that it is at rest and a draw has to start it; after that the draw
	// is skipped until 1.2 seconds are up.
	m_fShaken = m_fShaken.value_or(0) + fSeconds;
	if (*m_fShaken >= kfShakeSeconds)
		m_fShaken.reset();
	ShowShake(m_fShaken.value_or(0) / kfShakeSeconds);
}

void TreasureChest::ShowShake(double fShare)
{
	constexpr double kfTilt = 8 * std::numbers::pi / 180, kfHop = 10;
	// Four waves to a shake. At a share of 1/16 it is 10 up and tilted by 4 degrees; at 1/8 it is
	// down again and tilted by the full 8.
	const double fPhase = 8 * std::numbers::pi * fShare;
	m_HitTestBox->setRotation((1 - std::cos(fPhase)) / 2 * kfTilt);
	m_HitTestBox->setY(m_vPosition.y - std::abs(std::sin(fPhase)) * kfHop);
}

void TreasureChest::Open()
{
	m_bOpened = true;
	ShowShake(0);
	m_HitTestBox->SetBitmapFromSpriteSheet("caves", "chest_open");
}

void TreasureChest::MouseClick(const Vec2F&)
{
	if (m_bOpened || !CrystalCaves::Instance()->ShowReward(m_iChamber))
		return;
	Open();
	SoundManager::PlaySound("QuestCompleteV02.mp3");
}
