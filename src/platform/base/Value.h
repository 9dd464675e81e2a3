#pragma once

#include <nlohmann/json.hpp>

// A dynamic value: saved records, requests and replies. Members keep their order.
using Value = nlohmann::ordered_json;

// Made once, in Value.cpp, instead of in every file that holds one.
extern template class nlohmann::basic_json<nlohmann::ordered_map>;
