/*
 * Counts down on screen through a one-second timer that sets itself again at each tick, until the
 * label disposes of itself.
 */
#include "world/furniture/parts/FurnitureTimeLabel.h"

#include "engine/widgets/TextObject.h"
#include "platform/motion/Timer.h"
#include "screens/hud/widgets/ProgressBar.h"

FurnitureTimeLabel::FurnitureTimeLabel(const std::string& sLabel, double fSeconds) : m_fSeconds(fSeconds)
{
	const TextOptions line{.iSize = 22, .iWidth = 300, .iHeight = 36};
	addChild(New<TextObject>(sLabel, -150, -30, line));
	addChild(m_pTime = New<TextObject>(ProgressBar::ConvertTimeToText(fSeconds), -150, -4, line));
	// The upper line is not kept in a member, so it is fetched as the first child; it must be
	// added before the time.
	for (TextObject* pLine : {static_cast<TextObject*>(getChildAt(0)), m_pTime.get()})
		TextLook::PutOnPlate(pLine->GetTextField());
	Timer::After(1, Bind(this, &FurnitureTimeLabel::Tick));
}

FurnitureTimeLabel::~FurnitureTimeLabel() = default;

void FurnitureTimeLabel::Tick()
{
	// The third tick removes the label, so a time of 90 shows as 90, 89 and 88 for a second each.
	if (--m_iTicksLeft == 0)
		return dispose();
	m_pTime->SetText(ProgressBar::ConvertTimeToText(--m_fSeconds));
	Timer::After(1, Bind(this, &FurnitureTimeLabel::Tick));
}
