/*
 * Draws a bar and a pointer whose height is the share of the next target that the points have
 * reached. SetLevel reads both numbers from the ladder, and StartCeremony plays the rise by
 * calling ShowPoints with values in between. The ladder itself is never changed from here.
 */
#include "goals/grocer/screens/GrocerListThermometer.h"

#include "engine/sprite/Grid9Sprite.h"
#include "engine/sprite/SSSprite.h"
#include "engine/widgets/TextObject.h"
#include "platform/motion/Tween.h"

static constexpr double kfThermometerFoot = 452, kfThermometerScale = 360, kfThermometerBarX = 30;

GrocerListThermometer::GrocerListThermometer(const OrderDescription& list) : m_Ladder(list)
{
	auto add = [](Sprite* pParent, auto thing) { return pParent->addChild(thing), thing.get(); };
	auto label = [](const char* pText, int y, int iSize, int iWidth) {
		return New<TextObject>(pText, 0, y,
							   TextOptions{.iSize = iSize, .iWidth = iWidth, .iHeight = iSize + 14});
	};
	add(this, New<SSSprite>(list.pSheet, "THERMOMETER_1"));
	m_pBar = add(this, New<Grid9Sprite>(list.pSheet, "LONG"));
	add(this, New<SSSprite>(list.pSheet, "CIRCLE"))->setX(6);
	add(this, label("REACH", 14, 16, 100));
	m_pTargetText = add(this, label("", 34, 28, 100));
	m_pPointer = add(this, New<SSSprite>(list.pSheet, "POINTER"));
	// A child of the pointer, so the number travels with it.
	m_pPointsText = add(m_pPointer, label("", 3, 18, 56));
	// Needs all the parts above, as it writes to the texts, the bar and the pointer.
	SetLevel();
}

void GrocerListThermometer::SetLevel()
{
	m_pTargetText->SetText(std::to_string(m_Ladder.GetTarget()));
	ShowPoints(m_Ladder.GetPoints());
}

void GrocerListThermometer::ShowPoints(double fPoints)
{
	constexpr double kfInBulb = 24; // so the bar is never lower than its own corners
	// With 25 of 50 points the height is 180: the bar is 204 tall at y 264 and the pointer is at
	// 248. The bar's lower end stays at 468 whatever the height. Beyond the target the bar stops
	// at 360, but the number still shows the points passed in.
	const double fHeight =
		std::trunc(kfThermometerScale * std::clamp(fPoints / m_Ladder.GetTarget(), 0.0, 1.0));
	m_pBar->SetHeight(fHeight + kfInBulb);
	m_pBar->setPosition(kfThermometerBarX, kfThermometerFoot - fHeight - 8);
	m_pPointer->setPosition(-22, kfThermometerFoot - fHeight - 24);
	m_pPointsText->SetText(std::to_string(int(fPoints)));
}

void GrocerListThermometer::StartCeremony(int iPointsAdded, std::function<void()> onEnded)
{
	// The points are in the inventory already, so the start is found by subtracting. With 60 now,
	// 20 of them new, and a target of 50, the rise goes from 40 to 50.
	const double fFrom = m_Ladder.GetPoints() - iPointsAdded,
				 fTo = std::min(m_Ladder.GetPoints(), m_Ladder.GetTarget());
	ShowPoints(fFrom);
	Tween::Run(1, Bind(this, &GrocerListThermometer::Rise, fFrom, fTo))
		->delay(0.5)
		->onComplete(std::move(onEnded));
}
