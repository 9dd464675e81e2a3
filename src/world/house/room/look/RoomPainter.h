#pragma once

#include "platform/picture/Pixels.h"

// The pictures from which a family room is painted. Any of them may be missing.
struct RoomMaterials
{
	Ref<Pixels> bareRoom{}; // shows wherever there is no wallpaper or no flooring
	Ref<Pixels> wallpaper{}, flooring{};
	Ref<Pixels> shading{}, cornerSkirting{}, rearSkirting{}; // these go with the wallpaper
	Ref<Pixels> mouseHole{};
};

// For a game that nobody watches: from now on the pictures have their size, and nothing on them.
void LeaveRoomsUnpainted();

// Walls and floor in perspective, as one opaque picture. The outline is the room's (GetRoomVerts).
Ref<Pixels> PaintRoom(const std::vector<double>& aOutline, const RoomMaterials& materials);
