#pragma once

#include <span>

#include "platform/base/Value.h"

// Reading replies and saved records, in which anything may be absent or of another kind than it should be.
// None of these throws.
//
//     for (const Value& room : ListOf(document, "room"))
//         Restore(IntOf(room, "RoomID"), TextOf(room, "Name"));

// Null when the member is absent or the value no object.
const Value& Member(const Value& object, std::string_view sName);
inline bool Has(const Value& object, std::string_view sName) { return !Member(object, sName).is_null(); }

// A text counts as the number that it spells, true as 1, all else as 0.
double RealOf(const Value& value);
int32_t IntOf(const Value& value);
// True, a number other than 0, a text that isn't empty, any list or object.
bool FlagOf(const Value& value);
// A number is written out; what is neither text nor number is empty.
std::string TextOf(const Value& value);
// What people call themselves, their houses or their pets: on one line, whatever a stranger has sent.
std::string NameOf(const Value& object, std::string_view sName);
// Empty for what is no list.
std::span<const Value> ListOf(const Value& value);

inline double RealOf(const Value& object, std::string_view sName) { return RealOf(Member(object, sName)); }
inline int32_t IntOf(const Value& object, std::string_view sName) { return IntOf(Member(object, sName)); }
inline bool FlagOf(const Value& object, std::string_view sName) { return FlagOf(Member(object, sName)); }
inline std::string TextOf(const Value& object, std::string_view sName)
{
	return TextOf(Member(object, sName));
}
inline std::span<const Value> ListOf(const Value& object, std::string_view sName)
{
	return ListOf(Member(object, sName));
}
