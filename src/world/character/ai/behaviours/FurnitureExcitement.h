#pragma once

#include "world/character/ai/Behaviour.h"

class FurnitureObject;
class Timer;

// The player has bought something for this person's room: they hurry home, and dance if the player is there.
class FurnitureExcitement : public Behaviour
{
public:
	explicit FurnitureExcitement(Mind& mind);
	~FurnitureExcitement();

	void PlacedNewFurnitureInRoom(FurnitureObject* pPiece, uint32_t uiMilliseconds);
	// False once the excitement has worn off.
	bool Celebrate();

private:
	Weak<FurnitureObject> m_NewFurnitureInRoom;
	Ref<Timer> m_CelebrateTimer; // it runs on behind dialogs
	double m_fSeconds = 0;
};
