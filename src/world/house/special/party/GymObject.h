#pragma once

#include "world/house/special/party/PartyPlace.h"

// A piece of the gym's equipment, which moves with whoever works out on it.
class GymObject : public PartyPlace
{
public:
	enum Kind
	{
		GYM_OBJECT_TRAMP,
		GYM_OBJECT_TREAD,
		GYM_OBJECT_MAT,
		GYM_OBJECT_MAT_2,
	};

	GymObject(int x, int y, Kind eKind);

	void Update(double fSeconds) override;

private:
	struct Model
	{
		Look look;
		int iExercise;
	};
	static const Model& ModelOf(Kind eKind);

	void PutInPlace(Character& guest) override;
	void RunBelt(double fSeconds);
	void FollowJump(int iBodyFrame);

	Kind m_Type;
	double m_AnimTimer = 0;
	bool m_bSecondBelt = false;
};
