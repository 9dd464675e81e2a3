#pragma once

#include <nlohmann/json.hpp>

// What travels in messages and lies in records: any JSON value, its members in the order they were written.
using Value = nlohmann::ordered_json;
