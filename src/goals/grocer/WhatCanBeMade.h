#pragma once

#include <cstdint>

// Whether the player can grow, mine or make such goods now, and all that they are made of: what that takes is
// open, repaired and within their level. It is also true of what is being made.
bool CanMake(int32_t iItem);
