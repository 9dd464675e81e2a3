#include "data/player/inventory/Inventory.h"
#include "game/play/GameMain.h"
#include "tests/game/monkey/Monkey.h"
#include "world/character/Character.h"
#include "world/family/Person.h"
#include "world/functionalObject/FunctionalObject.h"
#include "world/furniture/FurnitureObject.h"
#include "world/pets/PetManager.h"

// This one has everything open and at work, and goes into every menu and shop.
class MonkeyInAGrownHouse : public Monkey
{
protected:
	static constexpr int32_t kiGoodsEnd = 10'000; // the clothes begin there

	void SetUp() override
	{
		Play("run parts/grown_house.play\nlevel_ups full\nachievements on\nchallenges on");
		Random::Seed(Setting("MONKEY_SEED", 1));
	}

	template <class List> auto& OneOf(List& aList) { return aList[Dice(int(aList.size()))]; }

	static void CollectNamed(const display::Node& node, std::vector<ShownText>& aThings)
	{
		if (!node.visible() || node.alpha() <= 0)
			return;
		if (!node.name().empty())
			if (auto where = node.bounds(display::Stage::Instance()).intersection({0, 0, 1136, 640});
				!where.isEmpty())
				aThings.push_back({node.name(), where});
		if (auto* pContainer = dynamic_cast<const display::Container*>(&node))
			for (int i = 0; i < pContainer->numChildren(); ++i)
				CollectNamed(*pContainer->getChildAt(i), aThings);
	}

	// Not what lies under a dialog's shade, and no label on the room's background.
	static bool LooksLikeAButton(const ShownText& thing)
	{
		display::Stage* pStage = display::Stage::Instance();
		const display::Node* pHit = pStage->hitTest(Middle(thing.Where).x, Middle(thing.Where).y, true);
		return pHit && pHit->bounds(pStage).width < 400;
	}

	// A text or a named thing. The classic layer's buttons don't look like any, so now and then it tries all.
	void TapSomething()
	{
		std::vector<ShownText> aFound = ShownTexts();
		CollectNamed(*display::Stage::Instance(), aFound);
		if (Dice(4))
			std::erase_if(aFound, std::not_fn(LooksLikeAButton));
		if (Dice(4)) // the bar at the top is always there, and leads only to coins and energy
			std::erase_if(aFound, [](const ShownText& thing) { return thing.Where.bottom() < 70; });
		if (aFound.empty())
			return;
		const ShownText& chosen = OneOf(aFound);
		Tap(Middle(chosen.Where), chosen.sText);
	}

	// It soon has enough of a room, and of a screen in which it finds nothing.
	void MoveOn()
	{
		if (!TapOneOf({"CloseButton", "NO", "CANCEL", "cameraExit"}))
			Dice(3) ? GoElsewhere() : TapDoor();
	}

	// Somebody or something that stands in this room, scrolled into view.
	void TapInRoom()
	{
		Room* pRoom = TheHouse().GetCurrentRoom();
		std::vector<display::Node*> aThings(pRoom->GetFunctionalObjects().begin(),
											pRoom->GetFunctionalObjects().end());
		aThings.insert(aThings.end(), pRoom->GetFurniture().begin(), pRoom->GetFurniture().end());
		for (Person* pPerson : pRoom->GetPeoplePresent())
			aThings.push_back(pPerson->GetCharacter());
		std::erase_if(aThings, [](display::Node* p) { return !p || !p->stage(); });
		if (aThings.empty())
			return;
		const display::Node& thing = *OneOf(aThings);
		auto where = [&] { return Middle(thing.bounds(display::Stage::Instance())); };
		if (IsFree())
			pRoom->StopTrackingPlayer(), pRoom->ScrollRoomX(568 - where().x, true);
		Tap(where(), "in the room");
	}

	// Its rooms are blank until a trip leads there, and again after the next start.
	static bool IsSecondHome(const Room& room)
	{
		return room.GetRoomID() == House::m_iSecondHomeID ||
			   room.GetRoomID() == House::m_iSecondHomeExteriorID;
	}

	// Where the doors would take hundreds of steps. The built-in rooms have more to try than the bedrooms.
	void GoElsewhere()
	{
		Room* pRoom = OneOf(TheHouse().GetRooms());
		if (pRoom->IsFamilyRoom())
			pRoom = OneOf(TheHouse().GetRooms());
		if (!IsAtHome() || !pRoom->IsBuilt() || pRoom->GetRoomType() == Room::kiRoomTypeFriendRoom ||
			IsSecondHome(*pRoom))
			return;
		Do("goto " + std::to_string(pRoom->GetRoomID()));
	}

	static bool IsAtHome()
	{
		return IsPlaying() && !IsAway() && IsFree() && !GameMain::Instance()->MenuShowing() &&
			   FindThing("control_house");
	}

	void Step()
	{
		const int iDeed = Dice(100);
		if (!IsPlaying())
			Do("wait until state playing");
		else if (RefusesToGiveUpTheHouse())
			;
		else if (iDeed < 25 && TapOneOf({"YES", "OK", "BUY", "CONFIRM", "START", "Collect", "SKIP", "COOK"}))
			;
		else if (iDeed < 55)
			TapSomething();
		else if (iDeed < 72)
			IsAtHome() ? TapInRoom() : TapSomething();
		else if (iDeed < 86)
			MoveOn();
		else if (iDeed < 92)
			Tap(Anywhere(), "at");
		else if (iDeed < 96)
			Drag();
		else if (iDeed < 98)
			TypeSomething();
		else if (iDeed < 99 && !IsAway())
			Do(Dice(3) ? "coins 500000\njewels 2000" : "coins " + std::to_string(Dice(300)) + "\njewels 7");
		else if (!Dice(3))
			Do("background " + std::to_string(Dice(40'000)));
		Wait(Dice(4) ? Dice(12) : 30 + Dice(40));
	}

	void TypeSomething()
	{
		static constexpr std::array kaLines = {"type \"Jo\"",
											   "type \" \"",
											   "type \"Zoë 北京 %s <b>\"",
											   "type \"WWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWW\"",
											   "key all",
											   "key backspace",
											   "key enter",
											   "key escape"};
		const std::string sLine = OneOf(kaLines);
		Note(sLine);
		try {
			m_Script.RunLine(sLine);
		} catch (const ScriptError&) { // no field has the focus
		}
	}

	// By closing what can be closed, and trying the rest. A party or a ceremony takes its time.
	bool FindsWayHome()
	{
		for (int iTry = 0, iQuiet = 0; iTry < 600; ++iTry, Wait(kiRest)) {
			iQuiet = IsAtHome() ? iQuiet + 1 : 0;
			if (iQuiet == 3)
				return true;
			if (iQuiet > 0 || !IsPlaying() || RefusesToGiveUpTheHouse())
				continue;
			if (Dice(4) && TapsWayBack())
				;
			else if (Dice(2) && TapOneOf({"control_arrow_up"}))
				;
			else
				Dice(8) ? TapSomething() : Dice(2) ? TapDoor() : Tap(Anywhere(), "at");
		}
		return false;
	}

	static std::string Told(const FurnitureObject& piece, const Room& room)
	{
		std::ostringstream told;
		told << piece.GetCategory() << " " << piece.GetIndex() << " in " << room.GetRoomID() << " at "
			 << piece.m_iXPos << "," << piece.m_iYPos << (piece.isFlipped() ? " flipped" : "")
			 << (piece.m_bStored ? " stored" : "");
		if (piece.m_Settings.IsPremium())
			told << (piece.GetInteractionTimeLeft() > 0 ? " resting" : " ready");
		return told.str();
	}

	static std::string Told(const FunctionalObject& object)
	{
		std::ostringstream told;
		told << "model " << object.GetUpgradeLevel() << (object.IsUpgrading() ? " upgrading" : "")
			 << (object.HasConsumables() ? " stocked" : "") << (object.m_bStocking ? " at work" : "")
			 << (object.m_bInStock ? " done" : "");
		return told.str();
	}

	// What a start must find as it was left.
	static std::map<std::string, std::string> Belongings()
	{
		std::map<std::string, std::string> aAll;
		for (const Person* pPerson : FamilyManager::Instance()->GetAllPeople())
			aAll["person " + std::to_string(pPerson->GetPersonID())] = pPerson->GetFullName();
		for (const Room* pRoom : TheHouse().GetRooms()) {
			if (IsSecondHome(*pRoom))
				continue;
			const std::string sRoom = "room " + std::to_string(pRoom->GetRoomID());
			if (pRoom->IsFamilyRoom())
				aAll[sRoom] = std::to_string(pRoom->IsBuilt()) + " " + std::to_string(pRoom->m_iUpgradeLevel);
			for (const FurnitureObject* p : pRoom->GetFurniture())
				if (p->m_bShouldSave)
					aAll["piece " + std::to_string(p->GetFurnitureID())] = Told(*p, *pRoom);
			for (const FunctionalObject* p : pRoom->GetFunctionalObjects())
				aAll["object " + std::to_string(p->GetType())] = Told(*p);
		}
		for (int32_t iType = 0; iType < kiGoodsEnd; ++iType)
			if (int32_t iCount = Inventory::Instance()->GetNumItem(iType))
				aAll["goods " + std::to_string(iType)] = std::to_string(iCount);
		aAll["pets"] = std::to_string(HousePets().GetAllPets().size());
		aAll["jewels"] = std::to_string(Jewels());
		aAll["coins"] = std::to_string(Coins());
		aAll["level"] = std::to_string(PlayerStats::Instance()->GetLevel());
		return aAll;
	}

	// Rewards may still be on their way, so it waits until a save has passed in which nothing changed.
	void RestartAndCompare()
	{
		std::map<std::string, std::string> aBefore;
		do {
			aBefore = Belongings();
			Do("wait 8");
		} while (aBefore != Belongings());
		Do("run parts/next_start.play");
		std::map<std::string, std::string> aAfter = Belongings();
		for (const auto& [sWhat, sWas] : aBefore)
			EXPECT_EQ(aAfter[sWhat], sWas) << sWhat;
		for (const auto& [sWhat, sIs] : aAfter)
			EXPECT_TRUE(aBefore.contains(sWhat)) << sWhat << " has come from nowhere: " << sIs;
	}
};

TEST_F(MonkeyInAGrownHouse, NothingBreaksAndThereIsAlwaysAWayHome)
{
	std::set<std::string> aRead;
	for (int iRound = 0; iRound < Setting("MONKEY_STEPS", 300) / kiRound; ++iRound) {
		for (int i = 0; i < kiRound; ++i) {
			Step();
			ASSERT_GE(std::min(Coins(), Jewels()), 0);
			if (i % 10 == 0)
				display::Screen::Rehearse();
			for (const ShownText& text : ShownTexts())
				if (text.sText.find_first_of("0123456789") == std::string::npos)
					aRead.insert(text.sText);
		}
		if (iRound % 5 == 4)
			Do("run parts/next_start.play"); // wherever it is
		ASSERT_TRUE(FindsWayHome()) << "after round " << iRound;
		if (iRound % 5 == 2)
			RestartAndCompare();
		ASSERT_FALSE(HasFailure()) << "after round " << iRound;
	}
	EXPECT_GT(aRead.size(), 40u) << "the monkey never got anywhere";
}
