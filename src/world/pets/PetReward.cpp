/*
 * Counts down the day between two gifts and shows a star while one can be taken. Restore sets the
 * countdown from a stored time, Tick runs it down, and Take starts it again.
 */
#include "world/pets/PetReward.h"

#include "data/player/PlayerStats.h"
#include "engine/sprite/SSSprite.h"
#include "game/QMR.h"

static constexpr double kfBetweenPetGifts = 24 * 3600, kfStarHeight = 170;

void PetReward::Restore(int32_t iTimeStamp)
{
	m_iTimeStamp = iTimeStamp;
	// A time that lies ahead is some clock's mistake, and must not hold the gift back.
	const double fPassed = double(PlayerStats::Instance()->GetTimeStampAsSeconds()) - iTimeStamp;
	// Taken 20 hours ago, 86400 - 72000 leaves 14400 seconds; after 30 hours the result is cut off
	// at 0.
	m_fTimeLeft = iTimeStamp != 0 && fPassed >= 0 ? std::max(0.0, kfBetweenPetGifts - fPassed) : 0;
	if (!m_Star) {
		m_Star = New<SSSprite>("hud", "STAR");
		const double fHalfWidth = m_Star->width() / 2, fHalfHeight = m_Star->height() / 2;
		m_Star->setName("PetStar");
		// The pivot in the middle lets the star pulse about its centre.
		m_Star->setPivotX(fHalfWidth), m_Star->setPivotY(fHalfHeight);
		m_Star->setPosition(0, fHalfHeight - kfStarHeight);
		addChild(m_Star);
	}
	Tick(0);
}

bool PetReward::IsReady() const { return m_fTimeLeft == 0 && !QMR::m_bVisitingMode; }

void PetReward::Take()
{
	m_iTimeStamp = PlayerStats::Instance()->GetEstimatedServerTime();
	m_fTimeLeft = kfBetweenPetGifts;
}

void PetReward::Tick(double fSeconds)
{
	m_fTimeLeft = std::max(0.0, m_fTimeLeft - fSeconds);
	if (!m_Star)
		return;
	m_Star->setVisible(IsReady());
	// The scale swings between 1.0 and 1.2, and its clock runs on only while the star shows.
	if (m_Star->visible())
		m_Star->setScale(1.1 + 0.1 * std::sin(5 * (m_fStarTime += fSeconds)));
}

bool PetReward::StarIsAt(const Vec2F& vPoint) const
{
	return m_Star && m_Star->visible() && m_Star->bounds(this).contains(vPoint.x, vPoint.y);
}
