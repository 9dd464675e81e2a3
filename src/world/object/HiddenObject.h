#pragma once

#include "world/object/GameObject.h"

// What somebody has lost, for the player to find on the floor of another room. It is never saved.
class HiddenObject : public GameObject
{
public:
	enum Kind : int
	{
		kiHiddenObjectDuck,
		kiHiddenObjectKeys,
		kiHiddenObjectPhone,
		kiHiddenObjectTeeth,
		kiHiddenObjectPants,
		kiMaxHiddenObjects,
	};

	HiddenObject(int x, int y, int iKind = kiHiddenObjectDuck);

	// What its owner says on missing it, and on getting it back.
	std::string GetStartText() const;
	static std::string GetEndText(int iKind);

	// True when the tap has found it, which ends the odd job.
	virtual bool MouseClickTest(double x, double y);

private:
	int m_iType;
	bool m_bActive = true;
};
