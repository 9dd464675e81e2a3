#pragma once

#include "data/config/DeviceProfile.h"
#include "data/config/GameSwitches.h"
#include "data/config/ServerTables.h"

class Sprite;

// How this game is set up: the device, the build, and what the server wants. The platform's values are
// settled when the instance is made, at the very start.
class GameConfig : public Single<GameConfig>, public GameSwitches, public DeviceProfile, public ServerTables
{
public:
	GameConfig();

	// As the player left them.
	static void RestoreVolumes();
	// 0 to 1. A slider stores only the value at which the finger is lifted.
	static void SetMusicVolume(double fVolume, bool bStore);
	static void SetSFXVolume(double fVolume, bool bStore);

	// Every change of the player's jewels has a number of its own, which goes on after the highest that the
	// service has stored.
	int32_t GetUniqueJewelPurchaseID() { return int32_t(m_uiUniqueJewelTransactionID++); }
	void SetJewelTransactions(const Value& transactions);

	// Marks the screen of a game that runs against the preview service.
	static void SetPreviewServer(Sprite& screen);
	// Called after something large has left the screen.
	static void GarbageCollect() {}

private:
	uint32_t m_uiUniqueJewelTransactionID = 0;
};
