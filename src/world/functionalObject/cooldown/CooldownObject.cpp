/*
 * Lets an object be used and then makes it rest. A tap that passes Admits either uses it or,
 * during the rest, offers to skip the wait. The stamp of the rest's beginning is what carries over
 * a save, and SetTimeStamp works out from it what is left. The end of a rest switches on the glow
 * and allows the stirring.
 */
#include "world/functionalObject/cooldown/CooldownObject.h"

#include "data/player/PlayerStats.h"
#include "engine/sprite/SpriteAnimator.h"
#include "game/QMR.h"
#include "screens/ghost/Ghost.h"
#include "screens/hud/widgets/ProgressBar.h"

CooldownObject::CooldownObject(int x, int y, std::string sID, int iType, const Rest& rest)
	: FunctionalObject(x, y, std::move(sID), iType), m_Rest(rest)
{
	m_SkipString = rest.pSkipReason;
}

CooldownObject::~CooldownObject() = default;

void CooldownObject::SetFixed()
{
	// A second call changes nothing, so the look is set up just once for the repair.
	if (!std::exchange(m_bFixed, true))
		SetupAnimation();
}

void CooldownObject::MouseClick(const Vec2F&)
{
	if (!Admits())
		return;
	if (CanUse())
		Use();
	else if (m_pProgressBar->GetTimeLeft() > 0)
		Ghost::Instance()->ShowQuestion(m_Rest.pBeforeTime + m_pProgressBar->GetTimeText() +
											SkipOfferAfterTime(),
										Bind(this, &CooldownObject::SkipCallback), {.bBuyMode = true});
}

void CooldownObject::BeginRest()
{
	m_pProgressBar->SetLength(m_Rest.iSeconds);
	m_bTimerEnabled = true;
	m_uiTimeStamp = PlayerStats::Instance()->GetEstimatedServerTime();
	SetGlows(false);
	StopAnimating();
}

void CooldownObject::SetDirty()
{
	// The stamp is put back after the base class has run, so saving late cannot move the beginning
	// of the rest.
	const double fRestBegan = m_uiTimeStamp;
	FunctionalObject::SetDirty();
	m_uiTimeStamp = fRestBegan;
}

void CooldownObject::SetTimeStamp(double fSeconds)
{
	m_uiTimeStamp = fSeconds;
	// With a rest of 21600 seconds that began 20000 ago, 1600 are left; nothing or less means
	// ready.
	const double fLeft = m_Rest.iSeconds - (PlayerStats::Instance()->GetTimeStampAsSeconds() - fSeconds);
	m_bTimerEnabled = fLeft > 0;
	m_pProgressBar->SetLength(std::max(0.0, fLeft));
	SetGlows(CanUse());
}

void CooldownObject::Update(double fSeconds)
{
	// The state is compared across the base class's update, to catch the moment the rest ends.
	const bool bWasResting = !CanUse();
	FunctionalObject::Update(fSeconds);
	if (bWasResting && CanUse())
		SetGlows(true);
	if (!m_pStir || !m_bVisible)
		return;
	if (m_pStir->IsActive())
		m_pStir->Update(fSeconds);
	else if (CanUse() && CanStir())
		m_pStir->Start();
}

void CooldownObject::StirWhenReady(int iAnimatorType, const Vec2F& vAbout)
{
	// Pivot and position are the same point, so the look stays in place and is animated about it.
	m_pLook->setPivotX(vAbout.x), m_pLook->setPivotY(vAbout.y);
	m_pLook->SetPos(vAbout);
	m_pStir = New<SpriteAnimator>(iAnimatorType, m_pLook);
}

void CooldownObject::StopAnimating()
{
	if (m_pStir)
		m_pStir->Stop();
}

void CooldownObject::SetGlows(bool bGlows)
{
	bGlows &= m_bCanGlow && !QMR::m_bVisitingMode;
	if (std::exchange(m_bGlows, bGlows) != bGlows)
		SetupAnimation();
}
