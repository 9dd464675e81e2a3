#pragma once

#include "goals/minigames/critters/Critter.h"

class SkeletalSprite;

// A mouse, a rat or a roach: they differ only in their looks. It sits, scurries about the floor, and now and
// then takes fright and runs for the hole in the wall, where it is gone.
class GroundCritter : public Critter
{
public:
	explicit GroundCritter(int iType);

	void Enter(Room& room) override;
	void Update(double fSeconds) override;
	void MouseClick() override;
	void Remove() override;

protected:
	~GroundCritter() override;

private:
	enum State
	{
		kiState_Idle,
		kiState_SettingOff,
		kiState_Walking,
		kiState_Startled,
		kiState_Running,
		kiState_Caged,
	};
	struct Art;
	static const Art& ArtOf(int iType);

	void SetState(State eState);
	void Show(SkeletalSprite* pView, const char* pAnimation);
	void Fidget();
	void UpdateCaged();
	void HeadFor(Vec2F vGoal);
	// True at the end of the path.
	bool Move(double fDistance);
	void Place(const Vec2F& vPosition);

	const Art& m_Art;
	Ref<SkeletalSprite> m_pFront, m_pSide, m_pCage, m_pShown;
	State m_iState = kiState_Idle;
	double m_fStateTimer = 0;
	std::deque<Vec2F> m_Path; // the points that are still to come
};
