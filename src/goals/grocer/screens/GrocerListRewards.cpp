/*
 * Shows a list's ladder as a grid of three by three and plays the unlocking of a step. Setup draws
 * the state as the flags have it; beginUnlockCeremony then turns the throbbing step into an earned
 * one and has RewardLadder book and pay it. Setup must come first.
 */
#include "goals/grocer/screens/GrocerListRewards.h"

#include "engine/sprite/SSSprite.h"
#include "goals/grocer/RewardLadder.h"
#include "platform/motion/Tween.h"

// Step 4 is in column 1 of row 1, so its middle is at 165 + 192 = 357 and 216 + 120 = 336.
static Vec2F MiddleOfLadderStep(int iStep) { return Vec2F(165 + 192 * (iStep % 3), 216 + 120 * (iStep / 3)); }

void GrocerListRewards::Setup(const OrderDescription& list)
{
	m_pList = &list;
	AddClient(list);
	SetSpeech(list.pLadderText);
	AddButtons({{"BACK", Bind(this, &BaseMenu::Close), UITextButton::kiButtonColourBlue}});

	const int iNext = RewardLadder(list).GetStep();
	for (int iStep = 0; iStep < iNext; ++iStep)
		AddEarned(iStep);
	m_pNextStep = AddFrameOfStep(iNext, "B");
	for (int iStep = iNext + 1; iStep < OrderDescription::kiSteps; ++iStep)
		AddFrameOfStep(iStep, "B")->setAlpha(0.5);
}

Sprite* GrocerListRewards::AddFrameOfStep(int iStep, const char* pImage)
{
	const Vec2F vMiddle = MiddleOfLadderStep(iStep);
	Sprite* pFrame = Put(New<SSSprite>(m_pList->pSheet, pImage), vMiddle.x, vMiddle.y);
	// With the pivot in the middle, the frame sits on the grid point and throbs around it.
	pFrame->centrePivot();
	return pFrame;
}

// Answers the reward's picture.
Sprite* GrocerListRewards::AddEarned(int iStep)
{
	AddFrameOfStep(iStep, "S");
	const LadderReward& reward = m_pList->aRewards[iStep];
	const Vec2F vMiddle = MiddleOfLadderStep(iStep);
	Ref<Sprite> picture = Fitted(reward.pSheet, reward.pImage, {vMiddle.x - 52, vMiddle.y - 43, 104, 86});
	addChild(picture);
	return picture;
}

void GrocerListRewards::beginUnlockCeremony()
{
	const RewardLadder ladder(*m_pList);
	const int iStep = ladder.GetStep();
	// Emptying the pointer also stops the throbbing in Update.
	std::exchange(m_pNextStep, nullptr)->dispose();
	Sprite* pReward = AddEarned(iStep);
	pReward->setAlpha(0);
	Tween::To(pReward, 1)->alpha(1)->delay(0.5);
	SetSpeech(m_pList->aRewards[iStep].pText);
	// Comes last, since it changes what GetStep answers; the picture and the speech belong to the
	// step read above.
	ladder.EarnStep();
}

void GrocerListRewards::Update(double fSeconds)
{
	// The scale swings between 1.0 and 1.2.
	if (m_pNextStep)
		m_pNextStep->setScale(1.1 + 0.1 * std::sin(5 * (m_fPulseTime += fSeconds)));
}
