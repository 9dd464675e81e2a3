/*
 * Times a piece's daily reward and pays it out. Start or SetTimeStamp sets the time left,
 * CountDown lowers it, and UpdateShimmer shows the star once it reaches zero. Pay does not look at
 * the time left and does not start the next day, so its caller has to see to both.
 */
#include "world/furniture/parts/FurnitureReward.h"

#include "data/player/PlayerStats.h"
#include "engine/audio/SoundManager.h"
#include "engine/sprite/SSSprite.h"
#include "engine/utility/MathsHelper.h"
#include "game/QMR.h"
#include "goals/achievements/AchievementManager.h"
#include "platform/base/Value.h"
#include "screens/ghost/Ghost.h"
#include "screens/hud/HudManager.h"
#include "world/collectable/CollectableManager.h"
#include "world/furniture/FurnitureObject.h"

FurnitureReward::FurnitureReward(FurnitureObject& piece) : m_Piece(piece) {}
FurnitureReward::~FurnitureReward() = default;

void FurnitureReward::Start()
{
	m_fTimeLeft = kiLength;
	m_fTimeStamp = PlayerStats::Instance()->GetEstimatedServerTime();
}

void FurnitureReward::SetTimeStamp(double fSeconds)
{
	m_fTimeStamp = fSeconds;
	const double fElapsed = std::trunc(PlayerStats::Instance()->GetTimeStampAsSeconds() - fSeconds);
	// A stamp from 3600 seconds ago leaves 82800. A stamp of zero means no countdown, and an
	// elapsed time outside 1 to 86399 seconds leaves nothing to wait for either.
	m_fTimeLeft = fSeconds != 0 && fElapsed > 0 && fElapsed < kiLength ? kiLength - fElapsed : 0;
}

void FurnitureReward::Pay(bool bPayEnergy) const
{
	const FurnitureSettings& row = m_Piece.m_Settings;
	// Other pieces pay nothing at all, and cost no energy here.
	if (!row.IsPremium())
		return;
	const Vec2F vCentre = m_Piece.GetCentreOnScreen();
	CollectableManager::Instance()->SpawnXP(vCentre.x - m_Piece.GetWidth() / 2.0, m_Piece.m_vPosition.y,
											row.CalculateXpGiven());
	if (bPayEnergy)
		PlayerStats::Instance()->UseEnergy(1);
	HudManager::Instance()->PopTextImage("+" + std::to_string(row.CalculateXpGiven()), "hud", "STAR",
										 vCentre.x, vCentre.y, 26, 25, 150, 3);
	Ghost::Instance()->ShowMessage(Ghost::kiMessagePremiumItemXpBonus, {.bRememberNow = true});
	AchievementManager::Instance()->ReportAction(
		AchievementManager::ACTION_FURNITURE_INTERACTION,
		Value{{"description", row.m_category}, {"premiumCost", row.m_iCostPremium}});
	SoundManager::PlaySound("PremiumItemXP.mp3");
	// A rare hint: the draw must come out at 198 or more from a range that ends at 200.
	if (PlayerStats::Instance()->m_bDogUnlocked && MathsHelper::RandomInt(0, 200) >= 198)
		Ghost::Instance()->ShowMessage(Ghost::kiMessageXPCollectorAvailable);
}

// Not on what has a use of its own, nor on a collection.
bool FurnitureReward::HasStar() const
{
	const FurnitureSettings& row = m_Piece.m_Settings;
	return row.IsPremium() && row.m_CollectionName.empty() && !QMR::m_bVisitingMode && !m_Piece.IsSeat() &&
		   !row.IsOneOf({"Beds", "Fireplaces", "Buggies"});
}

void FurnitureReward::UpdateShimmer(double fSeconds)
{
	// The star stays hidden during the countdown and while the piece has no width. HasStar is
	// asked only until the star has been made; from then on it is just shown or hidden.
	if (m_fTimeLeft > 0 || m_Piece.GetWidth() == 0 || (!m_pPremiumStar && !HasStar()))
		return HideStar();
	if (!m_pPremiumStar) {
		m_pPremiumStar = New<SSSprite>("hud", "FurnitureStar");
		m_pPremiumStar->setName("FurnitureStar");
		m_pPremiumStar->centrePivot();
		m_Piece.addChild(m_pPremiumStar);
	}
	const Vec2F vSize = m_Piece.GetFlashSpriteSize();
	m_StarAnimTime += fSeconds;
	// The size follows the shorter side: at 200 the factor is 0.5, and the throb takes the scale
	// between 0.5 and 0.6.
	m_pPremiumStar->setScale(std::min(vSize.x, vSize.y) / 400 * (1.1 + 0.1 * std::sin(5 * m_StarAnimTime)));
	m_pPremiumStar->setPosition(m_Piece.m_vPosition.x + vSize.x / 2, m_Piece.m_vPosition.y + vSize.y / 2);
	m_pPremiumStar->setVisible(true);
}

void FurnitureReward::HideStar()
{
	if (m_pPremiumStar)
		m_pPremiumStar->setVisible(false);
}
