/*
 * Reports the connection by reading ServerManager's session flag at each call, and keeps no state
 * itself.
 */
#include "server/ConnectionManager.h"

#include "platform/network/Probe.h"
#include "server/ServerManager.h"

ConnectionManager::ConnectionManager() = default;
ConnectionManager::~ConnectionManager() = default;

bool ConnectionManager::Connected() const { return ServerManager::Instance()->SessionValid(); }
