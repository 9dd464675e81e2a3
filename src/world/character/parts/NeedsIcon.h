#pragma once

#include "engine/sprite/Sprite.h"
#include "platform/motion/Timer.h"

class Character;
class GiveWay;

// The bubble above a head: the first need that the house fails to meet, or in its place the question mark of
// somebody who has a favour to ask.
class NeedsIcon : public Sprite
{
public:
	explicit NeedsIcon(Character& character);

	void Update();
	void SetVisibility(bool bVisible, bool bTemporary);
	void HideFor(uint32_t uiMilliseconds);
	void HideTask(bool bHide);
	void KeepClearOf(GiveWay& nearer);

	// The point is in the space of the body's parent.
	bool NeedIsAt(double x, double y) const { return m_iShown >= 0 && m_iShown != kiTask && Covers(x, y); }
	bool TaskIsAt(double x, double y) const { return m_iShown == kiTask && Covers(x, y); }
	// Tells the player what is wrong.
	void NeedsIconClicked();

private:
	static constexpr int kiNothing = -1, kiTask = 4; // beside the four needs

	bool ShowsNeeds() const;
	int FirstDryNeed() const;
	void Show(int iWhat);
	void EndHiding();
	bool Covers(double x, double y) const;

	Character& m_Character;
	Ref<Timer> m_pResetTimer;
	int m_iShown = kiNothing;
	bool m_bTempInvisible = false, m_bTaskIconDisabled = false;
};
