#pragma once

#include "world/object/GameObject.h"

// The spin-to-win machine in the corridor. It takes the tokens that helping neighbours earns, and its lights
// run while the player has enough.
class SlotMachine : public GameObject
{
public:
	static constexpr int kiTokensASpin = 5;

	SlotMachine();

	// The first spin always wins jewels.
	void launchSpinner(bool bFirstSpin = false);
	static bool HasNumTokens();

	bool IsInside(double x, double y) override;
	void MouseClick(const Vec2F& vTap) override;
	void Update(double fSeconds) override;
	void refreshSprite() override;

private:
	Ref<Sprite> m_Sprite;
	const char* m_pImage = "SLOTS1";
	double m_flashTimer = 0;
};
