#pragma once

#include "world/character/CharacterConstants.h"

class Character;
class FurnitureObject;

// The life of a baby: it lies in a pram or a cot, where it sleeps, wakes crying or smiling, and sleeps again.
class Infant
{
public:
	explicit Infant(Character& baby) : m_Baby(baby) {}

	// The mood that it has already runs on.
	void SetBabyState(int iMood);
	int GetBabyState() const { return m_iBabyState; }
	void UpdateBaby(double fSeconds);
	// It cries, and has not been burped within the hour.
	bool WantsBurping() const;

	void PickUp();
	// Without a piece: into the one that it was taken from.
	void PutDown(FurnitureObject* pPiece);

	void SetBabyFurniture(FurnitureObject* pPiece);
	FurnitureObject* GetBabyFurniture() const { return m_BabyFurniture; }
	void CreatePramIfNonExistant();
	void ShowBabyForEditor(bool bShow, double x, double y);

private:
	Character& m_Baby;
	Weak<FurnitureObject> m_BabyFurniture; // remembered while it is carried
	int m_iBabyState = CharacterConstants::kiBabyStateNone;
	double m_fBabyTimer = 0;
};
