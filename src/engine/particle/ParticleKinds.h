#pragma once

#include "engine/particle/ParticleEmitter.h"

// All kinds side by side. Upwards is negative; the bounds stand as they were tuned, the smaller speed first.
namespace ParticleKinds {
// clang-format off
//                                         ends   far  every (ms)    spread scale  sideways   up
inline constexpr ParticleKind Hearts     {true,  125, 600, 750,       15,  1,   -25, 25,   -50, -80};
inline constexpr ParticleKind Zs         {true,  125, 800, 800,       15,  1,   -10, 10,   -50, -70};
inline constexpr ParticleKind Explosion  {true,  100, 100, 150,       0,   0.5, 0, 0,      0, 0};
inline constexpr ParticleKind Dust       {true,  500, 200, 400,       15,  1,   -100, 5,   -70, -100};
inline constexpr ParticleKind Exhaust    {true,  500, 1e8, 1e11,      0,   0.2, 10, 15,    -70, -100};
inline constexpr ParticleKind PressSmoke {true,  500, 1000, 1000,     15,  1,   -100, 5,   -70, -100};
inline constexpr ParticleKind SmokeCloud {true,  500, 200, 400,       15,  1,   -100, 100, -70, -100};
inline constexpr ParticleKind MusicNotes {false, 125, 700, 900,       10,  1,   -70, 70,   -70, -90};
// clang-format on
} // namespace ParticleKinds
