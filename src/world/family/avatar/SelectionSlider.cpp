#include "world/family/avatar/SelectionSlider.h"

#include "engine/sprite/ColouredPoly.h"
#include "engine/sprite/SSSprite.h"

SelectionSlider::SelectionSlider(const std::string& sLeftImage, const std::string& sRightImage,
								 const std::string& sSheet, std::function<void(int)> onMove, int iOptions)
	: m_OnMove(std::move(onMove)), m_numOptions(iOptions), m_Knob(New<SSSprite>(sSheet, "SLIDER_WITHDROP"))
{
	constexpr double kfBarX = 42;
	addChild(New<SSSprite>(sSheet, sLeftImage))->setName(sLeftImage);
	addChild(New<SSSprite>(sSheet, sRightImage))->setX(140);

	Ref<Sprite> bar = New<SSSprite>(sSheet, "BAR");
	bar->setPosition(kfBarX, 10);
	bar->setScaleX(0.8);
	m_TouchArea = New<ColouredPoly>(kfBarX, 0, bar->width(), m_Knob->height(), 0, 0);
	m_TouchArea->addTouchListener(Bind(this, &SelectionSlider::onTouch));
	m_Knob->setY(-10);
	bar->addChild(m_Knob);
	addChild(bar);
	addChild(m_TouchArea);
}

void SelectionSlider::SetOption(int iOption)
{
	m_prevOption = iOption;
	m_Knob->setX(iOption * kfTravel / m_numOptions);
}

void SelectionSlider::onTouch(display::TouchEvent& event)
{
	const display::Touch* pTouch = event.getTouch(m_TouchArea, display::Phase::Began);
	if (!pTouch && !(pTouch = event.getTouch(m_TouchArea, display::Phase::Moved)))
		return;
	m_Knob->setX(std::clamp(pTouch->location(this).x - 40, 0.0, kfTravel - 1));
	int iOption = int(m_Knob->x() / (kfTravel / m_numOptions));
	if (std::exchange(m_prevOption, iOption) != iOption)
		m_OnMove(iOption);
}
