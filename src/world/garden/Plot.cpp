/*
 * Runs a vegetable bed on top of the shared growing code: sowing, harvesting, hit areas and
 * pictures. Freshness is never stored; GetBonusState derives it from the stamp whenever asked, and
 * both the star and the harvest rely on that. refreshSprite sets the pictures when the state
 * changes, while Update only moves what is already shown.
 */
#include "world/garden/Plot.h"

#include "data/player/PlayerStats.h"
#include "data/player/inventory/Inventory.h"
#include "data/tables/ConsumableSettings.h"
#include "engine/sprite/SpriteAnimator.h"
#include "goals/achievements/AchievementManager.h"
#include "goals/challenge/SeasonalChallengeManager.h"
#include "platform/base/Clock.h"
#include "world/garden/CropStar.h"

const Planting::Kind Plot::kKind = {.pTable = "Garden",
									.pSheet = "garden",
									.iGrowing = kiStateGrowing,
									.iGrown = kiStateGrown,
									.iGrowerItem = InventoryItem::kiGardenServiceVegGrower,
									.bTree = false,
									.fInfoX = -21,
									.fInfoY = -110};

// The animator is given m_pCrop, which must therefore be declared before m_pBounce in the class.
Plot::Plot(const Vec2F& vPosition, int iPlotIndex)
	: Planting(kKind, vPosition, iPlotIndex),
	  m_pBounce(New<SpriteAnimator>(SpriteAnimator::kiBounce, m_pCrop))
{
	m_pGlow->setPosition(-10, -84);
	addChild(m_pGlow);
	m_pCrop->setPivotX(60), m_pCrop->setPivotY(114);
	m_pCrop->setPosition(60, 36);
	addChild(m_pCrop);
	m_pBounce->SetSpeed(3);
}

Plot::~Plot() = default;

void Plot::PlantCrop(int iCrop)
{
	if (m_iState != kiStateEmpty)
		return;
	m_iCropIndex = iCrop;
	StartGrowing();
}

void Plot::GrowAll()
{
	if (IsGrowing())
		m_uiTimeStamp = 1; // long ago: what is hurried is never fresh
	Planting::GrowAll();
}

void Plot::TimeIsUp()
{
	// Reached from the countdown and from GrowAll, but not from loading a record, so a crop that
	// ripened in between is not reported.
	Ripen();
	AchievementManager::Instance()->ReportAction(AchievementManager::ACTION_CROP_GROWN,
												 Value{{"cropID", m_iCropIndex}});
}

int Plot::GetBonusState() const
{
	constexpr double kfSuperFreshSeconds = 300, kfFreshSeconds = 1800;
	if (!IsGrown())
		return kiBonusStateNone;
	// Counts from the moment of ripeness. With stamp 1000 and 600 seconds to grow, the crop is
	// super fresh before 1900, fresh before 3400 and plain from then on.
	const double fAge = PlayerStats::Instance()->GetEstimatedServerTime() - m_uiTimeStamp - GrowTime();
	return fAge < kfSuperFreshSeconds ? kiBonusStateSuperFresh
		   : fAge < kfFreshSeconds	  ? kiBonusStateFresh
									  : kiBonusStateNone;
}

int Plot::HarvestCrop()
{
	// Indexed by the bonus state: 1 for none, 3 for super fresh, 2 for fresh.
	constexpr int kaPickupsByBonus[] = {1, 3, 2};
	if (!IsGrown())
		return 0;
	// Must be read before Yield, which empties the plot and with it the bonus.
	const int iPickups = kaPickupsByBonus[GetBonusState()];
	// One, two or four: the two doublings multiply.
	const int iAmount = (IsFertilized() ? 2 : 1) *
						(Inventory::Instance()->HasItem(InventoryItem::kiGardenServicePigs) ? 2 : 1);
	Yield(iAmount, iPickups, 5);
	SeasonalChallengeManager::Instance()->ReportGardenXP(Row().m_iXPBonus * iPickups);
	return iAmount;
}

void Plot::ClearCrop()
{
	if (m_iState == kiStateWithered)
		ChangeState(kiStateEmpty);
}

bool Plot::IsOnSoil(const Vec2F& vPoint) const
{
	return !isDisabled() && vPoint.x > x() && vPoint.x < x() + 120 && vPoint.y > y() && vPoint.y < y() + 50;
}

bool Plot::IsOnCrop(const Vec2F& vPoint) const
{
	// Reaches up over the plant and down to 30 below the plot's point, so it overlaps the soil
	// area. A tap there answers to both tests.
	return !isDisabled() && m_iState != kiStateEmpty && vPoint.x > x() && vPoint.x < x() + 149 &&
		   vPoint.y > y() - 84 && vPoint.y < y() + 30;
}

void Plot::Update(double fSeconds)
{
	if (IsFertilized()) {
		// The absolute value keeps the pulsing alpha between 0 and 1.
		m_pGlow->setAlpha(std::abs(std::sin(Clock::Running() / 800)));
		m_pBounce->Update(fSeconds);
	}
	UpdateStar(fSeconds);
}

void Plot::UpdateStar(double fSeconds)
{
	// Asked again on each update, so the star goes by itself once the crop is no longer fresh.
	const int iBonus = GetBonusState();
	if (iBonus == kiBonusStateNone) {
		if (Ref<CropStar> star = std::exchange(m_BonusStar, nullptr))
			star->dispose();
		return;
	}
	if (!m_BonusStar) {
		m_BonusStar = New<CropStar>();
		m_BonusStar->setPosition(70, -85);
		addChild(m_BonusStar);
	}
	m_BonusStar->Update(fSeconds, iBonus == kiBonusStateSuperFresh);
}

void Plot::refreshSprite()
{
	m_pCrop->setVisible(m_iState != kiStateEmpty);
	m_pGlow->setVisible(IsFertilized());
	IsFertilized() ? m_pBounce->Start() : m_pBounce->Stop();
	// Without the sheet only the visibility is set; the picture waits for the next refresh.
	if (m_iState == kiStateEmpty || !SheetIsThere())
		return;
	const std::string sImage = IsGrowing() ? "SAPLING" : IsGrown() ? ImageName() : "WITHERED";
	m_pCrop->SetBitmapFromSpriteSheet("garden", sImage);
	m_pCrop->setName(sImage);
	if (IsFertilized())
		m_pGlow->SetBitmapFromSpriteSheet("garden", "GLOW");
}
