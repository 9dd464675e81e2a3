#pragma once

#include "goals/tutorial/TutorialBeat.h"
#include "goals/tutorial/TutorialPointer.h"

class ControlButton;
class Room;

// What the tutorial's arrow can point at. Each finds its thing where the screen shows it, so a layout may
// change without the script knowing.
namespace tutorial {

Aim AtThing(std::string sName, double fRotation = TutorialPointer::kfDown);
Aim AtText(std::string sText, double fRotation = TutorialPointer::kfRight);
// A button with an icon before its text.
Aim AtIconButton(std::string sText);
Aim AtButton(ControlButton* pButton);
// The door that leads there, or the button of its menu when that is open. Not while the player walks to it.
Aim AtDoorTo(Room* pRoom);

// The oldest piece in the room, until it is being cleaned.
std::optional<Mark> AtRubbish();
// The one that may be opened, until it is.
std::optional<Mark> AtBox();
std::optional<Mark> AtFirstWare();
// The place of the guide piece; CONFIRM once the player's piece stands there.
std::optional<Mark> AtGuide();

} // namespace tutorial
