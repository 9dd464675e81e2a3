#pragma once

#include <cstdint>

// The numbers that all rooms share; callers say Room::kiRoomLayerRear. A room is a side-on scene, 640 high
// and at least 1024 wide, with y growing downwards.
struct RoomConstants
{
	// Display layers, drawn in this order above the background.
	static constexpr int kiRoomLayerNone = -1, kiRoomLayerRear = 0, kiRoomLayerCharRear = 1,
						 kiRoomLayerMid = 2, kiRoomLayerCharFore = 3, kiRoomLayerFore = 4,
						 kiNumRoomLayers = 5;

	static constexpr int kiInputModeNone = 0, kiInputModeNormal = 1, kiInputModeCharacterMenu = 2;

	// Saved in three bits of the room's record.
	static constexpr int kiRoomTypeFamilyRoom = 0, kiRoomTypeFunctionalRoom = 1, kiRoomTypeChildCorridor = 2,
						 kiRoomTypeSiblingCorridor = 3, kiRoomTypePartnerCorridor = 4, kiRoomTypeExterior = 5,
						 kiRoomTypeFriendRoom = 6, kiRoomTypeCaveRoom = 7;

	// What a family room has until the player decorates it.
	static constexpr int kiDefaultWallpaper = 78, kiDefaultFlooring = 100;
	// In place of a saved flag word: there is none.
	static constexpr uint32_t kuiNoRoomFlags = 0xFFFFFFFF;

	// The house view, which the smallest room fills.
	static constexpr int kiRoomViewWidth = 1024, kiRoomHeight = 640;
	// The band of floor in which people stand.
	static constexpr int kiRoomCharacterMaxY = kiRoomHeight - 60,
						 kiRoomCharacterMinY = kiRoomCharacterMaxY - 160;
	// How wide a side wall is in the picture, and how far its foot climbs.
	static constexpr int kiRoomWallInnerStepX = 145, kiRoomInnerStepBottomY = 251;
	static constexpr int kiRearWallFootY = kiRoomHeight - kiRoomInnerStepBottomY - 10;
	// The limits of furniture.
	static constexpr int kiRoomFloorInnerStepX = 120, kiRoomFurnitureEdgeX = 119;
	// From a moveable door's place on the floor to its place on the rear wall.
	static constexpr int kiLeftWallOffset = 175;
	// The grid cells by which the wall furniture of old saves is shifted.
	static constexpr int kiOldLeftWallReservedGridSpace = 12;
	// Startled critters find their hole by it.
	static constexpr int kiDecorOffset_MinDecorSize = 1450;
};
