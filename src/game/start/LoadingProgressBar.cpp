/*
 * Draws a progress bar from nested rounded shapes and shows progress by clipping the innermost, so
 * the fill is uncovered from the left and is never stretched.
 */
#include "game/start/LoadingProgressBar.h"

#include "platform/display/Image.h"

static constexpr double kfBorder = 2;

LoadingProgressBar::LoadingProgressBar(uint32_t uiBorder, uint32_t uiEmpty, uint32_t uiFill, double fWidth,
									   double fHeight, bool bThin)
	: barWidth(int32_t(fWidth)), barHeight(int32_t(fHeight)), m_pFill(New<Container>())
{
	// Takes fBy off each side: 200 by 40 with an inset of 4 gives 192 by 32 and a corner radius of
	// 16.
	auto inset = [&](double fBy, uint32_t uiColour) {
		return New<display::RoundedQuad>(barWidth - 2 * fBy, barHeight - 2 * fBy, barHeight / 2.0 - fBy,
										 uiColour);
	};
	double fFillInset = bThin ? kfBorder : 2 * kfBorder;
	addChild(inset(0, uiBorder));
	addChild(inset(kfBorder, uiEmpty))->setPosition(kfBorder, kfBorder);
	addChild(m_pFill)->setPosition(fFillInset, fFillInset);
	m_pFill->addChild(inset(fFillInset, uiFill));
	SetProgress(0);
}

void LoadingProgressBar::SetProgress(double fFraction)
{
	double fWidth = fFraction * (barWidth - 2 * kfBorder);
	if (!m_pFill->clipRect() || m_pFill->clipRect()->width != fWidth)
		m_pFill->setClipRect(display::Rectangle{0, 0, fWidth, double(barHeight)});
}
