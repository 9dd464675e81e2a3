#include "world/functionalObject/cooldown/Telescope.h"

#include "data/config/GameConfig.h"
#include "game/play/InPlay.h"
#include "online/server/ConnectionManager.h"

Telescope::Telescope(int x, int y, int iType)
	: CooldownObject(x, y, "Telescope", iType,
					 {.iSeconds = 4 * 3600,
					  .pSkipReason = "Skipped telescope",
					  .pBeforeTime = "It looks like the clouds are rolling in. You should come back in "})
{
	m_bCanGlow = true;
}

// Its place is high up under the roof; the tripod stands on the floor below.
void Telescope::SetupAnimation()
{
	ShowPicture("attic", std::string(IsFixed() ? "TELE_" : "TELE_BROKEN") + (Glows() ? "_READY" : ""),
				{0, 330});
}

bool Telescope::Admits()
{
	if (!IsFixed())
		ShowPopup("You cannot use telescope until you have fixed it");
	if (!IsFixed() || !CanOpen())
		return false;
	const bool bConnected = ConnectionManager::Instance()->Connected();
	if (!bConnected)
		ShowPopup("This game is not available until you regain a connection to the game server");
	return bConnected;
}

void Telescope::Use() { RunMenu("Telescope Game"); }

int Telescope::SkipPrice() const { return GameConfig::GetJewelPrice("Telescope Minigame"); }

std::string Telescope::SkipOfferAfterTime() const
{
	return ".\n Or for " + std::to_string(SkipPrice()) + " Quill Jewels I can see what I can do about them!";
}
