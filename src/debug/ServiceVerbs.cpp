/*
 * Gives plays the words to spoil the service line and to look into what the game has sent or
 * saved. The service verb acts on ServiceTap directly or composes a rule for its line; the values
 * count events or follow a path into their JSON. Adding the verbs also installs the tap.
 */
#include <ranges>

#include "debug/PlayVerbs.h"
#include "debug/ServiceTap.h"
#include "platform/base/Members.h"
#include "platform/base/Number.h"
#include "platform/script/Script.h"

namespace {
// A member by its name; in a list the element with this number, or the first with "Name=value".
Value Step(const Value& value, const std::string& sStep)
{
	if (!value.is_array())
		return Member(value, sStep);
	const size_t uIs = sStep.find('=');
	if (uIs == std::string::npos) {
		// A negative number turns into a huge size_t and so fails the range check like any number
		// that is too large.
		const size_t i = ToInt32(ToNumber(sStep));
		return i < value.size() ? value[i] : Value();
	}
	for (const Value& record : value)
		if (TextOf(record, sStep.substr(0, uIs)) == sStep.substr(uIs + 1))
			return record;
	return {};
}

// What lies at the end of a path such as "room/RoomID=3/BankMoney". Of a list or a record, how much it holds.
std::string Follow(Value value, const std::string& sPath)
{
	for (const auto step : std::views::split(sPath, '/'))
		value = Step(value, std::string(step.begin(), step.end()));
	if (value.is_structured())
		return std::to_string(value.size());
	// A list element that Step did not find arrives here as null and reads "none".
	return value.is_null() ? "none" : value.is_boolean() ? value.dump() : TextOf(value);
}

std::string LastSent(const std::string& sPath)
{
	const std::string sEvent = sPath.substr(0, sPath.find('/'));
	const std::vector<Value> aSent = ServiceTap::Sent(sEvent);
	// The attributes are wrapped in a record under the event's name, so that the whole path can be
	// followed, its first step included. A path without a slash is the event alone and gives the
	// number of its attributes.
	return Follow({{sEvent, aSent.empty() ? Value() : aSent.back()}}, sPath);
}

std::string RuleOf(const Script::Words& words)
{
	// "service flag Snow true" patches in {"game_flags":{"Snow":true}}. The last word goes in as
	// it is, so it must be valid JSON by itself.
	if (words[1] == "flag" && words.size() == 4)
		return "patch CC_GetGameFlags always {\"game_flags\":{\"" + words[2] + "\":" + words[3] + "}}";
	// These two touch the line alone; Service catches "offline" and "online" earlier, and they
	// change the device's network too.
	if (words[1] == "down" || words[1] == "up")
		return words[1] == "up" ? "online" : "offline";
	std::string sRule;
	for (const std::string& sWord : words | std::views::drop(1))
		sRule += sWord + " ";
	return sRule;
}

bool Service(const Script::Words& words)
{
	if (words.size() < 2)
		return false;
	try {
		if (words[1] == "forget")
			ServiceTap::ForgetSent();
		else if (words[1] == "tell" && words.size() == 3)
			ServiceTap::Tell(words[2]);
		else if (words[1] == "offline" || words[1] == "online")
			ServiceTap::SetOnline(words[1] == "online");
		else
			ServiceTap::Spoil(RuleOf(words));
	} catch (const std::logic_error& error) {
		// The std::invalid_argument that Spoil throws for an unknown rule is a logic_error, and
		// reaches the script as its own kind of error.
		throw ScriptError{error.what()};
	}
	return true;
}
} // namespace

void AddServiceVerbs()
{
	ServiceTap::Install();
	Script::AddVerb("service", Service);
	Script::AddValues("sent", [](auto& sEvent) { return std::to_string(ServiceTap::Sent(sEvent).size()); });
	Script::AddValues("last", LastSent);
	Script::AddValues("saved", [](auto& sPath) { return Follow(ServiceTap::SavedHouse(), sPath); });
}
