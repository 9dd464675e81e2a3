#pragma once

class Room;

// The room that a word of a play stands for: a built-in room's short name, an id, or the owner's forename.
// Throws ScriptError when the house has no such room.
Room* RoomOfPlay(const std::string& sWord);
