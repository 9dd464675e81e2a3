#pragma once

#include "engine/effects/FallingObject.h"

// Drops pictures chosen by chance: dust over a room that is being upgraded, confetti, shreds of a balloon,
// morsels, rocks. Those that have fallen are used again. The owner puts the layers on the display.
class FallingObjectManager : public Object
{
public:
	FallingObjectManager(std::vector<Ref<SSSprite>> aPictures, std::vector<Ref<Sprite>> aLayers,
						 double fFadeRate = 0);

	void AddObject(double x, double y, double fVelX, double fVelY, double fRotationSpeed,
				   const Vec2F& vGravity, double fAlpha = 1, double fScale = 1);
	void Update(double fSeconds);
	bool IsEmpty() const { return m_ActiveList.empty(); }
	// Takes the layers off the display.
	void Dispose();

private:
	std::vector<Ref<SSSprite>> m_Sprites; // the templates; what falls is like one of them
	std::vector<Ref<Sprite>> m_Parents;
	std::vector<Ref<FallingObject>> m_ActiveList, m_InvalidList;
	double m_FadeRate;
};
