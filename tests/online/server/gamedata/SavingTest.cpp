/*
 * Tests that changes made in the game reach the service and come back after a restart. Settings
 * choose the road, whole or split, through the journal or at once, and two of the tests repeat the
 * same steps for several roads. Results are read from the recorded requests, from what the service
 * has stored, or from the house that is loaded again.
 */
#include <gmock/gmock.h>

#include "data/config/GameConfig.h"
#include "game/QMR.h"
#include "game/play/GameMain.h"
#include "goals/mementoes/Memento.h"
#include "online/server/gamedata/AddPersonData.h"
#include "tests/SavedGame.h"
#include "world/family/FamilyManager.h"
#include "world/furniture/FurnitureObject.h"

using Saving = SavedGame;

TEST_F(Saving, ASplitSaveArrivesInChunksWithEveryRecordOnce)
{
	GameMain::Instance()->m_bDisableSaving = true;
	GameConfig::SPLIT_SAVE_DATA = true;
	Value rooms = Value::array();
	for (int i = 0; i < 25; ++i)
		rooms.push_back({{"RoomID", 100 + i}});
	// 25 rooms in chunks of 10 make 10, 10 and 5. A size of 0 or below does not split, and neither
	// does one that the rooms do not exceed.
	const struct
	{
		int iSize;
		std::vector<size_t> aChunks;
	} aCases[] = {{10, {10, 10, 5}}, {25, {25}}, {30, {25}}, {0, {25}}, {-1, {25}}};
	for (const auto& [iSize, aExpected] : aCases) {
		SCOPED_TRACE(iSize);
		GameConfig::SAVE_ROOMS_SPLIT = iSize;
		ServiceTap::ForgetSent();
		EXPECT_EQ(Data().UpdateSaveData({{"Rooms", rooms}, {"ResetBanks", true}, {"SetRubbish", 0}}), -1);
		SaveAll();
		const std::vector<Value> aAll = ServiceTap::Sent("*");
		// The rooms travel apart from the rest, and SetRubbish, given as 0, is not sent.
		EXPECT_EQ(aAll.at(0)["saveData"].dump(), R"({"ResetBanks":true})");
		std::vector<size_t> aChunks;
		Value arrived = Value::array();
		for (const Value& attributes : ServiceTap::Sent("saveGameData_rooms")) {
			const Value& chunk = attributes["saveData"]["data"];
			aChunks.push_back(chunk.size());
			arrived.insert(arrived.end(), chunk.begin(), chunk.end());
		}
		EXPECT_EQ(aChunks, aExpected);
		// Joined again, the chunks must equal the list, so no room is lost, doubled or out of
		// place.
		EXPECT_EQ(arrived, rooms);
	}
}

// Whole or in parts, through the journal or at once: the same house comes back.
class EveryRoad : public SavedGame, public testing::WithParamInterface<const char*>
{
	void SetUp() override
	{
		// Set before the base class runs, so that the game it sets up already finds the flags.
		Play(std::string("service flag ") + GetParam() + "\nservice flag save_rooms_split 1");
		SavedGame::SetUp();
	}
};

TEST_P(EveryRoad, BringsBackWhatWasSaved)
{
	const int iCoins = Player().GetNumCoins(), iJewels = Player().GetPremiumCurrency();
	Play("relative son Max\nwork build Tom\nwork build Max\nwait 0.5\nwork skip Tom\nwait 0.5");
	ComeBackAfter(60);
	Play("expect people 3\nexpect built Tom locked\nexpect built Max building");
	// What was paid, 125 coins and 20 jewels in all, must still be gone after the restart, and
	// must not be taken twice.
	EXPECT_EQ(Player().GetNumCoins(), iCoins - 50 - 75);
	EXPECT_EQ(Player().GetPremiumCurrency(), iJewels - 20);

	// Makes sure that the flag has changed the road; otherwise all three parameters could pass
	// along the same one.
	const bool bSplit = std::string(GetParam()) == "split_save_data true";
	EXPECT_EQ(ServiceTap::Sent("saveGameData_3").empty(), bSplit);
	EXPECT_EQ(ServiceTap::Sent("saveGameData_rooms").empty(), !bSplit);
	EXPECT_EQ(TraceLog::Contains("Save: save_data_"), GameConfig::USE_LOCAL_SAVING);
}
INSTANTIATE_TEST_SUITE_P(Saving, EveryRoad,
						 testing::Values("split_save_data false", "split_save_data true",
										 "disable_offline_mode_android 1"));

TEST_F(Saving, SingleChangesReachTheServiceWithOrWithoutTheJournal)
{
	for (const bool bJournal : {true, false}) {
		SCOPED_TRACE(bJournal);
		GameConfig::USE_LOCAL_SAVING = bJournal;
		// The service keeps what the first round saved, so the second needs its own nickname and
		// pet index and expects higher counts.
		const int n = bJournal ? 1 : 2;
		const std::string sN = std::to_string(n);
		Person* pTom = RoomNumber(9).GetOwner();
		pTom->SetNickname("Pop" + sN);
		Data().EditPerson(pTom->GetAsServerDataObject());
		// Null must be ignored: the count of CC_P_Edit goes up by one a round, not by two.
		Data().EditPerson(nullptr);
		Data().UpdateMemento(New<Memento>(MementoSettings{}, 70, 0));
		Data().UpdatePets({{{"pet_index", n}, {"name", "Rex"}}});
		Play("relative sister Eve\nrelative wife Sue of Tom");
		// Sue was added after Eve, so Eve is the last but one.
		Person* pEve = FamilyManager::Instance()->GetAllPeople().end()[-2];
		Data().AddRelationship(FamilyManager::Instance()->CreateNewRelationship(
			pTom, pEve, Relationship::kiRelationshipParentChild));
		EXPECT_EQ(Data().HasSaveData(), bJournal);
		SaveAll();
		Play("expect saved person/Forename=Tom/Nickname Pop" + sN + "\nexpect sent CC_P_Edit " + sN +
			 "\nexpect saved memento/id=70/id 70\nexpect saved pets " + sN + "\nexpect saved relationships " +
			 (bJournal ? "4" : "5"));

		int iResult = -1;
		Data().DeletePeople({pEve->GetPersonID()}, [&](int i) { iResult = i; });
		// The result is expected as soon as the call returns, with the journal as without it.
		EXPECT_EQ(iResult, ServerManager::kiRequestSuccess);
		Data().DeleteMemento(70);
		SaveAll();
		Play("expect saved person/Forename=Eve none\nexpect saved memento/id=70 none");
	}
}

TEST_F(Saving, InANeighboursHouseOnlyTheSaveOnLeavingCounts)
{
	QMR::m_bVisitingMode = true;
	const Value save = {{"PlayerStats", {{"Coins", 7}}}};
	Data().UpdateSaveData(save);
	EXPECT_FALSE(Data().HasSaveData());
	// The second argument marks the save made on leaving, which passes although the visit is still
	// on.
	Data().UpdateSaveData(save, true);
	Play("wait 0.5\nexpect saved player/0/Coins 7");
}

// As a family that is read from a file is saved: all of it is there first, then one after the other goes up.
TEST_F(Saving, AnImportedFamilyIsThereAfterARestart)
{
	FamilyManager* pFamily = FamilyManager::Instance();
	Person* pChild = RoomNumber(9).GetOwner();
	for (const char* sName : {"Bert", "Carl", "Dirk"}) {
		auto room = New<Room>(TheHouse().AllocateIDForNewRoom(), "", Room::kiRoomTypeFamilyRoom);
		TheHouse().AddRoomToHouse(room);
		Person* pFather = pFamily->CreateNewFamilyMember(Person::kiGenderMale, 0);
		pFather->SetForename(sName);
		pFather->SetRoom(room);
		// The exchange hands over the previous person as the child and makes this father the child
		// of the next round: Bert, then Carl, then Dirk at the top.
		pFamily->CreateNewRelationship(pFather, std::exchange(pChild, pFather),
									   Relationship::kiRelationshipParentChild);
	}
	Data().ImportFamily();
	ComeBackAfter(0);
	Play("expect people 5\nexpect built Dirk no");
	ASSERT_TRUE(RoomNumber(11).GetFathersDoor());
	// Dirk was made Carl's father alone, so the owner of this room must be Carl, with the chain
	// intact.
	EXPECT_EQ(RoomNumber(11).GetOwner()->GetParents().at(0)->GetForename(), "Dirk");
}
