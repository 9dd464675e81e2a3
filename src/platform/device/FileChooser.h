#pragma once

#include <functional>
#include <string>

// Lets the player pick a file with the desktop's own dialog, and reads it. The game goes on meanwhile.
class FileChooser
{
public:
	enum class Outcome
	{
		Read,
		Cancelled,
		Unreadable, // also: too large, or the desktop has no such dialog
		Forbidden,
	};

	struct Request
	{
		std::string sDescription{}, sPattern{}; // "Pictures (*.png)", "*.png"
		size_t iLargest = 0;					// in bytes
	};

	using Callback = std::function<void(Outcome eOutcome, const std::string& sBytes)>;

	// The answer comes in a later frame.
	static void Open(const Request& request, Callback onDone);

	// In place of the player, for the next Open; no location is a cancel. A game without a window shows no
	// dialog, and is answered only so.
	static void AnswerWith(const std::string& sLocation);
};
