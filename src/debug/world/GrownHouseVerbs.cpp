/*
 * Brings a house to the state of long play in bulk: rooms built and furnished, people dressed,
 * crops and producers busy, quests nearly done and tips seen. Each verb works alone on the
 * managers' shared state, and AddGrownHouseVerbs ties them to their words. Results are spread by
 * remainders of a running number rather than by chance, so the same house gives the same outcome
 * each time.
 */
#include <pugixml.hpp>

#include "debug/PlayVerbs.h"
#include "game/play/InPlay.h"
#include "goals/quest/QuestManager.h"
#include "online/server/gamedata/GameDataManager.h"
#include "platform/script/Script.h"
#include "screens/ghost/Ghost.h"
#include "world/character/Character.h"
#include "world/family/FamilyManager.h"
#include "world/family/Person.h"
#include "world/functionalObject/FunctionalObjectKinds.h"
#include "world/functionalObject/FunctionalObjectManager.h"
#include "world/functionalObject/producers/Producer.h"
#include "world/furniture/FurnitureManager.h"
#include "world/furniture/FurnitureObject.h"
#include "world/garden/Plot.h"
#include "world/garden/Tree.h"
#include "world/house/House.h"
#include "world/house/special/grounds/Garden.h"
#include "world/house/special/grounds/Orchard.h"

// What a year of play leaves behind, wholesale: for parts/grown_house.play.
namespace grown_house {

struct Place
{
	const char* sCategory;
	int iColumn, iRow;
};
// As much as the largest room takes.
constexpr Place kaPlaces[] = {{"Beds", 1, 5},		{"Sofas", 16, 5},	  {"Coffee_Tables", 18, 8},
							  {"Armchairs", 28, 5}, {"Toys", 12, 8},	  {"Plants", 36, 6},
							  {"Wardrobes", 10, 3}, {"Bookcases", 24, 3}, {"Fireplaces", 32, 3},
							  {"Paintings", 18, 1}, {"Clocks", 5, 1},	  {"Windows", 40, 1}};

// The categories' rows come round in turn.
int RowOf(const std::string& sCategory, int iTurn)
{
	// With 3 rows in the category, turn 7 gives row 1. The category must exist and have at least
	// one row.
	return iTurn %
		   int(FurnitureManager::Instance()->GetFurnitureByCategory(sCategory)->m_aFurnitureSettings.size());
}

void Furnish(Room& room, int iTurn)
{
	FurnitureManager* pManager = FurnitureManager::Instance();
	for (const Place& place : kaPlaces) {
		Ref<FurnitureObject> piece =
			pManager->CreateFurnitureObject(place.iColumn, place.iRow, RowOf(place.sCategory, iTurn),
											pManager->AllocateIDForNewFurnitureObject(), place.sCategory);
		room.AddFurniture(piece, false);
		pManager->AddFurnitureObjectToServerList(piece);
	}
}

// furnish_all 400
bool FurnishAll(const Script::Words& words)
{
	// The number is the total wanted, not the number per room. Each room takes one piece per entry
	// of kaPlaces, and what is left over is made as loose items: 400 with 10 rooms is 120 placed
	// and 280 loose.
	int iLeft = std::stoi(words.at(1)), iTurn = 0;
	for (Room* pRoom : TheHouse().GetFamilyRoomsList()) {
		pRoom->SetBuilt();
		pRoom->SetupPersitantRoomNames();
		// The room is brought to its upgraded size before Furnish runs, because the places are
		// laid out for the largest room.
		pRoom->SetUpgradeLevel(2);
		pRoom->ResizeRoom();
		Furnish(*pRoom, iTurn++);
		iLeft -= std::ssize(kaPlaces);
	}
	// The countdown also picks the category: 280 % 12 is 4, Toys, and the next, 279, gives
	// Armchairs. When the rooms have already used up the number, iLeft is zero or less and nothing
	// is made.
	for (; iLeft > 0; --iLeft) {
		const char* sCategory = kaPlaces[iLeft % std::size(kaPlaces)].sCategory;
		FurnitureManager::Instance()->CreateFurnitureItem(RowOf(sCategory, iLeft), sCategory);
	}
	TheHouse().redraw();
	return true;
}

// No two alike, and it is saved.
bool DressAll(const Script::Words&)
{
	// The steps 7 and 5 share no factor with 50 and 12, so hair repeats only after 50 people and
	// lower garments after 12. Person 13 gets skin 2, hair 41, upper 1, lower 5 and no glasses.
	constexpr int kiHairStyles = 50, kiGarments = 12;
	for (int i = 0; Person * pPerson : FamilyManager::Instance()->GetAllPeople()) {
		Appearance looks = pPerson->GetCharacter()->GetAppearance();
		looks.iSkinColour = i / 2 % 4;
		looks.iHairStyle = i * 7 % kiHairStyles;
		looks.iUpperBody = i % kiGarments;
		looks.iLowerBody = i * 5 % kiGarments;
		looks.iGlasses = i % 5 == 1;
		pPerson->GetCharacter()->Dress(looks);
		// The record is taken after Dress, once the person wears the new looks.
		GameDataManager::Instance()->EditPerson(pPerson->GetAsServerDataObject());
		++i;
	}
	return true;
}

void PlantEverything()
{
	constexpr int kiSlowCrop = 21;
	for (int i = 0; i < Garden::kiNumPlots; ++i) {
		TheHouse().GetGarden()->GetPlot(i).SetActive(true);
		TheHouse().GetGarden()->GetPlot(i).PlantCrop(kiSlowCrop);
	}
	for (int i = 0; i < Orchard::kiNumTrees; ++i) {
		TheHouse().GetOrchard()->GetTree(i).SetActive(true);
		TheHouse().GetOrchard()->GetTree(i).Water();
	}
}

// Kinds whose object is absent or no Producer give a null cast and are passed over. The rest cook
// the last of their rows, so a producer needs at least one.
bool PutToWork(const Script::Words&)
{
	PlantEverything();
	for (const FunctionalObjectKind& kind : FunctionalObjectKinds())
		if (auto* p =
				dynamic_cast<Producer*>(FunctionalObjectManager::Instance()->GetFunctionalObject(kind.iType)))
			p->Cook(p->GetRows().back().m_iType);
	return true;
}

// quests_left 20: the last so many that a relative asks for. Those of the ghost open rooms and mend machines.
bool LeaveQuests(const Script::Words& words)
{
	QuestManager& quests = Quests();
	std::vector<uint32_t> aLeft;
	std::string sNeededFirst;
	// The test comes before the decrement, so the body sees the last quest first and quest 0 last
	// without the unsigned index wrapping inside it.
	for (uint32_t uiQuest = quests.GetTables().GetNumQuests(); uiQuest-- > 0;) {
		const pugi::xml_node row = quests.GetTables().GetQuestXML(uiQuest);
		// A quest that a kept one depends on is completed instead of kept, so that the kept one
		// need not wait for it. If quest 9 is kept and names 8, then 8 is completed and 7 is the
		// next candidate.
		if (std::ssize(aLeft) < std::stoi(words.at(1)) && row.child_value("Ghost") != std::string("Ghost") &&
			sNeededFirst.find(row.child_value("ID")) == std::string::npos)
		{
			aLeft.push_back(uiQuest);
			sNeededFirst += row.child_value("Dependancy");
		} else
			quests.SetQuestComplete(uiQuest);
	}
	// Triggering waits until the loop has completed all the others, dependencies included. The
	// first quest that fails to trigger stops the rest and fails the verb.
	return std::ranges::all_of(aLeft, [&](uint32_t uiQuest) { return quests.TriggerQuest(uiQuest); });
}

bool SeeAllTips(const Script::Words&)
{
	constexpr int kiTips = 70;
	for (int i = 0; i < kiTips; ++i)
		Ghost::Instance()->SaveMessage(i);
	return true;
}

} // namespace grown_house

void AddGrownHouseVerbs()
{
	Script::AddVerb("furnish_all", grown_house::FurnishAll);
	Script::AddVerb("dress_all", grown_house::DressAll);
	Script::AddVerb("put_to_work", grown_house::PutToWork);
	Script::AddVerb("quests_left", grown_house::LeaveQuests);
	Script::AddVerb("all_tips_seen", grown_house::SeeAllTips);
}
