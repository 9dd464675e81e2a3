#pragma once

#include "house/House.h"
#include "particle/ParticleMan.h"

// The game in play.
class GameMain : public Single<GameMain, Sprite>
{
public:
	GameMain();
	~GameMain() override;

	House* GetHouse() const { return m_pHouse; }
	// True while something modal holds the player's input.
	bool HudBusy(bool bAskGhost = false) const;

	static inline Ref<ParticleMan> particleMan;

private:
	Ref<House> m_pHouse;
};
