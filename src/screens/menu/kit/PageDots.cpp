/*
 * Redraws the whole row on each call, using fewer dots than pages when the width is short.
 */
#include "screens/menu/kit/PageDots.h"

#include "engine/widgets/TextLook.h"
#include "platform/display/Image.h"

void PageDots::Show(int iCount, int iCurrent)
{
	removeChildren();
	if (iCount <= 1)
		return;
	// Past what can be told apart, a dot stands for several pages.
	int iDots = std::min(iCount, int(m_fMaxWidth / 9));
	// With room for 10 dots, page 39 of 40 counted from 0 marks dot 39 * 10 / 40 = 9, the last.
	int iMarked = int64_t(iCurrent) * iDots / iCount;
	double fStep = std::min(13.0, m_fMaxWidth / iDots);
	auto addDisc = [&](int iDot, double fRadius, uint32_t uiColour) {
		Ref<display::Node> disc = New<display::RoundedQuad>(2 * fRadius, 2 * fRadius, fRadius, uiColour);
		disc->setPosition((iDot - (iDots - 1) / 2.0) * fStep - fRadius, -fRadius);
		addChild(disc);
	};
	for (int i = 0; i < iDots; ++i) {
		addDisc(i, 5, TextLook::kuiOutline);
		if (i != iMarked)
			addDisc(i, 3, TextLook::kuiColour);
	}
}
