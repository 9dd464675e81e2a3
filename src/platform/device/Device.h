#pragma once

#include <functional>
#include <map>
#include <string>
#include <vector>

// What the game asks of the device that it runs on.
class Device
{
public:
	enum class Platform
	{
		Desktop,
		Android,
		IOS,
	};
	enum class Identifier
	{
		Salted,
		Vendor,
		Advertising,
	};

	// What a device says of itself. On a desktop any kind can be played.
	struct Description
	{
		Platform ePlatform = Platform::Desktop;
		std::string sSystem{}; // the operating system, ending in the model where it names one
		std::map<std::string, std::string> aProperties{};
		std::string sIdentifier{};	 // empty: the owner allows none to be told
		double fIdentifierDelay = 0; // seconds
	};
	static Description Typical(Platform ePlatform);
	static Description& Current();
	static Platform GetPlatform() { return Current().ePlatform; }
	// A system property, such as "name" or "ro.product.model"; empty when the device has none.
	static std::string Property(const std::string& sName);

	// Desktops have none. The answer comes in a later frame, and may be empty.
	static bool HasIdentifiers() { return GetPlatform() != Platform::Desktop; }
	static void AskIdentifier(Identifier eKind, const std::string& sSalt,
							  std::function<void(std::string)> onAnswer);
	// 36 characters that nobody else has.
	static std::string NewUniqueID();

	// A whole number with its digits grouped as the device's owner is used to: "12,500".
	static std::string FormatNumber(double fNumber);

	// Shows a web, store or mail address in whatever the device has for it, and is false when it has nothing.
	// A game without a window opens nothing and only traces the address.
	static bool OpenPage(const std::string& sAddress);

	struct Mail
	{
		std::string sTo{}, sSubject{}, sBody{};
	};
	// Begins it in the device's mail program for the player to finish and send. False when there is none.
	static bool ComposeMail(const Mail& mail);
};
