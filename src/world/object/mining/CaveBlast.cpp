/*
 * Plays a blast over a view: a white cover fades, the view jumps about its resting x, and rocks
 * fall in layers added to it. Update drives shakes and rocks from two separate timers, while the
 * flash is a tween. The owner calls Update until IsOver; dropping the object removes rocks and
 * cover and puts the view back.
 */
#include "world/object/mining/CaveBlast.h"

#include <numbers>

#include "data/config/GameConfig.h"
#include "engine/effects/FallingObjectManager.h"
#include "engine/sprite/ColouredPoly.h"
#include "engine/sprite/SSSprite.h"
#include "engine/utility/MathsHelper.h"
#include "platform/motion/Tween.h"

static constexpr int kiBlastRocks = 10, kiBlastShakes = 30;
static constexpr double kfBlastShake = 10;

CaveBlast::CaveBlast(Sprite* pView) : m_pView(pView), m_fRestX(pView->x())
{
	std::vector<Ref<SSSprite>> aRocks;
	for (const char* pImage : {"R2", "R3", "R4", "R5", "R6", "R7", "R8"})
		aRocks.push_back(New<SSSprite>("caves", pImage));
	const std::vector<Ref<Sprite>> aLayers = {New<Sprite>(), New<Sprite>()};
	m_pRocks = New<FallingObjectManager>(aRocks, aLayers);
	m_colourOverlay = New<ColouredPoly>(0, 0, GameConfig::SCREEN_W, GameConfig::SCREEN_H, 0xFFFFFF, 1).get();
	for (Sprite* pLayer : {aLayers[0].get(), aLayers[1].get(), m_colourOverlay.get()}) {
		pLayer->setTouchable(false);
		pView->addChild(pLayer);
	}
	Tween::To(m_colourOverlay, 1)->alpha(0);
	pView->setX(m_fRestX - kfBlastShake);
}

CaveBlast::~CaveBlast()
{
	m_pRocks->Dispose();
	m_colourOverlay->dispose();
	if (m_pView)
		m_pView->setX(m_fRestX);
}

void CaveBlast::Update(double fSeconds)
{
	// At most one shake comes per call, however long the frame was.
	if ((m_shakeTimer += fSeconds) > 0.01 && m_shakeTimes < kiBlastShakes)
		Shake();
	// A long frame catches up: 0.35 seconds drop three rocks and leave 0.05 on the timer.
	for (m_DropTimer += fSeconds; m_DropTimer >= 0.1 && m_DebrisDropped < kiBlastRocks; m_DropTimer -= 0.1)
		DropRock();
	m_pRocks->Update(fSeconds);
}

// Without the count, an empty manager could pass for the end before the first rock.
bool CaveBlast::IsOver() const { return m_DebrisDropped == kiBlastRocks && m_pRocks->IsEmpty(); }

void CaveBlast::Shake()
{
	m_shakeTimer = 0;
	// Odd shakes go to +10 and even ones to -10, but the thirtieth lands on the resting place.
	const double fOffset = ++m_shakeTimes == kiBlastShakes ? 0
						   : m_shakeTimes % 2			   ? kfBlastShake
														   : -kfBlastShake;
	if (m_pView)
		m_pView->setX(m_fRestX + fOffset);
}

void CaveBlast::DropRock()
{
	++m_DebrisDropped;
	const double x = MathsHelper::RandomFloat(0, GameConfig::SCREEN_W);
	m_pRocks->AddObject(x, -50, 0, 10, MathsHelper::RandomFloat(-0.5, 0.5) * std::numbers::pi, {0, 3});
}
