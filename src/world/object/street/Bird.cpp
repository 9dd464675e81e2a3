/*
 * Leads a bird round a circle of steps, each of which arranges the next: wait off screen, fly in,
 * sit, then eat or leave. Waiting and sitting are timed by After() and counted down in Update();
 * flights and meals go on when their tween or animation calls back.
 */
#include "world/object/street/Bird.h"

#include "data/player/inventory/Inventory.h"
#include "engine/skeletal/SkeletalSprite.h"
#include "engine/utility/MathsHelper.h"
#include "platform/motion/Tween.h"

static constexpr double kfBirdFlightX = 200, kfBirdFlightY = 450;

Bird::Bird(const Vec2F& vPerch)
	: m_vPerch(vPerch),
	  m_pFigure(New<SkeletalSprite>(
		  "Bird", SkeletalSpriteOptions{.sSheet = "exterior", .sSheetSubPath = "REDUCED_BIRDS/BLACKBIRD/"}))
{
	setScaleX(-1); // it is drawn looking left, and flies to the right
	addChild(m_pFigure);
	m_pFigure->SetAnimation("SIT");
	WaitOffScreen(3);
}

Bird::~Bird() = default;

void Bird::Update(double fSeconds)
{
	m_pFigure->Update(fSeconds);
	// The step is cleared before it is called, because it may set the next one through After(),
	// and clearing afterwards would wipe that out.
	if (m_pNextStep && (m_fTimer -= fSeconds) <= 0)
		(this->*std::exchange(m_pNextStep, nullptr))();
}

void Bird::After(double fSeconds, Step pStep)
{
	m_fTimer = fSeconds;
	m_pNextStep = pStep;
}

void Bird::WaitOffScreen(double fSeconds)
{
	setPosition(m_vPerch.x - kfBirdFlightX, m_vPerch.y - kfBirdFlightY);
	RandomiseBird();
	After(fSeconds, &Bird::FlyIn);
}

void Bird::RandomiseBird()
{
	constexpr const char* kaKinds[] = {"BLACKBIRD", "BROWN", "PARROT", "PUFFIN", "PURPLE", "SEAGULL"};
	const int iAwards = Inventory::Instance()->GetNumItem(InventoryItem::kiBirdBath);
	// With no award the draw is from 0 to 0, a blackbird; with 2 it reaches the parrot. From 5 on
	// it stays within the table.
	const std::string sKind =
		kaKinds[MathsHelper::RandomInt(0, std::clamp(iAwards, 0, int(std::size(kaKinds)) - 1))];
	for (const char* pBone : {"BODY", "TAIL", "WING_1", "WING_2"})
		m_pFigure->SetBoneBitmapFromSpriteSheet(pBone, "REDUCED_BIRDS/" + sKind + "/" + pBone, "exterior");
}

void Bird::FlyIn()
{
	m_iMeals = 0;
	m_pFigure->SetAnimation("FLY");
	Tween::To(this, 1)
		->x(m_vPerch.x)
		->y(m_vPerch.y)
		->ease(Ease::CubicOut)
		->onComplete(Bind(this, &Bird::Sit));
}

void Bird::Sit()
{
	m_pFigure->SetAnimation("SIT");
	After(1, &Bird::EatOrLeave);
}

void Bird::EatOrLeave()
{
	constexpr int kiMeals = 6;
	// The count is compared before it is raised: 0 to 5 are meals, and the seventh call finds 6
	// and leaves.
	if (m_iMeals++ < kiMeals)
		return m_pFigure->SetAnimation("EAT", {.finished = Bind(this, &Bird::Sit)});
	m_pFigure->SetAnimation("FLY");
	Tween::To(this, 1)
		->x(m_vPerch.x + kfBirdFlightX)
		->y(m_vPerch.y - kfBirdFlightY)
		->ease(Ease::CubicIn)
		->onComplete(Bind(this, &Bird::WaitOffScreen, 5.0));
}
