/*
 * Does the chores of the house by calling the objects' own handlers and by tapping in their
 * windows. Stocking and upgrading share the plan's set of wanted appliances: what a quest or an
 * upgrade has claimed is entered there before anything can fail, and StockAll then passes it over.
 * An appliance whose model is too low for the wanted row is upgraded instead of stocked. Whatever
 * stands in the way is thrown as a Hindrance for the caller to catch.
 */
#include "debug/player/Housekeeper.h"

#include "data/player/PlayerStats.h"
#include "data/tables/ConsumableSettings.h"
#include "debug/player/Attention.h"
#include "debug/player/Hand.h"
#include "debug/player/Plan.h"
#include "engine/widgets/TouchButton.h"
#include "game/play/InPlay.h"
#include "goals/minigames/critters/Critter.h"
#include "goals/minigames/critters/CritterHunt.h"
#include "goals/quest/tasks/QuestTask.h"
#include "world/functionalObject/FunctionalObject.h"
#include "world/functionalObject/FunctionalObjectManager.h"
#include "world/functionalObject/appliances/KitchenFridge.h"
#include "world/functionalObject/appliances/KitchenTable.h"
#include "world/functionalObject/appliances/WashingBasket.h"
#include "world/functionalObject/appliances/WashingMachine.h"
#include "world/functionalObject/producers/Press.h"
#include "world/functionalObject/upgrade/UpgradeSign.h"
#include "world/furniture/CardboardBox.h"
#include "world/furniture/FurnitureObject.h"
#include "world/house/House.h"
#include "world/house/room/Room.h"
#include "world/object/PiggyBank.h"
#include "world/object/Rubbish.h"

#include <algorithm>

void Housekeeper::CollectRent()
{
	// Without the walk from room to room, which would take most of the processor's time.
	for (Room* pRoom : TheHouse().GetFamilyRoomsList())
		if (pRoom->IsBuilt() && pRoom->m_pBank) {
			pRoom->m_pBank->CollectMoney();
			pRoom->m_pBank->FinishSpill();
		}
	// Five seconds for each family room, built or not, stand in for the time the walk would have
	// taken.
	Hand::Wait(5.0 * TheHouse().GetFamilyRoomsList().size());
}

void Housekeeper::OpenParcels()
{
	// Opening a parcel can change the furniture, so both lists are copied. The copied references
	// also keep the box alive while WaitUntil reads m_bRemoved.
	for (Room* pRoom : std::vector(TheHouse().GetRooms()))
		for (const Ref<FurnitureObject>& piece : std::vector(pRoom->GetFurniture()))
			if (auto* pBox = dynamic_cast<CardboardBox*>(piece.get()); pBox && pRoom->IsBuilt()) {
				Attention::GoTo(*pRoom);
				pBox->MouseClick({});
				Hand::WaitUntil([=] { return pBox->m_bRemoved; }, "a parcel to open");
				Attention::Settle();
			}
}

void Housekeeper::Clean(Room& room)
{
	// Asked before the walk, so that nobody goes there in vain, and again before each piece,
	// because collecting may use up the energy.
	Plan::NeedEnergy();
	Attention::GoTo(room);
	// A copy, since collecting takes pieces out of the room's own list.
	for (const Ref<Rubbish>& piece : std::vector(room.GetRubbish())) {
		Plan::NeedEnergy();
		piece->Collect();
		Hand::Wait();
	}
}

void Housekeeper::CleanSomewhere()
{
	// Rooms that aren't built count as clean. Of equally dirty rooms the first is taken.
	auto dirt = [](const Room* pRoom) { return pRoom->IsBuilt() ? pRoom->GetRubbish().size() : 0; };
	Room* pDirtiest = std::ranges::max(TheHouse().GetRooms(), {}, dirt);
	// The Hindrance is what ends a series of cleanings early, and what tells FirstHour to let time
	// pass.
	if (dirt(pDirtiest) == 0)
		throw Hindrance{"the house is clean"};
	Clean(*pDirtiest);
}

void Housekeeper::CollectStars()
{
	// The energy is read anew for each piece, so collecting stops when it runs out. Naming the
	// base class in the call skips any override of Interact in a derived class.
	for (Room* pRoom : TheHouse().GetFamilyRoomsList())
		for (FurnitureObject* pPiece : pRoom->GetFurniture())
			if (!pPiece->m_bStored && pPiece->m_Settings.IsPremium() &&
				pPiece->GetInteractionTimeLeft() <= 0 && pPiece->GetCategory() != "Fireplaces" &&
				honest::Purse().m_iEnergy > 0)
				pPiece->FurnitureObject::Interact();
	Hand::Wait(30);
}

void Housekeeper::HuntPests()
{
	for (Room* pRoom : TheHouse().GetFamilyRoomsList()) {
		if (!pRoom->IsBuilt())
			continue;
		Attention::GoTo(*pRoom);
		// The hunt is asked again after each move, since a critter belongs to the room it is met
		// in.
		if (Critter* pCritter = CritterHunt::Instance()->GetCritter(); pCritter && pCritter->GetRoom()) {
			pCritter->MouseClick();
			CritterHunt::Instance()->Click(pRoom->x() + pCritter->x(), pCritter->y());
			// Gives a clicked critter up to ten seconds to go, in steps of a tenth.
			for (int iFrame = 0; iFrame < 100 && CritterHunt::Instance()->GetCritter(); ++iFrame)
				Hand::Wait(0.1);
		}
	}
	throw Hindrance{"none was about"};
}

// ---- Appliances

FunctionalObject& Housekeeper::SellerFor(FunctionalObject& holder)
{
	// The table is filled from the fridge's menu and the basket from the washing machine's. Any
	// other appliance sells what it holds.
	const FunctionalObjectManager& objects = *FunctionalObjectManager::Instance();
	if (&holder == objects.m_pKitchenTable.get())
		return *objects.m_pKitchenFridge;
	return &holder == objects.m_pWashingBasket.get() ? *objects.m_pWashingMachine : holder;
}

void Housekeeper::Stock(FunctionalObject& holder, int iRow)
{
	FunctionalObject& seller = SellerFor(holder);
	const ConsumableSettings& row = *seller.GetRow(iRow);
	if (!seller.GetRoom() || !holder.GetRoom() || !holder.GetRoom()->IsBuilt() || !seller.visible())
		throw Hindrance{"the house has no " + seller.GetID()};
	if (holder.Full() || seller.IsUpgrading())
		throw Hindrance{"the " + holder.GetID() + " is in use"};
	// The table counts levels from zero, so a row with 4 needs level 5. StockAll applies the same
	// rule with its "less than".
	Plan::NeedLevel(row.m_iLevelUnlocked + 1, row.m_NameString);
	// The upgrade takes the place of stocking this time. The row can be bought at a later try,
	// once the better model is there.
	if (seller.GetUpgradeLevel() < row.m_iUpgradeLevel)
		return Upgrade(seller);
	Plan::NeedEnergy();
	m_Plan.NeedCoins(seller.GetCostToStock(iRow));
	Attention::GoTo(*seller.GetRoom());
	seller.MouseClick({});
	Hand::WaitForWindow();
	Hand::TapAt(Hand::LeafTo(row.m_NameString));
	// The holder being full is the proof that the purchase went through.
	if (!holder.Full())
		throw Hindrance{"the tile of " + row.m_NameString + " doesn't answer"};
}

void Housekeeper::Stock(const QuestTask& task)
{
	// Entered before the attempt, so the claim stands even when stocking fails and StockAll
	// doesn't fill the appliance with something else. A negative target means any row will do, and
	// the first is taken.
	m_Plan.m_AppliancesWanted.insert(task.m_pTargetFunctionalObject);
	Stock(*task.m_pTargetFunctionalObject, std::max(task.m_iTargetItem, 0));
}

void Housekeeper::StockAll()
{
	constexpr double kfMinutesADay = 24 * 60;
	for (const char* sID : {"DVDPlayer", "KitchenTable", "Toilet", "WashingBasket"}) {
		FunctionalObject& holder = *FunctionalObjectManager::Instance()->GetFunctionalObjectFromID(sID);
		const FunctionalObject& seller = SellerFor(holder);
		if (m_Plan.m_AppliancesWanted.contains(&holder) || m_Plan.m_AppliancesWanted.contains(&seller))
			continue;
		// The first row is the fallback and isn't checked here. A later one replaces it when it is
		// unlocked, costs no premium currency and lasts longer, but no more than a day: of 60,
		// 480, 1440 and 2880 minutes, 1440 is chosen.
		const ConsumableSettings* pBest = seller.GetRow(0);
		for (const ConsumableSettings& row : seller.GetRows())
			if (row.m_iLevelUnlocked < honest::Level() && row.m_iUpgradeLevel <= seller.GetUpgradeLevel() &&
				row.m_iCostPremium == 0 && row.m_fEnergy <= kfMinutesADay && row.m_fEnergy > pBest->m_fEnergy)
				pBest = &row;
		Plan::Try([&] { Stock(holder, pBest->m_iType); });
	}
}

void Housekeeper::Upgrade(FunctionalObject& object)
{
	m_Plan.m_AppliancesWanted.insert(&object);
	// The basket depends on the machine, so it is claimed along with it.
	if (&object == FunctionalObjectManager::Instance()->m_pWashingMachine.get())
		m_Plan.m_AppliancesWanted.insert(FunctionalObjectManager::Instance()->m_pWashingBasket);
	// A finished upgrade is completed first. Its button is triggered directly, so it needn't be
	// within a finger's reach.
	for (TouchButton* pButton : Hand::FindAll<TouchButton>(object))
		if (Hand::TextOf(*pButton) == "Complete") {
			Attention::GoTo(*object.GetRoom());
			pButton->TriggerCallback();
			return Hand::Wait();
		}
	UpgradeSign* pSign = object.GetUpgradeSign();
	if (object.IsUpgrading() || !pSign)
		throw Hindrance{"the " + object.GetID() +
						(object.IsUpgrading() ? " is being upgraded" : " offers no upgrade now")};
	// The price is the text of the sign's last child, of which atoi reads the leading digits.
	m_Plan.NeedCoins(
		std::atoi(Hand::TextOf(*pSign->getChildAt(pSign->numChildren() - 1)).c_str())); // "1000 coins"
	Attention::GoTo(*object.GetRoom());
	// MiddleOf answers in stage coordinates, but the object expects the click in its own.
	const display::Point onStage = Hand::MiddleOf(*pSign), sign = object.globalToLocal(onStage.x, onStage.y);
	object.ClickUpgradeButton(sign.x, sign.y);
	Hand::Press("YES");
}

void Housekeeper::UpgradeAll()
{
	constexpr int kiDearestModel = 5000;
	// One that is already being upgraded is tried whatever the coins, since it may be ready to
	// complete. A new upgrade needs more than 5000 spare coins, counted again for each object.
	for (const char* sID : {"DVDPlayer", "KitchenFridge", "Toilet", "WashingMachine", "Oven"})
		if (FunctionalObject& object = *FunctionalObjectManager::Instance()->GetFunctionalObjectFromID(sID);
			object.IsUpgrading() || (object.GetUpgradeSign() && m_Plan.SpareCoins() > kiDearestModel))
			Plan::Try([&] { Upgrade(object); });
}
