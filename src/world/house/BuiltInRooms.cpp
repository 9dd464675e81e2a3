// The skeleton that all houses share: which rooms there are, what they cost, and the doors between them.

#include "world/functionalObject/FunctionalObjectManager.h"
#include "world/house/House.h"
#include "world/house/door/Door.h"
#include "world/house/special/RoomTemplate.h"
#include "world/house/special/grounds/BeeRoom.h"
#include "world/house/special/grounds/CavesRoom.h"
#include "world/house/special/grounds/FarmRoom.h"
#include "world/house/special/grounds/Garden.h"
#include "world/house/special/grounds/Orchard.h"
#include "world/house/special/grounds/PressingRoom.h"
#include "world/house/special/grounds/StablesRoom.h"
#include "world/house/special/indoors/Attic.h"
#include "world/house/special/indoors/BathRoom.h"
#include "world/house/special/indoors/FriendsRoom.h"
#include "world/house/special/indoors/Hall.h"
#include "world/house/special/indoors/Hub.h"
#include "world/house/special/indoors/Kitchen.h"
#include "world/house/special/indoors/LivingRoom.h"
#include "world/house/special/indoors/PetRoom.h"
#include "world/house/special/indoors/PhotoRoom.h"
#include "world/house/special/indoors/SewingRoom.h"
#include "world/house/special/indoors/UtilityRoom.h"
#include "world/house/special/party/BallRoom.h"
#include "world/house/special/party/CinemaRoom.h"
#include "world/house/special/party/GymRoom.h"
#include "world/house/special/party/PoolRoom.h"
#include "world/house/special/street/Exterior.h"
#include "world/house/special/street/Garage.h"
#include "world/house/special/street/SecondHome.h"
#include "world/house/special/street/SecondHomeExterior.h"

namespace {
// Given to InitDecor for the exterior and for each room of the table, so that they all start from
// the same year.
constexpr int kiEraYear = 1980;

// Short names that let a table row fit on one line. kaRooms gives each room its id from here, and
// kaDoors names both ends of a door in the same way.
constexpr int EXTERIOR = House::m_iExteriorRoomID, HALL = House::m_iEntranceHallRoomID,
			  LIVING = House::m_iLivingRoomID, KITCHEN = House::m_iKitchenID,
			  UTILITY = House::m_iUtilityRoomID, BATHROOM = House::m_iBathroomID, GARDEN = House::m_iGardenID,
			  ORCHARD = House::m_iOrchardID, HUB = House::m_iHubRoomID, ATTIC = House::m_iAtticID,
			  PHOTO = House::m_iPhotoRoomID, PETS = House::m_iPetRoomID, POOL = House::m_iPoolRoomID,
			  TEMPLATE = House::kiRoomTemplateID, BALLROOM = House::m_iBallRoomID,
			  WORKSHOP = House::m_iPressingRoomID, BEES = House::m_iBeeRoomID,
			  FRIENDS = House::m_iFriendsRoomID, CAVES = House::m_iCavesRoomID,
			  SEWING = House::m_iSewingRoomID, FARM = House::m_iFarmRoomID, HOME2 = House::m_iSecondHomeID,
			  FRONT2 = House::m_iSecondHomeExteriorID, CINEMA = House::m_iCinemaRoomID,
			  GYM = House::m_iGymRoomID, GARAGE = House::m_iGarageID, STABLES = House::m_iStablesID;

// Each trait is a bit of its own, so a row joins them with | and MakeRoom tests them one at a
// time. LISTED | EARLY, for example, is 2 + 8 = 10, and a row with 0, such as the cinema's, has
// none. A further trait would need the next free bit, 256.
enum Trait
{
	BUILT = 1,	// from the start
	LISTED = 2, // among the functional rooms
	// Handed to SetShouldSave the other way round. Only the second home and its front have it.
	UNSAVED = 4,
	EARLY = 8,	 // jewels open it before its level
	SHARE = 16,	 // the player is asked to share its unlocking
	DIRT = 32,	 // rubbish gathers in it
	PEOPLE = 64, // the household walks in on its own
	FURNISH = 128,
	// 32 + 64 + 128 = 224. Rooms that lack one of the three, such as the attic, which has no DIRT,
	// spell out the others instead.
	LIVED_IN = DIRT | PEOPLE | FURNISH
};

// A constructor has no address to put in a table, so each row stores an instance of this function
// for its class. The class must be constructible from an id, a name and a type. Only the friend
// room and the caves give a type of their own; the other rows take the default.
template <class T, int iType = Room::kiRoomTypeFunctionalRoom> Ref<Room> Make(int iID, const char* sName)
{
	return New<T>(iID, sName, iType);
}

// Rows are filled in by position, so the order of the fields has to match the columns of kaRooms.
// A field with a default can be left out only if everything after it is left out too: the farm
// writes "00", the default, just to reach iMinLevel behind it.
struct BuiltInRoom
{
	int iID;
	Ref<Room> (*pMake)(int, const char*);
	const char* sName;		 // shown once it is built
	// Null also decides how MakeRoom sets the room up: such a row skips SetStates, so its level,
	// price and hours would have no effect.
	const char* sBackground; // how its pictures' names begin
	const char* sSheet;
	int iTraits;
	int iUnlockLevel = 0, iCoins = 0, iSkip = 0;
	double fHours = 0;
	// Joined to the end of sBackground: the pool room gets POOLROOM_DIRTY, and the garden, which
	// keeps the default, GARDEN_00.
	const char* sSharePicture = "00"; // how that one's name ends
	int iMinLevel = 0;
};

// In the order of the house's list, after the exterior.
// clang-format off
constexpr BuiltInRoom kaRooms[] = {
//	 id        class               name               background       sheet          traits                              level  coins  skip hours
	{HALL,     Make<Hall>,         "Entrance Hall",   nullptr,         "hall",        LISTED | BUILT},
	{LIVING,   Make<LivingRoom>,   "Living Room",     nullptr,         "livingroom",  LISTED | BUILT},
	{KITCHEN,  Make<Kitchen>,      "Kitchen",         "KITCHEN_",      "kitchen",     LISTED | EARLY | LIVED_IN,                 0,   250, 2, 0.4},
	{UTILITY,  Make<UtilityRoom>,  "Laundry Room",    "UTILITY_ROOM_", "utilityroom", LISTED | EARLY | SHARE | LIVED_IN,         8,  1000, 3,  6},
	{BATHROOM, Make<BathRoom>,     "Bathroom",        "BATHROOM_",     "bathroom",    LISTED | EARLY | SHARE | LIVED_IN,         5,  1000, 1,  4},
	{GARDEN,   Make<Garden>,       "Garden",          "GARDEN_",       "garden",      LISTED | EARLY | SHARE | PEOPLE,           6,  2000, 3,  8},
	{ORCHARD,  Make<Orchard>,      "Orchard",         "ORCHARD_",      "orchard",     LISTED | EARLY | SHARE | PEOPLE,           9,  3500, 3, 12},
	{HUB,      Make<Hub>,          "Corridor",        "HUB_",          "hubroom",     LISTED | EARLY | LIVED_IN,                 8,     0, 5, 12},
	{ATTIC,    Make<Attic>,        "Attic",           "ATTIC_",        "attic",       LISTED | EARLY | SHARE | PEOPLE | FURNISH, 11, 4500, 5, 24},
	{PHOTO,    Make<PhotoRoom>,    "Photo Room",      "PHOTOROOM_",    "",            LISTED | EARLY | SHARE,                   14, 10000, 5, 36},
	{PETS,     Make<PetRoom>,      "Pet Room",        "PETROOM_",      "petroom",     LISTED | EARLY | SHARE | LIVED_IN,        16,  6000, 5, 30},
	{POOL,     Make<PoolRoom>,     "Pool Room",       "POOLROOM_",     "poolroom",    LISTED | EARLY | SHARE,                   20, 20000, 5, 40, "DIRTY"},
	{TEMPLATE, Make<RoomTemplate>, "???",             "",              "",            LISTED | EARLY,                           -1, 20000, 5, 40, ""},
	{BALLROOM, Make<BallRoom>,     "Ballroom",        "BALLROOM_",     "ballroom",    LISTED | EARLY | SHARE | LIVED_IN,        24, 30000, 5, 44, "DIRTY"},
	{WORKSHOP, Make<PressingRoom>, "Workshop",        "PRESS_GARDEN_", "pressroom",   LISTED | EARLY | SHARE | PEOPLE,          30,  5000, 5, 26},
	{BEES,     Make<BeeRoom>,      "Bee Garden",      "HIVE_GARDEN_",  "hiveroom",    LISTED | EARLY | SHARE | BUILT,           30,  5500, 5, 28},
	{FRIENDS,  Make<FriendsRoom, Room::kiRoomTypeFriendRoom>,
	                               "Friend Room",     "",              "",            EARLY,                                     8,  1000, 5, 44, ""},
	{CAVES,    Make<CavesRoom, Room::kiRoomTypeCaveRoom>,
	                               "Crystal Caves",   "CAVE_",         "caves",       EARLY | SHARE,                             0,     0, 8,  0},
	{SEWING,   Make<SewingRoom>,   "Sewing Room",     "SEWING_ROOM_",  "sewingroom",  EARLY | SHARE | PEOPLE | FURNISH,         45, 30000, 5, 44},
	{FARM,     Make<FarmRoom>,     "Livestock Field", "FARM_",         "farmroom",    EARLY | SHARE | PEOPLE,                   45, 30000, 5, 44, "00", 3},
	// A second home takes its own name and pictures when the player goes there.
	{HOME2,    Make<SecondHome>,   "Livestock Field", "FARM_",         "",            EARLY | BUILT | UNSAVED,                  45, 30000, 5, 44, "00", 3},
	{FRONT2,   Make<SecondHomeExterior>,
	                               "Livestock Field", "FARM_",         "",            EARLY | BUILT | UNSAVED,                  45, 30000, 5, 44},
	{CINEMA,   Make<CinemaRoom>,   "Cinema",          "CINEMA_",       "cinemaroom",  0,                                        65, 30000, 5, 44},
	{GYM,      Make<GymRoom>,      "Gym",             "GYM_",          "gymnroom",    0,                                        75, 30000, 5, 44},
	{GARAGE,   Make<Garage>,       "Garage",          "GARAGE_",       "garage",      0,                                        35, 30000, 5, 44},
	{STABLES,  Make<StablesRoom>,  "Stables",         "STABLE_",       "stablesroom", 0,                                        55, 30000, 5, 24},
};
// clang-format on

constexpr int LEFT = Room::kiWallLeft, REAR = Room::kiWallRear, RIGHT = Room::kiWallRight,
			  FRONT = Room::kiWallFront;
// Seen from the room that the door is in: the hub's door to the attic is UP and the attic's door
// back is DOWN. The two sides need not mirror each other, as the exterior's door to the hall is UP
// while the hall's door back is LEVEL.
constexpr int UP = Door::kiDoorTypeUp, DOWN = Door::kiDoorTypeDown, LEVEL = Door::kiDoorTypeLevel;
// The same number for two different arguments of AddDoor: AUTO is the wall position of a row that
// names none, and kiNoRelation goes with every door made here.
constexpr int AUTO = -1, kiNoRelation = -1;
// Null rather than an empty text, because the two mean different things: null makes the door
// invisible in InitPersistantRooms, while an empty text leaves it visible.
constexpr const char* PAINTED = nullptr; // the room's background shows it

// A door leads one way only, so the way back needs a row of its own: the hall has one on its right
// to the living room, and the living room one on its left to the hall. The friend room has a door
// leading in and none leading out.
struct BuiltInDoor
{
	int iFrom, iWall, iTo;
	const char* sPicture = ""; // empty: the usual one for its wall and rooms
	// The orchard's gate to the farm is the one row with an offset, and so has to write out LEVEL
	// before it.
	int iPosition = AUTO, iType = LEVEL, iOffsetY = 0;
};

// The tutorial and some rooms know a door by its place among those of its room: add new ones after them.
// clang-format off
constexpr BuiltInDoor kaDoors[] = {
	{EXTERIOR, REAR,  HALL,     PAINTED, AUTO, UP},
	{HALL,     LEFT,  EXTERIOR},
	{HALL,     RIGHT, LIVING},
	{HALL,     REAR,  HUB,      "", 300},
	{HUB,      LEFT,  HALL},
	{HUB,      REAR,  ATTIC,    "shared/opendoor", 500, UP},
	{HUB,      REAR,  PHOTO,    "shared/PHOTODOOR", 250},
	{HUB,      RIGHT, BALLROOM, "shared/DOOR_BALLROOM_SIDE"},
	{ATTIC,    FRONT, HUB,      "", 300, DOWN},
	{LIVING,   LEFT,  HALL},
	{LIVING,   REAR,  BATHROOM},
	{LIVING,   RIGHT, KITCHEN},
	{LIVING,   REAR,  FRIENDS,  "shared/FRIENDS_DOOR", 570},
	{KITCHEN,  LEFT,  LIVING},
	{KITCHEN,  REAR,  UTILITY},
	{KITCHEN,  RIGHT, GARDEN},
	{BATHROOM, REAR,  LIVING},
	{BATHROOM, REAR,  POOL,     "shared/DOOR_SWIMMING", 250},
	{UTILITY,  REAR,  KITCHEN},
	{UTILITY,  REAR,  PETS,     "shared/petroom_door", 520},
	{UTILITY,  LEFT,  SEWING,   "shared/SEWING_ROOM_SIDE"},
	{UTILITY,  RIGHT, GARAGE,   "shared/GARAGE_SIDE_DOOR"},
	{GARDEN,   LEFT,  KITCHEN},
	{GARDEN,   REAR,  ORCHARD},
	{PETS,     LEFT,  UTILITY,  "shared/petroom_door_side"},
	{PHOTO,    LEFT,  HUB,      "shared/PHOTODOOR_SIDE"},
	{POOL,     LEFT,  BATHROOM, "shared/POOL_SIDEDOOR"},
	{POOL,     REAR,  GYM,      "shared/GYM_DOOR_3"},
	{BALLROOM, LEFT,  HUB,      "shared/DOOR_BALLROOM_SIDE"},
	{BALLROOM, RIGHT, CINEMA,   "shared/CINEMA_DOOR_SIDE"},
	{ORCHARD,  FRONT, GARDEN},
	{ORCHARD,  LEFT,  WORKSHOP, "shared/GATE_SIDE"},
	{ORCHARD,  REAR,  FARM,     "shared/ORCHARD_GATE_1", 1580, LEVEL, -70},
	{WORKSHOP, REAR,  ORCHARD},
	{WORKSHOP, LEFT,  BEES,     "shared/HIVE_GARDEN_GATE"},
	{BEES,     RIGHT, WORKSHOP, "shared/HIVE_GARDEN_GATE"},
	{FARM,     LEFT,  ORCHARD,  "shared/ORCHARD_GATE_SIDE"},
	{FARM,     RIGHT, STABLES,  "shared/BARN_DOOR", 800},
	{SEWING,   RIGHT, UTILITY,  "shared/SEWING_ROOM_SIDE"},
	{FRONT2,   REAR,  HOME2,    PAINTED, AUTO, UP},
	{HOME2,    LEFT,  FRONT2},
	{CINEMA,   LEFT,  BALLROOM, "shared/CINEMA_DOOR_SIDE"},
	{GYM,      LEFT,  POOL,     PAINTED},
	{GARAGE,   REAR,  UTILITY,  PAINTED, 800},
	{STABLES,  LEFT,  FARM,     PAINTED},
};
// clang-format on

Ref<Room> MakeRoom(const BuiltInRoom& row)
{
	auto Is = [&](Trait eTrait) { return (row.iTraits & eTrait) != 0; };
	// The hall and the living room are there from the start, and need no settings for being built.
	Ref<Room> pRoom = row.pMake(row.iID, row.sBackground ? "" : row.sName);
	pRoom->InitDecor(kiEraYear);
	// Rooms with a background get all their settings in one call, the name among them, which is
	// why they were constructed without it. The hall and the living room were given their names
	// when they were made, and only lack their sprite sheet.
	if (row.sBackground)
		pRoom->SetStates({row.iUnlockLevel, row.iCoins, row.iSkip, row.fHours, row.sName, row.sBackground,
						  std::string(row.sBackground) + row.sSharePicture, Is(SHARE), row.sSheet, Is(DIRT),
						  Is(PEOPLE), row.iMinLevel, Is(FURNISH), Is(EARLY)});
	else
		pRoom->SetSpriteSheet(row.sSheet);
	// The bee garden and the two rooms of the second home are built here as well, although their
	// rows also carry a level and a price.
	if (Is(BUILT))
		pRoom->SetBuilt();
	if (row.iID == BEES) // nobody unlocks it, which is when the others get their names
		pRoom->SetupPersitantRoomNames();
	// Called for each room, so that saving is set either way and doesn't hang on a default.
	pRoom->SetShouldSave(!Is(UNSAVED));
	return pRoom;
}
} // namespace

// The rooms have to be complete before the first door is added, because a door's row looks up both
// of its ends by id, and one end may stand further down the table: the hall, in the first row, has
// a door to the hub, in the eighth.
void House::InitPersistantRooms()
{
	// Must come before the rooms are made. Done later, it would also destroy any functional
	// objects that the new rooms bring with them.
	FunctionalObjectManager::Instance()->DestroyFunctionalObjects();

	// Made apart from the table, as it has no row there. It has to be added first, because
	// House::Enter takes the front of the list when it is given no room.
	Ref<Room> pExterior = New<Exterior>(EXTERIOR, "");
	pExterior->InitDecor(kiEraYear);
	AddRoomToHouse(pExterior);
	pExterior->SetBuilt();
	pExterior->DisableRubbish();

	for (const BuiltInRoom& row : kaRooms) {
		Ref<Room> pRoom = MakeRoom(row);
		AddRoomToHouse(pRoom);
		// The friend room has EARLY alone, and 8 & 2 is 0, so it is in the house but not among the
		// functional rooms.
		if (row.iTraits & LISTED)
			AddFunctionalRoom(pRoom);
	}
	// Nothing keeps this id; the call is there only to use it up. It must stay behind the loop and
	// must not be dropped, or the ids of rooms made later would shift.
	AllocateIDForNewRoom(); // the family hallway's, which saved houses have never used for another room

	// Each id in the table needs a room by now, as the result of the lookup for iFrom is used
	// without a test.
	for (const BuiltInDoor& row : kaDoors)
		GetRoomByID(row.iFrom)->AddDoor(row.iType, row.iWall, GetRoomByID(row.iTo), kiNoRelation,
										{.bInvisible = !row.sPicture,
										 .iWallPos = row.iPosition,
										 .sTexture = row.sPicture ? row.sPicture : "",
										 .iOffsetY = row.iOffsetY});
	// Counted when the orchard's three rows are in and before any hatch, which gives AddCavesDoor
	// the number to compare with.
	m_iOrchardDoors = GetOrchard()->GetNumDoors();
}

// The number of doors is what tells whether the hatch is there. While the orchard has only the
// doors of the table the hatch is added, and from then on the count is higher and further calls do
// nothing. Nothing else may therefore add a door to the orchard before this has run, or the hatch
// would be taken for present.
void House::AddCavesDoor()
{
	constexpr int kiHatchPos = 400;
	Room* pOrchard = GetOrchard();
	if (pOrchard && pOrchard->GetNumDoors() == m_iOrchardDoors)
		pOrchard->AddDoor(Door::kiDoorTypeOrchardCave, Room::kiWallGardenCentre, GetCavesRoom(), kiNoRelation,
						  {.iWallPos = kiHatchPos, .sTexture = "shared/CAVE_HATCH"});
}
