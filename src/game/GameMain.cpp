#include "game/GameMain.h"

#include "particle/ParticleMan.h"

Ref<ParticleMan> GameMain::particleMan;
