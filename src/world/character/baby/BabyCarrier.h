#pragma once

class Character;
class Sprite;

// The arms of whoever carries a baby. The baby's own body stays behind: what they hold is a picture. With
// their hands full the player has no use for the HUD.
class BabyCarrier
{
public:
	explicit BabyCarrier(Character& carrier);
	~BabyCarrier();

	void PickUp(Character& baby, bool bCrying);
	void PutDown();
	bool IsCarrying() const { return m_CarryBabySprite != nullptr; }
	// The one carried last.
	Character* GetBaby() const { return m_baby; }

	static constexpr int kiPhaseCrying = 0, kiPhaseBurping = 1, kiPhaseContent = 2;
	void Show(int iPhase);
	// Every frame, after the skeleton has moved: the bundle rocks with the head.
	void Rock();

private:
	Character& m_Carrier;
	Weak<Character> m_baby;
	Ref<Sprite> m_CarryBabySprite;
};
