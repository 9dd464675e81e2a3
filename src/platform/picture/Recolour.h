#pragma once

#include <array>

#include "platform/picture/Pixels.h"

// One row each for the new red, green, blue and alpha: the shares of the old four, and an offset (to 255).
using ColourMatrix = std::array<std::array<double, 5>, 4>;

// A copy of a picture in other colours: grey, sepia, gaudy.
Ref<Pixels> Recolour(const Pixels& pixels, const ColourMatrix& matrix);
