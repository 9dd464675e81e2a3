#pragma once

#include <algorithm>

// What the game can ask of its service, as ServerManager::kiFindPlayer. Requests.inc has a row for each.
enum RequestCode : int
{
#define REQUEST(code, number, ...) code = number,
#include "online/server/Requests.inc"
#undef REQUEST
};

inline constexpr int kaRequestCodes[] = {
#define REQUEST(code, ...) code,
#include "online/server/Requests.inc"
#undef REQUEST
};
// One past the highest.
inline constexpr int kiMaxRequestType = 1 + std::ranges::max(kaRequestCodes);
