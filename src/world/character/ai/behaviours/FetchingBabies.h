#pragma once

#include "world/character/ai/Behaviour.h"

class FurnitureObject;

// The house owner's walk to a cot or a pram, to take the baby out or to lay it back.
class FetchingBabies : public Behaviour
{
public:
	using Behaviour::Behaviour;

	void PlayerPickUpBaby(Character* pBaby, const Vec2F& vPoint, FurnitureObject* pPiece);
	void ReachedCot();

private:
	Weak<Character> m_Baby; // the one that lay there at the tap
	Weak<FurnitureObject> m_LastBabyFurnitureObject;
};
