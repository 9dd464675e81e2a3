#include "server/ServerManager.h"

#include "platform/base/Value.h"
#include "platform/motion/Timer.h"
#include "server/ServerRequest.h"
#include "server/ServiceClient.h"

ServerManager::ServerManager() { Initialise(); }
ServerManager::~ServerManager() = default;

int ServerManager::AddRequest(int, Parameters, ResultCallback, DataCallback) { return -1; }
void ServerManager::KillRequest(int) {}
void ServerManager::RetryLastRequest() {}
bool ServerManager::ShowConnectionError(int) const { return false; }
void ServerManager::Tick(double) {}
void ServerManager::logOut() {}
void ServerManager::Initialise() { m_bInitialised = true; }
void ServerManager::SetSessionValidity(bool bValid) { m_bSessionValid = bValid; }
void ServerManager::RequestPlayerData(const std::string&, DataCallback) {}
void ServerManager::UpdateJewelsWithCallback(Parameters, DataCallback) {}
void ServerManager::DownloadFile(const std::string&, DataCallback) {}
void ServerManager::AddLog(const std::string&, int, bool) {}
void ServerManager::AddGSLog(const std::string&, std::string, int, bool, bool, bool, bool) {}
void ServerManager::AddCrossPromotionalAdLog(const std::string&, int, int) {}
void ServerManager::ShowDebugMessage(const std::string&) {}
