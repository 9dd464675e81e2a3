#pragma once

class Room;
struct FurnitureSettings;

// What an open quest wants put into this room comes first in the shop.
namespace AskedForFurniture {
bool IsAskedFor(const std::string& sCategory, const Room& room);
bool IsAskedFor(const FurnitureSettings& row, const Room& room);
// No other room would do, and it is still missing there. The quest may yet wait for another.
bool HasToStandIn(const Room& room, const FurnitureSettings& row);
} // namespace AskedForFurniture
