/*
 * Runs a seven-second blackout from one clock, which sets the opacity of both the black and the
 * text, then removes itself and calls back.
 */
#include "world/object/car/LaterOnFade.h"

#include "engine/sprite/ColouredPoly.h"
#include "engine/widgets/TextObject.h"
#include "game/QMR.h"

LaterOnFade::LaterOnFade(std::function<void()> onEnded)
	: m_OnEnded(std::move(onEnded)),
	  m_pBlack(New<ColouredPoly>(0, 0, QMR::kiScreenWidth, QMR::kiStageHeight, 0x000000, 1)),
	  m_pText(
		  New<TextObject>("Later on...", 0, 100, TextOptions{.iSize = 50, .iWidth = int(QMR::kiScreenWidth)}))
{
	addChild(m_pBlack);
	addChild(m_pText);
	Update(0);
}

void LaterOnFade::Update(double fSeconds)
{
	constexpr double kfEnd = 7;
	m_fTime += fSeconds;
	// Climbs from 0 to 1 over fFade seconds after fFrom and falls likewise before fUntil; the text
	// at 2.5 seconds is at 0.5.
	auto showing = [this](double fFrom, double fUntil, double fFade) {
		return std::clamp(std::min(m_fTime - fFrom, fUntil - m_fTime) / fFade, 0.0, 1.0);
	};
	m_pBlack->setAlpha(showing(0, kfEnd, 2));
	m_pText->setAlpha(showing(2, 5, 1));
	if (m_fTime < kfEnd)
		return;
	// Keeps the object alive past dispose(), as m_OnEnded is still to be read.
	Ref<LaterOnFade> held = this;
	dispose();
	m_OnEnded();
}
