#pragma once

#include "engine/sprite/Sprite.h"
#include "goals/grocer/RewardLadder.h"

class Grid9Sprite;
class TextObject;

// Shows how far the points have come towards the ladder's next step.
class GrocerListThermometer : public Sprite
{
public:
	explicit GrocerListThermometer(const OrderDescription& list);

	// As the ladder stands now.
	void SetLevel();
	// Rises by points that have been credited already, but not beyond the target.
	void StartCeremony(int iPointsAdded, std::function<void()> onEnded);

private:
	void Rise(double fFrom, double fTo, double fProgress) { ShowPoints(std::lerp(fFrom, fTo, fProgress)); }
	void ShowPoints(double fPoints);

	RewardLadder m_Ladder;
	Weak<Grid9Sprite> m_pBar;
	Weak<Sprite> m_pPointer;
	Weak<TextObject> m_pTargetText, m_pPointsText;
};
