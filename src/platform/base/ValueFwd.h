#pragma once

#include <nlohmann/json_fwd.hpp>

// For headers that only name a Value; whoever looks into one includes Value.h, which takes the compiler
// seconds.
using Value = nlohmann::ordered_json;
