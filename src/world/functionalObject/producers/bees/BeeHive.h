#pragma once

#include "world/functionalObject/producers/Producer.h"

// Makes honey or wax of the flowers chosen for its meadow, once a quest has brought it a queen.
class BeeHive : public Producer
{
public:
	// A run is one phase. Older records have two of half the length: kiStateActive, while the flowers grow,
	// and kiStatePollinate.
	static constexpr int kiStatePollinate = 4, kiStatePollinateNew = 5;

	BeeHive(int x, int y, int iType);

	void MouseClick(const Vec2F& vTap) override;
	void SetFixed() override;
	double GetTimeToCookItem(int iRow) const override;

	bool IsActive() const { return IsWorkingState(m_iState); }
	bool IsPollinating() const { return IsActive() && m_iState != kiStateActive; }

private:
	bool IsWorkingState(int iState) const override;
	bool BeginNextPhase() override;
	std::string GetSkipQuestion() const override;
	void ShowState() override;

	bool m_bFixed = false;
};
