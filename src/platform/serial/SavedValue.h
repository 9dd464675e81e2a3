#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "platform/base/Value.h"

// A dynamic record as a file holds it: CBOR, packed.
std::string PackValue(const Value& value);
// Nothing for what is no such record. Both may run on a worker.
std::optional<Value> UnpackValue(std::string_view sBytes);
// The same for CBOR that is not packed.
std::optional<Value> ReadCbor(std::string_view sBytes);
