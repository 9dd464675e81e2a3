#pragma once

#include "platform/display/Geometry.h"
#include "screens/ghost/GhostOptions.h"

// The words in which the tutorial's script is written.
namespace tutorial {

// Where the arrow's tip is on the screen, and which way it points.
struct Mark
{
	display::Point place;
	double fRotation = 0;
};
// Asked every frame, so the arrow keeps to a thing that moves. No mark, no arrow.
using Aim = std::function<std::optional<Mark>()>;
using Condition = std::function<bool()>;

struct Line
{
	const char* pText = nullptr;
	int iEmotion = GhostConstants::kiEmotionSmile;
	bool bModal = false; // it has an OK; any other stays until the next beat
	int iBubbleX = GhostConstants::kiBubbleX, iBubbleY = GhostConstants::kiBubbleY;
	bool bFlipped = false;
	bool bEntrance = false, bExit = false;
};

// One thing that the tutorial waits for, and what it does then, in the order of these members. The line and
// the arrow of the beat before it end.
struct Beat
{
	Condition skipIf = {};
	// This menu shows. Into one that no beat of the step waits for the player has strayed.
	const char* pMenu = nullptr;
	Condition when = {}; // a line with an OK is always waited for as well
	double fPause = 0;
	bool bGhostStays = false;
	std::function<void()> act = {};
	Line say = {};
	Aim point = {};
};
using Beats = std::vector<Beat>;

// The beats of a step; none for the last.
Beats ScriptOf(int iStep);

} // namespace tutorial
