#pragma once

#include "world/object/GameObject.h"

class Bird;

// The bird table in front of the house, with its guest. From the fourth award on it is a bath.
class BirdTable : public GameObject
{
public:
	// Of the house on the screen.
	static int GetAwards();

	// The exterior's sheet has to be there.
	BirdTable();

	void Update(double fSeconds) override;

protected:
	~BirdTable() override;

private:
	Ref<Bird> m_pBird;
};
