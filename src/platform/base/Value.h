#pragma once

#include <nlohmann/json.hpp>

// A dynamic value: saved records, requests and replies. Members keep their order.
using Value = nlohmann::ordered_json;
