#pragma once

#include "goals/grocer/screens/ClientMenu.h"

// The nine steps of a list's ladder: those earned show their reward, the next one throbs, the others are
// pale.
class GrocerListRewards : public ClientMenu
{
public:
	static constexpr const char* ksName = "Grocers Rewards";
	GrocerListRewards() : ClientMenu(ksName) {}

	// Once, when it has opened.
	void Setup(const OrderDescription& list);
	// Earns the next step, and reveals what it brought.
	void beginUnlockCeremony();

	void Update(double fSeconds) override;

private:
	Sprite* AddFrameOfStep(int iStep, const char* pImage);
	Sprite* AddEarned(int iStep);

	const OrderDescription* m_pList = nullptr;
	Weak<Sprite> m_pNextStep;
	double m_fPulseTime = 0;
};
