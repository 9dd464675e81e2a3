#pragma once

#include <functional>

#include "platform/picture/Pixels.h"

// The pictures from which a family room is painted. Any of them may be missing.
struct RoomMaterials
{
	Ref<Pixels> bareRoom{}; // shows wherever there is no wallpaper or no flooring; as wide as the widest room
	Ref<Pixels> besideBareRoom{};
	Ref<Pixels> wallpaper{}, flooring{};
	Ref<Pixels> shading{}, cornerSkirting{}, rearSkirting{}; // these go with the wallpaper
	Ref<Pixels> mouseHole{};
	double fSeenBeside = 0; // how far the screen reaches beyond each end of the room
};

struct PaintedRoom
{
	Ref<Pixels> room;
	Ref<Pixels> beside; // how the left wall comes on towards the player; only where that is seen
};

// Walls and floor in perspective, as opaque pictures. The outline is the room's (GetRoomVerts).
// It takes several frames' time, so a worker paints; there are no pictures for an outline that is too narrow.
void PaintRoom(const std::vector<double>& aOutline, const RoomMaterials& materials,
			   std::function<void(const PaintedRoom&)> onPainted);
