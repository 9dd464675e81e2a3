#pragma once

class Room;
struct FurnitureSettings;

// What an open quest wants put into this room comes first in the shop.
namespace AskedForFurniture {
bool IsAskedFor(const std::string& sCategory, const Room& room);
bool IsAskedFor(const FurnitureSettings& row, const Room& room);
} // namespace AskedForFurniture
