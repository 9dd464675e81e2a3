/*
 * Reads single members of a JSON value and throws a Refusal that names the member when it is
 * unfit. Find treats an absent member, a null and a parent that is no object alike; Need turns
 * that into a refusal, while TextOr and NumberOr turn it into their default. A member of the wrong
 * kind is refused either way.
 */
#include "service/Fields.h"

#include <cmath>

#include "service/Refusal.h"

namespace service {
namespace {
// Beyond this a double no longer counts in ones.
constexpr double kfMostExact = 9007199254740992.0;
constexpr size_t kuLongestList = 20000;

const Value& Need(const Value& object, const char* sName)
{
	const Value* pMember = Find(object, sName);
	if (!pMember)
		throw Refusal(sName, "is missing");
	return *pMember;
}

int64_t AsNumber(const Value& value, const char* sName)
{
	// Checked first, because a larger unsigned value would turn negative in an int64_t.
	if (value.is_number_unsigned() && value.get<uint64_t>() > static_cast<uint64_t>(INT64_MAX))
		throw Refusal(sName, "is too large");
	if (value.is_number_integer())
		return value.get<int64_t>();
	if (!value.is_number_float())
		throw Refusal(sName, "is not a number");
	const double fValue = value.get<double>();
	// Written as a negation so that NaN, which fails every such comparison, is refused too.
	if (!(std::abs(fValue) <= kfMostExact))
		throw Refusal(sName, "is too large");
	// The fraction is cut off towards zero: 2.9 gives 2 and -2.9 gives -2.
	return static_cast<int64_t>(fValue);
}

std::string AsText(const Value& value, const char* sName, size_t uMost)
{
	if (!value.is_string())
		throw Refusal(sName, "is not a text");
	const auto& sText = value.get_ref<const std::string&>();
	// Counts bytes, not characters.
	if (sText.size() > uMost)
		throw Refusal(sName, "is too long");
	return sText;
}
} // namespace

const Value* Find(const Value& object, const char* sName)
{
	if (!object.is_object())
		return nullptr;
	// The pointer leads into the object itself, so it holds only as long as the object lives
	// unchanged.
	const auto it = object.find(sName);
	return it == object.end() || it->is_null() ? nullptr : &*it;
}

const Value& ObjectOf(const Value& object, const char* sName)
{
	const Value& member = Need(object, sName);
	if (!member.is_object())
		throw Refusal(sName, "is not an object");
	return member;
}

const Value& ListOf(const Value& object, const char* sName)
{
	const Value& member = Need(object, sName);
	if (!member.is_array())
		throw Refusal(sName, "is not a list");
	if (member.size() > kuLongestList)
		throw Refusal(sName, "is too long");
	return member;
}

std::string TextOf(const Value& object, const char* sName, size_t uMost)
{
	return AsText(Need(object, sName), sName, uMost);
}

std::string NameOf(const Value& object, const char* sName, size_t uMost)
{
	std::string sText = TextOf(object, sName, uMost);
	// Strings rather than single characters, since the last three take several bytes each in
	// UTF-8.
	for (const char* sBreak : {"\n", "\r", "\v", "\f", "\u0085", "\u2028", "\u2029"})
		if (sText.find(sBreak) != sText.npos)
			throw Refusal(sName, "has more than one line");
	return sText;
}

int64_t NumberOf(const Value& object, const char* sName) { return AsNumber(Need(object, sName), sName); }

int64_t AmountOf(const Value& object, const char* sName)
{
	const int64_t iAmount = NumberOf(object, sName);
	if (iAmount < INT32_MIN || iAmount > INT32_MAX)
		throw Refusal(sName, "is too large");
	return iAmount;
}

std::string TextOr(const Value& object, const char* sName, std::string sDefault)
{
	const Value* pMember = Find(object, sName);
	return pMember ? AsText(*pMember, sName, 1000) : sDefault;
}

int64_t NumberOr(const Value& object, const char* sName, int64_t iDefault)
{
	const Value* pMember = Find(object, sName);
	return pMember ? AsNumber(*pMember, sName) : iDefault;
}

std::string IdOf(const Value& object, const char* sName)
{
	// The number 17 and the text "17" both give "17", so either form finds the same key.
	const Value& member = Need(object, sName);
	return member.is_string() ? AsText(member, sName, 200) : std::to_string(AsNumber(member, sName));
}
} // namespace service
