#pragma once

#include "platform/display/Container.h"

#include <functional>
#include <string>
#include <vector>

class Room;
class TouchButton;

// Why something cannot be done just now. The player turns to the next thing, and tries again later.
struct Hindrance
{
	std::string sWhy;
};

// The player's finger and eyes. No frame is drawn, and frames are long: a tap takes a second.
class Hand
{
public:
	// In one frame.
	static void Wait(double fSeconds = 1);
	// A browser bounces in.
	static void WaitForWindow() { Wait(0.02), Wait(3); }
	// Fails the play when it hasn't come about within a minute.
	static void WaitUntil(const std::function<bool()>& holds, const std::string& sWhat);

	// A text on the screen, or else the name of a thing there.
	static bool Sees(const std::string& sLabel);
	static void Tap(const std::string& sLabel);
	static void Tap(const display::Node& thing);
	static void TapAt(const display::Point& point);
	// No time passes.
	static void Touch(const display::Point& point);
	// Likewise, and the room need not be scrolled there.
	static void TapInRoom(Room& room, double x, double y);
	// Turns a browser's pages until it shows.
	static display::Point LeafTo(const std::string& sLabel);
	// In place of what the input holds that shows this text.
	static void Type(const std::string& sInput, const std::string& sText);

	// The foremost of that text or name that a finger can reach; none when it is greyed or covered.
	static TouchButton* FindButton(const std::string& sLabel) { return FindFirstButton({sLabel}); }
	// Of the first of these that has one.
	static TouchButton* FindFirstButton(const std::vector<std::string>& aLabels);
	// Waits for that button to come.
	static void Press(const std::string& sLabel);
	// The texts inside it, in one line.
	static std::string TextOf(const display::Node& thing);
	static display::Point MiddleOf(const display::Node& thing);

	// All of a class that show inside that node, from the back to the front.
	template <class Kind> static std::vector<Kind*> FindAll(display::Node& within)
	{
		std::vector<Kind*> aFound;
		ForEachShown(within, [&](display::Node& node) {
			if (auto* pKind = dynamic_cast<Kind*>(&node))
				aFound.push_back(pKind);
		});
		return aFound;
	}
	static void ForEachShown(display::Node& within, const std::function<void(display::Node&)>& visit);

	// Ends the play, and says what the screen shows.
	[[noreturn]] static void GiveUp(const std::string& sWhy);
};
