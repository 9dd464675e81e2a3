#pragma once

#include "platform/display/Container.h"

// The bar that fills while the game starts and, thin, while something in the house takes its time.
class LoadingProgressBar : public display::Container
{
public:
	explicit LoadingProgressBar(uint32_t uiBorder = 0xF29007, uint32_t uiEmpty = 0x000000,
								uint32_t uiFill = 0xF5F500, double fWidth = 200, double fHeight = 40,
								bool bThin = false);

	const int32_t barWidth, barHeight;
	// 0 to 1.
	void SetProgress(double fFraction);
	void Destroy() { dispose(); }

private:
	Ref<display::Container> m_pFill;
};
