#pragma once

#include "world/object/GameObject.h"

class ConsumableSettings;
class Horse;
class WobblingObject;

// One stall of the stables: a gate, with a horse behind it or a sign that it is free. The stables' sheet has
// to be there.
class StableSlot : public GameObject
{
public:
	static constexpr int kiNumStalls = 3, kiNoHorse = -1;
	// The breed that lives in that stall, as the inventory has it.
	static int BreedIn(int iStall);

	StableSlot(int iStall, std::function<void()> onTap);

	int GetStall() const { return m_iStall; }
	Horse* GetHorse() const { return m_Horse; }
	// False when the stall is taken, or there is no such breed.
	bool AddHorse(int iBreed);
	// Uses one of it up, if the player has one and horses eat it.
	void FeedHorse(const ConsumableSettings& food);

	void MouseClick(const Vec2F& vTap) override;
	void Update(double fSeconds) override;
	void Exit() override;

protected:
	~StableSlot() override;

private:
	void ShowHorse(int iBreed);

	const int m_iStall;
	std::function<void()> m_OnTap;
	Ref<Horse> m_Horse;
	Ref<WobblingObject> m_Sign;
};
