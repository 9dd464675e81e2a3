#pragma once

#include <cstdint>
#include <string>

#include "service/Value.h"

// Members of what a client sent. Each is taken for hostile: one that is missing, of another kind or huge is
// refused by name.
namespace service {
// None when the member is missing.
const Value* Find(const Value& object, const char* sName);

const Value& ObjectOf(const Value& object, const char* sName);
const Value& ListOf(const Value& object, const char* sName);
std::string TextOf(const Value& object, const char* sName, size_t uMost = 1000);
// What others will read in the middle of a sentence: it has one line.
std::string NameOf(const Value& object, const char* sName, size_t uMost);
int64_t NumberOf(const Value& object, const char* sName);
// A number that the game keeps in 32 bits. No sum of them overflows.
int64_t AmountOf(const Value& object, const char* sName);

// The same, but a missing member gives the default.
std::string TextOr(const Value& object, const char* sName, std::string sDefault);
int64_t NumberOr(const Value& object, const char* sName, int64_t iDefault);

// Ids come as numbers or as texts, whatever the client keeps them in.
std::string IdOf(const Value& object, const char* sName);
} // namespace service
