#include "service/Message.h"

#include <array>

#include <sodium.h>

#include "service/Refusal.h"

namespace service {
namespace {
// Brackets within brackets cost a writer its stack, each member of an object is compared with all before it,
// and a value takes a hundred times the room of its text. Real messages have a handful of the first, a few
// hundred of the second and some ten thousand of the third.
constexpr int kiDeepest = 20;
constexpr int kiMostMembers = 2000;
constexpr int kiMostValues = 200'000;

void CheckShape(std::string_view sText)
{
	std::array<int, kiDeepest + 1> aMembers{};
	int iDepth = 0, iValues = 0;
	bool bText = false;
	for (size_t i = 0; i < sText.size(); ++i) {
		const char c = sText[i];
		if (!bText && (c == ',' || c == '{' || c == '[') && ++iValues > kiMostValues)
			throw Refusal("message", "has too many values");
		if (c == '"')
			bText = !bText;
		else if (bText)
			i += c == '\\';
		else if (c == '{' || c == '[') {
			if (++iDepth > kiDeepest)
				throw Refusal("message", "is too deep");
			aMembers[iDepth] = 0;
		} else if ((c == '}' || c == ']') && iDepth > 0)
			--iDepth;
		else if (c == ':' && ++aMembers[iDepth] > kiMostMembers)
			throw Refusal("message", "has too many members");
	}
}

const unsigned char* Bytes(std::string_view sText)
{
	return reinterpret_cast<const unsigned char*>(sText.data());
}
} // namespace

Value ParseMessage(std::string_view sText)
{
	if (sText.size() > kuLongestMessage)
		throw Refusal("message", "is too long");
	CheckShape(sText);
	Value message = Value::parse(sText, nullptr, false);
	if (!message.is_object())
		throw Refusal("message", "is not a JSON object");
	return message;
}

std::string Signature(std::string_view sRun, std::string_view sSecret)
{
	crypto_auth_hmacsha256_state state;
	unsigned char aDigest[crypto_auth_hmacsha256_BYTES];
	crypto_auth_hmacsha256_init(&state, Bytes(sSecret), sSecret.size());
	crypto_auth_hmacsha256_update(&state, Bytes(sRun), sRun.size());
	crypto_auth_hmacsha256_final(&state, aDigest);
	char sHex[sizeof aDigest * 2 + 1];
	return sodium_bin2hex(sHex, sizeof sHex, aDigest, sizeof aDigest);
}
} // namespace service
