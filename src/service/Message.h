#pragma once

#include <string>
#include <string_view>

#include "service/Value.h"

// What game and service agree on about the texts that travel between them.
namespace service {
// A whole save of a grown house is under 200 kB, its document under 400.
constexpr size_t kuLongestMessage = 4 << 20;

// The object that the text spells. Throws a Refusal for any other text, and for one made to be hard to read.
Value ParseMessage(std::string_view sText);

// Shows that a run's client knows the secret, without telling it.
std::string Signature(std::string_view sRun, std::string_view sSecret);
} // namespace service
