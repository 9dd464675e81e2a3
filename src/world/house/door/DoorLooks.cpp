/*
 * Chooses the picture names and the sign of a new door. Choose settles the cave hatch first, then
 * takes either the caller's picture or the result of Leaves, and hangs a sign on top of that.
 * Leaves tries a table of special doors before it falls back to the ordinary rear and side doors.
 * In the result an absent name and an empty name mean different things to DoorPicture, so the two
 * must be kept apart all the way through.
 */
#include "world/house/door/DoorLooks.h"

#include "world/family/Relationship.h"
#include "world/house/House.h"
#include "world/house/door/Door.h"

namespace {
constexpr int ANY = -1;
enum Wall
{
	REAR,
	SIDE,
	FRONT
};
// SAME is recognised by comparing pointers, not text, so a row has to use this constant itself;
// another "=" literal need not match.
constexpr const char *SAME = "=", *NONE = nullptr;

// The doors between built-in rooms that look like no others. The first row that fits holds.
struct SpecialDoor
{
	// ANY in either room column fits every room. Rows with a named room must therefore stand above
	// the wider rows of the same wall, or they would never be reached.
	Wall eWall;
	int iRoom, iBehind;
	const char* sTexture;
	const char* sPreConstruction = SAME;
};
// clang-format off
constexpr SpecialDoor kaSpecialDoors[] = {
	{REAR,  House::m_iBathroomID,     ANY,                          "shared/bathroom"},
	{REAR,  ANY,                      House::m_iBathroomID,         "shared/bathroom"},
	{REAR,  House::m_iPressingRoomID, ANY,                          ""},
	{REAR,  House::m_iGardenID,       ANY,                          "", "shared/GARDEN_GATE"},
	{REAR,  House::m_iUtilityRoomID,  ANY,                          "shared/utility"},
	{REAR,  ANY,                      House::m_iUtilityRoomID,      "shared/utility"},
	{SIDE,  House::m_iKitchenID,      House::m_iGardenID,           "shared/GARDEN_1"},
	{SIDE,  House::m_iKitchenID,      ANY,                          "shared/kitchen"},
	{SIDE,  House::m_iGardenID,       House::m_iKitchenID,          "shared/GARDEN_1"},
	{SIDE,  House::m_iGardenID,       ANY,                          NONE},
	{FRONT, ANY,                      House::m_iGardenID,           "backgrounds/ORCHARD_WALL"},
	{FRONT, ANY,                      House::m_iOrchardID,          "backgrounds/ORCHARD_WALL"},
	{FRONT, ANY,                      House::m_iLivingRoomID,       "shared/down_2"},
	{FRONT, ANY,                      House::m_iEntranceHallRoomID, "shared/down2", NONE},
	{FRONT, ANY,                      ANY,                          "shared/down"},
};
// clang-format on

std::optional<std::string> Name(const char* sName)
{
	// A null name becomes an absent one, while "" stays a present but empty string. Building a
	// std::string straight from null would be undefined behaviour.
	return sName ? std::optional<std::string>(sName) : std::nullopt;
}

DoorLook Leaves(const Room& room, const Room& behind, int iType, Wall eWall, int iRelation)
{
	auto Fits = [](int iID, const Room& r) { return iID == ANY || uint32_t(iID) == r.GetRoomID(); };
	// The last table row fits every front door, so the code after this loop deals with rear and
	// side doors alone. A garden side door that leads to the kitchen stops at the GARDEN_1 row;
	// one that leads elsewhere reaches the NONE row and gets neither picture.
	for (const SpecialDoor& row : kaSpecialDoors)
		if (row.eWall == eWall && Fits(row.iRoom, room) && Fits(row.iBehind, behind))
			return {Name(row.sTexture),
					Name(row.sPreConstruction == SAME ? row.sTexture : row.sPreConstruction)};

	// An unfinished room behind a family room's door gives the door its bare picture for the time
	// before building.
	bool bBare = room.IsFamilyRoom() && !behind.m_bFinished;
	if (eWall == REAR)
		return {iType == Door::kiDoorTypeUp ? "shared/opendoor" : "shared/closeddoor",
				bBare ? "shared/resident_unbuild_door" : "shared/closeddoor"};
	// The partner's variant applies to the built state; before that, partners share the pictures
	// of other side doors.
	return {DoorLooks::IsPartner(iRelation) ? "shared/side_door_2" : "shared/side_door_1",
			bBare ? "shared/resident_unbuild_door_side" : "shared/side_door_1"};
}

void AddSign(DoorLook& look, int iWall, int iRelation)
{
	auto Hang = [&](const char* sSign, int x, int y) {
		look.m_SignTextureName = sSign, look.m_SignOffsetX = x, look.m_SignOffsetY = y;
	};
	// Parents get their sign on whichever wall the door is, siblings on the side walls alone, with
	// offsets mirrored from 5 to -5. Other relations leave the sign's name empty, and DrawSign
	// then adds nothing.
	bool bSibling = iRelation == Relationship::kiExtendedRelationTypeBrother ||
					iRelation == Relationship::kiExtendedRelationTypeSister;
	if (iRelation == Relationship::kiExtendedRelationTypeFather)
		Hang("shared/father sign", 0, 15);
	else if (iRelation == Relationship::kiExtendedRelationTypeMother)
		Hang("shared/mother sign", 0, 15);
	else if (bSibling && iWall == Room::kiWallLeft)
		Hang("shared/sibling signL", 5, 10);
	else if (bSibling && iWall == Room::kiWallRight)
		Hang("shared/sibling signR", -5, 10);
}
} // namespace

DoorLook DoorLooks::Choose(const Room& room, const Room& behind, int iType, int iWall, int iRelation,
						   const std::string& sGiven)
{
	// The hatch returns early, so it ignores sGiven and never carries a sign.
	if (iWall == Room::kiWallGardenCentre)
		return {"shared/CAVE_HOLE", "shared/CAVE_HATCH"};
	Wall eWall = iWall == Room::kiWallRear ? REAR : iWall == Room::kiWallFront ? FRONT : SIDE;
	// A given picture serves both before and after building and bypasses the table, but the door
	// can still get a sign.
	DoorLook look = sGiven.empty() ? Leaves(room, behind, iType, eWall, iRelation) : DoorLook{sGiven, sGiven};
	AddSign(look, iWall, iRelation);
	return look;
}

DoorLook DoorLooks::Painted(const Room& room)
{
	// With the first name absent, Draw shows no leaf in either state. The garden's second name is
	// thus never drawn: its presence is what lets Draw put boards over the painted door while the
	// room behind is unbuilt.
	return {std::nullopt, Name(room.GetRoomID() == House::m_iGardenID ? "shared/kitchen" : NONE)};
}

bool DoorLooks::IsPartner(int iRelation)
{
	return iRelation == Relationship::kiExtendedRelationTypePartnerMale ||
		   iRelation == Relationship::kiExtendedRelationTypePartnerFemale;
}
