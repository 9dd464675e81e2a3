#pragma once

#include <functional>

#include "platform/picture/Pixels.h"

// The pictures from which a family room is painted. Any of them may be missing.
struct RoomMaterials
{
	Ref<Pixels> bareRoom{}; // shows wherever there is no wallpaper or no flooring
	Ref<Pixels> wallpaper{}, flooring{};
	Ref<Pixels> shading{}, cornerSkirting{}, rearSkirting{}; // these go with the wallpaper
	Ref<Pixels> mouseHole{};
};

// Walls and floor in perspective, as one opaque picture. The outline is the room's (GetRoomVerts).
// It takes several frames' time, so a worker paints; the picture is null for an outline that is too narrow.
void PaintRoom(const std::vector<double>& aOutline, const RoomMaterials& materials,
			   std::function<void(const Ref<Pixels>&)> onPainted);
