#include "game/GameMain.h"

#include "hud/HudManager.h"

GameMain::GameMain() : m_pHouse(New<House>()) { particleMan = New<ParticleMan>(this); }

GameMain::~GameMain() { particleMan = nullptr; }

bool GameMain::HudBusy(bool) const { return HudManager::Instance()->IsShowingDialogue(); }
