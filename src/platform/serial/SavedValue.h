#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "platform/base/Value.h"

// A dynamic record as a file holds it: CBOR, packed.
std::string PackValue(const Value& value);
// Nothing, with a trace line, for what is no such record.
std::optional<Value> UnpackValue(std::string_view sBytes);
