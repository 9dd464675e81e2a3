/*
 * Tells the game about its device and passes addresses on to the desktop. Platform, properties and
 * identifier come from the one description that Current() returns by reference, so a change to it
 * shows in later answers. Identifiers are digests of the description's own one and arrive through
 * a timer. Mail is turned into an address and takes the same way as a page.
 */
#include "platform/device/Device.h"

#include <SDL.h>
#include <sodium.h>
#include <unistd.h>

#include <cstdlib>
#include <locale>
#include <ranges>

#include "platform/motion/Timer.h"

static constexpr size_t kiIdBytes = 16;

static Device::Platform RealPlatform()
{
	using enum Device::Platform;
	std::string sName = SDL_GetPlatform();
	return sName == "iOS" ? IOS : sName == "Android" ? Android : Desktop;
}

Device::Description Device::Typical(Platform ePlatform)
{
	if (ePlatform == Platform::IOS)
		return {ePlatform, "iPhone OS 9.3 iPhone6,1", {}, "phone"};
	if (ePlatform == Platform::Android)
		return {ePlatform,
				"Linux",
				{{"name", "phone"}, {"ro.product.model", "Phone"}, {"ro.build.version.release", "9"}},
				"phone"};
	return {ePlatform, SDL_GetPlatform()};
}

Device::Description& Device::Current()
{
	static Description s_Current{RealPlatform(), SDL_GetPlatform()};
	return s_Current;
}

std::string Device::Property(const std::string& sName)
{
	auto property = Current().aProperties.find(sName);
	return property == Current().aProperties.end() ? "" : property->second;
}

static std::string Spell(const std::array<unsigned char, kiIdBytes>& aBytes)
{
	constexpr const char* ksDigits = "0123456789ABCDEF";
	std::string sId;
	for (size_t i = 0; i < aBytes.size(); ++i) {
		// Hyphens after bytes 4, 6, 8 and 10 give groups of 8, 4, 4, 4 and 12 digits, 36
		// characters in all.
		if (i == 4 || i == 6 || i == 8 || i == 10)
			sId += '-';
		sId += {ksDigits[aBytes[i] >> 4], ksDigits[aBytes[i] & 15]};
	}
	return sId;
}

// Nobody can tell from one identifier what the device's others are.
static std::string Digest(const std::string& sText)
{
	std::array<unsigned char, kiIdBytes> aBytes;
	// No key and nothing random goes in, so the same text gives the same identifier in every run.
	crypto_generichash(aBytes.data(), aBytes.size(), reinterpret_cast<const unsigned char*>(sText.data()),
					   sText.size(), nullptr, 0);
	return Spell(aBytes);
}

void Device::AskIdentifier(Identifier eKind, const std::string& sSalt,
						   std::function<void(std::string)> onAnswer)
{
	const std::string& sOwn = Current().sIdentifier;
	// Kind and salt are part of the digested text, so each pair gets its own lasting answer. An
	// empty identifier stays empty instead of becoming a digest of the salt alone.
	std::string sAnswer = sOwn.empty() ? "" : Digest(std::to_string(int(eKind)) + sSalt + sOwn);
	// The answer is bound now; changing Current() during the delay doesn't alter it.
	Timer::After(Current().fIdentifierDelay, std::bind(std::move(onAnswer), sAnswer));
}

std::string Device::NewUniqueID()
{
	std::array<unsigned char, kiIdBytes> aBytes;
	randombytes_buf(aBytes.data(), aBytes.size());
	return Spell(aBytes);
}

// A comma where the device names no locale, or one whose mark is no plain character.
static char GroupMark()
{
	try {
		std::locale owners("");
		auto& marks = std::use_facet<std::numpunct<char>>(owners);
		// An empty grouping means that the locale doesn't group digits. Where char is signed,
		// bytes from 0x80 up are negative and so count as below the space too.
		return marks.grouping().empty() || marks.thousands_sep() < ' ' ? ',' : marks.thousands_sep();
	} catch (const std::runtime_error&) {
		return ',';
	}
}

std::string Device::FormatNumber(double fNumber)
{
	// The locale is asked once, at the first number.
	static const char s_cMark = GroupMark();
	long long iNumber = std::llround(fNumber);
	std::string sText = std::to_string(iNumber);
	// Goes from the right, so earlier marks don't shift later places. The bound keeps a mark from
	// following the minus: -123456 gets one at 4 and stops at 1, giving -123,456.
	for (int i = int(sText.size()) - 3; i > (iNumber < 0); i -= 3)
		sText.insert(size_t(i), 1, s_cMark);
	return sText;
}

// SDL leaves addresses to this program, and calls it done even where it isn't installed.
static bool HasPageOpener()
{
	const char* sPath = std::getenv("PATH");
	return std::ranges::any_of(std::views::split(std::string_view(sPath ? sPath : ""), ':'), [](auto folder) {
		return access((std::string(folder.begin(), folder.end()) + "/xdg-open").c_str(), X_OK) == 0;
	});
}

bool Device::OpenPage(const std::string& sAddress)
{
	Trace("Device.OpenPage() : " + sAddress);
	const char* sDriver = SDL_GetCurrentVideoDriver();
	// Counts as opened, so that a game without a window goes on as after a success.
	if (!sDriver || sDriver == std::string_view("offscreen"))
		return true;
	if (HasPageOpener() && SDL_OpenURL(sAddress.c_str()) == 0)
		return true;
	Trace(std::string("Device.OpenPage() : nothing opens it. ") + SDL_GetError());
	return false;
}

static std::string EscapeForAddress(const std::string& sText)
{
	constexpr std::string_view ksPlain = "-._~@", ksHex = "0123456789ABCDEF";
	std::string sEscaped;
	// Unsigned, so that the upper four bits make an index from 0 to 15. Each byte of a longer
	// letter is escaped by itself: "é" becomes %C3%A9. An & is escaped too and can't begin another
	// field of the mail.
	for (unsigned char c : sText)
		if ((c < 0x80 && std::isalnum(c)) || ksPlain.find(char(c)) != ksPlain.npos)
			sEscaped += char(c);
		else
			sEscaped += {'%', ksHex[c >> 4], ksHex[c & 15]};
	return sEscaped;
}

bool Device::ComposeMail(const Mail& mail)
{
	return OpenPage("mailto:" + EscapeForAddress(mail.sTo) + "?subject=" + EscapeForAddress(mail.sSubject) +
					"&body=" + EscapeForAddress(mail.sBody));
}
