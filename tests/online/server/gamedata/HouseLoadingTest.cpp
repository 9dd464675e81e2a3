/*
 * Changes the house document that the service sends, starts the game from it and looks at the
 * family, rooms, doors and names that come out. Load patches the document and restarts, Resident
 * and Link make records for it, and Doors turns the house into text that can be compared. Other
 * tests compare what is there before and after a return or a visit. A bad record may cost no more
 * than itself, but a document without its rooms or people has to stop the loading.
 */
#include <gmock/gmock.h>

#include "data/config/DebugSettings.h"
#include "data/config/GameConfig.h"
#include "data/player/inventory/Inventory.h"
#include "engine/asset/AssetManager.h"
#include "game/QMR.h"
#include "game/play/GameMain.h"
#include "game/play/InPlay.h"
#include "goals/quest/QuestManager.h"
#include "online/server/gamedata/GetHouseData.h"
#include "tests/SavedGame.h"
#include "world/character/Character.h"
#include "world/clothing/Outfit.h"
#include "world/family/FamilyManager.h"
#include "world/house/door/Door.h"
#include "world/house/special/grounds/Garden.h"

class HouseLoading : public SavedGame
{
protected:
	static FamilyManager& Family() { return *FamilyManager::Instance(); }
	// Person iID lives in room 8 + iID, and person 0 alone has PersonFlags set. Members in more
	// replace these defaults or are added to them.
	static Value Resident(int iID, const Value& more = Value::object())
	{
		Value record = {
			{"PersonID", iID},		  {"RoomID", 8 + iID}, {"Forename", "P" + std::to_string(iID)},
			{"Surname", "Jones"},	  {"Gender", 0},	   {"EraYear", 1990},
			{"PersonFlags", iID == 0}};
		record.update(more);
		return record;
	}
	// iWall1 is the wall in the first person's room, iWall2 the one in the second's. Link(4, 1, 0,
	// 2, 2, 0) joins persons 0 and 2, thus "8 wall 2 to 10" and "10 wall 0 to 8".
	static Value Link(int iID, int iType, int iFirst, int iSecond, int iWall1 = 3, int iWall2 = 1)
	{
		return {{"RelationshipID", iID}, {"Type", iType},		   {"Person1ID", iFirst},
				{"Person2ID", iSecond},	 {"Person1Flags", iWall1}, {"Person2Flags", iWall2},
				{"MarriageDate", ""},	 {"DivorceDate", ""}};
	}
	void Load(const Value& members)
	{
		// The patch has to be in place before the restart, because the game reads the document
		// while it starts.
		PatchDocument("CC_GHD", members);
		RestartToPlay();
	}
	// Where every door of the house stands and leads.
	static std::vector<std::string> Doors()
	{
		// "8 wall 3 to 3" is the door in room 8, on wall 3, to room 3. Each room behind a door
		// gives a line, so a wall can come up twice, like wall 0 of room 8 below.
		std::vector<std::string> aDoors;
		for (const Room* pRoom : TheHouse().GetRooms())
			for (const Door* pDoor : pRoom->GetAllDoors())
				for (const Room* pBehind : pDoor->GetConnectedRooms())
					aDoors.push_back(std::to_string(pRoom->GetRoomID()) + " wall " +
									 std::to_string(pDoor->GetDoorWall()) + " to " +
									 std::to_string(pBehind->GetRoomID()));
		return aDoors;
	}
};

TEST_F(HouseLoading, AFamilyComesBackWithItsRoomsAndDoors)
{
	Play("relative mother Sue\nrelative husband Bob\nrelative sister Eve\nrelative brother Ian\n"
		 "relative son Max\nrelative wife Kim of Ian");
	// Taken before ComeBackAfter, which loads the house anew.
	const std::vector<std::string> aDoors = Doors();
	const Value people = Family().GetAllPeopleAsServerList(),
				links = Family().GetAllRelationshipsAsServerList();
	EXPECT_THAT(aDoors,
				testing::IsSupersetOf({"3 wall 1 to 8", "8 wall 3 to 3", "8 wall 1 to 9", "9 wall 3 to 8",
									   "8 wall 2 to 11", "11 wall 0 to 8", "8 wall 0 to 12", "8 wall 0 to 13",
									   "13 wall 2 to 8", "13 wall 0 to 15", "15 wall 2 to 13"}));
	ComeBackAfter(0);
	EXPECT_THAT(Doors(), testing::UnorderedElementsAreArray(aDoors));
	EXPECT_EQ(Family().GetAllPeopleAsServerList(), people);
	EXPECT_EQ(Family().GetAllRelationshipsAsServerList(), links);
	EXPECT_EQ(HouseOwner()->GetForename(), "Ada");
	EXPECT_EQ(HouseOwner()->GetEraYear(), Date().year());
	EXPECT_EQ(RoomNumber(9).GetRoomName(), "Tom Smith's Room");
	EXPECT_EQ(RoomNumber(9).GetOwner()->GetLocation(), TheHouse().GetLivingRoom()) << "his room isn't built";
	// Ada, Tom and the six relatives are persons 0 to 7 with rooms 8 to 15, so the next free
	// numbers are 16 for a room and 8 for a person.
	EXPECT_EQ(TheHouse().AllocateIDForNewRoom(), 16);
	EXPECT_EQ(Family().CreateNewFamilyMember(0, 0)->GetPersonID(), 8);
}

TEST_F(HouseLoading, ADeveloperMayHaveTheViewFollowTheFirstRelative)
{
	DebugSettings::FOLLOW_AI = true;
	Play("enter_state reload_house\nwait 0.1\nwait until state playing");
	ASSERT_TRUE(GameMain::Instance()->m_TrackedPerson);
	EXPECT_EQ(GameMain::Instance()->m_TrackedPerson->GetFullName(), "Tom Smith");
}

TEST_F(HouseLoading, APersonIsSavedAgainAsTheyCame)
{
	Play("may_lack SKIRT.png"); // a costume beyond the table is put together from two others
	const Value woman =
		Value::parse(R"({"PersonID":1,"RoomID":9,"Forename":"Zoë","Nickname":"Z","Surname":"Ross",
		"Gender":1,"BirthdayTS":1700000000.5,"DOB":"Tue Mar 4 1947","DOD":"no date at all","EraYear":1997,
		"PersonFlags":12582924,"PersonFlags2":3147777,"PersonFlags3":268447751,"PersonFlags4":2073,
		"PramIndex":2,"BabyFurnitureID":41})");
	Load({{"person",
		   {Resident(0), woman, Resident(2, {{"PersonFlags3", 7 + (300 << 6)}, {"DOD", "Mon Jan 1 1900"}}),
			Resident(3, {{"PersonFlags3", 7 + (2 << 28)}, {"DOB", "Fri Feb 28 1890"}})}}});

	const Person& zoe = *Family().GetFamilyMember(1);
	// The whole record must come back unchanged, including the fraction in BirthdayTS and a DOD
	// that can't be read as a date.
	EXPECT_EQ(zoe.GetAsServerDataObject(), woman);
	const Appearance& looks = zoe.GetCharacter()->GetAppearance();
	EXPECT_EQ(std::tuple(looks.iSkinColour, looks.iHairStyle, looks.iFacialHairStyle), std::tuple(3, 515, 0));
	EXPECT_EQ(std::tuple(looks.iUpperBody, looks.iLowerBody, looks.iShoes), std::tuple(1, 2, 3));
	EXPECT_EQ(std::tuple(looks.iGlasses, looks.iHeadWear, looks.iFullCostume), std::tuple(7, 12, 12));
	EXPECT_EQ(zoe.GetPossesiveName(), "Zoë Ross'");
	EXPECT_TRUE(zoe.GetIsOld() && zoe.GetIsFriend());
	EXPECT_TRUE(RoomNumber(9).GetDoorToRoom(&RoomNumber(House::m_iFriendsRoomID)));

	const Person& ofOldLayout = *Family().GetFamilyMember(2);
	// The record came with the 300 six bits up; it is saved ten bits up, with a 1 at bit 28. So
	// 19207 comes in and 268742663 goes out, and the 7 in the low bits stays.
	EXPECT_EQ(ofOldLayout.GetAsServerDataObject()["PersonFlags3"], 7 + (300 << 10) + (1 << 28));
	// The same day counts as left out in a marriage, but for a person it is a real day of death.
	EXPECT_TRUE(ofOldLayout.IsDead());
	const Person& ancestor = *Family().GetFamilyMember(3);
	// With a 2 at bit 28, the 7 in the low bits isn't taken for glasses.
	EXPECT_EQ(ancestor.GetCharacter()->GetAppearance().iGlasses, 0);
	EXPECT_TRUE(ancestor.IsDead());
	// FamilyDate counts months from 0, so 1 is February.
	EXPECT_EQ(FamilyDate(1890, 1, 28).text(), ancestor.GetDateOfBirth()->text());
}

TEST_F(HouseLoading, ADayThatAnOlderGameLeftOutOfAMarriageIsBlank)
{
	const std::string sLeftOut = "Mon Jan 1 1900", sWedding = "Sat Jun 3 1882", sDivorce = "Tue Mar 4 1947",
					  sLinked = "Wed Apr 1 2026";
	// Each pair goes to a partner of its own, and aLoaded lists the outcomes in the same order.
	// sLeftOut is blanked if the other day is given too, but stays if it is the only one, as in
	// the sixth pair. Two equal days lose the divorce; with sLinked the marriage goes as well,
	// with sWedding it stays.
	const std::pair<std::string, std::string> aSaved[] = {
		{sLeftOut, sDivorce}, {sWedding, sLeftOut}, {sLeftOut, sLeftOut}, {sLinked, sLinked},
		{sWedding, sWedding}, {sLeftOut, ""},		{sWedding, sDivorce}};
	Value people = Value::array({Resident(0)}), links = Value::array();
	for (int i = 0; const auto& [sMarried, sDivorced] : aSaved) {
		people.push_back(Resident(i + 1));
		links.push_back(Link(i, Relationship::kiRelationshipPartner, 0, i + 1));
		links.back().update({{"MarriageDate", sMarried}, {"DivorceDate", sDivorced}});
		++i;
	}
	Load({{"person", people}, {"relationships", links}});
	std::vector<std::pair<std::string, std::string>> aLoaded;
	for (const Value& link : Family().GetAllRelationshipsAsServerList())
		aLoaded.emplace_back(link["MarriageDate"], link["DivorceDate"]);
	EXPECT_THAT(aLoaded, testing::ElementsAre(std::pair("", sDivorce), std::pair(sWedding, ""),
											  std::pair("", ""), std::pair("", ""), std::pair(sWedding, ""),
											  std::pair(sLeftOut, ""), std::pair(sWedding, sDivorce)));
}

TEST_F(HouseLoading, ALargeFamilyWithoutRoomsLeavesSpaceToTapTheDoors)
{
	Value people = Value::array();
	for (int i = 0; i < 60; ++i)
		people.push_back(Resident(i));
	Load({{"person", people}});
	// Looks once right after loading and again after a minute, when people have had time to move
	// about.
	for (int iMinute = 0; iMinute < 2; ++iMinute) {
		for (const Room* pRoom : TheHouse().GetRooms())
			EXPECT_LE(pRoom->GetPeoplePresent().size(), 12u) << pRoom->GetRoomName();
		Play("wait 60");
	}
	// Those who wait behind doors that are still to be built are looked for by nobody.
	Quests().EndRandomQuest(true);
	// Whom a job looks for may differ from one to the next, so twenty are tried. Each is cancelled
	// before the next is given.
	for (int iJob = 0; iJob < 20; ++iJob) {
		Play("odd_job P1 person");
		Family().GetFamilyMember(1)->GetCharacter()->TaskIconClicked();
		const Person* pSought = Family().GetPersonByID(Quests().findPersonID());
		ASSERT_TRUE(pSought && Quests().isRandomQuestActive()) << iJob;
		EXPECT_TRUE(pSought->GetLocation()->IsBuilt()) << pSought->GetForename();
		Play("wait 1\ntouch \"CANCEL\"\nwait 1");
	}
}

TEST_F(HouseLoading, BadRecordsAreLeftOutAndTheRestLoads)
{
	Value rooms = ServiceTap::SavedHouse()["room"];
	rooms.insert(rooms.end(), {SavedRoom(9), "a text", Value{{"RoomID", 5000}, {"RoomFlags", 1 << 24}}});
	const size_t iRooms = TheHouse().GetRooms().size();
	Load({{"room", rooms},
		  {"person",
		   {Resident(0), Resident(1), Resident(1, {{"Forename", "Twin"}}), 17, Resident(2, {{"DOB", 5}})}},
		  {"relationships",
		   {Link(0, 0, 1, 0), Link(0, 2, 1, 2), Link(1, 0, 0, 1), Link(2, 1, 1, 1), Link(3, 1, 0, 77),
			nullptr, Value::array({Link(4, 1, 0, 2, 2, 0)}), Link(5, 2, 1, 2, 99, -4)}}});

	// Persons 0, 1 and 2 are left. The second record numbered 1 and the bare 17 are dropped, while
	// a DOB that is no text doesn't cost person 2 the rest.
	EXPECT_EQ(Family().GetTotalNumPeople(), 3);
	EXPECT_EQ(Family().GetFamilyMember(1)->GetForename(), "P1");
	std::vector<uint32_t> aLinks;
	for (const Relationship* pLink : Family().GetRelationships())
		aLinks.push_back(pLink->GetRelationshipID());
	// Dropped are a number used twice, a second link between persons 0 and 1, a person linked to
	// themselves, one to a person who isn't there, and a null. Link 4 counts although an array is
	// wrapped round it. Link 5 names the walls 99 and -4 and gets 0 and 2 instead.
	EXPECT_THAT(aLinks, testing::ElementsAre(0, 4, 5));
	EXPECT_THAT(Doors(), testing::IsSupersetOf(
							 {"8 wall 2 to 10", "10 wall 0 to 8", "9 wall 0 to 10", "10 wall 2 to 9"}));
	EXPECT_EQ(TheHouse().GetRooms().size(), iRooms + 1) << "the one that person 2 lacked";
	EXPECT_TRUE(TraceLog::Contains("Error, room for person does not exist"));
	Play("expect built P2 no");
}

TEST_F(HouseLoading, NoNumberIsTooLargeOrTooSmallToPlayOn)
{
	Play("may_lack SKIRT.png"); // a costume beyond the table is put together from two others
	Inventory::Instance()->SetItem(InventoryItem::kiHouseSitterService, 3);
	SaveAll();
	const Value saved = ServiceTap::SavedHouse();
	for (const int32_t iBad : {INT32_MAX, INT32_MIN}) {
		Value lists;
		// The assignment copies the saved list and the loop changes the copy, so saved is intact
		// for the second round. Members ending in ID are spared because they tie the records
		// together.
		for (const char* sList : {"player", "person", "room", "relationships"})
			for (Value& record : lists[sList] = saved[sList])
				for (auto& [sKey, value] : record.items())
					if (value.is_number() && !sKey.ends_with("ID") && sKey != "PersonFlags")
						value = iBad;
		PatchDocument("CC_GHD", lists);
		RestartToPlay();
		Play("wait 12\nexpect people 2");
	}
}

TEST_F(HouseLoading, ARoomWithoutARecordIsSavedWhole)
{
	Value rooms = ServiceTap::SavedHouse()["room"];
	std::erase_if(rooms.get_ref<Value::array_t&>(),
				  [](const Value& room) { return room["RoomID"] == House::m_iGarageID; });
	Load({{"room", rooms}});
	Play("open garage");
	SaveAll();
	std::vector<Value> aSent;
	for (const Value& attributes : ServiceTap::Sent("saveGameData_3"))
		for (const Value& room : ListOf(attributes["CC_SaveObj"], "Rooms"))
			if (room["RoomID"] == House::m_iGarageID)
				aSent.push_back(room);
	ASSERT_FALSE(aSent.empty());
	// The first save that has the garage must already carry both bits: 16777216 + 268435456 =
	// 285212672.
	EXPECT_EQ(IntOf(aSent[0], "RoomFlags"), (1 << 24) + (1 << 28))
		<< "or it would come back as a family room";
}

// CC_AR adds all rooms, so none may go out: a document that lacks a list must not be taken for a
// new player's. RETRY then leads back into play without another restart.
TEST_F(HouseLoading, ADocumentThatLacksAListIsAFailureAndSavesNothing)
{
	for (const char* sList : {"room", "person"}) {
		PatchDocument("CC_GHD", {{sList, nullptr}});
		Play("service forget\nrestart\nwait for \"Connection Error\"\nexpect sent CC_AR 0");
	}
	Play("touch \"RETRY\"\nwait until state playing\nexpect people 2");
}

TEST_F(HouseLoading, TheNameIsTheUniqueOneIfThereIsAny)
{
	const struct
	{
		const char *sUnique, *sPlain, *sShown;
		bool bValidated;
	} aCases[] = {{"Elm", "Oak", "ELM", true}, {"", "Oak", "OAK", false}, {"", "", "QUILLMERE", false}};
	// The unique name goes before the plain one, names are shown in capitals, and only a unique
	// one counts as validated.
	for (const auto& name : aCases) {
		Load({{"unique_house_name", name.sUnique}, {"HouseName", name.sPlain}});
		EXPECT_EQ(TheHouse().houseName(), name.sShown);
		EXPECT_EQ(GameConfig::HOUSE_NAME_VALIDATED, name.bValidated);
	}

	// That a neighbour's house has one is no reason not to ask for the player's own.
	Visit("Harold");
	// Comes after the visit, so it is the player's own document, fetched by GoHome, that lacks the
	// unique name.
	PatchDocument("CC_GHD", {{"unique_house_name", ""}});
	GoHome();
	EXPECT_FALSE(GameConfig::HOUSE_NAME_VALIDATED);
}

TEST_F(HouseLoading, OnlySoManyPeopleHaveAllTheirClothesLoaded)
{
	Value people = Value::array();
	for (int iID = 0; iID < 6; ++iID)
		people.push_back(Resident(iID));
	// The only one with this skin colour. Person 6 isn't among the four static people, so the head
	// that goes with it must not be loaded, as the last line checks.
	people.push_back(Resident(6, {{"PersonFlags", 1 << 5 | Appearance::kiSkinColourAsian << 2}}));
	Play("service flag max_static_chars 4");
	Load({{"person", people}});

	auto isLoaded = [](const std::string& sName) {
		return AssetManager::Instance()->RequestBitmap(sName) != nullptr;
	};
	int iStatic = 0;
	for (const Person* pPerson : Family().GetAllPeople()) {
		const std::string sID = "clothing_id_" + std::to_string(pPerson->GetPersonID()) + "_";
		const auto aPaths =
			Outfit::Everyday(pPerson->GetCharacter()->GetAppearance(), pPerson->GetGender()).aPaths;
		const bool bStatic = pPerson->GetCharacter()->GetIsStaticCharacer();
		iStatic += bStatic;
		// Both sides must agree for each person: the body's clothes are loaded for static people
		// and not for others. Hair is loaded for everyone.
		EXPECT_EQ(isLoaded(sID + aPaths[Character::kiBoneBody]), bStatic) << sID;
		EXPECT_TRUE(isLoaded("hair_" + sID + aPaths[Character::kiBoneHair])) << sID;
	}
	EXPECT_EQ(iStatic, 4);
	EXPECT_TRUE(Family().IsStaticCharacter(0));
	EXPECT_FALSE(Family().IsStaticCharacter(6));
	EXPECT_TRUE(isLoaded("StandardParts/White/HEAD.png") && isLoaded("baby/ASIAN/ASIAN_CRY.png"));
	EXPECT_FALSE(isLoaded("StandardParts/Asian/HEAD.png"));
}

TEST_F(HouseLoading, EveryNeighbourCanBeVisitedAndNothingOfTheirsIsSaved)
{
	const Value before = ServiceTap::SavedHouse();
	const std::string sOwnName = TheHouse().houseName();
	for (const auto& [sHost, sHouse] :
		 {std::pair{"Harold", "TEAPOT COTTAGE"}, {"Amara", "SUNFLOWER YARD"}, {"Nessa", "NESSA'S NEST"}})
	{
		SCOPED_TRACE(sHost);
		Visit(sHost);
		// During a visit HouseOwner() gives the player's own person, under the number
		// kuiVisitorID. The host in room 8 must not count as the owner.
		const Person* pVisitor = HouseOwner();
		EXPECT_EQ(pVisitor->GetPersonID(), GetHouseData::kuiVisitorID);
		EXPECT_EQ(pVisitor->GetForename(), "Ada");
		EXPECT_EQ(RoomNumber(8).GetOwner()->GetForename(), sHost);
		EXPECT_FALSE(RoomNumber(8).GetOwner()->GetIsHouseOwner());
		EXPECT_TRUE(TheHouse().GetLivingRoom()->GetDoorToRoom(&RoomNumber(8)));
		EXPECT_EQ(TheHouse().houseName(), sHouse);
		Play("wait 1.5");
		EXPECT_GT(TheHouse().GetHouseValue(), 3000);
		// It is drawn in two sizes, and any other width would show its end.
		EXPECT_TRUE(TheHouse().GetGarden()->IsExtended() || TheHouse().GetGarden()->m_iUpgradeLevel == 0);
		EXPECT_FALSE(TraceLog::Contains("Missing Asset"));
	}
	GoHome();
	EXPECT_EQ(TheHouse().houseName(), sOwnName);
	EXPECT_EQ(Player().m_iHouseLevel, 0);
	const Value after = ServiceTap::SavedHouse();
	for (const char* sList : {"person", "room", "relationships"})
		EXPECT_EQ(after[sList], before[sList]);
}

TEST_F(HouseLoading, AVisitWithoutAnybodyToSendFails)
{
	// Harold's document now offers person 1 alone as the player's people, without the PersonFlags
	// that Resident gives person 0, so there is nobody to send.
	PatchDocument("getNeighbourHouseData", {{"user_person", {Resident(1)}}});
	GameMain::Instance()->VisitNeighbour("uid_Harold", false);
	Play("wait for \"RETRY\"");
	EXPECT_FALSE(Family().GetFamilyMember(GetHouseData::kuiVisitorID));
	// Four people, not the two at home: the retry goes on with the visit.
	Play("touch \"RETRY\"\nwait until state playing\nexpect people 4");
}
