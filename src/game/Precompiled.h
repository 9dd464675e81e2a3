#pragma once

// The headers that nearly every folder of the game and its tests reads, compiled once for all of them. A
// change to one of these, or to what it includes, builds the whole game again: they forward-declare where
// they can.

#include "engine/Precompiled.h"

#include "data/config/GameConfig.h"
#include "data/player/PlayerStats.h"
#include "data/player/inventory/Inventory.h"
#include "data/tables/GameStats.h"
#include "game/play/GameMain.h"
#include "screens/dialogs/DialogCard.h"
#include "screens/dialogs/PurchaseConfirmationDialog.h"
#include "screens/ghost/Ghost.h"
#include "screens/hud/HudManager.h"
#include "world/house/House.h"
#include "world/house/room/Room.h"
