/*
 * Takes no requests: AddRequest ignores its arguments, calls neither callback and gives -1, the
 * answer for a refusal.
 */
#include "server/ServerManager.h"

#include "platform/base/Value.h"
#include "platform/motion/Timer.h"
#include "server/ServerRequest.h"
#include "server/ServiceClient.h"

ServerManager::ServerManager() : ServerReplies(*this), ServerLogs(*this) {}
ServerManager::~ServerManager() = default;

int ServerManager::AddRequest(int, Parameters, ResultCallback, DataCallback) { return -1; }
