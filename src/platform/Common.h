#pragma once

// What nearly every file of the game needs; precompiled.

#include <algorithm>
#include <any>
#include <array>
#include <cmath>
#include <cstdint>
#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <unordered_map>
#include <utility>
#include <vector>

#include "platform/base/Bind.h"
#include "platform/base/Object.h"
#include "platform/base/Single.h"
#include "platform/base/Trace.h"
