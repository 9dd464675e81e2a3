/*
 * Reads JSON values leniently: every reader checks the kind first and falls back to 0, false or
 * empty. IntOf, and FlagOf for what is neither text, list nor object, go through RealOf, so they
 * share its rules for numbers.
 */
#include "platform/base/Members.h"

#include "platform/base/Number.h"

const Value& Member(const Value& object, std::string_view sName)
{
	// Static, because callers get a reference that must outlast the call.
	static const Value kAbsent;
	if (object.is_object())
		for (const auto& [sKey, member] : object.get_ref<const Value::object_t&>())
			if (sKey == sName)
				return member;
	return kAbsent;
}

double RealOf(const Value& value)
{
	if (value.is_number())
		return value.get<double>();
	if (value.is_string())
		return ToNumber(value.get_ref<const std::string&>());
	return value.is_boolean() && value.get<bool>();
}

int32_t IntOf(const Value& value) { return ToInt32(RealOf(value)); }

bool FlagOf(const Value& value)
{
	if (value.is_string())
		return !value.get_ref<const std::string&>().empty();
	return value.is_structured() || RealOf(value) != 0;
}

std::string TextOf(const Value& value)
{
	if (value.is_string())
		return value.get<std::string>();
	if (!value.is_number())
		return "";
	// A real that is whole is dumped as "3.0" and becomes "3", like the integer.
	std::string sNumber = value.dump();
	if (sNumber.ends_with(".0"))
		sNumber.erase(sNumber.size() - 2);
	return sNumber;
}

std::string NameOf(const Value& object, std::string_view sName)
{
	std::string sText = TextOf(object, sName);
	// The later breaks take several bytes in UTF-8, so each is replaced by its own length. "\r\n"
	// leaves two spaces.
	for (const std::string_view sBreak : {"\n", "\r", "\v", "\f", "\u0085", "\u2028", "\u2029"})
		for (size_t i = 0; (i = sText.find(sBreak, i)) != sText.npos;)
			sText.replace(i, sBreak.size(), " ");
	return sText;
}

std::span<const Value> ListOf(const Value& value)
{
	if (!value.is_array())
		return {};
	// The span looks into the value's own array: it is valid only while that array lives
	// unchanged.
	return value.get_ref<const Value::array_t&>();
}
