#include "server/ConnectionManager.h"

#include "server/ServerManager.h"

bool ConnectionManager::Connected() const { return ServerManager::Instance()->SessionValid(); }

bool ConnectionManager::PremiumCurrencyInteraction() { return !Connected(); }
bool ConnectionManager::FriendInteraction() { return !Connected(); }
bool ConnectionManager::FacebookInteraction(bool) { return !Connected(); }
